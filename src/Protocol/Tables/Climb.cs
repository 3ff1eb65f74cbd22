/*
 * Holds the rows for the climb mode: its levels, random-looking events with weights, talk lines,
 * recommended purchases and a shop. A g_climb row refers to its battle and rewards by number, and
 * battle_id has the width of g_battle.id. The rows only carry data; lookups and purchase checks
 * have to be done by the code that reads them.
 */
namespace Banners;

public partial class g_climb
{
    [TableKey] public byte id;
    public string name;
    public string icon;
    public uint rewards_id;
    public ushort battle_id;
    public byte is_show_box;
    public float event_weight;
}

public partial class g_climb_event
{
    [TableKey] public byte id;
    public string name;
    public string icon;
    public string main_talk;
    public string selection_talk1;
    public string selection_talk2;
    public string selection_talk3;
    public ushort system_id;
    public float weight;
}

public partial class g_climb_recommend_condition
{
    public byte id;
    public byte hero_level;
    public byte hero_stage;
    public byte equip_rarity;
    public byte eqiup_inlay;
    public byte magic_weapon_rarity;
    public byte magic_weapon_levelup;
}

public partial class g_climb_recommend_equip
{
    public byte id;
    public uint hero_level_rewards;
    /// <summary>
    /// The price suffix follows the order of the reward fields: 0 is hero level, 1 hero stage, 2
    /// equip rarity, 3 equip inlay, 4 magic weapon rarity, 5 magic weapon levelup. Inserting a
    /// reward in the middle would break that pairing.
    /// </summary>
    public ushort original_price_0;
    public ushort discount_price_0;
    public uint hero_stage_rewards;
    public ushort original_price_1;
    public ushort discount_price_1;
    public uint equip_rarity_rewards;
    public ushort original_price_2;
    public ushort discount_price_2;
    public uint equip_inlay_rewards;
    public ushort original_price_3;
    public ushort discount_price_3;
    public uint magic_weapon_rarity_rewards;
    public ushort original_price_4;
    public ushort discount_price_4;
    public uint magic_weapon_levelup_rewards;
    public ushort original_price_5;
    public ushort discount_price_5;
}

public partial class g_climb_shop
{
    [TableKey] public byte id;
    public byte type;
    public byte sort;
    public byte reward_type;
    public uint reward_id;
    public uint reward_num;
    public byte is_lock;
    public byte need_res_type;
    public uint need_res_num;
    public byte max_buy_times;
    public byte need_climb_id;
}

public partial class g_climb_shop_type
{
    [TableKey] public byte id;
    public string code_name;
    public string name;
}

public partial class g_climb_talk
{
    [TableKey] public byte type;
    [TableKey] public byte index;
    public string content;
    public string color;
}

/// <summary>
/// Starts at 2, so a type of 0 or 1 casts without error to a value with no name.
/// </summary>
public enum E_g_climb_shop_type : int
{
    blue_equip = 2,
    purple_equip = 3,
    orange_equip = 4,
}
