namespace Banners.Engine;

public enum ImageKind
{
    /// <summary>Stretched as a whole.</summary>
    Plain,
    /// <summary>Nine-slice: the sprite's borders keep their width.</summary>
    Sliced,
    /// <summary>Repeated at its natural size.</summary>
    Tiled,
}

public enum FillKind { Horizontal, Vertical, Radial }

/// <summary>Shows a sprite; without one, plain colour.</summary>
public class Image : Graphic, ILayoutSizeSource
{
    public Sprite? Sprite
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkDirty();
            Rect.Relayout();
        }
    }

    /// <summary>Drawn instead, while a control is in a state that has its own picture.</summary>
    internal Sprite? StateSprite { get; set { if (field != value) { field = value; MarkDirty(); } } }

    public ImageKind Kind { get; set { if (field != value) { field = value; MarkDirty(); } } }

    /// <summary>The visible fraction, clamped to 0 to 1.</summary>
    public float Fill { get; set { if (field != value) { field = value; MarkDirty(); } } } = 1;

    public FillKind FillKind { get; set { if (field != value) { field = value; MarkDirty(); } } }

    /// <summary>Fills from the right, from the top or anticlockwise.</summary>
    public bool IsFillReversed { get; set { if (field != value) { field = value; MarkDirty(); } } }

    /// <summary>Preserves the sprite's aspect ratio.</summary>
    public bool PreservesAspect { get; set { if (field != value) { field = value; MarkDirty(); } } }

    /// <summary>The sprite's size in design units.</summary>
    public Vector2 NaturalSize => Sprite is { } s ? s.NaturalSize : Vector2.Zero;

    internal override bool StaysInside => Sprite is not { Overhang: > 0 };

    Extent ILayoutSizeSource.DesiredSize(Axis axis)
    {
        if (Sprite is not { } s) return new(0, 0);
        if (Kind is ImageKind.Plain) return new(0, NaturalSize.Along(axis));
        float borders = (axis is Axis.X ? s.Border.X + s.Border.Z : s.Border.Y + s.Border.W) * s.Scale - s.Overhang * 2 * s.Scale;
        return new(borders, borders);
    }

    protected override void Build(Quads quads)
    {
        var sprite = StateSprite ?? Sprite;
        var box = PreservesAspect ? Fitted(Rect.Area) : Rect.Area;
        uint color = Color.Packed;
        float fill = Math.Clamp(Fill, 0, 1);
        if (box.IsEmpty || fill == 0) return;
        if (sprite is { Overhang: > 0 }) box = WithOverhang(box, sprite);
        if (FillKind is FillKind.Radial && fill < 1)
        {
            Shapes.AddRadial(quads, sprite, box, color, fill, IsFillReversed);
            return;
        }
        if (Kind is ImageKind.Sliced && sprite is { Border: var b } && b != Vector4.Zero) Shapes.AddSliced(quads, sprite, box, color);
        else if (Kind is ImageKind.Tiled && sprite is not null) Shapes.AddTiled(quads, sprite, box, color);
        else quads.Add(sprite?.Texture, box, sprite?.Uv ?? default, color);
        if (fill == 1) return;
        var shown = FillKind is FillKind.Horizontal ? new Vector2(box.Width * fill, box.Height) : new Vector2(box.Width, box.Height * fill);
        quads.Clip(IsFillReversed ? Area.Between(box.Max - shown, box.Max) : Area.Between(box.Min, box.Min + shown));
    }

    /// <summary>The area extended by the sprite's overhang, which scales with a stretched image but not with a sliced one.</summary>
    Area WithOverhang(Area box, Sprite s)
    {
        var by = new Vector2(s.Overhang * s.Scale);
        if (Kind is ImageKind.Plain && s.NaturalSize is { X: > 0, Y: > 0 } size) by *= box.Size / size;
        return Area.Between(box.Min - by, box.Max + by);
    }

    Area Fitted(Area box)
    {
        var size = NaturalSize;
        if (size.X <= 0 || size.Y <= 0) return box;
        size *= Math.Min(box.Width / size.X, box.Height / size.Y);
        return Area.Between(box.Center - size / 2, box.Center + size / 2);
    }
}

/// <summary>Shows a texture, or a part of it.</summary>
public class TextureImage : Graphic
{
    public Texture? Texture { get; set { if (!ReferenceEquals(field, value)) { field = value; MarkDirty(); } } }

    /// <summary>The part that is shown, as fractions of the texture from its bottom left.</summary>
    public Area Part { get; set { if (field != value) { field = value; MarkDirty(); } } } = new(0, 0, 1, 1);

    /// <summary>Fills the rectangle at the texture's aspect ratio and crops the excess.</summary>
    public bool Covers { get; set { if (field != value) { field = value; MarkDirty(); } } }

    internal override bool StaysInside => true;

    protected override void Build(Quads quads)
    {
        var part = Covers && Texture is { Width: > 0, Height: > 0 } t ? Covering(t) : Part;
        quads.Add(Texture, Rect.Area, new(part.X, 1 - part.Top, part.Width, part.Height), Color.Packed);
    }

    Area Covering(Texture t)
    {
        var scale = Rect.Area.Size / (new Vector2(t.Width, t.Height) * Part.Size);
        var half = Part.Size * scale / Math.Max(scale.X, scale.Y) / 2;
        return Area.Between(Part.Center - half, Part.Center + half);
    }
}

/// <summary>Draws nothing and still takes touches: blockers, and areas that can be dragged.</summary>
public sealed class TouchArea : Graphic
{
    protected override void Build(Quads quads) { }
}
