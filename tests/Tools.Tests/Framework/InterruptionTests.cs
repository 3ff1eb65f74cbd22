/*
 * Breaks into guides, cutscenes, draws, dialogs and loading screens with a duel, a lost
 * connection, the back key or a change of scene, and checks that the player can go on. The usual
 * path is to set up a state, call EnterDuel, then FightAndReturn, and finally RequireFreeTown,
 * which proves that nothing blocks the town. FightAndReturn relies on the turn that EnterDuel has
 * waited for. Tests that involve no duel check the open windows directly or end with
 * RequireFreeTown alone.
 */
using Banners.Engine;
using Banners.Server;
using static Banners.Tools.HeroTrainingShots;
using static Banners.Tools.RivalBattles;

namespace Banners.Tools;

/// <summary>A duel begins in the middle of something else. The player can fight it, and go on afterwards.</summary>
public sealed class InterruptionTests
{
    /// <summary>A rival accepts the player's own challenge, so nothing asks him.</summary>
    static void EnterDuel(Playtest game)
    {
        game.OnServer(player =>
        {
            // A bot that is already in a duel could not accept, so the first idle one is taken.
            var bot = player.Server.Bots.All.First(b => !DuelMatching.IsBusy(b));
            player.Request(cs_request_type.request_challenge, new cs_uint32 { value = bot.Id });
            bot.Request(cs_request_type.response_challenge, new cs_challenge_response { id = new() { id = player.Id }, accept = true });
        });
        // FightAndReturn taps a hero box straight away, which works only when it is the player's
        // turn.
        game.Robot.WaitUntil(() => HasTurn(game), "the first turn");
    }

    /// <summary>The first pick works, then the rival leaves.</summary>
    static void FightAndReturn(Playtest game)
    {
        // Opening the hero selection proves that input reaches the battle and that nothing from
        // the interrupted state lies over it.
        TapBox(game, Battle_Embattle.inst!.local_BoxsInfo[2]);
        Assert.Equal("UI_HeroSelect", game.TopWindow);
        game.OnServer(player =>
        {
            var room = DuelMatching.Of(player).Rooms[player];
            // The rival is the bot whose room is the same object as the player's. Bots without a
            // room give null here and are passed over.
            room.Leave(player.Server.Bots.All.First(b => DuelMatching.Of(b).Rooms.GetValueOrDefault(b) == room));
        });
        game.Tap("Panel/OK");
        // The end of the scene task alone is not enough. The battle scene must be unloaded too
        // before the town can be judged.
        game.Robot.WaitUntil(() => GameMgr.inst.task is EnterSceneTask.none && !game.World.Scenes.Loaded.Any(s => s.Name == "battle"), "the town");
        game.Settle();
    }

    static void RequireFreeTown(Playtest game)
    {
        game.DismissPopups();
        Assert.Null(game.TopWindow);
        // The tap must open a window. A leftover cover or blocked input would swallow it, even
        // though no window is open.
        game.Tap(UIForceGuide.getName_PlayerHeadBtn());
        Assert.NotNull(game.TopWindow);
    }

    /// <param name="seconds">Into the draw effect, and into the card that follows it.</param>
    [Theory]
    [InlineData(0.5, false)]
    [InlineData(0.5, true)]
    [InlineData(5, false)]
    public void A_hero_is_revealed_alone_on_the_screen_and_again_after_a_duel(double seconds, bool isEvent)
    {
        using var game = Playtest.InTown();
        var hero = GameMgr.inst.g_hero_k.Values.First(h => h is { init_rarity: 5, type: 1 });
        var loots = new Loots();
        loots.InitBy_DrawCard(new() { heros = [new() { id = hero.id, guid = 1 }] });
        // The same loot comes once through the town's event queue and once as a directly opened
        // window. Both ways must survive the duel.
        if (isEvent) UIWindowMgr.UISceneEvent_add(UISceneEventType.guide_loot_by_npc_and_talk, loots);
        else UIWindowMgr.openWithoutFade("UI_Loot", loots);
        game.Find<UI_Loot>();
        game.Wait(seconds);
        Assert.False(game.Sees(UIForceGuide.getName_PlayerHeadBtn()));

        EnterDuel(game);
        // The revealed hero is removed from the screen as the duel starts, so that he does not
        // stand over the battle.
        Assert.Empty(UIWindowMgr.inst!.HireContainer.Children);
        FightAndReturn(game);

        // The reveal was cut short, so the card has to be shown again after the return.
        game.Robot.Find("UI_Loot/Card");
        RequireFreeTown(game);
    }

