namespace Banners.Engine;

/// <summary>A picture, sound, style, curve…: loaded by path, never changed, and shared by all who use it.</summary>
public interface IAsset
{
    string Name { get; }
}
