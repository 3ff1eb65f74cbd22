/*
 * Builds complete battle setups from the editor's fields and the tables. getBFInfo returns the
 * setup in the dump file, the first battle with both sides from table rows, or the hand-set
 * battle; getPVPInfo wraps that result. getBattleInfo instead pits the hand-set attackers against
 * a battle of the tables. New setups start in NewSetup, which takes the random pool before either
 * side is made, and a row that Found can't deliver ends the build with a KeyNotFoundException.
 */
namespace Banners.Tools;

/// <summary>Whole setups, and the dump file.</summary>
public sealed partial class BattleED
{
    const ushort FirstBattleAttackers = 65534, FirstBattleDefenders = 65535;
    const int FirstBattleDuration = 600, RandomBytes = 100;

    /// <summary>
    /// Starting from seed 0, the same sequence of draws gives the same numbers. The pool, the
    /// shuffles and the drawn line-ups share it, so one more draw changes all that follow.
    /// </summary>
    Random random_ = new(0);

    public static string dumpFile => Path.GetFullPath(Path.Combine(ClientSettings.Current.DataFolder, "..", "BattleED_Dump"));

    static string AttackerName => Localization.findLocText("pve_boss_test1");
    static string DefenderName => Localization.findLocText("pve_boss_test2");

    static g_battle BattleRow(int id) => Found(Game.g_battle_k.Values.FirstOrDefault(row => row.id == id), id);

    static T Found<T>(T? row, int id) where T : class => row ?? throw new KeyNotFoundException($"{typeof(T).Name} has no row {id}.");

    /// <summary>
    /// Without random these are the bytes 1 to 100 in order; with it, 100 draws from 0 to 100, both
    /// included.
    /// </summary>
    public List<byte> getRandomPool() => [.. Enumerable.Range(1, RandomBytes).Select(i => (byte)(random ? random_.Next(RandomBytes + 1) : i))];

    /// <summary>The hand-set setup.</summary>
    public cs_battle_field_info getBFInfo()
    {
        // A loaded setup is returned as it is: the editor's other fields are ignored and nothing
        // is dumped again.
        if (BFInfo_loadFromFile) return loadFromFile();
        var info = NewSetup();
        info.isPlayerOff = isPlayerOff;
        info.bgm = Game.g_battle_type_k[(byte)E_g_battle_type.first_battle].bgm;
        // Must be set before the fill, because FillFirstBattle adds its heroes to this list.
        info.script_legions = getScriptLegionsInfo(script_legions);
        if (battleType is E_g_battle_type.first_battle) FillFirstBattle(info);
        else FillHandSet(info);
        if (BFInfo_dump) dump(info);
        return info;
    }

    cs_battle_field_info NewSetup() => new()
    {
        battle_type = (byte)battleType,
        randoms = getRandomPool(),
        fp_reinforcements_idiot_time = Raw(Game.g_global_var_k[(ushort)E_g_global_var.reinforcements_idiot_time].val_float),
    };

    void FillHandSet(cs_battle_field_info info)
    {
        info.map = map;
        info.name = "黄巾之乱";
        info.script = script;
        info.off_player = getCSBattleArmyInfo(true);
        info.off_player.name = AttackerName;
        // For a mirror the enemy line-up is not read, and so neither padded, shuffled nor redrawn.
        info.def_player = DefLegionsMirror ? info.off_player : getCSBattleArmyInfo(false);
        info.def_player.name = DefenderName;
        info.win_condition = new() { type = (byte)win_condition_type, value = win_condition_value };
        info.data_collection_type = (byte)data_collect_type;
        info.duration = duration;
    }

    /// <summary>
    /// Map and name come from the attackers' row, the win condition from the defenders'.
    /// </summary>
    void FillFirstBattle(cs_battle_field_info info)
    {
        g_battle attackers = BattleRow(FirstBattleAttackers), defenders = BattleRow(FirstBattleDefenders);
        info.map = attackers.map;
        info.name = attackers.name;
        info.script = "ultra_battle.lua";
        info.duration = FirstBattleDuration;
        info.off_player = Side(attackers, AttackerName);
        info.def_player = Side(defenders, DefenderName);
        info.win_condition = new() { type = defenders.win_condition_type, value = defenders.win_condition_value0 };
        // Changes the editor itself: getBattleInfo looks for row 0 after this, until battleId is
        // set again.
        battleId = 0;

        cs_battle_player_info Side(g_battle row, string name)
        {
            var heroes = npcHeros(row);
            // Each hero is entered twice, here off the field and below in his side's line-up. The
            // row of -1 sets these legions apart from hand-set reinforcements, which have 0.
            info.script_legions.AddRange(heroes.Select(hero => getCSBattleLegionInfo(getBattleEDHero(hero), OffField, -1)));
            var side = getCSBattleArmyInfo(heroes);
            side.name = name;
            return side;
        }
    }

    /// <summary>The hand-set attackers in the battle <see cref="battleId"/>.</summary>
    public cs_battle_field_info getBattleInfo()
    {
        var battle = BattleRow(battleId);
        // The battle's type supplies music, duration and stars; map, script and win condition come
        // from the battle's own row.
        var type = Found(Game.g_battle_type_k.GetValueOrDefault((byte)battleType), (int)battleType);
        var info = NewSetup();
        info.map = battle.map;
        info.script = battle.script;
        info.name = Localization.findLocText(battle.name);
        info.bgm = type.bgm;
        info.duration = type.duration;
        info.is_show_stars = type.is_show_stars == 1;
        info.battle_id = battle.id;
        info.win_condition = new() { type = battle.win_condition_type, value = battle.win_condition_value0 };
        info.data_collection_type = battle.data_collect_type;
        info.isPlayerOff = true;
        info.off_player = getCSBattleArmyInfo(true);
        info.off_player.name = AttackerName;
        info.def_player = getCSBattlePlayerInfo(battleId);
        // Replaces the name that getCSBattlePlayerInfo took from the row, which is only the key of
        // the text.
        info.def_player.name = Localization.findLocText(battle.boss_name);
        info.script_legions = getCSBattleLegionInfoNpcList(battleId, true);
        return info;
    }

    /// <summary>
    /// Goes through getBFInfo, so the load and dump switches apply here too.
    /// </summary>
    public cs_battle_pvp_info getPVPInfo() => new() { bf_info = getBFInfo(), server_addr = serverAddr, off_player_id = 1, def_player_id = 2 };

    /// <summary>
    /// Replaces an earlier dump; loadFromFile reads the same path.
    /// </summary>
    public static void dump(cs_battle_field_info bfInfo) => File.WriteAllBytes(dumpFile, DeveloperBattles.Encode(bfInfo));

    /// <exception cref="InvalidDataException">The file holds no setup.</exception>
    public static cs_battle_field_info loadFromFile() =>
        DeveloperBattles.Decode<cs_battle_field_info>(File.ReadAllBytes(dumpFile)) ?? throw new InvalidDataException("Deserialize Failed!!!");
}
