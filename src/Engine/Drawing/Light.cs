namespace Banners.Engine;

/// <summary>Scene lighting: a directional sun, ambient light from sky and ground, and distance fog. Its values convey time of day and weather.</summary>
public sealed class Light
{
    /// <summary>The direction in which the sunlight travels.</summary>
    public Vector3 Direction { get; set; } = Vector3.Normalize(new(0.5f, -0.9f, 0.35f));
    public Color Sun { get; set; } = new(0.5f, 0.48f, 0.42f);
    public Color Sky { get; set; } = new(0.62f, 0.62f, 0.64f);
    public Color Ground { get; set; } = new(0.52f, 0.47f, 0.42f);

    /// <summary>The darkness of ground shadows (0 for none) and the height of that ground. Shadows are drawn only on the screen target.</summary>
    public float Shadow { get; set; }
    public float ShadowHeight { get; set; } = 0.01f;

    public Color Fog { get; set; } = new(0.86f, 0.74f, 0.58f);
    public float FogStart { get; set; } = 40;
    public float FogEnd { get; set; } = 200;

    /// <summary>The fog density at its far end, 0 for none.</summary>
    public float FogStrength { get; set; }
}
