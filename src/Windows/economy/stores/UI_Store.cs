/*
 * Opening first turns away stores that cannot be entered, then sets up title, keeper, goods and
 * currencies. Where RotatingStore.Of finds a store, its goods are drawn at once and again whenever
 * they change, and the refresh timer is started. The equipment store instead draws one group of
 * the climb shop's items, chosen by its tab buttons. ShowGoods rebuilds the grid from either
 * source, and InitResources builds the currency bar from the goods' prices.
 */
namespace Banners;

/// <summary>One window for five stores: recruit, mystic, alliance, camp war, and the tower's equipment store with its three tabs.</summary>
public sealed class UI_Store : UI_FullScreenWindow
{
    public UI_PlayerState m_Resources = null!;
    public UI_Store_Item m_Item = null!;
    public SceneObject m_Grid_Item = null!;
    public ScrollView m_Scroll = null!;
    public UI_Store_RefreshTimer m_RefreshTimer = null!;
    public TextureLoader m_Keeper = null!;
    public UIText m_Notice = null!;

    /// <summary>The recruit store's own display of recruit coins.</summary>
    public SceneObject m_ResGo = null!;
    public UI_ComRes m_ResGo_Value = null!;
    public SceneObject m_ClimbButtons = null!;

    static PlayerState Player => GameMgr.inst.playerState;

    void OnOpen(UI_Store_OpenParam data)
    {
        var type = data.type_;
        var store = RotatingStore.Of(type);
        // A null from EnterAlliance ends the opening before anything is drawn.
        if (type is E_g_function.store_alliance && this.EnterAlliance(needsFunds: true) is null) return;
        // A temporary store can run out before the player opens it, so the timer is checked here
        // as well as by the countdown.
        if (store is { IsTemporary: true, Timer.isTimeout: true })
        {
            UIDlgMgr.showMessage("ui_store_mystic_away");
            close();
            return;
        }
        SetTitle(type);
        InitHelpButton(type is E_g_function.store_recruit, "ui_recruit_help_title", "ui_recruit_help_content", true, false);
        ShowKeeper(type);
        m_ResGo.IsActive = type is E_g_function.store_recruit;
        if (m_ResGo.IsActive) m_ResGo_Value.InitByMySelf(E_g_res_type.recruit_coin, isRolling: true);
        m_ClimbButtons.IsActive = type is E_g_function.store_equip;

        if (store is not null)
        {
            ShowGoods(store.Goods);
            // New goods may cost other currencies, so the currency bar is rebuilt together with
            // the grid.
            store.FollowGoods(this, () =>
            {
                ShowGoods(store.Goods);
                InitResources(type, store.Goods);
            });
            m_RefreshTimer.Init(store);
        }
        else if (type is E_g_function.store_equip) OnButtonChooseShowGroup(E_g_climb_shop_type.blue_equip);
        // For the equipment store the bar covers the items of all groups, not just the shown one,
        // so changing tabs does not need to rebuild it.
        InitResources(type, store?.Goods ?? (type is E_g_function.store_equip ? Player.climbShopState.shopItems.Values.Select(StoreGood.Of) : []));
    }

    void ShowKeeper(E_g_function type)
    {
        string? bust = type switch
        {
            E_g_function.store_recruit => "npc_4",
            E_g_function.store_mystic => "npc_7",
            E_g_function.store_equip => "npc_3",
            E_g_function.store_alliance => "npc_8",
            E_g_function.store_juezhan => "npc_9",
            _ => null,
        };
        // Other store types leave the portrait and the notice untouched.
        if (bust is null) return;
        m_Keeper.SetPath("UI/HeroPortrait_337424/" + bust);
        m_Notice.TranslateText = "ui_store_notice_" + type;
    }

    void ShowGoods(IEnumerable<StoreGood> goods)
    {
        // The cells are rebuilt, not reused, so nothing should hold on to a cell after the goods
        // change.
        m_Grid_Item.DestroyChildren();
        foreach (var (index, good) in goods.Index())
        {
            var cell = m_Item.Copy(m_Grid_Item, isActive: true);
            cell.Init(good);
            // Only the first recruit cell gets the guide's button name, so that the name points to
            // one button.
            if (index == 0 && good.Store is E_g_function.store_recruit) cell.m_BtnBuy.Object.Name = UIForceGuide.getName_RecruitHero();
        }
    }

    public void OnButtonChooseShowGroup(E_g_climb_shop_type group)
    {
        // Later keys only break ties: two items with the same sort_num are ordered by climbId,
        // then by rarity, then by reward id.
        ShowGoods(Player.climbShopState.dic_Items[group]
            .OrderBy(i => i.sort_num).ThenBy(i => i.climbId).ThenBy(i => RwdUtil.GetRarity(i.reward_type, (ushort)i.reward_id)).ThenBy(i => i.reward_id)
            .Select(StoreGood.Of));
        m_Scroll.PositionY = 1;
    }

    void InitResources(E_g_function type, IEnumerable<StoreGood> goods)
    {
        // This runs again after each change of goods, so the old entries must go first.
        m_Resources.Clear();
        if (type is E_g_function.store_alliance) m_Resources.Add(E_g_res_type.alliance_coin, false);
        if (type is not E_g_function.store_equip)
        {
            m_Resources.Add(E_g_res_type.money, true);
            m_Resources.Add(E_g_res_type.diamond, false);
            m_Resources.Add(E_g_res_type.diamond_real, true);
        }
        // Recruit coins are left out because the recruit store shows them in its own display.
        foreach (var good in goods)
            if (good.Currency is not E_g_res_type.recruit_coin) m_Resources.AddToFirst(good.Currency, false);
        m_Resources.Show();
    }

    public void OnButtonTraceCoins() => UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.resource, E_g_res_type.recruit_coin));
}
