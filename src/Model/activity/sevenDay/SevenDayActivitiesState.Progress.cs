/*
 * Computes task values on demand from the player's heroes and story battles, and stores none of
 * them. The public methods choose a measure for one hero and pass it to a helper that counts, or
 * takes the highest or lowest, over the line-up or over all heroes. Counting methods that take a
 * type and index get the bar for each hero from the task's need_value_1 through Threshold; the
 * count itself is what is later compared with the task's target.
 */
using Kind = Banners.E_g_sevenDay_activity_type;

namespace Banners;

/// <summary>
/// The task values that the client measures from the player's other models. The red dots read them every second, so those that a task uses allocate nothing.
/// </summary>
public sealed partial class SevenDayActivitiesState
{
    const byte Purple = 4, Golden = 5;

    public uint StoryBattleStageID_Normal() => PassedStage(false);
    public uint StoryBattleStageID_Elite() => PassedStage(true);

    /// <summary>
    /// The measure is 1 or 0 and the threshold 1, so this counts heroes whose initial rarity is
    /// exactly Golden.
    /// </summary>
    public uint OnLegionGlodenHeroNum() => CountInLineUp(static h => h.heroStat.init_rarity == Golden ? 1 : 0, 1);
    public uint OnLegionVioletHeroNum() => CountInLineUp(static h => h.heroStat.init_rarity == Purple ? 1 : 0, 1);
    public uint OnLegionHerosSameStage(Kind type, byte index) => CountInLineUp(static h => h.stage, Threshold(type, index));
    public uint OnLegionMaxStage() => HighestInLineUp(static h => h.stage);

    /// <summary>
    /// A hero is judged by the weakest piece: with levels 10, 12 and 9 and a threshold of 10,
    /// Lowest gives 9 and the hero is not counted.
    /// </summary>
    public uint OnLegionHeroEquipLevel(Kind type, byte index) =>
        CountInLineUp(static h => Lowest(h.equipStates, static e => e.level), Threshold(type, index));

    public uint OnLegionHerosInlaySameLevel(Kind type, byte index) =>
        CountInLineUp(static h => Lowest(h.equipStates, static e => e.inlayLevel), Threshold(type, index));

    public uint OnLegionHeroMagicWeaponSameLevel(Kind type, byte index) =>
        CountInLineUp(static h => Lowest(h.weaponStates, static w => w.level), Threshold(type, index));

    public uint OnLegionHeroMagicWeaponSameStage(Kind type, byte index) =>
        CountInLineUp(static h => Lowest(h.weaponStates, static w => w.stage), Threshold(type, index));

    public uint OnLegionHerosInlayMaxLevel() => HighestInLineUp(static h => Highest(h.equipStates, static e => e.inlayLevel));
    public uint OnLegionHeroMagicWeaponMaxLevel() => HighestInLineUp(static h => Highest(h.weaponStates, static w => w.level));
    public uint OnLegionHeroMagicWeaponMaxStage() => HighestInLineUp(static h => Highest(h.weaponStates, static w => w.stage));

    /// <summary>
    /// Unlike the line-up counts, this one and the next cover all of the player's heroes.
    /// </summary>
    public uint IsHeroSumForLevel(Kind type, byte index) => CountAmongAll(static h => h.level, Threshold(type, index));
    public uint HeroSkillLevelNum(Kind type, byte index) => CountAmongAll(BestPassiveSkill, Threshold(type, index));

    /// <summary>
    /// Full means that no slot holds null. A new list is built on each call.
    /// </summary>
    public List<HeroState> IsFullHero() => ps_.OnLegionHeros.FindAll(static h => !h.equipStates.ContainsValue(null));
    public List<HeroState> findHeroMagicWeaponFull() => ps_.OnLegionHeros.FindAll(static h => !h.weaponStates.ContainsValue(null));
    // Nothing calls the next five.
    public bool IsOnLegionHeroEquipWearFull() => IsFullHero().Count == ps_.OnLegionHeros.Count;
    /// <summary>
    /// An empty line-up gives true, since both counts are 0.
    /// </summary>
    public bool IsOnLegionHeroEquipWearTreasure() => findHeroMagicWeaponFull().Count == ps_.OnLegionHeros.Count;
    /// <summary>
    /// The measure ignores the hero, so the result is the shared skill level, but at most 255
    /// because LowestInLineUp adds that value to the comparison.
    /// </summary>
    public uint OnLegionHeroActiveSkillLevel() => LowestInLineUp(static _ => HeroState.activelySkillLevel);
    public uint OnLegionPromotionSameLevel() => LowestInLineUp(PromotionLevel);
    public uint OnLegionPromotionMaxLevel() => HighestInLineUp(PromotionLevel);

