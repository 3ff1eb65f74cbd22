using Banners.Engine;

namespace Banners.Tools;

/// <summary>A window template as it stands, without data, for windows that have no shot of their own.</summary>
sealed class WindowShot(string template) : IShot
{
    public string Name => template;

    public static IEnumerable<IShot> All() =>
        Directory.EnumerateFiles(Path.Combine(new ContentFolders().Sources, "windows"), "*.xml", SearchOption.AllDirectories)
            .Select(f => new WindowShot(Path.GetFileNameWithoutExtension(f)));

    public void Build(SceneObject root, bool isEnglish)
    {
        TemplateRule.Prepare(root.World, new ContentFolders());
        root.World.Templates.New(template, root);
    }
}
