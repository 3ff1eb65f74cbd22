namespace Banners.Server;

/// <summary>
/// The contest of the rich: twice a week the richest players' line-ups are paired, and the winners of each circle meet in
/// the next. The server fights for them; everybody else may bet.
/// </summary>
public sealed class RichManPK
{
    const int Minute = 60;

    /// <summary>Who meets whom, by wealth: the two richest not before the final.</summary>
    static readonly int[] seeds_ = [0, 7, 3, 4, 1, 6, 2, 5];

    public DateTime Began;
    public List<cs_rich_man_pk_clash> Clashes = [];

    static RichManPK Of(GameServer server) => server.Store.Get<RichManPK>("contest");

    static DateTime Now(GameServer server) => server.Client.Clock.Now.DateTime;

    static byte Weekday(DateTime day) => day.DayOfWeek is DayOfWeek.Sunday ? (byte)7 : (byte)day.DayOfWeek;

    /// <summary>When the circle is fought, or when bets on it must be in.</summary>
    DateTime StartOf(GameServer server, byte circle)
    {
        var (first, row) = (server.Tables.g_rich_man_pk_circle_k[1], server.Tables.g_rich_man_pk_circle_k[circle]);
        var (from, day, hour) = Weekday(Began) == first.week1 ? (first.week1, row.week1, row.start1_hour) : (first.week2, row.week2, row.start2_hour);
        return Began.AddDays((day - from + 7) % 7).AddHours(hour);
    }

    /// <summary>
    /// One battle at a time, for each keeps the server busy for a moment. What nobody was there to see is fought before
    /// the next contest begins.
    /// </summary>
    [At(Moment.Minute)]
    static void Advance(Player player)
    {
        var (server, contest) = (player.Server, Of(player.Server));
        if (!server.Tables.g_rich_man_pk_circle_k.TryGetValue(1, out var first)) return;
        var began = server.Today;
        while (Weekday(began) != first.week1 && Weekday(began) != first.week2) began = began.AddDays(-1);
        if (contest.Clashes.Find(c => c.win == 0) is { } next && Now(server) >= contest.StartOf(server, next.circle)) contest.Fight(server, next);
        else if (contest.Began != began) contest.Begin(server, began);
    }

    void Begin(GameServer server, DateTime day)
    {
        (Began, Clashes) = (day, []);
        var rich = server.Accounts.ByName.Values.Select(server.Player).Where(p => LineUp(p) is { })
            .OrderByDescending(p => p.State.money).Take(2 * seeds_.Length).ToList();
        if (rich.Count < 2) return;
        for (int place = 0; place < seeds_.Length; place++)
            Pair(1, place + 1, Contestant(seeds_[place]), Contestant(2 * seeds_.Length - 1 - seeds_[place]));
        EndCircle(server, 1);

        cs_player_id? Contestant(int seed) => seed < rich.Count ? rich[seed].State.player_info : null;
    }

    static cs_ba? LineUp(Player player) => player.State.bas.Find(b => b.type is cs_ba_type.offensive && b.heros.Exists(h => h != 0));

    /// <summary>Who has no opponent goes on without a battle.</summary>
    void Pair(byte circle, int place, cs_player_id? one, cs_player_id? other)
    {
        if ((one ?? other) is not { } first) return;
        var second = one is null ? null : other;
        Clashes.Add(new()
        {
            circle = circle, pos = (byte)place, win = second is null ? first.id : 0,
            rich_player_1 = new() { player_id = StateChanges.Copy(first) }, rich_player_2 = new() { player_id = StateChanges.Copy(second ?? new()) },
        });
    }

    void Fight(GameServer server, cs_rich_man_pk_clash clash)
    {
        var setup = BattleSetup.Make(server.Tables.g_battle_k.Values.First(b => b.type == (byte)E_g_battle_type.rich), E_g_battle_type.rich, server.Random);
        (setup.off_player, setup.def_player) = (Side(clash.rich_player_1), Side(clash.rich_player_2));
        var result = server.Tables.Replay(new() { bf_info = setup });
        var (winner, loser) = result?.type is cs_battle_result_type.def_win
            ? (clash.rich_player_2, clash.rich_player_1)
            : (clash.rich_player_1, clash.rich_player_2);
        clash.win = winner.player_id.id;
        if (result is { }) clash.replay_id = BattleRecords.Keep(server, HeadlessBattle.replayOf(setup, result));
        PayBets(server, clash.circle, winner, loser);
        EndCircle(server, clash.circle);

        cs_battle_player_info Side(cs_rich_man_pk_player contestant)
        {
            var player = server.Player(contestant.player_id.id);
            return BattleSetup.PlayerSide(player.Model(), LineUp(player) ?? new());
        }
    }

