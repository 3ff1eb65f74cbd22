namespace Banners.Engine;

/// <summary>
/// The 3D renderer of a world: its lighting and cameras. Meshes are drawn by active <see cref="Renderer"/> components, or submitted for one frame.
/// </summary>
public sealed class Stage(World world)
{
    readonly List<Camera> cameras_ = [];
    readonly List<Renderer> renderers_ = [];
    readonly List<ClipPlayer> players_ = [];
    readonly DrawList list_ = new();
    readonly View view_ = new();
    readonly Material skyLook_ = new("sky") { Blend = BlendMode.Alpha, Order = -100, IsTwoSided = true };
    Submission[] submissions_ = new Submission[64];
    Instance[] instances_ = new Instance[64];
    int submissionCount_, instanceCount_;

    readonly record struct Submission(Mesh Mesh, Material Material, int Layer, int First, int Count);

    public Light Light { get; set; } = new();

    /// <summary>Whether scenes that are loaded from now on use reflections, cloud shadows and bloom. The window sets it for its graphics card.</summary>
    public bool HasEffects { get; set; }

    /// <summary>The skybox mesh for cameras that clear to the sky; see <see cref="Backdrop"/>.</summary>
    public Mesh? Sky { get; set; }

    /// <summary>The enabled cameras, in draw order.</summary>
    public IReadOnlyList<Camera> Cameras => cameras_;

    /// <summary>The first enabled camera that is marked as the main one, or null.</summary>
    public Camera? MainCamera => cameras_.Find(static c => c.IsMain);

    /// <summary>Raised after a camera has drawn the scene, while its target is still bound.</summary>
    public event Action<Camera, View>? Drawn;

    internal void Add(Renderer renderer) => renderers_.Add(renderer);
    internal void Remove(Renderer renderer) => renderers_.Remove(renderer);

    internal void Add(ClipPlayer player) => players_.Add(player);
    internal void Remove(ClipPlayer player) => players_.Remove(player);

    internal void Animate()
    {
        float seconds = world.Clock.Delta;
        for (int i = 0; i < players_.Count; i++) players_[i].Step(seconds);
    }

    internal void Add(Camera camera)
    {
        cameras_.Remove(camera);
        int at = cameras_.FindIndex(c => c.DrawOrder > camera.DrawOrder);
        cameras_.Insert(at < 0 ? cameras_.Count : at, camera);
    }

    internal void Remove(Camera camera) => cameras_.Remove(camera);

    /// <summary>Submits a mesh for this frame only, to every camera that sees the layer.</summary>
    public void Draw(Mesh mesh, Material material, in Matrix4x4 place, int layer = 0) => Draw(mesh, material, new Instance(place, Vector4.One), layer);

    public void Draw(Mesh mesh, Material material, in Instance instance, int layer = 0) => Draw(mesh, material, new ReadOnlySpan<Instance>(in instance), layer);

    public void Draw(Mesh mesh, Material material, ReadOnlySpan<Instance> instances, int layer = 0)
    {
        if (submissionCount_ == submissions_.Length) Array.Resize(ref submissions_, submissionCount_ * 2);
        if (instanceCount_ + instances.Length > instances_.Length)
            Array.Resize(ref instances_, Math.Max(instanceCount_ + instances.Length, instances_.Length * 2));
        instances.CopyTo(instances_.AsSpan(instanceCount_));
        submissions_[submissionCount_++] = new(mesh, material, layer, instanceCount_, instances.Length);
        instanceCount_ += instances.Length;
    }

    internal void DrawFrame()
    {
        for (int i = 0; i < cameras_.Count; i++) cameras_[i].Guard(static c => ((Camera)c).Draw());
        Discard();
    }

    /// <summary>Drops what was submitted for this frame.</summary>
    internal void Discard()
    {
        Array.Clear(submissions_, 0, submissionCount_);
        submissionCount_ = instanceCount_ = 0;
    }

    internal void Draw(Camera camera, RenderTexture? target)
    {
        camera.FillView(view_, target);
        list_.Begin(view_);
        if (view_.Clear is ClearMode.Sky && Sky is { } sky) list_.Add(sky, skyLook_, new Instance(Matrix4x4.CreateTranslation(view_.Eye), Vector4.One));
        foreach (ref readonly var s in submissions_.AsSpan(0, submissionCount_))
            if (camera.Sees(s.Layer)) list_.Add(s.Mesh, s.Material, instances_.AsSpan(s.First, s.Count));
        for (int i = 0; i < renderers_.Count; i++)
            if (camera.Sees(renderers_[i].Object.Layer)) renderers_[i].Draw(list_);
        list_.Sort();
        world.Device.Begin(view_);
        world.Device.Draw(list_);
        Drawn?.Invoke(camera, view_);
    }
}
