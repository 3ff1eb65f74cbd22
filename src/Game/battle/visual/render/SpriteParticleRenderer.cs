/*
 * Keeps the particles of one effect and, at each render, ages them and collects the visible ones
 * as quads for a single draw. addParticle starts a particle's clock, and add works out its quad
 * from the asset's render mode, curves and flipbook. Time passes only inside render, so it should
 * run once per frame.
 */
namespace Banners.MassiveRender;

/// <summary>Draws all particles of one effect in one batch.</summary>
public sealed class SpriteParticleRenderer
{
    readonly List<SpriteParticle> particles_ = [];
    readonly QuadMesh quads_ = new();
    readonly Material mat_;

    public SpriteParticleAsset asset { get; }

    public SpriteParticleRenderer(SpriteParticleAsset a)
    {
        asset = a;
        var blend = a.blendMode switch
        {
            SpriteParticleAsset.BlendMode.Add => BlendMode.Add,
            SpriteParticleAsset.BlendMode.Multiply => BlendMode.Multiply,
            _ => BlendMode.Alpha,
        };
        mat_ = new(blend is BlendMode.Add ? "spark" : "glow") { Blend = blend, IsTwoSided = true, Texture = a.texture };
    }

    public int count => particles_.Count;

    /// <summary>
    /// Resets the clock, so a used particle can be added again, but leaves pos and dir to the
    /// caller. A particle added twice would also age twice as fast.
    /// </summary>
    public void addParticle(SpriteParticle p)
    {
        var random = Client.Current.Random;
        p.animTime = 0;
        p.animDir = 1;
        p.show = true;
        p.isDead = false;
        p.warmUp = asset.warmUp > 0 ? random.between(0, asset.warmUp) : 0;
        p.randScale = random.between(asset.randScaleMin, asset.randScaleMax);
        particles_.Add(p);
    }

    public void removeParticle(SpriteParticle p) => particles_.Remove(p);

    public void render(float deltaTime, int layer, Camera cam)
    {
        if (particles_.Count == 0) return;
        quads_.prepare(particles_.Count);
        Vector3 forward = cam.Forward, right = cam.Right, up = cam.Up;
        foreach (var p in particles_)
        {
            // Hidden and delayed particles must age too, or their delay would not end.
            p.advance(deltaTime, asset);
            if (p is { warmUp: <= 0, isDead: false, show: true }) add(p, forward, right, up);
        }
        quads_.flush(mat_, asset.isOfField ? Layers.Default : layer);
    }

    void add(SpriteParticle p, Vector3 forward, Vector3 right, Vector3 up)
    {
        // For AlignDir the length of dir stretches the height alone; for FaceY its level part
        // scales both sides.
        var (tall, side) = asset.renderMode switch
        {
            SpriteParticleAsset.RenderMode.AlignDir => (p.dir, Vector3.Cross(forward, p.dir).normalized()),
            SpriteParticleAsset.RenderMode.AlignY => (Vector3.UnitY, -right),
            SpriteParticleAsset.RenderMode.FaceY => (p.dir with { Y = 0 }, new(-p.dir.Z, 0, p.dir.X)),
            _ => (up, -right),
        };
        // Halved because tall and side reach from the centre to the edges.
        float t = asset.animLength > 0 ? p.animTime / asset.animLength : 0, scale = (asset.scaleCurve?.At(t) ?? 1) * p.randScale / 2;
        tall *= asset.height * (asset.heightCurve?.At(t) ?? 1) * scale;
        side *= asset.width * (asset.widthCurve?.At(t) ?? 1) * scale;
        // Cells count from the top left, while v runs upwards. With 4 columns, 2 rows and t = 0.7
        // the cell is 5: column 1 of the lower row, so low is (0.25, 0). At t = 1 the product is
        // 8, and the limit keeps the last cell, 7.
        int cells = asset.columns * asset.rows, cell = Math.Min((int)(t * cells), cells - 1);
        var size = asset.animLength > 0 ? new Vector2(1f / asset.columns, 1f / asset.rows) : Vector2.One;
        var low = new Vector2(cell % asset.columns * size.X, 1 - (cell / asset.columns + 1) * size.Y);
        var center = p.pos + asset.offset;
        var color = asset.animLength > 0 && asset.gradient is { } gradient ? gradient.At(t).Packed : uint.MaxValue;
        quads_.add(center + side - tall, center + side + tall, center - side + tall, center - side - tall, low, low + size, color);
    }
}
