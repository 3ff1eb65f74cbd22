/*
 * Lists the rewards for the total paid, smallest sum first, and leaves the list alone when there
 * is no such activity; a row keeps its reward and reads the total from the player state.
 */
namespace Banners;

public sealed class UI_TotalPayActivite : TierPanel
{
    protected override void Fill()
    {
        if (ps.ActivityAccumulatePay is not { } pay) return;
        RewardList.Show(pay.Rewards.Values.OrderBy(r => r.NeedPayNumber), (UI_TotalPayCell row, ActivityAccumulatePayReward r) => row.init(r));
    }
}

public sealed class UI_TotalPayCell : TierRow
{
    ActivityAccumulatePayReward item_ = null!;

    public override TierState State => StateOf(item_.CanGet, item_.IsGet);
    /// <summary>
    /// Null when the activity's state is gone.
    /// </summary>
    protected override uint? Current => ps.ActivityAccumulatePay?.PayNumber;

    public void init(ActivityAccumulatePayReward item)
    {
        item_ = item;
        Show(StringUtil.ToLocal(item.Desc, item.NeedPayNumber), item.Rewards, item.NeedPayNumber);
    }

    public override void GetReward() => Claim(item_.GetReward);
}
