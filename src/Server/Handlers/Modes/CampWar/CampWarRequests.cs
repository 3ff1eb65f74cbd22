/*
 * Answers the client's camp war requests and keeps the player's own state in step with the shared
 * CampWar. The war comes from CampWar.Of, which first closes finished days, starts the next war
 * and plays the bots' missed minutes, so even a lookup can move it on. Joining, provoking and the
 * login and minute events go through Current, which then updates the player's records; the lookups
 * call Of directly and leave those alone.
 */
using static Banners.E_g_global_var;

namespace Banners.Server;

/// <summary>Looking at the camp war, joining a camp and provoking.</summary>
static class CampWarRequests
{
    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void KeepCurrent(Player player)
    {
        // Without this row CampWar.Of would throw a Refusal, here outside any request.
        if (!player.IsBot && player.Server.Tables.g_jueZhan_k.ContainsKey(CampWar.Id)) Current(player);
    }

    /// <summary>The war, with the player's own records brought up to date with it.</summary>
    public static CampWar Current(Player player)
    {
        var war = CampWar.Of(player.Server);
        // Has to follow Of: a new war starts with an empty fighter list, so a player who still has
        // a camp but no entry belongs to a war that is over.
        if (player.State.jueZhan_info.camp_id != 0 && !war.Fighters.ContainsKey(player.Id)) CampWarSeries.EndWar(player);
        player.State.jueZhan_list = war.Phase(player);
        player.State.jueZhan_reports.reports.RemoveAll(report => report.day != war.Day);
        return war;
    }

    /// <summary>The same for what needs an open war and a camp.</summary>
    public static (CampWar War, CampWar.Fighter Fighter) RequireFighter(Player player)
    {
        var war = Current(player);
        // The single & evaluates both sides, so fighter is assigned even during a truce; && would
        // not compile.
        Refusal.Unless(player.State.jueZhan_list.state is cs_jueZhan_state.open & war.Fighters.TryGetValue(player.Id, out var fighter));
        return (war, fighter!);
    }

    /// <summary>Must not change the player's records: the client answers their pushes with this request.</summary>
    [HandlesRequest(cs_request_type.jueZhan_info, MayRefuse = "the war may not exist")]
    static cs_jueZhan Info(Player player, cs_uint8 id)
    {
        Refusal.Unless(id.value == CampWar.Id);
        var server = player.Server;
        var war = CampWar.Of(player.Server);
        // Extends the watch by 45 seconds and replaces the running chain of bot moves, so repeated
        // requests don't add up to several chains.
        CampWarFeed.Watch(player);
        return new()
        {
            id = CampWar.Id,
            camps =
            [
                .. CampWar.Camps(server).Select(camp => new cs_jueZhan_camp { id = camp, join_num = (uint)war.Fighters.Values.Count(f => f.Camp == camp) }),
            ],
            battlefields = [.. CampWar.Fields(server).Select(field => war.Battlefield(server, field))],
        };
    }

    /// <summary>The client reads no reply, so the battlefield is pushed.</summary>
    [HandlesRequest(cs_request_type.jueZhan_battlefield_info, MayRefuse = "the battlefield may not exist")]
    static void Battlefield(Player player, cs_uint8 field)
    {
        Refusal.Unless(CampWar.Fields(player.Server).Contains(field.value));
        CampWarFeed.PushBattlefield(player, CampWar.Of(player.Server), field.value);
    }

