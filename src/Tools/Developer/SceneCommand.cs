/*
 * Opens a developer scene in a game of its own, with storage under the project's artifacts folder.
 * The exit code is 2 for a missing or unknown scene name, 1 if an error was logged, and otherwise
 * 0.
 */
using Banners.App;
using Banners.Engine;

namespace Banners.Tools;

sealed class SceneCommand : ICommand
{
    public string Name => "scene";
    public string Help => "NAME [FIELD=VALUE…]  opens a developer scene without a login: the battle editor, replay tools, previews";

    public int Run(string[] args)
    {
        if (args is not [var name, .. var settings] || !DeveloperScene.Names.Contains(name))
        {
            Console.WriteLine($"./dev scene {Help}\nScenes: {string.Join(", ", DeveloperScene.Names)}");
            return 2;
        }
        int errors = 0;
        try
        {
            using var game = new GameProgram(new Storage(Path.Combine(new ContentFolders().Project, "artifacts", DeveloperScene.Folder)), Print);
            var server = game.Server!;
            // Added through the server's own Do, and before the scene opens, so that its tools
            // find the service.
            server.Do(() => server.ExtraServices.Add(new BattleCheckService(server.Game.Tables)));
            DeveloperScene.Open(game.World, name, settings);
            game.Window.Run();
        }
        catch (Exception e) when (e is NoWindowException or IOException)
        {
            // Goes through Print so that the failure counts as an error and the command returns 1.
            Print("dev", e.Message, "", LogKind.Error);
        }
        return errors == 0 ? 0 : 1;

        void Print(string who, string text, string stack, LogKind kind)
        {
            // Interlocked, so that messages logged from several threads at once are all counted.
            if (kind is LogKind.Error or LogKind.Exception) Interlocked.Increment(ref errors);
            if (kind is not LogKind.Message) Console.WriteLine($"{who}: {text}\n{stack}".Trim());
        }
    }
}
