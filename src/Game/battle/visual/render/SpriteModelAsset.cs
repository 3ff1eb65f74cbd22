namespace Banners.MassiveRender;

/// <summary>Settings for baking a soldier model into sprites and shadows, and the two team colours.</summary>
public sealed class SpriteModelAsset
{
    /// <summary>The model's tint and the sheet's background colour.</summary>
    public readonly record struct Color(Engine.Color color, Engine.Color bgColor);

    /// <summary>Animation samples per second.</summary>
    public int animSampleFreq { get; init; } = 8;

    /// <summary>Pitch of the baking camera, in degrees.</summary>
    public float spriteCamPitch { get; init; } = 45;

    public int spriteDirNum { get; init; } = 6;

    /// <summary>Pixels per world unit.</summary>
    public float spriteRes { get; init; } = 20;

    public Vector3 shadowDir { get; init; } = new(-1, -1, -1);
    public int shadowDirNum { get; init; } = 4;
    public float shadowRes { get; init; } = 10;
    public int shadowSamplePerFrame { get; init; } = 2;
    public float shadowIntensity { get; init; } = 0.4f;

    /// <summary>The attackers' first, then the defenders'.</summary>
    public IReadOnlyList<Color> colors { get; init; } = [];

    /// <summary>Height of the sprite's centre above the ground, and half its size.</summary>
    public float offset { get; init; } = 1;
    public float radius { get; init; } = 1.2f;

    /// <summary>Radius of the sphere in front of the camera within which soldiers are drawn as meshes.</summary>
    public float spriteDistHigh { get; init; } = 15;

    /// <summary>Closer to the camera than this, the mesh looks no larger.</summary>
    public float largestDist { get; init; }
}
