namespace Banners.Engine;

/// <summary>UI particles on the wind, such as petals or sparks. Each crosses the rectangle repeatedly on its own path.</summary>
public sealed class UiParticles : Graphic
{
    public Sprite? Sprite { get; set; }
    public int Count { get; set; } = 20;
    public float ParticleSize { get; set; } = 12;

    /// <summary>Units a second.</summary>
    public Vector2 Wind { get; set; } = new(40, -30);

    public float Sway { get; set; } = 24;

    protected internal override void Update() => MarkDirty();

    protected override void Build(Quads quads)
    {
        if (Sprite is not { } picture) return;
        var area = Rect.Area;
        double time = World.Clock.RealTime;
        for (int i = 0; i < Count; i++)
        {
            // Irrational steps such as the golden ratio spread the particles evenly.
            float a = i * 0.618034f % 1, b = i * 0.754878f % 1, c = i * 0.569840f % 1, pace = 0.6f + 0.8f * c;
            var at = new Vector2(Wrap(a + Wind.X * pace * time / area.Width), Wrap(b + Wind.Y * pace * time / area.Height));
            var middle = area.Min + at * area.Size + new Vector2(MathF.Sin((float)(time * pace % Math.Tau) + i) * Sway, 0);
            float edge = Math.Min(at.Y, 1 - at.Y) * 8, size = ParticleSize * (0.5f + c);
            var (sin, cos) = MathF.SinCos((float)(time * (c - 0.5f) * 2 % Math.Tau) + i);
            Put(quads.Add(picture.Texture), middle, new Vector2(cos, sin) * size / 2, picture.Uv, Color.WithAlpha(Color.A * Math.Min(edge, 1)).Packed);
        }
    }

    static float Wrap(double share) => (float)(share - Math.Floor(share));

    static void Put(Span<UiVertex> corners, Vector2 middle, Vector2 x, Area uv, uint color)
    {
        var y = new Vector2(-x.Y, x.X) * 0.7f;
        corners[0] = new() { Position = new(middle - x - y, 0), Uv = new(uv.X, uv.Top), Color = color };
        corners[1] = new() { Position = new(middle - x + y, 0), Uv = new(uv.X, uv.Y), Color = color };
        corners[2] = new() { Position = new(middle + x + y, 0), Uv = new(uv.Right, uv.Y), Color = color };
        corners[3] = new() { Position = new(middle + x - y, 0), Uv = new(uv.Right, uv.Top), Color = color };
    }
}
