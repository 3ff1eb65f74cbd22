/*
 * Combines the player's own claim record with the alliance's task progress to decide whether a
 * round's chest is closed, open or already claimed.
 */
namespace Banners;

/// <summary>The chest that every member may claim once the alliance has completed a round of tasks.</summary>
public sealed class AllianceMemberTaskBox(PlayerState ps, cs_alliance_member_task_box s)
{
    public Action<AllianceMemberTaskBox> eventUpdate = delegate { };

    public byte round_id => s.round;
    public ServerTimer timer { get; private set; } = new(ps, s.timer);
    /// <summary>
    /// A claim counts only until its timer runs out; after that the chest can show as open again
    /// without a new record.
    /// </summary>
    public bool isReward => s.is_reward && !timer.isTimeout;

    public RewardBoxState boxState =>
        ps.allianceState?.canGetTaskRoundReward(round_id) is not true ? RewardBoxState.Close : isReward ? RewardBoxState.AlreadyRwd : RewardBoxState.Open;

    /// <summary>
    /// Funds and player level are not part of boxState, so a chest can show as Open and still be
    /// refused here.
    /// </summary>
    public bool CanReward =>
        boxState is RewardBoxState.Open && ps.allianceState is { notEnoughFunds: false } alliance && ps.isEnoughPlayerLevel(alliance.taskNeedPlayerLevel);

    public void GetBoxReward(Action<bool, cs_rewards?> cb) => GameMgr.inst.netRequestIf(
        CanReward, cs_request_type.alliance_task_get_box, new cs_uint8 { value = round_id }, (cs_rewards? rewards) => cb(rewards is not null, rewards));

    public void Update(cs_alliance_member_task_box record)
    {
        s = record;
        timer = new(ps, record.timer);
        eventUpdate(this);
    }
}
