namespace Banners;

/// <summary>A small sheet that lies over its own window.</summary>
public sealed class AlliancePopup : UiComponent
{
    public void Hide() => Object.IsActive = false;
}
