/*
 * Joins a mall table row with the player's purchase count for the day and decides whether a
 * purchase may be requested. The row is fixed, while times_ and timer come from the server through
 * update and stay at zero and null until the first one arrives. buyMallGoods sends its request on
 * the condition that canBuyMallGoods returns OK.
 */
namespace Banners;

/// <summary>A mall product and today's purchase count.</summary>
public sealed class MallItem(g_mall mall, PlayerState ps)
{
    byte times_;

    public Action eventUpdateTimes = delegate { };

    public enum E_CanBuyMallGoods { OK, AlreadyMaxTimes, NotEnoughVipLevel, NotEnoughPlayerLevel, NotEnoughRes, NumError, CanNotBuy }

    public g_mall mall { get; } = mall;
    public byte id => mall.id;
    public byte type => mall.mall_type;
    public byte sort => mall.sort;
    public byte rewardType => mall.reward_type;
    public uint rewardId => mall.template_id;
    public uint rewardNum => mall.num;
    public byte needResType => mall.need_res_type;
    public uint needResValueOld => mall.need_res_value;
    public float discount => mall.discount;
    public byte needPlayerLevel => mall.need_player_level;
    public byte needVipLevel => mall.need_vip_level;
    public byte maxDailyTimes => mall.max_times_daily;
    public bool isLimitTimes => maxDailyTimes != 0;
    public ServerTimer? timer { get; private set; }
    public cs_rewards csRewards => RwdUtil.RwdInfo2CSRwds(rewardType, rewardId, rewardNum);

    /// <summary>The discounted price, with banker's rounding.</summary>
    public uint needResValue => (uint)MathF.Round(discount * needResValueOld);

    /// <summary>
    /// Once the timer has run out the count reads as zero, without waiting for the server to send a
    /// new one.
    /// </summary>
    public byte dailyTimes => timer is { isTimeout: true } ? (byte)0 : times_;
    /// <summary>
    /// Zero also stands for a product without a limit, so check isLimitTimes first. With a limit of
    /// 5 and 3 bought, 2 remain.
    /// </summary>
    public byte remainTimes => isLimitTimes ? (byte)Math.Max(maxDailyTimes - dailyTimes, 0) : (byte)0;

    public E_CanBuyMallGoods canBuyMallGoods(uint num)
    {
        if (num == 0) return E_CanBuyMallGoods.NumError;
        // Multiplied as ulong because uint would wrap: 70000 units at 70000 each cost 4900000000,
        // which would become 605032704 and could pass as affordable.
        ulong price = (ulong)num * needResValue;
        if (price > uint.MaxValue || !ps.isEnoughResource((E_g_res_type)needResType, (uint)price)) return E_CanBuyMallGoods.NotEnoughRes;
        if (ps.playerInfo.level < needPlayerLevel) return E_CanBuyMallGoods.NotEnoughPlayerLevel;
        if (ps.playerInfo.vip < needVipLevel) return E_CanBuyMallGoods.NotEnoughVipLevel;
        if (isLimitTimes && remainTimes < num) return E_CanBuyMallGoods.NumError;
        return mall.can_buy == 0 ? E_CanBuyMallGoods.CanNotBuy : E_CanBuyMallGoods.OK;
    }

    public void buyMallGoods(Action<cs_error> cb, uint num) => GameMgr.inst.netRequestIf(canBuyMallGoods(num) is E_CanBuyMallGoods.OK,
        cs_request_type.buy_mall_goods, new cs_mall_buy { id = id, num = num }, (cs_error error) =>
        {
            if (error is cs_error.ok) ps.eventSevenDayMallUpdate();
            cb(error);
        });

    /// <summary>
    /// Pass false for triggerEvt to load state silently, as the MallState constructor does.
    /// </summary>
    public void update(cs_mall s, bool triggerEvt)
    {
        times_ = s.daily_times;
        timer = new ServerTimer(ps, s.timer);
        if (triggerEvt) eventUpdateTimes();
    }
}
