/*
 * Plain data classes that give MemoryPack and MessagePack the same content to encode as our own
 * hero record. CodecBench.Convert creates them by reflection and fills their fields by position,
 * so order and types must follow the cs_ classes, and each class needs a parameterless
 * constructor. They are partial because MemoryPack generates its code into them. The Key numbers
 * are the positions in MessagePack's arrays and run from 0 in each class without gaps.
 */
using MemoryPack;
using MessagePack;

namespace Banners.Tools.Twins;

// The fields of a full hero record, duplicated in the form that the baseline serializers need.

[MemoryPackable, MessagePackObject]
public partial class FullHero
{
    [Key(0)] public Hero hero = new();
    [Key(1)] public List<Equip> equips = [];
    [Key(2)] public List<Weapon> weapons = [];
}

[MemoryPackable, MessagePackObject]
public partial class Hero
{
    /// <summary>
    /// MessagePack sizes integers by value, so the sample's 123456789 takes five bytes, while
    /// MemoryPack writes all eight.
    /// </summary>
    [Key(0)] public ulong guid;
    [Key(1)] public ushort id;
    [Key(2)] public byte level;
    [Key(3)] public uint exp;
    [Key(4)] public byte stage;
    [Key(5)] public uint stage_exp;
    [Key(6)] public List<PassiveSkill> passively_skill_l = [];
    [Key(7)] public List<Guarantee> passively_skills_guarantee_replace = [];
    /// <summary>
    /// The sample leaves this list empty, so it costs only its length in each format.
    /// </summary>
    [Key(8)] public List<Guarantee> passively_skills_guarantee_levelup = [];
    [Key(9)] public byte is_protect;
    [Key(10)] public byte is_lock;
    [Key(11)] public List<Destiny> destiny_list = [];
    [Key(12)] public List<EquipSlot> equip_l = [];
    [Key(13)] public List<WeaponSlot> weapon_l = [];
}

[MemoryPackable, MessagePackObject]
public partial class PassiveSkill
{
    [Key(0)] public uint skill_id;
    [Key(1)] public byte skill_level;
}

[MemoryPackable, MessagePackObject]
public partial class Guarantee
{
    [Key(0)] public uint skill_id;
    [Key(1)] public ushort guarantee_value;
    /// <summary>
    /// Stays 0 in the sample, but is still encoded.
    /// </summary>
    [Key(2)] public uint skill_level;
}

[MemoryPackable, MessagePackObject]
public partial class Destiny
{
    [Key(0)] public byte prop;
    [Key(1)] public uint value;
    [Key(2)] public byte group;
    [Key(3)] public byte position;
    [Key(4)] public bool is_lock;
}

[MemoryPackable, MessagePackObject]
public partial class EquipSlot
{
    /// <summary>
    /// In the sample, equals the guid of the Equip with the details.
    /// </summary>
    [Key(0)] public ulong guid;
    [Key(1)] public ushort id;
}

[MemoryPackable, MessagePackObject]
public partial class WeaponSlot
{
    [Key(0)] public byte slot;
    [Key(1)] public ulong guid;
    [Key(2)] public ushort id;
}

[MemoryPackable, MessagePackObject]
public partial class Equip
{
    [Key(0)] public ulong guid;
    [Key(1)] public ushort id;
    [Key(2)] public byte level;
    [Key(3)] public byte inlay_level;
    [Key(4)] public uint inlay_value;
    [Key(5)] public Cultivation cultivate = new();
}

[MemoryPackable, MessagePackObject]
public partial class Cultivation
{
    [Key(0)] public float critical;
    [Key(1)] public float critical_resist;
    [Key(2)] public float evade;
    [Key(3)] public float evade_resist;
    [Key(4)] public float unsave_critical;
    [Key(5)] public float unsave_critical_resist;
    [Key(6)] public float unsave_evade;
    [Key(7)] public float unsave_evade_resist;
    /// <summary>
    /// Most of the record's numbers are here: four pieces of equipment with five tries each make 20
    /// entries, or 80 floats.
    /// </summary>
    [Key(8)] public List<CultivationTry> multiResults = [];
    [Key(9)] public uint consume1_times;
    [Key(10)] public uint consume2_times;
    [Key(11)] public uint consume3_times;
}

[MemoryPackable, MessagePackObject]
public partial class CultivationTry
{
    [Key(0)] public float critical;
    [Key(1)] public float critical_resist;
    [Key(2)] public float evade;
    [Key(3)] public float evade_resist;
    /// <summary>
    /// True in each try of the sample.
    /// </summary>
    [Key(4)] public bool isSave;
}

[MemoryPackable, MessagePackObject]
public partial class Weapon
{
    [Key(0)] public ulong guid;
    [Key(1)] public ushort id;
    [Key(2)] public byte level;
    [Key(3)] public uint exp;
    [Key(4)] public byte stage;
}
