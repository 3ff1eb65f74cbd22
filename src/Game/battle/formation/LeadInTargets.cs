using Box = Banners.Battle_Embattle_BoxInfo;
using Target = Banners.E_g_hero_skill_select_target_type;

namespace Banners;

/// <summary>The slots that a lead-in skill previews. Visual only: the battle picks its own targets.</summary>
public static class LeadInTargets
{
    /// <summary>Null for a target type that has no preview.</summary>
    public static List<Box>? Select(Target type, float value, Box caster, List<Box> own, List<Box> other)
    {
        int row = (int)value != 0 ? (int)value - 1 : caster.row;
        return type switch
        {
            Target.lead_self => [caster],
            Target.lead_all_army => own,
            Target.lead_all_enemy => other,
            Target.lead_column_enemy => other.FindAll(b => b.line.lineId == caster.line.lineId),
            Target.lead_row_enemy => other.FindAll(b => b.row == row),
            Target.lead_row_army => own.FindAll(b => b.row == row),
            Target.lead_prop_top_enemy => Best(b => b.pos.Z),
            Target.lead_self_nearest_enemy => Best(b => Vector3.Distance(b.pos, caster.pos)),
            Target.lead_army_profession => own.FindAll(b => b.hero?.heroStat.prof == (int)value),
            Target.lead_enemy_profession => other.FindAll(b => b.hero?.heroStat.prof == (int)value),
            Target.lead_army_range => own.FindAll(b => b.hero is { } hero && BattleLegion.IsRanged(hero.heroStat.prof)),
            _ => null,
        };

        // Rounded, so that slots which lie equally far are ranked by their ids and not by the last digit of a float.
        List<Box> Best(Func<Box, float> measure) =>
            [.. other.OrderBy(b => MathF.Round(measure(b), 1)).ThenBy(b => b.id).Take((int)MathF.Ceiling(value))];
    }
}
