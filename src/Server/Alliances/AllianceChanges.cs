/*
 * Compares two states of an alliance, or of a player's boss team, and pushes the differences. Push
 * first sorts players into joined, departed and stayed; the detailed comparison runs just for
 * those who stayed and are online. Its local function each matches the entries of one list by key,
 * and tell sends a record to those players. The earlier state must be a separate snapshot, since
 * one object passed twice would show no joins or departures.
 */
using static Banners.cs_s_push_type;

namespace Banners.Server;

/// <summary>Pushes alliance changes to its members. A new member gets the full state; a departed one only a notification.</summary>
static class AllianceChanges
{
    public static void Push(GameServer server, cs_alliance before, cs_alliance now)
    {
        var (were, are) = (Members(before), Members(now));
        // With members 1 and 2 before and 2 and 3 now, player 3 gets the full state, player 1 the
        // notification and player 2 the detailed changes.
        foreach (uint id in are.Except(were)) server.Player(id).Push(alliance_init, now);
        // Skips departed ids that the server no longer knows.
        foreach (uint id in were.Except(are).Where(server.Exists)) server.Player(id).Push(alliance_destroy, new cs_timer());
        var stayed = are.Intersect(were).Select(server.Player).Where(p => p.IsOnline).ToList();
        if (stayed.Count == 0) return;

        if (!StateChanges.Same(before.info, now.info)) tell(alliance_info_update, now.info);
        each(a => a.members, m => m.player_id.id, alliance_mb_join, alliance_mb_update, alliance_mb_leave, m => m);
        each(a => a.requests, r => r.guid, alliance_req_new, null, alliance_req_delete, r => r);
        each(a => a.packets, p => p.guid, alliance_red_packet_add, alliance_red_packet_update,
            alliance_red_packet_delete, p => new cs_uint32 { value = p.guid });
        each(a => a.wishing_list, w => w.guid, alliance_wishing_add, alliance_wishing_update, alliance_wishing_delete, w => new cs_uint32 { value = w.guid });
        each(a => a.buildings, b => b.building_id, null, alliance_building_update);
        each(a => a.tasks, t => t.task_id, null, alliance_task_update);
        // Log entries are matched by str6 alone, so an entry whose str6 was there before is not
        // sent again, and removed ones are not reported.
        foreach (var entry in now.logs.ExceptBy(before.logs.Select(l => l.str6), l => l.str6)) tell(alliance_log_add, entry);

        void tell(cs_s_push_type push, IRecord record) => stayed.ForEach(p => p.Push(push, record));

        // A null push type means that this kind of change is not announced for the list.
        void each<T>(Func<cs_alliance, List<T>> part, Func<T, uint> key, cs_s_push_type? added, cs_s_push_type? changed,
            cs_s_push_type? removed = null, Func<T, IRecord>? removal = null)
            where T : class, IRecord
        {
            foreach (var entry in part(now))
            {
                var was = part(before).Find(e => key(e) == key(entry));
                // An entry without an earlier match counts as added; a matched one is pushed when
                // its content differs.
                if ((was is null ? added : StateChanges.Same(was, entry) ? null : changed) is { } push) tell(push, entry);
            }
            // The removal function may be left out only together with the removed type, as it is
            // called without a null check below.
            if (removed is not { } gone) return;
            foreach (var entry in part(before).Where(e => !part(now).Exists(n => key(n) == key(e)))) tell(gone, removal!(entry));
        }
    }

    /// <summary>A member's copy of his boss team.</summary>
    public static void PushBossTeam(cs_player_state before, cs_player_state now, Player player)
    {
        var team = now.alliance_boss_team;
        if (StateChanges.Same(before.alliance_boss_team, team)) return;
        // A team id of 0 stands for having no team, so the player is told he left.
        if (team.team_id == 0) player.Push(alliance_boss_team_leave);
        else player.Push(alliance_boss_team_update, team);
    }

    static List<uint> Members(cs_alliance alliance) => alliance.members.ConvertAll(m => m.player_id.id);
}
