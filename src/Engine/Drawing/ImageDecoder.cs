using SkiaSharp;

namespace Banners.Engine;

/// <summary>Decodes image files: PNG, JPEG and other formats that players may choose for an avatar.</summary>
public static class ImageDecoder
{
    /// <summary>The largest side of the game's own images.</summary>
    const int LargestSide = 8192;

    /// <summary>Null if the bytes are not an image, or one with a longer side: a small file can claim enough pixels to fill the memory.</summary>
    public static Texture? Decode(string name, byte[] file, int largestSide)
    {
        if (Measure(file, largestSide) is not { } info) return null;
        byte[] pixels = new byte[info.BytesSize];
        return TryDecode(file, info, pixels) ? new(name, info.Width, info.Height) { Pixels = pixels } : null;
    }

    /// <summary>Reads only the header, and leaves the rest until the pixels are needed (<see cref="Texture.Source"/>). For the game's own files.</summary>
    public static Texture? Open(string name, byte[] file)
    {
        if (Measure(file, LargestSide) is not { } info) return null;
        return new(name, info.Width, info.Height) { Source = pixels => Decode(name, file, info.Width, info.Height, pixels) };
    }

    /// <summary>For the game's own files: a damaged one is logged.</summary>
    internal static void Decode(string name, byte[] file, int width, int height, Span<byte> pixels)
    {
        if (!TryDecode(file, InfoOf(width, height), pixels)) Log.Error($"The image '{name}' is damaged.");
    }

    static SKImageInfo InfoOf(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    static unsafe SKImageInfo? Measure(byte[] file, int largestSide)
    {
        fixed (byte* bytes = file)
        {
            using var data = SKData.Create((nint)bytes, file.Length);
            using var codec = SKCodec.Create(data);
            if (codec is null || codec.Info.Width > largestSide || codec.Info.Height > largestSide) return null;
            return InfoOf(codec.Info.Width, codec.Info.Height);
        }
    }

    static unsafe bool TryDecode(byte[] file, SKImageInfo info, Span<byte> pixels)
    {
        fixed (byte* bytes = file, target = pixels)
        {
            using var data = SKData.Create((nint)bytes, file.Length);
            using var codec = SKCodec.Create(data);
            return codec.GetPixels(info, (nint)target) is SKCodecResult.Success or SKCodecResult.IncompleteInput;
        }
    }
}
