/*
 * Declares data rows without behaviour; g_rob_anti, g_robot_level and g_robot_power mark a key,
 * the other two rows mark none.
 */
namespace Banners;

public partial class g_rob_anti
{
    [TableKey] public byte id;
    public string code_name;
    public ushort item_id;
    public byte time;
    public byte price_type;
    public uint price_value;
    public string text_color;
    public string desc;
}

public partial class g_robot_army
{
    public byte hero_num;
    public byte index;
    /// <summary>
    /// The slots are fifteen separate fields numbered 0 to 14, not an array, so a loop over them
    /// cannot index by number.
    /// </summary>
    public byte prof_slot0;
    public byte prof_slot1;
    public byte prof_slot2;
    public byte prof_slot3;
    public byte prof_slot4;
    public byte prof_slot5;
    public byte prof_slot6;
    public byte prof_slot7;
    public byte prof_slot8;
    public byte prof_slot9;
    public byte prof_slot10;
    public byte prof_slot11;
    public byte prof_slot12;
    public byte prof_slot13;
    public byte prof_slot14;
}

public partial class g_robot_heros
{
    public byte prof;
    public ushort hero_id;
}

public partial class g_robot_level
{
    [TableKey] public byte level;
    public uint power;
}

public partial class g_robot_power
{
    /// <summary>
    /// Here power is the key and level a plain value, the reverse of g_robot_level.
    /// </summary>
    [TableKey] public uint power;
    public byte level;
    public byte hero_actively_skill_level;
    public ushort quality_id;
}

public enum E_g_rob_anti : int
{
    shortTime = 1,
    longTime = 2,
}
