namespace Banners;

/// <summary>War supplies: a discounted pack that the climbing tower offers for a short time.</summary>
public sealed class ClimbRecommendEquip(cs_climb_recommend_equip s, PlayerState ps)
{
    public ServerTimer Timer { get; } = new(ps, s.timer);
    public byte id => s.id;
    public cs_rewards reward => s.reward;
    public E_g_res_type resType => (E_g_res_type)s.res_type;
    public uint price => s.price;
    public uint discountPrice => s.discount_price;
    public bool isValid => s.is_valid;

    /// <summary>Which of the day's offers it is.</summary>
    public byte number => s.number;

    /// <summary>Why it can't be bought; ok when it can.</summary>
    public cs_error refusal =>
        !isValid || Timer.isTimeout ? cs_error.climb_recommend_equip_already_end
        : !ps.isEnoughResource(resType, discountPrice) ? cs_error.climb_recommend_equip_not_enough_resource
        : cs_error.ok;

    public void update(cs_climb_recommend_equip record) => s = record;

    public void requestBuyEquip(Action<cs_error, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(refusal, cs_request_type.buy_climb_recommend_equip, new cs_uint8 { value = number }, cb);
}
