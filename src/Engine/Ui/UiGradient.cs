namespace Banners.Engine;

/// <summary>A colour gradient across its graphic; on a text it affects the glyphs but not their outlines and shadows.</summary>
public sealed class UiGradient : UiComponent, IQuadEffect
{
    public Color From { get; set { if (field != value) { field = value; Rect.MarkGraphicDirty(); } } } = Color.White;
    public Color To { get; set { if (field != value) { field = value; Rect.MarkGraphicDirty(); } } } = Color.White;

    /// <summary>From the top down, or from left to right.</summary>
    public Axis Axis { get; set { if (field != value) { field = value; Rect.MarkGraphicDirty(); } } } = Axis.Y;

    void IQuadEffect.Apply(Quads quads)
    {
        var (min, max) = (float.MaxValue, float.MinValue);
        foreach (ref readonly var v in quads.Vertices) (min, max) = (Math.Min(min, At(v)), Math.Max(max, At(v)));
        foreach (ref var v in quads.Vertices)
        {
            float share = max > min ? (At(v) - min) / (max - min) : 0;
            var color = Color.Lerp(From, To, Axis is Axis.X ? share : 1 - share);
            v.Color = (color with { A = color.A * (v.Color >> 24) / 255 }).Packed;
        }
    }

    float At(in UiVertex v) => Axis is Axis.X ? v.Position.X : v.Position.Y;

    protected internal override void Enabled() => Rect.MarkGraphicDirty();

    protected internal override void Disabled() => Rect.MarkGraphicDirty();
}
