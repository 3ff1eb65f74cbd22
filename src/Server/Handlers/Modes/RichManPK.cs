using static Banners.E_g_global_var;

namespace Banners.Server;

/// <summary>
/// The Overlord contest: twice a week the 16 strongest players are paired, and the winners of each round (circle) meet in the next.
/// The server fights a round at its closing hour; until then everybody may bet on it.
/// </summary>
public sealed class RichManPK
{
    const int DaysPerWeek = 7;

    /// <summary>The seeding by power: the two strongest can't meet before the final.</summary>
    static readonly int[] seeds_ = [0, 7, 3, 4, 1, 6, 2, 5];

    /// <summary>The prizes for going out in rounds 2, 3 and 4, and for winning.</summary>
    static readonly E_g_global_var[] prizes_ = [rich_mail_rewards_id_8, rich_mail_rewards_id_4, rich_mail_rewards_id_2, rich_mail_rewards_id_1];

    public sealed record Bet(byte Circle, uint On, uint By);

    public DateTime Began;
    public List<cs_rich_man_pk_clash> Clashes = [];

    /// <summary>The bets of human players that are not decided yet. Those of bots are only counted.</summary>
    public List<Bet> Bets = [];

    public static RichManPK Of(GameServer server) => server.Store.Get<RichManPK>("contest");

    static DateTime Now(GameServer server) => server.Client.Clock.Now.DateTime;

    static byte Weekday(DateTime day) => day.DayOfWeek is DayOfWeek.Sunday ? (byte)7 : (byte)day.DayOfWeek;

    static cs_rich_man_pk_player[] Sides(cs_rich_man_pk_clash clash) => [clash.rich_player_1, clash.rich_player_2];

    /// <summary>The first day of the nearest contest, searching from this day in steps of -1 or 1.</summary>
    static DateTime FirstDay(GameServer server, DateTime from, int step)
    {
        var first = server.Tables.g_rich_man_pk_circle_k[1];
        while (Weekday(from) != first.week1 && Weekday(from) != first.week2) from = from.AddDays(step);
        return from;
    }

    DateTime CloseOf(GameServer server, byte circle)
    {
        var first = server.Tables.g_rich_man_pk_circle_k[1];
        var row = server.Tables.g_rich_man_pk_circle_k[circle];
        var (days, hour) = Weekday(Began) == first.week1 ? (row.week1 - first.week1, row.close1_hour) : (row.week2 - first.week2, row.close2_hour);
        return Began.AddDays(days).AddHours(hour);
    }

    public cs_rich_man_pk_clash? NextClash => Clashes.Find(c => c.win == 0);

    /// <summary>When the pairings will change next.</summary>
    DateTime NextEvent(GameServer server) => NextClash is { } clash ? CloseOf(server, clash.circle) : FirstDay(server, Began.AddDays(1), 1);

    [On(PlayerEvent.LoggedIn)]
    [On(PlayerEvent.Minute)]
    static void CatchUp(Player player)
    {
        if (!player.IsBot && player.Server.Tables.g_rich_man_pk_circle_k.Count > 0) Advance(player.Server);
    }

    /// <summary>Fights one battle after another. A contest that ran while the server was off is completed before the next begins.</summary>
    static void Advance(GameServer server)
    {
        var contest = Of(server);
        // It began while the clock was ahead. Its rounds depend on the weekday, which stays.
        while (contest.Began > server.Today) contest.Began = contest.Began.AddDays(-DaysPerWeek);
        if (Now(server) < contest.NextEvent(server)) return;
        if (contest.NextClash is not { } clash)
        {
            contest.Begin(server);
            Advance(server);
            return;
        }
        var off = server.Player(clash.rich_player_1.player_id.id);
        var def = server.Player(clash.rich_player_2.player_id.id);
        var began = contest.Began;
        var setup = Rivalry.AutoBattleSetup(server, rich_battle_id, E_g_battle_type.rich,
            Rivalry.Side(off, cs_ba_type.offensive), Rivalry.Side(def, cs_ba_type.offensive));
        server.Fight(setup, result =>
        {
            // Another player's minute event may have fought the same clash meanwhile.
            var current = Of(server);
            if (current.Began != began || current.NextClash is not { } next || (next.circle, next.pos) != (clash.circle, clash.pos)) return;
            next.replay_id = BattleRecords.Save(server, BattleRecords.Mode.Contest, new() { bf_info = setup });
            if (Rivalry.IsWon(result)) current.Decide(next, off, def.Id);
            else current.Decide(next, def, off.Id);
            Advance(server);
        });
    }

