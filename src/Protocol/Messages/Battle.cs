/*
 * Carries a battle from line-up to result. cs_ba names the heroes chosen, and cs_battle_field_info
 * describes the whole field: two players, each with legions, extra script_legions and the win
 * condition. During the fight inputs are logged by frame, one cs_battle_input_logs for each side.
 * cs_battle_result returns those logs with the outcome and the remaining state of the legions, and
 * cs_battle_replay_info joins the logs to the field info. Values prefixed fp_ are long, and
 * assigning a float to one needs a cast.
 */
namespace Banners;

public partial class cs_ba
{
    public cs_ba_type type;
    /// <summary>
    /// The limit of 15 recurs on remainInfo_off, remainInfo_def and heros_hp_percent. Raise them
    /// together, or a result could not cover every hero of a larger line-up.
    /// </summary>
    [Max(15)] public List<ulong> heros;
}

public partial class cs_ba_hero
{
    public cs_ba_index index;
    public ulong hero;
}

public partial class cs_ba_index
{
    public byte index;
}

public partial class cs_ba_rivalHero
{
    public cs_ba_index index;
    public cs_ba_tips_hero hero;
}

public partial class cs_ba_tips
{
    public List<cs_ba_tips_hero> tips;
}

public partial class cs_ba_tips_hero
{
    public ushort hero_id;
    public uint power;
    public uint activelySkill_id;
    public uint passivelySkill0_id;
    public uint passivelySkill1_id;
    public uint passivelySkill2_id;
}

public partial class cs_battle_field_info
{
    public string name;
    public byte battle_type;
    public string map;
    public string bgm;
    public int duration;
    public string script;
    /// <summary>
    /// Goes with the field info into cs_battle_replay_info, beside the recorded inputs, so changing
    /// or reordering these bytes changes what a replay starts from.
    /// </summary>
    public List<byte> randoms;
    public long fp_reinforcements_idiot_time;
    public bool isPlayerOff;
    public cs_battle_player_info off_player;
    public cs_battle_player_info def_player;
    public List<cs_battle_legion_info> script_legions;
    public cs_battle_win_condition win_condition;
    public ushort battle_id;
    public byte data_collection_type;
    public bool is_show_stars;
    public uint recommend_power;
}

public partial class cs_battle_hero
{
    public sbyte line;
    public sbyte line_row;
}

public partial class cs_battle_input
{
    public int legionGuid;
    public long param0;
    public long param1;
}

public partial class cs_battle_input_log
{
    public uint frame;
    public cs_battle_input input;
}

public partial class cs_battle_input_logs
{
    /// <summary>
    /// The limit of 100 holds for one side, since results and replays keep separate objects for off
    /// and def.
    /// </summary>
    [Max(100)] public List<cs_battle_input_log> logs;
}

public partial class cs_battle_legion_info
{
    public sbyte line;
    public sbyte line_row;
    public ushort template_id;
    public string script;
    public List<cs_battle_skill> skills;
    public byte faction;
    public byte gender;
    public byte prof;
    public long fp_hero_fury_up_per_atk;
    public long fp_hero_fury_up_per_damaged;
    public long fp_hero_fury_up_per_timer;
    public bool hero_isShowkilledAnim;
    public uint power;
    public cs_battle_unit_info hero_info;
    public cs_battle_unit_info soldier_info;
    public byte atk_type;
    public long fp_atk_interval;
    public long fp_hp_max;
    public long fp_atk;
    public long fp_dfn;
    public long fp_s_dfn;
    public long fp_motion;
    public long fp_atk_speed;
    public long fp_atk_dist;
    public long fp_tread_resist;
    public long fp_punct_resist;
    public long fp_bleed_resist;
    public long fp_fire_resist;
    public long fp_electric_resist;
    public long fp_poison_resist;
    public long fp_prof_damage;
    public long fp_prof_damage_reduce;
    public uint critical;
    public uint evade;
    public uint critical_resist;
    public uint evade_resist;
    public uint damage_reduce;
    public uint damage;
    public uint recover;
    public uint cure_promote;
    public ushort force;
    public ushort intelligence;
    public ushort morality;
    public ushort lead;
    public ushort luck;
    /// <summary>
    /// Separate from fp_hp_max and not derived from it, so both need a value when a legion is
    /// filled in.
    /// </summary>
    public long fp_currentHeroHP;
    public long fp_currentFury;
}

