/*
 * Describes pvp boxes, box pools, levels, posts, opening times and upgrade missions as plain rows,
 * with an int enum for the box types. A g_pvp_post row pairs a pool number with a probability for
 * bronze, silver and gold. The pool number is a byte like g_pvp_box_pool.id, and box_id in the
 * pool row leads on to g_pvp_box.
 */
namespace Banners;

public partial class g_pvp_box
{
    [TableKey] public uint id;
    public string name;
    public byte type;
    public uint rewards_id;
}

public partial class g_pvp_box_pool
{
    public byte id;
    public ushort index;
    public uint box_id;
}

public partial class g_pvp_box_type
{
    [TableKey] public byte id;
    public string code_name;
    public uint open_dur;
    public byte times;
    public string icon;
}

public partial class g_pvp_calcScore
{
    public uint scoreDelta;
    public float We_highScore;
}

public partial class g_pvp_level
{
    [TableKey] public byte level;
    public uint need_score;
    public string level_name;
    public ushort reward_title_id;
    /// <summary>
    /// Needed along with reward_title_id, because g_title is keyed by id and index together.
    /// </summary>
    public byte reward_title_index;
    public uint daily_rewards_id;
}

public partial class g_pvp_open_time
{
    public byte id;
    public byte type;
    public string open_time;
    public string double_time;
}

public partial class g_pvp_post
{
    [TableKey] public ushort id;
    public string name;
    public string icon;
    public string desc;
    public uint min_prestige;
    public string map;
    public string bgm;
    public ushort duration;
    public ushort lost;
    public byte bronze_box_pool;
    public float bronze_probability;
    public byte silver_box_pool;
    public float silver_probability;
    public byte gold_box_pool;
    public float gold_probability;
    public uint daily_rewards_id;
}

public partial class g_pvp_straight
{
    /// <summary>
    /// Signed, as is extra_prestige, so arithmetic that mixes either with a uint variable gives a
    /// long.
    /// </summary>
    public short times;
    public int extra_prestige;
}

public partial class g_pvp_upgrade_mission
{
    public ushort post;
    public byte faction;
    public byte need_type;
    public uint need_num;
    public ushort need_item;
    public ushort need_item_num;
    public byte win_type;
    public byte win_times;
    /// <summary>
    /// Has the same ushort type as post, so rows can be followed from post to next_post; a loop
    /// doing that needs its own stop condition.
    /// </summary>
    public ushort next_post;
    public byte auto_upgrade;
}

public enum E_g_pvp_box_type : int
{
    bronze = 1,
    silver = 2,
    gold = 3,
}
