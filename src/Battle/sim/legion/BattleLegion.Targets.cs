using Target = Banners.E_g_hero_skill_select_target_type;

namespace Banners;

/// <summary>
/// Target selection of the active skill. The targets, their order and the random draws are part of the battle's rules, odd cases included: don't change a rule
/// that looks as if it should sort, scan further or avoid repeats.
/// </summary>
public sealed partial class BattleLegion
{
    /// <summary>Whether the skill has a single target; passed to scripts.</summary>
    public bool isOneTargetSkill { get; private set; } = true;

    public List<BattleLegion> getActiveSkillTargets()
    {
        List<BattleLegion> list = [];
        if (activeSkill is not { } skill) return list;
        FP.Number value1 = new(skill.fp_targetValue1), value2 = new(skill.fp_targetValue2);
        bool isKnown = selectByRank(list, (Target)skill.targetType, (int)value1)
            || selectByKind(list, (Target)skill.targetType, (int)value1)
            || selectByPlace(list, (Target)skill.targetType, value1, value2);
        if (isKnown) isOneTargetSkill = (Target)skill.targetType is Target.legion_current_target or Target.self;
        if (BattleDebug.isDebug) logInvalidTargets(list, (Target)skill.targetType);
        return list;
    }

    void logInvalidTargets(List<BattleLegion> targets, Target targetType)
    {
        for (int i = 0; i < targets.Count; i++)
        {
            string? fault = targets[i].isDead ? "isDead" : targets[i].isDestroyed ? "isDestroyed" : null;
            if (fault is not null) BattleDebug.log($"{i}targets[i].{fault}, legion template id:{info.template_id}  activeSkill_.targetType:{(int)targetType}");
        }
    }

    BattlePlayer enemyPlayer => battle.getOffPlayer(!player.isOffensive);

    /// <summary>Copies, because a player's own list is refilled on every read.</summary>
    List<BattleLegion> friends => [.. player.aliveLegions];
    List<BattleLegion> friendsWithoutSelf => player.aliveLegions.FindAll(l => l != this);
    List<BattleLegion> enemies => [.. enemyPlayer.aliveLegions];

    /// <summary>The n best by some measure.</summary>
    bool selectByRank(List<BattleLegion> list, Target type, int n)
    {
        switch (type)
        {
            case Target.enemy_legion_fury_maximum: keepBest(list, enemies, n, l => l.currentFury); break;
            case Target.distance_army_recently_enemy: keepBest(list, enemies, n, nearOwnSide); break;
            case Target.distance_army_recently_enemy_not_engage_self: keepBest(list, enemies.FindAll(l => !isFight(this, l)), n, nearOwnSide); break;
            case Target.distance_enemy_recently_army: keepBest(list, friends, n, nearOtherSide); break;
            case Target.distance_enemy_recently_army_except_self: keepBest(list, friendsWithoutSelf, n, nearOtherSide); break;
            case Target.self_and_distance_enemy_recently_army: keepBest(list, friendsWithoutSelf, n, nearOtherSide); list.Add(this); break;
            case Target.self_and_nearest_army: keepBest(list, friends, n, nearSelf, isShortScan: true); list.Add(this); break;
            case Target.from_self_recent: keepBest(list, friendsWithoutSelf, n, nearSelf); break;
            case Target.nearest_enemy: keepBest(list, enemies, n, nearSelf); break;
            case Target.self_nearest_enemy: keepBest(list, enemies.FindAll(l => !isFight(this, l)), n, nearSelf, isShortScan: true); break;
            case Target.army_most_loss_hp_percent: keepBest(list, friends, n, lostFraction); break;
            case Target.army_most_loss_hp_percent_except_self: keepBest(list, friendsWithoutSelf, n, lostFraction); break;
            case Target.enemy_most_loss_hp_percent: keepBest(list, enemies, n, lostFraction); break;
            case Target.army_fury_minimum: keepBest(list, friends.FindAll(l => l.currentFury < maxFury), n, l => -l.currentFury); break;
            case Target.enemy_atk_highest_remote: keepBest(list, enemies.FindAll(l => !l.isMelee()), n, l => l.getStat(StatID.atk)); break;
            case Target.distance_enemy_furthest_enemy: keepBestOverwriting(list, enemies, n, nearOtherSide); break;
            case Target.distance_enemy_furthest_army: keepBestOverwriting(list, friends, n, nearOwnSide); break;
            default: return false;
        }
        return true;
    }

