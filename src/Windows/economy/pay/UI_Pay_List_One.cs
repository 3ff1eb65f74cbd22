namespace Banners;

/// <summary>One offer of the pay window: a pack of diamonds, the month card or the lifetime card.</summary>
public sealed class UI_Pay_List_One : UiComponent
{
    public SpriteSet m_DB = null!;
    public Image m_Icon = null!;
    public UIText m_Name = null!, m_NeedMoney = null!, m_Extra = null!, m_MonthCard_Remain = null!, m_TitleText = null!;
    public UI_ComRes m_Get = null!;
    public SceneObject m_GetPne = null!, m_TitleIcon = null!, m_Diamond_Effect = null!;
    public UIComButton m_Button = null!;

    PayOffer offer_ = null!;
    g_pay_card? g_card;
    (bool IsPermanent, uint Days, bool CanTake)? shown_;

    static PayCardState Cards => GameMgr.inst.playerState.payCardState;

    /// <summary>The lifetime card is bought once; from then on its button hands out the daily reward.</summary>
    bool IsPermanent => g_card is { id: PayCardState.PerpetualCard } && Cards.isBuyPerpetualCard;

    void Show(PayOffer offer, uint diamonds)
    {
        offer_ = offer;
        Object.Name = offer.ProductId;
        m_Name.TranslateText = offer.Name;
        m_Icon.Show(m_DB, offer.Icon);
        m_NeedMoney.PlainText = offer.PriceText;
        m_Get.InitByRes(E_g_res_type.diamond_real, diamonds);
    }

    public void InitByMonthCard(g_pay_card row)
    {
        g_card = row;
        Show(new(row), row.rwd_diamond_real);
        m_TitleText.TranslateText = "ui_pay_recommended";
        var daily = RwdUtil.RwdId2CSRwds(row.daily_reward_id).resources.Find(r => r.type == (byte)E_g_res_type.diamond);
        m_Extra.Write(daily is null ? null : StringUtil.ToLocal("ui_pay_cardOwnRewDesc1") + Amount(daily.type, daily.value));
        Update();
    }

    /// <summary>A new day brings a new reward and takes one from the days left, both without an event.</summary>
    protected override void Update()
    {
        if (g_card is null) return;
        var now = (IsPermanent, Cards.CurrentDays, Cards.canGetDailyRwd(g_card.id));
        if (now == shown_) return;
        shown_ = now;
        RefreshRemainMonthCard();
    }

    void RefreshRemainMonthCard()
    {
        m_MonthCard_Remain.Write(IsPermanent ? StringUtil.ToLocal("ui_pay_cardOwned")
            : g_card is { id: PayCardState.MonthCard } && Cards.isMonthCard ? StringUtil.ToLocal("ui_pay_cardDaysLeft", Cards.CurrentDays)
            : null);
        m_GetPne.IsActive = m_TitleIcon.IsActive = !m_MonthCard_Remain.Object.IsActive;
        if (!IsPermanent) return;
        bool canTake = Cards.canGetDailyRwd(PayCardState.PerpetualCard);
        m_NeedMoney.TranslateText = canTake ? "ui_pay_btnGet" : "ui_pay_alreadyBtnGet";
        m_Button.ChangeState(canTake);
    }

    public void InitByDiamond(g_pay_diamond_real row)
    {
        Show(new(row), row.diamond_real);
        m_Diamond_Effect.IsActive = row.id >= GameMgr.inst.g_pay_diamond_real_k.Count - 1;
        m_TitleText.TranslateText = "ui_pay_firstBonus";
        var state = GameMgr.inst.playerState.payStates[row.id];
        Follow(state, s => ref s.eventUpdate, RefreshDiamondInfo);
        RefreshDiamondInfo(state);
    }

    void RefreshDiamondInfo(PayState state)
    {
        var row = state.gPay;
        var (type, value) = state.isPay ? (row.rwd_res_type, row.rwd_res_value) : (row.extra_res_type, row.extra_res_value);
        bool hasBonus = type != 0 && value != 0;
        m_Extra.Write(hasBonus ? StringUtil.ToLocal("ui_pay_bonus") + Amount(type, value) : null);
        m_TitleIcon.IsActive = hasBonus && !state.isPay;
    }

    static string Amount(byte resource, uint value) => $" {HyperTextUtil.GenerateQuad(GameMgr.inst.g_res_type_k[resource].icon)}{value}";

    public void OnButtonClick()
    {
        if (!IsPermanent) offer_.Buy(this);
        else if (Cards.canGetDailyRwd(offer_.Id)) this.Request((Action<bool> done) => Cards.payCardDailyRwd(done, offer_.Id), ShowDailyReward);
    }

    void ShowDailyReward() => UI_Loot.Show(RwdUtil.RwdId2CSRwds(g_card!.daily_reward_id));
}
