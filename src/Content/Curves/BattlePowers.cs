/*
 * Fills in the power of battles that have none, by joining their legions with hero, aptitude and
 * quality rows.
 */
namespace Banners.Content;

/// <summary>A battle's recommended power: that of its legions, computed as for the player's heroes.</summary>
sealed class BattlePowers : Completion<g_battle>
{
    protected override void Complete(TableSources sources, g_battle battle)
    {
        // A power written in the source is kept.
        if (battle.power == 0) battle.power = Of(sources, battle.hero_legions_id);
    }

    public static uint Of(TableSources sources, ushort legionsId)
    {
        // These are inner joins: a legion without a matching hero, aptitude or quality adds
        // nothing.
        var strengths =
            from legion in sources.Rows<g_battle_legions>()
            where legion.id == legionsId
            join hero in sources.Rows<g_hero>() on legion.hero_id equals hero.id
            join aptitude in sources.Rows<g_hero_aptitude>() on hero.aptitude_id equals aptitude.id
            join quality in sources.Rows<g_npc_quality>() on legion.quality_id equals quality.id
            select quality.hp * aptitude.hp_ratio * 0.25
                + 5 * (quality.atk * aptitude.atk_ratio + quality.dfn * aptitude.dfn_ratio + quality.s_dfn * aptitude.s_dfn_ratio);
        // Rounded to tens, so 1234 becomes 1230; no legions give 0.
        return (uint)(Math.Round(strengths.Sum() / 10) * 10);
    }
}
