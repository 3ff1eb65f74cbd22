using SkiaSharp;

namespace Banners;

/// <summary>Finds and crops the image files from which a portrait is chosen. Slow, and safe on any thread.</summary>
static class PortraitFiles
{
    const int Size = 128, MaxListed = 300, FolderDepth = 3;

    static readonly string[] extensions_ = [".png", ".jpg", ".jpeg", ".webp", ".bmp"];

    /// <summary>The newest first.</summary>
    public static List<string> List(string folder)
    {
        if (!Directory.Exists(folder)) return [];
        var files = new DirectoryInfo(folder).EnumerateFiles("*", new EnumerationOptions { RecurseSubdirectories = true, MaxRecursionDepth = FolderDepth });
        return [.. files.Where(f => extensions_.Contains(f.Extension, StringComparer.OrdinalIgnoreCase))
            .OrderByDescending(f => f.LastWriteTimeUtc).Take(MaxListed).Select(f => f.FullName)];
    }

    /// <summary>Crops the centre of an image to a circle, as a PNG; null if the file is not an image.</summary>
    public static byte[]? Crop(string file)
    {
        // Unlike SKBitmap, SKImage applies the photo's EXIF orientation.
        using var image = SKImage.FromEncodedData(file);
        if (image is null) return null;
        int side = Math.Min(image.Width, image.Height);
        using var portrait = new SKBitmap(Size, Size);
        using (var canvas = new SKCanvas(portrait))
        {
            using var disc = new SKRoundRect(SKRect.Create(Size, Size), Size / 2f);
            canvas.Clear();
            canvas.ClipRoundRect(disc, antialias: true);
            canvas.DrawColor(SKColors.White);
            canvas.DrawImage(image, SKRect.Create((image.Width - side) / 2f, (image.Height - side) / 2f, side, side), SKRect.Create(Size, Size),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        using var png = portrait.Encode(SKEncodedImageFormat.Png, 100);
        return png?.ToArray();
    }
}
