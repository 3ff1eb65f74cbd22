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
        if (s.rewards.Replace(reward, r => r.id == reward.id)) eventRewardUpdate(reward);
    }
}
