using Banners.Server;

namespace Banners.Tools;

/// <summary>A client without an engine begins a battle of the story on the real server, with the real tables.</summary>
public sealed class StoryStartTests
{
    sealed class Launcher : IBattleLauncher
    {
        public cs_battle_field_info? Setup;
        public bool IsClosed;
        public void InitializeRunTimeBattle(cs_battle_field_info info, Action<cs_battle_result>? result) => Setup = info;
        public void close(bool isHideWaiting) => IsClosed = true;
    }

    [Fact]
    public void A_battle_costs_energy_and_is_fought_by_the_line_up_that_was_sent()
    {
        using var simulation = new Simulation(1, CompiledContent.Resources());
        var player = simulation.Join("lin");
        player.LogIn();
        Assert.True(simulation.Run(() => player.Location != ""));
        var server = simulation.Server;
        uint id = player.Game.playerState.playerId;
        using (server.Client.Enter()) server.Do(() => server.Player(id).State.guide.current_index = new() { guide_stage = 1, index = 2 });
        simulation.Run(1);

        var launcher = new Launcher();
        player.Client.Set<IBattleLauncher>(launcher);
        var model = player.Game.playerState;
        var battle = model.storyBattleStates[GameMgr.combineIndex(1, 1)];
        ulong[] heroes = [.. model.heroStates.Values.Where(h => h.isNormal).Select(h => h.hero_guid)];
        var lineUp = new cs_ba { type = cs_ba_type.offensive, heros = [0, heroes[0], 0, 0, 0, 0, 0, heroes[1], 0, 0, 0, 0, 0, 0, 0] };
        int before = model.energyMgrState.pveEnergy.energy;
        List<string> answers = [];

        Start(lineUp);
        Assert.Equal(["ok"], answers);
        var ownSide = launcher.Setup!.off_player.legions.ToDictionary(l => l.line + l.line_row * 5, l => (int)l.template_id);
        Assert.Equal(3, ownSide.Count);
        player.Do(() => Assert.Equal(battle.npcHeroState.hero_id, ownSide[0]));
        player.Do(() => Assert.Equal(battle.battleInfo.power + battle.npcHeroState.power, launcher.Setup.recommend_power));
        foreach (int box in (int[])[1, 7]) Assert.Equal(model.heroStates[lineUp.heros[box]]!.hero_id, ownSide[box]);
        player.Do(() => Assert.Equal(battle.EnemyLegion.npcHeros.OfType<HeroState>().Select(h => (int)h.hero_id),
            launcher.Setup.def_player.legions.Select(l => (int)l.template_id)));
        Assert.Equal(battle.battle.need_energy, before - model.energyMgrState.pveEnergy.energy);
        Assert.Equal(lineUp.heros, model.BAOffensive!.heros);

        answers.Clear();
        Start(new() { type = cs_ba_type.offensive, heros = [.. new ulong[15]] });
        battle = model.storyBattleStates[GameMgr.combineIndex(1, 2)];
        Start(lineUp);
        Assert.Equal(["invalidBattleArray", "notPassLast"], answers);

        // The server refuses it even if the client's check is bypassed.
        player.Do(() => player.Game.netRequest<cs_battle_field_info>(cs_request_type.story_battle_start,
            new cs_story_battle_start { index = new() { stage_id = 1, index = 2 }, battleArray = lineUp }, (error, _) => answers.Add(error.ToString())));
        simulation.Run(1);
        Assert.Equal("invalid_xxx", answers[^1]);
        Assert.False(launcher.IsClosed);
        Assert.Empty(simulation.Exceptions);

        void Start(cs_ba ba)
        {
            player.Do(() => battle.start(error => answers.Add(error.ToString()), ba, 0, null, reason => answers.Add(reason.ToString())));
            simulation.Run(1);
        }
    }
}
