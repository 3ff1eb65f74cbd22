using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>The way through a battle against another player, by pointer: for the route and for tests.</summary>
static class RivalBattles
{
    public const string StartButton = "<ForceGuide>UI_Battle_Start";

    /// <summary>Longer than any battle with all its skill cutscenes.</summary>
    const double BattleTimeout = 600;

    public static void Require(bool condition, string what)
    {
        if (!condition) throw new RobotException(what);
    }

    /// <summary>Closes whatever is open, and goes to a feature on the world map.</summary>
    public static void GoTo(Playtest game, E_g_function feature)
    {
        game.DismissPopups();
        while (game.TopWindow is not null) game.Back();
        if (game.Sees("<ForceGuide>worldMap")) game.Tap("<ForceGuide>worldMap");
        game.Tap(UIForceGuide.getName_MainButton_Button(feature));
    }

    public static void SkipIntro(Playtest game)
    {
        game.Robot.WaitUntil(() => !game.Robot.TryTap("Intro/Skip") && game.Sees(StartButton), "the formation screen");
        game.Wait(1.5);
    }

    /// <summary>From the formation screen to the running battle, with skills cast automatically.</summary>
    public static void Start(Playtest game)
    {
        SkipIntro(game);
        game.Tap(StartButton);
        if (game.Sees("Yes")) game.Tap("Yes");
        CastAutomatically(game);
    }

    public static void CastAutomatically(Playtest game)
    {
        var skills = game.Find<BattleInputPanel_LegionsSkill>();
        game.Robot.WaitUntil(() => skills.isAutomation || game.Robot.TryTap("Auto"), "the button for automatic casting");
    }

    public static void WaitForResult(Playtest game) => WaitLong(game, () => game.Sees("Continue"), "the result of the battle");

    public static void WaitLong(Playtest game, Func<bool> condition, string what)
    {
        double timeout = game.Robot.Timeout;
        game.Robot.Timeout = BattleTimeout;
        game.Robot.WaitUntil(condition, what);
        game.Robot.Timeout = timeout;
    }

    public static void LeaveResult(Playtest game)
    {
        game.Tap("Continue");
        game.DismissPopups();
    }

    public static void TapBox(Playtest game, Battle_Embattle_BoxInfo box)
    {
        game.Robot.WaitUntil(() => game.World.Canvases.HitTest(PointOn(box)) is { Object.Name: "Field" }, $"a free view of box {box.id}");
        game.Robot.Tap(game.Robot.WaitUntilStill(() => PointOn(box), $"box {box.id}"));
        game.Settle();
    }

    public static Vector2 PointOn(Battle_Embattle_BoxInfo box) =>
        BattleMgr.inst!.battleCamera.cam.WorldToScreen(box.Object.Position).AsVector4().AsVector2();

    /// <summary>Plays the player's open turn of a duel: bans the first rival, or fills empty slots with his strongest free heroes.</summary>
    public static void PlayTurn(Playtest game) => game.Do(() =>
    {
        var screen = Battle_Embattle.inst!;
        var duel = game.Find<DuelScene>();
        if (IsBanning(game)) TapBox(game, screen.remote_BoxsInfo.First(box => box.hero is not null));
        else
            foreach (var box in screen.local_BoxsInfo.Where(box => box.hero is null).OrderBy(box => box.row).ThenBy(box => Math.Abs(box.line.lineId - 2)))
            {
                var taken = duel.selecetdHeroList.Concat(duel.bannedHeroList).Concat(screen.info.localHeros.OfType<HeroState>().Select(h => h.hero_id))
                    .Select(id => GameMgr.inst.g_hero_k[id].unique_id).ToList();
                var hero = game.Model.heroStates.Values.Where(h => h.isNormal && !taken.Contains(h.unique_id)).MaxBy(h => h.power);

                // A new player may have no hero left who is neither banned nor taken.
                if (hero is null) break;
                TapBox(game, box);
                if (game.TopWindow is null) break;
                game.Tap("UI_HeroSelect/" + UIForceGuide.getName_HeroSelect_Hero(hero.hero_id));
            }
        game.Tap(StartButton);
    });

    /// <summary>Plays all of his turns, until the battle begins.</summary>
    public static void PlayTurns(Playtest game)
    {
        for (int turn = 1; ; turn++)
        {
            WaitLong(game, () => HasTurn(game) || IsFighting(game), "the next turn");
            if (IsFighting(game)) break;
            PlayTurn(game);
            game.Checkpoint("duel turn " + turn, 0);
        }
    }

    public static bool HasTurn(Playtest game) => game.Sees(StartButton);

    public static bool IsBanning(Playtest game) => game.Read("Turn/State") == game.Text("battle_embattle_pvp_ban_local");

    public static bool IsFighting(Playtest game) => game.World.Client.Find<BattleField>() is { isRTSPVP: true };
}
