namespace Banners.Tools;

/// <summary>Whoever cannot wait to fight the boss again pays more each time. The count may take any value of a byte.</summary>
sealed class WorldBossPrices : Curve<g_world_boss_times>
{
    protected override IEnumerable<g_world_boss_times> Rows(TableSources sources, IReadOnlyList<g_world_boss_times> written) =>
        from times in Enumerable.Range(0, 256)
        select new g_world_boss_times
        {
            id = (byte)times, duration = 120, need_res_type = (byte)E_g_res_type.diamond_real, need_res_num = (uint)Math.Min(200, 10 + 10 * times),
        };
}
