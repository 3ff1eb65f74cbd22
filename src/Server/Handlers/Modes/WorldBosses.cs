/*
 * Connects one player to the round that all players share. The request handlers first go through
 * Round, which catches the shared round up and then brings the player's phase and cooldown into
 * line with it. RoundToAttack guards Start and Sweep, while Finish and Sweep end in Attack, which
 * sets the cooldown, writes the report, pays and hits the boss. Boss health and ranking scores
 * live in the shared WorldBossRound. The cooldown, the reports and the best scores belong to the
 * player.
 */
namespace Banners.Server;

/// <summary>A player's part in the world boss: attacks, sweeps, the cooldown and the lists.</summary>
static class WorldBosses
{
    const int ReportSeconds = 24 * 3600, TopRanks = 3;

    /// <summary>The player's best score against each boss. It unlocks the sweep, which yields a fraction of it.</summary>
    sealed class WorldBossRecords
    {
        /// <summary>
        /// Keyed by boss id. Finish raises an entry when a battle beats it; a sweep only reads it.
        /// </summary>
        public Dictionary<byte, uint> Best = [];
    }

    /// <summary>No push removes a report, so old ones go only here.</summary>
    [On(PlayerEvent.Login)]
    static void DropOldReports(Player player) => player.State.worldBoss_reports.reports.RemoveAll(report => player.IsOver(report.timer));

    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void Update(Player player)
    {
        // Called for its effects on the player's state. The count is tested first because Round
        // throws a refusal when the table has no bosses.
        if (!player.IsBot && player.Server.Tables.g_world_boss_k.Count > 0) Round(player);
    }

    /// <summary>The round as it is now. The player's record follows it: each round begins without a cooldown, at the lowest price.</summary>
    static WorldBossRound Round(Player player)
    {
        Refusal.If(player.Server.Tables.g_world_boss_k.Count == 0, cs_error.function_not_open);
        var round = WorldBossRounds.Current(player.Server);
        var state = player.State;
        state.worldBoss_state = WorldBossRounds.Phase(player.Server, round);
        // A cooldown that began before this round is dropped together with its count of attacks.
        // Testing times first avoids replacing a record that is already blank.
        if (state.worldBoss_times.times != 0 && state.worldBoss_times.timer.ts < round.Start) state.worldBoss_times = new();
        return round;
    }

    [HandlesRequest(cs_request_type.worldBoss_state)]
    static cs_worldBoss_state Show(Player player)
    {
        var round = Round(player);
        var phase = player.State.worldBoss_state;
        var ranking = round.Ranking();
        var best = player.Data.Feature<WorldBossRecords>().Best;
        // Copies, because is_sweep differs from player to player while the round's bosses are
        // shared.
        var bosses = round.Bosses.ConvertAll(StateChanges.Copy);
        foreach (var boss in bosses) boss.is_sweep = best.ContainsKey(boss.id);
        return new()
        {
            is_open = phase.activity_is_open,
            state = phase.isOpen ? cs_worldBoss_status.start : cs_worldBoss_status.end,
            timer = phase.timer,
            dur = round.End - round.Start,
            bosses = bosses,
            top_three = [.. ranking.Take(TopRanks).Select(Row)],
            luckyList = round.Lucky.ConvertAll(Row),
            mine = Row(player.Id),
        };

        // A player without a score is not in the ranking: IndexOf gives -1, which ScoreRow turns
        // into rank 0.
        cs_worldBoss_player_score Row(uint id) => ScoreRow(player.Server, round, id, ranking.IndexOf(id));
    }

    [HandlesRequest(cs_request_type.worldBoss_rank_list)]
    static cs_worldBoss_rank_list ShowRanks(Player player)
    {
        var round = Round(player);
        var shown = round.Ranking().Take(player.Setting(E_g_global_var.world_boss_top_rank_num));
        return new() { list = [.. shown.Select((id, index) => ScoreRow(player.Server, round, id, index))] };
    }

    static cs_worldBoss_player_score ScoreRow(GameServer server, WorldBossRound round, uint id, int index) =>
        new() { player_id = server.Player(id).Peek.State.player_info, score = round.Scores.GetValueOrDefault(id), rank = (uint)(index + 1) };

    [HandlesRequest(cs_request_type.worldBoss_battle_start, MayRefuse = "the boss may have fallen, or the round be over")]
    static cs_battle_field_info Start(Player player, cs_worldBoss_battle_start order)
    {
        var round = RoundToAttack(player, order.boss_id);
        var battle = player.Server.Tables.g_battle_k[player.Server.Tables.g_world_boss_k[order.boss_id].battle_id];
        var setup = BattleUnderWay.Attack(player, battle, E_g_battle_type.worldBoss, order.battleArray);
        player.State.bas.Put(order.battleArray, b => b.type == order.battleArray.type);
        // The round's start is stored as the battle's part, so that Finish can tell whether the
        // same round is still on.
        return BattleUnderWay.Begin(player, setup, order.boss_id, round.Start);
    }

