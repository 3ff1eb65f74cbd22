namespace Banners.Engine;

/// <summary>Draws a mesh at its object's transform.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }
    public Material? Material { get; set; }
    public Color Tint { get; set; } = Color.White;

    /// <summary>Four numbers for the shader.</summary>
    public Vector4 Data { get; set; }

    protected internal override void Draw(DrawList list)
    {
        if (Mesh is null || Material is null) return;
        list.Add(Mesh, Material, new Instance(Object.ToWorld, new(Tint.R, Tint.G, Tint.B, Tint.A), Data));
    }
}
