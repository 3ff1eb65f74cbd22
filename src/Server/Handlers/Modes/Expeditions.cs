/*
 * Runs a player's expedition, a chain of battles whose state is kept in player.State.expedition.
 * Begin creates a run and has ExpeditionRivals put a rival into it; Start builds a battle from
 * that rival and the recorded wounds, and Finish writes what is left of both sides back into the
 * run. When no defender remains, Advance unlocks the level's chest and moves to the next level, or
 * sets the index to 0 after the last. ExpeditionLineUp carries the chosen heroes from Start to
 * Finish, so the two must agree on how slots are numbered.
 */
using static Banners.E_g_expedition_battle_type;

namespace Banners.Server;

/// <summary>The expedition. Both sides keep the wounds of every battle that is fought to its end, won or not.</summary>
static class Expeditions
{
    /// <summary>
    /// In raw fixed-point form, like the fury values it is compared with.
    /// </summary>
    static readonly long fullFury_ = FP.Number.fromInt(100).raw;

    /// <summary>The first run is created before the feature unlocks, so that it exists at the moment of the level-up.</summary>
    [On(PlayerEvent.Login)]
    static void BeginFirstRun(Player player)
    {
        // Type 0 means that no run was ever begun, so later logins leave an existing one alone.
        // Without a row for the first easy level nothing is created.
        if (!player.IsBot && player.State.expedition.battle_index.type == 0 && Level(player, (byte)easy, 1) is not null) Begin(player, easy, new());
    }

    static void Begin(Player player, E_g_expedition_battle_type type, cs_timer resetTimer)
    {
        // Replacing the whole state drops the wounds, the rivals already met and the marks for
        // chests; only is_passed_easy is carried over. AssignRival must come afterwards, as it
        // reads the level from the new run and stores the rival there.
        player.State.expedition = new()
        {
            battle_index = new() { type = (byte)type, index = 1 },
            is_passed_easy = player.State.expedition.is_passed_easy,
            reset_timer = resetTimer,
        };
        ExpeditionRivals.AssignRival(player);
    }

    /// <summary>
    /// Null if the table has no such level, which is how Advance recognizes the end of a run.
    /// </summary>
    static g_expedition_battle? Level(Player player, byte type, int index) =>
        player.Server.Tables.g_expedition_battle_k.GetValueOrDefault(GameMgr.combineIndex(type, (uint)index));

    /// <summary>Chests that were earned but left unopened are handed over.</summary>
    [HandlesRequest(cs_request_type.expedition_reset)]
    static void Reset(Player player, cs_uint8 difficulty)
    {
        var type = (E_g_expedition_battle_type)difficulty.value;
        var expedition = player.Model().expeditionState;
        // The value comes from the client as a plain number, so anything but the two known
        // difficulties is refused before canReset is asked.
        Refusal.Unless(type is easy or hard && expedition.canReset(type) is ExpeditionState.E_CanReset.OK);
        // This has to happen before Begin, which discards get_index and is_get_final and with them
        // the claim to the chests.
        foreach (bool isFinal in (bool[])[false, true])
            if (expedition.canGetRwd(isFinal) is ExpeditionState.E_CanGetRwd.OK) OpenBox(player, new() { is_final = (byte)(isFinal ? 1 : 0) });

        var resetTime = player.Server.Today.AddHours(player.Setting(E_g_global_var.expedition_reset_time));
        // Takes today's reset time if it is still ahead, or else tomorrow's. With a setting of 5,
        // a reset 3 hours into the day gets a timer of 2 hours, and one 14 hours into it a timer
        // of 15.
        Begin(player, type, player.TimerUntil(resetTime) is { dur: > 0 } today ? today : player.TimerUntil(resetTime.AddDays(1)));
        player.Track(TrackedAction.ExpeditionReset);
    }

    /// <summary>
    /// The run continues against a weaker rival. On the first level it restarts, because that is how the client interprets that rival's push.
    /// </summary>
    [HandlesRequest(cs_request_type.expedition_diff_down)]
    static void StepDown(Player player)
    {
        var run = player.State.expedition;
        Refusal.Unless(player.Model().expeditionState.canDiffDown is ExpeditionState.E_CanDiffDown.OK);
        // Set before a rival is chosen, because AssignRival takes the range of power from the
        // type. The reset timer is kept in both cases, so stepping down wins no extra time.
        run.battle_index.type = (byte)easy;
        // Past the first level the wounds stay and only the rival changes. Index 0 is a finished
        // run, which needs no rival.
        if (run.battle_index.index == 1) Begin(player, easy, run.reset_timer);
        else if (run.battle_index.index != 0) ExpeditionRivals.AssignRival(player);
    }

    [HandlesRequest(cs_request_type.expedition_battle_start)]
    static cs_battle_field_info Start(Player player, cs_ba lineUp)
    {
        var run = player.State.expedition;
        Refusal.Unless(player.Model().expeditionState.canStart(lineUp) is ExpeditionState.E_CanStart.OK);
        var field = player.Server.Tables.g_battle_k[(ushort)player.Setting(E_g_global_var.expedition_battle_id)];
        var setup = BattleUnderWay.Attack(player, field, E_g_battle_type.expediton, lineUp);
        // The rival as stored in the run: after a lost battle it holds only the legions that
        // survived, with the health and fury that Finish wrote into them.
        setup.def_player = run.rival_battle_player_info;

        // This kind of result lists the survivors.
        setup.data_collection_type = (byte)E_g_battle_data_collect_type.juezhan;
        foreach (var legion in setup.off_player.legions)
        {
            // A hero without a record hasn't fought in this run and enters with the values from
            // the setup.
            if (run.heros.Find(h => h.hero_guid == lineUp.heros[BoxOf(legion)]) is not { } veteran) continue;
            // Limited by the present maximum, which may be lower than the health recorded earlier.
            legion.fp_currentHeroHP = Math.Min(veteran.fp_remain_hp, legion.fp_hp_max);
            // Fury left over is added to what the legion starts with, up to the full amount: 30
            // and 80 give 100, not 110.
            legion.fp_currentFury = Math.Min(legion.fp_currentFury + veteran.fp_remain_fury, fullFury_);
        }

        player.Data.Feature<ExpeditionLineUp>().Heroes = lineUp.heros;
        // The timer's end and the difficulty identify the run. Finish compares them with the run
        // it finds.
        return BattleUnderWay.Begin(player, setup, run.reset_timer.ts, run.battle_index.type);
    }

