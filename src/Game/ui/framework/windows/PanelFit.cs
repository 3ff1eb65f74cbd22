namespace Banners;

/// <summary>Fits a panel's height to its list, up to a maximum beyond which the list scrolls.</summary>
public sealed class PanelFit : UiComponent
{
    public ScrollView list = null!;
    public float least = 220, most = 520;

    protected override void LateUpdate()
    {
        if (list.Content is not { } content) return;
        content.LayoutNow();
        Rect.Height = Math.Clamp(Rect.Height - list.Rect.Height + content.Height, least, most);
    }
}
