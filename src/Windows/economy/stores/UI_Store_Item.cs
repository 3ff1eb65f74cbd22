/*
 * Init binds a good to the cell and draws it; after that Update compares the good's answer and
 * remaining count with the last drawn pair, and redraws the sold mark, button and tags only when
 * they differ. A click asks the good again, then either explains the refusal or opens the purchase
 * dialog. IsUnavailable keeps the look of the button and the result of the click in agreement.
 */
namespace Banners;

/// <summary>One good of a store. Its button opens the purchase dialog, or says why the good cannot be bought.</summary>
public sealed class UI_Store_Item : UiComponent
{
    public UIItem m_Item = null!;
    public UIText m_ItemName = null!, m_Tag_NeedDemand = null!, m_Tag_CanBuyCount = null!;
    public UI_ComRes m_NeedRes = null!;
    public UIComButton m_BtnBuy = null!;
    public SceneObject m_Sold = null!, m_Tag_NeedDemandObj = null!, m_Tag_FullCard = null!, m_Effect_FullCard = null!;

    StoreGood? good_;
    (ShopItemCanBuy Answer, int Left)? shown_;

    public StoreGood? good => good_;

    public void Init(StoreGood good)
    {
        good_ = good;
        m_Item.Setting.OneHideCount = true;
        m_Item.InitByReward(good.RewardType, good.RewardId, good.RewardNum);
        m_ItemName.TranslateText = RwdUtil.GetName((byte)good.RewardType, good.RewardId) ?? "";
        m_NeedRes.InitByRes(good.Currency, good.Price);
        m_Tag_FullCard.IsActive = m_Effect_FullCard.IsActive = good is { Store: E_g_function.store_recruit, RewardType: E_g_reward_type.hero };
        Update();
    }

    protected override void Update()
    {
        if (good_ is null) return;
        // Goods without climb data have no count and get -1, which hides the count tag below.
        var now = (Answer: good_.CanBuy(1), Left: good_.Climb?.surplusTimes ?? -1);
        if (now == shown_) return;
        shown_ = now;
        m_Sold.IsActive = now.Answer is ShopItemCanBuy.AlreadyBought;
        m_BtnBuy.ChangeState(!IsUnavailable(now.Answer));
        m_Tag_NeedDemandObj.IsActive = now.Answer is ShopItemCanBuy.NotEnoughDemand;
        if (good_.Climb is { } climb) m_Tag_NeedDemand.format("ui_store_climb_need_index", true, climb.climbId);
        // While the demand is unmet, its tag takes the place of the count: with 2 left, the count
        // is shown only once the demand is met.
        m_Tag_CanBuyCount.Write(now.Left == -1 || m_Tag_NeedDemandObj.IsActive ? null : StringUtil.ToLocal("ui_store_canBuyCount", now.Left));
    }

    /// <summary>
    /// A lack of resources is not in this list, so the button keeps its available look when the
    /// player merely cannot pay.
    /// </summary>
    static bool IsUnavailable(ShopItemCanBuy answer) =>
        answer is ShopItemCanBuy.AlreadyBought or ShopItemCanBuy.NotEnoughTimes or ShopItemCanBuy.NotEnoughDemand;

    public void OnButtonClick()
    {
        if (good_ is null) return;
        var answer = good_.CanBuy(1);
        // The && binds before the ||: a lack of resources stops the click only in the mystic
        // store. In the other stores the dialog opens all the same.
        if (IsUnavailable(answer) || answer is ShopItemCanBuy.NotEnoughResources && good_.Store is E_g_function.store_mystic)
            ConvertShopItemCanBuy(answer, good_.Currency);
        else UIWindowMgr.open("UI_ShopItemSale", good_);
    }

    /// <summary>Tells the player why a purchase is refused.</summary>
    public static void ConvertShopItemCanBuy(ShopItemCanBuy reason, E_g_res_type currency)
    {
        // Only this reason uses the currency. AlreadyBought and NotEnoughTimes both fall through
        // to the sold-out message, as would OK, so callers should pass only a refusal.
        if (reason is ShopItemCanBuy.NotEnoughResources) UITools.NotEnoughTipsRes(currency);
        else UIDlgMgr.showMessage(reason switch
        {
            ShopItemCanBuy.NotEnoughDemand => "ui_store_climb_message_needRank",
            ShopItemCanBuy.NotEnoughAllianceFunds => "ui_alliance_tips_notEnoughFunds",
            _ => "ui_store_item_soldout",
        });
    }
}
