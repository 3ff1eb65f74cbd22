/*
 * Generates what armies on the battlefield are made of: unit models, formation shapes, the shape
 * each profession uses, and enemy stats. ProfessionFormations refers to shapes by the ids set in
 * Formations, so a shape must exist there before a profession can use it. NpcQualities turns hero
 * growth into enemy rows whose ids, an offset plus the level, are computed again wherever ladder
 * legions and robots are generated.
 */
namespace Banners.Content;

/// <summary>The models of every hero, and of a male and a female soldier of each profession.</summary>
sealed class UnitModels : Curve<g_battle_unit_model>
{
    protected override IEnumerable<g_battle_unit_model> Rows(TableSources sources, IReadOnlyList<g_battle_unit_model> written)
    {
        // Heroes who share a model get one row, and the first of them decides its profession and
        // with it the speed and height. A hero whose profession has no row makes the lookup throw.
        var professions = sources.Rows<g_profession>().ToDictionary(p => p.id);
        foreach (var heroes in sources.Rows<g_hero>().GroupBy(h => h.model))
            yield return Model(heroes.Key, professions[heroes.First().prof], 2.5f, 5.4f, false);
        foreach (var profession in professions.Values)
            foreach (string gender in (string[])["_Male", "_Female"])
                yield return Model(profession.soldier_model + gender, profession, 1, 3.6f, true);
    }

    static g_battle_unit_model Model(string name, g_profession profession, float radius, float height, bool isSoldier)
    {
        // Mounted units are 1.4 times as tall, 7.56 for a hero and 5.04 for a soldier, and mounted
        // soldiers do not get the die_parabola flag that those on foot have.
        bool isMounted = (E_g_profession)profession.id is E_g_profession.rider or E_g_profession.cavalry or E_g_profession.elephant;
        return new g_battle_unit_model
        {
            name = name, col_radius = radius, run_speed = profession.motion * 1.3f, height = isMounted ? height * 1.4f : height,
            effect_normalAtk1 = isSoldier ? "" : "hero_blow", effect_normalAtk2 = isSoldier ? "" : "hero_hit",
            die_parabola = (byte)(isSoldier && !isMounted ? 1 : 0), use_sprite = (byte)(isSoldier ? 1 : 0),
        };
    }
}

/// <summary>A legion's formation from above: one line a rank, front first; * is a group of soldiers, F the flag bearer's group.</summary>
sealed class Formations : Curve<g_formation>
{
    /// <summary>
    /// Each shape has exactly one F, and its ranks are equally long, so that centring keeps them
    /// aligned with one another. The widest have 13 cells.
    /// </summary>
    static readonly (byte Id, string[] Ranks)[] shapes_ =
    [
        (1, ["*.*.*.*.*", ".*.*.*.*.", "*.*.F.*.*"]),            // a small square
        (2, ["*.*.*.*.*.*", "*.*.*F*.*.*"]),                     // a line
        (3, ["....*....", "...*.*...", "..*.*.*..", ".*.*F*.*."]), // a wedge
        (4, ["*.*.*.*.*.*.*", ".*.*.*F*.*.*."]),                 // a long line
        (5, ["*.*.*.*.*", ".*.*.*.*.", "*.*.F.*.*", ".*.*.*.*."]), // a square
        (6, [".....*.....", "....*.*....", "...*.*.*...", "..*.*.*.*..", ".*.*.F.*.*."]), // a deep wedge
        (7, ["*.*.*.*.*.*.*", "*.*.*.F.*.*.*", ".*.*.*.*.*.*."]), // a deep line
        (8, ["*.*.*.*.*.*", ".*.*.*.*.*.", "*.*.*F*.*.*", ".*.*.*.*.*."]), // a large square
        (11, [".*.*.", "*...*", "*.F.*", ".*.*."]),   // dances: a ring
        (12, ["*...*", ".*.*.", "..F..", ".*.*.", "*...*"]), // a cross
        (13, ["*.*.*", ".*F*."]),                     // a row
    ];

    protected override IEnumerable<g_formation> Rows(TableSources sources, IReadOnlyList<g_formation> written)
    {
        // Skips the table's first two columns, which leaves the cells from left to right. The
        // drawing relies on this column order, so a new column must not come between them.
        var columns = sources.Format(nameof(g_formation)).Columns[2..];
        foreach (var (id, ranks) in shapes_)
            for (int rank = 0; rank < ranks.Length; rank++)
            {
                var row = new g_formation { id = id, row = (byte)(rank + 1) };
                // Centres the rank; if the spare cells are odd in number, the extra one is on the
                // right. Cells outside the rank keep their default, and a rank longer than the
                // cell columns would index out of range.
                int left = (columns.Length - ranks[rank].Length) / 2;
                for (int i = 0; i < ranks[rank].Length; i++)
                    columns[left + i].SetValue(row, (byte)(ranks[rank][i] switch { '*' => 1, 'F' => 2, _ => 0 }));
                yield return row;
            }
    }
}

