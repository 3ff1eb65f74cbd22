using System.Runtime.InteropServices;
using SkiaSharp;

namespace Banners.Engine;

/// <summary>Encodes screenshots as PNG.</summary>
public static class Png
{
    /// <summary>Pixels are RGBA, top row first.</summary>
    public static byte[] Encode(int width, int height, byte[] pixels, bool isPremultiplied = false)
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, isPremultiplied ? SKAlphaType.Premul : SKAlphaType.Unpremul);
        var pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            using var picture = new SKPixmap(info, pin.AddrOfPinnedObject());
            using var data = picture.Encode(SKEncodedImageFormat.Png, 100)
                ?? throw new InvalidOperationException($"An image of {width} × {height} can't be written as PNG.");
            return data.ToArray();
        }
        finally
        {
            pin.Free();
        }
    }
}
