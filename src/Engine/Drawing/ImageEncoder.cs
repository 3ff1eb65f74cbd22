using SkiaSharp;

namespace Banners.Engine;

/// <summary>Writes image files. Pixels are RGBA, top row first.</summary>
public static class ImageEncoder
{
    public static byte[] Png(int width, int height, byte[] pixels, bool isPremultiplied = false) =>
        Encode(width, height, pixels, isPremultiplied ? SKAlphaType.Premul : SKAlphaType.Unpremul, picture => picture.Encode(SKEncodedImageFormat.Png, 100));

    /// <summary>A fifth smaller than PNG, and as quick to read. Pixels are premultiplied.</summary>
    /// <param name="isPainting">Loses details that nobody sees in a painting, and is then a sixth of the size.</param>
    public static byte[] WebP(int width, int height, ReadOnlySpan<byte> pixels, bool isPainting)
    {
        var options = isPainting ? new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 90) : new(SKWebpEncoderCompression.Lossless, 100);
        return Encode(width, height, pixels, SKAlphaType.Premul, picture => picture.Encode(options));
    }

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
