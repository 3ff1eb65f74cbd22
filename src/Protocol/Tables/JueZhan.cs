/*
 * Describes jueZhan setups, battlefields, camps, events, messages, npc ranges and scores as plain
 * rows, with int enums for the event and message codes. A g_jueZhan row names two camps and three
 * battlefields by byte id, the same width as the keys of g_jueZhan_camp and g_jueZhan_battlefield.
 * Nothing here checks that those ids exist, so a lookup has to handle a missing row.
 */
namespace Banners;

public partial class g_jueZhan
{
    [TableKey] public byte id;
    public string name;
    public string icon;
    public byte camp1_id;
    public byte camp2_id;
    public byte battlefield1_id;
    public byte battlefield2_id;
    public byte battlefield3_id;
}

public partial class g_jueZhan_battlefield
{
    [TableKey] public byte id;
    public string name;
    public string icon;
    public string icon_small;
    public string legoin_name_1;
    public string legoin_name_2;
    public string legoin_name_3;
    public float x;
    public float y;
    public float event_pos_x;
    public float event_pos_y;
}

public partial class g_jueZhan_camp
{
    [TableKey] public byte id;
    public string name;
    public string flag;
    public string icon;
    public string hero_icon;
}

public partial class g_jueZhan_event
{
    [TableKey] public byte id;
    public string code_name;
    public string name;
    public string icon;
    public string desc;
}

public partial class g_jueZhan_msg
{
    [TableKey] public byte id;
    public string code_name;
    public string desc;
}

public partial class g_jueZhan_npc
{
    public byte id;
    public byte min_player_level;
    public byte max_player_level;
    /// <summary>
    /// Battle ids are ushort and reach 65535, while the level bounds above are bytes and stop at
    /// 255.
    /// </summary>
    public ushort min_battle_id;
    public ushort max_battle_id;
}

public partial class g_jueZhan_score
{
    [TableKey] public byte id;
    public uint player_score;
    public uint player_add_score;
    public uint mirror_score;
    public uint mirror_add_score;
    public uint npc_score;
    public uint npc_add_score;
}

public enum E_g_jueZhan_event : int
{
    playerGet10Wins = 1,
    scoreMoreThanRival = 2,
    scoreMoreThanRivalTwiceTimes = 3,
    joinNumMoreThanRivaltwiceTimes = 4,
    provokeNumMoreThanRivalTwiceTims = 5,
    provokeNumArrival100 = 6,
    joinNumArrival100 = 7,
}

public enum E_g_jueZhan_msg : int
{
    /// <summary>
    /// The prefix is spelled jueZhan for values 1 to 3 and juezhan for 4 and 5, so a case-sensitive
    /// lookup by name must copy each spelling exactly.
    /// </summary>
    jueZhan_msg_lianSheng = 1,
    jueZhan_msg_beatPlayer = 2,
    jueZhan_msg_join_camp = 3,
    juezhan_msg_jinJun = 4,
    juezhan_msg_defeatedForComputer = 5,
}
