/*
 * Offers a fund for sale and shows one of two reward lists in the same grid, chosen by the
 * toggles. Fill follows the fund's events, resets the toggles and draws; Redraw then keeps prices,
 * buyers and red dots current without touching the list. Buying goes from BuyFundOnClick through a
 * question to Buy, which sends the request or offers the payment window. The cells serve both
 * lists and claim for themselves.
 */
namespace Banners;

/// <summary>Sells the growth fund, and lists its rewards by level and the welfare for everybody by the number of buyers.</summary>
public sealed class UI_Fund : TierPanel
{
    public enum FundType { fund, welfare }

    public Toggle FundToggle = null!, WelfareToggle = null!;
    public SceneObject FundReddot = null!, WelfareReddot = null!, BuyPanel = null!, AlreadyBuyPanel = null!;
    public UI_ComRes Price = null!, Surplus = null!;
    public UIText BuyPlayerNum = null!;

    static FundState Fund => ps.fundState;
    static IEnumerable<g_player_level> FundRows => GameMgr.inst.g_player_level_k.Values.Where(FundState.HasFundRwd);
    static string GoldName => StringUtil.ToLocal(GameMgr.inst.g_res_type_k[(byte)E_g_res_type.diamond_real].name);

    /// <summary>
    /// The line about the VIP level is added only if one is needed.
    /// </summary>
    protected override string Description => StringUtil.ToLocal("ui_fund_offer", FundState.Price, Fund.canGetDiamondTotal)
        + (FundState.NeedVipLevel > 0 ? $"[N]{StringUtil.ToLocal("ui_fund_vip_content")}: {StringUtil.VIP((byte)FundState.NeedVipLevel)}" : "");

    protected override void Fill()
    {
        FollowWhileEnabled(Fund, f => ref f.eventFundUpdate, Redraw);
        FollowWhileEnabled(Fund, f => ref f.eventFundBuyPlayerUpdate, Redraw);
        FollowWhileEnabled(Fund, f => ref f.eventFundIdAdd, _ => Redraw());
        FollowWhileEnabled(Fund, f => ref f.eventFundWelfareIdAdd, _ => Redraw());
        // Set without notice, so that the toggles don't call their handlers. The list is then
        // filled once, by the direct call to FundOnClick.
        FundToggle.SetWithoutNotify(true);
        WelfareToggle.SetWithoutNotify(false);
        FundOnClick(true);
        Redraw();
    }

    void Redraw()
    {
        BuyPanel.IsActive = !Fund.isBuy;
        AlreadyBuyPanel.IsActive = Fund.isBuy;
        // Held at zero, since a negative price would wrap to a huge number in the cast to uint.
        Price.InitByRes(E_g_res_type.diamond_real, (uint)Math.Max(FundState.Price, 0));
        // The remaining amount is a sum over levels, so its icon is taken from the last row's
        // resource. Without rows it is left as it is.
        if (FundRows.LastOrDefault() is { } row) Surplus.InitByRes((E_g_res_type)row.fund_reward_id, Fund.canGetDiamond);
        BuyPlayerNum.format("ui_fund_buyers", true, Fund.buyPlayerNum);
        FundReddot.IsActive = Fund.isHaveFundRwd;
        WelfareReddot.IsActive = Fund.isHaveWelfareRwd;
    }

    /// <summary>
    /// A toggle that goes off passes false and must do nothing, or it could overwrite the list of
    /// the one that went on.
    /// </summary>
    public void FundOnClick(bool isOn)
    {
        if (isOn) RewardList.Show(FundRows, (UI_Fund_Cell cell, g_player_level row) => cell.init(row));
    }

    public void WelfareOnClick(bool isOn)
    {
        if (isOn) RewardList.Show(GameMgr.inst.g_fund_welfare_k.Values, (UI_Fund_Cell cell, g_fund_welfare row) => cell.init(row));
    }

