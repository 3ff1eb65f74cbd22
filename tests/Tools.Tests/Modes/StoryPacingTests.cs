using Banners.Server;

namespace Banners.Tools;

public sealed class StoryPacingTests
{
    /// <summary>Battles whose tutorial places a hero, and skips itself when it can't.</summary>
    static readonly Dictionary<ushort, ushort> placedBefore_ = new() { [10000] = 13052, [10003] = 12055, [10007] = 13045 };

    /// <summary>No battle is repeated and no other mode is played, so this is the minimum that a player has.</summary>
    [Fact]
    public void First_victories_alone_lead_through_four_chapters_and_leave_room_for_the_tutorials()
    {
        using var simulation = new Simulation(1, CompiledContent.Resources());
        var server = simulation.Server;
        using var _ = server.Client.Enter();
        StoryPlayer player = null!;
        Do(() => player = new(NewPlayer.Make(server, new() { userid = "lin" }), simulation.Random));
        Dictionary<byte, byte> levels = [];
        List<ushort> placed = [];

        while (player.Model is { curGuideState: { stage: < 5 } step } model)
        {
            levels[step.stage] = model.playerInfo.level;
            if (step.type is not E_g_guide_type.battle)
            {
                Do(() => player.Finish(step));
                continue;
            }
            var battle = model.storyBattleStates[GameMgr.combineIndex((uint)step.guide.value0, (uint)step.guide.value1)];
            if (placedBefore_.TryGetValue(battle.battle_id, out ushort id))
            {
                var hero = Assert.Single(model.heroStates.Values, h => h.hero_id == id);
                Assert.DoesNotContain(hero, model.OnLegionHeros);
                Assert.True(model.ValidBA(new() { type = cs_ba_type.offensive, heros = [hero.hero_guid, .. model.BAOffensive!.heros] }));
                placed.Add(id);
            }
            Do(player.Prepare);

            // A battle that can't be won ends the test when the stamina is used up.
            Do(() => player.Play(battle));
        }

        Assert.Equal([5, 9, 16, 20], levels.Values.Select(level => (int)level));
        Assert.Equal(placedBefore_.Values, placed);

        void Do(Action work) => Assert.Equal((cs_error.ok, null), (server.Do(work), simulation.Errors.FirstOrDefault()));
    }
}
