namespace Banners.Engine;

/// <summary>
/// A picture in memory, 8 bits each of red, green, blue and opacity (premultiplied), top row first. The graphics device
/// takes it over when it first draws it, and again after <see cref="Changed"/>.
/// </summary>
public class Texture(string name, int width, int height) : IAsset
{
    public string Name => name;
    public int Width { get; protected set; } = width;
    public int Height { get; protected set; } = height;

    /// <summary>Empty for textures that only the device fills.</summary>
    public byte[] Pixels { get; init; } = new byte[width * height * 4];

    public bool IsSmooth { get; init; } = true;

    /// <summary>Counts the changes; the device compares it with what it holds.</summary>
    public int Version { get; private set; } = 1;

    public void Changed() => Version++;
}
