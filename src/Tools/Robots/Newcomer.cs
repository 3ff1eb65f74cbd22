namespace Banners.Tools;

/// <summary>From the first screen into the town, once around it, and back the next day.</summary>
sealed class Newcomer : IRoute
{
    const string Name = "青梅", Taken = "曹操", Title = "UIS_Town(Copy)/<ForceGuide>PlayerHeadBtn/Name";

    string IRoute.Name => "newcomer";

    public void Play(RobotPlayer player)
    {
        EnterTown(player);
        TownTour.MeetSomebody(player);
        TownTour.OpenWindows(player);
        ushort city = GameMgr.inst.playerState.cityId;
        player.Quit();
        player.Start();
        LogIn(player);
        if (player.Robot.Read(Title) != Name || GameMgr.inst.playerState.cityId != city)
            throw new Engine.RobotException("This is another town, or another player.");
        player.Note("back in town", 3);
    }

    /// <summary>Makes an account and a role; ends in the town.</summary>
    public static void EnterTown(RobotPlayer player)
    {
        LogIn(player);
        HearStory(player);
        CreateRole(player);
    }

    static void LogIn(RobotPlayer player)
    {
        var robot = player.Robot;
        robot.WaitUntil(() => robot.Sees("OK") || robot.Sees("TouchStartDesc"), "the title");
        if (robot.Sees("OK")) player.Tap("OK");
        robot.Find("TouchStartDesc");
        player.Note("title");
        player.Tap("TouchStart");
        robot.Find("Enter");
        robot.Wait(0.5);
        if (robot.Sees("CloseNotices"))
        {
            player.Note("notices");
            player.Tap("CloseNotices");
        }
        player.Tap("ChangeServer");
        player.Note("server list");
        player.Tap("Servers/Server");
        player.Note("server");
        player.Tap("Enter");
    }

    static void HearStory(RobotPlayer player)
    {
        var robot = player.Robot;
        robot.Find("Skip");
        foreach (string scene in (ReadOnlySpan<string>)["palace", "march", "fire", "lords"]) player.Note("story " + scene, 5);
        player.Tap("Skip");
        robot.Find("Menu/Exit");
        player.Note("first battle", 14);
        // The panel may still be sliding in, and a touch on what moves is none; or the battle ends by itself meanwhile.
        for (; !robot.Sees("Yes") && !robot.Sees("Skip"); robot.Wait(1)) robot.TryTap("Menu/Exit");
        if (robot.Sees("Yes")) player.Tap("Yes");
        robot.WaitUntil(() => robot.Sees("Skip"), "the end of the first battle");
        player.Note("after the battle", 4);
        player.Note("morning", 6);
        player.Tap("Skip");
        player.Note("curtain");
        player.Tap("Go");
        Talk(player);
    }

    /// <summary>Listens to all that is said.</summary>
    public static void Talk(RobotPlayer player)
    {
        player.Robot.Find("UI_Talk");
        player.Note("talk");
        player.Robot.WaitUntil(() => !player.Robot.TryTap("UI_Talk") && !player.Robot.Sees("UI_Talk"), "end of the talk");
    }

    static void CreateRole(RobotPlayer player)
    {
        var robot = player.Robot;
        robot.Find("ChooseRole1");
        player.Note("roles");
        player.Tap("ChooseRole1");
        player.Note("first role", 2);
        player.Tap("Other");
        player.Tap("ChooseRole4");
        player.Tap("Create");
        player.Note("refusal");
        player.Tap("OK");
        player.Tap("Agree");
        player.Take(Taken);
        robot.Type("Name", Taken);
        player.Tap("Create");
        robot.Find("OK");
        player.Note("taken name");
        player.Tap("OK");
        player.Tap("Name");
        foreach (char _ in Taken) robot.Press(Engine.Key.Backspace);
        robot.Type("Name", Name);
        player.Tap("Create");
        Talk(player);
        robot.Find("UIS_Town(Copy)");
        player.Note("town", 3);
    }
}
