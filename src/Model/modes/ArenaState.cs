/*
 * Takes the two ranks from the player's record at construction, and holds on to the attack and
 * defence report lists.
 */
namespace Banners;

/// <summary>The player's arena rank, rivals and reports.</summary>
public sealed class ArenaState(PlayerState ps, cs_player_state s)
{
    readonly PlayerState ps_ = ps;
    readonly List<cs_arena_report> atkReports_ = s.arena_atk_reports, dfnReports_ = s.arena_dfn_reports;

    public uint rank { get; private set; } = s.arena_rank.rank;
    public uint highest_rank { get; private set; } = s.arena_rank.highest_rank;
}
