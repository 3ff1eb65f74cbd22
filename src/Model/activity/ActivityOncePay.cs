namespace Banners;

/// <summary>Rewards for a single payment.</summary>
public sealed class ActivityOncePay(cs_activity_once_pay s, PlayerState ps)
{
    readonly PlayerState ps_ = ps;

    public void UpdateActivity(cs_activity_once_pay record) => s = record;

    public void UpdateReward(cs_activity_once_pay_reward reward) =>
        s.rewards.Replace(reward, r => r.reward_type == reward.reward_type && r.index == reward.index);
}
