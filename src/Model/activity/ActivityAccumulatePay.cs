namespace Banners;

/// <summary>Rewards for the money paid while the activity runs.</summary>
public sealed class ActivityAccumulatePay(cs_activity_accumulate_pay s, List<cs_accumulate_pay_activity_reward> rewards, PlayerState ps)
{
    public cs_activity_accumulate_pay raw { get; private set; } = s;
    public OrderedDictionary<uint, cs_accumulate_pay_activity_reward> rewards { get; } = rewards.ByKey(r => r.id);
    public ActivityState? activity => ps.ActivityStates.GetValueOrDefault(E_g_activity_type.total_pay);

    public void Update(cs_activity_accumulate_pay record) => raw = record;

    public void RewardUpdate(cs_accumulate_pay_activity_reward reward)
    {
        if (rewards.ContainsKey(reward.id)) rewards[reward.id] = reward;
    }
}
