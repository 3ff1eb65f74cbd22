using Banners.Engine;

namespace Banners.Tools;

/// <summary>
/// What a window shows: the texts, pictures and states of its controls by their paths, and under the path of each parent with a slash the parts that it has.
/// </summary>
sealed class WindowView : Dictionary<string, string>
{
    readonly ScreenReader reader_;
    readonly Dictionary<SceneObject, string> paths_ = [];

    public WindowView(ScreenReader reader, SceneObject window)
    {
        reader_ = reader;
        paths_[window] = window.Name;
        foreach (var o in reader.Visible(window).Where(o => o.IsWithin(window))) this[PathOf(o)] = Show(o);
        foreach (string path in Keys.ToList()) this[path + "/"] = "";
        foreach (var parts in Keys.Where(path => !path.EndsWith('/')).GroupBy(path => path[..NameStart(path)]).ToList())
            this[parts.Key] = string.Join(", ", parts.Select(path => path[NameStart(path)..]).Order(StringComparer.Ordinal));
    }

    static int NameStart(string path) => path.LastIndexOf('/') + 1;

    public bool IsSameAs(WindowView other) => !ChangesIn(other).Any();

    public IEnumerable<string> ChangesIn(WindowView later) =>
        Keys.Union(later.Keys).Where(path => this.GetValueOrDefault(path) != later.GetValueOrDefault(path));

    string PathOf(SceneObject o)
    {
        if (paths_.TryGetValue(o, out string? path)) return path;
        string name = NameOf(o);
        var namesakes = o.Parent!.Children.Where(c => c.IsActive && NameOf(c) == name).ToList();
        return paths_[o] = $"{PathOf(o.Parent)}/{(namesakes.Count == 1 ? name : $"{name}[{Label(o, namesakes)}]")}";
    }

    /// <summary>A guide names the one row that it needs differently.</summary>
    static string NameOf(SceneObject o) =>
        o.Name.StartsWith("<ForceGuide>", StringComparison.Ordinal) && o.Get<UiComponent>() is { } part ? part.GetType().Name : o.Name;

    /// <summary>Rows of a list are told apart by their words, because they change places.</summary>
    string Label(SceneObject row, List<SceneObject> rows)
    {
        string words = Words(row);
        return words != "" && rows.TrueForAll(r => r == row || Words(r) != words) ? words : rows.IndexOf(row).ToString();
    }

    string Words(SceneObject row) =>
        reader_.Visible(row).Select(ScreenReader.TextOn).FirstOrDefault(text => text?.Any(char.IsLetter) is true && !text.Any(char.IsDigit)) ?? "";

    static string Show(SceneObject o)
    {
        var graphic = o.Get<Graphic>();
        string shown = graphic switch
        {
            Text => ScreenReader.TextOn(o) ?? "",
            Image { Sprite: { } sprite } => sprite.Name,
            TextureImage { Texture: { } texture } => texture.Name,
            _ => "",
        };
        if (graphic is { IsGrey: true }) shown += " (grey)";
        return o.Get<Control>() is { } control && (!control.IsInteractable || control.LooksDisabled) ? shown + " (disabled)" : shown;
    }
}
