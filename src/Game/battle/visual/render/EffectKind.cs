using System.Globalization;
using System.Reflection;

namespace Banners.MassiveRender;

/// <summary>
/// Effects by name, from the text files below 'effects': a heading "= name", then a line for each property of
/// <see cref="SpriteParticleAsset"/> with its value. Curves and gradients are written as everywhere.
/// </summary>
public sealed class EffectKind(Assets assets) : AssetKind<SpriteParticleAsset>
{
    const string Folder = "VFX/";

    Dictionary<string, List<string>>? blocks_;

    public override bool LoadsAside => false;

    public override SpriteParticleAsset? Load(string path) =>
        path.StartsWith(Folder, StringComparison.Ordinal) && (blocks_ ??= Read()).TryGetValue(path[Folder.Length..], out var lines) ? Make(path, lines) : null;

    public override SpriteParticleAsset Missing(string path) => new();

    public override IEnumerable<string> List(string folder) => (blocks_ ??= Read()).Keys.Select(k => Folder + k);

    Dictionary<string, List<string>> Read()
    {
        var blocks = new Dictionary<string, List<string>>();
        List<string> block = [];
        foreach (string line in assets.Files.List("effects", ".txt").SelectMany(f => assets.Get<string>(f).Split('\n', StringSplitOptions.TrimEntries)))
        {
            if (line == "" || line.StartsWith("# ", StringComparison.Ordinal)) continue;
            if (line.StartsWith("= ", StringComparison.Ordinal)) blocks[line[2..]] = block = [];
            else block.Add(line);
        }
        return blocks;
    }

    SpriteParticleAsset Make(string path, List<string> lines)
    {
        var asset = new SpriteParticleAsset();
        foreach (string line in lines)
        {
            int space = line.IndexOf(' ');
            var property = space > 0 ? typeof(SpriteParticleAsset).GetProperty(line[..space]) : null;
            if (property is null) throw new FormatException($"{path}: '{line}' names no property.");
            property.SetValue(asset, Value(property, line[(space + 1)..].Trim()));
        }
        return asset;
    }

    object Value(PropertyInfo property, string text) => property.PropertyType switch
    {
        var t when t == typeof(Texture) => assets.Get<Texture>(text),
        var t when t == typeof(Curve) => Curve.Parse(text),
        var t when t == typeof(Gradient) => Gradient.Parse(text),
        var t when t == typeof(Vector3) => text.Split(' ') is [var x, var y, var z] ? new Vector3(Number(x), Number(y), Number(z)) : throw new FormatException($"'{text}' is no place."),
        var t when t.IsEnum => Enum.Parse(t, text, true),
        var t => Convert.ChangeType(text, t, CultureInfo.InvariantCulture),
    };

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
