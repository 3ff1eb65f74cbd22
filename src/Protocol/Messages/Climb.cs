/*
 * Holds climb data: an event's guid and id, a shop's purchase count with its timer, and a
 * recommended equip offer with full and discounted prices.
 */
namespace Banners;

public partial class cs_climb_event
{
    public ulong guid;
    public byte event_id;
}

public partial class cs_climb_recommend_equip
{
    public byte id;
    public cs_rewards reward;
    public uint price;
    public uint discount_price;
    public byte res_type;
    public bool is_valid;
    public byte number;
    public cs_timer timer;
}

public partial class cs_climb_shop
{
    public byte id;
    public byte buyTimes;
    public cs_timer timer;
}
