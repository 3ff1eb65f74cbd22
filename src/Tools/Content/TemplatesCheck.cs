/*
 * Gives a fresh world the content sources and the two assemblies with window components, then
 * returns the problems that TemplateCheck finds in it.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Every window template must bind.</summary>
sealed class TemplatesCheck : IContentCheck
{
    public IEnumerable<string> Run(ContentFolders folders)
    {
        var world = new World(new Client());
        world.Assets.Files.Add(folders.Sources);
        world.Templates.Use(typeof(GameDriver).Assembly);
        world.Templates.Use(System.Reflection.Assembly.Load("Banners.Windows"));
        return TemplateCheck.Run(world);
    }
}
