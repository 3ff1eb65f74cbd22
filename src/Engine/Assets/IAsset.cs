namespace Banners.Engine;

/// <summary>An image, sound, style, curve or the like: loaded by path, immutable and shared.</summary>
public interface IAsset
{
    string Name { get; }
}
