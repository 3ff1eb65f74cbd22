/*
 * Holds the one group of payment rewards that is currently on offer, together with the player's
 * round and unspent amount. Update replaces the whole state record, UpdateReward marks a single
 * reward, and NextGroup swaps the group; the constructor uses NextGroup for the first group too.
 * Each reward asks its parent for period and amount whenever it is read, so a new state record
 * takes effect without touching the rewards.
 */
namespace Banners;

/// <summary>Rewards for the amount paid, in groups: when a whole group is claimed, the server sends the next.</summary>
public sealed class ActivityLoopAccumulatePay
{
    readonly ActivityState activityState_;
    cs_activity_loop_accumulate_pay state_;

    public ActivityLoopAccumulatePay(cs_activity_loop_accumulate_pay s, List<cs_loop_accumulate_activity_reward> rewards, PlayerState ps)
    {
        state_ = s;
        activityState_ = ps.ActivitySlot(E_g_activity_type.cycle_pay);
        NextGroup(new() { reward_list = rewards });
    }

    public OrderedDictionary<uint, ActivityLoopAccumulatePayReward> Rewards { get; } = [];
    public string Desc => activityState_.Desc;
    public ServerTimer? EndTimer => activityState_.EndTimer;
    public bool IsEnd => activityState_.IsEnd;
    public bool IsOpen => activityState_.IsStart;
    /// <summary>
    /// Stricter than the test behind Number and ActivityResidueNumber: the activity must also be
    /// running. Those two keep their values after the end for as long as the timers hold the same
    /// period.
    /// </summary>
    public bool IsVaild => activityState_.IsValid(state_.ts);

    /// <summary>The number of the current round.</summary>
    public uint Number => activityState_.InActivity(state_.ts) ? state_.number : 0u;

    /// <summary>What has been paid and was not used up by earlier rounds.</summary>
    public uint ActivityResidueNumber => activityState_.InActivity(state_.ts) ? state_.residue_number : 0;

    public void Update(cs_activity_loop_accumulate_pay record) => state_ = record;

    /// <summary>
    /// An id outside the current group is ignored.
    /// </summary>
    public void UpdateReward(cs_loop_accumulate_activity_reward reward) => Rewards.GetValueOrDefault(reward.id)?.Update(reward);

    public void NextGroup(cs_loop_accumulate_activity_reward_list next)
    {
        // Without this, rewards of the finished group would stay beside the new ones. The old
        // objects are dropped, so a holder must read Rewards again after the swap.
        Rewards.Clear();
        foreach (var reward in next.reward_list) Rewards[reward.id] = new(this, reward);
    }
}

public sealed class ActivityLoopAccumulatePayReward(ActivityLoopAccumulatePay activity, cs_loop_accumulate_activity_reward reward)
{
    readonly g_activity_loop_accumulate_pay_award gReward_ = GameMgr.inst.g_activity_loop_accumulate_pay_award_k.RowOrEmpty((ushort)reward.id);
    /// <summary>
    /// Only the claim flag and the id are taken from the message; text, price and prize come from
    /// the table row.
    /// </summary>
    bool isGet_ = reward.is_get;

    public string Desc => gReward_.desc;
    public uint NeedPayNumber => gReward_.need_value;
    public cs_rewards Reward => RwdUtil.RwdId2CSRwds(gReward_.rewards_id);
    public bool IsGet => activity.IsVaild && isGet_;
    /// <summary>
    /// With 250 left over and a need of 300 this is false; at exactly 300 it is true.
    /// </summary>
    public bool CanGet => !activity.IsEnd && activity.ActivityResidueNumber >= NeedPayNumber && !IsGet;

    public void Update(cs_loop_accumulate_activity_reward record) => isGet_ = record.is_get;

    public cs_error error() => activity.IsEnd ? cs_error.activity_already_end : IsGet ? cs_error.activity_already_get : cs_error.ok;

    /// <summary>
    /// The request names the reward by its group and its index within it, both from the table row,
    /// and not by the id that keys Rewards.
    /// </summary>
    public void GetReward(Action<cs_error, cs_rewards?> cb) => GameMgr.inst.netRequestIf(error(), cs_request_type.activity_loop_accumulate_pay_get_rewards,
        new cs_get_loop_accumulate_activity_reward { group_id = (byte)gReward_.group_id, index = (byte)gReward_.index }, cb);
}