public partial class cs_battle_legion_remainInfo
{
    /// <summary>
    /// An entry has no id, so line and line_row together are what matches it to its
    /// cs_battle_legion_info.
    /// </summary>
    public sbyte line;
    public sbyte line_row;
    public long fp_currentHeroHP;
    /// <summary>
    /// The counterpart in cs_battle_legion_info is called fp_currentFury, so copying by equal field
    /// names would leave it out.
    /// </summary>
    public long fp_currentHeroFury;
}

public partial class cs_battle_legion_remainInfo_list
{
    public List<cs_battle_legion_remainInfo> remain_list;
}

public partial class cs_battle_player_info
{
    public string name;
    public byte gender;
    public uint player_id;
    public string icon;
    public byte icon_index;
    public List<cs_battle_legion_info> legions;
    public ushort legions_id;
    public int energy_init;
    public int energy_max;
    public long fp_energy_speed;
    public cs_pvp_player_info pvp_info;
}

public partial class cs_battle_pvp_info
{
    public cs_battle_field_info bf_info;
    public string server_addr;
    /// <summary>
    /// A long, while player_id in cs_battle_player_info is a uint. That id can be assigned here
    /// directly, but the way back needs a cast.
    /// </summary>
    public long off_player_id;
    public long def_player_id;
}

public partial class cs_battle_replay_info
{
    public cs_battle_field_info bf_info;
    public cs_battle_input_logs off_input_logs;
    public cs_battle_input_logs def_input_logs;
}

public partial class cs_battle_result
{
    public cs_battle_result_type type;
    public byte star;
    /// <summary>
    /// Ends at 65535, while frame in cs_battle_input_log is a uint; an unchecked cast of 65536
    /// would store 0 here.
    /// </summary>
    public ushort frame_count;
    public cs_battle_input_logs off_input_logs;
    public cs_battle_input_logs def_input_logs;
    public cs_battle_result_data1 data1;
    public cs_battle_result_data2 data2;
    [Max(15)] public List<cs_battle_legion_remainInfo> remainInfo_off;
    [Max(15)] public List<cs_battle_legion_remainInfo> remainInfo_def;
}

public partial class cs_battle_result_data1
{
    public int kill_legion_num;
}

public partial class cs_battle_result_data2
{
    [Max(15)] public List<float> heros_hp_percent;
}

public partial class cs_battle_rtspvp_info
{
    public cs_battle_field_info bf_info;
}

public partial class cs_battle_skill
{
    public uint id;
    public byte targetType;
    public long fp_targetValue1;
    public long fp_targetValue2;
    public byte isSort;
    public byte rarity;
    public byte level;
    public string script;
    public long fp_c1;
    public long fp_c2;
    public long fp_c3;
    public long fp_c4;
    public long fp_c5;
    public long fp_n1;
    public long fp_n2;
    public long fp_n3;
}

public partial class cs_battle_start_re_trial
{
    public cs_battle_field_info bf_info;
}

public partial class cs_battle_start_trial
{
    public cs_ba battleArray;
    public cs_trial trial;
}

public partial class cs_battle_time
{
    public int timestamp;
}

public partial class cs_battle_unit_info
{
    public string model;
    public long fp_height;
    public long fp_radius;
    public float move_speed;
    public bool die_parabola;
    public bool use_sprite;
}

public partial class cs_battle_vector2
{
    /// <summary>
    /// The coordinates are two lists, not one list of pairs, so adding or removing a point means
    /// changing both at the same index.
    /// </summary>
    public List<long> pos_x;
    public List<long> pos_y;
}

public partial class cs_battle_win_condition
{
    public byte type;
    public int value;
}

public partial class cs_start_activity_accumulate_pay
{
    /// <summary>
    /// Has the same two parts as cs_activity_accumulate_pay_state but is a type of its own, so code
    /// that handles one does not accept the other.
    /// </summary>
    public cs_activity_accumulate_pay activity;
    public List<cs_accumulate_pay_activity_reward> reward_list;
}

public partial class cs_start_activity_loop_accumulate_pay
{
    public cs_activity_loop_accumulate_pay activity;
    public List<cs_loop_accumulate_activity_reward> reward_list;
}

public enum cs_ba_type : ushort
{
    offensive = 0,
    defensive = 1,
}

/// <summary>
/// With draw as 0, a result whose type was not set cannot be told from a real draw.
/// </summary>
public enum cs_battle_result_type : ushort
{
    draw = 0,
    off_win = 1,
    def_win = 2,
    defeated = 3,
}