    /// <summary>The current target, whole groups, and random picks.</summary>
    bool selectByKind(List<BattleLegion> list, Target type, int n)
    {
        switch (type)
        {
            case Target.legion_current_target:
                if ((healTarget is { isDead: false } ? healTarget : attackTarget) is { isDead: false } target) list.Add(target);
                break;
            case Target.self: list.Add(this); break;
            case Target.enemy_all: list.AddRange(enemies); break;
            case Target.enemy_all_remote: list.AddRange(enemies.FindAll(l => !l.isMelee())); break;
            case Target.enemy_profession: list.AddRange(enemies.FindAll(l => l.info.prof == (byte)n)); break;
            case Target.army_all: list.AddRange(friends); break;
            case Target.army_all_enemy: list.AddRange(friends.FindAll(l => !l.isMelee())); break;
            case Target.army_all_melee: list.AddRange(friends.FindAll(l => l.isMelee())); break;
            case Target.army_faction: list.AddRange(friends.FindAll(l => l.info.faction == n)); break;
            case Target.army_profession: list.AddRange(friends.FindAll(l => l.info.prof == (byte)n)); break;
            case Target.repet_random_enemy: pickWithRepeats(list, enemies, n); break;
            case Target.unrepet_random_enemy: pickOnceEach(list, enemies, n, isMeleeFirst: true); break;
            case Target.unrepet_random_enemy_remote: pickOnceEach(list, enemies, n, isMeleeFirst: false); break;
            case Target.unrepet_random_army: pickOnceEach(list, friends, n, isMeleeFirst: true); break;
            case Target.enemy_buff_maximum_and_nearest_self_army_melee: mostBuffedEnemyAndNearestFriend(list); break;
            default: return false;
        }
        return true;
    }

    // The measures: higher is better.
    FP.Number nearOtherSide(BattleLegion l) => player.isOffensive ? l.pos_.y : -l.pos_.y;
    FP.Number nearOwnSide(BattleLegion l) => -nearOtherSide(l);
    FP.Number nearSelf(BattleLegion l) => -FP.Vector2.distance(pos_, l.pos_);
    static FP.Number lostFraction(BattleLegion l) => FP.Number.N1 - l.hp_ / l.getStat(StatID.hp_max);

    /// <summary>One of them attacks the other.</summary>
    public static bool isFight(BattleLegion bl1, BattleLegion bl2) => bl1.attackTarget == bl2 || bl2.attackTarget == bl1;

    /// <summary>
    /// Keeps the first n candidates, then lets each later one take the place of the worst if it is better. The list is
    /// not sorted. A short scan never offers the last n candidates.
    /// </summary>
    static void keepBest(List<BattleLegion> list, List<BattleLegion> candidates, int n, Func<BattleLegion, FP.Number> worth, bool isShortScan = false)
    {
        int end = isShortScan ? candidates.Count - n : candidates.Count;
        for (int i = 0; i < candidates.Count; i++)
        {
            if (i < n) list.Add(candidates[i]);
            else if (i < end && findWorse(list, worth(candidates[i]), worth) is >= 0 and var worst) list[worst] = candidates[i];
        }
    }

    /// <summary>The first of the worst entries that are worse than that; -1 for none.</summary>
    static int findWorse(List<BattleLegion> list, FP.Number than, Func<BattleLegion, FP.Number> worth)
    {
        int worst = -1;
        for (int i = 0; i < list.Count; i++)
        {
            var value = worth(list[i]);
            if (value >= than) continue;
            than = value;
            worst = i;
        }
        return worst;
    }

