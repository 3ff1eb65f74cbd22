namespace Banners.Content;

/// <summary>An enemy whose row names no skills uses his hero's default ones; the table marks that with all bits set.</summary>
sealed class LegionSkills : Completion<g_battle_legions>
{
    protected override void Complete(TableSources sources, g_battle_legions legion)
    {
        if (legion.hero_actively_skill_id == 0) legion.hero_actively_skill_id = uint.MaxValue;
        if (legion.hero_passively_skill0_id == 0) legion.hero_passively_skill0_id = uint.MaxValue;
    }
}
