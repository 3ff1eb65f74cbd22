namespace Banners;

/// <summary>One good of the climbing tower's shop, and how many of it the player has bought in this period.</summary>
public sealed class ClimbShopItem(PlayerState ps, g_climb_shop row, cs_climb_shop s)
{
    byte buyTimes_ = s.buyTimes;
    ServerTimer timer_ = new(ps, s.timer);

    public Action<ClimbShopItem> eventUpdate = delegate { };

    public byte id => row.id;
    public g_climb_shop shop => row;

    /// <summary>How many are left to him; -1 without a limit.</summary>
    public int surplusTimes => row.max_buy_times == 0 ? -1 : timer_.isTimeout ? row.max_buy_times : Math.Max(row.max_buy_times - buyTimes_, 0);

    public void update(cs_climb_shop record)
    {
        (buyTimes_, timer_) = (record.buyTimes, new(ps, record.timer));
        eventUpdate(this);
    }
}