    /// <summary>Like the above, but a better candidate overwrites every entry that is worse than the one before.</summary>
    static void keepBestOverwriting(List<BattleLegion> list, List<BattleLegion> candidates, int n, Func<BattleLegion, FP.Number> worth)
    {
        for (int i = 0; i < candidates.Count; i++)
        {
            if (i < n)
            {
                list.Add(candidates[i]);
                continue;
            }
            var running = worth(candidates[i]);
            for (int k = 0; k < list.Count; k++)
            {
                var value = worth(list[k]);
                if (value >= running) continue;
                running = value;
                list[k] = candidates[i];
            }
        }
    }

    /// <summary>A random index for a list of that length; random bytes above 100 must not lead out of range.</summary>
    int randomIndex(int count) => Math.Clamp(battle.rnPool.range(0, count - 1), 0, count - 1);

    void pickWithRepeats(List<BattleLegion> list, List<BattleLegion> candidates, int n)
    {
        for (int i = 0; i < n && candidates.Count > 0; i++) list.Add(candidates[randomIndex(candidates.Count)]);
    }

    /// <summary>One group is used up before the other; after both, legions may be picked again.</summary>
    void pickOnceEach(List<BattleLegion> list, List<BattleLegion> candidates, int n, bool isMeleeFirst)
    {
        pickAndRemove(list, candidates.FindAll(l => l.isMelee() == isMeleeFirst), n);
        pickAndRemove(list, candidates.FindAll(l => l.isMelee() != isMeleeFirst), n - list.Count);
        if (list.Count > 0)
            for (int missing = n - list.Count; missing > 0; missing--) list.Add(list[randomIndex(list.Count)]);
    }

    void pickAndRemove(List<BattleLegion> list, List<BattleLegion> pool, int n)
    {
        for (; n > 0 && pool.Count > 0; n--)
        {
            int i = randomIndex(pool.Count);
            list.Add(pool[i]);
            pool.RemoveAt(i);
        }
    }

    /// <summary>Of equally near friends the last is taken, of equally buffed enemies the first.</summary>
    void mostBuffedEnemyAndNearestFriend(List<BattleLegion> list)
    {
        var friend = this;
        var best = FP.Number.MaxValue;
        foreach (var l in friendsWithoutSelf)
            if (FP.Vector2.distance(pos_, l.pos_) is var distance && distance <= best)
            {
                friend = l;
                best = distance;
            }
        if (enemies.MaxBy(l => l.statBuffCount) is { } foe) list.AddRange([foe, friend]);
    }

    /// <summary>Orders the targets by their distance from the caster, or from his target, as the skill asks.</summary>
    void LegionSort(List<BattleLegion> legions)
    {
        int mode = activeSkill?.isSort ?? 0;
        if (mode == 0) return;
        var center = pos_;
        if (mode == 2 && (healTarget ?? attackTarget) is { } target) center = target.pos_;
        else if (mode == 2) BattleDebug.error("选敌人罗技有错误!");
        else if (mode != 1) BattleDebug.error($"E_g_hero_skill_select_target_type.isSort:{mode}缺少逻辑或表填错了!");

        // The order of equally distant legions depends on this exact algorithm, so a library sort can't replace it.
        FP.Number distance(int i) => FP.Vector2.distance(center, legions[i].pos_);
        int count = legions.Count, gap = count, previous;
        if (count < 2) return;
        do
        {
            previous = gap;
            gap /= 2;
            for (int i = gap; i < count; i++)
            {
                var di = distance(i);
                if (di >= distance(i - gap)) continue;
                for (int j = 0; j < i; j += gap)
                    if (di < distance(j)) (legions[i], legions[j]) = (legions[j], legions[i]);
            }
        }
        while (previous > 3);
    }
}
