/*
 * Declares row shapes for items, their rarities and types, item boxes and backpack pages, plus int
 * enums that name the numeric codes. The classes only hold fields, and rows refer to one another
 * by number, so calling code has to look up the matching row itself. Row ids are byte or ushort
 * while the enums are int, so comparing the two takes a cast.
 */
namespace Banners;

public partial class g_backpack_page
{
    [TableKey] public byte id;
    public string code_name;
    public string tag_name;
}

public partial class g_backpack_page_types
{
    [TableKey] public byte id;
    /// <summary>
    /// Forms the key together with id, so one page id can appear in several rows, one for each
    /// type.
    /// </summary>
    [TableKey] public byte type;
}

public partial class g_item
{
    [TableKey] public ushort id;
    public string name;
    public string desc;
    public byte type;
    public string icon;
    public byte rarity;
    public byte can_sell;
    public byte cansell_backpack;
    public uint sell_res_value;
    public byte auction_can_sell;
    public uint auction_price_recommend;
    public uint auction_price_min;
    public uint auction_price_max;
    public byte auction_can_bid;
}

public partial class g_item_rarity
{
    [TableKey] public byte id;
    public string code_name;
    public uint alliance_wish_rwd_alliance_coin;
}

public partial class g_item_type
{
    [TableKey] public byte id;
    public string code_name;
    public string type_name;
    public string use_desc;
    public byte function;
    public byte auction_tag;
}

public partial class g_item_vip
{
    /// <summary>
    /// Keyed by the item's own number, the same ushort width as g_item.id, rather than by a
    /// separate row id.
    /// </summary>
    [TableKey] public ushort item_id;
    public uint vip_exp;
}

public partial class g_itembox
{
    [TableKey] public ushort item_id;
    public byte type;
    public uint value0;
    public uint value1;
}

public partial class g_itembox_type
{
    public byte id;
    public string code_name;
    public string desc_dev;
}

public enum E_g_backpack_page : int
{
    prop = 1,
    piece = 2,
    equip = 3,
    treasure = 4,
}

public enum E_g_item_rarity : int
{
    white = 1,
    green = 2,
    blue = 3,
    purple = 4,
    gold = 5,
}

/// <summary>
/// Numbering starts at 2 and skips 5 and 6. A cast from a byte does not check for a name, so 5
/// becomes an enum value that matches no member.
/// </summary>
public enum E_g_item_type : int
{
    hero_upgrade = 2,
    hero_equip_upgrade = 3,
    soldier_promotion = 4,
    hero_piece = 7,
    hero_skill_levelup = 8,
    player_energy_pve = 9,
    player_energy_pvp = 10,
    itembox = 11,
    hero_equip_piece = 12,
    hero_magic_weapon_piece = 13,
    list_refresh = 14,
    juezhan_flag = 15,
    world_msg = 16,
    climb_fighting = 17,
    rob_anti = 18,
    hero_equip_cultivate = 19,
    hero_equip_inlay = 20,
    hero_destiny = 21,
    hero_magic_weapon_break = 22,
    mount_piece = 23,
    paycard_coin = 24,
    alliance_task_item = 25,
    riding_upgrade = 26,
    vip_exp = 27,
}

public enum E_g_itembox_type : int
{
    fix = 1,
    groupedRandom_hero = 2,
    groupedRandom_heroEquip = 3,
    groupedRandom_heroMagicWeapon = 4,
    groupedRandom_item = 5,
    choice = 6,
}
