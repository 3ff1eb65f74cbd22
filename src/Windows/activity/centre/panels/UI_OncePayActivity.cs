/*
 * Fill lists the daily rewards as rows and sorts the chests by the number of days they need. The
 * arrows move curAccIndex through the sorted chests, and ShowBox redraws the chest area after a
 * move, a refill or a chest's update event. A click on the chest opens a window with its reward,
 * from which it can be claimed.
 */
namespace Banners;

/// <summary>A reward for each day with one large enough payment, and above them the chests for several such days, one at a time.</summary>
public sealed class UI_OncePayActivity : TierPanel
{
    public UIText TitleTips = null!;
    public SceneObject LeftArrow = null!, RightArrow = null!, BoxHintIcon = null!, BoxHintEffect = null!, LeftArrowHintIcon = null!, RightArrowHintIcon = null!;

    List<ActivityOncePayReward> boxes_ = [];
    /// <summary>
    /// Kept when Fill runs again, so the player stays at the same place in the list.
    /// </summary>
    int curAccIndex;

    /// <summary>
    /// Null when there are no chests, which ShowBox and OnButtonGetRwd allow for.
    /// </summary>
    ActivityOncePayReward? Box => boxes_.ElementAtOrDefault(curAccIndex);

    protected override void Fill()
    {
        RewardList.Show(ps.OncePayActivity.CommonRewardList, (UI_OncePayActivity_Cell row, ActivityOncePayReward day) => row.Initialize(day));
        boxes_ = [.. ps.OncePayActivity.AccumulateRewardList.OrderBy(box => box.NeedNumber)];
        foreach (var box in boxes_) FollowWhileEnabled(box, b => ref b.eventUpdateReward, ShowBox);
        ShowBox();
    }

    void ShowBox()
    {
        TitleTips.format("ui_oncepay_title_tips", true, Box?.NeedNumber);
        LeftArrow.IsActive = curAccIndex > 0;
        // With no chests this compares 0 with -1, so the arrow stays hidden.
        RightArrow.IsActive = curAccIndex < boxes_.Count - 1;
        BoxHintIcon.IsActive = BoxHintEffect.IsActive = Box is { CanGet: true };
        LeftArrowHintIcon.IsActive = boxes_.Take(curAccIndex + 1).Any(box => box.CanGet);
        // Looks at the chests after the current one: at index 1 of 4, those at 2 and 3.
        RightArrowHintIcon.IsActive = boxes_.Skip(curAccIndex + 1).Any(box => box.CanGet);
    }

    public void OnButtonPrev() => Browse(-1);

    public void OnButtonNext() => Browse(1);

    void Browse(int step)
    {
        // The index is not checked here; ShowBox hides the arrow that would lead past either end.
        curAccIndex += step;
        ShowBox();
    }

    public void OnButtonGetRwd()
    {
        if (Box is not { } box) return;
        // One caption each for a chest that can be claimed, one already claimed, and one not yet
        // earned.
        string caption = box.CanGet ? "ui_reward_box_btn_can_get" : box.IsGot ? "AlreadyGot" : "ui_com_btn_yes";
        UIWindowMgr.open("UI_Reward_Box", new UI_RewardBox_OpenParam(box.rewards, box.CanGet ? RewardBoxState.Open : RewardBoxState.Close,
            () => this.Request<cs_rewards>(box.requestGetReward, rewards => UI_Loot.Show(rewards)), false, caption, "ui_reward_box_title", !box.CanGet));
    }
}

public sealed class UI_OncePayActivity_Cell : TierRow
{
    ActivityOncePayReward rwdStat_ = null!;

    public override TierState State => StateOf(rwdStat_.CanGet, rwdStat_.IsGot);
    /// <summary>
    /// A payment counts for the current day, so the row of that day alone offers the way to the
    /// shop.
    /// </summary>
    protected override bool CanGo => ps.OncePayActivity.Day == rwdStat_.Index;
    protected override string GoKey => "ui_firstPay_btn_go";

    public void Initialize(ActivityOncePayReward day)
    {
        rwdStat_ = day;
        Show(StringUtil.ToLocal("ui_oncepay_cell_tips", day.Index, day.NeedNumber), day.rewards);
    }

    public override void GetReward() => Claim(rwdStat_.requestGetReward);

    public override void Go()
    {
        if (CanGo) FuncUtil.OpenWindowByFunctionType(E_g_function.pay);
    }
}
