/*
 * Describes the rows of the achievement tables.
 */
namespace Banners;

public partial class g_achievement
{
    /// <summary>
    /// The key is type and index together: combineIndex(2, 5) gives 2 * 2^32 + 5 = 8589934597, and
    /// swapped arguments find another row or none.
    /// </summary>
    [TableKey] public byte type;
    [TableKey] public byte index;
    public string name;
    public string desc;
    public uint score;
    public uint need_value;
    public uint rewards_id;
}

public partial class g_achievement_type
{
    [TableKey] public byte id;
    public string code_name;
    public string desc_dev;
    public string icon;
    public string tips;
}

/// <summary>
/// The numbers have gaps: 2, 4 to 6, 9 and 10 have no name here.
/// </summary>
public enum E_g_achievement_type : int
{
    level = 1,
    story_battle_stage_normal = 3,
    hero_equip_purple_hero_cnt = 7,
    hero_equip_golden_hero_cnt = 8,
    hero_magic_weapon_purple_hero_cnt = 11,
    hero_magic_weapon_golden_hero_cnt = 12,
}
