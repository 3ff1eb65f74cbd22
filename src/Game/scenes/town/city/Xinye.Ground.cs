/*
 * Lays the town's ground as a stack of thin meshes and computes their colours per point. Pave
 * hands CityBuilder one callback per mesh; Grid builds the rectangular ones and Ring the circular
 * ones, both through BuildGrid with functions for position, texture coordinate and colour. The
 * constants tie the parts together: paving, earth colouring and kerb all follow the same street
 * and square, so a change to one of them moves all three.
 */
namespace Banners;

/// <summary>The ground: grass and trodden earth, the paved street, and the square with its carved stone.</summary>
public static partial class Xinye
{
    /// <summary>
    /// Street is half the street's width, Square and Carving are radii, and Slabs is the length of
    /// ground that one repeat of the flagstone texture covers.
    /// </summary>
    const float Street = 3.6f, Square = 8, Carving = 2.7f, Slabs = 5;

    static void Pave(CityBuilder city)
    {
        // The layers are separated by height, turf at 0, street at 0.01, rings and carving at
        // 0.018, because overlapping surfaces at one height would flicker.
        city.AddGroundMesh("ground/turf",
            e => Grid(e, "turf", CityGround.GridLines(-21.6f, 21.6f, 0.9f, 3, 9, 24, 50), CityGround.GridLines(-21.6f, 27, 0.9f, 3, 9, 24, 50), 0, 6, Turf));
        city.AddGroundMesh("ground/flagstones",
            e => Grid(e, "street", CityGround.GridLines(-Street, Street, 0.9f), CityGround.GridLines(-23, 28, 0.9f), 0.01f, Slabs, WornColor));
        // The last argument is the number of texture repeats around the ring. It must be whole for
        // the seam to close, and is near the middle circumference over Slabs: 24.8 / 5 for this
        // ring and 41.5 / 5 for the next.
        city.AddGroundMesh("ground/flagstones", e => Ring(e, "inner ring", Carving, 5.2f, 5));
        city.AddGroundMesh("ground/flagstones", e => Ring(e, "outer ring", 5.2f, Square, 8));
        // A disc is a grid with one row, from radius 0 to Carving. Its texture coordinates trace a
        // circle of 0.498 around the centre (0.5, 0.5), just short of the image's border.
        city.AddGroundMesh("ground/carving", e => e.BuildGrid("carving", 20, 1, (i, row) => PolarPoint(i / 20f, Carving * row, 0.018f),
            (i, row) => new Vector2(0.5f) + new Vector2(PolarPoint(i / 20f, 0.498f * row, 0).X, PolarPoint(i / 20f, 0.498f * row, 0).Z), WornColor));
        city.AddGroundMesh(null, e => e.Illuminate(Kerb()));
    }

    /// <summary>
    /// BuildGrid takes numbers of cells, one fewer than the lines, while the callbacks get line
    /// indices.
    /// </summary>
    static Mesh Grid(CityGround ground, string name, float[] xs, float[] zs, float height, float measure, Func<Vector3, Color> paint) =>
        ground.BuildGrid(name, xs.Length - 1, zs.Length - 1, (x, z) => new(xs[x], height, zs[z]), (x, z) => new Vector2(xs[x], zs[z]) / measure, paint);

    static Mesh Ring(CityGround ground, string name, float inner, float outer, int measures)
    {
        const int sides = 40, rows = 3;
        return ground.BuildGrid(name, sides, rows, (i, row) => PolarPoint(i / (float)sides, float.Lerp(inner, outer, row / (float)rows), 0.018f),
            (i, row) => new(i * measures / (float)sides, row * (outer - inner) / rows / Slabs), WornColor);
    }

    /// <summary>
    /// A turn of 0 points to +z and 0.25 to +x, the same sense as a yaw, so Kerb can rotate its
    /// stones by the same angle.
    /// </summary>
    static Vector3 PolarPoint(float turn, float radius, float height)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new(sin * radius, height, cos * radius);
    }

    static Color Turf(Vector3 at)
    {
        Color grass = Color.Hex("#93A458"), dry = Color.Hex("#B9AE68"), earth = Color.Hex("#CDB586");
        float patch = 0.5f + 0.3f * MathF.Sin(at.X * 0.7f + at.Z * 0.3f) + 0.25f * MathF.Sin(at.Z * 0.9f - at.X * 0.4f);
        // Distance to the nearest trodden area: the street, the square, or the two paths along x
        // at z 0 and -15, each 1.6 to either side. It is negative inside them.
        float distance = Math.Min(Math.Min(Math.Abs(at.X) - Street, new Vector2(at.X, at.Z).Length() - Square),
            Math.Min(Math.Abs(at.Z), Math.Abs(at.Z + 15)) - 1.6f);
        // Grass takes over within about 3 units of an edge, and patch makes the border ragged:
        // with patch 0.5 the share of grass is 0.175 on the edge and 0.675 at 1.5 units.
        return Color.Lerp(earth, Color.Lerp(grass, dry, Math.Clamp(patch, 0, 1)), Math.Clamp(distance / 3 + patch * 0.35f, 0, 1));
    }

    /// <summary>Paler where the ground is most trodden.</summary>
    static Color WornColor(Vector3 at) => Color.Lerp(Color.White, Color.Hex("#D8CCB8"), Math.Clamp(Math.Abs(at.X) / 4 + 0.2f * MathF.Sin(at.Z * 0.8f), 0, 1));

    /// <summary>Low stones along the paving.</summary>
    static Mesh Kerb()
    {
        var b = new MeshBuilder();
        string[] tones = ["#B3A78F", "#A89C86", "#BDB199"];
        // The z at which the street's edge meets the square's circle, about 7.14. Straight stones
        // nearer than that plus 0.9 are left out, so the kerb doesn't cross the square.
        float corner = MathF.Sqrt(Square * Square - Street * Street);
        for (int i = 0; i < 24; i++)
        {
            float z = -22 + i * 2.1f;
            if (Math.Abs(z) < corner + 0.9f) continue;
            foreach (float side in (ReadOnlySpan<float>)[-1, 1]) b.Paint(tones[i % 3]).Box(side * (Street + 0.1f), 0, z, 0.24f, 0.07f, 2.02f);
        }
        for (int i = 0; i < 32; i++)
        {
            // The half step centres each stone in its 11.25 degree share of the circle. Stones
            // that would lie across the street are skipped.
            var at = PolarPoint((i + 0.5f) / 32, Square + 0.1f, 0);
            if (Math.Abs(at.X) < Street) continue;
            using (b.At(at, new(0, (i + 0.5f) * 11.25f, 0))) b.Paint(tones[i % 3]).Box(1.52f, 0.07f, 0.24f);
        }
        return b.Build("kerb");
    }
}
