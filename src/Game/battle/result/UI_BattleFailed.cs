namespace Banners;

/// <summary>A small panel after a defeat that links to ways of getting stronger.</summary>
public sealed class UI_BattleFailed : UiComponent
{
    /// <summary>The dimming cover; a tap on it hides the panel.</summary>
    public SceneObject Shade = null!;

    public void OnOpen() => Object.IsActive = true;

    /// <summary>In the town: the window leads to further battles, and none can be entered from here.</summary>
    public void ButtonOnClick() => Object.GetInParents<BattleStopping>()!.strengthen();

    public void ShadeOnClick() => Object.IsActive = false;
}
