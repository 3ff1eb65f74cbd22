namespace Banners.Engine;

/// <summary>The graphics card, as reports name it. Its memory is 0 if the driver does not tell.</summary>
public sealed record GraphicsCard(string Name, string Vendor, int MemoryMegabytes, int MaxTextureSize)
{
    static readonly string[] softwareRenderers_ = ["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render"];

    /// <summary>True for a software renderer.</summary>
    public bool IsSoftware => Array.Exists(softwareRenderers_, name => Name.Contains(name, StringComparison.OrdinalIgnoreCase));
}
