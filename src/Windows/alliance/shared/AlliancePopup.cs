namespace Banners;

/// <summary>A small popup above its own window.</summary>
public sealed class AlliancePopup : UiComponent
{
    public void Hide() => Object.IsActive = false;
}
