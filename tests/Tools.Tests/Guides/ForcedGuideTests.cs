/*
 * Plays the town's forced guides in a Playtest game and checks where they end, when they are
 * skipped and which clicks and drags they let through. A test prepares the player in the InTown
 * callback where it needs to, then starts a guide and waits until a step is ready. From there it
 * either performs steps with DoGuideStep and FollowGuide or uses game.Robot to try input the guide
 * must refuse. FollowGuide returns the number of steps done, so a guide that gains or loses a step
 * needs new numbers here.
 */
using System.Numerics;
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

public sealed class ForcedGuideTests
{
    /// <summary>
    /// Gives the named guide something to teach, and so has to run before StartGuide. Names without
    /// a case keep the player as InTown made it.
    /// </summary>
    static void Arrange(string guide, Player player)
    {
        var state = player.State;
        switch (guide)
        {
            case "HeroTrain":
                foreach (var hero in state.heros) hero.level = 1;
                break;
            case "HeroBreach": state.heros.ForEach(hero => hero.stage = 0); break;
            case "HeroEquipIntensify": state.heros.ForEach(hero => hero.equip_l.Clear()); break;
            case "ReplaceHero":
                var lineUp = state.bas.Find(b => b.type is cs_ba_type.offensive)!;
                // Hero 13052 takes the first box and zeros fill the rest, which keeps the list at
                // BattleSetup.Boxes entries. The 14010 received next stays outside the line-up and
                // is the one to exchange.
                lineUp.heros = [player.ReceiveHero(13052).guid, .. new ulong[BattleSetup.Boxes - 1]];
                player.ReceiveHero(14010);
                break;
            case "Alliance": AllianceSample.Leave(player); break;
            case "Rob": RivalsSample.LackOnePiece(player); break;
        }
    }

    /// <summary>A target that no window names, or an extra window on the stack, causes a logged error.</summary>
    [Theory]
    [InlineData("GetGuideBox", 9, null)]
    [InlineData("HeroTrain", 11, null)]
    [InlineData("HeroBreach", 11, null)]
    [InlineData("HeroEquipIntensify", 12, null)]
    [InlineData("HeroEquipInlay", 9, null)]
    [InlineData("RecruitHero", 8, null)]
    [InlineData("Talent_DarwCard", 9, null)]
    [InlineData("ReplaceHero", 7, null)]
    [InlineData("Skill", 16, null)]
    [InlineData("SkillUpgradeOne", 5, "UI_HeroDetails")]
    [InlineData("EnterArena", 4, "UI_Arena")]
    [InlineData("EnterTrial", 4, "UI_Trial")]
    [InlineData("FirstMount", 3, "UI_mount")]
    [InlineData("Alliance", 3, "UI_Alliance")]
    [InlineData("Rob", 5, "UI_Sweep")]
    [InlineData("FistOpenBattleStudyWindow", 3, "UI_Battle_Study")]
    [InlineData("FirstEliteBattleGuide", 5, null)]
    public void A_guide_leads_to_its_end(string guide, int steps, string? window)
    {
        using var game = Playtest.InTown(player => Arrange(guide, player));
        game.StartGuide(guide);
        Assert.InRange(game.FollowGuide(), steps, steps + 1); // A waiting overlay may swallow a tap.
        game.Settle();
        // A null window means that the guide must leave the player in the town with nothing open.
        Assert.Equal(window, game.TopWindow);
    }

    [Fact]
    public void A_guide_that_would_be_refused_is_skipped_or_ends_before()
    {
        using var game = Playtest.InTown(player =>
        {
            player.State.items.Clear();
            player.State.recruit_shop_goods.items[0].state = 1;
            // Paying exactly what the player holds brings the balance to zero, whatever the
            // starting amount is; the pvp energy below is used up in the same way.
            player.Pay(E_g_res_type.diamondReal_draw_coin, player.Model().getResourceValue(E_g_res_type.diamondReal_draw_coin));
            player.PayEnergy(E_g_energy_type.pvp, player.Energy(E_g_energy_type.pvp));
            player.State.story_battls.Clear();
        });
        foreach (string guide in (string[])["HeroBreach", "RecruitHero", "Talent_DarwCard", "HeroEquipInlay", "Alliance", "FirstEliteBattleGuide"])
        {
            game.StartGuide(guide);
            Assert.True(game.Guide is null, guide);
        }
        // Unlike the guides above, this one does start, but it ends after 3 steps instead of the 5
        // it takes once Arrange has prepared the player.
        game.StartGuide("Rob");
        Assert.Equal(3, game.FollowGuide());
    }

    [Fact]
    public void The_exchange_guide_offers_no_second_copy_of_a_placed_hero()
    {
        using var game = Playtest.InTown(player =>
        {
            player.State.heros.Clear();
            // Both hero kinds are placed and the only spare is another 14010, with a guid of its
            // own. A check by guid alone would offer it; the guide has to compare the kind and not
            // start.
            ulong[] placed = [player.ReceiveHero(13052).guid, player.ReceiveHero(14010).guid];
            player.ReceiveHero(14010);
            player.State.bas.Find(b => b.type is cs_ba_type.offensive)!.heros = [.. placed, .. new ulong[BattleSetup.Boxes - 2]];
        });
        game.StartGuide("ReplaceHero");
        Assert.Null(game.Guide);
    }

