namespace Banners.Content;

/// <summary>The first draw of a period is free. The others stay below what a prize is worth on average: 30 silver ingots, or 15 gold ones.</summary>
sealed class LuckyDrawPrices : Curve<g_luckyDraw_consume>
{
    protected override IEnumerable<g_luckyDraw_consume> Rows(TableSources sources, IReadOnlyList<g_luckyDraw_consume> written) =>
        from draw in Enumerable.Range(1, sources.Rows<g_vip>().Max(v => v.lucky_draw_times))
        select new g_luckyDraw_consume { id = (byte)draw, need_res_type = (byte)E_g_res_type.diamond_real, need_res_cnt = (uint)Math.Min(15, 5 * (draw - 1)) };
}

/// <summary>The first draw on each day's list is free.</summary>
sealed class LuckyRoundPrices : Curve<g_luck_round_consume>
{
    protected override IEnumerable<g_luck_round_consume> Rows(TableSources sources, IReadOnlyList<g_luck_round_consume> written) =>
        from draw in Enumerable.Range(1, 10)
        select new g_luck_round_consume { number = (byte)draw, res_type = (byte)E_g_res_type.diamond_real, res_number = (uint)(20 * (draw - 1)) };
}