    [HandlesRequest(cs_request_type.expedition_battle_result)]
    static void Finish(Player player, cs_battle_result reported)
    {
        var battle = BattleUnderWay.Verify(player, reported, E_g_battle_type.expediton);
        var run = player.State.expedition;
        // The player may have reset or stepped down from hard while the battle was under way. Its
        // result then belongs to another run and is ignored without an error, or its wounds would
        // end up in the wrong one.
        bool isSameRun = battle.Subject == run.reset_timer.ts && battle.Part == run.battle_index.type;
        if (!isSameRun) return;

        var placed = player.Data.Feature<ExpeditionLineUp>().Heroes;
        foreach (var legion in battle.Replay.bf_info.off_player.legions)
        {
            ulong guid = placed[BoxOf(legion)];
            // A legion missing from the survivors has fallen. The empty record stores it with zero
            // health and fury, which differs from having no record: that would bring the hero back
            // fresh.
            var left = Survivor(battle.Result.remainInfo_off, legion) ?? new();
            run.heros.Put(new() { hero_guid = guid, fp_remain_hp = left.fp_currentHeroHP, fp_remain_fury = left.fp_currentHeroFury }, h => h.hero_guid == guid);
        }

        var defenders = run.rival_battle_player_info.legions;
        // This edits the run's own list, so the losses last until the next attempt. The fallen
        // must go first, since the loop below relies on finding a survivor for each legion.
        defenders.RemoveAll(legion => Survivor(battle.Result.remainInfo_def, legion) is null);
        foreach (var legion in defenders)
        {
            var left = Survivor(battle.Result.remainInfo_def, legion)!;
            legion.fp_currentHeroHP = left.fp_currentHeroHP;
            legion.fp_currentFury = left.fp_currentHeroFury;
        }

        if (defenders.Count == 0) Advance(player, run);
    }

    static int BoxOf(cs_battle_legion_info legion) => legion.line + legion.line_row * BattleField.LINE_NUM;

    static cs_battle_legion_remainInfo? Survivor(List<cs_battle_legion_remainInfo> survivors, cs_battle_legion_info legion) =>
        survivors.Find(s => s.line == legion.line && s.line_row == legion.line_row);

    static void Advance(Player player, cs_expedition run)
    {
        var at = run.battle_index;
        player.Track(at.type == (byte)easy ? TrackedAction.EasyExpeditionWin : TrackedAction.HardExpeditionWin);
        // Noted before the index moves on, because the chest belongs to the level just won. A
        // level without rewards leaves get_index alone.
        if (Level(player, at.type, at.index)!.rewards_id != 0) run.get_index = at.index;
        // Here at is the run's own battle_index, so this moves the run itself. After level 3 it
        // becomes 4 if the table has that level, and 0 if not.
        at.index = Level(player, at.type, at.index + 1)?.index ?? 0;
        if (at.index != 0) ExpeditionRivals.AssignRival(player);
        else run.is_passed_easy = 1;
    }

    [HandlesRequest(cs_request_type.expedition_get_rwd)]
    static cs_rewards OpenBox(Player player, cs_expedition_get_info box)
    {
        var expedition = player.Model().expeditionState;
        var run = player.State.expedition;
        Refusal.Unless(expedition.canGetRwd(box.is_final == 1) is ExpeditionState.E_CanGetRwd.OK);
        if (box.is_final == 1)
        {
            // Marked as taken before the rewards are handed out, so that canGetRwd can tell it
            // from an unopened one.
            run.is_get_final = 1;
            return player.GrantOrMail(expedition.finalCSRewards);
        }

        // The row must be read before get_index is cleared on the next line; clearing it is what
        // stops the same chest from being opened twice.
        var level = Level(player, run.battle_index.type, run.get_index)!;
        run.get_index = 0;
        int draws = player.Setting(level.is_big == 1 ? E_g_global_var.expedition_big_random_rewards_num : E_g_global_var.expedition_random_rewards_num);
        var extras = Enumerable.Range(0, draws).Select(_ => Draws.From(player, player.Setting(E_g_global_var.rewards_system_id_expedition_battle)));
        // The level's fixed rewards and the random draws are merged into one list, so the player
        // gets a single grant.
        return player.GrantOrMail(RwdUtil.Combine(RwdUtil.RwdId2CSRwds(level.rewards_id), [.. extras.Select(Draws.Reward)]));
    }

    /// <summary>The hero in each slot of the running battle; the setup doesn't identify the heroes.</summary>
    sealed class ExpeditionLineUp
    {
        /// <summary>
        /// Start replaces the list and Finish reads it with BoxOf as the index, so the order of the
        /// slots must be kept.
        /// </summary>
        public List<ulong> Heroes = [];
    }
}