    /// <summary>
    /// The level belongs to the profession, so heroes of the same profession share it. The indexer
    /// throws if the profession has no state.
    /// </summary>
    int PromotionLevel(HeroState hero) => ps_.professionStates[(E_g_profession)hero.heroStat.prof].promotionLevel;

    /// <summary>255 for an empty line-up.</summary>
    uint LowestInLineUp(Func<HeroState, int> measure) => (uint)ps_.OnLegionHeros.Select(measure).Append(byte.MaxValue).Min();

    /// <summary>The value that each counted hero must reach. Unreachable without a table row.</summary>
    static long Threshold(Kind type, byte index) => find_g_sevenDay_activities(type, index)?.need_value_1 ?? long.MaxValue;

    /// <summary>The stage before the first that has a battle of this sort still to win.</summary>
    uint PassedStage(bool isElite)
    {
        // If stage 1 is won and stages 2 and 3 each have a battle with 0 stars, firstOpen is 2 and
        // last is 3, which gives 1. If all are won, firstOpen stays at its maximum and the clamp
        // brings the result down to 3. Without battles of this sort, last is 0 and so is the
        // result.
        int firstOpen = int.MaxValue, last = 0;
        foreach (var battle in ps_.storyBattleStates.Values)
        {
            if (battle.isElite != isElite) continue;
            last = Math.Max(last, battle.stage_id);
            if (battle.star == 0) firstOpen = Math.Min(firstOpen, battle.stage_id);
        }
        return (uint)Math.Clamp(firstOpen - 1, 0, last);
    }

    /// <summary>
    /// The threshold is a parameter so that the measures can be static lambdas, which capture
    /// nothing and are created once; a lambda that captured it would allocate at each call.
    /// </summary>
    uint CountInLineUp(Func<HeroState, int> measure, long threshold)
    {
        uint count = 0;
        foreach (var hero in ps_.OnLegionHeros)
            if (measure(hero) >= threshold) count++;
        return count;
    }

    uint HighestInLineUp(Func<HeroState, int> measure)
    {
        // Starting at 0 gives 0 for an empty line-up and keeps a negative measure from wrapping in
        // the cast to uint.
        int highest = 0;
        foreach (var hero in ps_.OnLegionHeros) highest = Math.Max(highest, measure(hero));
        return (uint)highest;
    }

    uint CountAmongAll(Func<HeroState, int> measure, long threshold)
    {
        uint count = 0;
        foreach (var hero in ps_.heroStates.K.Values)
            if (measure(hero) >= threshold) count++;
        return count;
    }

    /// <summary>-1 while a slot is empty, so that such a hero reaches no threshold.</summary>
    static int Lowest<TSlot, T>(OrderedDictionary<TSlot, T?> worn, Func<T, int> value) where TSlot : notnull where T : class
    {
        int lowest = int.MaxValue;
        foreach (var piece in worn.Values) lowest = Math.Min(lowest, piece is null ? -1 : value(piece));
        // Without slots the loop leaves int.MaxValue, which would pass any threshold that a table
        // row can set, so -1 is returned instead.
        return worn.Count == 0 ? -1 : lowest;
    }

    static int Highest<TSlot, T>(OrderedDictionary<TSlot, T?> worn, Func<T, int> value) where TSlot : notnull where T : class
    {
        int highest = 0;
        // Empty slots are skipped here, whereas in Lowest a single one decides the result.
        foreach (var piece in worn.Values)
            if (piece is not null) highest = Math.Max(highest, value(piece));
        return highest;
    }

    /// <summary>-1 for a hero without any.</summary>
    static int BestPassiveSkill(HeroState hero)
    {
        int best = -1;
        // Entries with a skill_id of 0 don't count, whatever level they carry.
        foreach (var skill in hero.PassiveSkills)
            if (skill.skill_id != 0) best = Math.Max(best, skill.skill_level);
        return best;
    }
}