    [Fact]
    public void A_forced_guide_ends_when_a_duel_begins()
    {
        using var game = Playtest.InTown();
        game.StartGuide(nameof(UIForceGuide.Talent_DarwCard));
        // Makes sure that a guide step is really active. Otherwise the null check after the duel
        // begins would prove nothing.
        Assert.True(game.WaitForGuideStep());
        EnterDuel(game);
        Assert.Null(game.Guide);
        FightAndReturn(game);
        RequireFreeTown(game);
    }

    [Fact]
    public void A_cutscene_goes_on_over_a_dialogue_and_ends_when_a_duel_begins()
    {
        using var game = Playtest.InTown();
        var cutscene = UI_GameCG.Inst!;
        Room.inst!.moveToNpc(1, false);
        UIWindowMgr.UISceneEvent_add(UISceneEventType.guide_new_stage_cg, "CG_Chapter4");
        game.Find<UI_Talk>();
        // The dialogue has opened, yet the cutscene's content is still active, so the one does not
        // end the other.
        Assert.True(cutscene.MainContent.IsActive);
        EnterDuel(game);
        Assert.False(cutscene.MainContent.IsActive);
        FightAndReturn(game);
        RequireFreeTown(game);
    }

    /// <summary>A scene UI that covers the town for a second, as a battle does.</summary>
    static void CoverTown(Playtest game)
    {
        game.Do(() => UIWindowMgr.showScene("UIS_Battle"));
        game.Wait(1);
        game.Do(() => UIWindowMgr.showScene("UIS_Town"));
    }

    [Theory]
    [InlineData(0.2)]
    [InlineData(0.7)]
    [InlineData(1.3)]
    public void The_announcement_of_a_new_feature_ends(double secondsIntoTheFlight)
    {
        using var game = Playtest.InTown();
        UIWindowMgr.UISceneEvent_add(UISceneEventType.function_unlocked, (byte)E_g_function.alliance);
        game.Find<UI_FlyRwd>();
        game.Settle();
        game.Robot.Tap("UI_FlyRwd");
        game.Wait(secondsIntoTheFlight);
        CoverTown(game);
        // With 0.7 seconds into the flight, the town is covered for 1 second and then gets 2 more,
        // so the announcement has about 3.7 seconds after the tap to end.
        game.Wait(2);
        Assert.Null(game.TopWindow);
        RequireFreeTown(game);
    }

    [Fact]
    public void The_back_key_leaves_a_window_open_that_waits_for_an_answer()
    {
        using var game = Playtest.InTown();
        game.Open("UI_DrawCard", new UI_DrawCard_OpenParam(false));
        // Keeps the draw unanswered for a moment, so that Escape is pressed while the window is
        // waiting.
        game.Simulation.Network.MaxLatency = 0.5;
        game.Robot.Tap(UIForceGuide.getName_Draw_OnceBtn());
        game.Robot.Press(Key.Escape);
        game.Find<UI_Loot>();
        game.DismissPopups();
        // Once the answer is there, the back key must close the window again. It may be ignored
        // only during the wait.
        game.Back();
        Assert.Null(game.TopWindow);
    }

    [Theory]
    [InlineData("hero", Train, AutoPick)]
    [InlineData("treasure", "TreasureSlot1", "AutoPick")]
    public void The_back_key_does_not_skip_the_result_of_a_training(string what, string open, string pick)
    {
        using var game = Playtest.InTown();
        game.FromDetails(open, pick);
        game.Robot.Tap(what == "hero" ? Train : "Promote");
        game.Wait(0.4);
        // Three presses shortly after the training starts, as from an impatient player. The
        // feedback window must still appear.
        for (int press = 0; press < 3; press++) game.Back();
        game.Find<UI_StrongFeedback>();
    }

