namespace Banners.Tools;

/// <summary>From the town to a story battle that was won with three stars, which is swept today and again tomorrow.</summary>
sealed class SweepRoute : IRoute
{
    public string Name => "sweep";

    public void Play(Playtest game)
    {
        game.Tap("<ForceGuide>worldMap", "<ForceGuide>StoryStageName1", "<ForceGuide>StoryStageIndex3");
        Sweep(game, "today");
        game.SkipTo(hour: 9, DayOfWeek.Tuesday);
        Sweep(game, "tomorrow");
        game.Tap("UI_Story_Battle_Info/SweepOne");
        game.Robot.Find("UI_Loot");
    }

    static void Sweep(Playtest game, string when)
    {
        game.Tap("UI_Story_Battle_Info/SweepMore");
        game.Robot.Find("UI_Sweep");
        game.Checkpoint("swept " + when, 2);
        game.Back();
        game.DismissPopups();
        // Any victory may bring the travelling merchant to town.
        if (game.Sees("UI_NPCNotice")) game.Back();
    }
}
