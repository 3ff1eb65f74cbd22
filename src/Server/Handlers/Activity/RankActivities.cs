/*
 * Ranks players and alliances, pays ended periods and shows the rankings. Period ends and payment
 * sums sit in one stored document that all players share, while the rankings by power and level
 * are worked out from the players' states on demand. Settle compares the noted end of each type's
 * period with the running one and pays on a change. It has to run before payments are added or
 * shown, because it also clears the sums of the previous period.
 */
using static Banners.E_g_activity_type;

namespace Banners.Server;

/// <summary>The rankings by power, level, alliance and payments. When a period is over, its ranks are paid by mail, once.</summary>
static class RankActivities
{
    const string Document = "rank-activities";
    const int PaymentsPerPage = 10;

    /// <summary>
    /// Settle goes through these types. A further one needs its own arm in RewardTiers, where the
    /// default means exchange, and a row in g_activity_power_k for its mail and its number of
    /// ranks.
    /// </summary>
    static readonly E_g_activity_type[] types_ = [power_rank, levelUp_rank, anlliance_rank, exchange];

    sealed class RankPeriods
    {
        /// <summary>The end time of each period whose rewards have not been paid yet.</summary>
        public Dictionary<E_g_activity_type, uint> Unpaid = [];

        /// <summary>What each player has paid in the current period of the ranking by payments.</summary>
        public Dictionary<uint, uint> Payments = [];
    }

    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void Update(Player player)
    {
        // Settling first lets the standing below be computed from sums that are already cleared
        // for a new period.
        Settle(player.Server);
        if (!player.IsBot) UpdateStanding(player);
    }

    /// <summary>A period that ended while the server was off is paid at the next login; nobody can have gained a rank since.</summary>
    static void Settle(GameServer server)
    {
        foreach (var type in types_)
        {
            // A missing entry reads as 0, the same value that stands for no running period.
            uint unpaid = server.Store.Peek<RankPeriods>(Document).Unpaid.GetValueOrDefault(type);
            uint running = Calendar.Running(server, type)?.Ends ?? 0;
            // From 0 to 900 a period has begun and its end is only noted; from 900 to 0 it is over
            // and gets paid; from 900 to 1500 the old one is paid and the new one noted in the
            // same pass.
            if (unpaid == running) continue;
            var periods = server.Store.Get<RankPeriods>(Document);
            // Noted before the payout, so that a later call finds both values equal and does not
            // pay again.
            periods.Unpaid[type] = running;
            // A period of the future was begun while the clock was ahead.
            if (unpaid > server.Now) continue;
            if (unpaid != 0) PayRewards(server, type);
            // Cleared only after PayRewards, which still ranks by these sums.
            if (type is exchange) periods.Payments.Clear();
        }
    }

    static void PayRewards(GameServer server, E_g_activity_type type)
    {
        var bands = RewardTiers(server.Tables, type).ToList();
        var mailType = type is exchange ? ActivityExchange.Stat.mail_id : server.Tables.g_activity_power_k[(ushort)type].mail_id;
        cs_mail_value name = new() { is_loc = true, value = server.Tables.g_activity_type_k[(byte)type].name };
        foreach (var (player, rank) in Places(server, type))
        {
            // Bots keep their ranks but get no mail, so the players behind them do not move up. If
            // no band holds the rank, Find returns a tuple of zeros, which the test for Rewards
            // rejects just like a band without a reward.
            if (player.IsBot || bands.Find(b => b.First <= rank && rank <= b.Last) is not { Rewards: not 0 } band) continue;
            Mailbox.Send(player, (E_g_mail_type)mailType, "mail_activity_rank_title", "mail_activity_rank_content", RwdUtil.RwdId2CSRwds(band.Rewards),
                name, new() { value = $"{rank}" });
        }
    }

    static IEnumerable<(ushort First, ushort Last, uint Rewards)> RewardTiers(ServerTables tables, E_g_activity_type type) => type switch
    {
        power_rank => tables.g_power_activity_reward_k.Values.Select(b => (b.min_rank, b.max_rank, b.reward_id)),
        levelUp_rank => tables.g_level_activity_reward_k.Values.Select(b => (b.min_rank, b.max_rank, b.reward_id)),
        anlliance_rank => tables.g_alliance_activity_reward_k.Values.Select(b => (b.min_rank, b.max_rank, b.reward_id)),
        _ => tables.g_exchange_activity_reward_k.Values.Select(b => (b.min_rank, b.max_rank, b.reward_id)),
    };

    /// <summary>All members of an alliance share its rank.</summary>
    static IEnumerable<(Player Player, int Rank)> Places(GameServer server, E_g_activity_type type) => type is anlliance_rank
        ? Alliances.All(server).SelectMany((alliance, i) => alliance.members.Select(member => (server.Player(member.player_id.id), i + 1)))
        : Ranking(server, type).Select((player, i) => (player, i + 1));