    [Fact]
    public void A_new_player_finishes_despite_a_restart_during_each_guide()
    {
        using var game = Playtest.AtTitle(new() { HasBots = false });
        Newcomer.EnterTown(game);
        var bot = new JourneyBot(game) { RestartsAt = step => step.Number == 2 };
        bot.FollowStory(() => bot.Step == "1-3");
        bot.Finish("FirstBattleGuide", "Story_Battle", "Battle_Guide_1_1", "Battle_Guide_2");
        // Counting the restarts proves that the predicate fired. Without the count the test would
        // also pass if no guide had ever been interrupted.
        Assert.Equal(("1-3", 4), (bot.Step, bot.Restarts.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_double_click_does_not_skip_the_next_speech(bool isSlow)
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        var guide = (UIForceGuide)UIWindowMgr.inst!.forceGuideMgr!;
        string[] speeches = ["fguide_dialog_0106f_01", "fguide_dialog_0106f_02"];
        guide.startProcessSteps([.. speeches.Select(text => new UIForceGuide.StepInfo(UIForceGuide.ForceGuideRoot.None, "",
            UIForceGuide.OperateType.ClickAnyWhere, UIForceGuide.TipsInfo.Of(UIForceGuide.MainGuideHero, text)))]);
        game.WaitForGuideStep();
        game.Wait(1);
        // Two clicks may carry the guide past one speech only, so the second speech must still be
        // showing afterwards. The slow case passes 0.6 in a single step, as on a stalled frame, so
        // a guard that counts frames and one that measures time are both put to the test.
        for (int click = 0; click < 2; click++)
        {
            game.Robot.Tap(new Vector2(300));
            if (isSlow) game.World.Step(0.6);
            else game.Wait(0.35);
        }
        game.Wait(0.5);
        Assert.Equal(game.Text(speeches[1]), guide.currentStepInfo?.TipsInfo?.dialogText);
        game.DoGuideStep();
        Assert.Null(game.Guide);
    }

    [Fact]
    public void Only_a_click_inside_the_highlighted_hole_advances_the_guide()
    {
        using var game = Playtest.InTown();
        game.StartGuide("FistOpenBattleStudyWindow");
        game.WaitForGuideStep();
        var inside = game.Robot.Screen.Place(game.Guide!.interactableRect.Object).Center;
        var outside = game.Robot.Screen.Place(game.Robot.Find("<ForceGuide>battle_array")).Center;

        game.Robot.Tap(outside);
        game.Robot.Drag(outside, inside);
        game.Robot.Drag(inside, outside);
        game.Back();
        // The press begins in the hole, but the focus is lost before the release. Step lets the
        // game handle the loss first, so the release no longer completes a click.
        game.Robot.Press(inside);
        game.World.Input.LoseFocus();
        game.Step();
        game.Robot.Release();
        Assert.Null(game.TopWindow);
        Assert.False(game.Sees("Yes"));

        // The same point now works, which shows that the attempts above were refused for what they
        // were and not for a wrong position.
        game.Robot.Tap(inside);
        game.Settle();
        Assert.Equal("UI_PlayerRole", game.TopWindow);
    }

    /// <summary>A card has a smaller button, and a reward shows what it is; the guide would wait for its next target in vain.</summary>
    [Theory]
    [InlineData("HeroEquipInlay", "<ForceGuide>LineupHero15001", "<ForceGuide>getName_LineupReplace15001")]
    [InlineData("RecruitHero", "<ForceGuide>OKBtn", "UI_Loot/Cells")]
    public void A_click_on_anything_inside_the_hole_does_what_the_guide_asks(string guide, string target, string control)
    {
        using var game = Playtest.InTown();
        game.StartGuide(guide);
        while (game.WaitForGuideStep() && game.Find<UIForceGuide>().currentStepInfo!.FocusRectName != target) game.DoGuideStep();
        game.Wait(0.5);
        // Taps the centre of a control other than the step's named target. If that did something
        // else, the following steps would not find their targets and a window would stay open.
        game.Robot.Tap(game.Robot.Screen.Place(game.Robot.Find(control)).Center);
        game.FollowGuide();
        Assert.Null(game.TopWindow);
    }

    [Fact]
    public void Quick_clicks_from_rewards_into_the_town_do_not_pass_a_guides_first_words()
    {
        using var game = Playtest.InTown();
        var spot = new Vector2(568, 200);
        game.Do(() => UIWindowMgr.openWithoutFade("UI_Loot", new Loots(E_g_reward_type.resource, (ushort)E_g_res_type.money, 100, 1)));
        // The result is not needed: the call makes sure that the window is there, as the loop
        // below would otherwise end without a single tap.
        game.Robot.Find("UI_Loot");
        while (game.Sees("UI_Loot")) game.Robot.Tap(spot);
        // The loop has no step of its own and relies on Tap to move the clock forward.
        for (double end = game.World.Clock.RealTime + 0.7; game.World.Clock.RealTime < end;) game.Robot.Tap(spot);
        game.StartGuide("RecruitHero");
        while (game.Guide is not { state: GuideOverlay.State.processing }) game.Step();
        game.Robot.Tap(spot);
        Assert.Equal("", game.Find<UIForceGuide>().currentStepInfo!.FocusRectName);
    }

    [Fact]
    public void Quick_clicks_confirm_rewards_as_soon_as_the_note_appears()
    {
        using var game = Playtest.InTown();
        string buy = UIForceGuide.getName_UI_ShopItemSale_Buy(), note = UIForceGuide.getName_Loot_OKBtn();
        game.StartGuide("RecruitHero");
        while (game.WaitForGuideStep() && Step() != buy) game.DoGuideStep();
        game.DoGuideStep();
        var spot = new Vector2(300, 60);
        while (!game.Sees(note)) game.Robot.Tap(spot);
        game.WaitForGuideStep();
        Assert.Equal(note, Step());
        // One tap has to be enough. The taps before the note appeared must neither have confirmed
        // it already nor make the guide ignore this one.
        game.Robot.Tap(spot);
        Assert.NotEqual(note, Step());

        string? Step() => game.Find<UIForceGuide>().currentStepInfo?.FocusRectName;
    }

    [Fact]
    public void A_drag_step_reaches_its_control_and_ends_only_in_the_second_opening()
    {
        using var game = Playtest.InTown();
        var source = game.Robot.Find("<ForceGuide>battle_array");
        List<Vector2> drops = [];
        // Records where the control itself is told that a drag ended: entry 0 is the miss, 1 the
        // lost focus and 2 the guided drag.
        source.Add<DragSignals>().End.Add(e => drops.Add(e.Position));
        GuideShots.StartDragGuide(game);
        game.WaitForGuideStep();
        var from = game.Robot.Screen.Place(source).Center;
        var to = game.Robot.Screen.Place(game.Robot.Find("<ForceGuide>alliance")).Center;

        game.Robot.Tap(from);
        game.Robot.Drag(to, from);
        Assert.Empty(drops);

        // A drag that misses is passed on as ending where it began.
        game.Robot.Drag(from, new Vector2(400, 300));
        Assert.True(game.Robot.Screen.Place(source).Contains(Assert.Single(drops)));
        Assert.NotNull(game.Guide);

        // Neither does one that ends because the window has lost the focus.
        game.Robot.Press(from);
        // The moves stop at 1/4, 1/2, 3/4 and the whole way, so the pointer is already over the
        // second opening. Only the lost focus keeps this drag from counting.
        for (int i = 1; i <= 4; i++) game.Robot.MoveTo(Vector2.Lerp(from, to, i / 4f));
        game.World.Input.LoseFocus();
        game.Step();
        game.Robot.Release();
        Assert.Equal(drops[0], drops[1]);
        Assert.NotNull(game.Guide);

        Assert.Equal(1, game.FollowGuide());
        Assert.True(Vector2.Distance(to, drops[2]) < 1);
        Assert.Null(game.TopWindow);
    }

    [Fact]
    public void A_missing_target_unlocks_the_screen_in_time_and_taps_meanwhile_skip_nothing()
    {
        using var game = Playtest.InTown();
        int errors = 0;
        game.ExpectError("gives up", _ => errors++);
        game.Do(() => UIWindowMgr.UISceneEvent_add(UISceneEventType.guide_force, "Guide_3_8_ok"));
        // This second event waits behind the first guide and shows later that a guide which gives
        // up does not block the next.
        game.Do(() => UIWindowMgr.UISceneEvent_add(UISceneEventType.mount_first, "Guide_3_8_error"));
        game.Wait(0.5);
        game.DoGuideStep();

        // The next step needs a chapter window, and none is open.
        for (int i = 0; i < 5; i++) game.Robot.Tap(new Vector2(400, 300), 0.1);
        Assert.Equal("<ForceGuide>StoryStageIndex4", game.Find<UIForceGuide>().currentStepInfo!.FocusRectName);

        // The stuck guide logs its error once and makes way, so the name is now that of the second
        // event.
        Assert.Equal(1, game.FollowGuide());
        Assert.Equal((1, "Guide_3_8_error"), (errors, game.GuideName));
        game.Tap("<ForceGuide>battle_array");
        Assert.Equal("UI_Lineup", game.TopWindow);
    }

    [Fact]
    public void The_disconnect_dialog_works_over_the_guide_lock_and_returns_to_an_unlocked_town()
    {
        using var game = Playtest.InTown(player => Arrange("HeroTrain", player));
        game.StartGuide("HeroTrain");
        // At most 5 of the guide's 11 steps are done, so the connection breaks while the guide
        // still locks the screen.
        for (int i = 0; i < 5 && game.WaitForGuideStep(); i++) game.DoGuideStep();

        game.Do(GameMgr.inst.disconnect);
        game.Tap("OK");
        game.Wait(3);
        Assert.Null(game.Guide);
        game.Tap("<ForceGuide>battle_array");
        Assert.Equal("UI_Lineup", game.TopWindow);
    }
}
