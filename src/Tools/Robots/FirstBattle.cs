namespace Banners.Tools;

/// <summary>A new player's first two battles with their guides and tutorials, and a screenshot of each step.</summary>
sealed class FirstBattle : IRoute
{
    public string Name => "first-battle";
    public bool IsFreshAccount => true;

    public void Play(Playtest game)
    {
        Newcomer.EnterTown(game);
        var bot = new JourneyBot(game);
        bot.FollowStory(() => bot.Battles >= 2);
        bot.Finish("ClickMainGuide", "FirstBattleGuide", "Battle_Guide_1_1", "Battle_Guide_1", "Battle_Guide_2", "Battle_Guide_3");
        game.Checkpoint("home", 3);
    }
}
