/*
 * Describes energy kinds, their costs by number of times, and timed energy grants.
 */
namespace Banners;

public partial class g_energy_activite
{
    [TableKey] public byte id;
    /// <summary>
    /// Text, so parse it before comparing: as strings, "9:00" sorts after "10:00".
    /// </summary>
    public string start_time;
    public string end_time;
    public uint energy;
    public float chance;
    public uint diamond_num;
    public string name;
}

public partial class g_energy_cost_number
{
    [TableKey] public byte id;
    [TableKey] public byte times;
    public byte res_type;
    public ushort sum;
}

public partial class g_energy_type
{
    [TableKey] public byte id;
    public string code_name;
    public string desc;
    public string cost_desc;
    public string name;
    public string icon;
    public string color;
    public byte value;
    public ushort item_id;
    public ushort max_real_num;
    public byte max_num;
    public float speed;
}

public enum E_g_energy_type : int
{
    pve = 1,
    jueZhan = 2,
    pvp = 3,
}
