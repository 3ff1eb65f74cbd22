/*
 * Writes a new save with the sample player in it and prints the command that plays it. Run checks
 * the folder, starts a server on it, lets the bots catch up and then makes the player in one
 * server transaction.
 */
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

sealed class SampleCommand : ICommand
{
    public string Name => "sample";
    public string Help => "FOLDER  writes the save of a player who has everything unlocked; ./play --data FOLDER plays it";

    public int Run(string[] args)
    {
        // Accepts exactly one argument, naming a folder that doesn't exist yet or has nothing in
        // it, so no existing save is overwritten.
        if (args is not [string folder] || Directory.Exists(folder) && Directory.EnumerateFileSystemEntries(folder).Any())
        {
            Console.WriteLine("./dev sample FOLDER needs a folder that is new or empty.");
            return 2;
        }
        var storage = new Storage(Arguments.MakeFolder(folder));
        var disk = new FolderDisk(App.GameProgram.ServerFolder(storage));
        using var server = new GameServer(new ServerTables(CompiledContent.Resources()), disk, static () => null);
        using var _ = server.Client.Enter();
        Localization.lang = UILanguage.OfSystem;
        string name = SamplePlayer.Name(Localization.lang is Localization.Lang.English);
        // The sample player joins one of the bots' alliances.
        server.Bots.Start();
        // Must precede Make: AllianceSample.Join looks for a bots' alliance and silently does
        // nothing if there is none.
        server.Bots.CatchUp();
        server.DoOrThrow(() => SamplePlayer.Make(server, new SystemInfo(storage.Preferences).Id, name));
        // A shell ends the quoted text at an apostrophe, so each one stands outside.
        string quoted = Path.GetFullPath(folder).Replace("'", @"'\''", StringComparison.Ordinal);
        Console.WriteLine($"./play --data '{quoted}'");
        return 0;
    }
}
