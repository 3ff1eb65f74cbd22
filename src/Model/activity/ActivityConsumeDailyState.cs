namespace Banners;

/// <summary>Rewards for what is spent in a day.</summary>
public sealed class ActivityConsumeDailyState(PlayerState ps, cs_activity_consumeDaily s)
{
    public Action eventAccUpdate = delegate { };
    public Action<cs_activity_consumeDaily_reward> eventRewardUpdate = delegate { };

    public ActivityState? activity => ps.ActivityStates.GetValueOrDefault(E_g_activity_type.consumeDaily);

    public void updateAcc(cs_activity_consumeDaily_acc acc)
    {
        s.acc_info = acc;
        eventAccUpdate();
    }

    public void updateGot(cs_activity_consumeDaily_reward reward)
    {
        s.got_rewards.Put(reward, r => r.id == reward.id);
        eventRewardUpdate(reward);
    }
}
