/*
 * Describes heroes, their equipment and magic weapons, and the operations on them. A cs_hero
 * refers to its gear through slot entries that hold a guid and an id, while the levels and other
 * details sit in cs_hero_equip and cs_hero_magic_weapon; cs_hero_full_info puts the three
 * together. The operation classes name their targets by guid, and several add a list of further
 * guids with a Max on its length.
 */
namespace Banners;

public partial class cs_hero
{
    public ulong guid;
    public ushort id;
    public byte level;
    public uint exp;
    public byte stage;
    public uint stage_exp;
    public List<cs_hero_passively_skill> passively_skill_l;
    /// <summary>
    /// Guarantee entries are kept apart for replacing and for levelling up, so the same skill_id
    /// can have a different guarantee_value in each list.
    /// </summary>
    public List<cs_hero_skill_guarantee> passively_skills_guarantee_replace;
    public List<cs_hero_skill_guarantee> passively_skills_guarantee_levelup;
    public byte is_protect;
    public byte is_lock;
    public List<cs_hero_destiny> destiny_list;
    public List<cs_hero_equip_slot> equip_l;
    /// <summary>
    /// Unlike the entries of equip_l, these carry their own slot number.
    /// </summary>
    public List<cs_hero_magic_weapon_slot> weapon_l;
}

public partial class cs_hero_activity_multiple
{
    public byte type;
    public cs_timer start_timer;
    public cs_timer end_timer;
    public byte multiple;
}

public partial class cs_hero_comprehend
{
    public ulong guid;
    [Max(5)] public List<byte> choose_prop_list;
    [Max(5)] public List<byte> choose_prop_position;
}

public partial class cs_hero_destiny
{
    public byte prop;
    public uint value;
    public byte group;
    public byte position;
    public bool is_lock;
}

public partial class cs_hero_destiny_lock
{
    public ulong hero_guid;
    public byte property;
    /// <summary>
    /// A byte here but a bool in cs_hero_destiny, so copying between the two needs a conversion.
    /// </summary>
    public byte is_lock;
}

public partial class cs_hero_disintegrate
{
    /// <summary>
    /// Shares its Max of 149 with the guid lists for weapon levelup and hero cards, while equip and
    /// weapon disintegration use 100.
    /// </summary>
    [Max(149)] public List<ulong> hero_guid_list;
    public bool is_retain_piece;
}

public partial class cs_hero_equip
{
    public ulong guid;
    public ushort id;
    public byte level;
    public byte inlay_level;
    public uint inlay_value;
    public cs_hero_equip_cultivate_result cultivate;
}

public partial class cs_hero_equip_cultivate
{
    public ulong guid;
    public byte count;
    public byte type;
    public bool isPowerup_save;
    /// <summary>
    /// Names attributes by byte, while the result classes give each attribute its own field, so
    /// code that applies this list has to map one to the other.
    /// </summary>
    public List<byte> attrsShouldbeSave;
}

public partial class cs_hero_equip_cultivate_result
{
    public float critical;
    public float critical_resist;
    public float evade;
    public float evade_resist;
    /// <summary>
    /// These four mirror the four above, so one object can carry the kept values and the not yet
    /// saved ones side by side.
    /// </summary>
    public float unsave_critical;
    public float unsave_critical_resist;
    public float unsave_evade;
    public float unsave_evade_resist;
    /// <summary>
    /// Each entry has four attributes and an isSave flag of its own, so several results can be
    /// marked for saving independently.
    /// </summary>
    public List<cs_hero_equip_cultivate_single_result> multiResults;
    public uint consume1_times;
    public uint consume2_times;
    public uint consume3_times;
}

public partial class cs_hero_equip_cultivate_single_result
{
    public float critical;
    public float critical_resist;
    public float evade;
    public float evade_resist;
    public bool isSave;
}

public partial class cs_hero_equip_disintegrate
{
    [Max(100)] public List<ulong> l;
}

public partial class cs_hero_equip_ghost_levelup
{
    public ulong hero_guid;
    public ulong equip_guid;
}

