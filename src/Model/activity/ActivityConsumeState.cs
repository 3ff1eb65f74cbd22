/*
 * Tracks the diamonds spent over a whole activity and the rewards claimed for them.
 * ActivityConsumeState holds the sum with its time stamp and one ConsumeActivityReward per table
 * row. Sum and claims are not reset between runs; instead each stamp is tested against the
 * activity's current run when it is read.
 */
namespace Banners;

/// <summary>Rewards for the diamonds spent while the activity runs.</summary>
public sealed class ActivityConsumeState
{
    uint acc_consume_;

    public Action eventUpdateConsumeActivity = delegate { };
    public Action<ConsumeActivityReward> eventRewardUpdate = delegate { };

    public ActivityConsumeState(cs_activity_consume s, PlayerState ps)
    {
        activityState = ps.ActivitySlot(E_g_activity_type.consume);
        // The entries must exist before the claims are applied, because UpdateReward skips an id
        // it cannot find.
        foreach (var row in GameMgr.inst.g_activity_consume_reward_k.Values) Rewards.Add(row.id, new(row, this));
        Update(s);
        s.rewards.ForEach(UpdateReward);
    }

    public ActivityState activityState { get; }
    public OrderedDictionary<uint, ConsumeActivityReward> Rewards { get; } = [];
    public uint TS { get; private set; }
    /// <summary>
    /// A sum stamped outside the current run reads as 0, though acc_consume_ keeps its value.
    /// </summary>
    public uint ConsumeNumber => activityState.InActivity(TS) ? acc_consume_ : 0;
    public string Desc => activityState.Desc;
    public ServerTimer? StartTimer => activityState.StartTimer;
    public ServerTimer? EndTimer => activityState.EndTimer;
    public bool IsStart => activityState.IsStart;
    public bool IsEnd => activityState.IsEnd;
    public bool IsTimeLimit => true;

    /// <summary>Takes the sum only: claims have a push of their own.</summary>
    public void Update(cs_activity_consume record)
    {
        acc_consume_ = record.acc_consume;
        // Sum and stamp are both set before the event, so a listener never reads a new sum with an
        // old stamp.
        TS = record.ts;
        eventUpdateConsumeActivity();
    }

    public void UpdateReward(cs_activity_consume_reward claim)
    {
        if (!Rewards.TryGetValue(claim.id, out var reward)) return;
        reward.Update(claim);
        eventRewardUpdate(reward);
    }
}

public sealed class ConsumeActivityReward(g_activity_consume_reward row, ActivityConsumeState activity)
{
    public g_activity_consume_reward RewardStat => row; // Nothing reads it.
    public string Desc => row.desc;
    public uint NeedConsume => row.need_consume;
    public cs_rewards Rewards => RwdUtil.RwdId2CSRwds(row.reward_id);

    /// <summary>When it was last claimed.</summary>
    public uint TS { get; private set; }
    public bool IsGet => activity.activityState.InActivity(TS);
    /// <summary>
    /// With 800 spent, a reward that needs 500 can be taken once per run: the claim's stamp then
    /// makes IsGet true.
    /// </summary>
    public bool CanGet => activity.IsStart && activity.ConsumeNumber >= NeedConsume && !IsGet;

    public void Update(cs_activity_consume_reward claim) => TS = claim.ts;

    public void GetReward(Action<cs_error, cs_rewards?> cb)
    {
        // The end of the activity is tested first, so it is the reason given even for a reward
        // already claimed.
        var refusal = activity.IsEnd ? cs_error.activity_already_end : IsGet ? cs_error.login_activite_already_get : cs_error.ok;
        GameMgr.inst.netRequestIf(refusal, cs_request_type.consume_activity_get_reward, new cs_uint32 { value = row.id }, cb);
    }
}
