using static Banners.Tools.RivalBattles;

namespace Banners.Tools;

/// <summary>A battle whose link breaks is fought to its end, and counts.</summary>
public sealed class LostVictoryTests
{
    public enum Lost { Battle, Report, Answer }

    [Theory]
    [InlineData(Lost.Battle)]
    [InlineData(Lost.Report)]
    [InlineData(Lost.Answer)]
    public void A_victory_brings_its_rewards_and_new_features_when_the_link_breaks_before_the_answer(Lost lost)
    {
        const int Battle = 4, Step = 6; // The step unlocks automatic casting.
        using var game = Playtest.InTown(player =>
        {
            player.State.story_battls.RemoveAll(battle => battle.battle_index is not { stage_id: 1, index: < Battle });
            player.State.guide.current_index = new() { guide_stage = 1, index = Step };
        });
        game.Open("UI_Story_Battle", new UI_Story_Stage_OpenParam(1, false, 0));
        game.Tap(UIForceGuide.getName_Story_Index(Battle), UIForceGuide.getName_story_battle_start(), StartButton);
        if (game.Sees("Yes")) game.Tap("Yes");
        if (lost is not Lost.Battle)
        {
            game.Simulation.Network.MaxLatency = 5;
            bool isSent = false;
            game.World.Client.Log.Written += (text, _, _) => isSent |= text == $"request {cs_request_type.story_battle_result} sended.";
            WaitLong(game, () => lost is Lost.Report ? isSent : game.GrantedRequests.Contains(cs_request_type.story_battle_result), "the report");
        }

        BreakLink(game);

        game.Find<UI_FlyRwd>();
        game.Tap("UI_FlyRwd");
        game.Robot.Find("UI_Loot");
        Assert.Equal(3, game.Model.storyBattleStates[GameMgr.combineIndex(1, Battle)].star);
    }

    [Fact]
    public void An_arena_attack_counts_when_the_link_breaks()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.arena);
        game.Tap(UIForceGuide.getName_Arean_Rival());
        Start(game);
        BreakLink(game);
        // An attack that is only given up has no replay.
        Assert.NotEqual(0ul, game.Model.arenaState.atkReports.Single().replayId);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3600)]
    public void A_camp_war_battle_counts_when_the_link_breaks(int dateChange)
    {
        using var game = Playtest.InTown();
        game.OnServer(RivalsTests.JoinCamp);
        game.Open(E_g_function.jueZhan);
        game.Tap("Battlefield1/Tile", "UI_JueZhan_BattleFieldInfo/FullForce");
        // So that the battle ends later than the server would have waited for its beginning.
        game.Wait(30);
        Start(game);
        BreakLink(game, dateChange);
        Assert.NotEqual(0ul, game.FromServer(player => player.State.jueZhan_reports.reports.Single().replay_id));
    }

    [Fact]
    public void A_boss_battle_counts_when_the_link_breaks()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.alliance_boss);
        game.Tap("Boss1/Card", "UI_AllianceBossTeamList/Create", "Prepare/Start");
        Start(game);
        BreakLink(game);
        Assert.Equal(AllianceBossTeam.StarsPerMember, game.Model.allianceBossState.team!.members[0].star);
    }

    /// <summary>Returns when the player has read the message after the battle, and is in the town again.</summary>
    /// <param name="dateChange">In seconds; the server itself ends all links for it.</param>
    static void BreakLink(Playtest game, int dateChange = 0)
    {
        if (dateChange == 0) game.Simulation.Network.DisconnectAll();
        else game.Simulation.Time.SetDate(dateChange);
        game.Simulation.Network.MaxLatency = 0;
        WaitLong(game, () => game.Sees("MessageBox_Important/OK"), "the message");
        game.Tap("MessageBox_Important/OK");
        game.Robot.Find("<ForceGuide>worldMap");
    }
}
