namespace Banners;

/// <summary>The home town's own interface.</summary>
public sealed class UIS_Town : UIScene
{
    /// <summary>All parts tell of the player; without one they stay away.</summary>
    protected override void Created()
    {
        if (GameMgr.inst.playerState is not null) return;
        foreach (var part in Object.Children) part.IsActive = false;
    }
}
