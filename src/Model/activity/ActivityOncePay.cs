/*
 * Tracks daily payment rewards and the chests for several paid days, both as entries of the same
 * class in two lists. The lists are built once from the tables and keep their objects;
 * UpdateActivity clears the flags of all entries and then applies the server's records, while
 * UpdateReward applies a single one. Entries ask the parent whether the period is valid, so their
 * flags stop counting when it ends.
 */
namespace Banners;

/// <summary>A reward for one large enough payment on each day of the activity, and chests for a number of such days.</summary>
public sealed class ActivityOncePay
{
    public const byte DayEntry = 1, BoxEntry = 2;

    readonly PlayerState ps_;
    readonly ActivityState activityState_;
    /// <summary>
    /// The first is the day from which Day counts; the second ties the record to a period and
    /// decides IsValid.
    /// </summary>
    uint activity_open_ts_, create_ts_;

    public ActivityOncePay(cs_activity_once_pay s, PlayerState ps)
    {
        ps_ = ps;
        activityState_ = ps.ActivitySlot(E_g_activity_type.once_pay);
        foreach (var row in GameMgr.inst.g_activity_once_pay_reward_k.Values)
            CommonRewardList.Add(new(this, DayEntry, row.index, row.need_number, row.random_reward));
        // A chest has no index of its own: its number of days serves as one, so the chest for 3
        // days is found as BoxEntry with index 3.
        foreach (var row in GameMgr.inst.g_activity_once_pay_box_k.Values)
            AccumulateRewardList.Add(new(this, BoxEntry, row.need_number, row.need_number, row.reward_id));
        // Must come after both loops, since records are matched against the lists and one without
        // an entry is dropped.
        UpdateActivity(s);
    }

    public List<ActivityOncePayReward> CommonRewardList { get; } = [];
    public List<ActivityOncePayReward> AccumulateRewardList { get; } = [];
    public ServerTimer? EndTimer => activityState_.EndTimer;
    public bool IsEnd => activityState_.IsEnd;
    public bool IsValid => activityState_.IsValid(create_ts_);

    /// <summary>1 on the day of the opening.</summary>
    public int Day => IsValid ? ps_.DaysSince(activity_open_ts_) + 1 : 1;

    public void UpdateActivity(cs_activity_once_pay record)
    {
        activity_open_ts_ = record.activity_open_time;
        create_ts_ = record.create_ts;
        // Records exist only for earned entries, so one that is missing from the new record would
        // otherwise keep its old flags. A listed entry raises its event twice, first cleared and
        // then set.
        foreach (var entry in CommonRewardList.Concat(AccumulateRewardList)) entry.init();
        record.rewards.ForEach(UpdateReward);
    }

    public void UpdateReward(cs_activity_once_pay_reward reward) => Find(reward.reward_type, reward.index)?.Update(reward);

    /// <summary>
    /// Any type other than DayEntry searches the chests. The type is needed because a day and a
    /// chest can have the same index.
    /// </summary>
    public ActivityOncePayReward? Find(byte rewardType, byte index) =>
        (rewardType == DayEntry ? CommonRewardList : AccumulateRewardList).Find(r => r.Index == index);
}

/// <summary>A day or a chest. The server lists only those that the player has earned.</summary>
public sealed class ActivityOncePayReward(ActivityOncePay activity, byte rewardType, byte index, uint needNumber, uint rewardId)
{
    bool is_buy_, is_can_buy_;

    public Action eventUpdateReward = delegate { };

    public byte Index => index;
    public uint NeedNumber => needNumber;
    public cs_rewards rewards => RwdUtil.RwdId2CSRwds(rewardId);
    public bool IsGot => activity.IsValid && is_buy_;
    public bool CanGet => Error is cs_error.ok;

    /// <summary>
    /// The period comes first, as old flags may remain after it. An entry without a record is
    /// reported as not paid enough.
    /// </summary>
    public cs_error Error =>
        !activity.IsValid ? cs_error.activity_already_end
        : !is_can_buy_ ? cs_error.activity_once_pay_enough
        : is_buy_ ? cs_error.login_activite_already_get
        : cs_error.ok;

    public void init()
    {
        is_buy_ = is_can_buy_ = false;
        eventUpdateReward();
    }

    public void Update(cs_activity_once_pay_reward record)
    {
        is_buy_ = record.is_buy;
        // The arrival of a record is itself the proof that the entry was earned; the message has
        // no flag for it that is read here.
        is_can_buy_ = true;
        eventUpdateReward();
    }

    public void requestGetReward(Action<cs_error, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(Error, cs_request_type.activity_once_pay_get_rewards, new cs_uint8_double { value1 = rewardType, value2 = index }, cb);
}
