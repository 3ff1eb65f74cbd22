namespace Banners.Engine;

/// <summary>A render target for cameras, usable like any texture, in UI images too.</summary>
public sealed class RenderTexture : Texture
{
    public RenderTexture(string name, int width, int height, bool keepsDepth = false) : base(name, width, height)
    {
        Pixels = [];
        if (keepsDepth) Depth = new Texture($"{name} depth", width, height) { Pixels = [], IsSmooth = false };
    }

    /// <summary>The depth buffer (0 near, 1 far), for effects that ask for it.</summary>
    public Texture? Depth { get; }

    /// <summary>Copies what has been drawn into an ordinary texture, which outlives this one.</summary>
    public Texture Read(string name, bool isSmooth = true, bool hasMipmaps = false) => new(name, Width, Height)
    {
        Pixels = World.Current.Device.Read(this), IsSmooth = isSmooth, HasMipmaps = hasMipmaps,
    };

    /// <summary>Frees the device's memory at once instead of when the texture is collected.</summary>
    public void Release() => World.Current.Device.Release(this);
}
