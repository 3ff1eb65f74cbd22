namespace Banners.MassiveRender;

/// <summary>
/// Draws the poses of a figure into a sheet, in the light of the scene. It needs no graphics device: a thousand small
/// pictures are too many to fetch back from one, and few enough to draw by hand.
/// </summary>
static class SheetPainter
{
    public static Texture sprites(VertexAnimationAsset asset, SpriteModelAsset settings, int colorId, Sheet sheet)
    {
        var (sin, cos) = MathF.SinCos(settings.spriteCamPitch * MathF.PI / 180);
        var lens = new Lens(new(0, settings.offset, 0), new(0, -sin, cos), settings.radius);
        var ink = new TriangleInk(World.Current.Stage.Light, settings.colors[colorId].color);
        return paint($"{asset.name} {colorId}", asset, sheet, lens, ink);
    }

    public static Texture shadows(VertexAnimationAsset asset, SpriteModelAsset settings, Sheet sheet)
    {
        var lens = new Lens(new(0, settings.offset, 0), Vector3.Normalize(settings.shadowDir), settings.radius);
        return paint($"{asset.name} shadow", asset, sheet, lens, null);
    }

    static Texture paint(string name, VertexAnimationAsset asset, Sheet sheet, Lens lens, TriangleInk? ink)
    {
        var texture = new Texture(name, sheet.size, sheet.size);
        var cells = new List<(Mesh pose, int direction, (int x, int y) cell)>();
        for (int s = 0; s < sheet.sequences.Length; s++)
            for (int f = 0; f < sheet.sequences[s].Count; f++)
                for (int d = 0; d < sheet.directions; d++) cells.Add((asset.sequences[s].frames[sheet.sequences[s][f]], d, sheet.cell(s, f, d)));
        Parallel.ForEach(cells, () => new CellPainter(sheet.frameSize, lens, ink), (cell, _, painter) =>
        {
            painter.draw(cell.pose, cell.direction * MathF.Tau / sheet.directions);
            painter.copyTo(texture, cell.cell.x, cell.cell.y);
            return painter;
        }, _ => { });
        return texture;
    }
}

/// <summary>A view without perspective onto a square around a point.</summary>
readonly struct Lens(Vector3 center, Vector3 forward, float radius)
{
    readonly Vector3 right_ = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));

    /// <summary>Across and up from 0 to 1 over the square, and how far away.</summary>
    public Vector3 see(Vector3 point)
    {
        var p = point - center;
        return new((Vector3.Dot(p, right_) / radius + 1) / 2, (Vector3.Dot(p, Vector3.Cross(forward, right_)) / radius + 1) / 2, Vector3.Dot(p, forward));
    }
}

/// <summary>What a flat face looks like in a light, as the shader of solid figures works it out.</summary>
sealed class TriangleInk(Light light, Color tint)
{
    readonly Vector3 sun_ = Rgb(light.Sun), sky_ = Rgb(light.Sky), ground_ = Rgb(light.Ground), tint_ = Rgb(tint), direction_ = light.Direction;

    static Vector3 Rgb(Color c) => new(c.R, c.G, c.B);

    public Vector4 of(in Vertex vertex, Vector3 normal)
    {
        uint c = vertex.Color;
        var color = new Vector3(c & 255, c >> 8 & 255, c >> 16 & 255) / 255;
        var lit = Vector3.Lerp(ground_, sky_, normal.Y / 2 + 0.5f) + sun_ * Math.Max(-Vector3.Dot(normal, direction_), 0);
        return new(Vector3.Min(color * Vector3.Lerp(Vector3.One, tint_, (c >> 24) / 255f) * lit, Vector3.One), 1);
    }
}

/// <summary>Draws one pose at a time, finer than it is kept, so that edges become soft.</summary>
sealed class CellPainter(int size, Lens lens, TriangleInk? ink)
{
    const int Fineness = 3;

    readonly int fine_ = size * Fineness;
    readonly Vector4[] colors_ = new Vector4[size * size * Fineness * Fineness];
    readonly float[] depths_ = new float[size * size * Fineness * Fineness];
    Vector3[] points_ = [];

    public void draw(Mesh pose, float yaw)
    {
        Array.Clear(colors_);
        Array.Fill(depths_, float.MaxValue);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw);
        if (points_.Length < pose.Vertices.Length) points_ = new Vector3[pose.Vertices.Length];
        for (int i = 0; i < pose.Vertices.Length; i++) points_[i] = lens.see(Vector3.Transform(pose.Vertices[i].Position, turn)) * new Vector3(fine_, fine_, 1);
        for (int i = 0; i < pose.Triangles.Length; i += 3)
        {
            ref readonly var last = ref pose.Vertices[pose.Triangles[i + 2]];
            var color = ink?.of(last, Vector3.Transform(last.Normal, turn)) ?? Vector4.UnitW;
            fill(points_[pose.Triangles[i]], points_[pose.Triangles[i + 1]], points_[pose.Triangles[i + 2]], color);
        }
    }

    /// <summary>Fronts run clockwise; backs are left out.</summary>
    void fill(Vector3 a, Vector3 b, Vector3 c, Vector4 color)
    {
        float area = edge(a, b, c.X, c.Y);
        if (area >= 0) return;
        int left = Math.Max((int)Math.Min(a.X, Math.Min(b.X, c.X)), 0), right = Math.Min((int)Math.Max(a.X, Math.Max(b.X, c.X)), fine_ - 1);
        int low = Math.Max((int)Math.Min(a.Y, Math.Min(b.Y, c.Y)), 0), high = Math.Min((int)Math.Max(a.Y, Math.Max(b.Y, c.Y)), fine_ - 1);
        for (int y = low; y <= high; y++)
            for (int x = left; x <= right; x++)
            {
                float u = edge(b, c, x + 0.5f, y + 0.5f) / area, v = edge(c, a, x + 0.5f, y + 0.5f) / area, w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0) continue;
                float depth = a.Z * u + b.Z * v + c.Z * w;
                int at = y * fine_ + x;
                if (depth >= depths_[at]) continue;
                (depths_[at], colors_[at]) = (depth, color);
            }
    }

    static float edge(Vector3 a, Vector3 b, float x, float y) => (b.X - a.X) * (y - a.Y) - (b.Y - a.Y) * (x - a.X);

    /// <summary>The place is counted from the sheet's lower left; its first row in memory is the highest.</summary>
    public void copyTo(Texture sheet, int left, int low)
    {
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                var sum = Vector4.Zero;
                for (int i = 0; i < Fineness * Fineness; i++) sum += colors_[(y * Fineness + i / Fineness) * fine_ + x * Fineness + i % Fineness];
                sum *= 255f / (Fineness * Fineness);
                int at = ((sheet.Height - 1 - low - y) * sheet.Width + left + x) * 4;
                for (int i = 0; i < 4; i++) sheet.Pixels[at + i] = (byte)(sum[i] + 0.5f);
            }
    }
}
