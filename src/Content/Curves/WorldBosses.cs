namespace Banners.Content;

/// <summary>A world boss can't be beaten in one battle: his troops respawn endlessly, and each destroyed legion scores.</summary>
static class WorldBosses
{
    /// <summary>As in g_world_boss.</summary>
    static readonly (ushort Id, ushort Hero, int Level, string Map)[] bosses_ =
    [
        (22001, 50015, 18, "hills"), (22002, 55010, 24, "fortress"), (22003, 55002, 30, "pass"),
    ];

    public static IEnumerable<GeneratedBattles.Battle> Battles() =>
        from boss in bosses_
        select new GeneratedBattles.Battle(boss.Id, E_g_battle_type.worldBoss, boss.Level, 6, boss.Hero, boss.Map)
        {
            WinCondition = E_g_battle_win_condition_type.cannot_win, CollectType = E_g_battle_data_collect_type.worldBoss,
            CollectValue = (uint)(40 + 10 * boss.Level / 3),
            Script = "world_boss.lua", TroopQuality = Trials.Recruit,
            Reserves = GeneratedBattles.IsTurban(boss.Hero) ? [50001, 50002, 50003, 50004] : [51001, 51002, 51003, 51004],
        };
}

/// <summary>The price of skipping the boss cooldown rises with each purchase. The count may take any value of a byte.</summary>
sealed class WorldBossPrices : Curve<g_world_boss_times>
{
    protected override IEnumerable<g_world_boss_times> Rows(TableSources sources, IReadOnlyList<g_world_boss_times> written) =>
        from times in Enumerable.Range(0, 256)
        select new g_world_boss_times
        {
            id = (byte)times, duration = 120, need_res_type = (byte)E_g_res_type.diamond, need_res_num = (uint)Math.Clamp(10 * times, 10, 200),
        };
}
