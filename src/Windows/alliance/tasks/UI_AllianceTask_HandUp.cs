namespace Banners;

/// <summary>Hands in the item that the player's task asks for, or tells where to get it.</summary>
public sealed class UI_AllianceTask_HandUp : UI_HalfScreenWindow
{
    public UIItem ItemLoad = null!;
    public UIText m_Tip = null!, m_ItemCount = null!;
    public Button m_HandUpBtn = null!;

    AllianceState alliance_ = null!;
    ItemState itemInfo_ = null!;

    void OnOpen()
    {
        if (this.EnterAlliance() is not { } alliance) return;
        if (!alliance.mine.hasDeliveryTask || !AllianceWindows.Player.itemStates.TryGetValue((ushort)alliance.mine.taskValue, out var item))
        {
            Log.Warning("任务不在type上");
            close();
            return;
        }
        alliance_ = alliance;
        itemInfo_ = item;
        m_Tip.format("ui_alliance_task_handup_desc", StringUtil.ToLocal(item.item.name));
        ItemLoad.InitByItem(item.id);
        Follow(item, i => ref i.eventUpdate, ShowCount);
        ShowCount(item);
    }

    void ShowCount(ItemState item)
    {
        m_ItemCount.format("ui_alliance_task_handup_count", item.count > 0 ? "green" : "red", item.count, 1);
        m_HandUpBtn.IsInteractable = item.count > 0;
    }

    public void OnClickHandUpBtn() => this.Await<client_error, cs_rewards?>(alliance_.FinishTask, (result, rewards) =>
    {
        if (rewards is null)
        {
            AllianceWindows.ShowFailure(result);
            return;
        }
        close();
        UI_Loot.Show(rewards);
    });

    public void OnButtonGoto() => UIWindowMgr.open("UI_SourceTrace", itemInfo_.type switch
    {
        E_g_item_type.hero_piece => new(E_g_trace_type.hero_piece, itemInfo_.id),
        E_g_item_type.hero_equip_piece => new(E_g_trace_type.hero_equip_special, itemInfo_.id),
        E_g_item_type.hero_magic_weapon_piece => new(E_g_trace_type.hero_treasure),
        _ => new UI_SourceTrace_Data(E_g_trace_type.item, itemInfo_.id),
    });
}
