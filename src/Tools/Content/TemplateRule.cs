using System.Reflection;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Every window template can be built, and has all that its components need.</summary>
public sealed class TemplateRule : IContentRule
{
    public void Check(ContentCheck content)
    {
        var world = new World(new Client());
        world.Assets.Files.Add(content.Folders.Sources);
        world.Templates.Use(typeof(GameDriver).Assembly);
        world.Templates.Use(Assembly.Load("Banners.Windows"));
        foreach (string problem in TemplateCheck.Run(world)) content.Complain("content/" + problem);
    }
}
