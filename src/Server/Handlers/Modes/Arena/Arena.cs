/*
 * Runs arena fights between a player and the defence line-up of another. Rivals and the queries
 * show whom he may attack; Start and Revenge check the rival or the report and meet in Begin,
 * which marks the attack on the ArenaLadder and opens the battle. Finish or Quit closes it, and
 * both go through Settle, which lifts the mark, moves the ranks and writes the reports.
 * AttackPerson takes the same way for bots, with a fight the server plays itself. Ranks count from
 * 1, and 0 means not on the ladder.
 */
using static Banners.E_g_global_var;

namespace Banners.Server;

/// <summary>The arena's requests: rivals, attacks and revenge. A rival is the defence line-up of another player.</summary>
static class Arena
{
    /// <summary>The top ranks, some within the player's reach, and his own row. At the very top those below him fill the list.</summary>
    [HandlesRequest(cs_request_type.arena_rivals_refresh)]
    static cs_arena_rank_list Rivals(Player player)
    {
        var server = player.Server;
        var ladder = ArenaLadder.Of(player.Server);
        int own = (int)ladder.RankOf(player), top = player.Setting(arena_rivals_top_num);
        Refusal.If(own == 0);

        var others = Enumerable.Range(1, ladder.Holders.Count).Where(rank => rank > top && rank != own).ToList();
        // The rank directly above gets the key -1 and random keys are never negative, so he is
        // always offered first. The others within reach follow in random order.
        var above = others.Where(rank => rank < own && rank >= BestAttackableRank(player, own)).OrderBy(rank => rank == own - 1 ? -1 : server.Random.Next());
        // Take fills from the ranks above first; those below, nearest first, only get what room is
        // left.
        var offered = above.Concat(others.Where(rank => rank > own)).Take(player.Setting(arena_rivals_count));
        // Union drops duplicates, which matters when the player himself is among the top ranks.
        var ranks = Enumerable.Range(1, Math.Min(top, ladder.Holders.Count)).Union(offered).Union([own]).Order();
        return new() { rank_list = [.. ranks.Select(rank => Row(server.Player(ladder.Holders[rank - 1]), rank))] };
    }

    /// <summary>The best rank that can be attacked in one step, the top ranks aside.</summary>
    static int BestAttackableRank(Player player, int rank) => Math.Min(rank * 3 / 4, rank - player.Setting(arena_rivals_count));

    static cs_arena_rank Row(Player holder, int rank)
    {
        var defence = BattleArrays.FullLineUp(holder, cs_ba_type.defensive);
        return new() { player_id = Defender(holder, defence.powers), rank = (uint)rank, heros = defence.heros, powers = defence.powers };
    }

    /// <summary>His power is that of the line-up that defends, which may be another than he attacks with.</summary>
    static cs_player_id Defender(Player holder, IEnumerable<uint> powers)
    {
        var defender = Rivalry.CopyPlayerInfo(holder);
        defender.power = (uint)powers.Sum(power => power);
        return defender;
    }

    /// <summary>
    /// Yields null for a place without a hero instead of skipping it, so that the positions of the
    /// line-up survive.
    /// </summary>
    static List<cs_hero?> Defenders(cs_player_state state) =>
        Rivalry.LineUp(state, cs_ba_type.defensive).heros.ConvertAll(guid => state.heros.Find(h => h.guid == guid));

    [HandlesRequest(cs_request_type.arena_query_rival, MayRefuse = "the rival may be busy or have moved")]
    static cs_arena_desc Query(Player player, cs_uint32_double rival) => Describe(RivalAt(player, rival.value1, rival.value2));

    static Player RivalAt(Player player, uint id, uint rank)
    {
        var rival = player.Server.Player(id);
        var ladder = ArenaLadder.Of(player.Server);
        var model = player.Model();
        Refusal.Unless(model.FuncIsOpen(E_g_function.arena) && rival != player && ladder.RankOf(player) != 0 && rank != 0);
        // Top ranks follow their own rule. For the rest only the better side is limited, so a
        // rival below the player is always in reach.
        bool isInReach = rank <= model.arenaState.topRivalNum
            ? model.arenaState.canChallengeTopRival
            : rank >= BestAttackableRank(player, (int)ladder.RankOf(player));
        // The client's rival list is stale in both cases: the rival has moved, or the player has dropped.
        Refusal.Unless(ladder.RankOf(rival) == rank && isInReach, cs_error.arena_rank_changed);
        Refusal.If(ladder.IsUnderAttack(rival, player), cs_error.rival_under_attack);
        return rival;
    }

