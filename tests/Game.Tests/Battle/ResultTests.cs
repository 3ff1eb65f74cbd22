/*
 * Checks what the player meets after a battle: the result screen, its report of the legions, the
 * advice after a defeat, and the place reached on leaving. Most tests go through Fight, which
 * builds a FormationWorld, prepares server replies, starts a battle and forces its ending. The
 * star test instead plays a battle until it stops by itself. A test then runs the world long
 * enough for the screen to appear, and reads its widgets or clicks through it.
 */
using static Banners.cs_battle_result_type;
using static Banners.E_g_battle_type;

namespace Banners;

public sealed class ResultTests
{
    /// <summary>
    /// Has experience but neither items nor resources, so the last test can try a reward with
    /// nothing else to show.
    /// </summary>
    static readonly cs_rewards experience_ = new() { player_exp = 40 };
    static readonly cs_rewards loot_ = new()
    {
        player_exp = 40, items = [new() { id = 801, count = 3 }], resources = [new() { type = (byte)E_g_res_type.money, value = 900 }],
    };

    /// <summary>Starts a battle of this mode and ends it with the given result.</summary>
    static FormationWorld Fight(E_g_battle_type type, cs_battle_result_type result, cs_rewards? rewards = null,
        cs_error answer = cs_error.ok, bool isFromMap = false)
    {
        var world = new FormationWorld([0, 1, 2, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]) { Answer = answer };
        // Null leaves these three requests without a prepared reply. The arena and world boss
        // replies below are set in either case, so those modes bring loot even after a defeat.
        if (rewards is not null)
            foreach (var request in (cs_request_type[])[cs_request_type.story_battle_result, cs_request_type.climb_battle_result,
                cs_request_type.battle_result_trial]) world.Replies[request] = rewards;
        world.Replies[cs_request_type.arena_battle_result] = new cs_arena_battle_result
        {
            rewards = loot_, rank = new() { rank = -3, highest_rank = 3, rwds = loot_ },
        };
        world.Replies[cs_request_type.worldBoss_battle_result] = new cs_worldBoss_battle_result { battle_rwd = loot_, kill_rwd = loot_ };
        ((GameScenes)GameMgr.inst.scenes).isBackWorldMap = isFromMap;
        world.Info.type = type;
        // A replay is fought on a story battle's setup. Only Info.type says replay, and the setup
        // is wrapped in a cs_battle_replay_info below.
        var setup = world.Setup(world.Info.battleArray, type is replay ? story_battle : type);
        if (type is replay) BattleMgr.inst!.InitializeRunTimeBattle(new cs_battle_replay_info { bf_info = setup }, null);
        else BattleMgr.inst!.InitializeRunTimeBattle(setup, null);
        if (type is replay) world.Info.resultCB = null;
        world.Run(4, 0.1);
        // Forces the ending instead of waiting for the fight to decide it. Only off_win carries
        // stars, two of them; a draw or a defeat carries zero.
        BattleField.inst!.display.startStopping(new() { type = result, star = (byte)(result is off_win ? 2 : 0) });
        return world;
    }

    [Fact]
    public void Stars_are_shown_beside_their_conditions_and_the_report_ranks_all_legions()
    {
        // Four of the slots are nonzero, which matches the four rows counted in the report below.
        using var world = new FormationWorld([0, 1, 2, 3, 0, 0, 0, 4, 0, 0, 0, 0, 0, 0, 0]);
        var setup = world.Setup(world.Info.battleArray, story_battle);
        var weak = setup.off_player.legions[1];
        // With so little health this legion falls even in a won battle. That costs the third star
        // and gives the report its one casualty.
        weak.fp_currentHeroHP = FP.Number.N1.raw;
        BattleMgr.inst!.InitializeRunTimeBattle(setup, null);
        // The battle has to end by itself so that the stars are earned by its course. The bound of
        // 3000 steps of 0.125, or 375 in battle time, keeps a battle that never stops from hanging
        // the test.
        for (int i = 0; i < 3000 && BattleField.inst is not { stopping.isStart: true }; i++) world.World.Step(0.125);
        var battle = BattleField.inst!;
        var screen = BattleField.inst!.stopping!;
        // The ids are 1 and 3, yet the screen lights its first and second stars, so an id is not a
        // row number.
        Assert.Equal([1, 3], battle.starIds);
        world.Run(6, 0.1);
        Assert.Equal(["赢得战斗", "01:30内获胜", "没有武将阵亡"], screen.m_BiographyGo_Condition.Select(c => c.Value));
        Assert.Equal([true, true, false], screen.m_BiographyGo_star.Select(s => s.IsActive));

        screen.OnButtonState();
        world.Run(0.3);
        var rows = screen.m_State.m_Off.grid.GetAllInChildren<BattleStopping_State_Cell>();
        Assert.Equal(4, rows.Count);
        Assert.Equal(rows.OrderByDescending(r => r.current), rows);
        // The bars are shares of a common total: four equal legions would fill 0.25 each. The sum
        // is compared to three decimals because of rounding.
        Assert.Equal(1, rows.Sum(r => r.m_BarImage.Fill), 3);
        world.Click(screen.m_State.Object.FindDescendant("Taken")!.Get<Toggle>()!);
        // The cells are fetched again because the click may have changed the list. Exactly one may
        // carry the mark of the dead, and it must be the weakened hero.
        var fallen = screen.m_State.m_Off.grid.GetAllInChildren<BattleStopping_State_Cell>().Where(r => r.m_DieDescText.IsActive);
        Assert.Equal(StringUtil.GetHeroFullName((ushort)weak.template_id), Assert.Single(fallen).m_HeroNameText.Value);
        world.AssertClean();
    }

