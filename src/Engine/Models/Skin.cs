namespace Banners.Engine;

/// <summary>Draws a section of a <see cref="Model"/> on the joints of its model instance.</summary>
public sealed class Skin : Renderer
{
    /// <summary>The distance at which the far LOD takes over.</summary>
    const float Near = 9;

    SceneObject?[] joints_ = [];
    Limb[] limbs_ = [];

    public Model? Model { get; set; }
    public string Section { get; set; } = "";
    public Material? Material { get; set; }
    public Color Tint { get; set; } = Color.White;

    protected internal override void Draw(DrawList list)
    {
        if (Material is null) return;
        if (limbs_.Length == 0) Bind(); // checked here, because Bind allocates its closure even on an early return
        var tint = new Vector4(Tint.R, Tint.G, Tint.B, Tint.A);
        bool isNear = Vector3.DistanceSquared(Object.Position, list.Eye) < Near * Near;
        for (int i = 0; i < limbs_.Length; i++)
            if (joints_[i] is { } joint) list.Add(isNear ? limbs_[i].Mesh : limbs_[i].Far, Material, new Instance(joint.ToWorld, tint));
    }

    void Bind()
    {
        if (limbs_.Length > 0 || Model is null || !Model.Sections.TryGetValue(Section, out var limbs)) return;
        var figure = Object.Parent != null ? Object.Parent : Object;
        joints_ = [.. limbs.Select(l => figure.FindDescendant(l.Joint))];
        limbs_ = limbs;
    }

    /// <summary>Bakes the current pose into a static mesh, in model space. Poses of one section differ only in vertex positions.</summary>
    public Mesh Bake(string name)
    {
        Bind();
        var figure = Object.Parent != null ? Object.Parent : Object;
        Matrix4x4.Invert(figure.ToWorld, out var toFigure);
        var vertices = new List<Vertex>();
        var triangles = new List<int>();
        for (int i = 0; i < limbs_.Length; i++)
        {
            if (joints_[i] is not { } joint) continue;
            var place = joint.ToWorld * toFigure;
            int first = vertices.Count;
            triangles.AddRange(limbs_[i].Mesh.Triangles.Select(t => t + first));
            foreach (var v in limbs_[i].Mesh.Vertices)
            {
                var at = Vector3.Transform(v.Position, place);
                vertices.Add(v with { Position = at, Next = at, Normal = Vector3.Normalize(Vector3.TransformNormal(v.Normal, place)) });
            }
        }
        return new Mesh(name) { Vertices = [.. vertices], Triangles = [.. triangles], IsFlat = true };
    }
}
