using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Banners.FPLua;

namespace Banners.Server;

/// <summary>The tables and scripts of a resource folder, exposed as a manager without a connection, which is what the model code expects.</summary>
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
        ActivityCalendar = loadRecords<g_activity_calendar>().ByKey(row => (E_g_activity_type)row.type);
        LoginRewards = loadRecords<g_activity_login_reward>();
        LuckyDrawPrizes = loadRecords<g_luckyDraw_prize>();
        TowerSupplies = loadRecords<g_climb_recommend_equip>().ByKey(row => row.id);
        TowerSupplyConditions = loadRecords<g_climb_recommend_condition>().ByKey(row => row.id);
        WorldBossRankRewards = loadRecords<g_world_boss_top_rwd>();
    }

    /// <summary>This and the following are tables that no client reads.</summary>
    public OrderedDictionary<E_g_activity_type, g_activity_calendar> ActivityCalendar { get; }
    public List<g_activity_login_reward> LoginRewards { get; }
    public List<g_luckyDraw_prize> LuckyDrawPrizes { get; }
    public OrderedDictionary<byte, g_climb_recommend_equip> TowerSupplies { get; }
    public OrderedDictionary<byte, g_climb_recommend_condition> TowerSupplyConditions { get; }
    public List<g_world_boss_top_rwd> WorldBossRankRewards { get; }

    protected override byte[] readTable(string name) => File.ReadAllBytes(Path.Combine(resources_, "tables", name + ".bytes"));

    /// <summary>Changes with every change of a battle script, which would change the outcome of older battles, and of the records in a stored battle.</summary>
    public string ScriptVersion
    {
        get => field ??= $"{HashOf(Path.Combine(resources_, "script"))} {RecordShape.Of(typeof(cs_battle_replay_info))}";
        internal set;
    }

    static string HashOf(string folder)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFileName(file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    /// <summary>Replays a battle from its setup and orders; null if it does not end.</summary>
    public cs_battle_result? Replay(cs_battle_replay_info battle) => HeadlessBattle.replay(this, Script, battle);

    /// <summary>A battle without orders, before its first frame.</summary>
    internal BattleField Begin(cs_battle_field_info setup)
    {
        var battle = NewBattle();
        battle.Initialize(new cs_battle_replay_info { bf_info = setup });
        return battle;
    }

    /// <summary>A headless battle that the caller steps itself.</summary>
    public BattleField NewBattle() => new(this, Script);

    byte[]? Script(string name) => scripts_.GetOrAdd(name, n => source_(n));
}
