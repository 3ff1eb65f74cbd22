namespace Banners.Engine;

public sealed partial class Camera
{
    const int MaxSupersampledPixels = 1920 * 1200;

    RenderTexture? drawn_, changed_;

    /// <summary>Post-processing shaders, applied in order. Each samples the frame as 'picture' and the depth buffer as 'depth'.</summary>
    public List<Material> Effects { get; } = [];

    /// <summary>Raised with the rendered frame before post-processing.</summary>
    public event Action<RenderTexture>? Finished;

    void DrawWithEffects()
    {
        var device = World.Device;
        var (width, height) = Target is { } t ? (t.Width, t.Height) : (device.Width, device.Height);
        // A texture lacks the window's multisampling, so edges are smoothed by drawing twice as large.
        if (width * height <= MaxSupersampledPixels) (width, height) = (width * 2, height * 2);
        if (drawn_ is null || drawn_.Width != width || drawn_.Height != height)
        {
            Destroyed();
            drawn_ = new RenderTexture($"{Name} drawn", width, height, keepsDepth: true);
            changed_ = new RenderTexture($"{Name} changed", width, height);
        }
        World.Stage.Draw(this, drawn_);
        Finished?.Invoke(drawn_);
        var (from, to) = (drawn_, changed_!);
        for (int i = 0; i < Effects.Count; i++)
        {
            Effects[i].Textures["depth"] = drawn_.Depth!;
            Effects[i].Vectors["range"] = new(Near, Far, 0, 0);
            device.Apply(Effects[i], from, i == Effects.Count - 1 ? Target : to);
            (from, to) = (to, from);
        }
    }

    protected internal override void Destroyed()
    {
        drawn_?.Release();
        changed_?.Release();
    }
}
