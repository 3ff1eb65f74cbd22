namespace Banners.Engine;

/// <summary>A slider for a number in a range; serves as a progress bar when not interactable.</summary>
public sealed class Slider : HandleControl
{
    [Template] float value_;

    public Signal<float> Change { get; } = new();

    public float Min { get; set { field = value; Value = value_; } }
    public float Max { get; set { field = value; Value = value_; } } = 1;

    public bool IsInteger { get; set { field = value; Value = value_; } }

    /// <summary>Grows with the value.</summary>
    public Rect? Fill { get; set; }

    public float Value
    {
        get => value_;
        set
        {
            value = Math.Clamp(IsInteger ? MathF.Round(value) : value, Min, Math.Max(Min, Max));
            if (value_ == value) return;
            value_ = value;
            Show();
            Change.Raise(value);
        }
    }

    float Fraction => Max > Min ? (Value - Min) / (Max - Min) : 0;

    protected override (float Start, float Size) HandleAt => (Fraction, 0);

    protected override void OnHandleMoved(float share) => Value = Min + (Max - Min) * share;

    void Show()
    {
        PlaceHandle();
        if (Fill is { } fill) fill.AnchorMax = fill.AnchorMax.With(Axis, Fraction);
    }

    protected internal override void Enabled()
    {
        base.Enabled();
        Show();
    }
}
