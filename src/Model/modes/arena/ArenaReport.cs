/*
 * Keeps the latest server record of a battle and tells listeners when Update replaces it.
 */
namespace Banners;

/// <summary>The result of one arena battle.</summary>
public sealed class ArenaReport(PlayerState ps, cs_arena_report s)
{
    public Action<ArenaReport> eventUpdate = delegate { };

    public PlayerInfo rivalPlayerId { get; } = new(s.rival_player_id);
    public ServerTimeStamp ts { get; } = new(ps, s.ts);
    public ulong guid => s.guid;
    public ulong replayId => s.replay_id;
    public bool win => s.win;
    /// <summary>
    /// A distance without a sign; win gives its direction, so rank 40 with a change of 10 was 50
    /// before a victory.
    /// </summary>
    public uint changeRank => s.change_rank;
    public bool isRevenge => s.isRevenge;

    /// <summary>The player's rank before and after the battle.</summary>
    public uint rankBefore => win ? rank + changeRank : rank - changeRank;
    public uint rank => s.rank;

    public void Update(cs_arena_report record)
    {
        // The properties that read s follow the new record; rivalPlayerId and ts stay as first
        // built.
        s = record;
        eventUpdate(this);
    }
}
