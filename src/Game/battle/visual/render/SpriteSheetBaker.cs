/*
 * Draws each cell of a sheet layout on the processor: the model's pose is turned to the cell's
 * direction, projected without perspective, rasterized and averaged down into the texture. sprites
 * looks from a pitched camera and shades once per team colour, while shadows looks along the light
 * and keeps only a black silhouette. Both go through paint, which shares the cells out among
 * threads. Within a thread, CellRasterizer.draw must precede copyTo, which reads the faces and
 * colours that draw left in its buffers.
 */
namespace Banners.MassiveRender;

/// <summary>
/// Software rasterizer that bakes a model's poses into a sprite sheet, in the scene's light. It avoids reading a thousand small images back from the GPU.
/// </summary>
static class SpriteSheetBaker
{
    /// <summary>One sheet for each colour.</summary>
    public static Texture[] sprites(VertexAnimationAsset asset, SpriteModelAsset settings, SpriteSheetLayout sheet)
    {
        var (sin, cos) = MathF.SinCos(settings.spriteCamPitch * MathF.PI / 180);
        // The view runs along +Z and down by the pitch: 45 degrees gives (0, -0.71, 0.71).
        var projection = new OrthoProjection(new(0, settings.offset, 0), new(0, -sin, cos), settings.radius);
        var light = new Light();
        return paint(asset, sheet, projection, [.. settings.colors.Select(c => new FaceShading(light, c.color))]);
    }

    /// <summary>
    /// The view direction has to be the one that ShadowAnimationRenderer casts along, or the
    /// silhouettes would not fit their quads on the ground.
    /// </summary>
    public static Texture shadows(VertexAnimationAsset asset, SpriteModelAsset settings, SpriteSheetLayout sheet) =>
        paint(asset, sheet, new OrthoProjection(new(0, settings.offset, 0), Vector3.Normalize(settings.shadowDir), settings.radius), [new FaceShading()])[0];

    static Texture[] paint(VertexAnimationAsset asset, SpriteSheetLayout sheet, OrthoProjection projection, FaceShading[] inks)
    {
        Texture[] textures = [.. inks.Select((_, i) => new Texture($"{asset.name} {i}", sheet.size, sheet.size))];
        // Each worker has its own rasterizer because the buffers are reused from cell to cell. The
        // textures are shared without a lock, as no two cells of the layout overlap.
        Parallel.ForEach(sheet.cells, () => new CellRasterizer(sheet.frameSize, projection, inks), (cell, _, painter) =>
        {
            // The cell's frame already counts in the asset's frames, skipped ones included.
            // Direction 2 of 6 turns the pose by 120 degrees.
            painter.draw(asset.sequences[cell.sequence].frames[cell.frame], cell.direction * MathF.Tau / sheet.directions);
            for (int i = 0; i < textures.Length; i++) painter.copyTo(textures[i], i, cell.x, cell.y);
            return painter;
        }, _ => { });
        return textures;
    }
}

/// <summary>Orthographic projection of a square around a point.</summary>
readonly struct OrthoProjection(Vector3 center, Vector3 forward, float radius)
{
    /// <summary>
    /// The forward direction must have length 1, or the height would be scaled, and must not be
    /// vertical, or this cross product would be zero.
    /// </summary>
    readonly Vector3 right_ = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));

    /// <summary>Projects a point: x and y from 0 to 1 across the square, and depth.</summary>
    public Vector3 project(Vector3 point)
    {
        var p = point - center;
        // With a radius of 1.2, a point 0.6 to the right of the centre gets x = (0.5 + 1) / 2 =
        // 0.75. Points beyond the square fall outside 0 to 1 and are cut off in fill.
        return new((Vector3.Dot(p, right_) / radius + 1) / 2, (Vector3.Dot(p, Vector3.Cross(forward, right_)) / radius + 1) / 2, Vector3.Dot(p, forward));
    }
}

/// <summary>The flat-shaded colour of a face, matching the mesh shader; black without a light.</summary>
sealed class FaceShading
{
    readonly Vector3 sun_, sky_, ground_, tint_, direction_;

    /// <summary>
    /// All vectors stay zero, so each face comes out black and the shadow's shape lies in the alpha
    /// that copyTo writes.
    /// </summary>
    public FaceShading() { }

    public FaceShading(Light light, Color tint)
    {
        sun_ = Rgb(light.Sun);
        sky_ = Rgb(light.Sky);
        ground_ = Rgb(light.Ground);
        tint_ = Rgb(tint);
        direction_ = light.Direction;

        static Vector3 Rgb(Color c) => new(c.R, c.G, c.B);
    }

    /// <summary>
    /// The top byte of the vertex colour is no opacity but the weight of the team tint: 0 keeps the
    /// own colour, 255 multiplies it by the full tint. The limit of 1 keeps copyTo's bytes from
    /// overflowing.
    /// </summary>
    public Vector3 of(uint color, Vector3 normal)
    {
        var own = new Vector3(color & 255, color >> 8 & 255, color >> 16 & 255) / 255;
        var lit = Vector3.Lerp(ground_, sky_, normal.Y / 2 + 0.5f) + sun_ * Math.Max(-Vector3.Dot(normal, direction_), 0);
        return Vector3.Min(own * Vector3.Lerp(Vector3.One, tint_, (color >> 24) / 255f) * lit, Vector3.One);
    }
}

