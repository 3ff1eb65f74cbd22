/*
 * Adds a glow to a camera's picture in two stages. While enabled, it keeps effect_ among the
 * camera's Effects and handles the Finished event, where ExtractAndBlur filters the frame into a
 * small buffer and blurs it. The camera raises Finished before it applies its effects, so the
 * light is ready when effect_ samples it.
 */
namespace Banners.Engine;

/// <summary>Bloom post-processing effect. Belongs on a camera's object.</summary>
public sealed class Bloom : Component
{
    /// <summary>The fixed height of the blur buffer, so that the glow is equally wide at every resolution.</summary>
    const int LightHeight = 108;

    readonly Material brightPass_ = new("bloom-bright"), blur_ = new("bloom-blur"), effect_ = new("bloom");
    RenderTexture? light_, other_;
    Camera? camera_;

    /// <summary>The brightness threshold.</summary>
    public float Threshold { get; set; } = 0.82f;
    public float Intensity { get; set; } = 0.4f;

    protected internal override void Enabled()
    {
        camera_ = Object.Get<Camera>();
        if (camera_ == null) return;
        camera_.Effects.Add(effect_);
        camera_.Finished += ExtractAndBlur;
    }

    protected internal override void Disabled()
    {
        if (camera_ == null) return;
        camera_.Effects.Remove(effect_);
        camera_.Finished -= ExtractAndBlur;
    }

    void ExtractAndBlur(RenderTexture picture)
    {
        var device = World.Device;
        // Keeps the picture's proportions: 1920 by 1080 gives 192 by 108. A very narrow picture
        // still gets a width of 1.
        int width = Math.Max(1, picture.Width * LightHeight / picture.Height), height = LightHeight;
        if (light_ is null || (light_.Width, light_.Height) != (width, height))
        {
            // Releases both buffers of the former size before their fields are overwritten.
            Destroyed();
            light_ = new("bloom", width, height);
            other_ = new("bloom", width, height);
        }
        brightPass_.Set("threshold", Threshold);
        device.Apply(brightPass_, picture, light_);
        Spread(Vector2.UnitX, light_, other_!);
        // The second pass writes back into light_, which therefore holds the finished blur.
        Spread(Vector2.UnitY, other_!, light_);
        effect_.Set("intensity", Intensity);
        effect_.Textures["light"] = light_;

        void Spread(Vector2 direction, RenderTexture from, RenderTexture to)
        {
            blur_.Vectors["direction"] = new(direction, 0, 0);
            device.Apply(blur_, from, to);
        }
    }

    protected internal override void Destroyed()
    {
        light_?.Release();
        other_?.Release();
    }
}
