using Banners.Server;

namespace Banners.Tools;

public sealed class RivalsTests
{
    static cs_battle_field_info Attack(Player player, cs_arena_rank rival) => player.Request<cs_battle_field_info>(cs_request_type.arena_battle_start,
        new cs_arena_battle_start { rival = rival.player_id.id, rank = rival.rank, battleArray = player.Model().BAOffensive! });

    internal static void JoinCamp(Player player) =>
        player.Request(cs_request_type.jueZhan_join, new cs_uint16_double { value1 = CampWar.Id, value2 = CampWar.Camps(player.Server)[0] });

    static List<cs_mail> Mails(Playtest game, E_g_mail_type type) => game.FromServer(player => player.State.mails.mails.FindAll(m => m.type == (byte)type));

    [Fact]
    public void Of_two_simultaneous_attackers_of_a_rank_one_gets_it_and_the_other_sees_why_not()
    {
        using var game = Playtest.InTown();
        var guest = game.Join("Rival");
        var target = game.FromServer(player => player.Request<cs_arena_rank_list>(cs_request_type.arena_rivals_refresh).rank_list)
            .Last(row => row.rank < game.Model.arenaState.rank);
        var setup = game.FromServer(player => Attack(player, target));

        guest.OnServer(player => Assert.Equal(cs_error.rival_under_attack, Assert.Throws<Refusal>(() => Attack(player, target)).Error));
        game.OnServer(player => player.Request(cs_request_type.arena_battle_result, RivalsSample.Fight(player, setup)));
        guest.OnServer(player => Assert.Equal(cs_error.arena_rank_changed, Assert.Throws<Refusal>(() => Attack(player, target)).Error));

        Assert.Equal(target.rank, game.Model.arenaState.rank);
        var ranks = game.FromServer(player => player.Server.Players.Select(p => (int)p.Peek.State.arena_rank.rank).Order().ToList());
        Assert.Equal(Enumerable.Range(1, ranks.Count), ranks);
    }

    [Fact]
    public void A_player_who_is_being_attacked_may_attack_and_a_bots_attack_ends_with_the_server()
    {
        using var game = Playtest.InTown();
        var simulation = game.Simulation;
        uint person = game.Model.playerId, bot = simulation.Server.Bots.All[0].Id, other = simulation.Server.Bots.All[1].Id;
        Assert.Equal(cs_error.ok, Attack(bot, person));
        Assert.Equal(cs_error.rival_under_attack, Attack(other, person));
        Assert.Equal(cs_error.ok, Attack(person, other));

        simulation.Time.Advance(2);
        simulation.KillServer();
        simulation.StartServer();
        Assert.Equal(cs_error.ok, Attack(other, person));
        Assert.Equal(cs_error.rival_under_attack, Attack(bot, other));

        cs_error Attack(uint attacker, uint defender)
        {
            var server = simulation.Server;
            using var _ = server.Client.Enter();
            return server.Do(() => ArenaLadder.Of(server).BeginAttack(server.Player(attacker), server.Player(defender)));
        }
    }

