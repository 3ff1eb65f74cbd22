/*
 * Computes the corners of simple solids and passes them, polygon by polygon, to Add. Box, Frustum
 * and Tube share Prism, while Cylinder and Sphere are profiles for Lathe; Roof and Sheet lay out
 * their own faces. The order of the corners decides which way a face looks, so bottoms and tops
 * run in opposite directions. Each shape returns the builder for chaining, and Prism also reads
 * Bevel and reads and sets LevelOfDetail.
 */
namespace Banners.Engine;

/// <summary>Primitive shapes. Their base is at the current origin unless stated otherwise.</summary>
public sealed partial class MeshBuilder
{
    public MeshBuilder Box(float width, float height, float depth) => Frustum(width, depth, width, depth, height);

    /// <summary>A box whose top differs from its bottom and may be pushed aside.</summary>
    public MeshBuilder Frustum(float width, float depth, float topWidth, float topDepth, float height, Vector2 push = default) =>
        Prism(new(width, depth), new(topWidth, topDepth), height, push, isClosed: true);

    /// <summary>Only the sides of a frustum, without caps: sleeves, skirts, belts.</summary>
    public MeshBuilder Tube(float width, float depth, float topWidth, float topDepth, float height) =>
        Prism(new(width, depth), new(topWidth, topDepth), height, default, isClosed: false);

    MeshBuilder Prism(Vector2 bottom, Vector2 top, float height, Vector2 push, bool isClosed)
    {
        const float tooSmall = 0.05f;
        // Only a shape meant for every level is split in two. With a level already chosen, no
        // bevel, or a bottom side below 0.05, one plain version is enough.
        if (Bevel == 0 || LevelOfDetail is not Lod.Always || Math.Min(bottom.X, bottom.Y) < tooSmall) return Prism(bottom, top, height, push, isClosed, 0);
        LevelOfDetail = Lod.Near;
        Prism(bottom, top, height, push, isClosed, Bevel);
        LevelOfDetail = Lod.Far;
        Prism(bottom, top, height, push, isClosed, 0);
        // Restores the value that the check above guarantees on entry; otherwise later shapes
        // would land in the far level only.
        LevelOfDetail = Lod.Always;
        return this;
    }

    MeshBuilder Prism(Vector2 bottom, Vector2 top, float height, Vector2 push, bool isClosed, float bevel)
    {
        int count = bevel > 0 ? 8 : 4;
        Span<Vector3> low = stackalloc Vector3[count], high = stackalloc Vector3[count];
        for (int i = 0; i < count; i++)
        {
            low[i] = Corner(i, bottom, 0, default);
            high[i] = Corner(i, top, height, push);
        }
        for (int i = 0; i < count; i++) Add(low[i], high[i], high[(i + 1) % count], low[(i + 1) % count]);
        if (!isClosed) return this;
        // The corners run so that the bottom faces down; the top needs the reverse. This must
        // follow the sides, which pair low[i] with high[i].
        high.Reverse();
        // A side of zero, as at the tip of a pyramid, leaves no area to cap.
        if (top.X * top.Y > 0) Add(high);
        if (bottom.X * bottom.Y > 0) Add(low);
        return this;

        Vector3 Corner(int i, Vector2 size, float y, Vector2 aside)
        {
            int corner = i * 4 / count;
            var at = new Vector2(corner is 1 or 2 ? 0.5f : -0.5f, corner >= 2 ? 0.5f : -0.5f) * size + aside;
            bool isAlongZ = corner % 2 == i % 2; // two points a corner: one towards that before, one towards the next
            // The bevel is a fraction of the shorter side. For a size of 1 by 2 and a bevel of
            // 0.1, the corner (-0.5, -1) becomes (-0.5, -0.9) and (-0.4, -1).
            float cut = bevel * Math.Min(size.X, size.Y);
            // The sign is taken relative to the pushed centre, so that the cut goes inwards even
            // if the push moves the corner across the axis.
            if (isAlongZ) at.Y -= MathF.CopySign(cut, at.Y - aside.Y);
            else at.X -= MathF.CopySign(cut, at.X - aside.X);
            return new(at.X, y, at.Y);
        }
    }

    /// <summary>
    /// A top radius of 0 makes a cone, for which Lathe emits triangles and no upper cap.
    /// </summary>
    public MeshBuilder Cylinder(int sides, float radius, float height, float? topRadius = null) => Lathe(sides, (radius, 0), (topRadius ?? radius, height));

