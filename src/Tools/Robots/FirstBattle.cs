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

    public bool IsFreshAccount => true;

    public void Play(Playtest game)
    {
        Newcomer.EnterTown(game);
        FollowGuide(game);
        game.Tap("<ForceGuide>worldMap");
        game.Robot.Find("<ForceGuide>StoryStageName1");
        game.Note("world map", 1.5);
        game.Tap("<ForceGuide>StoryStageName1");
        game.Robot.Find("<ForceGuide>StoryStageIndex1");
        game.Note("chapter");

        Prepare(game, 1);
        Choose(game, Left);
        Choose(game, Right);
        game.Note("three heroes");
        game.Robot.Drag(PointOn(Left), PointOn(Middle));
        game.Note("two exchanged");
        Fight(game, skills: true);
        game.Note("victory");
        Leave(game);
        game.Note("second battle open");

        Prepare(game, 2);
        Dismiss(game, Left);
        Dismiss(game, Right);
        game.Note("one hero alone");
        Fight(game, skills: false);
        game.Note("defeat");
        Leave(game);
        game.Note("back on the map");
        game.Tap("UI_Story_Battle/<ForceGuide>CloseBtn");
        game.Tap("<ForceGuide>CloseBtn");
        game.Robot.Find("UIS_Town(Copy)");
        game.Note("home", 3);
    }

    /// <summary>The guide begins with a talk; what it brings is shown in the town.</summary>
    static void FollowGuide(Playtest game)
    {
        game.Tap("<ForceGuide>MainGuide");
        Newcomer.Talk(game);
        game.DismissPopups();
    }

    static void Prepare(Playtest game, int battle)
    {
        game.Tap($"<ForceGuide>StoryStageIndex{battle}");
        game.Robot.Find("<ForceGuide>StoryBattleStart");
        game.Note($"battle 1-{battle}");
        game.Tap("<ForceGuide>StoryBattleStart");
        game.Robot.Find("<ForceGuide>UI_Battle_Start");
        game.Note("formation");
    }

    /// <summary>Puts the last hero of the list into a place.</summary>
    static void Choose(Playtest game, int place)
    {
        OpenPlace(game, place);
        game.Note("heroes");
        game.Tap("UI_HeroSelect/Heroes/Backdrop");
    }

    static void Dismiss(Playtest game, int place)
    {
        OpenPlace(game, place);
        game.Robot.Tap(game.Robot.Screen.Place(game.Robot.Find("UI_HeroSelect/Heroes/Leave")).Center);
        game.Settle();
    }

    static void OpenPlace(Playtest game, int place)
    {
        game.Robot.Tap(game.Robot.WaitUntilStill(() => PointOn(place), $"place {place}"));
        game.Robot.Find("UI_HeroSelect");
        game.Settle();
    }

    /// <summary>Where a place of the formation is seen.</summary>
    static Vector2 PointOn(int place)
    {
        var screen = Battle_Embattle.inst!;
        var at = screen.camera_.WorldToScreen(screen.getBoxInfo(true, place)!.Object.Position);
        return new(at.X, at.Y);
    }

    /// <summary>Fights to the end, and casts each skill as soon as it is ready.</summary>
    static void Fight(Playtest game, bool skills)
    {
        var (robot, cast) = (game.Robot, new HashSet<string>());
        game.Tap("<ForceGuide>UI_Battle_Start");
        while (!robot.Sees("Continue"))
        {
            if (robot.Sees("Yes")) game.Tap("Yes"); // some heroes stay at home
            var ready = skills
                ? game.World.Scenes.FindAll<BattleInputPanel_LegionsSkill_Cell>().Find(c => c.isCanCast && !cast.Contains(c.m_HeroName.Value))
                : null;
            if (ready != null)
            {
                string hero = ready.m_HeroName.Value;
                var at = robot.Screen.Place(ready.Object).Center;
                robot.Tap(at);
                game.Note("aim of " + hero, 0.4);
                robot.Tap(at);
                cast.Add(hero);
                game.Note("skill of " + hero, 1.2);
            }
            robot.Wait(0.2);
        }
        game.Note($"{cast.Count} skills", 0);
    }

    static void Leave(Playtest game)
    {
        // A new level is shown over the result, at a time of its own.
        game.Robot.WaitUntil(() => !game.Robot.TryTap("UI_Loot") && game.Robot.TryTap("Continue"), "'Continue' to touch");
        game.DismissPopups();
        game.Robot.Find("<ForceGuide>StoryStageIndex2");
    }
}
