/*
 * Checks what the trial, tower, expedition and world boss requests pay, consume and refuse, by
 * sending them from a client's model to the server. Fight sends a start request and replays the
 * returned setup on the server's tables, so the test holds a result that is not yet reported. The
 * test then reports it through Ask, alters it first or holds it back. OnServer prepares a case by
 * changing the player's state directly, and the outcome is read from replies, from the client's
 * model or from open windows.
 */
using static Banners.cs_request_type;

namespace Banners.Tools;

/// <summary>Trials, tower, expedition and world boss, between a real client's model and the real server.</summary>
public sealed class CampaignTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so each InlineData row also
    /// gets its own Playtest and Dispose ends it.
    /// </summary>
    readonly Playtest game_ = Playtest.InTown();

    public void Dispose() => game_.Dispose();

    /// <summary>
    /// Built anew from the model at each use, with the heroes copied into a new list. Tests that
    /// change the player's heroes first therefore fight with what is left. A guid of 0 is an empty
    /// slot and has to be filtered out before a hero is taken from the list.
    /// </summary>
    cs_ba LineUp => new() { type = cs_ba_type.offensive, heros = [.. game_.Model.BAOffensive!.heros] };
    ExpeditionState Expedition => game_.Model.expeditionState;

    (cs_error Error, T? Reply) Ask<T>(cs_request_type type, IRecord? param = null) where T : class, IRecord
    {
        (cs_error, T?)? answer = null;
        // The answer arrives in a callback, so the wait below keeps the simulation going until it
        // is stored. The nullable tuple tells "no answer yet" from an answer without a reply, such
        // as a refusal.
        GameMgr.inst.netRequest<T>(type, param, (error, reply) => answer = (error, reply));
        game_.Robot.WaitUntil(() => answer is not null, "the answer to " + type);
        return answer!.Value;
    }

    /// <summary>
    /// Waits for the answer like the other overload, even where the caller ignores the error.
    /// </summary>
    cs_error Ask(cs_request_type type, IRecord? param = null) => Ask<IRecord>(type, param).Error;

    /// <summary>Starts a battle and returns its true result, not yet reported.</summary>
    cs_battle_result Fight(cs_request_type start, byte subject = 1)
    {
        // The modes wrap the same battle setup differently: a trial's reply carries it in bf_info,
        // the others return it bare. The subject is the trial's index or the boss's id, and the
        // tower and the expedition ignore it because their level is in the player's state. The
        // start has to be accepted, as the reply is used without a check.
        var setup = start switch
        {
            battle_start_trial => Ask<cs_battle_start_re_trial>(start,
                new cs_battle_start_trial { battleArray = LineUp, trial = new() { type = (byte)E_g_trial_type.money, index = subject } }).Reply!.bf_info,
            worldBoss_battle_start => Ask<cs_battle_field_info>(start, new cs_worldBoss_battle_start { boss_id = subject, battleArray = LineUp }).Reply!,
            _ => Ask<cs_battle_field_info>(start, LineUp).Reply!,
        };
        return game_.FromServer(player => player.Server.Tables.Replay(new() { bf_info = setup }))!;
    }

    /// <summary>Everything that the modes pay out or consume.</summary>
    string Ledger() => game_.FromServer(p => string.Join(' ',
        p.State.money, p.State.climb_coin, p.State.climb_num, p.Today.trial_money_times, p.State.expedition.battle_index.index, p.State.worldBoss_times.times));

    [Theory]
    [InlineData(battle_start_trial, battle_result_trial)]
    [InlineData(climb_battle_start, climb_battle_result)]
    [InlineData(expedition_battle_start, expedition_battle_result)]
    [InlineData(worldBoss_battle_start, worldBoss_battle_result)]
    public void A_battle_costs_nothing_until_its_verified_result_arrives_and_counts_once(cs_request_type start, cs_request_type report)
    {
        // The ledger joins the balances and counters of all four modes, so one comparison also
        // catches a payment in the wrong mode.
        string before = Ledger();
        var result = Fight(start);
        // The claim has to differ from the true result whichever way the battle went: a win is
        // reported as a draw, anything else as a win.
        var forged = new cs_battle_result { type = result.type is cs_battle_result_type.off_win ? cs_battle_result_type.draw : cs_battle_result_type.off_win };
        Assert.Equal(cs_error.invalid_xxx, Ask(report, forged));

        // The program ends in the middle of the battle; it can be begun again.
        game_.Relogin();
        // Covers both the refused forgery and the abandoned battle: neither may have paid or used
        // up anything.
        Assert.Equal(before, Ledger());
        result = Fight(start);

        Assert.Equal(cs_error.ok, Ask(report, result));
        string after = Ledger();
        // Without this, the comparison after the second report would prove nothing, since a battle
        // that pays nothing leaves the ledger equal too.
        Assert.NotEqual(before, after);
        Assert.Equal(cs_error.invalid_xxx, Ask(report, result));
        Assert.Equal(after, Ledger());
    }

    [Fact]
    public void A_trial_pays_by_the_servers_score_and_not_by_the_reported_one()
    {
        // Skipping the first real hero spares him alone: from 7, 0, 8, 9 the list becomes 8, 9.
        // Once these are consumed, the line-up is too weak for a full score.
        List<ulong> allButOne = [.. LineUp.heros.Where(guid => guid != 0).Skip(1)];
        game_.OnServer(player => player.Consume(allButOne));
        var level = game_.Model.trial[E_g_trial_type.money].trials[2];
        var result = Fight(battle_start_trial, level.trialInfo.diff);
        // Only these percentages are falsified. The result type stays true, so the report is still
        // accepted and the payment shows which score was used.
        result.data2.heros_hp_percent = result.data2.heros_hp_percent.ConvertAll(_ => 0f);

        var rewards = Ask<cs_rewards>(battle_result_trial, result).Reply!;

        // One hero must earn something, but at most half of the full reward. The division drops
        // the remainder, so a full reward of 1001 would allow 1 to 500.
        Assert.InRange(rewards.resources[0].value, 1u, level.rewardsInfo.resources[0].value / 2);
        Assert.False(level.isPassed);
    }

    [Fact]
    public void Trials_are_limited_by_the_day_and_by_the_weekday()
    {
        var coins = game_.Model.trial[E_g_trial_type.money];
        var heroes = game_.Model.trial[E_g_trial_type.hero];
        // Starting a battle uses no attempt, so each round has to report its result as well.
        for (int i = 0; i < coins.maxTimes; i++) Ask(battle_result_trial, Fight(battle_start_trial));
        foreach (var (trial, reason) in new[] { (coins, TrialData.E_CanStart.notEnoughTimes), (heroes, TrialData.E_CanStart.notOpen) })
        {
            // The model must name the right reason, and the server must refuse on its own when the
            // start is sent in spite of the lock.
            Assert.Equal(reason, trial.trials[0].isLock);
            Assert.Equal(cs_error.invalid_xxx,
                Ask(battle_start_trial, new cs_battle_start_trial { battleArray = LineUp, trial = new() { type = trial.trialTypeInfo.id, index = 1 } }));
        }

        // Another day has to give back the money trial's attempts and open the hero trial. Both
        // objects were fetched before the skip, so they must show the change themselves.
        game_.SkipTo(hour: 1, DayOfWeek.Tuesday);
        Assert.All([coins, heroes], trial => Assert.Equal(TrialData.E_CanStart.OK, trial.trials[0].isLock));
        Assert.Equal((3, 4), (coins.NextOpenDay, heroes.NextOpenDay));
        game_.SkipTo(hour: 1, DayOfWeek.Sunday);
        Assert.Equal((1, 2), (coins.NextOpenDay, heroes.NextOpenDay));
    }

    [Fact]
    public void Tower_sweeps_are_bought_with_the_item_then_with_diamonds_and_never_past_the_limit()
    {
        var tower = game_.Model.climbState;
        // Leaves exactly one sweep item, so that the first purchase can be paid with it and the
        // second needs diamonds. The player must own at least one at the start.
        game_.OnServer(player =>
        {
            player.ReceiveVipExperience(uint.MaxValue / 2);
            player.PayItem(tower.sweepItemId, player.CountOf(tower.sweepItemId) - 1);
        });
        List<uint> prices = [];
        // Refused because the present sweep is still unused; the loop therefore sweeps before each
        // purchase.
        Assert.Equal(cs_error.invalid_xxx, Ask(climb_buy_sweep_times));
        while (tower.buySweepTimes > 0)
        {
            Assert.Equal(tower.climbId, Ask<cs_rewards_sweep>(climb_battle_sweep).Reply!.rewards_l.Count);
            Assert.Equal(cs_error.invalid_xxx, Ask(climb_battle_sweep));
            // Read after the sweep, so that its rewards can't distort the price.
            uint diamonds = game_.Model.getResourceValue(E_g_res_type.diamond);
            Assert.Equal(cs_error.ok, Ask(climb_buy_sweep_times));
            prices.Add(diamonds - game_.Model.getResourceValue(E_g_res_type.diamond));
        }

        Assert.Equal([0u, 100, 150], prices.Take(3));
        // The sweep bought last is used up first. Otherwise the refusal below could come from an
        // unused sweep, as at the start of the test, and not from the limit.
        Ask(climb_battle_sweep);
        Assert.Equal(cs_error.invalid_xxx, Ask(climb_buy_sweep_times));
    }

    [Fact]
    public void A_defeat_in_the_tower_brings_an_offer_whose_end_closes_only_its_own_window()
    {
        game_.OnServer(player => player.State.climb_num = 29);
        Ask(climb_battle_result, Fight(climb_battle_start));
        // Proves that the battle was lost, as a victory would have moved the tower on from 29.
        Assert.Equal(29, game_.Model.climbState.climbId);
        game_.Open(E_g_function.climb);
        game_.Robot.Find("UI_ClimbPush");

        // The offer runs out while its window lies over the tower's. Only the upper one may close,
        // and a late purchase gets an error of its own.
        game_.Skip(TimeSpan.FromHours(3));

        Assert.Equal("UI_Climb", game_.TopWindow);
        Assert.Equal(cs_error.climb_recommend_equip_already_end, Ask(buy_climb_recommend_equip, new cs_uint8 { value = 1 }));
    }

    [Fact]
    public void The_expedition_shows_what_is_left_of_a_rival_and_asks_before_it_gives_up_a_run()
    {
        game_.OnServer(player => player.State.expedition.reset_timer = new());
        game_.Open(E_g_function.expedition);
        var level = game_.World.Scenes.FindAll<UI_Expedition_Level>().Single(l => l.levelType is UI_Expedition_Level.LevelType.Fighting);
        uint power = Expedition.rivalPower;
        Assert.Equal(game_.Text("ui_expedition_power", power), level.m_Power.Value);
        // The legion's power is subtracted before the legion is removed, because index 0 names
        // another one afterwards. The single wounded hero gives the reset something to erase, so
        // that "No" and "Yes" can be told apart.
        game_.OnServer(player =>
        {
            var run = player.State.expedition;
            power -= run.rival_battle_player_info.legions[0].power;
            run.rival_battle_player_info.legions.RemoveAt(0);
            run.heros = [new() { hero_guid = player.State.heros[0].guid, fp_remain_hp = 1 }];
        });
        // The window has been open since before the change, so its text has to follow the server's
        // state without being reopened.
        Assert.Equal(game_.Text("ui_expedition_power", power), level.m_Power.Value);

        game_.Tap("UI_Expedition/Reset", "No");
        Assert.Single(Expedition.heros);
        game_.Tap("UI_Expedition/Reset", "Yes");
        Assert.Empty(Expedition.heros);
    }

    [Fact]
    public void A_finished_expedition_unlocks_the_hard_one_which_heals_all_and_has_its_own_final_chest()
    {
        // Only the index is moved to the last level, so a single victory finishes the run.
        game_.OnServer(player => player.State.expedition.battle_index.index = 15);
        Ask(expedition_battle_result, Fight(expedition_battle_start));
        // The recorded heroes matter here: the empty list after the reset proves healing only if
        // there were wounds to remove.
        Assert.True(Expedition is { isFinish: true, isPassedEasy: true, getIndex: 15, heros.Count: > 0 });
        Assert.Equal(cs_error.ok, Ask(expedition_get_rwd, new cs_expedition_get_info { is_final = 1 }));
        Assert.Equal(cs_error.invalid_xxx, Ask(expedition_get_rwd, new cs_expedition_get_info { is_final = 1 }));
        // Taken after the final chest, so that a later rise can only come from the reset, which
        // pays out the box not yet collected.
        uint money = game_.Model.getResourceValue(E_g_res_type.money);

        var hard = new cs_uint8 { value = (byte)E_g_expedition_battle_type.hard };
        Assert.Equal(cs_error.ok, Ask(expedition_reset, hard));

        Assert.True(Expedition is { type: E_g_expedition_battle_type.hard, index: 1, getIndex: 0, isGetFinal: false, heros: [], rivals.Count: 1 });
        Assert.True(game_.Model.getResourceValue(E_g_res_type.money) > money, "the last level's box was left unopened");
        Assert.Equal(cs_error.invalid_xxx, Ask(expedition_reset, hard));
    }

    [Fact]
    public void Stepping_down_to_easy_keeps_the_level_and_the_wounds_and_voids_a_hard_battle_under_way()
    {
        // An easy run has nothing to step down to.
        Assert.Equal(cs_error.invalid_xxx, Ask(expedition_diff_down));
        game_.OnServer(player => player.State.expedition.battle_index.type = (byte)E_g_expedition_battle_type.hard);
        Ask(expedition_battle_result, Fight(expedition_battle_start));
        Ask(expedition_get_rwd, new cs_expedition_get_info());
        var wounds = Expedition.heros.ConvertAll(hero => hero.fp_remain_hp);
        // Fought while the run is still hard but reported only after the step down. If that report
        // counted, the index would go from 2 to 3 and the wounds would change.
        var lateResult = Fight(expedition_battle_start);

        Assert.Equal(cs_error.ok, Ask(expedition_diff_down));
        Ask(expedition_battle_result, lateResult);

        Assert.True(Expedition is { type: E_g_expedition_battle_type.easy, index: 2, heros.Count: > 0 });
        Assert.Equal(wounds, Expedition.heros.Select(hero => hero.fp_remain_hp));
    }

    [Fact]
    public void A_lost_expedition_battle_leaves_the_fallen_dead_and_the_rival_wounded()
    {
        game_.OnServer(player => player.State.expedition.rival_battle_player_info.legions.ForEach(legion =>
        {
            // The assignment runs from right to left: the maximum is raised first and then copied,
            // so a legion with 100 becomes 3000 of 3000 and starts unhurt.
            legion.fp_currentHeroHP = legion.fp_hp_max *= 30;
            legion.fp_atk *= 30;
        }));

        Ask(expedition_battle_result, Fight(expedition_battle_start));

        // Still level 1, so the battle was lost. The wounds on both sides must outlast it, and
        // model and server must both refuse another start with the fallen.
        Assert.Equal(1, Expedition.index);
        Assert.Contains(Expedition.rivalBattlePlayerInfo.legions, legion => legion.fp_currentHeroHP < legion.fp_hp_max);
        Assert.Equal(ExpeditionState.E_CanStart.NotEnoughHp, Expedition.canStart(LineUp));
        Assert.Equal(cs_error.invalid_xxx, Ask(expedition_battle_start, LineUp));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_expedition_asks_about_an_empty_slot_only_if_another_hero_can_fight(bool isOneTrained)
    {
        ulong fallen = LineUp.heros.Find(guid => guid != 0);
        var spare = game_.Model.heroStates.Values.Where(hero => hero.isNormal && !LineUp.heros.Contains(hero.hero_guid)).MinBy(hero => hero.cost)!;
        game_.OnServer(player =>
        {
            // No remaining health is given, so it is 0 and the hero counts as fallen, which
            // empties his slot.
            player.State.expedition.heros.Add(new() { hero_guid = fallen });
            // Raising the spare hero to the required level is the only difference between the two
            // cases, so he alone decides whether the question appears.
            if (isOneTrained) player.State.heros.Find(hero => hero.guid == spare.hero_guid)!.level = Expedition.needHeroLevel;
        });
        game_.Open(E_g_function.expedition);
        game_.Tap("Level1/Plate");
        RivalBattles.SkipIntro(game_);

        game_.Tap(RivalBattles.StartButton);

        Assert.Equal(isOneTrained, UIDlgMgr.isOpenMessageBox);
    }

    /// <summary>This holds for every new account, because the first run is created at level 1.</summary>
    [Fact]
    public void An_NPC_garrison_is_the_rival_where_no_player_is_weak_enough()
    {
        // The power has to fall before the reset, because the reset creates the run and picks its
        // rival.
        game_.OnServer(player =>
        {
            player.State.player_info.power = 1;
            player.Request(expedition_reset, new cs_uint8 { value = (byte)E_g_expedition_battle_type.easy });
        });
        Assert.Equal("", Expedition.rivalBattlePlayerInfo.name);

        game_.Open(E_g_function.expedition);
        game_.Tap("Level1/Plate");
        RivalBattles.Start(game_);
        Assert.NotEqual("", BattleField.inst!.info.def_player.name);
        RivalBattles.WaitLong(game_, () => game_.Sees("UI_Expedition_BattleResult"), "the result");

        // The battle was played and reported by the client's own windows, and only a victory leads
        // to level 2.
        Assert.Equal(2, Expedition.index);
    }

    [Theory]
    [InlineData(8.5, true)] // The bots have killed the boss meanwhile.
    [InlineData(8.9, false)] // The round is over.
    [InlineData(9.1, false)] // The boss is back in the next round.
    public void An_attack_reported_after_the_boss_has_gone_is_paid_but_kills_nobody(double hour, bool isRanked)
    {
        // Fought before the time skip, so only the report is late.
        var result = Fight(worldBoss_battle_start);
        game_.SkipTo(hour);

        var paid = Ask<cs_worldBoss_battle_result>(worldBoss_battle_result, result).Reply!;

        Assert.False(RwdUtil.IsEmpty(paid.battle_rwd));
        Assert.True(RwdUtil.IsEmpty(paid.kill_rwd));
        var mine = Ask<cs_worldBoss_state>(worldBoss_state).Reply!.mine;
        Assert.Equal(isRanked, mine.rank != 0);
        // Requires exactly one report in the model, with the score that the server has recorded.
        Assert.Equal(mine.score, Assert.Single(game_.Model.worldBosses.Reports).S.score);
    }

    [Fact]
    public void The_boss_window_follows_the_rounds_and_the_rank_reward_comes_once()
    {
        Ask(worldBoss_battle_result, Fight(worldBoss_battle_start));
        // The boss rests after the attack, so a sweep is refused too, and the window below must
        // show the same.
        Assert.Equal(cs_error.invalid_xxx, Ask(worldBoss_battle_sweep, new cs_uint8 { value = 1 }));
        game_.Open(E_g_function.worldBoss);
        game_.Robot.Find("Boss1/Resting");
        game_.Tap("Boss1/Body");
        game_.Back();
        // Compared as a pair, so that a failure shows both the leftover question and the window on
        // top.
        Assert.Equal((false, "UI_WorldBoss"), (game_.Sees("ResetCD/Yes"), game_.TopWindow));

        game_.SkipTo(hour: 8.9);
        game_.Robot.Find("UI_WorldBoss/Closed");
        game_.SkipTo(hour: 9);
        game_.Robot.Find("Boss1/Attack");

        Assert.Equal(0, game_.Model.worldBossTimes);
        // One mail only, though the clock was moved twice, past the end of the round and into the
        // next.
        Assert.Single(game_.FromServer(player => player.State.mails.mails), mail => mail.title == "mail_worldBoss_rank_title");
    }

    [Fact]
    public void A_trial_during_which_the_program_ends_leaves_the_attempt_unused()
    {
        // Goes through the windows and a running battle, unlike the tests that only exchange
        // requests.
        game_.Open("UI_Trial", new UI_Trial_trialdata(E_g_trial_type.money));
        game_.Tap(UIForceGuide.getName_Trial_BattleStartBtn(1));
        RivalBattles.Start(game_);
        game_.Relogin();
        Assert.Equal(0, game_.Model.trial[E_g_trial_type.money].times);
    }
}
