/*
 * Lists the goals of a payment activity that comes in rounds. Fill draws the list and then follows
 * two events: one redraws the rows, the other only the description. The activity's record can be
 * null, which each reader here allows for.
 */
namespace Banners;

public sealed class UI_CyclePayActivite : TierPanel
{
    protected override string Description => StringUtil.Fmt(base.Description, ps.LoopAccumulatePayActivity?.Number ?? 0);

    protected override void Fill()
    {
        FollowWhileEnabled(ps, p => ref p.eventNextGroupReward, UpdateReward);
        // The base writes the heading only when the panel is enabled, so a changed number has to
        // be written into it here.
        FollowWhileEnabled(ps, p => ref p.eventUpdateLoopAccumulatePayActivity, () => Heading.Desc.PlainText = Description);
        UpdateReward();
    }

    void UpdateReward()
    {
        // Without an activity the list is left as it was.
        if (ps.LoopAccumulatePayActivity is not { } cycle) return;
        RewardList.Show(cycle.Rewards.Values.OrderBy(r => r.NeedPayNumber), (UI_CyclePayCell row, ActivityLoopAccumulatePayReward r) => row.init(r));
    }
}

public sealed class UI_CyclePayCell : TierRow
{
    ActivityLoopAccumulatePayReward item_ = null!;

    public override TierState State => StateOf(item_.CanGet, item_.IsGet);
    protected override uint? Current => ps.LoopAccumulatePayActivity?.ActivityResidueNumber;

    public void init(ActivityLoopAccumulatePayReward item)
    {
        item_ = item;
        Show(StringUtil.ToLocal(item.Desc, item.NeedPayNumber), item.Reward, item.NeedPayNumber);
    }

    public override void GetReward() => Claim(item_.GetReward);
}
