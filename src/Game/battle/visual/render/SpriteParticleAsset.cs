namespace Banners.MassiveRender;

/// <summary>Definition of a single-sprite particle over its lifetime; the sprite may be a flipbook.</summary>
public sealed class SpriteParticleAsset : IAsset
{
    public enum BlendMode { Add, Multiply, AlphaBlend }

    /// <summary>KeepForEver holds the end of an animation of up to a second; of a longer one it repeats what follows the first second.</summary>
    public enum WrapMode { Once, KeepForEver, Loop, PingPong }

    /// <summary>To the camera, along its direction, upright, or flat on the ground.</summary>
    public enum RenderMode { Billboard, AlignDir, AlignY, FaceY }

    public string Name { get; init; } = "";
    public Texture? texture { get; init; }
    public BlendMode blendMode { get; init; } = BlendMode.AlphaBlend;

    /// <summary>The longest random delay.</summary>
    public float warmUp { get; init; }

    /// <summary>Flipbook duration in seconds; without it the whole texture is shown static.</summary>
    public float animLength { get; init; }

    public WrapMode wrapMode { get; init; }
    public int columns { get; init; } = 1;
    public int rows { get; init; } = 1;
    public float width { get; init; } = 1;
    public Curve? widthCurve { get; init; }
    public float height { get; init; } = 1;
    public Curve? heightCurve { get; init; }
    public Curve? scaleCurve { get; init; }
    public float randScaleMin { get; init; } = 1;
    public float randScaleMax { get; init; } = 1;
    public RenderMode renderMode { get; init; }
    public Gradient? gradient { get; init; }
    public Vector3 offset { get; init; }

    /// <summary>A cutscene darkens it with the field, instead of showing it in full light with the armies.</summary>
    public bool isOfField { get; init; }
}
