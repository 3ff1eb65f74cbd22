/*
 * Describes the players in a room, in full or by position alone.
 */
namespace Banners;

public partial class cs_room_du_info
{
    public uint du_id;
    public byte role_id;
    public float pos_x;
    public float pos_z;
    public string name;
    public byte level;
    public string model;
    public List<ushort> sections;
    public List<ushort> attachments;
    public ushort mount_id;
    public ushort post_id;
    public byte vip;
    public byte guide_stage_id;
    public List<cs_title> titles;
}

public partial class cs_room_du_pos
{
    /// <summary>
    /// The key to match a position with its cs_room_du_info. That record has role_id between du_id
    /// and pos_x, so this one is not simply its beginning.
    /// </summary>
    public uint du_id;
    public float pos_x;
    public float pos_z;
}

public partial class cs_room_players
{
    public List<cs_room_du_info> players;
}
