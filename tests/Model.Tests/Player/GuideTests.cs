/*
 * Checks what happens when the server moves a player along the guide, a chain of steps grouped in
 * stages. Game builds 3 stages of 4 steps, At logs in on a chosen step, and Push makes the
 * server's message for updateGuide. The scene events this queues are recorded by the test UI, and
 * Town turns them into text, so a comparison covers their order as well. Other tests look up steps
 * by type and open features by level, VIP or guide progress.
 */
namespace Banners;

public sealed class GuideTests
{
    static TestGame Game()
    {
        var game = new TestGame();
        for (byte stage = 1; stage <= 3; stage++)
        {
            game.g_guide_stage_k.Add(stage, new g_guide_stage { stage = stage, new_stage_CG = "cg" + stage, rwd_battle_global_buff0 = stage * 10u });
            // The talk numbers carry their step: 203 starts step 3 of stage 2 and 2003 finishes
            // it. Step 3 is the battle of its stage, and step 1 forces the guide step "teach".
            for (ushort i = 1; i <= 4; i++)
                game.g_guide_k.Add(GameMgr.combineIndex(stage, i), new g_guide
                {
                    stage = stage, index = i, type = (byte)(i == 3 ? E_g_guide_type.battle : E_g_guide_type.npc), value0 = stage,
                    talk_when_start = stage * 100u + i, talk_when_finish = stage * 1000u + i, forceguide_step_afterstart = (byte)(i == 1 ? 1 : 0),
                });
        }
        game.g_guide_step_k.Add(1, new g_guide_step { id = 1, code_name = "teach" });
        return game;
    }

    static PlayerState At(TestGame game, byte stage, ushort index) => game.Login(s => s.guide.current_index = new() { guide_stage = stage, index = index });

    static cs_guide Push(byte stage, ushort index) => new() { current_index = new() { guide_stage = stage, index = index } };

    /// <summary>
    /// Trim removes the space left behind by events without a parameter.
    /// </summary>
    static string[] Town(TestGame game) => [.. game.Ui.Town.Select(e => $"{e.eventType} {e.param}".Trim())];

    [Fact]
    public void A_new_stage_is_shown_strengthens_the_heroes_and_opens_features()
    {
        using var game = Game();
        game.g_function_k.Add(5, new g_function { id = 5 });
        game.g_function_unlock_k.Add(5, new g_function_unlock { id = 5, unlock_guide_stage = 2, unlock_guide_index = 4 });
        var ps = At(game, 2, 4);
        ps.updateHero(new() { guid = 1, id = 1 });
        List<uint> buffs = [];
        // The lists are read inside the handlers, so the test fails if an event is raised before
        // the buffs or the unlocked features are up to date.
        ps.heroStates[(ulong)1]!.eventUpdatePropertyPower += () => buffs = ps.PlayerGlobalBuffIdL;
        bool isOpen = false;
        ps.eventUpdateGuide += _ => isOpen = ps.FuncIsOpen(5);

        ps.updateGuide(Push(3, 1));

        Assert.Equal(["guide_talk_when_finish 2004", "guide_new_stage_cg cg3", "guide_new_stage 3", "guide_new_guide", "guide_talk_when_start 301",
            "guide_force_after_talk_start teach", "function_unlocked 5"], Town(game));
        // Finished stages give their buffs: 10 and 20 for stages 1 and 2, but not yet 30 for the
        // stage just entered.
        Assert.Equal([10u, 20u], buffs);
        Assert.True(isOpen);
    }

    [Fact]
    public void Advancing_plays_the_end_event_of_every_step_passed()
    {
        using var game = Game();
        var ps = At(game, 2, 1);
        // Steps 1 and 2 are passed over, so both finish talks are queued, but the start talk comes
        // from the step reached and not from the skipped one.
        ps.updateGuide(Push(2, 3));
        Assert.Equal(["guide_talk_when_finish 2001", "guide_talk_when_finish 2002", "guide_new_guide", "guide_talk_when_start 203"], Town(game));
        game.Ui.Town.Clear();
        // Index 0, 0 ends the guide. The remaining steps, 3 and 4 of stage 2 and all four of stage
        // 3, give the 6 finish talks, and no step starts.
        ps.updateGuide(Push(0, 0));
        Assert.Equal(6, game.Ui.Town.Count);
        Assert.Null(ps.curGuideState);
        ps.updateGuide(Push(2, 1));
        Assert.Contains("Error: Guide is null!!!", game.Lines);
    }

