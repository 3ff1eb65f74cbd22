using SkiaSharp;

namespace Banners.Engine;

/// <summary>Writes image files without loss. Pixels are RGBA, top row first.</summary>
public static class ImageEncoder
{
    public static byte[] Png(int width, int height, byte[] pixels, bool isPremultiplied = false) =>
        Encode(width, height, pixels, isPremultiplied ? SKAlphaType.Premul : SKAlphaType.Unpremul, picture => picture.Encode(SKEncodedImageFormat.Png, 100));

    /// <summary>A fifth smaller than PNG, and as quick to read. Pixels are premultiplied.</summary>
    public static byte[] WebP(int width, int height, ReadOnlySpan<byte> pixels) =>
        Encode(width, height, pixels, SKAlphaType.Premul, picture => picture.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 100)));

    static unsafe byte[] Encode(int width, int height, ReadOnlySpan<byte> pixels, SKAlphaType alpha, Func<SKPixmap, SKData?> encode)
    {
        fixed (byte* start = pixels)
        {
            using var picture = new SKPixmap(new SKImageInfo(width, height, SKColorType.Rgba8888, alpha), (nint)start);
            using var data = encode(picture) ?? throw new InvalidOperationException($"An image of {width} × {height} can't be written.");
            return data.ToArray();
        }
    }
}
