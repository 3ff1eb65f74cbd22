namespace Banners;

/// <summary>Rewards for spending while the activity runs.</summary>
public sealed class ActivityConsumeState(cs_activity_consume s, PlayerState ps)
{
    public Action eventUpdateConsumeActivity = delegate { };
    public Action<cs_activity_consume_reward> eventRewardUpdate = delegate { };

    public ActivityState? activity => ps.ActivityStates.GetValueOrDefault(E_g_activity_type.consume);

    public void Update(cs_activity_consume record)
    {
        s = record;
        eventUpdateConsumeActivity();
    }

    public void UpdateReward(cs_activity_consume_reward reward)
    {
        int at = s.rewards.FindIndex(r => r.id == reward.id);
        if (at < 0) return;
        s.rewards[at] = reward;
        eventRewardUpdate(reward);
    }
}
