/*
 * Draws the month's sign-in rewards as a grid, with today's and tomorrow's beside it, and sends
 * the sign-in. The player state holds the month, the count and today's mark, and the panel derives
 * the rest from them. Update compares these values with the ones last drawn and calls Fill on a
 * difference, so a successful sign-in needs no redraw of its own. A click on a cell passes its
 * table row to the detail window.
 */
namespace Banners;

/// <summary>The monthly sign-in: the n-th sign-in of a month pays the reward of day n.</summary>
public sealed class UI_LoginBonus : ActivityPanel
{
    public UI_LoginBonus_Cell CellModel = null!;
    public SceneObject CellGroup = null!;
    public UIText LoginDaysText = null!;
    public UIComButton Btn = null!;
    public UI_LoginBonus_Reward Today = null!, Tomorrow = null!;

    (DateTime Date, byte Month, byte Count, bool IsSigned) shown_;

    static bool IsSigned => ps.login_bonus_rwd != 0;
    static (DateTime, byte, byte, bool) Current => (ps.curDateTime.Date, ps.login_bonus_month, ps.login_bonus_count, IsSigned);
    /// <summary>
    /// The day number that today's sign-in has or would have. With a count of 4 and no sign-in
    /// today it is 5; when the sign-in has raised the count to 5, it is still 5.
    /// </summary>
    static int TodaysNumber => ps.login_bonus_count + (IsSigned ? 0 : 1);
    static bool CanSign => !IsSigned && Day(TodaysNumber) is not null;

    /// <summary>Null after the last rewarded day of the month.</summary>
    static g_login_bonus? Day(int number) => number > PlayerState.MaxLoginBonuses ? null : Row(ps.login_bonus_month, number);

    /// <summary>
    /// Month and day together form the table's key; a pair without a row gives null.
    /// </summary>
    static g_login_bonus? Row(int month, int day) => GameMgr.inst.g_login_bonus_k.GetValueOrDefault(GameMgr.combineIndex((uint)month, (uint)day));

    /// <summary>Each month begins with its first reward, however often the player has signed in before.</summary>
    static g_login_bonus? NextDay => ps.curDateTime.AddDays(1) is { Day: 1 } newMonth ? Row(newMonth.Month, 1) : Day(TodaysNumber + 1);

    /// <summary>Midnight opens the next sign-in and moves tomorrow on, without any event.</summary>
    protected override void Update()
    {
        if (shown_ != Current) Fill();
    }

    protected override void Fill()
    {
        // Remembered before drawing, because Update would otherwise find a difference and rebuild
        // the grid again and again.
        shown_ = Current;
        CellGroup.DestroyChildren();
        // Stops at the first number without a row, so the table's days must run from 1 without
        // gaps. With a count of 4, cells 1 to 4 carry the sign; cell 5 has the frame while today
        // is still open.
        for (int number = 1; Day(number) is { } day; number++)
            CellModel.Copy(CellGroup, isActive: true).Init(day, number <= ps.login_bonus_count, number == TodaysNumber);
        Today.Init(Day(TodaysNumber), IsSigned);
        // On 31 January with 20 sign-ins this is February's day 1, not day 21.
        Tomorrow.Init(NextDay, false);
        LoginDaysText.format("ui_login_bonus_count", true, ps.login_bonus_count);
        Btn.ChangeState(CanSign);
    }

    public void SignOnClick()
    {
        // The row is taken before the request, so the loot shows the day that was signed for even
        // though TodaysNumber may have moved by the time of the reply.
        if (!CanSign || Day(TodaysNumber) is not { } day) return;
        this.Request(ps.getLoginBonus, () => UI_Loot.Show(RwdUtil.RwdInfo2CSRwds(day.reward_type, day.reward_id, ps.LoginBonusAmount(day))));
    }
}

public sealed class UI_LoginBonus_Cell : UiComponent
{
    public UIItem ItemCell = null!;
    public UIText DayNum = null!, VipText = null!;
    public SceneObject SignPanel = null!, TodayFrame = null!, VipPanel = null!;

    g_login_bonus state_ = null!;

    public void Init(g_login_bonus day, bool isSigned, bool isToday)
    {
        state_ = day;
        Object.Name = $"Day{day.day}";
        ItemCell.InitByReward(day.reward_type, day.reward_id, day.reward_num);
        DayNum.Number = day.day;
        SignPanel.IsActive = isSigned;
        TodayFrame.IsActive = isToday;
        // A double_vip_level of 0 means that the day has no doubling.
        VipPanel.IsActive = day.double_vip_level != 0;
        VipText.PlainText = $"V{day.double_vip_level}×2";
    }

    public void OnClick() => UIWindowMgr.open("UI_LoginBonus_Show", new UI_LoginBonus_Show_Data(state_));
}

/// <summary>Today's or tomorrow's reward.</summary>
public sealed class UI_LoginBonus_Reward : UiComponent
{
    public SceneObject RewardPanel = null!, NonePanel = null!, Sign = null!;
    public UIItem ItemCell = null!;
    public UIText ItemName = null!, VipNumShow = null!;

    public void Init(g_login_bonus? day, bool isSigned)
    {
        RewardPanel.IsActive = day is not null;
        NonePanel.IsActive = day is null;
        // The item and texts keep their old content here, since RewardPanel has just been hidden.
        if (day is null) return;
        ItemCell.InitByReward(day.reward_type, day.reward_id, day.reward_num);
        ItemName.TranslateText = RwdUtil.GetName(day.reward_type, day.reward_id) ?? "";
        VipNumShow.Write(day.double_vip_level == 0 ? null : StringUtil.ToLocal("ui_login_bonus_double", StringUtil.VIP(day.double_vip_level)));
        Sign.IsActive = isSigned;
    }
}

/// <summary>What one day of the sign-in pays.</summary>
public sealed class UI_LoginBonus_Show : UI_HalfScreenWindow
{
    public UIText RwdTitle = null!, VipText = null!;
    public UIItem ItemDetails = null!;
    public SceneObject NeedVip = null!;

    void OnOpen(UI_LoginBonus_Show_Data data)
    {
        var day = data.day;
        RwdTitle.format("ui_login_bonus_can_get", true, StringUtil.ParseCN_Num(day.day));
        ItemDetails.InitByReward(day.reward_type, day.reward_id, day.reward_num);
        NeedVip.IsActive = day.double_vip_level != 0;
        VipText.format("ui_login_bonus_double", true, StringUtil.VIP(day.double_vip_level));
    }

    public void VipOnClick() => FuncUtil.OpenWindowByFunctionType(E_g_function.pay);
}