    public MeshBuilder Sphere(int sides, float radius, int rings = 4)
    {
        Span<(float, float)> profile = stackalloc (float, float)[rings + 1];
        for (int i = 0; i <= rings; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / rings);
            // The poles are set to exactly 0, since the sine of a rounded pi is not, and Lathe
            // compares with 0 to close the ends. With 4 rings the heights are 0, 0.29, 1, 1.71 and
            // 2 radii.
            profile[i] = (i == 0 || i == rings ? 0 : sin * radius, radius - cos * radius);
        }
        return Lathe(sides, profile);
    }

    /// <summary>
    /// Revolves a profile of radii and heights, from the bottom up, about the vertical axis, with closed ends. One side faces +z, so that four sides make a
    /// square.
    /// </summary>
    public MeshBuilder Lathe(int sides, params ReadOnlySpan<(float Radius, float Height)> outline)
    {
        Span<Vector3> cap = stackalloc Vector3[sides];
        for (int ring = 0; ring < outline.Length - 1; ring++)
            for (int i = 0; i < sides; i++)
            {
                Vector3 a = Point(i, outline[ring]), b = Point(i, outline[ring + 1]), c = Point(i + 1, outline[ring + 1]), d = Point(i + 1, outline[ring]);
                // At a radius of 0 two corners of the quad coincide, so a triangle takes its
                // place.
                if (outline[ring].Radius == 0) Add(a, b, c);
                else if (outline[ring + 1].Radius == 0) Add(a, b, d);
                else Add(a, b, c, d);
            }
        if (outline[^1].Radius > 0)
        {
            // Counting backwards turns this cap upwards; the one below counts forwards and faces
            // down.
            for (int i = 0; i < sides; i++) cap[i] = Point(-i, outline[^1]);
            Add(cap);
        }
        if (outline[0].Radius > 0)
        {
            for (int i = 0; i < sides; i++) cap[i] = Point(i, outline[0]);
            Add(cap);
        }
        return this;

        Vector3 Point(int i, (float Radius, float Height) at)
        {
            // The half step puts corners beside the +z axis instead of on it. The radius reaches
            // to the corners: with 4 sides and radius 1, the sides are only 0.71 from the axis.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / sides);
            return new(-sin * at.Radius, at.Height, cos * at.Radius);
        }
    }

    /// <summary>
    /// A ridged roof along x that sags and turns its corners up, by fractions of its height. The ends slope inwards by the hip, or are vertical without one.
    /// </summary>
    public MeshBuilder Roof(float width, float depth, float height, float hip = 0, float curve = 0.25f)
    {
        ReadOnlySpan<Vector2> outline =
        [
            new(-1, -1), new(-0.6f, -1), new(0.6f, -1), new(1, -1), new(1, -0.45f), new(1, 0.45f),
            new(1, 1), new(0.6f, 1), new(-0.6f, 1), new(-1, 1), new(-1, 0.45f), new(-1, -0.45f),
        ];
        // Half the length of the ridge: width 4 and hip 1 give a ridge from -1 to 1. The hip must
        // not exceed half the width, or Math.Clamp below throws.
        float ridge = width / 2 - hip;
        Span<Vector3> eave = stackalloc Vector3[outline.Length], middle = stackalloc Vector3[outline.Length],
            top = stackalloc Vector3[outline.Length], under = stackalloc Vector3[outline.Length];
        for (int i = 0; i < outline.Length; i++)
        {
            var (x, z) = (outline[i].X * width / 2, outline[i].Y * depth / 2);
            // Only the four outermost corners have a product of exactly 1 or -1. Height 2 and
            // curve 0.25 raise them by 0.3.
            float up = Math.Abs(outline[i].X * outline[i].Y) == 1 ? curve * height * 0.6f : 0;
            eave[i] = new(x, up, z);
            under[i] = new(x * 0.82f, 0, z * 0.7f);
            // All points meet the ridge at z = 0. Without a hip the ends keep their x and so stand
            // upright.
            top[i] = new(Math.Clamp(x, -ridge, ridge), height, 0);
            // Halfway up, the slope hangs below the straight line, by 0.225 for height 2 and curve
            // 0.25.
            middle[i] = Vector3.Lerp(eave[i], top[i], 0.5f) - new Vector3(0, curve * height * 0.45f, 0);
        }
        for (int i = 0; i < outline.Length; i++)
        {
            int next = (i + 1) % outline.Length;
            Add(eave[i], middle[i], middle[next], eave[next]);
            Add(middle[i], top[i], top[next], middle[next]);
            // The underside of the eaves, running in to the smaller outline that the last face
            // closes.
            Add(eave[next], under[next], under[i], eave[i]);
        }
        return Add(under);
    }

    /// <summary>A double-sided face: cloth, leaves, blades.</summary>
    public MeshBuilder Sheet(params ReadOnlySpan<Vector3> corners)
    {
        // The same corners in reverse order face the other way, so the sheet shows from both sides
        // under face culling.
        Span<Vector3> back = stackalloc Vector3[corners.Length];
        for (int i = 0; i < corners.Length; i++) back[i] = corners[^(i + 1)];
        return Add(corners).Add(back);
    }
}
