/*
 * Declares data rows without behaviour, each with a single byte key, and an enum of named type
 * numbers.
 */
namespace Banners;

public partial class g_routine
{
    [TableKey] public byte type;
    public byte order;
    public uint count;
    public uint reward_id;
    public uint reward_integral;
}

public partial class g_routine_box
{
    [TableKey] public byte id;
    public string close_box;
    public string can_get_box;
    public string already_get_box;
    /// <summary>
    /// Has the same type as g_routine.reward_integral, so a uint sum of those can be compared with
    /// it without conversion.
    /// </summary>
    public uint need_integral;
    public uint reward_id;
}

public partial class g_routine_type
{
    [TableKey] public byte id;
    public string code_name;
    public string desc;
}

/// <summary>
/// The values run from 1 to 18, so a zeroed variable matches no member; comparing one with a byte
/// field needs a cast.
/// </summary>
public enum E_g_routine_type : int
{
    buy_hero_equip_level_time = 1,
    buy_card_set_time = 2,
    battle_story_battle_normal = 3,
    battle_story_battle_elite = 4,
    battle_story_battle_any = 5,
    buy_energy_pve_time = 6,
    buy_money_time = 7,
    battle_arena_any = 8,
    battle_trial_money = 9,
    battle_rob = 10,
    hero_equip_inlay = 11,
    hero_equip_cultivate = 12,
    hero_recruit = 13,
    alliance_donate = 14,
    alliance_wishing = 15,
    alliance_battle_copy_win = 16,
    wordBoss_time = 17,
    fenxiang = 18,
}