/// <summary>Rasterizes one pose, supersampled for anti-aliasing: first the visible face per sample, then the colours.</summary>
sealed class CellRasterizer(int size, OrthoProjection projection, FaceShading[] inks)
{
    const int Supersampling = 2, Samples = Supersampling * Supersampling;

    readonly int supersampledSize_ = size * Supersampling;

    /// <summary>Face index per sample, from 1.</summary>
    readonly ushort[] faces_ = new ushort[size * size * Samples];

    /// <summary>
    /// Not cleared between poses: a depth counts only where faces_ holds a face.
    /// </summary>
    readonly float[] depths_ = new float[size * size * Samples];
    readonly Vector3[][] colors_ = new Vector3[inks.Length][];
    Vector3[] points_ = [];

    public void draw(Mesh pose, float yaw)
    {
        Array.Clear(faces_);
        var turn = Matrix4x4.CreateRotationY(yaw);
        // The buffers only grow, so after a larger pose they hold stale entries past the current
        // counts, which must not be read.
        if (points_.Length < pose.Vertices.Length) points_ = new Vector3[pose.Vertices.Length];
        for (int i = 0; i < pose.Vertices.Length; i++)
            points_[i] = projection.project(Vector3.Transform(pose.Vertices[i].Position, turn)) * new Vector3(supersampledSize_, supersampledSize_, 1);
        int count = pose.Triangles.Length / 3;
        for (int ink = 0; ink < inks.Length; ink++)
        {
            if (colors_[ink] is null || colors_[ink].Length < count) colors_[ink] = new Vector3[count];
            for (int face = 0; face < count; face++)
            {
                // The last corner alone gives the colour and normal of the whole face.
                ref readonly var last = ref pose.Vertices[pose.Triangles[face * 3 + 2]];
                colors_[ink][face] = inks[ink].of(last.Color, Vector3.TransformNormal(last.Normal, turn));
            }
        }
        // Numbers start at 1 because 0 marks an empty sample; a ushort leaves room for 65535
        // faces.
        for (int face = 0; face < count; face++)
            fill(points_[pose.Triangles[face * 3]], points_[pose.Triangles[face * 3 + 1]], points_[pose.Triangles[face * 3 + 2]], (ushort)(face + 1));
    }

    /// <summary>Front faces wind clockwise; back faces are culled.</summary>
    void fill(Vector3 a, Vector3 b, Vector3 c, ushort face)
    {
        // Twice the signed area, negative for clockwise with y upwards: (0, 0), (0, 2), (2, 0)
        // gives -4. Leaving at zero also avoids dividing by it below.
        float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (area >= 0) return;
        int left = Math.Max((int)Math.Min(a.X, Math.Min(b.X, c.X)), 0), right = Math.Min((int)Math.Max(a.X, Math.Max(b.X, c.X)), supersampledSize_ - 1);
        int low = Math.Max((int)Math.Min(a.Y, Math.Min(b.Y, c.Y)), 0), high = Math.Min((int)Math.Max(a.Y, Math.Max(b.Y, c.Y)), supersampledSize_ - 1);
        // Barycentric weights change linearly between samples.
        float uStep = (b.Y - c.Y) / area, vStep = (c.Y - a.Y) / area;
        for (int y = low; y <= high; y++)
        {
            // Weights of a and b at the centre of the row's first sample; the negative area makes
            // them positive inside. In the triangle above, sample (0.5, 0.5) gets u = 0.5 and v =
            // 0.25, which leaves 0.25 for c. Starting afresh in each row keeps the rounding of the
            // steps from adding up over the cell.
            float u = ((c.X - b.X) * (y + 0.5f - b.Y) - (c.Y - b.Y) * (left + 0.5f - b.X)) / area;
            float v = ((a.X - c.X) * (y + 0.5f - c.Y) - (a.Y - c.Y) * (left + 0.5f - c.X)) / area;
            for (int at = y * supersampledSize_ + left; at <= y * supersampledSize_ + right; at++, u += uStep, v += vStep)
            {
                float w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0) continue;
                float depth = a.Z * u + b.Z * v + c.Z * w;
                // The nearer face wins, and at equal depth the one drawn first stays.
                if (faces_[at] != 0 && depth >= depths_[at]) continue;
                (depths_[at], faces_[at]) = (depth, face);
            }
        }
    }

    /// <summary>The position is relative to the sheet's lower left; rows are stored top first.</summary>
    public void copyTo(Texture sheet, int ink, int left, int low)
    {
        var colors = colors_[ink];
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                var sum = Vector4.Zero;
                for (int i = 0; i < Samples; i++)
                    if (faces_[(y * Supersampling + i / Supersampling) * supersampledSize_ + x * Supersampling + i % Supersampling] is > 0 and var face)
                        sum += new Vector4(colors[face - 1], 1);
                if (sum.W == 0) continue;
                // Divides by all samples, not just the covered ones, so colour fades along with
                // alpha at edges: 3 of 4 samples in full white give 191 in all four channels.
                sum *= 255f / Samples;
                int at = ((sheet.Height - 1 - low - y) * sheet.Width + left + x) * 4;
                for (int i = 0; i < 4; i++) sheet.Pixels[at + i] = (byte)(sum[i] + 0.5f);
            }
    }
}