    void Begin(GameServer server)
    {
        Began = FirstDay(server, server.Today, -1);
        Clashes = [];
        byte level = server.Tables.g_function_unlock_k.RowOrEmpty((byte)E_g_function.overlord).unlock_player_level;
        var entrants = server.Players.Select(Rivalry.CopyPlayerInfo).Where(p => p.level >= level && p.power > 0).OrderByDescending(p => p.power).ToList();
        if (entrants.Count < 2) return;
        foreach (var (place, seed) in seeds_.Index())
            Pair(1, place + 1, entrants.ElementAtOrDefault(seed), entrants.ElementAtOrDefault(2 * seeds_.Length - 1 - seed));
        EndCircle(server, 1);
    }

    /// <summary>A player without an opponent gets a bye.</summary>
    void Pair(byte circle, int place, cs_player_id? one, cs_player_id? other)
    {
        if ((one ?? other) is not { } first) return;
        var second = one is null ? null : other;
        Clashes.Add(new()
        {
            circle = circle,
            pos = (byte)place,
            win = second is null ? first.id : 0,
            rich_player_1 = new() { player_id = first },
            rich_player_2 = new() { player_id = second ?? new() },
        });
    }

    /// <summary>The places are fixed, so the opponent of a player without a file gets a bye.</summary>
    [OnLostPlayers]
    static void RemoveLost(GameServer server, Predicate<uint> isLost)
    {
        var contest = Of(server);
        contest.Bets.RemoveAll(bet => isLost(bet.By));
        foreach (var clash in contest.Clashes.FindAll(c => c.win == 0 && !Sides(c).All(IsThere)))
        {
            uint gone = Sides(clash).First(side => !IsThere(side)).player_id.id;
            if (Array.Find(Sides(clash), IsThere) is { } left)
            {
                clash.rich_player_1 = left;
                clash.rich_player_2 = new();
                contest.Decide(clash, server.Player(left.player_id.id), gone);
                continue;
            }
            contest.Clashes.Remove(clash);
            contest.Bets.RemoveAll(bet => bet.Circle == clash.circle && Sides(clash).Any(side => side.player_id.id == bet.On));
            contest.EndCircle(server, clash.circle);
        }

        bool IsThere(cs_rich_man_pk_player side) => server.Exists(side.player_id.id);
    }

    void Decide(cs_rich_man_pk_clash clash, Player winner, uint loser)
    {
        var server = winner.Server;
        clash.win = winner.Id;
        PayBets(clash.circle, winner, loser);
        if (clash.circle > 1 && server.Exists(loser)) SendPrize(server.Player(loser), clash.circle - 2);
        if (clash.circle == prizes_.Length) SendPrize(winner, prizes_.Length - 1);
        EndCircle(server, clash.circle);
    }

    static void SendPrize(Player contestant, int prize)
    {
        if (contestant.IsBot) return;
        var best = new cs_mail_value { value = (seeds_.Length >> prize).ToString() };
        Mailbox.Send(contestant, E_g_mail_type.rich, "mail_contest_prize_title", prize == prizes_.Length - 1 ? "mail_contest_champion" : "mail_contest_prize",
            Rivalry.Rewards(contestant, prizes_[prize]), best);
    }

    /// <summary>Once all winners of a round are known, they are paired for the next.</summary>
    void EndCircle(GameServer server, byte circle)
    {
        byte next = (byte)(circle + 1);
        var fought = Clashes.FindAll(c => c.circle == circle);
        if (fought.Exists(c => c.win == 0) || !server.Tables.g_rich_man_pk_circle_k.ContainsKey(next)) return;
        for (int place = 1; place <= seeds_.Length >> circle; place++) Pair(next, place, Winner(2 * place - 1), Winner(2 * place));
        CountBotBets(server, next);
        EndCircle(server, next);

        cs_player_id? Winner(int place) =>
            fought.Find(c => c.pos == place) is { } clash && server.Exists(clash.win) ? Rivalry.CopyPlayerInfo(server.Player(clash.win)) : null;
    }

