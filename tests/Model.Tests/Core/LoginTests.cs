/*
 * Checks the model that a login builds from the table rows and the server's record. Game fills the
 * tables with a few rows; each test then gives Login a lambda that fills in the record, and
 * compares the resulting states. Rows without a record entry get default states, entries without a
 * row are dropped with a warning, and a second login must replace the first model completely.
 */
namespace Banners;

public sealed class LoginTests
{
    /// <summary>
    /// The rows have to be in place before Login, which reads them. Each call makes a new game,
    /// which the caller disposes.
    /// </summary>
    static TestGame Game()
    {
        var game = new TestGame();
        for (ushort id = 1; id <= 3; id++) game.g_item_k.Add(id, new g_item { id = id });
        game.g_player_equipment_k.Add(1, new g_player_equipment { id = 1, type = 1 });
        // Equipment 2 and 3 share a type, while 1 has another.
        game.g_player_equipment_k.Add(2, new g_player_equipment { id = 2, type = 2 });
        game.g_player_equipment_k.Add(3, new g_player_equipment { id = 3, type = 2 });
        game.g_activity_type_k.Add(1, new g_activity_type { id = 1, need_gm = 1 });
        game.g_activity_type_k.Add(2, new g_activity_type { id = 2 });
        game.g_story_stage_k.Add(1, new g_story_stage { id = 1 });
        for (byte i = 1; i <= 2; i++)
            game.g_story_battle_k.Add(GameMgr.combineIndex(1, i), new g_story_battle { stage_id = 1, index = i, box_reward_id = 1 });
        // Two rows with the same shop id, which have to end up as two goods of a single shop.
        game.g_shop_k.Add(GameMgr.combineIndex(5, 1), new g_shop { id = 5, goods_id = 1 });
        game.g_shop_k.Add(GameMgr.combineIndex(5, 2), new g_shop { id = 5, goods_id = 2 });
        game.g_trial_type_k.Add(2, new g_trial_type { id = 2 });
        game.g_pay_diamond_real_k.Add(1, new g_pay_diamond_real { id = 1 });
        game.g_pay_diamond_real_k.Add(2, new g_pay_diamond_real { id = 2 });
        game.g_salary_box_k.Add(1, new g_salary_box { id = 1 });
        game.g_mount_k.Add(1, new g_mount { id = 1 });
        game.g_mount_k.Add(2, new g_mount { id = 2 });
        game.g_guide_stage_k.Add(1, new g_guide_stage { stage = 1 });
        game.g_guide_k.Add(GameMgr.combineIndex(1, 1), new g_guide { stage = 1, index = 1 });
        return game;
    }

