/*
 * Describes player data as plain rows: role creation bonuses, equipment, level steps, names,
 * roles, titles and vip levels, plus int enums for equipment and title types. Player and vip rows
 * use the level itself as a byte key, so neither can go above 255. Rows refer to sections, rewards
 * and titles by number, and the calling code does the lookup.
 */
namespace Banners;

public partial class g_createRoleBonus
{
    [TableKey] public byte id;
    public string close_icon;
    public string open_icon;
    public byte durction;
    public uint reward_id;
}

public partial class g_player_equipment
{
    [TableKey] public ushort id;
    public byte sex;
    public string name;
    public string desc;
    public string icon;
    public byte type;
    public byte rarity;
    public ushort section_id;
    public ushort otherid_like_headicon;
    public byte cost_res_type;
    public uint cost_res_num;
}

public partial class g_player_equipment_type
{
    [TableKey] public byte id;
    public string code_name;
    public string name;
}

public partial class g_player_level
{
    [TableKey] public byte level;
    public uint need_exp;
    public uint rwd_energy;
    public byte hero_cnt;
    public byte hero_cost_max;
    /// <summary>
    /// The four fund_reward fields hold one reward inline, in the same type, id, number and lock
    /// shape as a g_rewards row, instead of pointing to one through a rewards id.
    /// </summary>
    public byte fund_reward_type;
    public uint fund_reward_id;
    public uint fund_reward_num;
    public byte fund_reward_set_lock;
    public byte auction_hero_cell_count;
    public byte auction_item_cell_count;
    public byte rob_robot_rarity3_hero_max_cnt;
    public byte rob_robot_hero_num;
    public byte worship_rwd_res_type;
    public uint worship_rwd_res_num;
}

public partial class g_player_name
{
    [TableKey] public ushort id;
    public byte type;
    public string name;
    public byte gender;
}

public partial class g_role_info
{
    [TableKey] public byte id;
    public byte gender;
    public string model;
    public string desc;
    public string player_icon;
    /// <summary>
    /// Head and body sections are stored twice, once for create and once for default, so changing
    /// one pair leaves the other as it was.
    /// </summary>
    public ushort create_head_section;
    public ushort create_body_section;
    public ushort default_head_section;
    public ushort default_body_section;
    public string anim_show_in;
    public string anim_show_out;
}

public partial class g_title
{
    [TableKey] public ushort id;
    /// <summary>
    /// Completes the key with id, so a lookup by id alone may match several rows. With id 3, index
    /// 1 and index 2 are two different titles.
    /// </summary>
    [TableKey] public byte index;
    public byte type;
    public string name;
    public string desc;
    public string icon;
    public string prop_desc;
    public uint global_buff_id;
}

public partial class g_title_type
{
    public ushort id;
    public string code_name;
    public string desc_dev;
}

public partial class g_vip
{
    [TableKey] public byte level;
    public string desc;
    public uint exp;
    public uint need_diamond;
    public float discount;
    public uint box_rewards_id;
    public float hero_equip_levelup_doub_prop;
    public byte unlock_allianceCreate;
    /// <summary>
    /// The counts from here on are bytes with a top of 255. C# adds two bytes as int, so storing a
    /// sum back in a byte needs a cast.
    /// </summary>
    public byte lucky_draw_times;
    public byte buy_climb_sweep_times;
    public byte recruit_shop_refresh_times;
    public byte mystic_shop_refresh_times;
    public byte buy_pve_energy_times;
    public byte buy_pvp_energy_times;
    public byte buy_jueZhan_times;
    public byte jueZhan_shop_refresh_times;
    public byte salary_times;
    public byte alliance_shop_ref_times;
}

public enum E_g_player_equipment_type : int
{
    headwear = 1,
    weapon = 2,
    fashion = 3,
    /// <summary>
    /// Mount is 4 here but 9 in E_g_reward_type, so a number from one enum must not be read as the
    /// other.
    /// </summary>
    mount = 4,
}

public enum E_g_title_type : int
{
    normal = 1,
    stair = 2,
}
