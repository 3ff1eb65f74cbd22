namespace Banners.Engine;

/// <summary>The ways in which a sprite fills a rectangle.</summary>
static class Shapes
{
    const int MaxTiles = 2048;

    /// <summary>Nine quads: corners as they are, sides and middle stretched. Too small a rectangle shrinks the corners.</summary>
    public static void AddSliced(Quads quads, Sprite s, Area box, uint color)
    {
        var b = s.Border;
        var uv = s.Uv;
        float fit = Math.Min(1, Math.Min(box.Width / Math.Max(1e-3f, (b.X + b.Z) * s.Scale), box.Height / Math.Max(1e-3f, (b.Y + b.W) * s.Scale))) * s.Scale;
        var size = new Vector2(s.Texture.Width, s.Texture.Height);
        ReadOnlySpan<float> x = [box.X, box.X + b.X * fit, box.Right - b.Z * fit, box.Right];
        ReadOnlySpan<float> y = [box.Y, box.Y + b.Y * fit, box.Top - b.W * fit, box.Top];
        ReadOnlySpan<float> u = [uv.X, uv.X + b.X / size.X, uv.Right - b.Z / size.X, uv.Right];
        ReadOnlySpan<float> v = [uv.Top, uv.Top - b.Y / size.Y, uv.Y + b.W / size.Y, uv.Y];
        int across = s.RepeatsMiddle ? Times(x[2] - x[1], (s.Width - b.X - b.Z) * s.Scale) : 1,
            up = s.RepeatsMiddle ? Times(y[2] - y[1], (s.Height - b.Y - b.W) * s.Scale) : 1;
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
                if (x[column + 1] > x[column] && y[row + 1] > y[row])
                    Repeat(column == 1 ? across : 1, row == 1 ? up : 1, new(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]),
                        new(u[column], v[row + 1], u[column + 1] - u[column], v[row] - v[row + 1]));

        void Repeat(int across, int up, Area part, Area uv)
        {
            var size = new Vector2(part.Width / across, part.Height / up);
            for (int j = 0; j < up; j++)
                for (int i = 0; i < across; i++) quads.Add(s.Texture, new(part.X + size.X * i, part.Y + size.Y * j, size.X, size.Y), uv, color);
        }

        static int Times(float room, float length) => length > 0 ? (int)Math.Clamp(MathF.Round(room / length), 1, 64) : 1;
    }

    /// <summary>From the bottom left on; the last column and row are cut off.</summary>
    public static void AddTiled(Quads quads, Sprite s, Area box, uint color)
    {
        var tile = new Vector2(s.Width, s.Height) * s.Scale;
        if (tile.X <= 0 || tile.Y <= 0 || box.Width / tile.X * (box.Height / tile.Y) > MaxTiles)
        {
            quads.Add(s.Texture, box, s.Uv, color);
            return;
        }
        for (float y = 0; y < box.Height; y += tile.Y)
            for (float x = 0; x < box.Width; x += tile.X)
            {
                float w = Math.Min(tile.X, box.Width - x), h = Math.Min(tile.Y, box.Height - y), shownY = s.Uv.Height * h / tile.Y;
                quads.Add(s.Texture, new(box.X + x, box.Y + y, w, h), new(s.Uv.X, s.Uv.Top - shownY, s.Uv.Width * w / tile.X, shownY), color);
            }
    }

    /// <summary>Radial fill: the sector of a stretched sprite, clockwise from the top.</summary>
    public static void AddRadial(Quads quads, Sprite? s, Area box, uint color, float share, bool isReversed)
    {
        ReadOnlySpan<Vector2> corners = [new(1, 1), new(1, 0), new(0, 0), new(0, 1)];
        Span<Vector2> rim = stackalloc Vector2[7];
        int n = 0;
        rim[n++] = new(0.5f, 1);
        for (int i = 0; i < 4 && share > (i * 2 + 1) / 8f; i++) rim[n++] = corners[i];
        rim[n++] = Rim(share);
        for (int i = 0; i + 1 < n; i += 2)
        {
            var quad = quads.Add(s?.Texture);
            ReadOnlySpan<Vector2> points = [new(0.5f, 0.5f), rim[i], rim[i + 1], rim[Math.Min(i + 2, n - 1)]];
            for (int k = 0; k < 4; k++)
            {
                var p = isReversed ? points[k] with { X = 1 - points[k].X } : points[k];
                var uv = s?.Uv ?? default;
                quad[k] = new() { Position = new(box.Min + p * box.Size, 0), Uv = new(uv.X + p.X * uv.Width, uv.Top - p.Y * uv.Height), Color = color };
            }
        }
    }

    /// <summary>Where the sector's edge meets the border of the unit square.</summary>
    static Vector2 Rim(float share)
    {
        var hand = new Vector2(MathF.Sin(share * MathF.Tau), MathF.Cos(share * MathF.Tau));
        return new Vector2(0.5f) + hand / Math.Max(Math.Abs(hand.X), Math.Abs(hand.Y)) / 2;
    }
}
