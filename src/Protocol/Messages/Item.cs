/*
 * Pairs item ids with counts, alone, in a list or with an index, and groups cs_temp entries under
 * a single shared timer.
 */
namespace Banners;

public partial class cs_item
{
    public ushort id;
    public uint count;
}

public partial class cs_itembox
{
    public ushort itemid;
    public byte index;
    public uint count;
}

public partial class cs_items
{
    public List<cs_item> items;
}

public partial class cs_temp
{
    public List<cs_temp_item> items;
    public cs_timer timer;
}

public partial class cs_temp_item
{
    public uint guid;
    public byte type;
    public uint id;
}
