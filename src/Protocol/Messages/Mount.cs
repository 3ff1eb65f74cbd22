/*
 * Covers mounts and riding: each mount has an id and a ride flag, while the riding level and exp
 * belong to no single mount.
 */
namespace Banners;

public partial class cs_mount
{
    public ushort id;
    public byte is_ride;
}

public partial class cs_mount_compound
{
    public ushort item_id;
}

public partial class cs_mount_new
{
    public cs_mount mount;
    public bool is_compound;
}

public partial class cs_riding
{
    public byte level;
    public uint exp;
}

public partial class cs_riding_levelup
{
    public byte consume_type;
}

public partial class cs_riding_levelup_resp
{
    public byte is_critical;
}