    /// <summary>
    /// With the VIP level the player is asked to confirm the purchase. Below it the question leads
    /// to the payment window instead, and names the experience still missing: at 700 of 1000 it
    /// says 300.
    /// </summary>
    public void BuyFundOnClick()
    {
        int need = FundState.NeedVipLevel;
        if (ps.playerInfo.vip >= need) UIDlgMgr.messageBoxYN(Buy, "ui_fund_buy_verify", true, FundState.Price, GoldName);
        else
            UIDlgMgr.messageBoxYN(OpenPay, "ui_fund_buy_prompt1", true, StringUtil.ToLocal("ui_vip_" + ps.playerInfo.vip), StringUtil.ToLocal("ui_vip_" + need),
            GameMgr.inst.g_vip_k[(byte)need].exp - ps.vip_exp, StringUtil.ToLocal("ui_fund_buy_promptexpdes2"));
    }

    /// <summary>
    /// The fund may have been bought while the question was open, so that is checked again before
    /// anything is sent.
    /// </summary>
    void Buy(bool isYes)
    {
        if (!isYes || Fund.isBuy) return;
        if (Fund.canBuyFund) this.Request(Fund.buyFund);
        else UIDlgMgr.messageBoxYN(OpenPay, "ui_fund_buy_not_enough", true, GoldName);
    }

    static void OpenPay(bool isYes)
    {
        if (isYes) UIWindowMgr.open("UI_Pay");
    }
}

/// <summary>
/// A row of either list. Both keys are bytes and can have the same value, so type_ has to decide
/// what key_ means: level 10 and welfare 10 are different rewards.
/// </summary>
public sealed class UI_Fund_Cell : TierRow
{
    UI_Fund.FundType type_;

    /// <summary>The level, or the id of the welfare.</summary>
    byte key_;
    cs_rewards reward_ = new();

    bool IsFund => type_ is UI_Fund.FundType.fund;

    public override TierState State => IsFund
        ? StateOf(ps.fundState.canGetFundRwd(key_), ps.fundState.fundIds.Contains(key_))
        : StateOf(ps.fundState.canGetWelfareRwd(key_), ps.fundState.fundWelfareIds.Contains(key_));

    /// <summary>
    /// Fund rows measure the player's level, welfare rows the number of buyers, in the same unit as
    /// the need that init passes to Show.
    /// </summary>
    protected override uint? Current => IsFund ? ps.playerInfo.level : ps.fundState.buyPlayerNum;
    protected override string GetKey => "ui_fund_can_get_reward";
    protected override string GoKey => "login_activite_get_btn";

    /// <summary>
    /// The fields are set before Show, because State and Current depend on them. A cell may have
    /// held a row of the other list, so both versions of init set all three.
    /// </summary>
    public void init(g_player_level row)
    {
        type_ = UI_Fund.FundType.fund;
        key_ = row.level;
        reward_ = RwdUtil.RwdInfo2CSRwds(row.fund_reward_type, row.fund_reward_id, row.fund_reward_num);
        Show(StringUtil.ToLocal("ui_fund_get_reward_need_level", row.level), reward_, row.level);
    }

    public void init(g_fund_welfare row)
    {
        type_ = UI_Fund.FundType.welfare;
        key_ = row.id;
        reward_ = RwdUtil.RwdInfo2CSRwds(row.reward_type, row.reward_id, row.reward_num);
        Show(StringUtil.ToLocal("ui_fund_welfare_get_reward_need_player_num", row.player_num), reward_, row.player_num);
    }

    /// <summary>
    /// Each list has its own request. The reward goes along from here, as init made it from the
    /// table row.
    /// </summary>
    public override void GetReward()
    {
        if (IsFund) Claim(answer => ps.fundState.getFundRwd(answer, key_), reward_);
        else Claim(answer => ps.fundState.getFundWelfareRwd(answer, key_), reward_);
    }

    /// <summary>
    /// For a fund row the missing purchase is named first, whatever the level. Welfare needs no
    /// purchase, so its rows only say that the goal isn't reached.
    /// </summary>
    public override void Go() => UIDlgMgr.showMessage(IsFund && !ps.fundState.isBuy ? "ui_fund_buy_first" : "NotReach");
}
