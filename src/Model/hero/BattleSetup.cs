namespace Banners;

/// <summary>Builds a battle's setup from the tables, for the server's modes, tutorial battles, tests and tools. The caller adds the player's side.</summary>
public static class BattleSetup
{
    /// <summary>The number of formation slots: five lanes of three rows. Table rows beyond them are reinforcements.</summary>
    public const int Boxes = 15;

    const int RandomBytes = 100, HighestByte = 100;

    /// <summary>The battle against its own defenders, with the attacker's side still to be filled.</summary>
    public static cs_battle_field_info Make(g_battle battle, E_g_battle_type type, Random random)
    {
        var info = Make(type, random);
        info.name = battle.name;
        info.map = battle.map;
        info.script = battle.script;
        info.battle_id = battle.id;
        info.win_condition = new() { type = battle.win_condition_type, value = battle.win_condition_value0 };
        info.data_collection_type = battle.data_collect_type;
        info.recommend_power = battle.power;
        info.def_player = NpcSide(battle.hero_legions_id, battle.boss_name, battle.faction_icon);
        info.script_legions = Group(battle.hero_legions_id, isReinforcement: true);
        return info;
    }

    /// <summary>An empty battle of that type, won by the last side standing.</summary>
    public static cs_battle_field_info Make(E_g_battle_type type, Random random)
    {
        var row = GameMgr.inst.g_battle_type_k[(byte)type];
        return new cs_battle_field_info
        {
            battle_type = (byte)type,
            bgm = row.bgm,
            duration = row.duration,
            is_show_stars = row.is_show_stars != 0,
            randoms = [.. Enumerable.Range(0, RandomBytes).Select(_ => (byte)random.Next(HighestByte + 1))],
            fp_reinforcements_idiot_time = Raw(E_g_global_var.reinforcements_idiot_time),
            isPlayerOff = true,
            win_condition = new() { type = (byte)E_g_battle_win_condition_type.kill_all },
        };
    }

    /// <summary>An NPC side.</summary>
    public static cs_battle_player_info NpcSide(ushort legionsId, string name, string icon)
    {
        var side = Side(name, icon);
        side.legions_id = legionsId;
        side.legions = Group(legionsId, isReinforcement: false);
        return side;
    }

    /// <summary>A player with the heroes of this line-up.</summary>
    /// <param name="guest">The id of a hero who is lent for the battle, and whom the caller adds.</param>
    public static cs_battle_player_info PlayerSide(PlayerState ps, cs_ba ba, ushort guest = 0)
    {
        var side = Side(ps.playerInfo.name, ps.playerInfo.icon);
        var info = ps.playerInfo;
        side.player_id = ps.playerId;
        side.gender = info.gender;
        side.icon_index = info.icon_index;
        side.legions = LegionBuilder.Make(ps, ba, guest);
        return side;
    }

    public static cs_battle_player_info Side(string name, string icon) => new()
    {
        name = name,
        icon = icon,
        energy_init = GameMgr.inst.g_global_var_k[(ushort)E_g_global_var.battleEnegy_init].val_int,
        energy_max = GameMgr.inst.g_global_var_k[(ushort)E_g_global_var.battleEnegy_max].val_int,
        fp_energy_speed = Raw(E_g_global_var.battleEnegy_speed),
    };

    /// <summary>The legions of a table group that stand in the formation, or those that scripts bring in later.</summary>
    public static List<cs_battle_legion_info> Group(ushort legionsId, bool isReinforcement) =>
    [
        .. GameMgr.inst.g_battle_legions_k.Values
            .Where(l => l.id == legionsId && l.pos >= Boxes == isReinforcement)
            .OrderBy(l => l.pos)
            .Select(l => new NpcHero(l).csBattleLegionInfo),
    ];

    static long Raw(E_g_global_var setting) => FP.Number.fromFloat(GameMgr.inst.g_global_var_k[(ushort)setting].val_float).raw;
}
