namespace Banners.Engine;

public enum CanvasKind
{
    /// <summary>Covers the screen, in design units that grow with it.</summary>
    Overlay,
    /// <summary>Covers the screen, in pixels from the bottom left.</summary>
    Pixels,
    /// <summary>Placed in the 3D world and drawn by cameras.</summary>
    World,
}

/// <summary>
/// Draws the UI objects below it. Higher orders are on top, and within one order later canvases are. A nested canvas is a separate layer above the rest of the
/// outer one. A disabled canvas is neither drawn nor hit-tested, but its objects keep running.
/// </summary>
public sealed class Canvas : UiComponent
{
    readonly UiMesh mesh_ = new();
    Painter? painter_;
    bool isDirty_ = true;
    int paintedTree_, paints_, outerPaints_;

    public CanvasKind Kind { get; set; }

    public int Order { get; set; }

    /// <summary>The size that windows are laid out for.</summary>
    public Vector2 DesignSize { get; set; } = new(1136, 640);

    /// <summary>Which side of the design fills the screen: 0 its width, 1 its height; null shows all of it.</summary>
    public float? Match { get; set; }

    /// <summary>Pixels for a unit of the canvas.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>The enclosing canvas, if this one is nested.</summary>
    public Canvas? Outer => Object.Parent is { Rect: { } rect } ? rect.Canvas : null;

    internal bool IsFlat => Kind is not CanvasKind.World;
    internal Material Grey => World.Canvases.Grey;

    protected internal override void Created() => Rect.OwnCanvas = this;

    protected internal override void Enabled()
    {
        FitScreen();
        World.Canvases.Add(this);
    }

    protected internal override void Disabled() => World.Canvases.Remove(this);

    internal void Redraw() => isDirty_ = true;

    /// <summary>Fits the root rectangle to the screen. Called every frame, and usually has nothing to do.</summary>
    internal void FitScreen()
    {
        if (Object.Parent is { Rect: { } })
        {
            if (Outer is { } outer)
            {
                Kind = outer.Kind;
                PixelsPerUnit = outer.PixelsPerUnit;
            }
            return;
        }
        if (Kind is CanvasKind.World) return;
        var screen = new Vector2(World.Device.Width, World.Device.Height);
        var ratio = screen / DesignSize;
        PixelsPerUnit = Kind is CanvasKind.Pixels ? 1
            : Match is { } match ? MathF.Pow(2, float.Lerp(MathF.Log2(ratio.X), MathF.Log2(ratio.Y), match))
            : Math.Min(ratio.X, ratio.Y);
        Rect.Pivot = Kind is CanvasKind.Pixels ? Vector2.Zero : new(0.5f, 0.5f);
        Rect.AnchoredPosition = screen * Rect.Pivot;
        Rect.Size = screen / PixelsPerUnit;
        Object.LocalScale = new(PixelsPerUnit, PixelsPerUnit, PixelsPerUnit);
    }

    /// <summary>The current mesh; rebuilt only after a change.</summary>
    public UiMesh Mesh
    {
        get
        {
            Refresh();
            return mesh_;
        }
    }

    void Refresh()
    {
        var outer = Outer;
        if (outer != null) outer.Refresh();
        int outerPaints = outer != null ? outer.paints_ : 0;
        if (!isDirty_ && paintedTree_ == Object.TreeVersion && outerPaints_ == outerPaints) return;
        isDirty_ = false;
        paintedTree_ = Object.TreeVersion;
        outerPaints_ = outerPaints;
        paints_++;
        (painter_ ??= new(this)).Paint(mesh_);
    }

    /// <summary>Hit test: the topmost graphic that takes touches at a world point, which is a screen pixel on overlay canvases.</summary>
    internal Graphic? HitTest(Vector3 point)
    {
        Refresh();
        var local = Object.ToLocal(point);
        var at = new Vector2(local.X, local.Y);
        var targets = painter_!.Targets;
        for (int i = targets.Count - 1; i >= 0; i--)
        {
            var (graphic, reach) = targets[i];
            if (reach.Contains(at) && graphic != null && graphic.IsHit(point)) return graphic;
        }
        return null;
    }
}
