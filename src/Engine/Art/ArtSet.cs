/*
 * Renders the recipes of a sprite set into atlas textures, and stores and reloads the resulting
 * sprites in a binary form. Draw measures each picture, has the packer place them on pages, paints
 * each one on its own surface and copies it to its place. Pictures, places and entries share one
 * index throughout. Write and Read must agree on the order and type of each value, since the data
 * carries no field names.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>The rendered texture atlas of a sprite set, as cached on disk.</summary>
static class ArtSet
{
    public static List<Sprite> Draw(string set, IReadOnlyList<ArtEntry> entries, ArtTools tools)
    {
        var pictures = entries.Select(e => Recipes.Make(e)).ToList();
        var (places, pages) = SpritePacker.Pack([.. pictures.Select(Pixels)]);
        // The pixel arrays are pinned because the surfaces below draw straight into them through a
        // raw address, so no copy back is needed. One picture that isn't a painting makes
        // IsPainting false for all pages.
        var textures = pages.Select((size, i) =>
            new Texture($"{set} {i + 1}", size.Width, size.Height)
            {
                Pixels = GC.AllocateArray<byte>(size.Width * size.Height * 4, pinned: true),
                IsPainting = pictures.TrueForAll(p => p.IsPainting),
            }).ToList();
        var surfaces = textures.Select(Surface).ToList();
        for (int i = 0; i < pictures.Count; i++)
        {
            using var picture = Draw(entries[i], pictures[i], tools);
            Put(surfaces[places[i].Page].Canvas, picture, places[i].X, places[i].Y, pictures[i].Overhang == 0);
        }
        foreach (var surface in surfaces) surface.Dispose();
        return [.. entries.Select((e, i) => ToSprite(e.Name, pictures[i], textures[places[i].Page], places[i]))];
    }

    /// <summary>
    /// Size in atlas pixels, with the overhang on both sides and rounded up so nothing is cut off.
    /// Width 10, overhang 2 and scale 1.5 give (10 + 4) * 1.5 = 21.
    /// </summary>
    static SKSizeI Pixels(Recipe.Picture p) =>
        new((int)MathF.Ceiling((p.Width + p.Overhang * 2) * p.Scale), (int)MathF.Ceiling((p.Height + p.Overhang * 2) * p.Scale));

    static SKSurface Surface(Texture texture) => SKSurface.Create(
        new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul),
        System.Runtime.InteropServices.Marshal.UnsafeAddrOfPinnedArrayElement(texture.Pixels, 0), texture.Width * 4);

    static SKImage Draw(ArtEntry entry, Recipe.Picture picture, ArtTools tools)
    {
        var size = Pixels(picture);
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        // Scaling comes first, so the shift is in picture units: overhang 2 at scale 1.5 puts the
        // recipe's origin at pixel 3.
        surface.Canvas.Scale(picture.Scale);
        surface.Canvas.Translate(picture.Overhang, picture.Overhang);
        try
        {
            picture.Draw(new(surface.Canvas, SKRect.Create(picture.Width, picture.Height), tools));
        }
        catch (InvalidDataException e)
        {
            // Adds the file and line of the entry, which the recipe doesn't know.
            throw new InvalidDataException($"{entry.Location}: {e.Message}", e);
        }
        return surface.Snapshot();
    }

    /// <summary>Extends edge pixels by one, so that atlas neighbours don't bleed in when scaled.</summary>
    static void Put(SKCanvas canvas, SKImage picture, int x, int y, bool goesOn)
    {
        // Four copies shifted by one pixel leave a rim around the place, so the packer's places
        // need a free pixel on each side. Pictures with an overhang get no rim.
        if (goesOn)
            foreach (var (dx, dy) in (ReadOnlySpan<(int, int)>)[(-1, 0), (1, 0), (0, -1), (0, 1)])
                canvas.DrawImage(picture, x + dx, y + dy, SKSamplingOptions.Default);
        // Src overwrites instead of blending; otherwise the shifted copies would show through
        // transparent parts of the picture.
        using var replace = new SKPaint { BlendMode = SKBlendMode.Src };
        canvas.DrawImage(picture, x, y, SKSamplingOptions.Default, replace);
    }

    /// <summary>
    /// Converts picture units to pixels. With overhang 2 and scale 1.5, a border of 4 becomes (4 +
    /// 2) * 1.5 = 9, while no border stays none rather than becoming as wide as the overhang. The
    /// sprite's Scale is the inverse, so 21 pixels are 14 units again.
    /// </summary>
    static Sprite ToSprite(string name, Recipe.Picture p, Texture texture, SpritePacker.Position place)
    {
        var size = Pixels(p);
        return new(name, texture, place.X, place.Y, size.Width, size.Height)
        {
            Border = p.Border == default ? default : (p.Border + new Vector4(p.Overhang)) * p.Scale,
            Overhang = p.Overhang * p.Scale,
            Scale = 1 / p.Scale,
            RepeatsMiddle = p.RepeatsMiddle,
        };
    }

    public static void Write(Stream stream, List<Sprite> sprites)
    {
        using var to = new BinaryWriter(stream);
        var textures = sprites.Select(s => s.Texture).Distinct().ToList();
        to.Write(textures.Count);
        foreach (var t in textures) StripedImage.Write(to, t);
        to.Write(sprites.Count);
        foreach (var s in sprites)
        {
            to.Write(s.Name);
            // Sprites refer to textures by index, so those that share a page share one Texture
            // again after reading.
            to.Write(textures.IndexOf(s.Texture));
            foreach (float f in (ReadOnlySpan<float>)[s.X, s.Y, s.Width, s.Height, s.Border.X, s.Border.Y, s.Border.Z, s.Border.W, s.Overhang, s.Scale])
                to.Write(f);
            to.Write(s.RepeatsMiddle);
        }
    }

    public static List<Sprite> Read(Stream stream)
    {
        using var from = new BinaryReader(stream);
        var textures = new Texture[from.ReadInt32()];
        for (int i = 0; i < textures.Length; i++) textures[i] = StripedImage.Read(from);
        var sprites = new Sprite[from.ReadInt32()];
        // Arguments and initializers are evaluated in written order, which is also the order in
        // the stream; reordering them would mix up the values.
        for (int i = 0; i < sprites.Length; i++)
            sprites[i] = new(from.ReadString(), textures[from.ReadInt32()], from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle())
            {
                Border = new(from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle()),
                Overhang = from.ReadSingle(),
                Scale = from.ReadSingle(),
                RepeatsMiddle = from.ReadBoolean(),
            };
        return [.. sprites];
    }
}
