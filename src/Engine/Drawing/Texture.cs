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
