using System.Collections.Concurrent;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Banners.Engine.Art;

/// <summary>
/// All generated sprite sets. A set is rendered on first use unless it is prebuilt in the asset folders or cached. A changed line or recipe invalidates it.
/// </summary>
public sealed class ArtStore(AssetFiles files, Func<string> cache)
{
    readonly ConcurrentDictionary<string, Lazy<SpriteSet?>> sets_ = new();
    readonly ConcurrentDictionary<string, WeakReference> standalone_ = new();
    readonly Lazy<ArtCatalog> catalog_ = new(() => new(files));
    readonly Lazy<IconShapes> icons_ = new(() => new(files));
    readonly Lazy<ArtTools> tools_ = new(() => new(files));

    public ArtCatalog Catalog => catalog_.Value;

    /// <summary>The set, or null if there is none of that name. Thread-safe.</summary>
    public SpriteSet? Find(string name) => Catalog.IsStandalone(name) ? FindStandalone(name)
        : sets_.GetOrAdd(name, n => new(() => Catalog.Find(n) is { } entries ? new(n, Load(n, entries)) : null)).Value;

    /// <summary>Large images are released once nothing references them.</summary>
    SpriteSet FindStandalone(string name)
    {
        var kept = standalone_.GetOrAdd(name, static _ => new(null));
        lock (kept)
        {
            if (kept.Target is SpriteSet known) return known;
            var made = new SpriteSet(name, Load(name, Catalog.Find(name)!));
            kept.Target = made;
            return made;
        }
    }

    /// <summary>Finds a sprite by "set/name". A standalone image is its own set.</summary>
    public Sprite? FindSprite(string path)
    {
        int slash = path.LastIndexOf('/');
        return slash > 0 ? (Find(path) ?? Find(path[..slash]))?.Find(path[(slash + 1)..]) : null;
    }

    List<Sprite> Load(string set, IReadOnlyList<ArtEntry> entries)
    {
        string name = FileOf(set), kept = Path.Combine(cache(), name);
        string ready = files.Find("art/" + name) ?? kept;
        if (File.Exists(ready))
            using (var file = File.OpenRead(ready)) return ArtSet.Read(file);
        var sprites = ArtSet.Draw(set, entries, tools_.Value);
        CacheFile.Write(kept, file => ArtSet.Write(file, sprites));
        return sprites;
    }

    /// <summary>The cache file name for the set's current definition.</summary>
    public string FileOf(string set) => $"{set.Replace('/', '+')}-{CacheKey(Catalog.Find(set) ?? [])}.art";

    /// <summary>Cache key: a hash of everything that affects the set's look.</summary>
    string CacheKey(IReadOnlyList<ArtEntry> entries)
    {
        var text = new StringBuilder();
        text.Append(typeof(ArtStore).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "ArtVersion").Value);
        foreach (string tool in (ReadOnlySpan<string>)[ArtIcons.File, Fonts.BrushFile]) text.Append(' ').Append(files.Find(tool) is not null);
        foreach (var entry in entries) text.Append('\n').Append(entry.Text);
        var sources = entries.SelectMany(e => e.Recipe == "portrait" ? [PortraitPainter.File] : e.Arguments.Select(DrawnFrom).OfType<string>());
        foreach (string source in sources.Distinct())
            if (files.Find(source) is { } file) text.Append('\n').Append(File.ReadAllText(file));
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())))[..16];

        string? DrawnFrom(string word) => word.EndsWith(".map", StringComparison.Ordinal) ? word : icons_.Value.Has(word) ? IconShapes.File : null;
    }
}
