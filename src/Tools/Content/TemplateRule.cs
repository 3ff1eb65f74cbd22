using System.Reflection;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Every window template can be built, and has all that its components need.</summary>
public sealed class TemplateRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        var world = new World(new Client()) { Storage = new() { SharedCache = ContentWorld.Cache(content.Folders) } };
        // Uses the prebuilt art, because rendering it takes most of the check's time.
        world.Assets.Files.Add(content.Folders.Assets);
        Prepare(world, content.Folders);
        foreach (string problem in TemplateCheck.Run(world)) content.ReportError("content/" + problem);
    }

    /// <summary>Lets a world use the templates and the components that they name.</summary>
    public static void Prepare(World world, ContentFolders folders)
    {
        world.Assets.Files.Add(folders.Sources);
        world.Templates.Use(typeof(GameDriver).Assembly);
        world.Templates.Use(Assembly.Load("Banners.Windows"));
    }
}
