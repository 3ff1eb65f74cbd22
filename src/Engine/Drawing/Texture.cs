namespace Banners.Engine;

/// <summary>
/// A picture in memory, 8 bits each of red, green, blue and opacity (premultiplied), top row first.
/// </summary>
public class Texture(string name, int width, int height) : DeviceObject, IAsset
{
    public string Name => name;
    public int Width { get; protected set; } = width;
    public int Height { get; protected set; } = height;

    /// <summary>Empty for textures that only the device fills.</summary>
    public byte[] Pixels { get; init; } = new byte[width * height * 4];

    public bool IsSmooth { get; init; } = true;

    /// <summary>Goes on beyond its edges instead of repeating the last pixel.</summary>
    public bool IsTiled { get; init; }

    /// <summary>Keeps smaller versions, so that it does not flicker in the distance.</summary>
    public bool HasMipmaps { get; init; }
}

/// <summary>A part of a texture, with the borders (left, bottom, right, top in pixels) that stay whole when it is stretched.</summary>
public sealed record Sprite(string Name, Texture Texture, float X, float Y, float Width, float Height) : IAsset
{
    public Vector4 Border { get; init; }

    /// <summary>Design units for a pixel: sprites are drawn at twice the design size so that large screens stay sharp.</summary>
    public float Scale { get; init; } = 1;
}
