using Banners.Server;
using static Banners.E_g_activity_type;

namespace Banners.Tools;

public sealed class ActivityPanelTests
{
    static void OpenCentre(Playtest game, E_g_activity_type tab) => game.Open("UI_Activity", new UI_Activity_ActivityData(tab));

    [Fact]
    public void A_double_click_pays_once_for_new_prizes_on_the_wheel()
    {
        using var game = Playtest.InTown();
        OpenCentre(game, lucky_round);
        int before = Resets();
        game.DoubleTap("NewPrizes");
        Assert.Equal(before + 1, Resets());

        int Resets() => game.GrantedRequests.Count(r => r is cs_request_type.activity_lucky_round_reset_reward);
    }

    /// <summary>The last draw of a prize list is the hard case: the new list arrives before the reply.</summary>
    [Fact]
    public void The_wheel_stops_on_the_prize_that_the_server_has_drawn()
    {
        using var game = Playtest.InTown(player => player.Receive(E_g_res_type.diamond_real, 100_000));
        OpenCentre(game, lucky_round);
        var wheel = game.Model.LuckRoundActivity;
        var list = wheel.Rwds.ToList();
        var open = Enumerable.Range(0, list.Count).ToList();

        while (open.Count > 0)
        {
            game.Tap("Spin");
            game.Robot.Find("UI_Loot");
            int won = open.Count == 1 ? open[0] : open.Single(i => list[i].IsGot);
            Assert.Equal(won, game.Find<UI_LuckRoundActivity>().LitCell);
            open.Remove(won);
            game.DismissPopups();
        }

        Assert.DoesNotContain(wheel.Rwds, prize => prize.IsGot);
    }

    /// <summary>No push carries these counters, so the player soak can't compare them.</summary>
    [Fact]
    public void A_gift_bag_stays_sold_out_over_a_restart_and_returns_the_next_day()
    {
        using var game = Playtest.InTown();
        OpenCentre(game, micropayments);
        int limit = game.Model.MicropaymentsActivity.Offer(1)!.times;
        for (int bought = 0; bought < limit; bought++)
        {
            game.Tap("Bag1/Buy");
            game.DismissPopups();
        }

        Assert.Equal(limit, Bought());
        Assert.Contains(game.Text("ui_giftbagalready"), game.Read("Bag1/Buy"), StringComparison.Ordinal);
        game.OnServer(player => Assert.Throws<Refusal>(() => player.Request(cs_request_type.buy_micropayments_reward, new cs_uint8 { value = 1 })));
        game.Relogin();
        Assert.Equal(limit, Bought());

        OpenCentre(game, micropayments);
        game.SkipTo(hour: 0);
        // The counter holds through the first second of the day, and the client's copy of the server's clock may be a second behind.
        game.Wait(1);
        game.Tap("Bag1/Buy");
        Assert.Equal(1, Bought());

        int Bought() => game.Model.MicropaymentsActivity.reward_type_buy_times(1);
    }

    [Fact]
    public void The_sign_in_announces_the_next_days_reward_also_when_a_month_ends_while_it_is_open()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        var today = game.Model.curDateTime;
        game.Skip(TimeSpan.FromDays(DateTime.DaysInMonth(today.Year, today.Month) - today.Day - 1));
        game.DismissPopups();
        OpenCentre(game, login_bonus);
        game.SkipTo(hour: 0);
        var panel = game.Find<UI_LoginBonus>();
        string announced = panel.Tomorrow.ItemName.text;
        game.Tap("SignIn");
        game.DismissPopups();
        Assert.Equal(announced, panel.Tomorrow.ItemName.text);

