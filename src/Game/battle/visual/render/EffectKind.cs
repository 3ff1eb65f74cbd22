/*
 * Turns text blocks into particle assets. The first Load or List reads all the files into blocks_,
 * which both then share, so later edits to the files are not seen. Load looks for the exact name,
 * then for a wildcard block, and Make sets the properties by reflection with values converted by
 * Value.
 */
using System.Globalization;
using System.Reflection;

namespace Banners.MassiveRender;

/// <summary>
/// Effects by name, from the text files in 'effects': a heading "= name", then one line for each property of <see cref="SpriteParticleAsset"/> with its value.
/// "= name &lt; other" inherits from another effect. "= name_*" matches all names with that prefix; a * in its values is replaced by the rest of the name.
/// Curves and gradients use their usual text format.
/// </summary>
public sealed class EffectKind(Assets assets) : AssetKind<SpriteParticleAsset>
{
    const string Folder = "VFX/";

    Dictionary<string, List<string>>? blocks_;

    public override bool LoadsInBackground => false;

    public override SpriteParticleAsset? Load(string path)
    {
        if (!path.StartsWith(Folder, StringComparison.Ordinal)) return null;
        // The prefix runs through the first underscore: "hit_red_big" gives "hit_", and "red_big"
        // replaces the *. Without an underscore IndexOf returns -1, the prefix is empty and no
        // wildcard is tried.
        string name = path[Folder.Length..], kind = name[..(name.IndexOf('_') + 1)];
        blocks_ ??= Read();
        if (blocks_.TryGetValue(name, out var lines)) return Make(path, lines);
        return kind != "" && blocks_.TryGetValue(kind + "*", out lines) ? Make(path, lines.Select(l => l.Replace("*", name[kind.Length..]))) : null;
    }

    public override SpriteParticleAsset Placeholder(string path) => new();

    /// <summary>
    /// Ignores the folder and includes wildcard headings as they are written, such as "VFX/hit_*".
    /// </summary>
    public override IEnumerable<string> List(string folder) => (blocks_ ??= Read()).Keys.Select(k => Folder + k);

    Dictionary<string, List<string>> Read()
    {
        var blocks = new Dictionary<string, List<string>>();
        List<string> block = [];
        foreach (string line in assets.Files.List("effects", ".txt").SelectMany(f => assets.Get<string>(f).Split('\n', StringSplitOptions.TrimEntries)))
        {
            // The space after # is required; "#text" would count as a property line and make Make
            // throw.
            if (line == "" || line.StartsWith("# ", StringComparison.Ordinal)) continue;
            if (line.StartsWith("= ", StringComparison.Ordinal))
            {
                var names = line[2..].Split('<', StringSplitOptions.TrimEntries);
                // Copies the parent's lines, so the parent must have been read earlier, or the
                // lookup throws. Own lines are added after the copies and win, because Make
                // applies lines in order. A repeated heading replaces the earlier block.
                blocks[names[0]] = block = names.Length > 1 ? [.. blocks[names[1]]] : [];
            }
            else block.Add(line);
        }
        return blocks;
    }

    SpriteParticleAsset Make(string path, IEnumerable<string> lines)
    {
        var asset = new SpriteParticleAsset { Name = path };
        foreach (string line in lines)
        {
            int space = line.IndexOf(' ');
            // Property names are case-sensitive. A line without a space has no value and is
            // rejected like an unknown name.
            var property = space > 0 ? typeof(SpriteParticleAsset).GetProperty(line[..space]) : null;
            if (property is null) throw new FormatException($"{path}: '{line}' names no property.");
            property.SetValue(asset, Value(property, line[(space + 1)..].Trim()));
        }
        return asset;
    }

    /// <summary>
    /// The order matters: the last arm takes whatever is left, and Convert.ChangeType cannot turn
    /// text into an enum. A position needs exactly three numbers with single spaces between them.
    /// </summary>
    object Value(PropertyInfo property, string text) => property.PropertyType switch
    {
        var t when t == typeof(Texture) => assets.Get<Texture>(text),
        var t when t == typeof(Curve) => Curve.Parse(text),
        var t when t == typeof(Gradient) => Gradient.Parse(text),
        var t when t == typeof(Vector3) =>
            text.Split(' ') is [var x, var y, var z] ? new Vector3(Number(x), Number(y), Number(z)) : throw new FormatException($"'{text}' is not a position."),
        var t when t.IsEnum => Enum.Parse(t, text, true),
        var t => Convert.ChangeType(text, t, CultureInfo.InvariantCulture),
    };

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
