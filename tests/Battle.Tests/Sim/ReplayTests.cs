/*
 * Checks that a battle can be reproduced from its setup and its logged orders. Play runs a battle
 * with seeded random orders and returns the result and a trace, and the tests compare these with a
 * replay, a fixed hash or a run under another display. The constructor's line-up and the script in
 * Skill are shared by all tests, so changing either can alter the expected hash.
 */
using static Banners.E_g_profession;

namespace Banners.Tests;

public sealed class ReplayTests : IDisposable
{
    /// <summary>
    /// The damage is drawn at random for each target, from 20 to n1, which Caster sets to 60. A
    /// replay that draws one number more or less would therefore soon differ in its damage.
    /// </summary>
    const string Skill = """
        return function(v1, v2, me, id, level, rarity, c1, c2, c3, c4, c5, n1, n2, n3)
          bo_addEventListener(me, EventType.CastActiveSkill, "", function(caster, isOne, ...)
            sys_beginCache()
            for _, t in ipairs({...}) do bl_takeDamage(caster, t, math_range(20, n1), false, 1) end
            sys_endCache()
          end)
          bl_setActiveSkillShowLayerFunc(me, function() dlg_create("s") dlg_addAction("s", "wait", "1") dlg_start("s") end)
        end
        """;

    readonly TestBattle battle_ = new();

    public ReplayTests()
    {
        battle_.Scripts["skill/strike.lua"] = Skill;
        E_g_profession[] profs = [infantry, lancer, rider, archer, medic];
        for (int i = 0; i < profs.Length; i++)
        {
            battle_.Off(Caster(profs[i], i, 1 + i));
            battle_.Def(Caster(profs[4 - i], i, 11 + i));
        }
    }

    public void Dispose() => battle_.Dispose();

    static cs_battle_legion_info Caster(E_g_profession prof, int line, int id)
    {
        var info = TestBattle.Hero(prof, line, id % 3, id, 300);
        info.skills.Add(new cs_battle_skill
        {
            id = 7, script = "strike.lua", fp_n1 = TestBattle.Raw(60), isSort = 1, fp_targetValue1 = TestBattle.Raw(2),
            targetType = (byte)(id % 2 == 0 ? E_g_hero_skill_select_target_type.repet_random_enemy : E_g_hero_skill_select_target_type.nearest_enemy),
        });
        return info;
    }

    /// <summary>Plays the battle with the player's orders given at random moments.</summary>
    (cs_battle_result result, BattleTrace trace) Play(int seed)
    {
        // The seed decides only when orders are given and to which legion. The battle's own setup
        // is the same for each seed.
        var random = new Random(seed);
        var bf = battle_.Start();
        var trace = new BattleTrace();
        var result = HeadlessBattle.run(bf, trace, () =>
        {
            if (bf.offensive.legions is { Count: > 0 } legions && random.Next(4) == 0)
                bf.offensive.uiTryCastLegionActiveSkill(legions[random.Next(legions.Count)]);
        });
        Assert.Empty(battle_.Errors);
        return (result!, trace);
    }

    [Fact]
    public void A_replay_gives_the_same_bytes()
    {
        for (int seed = 0; seed < 20; seed++)
        {
            var (result, trace) = Play(seed);
            // Makes sure that the replay has orders to repeat.
            Assert.NotEmpty(result.off_input_logs.logs);
            var again = new BattleTrace();
            var replayed = HeadlessBattle.replay(battle_.Tables, battle_.Script, HeadlessBattle.replayOf(battle_.Setup, result), again);
            Assert.Equal(0, trace.firstDifference(again));
            Assert.Equal(result.ToBytes(), replayed!.ToBytes());
        }
    }

    /// <summary>The checksum is hard-coded, so that every process, build and machine must reproduce it.</summary>
    [Fact]
    public void A_battle_is_deterministic_across_machines() => Assert.Equal(2820719622344069797UL, Play(1).trace.hash);

    /// <summary>Rendering, frame rate and cutscene length never affect the result.</summary>
    [Theory]
    [InlineData(0.05f, 0)]
    [InlineData(0.033f, 1)]
    [InlineData(0.016f, 40)]
    [InlineData(0.3f, 3)]
    public void Neither_frame_rate_nor_cutscenes_change_a_battle(float frameTime, int showFrames)
    {
        battle_.Setup.battle_type = (byte)E_g_battle_type.juezhan;
        BattleTrace expected = new(), seen = new();
        HeadlessBattle.replay(battle_.Tables, battle_.Script, new() { bf_info = battle_.Setup }, expected);
        var bf = battle_.Field(SlowShows.Create(showFrames));
        bf.Initialize(new cs_battle_replay_info { bf_info = battle_.Setup });
        for (uint traced = 0; bf.result is null;)
        {
            bf.update(frameTime);
            // A frame is traced once, and not while its cutscene is still running. Because traced
            // stays behind until then, the frame is recorded by the first update that finds the
            // dialog finished.
            if (bf.frameId == traced || bf.display.dialog.isExec) continue;
            traced = bf.frameId;
            seen.add(bf);
        }
        Assert.Equal(0, expected.firstDifference(seen));
    }

    [Fact]
    public void An_order_for_the_enemys_legion_is_dropped_and_a_missing_one_reported()
    {
        // Guid 6 is an enemy and is dropped silently, and 99 does not exist and gives the one
        // error. The orders for 1 and 2 share frame 7, so the second moves to 8, while the order
        // for 9 keeps its frame.
        var logs = new cs_battle_input_logs { logs = [Order(5, 6), Order(6, 99), Order(7, 1), Order(7, 2), Order(9, 3)] };
        var result = HeadlessBattle.replay(battle_.Tables, battle_.Script, new() { bf_info = battle_.Setup, off_input_logs = logs });
        Assert.Equal([(7u, 1), (8u, 2), (9u, 3)], result!.off_input_logs.logs.Select(l => (l.frame, l.input.legionGuid)));
        Assert.Empty(result.def_input_logs.logs);
        Assert.Equal(["performInput: bo is null!"], battle_.Errors);
    }

    static cs_battle_input_log Order(uint frame, int guid) => new() { frame = frame, input = new() { legionGuid = guid } };
}
