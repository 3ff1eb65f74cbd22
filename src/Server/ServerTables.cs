using System.Collections.Concurrent;
using Banners.FPLua;

namespace Banners.Server;

/// <summary>
/// The tables and scripts of a resource folder. The tables come in the shape that the models' code wants: a manager, but
/// one without a connection.
/// </summary>
public sealed class ServerTables : GameMgr
{
    readonly string resources_;
    readonly ScriptSource source_;
    readonly ConcurrentDictionary<string, byte[]?> scripts_ = [];

    public ServerTables(string resources)
    {
        resources_ = resources;
        source_ = LuaFile.InFolder(resources, new());
        readTables();
    }

    protected override byte[] readTable(string name) => File.ReadAllBytes(Path.Combine(resources_, "tables", name + ".bytes"));

    /// <summary>Fights a battle again from its set-up and the orders given in it; null when it does not end.</summary>
    public cs_battle_result? Replay(cs_battle_replay_info battle) =>
        HeadlessBattle.replay(this, name => scripts_.GetOrAdd(name, n => source_(n)), battle);
}