    /// <summary>Each bot bets once a round, and prefers the stronger side.</summary>
    void CountBotBets(GameServer server, byte circle)
    {
        var contestants = Clashes.Where(c => c.circle == circle && c.win == 0).SelectMany(Sides).ToList();
        foreach (var _ in server.Bots.All)
            if (Draws.PickWeighted(contestants, c => MathF.Pow(c.player_id.power, 3), server.Random) is { } favourite) favourite.bet_cnt++;
    }

    void PayBets(byte circle, Player winner, uint loser)
    {
        var server = winner.Server;
        foreach (var bet in Bets.FindAll(b => b.Circle == circle && (b.On == winner.Id || b.On == loser)))
        {
            bool hasWon = bet.On == winner.Id;
            var rewards = hasWon ? RwdUtil.RwdId2CSRwds(server.Tables.g_rich_man_pk_circle_k[circle].win_mail_rewards_id) : null;
            string text = hasWon ? "mail_contest_won" : "mail_contest_lost";
            Mailbox.Send(server.Player(bet.By), E_g_mail_type.rich, text + "_title", text + "_content", rewards,
                new cs_mail_value { value = winner.State.player_info.name });
            Bets.Remove(bet);
        }
    }

    [HandlesRequest(cs_request_type.rich_man_pk_bet, MayRefuse = "the round may have closed")]
    static void PlaceBet(Player player, cs_rich_man_pk_bet order)
    {
        var server = player.Server;
        var contest = Of(player.Server);
        var model = player.Model();
        Refusal.Unless(model.FuncIsOpen(E_g_function.overlord) && model.isEnoughBetTimes && order.circle > 1);
        var contestant = contest.Clashes.Where(c => c.circle == order.circle && c.win == 0).SelectMany(Sides)
            .FirstOrDefault(c => c.player_id.id == order.bet_player_id);
        Refusal.If(contestant is null || Now(server) >= contest.CloseOf(server, order.circle), cs_error.rich_circle_timeout);

        var row = server.Tables.g_rich_man_pk_circle_k[order.circle];
        player.PayItem(row.bet_item_id, row.bet_item_cnt);
        contestant.bet_cnt++;
        contest.Bets.Add(new(order.circle, order.bet_player_id, player.Id));
        player.State.rich_bet_l =
        [
            new() { circle = order.circle, bet_player_id = order.bet_player_id, timer = player.TimerUntil(contest.CloseOf(server, order.circle)) },
        ];
        player.Track(TrackedAction.ContestBet);
    }

    [HandlesRequest(cs_request_type.rich_man_pk_get_list)]
    static cs_rich_man_pk_bet_count_l BetCounts(Player player) => new()
    {
        l =
        [
            .. from clash in Of(player.Server).Clashes
               from side in Sides(clash)
               select new cs_rich_man_pk_bet_count { circle = clash.circle, player_id = side.player_id.id, bet_cnt = side.bet_cnt },
        ],
    };

    /// <summary>The client keeps the pairings until the reset timer has run out: at the next change, or shortly while battles are still due.</summary>
    [HandlesRequest(cs_request_type.rich_man_pk_get_clash_list)]
    static cs_rich_man_pk_clash_l Pairings(Player player)
    {
        const int Margin = 2;
        Refusal.If(player.Server.Tables.g_rich_man_pk_circle_k.Count == 0, cs_error.function_not_open);
        CatchUp(player);
        var contest = Of(player.Server);
        player.State.rich_reset_timer = player.TimerFor(player.TimerUntil(contest.NextEvent(player.Server)).dur + Margin);
        return new() { clash_l = contest.Clashes };
    }

    /// <summary>The login record carries no pairings, so the window must ask for them.</summary>
    [On(PlayerEvent.Login)]
    static void ExpirePairings(Player player) => player.State.rich_reset_timer = new();

    [HandlesRequest(cs_request_type.rich_man_pk_get_ba, MayRefuse = "the player may not exist")]
    static cs_rich_man_pk_ba Heroes(Player player, cs_uint32 target) => new()
    {
        player_id = target.value,
        rank = (ushort)player.Server.Player(target.value).State.arena_rank.rank,
        heros =
        [
            .. player.Server.Player(target.value).Model().OnLegionHeros
                .Select(h => new cs_rich_man_pk_hero { id = h.hero_id, level = h.level, stage = h.stage, power = h.power }),
        ],
    };
}
