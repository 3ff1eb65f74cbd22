namespace Banners;

/// <summary>Small gift bags, each sold a few times a day. Holders of the month card get offers of their own.</summary>
public sealed class MicropaymentsActivityState(PlayerState ps, cs_micropayments_list s)
{
    const byte MonthCardSet = 1, OtherSet = 2;

    public enum can_buy_reward_type { ok, Not_times, Not_money, Not_open }

    readonly ActivityState activityState_ = ps.ActivitySlot(E_g_activity_type.micropayments);

    [Transient("no push carries it, so a purchase that bypasses this model, as the soak's raw requests do, is missed")]
    readonly OrderedDictionary<byte, cs_micropayments> times_list = s.times_list.ByKey(t => t.type);

    public bool MicropaymentsIsOpen => activityState_.IsStart;

    public OrderedDictionary<byte, g_micropayments_reward> Moth_card_times_list => Offers(MonthCardSet);
    public OrderedDictionary<byte, g_micropayments_reward> Not_moth_card_times_list => Offers(OtherSet);

    static OrderedDictionary<byte, g_micropayments_reward> Offers(byte set) =>
        GameMgr.inst.g_micropayments_reward_k.Values.Where(row => row.id == set).ByKey(row => row.type);

    /// <summary>Everything that a bag may hold besides its fixed contents.</summary>
    public static cs_rewards RandomRewards(g_micropayments_reward offer) => RwdUtil.GetAllGroupRandomRwds((byte)offer.system_id);

    /// <summary>The offer that this player gets for a bag.</summary>
    public g_micropayments_reward? Offer(byte bag) =>
        GameMgr.inst.g_micropayments_reward_k.GetValueOrDefault(GameMgr.combineIndex(ps.payCardState.isMonthCard ? MonthCardSet : OtherSet, bag));

    /// <summary>Whether a counter belongs to an earlier day or period.</summary>
    public bool is_clean(cs_micropayments counter) =>
        !activityState_.InActivity(counter.ts_timer.ts) || counter.ts_timer.ts + counter.ts_timer.dur < ps.curServerTS;

    public int reward_type_buy_times(byte bag) => times_list.TryGetValue(bag, out var counter) && !is_clean(counter) ? counter.buy_time : 0;

    public can_buy_reward_type can_buy_reward(byte bag) =>
        !MicropaymentsIsOpen || Offer(bag) is not { } offer ? can_buy_reward_type.Not_open
        : reward_type_buy_times(bag) >= offer.times ? can_buy_reward_type.Not_times
        : !ps.isEnoughResource((E_g_res_type)offer.resources_type, offer.sum) ? can_buy_reward_type.Not_money
        : can_buy_reward_type.ok;

    /// <summary>No push follows: the reply carries the bag's new counter.</summary>
    public void Request_buy_reward(byte bag, Action<cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf<cs_micropayment_buy_result>(can_buy_reward(bag) is can_buy_reward_type.ok, cs_request_type.buy_micropayments_reward,
            new cs_uint8 { value = bag }, result =>
            {
                if (result is not null) times_list[bag] = result.index;
                cb(result?.reward);
            });
}
