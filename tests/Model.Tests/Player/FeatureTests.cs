/*
 * Plays the server to a logged-in player: a test fills g_ table rows, calls Login with an edit of
 * the login record, then checks states, events and requests. Pushes are simulated by calling the
 * update methods directly, replies by taking a recorded request and calling its Answer. Rows must
 * be in place before the login or check that reads them. Time moves when a test calls Pass, so
 * limits are tested exactly at their edges. Each test builds its own TestGame, and no player
 * carries over to the next.
 */
namespace Banners;

/// <summary>Mail, invitations, payments, salary, alliance and activities.</summary>
public sealed class FeatureTests
{
    [Fact]
    public void Mail_goes_from_new_to_read_to_claimed_to_deleted()
    {
        using var game = new TestGame();
        // Both mails have guid 5 and still don't collide: the one with a global_mail_guid is kept
        // in globalMails under 7, the other in mails under 5. The second is already read, so the
        // unread count is 1.
        var ps = game.Login(s => s.mails.mails = [new() { guid = 5, global_mail_guid = 7 }, new() { guid = 5, read = true }]);
        var mails = ps.mails;
        Assert.Equal((7ul, 5ul), (mails.globalMails.Keys.Single(), mails.mails.Keys.Single()));
        Assert.Equal((false, 1), (mails.isHaveMail, mails.countUnreadMail));

        Mail? added = null;
        mails.eventNewMail += m => added = m;
        cs_mail letter = new() { guid = 6, ts = 9, accessory = { mounts = [new() { id = 1 }] } };
        mails.newMail(letter);
        Assert.Equal((Mail.E_CanDelete.HasAccessories, Mails.E_CanGetAllAccessory.OK, 0), (added!.canDelete, mails.canGetAllAccessory, mails.NotReceive));
        // The update takes the accessory away, which makes the mail deletable, but startTs stays 9
        // rather than becoming 1. The update for the unknown guid 99 is ignored.
        mails.updateMail(new() { guid = 6, ts = 1 });
        mails.updateMail(new() { guid = 99 });
        Assert.Equal((Mail.E_CanDelete.OK, Mail.E_CanGetAccessory.NotHaveAccessory, 9u), (added.canDelete, added.canGetAccessory, added.timestamp.startTs));
        List<Mail> gone = [];
        mails.eventDeleteMails += gone.Add;
        // Deleting mail 6 again raises no event, so three calls give two events: one for mail 6
        // and one for global mail 7.
        mails.deleteMails(new() { ul = 6 });
        mails.deleteMails(new() { ul = 6 });
        mails.deleteGlobalMail(new() { ul = 7 });
        Assert.Equal(2, gone.Count);
    }

    /// <summary>
    /// The limit of 16 is not counted in characters: 16 digits pass and 17 fail, but six Chinese
    /// characters fail too, as they take 18 bytes in UTF-8.
    /// </summary>
    [Theory]
    [InlineData("", InviteState.E_CanInvited.WasEmpty)]
    [InlineData("MINE", InviteState.E_CanInvited.WasMine)]
    [InlineData("1234567890123456", InviteState.E_CanInvited.OK)]
    [InlineData("12345678901234567", InviteState.E_CanInvited.LengthError)]
    [InlineData("一二三四五六", InviteState.E_CanInvited.LengthError)]
    public void An_invitation_code_must_be_another_players_and_fit_the_record(string code, InviteState.E_CanInvited expected)
    {
        using var game = new TestGame();
        var invites = game.Login(s => s.invite_code.code = "MINE").inviteState;
        Assert.Equal(expected, invites.CanInvited(code));
        // The OK row alone goes on to send its code. After the successful reply a different code
        // is refused as well.
        if (expected is not InviteState.E_CanInvited.OK) return;
        invites.Invited(new() { code = code }, (_, _) => { });
        game.TakeRequest(cs_request_type.invite_invited).Answer(cs_error.ok, new cs_rewards());
        Assert.Equal(InviteState.E_CanInvited.AlreadyInvited, invites.CanInvited("OTHER"));
    }

    [Fact]
    public void The_month_card_counts_days_that_have_begun()
    {
        using var game = new TestGame();
        // A day that has begun counts as a whole one: 86,401 seconds left give 2 days, 86,400 give
        // 1, and 0 end the card.
        var cards = game.Login(s => s.month_timer = new() { ts = TestGame.Now, dur = 86_401 }).payCardState;
        Assert.Equal(2u, cards.CurrentDays);
        game.Pass(1);
        Assert.Equal((1u, true), (cards.CurrentDays, cards.canGetMonthCardRew));
        game.Pass(86_400);
        Assert.Equal((0u, false), (cards.CurrentDays, cards.isMonthCard));
    }