    /// <summary>The ranked players, best first.</summary>
    static List<Player> Ranking(GameServer server, E_g_activity_type type)
    {
        // Payers below MinExchange have no rank. Equal sums are ordered by player id, so that the
        // list, a player's own standing and the mails agree on the ranks.
        if (type is exchange)
            return [.. server.Store.Peek<RankPeriods>(Document).Payments.Where(p => p.Value >= ActivityExchange.MinExchange)
                .OrderByDescending(p => p.Value).ThenBy(p => p.Key).Take((int)ActivityExchange.RankCount).Select(p => server.Player(p.Key))];
        return
        [
            .. server.Players.OrderByDescending(p => Score(p.Peek.State)).ThenBy(p => p.Id).Take(server.Tables.g_activity_power_k[(ushort)type].rank_number),
        ];

        // Alliances do not come here, as Places ranks them itself, so the second case means the
        // ranking by level.
        ulong Score(cs_player_state s) => type is power_rank ? s.player_info.power : GameMgr.combineIndex(s.player_info.level, s.player_exp);
    }

    /// <summary>The first page holds the whole ranking.</summary>
    [HandlesRequest(cs_request_type.power_rank_activity, MayRefuse = "alliances have a request of their own")]
    static cs_rank_activity_info ShowRanking(Player player, cs_uint8_double wanted)
    {
        var type = (E_g_activity_type)wanted.value1;
        Refusal.Unless(type is power_rank or levelUp_rank);
        Calendar.RequirePeriod(player, type);
        var ranking = Ranking(player.Server, type);
        return new()
        {
            activityId = wanted.value1,
            player_rank = Row(player, ranking.IndexOf(player)),
            ranks = wanted.value2 <= 1 ? [.. ranking.Select(Row)] : [],
        };

        // IndexOf gives -1 for a player outside the ranking, which becomes rank 0; the best player
        // has index 0 and rank 1.
        static cs_activity_rank Row(Player ranked, int index)
        {
            var info = ranked.Peek.State.player_info;
            uint exp = ranked.Peek.State.player_exp;
            return new() { player_id = info, level = info.level, power = info.power, exp = exp, rank = (ushort)(index + 1) };
        }
    }

    [OnTrackedAction]
    static void CountPayment(Player player, TrackedAction action, uint amount)
    {
        if (action is not TrackedAction.Payment || Calendar.Running(player.Server, exchange) is null) return;
        // If a new period has begun unnoticed, the old sums must be paid and cleared now.
        // Otherwise this payment would join them and be cleared with them later.
        Settle(player.Server);
        var payments = player.Server.Store.Get<RankPeriods>(Document).Payments;
        payments[player.Id] = payments.GetValueOrDefault(player.Id) + amount;
        // One payment can move others down, so everyone online gets a new standing at once.
        foreach (var person in player.Server.Online) UpdateStanding(person);
    }

    /// <summary>
    /// Ranking looks up a player for each id in the sums, so ids of lost players must not stay
    /// there.
    /// </summary>
    [OnLostPlayers]
    static void RemoveLost(GameServer server, Predicate<uint> isLost) => server.Store.Get<RankPeriods>(Document).Payments.RemoveAll(isLost);

    static uint PaidBy(Player player) => player.Server.Store.Peek<RankPeriods>(Document).Payments.GetValueOrDefault(player.Id);

    /// <summary>
    /// The rank is 0 for a player outside the ranking, while self_currency still shows what he
    /// paid, even below the minimum.
    /// </summary>
    static void UpdateStanding(Player player) =>
        player.State.activity_exchange = new() { self_rank = (ushort)(Ranking(player.Server, exchange).IndexOf(player) + 1), self_currency = PaidBy(player) };

    [HandlesRequest(cs_request_type.exchange_activity_rank)]
    static cs_exchange_rank_info ShowPayments(Player player, cs_uint8 page)
    {
        Calendar.RequirePeriod(player, exchange);
        Update(player);
        // Ranks are numbered before the page is cut out, so page 2 skips ten rows and starts with
        // rank 11. Page 0 gives a negative skip, which skips nothing and shows the same rows as
        // page 1.
        var rows = Ranking(player.Server, exchange).Select((ranked, i) => new cs_activity_exchange_rank
        {
            activity_id = (ushort)exchange, player_id = ranked.Peek.State.player_info, exchange_number = PaidBy(ranked), rank = (ushort)(i + 1),
        });
        return new()
        {
            myInfo = new() { rank = player.State.activity_exchange.self_rank, exchange_number = PaidBy(player) },
            playerL = new() { ranks = [.. rows.Skip((page.value - 1) * PaymentsPerPage).Take(PaymentsPerPage)] },
        };
    }

    /// <summary>Fills the ranking by payments: some bots are entered with a cheap pack, which they neither pay nor receive.</summary>
    [BotsDaily]
    static void BotPays(Player bot)
    {
        // On a draw of one in three, the bot is credited with one of the first three packs in
        // table order, or fewer if the table is shorter. Calling CountPayment directly leaves the
        // other counters of payments alone.
        const int CheapPacks = 3, OneIn = 3;
        var random = bot.Server.Random;
        var packs = bot.Server.Tables.g_pay_diamond_real_k;
        if (random.Next(OneIn) == 0) CountPayment(bot, TrackedAction.Payment, packs.GetAt(random.Next(Math.Min(CheapPacks, packs.Count))).Value.diamond_real);
    }
}
