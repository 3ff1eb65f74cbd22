/*
 * Assembles a World in steps: files and templates first, then the client's settings and services,
 * then the user interface and the scenes. This happens inside the scope of the new world's client,
 * which ends when Make returns, so a caller has to enter the client again for work that needs it.
 * The caller supplies the network and the function that completes the settings.
 */
using System.Reflection;
using Banners.Content;
using Banners.Engine;

namespace Banners.App;

/// <summary>Builds the game client without a window; shared by the program, the robot and the screenshot tool.</summary>
public static class GameClient
{
    /// <param name="address">Adds the server addresses to the settings.</param>
    /// <param name="account">Omitted in simulations, where the device id serves as account and secret.</param>
    public static World Make(Storage storage, ContentFolders content, Client client, INetwork network, Func<ClientSettings, ClientSettings> address,
        Localization.Lang? language = null, PlatformAccount? account = null)
    {
        var world = new World(client) { Storage = storage };
        using var scope = world.Client.Enter();
        world.Assets.Files.Add(content.Assets);
        world.Assets.Files.Add(content.Sources);
        world.Templates.Use(typeof(GameScenes).Assembly);
        world.Templates.Use(Assembly.Load("Banners.Windows"));
        var facts = new SystemInfo(storage.Preferences);
        // The function receives the settings with version, folder and device already filled in,
        // and its result is what gets stored, so it can replace these too.
        world.Client.Set(address(new()
        {
            Version = content.Version,
            DataFolder = storage.Files,
            Device = new()
            {
                Id = facts.Id,
                Name = facts.Name,
                Model = facts.Model,
                Type = facts.Type,
                OperatingSystem = facts.System,
                Platform = Environment.OSVersion.Platform.ToString(),
                MemoryMegabytes = facts.MemoryMegabytes,
                ProcessorCount = facts.Cores,
                ProcessorType = facts.Processor,
                EngineVersion = typeof(World).Assembly.GetName().Version!.ToString(),
            },
        }));
        world.Client.Set(network);
        world.Client.Set<IPreferences>(storage.Preferences);
        world.Client.Set<IPlatform>(new DesktopPlatform(world, account ?? new(facts.Id, facts.Id)));
        UILanguage.Use(world, language ?? UILanguage.OfSystem);
        world.Client.Set<IGameUi>(new GameUi(world));
        // The instance is not kept here; it is created for what its constructor does with the
        // world.
        _ = new GameScenes(world);
        return world;
    }
}
