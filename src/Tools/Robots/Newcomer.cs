namespace Banners.Tools;

/// <summary>From the first screen into the town.</summary>
sealed class Newcomer : IRoute
{
    public string Name => "newcomer";

    public void Play(RobotPlayer player) => EnterTown(player);

    /// <summary>Makes an account and a role; ends in the town.</summary>
    public static void EnterTown(RobotPlayer player)
    {
        var robot = player.Robot;
        if (robot.Screen.Find("OK") == null) robot.WaitUntil(() => robot.Sees("OK") || robot.Sees("TouchStartDesc"), "the download's question");
        if (robot.Sees("OK")) player.Tap("OK");
        robot.Find("TouchStartDesc");
        player.Note("title");
        player.Tap("TouchStart");
        player.Note("server");
        player.Tap("ChangeServer");
        player.Note("server list");
        player.Tap("Server");
        player.Tap("Enter");
        robot.Find("ChooseRole1");
        player.Note("roles");
        player.Tap("ChooseRole2");
        player.Note("figure", 2);
        player.Tap("Create");
        player.Note("refusal");
        player.Tap("OK");
        player.Tap("Agree");
        robot.Type("Name", "青梅");
        player.Note("name");
        player.Tap("Create");
        robot.Find("UIS_Town(Copy)");
        player.Note("town", 3);
    }
}