        game.SkipTo(hour: 0);
        Assert.Equal(announced, panel.Today.ItemName.text);
    }

    [Fact]
    public void A_gift_code_says_why_it_is_refused_and_waits_for_the_level()
    {
        using var game = Playtest.InTown();
        byte level = (byte)(game.Model.playerInfo.level + 1);
        game.OnServer(player =>
        {
            var codes = player.Server.Store.Get<GiftCodes>("gift-codes").Codes;
            codes["LATER"] = new() { RewardsId = codes[GiftCodes.Welcome].RewardsId, PlayerLevel = level };
        });

        Redeem("nonsense", game.Text("ui_failTips_exchange_not_exist"));
        Redeem("later", game.Text("ui_failTips_exchange_not_enough_level", level));
        game.OnServer(player => player.ReceiveExperience(player.Model().player_exp_max));
        Redeem(" later ", "UI_Loot");
        Redeem("LATER", game.Text("ui_failTips_exchange_already_used"));

        void Redeem(string code, string answer)
        {
            game.DismissPopups();
            while (game.TopWindow is not null) game.Back();
            game.Open(E_g_function.exchange);
            game.Robot.Type("UI_Exchange/Code", code);
            game.Tap("Redeem");
            game.Robot.Find(answer);
        }
    }

    [Fact]
    public void The_invitation_dot_lights_when_others_enter_the_code_and_no_window_has_been_opened()
    {
        using var game = Playtest.InTown();
        game.Do(PlayerFriendInvites.MarkSeen);
        game.Wait(3);
        var dot = HintMgr.Instance!.GetHintSystem<PlayerFriendInvites>()!;
        Assert.False(dot.IsHint);

        game.OnServer(player =>
        {
            foreach (var bot in player.Server.Bots.All.Where(b => b.Peek.State.invited_code.code == "" && b.Peek.State.player_info.level >= 20).Take(5))
                bot.Request(cs_request_type.invite_invited, new cs_invite_code { code = player.Peek.State.invite_code.code });
        });
        game.Skip(TimeSpan.FromMinutes(10));
        game.Wait(3);
        Assert.True(dot.IsHint);
    }

    [Fact]
    public void An_invite_code_typed_in_lower_case_is_sent_with_Enter()
    {
        using var game = Playtest.InTown();
        string code = game.FromServer(player => player.Server.Bots.All[0].Peek.State.invite_code.code);
        game.Open(E_g_function.friendinvite);

        game.Robot.Type("UI_FriendInvite/Code", code.ToLowerInvariant());
        game.Robot.Press(Engine.Key.Enter);

        game.Robot.Find("UI_Loot");
        Assert.Equal(code, game.FromServer(player => player.State.invited_code.code));
    }

    [Fact]
    public void A_level_up_in_town_updates_the_head_panel_and_the_next_unlock()
    {
        using var game = Playtest.InTown(player => player.State.player_info.level = 21);
        string next = game.Read("NextGain");

        game.OnServer(player =>
        {
            while (player.State.player_info.level < 24) player.ReceiveExperience(100);
        });
        game.DismissPopups();

        Assert.Equal("24", game.Find<UI_PlayerInfo>().LevelNum.Value);
        Assert.NotEqual(next, game.Read("NextGain"));
        game.Tap("NextGain");
        Assert.Equal("UI_Strong", game.TopWindow);
    }

    /// <summary>The next unlock is the first in the list that is still locked. New players reach the steps of the story at about these levels.</summary>
    [Fact]
    public void What_the_player_gains_next_is_listed_in_the_order_in_which_it_opens()
    {
        (byte Stage, byte Step, int Level)[] story = [(1, 2, 1), (1, 5, 3), (1, 8, 4), (2, 1, 5), (2, 2, 5), (2, 4, 6), (3, 1, 9)];
        using var game = Playtest.InTown(options: new() { HasBots = false });
        var ways = GameMgr.inst.g_strong_way_k.Values.OrderBy(way => way.id).ToList();
        foreach (var (stage, step, level) in story.Concat(Enumerable.Range(10, 25).Select(level => ((byte)4, (byte)1, level))))
        {
            var open = game.FromServer(player =>
            {
                player.State.guide.current_index = new() { guide_stage = stage, index = step };
                player.State.player_info.level = (byte)level;
                var model = player.Model();
                return ways.Where(way => way.type == (byte)E_g_strong_way_type.function
                    ? model.FuncIsOpen((byte)way.value)
                    : level >= UI_Strong_Open.needLevel(way.value)).ToList();
            });
            Assert.Equal(ways.Take(open.Count), open);
        }
    }

    [Fact]
    public void At_the_highest_level_the_experience_bar_is_full()
    {
        using var game = Playtest.InTown(player =>
        {
            player.State.player_info.level = player.Server.Tables.g_player_level_k.Keys.Max();
            player.ReceiveExperience(720);
        }, new() { HasBots = false });
        string max = game.Text("ui_attrvalue_fulltips");
        var head = game.Find<UI_PlayerInfo>();
        Assert.Equal((1, max), (head.ExpSlider.Fill, head.ExpNum.Value));
        game.Tap(UIForceGuide.getName_PlayerHeadBtn());
        var profile = game.Find<UI_PlayerRole>();
        Assert.Equal((1, max), (profile.Exp_slider.Fill, profile.MaxExp.Value));
    }

    [Fact]
    public void The_piggy_banks_attempts_follow_a_new_vip_level()
    {
        using var game = Playtest.InTown(options: new() { HasBots = false });
        game.Open("UI_Activity", new UI_Activity_ActivityData(E_g_activity_type.luckyDraw));
        var attempts = game.Find<UI_Activite_ZaPuMan>().TimesTips;
        string before = attempts.Value;
        game.OnServer(player => player.ReceiveVipExperience(player.Server.Tables.g_vip_k.Values.Max(vip => vip.exp)));
        Assert.NotEqual(before, attempts.Value);
        Assert.Equal(game.Text("ui_activite_times_tips", game.Model.luckyDrawState.remainTimes), attempts.Value);
    }

    /// <summary>Some branches of the red dots are checked only after a message from the server.</summary>
    [Fact]
    public void Time_based_red_dots_update_without_a_push()
    {
        using var game = Playtest.InTown();
        var meals = HintMgr.Instance!.GetHintSystem<ActivitiesHint>()!.energyActivity;
        var lunch = game.Model.EnergyActivite.Activites[1];
        foreach (var (time, isLit) in new[] { (lunch.StartTime, true), (lunch.EndTime, false) })
        {
            game.SkipTo(PlayerState.TimeOfDay(time).TotalHours - 5.0 / 3600);
            game.Wait(2);
            Assert.Equal(!isLit, meals.IsHint);
            game.Wait(4);
            Assert.Equal(isLit, meals.IsHint);
        }
    }
}
