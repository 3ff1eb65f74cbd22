/*
 * Sets up a game manager with compiled tables and scripts, and makes the battle records that
 * HeadlessBattle replays on it. The constructor enters the client's scope and registers the
 * instance there before it reads the tables; Dispose leaves that scope, so callers hold an
 * instance in a using. Army makes line-ups, Battle puts them in a field description, and Script is
 * passed to the replay. Errors is not cleared here, so a caller that looks after each battle finds
 * the first failure.
 */
using Banners.FPLua;

namespace Banners.Tools;

/// <summary>The compiled tables and scripts, and battles made from them.</summary>
sealed class BattleWorld : GameMgr, IDisposable
{
    readonly string resources_ = CompiledContent.Resources();
    readonly ScriptSource source_ = CompiledContent.Scripts();
    /// <summary>
    /// Null answers are kept too, so source_ is asked only once for each name.
    /// </summary>
    readonly Dictionary<string, byte[]?> scripts_ = [];
    readonly Client client_;
    readonly Client.Scope scope_;
    readonly List<g_hero> heroes_;

    /// <summary>Error lines since the start.</summary>
    public List<string> Errors { get; } = [];

    public BattleWorld(Client? client = null)
    {
        client_ = client ?? new Client();
        scope_ = client_.Enter();
        client_.Log.IsDebug = false;
        // Attached before the tables are read, so that errors logged while they load count as
        // well.
        client_.Log.Written += (text, stack, kind) =>
        {
            if (kind is not LogKind.Warning) Errors.Add(stack == "" ? text : $"{text}\n{stack}");
        };
        client_.Set<GameMgr>(this);
        readTables();
        heroes_ = [.. g_hero_k.Values.Where(h => (E_g_hero_type)h.type is E_g_hero_type.normal && h.isNPC == 0)];
    }

    public void Dispose() => scope_.Dispose();

    protected override byte[] readTable(string name) => File.ReadAllBytes(Path.Combine(resources_, "tables", name + ".bytes"));

    public byte[]? Script(string name)
    {
        if (!scripts_.TryGetValue(name, out var bytes)) scripts_[name] = bytes = source_(name);
        return bytes;
    }

    /// <summary>A fully automatic battle of two armies; both sides cast by themselves.</summary>
    public cs_battle_replay_info Battle(List<cs_battle_legion_info> off, List<cs_battle_legion_info> def, Random random)
    {
        var info = BattleSetup.Make(E_g_battle_type.juezhan, random);
        info.off_player = BattleSetup.Side("off", "");
        info.def_player = BattleSetup.Side("def", "");
        info.off_player.legions = off;
        info.def_player.legions = def;
        return new cs_battle_replay_info { bf_info = info };
    }

    /// <summary>A battle of the tables, on which both sides cast by themselves.</summary>
    public cs_battle_replay_info Battle(g_battle row, List<cs_battle_legion_info> attackers, Random random)
    {
        var info = BattleSetup.Make(row, E_g_battle_type.juezhan, random);
        info.off_player = BattleSetup.Side("off", "");
        info.off_player.legions = attackers;
        return new cs_battle_replay_info { bf_info = info };
    }

    /// <summary>Different heroes in random slots, all of one level.</summary>
    public List<cs_battle_legion_info> Army(int count, int level, Random random)
    {
        // Shuffle works in place; on a copy, heroes_ keeps its order and an equal seed gives an
        // equal army.
        var heroes = heroes_.ToArray();
        int[] boxes = [.. Enumerable.Range(0, BattleSetup.Boxes)];
        random.Shuffle(heroes);
        random.Shuffle(boxes);
        // Hero i takes boxes[i], so no box is used twice; count may exceed neither the heroes nor
        // the boxes. Skills grow by one every ten levels: level 9 gives 1, level 60 gives 7.
        return
        [
            .. Enumerable.Range(0, count).OrderBy(i => boxes[i]).Select(i => new NpcHero(new g_battle_legions
            {
                hero_id = heroes[i].id, pos = (byte)boxes[i], quality_id = (ushort)level,
                hero_actively_skill_level = (byte)(1 + level / 10), from_hero_stat = 1,
            }).csBattleLegionInfo),
        ];
    }
}