    [Fact]
    public void A_mode_with_many_battles_replaces_only_its_own_replays()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.OnServer(player =>
        {
            ulong arena = Save(BattleRecords.Mode.Arena, 7), first = Save(BattleRecords.Mode.CampWar, 0);
            for (byte i = 1; i <= BattleRecords.Capacity; i++) Save(BattleRecords.Mode.CampWar, i);
            Assert.Equal(7, Show(arena).bf_info.battle_type);
            Assert.Throws<Refusal>(() => Show(first));

            ulong Save(BattleRecords.Mode mode, byte mark) => BattleRecords.Save(player.Server, mode, new() { bf_info = new() { battle_type = mark } });
            cs_battle_replay_info Show(ulong id) => player.Request<cs_battle_replay_info>(cs_request_type.lookup_replay, new cs_ulong { ul = id });
        });
    }

    /// <summary>Only the last reports are kept, so the ranks of one can't be worked out from the others.</summary>
    [Fact]
    public void An_arena_report_shows_the_ranks_of_its_day_and_whether_there_is_a_replay()
    {
        using var game = Playtest.InTown();
        game.OnServer(player =>
        {
            player.State.arena_atk_reports.Add(new() { guid = 1, win = true, rank = 7, change_rank = 5, ts = player.Server.Now - 600, replay_id = 1 });
            player.State.arena_dfn_reports.Add(new() { guid = 2, rank = 9, change_rank = 4, ts = player.Server.Now - 1200 });
        });
        game.Open("UI_ArenaRecord");
        var rows = game.World.Scenes.FindAll<UI_Arena_Record_One>().FindAll(row => row.Object.IsActiveInHierarchy);
        Assert.Equal([("12", "7", true), ("5", "9", false)], rows.Select(row => (row.m_rank.text, row.m_changeRank.text, row.m_Replay.IsActive)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // The battle is paused for so long that its result no longer counts.
    public void A_revenge_during_which_the_program_ends_or_rests_costs_nothing_and_can_be_begun_again(bool endsProgram)
    {
        using var game = Playtest.InTown(player => player.State.arena_dfn_reports.Add(
            new() { guid = 1, rival_player_id = player.Server.Bots.All[0].Peek.State.player_info }));
        int vigour = game.Model.energyMgrState.pvpEnergy.energy;
        game.Open("UI_ArenaRecord");
        game.Tap("UI_ArenaRecord/Revenge");
        RivalBattles.Start(game);
        Assert.True(game.Model.arenaState.dfnReports[0].isRevenge);

        if (endsProgram) game.Relogin();
        else game.Sleep(TimeSpan.FromMinutes(11));
        game.Wait(BattleUnderWay.SecondsToReport + 1);

        Assert.False(game.Model.arenaState.dfnReports[0].isRevenge);
        Assert.InRange(game.Model.energyMgrState.pvpEnergy.energy, vigour, vigour + 1);
    }

    [Fact]
    public void Saving_the_defence_returns_to_the_one_arena_window_which_shows_it()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.arena);
        var former = Defenders();
        game.Tap("UI_Arena/Defence");
        game.Robot.Find("<ForceGuide>UI_Battle_Start");
        game.Wait(1.5);
        var boxes = Battle_Embattle.inst!.local_BoxsInfo.Where(box => box.hero is not null).OrderBy(box => box.id).ToList();
        var moved = boxes[0].hero;
        game.Robot.Press(RivalBattles.PointOn(boxes[0]));
        game.Robot.MoveTo(RivalBattles.PointOn(boxes[1]));
        game.Robot.MoveTo(RivalBattles.PointOn(boxes[^1]));
        game.Robot.Release();
        game.Robot.WaitUntil(() => boxes[^1].hero == moved, "the exchange of the two heroes");
        game.Tap("<ForceGuide>UI_Battle_Start");
        game.Robot.WaitUntil(() => game.TopWindow == "UI_Arena", "the arena");
        game.Settle();
        Assert.Single(UIWindowMgr.inst!.OpenWindows);
        Assert.Equal([former[^1], .. former[1..^1], former[0]], Defenders());

        List<ulong> Defenders() =>
            game.Model.arenaState.rivals.Single(r => r.rivalPlayerId.id == game.Model.playerId).heroFullInfoL.ConvertAll(h => h.hero.guid);
    }

    [Fact]
    public void A_rivals_line_up_is_as_strong_as_his_row_says()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.arena);
        var rival = game.World.Scenes.FindAll<UI_Arena_Rival>().First(row => row.m_LineUp.IsActiveInHierarchy);
        string power = rival.m_Power.HeroPower.text;
        game.Robot.Tap(rival.m_LineUp);
        game.Settle();
        Assert.Equal(Number(power), Number(game.Find<UI_Lineup>().Power.HeroPower.text));

        static string Number(string text) => string.Concat(text.Where(char.IsDigit));
    }

    [Fact]
    public void The_heroes_of_another_players_line_up_add_up_to_his_power()
    {
        using var game = Playtest.InTown();
        game.OnServer(player =>
        {
            foreach (var bot in player.Server.Players.Where(p => p.IsBot).Take(10))
            {
                var lineUp = player.Request<cs_hero_full_info_l>(cs_request_type.query_battleArray, new cs_uint32 { value = bot.Id });
                Assert.Equal(bot.Peek.State.player_info.power, (uint)lineUp.powers.Sum(power => power));
            }
        });
    }

    [Fact]
    public void The_arena_pays_once_an_evening_also_for_one_that_the_player_has_missed()
    {
        using var game = Playtest.InTown();
        game.SkipTo(hour: 22);
        game.Relogin();
        Assert.Single(Mails(game, E_g_mail_type.arena));

        game.Skip(TimeSpan.FromDays(2));
        game.Relogin();
        Assert.Equal(3, Mails(game, E_g_mail_type.arena).Count);
    }

    [Fact]
    public void A_raid_moves_the_fragment_from_the_victim_to_the_raider_unless_the_victim_is_protected()
    {
        using var game = Playtest.InTown(RivalsSample.LackOnePiece);
        var rob = game.Model.robState;
        ushort piece = rob.g_treasurePiece[rob.list_show[0]][^1].id;
        var victim = game.Join("Victim", player =>
        {
            var lineUp = player.State.bas.Single(b => b.type is cs_ba_type.offensive);
            ulong lone = lineUp.heros.Last(guid => guid != 0);
            lineUp.heros = lineUp.heros.ConvertAll(guid => guid == lone ? guid : 0);
        });
        uint held = victim.FromServer(player => player.CountOf(piece));
        var raid = new cs_rob_targetIndex { player_id = victim.FromServer(player => player.Id), piece = RivalsSample.MissingPiece(game.Model) };

        victim.OnServer(player => player.Request(cs_request_type.rob_anti, new cs_rob_anti { type = 1 }));
        var refusal = Assert.Throws<Refusal>(() => game.OnServer(player => player.Request(cs_request_type.rob_battle, raid)));
        Assert.Equal(cs_error.rob_target_invalid, refusal.Error);

        victim.OnServer(player => player.State.rob.ts_antiEnd = 0);
        game.OnServer(player => player.Request(cs_request_type.rob_battle, raid));

        Assert.Equal(1u, game.FromServer(player => player.CountOf(piece)));
        Assert.Equal(held - 1, victim.FromServer(player => player.CountOf(piece)));
        Assert.Equal(piece, victim.FromServer(player => player.State.rob_reports.Single(r => !r.is_robber && !r.is_win).piece_item_id));
    }

    [Fact]
    public void The_newest_raid_is_reported_first()
    {
        using var game = Playtest.InTown(player => player.State.rob_reports =
            [.. ((string[])["Old", "New"]).Select(name => new cs_rob_report { target_player_id = new() { name = name, role_id = 1, level = 9 } })]);
        game.Open("UI_Rob_Reports");
        Assert.Equal(["New", "Old"], game.Find<UI_Rob_Reports>().m_Rows.GetAllInChildren<UI_Rob_Reports_One>().Select(row => row.m_Name.Value));
    }

    [Fact]
    public void The_contests_first_round_shows_its_outcome_while_the_window_is_open()
    {
        using var game = Playtest.InTown();
        game.SkipTo(hour: 7, DayOfWeek.Monday);
        game.Open(E_g_function.overlord);
        game.Robot.WaitUntil(() => Count(won: 0) > 0, "the pairings");
        game.Tap("UI_Overlord/FirstRound");
        game.SkipTo(hour: 8);
        RivalBattles.WaitLong(game, () => Count(won: 0) == 0, "the outcome of the first round");
        game.Settle();
        Assert.All(game.Find<UI_OverlordPreset>().m_Cells.GetAllInChildren<UI_Overlord_PresetCell>(), pair => Assert.True(pair.m_Button.IsInteractable));

        int Count(uint won) => game.Model.richManPKCircleDict[1].richPlayerClashL.Count(clash => clash.winPlayerId == won);
    }

    [Fact]
    public void A_contestant_without_an_opponent_has_no_replay()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.Join("Rival");
        game.SkipTo(hour: 7, DayOfWeek.Monday);
        game.Open(E_g_function.overlord);
        game.Robot.WaitUntil(() => game.Sees("Quarter1/First/Name"), "the quarter-finals");
        game.Tap("Quarter1/First/Contestant");
        Assert.True(game.Sees("Menu/LineUp"));
        Assert.False(game.Sees("Menu/Act"));
        game.Back();
        game.Tap("UI_Overlord/FirstRound");
        Assert.True(game.Sees("UI_OverlordPreset/First/Name"));
        Assert.False(game.Sees("UI_OverlordPreset/Replay"));
    }

    [Fact]
    public void A_bet_is_paid_by_mail_only_when_its_contestant_wins()
    {
        using var game = Playtest.InTown();
        var guest = game.Join("Rival");
        RivalsSample.SkipToQuarterFinals(game);
        var clash = game.FromServer(player => RichManPK.Of(player.Server).NextClash!);
        Bet(game, clash.rich_player_1);
        Bet(guest, clash.rich_player_2);

        game.SkipTo(hour: 0);
        RivalBattles.WaitLong(game, () => Mails(game, E_g_mail_type.rich).Count > 0, "the answer to the bet");

        uint winner = game.FromServer(player => RichManPK.Of(player.Server).Clashes.Single(c => c.circle == clash.circle && c.pos == clash.pos).win);
        Assert.Equal(winner == clash.rich_player_1.player_id.id, IsPaid(game));
        Assert.NotEqual(IsPaid(game), IsPaid(guest));

        void Bet(Playtest client, cs_rich_man_pk_player on) => client.OnServer(player =>
            player.Request(cs_request_type.rich_man_pk_bet, new cs_rich_man_pk_bet { circle = clash.circle, bet_player_id = on.player_id.id }));

        static bool IsPaid(Playtest client) => !StateChanges.Same(Mails(client, E_g_mail_type.rich).Single().accessory, new cs_rewards());
    }

    [Fact]
    public void A_series_in_the_camp_war_goes_on_without_the_player_and_an_uncollected_score_comes_by_mail()
    {
        using var game = Playtest.InTown();
        game.OnServer(JoinCamp);
        game.OnServer(RivalsSample.FightInCampWar);
        game.Relogin();
        RivalBattles.WaitLong(game, () => game.Model.jueZhanPlayer.isRwds, "the end of the series");
        Assert.True(game.FromServer(player => player.Request<cs_jueZhan_rwds>(cs_request_type.jueZhan_battle_reward_show).rwds.Count) > 1);

        game.Skip(TimeSpan.FromDays(3));
        game.Relogin();

        Assert.Contains(Mails(game, E_g_mail_type.jueZhan), mail => mail.title == "mail_juezhan_left_title");
        game.OnServer(player => Assert.Throws<Refusal>(() => player.Request(cs_request_type.jueZhan_battle_reward_get)));
    }

    [Fact]
    public void An_open_score_sheet_follows_a_lost_day_and_closes_at_the_end_of_the_war()
    {
        using var game = Playtest.InTown();
        game.OnServer(JoinCamp);
        game.OnServer(player =>
        {
            var war = CampWar.Of(player.Server);
            war.Fighters[player.Id].Field = player.State.jueZhan_info.battlefield_id = 1;
            player.Data.Feature<CampWarSeries>().Battles = [new() { result = cs_jueZhan_battle_type.win }];
            player.State.jueZhan_info.is_rwds = true;
            war.Fighters.Values.First(f => f.Camp != war.Fighters[player.Id].Camp).Scores.Add(new(war.Day, 1, 1_000_000));
        });
        game.Open(E_g_function.jueZhan);
        game.Tap("Battlefield1/Tile");
        var sheet = game.Find<UI_JueZhan_BattleReport>();
        game.Wait(2);
        Assert.Equal(sheet.scoreNormal.Value, sheet.scoreSum.Value);

        game.SkipTo(hour: 0);
        game.Wait(2);
        Assert.True(uint.Parse(sheet.scoreSum.Value) < uint.Parse(sheet.scoreNormal.Value));

        game.Skip(TimeSpan.FromDays(1));
        game.Wait(2);
        uint shown = uint.Parse(sheet.scoreSum.Value);
        game.Skip(TimeSpan.FromDays(1));
        game.Robot.WaitUntil(() => game.TopWindow == "UI_JueZhan", "the end of the score sheet");
        Assert.Equal(shown, Mails(game, E_g_mail_type.jueZhan).Single(mail => mail.title == "mail_juezhan_left_title").accessory.resources.Single().value);
    }

    [Fact]
    public void An_open_battlefield_follows_the_war()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.OnServer(JoinCamp);
        game.OnServer(player => CampWar.Of(player.Server).Defeats.Add(new(1, 1, 2)));
        game.Open(E_g_function.jueZhan);
        game.Tap("Battlefield1/Tile");
        var window = game.Find<UI_JueZhan_BattleFieldInfo>();
        int Wins() => window.m_Camp1.m_WinFlags.Count(flag => flag.Object.IsActive);
        Assert.Equal(("0", 1), (window.m_Score.m_Camp1Score.Value, Wins()));

        game.OnServer(player =>
        {
            var war = CampWar.Of(player.Server);
            war.Fighters[player.Id].Scores.Add(new(war.Day, 1, 70));
            war.Defeats.Clear();
            CampWarFeed.PushBattlefield(player, war, 1);
        });
        Assert.Equal(("70", 0), (window.m_Score.m_Camp1Score.Value, Wins()));
    }

    [Fact]
    public void Quitting_a_camp_war_battle_is_a_defeat_without_a_replay_that_can_be_settled_at_once()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.OnServer(JoinCamp);
        game.Open(E_g_function.jueZhan);
        game.Tap("Battlefield1/Tile", "UI_JueZhan_BattleFieldInfo/FullForce");
        RivalBattles.Start(game);
        game.Back();
        game.Tap("Yes");
        game.Robot.WaitUntil(() => game.TopWindow == "UI_JueZhan", "the map");
        game.Tap("Battlefield1/Tile");
        var sheet = game.Find<UI_JueZhan_BattleReport>();
        game.Robot.WaitUntil(() => sheet.m_btn_Get.IsInteractable, "the end of the count");
        sheet.OnButtonGet();
        game.Settle();
        Assert.False(game.Model.jueZhanPlayer.isJoinedBattleField);

        game.Tap("UI_JueZhan/Reports");
        Assert.True(game.Sees("UI_JueZhan_Report/Lose"));
        Assert.False(game.Sees("UI_JueZhan_Report/Replay"));
    }

    [Fact]
    public void A_truce_that_begins_on_the_camp_wars_formation_screen_allows_a_retreat()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.OnServer(JoinCamp);
        game.SkipTo(hour: 23.825);
        game.Open(E_g_function.jueZhan);
        game.Tap("Battlefield1/Tile", "UI_JueZhan_BattleFieldInfo/FullForce");
        game.Robot.Find(RivalBattles.StartButton);
        RivalBattles.WaitLong(game, () => game.Model.jueZhanMgrState.state is cs_jueZhan_state.truce, "the truce");
        game.Back();
        game.Tap("Yes");
        game.Robot.WaitUntil(() => game.TopWindow == "UI_JueZhan", "the map");
        Assert.False(game.Model.jueZhanPlayer.isJoinedBattleField);
    }

    [Fact]
    public void The_orders_counter_of_the_camp_war_window_follows_what_is_spent()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.Open(E_g_function.jueZhan);
        game.Robot.Find("UI_JueZhan/jueZhan/10");

        game.OnServer(player => player.PayEnergy(E_g_energy_type.jueZhan, 3));

        game.Robot.Find("UI_JueZhan/jueZhan/7");
    }

    [Fact]
    public void A_burst_of_camp_war_news_passes_through_the_feed_in_order_and_the_last_four_stay_in_view()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.OnServer(JoinCamp);
        game.Open(E_g_function.jueZhan);
        var feed = game.Find<UI_JueZhan_MessageMgr>();
        string[] names = [.. Enumerable.Range(1, 12).Select(number => "Lord" + number)];
        game.OnServer(player =>
        {
            foreach (string name in names)
                player.Push(cs_s_push_type.jueZhan_msg, new cs_jueZhan_msg
                {
                    type = (byte)E_g_jueZhan_msg.juezhan_msg_jinJun, camp_id = 1, battlefield_id = 2, player_id = new() { name = name, role_id = 1 },
                });
        });

        List<string> seen = [];
        for (int step = 0; step < 40; step++, game.Wait(0.5)) seen.AddRange(InView().Except(seen));
        Assert.Equal(names, seen);
        Assert.Equal(names[^4..], InView());

        // By hit test, so that a row that is clipped or drawn behind the map doesn't count.
        List<string> InView() =>
        [
            .. from row in feed.Object.GetAllInChildren<UI_JueZhan_MessageObj>(hidden: false)
               let hit = game.World.Canvases.HitTest(game.Robot.Screen.Place(row.m_player.Object).Center)
               where hit?.Object.GetInParents<UI_JueZhan_MessageObj>() == row
               select row.m_name.Value,
        ];
    }

    [Fact]
    public void Timing_out_before_a_camp_war_battle_keeps_the_energy_and_allows_entering_again()
    {
        using var game = Playtest.InTown();
        game.OnServer(JoinCamp);
        uint energy = game.FromServer(player => (uint)player.Energy(E_g_energy_type.jueZhan));
        game.Open(E_g_function.jueZhan);
        game.Tap("Battlefield1/Tile", "UI_JueZhan_BattleFieldInfo/FullForce");
        game.Robot.Find(RivalBattles.StartButton);

        game.Wait(61);
        game.Settle();

        Assert.False(game.Sees(RivalBattles.StartButton));
        Assert.Equal(energy, game.FromServer(player => (uint)player.Energy(E_g_energy_type.jueZhan)));
        game.OnServer(RivalsSample.FightInCampWar);
    }
}
