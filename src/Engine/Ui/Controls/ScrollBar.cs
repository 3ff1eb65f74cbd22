namespace Banners.Engine;

/// <summary>A scroll bar. Vertical ones are 1 at the top.</summary>
public sealed class ScrollBar : HandleControl
{
    const float MinHandleSize = 0.08f;

    public Signal<float> Change { get; } = new();

    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value) return;
            field = value;
            PlaceHandle();
            Change.Raise(value);
        }
    }

    /// <summary>The visible fraction of the content.</summary>
    public float Size
    {
        get;
        set
        {
            value = Math.Clamp(value, MinHandleSize, 1);
            if (field == value) return;
            field = value;
            PlaceHandle();
            if (AutoHides) Show(value < 1);
        }
    } = 0.2f;

    /// <summary>Hides the bar while all content is visible.</summary>
    public bool AutoHides { get; set; }

    void Show(bool isNeeded)
    {
        if (Object.Get<Graphic>() is { } track) track.IsEnabled = isNeeded;
        if (Handle is { } handle) handle.Object.IsActive = isNeeded;
    }

    protected override (float Start, float Size) HandleAt => (Value * (1 - Size), Size);

    protected override void OnHandleMoved(float share) => Value = share;
}
