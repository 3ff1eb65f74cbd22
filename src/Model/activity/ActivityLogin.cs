namespace Banners;

/// <summary>Rewards for logging in on many days.</summary>
public sealed class ActivityLogin(cs_activity_login s, PlayerState ps)
{
    public Action ActiviteUpdateEvent = delegate { };
    public Action<cs_activity_login_reward> RewardUpdateEvent = delegate { };

    public byte type => s.type;
    public ActivityState? activity => ps.ActivityStates.GetValueOrDefault((E_g_activity_type)type);

    public void UpdateActivite(cs_activity_login record)
    {
        s = record;
        ActiviteUpdateEvent();
    }

    public void UpdateReward(cs_activity_login_reward reward)
    {
        if (s.rewards.Replace(reward, r => r.id == reward.id)) RewardUpdateEvent(reward);
    }
}
