namespace Banners.Engine;

/// <summary>The graphics card, as reports name it. Its memory is 0 where the driver does not tell.</summary>
public sealed record GraphicsCard(string Name, string Vendor, int MemoryMegabytes, int MaxTextureSize);
