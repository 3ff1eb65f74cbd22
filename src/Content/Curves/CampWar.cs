namespace Banners.Content;

/// <summary>The score of a camp war victory, by its position in the player's series.</summary>
sealed class CampWarScores : Curve<g_jueZhan_score>
{
    protected override IEnumerable<g_jueZhan_score> Rows(TableSources sources, IReadOnlyList<g_jueZhan_score> written) =>
        from number in Enumerable.Range(1, 255)
        let worth = (uint)Math.Min(number, 20)
        select new g_jueZhan_score
        {
            id = (byte)number, player_score = 100 + 5 * worth, player_add_score = 10, mirror_score = 80 + 4 * worth,
            mirror_add_score = 8, npc_score = 50 + 2 * worth, npc_add_score = 5,
        };
}