public partial class cs_hero_equip_inlay
{
    public ulong guid;
    public ushort item_id;
    public uint count;
}

public partial class cs_hero_equip_levelup
{
    public ulong guid;
    public byte count;
}

public partial class cs_hero_equip_levelup_resp
{
    public byte count;
    public List<byte> doub_l;
}

public partial class cs_hero_equip_slot
{
    public ulong guid;
    public ushort id;
}

public partial class cs_hero_equip_up
{
    public ulong guid;
    public byte consume_type;
}

public partial class cs_hero_equip_wear
{
    public ulong hero_guid;
    public ulong equip_guid;
}

public partial class cs_hero_full_info
{
    public cs_hero hero;
    public List<cs_hero_equip> equips;
    public List<cs_hero_magic_weapon> weapons;
}

public partial class cs_hero_full_info_l
{
    /// <summary>
    /// powers runs parallel to this list, so both must keep the same length and order: heros[2]
    /// goes with powers[2].
    /// </summary>
    public List<cs_hero_full_info> heros;

    /// <summary>Of each hero, with the bonuses that come from his owner.</summary>
    public List<uint> powers;
}

public partial class cs_hero_l
{
    public List<cs_hero> heros;
}

public partial class cs_hero_magic_weapon
{
    public ulong guid;
    public ushort id;
    public byte level;
    public uint exp;
    public byte stage;
}

public partial class cs_hero_magic_weapon_compound
{
    public ushort weapon_id;
    public uint count;
}

public partial class cs_hero_magic_weapon_disintegrate
{
    [Max(100)] public List<ulong> guid_l;
}

public partial class cs_hero_magic_weapon_levelup
{
    public ulong guid;
    [Max(149)] public List<ulong> guid_l;
}

public partial class cs_hero_magic_weapon_slot
{
    public byte slot;
    public ulong guid;
    public ushort id;
}

public partial class cs_hero_magic_weapon_upgrade
{
    public ulong guid;
    public List<ulong> guid_l;
}

public partial class cs_hero_magic_weapon_wear
{
    public ulong hero_guid;
    public ulong weapon_guid;
    /// <summary>
    /// Says which of the hero's weapon slots is meant; cs_hero_equip_wear has no such field.
    /// </summary>
    public byte slot;
}

public partial class cs_hero_passively_skill
{
    public uint skill_id;
    public byte skill_level;
}

public partial class cs_hero_passively_skill_levelup
{
    public ulong hero_guid;
    public byte hero_skill_slot;
    public ulong use_hero_guid;
    public byte consume_type;
}

public partial class cs_hero_passively_skill_replace
{
    public ulong hero_guid;
    public byte hero_skill_slot;
    public ulong use_hero_guid;
    /// <summary>
    /// A slot of the hero named by use_hero_guid, held as a uint although the target slot above is
    /// a byte.
    /// </summary>
    public uint use_hero_skill_slot;
    public byte consume_type;
}

public partial class cs_hero_skill_guarantee
{
    public uint skill_id;
    public ushort guarantee_value;
    /// <summary>
    /// A uint here but a byte in cs_hero_passively_skill, so copying it there needs a cast, and an
    /// unchecked one turns 256 into 0.
    /// </summary>
    public uint skill_level;
}

public partial class cs_hero_upgrade_stage
{
    public ulong guid;
    /// <summary>
    /// Max is 10 here, against 149 for the hero lists of disintegration and hero cards.
    /// </summary>
    [Max(10)] public List<ulong> use_guid_l;
}

public partial class cs_hero_use_herocard
{
    public ulong guid;
    [Max(149)] public List<ulong> hero_guid_list;
}

public partial class cs_profession
{
    public byte profession;
    public byte promotion_level;
    /// <summary>
    /// Bytes, so these entries cannot hold the full range of the ushort ids or ulong guids that
    /// identify hero equips.
    /// </summary>
    public List<byte> promotion_equip_l;
}

public partial class cs_profession_promotion_replenish
{
    public byte profession;
    public byte slot;
}
