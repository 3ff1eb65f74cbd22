/*
 * Runs the real GameProgram for a Playtest, on the wall clock and in a temporary folder. Start
 * makes the program and takes over its World, each Step runs one frame of its window, and Stop
 * disposes it but keeps the folder, so that a later Start finds the same files.
 */
using Banners.App;
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

/// <summary>The program that ./play starts, with its own server on real sockets, in a folder of its own.</summary>
sealed class LiveHost : IGameHost
{
    readonly string folder_ = Directory.CreateTempSubdirectory("playtest-").FullName;
    GameProgram? program_;

    public event Action<string, string, string, LogKind> Logged = delegate { };

    public World World { get; private set; } = null!;

    public string Account => new SystemInfo(World.Storage.Preferences).Id;

    public void Start()
    {
        program_ = new(new Storage(folder_), (who, text, stack, kind) => Logged(who, text, stack, kind));
        World = program_.World;
    }

    public void Step()
    {
        // False is accepted once the game itself is quitting; otherwise the route can't go on.
        if (!program_!.Window.Step() && !World.Desktop.IsQuitting) throw new RobotException("The window was closed.");
    }

    public void Stop()
    {
        program_?.Dispose();
        program_ = null;
    }

    public void OnServer(Action<GameServer> work)
    {
        var server = program_!.Server!;
        server.Do(() => server.Game.DoOrThrow(() => work(server.Game)));
    }

    public void Dispose() => Directory.Delete(folder_, recursive: true);
}
