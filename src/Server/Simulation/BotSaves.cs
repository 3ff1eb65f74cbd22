using System.Collections.Concurrent;

namespace Banners.Server;

/// <summary>Creating the bots is slow, so a process does it once, and each simulation with bots starts from a copy of that save.</summary>
static class BotSaves
{
    sealed record Save(Dictionary<string, byte[]> Files, List<string> Errors);

    static readonly ConcurrentDictionary<(string Resources, DateTimeOffset Time), Lazy<Save>> saves_ = [];

    /// <summary>Adds to the errors those that were logged while the save was made.</summary>
    public static void CopyTo(SimulatedDisk disk, string resources, DateTimeOffset time, List<string> errors)
    {
        var save = saves_.GetOrAdd((resources, time), key => new(() => Make(key.Resources, key.Time))).Value;
        foreach (var (name, content) in save.Files) disk.Files[name] = content;
        errors.AddRange(save.Errors);
    }

    static Save Make(string resources, DateTimeOffset time)
    {
        var disk = new SimulatedDisk(new(0));
        List<string> errors = [];
        using var server = new GameServer(new ServerTables(resources), disk, () => null, new SimulatedTime(time), seed: 0);
        server.Client.Log.Written += (text, stack, kind) =>
        {
            if (kind is LogKind.Error or LogKind.Exception) errors.Add($"server: {text}\n{stack}".Trim());
        };
        server.Bots.Start();
        server.Bots.CatchUp();
        disk.FlushAll();
        return new(disk.Files, errors);
    }
}
