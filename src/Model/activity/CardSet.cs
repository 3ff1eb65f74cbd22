namespace Banners;

/// <summary>One of the card draws: its prices, its free draws and the heroes that it can give.</summary>
public sealed class CardSet(PlayerState ps, g_card_set row)
{
    public const byte DrawMoreCnt = 10;

    /// <summary>When <see cref="PlayerState.Ten_guarante"/> has reached this, the next draw is a rare card for sure.</summary>
    public const byte GuaranteeAt = 10;

    public const uint fiveDayTS = 5 * PlayerState.dayS, sevenDayTS = 7 * PlayerState.dayS; // Nothing reads them.

    public enum E_CanDraw { OK, NotEnoughRes, NotOpen, FullHero }

    public g_card_set Stat => row;
    public E_g_card_set Type => (E_g_card_set)row.id;
    public string Name => row.name;
    public string Icon => row.icon;

    public E_g_res_type NeedResType_Once => (E_g_res_type)row.once1_need_res_type;
    public uint NeedResValue_Once => row.once1_need_res_value;
    public E_g_res_type NeedResType_Zehnmal => (E_g_res_type)row.zehnmal_need_res_type;
    public uint NeedResValue_Zehnmal => row.zehnmal_need_res_value;

    public bool isDiamondReal => Type is E_g_card_set.diamond_real or E_g_card_set.activity;
    public bool IsStart => Type is not E_g_card_set.activity || ps.ActivityStates.GetValueOrDefault(E_g_activity_type.card_set) is { IsStart: true };

    public byte freeTimesDailyMax =>
        Type is E_g_card_set.permanent ? (byte)TableUtil.GetGlobalVarInt(E_g_global_var.card_set_permanent_free_times_daily) : (byte)0;

    public byte FreeTimes => (byte)Math.Max(freeTimesDailyMax - ps.cardSetPermanentUsedFreeTimes, 0);

    public byte drawCoinMallId => (byte)TableUtil.GetGlobalVarInt(E_g_global_var.draw_coin_mall_id);
    public uint drawCoinOneNeedDiamondReal => (uint)TableUtil.GetGlobalVarInt(E_g_global_var.draw_coin_once_need_diamondReal);

    /// <summary>The mall's good that sells draw coins.</summary>
    public MallItem? DrawCoinGood => ps.mallState.mall_goods.GetValueOrDefault(drawCoinMallId);

    public List<ushort> rewardsGroupIdL => [.. GameMgr.inst.g_rewards_groupedRandom_k.Values.Where(g => g.system_id == row.system_id).Select(g => g.group_id)];

    public List<g_rewards_groupedRandom_items> getRewardsGroupItemL(ushort groupId) =>
        [.. GameMgr.inst.g_rewards_groupedRandom_items_k.Values.Where(i => i.group_id == groupId)];

    IEnumerable<g_rewards_groupedRandom_items> Contents(E_g_reward_type type) =>
        rewardsGroupIdL.SelectMany(getRewardsGroupItemL).Where(i => i.reward_type == (byte)type);

    /// <summary>A hero who is in two groups is listed twice.</summary>
    public List<HeroState> heroStatL => field ??=
        [.. Contents(E_g_reward_type.hero).Select(i => new HeroState(null, new cs_hero { id = (ushort)i.reward_id, is_lock = i.reward_set_lock }, false))];

    /// <summary>Nothing reads it.</summary>
    public List<uint> heroPieceL => field ??=
    [
        .. Contents(E_g_reward_type.item).Select(i => i.reward_id)
            .Where(id => GameMgr.inst.g_item_k.GetValueOrDefault((ushort)id)?.type == (byte)E_g_item_type.hero_piece),
    ];

    /// <summary>Unix time by the device's clock, not the server's, to the nearest second. Nothing calls it.</summary>
    public static uint GetTimeStamp() => (uint)Math.Round(Client.Current.Clock.Now.ToUnixTimeMilliseconds() / 1000.0);

    public E_CanDraw CanDraw(bool isMore)
    {
        // Any card may be a hero.
        if (ps.tempState.IsFull || (isMore ? DrawMoreCnt : 1) > ps.remainCanGetHeroCnt + ps.tempState.Room) return E_CanDraw.FullHero;
        if (!IsStart) return E_CanDraw.NotOpen;
        bool isPaid = isMore
            ? ps.isEnoughResource(NeedResType_Zehnmal, NeedResValue_Zehnmal)
            : FreeTimes > 0 || ps.isEnoughResource(NeedResType_Once, NeedResValue_Once);
        return isPaid ? E_CanDraw.OK : E_CanDraw.NotEnoughRes;
    }

    /// <summary>Paid diamonds substitute for the missing coin of a single draw.</summary>
    public bool CanPayByDiamondReal(bool isMore) =>
        Type is E_g_card_set.diamond_real && !isMore && ps.isEnoughResource(E_g_res_type.diamond_real, drawCoinOneNeedDiamondReal);

    public void Draw(Action<cs_rewards?> cb, bool isMore)
    {
        bool isAllowed = CanDraw(isMore) is var can && (can is E_CanDraw.OK || can is E_CanDraw.NotEnoughRes && CanPayByDiamondReal(isMore));
        GameMgr.inst.netRequestIf<cs_draw_rewards>(isAllowed, cs_request_type.draw_card, new cs_draw { type = row.id, is_more = isMore }, reply =>
        {
            if (reply is not null) ps.update_ten_guarante(reply.draw_guaranteed);
            cb(reply?.rewards);
        });
    }

    public void BuyDrawCoin(uint num, Action<cs_rewards?> cb) => GameMgr.inst.netRequestIf(
        DrawCoinGood?.canBuyMallGoods(num) is MallItem.E_CanBuyMallGoods.OK, cs_request_type.buy_draw_coin, new cs_uint32 { value = num }, cb);
}
