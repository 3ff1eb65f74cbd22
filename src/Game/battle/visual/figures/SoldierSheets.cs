/*
 * Supplies sprite sheets for crowds of soldiers and reuses baked images as long as their key still
 * matches. draw() bakes ahead, writing sprite sheets, a shadow sheet and a text file with the key;
 * load() compares that text with a freshly computed key and either passes the stored textures to
 * the renderer or creates it without them. Both sides share make() and cacheKey(), and their file
 * names must agree.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Banners.MassiveRender;

namespace Banners;

/// <summary>
/// Sprite sheets (impostors) for distant soldiers. The content build bakes them; missing or stale ones are rendered when a battle needs them.
/// </summary>
public static class SoldierSheets
{
    /// <summary>Cache version: increase it when the baking changes.</summary>
    const int Version = 1;

    /// <summary>
    /// The trailing slash matters, because load() appends the figure's name directly.
    /// </summary>
    const string Folder = "SpriteModelTextures/";

    internal static MeshInstanceRenderer load(string figure)
    {
        // The model is built even when the sheets are current, because the key is computed from
        // its animated vertices.
        var (asset, settings) = make(figure);
        var assets = World.Current.Assets;
        if (assets.Find<string>(Folder + figure + ".txt") != cacheKey(asset, settings)) return new(asset, settings);
        return new(asset, settings, [.. settings.colors.Select((_, i) => assets.Get<Texture>($"{Folder}{figure}_sprite_{i}"))],
            assets.Get<Texture>($"{Folder}{figure}_shadow"));
    }

    /// <summary>Bakes the missing sheets into an asset folder and returns the number of models rendered.</summary>
    public static int draw(string assets)
    {
        int drawn = 0;
        string folder = Directory.CreateDirectory(Path.Combine(assets, Folder)).FullName;
        foreach (string figure in BattleFigures.crowds)
        {
            var (asset, settings) = make(figure);
            string mark = Path.Combine(folder, figure + ".txt"), current = cacheKey(asset, settings);
            if (File.Exists(mark) && File.ReadAllText(mark) == current) continue;
            Texture[] sheets = [.. new MeshInstanceRenderer(asset, settings).sheets];
            for (int i = 0; i < sheets.Length; i++)
            {
                // The last sheet is the shadow and those before it are sprites: of three sheets, 0
                // and 1 become "_sprite_0" and "_sprite_1". load() asks for one sprite sheet per
                // colour.
                string name = i < sheets.Length - 1 ? $"{figure}_sprite_{i}.png" : figure + "_shadow.png";
                File.WriteAllBytes(Path.Combine(folder, name), ImageEncoder.Png(sheets[i].Width, sheets[i].Height, sheets[i].Pixels, isPremultiplied: true));
            }
            // Written after the images, so that an interrupted bake leaves no matching key and the
            // next run renders the figure again.
            File.WriteAllText(mark, current);
            drawn++;
        }
        return drawn;
    }

    static (VertexAnimationAsset, SpriteModelAsset) make(string figure)
    {
        var (model, settings) = BattleFigures.soldier(figure);
        return (new(model, settings.animSampleFreq), settings);
    }

    /// <summary>
    /// Hashes the version, the settings and the raw vertices of each frame. A changed weapon shape
    /// or clip value thus makes a sheet stale by itself; a change in how sheets are rendered does
    /// not, and needs a new Version.
    /// </summary>
    static string cacheKey(VertexAnimationAsset asset, SpriteModelAsset s)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture,
            $"{Version} {s.spriteCamPitch} {s.spriteDirNum} {s.spriteRes} {s.offset} {s.radius} {s.shadowDir} {s.shadowDirNum} {s.shadowRes} "
            + $"{s.shadowSamplePerFrame} {string.Join(' ', s.colors)}")));
        foreach (var frame in asset.sequences.SelectMany(q => q.frames)) hash.AppendData(MemoryMarshal.AsBytes<Vertex>(frame.Vertices));
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }
}
