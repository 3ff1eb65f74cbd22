using static Banners.Tools.RivalBattles;

namespace Banners.Tools;

public sealed class LostVictoryTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_victory_counts_when_the_link_breaks_during_the_battle_or_its_report(bool isReported)
    {
        using var game = Playtest.InTown(player => player.State.story_battls.Clear());
        game.Open("UI_Story_Battle", new UI_Story_Stage_OpenParam(1, false, 0));
        game.Tap(UIForceGuide.getName_Story_Index(1), UIForceGuide.getName_story_battle_start());
        Start(game);
        if (isReported)
        {
            game.Simulation.Network.MaxLatency = 5;
            bool isSent = false;
            game.World.Client.Log.Written += (text, _, _) => isSent |= text == $"request {cs_request_type.story_battle_result} sended.";
            WaitLong(game, () => isSent, "the report");
        }

        game.Simulation.Network.DisconnectAll();
        game.Simulation.Network.MaxLatency = 0;
        WaitLong(game, () => game.Sees("MessageBox_Important/OK"), "the message");
        game.Tap("MessageBox_Important/OK");
        game.Robot.Find("<ForceGuide>worldMap");

        Assert.Equal(3, game.Model.storyBattleStates[GameMgr.combineIndex(1, 1)].star);
    }
}