    [Fact]
    public void A_lost_link_releases_the_input_that_a_request_has_blocked()
    {
        using var game = Playtest.InTown();
        game.Open("UI_DrawCard", new UI_DrawCard_OpenParam(false));
        game.Simulation.Network.MaxLatency = 0.5;
        game.Robot.Tap(UIForceGuide.getName_Draw_OnceBtn());
        // Checked before the link is cut, because the release below means something only if the
        // input was blocked.
        Assert.True(UIDlgMgr.Inst!.NetWaiting.IsWaiting);
        game.Simulation.Network.DisconnectAll();
        game.Robot.Find("OK");
        // The block must be gone while the message is still open, or its OK button could not be
        // tapped.
        Assert.False(UIDlgMgr.Inst!.NetWaiting.IsWaiting);
        game.Tap("OK");
        game.Robot.WaitUntil(() => GameMgr.inst.scenes.isMainUILoaded && GameMgr.inst.task is EnterSceneTask.none, "the town");
        game.Settle();
        RequireFreeTown(game);
    }

    /// <summary>The back key does nothing during the draw, and the prize is announced after the duel.</summary>
    [Theory]
    [InlineData(E_g_activity_type.lucky_round, "Spin")]
    [InlineData(E_g_activity_type.luckyDraw, "Piggy1")]
    public void A_prize_that_is_being_drawn_is_announced(E_g_activity_type activity, string button)
    {
        // Enough to pay for the draw, so that the test cannot fail for lack of diamonds.
        using var game = Playtest.InTown(player => player.Receive(E_g_res_type.diamond_real, 10_000));
        game.Open("UI_Activity", new UI_Activity_ActivityData(activity));
        game.Robot.Tap(button);
        // The draw animation is now running. Escape must leave the activity open, and the duel
        // then interrupts the same draw.
        game.Wait(0.3);
        game.Robot.Press(Key.Escape);
        Assert.Equal("UI_Activity", game.TopWindow);
        EnterDuel(game);
        FightAndReturn(game);
        game.Robot.Find("UI_Loot");
        game.DismissPopups();
        game.Back();
        RequireFreeTown(game);
    }

    [Fact]
    public void An_open_tip_takes_the_back_key_and_is_gone_when_a_duel_begins()
    {
        using var game = Playtest.InTown();
        game.Open("UI_Rule", new UI_Rule_Ruledata("ui_request_failed", "ui_waiting_timeout"));
        ShowTip();
        game.Back();
        // The first press removes only the tip. The window below it needs a press of its own.
        Assert.Equal((0, "UI_Rule"), (UIWindowMgr.inst!.UITips.Children.Count, game.TopWindow));
        ShowTip();
        EnterDuel(game);
        Assert.Empty(UIWindowMgr.inst.UITips.Children);

        void ShowTip()
        {
            UIWindowMgr.showTips("UITips_Item", new(300, 300, 0), new UITips_Item_Data(E_g_reward_type.item, 301));
            // The checks above count the tips, so the helper returns only when exactly one is
            // there and has come to rest.
            game.Robot.WaitUntil(() => UIWindowMgr.inst!.UITips.Children.Count == 1, "the tip");
            game.Settle();
        }
    }

    [Fact]
    public void The_share_panel_takes_the_back_key_and_is_gone_when_a_duel_begins()
    {
        using var game = Playtest.InTown();
        var share = ShareMgr.inst!;
        game.Open("UI_Rule", new UI_Rule_Ruledata("ui_request_failed", "ui_waiting_timeout"));
        share.ShowHeroPreview(game.Model.OnLegionHeros.First());
        game.Robot.Press(Key.Escape);
        // The panel took the key, so the window that was open before it is still on top.
        Assert.Equal((false, "UI_Rule"), (share.isProgress, game.TopWindow));
        share.ShowHeroPreview(game.Model.OnLegionHeros.First());
        EnterDuel(game);
        Assert.False(share.isProgress);
    }