    [Fact]
    public void Pay_rewards_follow_one_another()
    {
        using var game = new TestGame();
        // Both rewards arrive as can_get, yet the second is withheld until the first is got.
        var ps = game.Login(s => s.pay_rwd_status_first = s.pay_rwd_status_second = cs_pay_rwd_status.can_get);
        Assert.Equal((true, false), (ps.PayRwdCanGetFirst, ps.PayRwdCanGetSecond));
        ps.PayRwdStatusUpdate(new() { type = cs_pay_rwd_type.first, status = cs_pay_rwd_status.got });
        Assert.Equal((false, true), (ps.PayRwdCanGetFirst, ps.PayRwdCanGetSecond));
    }

    /// <summary>
    /// The price is 100 * 0.85 = 85. canBuyVipBox judges by diamond_real, so 85 ordinary diamonds
    /// give NotEnoughDiamond, while buyVipBox still sends its request because either balance may
    /// cover the price. The balances are not added up: 84 and 84 send nothing.
    /// </summary>
    [Theory]
    [InlineData(85, 0, PlayerState.E_CanBuyVipBox.NotEnoughDiamond, true)]
    [InlineData(0, 85, PlayerState.E_CanBuyVipBox.OK, true)]
    [InlineData(84, 84, PlayerState.E_CanBuyVipBox.NotEnoughDiamond, false)]
    public void A_vip_box_is_paid_in_either_kind_of_diamonds(uint diamonds, uint paid, PlayerState.E_CanBuyVipBox expected, bool isSent)
    {
        using var game = new TestGame();
        game.g_vip_k[2].need_diamond = 100;
        game.g_vip_k[2].discount = 0.85f;
        var ps = game.Login(s => (s.diamond, s.diamond_real, s.player_info.vip) = (diamonds, paid, 2));
        Assert.Equal(expected, ps.canBuyVipBox(2));
        ps.buyVipBox((_, _) => { }, 2);
        Assert.Equal(isSent, game.Requests.Count == 1);
        // AlreadyBuyBox is expected in all three rows, also where diamonds fall short, so this
        // check must come before the price.
        ps.updateVipBox(new() { value = 2 });
        Assert.Equal(PlayerState.E_CanBuyVipBox.AlreadyBuyBox, ps.canBuyVipBox(2));
    }

    [Fact]
    public void Opened_pay_boxes_count_only_within_their_period_and_the_activity()
    {
        using var game = new TestGame();
        game.g_activity_type_k.Add(27, new g_activity_type { id = 27, need_gm = 1 });
        game.g_open_pay_box_k.Add(10, new g_open_pay_box { id = 10, resources_type = 1, sum = 50 });
        game.Set(E_g_global_var.open_pay_box_free_time, 1);
        PlayerState At(uint periodStart, uint dur) => game.Login(s =>
        {
            s.activities = [new() { type = 27, start_timer = { ts = TestGame.Now - 100 }, end_timer = { ts = TestGame.Now, dur = 1000 } }];
            s.open_pay_box_times = new() { times = 4, ts_timer = new() { ts = periodStart, dur = dur } };
        });
        // The activity began at Now - 100. A period begun before that counts 0, and so does one
        // that ended at Now - 50 + 49 = Now - 1. The one lasting until Now + 850 keeps its 4.
        Assert.Equal(0, At(TestGame.Now - 200, 900).open_pay_box_time);
        Assert.Equal(0, At(TestGame.Now - 50, 49).open_pay_box_time);
        var ps = At(TestGame.Now - 50, 900);
        Assert.Equal(4, ps.open_pay_box_time);
        // Four openings have used up the single free one, so the price of 50 applies and the
        // player has nothing. In the lapsed period below the count is 0 again and the opening is
        // free.
        Assert.Equal(PlayerState.can_open_pay_box_.NotEnoughResource, ps.can_open_pay_box(10));
        Assert.Equal(PlayerState.can_open_pay_box_.ok, At(TestGame.Now - 50, 49).can_open_pay_box(1));
    }

