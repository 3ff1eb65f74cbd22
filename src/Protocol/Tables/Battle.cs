/*
 * Describes battles and what they are built from: legions, score boxes, unit models, formations
 * and buffs, as rows of plain public fields with no methods. A g_battle row points to other rows
 * by number: hero_legions_id, score_box_id and type have the same widths as the ids of
 * g_battle_legions, g_battle_score_box and g_battle_type. The enums give names to the numbers in
 * the byte type columns, so code has to cast between the two. Nothing here checks that a number
 * has a matching row.
 */
namespace Banners;

public partial class g_battle
{
    [TableKey] public ushort id;
    public byte type;
    public string name;
    public string boss_name;
    public string map;
    public string script;
    public uint power;
    public byte win_condition_type;
    /// <summary>
    /// Signed, while data_collect_value0 is unsigned. C# widens a sum of int and uint to long, so
    /// storing the result in either field needs a cast.
    /// </summary>
    public int win_condition_value0;
    public byte data_collect_type;
    public uint data_collect_value0;
    public int data_collect_value1;
    public ushort score_box_id;
    public ushort hero_legions_id;
    public string faction_icon;
    public uint talk_id;
    public byte skip_embattle_anim;
}

public partial class g_battle_data_collect_type
{
    public byte id;
    public string code_name;
    public string desc_unuseful;
}

public partial class g_battle_global_buff
{
    [TableKey] public uint id;
    public string desc;
    public byte faction;
    public byte profession;
}

public partial class g_battle_global_buff_property
{
    [TableKey] public uint id;
    /// <summary>
    /// Tagged together with id, so one buff can own several rows, one per index. A search by id
    /// alone can match more than one.
    /// </summary>
    [TableKey] public byte index;
    public byte prop_type;
    public float prop_value;
}

public partial class g_battle_legions
{
    [TableKey] public ushort id;
    /// <summary>
    /// Second part of the key: a legion is the set of rows that share an id, not a single row.
    /// </summary>
    [TableKey] public byte index;
    public ushort hero_id;
    public string hero_name;
    public string hero_icon;
    public string soldier_model;
    public byte hero_isShowkilledAnim;
    public uint hero_actively_skill_id;
    public byte hero_actively_skill_level;
    public uint hero_passively_skill0_id;
    public uint hero_passively_skill1_id;
    public uint hero_passively_skill2_id;
    public byte pos;
    public string embattle_talk;
    public ushort quality_id;
    public byte from_hero_stat;
}

public partial class g_battle_prop
{
    [TableKey] public byte id;
    public string code_name;
    public string local_text;
    public byte is_percent;
    public byte is_destiny;
}

public partial class g_battle_score_box
{
    [TableKey] public ushort id;
    /// <summary>
    /// Rewards and scores pair up by the digit in their names: rewards3_id goes with
    /// rwd_item3_need_score. Edit both halves together, or a reward ends up against another score.
    /// </summary>
    public uint rewards1_id;
    public uint rwd_item1_need_score;
    public uint rewards2_id;
    public uint rwd_item2_need_score;
    public uint rewards3_id;
    public uint rwd_item3_need_score;
    public uint rewards4_id;
    public uint rwd_item4_need_score;
    public uint rewards5_id;
    public uint rwd_item5_need_score;
}

public partial class g_battle_study
{
    [TableKey] public ushort id;
    public byte type;
    public string icon;
    public byte unlock_stage;
    /// <summary>
    /// With unlock_stage this gives a byte and a ushort, the same widths as the stage and index key
    /// of g_guide.
    /// </summary>
    public ushort unlock_inde;
    public string battle_name;
    public string battle_dest;
    public byte core_profession0;
    public byte core_profession1;
    public byte core_profession2;
    public string remote_name;
    public string map;
    public string script;
    public byte win_condition_type;
    public int win_condition_value0;
    public byte data_collect_type;
    public uint data_collect_value0;
    public int data_collect_value1;
    public ushort local_hero_legions_id;
    public ushort remote_hero_legions_id;
    public string faction_icon;
    public byte line_num;
    public byte row_num;
}

