namespace Banners;

/// <summary>A chest that is on offer at a discount for a limited time. It can be bought once.</summary>
public sealed class LimitTimeBox(cs_limit_time_box s, PlayerState ps)
{
    g_limit_time_box Row => GameMgr.inst.g_limit_time_box_k[s.box_id];

    public E_g_limit_time_box Id => (E_g_limit_time_box)s.box_id;
    public ServerTimer Timer { get; } = new(ps, s.timer);
    public bool Bought => s.is_buy;

    /// <summary>With <see cref="Index"/>: the guide step after which the offer is made.</summary>
    public byte Stage => Row.stage;
    public ushort Index => Row.index;
    public uint ContinueTs => Row.continue_ts; // Nothing reads it.
    public uint Price => Row.price;
    public uint DiscountPrice => Row.discount_price;
    public E_g_res_type ResType => (E_g_res_type)Row.res_type;
    public string Desc => Row.desc;

    public List<g_rewards_separateRandom> separateRandomInfo =>
        [.. GameMgr.inst.g_rewards_separateRandom_k.Values.Where(r => r.id == Row.limit_time_box_reward_id)];

    public cs_rewards Contents =>
        separateRandomInfo.Aggregate(new cs_rewards(),
            (all, row) => RwdUtil.AddReward(all, row.reward_type, row.reward_id, row.reward_num, row.reward_set_lock));

    public void requestBuyBox(Action<cs_error, cs_rewards?> cb) =>
        GameMgr.inst.netRequest(cs_request_type.buy_limit_time_box, new cs_uint8 { value = s.box_id }, cb);

    public void update(cs_limit_time_box record) => s = record;
}