    [HandlesRequest(cs_request_type.jueZhan_join, MayRefuse = "the camp may not exist, or a truce may have begun")]
    static void Join(Player player, cs_uint16_double order)
    {
        var war = Current(player);
        var model = player.Model();
        Refusal.Unless(model.FuncIsOpen(E_g_function.jueZhan), cs_error.function_not_open);
        Refusal.Unless(model.jueZhanPlayer.canJoinCamp() is JuezhanPlayerState.JoinCampError.Ok);
        // Compares the camp before it is narrowed to a byte: 257 matches no byte-sized id here,
        // but the cast below would turn it into 1.
        Refusal.Unless(order.value1 == CampWar.Id && CampWar.Camps(player.Server).Any(camp => camp == order.value2));
        // Must be stored before News, which reads the camp and field from this entry. Field starts
        // at 0, so watchers get the news without a battlefield update.
        war.Fighters[player.Id] = new() { Camp = (byte)order.value2 };
        player.State.jueZhan_info = new() { jueZhan_id = CampWar.Id, camp_id = (byte)order.value2 };
        CampWarFeed.PushNews(player.Server, war, war.News(E_g_jueZhan_msg.jueZhan_msg_join_camp, player));
    }

    [HandlesRequest(cs_request_type.jueZhan_provoke, MayRefuse = "he may be on a battlefield")]
    static void Provoke(Player player) => SetProvoking(player, true);

    [HandlesRequest(cs_request_type.jueZhan_cancel_provoke, MayRefuse = "he may be on a battlefield")]
    static void CancelProvoke(Player player) => SetProvoking(player, false);

    /// <summary>Not during a series: its score is multiplied by the flag as it stands when he collects.</summary>
    static void SetProvoking(Player player, bool isProvoking)
    {
        var (_, fighter) = RequireFighter(player);
        Refusal.If(fighter.Field != 0);
        // Both copies must agree: the fighter's one raises the chance of meeting a player and is
        // counted on the battlefield, the other is in the player's own state.
        fighter.IsProvoking = player.State.jueZhan_info.is_provoked = isProvoking;
    }

    [HandlesRequest(cs_request_type.jueZhan_battlefield_ranks, MayRefuse = "the battlefield may not exist")]
    static cs_jueZhan_battlefield_rank BattlefieldRanks(Player player, cs_uint16_double wanted)
    {
        var server = player.Server;
        var war = CampWar.Of(player.Server);
        var field = (byte)wanted.value2;
        Refusal.Unless(wanted.value1 == CampWar.Id && CampWar.Fields(server).Contains(field));
        return new() { id = field, ranks = [.. Enumerable.Range(1, war.Day).Select(OfDay)] };

        // Fails counts only defeats before the given day: a camp beaten on days 1 and 2 shows 1
        // for day 2 and 2 for day 3.
        cs_jueZhan_daily_rank OfDay(int day) => new()
        {
            day = (byte)day,
            last_ref_ts = day == war.Day ? server.Now : server.Now + player.TimerUntil(war.EndOfDay).dur - (uint)(war.Day - day + 1) * PlayerState.dayS - 1,
            camps_rank =
            [
                .. CampWar.Camps(server).Select(camp => new cs_jueZhan_camp_rank
                {
                    camp_id = camp,
                    fail_times = (byte)war.Fails(camp, field, day),
                    ranks = war.Ranking(server, camp, player.Setting(jueZhan_cur_day_rank_num), day, field),
                }),
            ],
        };
    }

    [HandlesRequest(cs_request_type.jueZhan_ranks)]
    static cs_jueZhan_rank CampRanks(Player player, cs_jueZhan_rank_request wanted)
    {
        // Cut to the configured length before paging, so a player below the cut, or without
        // points, gets mine_rank 0.
        var all = CampWar.Of(player.Server).Ranking(player.Server, wanted.camp_id, player.Setting(jueZhan_total_rank_num));
        // Pages count from 1, and 0 also gives the first. With a size of 10, page 3 skips 20
        // entries and has a next page if there are more than 30.
        int size = player.Setting(rank_page_num), first = Math.Max(wanted.page - 1, 0) * size;
        return new()
        {
            ranks = [.. all.Skip(first).Take(size)],
            exists_next = all.Count > first + size,
            mine_rank = all.Find(r => r.player_id.id == player.Id)?.rank ?? 0,
        };
    }
}
