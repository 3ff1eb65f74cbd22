/*
 * Runs a game server without a client until a signal ends it or saving fails. Run compiles the
 * content, opens the save and turns file errors into exit code 1; Serve starts the server, prints
 * the port and then watches for damaged files. Errors go to the error stream, which keeps the port
 * on the first line of the output.
 */
using System.Runtime.InteropServices;
using Banners.Server;

namespace Banners.Tools;

sealed class ServerCommand : ICommand
{
    public string Name => "server";
    public string Help => "FOLDER  runs the server alone on that save, on loopback; the first line of its output is its entry port";

    public int Run(string[] args)
    {
        if (args is not [string folder])
        {
            Console.Error.WriteLine($"./dev server {Help}");
            return 2;
        }
        try
        {
            var content = CompiledContent.EnsureCompiled();
            SaveLinks.RefuseIn(folder);
            using var server = new LocalServer(content.Resources, folder) { Language = UILanguage.OfSystem, Version = content.Version };
            return Serve(server);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }

    /// <summary>Until the process is told to end, or the server can't save.</summary>
    static int Serve(LocalServer server)
    {
        using var ended = new ManualResetEventSlim();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        server.Logged += (text, stack, kind) =>
        {
            if (kind is LogKind.Error or LogKind.Exception) Console.Error.WriteLine($"{text}\n{stack}".Trim());
        };
        server.Start();
        if (server.Failure is null) Console.WriteLine($"{server.WebPort}\nJoin with: ./play --server 127.0.0.1:{server.WebPort} --account NAME");
        // Reports damaged files before it looks at Failure, so they are named even when the start
        // has failed. Wait returns early on a signal, and otherwise the queue is read about five
        // times a second.
        do
            while (server.Damaged.TryDequeue(out var file))
                Console.Error.WriteLine($"{file.Name} was damaged or missing and {(file.IsLost ? "could not be restored" : "has been restored")}.");
        while (server.Failure is null && !ended.Wait(200));
        return server.Failure is null ? 0 : 1;

        void End(PosixSignalContext signal)
        {
            // Keeps the signal from ending the process at once, so that Serve returns and the
            // server is disposed.
            signal.Cancel = true;
            ended.Set();
        }
    }
}
