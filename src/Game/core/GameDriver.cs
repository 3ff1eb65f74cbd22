/*
 * Polls the window's input each frame and passes a released Escape, a loss of focus and a
 * minimised window on to the game, and ends the manager when its own object is destroyed.
 */
namespace Banners;

/// <summary>Connects the game manager to the scene: the back key, the window's state and shutdown.</summary>
public sealed class GameDriver : Component
{
    GameMgr mgr_ = null!;

    public static GameDriver Make(GameMgr mgr)
    {
        var o = new SceneObject(nameof(GameMgr));
        o.Persist();
        return o.Add<GameDriver>(d => d.mgr_ = mgr);
    }

    protected override void Update()
    {
        // A release that comes with lost focus is ignored, so leaving the window doesn't act as
        // the back key.
        if (World.Input.IsReleased(Key.Escape) && !World.Input.HasLostFocus) mgr_.OnBackKey();
        foreach (var e in World.Input.Events)
            if (e.Kind is InputKind.FocusLost) mgr_.suspend();
            else if (e.Kind is InputKind.Minimized) SDKSystemMessage.inst?.receive("_OnApplicationBack");
    }

    protected override void Disabled() => DebugMgr.Log("GameMgr disabled.", "");

    protected override void Destroyed() => mgr_.destroy();
}
