namespace Banners.Engine;

/// <summary>
/// A scene that is loaded over several frames. It is done in the frame after the new objects were created, when they
/// have also been started.
/// </summary>
public sealed class SceneLoad : IWaitable
{
    /// <summary>From 0 to 1.</summary>
    public float Progress { get; internal set; }

    public bool IsDone { get; internal set; }

    /// <summary>The new scene, once it is built.</summary>
    public Scene? Scene { get; internal set; }

    /// <summary>Ends the load. The scene doesn't appear, unless it is built already.</summary>
    public void Cancel() => IsDone = true;
}
