namespace Banners;

/// <summary>The parameters with which a window opens; each window has a class of its own.</summary>
public class OpenData
{
    /// <summary>Set for windows that the town shows one after another from its event queue.</summary>
    public bool IsSceneEventWindow;
}

/// <summary>A window to open later, with its parameters.</summary>
public sealed class OpenWindowParam(string windowName, OpenData? openData = null)
{
    public readonly string windowName = windowName;
    public readonly OpenData? openData = openData;
}

/// <summary>What happens once the home town is on screen.</summary>
public sealed class EnterSceneCB(EnterSceneCB.Type type, object? param = null)
{
    public enum Type { openWindow = 0, refreshArenaList = 1, goToMysteryShop = 2 }

    public readonly Type type = type;

    /// <summary>An <see cref="OpenWindowParam"/> for openWindow.</summary>
    public readonly object? param = param;
}
