namespace Banners;

/// <summary>Rewards for consecutive or total login days.</summary>
public sealed class ActivityLogin
{
    readonly PlayerState ps_;
    readonly ActivityState activityState;
    byte times_;

    public Action ActiviteUpdateEvent = delegate { };
    public Action<LoginActiviteReward> RewardUpdateEvent = delegate { };

    public ActivityLogin(cs_activity_login s, PlayerState ps)
    {
        ps_ = ps;
        Type = s.type;
        activityState = ps.ActivitySlot((E_g_activity_type)s.type);
        foreach (var reward in s.rewards) Rewards[reward.id] = new(reward, this);
        UpdateActivite(s);
    }

    public byte Type { get; }

    /// <summary>When the server last counted the days.</summary>
    public uint TS { get; private set; }
    public OrderedDictionary<ushort, LoginActiviteReward> Rewards { get; } = [];
    public string Desc => activityState.Desc;
    public bool IsStart => activityState.IsStart;
    public bool IsEnd => activityState.IsEnd;
    public bool IsTimeLimit => true;
    public bool IsValid => activityState.IsValid(TS);
    public ServerTimer? StartTimer => activityState.StartTimer;
    public ServerTimer? EndTimer => activityState.EndTimer;

    /// <summary>Grows at each midnight for which the player stays logged in. Outside the period it is 1, so ask <see cref="IsStart"/> first.</summary>
    public int Times => IsValid ? times_ + ps_.DaysSince(TS) : 1;

    /// <summary>When today began. Nothing calls it: <see cref="PlayerState.DaysSince"/> counts days, also across a change of the clocks.</summary>
    public static uint todayZeroTimestamp() => GameMgr.inst.playerState.zeroTS;

    /// <summary>When the local day of that time began. Nothing calls it.</summary>
    public static uint timeZeroTimeStamp(uint timestamp) => GameMgr.inst.playerState.DayStart(timestamp);

    public void UpdateActivite(cs_activity_login record)
    {
        times_ = record.times;
        TS = record.ts;
        record.rewards.ForEach(UpdateReward);
        ActiviteUpdateEvent();
    }

    public void UpdateReward(cs_activity_login_reward record)
    {
        if (!Rewards.TryGetValue(record.id, out var reward)) return;
        reward.Update(record);
        RewardUpdateEvent(reward);
    }
}

public sealed class LoginActiviteReward(cs_activity_login_reward info, ActivityLogin activity)
{
    public uint Id => info.id;
    public cs_rewards Rewards => info.reward;
    public int NeedTimes => info.need_times;
    public bool IsGet => activity.IsValid && info.is_get;
    public bool CanGet => Error is cs_error.ok;

    public cs_error Error => IsGet ? cs_error.login_activite_already_get : activity.Times < NeedTimes ? cs_error.login_activite_not_enough : cs_error.ok;

    public void Update(cs_activity_login_reward record) => info = record;

    public void GetReward(Action<cs_error, cs_rewards?> cb)
    {
        var request = activity.Type == (byte)E_g_activity_type.continuous_login
            ? cs_request_type.continuous_login_activity_get_rewards
            : cs_request_type.accumulate_login_activity_get_rewards;
        GameMgr.inst.netRequestIf(Error, request, new cs_uint32 { value = Id }, cb);
    }
}
