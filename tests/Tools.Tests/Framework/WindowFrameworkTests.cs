/*
 * Exercises windows, clicks, dialogues, pooled cells and server requests together in a running
 * game. A test usually opens something by name or feature, sends taps, keys or time through the
 * playtest, and then looks at the top window, the list of open windows or the requests the server
 * has granted. Many tests send a second click to the spot of the first, because a new window, row
 * or question may have appeared there in the meantime. The last tests check requests,
 * subscriptions and window parameters without going through buttons.
 */
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

/// <summary>Integration tests of the window framework: pointer, pools, templates and server together.</summary>
public class WindowFrameworkTests
{
    /// <summary>
    /// Builds new data on each read, so the tests can open this window repeatedly. It stands for
    /// any small window where the content does not matter.
    /// </summary>
    static UI_Rule_Ruledata Rules => new("ui_request_failed", "ui_waiting_timeout");

    [Fact]
    public void A_half_screen_window_is_closed_by_a_tap_beside_it_but_not_by_one_inside()
    {
        using var game = Playtest.InTown();
        game.Open("UI_Rule", Rules);
        foreach (string part in (string[])["UI_Rule/Title", "UI_Rule/Content"])
        {
            game.Robot.Tap(game.Robot.Screen.Place(game.Robot.Find(part)).Center);
            game.Settle();
            Assert.Equal("UI_Rule", game.TopWindow);
        }
        var beside = new System.Numerics.Vector2(20, 20);
        // The pointer goes down inside the window and up beside it. That is no tap beside it, so
        // the window must stay.
        game.Robot.Drag(game.Robot.Screen.Place(game.Robot.Find("UI_Rule/Title")).Center, beside);
        game.Settle();
        Assert.Equal("UI_Rule", game.TopWindow);
        // A real tap on the same point closes the window, which proves that the point lies
        // outside.
        game.Robot.Tap(beside);
        game.Settle();
        Assert.Null(game.TopWindow);
    }

    [Fact]
    public void Escape_closes_nothing_when_the_window_loses_the_focus_while_it_is_held()
    {
        using var game = Playtest.InTown();
        game.Open("UI_Rule", Rules);
        game.World.Input.Press(Key.Escape);
        game.Step();
        // The key is still held when the focus goes. Losing the focus must not count as releasing
        // the key, which would close the window.
        game.World.Input.LoseFocus();
        game.Step();
        Assert.Equal("UI_Rule", game.TopWindow);
        // A fresh press works, so the interrupted one has left no stuck key behind.
        game.Back();
        Assert.Null(game.TopWindow);
    }

