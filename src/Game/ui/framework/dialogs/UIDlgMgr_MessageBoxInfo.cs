namespace Banners;

/// <summary>The parts of the template that all message boxes are made from.</summary>
public sealed class UIDlgMgr_MessageBoxInfo : UiComponent
{
    public OpacityGroup BoxCanvasGroup = null!;
    public Button ButtonOK = null!, ButtonYes = null!, ButtonNo = null!;
    public UIText Content = null!;
    public SceneObject TogglePanel = null!;
    public Toggle IgnoreToggle = null!;
}