    [Theory]
    [InlineData(2, 1)]
    [InlineData(7, 1)]
    public void An_advance_to_the_same_or_to_no_step_changes_nothing(byte stage, ushort index)
    {
        using var game = Game();
        var ps = At(game, 2, 1);
        ps.updateGuide(Push(stage, index));
        Assert.Equal((2, 1), (ps.curGuideState!.stage, ps.curGuideState.index));
        // Either push is refused with one log line that is not a plain message.
        Assert.Single(game.Lines);
        Assert.Empty(game.Ui.Town);
    }

    [Fact]
    public void Coming_back_to_the_town_repeats_the_steps_start_once()
    {
        using var game = Game();
        var ps = At(game, 2, 2);
        // A call queues guide_new_guide and the start talk. After two calls one guide_new_guide is
        // left, between the talks, so the earlier one was removed from the queue.
        ps.checkUISceneEvent_byCurrentGuide();
        ps.checkUISceneEvent_byCurrentGuide();
        Assert.Equal(["guide_talk_when_start 202", "guide_new_guide", "guide_talk_when_start 202"], Town(game));
    }

    [Fact]
    public void Only_the_very_first_stage_is_announced_again_in_the_town()
    {
        using var game = Game();
        At(game, 3, 1).checkUISceneEvent_byCurrentGuide();
        Assert.Equal(["guide_new_guide", "guide_talk_when_start 301"], Town(game));
        game.Ui.Town.Clear();
        At(game, 1, 1).checkUISceneEvent_byCurrentGuide();
        Assert.Equal("guide_new_stage_cg cg1", Town(game)[0]);
    }

    [Fact]
    public void Steps_are_found_by_their_type()
    {
        using var game = Game();
        var ps = At(game, 1, 3);
        Assert.True(ps.curGuideIsFirstbattle);
        Assert.Equal(2, ps.FindBattleGuide(2)!.stage);
        Assert.Null(ps.FindBattleGuide(0));
        Assert.Equal(GuideState.E_CanTalkComplete.TypeError, ps.curGuideState!.canTalkComplete);
        // The chain runs across stages: the step after the last of stage 1 is the first of stage
        // 2.
        Assert.Equal((2, 1), (ps.firstGuideStageState!.LastGuide!.next!.stage, ps.firstGuideStageState.LastGuide.next.index));
    }

    [Fact]
    public void A_feature_opens_by_any_condition_once_its_parent_is_open()
    {
        using var game = Game();
        void Feature(byte id, byte parent, Action<g_function_unlock>? condition)
        {
            game.g_function_k.Add(id, new g_function { id = id, parent = parent });
            var row = new g_function_unlock { id = id };
            condition?.Invoke(row);
            if (condition is not null) game.g_function_unlock_k.Add(id, row);
        }
        // At level 10, feature 1 meets its own condition but waits for parent 2. Feature 3 needs
        // step 2, 2 to be finished, not just reached. A row without conditions opens feature 4,
        // while feature 5 has no row and stays closed.
        Feature(1, 2, r => r.unlock_player_level = 5);
        Feature(2, 0, r => (r.unlock_player_level, r.unlock_vip) = (20, 3));
        Feature(3, 0, r => (r.unlock_guide_stage, r.unlock_guide_index) = (2, 2));
        Feature(4, 0, _ => { });
        Feature(5, 0, null);
        var ps = At(game, 2, 2);
        Assert.Equal([4], Open(ps));

        List<byte> atLevelEvent = [];
        ps.playerInfo.eventUpdateLevel += () => atLevelEvent = Open(ps);
        ps.playerInfo.update(new() { id = 7, level = 11, vip = 3 });
        // Level 11 is below 20, but VIP 3 alone opens feature 2, and feature 1 follows its parent.
        // The level event must already see both open.
        Assert.Equal([1, 2, 4], atLevelEvent);
        Assert.Equal(["function_unlocked 1", "function_unlocked 2"], Town(game));
        Assert.Equal([1], ps.FuncState.GetUnlockedChildFuncs(2));

        static List<byte> Open(PlayerState ps) => [.. ps.FuncState.FuncStates.L.Where(f => f.Value.Unlocked).Select(f => f.Key)];
    }
}
