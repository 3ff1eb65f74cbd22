namespace Banners.Engine;

/// <summary>All active canvases: laid out and drawn once a frame, and hit-tested for the pointer.</summary>
public sealed class Canvases
{
    readonly World world_;
    readonly List<Canvas> canvases_ = [];

    internal Canvases(World world)
    {
        world_ = world;
        Fonts = new(world.Assets.Files);
        world.On(Phase.Scrolling, Scroll);
        world.On(Phase.Layout, Layout);
        world.Stage.Drawn += DrawInWorld;
    }

    internal Material Grey { get; } = new(Material.Grey);

    public Fonts Fonts { get; }

    /// <summary>Selects language variants of text styles: "en" or empty.</summary>
    public string Language { get; set; } = "";

    internal GlyphAtlas Glyphs { get; } = new();

    internal List<ScrollView> Scrolls { get; } = [];

    internal void Add(Canvas canvas) => canvases_.Add(canvas);

    internal void Remove(Canvas canvas) => canvases_.Remove(canvas);

    /// <summary>A canvas's index in the draw order, as of the last layout.</summary>
    internal int IndexOf(Canvas canvas) => canvases_.IndexOf(canvas);

    void Scroll()
    {
        for (int i = 0; i < Scrolls.Count; i++) Scrolls[i].Step(world_.Clock.RealDelta);
    }

    void Layout()
    {
        if (Glyphs.Trim())
            foreach (var canvas in canvases_) canvas.Redraw();
        for (int i = 0; i < canvases_.Count; i++)
        {
            var canvas = canvases_[i];
            canvas.FitScreen();
            if (canvas.Outer == null) LayoutPass.Run(canvas.Rect);
        }
        Sort();
    }

    /// <summary>Draws the overlay canvases, after the cameras.</summary>
    internal void Draw(IGraphicsDevice device)
    {
        var toClip = Matrix4x4.CreateScale(2f / device.Width, 2f / device.Height, 0) * Matrix4x4.CreateTranslation(-1, -1, 0);
        foreach (var canvas in canvases_)
            if (canvas.IsFlat) device.DrawUi(canvas.Mesh, canvas.Object.ToWorld * toClip);
    }

    /// <summary>Draws the world canvases that a camera sees, after its other objects.</summary>
    void DrawInWorld(Camera camera, View view)
    {
        foreach (var canvas in canvases_)
            if (!canvas.IsFlat && camera.Sees(canvas.Object.Layer)) world_.Device.DrawUi(canvas.Mesh, canvas.Object.ToWorld * view.ViewProjection, true);
    }

    /// <summary>The topmost graphic that takes touches at a point of the screen.</summary>
    public Graphic? HitTest(Vector2 pixel)
    {
        Sort();
        for (int i = canvases_.Count - 1; i >= 0; i--)
            if (canvases_[i].IsFlat && canvases_[i].HitTest(new(pixel, 0)) is { } hit) return hit;
        return null;
    }

    /// <summary>Puts the lowest first. Almost always they are in order already, so this is one comparison for each.</summary>
    void Sort()
    {
        // What was destroyed between two frames has already left the tree.
        canvases_.RemoveAll(c => c == null);
        for (int i = 1; i < canvases_.Count; i++)
            for (int j = i; j > 0 && Compare(canvases_[j - 1], canvases_[j]) > 0; j--)
                (canvases_[j - 1], canvases_[j]) = (canvases_[j], canvases_[j - 1]);
    }

    int Compare(Canvas a, Canvas b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : Compare(a.Object, b.Object);

    /// <summary>By the order in which the tree is walked.</summary>
    int Compare(SceneObject a, SceneObject b)
    {
        int depthA = Depth(a), depthB = Depth(b), inner = depthA.CompareTo(depthB);
        for (; depthA > depthB; depthA--) a = a.Parent!;
        for (; depthB > depthA; depthB--) b = b.Parent!;
        if (ReferenceEquals(a, b)) return inner;
        while (!ReferenceEquals(a.Parent, b.Parent)) (a, b) = (a.Parent!, b.Parent!);
        return ReferenceEquals(a.Scene, b.Scene) ? a.SiblingIndex.CompareTo(b.SiblingIndex) : Place(a.Scene).CompareTo(Place(b.Scene));
    }

    static int Depth(SceneObject o)
    {
        int depth = 0;
        for (var at = o.Parent; at != null; at = at.Parent) depth++;
        return depth;
    }

    /// <summary>Persistent objects are above those of all scenes.</summary>
    int Place(Scene scene)
    {
        var loaded = world_.Scenes.Loaded;
        for (int i = 0; i < loaded.Count; i++)
            if (ReferenceEquals(loaded[i], scene)) return i;
        return int.MaxValue;
    }
}
