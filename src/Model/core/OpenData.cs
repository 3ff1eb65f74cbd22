namespace Banners;

/// <summary>The parameters with which a window opens; each window has a class of its own.</summary>
public class OpenData
{
    /// <summary>Set for windows that the town shows one after another from its event queue.</summary>
    public bool IsSceneEventWindow;
}