    [Theory]
    [InlineData(trial_money, off_win, "大获全胜")]
    [InlineData(trial_money, draw, "战斗结束")]
    [InlineData(worldBoss, draw, "战斗结束")]
    [InlineData(study, off_win, "大获全胜")]
    public void A_battle_with_the_neutral_title_says_victory_only_when_it_is_won(E_g_battle_type type, cs_battle_result_type result, string words)
    {
        using var world = Fight(type, result, loot_);
        world.Run(8, 0.1);
        // Several title objects exist side by side, and exactly one may be active.
        var title = Assert.Single(BattleField.inst!.stopping!.m_BiographyGo_Titles, t => t.IsActive);
        Assert.Equal(words, title.GetInChildren<UIText>()!.Value);
        world.AssertClean();
    }

    [Theory]
    [InlineData(off_win, false, true, false)]
    [InlineData(draw, false, false, true)]
    [InlineData(draw, true, false, false)]
    public void The_report_names_no_winner_when_the_time_for_a_score_is_up(cs_battle_result_type result, bool isForScore, bool isLeftWinner, bool isRightWinner)
    {
        using var world = Fight(isForScore ? worldBoss : story_battle, result);
        // Must be set before OnButtonState opens the report. With it a draw marks neither side,
        // whereas a story battle's draw counts as a win for the defender on the right.
        if (isForScore) BattleField.inst!.info.data_collection_type = (byte)E_g_battle_data_collect_type.worldBoss;
        var screen = BattleField.inst!.stopping!;
        screen.OnButtonState();
        world.Run(0.3);
        Assert.Equal((isLeftWinner, isRightWinner), (screen.m_State.m_Off.win.IsActive, screen.m_State.m_Def.win.IsActive));
        world.AssertClean();
    }

    [Theory]
    [InlineData(story_battle)]
    [InlineData(study)]
    [InlineData(pvp)]
    [InlineData(battleED)]
    [InlineData(replay)]
    [InlineData(rich)]
    [InlineData(trial_money)]
    [InlineData(worldBoss)]
    [InlineData(arena)]
    [InlineData(climb)]
    [InlineData(juezhan)]
    [InlineData(expediton)]
    [InlineData(alliance_boss)]
    public void Every_battle_can_be_left_by_clicks_alone(E_g_battle_type type)
    {
        foreach (var result in (cs_battle_result_type[])[off_win, def_win])
        {
            // Each result gets a world of its own, disposed before the next begins. The defeat
            // passes no rewards, so leaving must also work without that reply.
            using var world = Fight(type, result, result is off_win ? loot_ : null);
            world.LeaveByClicks();
            // The result stands on both sides of the comparison only so that a failure shows which
            // of the two it was.
            Assert.Equal((result, "town"), (result, world.Place));
            world.AssertClean();
        }
    }

    [Fact]
    public void The_advice_after_a_defeat_leads_to_where_the_next_battle_can_be_entered()
    {
        using var world = Fight(story_battle, def_win, isFromMap: true);
        world.Run(8, 0.1);
        var advice = BattleField.inst!.stopping!.m_Advice;
        advice.OnOpen();
        world.Click(advice.Object.FindDescendant("Stronger")!.Get<Button>()!);
        world.Run(3, 0.1);
        // The battle was entered from the map, but this advice leads to the town, unlike the plain
        // way out tested below.
        Assert.Equal("town", world.Place);
    }

    [Theory]
    [InlineData(draw, false, cs_error.ok, "the time was up")]
    [InlineData(off_win, true, cs_error.ok, "only experience")]
    [InlineData(off_win, false, cs_error.ok, "no reward")]
    [InlineData(off_win, false, cs_error.invalid_xxx, "the server refuses")]
    [InlineData(off_win, false, cs_error.battle_timeout, "reported too late")]
    public void Any_server_reply_returns_the_player_to_the_map(cs_battle_result_type result, bool hasExperience, cs_error answer, string why)
    {
        // Without experience there is no prepared story reply at all, so the refusing and
        // timed-out cases differ from "no reward" only in the answer code.
        using var world = Fight(story_battle, result, hasExperience ? experience_ : null, answer, isFromMap: true);
        world.LeaveByClicks();
        // The reason is compared with itself so that a failing case names itself.
        Assert.Equal((why, "map"), (why, world.Place));
    }
}
