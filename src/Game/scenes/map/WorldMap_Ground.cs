namespace Banners;

/// <summary>One sheet of the painted land. Nine of them, 1 to 9 from the north-west, make the field.</summary>
public sealed class WorldMap_Ground : Component
{
    public float m_Size = 8;
    public byte m_Index;
    public Texture m_Picture = null!;

    protected override void Created()
    {
        if (m_Index is >= 1 and <= 9) Object.LocalPosition = new Vector3((m_Index - 1) % 3 - 1, 0, 1 - (m_Index - 1) / 3) * m_Size;
        Object.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (Sheet(m_Size), new("sheet") { Texture = m_Picture }));
    }

    /// <summary>A square that lies on the ground, from its south-west corner.</summary>
    public static Mesh Sheet(float size)
    {
        Vertex Corner(float x, float z) => new() { Position = new(x * size, 0, z * size), Normal = Vector3.UnitY, Color = uint.MaxValue, Uv = new(x, z), Next = new(x * size, 0, z * size) };
        return new("sheet") { Vertices = [Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], Triangles = [0, 1, 2, 0, 2, 3] };
    }
}
