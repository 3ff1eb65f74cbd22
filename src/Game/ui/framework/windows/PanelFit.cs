namespace Banners;

/// <summary>Makes a panel as high as the list in it needs, up to the height from which on the list scrolls.</summary>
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
