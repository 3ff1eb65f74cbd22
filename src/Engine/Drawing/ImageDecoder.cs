using SkiaSharp;

namespace Banners.Engine;

/// <summary>Decodes image files: PNG, JPEG and other formats that players may choose for an avatar.</summary>
public static class ImageDecoder
{
    /// <summary>Null if the bytes are not an image, or an unreasonably large one.</summary>
    public static Texture? Decode(string name, byte[] file)
    {
        const int largest = 8192;
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null || codec.Info.Width > largest || codec.Info.Height > largest) return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        byte[] pixels = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* p = pixels)
                if (codec.GetPixels(info, (nint)p) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) return null;
        }
        return new(name, info.Width, info.Height) { Pixels = pixels };
    }
}