    /// <summary>
    /// Three of 5 salaries are taken, so 3 more are too many. Two more cost 20 + 30 = 50: 40
    /// diamonds fall short, and with 50 paid ones the player still lacks the VIP level 1 needed for
    /// several at once. A single one costs 20 and needs no VIP. The rows also fix the order of the
    /// checks: times, resources, VIP.
    /// </summary>
    [Theory]
    [InlineData(3, 99, 99, PlayerState.salary_is_ok.no_enough_time)]
    [InlineData(2, 40, 0, PlayerState.salary_is_ok.no_enough_resource)]
    [InlineData(2, 40, 50, PlayerState.salary_is_ok.no_enough_vip)]
    [InlineData(1, 20, 0, PlayerState.salary_is_ok.ok)]
    [InlineData(0, 99, 99, PlayerState.salary_is_ok.no)]
    public void Salary_costs_more_each_time_and_only_so_often(byte times, uint diamonds, uint paid, PlayerState.salary_is_ok expected)
    {
        using var game = new TestGame();
        game.g_vip_k[0].salary_times = 5;
        // The subtraction is done in uint: for i = 1 it wraps around, and the multiplication and
        // addition wrap it back to 0. The six rows cost 0 to 50 in steps of 10 until the fourth
        // and fifth are changed below.
        for (byte i = 1; i <= 6; i++)
            game.g_salary_level_k.Add(GameMgr.combineIndex(10, i),
                new g_salary_level { level = 10, times = i, need_res_type = 2, need_res_value = (i - 2u) * 10 + 10 });
        game.g_function_k.Add((byte)E_g_function.salary, new g_function { id = (byte)E_g_function.salary });
        game.g_function_unlock_k.Add((byte)E_g_function.salary, new g_function_unlock());
        game.Set(E_g_global_var.salary_many_times_need, 1);
        var ps = game.Login(s => (s.diamond, s.diamond_real, s.daily_appointed.salary_times) = (diamonds, paid, 3));
        game.g_salary_level_k[GameMgr.combineIndex(10, 4)].need_res_value = 20;
        game.g_salary_level_k[GameMgr.combineIndex(10, 5)].need_res_value = 30;
        Assert.Equal(expected, ps.check_GetSalaryRwd(times, true));
    }

    [Fact]
    public void The_salary_count_resets_daily()
    {
        using var game = new TestGame();
        var ps = game.Login(s =>
        {
            s.salary_list = [new() { times = 1, reward_money = 10 }, new() { times = 2, reward_money = 20 }];
            s.daily_appointed.salary_times = 2;
        });
        Assert.Equal(30u, ps.totalSalaryMoney);
        // The new daily record and a salary numbered 1 again start the sum over: the result is 15,
        // not 30 + 15.
        ps.UpdateDailyAppointed(new() { timer = new() { ts = TestGame.Now, dur = 60 }, salary_times = 1 });
        ps.SalaryAdd(new() { times = 1, reward_money = 15 });
        Assert.Equal(15u, ps.totalSalaryMoney);
    }

    [Fact]
    public void An_alliance_takes_a_name_of_the_right_length_and_a_price()
    {
        using var game = new TestGame();
        game.g_function_k.Add((byte)E_g_function.alliance, new g_function { id = (byte)E_g_function.alliance });
        game.g_function_unlock_k.Add((byte)E_g_function.alliance, new g_function_unlock());
        game.Set(E_g_global_var.alliance_create_name_limit, 8);
        game.Set(E_g_global_var.alliance_creat_need_resType, (int)E_g_res_type.diamond);
        game.Set(E_g_global_var.alliance_creat_need_resValue, 10);
        var ps = game.Login(s => s.diamond_real = 10);
        List<PlayerState.CanCreateAlliance> reasons = [];
        cs_error? answer = null;
        // A Chinese character counts as two towards the limit of 8, so four of them just fit and
        // the added x makes 9. The refused name sends no request, or TakeRequest would find two.
        ps.createAlliance("桃园结义x", "", reasons.Add, e => answer = e);
        ps.createAlliance("桃园结义", "", reasons.Add, e => answer = e);
        game.TakeRequest(cs_request_type.alliance_create).Answer(cs_error.ok, null);
        Assert.Equal([PlayerState.CanCreateAlliance.nameError], reasons);
        Assert.Equal(cs_error.ok, answer);

        ps.allianceInit(new() { info = { guid = 3 }, members = [new() { player_id = { id = 7 } }] });
        Assert.Equal((PlayerState.CanCreateAlliance.alreadyJoinAlliance, false), (ps.can_create_alliance, ps.can_join_alliance));
        ps.rank_alliance(_ => { });
        Assert.Equal(3u, Assert.IsType<cs_uint32>(game.TakeRequest(cs_request_type.show_alliance_rank).Param).value);
        ps.allianceDestroy(new());
        Assert.Null(ps.allianceState);
    }

    [Fact]
    public void Worship_counts_from_midnight()
    {
        using var game = new TestGame();
        uint midnight = game.Login().zeroTS;
        // The boundary is exclusive: a worship stamped exactly at midnight belongs to the day
        // before, one second later to today.
        var ps = game.Login(s => s.rank_worships.worship_players = [new() { value1 = 8, value2 = midnight }, new() { value1 = 9, value2 = midnight + 1 }]);
        Assert.Equal((false, true), (ps.look_worship_player(8), ps.look_worship_player(9)));
    }