public partial class g_battle_type
{
    [TableKey] public byte id;
    public string code_name;
    public ushort duration;
    public byte is_show_stars;
    public string bgm;
}

public partial class g_battle_unit_model
{
    [TableKey] public string name;
    public float col_radius;
    public float run_speed;
    public byte die_parabola;
    public float height;
    public byte use_sprite;
    public string effect_normalAtk1;
    public string effect_normalAtk2;
}

public partial class g_battle_win_condition_type
{
    [TableKey] public byte id;
    public string code_name;
    public string desc_unuseful;
    public string name;
    public string desc;
}

public partial class g_formation
{
    [TableKey] public byte id;
    [TableKey] public byte row;
    /// <summary>
    /// One formation is spread over several rows, each holding 25 cells. The cells are separate
    /// fields, so code that walks a row must name them or use reflection, and a wider grid needs
    /// new fields here.
    /// </summary>
    public byte column1;
    public byte column2;
    public byte column3;
    public byte column4;
    public byte column5;
    public byte column6;
    public byte column7;
    public byte column8;
    public byte column9;
    public byte column10;
    public byte column11;
    public byte column12;
    public byte column13;
    public byte column14;
    public byte column15;
    public byte column16;
    public byte column17;
    public byte column18;
    public byte column19;
    public byte column20;
    public byte column21;
    public byte column22;
    public byte column23;
    public byte column24;
    public byte column25;
}

/// <summary>
/// Has a named zero, so a data_collect_type left at its default reads as none. The value 3 has no
/// name.
/// </summary>
public enum E_g_battle_data_collect_type : int
{
    none = 0,
    kill_legion_score = 1,
    kill_hero_hp_percent = 2,
    juezhan = 4,
    worldBoss = 5,
}

/// <summary>
/// The percent forms sit 21 above their plain forms: hp_max 1 and hp_max_percent 22, s_dfn 5 and
/// s_dfn_percent 26. Only hp_max, atk, dfn and s_dfn have such a pair, so adding 21 to another
/// value gives an unrelated number.
/// </summary>
public enum E_g_battle_prop : int
{
    hp_max = 1,
    atk = 2,
    dfn = 3,
    s_dfn = 5,
    atk_speed = 6,
    motion = 7,
    atk_dist = 8,
    tread = 9,
    punct = 10,
    bleed = 11,
    fire = 12,
    electric = 13,
    poison = 14,
    critical = 15,
    evade = 16,
    critical_resist = 17,
    evade_resist = 18,
    damage = 19,
    damage_reduce = 20,
    recover = 21,
    hp_max_percent = 22,
    atk_percent = 23,
    dfn_percent = 24,
    s_dfn_percent = 26,
    cure_promote = 28,
    intelligence = 29,
    morality = 30,
    force = 31,
    lead = 32,
    luck = 33,
    prof_damage = 34,
    prof_damage_reduce = 35,
}

/// <summary>
/// Values 2, 6 and 20 have no name, and a cast from byte accepts them without error, so a switch
/// needs a default branch.
/// </summary>
public enum E_g_battle_type : int
{
    battleED = 1,
    trial_hero = 3,
    trial_money = 4,
    trial_exp = 5,
    pvp = 7,
    first_battle = 8,
    replay = 9,
    worldBoss = 10,
    arena = 11,
    story_battle = 12,
    climb = 13,
    juezhan = 14,
    rob = 15,
    study = 16,
    rich = 17,
    expediton = 18,
    alliance_boss = 19,
    arena_revenge = 21,
}

/// <summary>
/// Shares some names but not numbers with the other enums: juezhan is 7 here, 14 as a battle type
/// and 4 as a data collect type.
/// </summary>
public enum E_g_battle_win_condition_type : int
{
    kill_all = 1,
    kill_target_hero = 2,
    survive = 3,
    ultra = 4,
    cannot_win = 5,
    juezhan = 7,
    rich = 8,
}
