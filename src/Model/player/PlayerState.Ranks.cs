/*
 * Requests leaderboard pages, alliance rankings, player details and replays, and hands the answers
 * to the caller without keeping them. The list of worshipped players is the one thing stored:
 * rankWorshipUpdate replaces it, and rank_worship consults it before sending.
 */
namespace Banners;

/// <summary>Leaderboards, their players and battle replays.</summary>
public sealed partial class PlayerState
{
    public Action eventRankWorshipUpdate = delegate { };

    /// <summary>The players worshipped (value1) and when (value2).</summary>
    public List<cs_uint32_double> rankWorshipPlayers { get; private set; }

    public bool can_request_rank(E_g_ranks_type type) => true; // Nothing calls it.

    public void show_rank_req(Action<bool, cs_rank_list?> cb, E_g_ranks_type type, byte page) =>
        mgr_.netRequest(cs_request_type.show_rank_request, new cs_rank_req { type = (byte)type, page = page }, cb);

    public void rank_alliance(Action<cs_rank_alliance_list?> cb) =>
        mgr_.netRequest(cs_request_type.show_alliance_rank, new cs_uint32 { value = allianceState?.guid ?? 0 }, cb);

    public void rank_alliance_pape(Action<cs_rank_alliance_list?> cb, uint pape) =>
        mgr_.netRequest(cs_request_type.show_alliance_rank_pape, new cs_uint32_double { value1 = allianceState?.guid ?? 0, value2 = pape }, cb);

    /// <summary>Whether the player was worshipped today.</summary>
    public bool look_worship_player(uint playerId)
    {
        uint today = zeroTS;
        // Entries from earlier days may still be in the list, so the time decides. If zeroTS is
        // 1000, a worship at 1001 counts as today's and one at 1000 does not.
        return rankWorshipPlayers.Exists(w => w.value1 == playerId && w.value2 > today);
    }

    public void rank_worship(Action<bool> cb, E_g_ranks_type type, uint playerId)
    {
        // The parameter hides the property of the same name, hence this.playerId. Worshipping
        // oneself, going over the limit or repeating a player on the same day is refused; with a
        // limit of 5, a count of 4 still passes.
        bool isAllowed = playerId != this.playerId && rankWorshipTimes < TableUtil.GetGlobalVarInt(E_g_global_var.rank_worship_count)
            && !look_worship_player(playerId);
        mgr_.netRequestIf(isAllowed, cs_request_type.rank_worship, new cs_rank_worship { type = (byte)type, player_id = playerId }, cb);
    }

    public void rankWorshipUpdate(cs_rank_worship_list s)
    {
        // Replaces the whole list without merging, so the message has to carry every entry that
        // should still count.
        rankWorshipPlayers = s.worship_players;
        eventRankWorshipUpdate();
    }

    public void GetPlayerInfo(uint playerId, Action<cs_error, cs_player_id?> cb) =>
        mgr_.netRequest(cs_request_type.get_player_info, new cs_uint32 { value = playerId }, cb);

    public void handle_replay(Action<bool, cs_battle_replay_info?> cb, ulong guid) =>
        mgr_.netRequest<cs_battle_replay_info>(cs_request_type.lookup_replay, new cs_ulong { ul = guid }, (error, info) => cb(error is cs_error.ok, info));
}
