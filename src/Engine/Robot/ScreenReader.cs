using System.Text;

namespace Banners.Engine;

/// <summary>Queries the visible UI: objects, their texts and their screen positions.</summary>
public sealed class ScreenReader(World world)
{
    Area Screen => new(0, 0, world.Device.Width, world.Device.Height);

    /// <summary>
    /// The topmost visible object of that name or with that shown text; "UI_Shop/Buy" looks for Buy within UI_Shop.
    /// </summary>
    public SceneObject? Find(string what)
    {
        SceneObject? found = null;
        foreach (string part in what.Split('/'))
        {
            found = Topmost(found, o => o.Name == part) is { } named ? named : Topmost(found, o => TextOn(o) == part);
            if (found == null) return null;
        }
        return found;
    }

    SceneObject? Topmost(SceneObject? below, Func<SceneObject, bool> isSought) => Walk(below).Where(isSought).OrderBy(Layer).LastOrDefault();

    /// <summary>All visible objects of the UI, or those below one, in the order in which they are drawn.</summary>
    public IEnumerable<SceneObject> Visible(SceneObject? below = null) => Walk(below).OrderBy(Layer);

    int Layer(SceneObject o) => world.Canvases.IndexOf(o.Rect!.Canvas!);

    IEnumerable<SceneObject> Walk(SceneObject? below) =>
        (below != null ? below.Children : world.Scenes.Loaded.Append(world.Scenes.Persistent).SelectMany(s => s.Roots)).SelectMany(o => Walk(o, false));

    static IEnumerable<SceneObject> Walk(SceneObject o, bool isFaded)
    {
        if (!o.IsActive || o.Rect is { OwnCanvas.IsEnabled: false }) yield break;
        // A group that ignores the outer ones shows within a faded window.
        if (o.Rect is { Group: { } group }) isFaded = group.Alpha < 0.05f || isFaded && !group.IgnoresOuterGroups;
        if (!isFaded && o.Rect is { Canvas: { } canvas } && canvas.IsFlat) yield return o;
        foreach (var child in o.Children)
            foreach (var below in Walk(child, isFaded)) yield return below;
    }

    /// <summary>The text that this very object shows, without markup.</summary>
    public static string? TextOn(SceneObject o) => o.Get<Text>() is { IsEnabled: true } text ? string.Concat(text.ShownLines).Trim() : null;

    /// <summary>All text on an object and its descendants.</summary>
    public string Read(SceneObject o) =>
        string.Join(' ', Visible(o).Prepend(o).Select(TextOn).Where(t => !string.IsNullOrEmpty(t)));

    /// <summary>The rectangle in pixels from the bottom left, as far as masks and the screen leave it.</summary>
    public Area Place(SceneObject o) => (o.Rect is { } rect ? rect.Area.Transform(o.ToWorld) : new(o.Position.X, o.Position.Y, 0, 0)).Intersect(Clip(o));

    /// <summary>The part of the screen that the masks above an object leave to it.</summary>
    public Area Clip(SceneObject o)
    {
        var area = Screen;
        for (var at = o.Parent; at != null; at = at.Parent)
            if (at.Get<Mask>() is { IsEnabled: true } mask) area = area.Intersect(mask.Rect.Area.Transform(at.ToWorld));
        return area;
    }

    /// <summary>An object's path for messages, without the two wrappers around a window; the outer one's name ends in stars.</summary>
    public static string PathOf(SceneObject o) => o.ToString().Split('/', 3) is [[.., '*'], _, var inner] ? inner : o.ToString();

    /// <summary>The texts and buttons on the screen, topmost first, for messages.</summary>
    public string Describe()
    {
        var said = new StringBuilder();
        foreach (var o in Visible().Reverse())
        {
            if (said.Length > 2000) break;
            string? text = TextOn(o);
            if (string.IsNullOrEmpty(text) && o.Get<IPointerClick>() is null || Place(o).IsEmpty) continue;
            said.Append("\n  ").Append(PathOf(o));
            if (!string.IsNullOrEmpty(text)) said.Append(": ").Append(text);
        }
        return said.Length == 0 ? " nothing" : said.ToString();
    }
}
