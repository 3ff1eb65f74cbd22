namespace Banners.Engine;

/// <summary>Shows text, with markup for colours, sizes, icons and links. Works without any screen. Writing the same text again costs nothing.</summary>
public partial class Text : Graphic, ILayoutSizeSource
{
    /// <summary>In design units.</summary>
    public const float LegibleSize = 12;

    /// <summary>How narrow letters may be drawn, as a fraction of their width.</summary>
    const float MinHorizontalScale = 0.78f;

    TextLayout? layout_;
    bool needsShaping_ = true;
    int generation_;

    public string Value
    {
        get;
        set
        {
            value ??= "";
            if (field == value) return;
            field = value;
            Reshape();
        }
    } = "";

    public string Font { get; set => Set(ref field, value); } = Fonts.Standard;
    public float FontSize { get; set => Set(ref field, value); } = 18;
    public bool IsBold { get; set => Set(ref field, value); }
    public bool IsItalic { get; set => Set(ref field, value); }

    /// <summary>The distance of lines, as a multiple of the font's own.</summary>
    public float LineSpacing { get; set => Set(ref field, value); } = 1;

    /// <summary>Word wrap.</summary>
    public bool Wrap { get; set => Set(ref field, value); }

    /// <summary>If false, markup is shown as it is written.</summary>
    public bool IsRich { get; set => Set(ref field, value); } = true;

    public Align Align { get; set { if (field != value) { field = value; MarkDirty(); } } }

    /// <summary>
    /// The smallest size to which a text shrinks to fit its rectangle; 0 keeps the font size. Before a text that doesn't wrap
    /// gets smaller than <see cref="LegibleSize"/>, its letters get narrower.
    /// </summary>
    public float SmallestSize { get; set => Set(ref field, value); }

    /// <summary>The scale at which a parent shows this text. Glyphs are rasterized for it, since enlarged ones are blurred.</summary>
    public float RasterScale { get; set => Set(ref field, value); } = 1;

    /// <summary>Where the icons of the markup come from.</summary>
    public ISpriteSource? Icons { get; set { if (!ReferenceEquals(field, value)) { field = value; Reshape(); } } }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Reshape();
    }

    void Reshape()
    {
        needsShaping_ = true;
        MarkDirty();
        Rect.Relayout();
    }

    /// <summary>The text layout for the current rectangle.</summary>
    TextLayout Lines => Arrange(Rect.Size.X);

    TextLayout Arrange(float width)
    {
        layout_ ??= new(World.Canvases.Fonts);
        if (needsShaping_) layout_.Shape(Value, new(Font, FontSize, IsBold, IsItalic, LineSpacing, Wrap, IsRich), Icons);
        needsShaping_ = false;
        layout_.Set(width, FontSize);
        return layout_;
    }

    /// <summary>The size in which the text is drawn; smaller than the font size where it had to shrink.</summary>
    public float ShownSize
    {
        get
        {
            var lines = Lines;
            if (SmallestSize <= 0 || SmallestSize >= FontSize) return FontSize;
            var room = Rect.Size;
            float size = FontSize;
            while (size > SmallestSize && !(lines.Size.X * MinHorizontalScaleAt(size) <= room.X + 0.01f && lines.Size.Y <= room.Y + 0.01f))
                lines.Set(room.X, size = Math.Max(size - 1, SmallestSize));
            return size;
        }
    }

    float MinHorizontalScaleAt(float size) => SmallestSize > 0 && !Wrap && size < LegibleSize + 1 ? MinHorizontalScale : 1;

    /// <summary>The horizontal scale of the letters; pass <see cref="ShownSize"/>, which lays out the lines.</summary>
    float HorizontalScale(float size) => layout_!.Size.X > 0 ? Math.Clamp(Rect.Size.X / layout_.Size.X, MinHorizontalScaleAt(size), 1) : 1;

    Extent ILayoutSizeSource.DesiredSize(Axis axis) => axis is Axis.X ? new(0, Arrange(float.MaxValue).Size.X) : new(0, Lines.Size.Y);

    /// <summary>The text's size without wrapping.</summary>
    public Vector2 NaturalSize => Arrange(float.MaxValue).Size;

    /// <summary>The text without its markup, as it is broken into lines.</summary>
    public IEnumerable<string> ShownLines
    {
        get
        {
            var lines = Lines;
            return lines.Lines.Select(l => l.First == l.End
                ? ""
                : lines.Plain[lines.Glyphs[l.First].Index..(l.End < lines.Glyphs.Count ? lines.Glyphs[l.End].Index : lines.Plain.Length)]);
        }
    }

    /// <summary>A character's horizontal advance, in design units.</summary>
    public float AdvanceOf(char c) => World.Canvases.Fonts.Get(Font, IsBold).AdvanceOf(c) * FontSize;

    /// <summary>Texts let touches through unless their object has a pointer handler.</summary>
    internal override bool IsHitTarget => TakesTouches && Object.Get<IPointerHandler>() is not null;

    internal override bool IsSnapped => true;

    private protected override bool IsOutdated => generation_ != World.Canvases.Glyphs.Generation;
}
