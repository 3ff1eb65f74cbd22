/*
 * Tracks what the player spends in a day and which rewards that sum has earned.
 * ActivityConsumeDailyState holds the sum with its timer and one entry per table row; updateAcc
 * and updateGot take in new records and then raise their events. Nothing is cleared when a day
 * ends: sum and claims are checked against their timers through IsToday at each reading.
 */
namespace Banners;

/// <summary>Rewards for the diamonds spent in a day. The sum and each claim lapse with their timers at midnight.</summary>
public sealed class ActivityConsumeDailyState
{
    uint accConsume_;

    public Action eventAccUpdate = delegate { };
    public Action<ActivityConsumeDailyReward> eventRewardUpdate = delegate { };

    public ActivityConsumeDailyState(PlayerState ps, cs_activity_consumeDaily s)
    {
        activityState = ps.ActivitySlot(E_g_activity_type.consumeDaily);
        // The order matters: updateAcc needs accTimer, and updateGot searches rewards, so claims
        // come last.
        accTimer = new(ps, s.acc_info.timer);
        updateAcc(s.acc_info);
        foreach (var row in GameMgr.inst.g_activity_consumeDaily_reward_k.Values) rewards.Add(new(ps, this, row));
        s.got_rewards.ForEach(updateGot);
    }

    public ActivityState activityState { get; }
    public List<ActivityConsumeDailyReward> rewards { get; } = [];
    public ServerTimer accTimer { get; }
    public uint accConsume => IsToday(accTimer) ? accConsume_ : 0;
    public bool isOpen => activityState.IsStart;
    public ServerTimer? startTimer => activityState.StartTimer;
    public ServerTimer? endTimer => activityState.EndTimer;
    public string Desc => activityState.Desc;

    /// <summary>
    /// The timer must be running and must also have started within the activity's run, so a record
    /// from before the run does not count.
    /// </summary>
    public bool IsToday(ServerTimer timer) => !timer.isTimeout && activityState.InActivity(timer.startTS);

    public void updateAcc(cs_activity_consumeDaily_acc acc)
    {
        accConsume_ = acc.acc_consume;
        accTimer.update(acc.timer);
        eventAccUpdate();
    }

    public void updateGot(cs_activity_consumeDaily_reward claim)
    {
        if (rewards.Find(r => r.id == claim.id) is not { } reward) return;
        reward.updateGot(claim);
        eventRewardUpdate(reward);
    }
}

public sealed class ActivityConsumeDailyReward(PlayerState ps, ActivityConsumeDailyState activity, g_activity_consumeDaily_reward row)
{
    public enum E_CanGetRewards { OK, AlreadyGot, NotOpen, NotEnoughValue }

    public g_activity_consumeDaily_reward stat => row;
    public ushort id => row.id;
    public string desc => row.desc;
    public uint needValue => row.need_value;
    public cs_rewards Rewards => RwdUtil.RwdId2CSRwds(row.rewards_id);

    /// <summary>The rest of the day on which it was last claimed.</summary>
    public ServerTimer? timer { get; private set; }
    /// <summary>
    /// A reward that was never claimed has no timer and reads as not taken.
    /// </summary>
    public bool isGot => timer is { } claim && activity.IsToday(claim);
    public bool CanGet => CanGetRewards() is E_CanGetRewards.OK;

    public void updateGot(cs_activity_consumeDaily_reward claim) => timer = new(ps, claim.timer);

    /// <summary>
    /// The first obstacle is the one reported. With 40 spent of 100 needed the answer is
    /// NotEnoughValue, and AlreadyGot appears only when the activity is open and the sum suffices.
    /// </summary>
    public E_CanGetRewards CanGetRewards() =>
        !activity.isOpen ? E_CanGetRewards.NotOpen
        : activity.accConsume < needValue ? E_CanGetRewards.NotEnoughValue
        : isGot ? E_CanGetRewards.AlreadyGot
        : E_CanGetRewards.OK;

    public void GetRewards(Action<bool, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(CanGet, cs_request_type.activity_consumeDaily_get_rewards, new cs_uint16 { value = id }, cb);
}