    [Fact]
    public void A_chapter_does_not_open_over_what_the_player_opens_on_the_way_to_it()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.worldMap);
        game.Tap("pve/Add");
        game.Back();
        game.Robot.Tap(UIForceGuide.getName_Story_Stage(3));
        // Tapped right after the stage, before its chapter has opened. After 2 seconds the energy
        // dialog must be the only open window, so the chapter gave way to it.
        game.Robot.Tap("pve/Add");
        game.Wait(2);
        Assert.Equal(["UI_EnergyBuy"], UIWindowMgr.inst!.OpenWindows.Select(window => window.Name));
    }

    /// <summary>The scene that was being loaded must not replace the town.</summary>
    [Fact]
    public void A_link_that_breaks_behind_the_loading_screen_leads_back_to_the_town()
    {
        using var game = Playtest.InTown();
        // The reconnect logs this error. It has to be announced beforehand, because an unexpected
        // logged error fails a test.
        game.ExpectError("Reconnect ok, but current task is");
        GameMgr.inst.initWorldMap();
        // A single frame starts the loading, so the link breaks in the middle of it.
        game.Step();
        game.Simulation.Network.DisconnectAll();
        game.Robot.Tap("OK");
        game.Settle();
        game.Robot.Find("UIS_Town(Copy)");
        RequireFreeTown(game);
    }

    /// <summary>A duel would cost him his part of the battle.</summary>
    [Fact]
    public void No_duel_begins_while_a_boss_team_sets_out_or_waits_for_the_player()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.alliance_boss);
        game.Tap("Boss1/Card", "UI_AllianceBossTeamList/Create");
        // The challenge is made before the team sets out and stays unanswered. Its acceptance can
        // then arrive at the worst moment.
        uint rival = game.FromServer(player =>
        {
            var bot = player.Server.Bots.All.First(b => !DuelMatching.IsBusy(b));
            player.Request(cs_request_type.request_challenge, new cs_uint32 { value = bot.Id });
            return bot.Id;
        });
        game.Tap("Prepare/Start");
        RequireRefusal(player => player.Server.Player(rival).Request(cs_request_type.response_challenge,
            new cs_challenge_response { id = new() { id = player.Id }, accept = true }));
        SkipIntro(game);
        game.Back();
        // Leaving the battle may ask for confirmation, so the answer is given only if the question
        // is there.
        if (game.Sees("Yes")) game.Tap("Yes");
        game.Robot.Find("Progress/Fight");
        // Now the player is the one who challenges, while his battle waits for him. Both
        // directions must be refused.
        RequireRefusal(player => player.Request(cs_request_type.request_challenge, new cs_uint32 { value = rival }));

        // The exact error matters, as a refusal for some other reason would otherwise pass for the
        // rule under test.
        void RequireRefusal(Action<Player> request) =>
            Assert.Equal(cs_error.pvp_isPlaying, Assert.Throws<Refusal>(() => game.OnServer(request)).Error);
    }

    [Fact]
    public void An_application_that_is_accepted_during_a_duel_opens_the_alliance_after_it()
    {
        using var game = Playtest.InTown(AllianceSample.Leave);
        game.Open(E_g_function.alliance);
        EnterDuel(game);
        game.OnServer(AllianceSample.Join);
        // Gives the alliance window time to open wrongly over the battle before its absence is
        // checked.
        game.Wait(1);
        Assert.Null(game.TopWindow);
        FightAndReturn(game);
        // Compares the whole list, so the alliance must be open once and nothing else with it.
        Assert.Equal(["UI_Alliance"], UIWindowMgr.inst!.OpenWindows.Select(window => window.Name));
    }

    [Fact]
    public void The_call_to_arms_and_the_quiz_go_on_after_a_duel()
    {
        using var game = Playtest.InTown();
        game.OnServer(player => player.Request(cs_request_type.alliance_task_receive, new cs_uint8 { value = (byte)E_g_alliance_task_type.search_person }));
        game.Open("UI_AllianceTask_QA");
        // One wrong answer before the duel and a right one after it show that the quiz continues
        // and still pays its reward.
        AllianceRoute.Answer(game, isRight: false);
        EnterDuel(game);
        FightAndReturn(game);
        game.Wait(3);
        AllianceRoute.Answer(game, isRight: true);
        game.Robot.Find("UI_Loot");
        game.DismissPopups();
        game.Back();

        game.Open(E_g_function.alliance_boss);
        game.Tap("Boss1/Card", "UI_AllianceBossTeamList/Create", "Prepare/Call");
        EnterDuel(game);
        FightAndReturn(game);
        // The button becomes usable again only after some time, which may be longer than the robot
        // normally waits.
        game.Robot.Timeout = 30;
        game.Robot.WaitUntil(() => game.Find<UI_AllianceBossTeam_Prepare>().m_CalltoarmButton.IsInteractable, "the next call to arms");
    }
}