    static cs_arena_desc Describe(Player rival)
    {
        var model = rival.Model();
        var defenders = Defenders(rival.State);
        // Empty places add no power, but they keep an empty entry in both heros and tips, so the
        // two lists stay aligned by position.
        return new()
        {
            rivalPlayerId = Defender(rival, defenders.OfType<cs_hero>().Select(hero => model.heroStates[hero.guid]!.power)),
            heros = defenders.ConvertAll(hero => hero ?? new()),
            tips = new() { tips = defenders.ConvertAll(hero => hero is null ? new() : Rivalry.Tips(model.heroStates[hero.guid]!)) },
        };
    }

    [HandlesRequest(cs_request_type.arena_battle_start, MayRefuse = "the rival may be busy or have moved")]
    static cs_battle_field_info Start(Player player, cs_arena_battle_start order) =>
        Begin(player, RivalAt(player, order.rival, order.rank), order.battleArray, E_g_battle_type.arena);

    [HandlesRequest(cs_request_type.arena_query_revenge_rival)]
    static cs_arena_desc QueryRevenge(Player player, cs_ulong report) =>
        Describe(player.Server.Player(RequireOpenReport(player, report.ul).rival_player_id.id));

    [HandlesRequest(cs_request_type.arena_revenge, MayRefuse = "the rival may be busy, and the client checks neither energy nor line-up")]
    static cs_battle_field_info Revenge(Player player, cs_arena_revenge order)
    {
        var report = RequireOpenReport(player, order.guid);
        // Closes the report, since RequireOpenReport accepts only those without this mark: one
        // lost defence allows one revenge.
        report.isRevenge = true;
        return Begin(player, player.Server.Player(report.rival_player_id.id), order.battleArray, E_g_battle_type.arena_revenge, report.guid);
    }

    /// <summary>
    /// The reports are those of the player's defences, so win false means that the rival beat him.
    /// A missing report fails the pattern as well.
    /// </summary>
    static cs_arena_report RequireOpenReport(Player player, ulong guid)
    {
        var report = player.State.arena_dfn_reports.Find(r => r.guid == guid);
        Refusal.Unless(report is { win: false, isRevenge: false } && player.Model().FuncIsOpen(E_g_function.arena), cs_error.arena_rival_not_attack);
        return report;
    }

    /// <summary>
    /// Shared by Start and Revenge, which must have checked the rival already. The line-up used
    /// replaces the saved one of the same type. The rival's id goes into the battle and comes back
    /// as its subject when it ends; revenged stays 0 for an ordinary attack.
    /// </summary>
    static cs_battle_field_info Begin(Player player, Player rival, cs_ba lineUp, E_g_battle_type type, ulong revenged = 0)
    {
        var setup = BattleUnderWay.Attack(player, Rivalry.Field(player.Server, arena_battle_id), type, lineUp);
        setup.def_player = Rivalry.Side(rival, cs_ba_type.defensive);
        ArenaLadder.Of(player.Server).BeginAttack(player, rival, revenged);
        player.PayEnergy(E_g_energy_type.pvp, (uint)player.Setting(arena_need_energy_num));
        player.State.bas.Put(lineUp, b => b.type == lineUp.type);
        player.Track(TrackedAction.ArenaBattle);
        return BattleUnderWay.Begin(player, setup, rival.Id);
    }

