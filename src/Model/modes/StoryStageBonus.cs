/*
 * Works out whether a star chest is closed, claimable or taken from its stage's star sum and list
 * of claimed chests. It keeps no count itself, so the stage must bring its own figures up to date
 * and then call UpdateBoxState. Claiming only sends the request; the state changes when
 * StageBonusAdd records the claim.
 */
namespace Banners;

/// <summary>A stage's star chest.</summary>
public sealed class StoryStageBonus
{
    readonly StoryStageState mgr_;

    public Action eventBonusStateUpdate = delegate { };

    public StoryStageBonus(StoryStageState mgr, byte slot, bool isElite)
    {
        mgr_ = mgr;
        this.slot = slot;
        this.isElite = isElite;
        // Reads the stage's sums and claimed chests, so the stage must have set them before it
        // creates its chests.
        UpdateBoxState();
    }

    public byte slot { get; }
    public bool isElite { get; }
    public RewardBoxState boxState { get; private set; }

    /// <summary>
    /// The stage creates slots 1 to 3 only; any other would need 0 stars.
    /// </summary>
    public int needStar => (slot, isElite) switch
    {
        (1, false) => mgr_.stage.box1_need_star,
        (2, false) => mgr_.stage.box2_need_star,
        (3, false) => mgr_.stage.box3_need_star,
        (1, true) => mgr_.stage.elite_box1_need_star,
        (2, true) => mgr_.stage.elite_box2_need_star,
        (3, true) => mgr_.stage.elite_box3_need_star,
        _ => 0,
    };

    public uint rewardsId => (slot, isElite) switch
    {
        (1, false) => mgr_.stage.rewards1_id,
        (2, false) => mgr_.stage.rewards2_id,
        (3, false) => mgr_.stage.rewards3_id,
        (1, true) => mgr_.stage.elite_rewards1_id,
        (2, true) => mgr_.stage.elite_rewards2_id,
        (3, true) => mgr_.stage.elite_rewards3_id,
        _ => 0,
    };

    /// <summary>
    /// Can be kept because slot and kind never change.
    /// </summary>
    public cs_rewards csRewards => field ??= RwdUtil.RwdId2CSRwds(rewardsId);

    public void UpdateBoxState()
    {
        int stars = isElite ? mgr_.curEliteStar : mgr_.curNormalStar;
        // Taken is tested first, since the stars still suffice after a claim and would show the
        // chest as Open again. If 15 stars are needed, 14 gives Close and 15 gives Open.
        boxState = mgr_.FindTaken(slot, isElite) is not null ? RewardBoxState.AlreadyRwd : stars >= needStar ? RewardBoxState.Open : RewardBoxState.Close;
        // Raised even if the state is the same as before.
        eventBonusStateUpdate();
    }

    public void getStageBonus(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(boxState is RewardBoxState.Open, cs_request_type.story_stage_bonus_rwd,
            new cs_story_stage_bonus { stage_id = mgr_.stage.id, slot = slot, is_elite = isElite }, cb);
}
