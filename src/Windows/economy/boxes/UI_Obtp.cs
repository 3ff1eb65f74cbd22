/*
 * Lets the player choose a number of one item and then acts on it. OnOpen looks up the item by id
 * and limits the number; Sumbit closes the dialog and branches by type. VIP items go to AddVipExp,
 * and chests to OpenBoxes, which either asks for a choice of reward first or sends the request and
 * picks a window for the result.
 */
namespace Banners;

/// <summary>The dialog "UI_BackBoxObtp": how many chests to open, or how many VIP items to use.</summary>
public sealed class UI_Obtp : UI_HalfScreenWindow
{
    const uint MaxBoxes = 99, MaxVipItems = 5000;

    public UIItem item = null!;
    public UIText Onekey = null!, Title = null!;
    public UIComNumChg CountChg = null!;

    ItemState _itemState = null!;

    void OnOpen(UI_Obtp_Obtpdata data)
    {
        _itemState = GameMgr.inst.playerState.itemStates[data.id];
        item.Setting.HideCount = false;
        item.InitByItem(data.id, _itemState.count);
        Title.TranslateText = _itemState.item.name;
        Onekey.TranslateText = data.ButonText;
        // Chests are limited by how many there are, VIP items by how many are still of use. With
        // 250 chests the limit is 99, with 12 it is 12.
        uint max = _itemState.type is E_g_item_type.vip_exp ? Math.Min(_itemState.UsefulVipCards, MaxVipItems) : Math.Min(_itemState.count, MaxBoxes);
        CountChg.Initialize(1, 1, max, 1);
        CountChg.OnNumChange = () =>
        {
            if (CountChg.CurNum == max) UIDlgMgr.showMessage("itemLoot_type_OnekeyMax");
        };
        // The max button shows no limit message. This listener runs after the control's own.
        CountChg.BtnMax!.Click.Add(UIDlgMgr.hideMessage);
    }

    /// <summary>The dialog closes first, so that the result opens over the backpack. The requests therefore have no owner.</summary>
    public void Sumbit()
    {
        uint count = CountChg.CurNum;
        close();
        // An item that is neither a VIP item nor has a chest row sends nothing, though the dialog
        // has closed.
        if (_itemState.type is E_g_item_type.vip_exp) AddVipExp(_itemState, count);
        else if (_itemState.itemboxStat is { } box) OpenBoxes(_itemState, (E_g_itembox_type)box.type, count);
    }

    static void AddVipExp(ItemState cards, uint count)
    {
        // Read before the request, because its success can raise the level and the loot window is
        // given the level from before.
        byte levelBefore = GameMgr.inst.playerState.playerInfo.vip;
        Requests.Request(null, (Action<bool> done) => cards.AddVipExp(count, done), () =>
        {
            var loots = new Loots();
            // The experience shown is worked out here from the table and not taken from the
            // answer: three items worth 100 each give 300.
            loots.InitByVIPExp(count * GameMgr.inst.g_item_vip_k[cards.id].vip_exp, levelBefore);
            UIWindowMgr.open("UI_Loot", loots);
        });
    }

    static void OpenBoxes(ItemState boxes, E_g_itembox_type kind, uint count)
    {
        // Nothing is requested yet for a chest of choice. The id and the number go on to the
        // window where the reward is picked.
        if (kind is E_g_itembox_type.choice)
        {
            UIWindowMgr.open("UI_ChooseReward", new UI_ChooseReward_chooseReward(boxes.id, count));
            return;
        }
        Requests.Request(null, (Action<bool, cs_rewards_sweep?> done) => boxes.openBox(done, 0, count), opened =>
        {
            // Chests of fixed content, or a single chest, have their rewards merged into one list.
            // Ten chests of another kind go to the sweep window with the whole answer.
            if (kind is E_g_itembox_type.fix || count == 1) UI_Loot.Show(RwdUtil.CombineCSRewards([.. opened.rewards_l]));
            else UIWindowMgr.open("UI_Sweep", new UI_Sweep_Sweepdata { sweepData = opened, type = UI_Sweep_Sweepdata.SweepType.Obtp });
        });
    }
}
