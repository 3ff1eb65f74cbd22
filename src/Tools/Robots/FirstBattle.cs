using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// From the town over the world map into the first battles: one is won with every skill, the next one lost on purpose, and
/// both lead back to the map.
/// </summary>
sealed class FirstBattle : IRoute
{
    /// <summary>Places of the formation: lane + 5 × row.</summary>
    const int Left = 6, Middle = 7, Right = 8;

    public string Name => "first-battle";

    public void Play(RobotPlayer player)
    {
        Newcomer.EnterTown(player);
        FollowGuide(player);
        player.Tap("<ForceGuide>worldMap");
        player.Robot.Find("<ForceGuide>StoryStageName1");
        player.Note("world map", 1.5);
        player.Tap("<ForceGuide>StoryStageName1");
        player.Robot.Find("<ForceGuide>StoryStageIndex1");
        player.Note("chapter");

        Prepare(player, 1);
        Choose(player, Left);
        Choose(player, Right);
        player.Note("three heroes");
        player.Robot.Drag(PointOn(Left), PointOn(Middle));
        player.Note("two exchanged");
        Fight(player, skills: true);
        player.Note("victory");
        Leave(player);
        player.Note("second battle open");

        Prepare(player, 2);
        Dismiss(player, Left);
        Dismiss(player, Right);
        player.Note("one hero alone");
        Fight(player, skills: false);
        player.Note("defeat");
        Leave(player);
        player.Note("back on the map");
        player.Tap("UI_Story_Battle/<ForceGuide>CloseBtn");
        player.Tap("<ForceGuide>CloseBtn");
        player.Robot.Find("UIS_Town(Copy)");
        player.Note("home", 3);
    }

    /// <summary>The guide begins with a talk; what it brings is shown in the town.</summary>
    static void FollowGuide(RobotPlayer player)
    {
        player.Tap("<ForceGuide>MainGuide");
        Newcomer.Talk(player);
        Accept(player);
    }

    /// <summary>Taps away whatever is shown of new things.</summary>
    static void Accept(RobotPlayer player)
    {
        player.Robot.Wait(1.5);
        string[] shows = ["UI_Loot", "UI_FlyRwd", "UI_Talk"];
        while (Array.Find(shows, player.Robot.Sees) is { } shown)
        {
            player.Note(shown);
            player.Robot.WaitUntil(() => !player.Robot.TryTap(shown) && !player.Robot.Sees(shown), "end of " + shown);
        }
    }

    static void Prepare(RobotPlayer player, int battle)
    {
        player.Tap($"<ForceGuide>StoryStageIndex{battle}");
        player.Robot.Find("<ForceGuide>StoryBattleStart");
        player.Note($"battle 1-{battle}");
        player.Tap("<ForceGuide>StoryBattleStart");
        player.Robot.Find("<ForceGuide>UI_Battle_Start");
        player.Note("formation", 3);
    }

    /// <summary>Puts the last hero of the list into a place.</summary>
    static void Choose(RobotPlayer player, int place)
    {
        player.Robot.Tap(PointOn(place));
        player.Robot.Find("UI_HeroSelect");
        player.Note("heroes");
        player.Robot.Tap("UI_HeroSelect/Heroes/Backdrop");
        player.Robot.Wait(1);
    }

    static void Dismiss(RobotPlayer player, int place)
    {
        player.Robot.Tap(PointOn(place));
        player.Robot.Tap(player.Robot.Screen.Place(player.Robot.Find("UI_HeroSelect/Heroes/Leave")).Center);
        player.Robot.Wait(1);
    }

    /// <summary>Where a place of the formation is seen.</summary>
    static Vector2 PointOn(int place)
    {
        var screen = Battle_Embattle.inst!;
        var at = screen.camera_.WorldToScreen(screen.getBoxInfo(true, place)!.Object.Position);
        return new(at.X, at.Y);
    }

    /// <summary>Fights to the end, and casts each skill as soon as it is ready.</summary>
    static void Fight(RobotPlayer player, bool skills)
    {
        var (robot, cast) = (player.Robot, new HashSet<string>());
        player.Tap("<ForceGuide>UI_Battle_Start");
        while (!robot.Sees("Continue"))
        {
            if (robot.Sees("Yes")) player.Tap("Yes"); // some heroes stay at home
            var ready = skills
                ? player.World.Scenes.FindAll<BattleInputPanel_LegionsSkill_Cell>().Find(c => c.isCanCast && !cast.Contains(c.m_HeroName.Value))
                : null;
            if (ready != null)
            {
                string hero = ready.m_HeroName.Value;
                var at = robot.Screen.Place(ready.Object).Center;
                robot.Tap(at);
                player.Note("aim of " + hero, 0.4);
                robot.Tap(at);
                cast.Add(hero);
                player.Note("skill of " + hero, 1.2);
            }
            robot.Wait(0.2);
        }
        Console.WriteLine($"{cast.Count} skills");
    }

    static void Leave(RobotPlayer player)
    {
        player.Tap("Continue");
        Accept(player);
        player.Robot.Find("<ForceGuide>StoryStageIndex2");
    }
}
