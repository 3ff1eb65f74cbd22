/*
 * Joins a fixed product row with the player's purchase count and period timer. canBuyItem tests
 * the floor, the remaining count and the price, and BuyItem sends a request only when that test
 * passes. BuyItem does not count the purchase itself: buyTimes_ changes only in update.
 */
namespace Banners;

/// <summary>A tower shop product and the player's purchase count in this period.</summary>
public sealed class ClimbShopItem(PlayerState ps, g_climb_shop row, cs_climb_shop s)
{
    byte buyTimes_ = s.buyTimes;
    ServerTimer timer_ = new(ps, s.timer);

    public Action<ClimbShopItem> eventUpdate = delegate { };

    public byte id => row.id;
    public g_climb_shop shop => row;
    public byte sort_num => row.sort;
    public byte reward_type => row.reward_type;
    public uint reward_id => row.reward_id;
    public uint reward_num => row.reward_num;
    public E_g_res_type need_res_type => (E_g_res_type)row.need_res_type;
    public uint need_res_num => row.need_res_num;
    public byte maxTimes => row.max_buy_times;

    /// <summary>The floor that must have been cleared.</summary>
    public byte climbId => row.need_climb_id;
    public cs_rewards csRewards => RwdUtil.RwdInfo2CSRwds(reward_type, reward_id, reward_num);

    /// <summary>Remaining purchases; -1 if unlimited.</summary>
    public int surplusTimes => maxTimes == 0 ? -1 : timer_.isTimeout ? maxTimes : Math.Max(maxTimes - buyTimes_, 0);

    /// <summary>
    /// Unlimited goods have a surplusTimes of -1, which is below any count, so maxTimes is tested
    /// first. The price is computed as ulong: 200 pieces at 30,000,000 make 6,000,000,000, too much
    /// for a uint.
    /// </summary>
    public ShopItemCanBuy canBuyItem(byte count) =>
        ps.climbState.climbId < climbId ? ShopItemCanBuy.NotEnoughDemand
        : maxTimes != 0 && surplusTimes < count ? ShopItemCanBuy.NotEnoughTimes
        : ps.getResourceValue(need_res_type) < (ulong)count * need_res_num ? ShopItemCanBuy.NotEnoughResources
        : ShopItemCanBuy.Ok;

    /// <summary>
    /// A count of 0 would pass the quantity and price tests, so it is excluded here.
    /// </summary>
    public void BuyItem(Action<bool> cb, byte count) => GameMgr.inst.netRequestIf(count > 0 && canBuyItem(count) is ShopItemCanBuy.Ok,
        cs_request_type.climb_shop_buy_item, new cs_uint16_double { value1 = id, value2 = count }, cb);

    public void update(cs_climb_shop record)
    {
        // Count and timer are both replaced before the event, so listeners read the new
        // surplusTimes.
        buyTimes_ = record.buyTimes;
        timer_ = new(ps, record.timer);
        eventUpdate(this);
    }
}
