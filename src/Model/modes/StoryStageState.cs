/*
 * Groups a stage's battles by kind, sums their stars and keeps its six star chests in step. A
 * battle that gains stars calls StarUpdate, which recounts its kind and then refreshes the chests
 * of that kind. StageBonusAdd records a claimed chest and refreshes that one alone. The chests
 * read their figures back from this object, so sums and claims must be current before any refresh.
 */
namespace Banners;

/// <summary>One story stage: its battles, stars and star chests, for both normal and elite.</summary>
public sealed class StoryStageState
{
    const int StarsOfBattle = 3;

    readonly List<cs_story_stage_bonus> bonuses_;

    public Action eventStarUpdate = delegate { };

    /// <param name="bonuses">The chests of this stage that have been claimed.</param>
    public StoryStageState(PlayerState ps, g_story_stage row, List<cs_story_stage_bonus> bonuses)
    {
        stage = row;
        // The caller's list itself is kept, and StageBonusAdd adds to it.
        bonuses_ = bonuses;
        // Battles are gathered only here, so ps.storyBattleStates must be filled beforehand; one
        // added later is not counted.
        foreach (var battle in ps.storyBattleStates.Values)
            if (battle.stage_id == row.id) (battle.isElite ? eliteBattles : normalBattles).Add(battle);
        // Both sums come before the chests, whose constructor compares them with the stars needed.
        calcNormalStar();
        calcEliteStar();
        for (byte slot = 1; slot <= 3; slot++)
        {
            normalBoxes.Add(new(this, slot, false));
            eliteBoxes.Add(new(this, slot, true));
        }
    }

    public g_story_stage stage { get; }
    public List<StoryBattleState> normalBattles { get; } = [];
    public List<StoryBattleState> eliteBattles { get; } = [];
    public List<StoryStageBonus> normalBoxes { get; } = [];
    public List<StoryStageBonus> eliteBoxes { get; } = [];

    public int curNormalStar { get; private set; }
    public int curEliteStar { get; private set; }
    /// <summary>
    /// With 8 battles this is 24.
    /// </summary>
    public int totalNormalStar => normalBattles.Count * StarsOfBattle;
    public int totalEliteStar => eliteBattles.Count * StarsOfBattle;
    /// <summary>
    /// Needs three stars in every battle, not just a win: 23 of 24 is not passed. A kind without
    /// battles compares 0 with 0 and counts as passed.
    /// </summary>
    public bool passedNormal => curNormalStar == totalNormalStar;
    public bool passedElite => curEliteStar == totalEliteStar;

    List<StoryStageBonus> Boxes(bool isElite) => isElite ? eliteBoxes : normalBoxes;

    /// <summary>
    /// The sum is stored, so it stays behind the battles' own stars until this runs again.
    /// </summary>
    public void calcNormalStar() => curNormalStar = normalBattles.Sum(b => b.star);
    public void calcEliteStar() => curEliteStar = eliteBattles.Sum(b => b.star);

    public void StarUpdate(bool isElite)
    {
        // Sum, chests and event go in this order, so listeners find both stars and chests up to
        // date. The other kind is left alone.
        if (isElite) calcEliteStar();
        else calcNormalStar();
        foreach (var box in Boxes(isElite)) box.UpdateBoxState();
        eventStarUpdate();
    }

    public void StageBonusAdd(cs_story_stage_bonus s)
    {
        // Added first because UpdateBoxState searches this list; otherwise the chest would still
        // be Open.
        bonuses_.Add(s);
        Boxes(s.is_elite).Find(b => b.slot == s.slot)?.UpdateBoxState();
    }

    // Nothing calls the next two.
    public cs_story_stage_bonus? FindNormalBox(byte slot) => FindTaken(slot, false);
    public cs_story_stage_bonus? FindEliteBox(byte slot) => FindTaken(slot, true);

    /// <summary>
    /// Null means that the chest has not been claimed.
    /// </summary>
    internal cs_story_stage_bonus? FindTaken(byte slot, bool isElite) => bonuses_.FindLast(b => b.slot == slot && b.is_elite == isElite);

    /// <summary>Whether a chest can be claimed.</summary>
    public bool CanRewardBox(bool isElite) =>
        (isElite ? eliteBattles : normalBattles).Exists(b => b.boxRewardId != 0 && b.boxState is RewardBoxState.Open)
        || Boxes(isElite).Exists(b => b.boxState is RewardBoxState.Open);

    public int getBoxNeedStar(byte slot, bool isElite) => Boxes(isElite).Find(b => b.slot == slot)?.needStar ?? 0; // Nothing calls it.
}
