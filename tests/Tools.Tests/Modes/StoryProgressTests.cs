/*
 * Checks how a player's progress in the story shows on the client and is judged by the server. The
 * first two tests drive a town scene through Playtest: they prepare the server's state, then read
 * the chapter map or the talk with an NPC. The third works on a bare Simulation with a launcher
 * that only captures the battle setup. There Fight starts a battle and replays the captured setup
 * with the server's tables, and Report sends the outcome as a request. Both end their client work
 * with Run(1), since setup and answers are available only after the simulation has advanced.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>A client without an engine fights its way through the first chapter on the real server.</summary>
public sealed class StoryProgressTests
{
    sealed class Launcher : IBattleLauncher
    {
        /// <summary>
        /// Holds only the latest setup, so Fight has to read it before another battle is started.
        /// </summary>
        public cs_battle_field_info? Setup;
        public void InitializeRunTimeBattle(cs_battle_field_info info, Action<cs_battle_result>? result) => Setup = info;
        public void close(bool isHideWaiting) { }
    }

    /// <summary>A chapter's marker on the map may be out of view.</summary>
    [Fact]
    public void The_list_of_chapters_marks_those_with_a_chest_to_open()
    {
        // With the records of later chapters gone, only the first chapter has victories that could
        // earn a chest.
        using var game = Playtest.InTown(player => player.State.story_battls.RemoveAll(b => b.battle_index.stage_id != 1));
        game.Tap("<ForceGuide>worldMap");
        var chapters = game.World.Scenes.FindAll<WorldMap_InfoCell>();
        game.Robot.WaitUntil(() => chapters[0].m_RedDot.IsActive, "the first chapter's red dot");
        Assert.False(chapters[1].m_RedDot.IsActive);
    }

    [Fact]
    public void The_next_speaker_is_marked_and_tells_the_story_once_the_player_has_the_level_for_it()
    {
        using var game = Playtest.InTown(player =>
        {
            player.State.guide.current_index = new() { guide_stage = 3, index = 1 };
            // Level 8 with no experience is one short of the 9 that the guide's text must name, so
            // the step is still locked.
            player.State.player_info.level = 8;
            player.State.player_exp = 0;
        }, new() { HasBots = false });
        var step = game.Model.curGuideState!.guide;
        var task = game.Find<UI_MainGuide>();
        Assert.Contains("9", game.Read(task.Object.Name));
        Assert.False(task.Lock.Rect!.AreaIn(task.GuideContent.Rect).Overlaps(task.GuideContent.Rect.Area), "The lock covers the level.");
        Assert.Equal((false, GameMgr.inst.g_npc_k[(ushort)step.value0].dialogue), Talk());

        // The experience that the table asks for at level 8 lifts the player to 9, which unlocks
        // the step.
        game.OnServer(player => player.Grant(new cs_rewards { player_exp = player.Server.Tables.g_player_level_k[8].need_exp }));
        game.DismissPopups();
        Assert.Equal((true, (uint)step.value1), Talk());

        (bool IsMarked, uint Talk) Talk()
        {
            // The arrow is read before the walk, as moveToNpc opens the talk and Newcomer.Talk
            // then works through it. The same call can so be compared before and after the level
            // is gained.
            bool isMarked = game.World.Scenes.FindAll<RoomHUD_2D>().Exists(plate => plate.du.npcId == step.value0 && plate.NpcArrow.IsActive);
            Room.inst!.moveToNpc((ushort)step.value0, false);
            uint talk = game.Find<UI_Talk>().talkId;
            Newcomer.Talk(game);
            return (isMarked, talk);
        }
    }

    [Fact]
    public void Victories_unlock_the_next_battle_and_chests_and_only_verified_ones_count()
    {
        using var simulation = new Simulation(1, CompiledContent.Resources());
        var player = simulation.Join("lin");
        player.LogIn();
        Assert.True(simulation.Run(() => player.Location != ""));
        var server = simulation.Server;
        var model = player.Game.playerState;
        var launcher = new Launcher();
        player.Client.Set<IBattleLauncher>(launcher);
        using (server.Client.Enter())
            server.Do(() =>
            {
                var state = server.Player(model.playerId).State;
                state.guide.current_index = new() { guide_stage = 1, index = 2 };
                state.player_info.level = 30;
            });
        simulation.Run(1);

        // The server re-simulates the battle, and no battle counts twice.
        var reported = Fight(1);
        // One star fewer than the replay yields makes the report differ from the server's own
        // result, so it is refused and the battle stays at 0 stars.
        reported.star--;
        Assert.Equal((cs_error.invalid_xxx, 0u), Report(reported));
        Assert.Equal(0, Battle(1).star);

        // Battle 2 can be fought only because battle 1 was won in the first pass. Three stars each
        // make six, enough for the chest below.
        foreach (byte index in (byte[])[1, 2])
        {
            Assert.True(Is(() => Battle(index).canBattle() is StoryBattleState.E_CanBattle.none));
            var result = Fight(index);
            Assert.True(Report(result).Experience > 0);
            Assert.Equal((cs_error.invalid_xxx, 0u), Report(result));
            Assert.Equal(3, Battle(index).star);
        }
        // The guide started at index 2, and the two victories have moved it on to 4.
        Assert.Equal(4, model.curGuideState!.index);

        // The first chest opens with five stars, once.
        var box = model.storyStageStates[(byte)1]!.normalBoxes[0];
        Assert.Equal(RewardBoxState.Open, box.boxState);
        List<bool> answers = [];
        for (int i = 0; i < 2; i++)
        {
            player.Do(() => box.getStageBonus(answers.Add));
            simulation.Run(1);
        }
        Assert.Equal([true, false], answers);
        Assert.Equal(RewardBoxState.AlreadyRwd, box.boxState);
        Assert.Empty(simulation.Exceptions);

        StoryBattleState Battle(byte index) => model.storyBattleStates[GameMgr.combineIndex(1, index)];

        // The condition is evaluated inside Do, as this client, and its result is returned at once
        // without running the simulation.
        bool Is(Func<bool> condition)
        {
            bool result = false;
            player.Do(() => result = condition());
            return result;
        }

        cs_battle_result Fight(byte index)
        {
            ulong[] heroes = [.. model.heroStates.Values.Where(h => h.isNormal).Select(h => h.hero_guid)];
            // The two heroes stand in boxes 2 and 7 of 15; a zero leaves a box empty.
            var lineUp = new cs_ba { type = cs_ba_type.offensive, heros = [0, 0, heroes[0], 0, 0, 0, 0, heroes[1], 0, 0, 0, 0, 0, 0, 0] };
            player.Do(() => Battle(index).start(_ => { }, lineUp, 0, null, reason => Assert.Fail(reason.ToString())));
            simulation.Run(1);
            using var _ = server.Client.Enter();
            return server.Tables.Replay(new() { bf_info = launcher.Setup! })!;
        }

        (cs_error Error, uint Experience) Report(cs_battle_result result)
        {
            (cs_error, uint) answer = default;
            // A refusal may come without rewards, which then count as 0 experience.
            player.Do(() => player.Game.netRequest<cs_rewards>(cs_request_type.story_battle_result, result,
                (error, rewards) => answer = (error, rewards?.player_exp ?? 0)));
            simulation.Run(1);
            return answer;
        }
    }
}
