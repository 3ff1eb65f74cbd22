/*
 * Starts story battles from a simulated client and checks the setup that reaches the launcher, the
 * line-up that is saved and the reasons for refusals. The constructor logs a player in and
 * installs the launcher, so each test begins with a client that is ready to fight. Tests change
 * the server's state through OnServer and begin battles through Start; both run the simulation
 * afterwards so that the other side catches up. Refusals by the client and answers of the server
 * land in the same list, in the order of their arrival. Dispose fails a test if the simulation has
 * recorded an exception.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>A client without an engine begins a battle of the story on the real server, with the real tables.</summary>
public sealed class StoryStartTests : IDisposable
{
    /// <summary>
    /// The ids of two heroes who share a bond; they are compared with template_id in the setup.
    /// </summary>
    const ushort ZhugeLiang = 15003, HuangYueying = 14001;

    sealed class Launcher : IBattleLauncher
    {
        public cs_battle_field_info? Setup;
        public bool IsClosed;
        public void InitializeRunTimeBattle(cs_battle_field_info info, Action<cs_battle_result>? result) => Setup = info;
        public void close(bool isHideWaiting) => IsClosed = true;
    }

    readonly Simulation simulation_ = new(1, CompiledContent.Resources());
    readonly SimulatedPlayer player_;
    readonly Launcher launcher_ = new();
    readonly List<string> answers_ = [];

    public StoryStartTests()
    {
        player_ = simulation_.Join("lin");
        player_.LogIn();
        // A location shows that the login has gone through; the tests read the player's model
        // right after this.
        Assert.True(simulation_.Run(() => player_.Location != ""));
        player_.Client.Set<IBattleLauncher>(launcher_);
    }

    PlayerState Model => player_.Game.playerState;

    StoryBattleState Battle(uint stage, uint index) => Model.storyBattleStates[GameMgr.combineIndex(stage, index)];

    void OnServer(Action<Player> change)
    {
        var server = simulation_.Server;
        uint id = Model.playerId;
        // Server state may be touched only inside Enter and Do. The id is read before that, from
        // the client's model.
        using (server.Client.Enter()) server.Do(() => change(server.Player(id)));
        simulation_.Run(1);
    }

    void Start(StoryBattleState battle, params ulong[] heroes)
    {
        // The heroes fill the boxes from 0 on and zeros fill the rest: two guids in a formation of
        // 15 get 13 zeros. More heroes than boxes would ask for an array of negative length and
        // throw.
        var lineUp = new cs_ba { type = cs_ba_type.offensive, heros = [.. heroes, .. new ulong[BattleSetup.Boxes - heroes.Length]] };
        // The first callback takes the server's error code, "ok" included, the second the client's
        // own reason for not sending the order.
        player_.Do(() => battle.start(error => answers_.Add(error.ToString()), lineUp, 0, null, reason => answers_.Add(reason.ToString())));
        simulation_.Run(1);
    }

    public void Dispose()
    {
        Assert.Empty(simulation_.Exceptions);
        simulation_.Dispose();
    }

    [Fact]
    public void A_battle_costs_energy_and_is_fought_by_the_line_up_that_was_sent()
    {
        OnServer(player => player.State.guide.current_index = new() { guide_stage = 1, index = 2 });
        var battle = Battle(1, 1);
        ulong[] heroes = [.. Model.heroStates.Values.Where(h => h.isNormal).Select(h => h.hero_guid)];
        // Box 0 stays free, because the lent hero of this battle takes it.
        ulong[] lineUp = [0, heroes[0], 0, 0, 0, 0, 0, heroes[1], 0, 0, 0, 0, 0, 0, 0];
        int before = Model.energyMgrState.pveEnergy.energy;

        Start(battle, lineUp);
        Assert.Equal(["ok"], answers_);
        var setup = launcher_.Setup!;
        var ownSide = setup.off_player.legions.ToDictionary(l => l.line + l.line_row * 5, l => (int)l.template_id);
        // Two heroes of the player and the lent one.
        Assert.Equal(3, ownSide.Count);
        player_.Do(() => Assert.Equal(battle.npcHeroState.hero_id, ownSide[0]));
        player_.Do(() => Assert.Equal(battle.battleInfo.power + battle.npcHeroState.power, setup.recommend_power));
        foreach (int box in (int[])[1, 7]) Assert.Equal(Model.heroStates[lineUp[box]]!.hero_id, ownSide[box]);
        // OfType drops the empty places of the enemy's formation, which have no legion in the
        // setup.
        player_.Do(() => Assert.Equal(battle.EnemyLegion.npcHeros.OfType<HeroState>().Select(h => (int)h.hero_id),
            setup.def_player.legions.Select(l => (int)l.template_id)));
        Assert.Equal(battle.battle.need_energy, before - Model.energyMgrState.pveEnergy.energy);
        Assert.Equal(lineUp, Model.BAOffensive!.heros);

        answers_.Clear();
        // Without a hero the line-up is invalid. Battle 2 stays locked because battle 1 was only
        // started, not won.
        Start(battle);
        Start(Battle(1, 2), lineUp);
        Assert.Equal(["invalidBattleArray", "notPassLast"], answers_);

        // The server refuses it even if the client's check is bypassed.
        var order = new cs_story_battle_start { index = new() { stage_id = 1, index = 2 }, battleArray = Model.BAOffensive! };
        player_.Do(() => player_.Game.netRequest(cs_request_type.story_battle_start, order, (cs_error error) => answers_.Add(error.ToString())));
        simulation_.Run(1);
        Assert.Equal("invalid_xxx", answers_[^1]);
        Assert.False(launcher_.IsClosed);
    }

    [Fact]
    public void The_saved_line_up_keeps_the_own_copy_of_a_lent_hero()
    {
        var battle = Battle(1, 1);
        ulong copy = 0, other = 0;
        OnServer(player =>
        {
            player.State.guide.current_index = new() { guide_stage = 1, index = 2 };
            player.State.player_info.level = 30;
            // The player now owns the hero whom the battle also lends, and has him in box 0 of the
            // saved line-up.
            copy = player.ReceiveHero(player.Server.Tables.g_npc_hero_k[battle.battle.npc_hero_id].hero_id).guid;
            other = player.State.heros[0].guid;
            player.State.bas.Find(b => b.type is cs_ba_type.offensive)!.heros = [copy, other, .. new ulong[13]];
        });

        // The order leaves box 0 to the guest, so two legions fight. Saving this zero as it stands
        // would drop the player's own copy from his line-up; he has to remain in it.
        Start(battle, 0, other);
        Assert.Equal(2, launcher_.Setup!.off_player.legions.Count);
        Assert.Equal([copy, other], Model.BAOffensive!.heros.Take(2));

        // He can also fight beside the guest, and then stands where the player has put him.
        Start(battle, 0, other, copy);
        Assert.Equal([0, other, copy], Model.BAOffensive!.heros.Take(3));
    }

    [Fact]
    public void A_lent_hero_completes_the_bonds_of_the_players_own()
    {
        ulong friend = 0;
        OnServer(player =>
        {
            player.State.guide.current_index = new() { guide_stage = 1, index = 2 };
            player.State.player_info.level = 30;
            friend = player.ReceiveHero(ZhugeLiang).guid;
        });

        Start(Battle(1, 1), 0, friend);
        var hero = Model.heroStates[friend]!;
        // Computes the power that the friend has beside his partner. The player sent only the
        // friend, so the setup can match this value only if the lent hero counts for the bond.
        player_.Do(() => hero.updateEmbattlePower([ZhugeLiang, HuangYueying]));
        Assert.True(hero.EmbattlePower > hero.power);
        Assert.Equal(hero.EmbattlePower, launcher_.Setup!.off_player.legions.Find(l => l.template_id == ZhugeLiang)!.power);
    }

    [Fact]
    public void Lost_battles_use_up_the_days_attempts()
    {
        var elite = Model.storyBattleStates.Values.First(b => b.dailyTimesMax != 0);
        OnServer(player =>
        {
            player.State.guide.current_index = new() { guide_stage = 5, index = 1 };
            player.State.player_info.level = 30;
            // A battle opens only after those before it. For an elite battle with index 4, this
            // records battles 1 to 3 as won with three stars.
            for (byte index = 1; index < elite.index; index++)
                player.State.story_battls.Add(new() { battle_index = new() { stage_id = elite.stage_id, index = index }, star = 3 });
        });

        // Starts once more than the limit allows: with 3 attempts a day, three starts succeed and
        // the fourth is refused. No result is reported, so an attempt is used up by the start and
        // the stars stay at 0.
        for (int i = 0; i <= elite.dailyTimesMax; i++) Start(elite, Model.heroStates.Values.First(h => h.isNormal).hero_guid);
        Assert.Equal([.. Enumerable.Repeat("ok", elite.dailyTimesMax), "notEnoughTimes"], answers_);
        Assert.Equal(0, elite.star);

        simulation_.Skip(TimeSpan.FromDays(1).TotalSeconds);
        player_.Do(() => Assert.True(elite.isEnoughTimes));
    }
}