    [HandlesRequest(cs_request_type.worldBoss_battle_result)]
    static cs_worldBoss_battle_result Finish(Player player, cs_battle_result reported)
    {
        var battle = BattleUnderWay.Verify(player, reported, E_g_battle_type.worldBoss);
        // This may already be a later round than the one in which the battle began, hence the
        // comparison with Part below.
        var round = Round(player);
        var boss = player.Server.Tables.g_world_boss_k[(byte)battle.Subject];
        uint score = (uint)battle.Result.data1.kill_legion_num * player.Server.Tables.g_battle_k[boss.battle_id].data_collect_value0;
        var best = player.Data.Feature<WorldBossRecords>().Best;
        // A personal best counts even if the round ended during the battle.
        if (score > best.GetValueOrDefault(boss.id)) best[boss.id] = score;
        // Null tells Attack that the hit came too late, because the round is over or another has
        // begun.
        return Attack(player, boss, score, battle.Part == round.Start && round.IsOpen(player.Server.Now) ? round : null);
    }

    [HandlesRequest(cs_request_type.worldBoss_battle_sweep, MayRefuse = "the boss may have fallen, or the round be over")]
    static cs_worldBoss_battle_result Sweep(Player player, cs_uint8 bossId)
    {
        var round = RoundToAttack(player, bossId.value);
        var settings = player.Server.Tables.g_global_var_k;
        // Without a battle on record against this boss there is nothing to take a share of.
        Refusal.Unless(player.Data.Feature<WorldBossRecords>().Best.TryGetValue(bossId.value, out uint best));
        // The share is drawn evenly between the two settings. With 0.25 and 0.75 and a draw of 0.5
        // it is 0.5, so a best of 1000 sweeps for 500.
        float share = float.Lerp(settings[(ushort)E_g_global_var.world_boss_sweep_down].val_float,
            settings[(ushort)E_g_global_var.world_boss_sweep_up].val_float, player.Server.Random.NextSingle());

        // A battle left open would otherwise be reported during the sweep's cooldown.
        if (player.Data.Feature<BattleUnderWay>() is { Type: E_g_battle_type.worldBoss } open) open.Setup = [];
        return Attack(player, player.Server.Tables.g_world_boss_k[bossId.value], (uint)(best * share), round);
    }

    static WorldBossRound RoundToAttack(Player player, byte bossId)
    {
        // Must come first: it refreshes the round and the cooldown on which the checks below
        // depend.
        var round = Round(player);
        Refusal.Unless(round.IsOpen(player.Server.Now), cs_error.worldBoss_finished);
        // Tested before the next line, which would also refuse a fallen boss but with the general
        // error. What remains for that line is a boss whose turn has not come, or a refusal by the
        // player's model.
        Refusal.If(round.Bosses.Exists(boss => boss.id == bossId && boss.surplus_score == 0), cs_error.worldBoss_is_killed);
        Refusal.Unless(round.Current()?.id == bossId && player.Model().worldBosses.attackRefusal(null) is null);
        return round;
    }

    /// <param name="round">Null when it ended during the battle: the attack is paid, but no longer ranked.</param>
    static cs_worldBoss_battle_result Attack(Player player, g_world_boss boss, uint score, WorldBossRound? round)
    {
        var state = player.State;
        var server = player.Server;
        player.Track(TrackedAction.WorldBossBattle);
        if (round is not null)
        {
            // The count stops at 255 instead of wrapping to 0. It is the key for the cooldown's
            // length, so the table needs a row for each count that can be reached.
            byte times = (byte)Math.Min(state.worldBoss_times.times + 1, byte.MaxValue);
            state.worldBoss_times = new() { times = times, timer = player.TimerFor(server.Tables.g_world_boss_times_k[times].duration) };
        }

        // Too low a score brings no report, reward or ranking, yet the cooldown set above stands.
        if (score < player.Setting(E_g_global_var.world_boss_score_min)) return new();
        player.Track(TrackedAction.WorldBossDamage, score);

        // Pushes identify reports by their time.
        var reports = state.worldBoss_reports.reports;
        // If the last report has time 1000 and it is still 1000, this one gets 1001. That relies
        // on new reports being appended, so that the last one is the latest.
        uint time = Math.Max(server.Now, reports.Count == 0 ? 0 : reports[^1].timer.ts + 1);
        reports.Add(new() { boss_id = boss.id, score = round is null ? 0 : score, timer = new() { ts = time, dur = ReportSeconds } });

        var result = new cs_worldBoss_battle_result { battle_rwd = player.GrantOrMail(RwdUtil.RwdId2CSRwds(boss.battle_reward_id)) };
        // Hit changes the shared round, so it must run exactly once for a ranked attack. It is
        // true only for the killing blow, which earns the second reward.
        if (round is null || !round.Hit(state.player_info, boss.id, score, server.Now)) return result;
        result.kill_rwd = player.GrantOrMail(RwdUtil.RwdId2CSRwds(boss.kill_boss_rwd_id));
        // A kill opens the next boss or ends the round. In the latter case the first update
        // settles it, and each human player online gets the new phase at once.
        foreach (var person in server.Online) Update(person);
        return result;
    }

    [HandlesRequest(cs_request_type.worldBoss_remove_times_dur)]
    static void EndCoolDown(Player player)
    {
        Round(player);
        // Fetched after Round, which may have put a new record in place; an older reference would
        // change a discarded one.
        var coolDown = player.State.worldBoss_times.timer;
        var price = player.Model().worldBosses.removePrice;
        Refusal.If(player.IsOver(coolDown));
        player.PayWithFallback((E_g_res_type)price.need_res_type, price.need_res_num);
        // Only the waiting time goes. The count of attacks stays, so the next attack still uses
        // the following row of the cooldown table.
        coolDown.dur = 0;
    }
}