    /// <summary>Once all of a circle's winners are known, they are paired for the next.</summary>
    void EndCircle(GameServer server, byte circle)
    {
        byte next = (byte)(circle + 1);
        var fought = Clashes.FindAll(c => c.circle == circle);
        if (fought.Exists(c => c.win == 0) || Clashes.Exists(c => c.circle == next) || !server.Tables.g_rich_man_pk_circle_k.ContainsKey(next)) return;
        for (int place = 1; place <= seeds_.Length >> circle; place++) Pair(next, place, Winner(2 * place - 1), Winner(2 * place));
        if (Clashes.Exists(c => c.circle == next)) EndCircle(server, next);

        cs_player_id? Winner(int place) => fought.Find(c => c.pos == place) is { } clash
            ? (clash.win == clash.rich_player_1.player_id.id ? clash.rich_player_1 : clash.rich_player_2).player_id : null;
    }

    sealed class Bets
    {
        public List<(byte Circle, uint On, uint By)> All = [];
    }

    static Bets BetsOf(GameServer server) => server.Store.Get<Bets>("contest-bets");

    void PayBets(GameServer server, byte circle, cs_rich_man_pk_player winner, cs_rich_man_pk_player loser)
    {
        var bets = BetsOf(server).All;
        foreach (var bet in bets.Where(b => b.Circle == circle && (b.On == winner.player_id.id || b.On == loser.player_id.id)).ToList())
        {
            bool hasWon = bet.On == winner.player_id.id;
            var rewards = hasWon ? RwdUtil.RwdId2CSRwds(server.Tables.g_rich_man_pk_circle_k[circle].win_mail_rewards_id) : null;
            string text = hasWon ? "mail_contest_won" : "mail_contest_lost";
            Mailbox.Send(server.Player(bet.By), E_g_mail_type.rich, text + "_title", text + "_content",
                rewards, new cs_mail_value { value = winner.player_id.name });
            bets.Remove(bet);
        }
    }

    [Answers(cs_request_type.rich_man_pk_bet)]
    static void Bet(Player player, cs_rich_man_pk_bet order)
    {
        var (server, contest, model) = (player.Server, Of(player.Server), player.Model());
        Refusal.Unless(model.FuncIsOpen(E_g_function.overlord) && model.isEnoughBetTimes && order.circle > 1);
        var clash = contest.Clashes.Find(c => c.circle == order.circle && c.win == 0
            && (c.rich_player_1.player_id.id == order.bet_player_id || c.rich_player_2.player_id.id == order.bet_player_id));
        Refusal.If(clash is null || Now(server) >= contest.StartOf(server, order.circle), cs_error.rich_circle_timeout);

        var row = server.Tables.g_rich_man_pk_circle_k[order.circle];
        player.PayItem(row.bet_item_id, row.bet_item_cnt);
        player.Did(Deed.ContestBet);
        (clash.rich_player_1.player_id.id == order.bet_player_id ? clash.rich_player_1 : clash.rich_player_2).bet_cnt++;
        BetsOf(server).All.Add((order.circle, order.bet_player_id, player.Id));
        player.State.rich_bet_l.RemoveAll(b => player.IsOver(b.timer));
        player.State.rich_bet_l.Add(new() { circle = order.circle, bet_player_id = order.bet_player_id,
            timer = player.For((long)(contest.StartOf(server, order.circle) - Now(server)).TotalSeconds) });
    }

    [Answers(cs_request_type.rich_man_pk_get_list)]
    static cs_rich_man_pk_bet_count_l BetCounts(Player player) => new()
    {
        l = [.. Of(player.Server).Clashes.SelectMany(c => new[] { c.rich_player_1, c.rich_player_2 }.Where(p => p.player_id.id != 0)
            .Select(p => new cs_rich_man_pk_bet_count { circle = c.circle, player_id = p.player_id.id, bet_cnt = p.bet_cnt }))],
    };

    [Answers(cs_request_type.rich_man_pk_get_clash_list)]
    static cs_rich_man_pk_clash_l Pairings(Player player)
    {
        Hand(player);
        return new() { clash_l = player.State.rich_player_l };
    }

    /// <summary>The client keeps the pairings until there may be news of them.</summary>
    [At(Moment.Login)]
    static void Hand(Player player)
    {
        Advance(player);
        var (server, contest) = (player.Server, Of(player.Server));
        player.State.rich_player_l = contest.Clashes.ConvertAll(StateChanges.Copy);
        var next = contest.Clashes.Find(c => c.win == 0) is { } clash ? contest.StartOf(server, clash.circle) : server.Today.AddDays(1);
        player.State.rich_reset_timer = player.For(Math.Max((long)(next - Now(server)).TotalSeconds, 0) + Minute);
    }

    [Answers(cs_request_type.rich_man_pk_get_ba)]
    static cs_rich_man_pk_ba Heroes(Player player, cs_uint32 whom)
    {
        var contestant = player.Server.Player(whom.value);
        var model = contestant.Model();
        return new()
        {
            player_id = whom.value,
            heros = [.. model.OnLegionHeros.Select(h => new cs_rich_man_pk_hero { id = h.hero_id, level = h.level, stage = h.stage, power = h.power })],
        };
    }
}
