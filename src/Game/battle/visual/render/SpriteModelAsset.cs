namespace Banners.MassiveRender;

/// <summary>How a soldier's figure is turned into pictures and shadows, and the colours of the two sides.</summary>
public sealed class SpriteModelAsset
{
    /// <summary>The tint of the model, and what stands behind it in its sheet.</summary>
    public readonly record struct Color(Engine.Color color, Engine.Color bgColor);

    /// <summary>Poses for a second of movement.</summary>
    public int animSampleFreq { get; init; } = 8;

    /// <summary>The height from which the pictures are taken, in degrees.</summary>
    public float spriteCamPitch { get; init; } = 45;

    public int spriteDirNum { get; init; } = 6;

    /// <summary>Pixels for a unit of the world.</summary>
    public float spriteRes { get; init; } = 20;

    public Vector3 shadowDir { get; init; } = new(-1, -1, -1);
    public int shadowDirNum { get; init; } = 4;
    public float shadowRes { get; init; } = 10;
    public int shadowSamplePerFrame { get; init; } = 2;
    public float shadowIntensity { get; init; } = 0.4f;

    /// <summary>The attackers' first, then the defenders'.</summary>
    public IReadOnlyList<Color> colors { get; init; } = [];

    /// <summary>The middle of a picture above the ground, and half its side.</summary>
    public float offset { get; init; } = 1;
    public float radius { get; init; } = 1.2f;

    /// <summary>The radius of the ball before the camera in which soldiers are solid.</summary>
    public float spriteDistHigh { get; init; } = 15;
}
