namespace Banners;

/// <summary>A window that covers a part of the screen. Around it the screen is dimmed, and a click there closes it.</summary>
public class UI_HalfScreenWindow : UIWindow
{
    public static readonly Color ShadowColor = new(0, 0, 0, 150 / 255f);

    public bool showShadow = true;
    public bool ClickEmptyClose = true;

    protected override void Created()
    {
        if (showShadow) Background(ShadowColor);
        if (!ClickEmptyClose) return;
        if (Object.Get<Graphic>() == null) Background(Color.White.WithAlpha(0));
        if (Object.Get<PointerSignals>() == null && Object.Get<Button>() == null) Object.Add<PointerSignals>();
        Object.GetOrAdd<UIClickToCloseWindow>();
    }

    void Background(Color color) => (Object.Get<Graphic>() is { } found ? found : Object.Add<Image>()).Color = color;
}
