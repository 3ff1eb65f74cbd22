using static Banners.E_g_global_var;

namespace Banners.Server;

/// <summary>
/// A player's stay on a battlefield. He commands the first battle himself; after a victory the survivors fight on by themselves, with
/// their wounds, until they fail to win or have won ten times. He keeps the battlefield until he has collected the score.
/// </summary>
sealed class CampWarSeries
{
    /// <summary>The rival of the battle that he commands, from entering the battlefield to the report of the result.</summary>
    public cs_jueZhan_rival_info? Rival;

    public bool IsCommanding;

    /// <summary>The survivors, while they fight on.</summary>
    public cs_battle_player_info? Army;

    /// <summary>When the wait for the player ends, or when the army fights next.</summary>
    public uint Due;

    public List<cs_jueZhan_reward> Battles = [];

    /// <summary>How often his camp had lost the battlefield when the war ended. It lowers the score that he hasn't collected.</summary>
    public byte LostDays;

    public static CampWarSeries Of(Player player) => player.Data.Feature<CampWarSeries>();

    [HandlesRequest(cs_request_type.jueZhan_participate, MayRefuse = "he may be on a battlefield already")]
    static cs_jueZhan_rival_info Participate(Player player, cs_uint8_double order)
    {
        var (war, fighter) = CampWarRequests.RequireFighter(player);
        var info = player.State.jueZhan_info;
        var series = Of(player);
        Refusal.Unless(fighter.Field == 0 && CampWar.Fields(player.Server).Contains(order.value1));
        Refusal.Unless(war.Battlefield(player.Server, order.value1).state is cs_jueZhan_state.open);
        Refusal.If(player.Energy(E_g_energy_type.jueZhan) < JuezhanPlayerState.NeedEnergy(order.value2 != 0));

        fighter.Field = info.battlefield_id = order.value1;
        info.is_fully = order.value2 != 0;
        series.Rival = CampWarRivals.Draw(player, war, battleNumber: 1);
        series.Wait(player, player.Setting(jueZhan_participate_max_dur));
        CampWarFeed.PushNews(player.Server, war, war.News(E_g_jueZhan_msg.juezhan_msg_jinJun, player));
        return series.Rival;
    }

    [HandlesRequest(cs_request_type.jueZhan_retreat, MayRefuse = "the battle may have begun")]
    static void Retreat(Player player)
    {
        Refusal.If(Of(player).IsCommanding || Of(player).Battles.Count > 0);
        Leave(player);
    }

    [HandlesRequest(cs_request_type.jueZhan_battle_start, MayRefuse = "he may have waited too long")]
    static cs_jueZhan_battle_info Start(Player player, cs_jueZhan_battle_start order)
    {
        CampWarRequests.RequireFighter(player);
        var series = Of(player);
        Refusal.If(series.Rival is null || series.IsCommanding, cs_error.battle_timeout);
        player.PayEnergy(E_g_energy_type.jueZhan, (uint)JuezhanPlayerState.NeedEnergy(order.isFully));
        player.State.jueZhan_info.is_fully = order.isFully;

        var setup = BattleUnderWay.Attack(player, Rivalry.Field(player.Server, jueZhan_battle_id), E_g_battle_type.arena, order.battleArray);
        setup.def_player = series.Rival.player_info;
        player.State.bas.Put(order.battleArray, b => b.type == order.battleArray.type);
        series.IsCommanding = true;
        series.Wait(player, player.Setting(jueZhan_battle_dur));

        // A replay of the type juezhan casts for both sides, so it would not repeat the player's orders. The setup that is kept for the check and the replay
        // has the arena's type instead; the simulation does not differ otherwise.
        BattleUnderWay.Begin(player, setup, subject: 0);
        setup.battle_type = (byte)E_g_battle_type.juezhan;
        return new() { rival_type = series.Rival.type, info = setup };
    }

    [HandlesRequest(cs_request_type.jueZhan_battle_result, MayRefuse = "the battle may have timed out")]
    static void Finish(Player player, cs_battle_result reported)
    {
        CampWarRequests.Current(player);
        var series = Of(player);
        Refusal.Unless(series.IsCommanding, cs_error.battle_timeout);
        var battle = BattleUnderWay.Verify(player, reported, E_g_battle_type.arena);
        series.Record(player, series.Rival!, battle.Result, battle.Replay);
    }

