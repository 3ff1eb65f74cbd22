namespace Banners;

/// <summary>Drives the manager from the frame, for as long as its object lives.</summary>
public sealed class GameDriver : Component
{
    protected override void Created() => Log.Message("GameMgr created.");
}
