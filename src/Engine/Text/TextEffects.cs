/*
 * Two components that put single-coloured quads behind their graphic, shifted by given offsets.
 * For a Text their Apply methods add nothing, since Text.ApplyEffects reads their properties and
 * draws both effects from glyph images. A changed property, enabling or disabling marks the
 * graphic dirty, so that it is built again.
 */
namespace Banners.Engine;

/// <summary>A drop shadow behind its graphic. Texts draw theirs themselves, optionally blurred.</summary>
public sealed class Shadow : UiComponent, IQuadEffect
{
    public Color Color { get; set { if (field != value) { field = value; Refresh(); } } } = new(0, 0, 0, 0.5f);
    public Vector2 Distance { get; set { if (field != value) { field = value; Refresh(); } } } = new(1, -1);

    /// <summary>How far a text's shadow is blurred.</summary>
    public float Softness { get; set { if (field != value) { field = value; Refresh(); } } }

    void IQuadEffect.Apply(Quads quads)
    {
        if (Rect.Graphic is not Text) quads.AddBehind([Distance], Color);
    }

    void Refresh() => Rect.MarkGraphicDirty();

    protected internal override void Enabled() => Refresh();

    protected internal override void Disabled() => Refresh();
}

/// <summary>Draws an outline around its graphic.</summary>
public sealed class Outline : UiComponent, IQuadEffect
{
    public Color Color { get; set { if (field != value) { field = value; Refresh(); } } } = new(0, 0, 0, 0.5f);

    /// <summary>The larger component is the outline's width.</summary>
    public Vector2 Distance { get; set { if (field != value) { field = value; Refresh(); } } } = new(1, -1);

    /// <summary>
    /// Signs don't matter: the default (1, -1) gives a width of 1.
    /// </summary>
    internal float Width => Math.Max(Math.Abs(Distance.X), Math.Abs(Distance.Y));

    void IQuadEffect.Apply(Quads quads)
    {
        if (Rect.Graphic is Text) return;
        // The factor 0.7 is close to 1/√2, so diagonal copies lie about as far out as straight
        // ones: for width 2, (1.4, 1.4) is 1.98 away.
        float w = Width, d = w * 0.7f;
        quads.AddBehind([new(w, 0), new(d, d), new(0, w), new(-d, d), new(-w, 0), new(-d, -d), new(0, -w), new(d, -d)], Color);
    }

    void Refresh() => Rect.MarkGraphicDirty();

    protected internal override void Enabled() => Refresh();

    protected internal override void Disabled() => Refresh();
}
