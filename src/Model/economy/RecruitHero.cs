/*
 * Describes one recruitment offer: the hero, how long he is available and what he costs. The offer
 * itself is never updated; RecruitState builds new objects when the list changes. Price and timer
 * feed canBuyRecruitHero, which guards the request.
 */
namespace Banners;

/// <summary>A hero who can be recruited for a limited time.</summary>
public sealed class RecruitHero(PlayerState ps, cs_recruit_hero recruit)
{
    public enum E_CanBuy { OK, NotEnoughRes, IsTimeout, NotEnoughItem }

    public E_g_recruit_hero_type type => (E_g_recruit_hero_type)recruit.type;
    public ulong guid => recruit.guid;
    public ushort heroId => recruit.hero_id;
    public ServerTimer timer { get; } = new(ps, recruit.timer);
    public bool isTimeout => timer.isTimeout;
    public g_hero heroInfo => GameMgr.inst.g_hero_k[heroId];
    public byte heroRarity => heroInfo.init_rarity; // Nothing reads it.

    public E_g_res_type recruitNeedResType => E_g_res_type.recruit_coin;
    /// <summary>
    /// Only outdoor offers have a price; the others cost 0 recruit coins.
    /// </summary>
    public uint recruitNeedRes =>
        type is E_g_recruit_hero_type.outdoor ? (ushort)TableUtil.GetGlobalVarInt(E_g_global_var.recruit_outdoor_buy_need_recruit_coin) : 0u;
    public uint needItemCnt => 1; // Nothing reads it.

    /// <summary>The hero as a card shows him.</summary>
    public HeroState heroState => new(null, new cs_hero { id = heroId }, true);

    /// <summary>
    /// The price is tested before the timer, so an expired offer that the player cannot afford
    /// reports NotEnoughRes and not IsTimeout.
    /// </summary>
    public E_CanBuy canBuyRecruitHero =>
        !ps.isEnoughResource(recruitNeedResType, recruitNeedRes) ? E_CanBuy.NotEnoughRes : isTimeout ? E_CanBuy.IsTimeout : E_CanBuy.OK;

    /// <summary>Nothing calls it.</summary>
    public void buyRecruitHero(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canBuyRecruitHero is E_CanBuy.OK, cs_request_type.recruit_hero, new cs_ulong { ul = guid }, cb);
}
