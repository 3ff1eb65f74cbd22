using System.Reflection;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Every window template can be built, has all that its components need, and names only texts that exist.</summary>
public sealed class TemplateRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        var world = new World(new Client()) { Storage = new() { SharedCache = ContentWorld.Cache(content.Folders) } };
        // Uses the prebuilt art, because rendering it takes most of the check's time.
        world.Assets.Files.Add(content.Folders.Assets);
        Prepare(world, content.Folders);
        // To a template, a picture that can't be drawn is only missing. The log has the reason.
        void Report(string text, string stack, LogKind kind) => content.ReportError(text);
        world.Client.Log.Written += Report;
        foreach (string problem in TemplateCheck.Run(world)) content.ReportError("content/" + problem);
        world.Client.Log.Written -= Report;

        using var _ = world.Client.Enter();
        var keys = content.Rows<loc_text>().Select(t => t.Row.id).ToHashSet();
        // A template that composes a key from its argument has only the first half by itself.
        bool isMissing(UIText label) => label.translate && label.text != "" && !label.text.EndsWith('_') && !keys.Contains(label.text);
        foreach (string name in world.Templates.Names)
            if (world.Templates.Find(name) is { } top)
                foreach (var label in top.GetAllInChildren<UIText>(hidden: true).Where(isMissing))
                    content.ReportError($"content/{Place(content, world.Templates.PathOf(name), label.text)}: there is no text '{label.text}'.");
    }

    /// <summary>A nested template's text stands in its own file.</summary>
    static string Place(ContentCheck content, string path, string text)
    {
        int line = Array.FindIndex(File.ReadAllLines(Path.Combine(content.Folders.Sources, path)), l => l.Contains($"\"{text}\"", StringComparison.Ordinal));
        return line < 0 ? path : $"{path}({line + 1})";
    }

    /// <summary>Lets a world use the templates and the components that they name.</summary>
    public static void Prepare(World world, ContentFolders folders)
    {
        world.Assets.Files.Add(folders.Sources);
        world.Templates.Use(typeof(GameDriver).Assembly);
        world.Templates.Use(Assembly.Load("Banners.Windows"));
    }
}
