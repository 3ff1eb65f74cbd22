using System.Reflection;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>A world with all the content, which caches its rendered art between runs.</summary>
static class ContentWorld
{
    static readonly Lazy<MediaCache> media_ = new(() =>
    {
        var folders = new ContentFolders();
        var files = new AssetFiles();
        files.Add(folders.Sources);
        files.Add(folders.Assets);
        return new(files, Cache(folders));
    });

    /// <summary>Set it on a client before its world is made.</summary>
    public static MediaCache Media => media_.Value;

    public static string Cache(ContentFolders folders) => Path.Combine(folders.Compiled, "storage", "cache");

    public static World Make(Client client)
    {
        var folders = new ContentFolders();
        var world = new World(client) { Storage = new(Path.Combine(folders.Compiled, "storage"), isForgetful: true) };
        world.Assets.Files.Add(folders.Sources);
        world.Assets.Files.Add(folders.Assets);
        world.Templates.Use(typeof(GameUi).Assembly);
        world.Templates.Use(Assembly.Load("Banners.Windows"));
        return world;
    }
}
