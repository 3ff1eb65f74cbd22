/*
 * Models chat and world messages as nested data: a cs_chat_cast_msg wraps one cs_chat_msg with its
 * sender and timestamp, and cs_chat_cast_msgs batches those. World messages are separate and carry
 * text plus a list of values.
 */
namespace Banners;

public partial class cs_chat_cast_msg
{
    public cs_chat_msg msg;
    public cs_player_id sender;
    public uint timestamp;
}

public partial class cs_chat_cast_msgs
{
    public List<cs_chat_cast_msg> msgs;
}

public partial class cs_chat_msg
{
    public cs_chat_msg_type msg_type;
    public string content;
    public string voice_fileName;
    public float voice_dur;
    public uint param;
    public byte[] link_obj;
}

public partial class cs_send_world_msg
{
    public string content;
}

public partial class cs_world_msg
{
    public cs_worldMsg_type type;
    public string content;
    public bool need_parse;
    public List<cs_world_msg_value> values;
}

public enum cs_chat_link_type : ushort
{
    none = 0,
    hero = 1,
    item = 2,
    equip = 3,
    treasure = 4,
    union_boss = 5,
    union_redpacket = 6,
}

/// <summary>
/// text is 0, so a cs_chat_msg whose msg_type is never set reads as text.
/// </summary>
public enum cs_chat_msg_type : ushort
{
    text = 0,
    voice = 1,
}

public enum cs_groupchat_channel : ushort
{
    system = 0,
    world = 1,
    union = 2,
}

public enum cs_worldMsg_type : ushort
{
    system = 0,
    draw = 1,
    gm = 2,
    player = 3,
    lucky_round = 4,
}
