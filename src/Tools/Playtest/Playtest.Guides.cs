using Banners.Engine;

namespace Banners.Tools;

/// <summary>Following forced guides and tutorials, by what their overlay shows.</summary>
public sealed partial class Playtest
{
    /// <summary>The overlay of the forced guide or the tutorial that is running; null while none is.</summary>
    public GuideOverlay? Guide =>
        UIWindowMgr.inst is { forceGuideMgr: UIForceGuide { isProcessing: true } forced } ? forced.lockScreen
        : BattleMgr.inst is { battleGuideMgr: { isGuiding: true } tutorial } ? tutorial
        : null;

    /// <summary>The name of the running guide or tutorial.</summary>
    public string GuideName => Guide is BattleGuideMgr tutorial ? tutorial.info.scriptName : (UIWindowMgr.inst?.forceGuideMgr as UIForceGuide)?.guideName ?? "";

    /// <summary>Waits until the running guide asks for something; false if it has ended instead.</summary>
    public bool WaitForGuideStep()
    {
        double timeout = Robot.Timeout;
        Robot.Timeout = Math.Max(timeout, UIForceGuide.SearchTimeout + 10);
        Robot.WaitUntil(() => Guide is not { state: not GuideOverlay.State.processing } && !UIDlgMgr.isLoading || UIDlgMgr.isOpenMessageBox, "guide step");
        Robot.Timeout = timeout;
        return Guide is { state: GuideOverlay.State.processing } && !UIDlgMgr.isOpenMessageBox;
    }

    /// <summary>Taps the highlighted area, or drags from one to the other.</summary>
    public void DoGuideStep()
    {
        var overlay = Guide!;
        var from = Robot.WaitUntilStill(() => Robot.Screen.Place(overlay.interactableRect.Object).Center, "the guide's opening");
        Robot.WaitUntil(() => !World.Pointers.IsQuick(from), "the end of the time for a double-click");
        if (overlay.isDrag) Robot.Drag(from, Robot.Screen.Place(overlay.interactableRect2.Object).Center);
        else Robot.Tap(from);
        Wait(0.2);
    }

    /// <summary>Does what the running guide asks until it ends.</summary>
    /// <returns>The number of steps.</returns>
    public int FollowGuide()
    {
        int steps = 0;
        for (; WaitForGuideStep(); steps++)
        {
            if (steps > 40) throw new RobotException($"{GuideName} doesn't end.");
            DoGuideStep();
        }
        return steps;
    }

    /// <summary>Starts a forced guide as the town's event queue does.</summary>
    public void StartGuide(string name) => Do(() => UIWindowMgr.forceGuide(name));
}