    void Wait(Player player, int seconds)
    {
        uint due = player.Server.Now + (uint)seconds;
        Due = due;
        player.Server.After(seconds + 0.5, () =>
        {
            // A later wait replaces this one. Otherwise, after a jump of the date, the wait for the battle's beginning would end the battle.
            if (Of(player).Due == due) Advance(player);
        });
    }

    /// <summary>
    /// A client whose link broke in the battle reports it right after the login, also if the date was changed meanwhile; without a report it is lost. The next
    /// battle of an army is never far, unless the clock was ahead.
    /// </summary>
    [On(PlayerEvent.Login)]
    static void OnLogin(Player player)
    {
        if (player.State.jueZhan_info.battlefield_id == 0) return;
        var series = Of(player);
        uint soon = player.Server.Now + (uint)player.Setting(juezhan_each_battle_dur);
        series.Due = series.IsCommanding ? soon : series.Rival is null ? Math.Min(series.Due, soon) : 0;
        player.Server.After(0, () => Advance(player));
    }

    /// <summary>Does what is due, one battle at a time.</summary>
    static void Advance(Player player)
    {
        var war = CampWarRequests.Current(player);
        var series = Of(player);
        if (series.Rival is null && series.Army is null) return;
        if (player.Server.Now < series.Due) player.Server.After(series.Due - player.Server.Now + 0.5, () => Advance(player));
        else if (series.Army is not null) series.FightNext(player, war);
        else if (series.IsCommanding) series.Record(player, series.Rival!, new() { type = cs_battle_result_type.def_win }, replay: null);
        else Leave(player);
    }

    void FightNext(Player player, CampWar war)
    {
        int fought = Battles.Count;
        var rival = CampWarRivals.Draw(player, war, fought + 1);
        var setup = Rivalry.AutoBattleSetup(player.Server, jueZhan_battle_id, E_g_battle_type.juezhan, StateChanges.Copy(Army!), rival.player_info);
        player.Server.Fight(setup, result =>
        {
            // Meanwhile the war may have ended, or a new login may have fought the same battle.
            CampWarRequests.Current(player);
            if (Of(player) is { Army: not null } series && series.Battles.Count == fought)
                series.Record(player, rival, result ?? new(), new() { bf_info = setup });
        });
    }

    /// <summary>Scores a battle, reports it, and lets the army go on or ends the series.</summary>
    void Record(Player player, cs_jueZhan_rival_info rival, cs_battle_result result, cs_battle_replay_info? replay)
    {
        var server = player.Server;
        var war = CampWar.Of(player.Server);
        var info = player.State.jueZhan_info;
        var fighter = war.Fighters[player.Id];
        var model = player.Model();
        bool isWon = Rivalry.IsWon(result);
        uint rivalId = rival.player_info.player_id;
        var person = rival.type is cs_juezhan_rival_type.player && server.Exists(rivalId) ? server.Player(rivalId) : null;
        var battle = new cs_jueZhan_reward
        {
            result = isWon ? cs_jueZhan_battle_type.win : result.type is cs_battle_result_type.def_win ? cs_jueZhan_battle_type.fail
                : cs_jueZhan_battle_type.draw,
            is_doubleTime = model.jueZhanMgrState.IsDoubleTime,
            replay_id = replay is null ? 0 : BattleRecords.Save(server, BattleRecords.Mode.CampWar, replay),
            rival_type = rival.type,
            rival_id = rival.type is cs_juezhan_rival_type.npc ? rival.battle_id : rival.player_info.player_id,
            rival_name = rival.player_info.name,
            rival_camp = CampWar.Enemy(server, fighter.Camp),
        };
        Battles.Add(battle);
        uint points = battle.result is cs_jueZhan_battle_type.fail
            ? 0
            : new JueZhanBattleReward((byte)Battles.Count, battle).GetTotalScore(model.jueZhanPlayer);
        battle.score = points;
        war.Count(fighter, isWon, points);
        info.score = fighter.Sum();
        info.score_list = [.. CampWar.Fields(server).Select(field => new cs_jueZhan_battlefield_score { id = field, score = fighter.Sum(field: field) })];
        Report(player, battle, result.type, rival, person);
        CampWarFeed.PushNews(server, war, war.BattleNews(player, isWon, person));

        bool wasLate = Army is not null && server.Now > Due + player.Setting(juezhan_each_battle_dur);
        Rival = null;
        IsCommanding = false;
        Army = isWon && Battles.Count < CampWar.LongestSeries ? Survivors(replay!.bf_info.off_player, result) : null;
        info.is_rwds = Army is null;
        // The client shows him as fighting while this timer runs. Only the end of the series stops it.
        info.battle_timer = Army is null ? new() : player.TimerFor(PlayerState.dayS);
        if (Army is null) return;
        if (wasLate) server.After(0, () => Advance(player));
        else Wait(player, player.Setting(juezhan_each_battle_dur));
    }

