/*
 * Two panels that list goals for resources consumed, from the lowest need to the highest. Each
 * hands its records to its own kind of row. A row keeps its record and reads state and progress
 * from the player's state when asked, so neither is a copy from the time of filling.
 */
namespace Banners;

public sealed class UI_ConsumeActivity : TierPanel
{
    protected override void Fill() =>
        RewardList.Show(ps.ConsumeActivity.Rewards.Values.OrderBy(r => r.NeedConsume), (UI_ConsumeActivity_Reward row, ConsumeActivityReward r) => row.Init(r));
}

public sealed class UI_ConsumeActivity_Reward : TierRow
{
    ConsumeActivityReward reward_ = null!;

    public override TierState State => StateOf(reward_.CanGet, reward_.IsGet);
    /// <summary>
    /// The same total for each row; only the need passed to Show differs. With 300 consumed, goals
    /// of 100 and 500 both measure against 300.
    /// </summary>
    protected override uint? Current => ps.ConsumeActivity.ConsumeNumber;

    public void Init(ConsumeActivityReward reward)
    {
        reward_ = reward;
        Show(StringUtil.ToLocal(reward.Desc, reward.NeedConsume), reward.Rewards, reward.NeedConsume);
    }

    public override void GetReward() => Claim(reward_.GetReward);
}

public sealed class UI_ConsumeDailyActivity : TierPanel
{
    protected override void Fill() => RewardList.Show(ps.activityConsumeDailyState.rewards.OrderBy(r => r.needValue),
        (UI_ConsumeDailyActivity_Reward row, ActivityConsumeDailyReward r) => row.Init(r));
}

public sealed class UI_ConsumeDailyActivity_Reward : TierRow
{
    ActivityConsumeDailyReward reward_ = null!;

    public override TierState State => StateOf(reward_.CanGet, reward_.isGot);
    protected override uint? Current => ps.activityConsumeDailyState.accConsume;
    protected override string GetKey => "ui_consumeDaily_activity_get_btn";
    protected override string GotKey => "ui_consumeDaily_activity_already_get_btn";

    public void Init(ActivityConsumeDailyReward reward)
    {
        reward_ = reward;
        // The need goes in twice: once as a number within the description, once as the goal that
        // Current is measured against.
        Show(StringUtil.ToLocal(reward.desc, reward.needValue), reward.Rewards, reward.needValue);
    }

    public override void GetReward() => Claim(reward_.GetRewards);
}
