using System.Security.Cryptography;
using System.Text;

namespace Banners.Engine.Art;

/// <summary>
/// All drawn sets. A set is drawn when it is first asked for, unless it lies ready: in the asset folders, where the content
/// build puts it, or in the cache. A changed line or recipe makes it be drawn anew.
/// </summary>
public sealed class ArtStore(AssetFiles files, Func<string> cache)
{
    readonly Lock lock_ = new();
    readonly Dictionary<string, SpriteSet?> sets_ = [];
    ArtTools? tools_;

    public ArtBook Book
    {
        get
        {
            lock (lock_) return field ??= new(files);
        }
    }

    /// <summary>The set, or null where there is none of that name. May be called from any thread.</summary>
    public SpriteSet? Find(string name)
    {
        lock (lock_)
        {
            if (sets_.TryGetValue(name, out var set)) return set;
            return sets_[name] = Book.Find(name) is { } entries ? new(name, Load(name, entries)) : null;
        }
    }

    List<Sprite> Load(string set, IReadOnlyList<ArtEntry> entries)
    {
        string name = $"{set.Replace('/', '+')}-{Mark(entries)}.art", kept = Path.Combine(cache(), name);
        string ready = files.Find("art/" + name) ?? kept;
        if (File.Exists(ready))
            using (var file = File.OpenRead(ready)) return ArtSet.Read(file);
        var sprites = ArtSet.Draw(set, entries, tools_ ??= new(files));
        string part = $"{kept}.{Guid.NewGuid():N}";
        using (var file = File.Create(part)) ArtSet.Write(file, sprites);
        File.Move(part, kept, true);
        return sprites;
    }

    /// <summary>Changes with all that a set's look depends on.</summary>
    string Mark(IReadOnlyList<ArtEntry> entries)
    {
        var text = new StringBuilder();
        text.Append(typeof(ArtStore).Module.ModuleVersionId);
        foreach (string tool in (ReadOnlySpan<string>)[ArtIcons.File, Fonts.BrushFile]) text.Append(' ').Append(files.Find(tool) is not null);
        foreach (var entry in entries) text.Append('\n').Append(entry.Text);
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())))[..16];
    }
}
