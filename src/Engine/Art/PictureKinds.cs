/*
 * Resolves asset paths to sprite sets, sprites and textures, drawing on both the generated art in
 * the store and image files. A sprite is looked for in the store first and then among the files, a
 * texture the other way round. ImageFile does the shared work: it reads files, cuts a generated
 * sprite out of its page and makes the checkerboard.
 */
namespace Banners.Engine.Art;

/// <summary>Sets of sprites by name.</summary>
sealed class SpriteSetKind(ArtStore store) : AssetKind<SpriteSet>
{
    public override SpriteSet? Load(string path) => store.Find(path);
    public override SpriteSet Placeholder(string path) => new(path, []);
    public override IEnumerable<string> List(string folder) => store.Catalog.Sets.Where(s => s.StartsWith(folder, StringComparison.Ordinal));
}

/// <summary>Sprites by set and name ("ui/frame"), and image files by path.</summary>
sealed class SpriteKind(ArtStore store, AssetFiles files) : AssetKind<Sprite>
{
    public override Sprite? Load(string path) => store.FindSprite(path) ?? (ImageFile.Read(files, path) is { } texture ? Sprite.Of(texture) : null);

    public override Sprite Placeholder(string path) => Sprite.Of(ImageFile.Placeholder(path));

    public override IEnumerable<string> List(string folder)
    {
        folder = folder.TrimEnd('/');
        // A folder that is itself a set lists its sprites; otherwise the sets below it are listed.
        // The added slash keeps "ui" from matching "uikit/a".
        var drawn = store.Find(folder) is { } set
            ? set.Names.Select(n => $"{folder}/{n}")
            : store.Catalog.Sets.Where(s => s.StartsWith(folder + "/", StringComparison.Ordinal));
        return drawn.Concat(ImageFile.List(files, folder));
    }
}

/// <summary>Whole textures by path: image files, and generated sprites extracted from their atlas.</summary>
sealed class TextureKind(ArtStore store, AssetFiles files) : AssetKind<Texture>
{
    public override Texture? Load(string path) =>
        ImageFile.Read(files, path) ?? (store.FindSprite(path) is { } sprite ? ImageFile.Cut(sprite) : null);

    public override Texture Placeholder(string path) => ImageFile.Placeholder(path);

    public override IEnumerable<string> List(string folder) => ImageFile.List(files, folder);
}

static class ImageFile
{
    static readonly string[] extensions_ = [".png", ".jpg"];

    /// <summary>
    /// Paths carry no extension, and ".png" is tried before ".jpg". A missing file gives null, but
    /// one that cannot be decoded throws.
    /// </summary>
    public static Texture? Read(AssetFiles files, string path)
    {
        foreach (string ending in extensions_)
            if (files.Read(path + ending) is { } file) return ImageDecoder.Open(path, file) ?? throw new InvalidDataException("this is not an image file.");
        return null;
    }

    public static IEnumerable<string> List(AssetFiles files, string folder) =>
        extensions_.SelectMany(e => files.List(folder, e).Select(f => f[..^e.Length]));

    public static Texture Cut(Sprite s)
    {
        // The overhang is trimmed from both sides: a width of 100 with an overhang of 10 leaves
        // 80, starting 10 further in.
        int x = (int)(s.X + s.Overhang), y = (int)(s.Y + s.Overhang), w = (int)(s.Width - s.Overhang * 2), h = (int)(s.Height - s.Overhang * 2);
        return new(s.Name, w, h) { Source = Fill };

        void Fill(Span<byte> pixels)
        {
            // A page of many sprites stays decoded until the next collection, since the others usually follow.
            if (w * h * 2 < s.Texture.Width * s.Texture.Height) CopyRows(s.Texture.Pixels, pixels);
            else
            {
                using var page = s.Texture.OpenPixels();
                CopyRows(page.Span, pixels);
            }
        }

        void CopyRows(ReadOnlySpan<byte> page, Span<byte> pixels)
        {
            // Pages are row by row at four bytes per pixel, so the source advances by the page's
            // width and the target by the sprite's.
            for (int row = 0; row < h; row++) page.Slice(((y + row) * s.Texture.Width + x) * 4, w * 4).CopyTo(pixels[(row * w * 4)..]);
        }
    }

    /// <summary>Checkerboard shown in place of a missing texture.</summary>
    public static Texture Placeholder(string path)
    {
        var texture = new Texture(path, 8, 8) { IsSmooth = false };
        for (int i = 0; i < 64; i++)
        {
            // Makes squares of 4 × 4 pixels: pixel 0 is dark, 4 is light, and 36, one square
            // across and one down, is dark again.
            bool isDark = (i % 8 / 4 + i / 32) % 2 == 0;
            ((ReadOnlySpan<byte>)(isDark ? [214, 40, 120, 255] : [255, 225, 240, 255])).CopyTo(texture.Pixels.AsSpan(i * 4));
        }
        return texture;
    }
}
