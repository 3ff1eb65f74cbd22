using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>From the town over the world map into the first battles: one won, the next one lost on purpose, and home again.</summary>
sealed class FirstBattle : IRoute
{
    public string Name => "first-battle";

    public void Play(RobotPlayer player)
    {
        Newcomer.EnterTown(player);
        player.Tap("<ForceGuide>worldMap");
        player.Robot.Find("<ForceGuide>StoryStageName1");
        player.Note("world map", 3);
        player.Tap("<ForceGuide>StoryStageName1");
        player.Robot.Find("<ForceGuide>StoryStageIndex1");
        player.Note("chapter");
        OpenBattle(player, 1);
        player.Note("formation", 4);
        Arrange(player);
        player.Tap("<ForceGuide>UI_Battle_Start");
        player.Note("start", 2);
        player.Note("battle", 8);
        Fight(player);
        player.Note("end", 3);
        player.Note("after", 5);
    }

    /// <summary>Casts each skill as soon as it is ready, until the battle is over.</summary>
    static void Fight(RobotPlayer player)
    {
        var (robot, cast) = (player.Robot, new HashSet<string>());
        while (BattleMgr.inst is { bf: { result: null } })
        {
            if (player.World.Scenes.FindAll<BattleInputPanel_LegionsSkill_Cell>().Find(c => c.isCanCast && !cast.Contains(c.m_HeroName.Value)) is { } ready)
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

    static void OpenBattle(RobotPlayer player, int index)
    {
        player.Tap($"<ForceGuide>StoryStageIndex{index}");
        player.Robot.Find("<ForceGuide>StoryBattleStart");
        player.Note($"battle 1-{index}");
        player.Tap("<ForceGuide>StoryBattleStart");
        player.Robot.Find("<ForceGuide>UI_Battle_Start");
    }

    /// <summary>Puts two more heroes beside the first, and lets two change places.</summary>
    static void Arrange(RobotPlayer player)
    {
        foreach (int place in (ReadOnlySpan<int>)[6, 8])
        {
            player.Robot.Tap(PointOn(place));
            player.Robot.Find("UI_HeroSelect");
            player.Note("choose a hero");
            player.Robot.Tap("UI_HeroSelect/Heroes/Backdrop");
            player.Robot.Wait(1);
        }
        player.Note("three heroes");
        player.Robot.Drag(PointOn(6), PointOn(7));
        player.Note("exchanged");
    }

    /// <summary>Where a place of the formation is seen.</summary>
    static Vector2 PointOn(int place)
    {
        var screen = Battle_Embattle.inst!;
        var at = screen.camera_.WorldToScreen(screen.getBoxInfo(true, place)!.Object.Position);
        return new(at.X, at.Y);
    }
}