    [Fact]
    public void A_full_screen_window_stays_visible_under_three_small_ones()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.mail);
        var social = game.Robot.Find("UI_Social");
        for (int i = 0; i < 3; i++) game.Open("UI_Rule", Rules);
        // Small windows leave parts of the one below in view, so its canvas must stay active
        // however many are stacked on it.
        Assert.True(social.Rect!.Canvas!.IsActiveAndEnabled);
    }

    [Fact]
    public void The_second_click_of_a_double_click_does_nothing_to_what_the_first_has_brought_under_the_pointer()
    {
        using var game = Playtest.InTown();
        game.DoubleTap(UIForceGuide.getName_MainButton_Button(E_g_function.all_store));
        // The menu that the first click opens lies under the pointer. It must still be on top, so
        // the second click chose nothing from it.
        Assert.Equal("UI_GroupMemberButtons", game.TopWindow);
        game.Back();

        // The button to invite friends lies below the cross.
        game.Open(E_g_function.ranks);
        game.DoubleTap(UIForceGuide.getName_Window_CloseBtn());
        Assert.Null(game.TopWindow);
    }

    [Fact]
    public void A_double_click_during_a_slow_frame_opens_one_window()
    {
        using var game = Playtest.InTown();
        foreach (var feature in (E_g_function[])[E_g_function.card_pack, E_g_function.back_pack, E_g_function.all_store, E_g_function.mall])
        {
            var button = game.Robot.Screen.Place(game.Robot.Find(UIForceGuide.getName_MainButton_Button(feature))).Center;
            // Two full clicks are queued with no frame between them, so both arrive in the same
            // frame. The window opened by the first cannot yet cover the button.
            for (int i = 0; i < 2; i++)
            {
                game.World.Input.Down(button);
                game.World.Input.Up(button);
            }
            game.Settle();
            Assert.Single(UIWindowMgr.inst!.OpenWindows);
            game.Back();
        }
    }

    /// <summary>After the first click another row or piece stands under the pointer, or the second one would pay again.</summary>
    [Theory]
    [InlineData("UI_HeroEquipEducate", "TakeOff", cs_request_type.hero_equip_wear)]
    [InlineData("UI_HeroTreasureEducate", "TakeOff", cs_request_type.hero_magic_weapon_wear)]
    [InlineData("UI_AllianceRequestList", "Accept", cs_request_type.alliance_accept)]
    [InlineData("UI_AllianceRequestList", "Decline", cs_request_type.alliance_decline)]
    [InlineData("UI_AllianceBossTeam", "Kick", cs_request_type.alliance_boss_team_kick)]
    [InlineData("UI_AllianceDonate", "Donate", cs_request_type.alliance_donate)]
    [InlineData("UI_PlayerRole-outfit", "Outfit21/Action", cs_request_type.player_equip)]
    [InlineData("UI_HeroDetails", "WearAll", cs_request_type.hero_equip_ghost_wear)]
    [InlineData("UI_Activity-salary", "Collect", cs_request_type.get_salary_reward)]
    public void A_double_click_acts_once(string window, string button, cs_request_type request)
    {
        using var game = Playtest.InTown();
        // Plays the single recorded shot of that name, which leads to the window with the state it
        // needs.
        Shot.Named(window).OfType<PlayedShot>().Single().Show(game);
        // Showing the window may itself send requests. Those before this count are skipped below.
        int before = game.GrantedRequests.Count;
        // The answer comes at once, so the window may already have changed when the second click
        // lands. That is the hardest case for the guard.
        game.Simulation.Network.MaxLatency = 0;
        // Compares the end of the path made of parent and name. Accept matches by name alone,
        // while Outfit21/Action also needs the right parent, as many outfits share the name
        // Action.
        game.DoubleTap(game.Robot.Screen.Visible().First(o => $"/{o.Parent?.Name}/{o.Name}".EndsWith("/" + button, StringComparison.Ordinal)));
        // Other kinds of request may follow, but the given one must have been granted exactly
        // once.
        Assert.Single(game.GrantedRequests.Skip(before), request);
    }

    [Fact]
    public void A_double_click_that_withdraws_a_wish_does_not_grant_the_next_one()
    {
        using var game = Playtest.InTown();
        // Gives the player funds, so that a missing donation is due to the ignored click and not
        // to an empty purse.
        game.OnServer(player => Membership.Require(player).AddFunds(10_000));
        Shot.Named("UI_AllianceWishing-pieces").OfType<PlayedShot>().Single().Show(game);
        game.Tap(game.Robot.Screen.Visible().First(o => o.Get<UI_AllianceWishing_Patch_Cell>() != null).Name);
        game.Simulation.Network.MaxLatency = 0;
        game.DoubleTap(game.Robot.Screen.Visible().First(o => o.Name == "Act"));
        game.DoubleTap("Yes");
        // The withdrawal must have gone through. Without this check the test would also pass if no
        // click had any effect.
        Assert.Contains(cs_request_type.alliance_wishing_cancel, game.GrantedRequests);
        Assert.DoesNotContain(cs_request_type.alliance_wishing_donate, game.GrantedRequests);
    }

    [Fact]
    public void A_double_click_on_a_choice_does_not_open_what_lies_below_the_list()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.Open(E_g_function.card_pack);
        game.Tap("Art");
        game.DoubleTap("Art/Choices/" + game.Text("ui_comfilter_all"));
        Assert.Equal("UI_Generals", game.TopWindow);
        // After a short pause the same spot opens a hero. So there was something to hit below the
        // list, and the guard does not last.
        game.Wait(0.2);
        game.Robot.Tap(game.World.Input.Position);
        game.Settle();
        Assert.Equal("UI_HeroDetails", game.TopWindow);
    }

    [Fact]
    public void A_double_click_answers_one_question_and_not_the_one_that_follows_it()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        bool isConfirmed = false;
        // Two of the flags are set, so two questions follow each other. The callback runs only
        // after both have been answered.
        game.Do(() => HeroUtil.DestroyWarning<object?>(_ => isConfirmed = true, DlgTypeWithIgnore.hero_explode_precious,
            DlgTypeWithIgnore.hero_explode_educated, hasGold: true, hasPurple: false, hasEducated: true, null));
        game.DoubleTap("Yes");
        Assert.False(isConfirmed);
        game.Tap("Yes");
        Assert.True(isConfirmed);
    }

    [Fact]
    public void Quick_clicks_on_a_price_do_not_answer_the_question_that_opens_under_the_pointer()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.Open(E_g_function.player_info);
        game.Tap("OutfitButton");
        game.Robot.Tap("Outfit1/Action");
        // Seven clicks 0.3 seconds apart take 2.1 seconds in all. A fixed delay from the opening
        // of the question would have run out by then, so the quiet time has to count from the last
        // click.
        for (int i = 0; i < 7; i++)
        {
            game.Wait(0.3);
            game.Robot.Tap(game.World.Input.Position);
        }
        game.Settle();
        Assert.True(game.Sees("Yes"));
        // After half a second without a click, the next one is taken as an answer.
        game.Wait(0.5);
        game.Robot.Tap(game.World.Input.Position);
        game.Settle();
        Assert.False(game.Sees("Yes"));
    }

    /// <summary>Both questions use the same message box. The second one may wait for the server's answer to the first.</summary>
    [Theory]
    [InlineData(0, 7, 0.3)]
    [InlineData(0.3, 7, 0.3)]
    [InlineData(0.7, 1, 0.7)]
    public void Clicks_that_follow_a_yes_do_not_answer_the_next_question_unread(double delay, int clicks, double pause)
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        bool isConfirmed = false;
        // The yes to the first question starts the coroutine that asks the second, either at once
        // or after the delay.
        game.Do(() => UIDlgMgr.Confirm("ui_request_failed", () => game.World.Client.Coroutines.Start(AskAgain())));
        game.Robot.Tap("Yes");
        // In the first two cases clicks come every 0.3 seconds for 2.1 seconds. In the third, a
        // single click falls at about the moment when the question opens, 0.7 seconds after the
        // yes.
        for (int i = 0; i < clicks; i++)
        {
            game.Wait(pause);
            game.Robot.Tap(game.World.Input.Position);
        }
        Assert.False(isConfirmed);
        game.Wait(0.5);
        game.Robot.Tap(game.World.Input.Position);
        Assert.True(isConfirmed);

        IEnumerator<Wait> AskAgain()
        {
            yield return Wait.Game(delay);
            UIDlgMgr.Confirm("ui_waiting_timeout", () => isConfirmed = true);
        }
    }

    [Fact]
    public void Quick_clicks_on_one_spot_close_a_stack_of_windows_and_only_the_second_is_lost()
    {
        using var game = Playtest.InTown();
        E_g_function[] stack = [E_g_function.card_pack, E_g_function.mail, E_g_function.back_pack];
        foreach (var feature in stack) game.Open(feature);
        game.Robot.Tap(UIForceGuide.getName_Window_CloseBtn());
        // Four taps for three windows: the first closes one, the second is lost as part of a
        // double click, and the third and fourth close the other two.
        for (int i = 0; i < stack.Length; i++)
        {
            game.Wait(0.1);
            game.Robot.Tap(game.World.Input.Position);
        }
        game.Settle();
        Assert.Null(game.TopWindow);
    }

    [Fact]
    public void A_window_shows_in_the_frame_after_its_click_the_first_time_too()
    {
        using var game = Playtest.InTown();
        var latency = new WindowLatency(game);
        // The window has to be built on the first round, while the second can reuse it. Both must
        // take the same two frames.
        for (int time = 0; time < 2; time++)
        {
            game.Tap(UIForceGuide.getName_PlayerHeadBtn());
            game.Back();
        }
        Assert.Equal([2, 2], latency.Openings.Select(o => o.Frames));
    }

    [Fact]
    public void A_window_that_a_later_coroutine_asks_for_is_built_in_the_same_frame()
    {
        using var game = Playtest.InTown();
        game.Open("UI_Rule", Rules);
        game.Back();
        game.World.Client.Coroutines.Start(Open());
        // Only one frame runs. The coroutine resumes and asks for the window within it, and the
        // window must be there at its end.
        game.Step();
        Assert.Equal("UI_Rule", game.TopWindow);

        static IEnumerator<Wait> Open()
        {
            yield return Wait.Frame;
            UIWindowMgr.open("UI_Rule", Rules);
        }
    }

    [Fact]
    public void A_new_power_replaces_the_one_that_still_flies()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        foreach (int power in (int[])[1200, 1300])
        {
            UIWindowMgr.ShowCustomHideTips("UITips_FlyPower", new UI_FlyPower_Data(power, power - 100));
            // Half a second is less than the flight takes, so the second number starts while the
            // first is still on its way.
            game.Wait(0.5);
        }
        Assert.Single(game.World.Scenes.FindAll<UI_FlyPower>());
    }

    [Fact]
    public void A_power_that_loses_a_digit_ends_without_a_leading_zero()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        UIWindowMgr.ShowCustomHideTips("UITips_FlyPower", new UI_FlyPower_Data(950, 1050));
        game.Wait(1.6);
        var wheels = game.World.Scenes.FindAll<UI_FlyPower_Num>();
        // From 1050 down to 950 the first of four wheels must end at offset 0, which is blank. The
        // last wheel shows the 0 of 950 and has another offset, so a blank differs from the digit
        // zero.
        Assert.Equal([true, false, false, false], wheels.Select(w => w.strip.AnchoredPosition.Y == 0));
    }

    [Fact]
    public void A_window_opened_from_a_queued_dialogue_gets_input_and_a_repeated_speaker_is_not_dimmed()
    {
        using var game = Playtest.InTown();
        UIWindowMgr.UISceneEvent_add(UISceneEventType.guide_talk_when_start, 1101u);
        var talk = game.Find<UI_Talk>();
        game.Tap("UI_Talk", "UI_Talk");
        // Exactly one of the two portraits has its full colour: the one who speaks.
        Assert.Single([talk.m_LeftIcon, talk.m_RightIcon], icon => icon.GraphicComp.Color == Color.White);

        // Remembered to show that the tap that closes the upper window does not also move the
        // dialogue on.
        string line = talk.m_TwoTalkContent.Value;
        game.Open("UI_Rule", Rules);
        game.Tap("UI_Rule/" + UIForceGuide.getName_Window_CloseBtn());
        Assert.False(game.Sees("UI_Rule"));
        Assert.Equal(line, talk.m_TwoTalkContent.Value);
    }

    /// <summary>What the town shows from its queue is no ordinary window, but the player doesn't expect a question about leaving the game either.</summary>
    [Fact]
    public void The_back_key_skips_a_cutscene_and_an_announcement_and_leaves_a_queued_dialogue_open()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        UIWindowMgr.UISceneEvent_add(UISceneEventType.guide_new_stage_cg, "CG_Chapter1");
        game.Robot.WaitUntil(() => UI_GameCG.Inst!.MainContent.IsActive, "the cutscene");
        game.Robot.Press(Key.Escape);
        // The second value shows that the key was used up by the cutscene and did not also bring
        // up the question about leaving.
        Assert.Equal((false, false), (UI_GameCG.Inst!.MainContent.IsActive, UIDlgMgr.isOpenMessageBox));

        UIWindowMgr.UISceneEvent_add(UISceneEventType.function_unlocked, (byte)E_g_function.alliance);
        game.Find<UI_FlyRwd>();
        game.Back();
        game.Robot.WaitUntil(() => game.TopWindow is null, "the end of the announcement");

        UIWindowMgr.UISceneEvent_add(UISceneEventType.guide_talk_when_start, 1207u);
        game.Find<UI_Talk>();
        game.Back();
        // Here the key does nothing at all: the dialogue stays, and no question appears over it.
        Assert.Equal(("UI_Talk", false), (game.TopWindow, UIDlgMgr.isOpenMessageBox));
    }

    [Theory]
    [InlineData(1493, 640)]
    [InlineData(1136, 852)]
    public void What_two_speakers_say_stands_on_its_paper_in_a_wide_and_in_a_narrow_window(int width, int height)
    {
        using var game = Playtest.InTown();
        // Set before the dialogue opens, so that its layout is made for this size. The ratios are
        // about 2.33 and 1.33.
        game.World.Device = new NoGraphicsDevice(width, height);
        UIWindowMgr.UISceneEvent_add(UISceneEventType.guide_talk_when_start, 1101u);
        var talk = game.Find<UI_Talk>();
        game.Settle();
        Area paper = game.Robot.Screen.Place(talk.m_TwoTalkBg.Object), text = game.Robot.Screen.Place(talk.m_TwoTalkContent.Object);
        // Both areas are upright rectangles, so it is enough that two opposite corners of the text
        // lie on the paper.
        Assert.True(paper.Contains(text.Min) && paper.Contains(text.Max), $"{text} is not on {paper}.");
    }

    [Fact]
    public void A_chat_that_is_shown_again_comes_above_the_window_that_covered_it()
    {
        using var game = Playtest.InTown();
        var chat = Client.Current.Find<IGroupChat>()!;
        chat.Show(cs_groupchat_channel.union);
        game.Open("UI_Rule", Rules);
        // The chat is already open, so this call has nothing to open. It still has to lift the
        // chat above the window that came later.
        chat.Show(cs_groupchat_channel.union);
        Assert.True(chat.sortingOrder > game.Find<UI_Rule>().Rect.Canvas!.Order);
    }

    [Fact]
    public void A_cell_used_by_a_details_panel_returns_from_the_pool_intact_and_empty()
    {
        using var game = Playtest.InTown();
        game.Open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.item, (ushort)301));
        var used = game.Find<UIItemDetailsDisplay>().ItemCellDisplayLoader!.Get<UIItemCellDisplay>()!;
        Assert.True(used.Icon.IsEnabled);
        game.Back();

        // Being handed the same object shows that the panel returned its cell on closing instead
        // of destroying it.
        Assert.Same(used.Object, GOCacher.GetCacher(GOCacheType.ItemCell)!.Get());
        Assert.True(used.Object.Get<UIItem>() != null);
        // The next user must not see the old picture, so the icon is switched off on the way back
        // into the pool.
        Assert.False(used.Icon.IsEnabled);
    }

    [Fact]
    public void An_offer_that_comes_during_the_session_shows_its_button()
    {
        string button = UIForceGuide.getName_MainButton_Button(E_g_function.store_mystic);
        using var game = Playtest.InTown(p => p.State.mystic_shop_items = new());
        Assert.False(game.Sees(button));
        // The state is replaced while the client is running, so the button must follow the change
        // and not just the state at login.
        game.OnServer(p => p.State.mystic_shop_items = new() { timer = p.TimerFor(600), items = [new() { guid = 1 }] });
        Assert.True(game.Sees(button));
    }

    [Fact]
    public void The_lower_of_two_role_windows_shows_its_model_again()
    {
        using var game = Playtest.InTown();
        string head = UIForceGuide.getName_MainButton_Button(E_g_function.player_info);
        Assert.True(UIWindowMgr.inst!.UIMainButtonRoot!.FindDescendant(head) != null && UIWindowMgr.inst.UIPlayerInfo != null);
        game.Tap(head);
        var lower = game.Find<UI_PlayerRole>();
        game.Open("UI_PlayerRole", new UI_PlayerRole_player());
        // Both windows draw the model into one shared texture. The lower one lets go of it while
        // the upper one is open, and must take it back afterwards.
        Assert.Null(lower.PlayerModle.Texture);
        game.Back();
        Assert.Same(PlayerShowRenderTexture.inst.rt, lower.PlayerModle.Texture);
        Assert.True(UI_PlayerRoleModel.DuModel != null);
    }

    [Fact]
    public void A_request_holds_the_overlay_shows_the_servers_error_and_is_dropped_with_its_window()
    {
        using var game = Playtest.InTown();
        game.Open("UI_Rule", Rules);
        var window = game.Find<UI_Rule>();
        int granted = 0;
        Action<bool> slow = null!;
        // Keeps the answer callback, so this request stays open until the test calls it.
        window.Request((Action<bool> answer) => slow = answer, () => granted++);
        // No player has this id, so the server refuses and its error text must appear in the
        // message box.
        window.Request<cs_player_show>(answer => game.Model.getPlayerShow(999_999, answer), _ => granted++);
        game.Wait(1);
        Assert.Equal(game.Text("ui_failTips_player_id_invalid"), UIDlgMgr.Inst!.MessageContent.Value);
        window.Request(static (Action<cs_error> answer) => answer(cs_error.activity_already_end), () => granted++);
        Assert.Equal(game.Text("ui_failTips_activity_already_end"), UIDlgMgr.Inst.MessageContent.Value);
        // Two requests have failed by now, but the first is still unanswered, so the overlay must
        // stay.
        Assert.True(game.IsBusy);

        window.close();
        game.Wait(0.5);
        // The answer comes after the window has closed. It must not run the callback, so granted
        // stays 0.
        slow(true);
        Assert.Equal((0, false), (granted, game.IsBusy));
    }

    [Fact]
    public void Subscriptions_end_with_the_component_or_when_it_is_switched_off()
    {
        using var game = Playtest.InTown();
        var model = new Model();
        var follower = new SceneObject("Follower").Add<Follower>();
        int lasting = 0, whileEnabled = 0;
        // The selector returns the field by reference, so that Follow can both add its handler and
        // take it out again later.
        follower.Follow(model, m => ref m.Changed, () => lasting++);
        follower.FollowWhileEnabled(model, m => ref m.Changed, () => whileEnabled++);
        model.Changed!();
        // The first change raised both counters to 1. Switched off, the follower keeps only the
        // lasting subscription, so the second change gives 2 and 1.
        follower.Object.IsActive = false;
        model.Changed();
        follower.Object.Destroy();
        // With the follower destroyed no handler is left, and a delegate without handlers is null.
        Assert.Equal((2, 1, null), (lasting, whileEnabled, model.Changed));
    }

    [Fact]
    public void A_parameter_that_no_OnOpen_accepts_is_an_error()
    {
        using var game = Playtest.InTown();
        // The window chooses its OnOpen by the type of the parameter. Where none fits, the error
        // is logged, and the playtest turns it into an exception.
        var error = Assert.Throws<LoggedErrorException>(() => game.Open("UI_Rule", new UI_Pay_Data()));
        Assert.Contains("no OnOpen that takes a UI_Pay_Data", error.Message);
    }

    sealed class Model
    {
        /// <summary>
        /// Has to be a field, because the selectors above return a reference to it, which an
        /// ordinary property does not allow.
        /// </summary>
        public Action? Changed;
    }

    sealed class Follower : Component;
}
