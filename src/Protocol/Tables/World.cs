/*
 * Declares data rows without behaviour, and an enum of named numbers.
 */
namespace Banners;

public partial class g_city
{
    [TableKey] public byte id;
    public string name;
    public string desc;
    public string map;
    public float spawn_pos_x;
    public float spawn_pos_z;
}

public partial class g_city_npc
{
    /// <summary>
    /// Both fields form the key and nothing else is stored, so a row only links a city to an NPC
    /// and either may recur.
    /// </summary>
    [TableKey] public byte city_id;
    [TableKey] public ushort npc_id;
}

public partial class g_world_map
{
    [TableKey] public ushort id;
    public byte type;
    public long value0;
    public long value1;
    public float spawn_pos_x;
    public float spawn_pos_z;
}

public partial class g_world_map_type
{
    public byte id;
    public string code_name;
    public string desc;
}

public enum E_g_world_map_type : int
{
    guide = 1,
    function = 2,
    rob = 3,
}
