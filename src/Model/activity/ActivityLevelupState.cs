namespace Banners;

/// <summary>Rewards for reaching levels.</summary>
public sealed class ActivityLevelupState(PlayerState ps, cs_activity_levelup s)
{
    public Action<byte> eventRewardUpdate = delegate { };

    public ActivityState? activity => ps.ActivityStates.GetValueOrDefault(E_g_activity_type.levelup);

    public void UpdateGotRewards(cs_activity_levelup_reward reward)
    {
        s.got_rewards.Put(reward, r => r.reward_id == reward.reward_id);
        eventRewardUpdate(reward.reward_id);
    }
}
