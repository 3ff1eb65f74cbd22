/*
 * Generates hero skill levels and the costs and chances of replacing and upgrading skills.
 * SkillLevels extends the handwritten rows, while the other curves compute theirs from rarity and
 * level alone. The chance tables run to SkillLevels.MaxLevel, so raising it lengthens them too.
 */
namespace Banners.Content;

/// <summary>
/// Levels 2 to 10, generated from the handwritten level 1. At level 10 a skill is 1.5 times as strong; small percentages grow more, so that each level shows.
/// </summary>
sealed class SkillLevels : Curve<g_hero_skill_level>
{
    public const int MaxLevel = 10;

    /// <summary>
    /// Each written row is taken as a level 1, so a handwritten row of a higher level would produce
    /// a second set of levels for its skill. Power grows faster than the effects, to four times its
    /// first value at level 10.
    /// </summary>
    protected override IEnumerable<g_hero_skill_level> Rows(TableSources sources, IReadOnlyList<g_hero_skill_level> written) =>
        from first in written
        from level in Enumerable.Range(2, MaxLevel - 1)
        select new g_hero_skill_level
        {
            id = first.id, level = (byte)level,
            n1 = Grow(first.n1, level), n2 = Grow(first.n2, level), n3 = Grow(first.n3, level),
            power = (uint)(first.power * (1 + (level - 1) / 3f)),
        };

    /// <summary>Rounded to the precision that players see: whole numbers or hundredths. Each level adds at least one of them.</summary>
    static float Grow(float value, int level)
    {
        // Keeps unused values at 0; the minimum step below would otherwise raise them with each
        // level.
        if (value == 0) return 0;
        // A step of value / 18 makes nine steps add half: 18 becomes 27 at level 10. Below 18, or
        // below 0.18 for hundredths, the minimum step takes over, so 5 becomes 14 and 0.1 becomes
        // 0.19.
        var (decimals, least) = value >= 5 ? (0, 1f) : (2, 0.01f);
        return MathF.Round(value + (level - 1) * Math.Max(value / 18, least), decimals);
    }
}

sealed class SkillRarities : Curve<g_hero_skill_rarity>
{
    protected override IEnumerable<g_hero_skill_rarity> Rows(TableSources sources, IReadOnlyList<g_hero_skill_rarity> written)
    {
        foreach (var rarity in Enum.GetValues<E_g_hero_skill_rarity>())
        {
            // Each rarity doubles the costs: 2000 at rarity 1 is 8000 at rarity 3. Rarity values
            // must start at 1, as C# treats a shift by -1 as a shift by 31.
            int steps = (int)rarity - 1;
            yield return new g_hero_skill_rarity
            {
                rarity = (byte)rarity, name = $"skill_rarity_{rarity}_name",
                replace_consume_type1_value = (uint)(2000 << steps), replace_consume_type2_value = (uint)(10 << steps),
                replace_guarantee_value_need = (ushort)(20 << steps), replace_guarantee_value_afford = 10,
                levelup_consume_type1_value = (uint)(1000 << steps), levelup_consume_type2_value = (uint)(5 << steps),
                levelup_guarantee_value_need = (ushort)(15 << steps), levelup_guarantee_value_afford = 10,
            };
        }
    }
}

sealed class SkillReplaceChances : Curve<g_hero_skill_rarity_prob>
{
    /// <summary>
    /// Covers rarities 2 to 5, since the second argument of Range is a count. Rarity 2 falls from
    /// 0.51 at level 1 to 0.37 at level 10, rarity 5 from 0.15 to 0.11.
    /// </summary>
    protected override IEnumerable<g_hero_skill_rarity_prob> Rows(TableSources sources, IReadOnlyList<g_hero_skill_rarity_prob> written) =>
        from rarity in Enumerable.Range(2, 4)
        from level in Enumerable.Range(1, SkillLevels.MaxLevel)
        select new g_hero_skill_rarity_prob
        {
            rarity = (byte)rarity, level = (byte)level,
            prob = MathF.Round((0.75f - 0.12f * rarity) * (1 - 0.03f * (level - 1)), 2), prob_extra = 0.25f,
        };
}

sealed class SkillLevelupChances : Curve<g_hero_skill_levelup_prob>
{
    /// <summary>
    /// Dividing by the level term keeps the chance above zero: rarity 2 starts at 0.8, has 0.4 at
    /// level 5 and 0.25 at level 10.
    /// </summary>
    protected override IEnumerable<g_hero_skill_levelup_prob> Rows(TableSources sources, IReadOnlyList<g_hero_skill_levelup_prob> written) =>
        from rarity in Enumerable.Range(2, 4)
        from level in Enumerable.Range(1, SkillLevels.MaxLevel)
        select new g_hero_skill_levelup_prob
        {
            rarity = (byte)rarity, level = (byte)level,
            prob = MathF.Round((1 - 0.1f * rarity) / (1 + 0.25f * (level - 1)), 2), probextra = 0.2f,
        };
}
