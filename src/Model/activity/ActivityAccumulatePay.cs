/*
 * Tracks the amount paid during an activity and the rewards it unlocks. ActivityAccumulatePay
 * holds the latest record and one entry per reward, and each entry asks it whether that record
 * belongs to the current run. Both the amount and the claims count only while it does.
 */
namespace Banners;

/// <summary>Rewards for the amount paid while the activity runs.</summary>
public sealed class ActivityAccumulatePay
{
    readonly ActivityState activityState_;
    cs_activity_accumulate_pay state_;

    public ActivityAccumulatePay(cs_activity_accumulate_pay s, List<cs_accumulate_pay_activity_reward> rewards, PlayerState ps)
    {
        state_ = s;
        activityState_ = ps.ActivitySlot(E_g_activity_type.total_pay);
        foreach (var reward in rewards) Rewards[reward.id] = new(this, reward);
    }

    public OrderedDictionary<uint, ActivityAccumulatePayReward> Rewards { get; } = [];
    public ServerTimer? EndTimer => activityState_.EndTimer;
    public string Desc => activityState_.Desc;
    public bool IsOpen => activityState_.IsStart;
    public bool IsValid => activityState_.IsValid(state_.ts);
    public uint PayNumber => IsValid ? state_.pay_number : 0;

    public void Update(cs_activity_accumulate_pay record) => state_ = record;

    /// <summary>
    /// An id that was not in the list given to the constructor is ignored; no entry is added.
    /// </summary>
    public void RewardUpdate(cs_accumulate_pay_activity_reward reward) => Rewards.GetValueOrDefault(reward.id)?.Update(reward);
}

public sealed class ActivityAccumulatePayReward(ActivityAccumulatePay activity, cs_accumulate_pay_activity_reward reward)
{
    readonly g_activity_accumulate_pay_award gReward_ = GameMgr.inst.g_activity_accumulate_pay_award_k.RowOrEmpty((ushort)reward.id);
    bool isGet_ = reward.is_get;

    public uint Id => gReward_.id;
    public string Desc => gReward_.desc;
    public uint NeedPayNumber => gReward_.need_value;
    public cs_rewards Rewards => RwdUtil.RwdId2CSRwds(gReward_.rewards_id);
    /// <summary>
    /// A claim kept from an earlier run reads as not taken, without isGet_ being reset.
    /// </summary>
    public bool IsGet => activity.IsValid && isGet_;
    /// <summary>
    /// With 500 paid, an unclaimed reward that needs 300 can be taken; outside a valid run the
    /// amount reads 0.
    /// </summary>
    public bool CanGet => activity.PayNumber >= NeedPayNumber && !IsGet;

    public void Update(cs_accumulate_pay_activity_reward record) => isGet_ = record.is_get;

    public void GetReward(Action<cs_error, cs_rewards?> cb) => GameMgr.inst.netRequestIf(IsGet ? cs_error.activity_already_get : cs_error.ok,
        cs_request_type.activity_accumulate_pay_get_rewards, new cs_uint32_double { value2 = Id }, cb);
}
