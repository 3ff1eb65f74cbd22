/*
 * Selects a skill's targets by position. selectByPlace picks a rule by target type and appends its
 * result to the caller's list: circles test squared distances, chains draw random hops from the
 * legions inside a circle, and areas ahead test a four-sided shape built by inArea. Centres and
 * directions come from the caster or its current target, and without a target the rules that need
 * one select nothing. Chains draw random numbers, so the number and order of draws is part of
 * their result.
 */
using Target = Banners.E_g_hero_skill_select_target_type;

namespace Banners;

/// <summary>Area targeting: circles, chains inside a circle, and areas ahead.</summary>
public sealed partial class BattleLegion
{
    /// <summary>
    /// Returns whether the type is handled here, not whether anything was found. value1 is a range
    /// or a width, value2 a number of hops or a length. The list is appended to, not cleared.
    /// </summary>
    bool selectByPlace(List<BattleLegion> list, Target type, FP.Number value1, FP.Number value2)
    {
        switch (type)
        {
            case Target.self_range_enemy: list.AddRange(inRange(enemies, this, value1)); break;
            // Selects friends in range, not enemies. The caster is left out of the search and
            // added last, so it appears exactly once.
            case Target.self_and_range_enemy: list.AddRange(inRange(friendsWithoutSelf, this, value1)); list.Add(this); break;
            // The heal target takes precedence over the attack target as centre; beyondTarget
            // prefers them the other way round.
            case Target.target_range_enemy: list.AddRange(inRange(enemies, healTarget ?? attackTarget, value1)); break;
            case Target.target_range_army: list.AddRange(inRange(friends, healTarget ?? attackTarget, value1)); break;
            case Target.target_range_army_enemy: list.AddRange(inPlainRange([.. friends, .. enemies], healTarget ?? attackTarget, value1)); break;
            case Target.self_and_range_discontinuous_enemy: chainFromSelf(list, value1, (int)value2); break;
            case Target.target_and_range_discontinuous_enemy: chainFromTarget(list, value1, (int)value2); break;
            case Target.rect_enemy: list.AddRange(inArea(enemies, pos_, dir_, value1, value2)); break;
            case Target.rect_army: list.AddRange(inArea(friends, pos_, dir_, value1, value2)); break;
            case Target.forward_target_rect_enemy: list.AddRange(beyondTarget(enemies, value1, value2)); break;
            case Target.forward_target_rect_army: list.AddRange(beyondTarget(friends, value1, value2)); break;
            default: return false;
        }
        return true;
    }

    /// <summary>The candidate's radius is added to the squared radius, not to the radius.</summary>
    static List<BattleLegion> inRange(List<BattleLegion> candidates, BattleLegion? center, FP.Number range) =>
        center is null ? [] : candidates.FindAll(l => center.sqrDistToLegion_posToPos(l) <= range * range + l.radius);

    /// <summary>
    /// Ignores the candidate's radius. At range 3, a legion of radius 1 at squared distance 9.5
    /// passes inRange, whose limit is 10, but not this test, whose limit is 9.
    /// </summary>
    static List<BattleLegion> inPlainRange(List<BattleLegion> candidates, BattleLegion? center, FP.Number range) =>
        center is null ? [] : candidates.FindAll(l => center.sqrDistToLegion_posToPos(l) <= range * range);

    /// <summary>Hops from legion to legion, starting at the caster, never twice in a row to the same.</summary>
    void chainFromSelf(List<BattleLegion> list, FP.Number range, int hops)
    {
        // The caster is not in the pool at first, but joins it on the first hop and can be hit
        // from the second on.
        List<BattleLegion> pool = [.. inRange(friendsWithoutSelf, this, range), .. inRange(enemies, this, range)];
        var current = this;
        for (; hops > 0 && pool.Count > 0; hops--)
        {
            int i = randomIndex(pool.Count);
            list.Add(pool[i]);
            // The current legion returns as the picked one leaves, so the pool keeps its size.
            // Appending leaves index i valid, and the pick must be read before it is removed. From
            // [A, B], picking A gives [B, caster].
            pool.Add(current);
            current = pool[i];
            pool.RemoveAt(i);
        }
    }

    /// <summary>The same from the caster's target; a single legion in range takes every hop, without a random draw.</summary>
    void chainFromTarget(List<BattleLegion> list, FP.Number range, int hops)
    {
        var center = healTarget ?? attackTarget;
        List<BattleLegion> pool = [.. inRange(enemies, center, range), .. inRange(friends, center, range)];
        // The loop below takes the previous pick out before it draws, which would leave an empty
        // pool if there were only one legion.
        if (pool.Count == 1)
        {
            for (; hops > 0; hops--) list.Add(pool[0]);
            return;
        }
        BattleLegion? previous = null;
        for (; hops > 0 && pool.Count > 0; hops--)
        {
            // The previous pick is absent only during the draw, then goes to the end. From [A, B,
            // C], after A the draw is from [B, C]; if B is picked, the pool becomes [B, C, A].
            // This order decides which legion a later index means.
            if (previous is not null) pool.Remove(previous);
            var pick = pool[randomIndex(pool.Count)];
            list.Add(pick);
            if (previous is not null) pool.Add(previous);
            previous = pick;
        }
    }

    /// <summary>
    /// The area starts at the target and extends away from the caster. The direction is normalized
    /// because inArea multiplies it by the length.
    /// </summary>
    List<BattleLegion> beyondTarget(List<BattleLegion> candidates, FP.Number width, FP.Number length) =>
        (attackTarget ?? healTarget) is { } target ? inArea(candidates, target.pos_, (target.pos_ - pos_).normalized, width, length) : [];

    /// <summary>An area that begins that wide at the anchor and is twice as wide at its far end.</summary>
    static List<BattleLegion> inArea(List<BattleLegion> candidates, FP.Vector2 anchor, FP.Vector2 dir, FP.Number width, FP.Number length)
    {
        // The direction turned left by 90 degrees and scaled to the width. For anchor (0, 0),
        // direction (0, 1), width 2 and length 5, the corners are (-1, 0), (-2, 5), (2, 5) and (1,
        // 0).
        var side = width * new FP.Vector2(-dir.y, dir.x);
        var p0 = anchor + side * FP.Number.N05;
        var p1 = anchor + side + dir * length;
        var p2 = anchor - side + dir * length;
        var p3 = anchor - side * FP.Number.N05;
        // The corners must be passed in order around the shape, because the test pairs opposite
        // sides. Only a legion's position counts, not its radius.
        return candidates.FindAll(l => IsPointInMatrix(p0, p1, p2, p3, l.pos_));
    }

    /// <summary>
    /// Positive if p lies to the left of the line from p1 to p2, negative to the right, zero on it.
    /// For (0, 0), (1, 0) and p = (0, 1) it is 1.
    /// </summary>
    public static FP.Number GetCross(FP.Vector2 p1, FP.Vector2 p2, FP.Vector2 p) => (p2.x - p1.x) * (p.y - p1.y) - (p.x - p1.x) * (p2.y - p1.y);

    /// <summary>Points on an edge count as inside.</summary>
    public static bool IsPointInMatrix(FP.Vector2 p0, FP.Vector2 p1, FP.Vector2 p2, FP.Vector2 p3, FP.Vector2 p) =>
        GetCross(p1, p0, p) * GetCross(p3, p2, p) >= FP.Number.N0 && GetCross(p0, p3, p) * GetCross(p2, p1, p) >= FP.Number.N0;
}
