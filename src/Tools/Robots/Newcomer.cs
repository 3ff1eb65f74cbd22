/*
 * Drives a new account by pointer and keyboard from the title screen through the opening story and
 * role creation into the town, then checks that the same player returns after a restart. EnterTown
 * runs the login, story and role steps in that fixed order, since each starts on the screen where
 * the one before ends. Play adds the guided first battle and a tour, then quits, starts and logs
 * in again. The steps share no state but the game itself, and checkpoints mark the screens on the
 * way.
 */
namespace Banners.Tools;

/// <summary>From the first screen into the town, once around it, and back the next day.</summary>
sealed class Newcomer : IRoute
{
    const string Taken = "曹操", Title = "UIS_Town(Copy)/<ForceGuide>PlayerHeadBtn/Name";

    string IRoute.Name => "newcomer";

    public bool IsFreshAccount => true;

    public void Play(Playtest game)
    {
        EnterTown(game, triesTakenName: true);

        // The forced guides end after the first battle.
        var bot = new JourneyBot(game);
        // The condition ends the story once the bot has counted a battle, so the tour starts after
        // the guides.
        bot.FollowStory(() => bot.Battles > 0);
        // Without guide names, this throws only for errors that the bot has noted.
        bot.Finish();
        TownTour.MeetSomebody(game);
        TownTour.OpenWindows(game);
        // Copied before quitting, to compare with the player state that is read after the second
        // login.
        ushort city = GameMgr.inst.playerState.cityId;
        game.Quit();
        game.Start();
        LogIn(game);
        if (game.Robot.Read(Title) != PlayerName(game) || GameMgr.inst.playerState.cityId != city)
            throw new Engine.RobotException("This is another town, or another player.");
        game.Checkpoint("back in town", 3);
    }

    /// <summary>Makes an account and a role; ends in the town.</summary>
    /// <param name="triesTakenName">Reserves a name on the server, to see it refused.</param>
    public static void EnterTown(Playtest game, bool triesTakenName = false)
    {
        LogIn(game);
        HearStory(game);
        CreateRole(game, triesTakenName);
    }

    static string PlayerName(Playtest game) => game.IsEnglish ? "Wanderer" : "煮酒客";

    static void LogIn(Playtest game)
    {
        var robot = game.Robot;
        robot.WaitUntil(() => robot.Sees("OK") || robot.Sees("TouchStartDesc"), "the title");
        if (robot.Sees("OK")) game.Tap("OK");
        robot.Find("TouchStartDesc");
        game.Checkpoint("title");
        game.Tap("TouchStart");
        robot.Find("Enter");
        // Gives the notices time to appear, because the check below looks only once and they are
        // optional.
        robot.Wait(0.5);
        if (robot.Sees("CloseNotices"))
        {
            game.Checkpoint("notices");
            game.Tap("CloseNotices");
        }
        game.Tap("ChangeServer");
        game.Checkpoint("server list");
        game.Tap("Servers/Server");
        game.Checkpoint("server");
        game.Tap("Enter");
    }

    static void HearStory(Playtest game)
    {
        var robot = game.Robot;
        robot.Find("Skip");
        foreach (string scene in (ReadOnlySpan<string>)["palace", "march", "fire", "lords"]) game.Checkpoint("story " + scene, 5);
        SkipUntil(game, "Menu/Exit");
        game.Checkpoint("first battle", 14);
        // The panel may still be sliding in, when a tap misses; or the battle ends by itself meanwhile.
        for (; !robot.Sees("Yes") && !robot.Sees("Skip"); robot.Wait(1)) robot.TryTap("Menu/Exit");
        if (robot.Sees("Yes")) game.Tap("Yes");
        // Both ways out of the battle, the confirmed exit and its own end, meet here.
        robot.WaitUntil(() => robot.Sees("Skip"), "the end of the first battle");
        game.Checkpoint("after the battle", 4);
        game.Checkpoint("morning", 6);
        SkipUntil(game, "Go");
        game.Checkpoint("curtain");
        game.Tap("Go");
        Talk(game);
    }

    /// <summary>A cutscene may have ended by itself meanwhile.</summary>
    static void SkipUntil(Playtest game, string next) => game.Robot.WaitUntil(() =>
    {
        // Looks for the goal before tapping, so that no further tap follows once it is there.
        if (game.Sees(next)) return true;
        game.Robot.TryTap("Skip");
        return false;
    }, $"'{next}'");

    /// <summary>Taps through the whole dialogue.</summary>
    public static void Talk(Playtest game)
    {
        game.Robot.Find("UI_Talk");
        game.Checkpoint("talk");
        // Each poll taps the next line; the talk is over only when the tap fails and the panel is
        // gone too.
        game.Robot.WaitUntil(() => !game.Robot.TryTap("UI_Talk") && !game.Robot.Sees("UI_Talk"), "end of the talk");
    }

    static void CreateRole(Playtest game, bool triesTakenName)
    {
        var robot = game.Robot;
        robot.Find("ChooseRole1");
        game.Checkpoint("roles");
        game.Tap("ChooseRole1");
        game.Checkpoint("first role", 2);
        game.Tap("Other");
        game.Tap("ChooseRole4");
        // Tapped before "Agree" to bring up the refusal, whose box must be closed before going on.
        game.Tap("Create");
        game.Checkpoint("refusal");
        game.Tap("OK");
        game.Tap("Agree");
        if (triesTakenName) TryTakenName(game);
        robot.Type("Name", PlayerName(game));
        game.Tap("Create");
        Talk(game);
        // The opening must be running first, or the skipping would start too early.
        robot.WaitUntil(() => game.World.Scenes.FindAll<UI_GameCG>().Exists(player => player.MainContent.IsActive), "the first chapter's opening");
        game.Checkpoint("first chapter", 3);
        SkipUntil(game, "UIS_Town(Copy)");
        game.Checkpoint("town", 3);
    }

    static void TryTakenName(Playtest game)
    {
        var robot = game.Robot;
        // TryAdd leaves an existing entry alone, so the name is taken either way.
        game.OnServer(player => player.Server.Accounts.ByName.TryAdd(Taken, 1));
        robot.Type("Name", Taken);
        game.Tap("Create");
        robot.Find("OK");
        game.Checkpoint("taken name");
        game.Tap("OK");
        game.Tap("Name");
        // One backspace for each character, two here, so that the real name is typed into an empty
        // field.
        foreach (char _ in Taken) robot.Press(Engine.Key.Backspace);
    }
}
