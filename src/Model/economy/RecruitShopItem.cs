/*
 * Holds one product of the recruit shop and the check and request for buying it. A purchase shows
 * here when update brings in a record whose state is 1.
 */
namespace Banners;

/// <summary>A recruit shop product.</summary>
public sealed class RecruitShopItem(PlayerState ps, cs_recruit_shop_item item)
{
    public Action<RecruitShopItem> eventUpdate = delegate { };

    public ulong guid => item.guid;
    public byte type => item.type;
    public uint id => item.id;
    public uint num => item.num;
    public E_g_res_type needResType => (E_g_res_type)item.need_res_type;
    public uint needResValue => item.need_res_value;
    public bool isBought => item.state == 1;
    public cs_rewards csRewards => RwdUtil.RwdInfo2CSRwds(type, id, num);

    public ShopItemCanBuy canBuy =>
        isBought ? ShopItemCanBuy.AlreadyBought
        : ps.isEnoughResource(needResType, needResValue) ? ShopItemCanBuy.Ok
        : ShopItemCanBuy.NotEnoughResources;

    public void buy(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canBuy is ShopItemCanBuy.Ok, cs_request_type.recruit_shop_goods_buy, new cs_ulong { ul = guid }, cb);

    /// <summary>
    /// The record must be swapped first, because both events let listeners read this product. The
    /// second one tells the player's seven-day listeners.
    /// </summary>
    public void update(cs_recruit_shop_item s)
    {
        item = s;
        eventUpdate(this);
        ps.eventSevenDayRecruitShopUpdate();
    }
}
