namespace Banners.Engine;

/// <summary>A region of a texture, in pixels from its top left.</summary>
public sealed record Sprite(string Name, Texture Texture, float X, float Y, float Width, float Height) : IAsset
{
    /// <summary>Nine-slice border widths (left, bottom, right, top in pixels).</summary>
    public Vector4 Border { get; init; }

    /// <summary>The pixels at each side that hold shadows or glows extending beyond the displayed rectangle.</summary>
    public float Overhang { get; init; }

    /// <summary>Tiles the middle instead of stretching it.</summary>
    public bool RepeatsMiddle { get; init; }

    /// <summary>Its size in design units.</summary>
    public Vector2 NaturalSize => new Vector2(Width - Overhang * 2, Height - Overhang * 2) * Scale;

    /// <summary>Design units for a pixel: sprites are drawn at twice the design size so that large screens stay sharp.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>Its UV rectangle, from the texture's top left.</summary>
    internal Area Uv => new(X / Texture.Width, Y / Texture.Height, Width / Texture.Width, Height / Texture.Height);

    /// <summary>The whole of a texture, made at run time or loaded.</summary>
    public static Sprite Of(Texture texture) => new(texture.Name, texture, 0, 0, texture.Width, texture.Height);
}