/// <summary>Riders form wedges, ranged units lines, the others squares; rarer heroes lead more soldiers.</summary>
sealed class ProfessionFormations : Curve<g_profession_formation>
{
    /// <summary>
    /// Rarity thresholds differ by group. Ranged units go from shape 2 to 4 at rarity 3 and to 7 at
    /// rarity 5, which is 13, 14 and 20 groups; the default units go through 1, 5 and 8 with 14, 18
    /// and 23. Riders change only once, at rarity 4, from 11 groups to 15.
    /// </summary>
    protected override IEnumerable<g_profession_formation> Rows(TableSources sources, IReadOnlyList<g_profession_formation> written) =>
        from profession in Enum.GetValues<E_g_profession>()
        from rarity in Enumerable.Range(1, 5)
        select new g_profession_formation
        {
            prefession_id = (byte)profession, hero_rarity = (byte)rarity,
            formation_id = (byte)(profession switch
            {
                E_g_profession.rider or E_g_profession.cavalry => rarity < 4 ? 3 : 6,
                E_g_profession.siege or E_g_profession.elephant or E_g_profession.trebuchet => rarity < 4 ? 1 : 3,
                E_g_profession.archer or E_g_profession.medic or E_g_profession.alchemist => rarity < 3 ? 2 : rarity < 5 ? 4 : 7,
                _ => rarity < 3 ? 1 : rarity < 5 ? 5 : 8,
            }),
        };
}

/// <summary>
/// Enemy stats equivalent to a hero of some level: id = that level for an ordinary enemy, + 100 for a leader, + 200 for a chapter's boss. Score battles have
/// their own kinds: see <see cref="Trials"/>.
/// </summary>
sealed class NpcQualities : Curve<g_npc_quality>
{
    protected override IEnumerable<g_npc_quality> Rows(TableSources sources, IReadOnlyList<g_npc_quality> written)
    {
        // Needs a g_hero_level row for each level from 1 to HeroLevels.MaxLevel, as the loop below
        // looks them all up.
        var levels = sources.Rows<g_hero_level>().ToDictionary(l => l.level);
        // Reads a hero's starting value from the global settings; First throws if the setting has
        // no row.
        float origin(E_g_global_var setting) => sources.Rows<g_global_var>().First(v => v.id == (ushort)setting).val_float;
        float hp = origin(E_g_global_var.hero_origin_hp), atk = origin(E_g_global_var.hero_origin_atk);
        float dfn = origin(E_g_global_var.hero_origin_dfn), sDfn = origin(E_g_global_var.hero_origin_s_dfn);
        (int, double, double)[] kinds =
        [
            (0, 0.75, 0.75), (100, 1.5, 1), (200, 3, 1.25), (Trials.Convoy, 2.5, 0.3), (Trials.Recruit, 0.3, 0.5), (Trials.Champion, 14, 1.1),
            (Trials.RiderChampion, 24, 1.1),
        ];
        // Each kind takes a block of ids starting after its first number, so the numbers must lie
        // at least MaxLevel apart or blocks overlap. Health scales hp, strength scales attack and
        // both defences: id 116 is a level 16 leader with 1.5 times a hero's hp and his plain
        // attack. Luck is 0, 12 and 25 for the first three kinds, and 0 for those from
        // Trials.Convoy upwards. Evade halves the level rounding down, so level 5 gives 2.
        foreach (var (first, health, strength) in kinds)
            for (byte level = 1; level <= HeroLevels.MaxLevel; level++)
                yield return new g_npc_quality
                {
                    id = (ushort)(first + level),
                    hp = RoundNicely((hp + levels[level].hp_value) * health), atk = RoundNicely((atk + levels[level].atk_value) * strength),
                    dfn = RoundNicely((dfn + levels[level].dfn_value) * strength), s_dfn = RoundNicely((sDfn + levels[level].s_dfn_value) * strength),
                    motion_ratio = 1, atk_speed_ratio = 1, atk_dist_ratio = 1,
                    critical = level, critical_resist = level, evade = level / 2, evade_resist = level / 2,
                    force = 40, intelligence = 40, morality = 40, lead = 40, luck = (ushort)(first < Trials.Convoy ? first / 8 : 0),
                };
    }
}
