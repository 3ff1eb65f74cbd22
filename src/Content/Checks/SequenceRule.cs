/*
 * Walks the rows of each listed table in source order and compares their ids with a counter that
 * starts at the table's first id. Order therefore matters as much as completeness: a row in the
 * wrong place is reported like a gap.
 */
using System.Globalization;

namespace Banners.Content;

/// <summary>Sequential ids have no gaps: levels, stages, steps.</summary>
sealed class SequenceRule : IContentRule
{
    /// <summary>Tables and their first id. Tables with two keys are checked within each first key.</summary>
    static readonly (string Table, int First)[] sequences_ =
    [
        ("g_player_level", 1), ("g_vip", 0), ("g_role_info", 1), ("g_hero_level", 0),
        ("g_hero_stage_condition", 0), ("g_hero_stage", 1), ("g_hero_skill_level", 1),
        ("g_guide_stage", 1), ("g_guide", 1), ("g_story_stage", 1), ("g_story_battle", 1), ("g_climb", 1), ("g_trial", 1), ("g_expedition_battle", 1),
        ("g_hero_equip_levelup_condition", 0), ("g_hero_equip_inlay_condition", 0), ("g_hero_equip_inlay", 1), ("g_hero_mastery", 1),
        ("g_hero_magic_weapon_levelup", 1), ("g_hero_magic_weapon_levelup_condition", 1), ("g_hero_magic_weapon_upgrade", 0), ("g_hero_magic_weapon_piece", 1),
        ("g_profession_promotion", 1), ("g_riding_levelup", 1), ("g_hero_destiny_consume", 0), ("g_energy_cost_number", 1), ("g_pvp_level", 1),
        ("g_alliance_task_round", 1), ("g_alliance_building_level", 1), ("g_jueZhan_score", 1),
        ("g_sevenDay", 1), ("g_luckyDraw_consume", 1), ("g_luck_round_consume", 1),
    ];

    public void Check(ContentCheck content)
    {
        foreach (var (table, first) in sequences_)
        {
            var format = content.Sources.Format(table);
            // With two keys the second one is counted, and it starts again at the first id for
            // each value of the first key. With one key all rows fall into a single group.
            bool hasTwoKeys = format.KeyCount == 2;
            // An empty table has no groups, so the loop below would accept it silently.
            content.Require(content.Sources.Rows(table).Count > 0, table, "is empty");
            foreach (var rows in content.Sources.Rows(table).GroupBy(r => hasTwoKeys ? Number(format, 0, r) : 0))
            {
                int expected = first;
                foreach (var row in rows)
                    if (Number(format, hasTwoKeys ? 1 : 0, row) is var number && number != expected++)
                    {
                        // The counter has already moved on, hence the - 1: ids 1, 2, 4 report that
                        // 4 comes where 3 should be. Only the first break in a group is reported,
                        // since it would shift all rows after it.
                        content.ReportError(row.Location, $"{table} {format.KeyText(row.Row)} comes where {expected - 1} should be");
                        break;
                    }
            }
        }
    }

    /// <summary>
    /// The column is given by position, so the keys must be the first columns of the table.
    /// </summary>
    static int Number(RowFormat format, int column, SourceRow row) => Convert.ToInt32(format.Columns[column].GetValue(row.Row), CultureInfo.InvariantCulture);
}
