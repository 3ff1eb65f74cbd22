namespace Banners.Tools;

/// <summary>From the first screen into the town.</summary>
sealed class Newcomer : IRoute
{
    const string Name = "青梅";

    string IRoute.Name => "newcomer";

    public void Play(RobotPlayer player) => EnterTown(player);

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
        player.Note("server");
        player.Tap("ChangeServer");
        player.Note("server list");
        player.Tap("Servers/Server");
        player.Tap("Enter");
    }

    static void HearStory(RobotPlayer player)
    {
        var robot = player.Robot;
        robot.Find("Skip");
        foreach (string scene in (ReadOnlySpan<string>)["palace", "march", "fire", "lords"]) player.Note("story " + scene, 5);
        player.Tap("Skip");
        player.Note("first battle", 12);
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
        player.TapAway("UI_Talk");
    }

    static void CreateRole(RobotPlayer player)
    {
        var robot = player.Robot;
        robot.Find("ChooseRole1");
        player.Note("roles");
        for (int role = 1; role <= 4; role++)
        {
            player.Tap("ChooseRole" + role);
            player.Note("role " + role, 2);
            if (role < 4) player.Tap("Other");
        }
        player.Tap("Create");
        player.Note("refusal");
        player.Tap("OK");
        player.Tap("Agree");
        robot.Type("Name", Name);
        player.Tap("Create");
        Talk(player);
        robot.Find("UIS_Town(Copy)");
        player.Note("town", 3);
    }
}
