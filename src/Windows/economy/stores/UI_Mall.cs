/*
 * Opening groups the mall's goods by type and makes one tab for each group. A tab's callback runs
 * changeToggle, which replaces the shown list and reloads the scroller; the scroller then fills
 * its cells by index from that list. Each cell compares its good's state with what it last drew
 * and rewrites the button and limit text only on a change. A click on a good that can be bought
 * opens the sale dialog.
 */
namespace Banners;

/// <summary>The mall: goods at fixed prices, one tab for each kind that has any.</summary>
public sealed class UI_Mall : UI_FullScreenWindow
{
    public UI_PlayerState ResourceState = null!;
    public RecycleScroller Scroller = null!;
    public SceneObject GoodsCell = null!;
    public Toggle ToggleCell = null!;
    public ToggleGroup Toggles = null!;

    /// <summary>
    /// The scroller's callback reads this field at the time it fills a cell, so replacing the list
    /// is enough and the scroller needs no new callback.
    /// </summary>
    List<MallItem> shown_ = [];

    void OnOpen(UI_Mall_MallData data)
    {
        var game = GameMgr.inst;
        Scroller.Initialize((cell, index) => cell.Get<UI_Mall_Goods>()!.init(shown_[index]), GoodsCell);
        // Goods of the discount type with a discount of 0 are dropped before grouping, so a type
        // left with no goods gets no tab.
        var tabs = game.playerState.mallState.mall_goods.Values
            .Where(g => g is not { type: (byte)E_g_mall_type.discount, discount: 0 })
            .GroupBy(g => game.g_mall_type_k[g.type]).OrderBy(t => t.Key.sort).ToList();
        // Falls back to the first tab by sort order when the requested type has no goods. With no
        // goods at all it is null and the loop below does nothing.
        var first = tabs.Find(t => t.Key.id == (byte)data.firstToShow) ?? tabs.FirstOrDefault();
        foreach (var goods in tabs)
        {
            var tab = ToggleCell.CopyTab(Toggles, goods.Key.code_name, goods.Key.name, () => changeToggle(goods));
            tab.IsOn = goods == first;
        }
        ResourceState.Add(E_g_res_type.money, false);
        ResourceState.Add(E_g_res_type.diamond, false);
        ResourceState.Add(E_g_res_type.diamond_real, true);
        ResourceState.Show();
    }

    void changeToggle(IEnumerable<MallItem> goods)
    {
        // The list must be replaced before Reload, which takes its count and leads to cells being
        // filled from it.
        shown_ = [.. goods.OrderBy(g => g.sort)];
        Scroller.Reload(shown_.Count);
        Scroller.Location(0);
    }
}

public sealed class UI_Mall_Goods : UiComponent
{
    const string Highlight = "#ffffff";

    public UIItem item = null!;
    public UIText m_name = null!, desc = null!, limit = null!, discount = null!;
    public UI_ComRes price_cur = null!;
    public UIComButton btn_Buy = null!;

    MallItem? sta;
    (MallItem.E_CanBuyMallGoods Answer, byte Left)? shown_;

    public void init(MallItem goods)
    {
        sta = goods;
        // A cell can be given another good with the same answer and count but other requirements.
        // Without this reset, Update would see no change and keep the old limit text.
        shown_ = null;
        Object.Name = "goodsID_" + goods.id;
        ushort id = (ushort)goods.rewardId;
        item.Setting.OneHideCount = true;
        item.InitByReward(goods.rewardType, id, goods.rewardNum);
        m_name.TranslateText = RwdUtil.GetName(goods.rewardType, id) ?? "";
        desc.TranslateText = RwdUtil.GetDesc(goods.rewardType, id) ?? "";
        price_cur.InitByRes((E_g_res_type)goods.needResType, goods.needResValue);
        // The discount's parent object is shown only below 1: 0.8 shows it, 1 hides it.
        discount.Object.Parent!.IsActive = goods.discount < 1;
        discount.PlainText = Discounts.Text(goods.discount);
        Update();
    }

    protected override void Update()
    {
        if (sta is null) return;
        var now = (Answer: sta.canBuyMallGoods(1), Left: sta.remainTimes);
        if (now == shown_) return;
        shown_ = now;
        btn_Buy.ChangeState(now.Answer is MallItem.E_CanBuyMallGoods.OK);
        limit.Write(LimitText(sta, GameMgr.inst.playerState.playerInfo));
    }

    /// <summary>
    /// Only the first obstacle is named, in the order level, VIP, purchase count. A level 10 player
    /// facing a good for level 20 and VIP 3 reads only about the level. Null means there is no
    /// limit to mention.
    /// </summary>
    static string? LimitText(MallItem goods, PlayerInfo me) =>
        me.level < goods.needPlayerLevel ? StringUtil.ToLocal("ui_mall_needPlayerLv", Highlight, goods.needPlayerLevel)
        : me.vip < goods.needVipLevel ? StringUtil.ToLocal("ui_mall_needVipLv1", Highlight, StringUtil.ToLocal("ui_vip_" + goods.needVipLevel))
        : !goods.isLimitTimes ? null
        : goods.remainTimes > 0 ? StringUtil.ToLocal("ui_mall_canBuyCnt", Highlight, goods.remainTimes)
        : StringUtil.ToLocal("ui_mall_unEnoughCnt");

    public void OnClick()
    {
        // Asks again at the click instead of using the drawn state. Before init the answer is
        // null, which is not OK, so nothing opens.
        if (sta?.canBuyMallGoods(1) is MallItem.E_CanBuyMallGoods.OK) UIWindowMgr.open("UI_ShopItemSale", new UI_BuyMoreItem_OpenParam3(sta));
    }
}
