/*
 * Tracks the event's days, tasks and progress counters as the server reports them.
 * SevenDayActivitiesState creates the objects and routes each record to the matching Update, which
 * stores the new state and then raises eventUpdate. BuyDiscount and GetReward only send a request
 * guarded by the local check; the purchase count and the claimed mark change in Update alone.
 */
namespace Banners;

/// <summary>One day of the seven, with its half-price offer.</summary>
public sealed class SevenDayState(PlayerState ps, SevenDayActivitiesState mgr, g_sevenDay row)
{
    public Action<SevenDayState> eventUpdate = delegate { };

    public g_sevenDay sta => row;
    public byte day => row.day;
    /// <summary>
    /// Stays 0 until a record arrives. With a limit of 1 in the row, a count of 0 still allows a
    /// purchase and a count of 1 does not.
    /// </summary>
    public byte discountBuyTimes { get; private set; }
    public cs_rewards Goods => RwdUtil.RwdInfo2CSRwds(row.reward_type, row.reward_id, row.reward_num);

    /// <summary>Whether the server would sell it now.</summary>
    public bool CanBuyNow => mgr.IsOpen && day <= mgr.curDay && CanBuyDiscount() && ps.isEnoughResource((E_g_res_type)row.need_res_type, row.discount_price);

    /// <summary>Whether purchases are left.</summary>
    public bool CanBuyDiscount() => discountBuyTimes < row.discount_buy_times;

    /// <summary>
    /// The record carries the total, not an increment, so the same record applied twice leaves the
    /// same count. Listeners run last and see the new number.
    /// </summary>
    public void Update(cs_sevenDay record)
    {
        discountBuyTimes = record.discount_buy_times;
        eventUpdate(this);
    }

    public void BuyDiscount(Action<bool> cb) => GameMgr.inst.netRequestIf(CanBuyNow, cs_request_type.sevenDay_buy_discount, new cs_uint8 { value = day }, cb);
}

/// <summary>One task of the seven days.</summary>
public sealed class SevenDayActivityState(SevenDayActivitiesState mgr, g_sevenDay_activities row)
{
    public Action<SevenDayActivityState> eventUpdate = delegate { };

    public g_sevenDay_activities sta => row;
    public E_g_sevenDay_activity_type type => (E_g_sevenDay_activity_type)row.type;
    public byte index => row.index;
    public uint needValue => row.need_value_0;
    public bool isGet { get; private set; }

    /// <summary>Whether the server would pay it now.</summary>
    public bool CanClaim => !isGet && mgr.IsOpen && row.day <= mgr.curDay && mgr.CanReward(type, index);

    /// <summary>
    /// Takes no record because its arrival alone means the reward was claimed. Nothing sets the
    /// mark back, so CanClaim stays false for this object from here on.
    /// </summary>
    public void Update()
    {
        isGet = true;
        eventUpdate(this);
    }

    public void GetReward(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(CanClaim, cs_request_type.sevenDay_activity_reward, new cs_uint32_double { value1 = row.type, value2 = index }, cb);
}

/// <summary>The progress of a kind of task that the server counts.</summary>
public sealed class SevenDayActivityValue(cs_sevenDay_activity_value s)
{
    public Action<SevenDayActivityValue> eventUpdate = delegate { };

    public E_g_sevenDay_activity_type type { get; } = (E_g_sevenDay_activity_type)s.type;
    public byte activityIndex { get; } = s.index; // Nothing reads it.
    public uint curValue { get; private set; } = s.value;

    /// <summary>
    /// Only the value is taken over; type and activityIndex keep what the first record gave.
    /// </summary>
    public void Update(cs_sevenDay_activity_value record)
    {
        curValue = record.value;
        eventUpdate(this);
    }
}
