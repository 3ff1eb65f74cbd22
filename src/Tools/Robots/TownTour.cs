using Banners.Engine;

namespace Banners.Tools;

/// <summary>The town's activities: NPCs to meet and windows to open.</summary>
static class TownTour
{
    const string Town = "UIS_Town(Copy)";
    const ushort Neighbour = 5;

    /// <summary>Taps an NPC in the street and walks to him.</summary>
    public static void MeetSomebody(Playtest game)
    {
        CloseAllWindows(game);
        // The tap may miss while the camera is moving, or hit somebody who walks in front of the NPC.
        for (; !game.Robot.Sees("UI_Talk"); game.Robot.Wait(5))
        {
            game.Robot.WaitUntil(() => Find(Neighbour) is not null, "neighbour in view");
            game.Robot.Tap(Find(Neighbour)!.Value);
            game.Checkpoint("on the way", 1);
            if (game.Robot.Sees("UI_PlayerList")) game.Tap("UI_PlayerList/" + Localization.findLocText(GameMgr.inst.g_npc_k[Neighbour].name));
        }
        Newcomer.Talk(game);
        CloseAllWindows(game);
    }

    static System.Numerics.Vector2? Find(ushort npc) => Room.inst?.getNpc(npc) is { } person ? PointOn(person) : null;

    /// <summary>A character's screen position, unless it is covered.</summary>
    public static System.Numerics.Vector2? PointOn(RoomDu person)
    {
        var at = World.Current.Stage.MainCamera!.WorldToScreen(person.Object.Position + System.Numerics.Vector3.UnitY);
        return World.Current.Canvases.HitTest(new(at.X, at.Y)) is { } hit && hit.Object.Name == "Ground" ? new(at.X, at.Y) : null;
    }

    /// <summary>Touches each button of the town, and closes what it opens.</summary>
    public static void OpenWindows(Playtest game)
    {
        var robot = game.Robot;
        int opened = 0;
        foreach (string button in Buttons(robot))
        {
            if (!robot.Sees(button)) continue;
            game.Tap(button);
            string? window = UIWindowMgr.inst!.getTopWindow()?.Name;
            if (window is not null || !robot.Sees(Town))
            {
                game.Checkpoint("opened " + (window ?? button.Replace("<ForceGuide>", "")));
                opened++;
            }
            CloseAllWindows(game);
        }
        game.Checkpoint($"{opened} windows of the town opened and closed", 0);
    }

    static List<string> Buttons(Robot robot) =>
    [
        .. robot.Screen.Visible(robot.Find(Town)).Where(o => o.Get<Button>() is { IsEnabled: true } || o.Get<PointerSignals>() != null)
            .Select(o => o.Name).Where(name => name != "<ForceGuide>MainGuide").Distinct(),
    ];

    /// <summary>Closes whatever covers the town, until it stays uncovered.</summary>
    static void CloseAllWindows(Playtest game)
    {
        var robot = game.Robot;
        for (int calm = 0; calm < 3; calm++)
        {
            robot.Wait(0.5);
            if (game.IsBusy) calm = -1;
            else if (robot.Sees("UI_Talk")) Newcomer.Talk(game);
            else if (robot.TryTap("UI_Loot")) { }
            else if (robot.TryTap("HideChat")) { }
            else if (UIDlgMgr.isOpenMessageBox || !robot.Sees(Town) || UIWindowMgr.inst?.getTopWindow() is not null) robot.Press(Key.Escape);
            else continue;
            calm = -1;
        }
    }
}