    static cs_battle_player_info Survivors(cs_battle_player_info before, cs_battle_result result)
    {
        var army = StateChanges.Copy(before);
        army.legions.RemoveAll(legion => Remains(legion) is null);
        foreach (var legion in army.legions) legion.fp_currentHeroHP = Remains(legion)!.fp_currentHeroHP;
        return army;

        cs_battle_legion_remainInfo? Remains(cs_battle_legion_info legion) =>
            result.remainInfo_off.Find(r => r.line == legion.line && r.line_row == legion.line_row);
    }

    void Report(Player player, cs_jueZhan_reward battle, cs_battle_result_type outcome, cs_jueZhan_rival_info rival, Player? person)
    {
        var server = player.Server;
        var rivalId = person is null ? new() : Rivalry.CopyPlayerInfo(person);
        bool isWon = battle.result is cs_jueZhan_battle_type.win;
        var report = new cs_jueZhan_report
        {
            player_id = rivalId, rival_type = (byte)battle.rival_type, rival_id = battle.rival_id, rival_camp_id = battle.rival_camp,
            type = outcome, replay_id = battle.replay_id, is_win = isWon, day = player.State.jueZhan_list.cur_day, ts = server.Now,
        };
        Rivalry.AddReport(player.State.jueZhan_reports.reports, report, player.Setting(jueZhan_report_max_num));
        player.Push(cs_s_push_type.jueZhan_report_add, report);
        player.PushLast(cs_s_push_type.juezhan_battele_result, new cs_juezhan_battele_result
        {
            rival_Id = rivalId, rival_type = (byte)battle.rival_type, is_win = isWon, ts = server.Now, icon = rival.player_info.icon,
            winTimes = (byte)Battles.Count(b => b.result is cs_jueZhan_battle_type.win),
        });
    }

    /// <summary>A player who opens the score sheet is back on the map, so an unreported battle counts as lost.</summary>
    [HandlesRequest(cs_request_type.jueZhan_battle_reward_show)]
    static cs_jueZhan_rwds Show(Player player)
    {
        CampWarRequests.Current(player);
        var series = Of(player);
        if (series.Rival is { } rival) series.Record(player, rival, new() { type = cs_battle_result_type.def_win }, replay: null);
        return new() { rwds = series.Battles };
    }

    [HandlesRequest(cs_request_type.jueZhan_battle_reward_get, MayRefuse = "the war may have ended")]
    static void Collect(Player player)
    {
        var war = CampWarRequests.Current(player);
        var info = player.State.jueZhan_info;
        Refusal.Unless(info.is_rwds);
        float lineTimes = new JueZhanBattleField(war.Battlefield(player.Server, info.battlefield_id)).camps[info.camp_id].lineTimes;
        player.Receive(E_g_res_type.jueZhan_coin, Coins(player, lineTimes));
        Leave(player);
    }

    static uint Coins(Player player, float lineTimes) =>
        new juezhanBattleRewards(new() { rwds = Of(player).Battles }).GetFinalScore(player.Model().jueZhanPlayer, lineTimes);

    static void Leave(Player player)
    {
        player.Data.Features.Remove(nameof(CampWarSeries));
        var info = player.State.jueZhan_info;
        info.battlefield_id = 0;
        info.is_fully = info.is_rwds = false;
        info.battle_timer = new();
        if (!CampWar.Of(player.Server).Fighters.TryGetValue(player.Id, out var fighter)) return;
        fighter.Field = 0;
        fighter.Streak = 0;
    }

    /// <summary>The war that he had joined is over. A score that he has not collected comes by mail.</summary>
    public static void EndWar(Player player)
    {
        if (Coins(player, new JueZhanBattleFieldCampState(new() { fail_times = Of(player).LostDays }).lineTimes) is > 0 and var coins)
            Mailbox.Send(player, E_g_mail_type.jueZhan, "mail_juezhan_left_title", "mail_juezhan_left_content",
                RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.resource, (uint)E_g_res_type.jueZhan_coin, coins));
        Leave(player);
        player.State.jueZhan_info = new();
        player.State.jueZhan_reports.reports.Clear();
    }
}
