namespace Banners;

/// <summary>The lucky wheel.</summary>
public sealed class ActivityLuckRound(cs_activity_lucky_round s, PlayerState ps)
{
    public Action eventActivityUpdate = delegate { };
    public Action eventRefreshRewardList = delegate { };
    public Action<cs_world_msg> eventLuckRankUpdate = delegate { };

    public ActivityState? activity => ps.ActivityStates.GetValueOrDefault(E_g_activity_type.lucky_round);
    public cs_activity_lucky_round raw => s;

    public void ActivityUpdate(cs_activity_lucky_round_update update)
    {
        (s.get_number, s.luck_number, s.get_ts) = (update.get_number, update.luck_number, update.get_ts);
        eventActivityUpdate();
    }

    public void RewardUpdate(cs_activity_lucky_round_reward reward) => s.reward_list.Replace(reward, r => r.id == reward.id);

    public void NewRewardList(cs_activity_lucky_round_reward_list list)
    {
        s.reward_list = list.reward_list;
        eventRefreshRewardList();
    }

    /// <summary>Somebody on this server has won something.</summary>
    public void AddRandRecord(cs_world_msg msg) => eventLuckRankUpdate(msg);
}