    [Fact]
    public void Every_table_row_has_a_state_that_the_server_record_overrides()
    {
        using var game = Game();
        var ps = game.Login(s =>
        {
            s.items = [new() { id = 2, count = 5 }];
            // Entry 1 claims to be worn and entry 2 has no state, yet the next line puts 2 on the
            // body. The body wins: 1 ends up as owned but not worn, and 2 as worn.
            s.equips = [new() { equip_id = 1, state = cs_player_equip_state.equiped }, new() { equip_id = 2 }];
            s.equips_onBody.equip_weapon = 2;
            s.activities = [new() { type = 1, end_timer = { ts = TestGame.Now, dur = 60 } }];
            s.story_battls = [new() { battle_index = { stage_id = 1, index = 2 }, star = 3 }];
            s.story_battle_bonuses = [new() { stage_id = 1, index = 2 }];
            s.trials = [new() { type = 2, index = 4 }];
            s.pay_list = [new() { pay_id = 2, is_pay = true }];
            s.salary_boxes = [new() { box_id = 1, is_get = true, timer = new() { ts = s.server_ts, dur = 60 } }];
            s.mounts = [new() { id = 2, is_ride = 1 }];
            s.bas = [new() { type = cs_ba_type.defensive, heros = [4] }];
            s.guide.current_index = new() { guide_stage = 1, index = 1 };
        });

        Assert.Equal([0u, 5u, 0u], ps.itemStates.Values.Select(i => i.count));
        Assert.Equal([cs_player_equip_state.possessButNotEquiped, cs_player_equip_state.equiped, cs_player_equip_state.notPossess],
            ps.Equips.Values.Select(e => e.State));
        Assert.Equal(2, Assert.Single(ps.EquipedEquips).Value.equipId);
        Assert.True(Assert.Single(ps.ActivityStates).Value.IsStart);
        // The battle with 3 stars is number 2, which the server sent. It comes first, and battle
        // 1, known from the table alone, follows with 0 stars, so the order is not that of the
        // table.
        Assert.Equal([3, 0], ps.storyBattleStates.Values.Select(b => (int)b.star));
        Assert.Equal([RewardBoxState.AlreadyRwd, RewardBoxState.Close], ps.storyBattleStates.Values.Select(b => b.boxState));
        Assert.Equal([4], ps.trial[E_g_trial_type.hero].passedIndexL);
        Assert.Equal([false, true], ps.payStates.Values.Select(p => p.isPay));
        Assert.True(ps.salaryBoxes[1].isGet);
        Assert.Equal([false, true], ps.mountStates.Values.Select(m => m.had));
        // The mount being ridden has to be the same object as in the list, not a copy, so that a
        // change to one shows in the other.
        Assert.Same(ps.mountStates[2], ps.curMount);
        Assert.Equal(2, Assert.Single(ps.shopStates).Value.goods.Count);
        // A line-up that the server did not send can still be looked up and gives null.
        Assert.Null(ps.BAS[cs_ba_type.offensive]);
        Assert.Equal([4ul], ps.BAS[cs_ba_type.defensive]!.heros);
        Assert.Same(ps.firstGuideStageState!.firstGuide, ps.curGuideState);
        // A login with a consistent record logs nothing, sends nothing and leaves the town empty.
        Assert.Empty(game.Lines);
        Assert.Empty(game.Requests);
        Assert.Empty(game.Ui.Town);
    }

    [Fact]
    public void Entries_without_a_table_row_are_left_out_with_a_warning()
    {
        using var game = Game();
        var ps = game.Login(s =>
        {
            s.items = [new() { id = 99, count = 1 }, new() { id = 1, count = 2 }];
            s.mounts = [new() { id = 99 }];
            s.trials = [new() { type = 99 }];
            s.activities = [new() { type = 99 }];
            s.story_battls = [new() { battle_index = { stage_id = 9, index = 9 } }];
            s.heros = [new() { guid = 5, id = 1 }, new() { guid = 5, id = 1 }];
            s.guide.current_index = new() { guide_stage = 7, index = 1 };
        });
        // Item 1 stands behind the unknown item 99 in the record, so a bad entry must not end the
        // reading of the list.
        Assert.Equal(2u, ps.itemStates[1].count);
        // The number is exact, so an added entry that warns has to raise it.
        Assert.Equal(6, game.Lines.Count(l => l.StartsWith("Warning")));
        // Two heroes with the same guid 5 leave one state.
        Assert.Equal(1, ps.heroStates.Count);
    }

    [Fact]
    public void Nothing_of_the_first_model_is_left_after_a_second_login()
    {
        using var game = Game();
        var first = FirstLogin(game);
        var second = game.Login();
        // The first collection may only queue objects with finalizers. Once those have run, the
        // second one frees the objects and what they held on to.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(first.IsAlive);
        Assert.Equal(0u, second.itemStates[1].count);
    }

    /// <summary>
    /// Inlined, this method could leave its local variable alive in the caller's frame, and the
    /// first model would survive the collection. Only the weak reference may get out.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    static WeakReference FirstLogin(TestGame game)
    {
        var ps = game.Login(s => s.items = [new() { id = 1, count = 5 }]);
        // A subscription that is never removed, as a window might leave behind, must not keep the
        // old model alive.
        ps.eventMoneyUpdate += _ => { };
        return new WeakReference(ps);
    }
}
