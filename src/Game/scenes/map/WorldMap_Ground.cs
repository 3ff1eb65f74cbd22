namespace Banners;

/// <summary>One tile of the map image. Tiles 1 to 9, from the north-west, make up the ground; 0 is an overlay.</summary>
public sealed class WorldMap_Ground : Component
{
    public float m_Size = 8;
    public byte m_Index;

    /// <summary>The painted land, with names in the player's language.</summary>
    public static string Pictures => $"UI/Land/{Localization.lang}";

    protected override void Created()
    {
        if (m_Index == 0) Object.LocalPosition = new(-m_Size / 3, 4, -m_Size / 3);
        else if (m_Index <= 9) Object.LocalPosition = new Vector3((m_Index - 1) % 3 - 1, 0, 1 - (m_Index - 1) / 3) * m_Size;
        var picture = World.Assets.Get<Sprite>($"{Pictures}/{m_Index}");
        Object.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (Sheet(m_Size, picture), new("sheet") { Texture = picture.Texture }));
    }

    /// <summary>A square that lies on the ground, from its south-west corner, with a part of a texture or all of it.</summary>
    public static Mesh Sheet(float size, Sprite? part = null)
    {
        var (left, low, wide, high) = part is { Texture: var t }
            ? (part.X / t.Width, 1 - (part.Y + part.Height) / t.Height, part.Width / t.Width, part.Height / t.Height)
            : (0, 0, 1, 1);
        return new("sheet") { Vertices = [Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], Triangles = [0, 1, 2, 0, 2, 3] };

        Vertex Corner(float x, float z)
        {
            var at = new Vector3(x * size, 0, z * size);
            return new() { Position = at, Next = at, Normal = Vector3.UnitY, Color = uint.MaxValue, Uv = new(left + x * wide, low + z * high) };
        }
    }
}
