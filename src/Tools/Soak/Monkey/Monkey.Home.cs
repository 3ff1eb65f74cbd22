using System.Text.RegularExpressions;
using Banners.Engine;

namespace Banners.Tools;

sealed partial class Monkey
{
    /// <summary>Enough to wait out a duel between the strongest armies, which can't be left.</summary>
    const int TriesToGetHome = 700;

    [GeneratedRegex("Close|Back|Exit|Quit|Leave|Continue|Skip|Yes|OK|TouchStart|Enter")]
    private static partial Regex ExitButtonPattern();

    static bool IsInTown => UIWindowMgr.inst?.getTopScene()?.Name is "UIS_Town(Copy)" && Room.inst != null;

    bool IsHome => IsInTown && game_.Guide == null && game_.TopWindow is null && !game_.IsBusy && !UIDlgMgr.isOpenMessageBox
        && Reachable<IPointerClick>().Any(target => target.Object.IsWithin(UIWindowMgr.inst!.getTopScene()!));

    /// <summary>Gets back to a town that can be used, by the back key and by pointer; throws when it finds no way.</summary>
    public void GoHome()
    {
        game_.Simulation.Network.MaxLatency = 0.05;
        for (int tries = 0; tries < TriesToGetHome; tries++)
        {
            WaitUntilUsable();
            if (IsHome) return;
            TryExit();
            game_.Wait(0.3);
        }
        throw new RobotException($"No way leads back to the town from {game_.TopWindow ?? "here"}. On the screen:{Robot.Screen.Describe()}");
    }

    void TryExit()
    {
        // Declines the quit dialog.
        if (game_.Sees(game_.Text("ui_tips_isQuitGame"))) Do("don't quit", () => Robot.TryTap("No"));
        else if (game_.Guide is { state: GuideOverlay.State.processing } && !UIDlgMgr.isOpenMessageBox) Do("guide step", game_.DoGuideStep);
        else if (random_.Next(5) < 2) Do("back", () => Robot.Press(Key.Escape));
        else TapExit();
    }

    void TapExit()
    {
        var targets = Tappable().ToList();
        var ways = targets.FindAll(target => ExitButtonPattern().IsMatch(target.Object.Name));
        if (ways.Count > 0 && random_.Next(5) > 0) targets = ways;
        if (targets.Count == 0) Tap("anywhere", AnyPoint());
        else Use(targets[random_.Next(targets.Count)]);
    }
}
