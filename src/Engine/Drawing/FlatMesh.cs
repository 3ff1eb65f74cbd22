/*
 * Builds a flat-shaded mesh from polygons given as ranges of a shared corner list. Build welds
 * equal corners, lets Match find each face a vertex that no other face owns, or AddOwn copy one,
 * then writes the face's normal and colour there and emits triangles that end on it. Its lists are
 * never cleared, and faces_ must stay parallel to the looks of one call, so an instance builds one
 * mesh.
 */
using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>
/// Shares vertices between flat-shaded faces: a triangle's colour and normal come from its last (provoking) vertex, so each face needs only one vertex of its
/// own. Finding those is a bipartite matching; a closed shape needs hardly more vertices than it has corners.
/// </summary>
sealed class FlatMesh(List<Vector3> corners)
{
    readonly List<Vertex> vertices_ = [];
    readonly List<int> owners_ = [];
    readonly Dictionary<Vector3, int> known_ = [];
    readonly List<int[]> faces_ = [];
    readonly List<int> tried_ = [];

    public Mesh Build(string name, IEnumerable<(int First, int Count, Color Color)> faces)
    {
        var triangles = new List<int>();
        var looks = new List<(Vector3 Normal, uint Color)>();
        foreach (var (first, count, color) in faces)
        {
            var points = CollectionsMarshal.AsSpan(corners).Slice(first, count);
            var normal = NormalOf(points);
            var face = points.ToArray().Select(Corner).ToList();
            // Welding can make neighbouring corners equal. Dropping them, also across the end, may
            // leave fewer than three, and the face is skipped.
            face = [.. face.Where((v, i) => v != face[(i + 1) % face.Count])];
            if (normal == Vector3.Zero || face.Count < 3) continue;
            looks.Add((normal, Pack(color)));
            faces_.Add([.. face]);
        }
        for (int f = 0; f < faces_.Count; f++)
        {
            tried_.Clear();
            if (!Match(f)) AddOwn(f);
        }
        // Vertices without an owner keep their defaults, as no triangle ends on them.
        for (int v = 0; v < owners_.Count; v++)
            if (owners_[v] >= 0) (CollectionsMarshal.AsSpan(vertices_)[v].Normal, CollectionsMarshal.AsSpan(vertices_)[v].Color) = looks[owners_[v]];
        for (int f = 0; f < faces_.Count; f++)
        {
            var face = faces_[f];
            int voice = Array.FindIndex(face, v => owners_[v] == f);
            // A fan around the owned vertex, which comes last; rotating the corners keeps the
            // winding. A quad with voice 2 gives 3, 0, 2 and 0, 1, 2.
            for (int i = 1; i < face.Length - 1; i++)
                triangles.AddRange([face[(voice + i) % face.Length], face[(voice + i + 1) % face.Length], face[voice]]);
        }
        return new Mesh(name) { Vertices = [.. vertices_], Triangles = [.. triangles], IsFlat = true };
    }

    int Corner(Vector3 point)
    {
        // Points that round to the same four decimals share a vertex, at the position of the
        // first.
        var key = new Vector3(MathF.Round(point.X, 4), MathF.Round(point.Y, 4), MathF.Round(point.Z, 4));
        if (known_.TryGetValue(key, out int at)) return at;
        known_[key] = vertices_.Count;
        return AddVertex(point, -1);
    }

    int AddVertex(Vector3 point, int owner)
    {
        vertices_.Add(new Vertex { Position = point, Next = point, Normal = Vector3.UnitY });
        owners_.Add(owner);
        return vertices_.Count - 1;
    }

    /// <summary>Finds an augmenting path: gives the face its own vertex, reassigning other faces where that helps.</summary>
    bool Match(int face)
    {
        foreach (int v in faces_[face])
        {
            if (tried_.Contains(v)) continue;
            tried_.Add(v);
            // Bounds the search. Giving up costs only an extra vertex, because owners change on
            // success alone.
            if (tried_.Count > 64) return false;
            if (owners_[v] >= 0 && !Match(owners_[v])) continue;
            owners_[v] = face;
            return true;
        }
        return false;
    }

    /// <summary>
    /// Only this face moves to the copy; the others keep the shared vertex.
    /// </summary>
    void AddOwn(int face) => faces_[face][0] = AddVertex(vertices_[faces_[face][0]].Position, face);

    static Vector3 NormalOf(ReadOnlySpan<Vector3> points)
    {
        var sum = Vector3.Zero;
        // Each cross product is as long as twice its triangle's area, so slivers hardly turn the
        // normal.
        for (int i = 1; i < points.Length - 1; i++) sum += Vector3.Cross(points[i] - points[0], points[i + 1] - points[0]);
        return sum.LengthSquared() < 1e-16f ? Vector3.Zero : Vector3.Normalize(sum);
    }

    internal static uint Pack(Color c) => Byte(c.R) | Byte(c.G) << 8 | Byte(c.B) << 16 | Byte(c.A) << 24;

    static uint Byte(float f) => (uint)(Math.Clamp(f, 0, 1) * 255 + 0.5f);
}
