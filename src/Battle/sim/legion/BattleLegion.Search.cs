/*
 * Finds the nearest enemy or friend in a list and tells whether a legion is within reach. The
 * public finders pair a basic filter, visible enemy or living friend, with the caller's extra
 * conditions and hand both to findNearest, which makes one pass over the list. Conditions get the
 * searcher and the candidate, so the same static methods serve several searches. The movement code
 * then asks isInAtkRange whether to act on the legion found or to walk on.
 */
namespace Banners;

/// <summary>Target search by visibility, reach and distance. On a tie the first in the list wins.</summary>
public sealed partial class BattleLegion
{
    /// <summary>A filter for target candidates.</summary>
    public delegate bool TargentCondition(BattleLegion searcher, BattleLegion candidate);

    static bool targetCondition_canBeAttackedByMeleeLegion(BattleLegion searcher, BattleLegion candidate) => candidate.canBeAttackedByMeleeLegion();
    static bool targetCondition_profIs_rider(BattleLegion searcher, BattleLegion candidate) => candidate.p_isRider;
    static bool targetCondition_profIs_rangedOrMedic(BattleLegion searcher, BattleLegion candidate) => candidate.isRangedOrMedic();
    /// <summary>
    /// Friend searches need this, because isValidFriend accepts the searcher itself, whose distance
    /// of 0 no other legion can beat.
    /// </summary>
    static bool targetCondition_notSelf(BattleLegion searcher, BattleLegion candidate) => candidate != searcher;
    static bool targetCondition_wounded(BattleLegion searcher, BattleLegion candidate) => candidate.isWounded;
    static bool targetCondition_notMedic(BattleLegion searcher, BattleLegion candidate) => !candidate.p_isMedic;

    public bool isValidEnemy(BattleLegion l) => l.player != player && !l.isDead;

    /// <summary>The legion itself counts.</summary>
    public bool isValidFriend(BattleLegion l) => l.player == player && !l.isDead;

    public FP.Number sqrDistToLegion_posToPos(BattleLegion l) => FP.Vector2.sqrDistance(pos_, l.pos_);

    public bool isInAtkRange(BattleLegion l)
    {
        // Both radii count: with radii 1 and 2 and an attack distance of 3, reach is 6, and a
        // squared distance of 36 is still in range.
        var reach = radius + attackDist_ + l.radius;
        return sqrDistToLegion_posToPos(l) <= reach * reach;
    }

    public bool canBeAttackedByMeleeLegion()
    {
        int attackers = 0;
        foreach (var legion in interceptors_)
            if (!legion.isDead) attackers++;
        return attackers < maxMeleeAttackers;
    }

    /// <summary>
    /// A legion of none of these kinds gets 0, and as no count is below 0,
    /// canBeAttackedByMeleeLegion refuses it even with no attackers.
    /// </summary>
    int maxMeleeAttackers => p_isInfantry ? 2 : p_isLancer || p_isRider || p_isRanged || p_isMedic ? 1 : 0;

    /// <summary>The nearest living enemy that does not hide and meets every condition.</summary>
    public void findNearestEnemy(IReadOnlyList<BattleLegion> legions, out BattleLegion? nearest, params ReadOnlySpan<TargentCondition> additionalConditions) =>
        nearest = findNearest(legions, isVisibleEnemy, additionalConditions);

    /// <summary>The same, but falls back to the nearest enemy if none meets the conditions.</summary>
    public BattleLegion? findNearestEnemy_otherwiseNearest(IReadOnlyList<BattleLegion> legions, params ReadOnlySpan<TargentCondition> additionalConditions) =>
        findNearest(legions, isVisibleEnemy, additionalConditions) ?? findNearest(legions, isVisibleEnemy, []);

    public void findNearestFriend(IReadOnlyList<BattleLegion> legions, out BattleLegion? nearest, params ReadOnlySpan<TargentCondition> additionalConditions) =>
        nearest = findNearest(legions, isFriend, additionalConditions);

    static bool isVisibleEnemy(BattleLegion searcher, BattleLegion candidate) => searcher.isValidEnemy(candidate) && !candidate.ambushing;
    static bool isFriend(BattleLegion searcher, BattleLegion candidate) => searcher.isValidFriend(candidate);

    BattleLegion? findNearest(IReadOnlyList<BattleLegion> legions, TargentCondition isCandidate, ReadOnlySpan<TargentCondition> conditions)
    {
        BattleLegion? nearest = null;
        var best = FP.Number.MaxValue;
        for (int i = 0; i < legions.Count; i++)
        {
            var legion = legions[i];
            if (!isCandidate(this, legion)) continue;
            var distance = sqrDistToLegion_posToPos(legion);
            // The conditions run only for a legion nearer than the best so far. One that fails
            // them leaves best unchanged, so it can't hide a farther legion that passes.
            if (distance >= best || !meetsAll(legion, conditions)) continue;
            best = distance;
            nearest = legion;
        }
        return nearest;
    }

    bool meetsAll(BattleLegion candidate, ReadOnlySpan<TargentCondition> conditions)
    {
        // With no conditions the loop does nothing and the candidate passes, which the fallback
        // search relies on.
        foreach (var condition in conditions)
            if (!condition(this, candidate)) return false;
        return true;
    }
}
