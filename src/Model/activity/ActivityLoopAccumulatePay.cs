namespace Banners;

/// <summary>Rewards for the money paid, in groups that follow one another.</summary>
public sealed class ActivityLoopAccumulatePay(cs_activity_loop_accumulate_pay s, List<cs_loop_accumulate_activity_reward> rewards, PlayerState ps)
{
    public cs_activity_loop_accumulate_pay raw { get; private set; } = s;
    public OrderedDictionary<uint, cs_loop_accumulate_activity_reward> rewards { get; private set; } = rewards.ByKey(r => r.id);
    public ActivityState? activity => ps.ActivityStates.GetValueOrDefault(E_g_activity_type.cycle_pay);

    public void Update(cs_activity_loop_accumulate_pay record) => raw = record;

    public void UpdateReward(cs_loop_accumulate_activity_reward reward)
    {
        if (rewards.ContainsKey(reward.id)) rewards[reward.id] = reward;
    }

    public void NextGroup(cs_loop_accumulate_activity_reward_list next) => rewards = next.reward_list.ByKey(r => r.id);
}
