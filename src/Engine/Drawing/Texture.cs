namespace Banners.Engine;

/// <summary>An image in memory: 8-bit premultiplied RGBA, top row first.</summary>
public class Texture(string name, int width, int height) : DeviceObject, IAsset
{
    public string Name => name;
    public int Width { get; protected set; } = width;
    public int Height { get; protected set; } = height;

    /// <summary>Empty for textures that only the device fills.</summary>
    public byte[] Pixels { get; init; } = new byte[width * height * 4];

    public bool IsSmooth { get; init; } = true;

    /// <summary>Wrap mode: repeat instead of clamp.</summary>
    public bool IsTiled { get; init; }

    /// <summary>Mipmaps prevent flicker in the distance.</summary>
    public bool HasMipmaps { get; init; }
}