    [HandlesRequest(cs_request_type.arena_battle_result, MayRefuse = "the battle may have timed out")]
    static cs_arena_battle_result Finish(Player player, cs_battle_result reported)
    {
        var battle = BattleUnderWay.Verify(player, reported, E_g_battle_type.arena, E_g_battle_type.arena_revenge);
        // Must be read before Settle, which can improve the record.
        uint formerBest = player.State.arena_rank.highest_rank;
        uint climbed = Settle(player, player.Server.Player(battle.Subject), battle.IsWon, battle.Replay);

        // Only places beyond the best rank so far earn diamonds: from a best of 50 to 42 makes 8,
        // which at 10 diamonds a place gives 80. A climb that stays behind the old record gives
        // none.
        uint beyondBest = formerBest - player.State.arena_rank.highest_rank;
        uint prize = beyondBest * (uint)player.Setting(arena_rank_upgrade_rwd_diamond_cnt);
        var record = prize == 0 ? new() : player.GrantOrMail(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.resource, (uint)E_g_res_type.diamond, prize));
        return new()
        {
            rewards = player.GrantOrMail(Rivalry.Rewards(player, battle.IsWon ? arena_battle_win_rwd_id : arena_battle_failed_rwd_id)),
            rank = new() { rank = (int)climbed, highest_rank = beyondBest, rwds = record },
        };
    }

    /// <summary>Counts as a defeat, without a replay or a reward.</summary>
    [HandlesRequest(cs_request_type.arena_battle_quit, MayRefuse = "the battle may have timed out")]
    static void Quit(Player player)
    {
        var (_, rival, _) = BattleUnderWay.End(player, E_g_battle_type.arena, E_g_battle_type.arena_revenge);
        Settle(player, player.Server.Player(rival), isWon: false, replay: null);
    }

    /// <summary>Moves the ranks and writes both reports. Returns how far the attacker has climbed.</summary>
    static uint Settle(Player attacker, Player defender, bool isWon, cs_battle_replay_info? replay)
    {
        var server = attacker.Server;
        var ladder = ArenaLadder.Of(attacker.Server);
        ladder.EndAttack(attacker);
        // The ranks move before the reports are written, so each report shows its reader's new
        // rank. A defeat moves nobody.
        uint moved = isWon ? ladder.Overtake(attacker, defender) : 0;
        // Saved once and shared by both reports; 0 stands for no replay.
        ulong replayId = replay is null ? 0 : BattleRecords.Save(server, BattleRecords.Mode.Arena, replay);
        Report(attacker, attacker.State.arena_atk_reports, arena_atk_report_max_count, defender, isWon);
        Report(defender, defender.State.arena_dfn_reports, arena_dfn_report_max_count, attacker, !isWon);
        return moved;

        // The same number of places goes into both reports, and win tells the reader which way he
        // moved. Bots get no report.
        void Report(Player reader, List<cs_arena_report> reports, E_g_global_var limit, Player other, bool hasWon)
        {
            if (reader.IsBot) return;
            var report = new cs_arena_report
            {
                guid = reader.NewGuid(), rival_player_id = Rivalry.CopyPlayerInfo(other), win = hasWon,
                rank = ladder.RankOf(reader), change_rank = moved, ts = server.Now, replay_id = replayId,
            };
            Rivalry.AddReport(reports, report, reader.Setting(limit));
        }
    }

    /// <summary>The attacker is a bot who has the human player's rank within reach and a chance to win it, or else one of about his level.</summary>
    [BotsDaily(Needs = E_g_function.arena)]
    static void AttackPerson(Player nearBot, Player person)
    {
        var server = person.Server;
        var ladder = ArenaLadder.Of(person.Server);
        int rank = (int)ladder.RankOf(person);
        Refusal.If(rank == 0);
        // Skip(rank) passes over the person and all above, so index i stands for rank + 1 + i. For
        // a person at rank 30 and a count of 5, bots down to rank 41 qualify, as 41 * 3 / 4 is 30,
        // while 42 gives 31.
        var below = ladder.Holders.Skip(rank).Where((id, i) => Bots.IsBot(id) && BestAttackableRank(person, rank + 1 + i) <= rank).Select(server.Player);
        // The strongest bot with at least 80 percent of the person's power is taken, so 800
        // against 1000 is enough. If none qualifies, nearBot attacks.
        var bot = below.Where(b => b.Peek.State.player_info.power >= 0.8 * person.State.player_info.power)
            .MaxBy(b => b.Peek.State.player_info.power) ?? nearBot;

        // Marked before the fight, as in Begin; Settle in the callback lifts the mark again.
        ladder.BeginAttack(bot, person);
        var setup = Rivalry.AutoBattleSetup(server, arena_battle_id, E_g_battle_type.rob,
            Rivalry.Side(bot, cs_ba_type.offensive), Rivalry.Side(person, cs_ba_type.defensive));
        server.Fight(setup, result => Settle(bot, person, Rivalry.IsWon(result), new() { bf_info = setup }));
    }
}