    [Fact]
    public void Accumulated_pay_begins_and_ends_with_its_pushes()
    {
        using var game = new TestGame();
        var ps = game.Login(s => s.activity_accumulate_pay_reward = [new() { id = 1 }]);
        cs_activity_accumulate_pay_state start = new() { reward_list = [new() { id = 1, is_get = true }, new() { id = 2 }] };
        // The login record has already brought reward 1, so this start doesn't add reward 2. Once
        // the activity has ended, the same push gives both.
        ps.ActivityAccumulatePayStart(start);
        Assert.Equal(1u, Assert.Single(ps.ActivityAccumulatePay!.Rewards).Key);
        int ends = 0;
        ps.eventEndAccumulatePayActivity += _ => ends++;
        // The second end raises no event, and an update after the end must not bring the activity
        // back.
        ps.AccumulatePayActivityEnd(1);
        ps.AccumulatePayActivityEnd(1);
        ps.ActivityAccumulatePayUpdate(new());
        Assert.Equal((1, true), (ends, ps.ActivityAccumulatePay is null));
        ps.ActivityAccumulatePayStart(start);
        Assert.Equal(2, ps.ActivityAccumulatePay!.Rewards.Count);
    }

    [Fact]
    public void A_bet_expires_without_a_push()
    {
        using var game = new TestGame();
        // Now falls on a Friday in UTC, which matches week1 = 5. One day later the second opening
        // is the current one.
        for (byte id = 2; id <= 4; id++) game.g_rich_man_pk_circle_k.Add(id, new g_rich_man_pk_circle { id = id, week1 = 5, week2 = 2 });
        var ps = game.Login();
        Assert.Equal(PlayerState.RichOpen.First, ps.richOpen);
        cs_rich_man_pk_bet_info Bet(byte circle) => new() { bet_player_id = 9, circle = circle, timer = { ts = TestGame.Now, dur = 60 } };
        // The repeated bet on circle 2 counts once, so three pushes make 2 bets. They last 60
        // seconds and are gone after a day without any message.
        ps.updateBet(Bet(2));
        ps.updateBet(Bet(2));
        ps.updateBet(Bet(3));
        Assert.Equal((2, false, true, false), ((int)ps.betTimeCurrentDaily, ps.isEnoughBetTimes, ps.isBet(3, 9), ps.isBet(4, 9)));
        game.Pass(86_400);
        Assert.Equal((true, PlayerState.RichOpen.Second), (ps.isEnoughBetTimes, ps.richOpen));
    }

    [Fact]
    public void The_story_goes_on_where_a_star_is_missing()
    {
        using var game = new TestGame();
        for (byte stage = 1; stage <= 3; stage++)
        {
            game.g_story_stage_k.Add(stage, new g_story_stage { id = stage });
            for (byte i = 1; i <= 3; i++)
                game.g_story_battle_k.Add(GameMgr.combineIndex(stage, i), new g_story_battle { stage_id = stage, index = i, isElite = (byte)(i == 3 ? 1 : 0) });
            game.g_guide_stage_k.Add(stage, new g_guide_stage { stage = stage });
            game.g_guide_k.Add(GameMgr.combineIndex(stage, 1), new g_guide { stage = stage, index = 1, rwd_story_stage_id = stage });
        }
        var ps = game.Login(s => s.guide.current_index = new() { guide_stage = 3, index = 1 });
        Assert.Equal((1, 3, 0), (ps.getMinStageNoPass(false), ps.getStageFirstEliteBattleIndex(1), ps.StoryBattlePassedStage(false)));
        void Win(byte stage, byte index) => ps.storyBattleUpdate(new() { battle_index = new() { stage_id = stage, index = index }, star = 3 });
        for (byte i = 1; i <= 2; i++) { Win(1, i); Win(3, i); }
        Win(1, 3);
        // Stages 1 and 3 are passed by their ordinary battles, so the passed stage is 3 while the
        // first gap is stage 2. One elite win gives 3 elite stars, and five wins of 3 give 15 in
        // all.
        Assert.Equal((2, 3, 3u, 15), (ps.getMinStageNoPass(false), ps.StoryBattlePassedStage(false), ps.StoryBattleStar(true), ps.battleStaCnt));
        // Stage 2 remains the answer after its ordinary battles are won, as its elite battle has
        // no star yet.
        for (byte i = 1; i <= 2; i++) Win(2, i);
        Assert.Equal(2, ps.getMinStageNoPass(false));
    }
}
