/*
 * Holds one product of the mystic shop and the check and request for buying it. Its state lives in
 * the server's record, which update_state replaces as a whole; buy itself changes nothing here.
 */
namespace Banners;

/// <summary>A mystic shop product; each can be bought once.</summary>
public sealed class MysticShopItem(cs_mystic_shop_item item, PlayerState ps)
{
    public Action<MysticShopItem> eventUpdateItem = delegate { };

    public enum E_CanBuy { OK, AlreadyBuy, NotEnoughRes }

    public ulong guid => item.guid;
    public cs_mystic_shop_item_status status => item.status;
    public byte needResType => item.need_res_type;
    public uint needResValue => item.need_res_value;
    public byte type => item.type;
    public uint id => item.id;
    public uint num => item.num;
    [Transient("cache")]
    public cs_rewards reward => field ??= RwdUtil.RwdInfo2CSRwds(type, id, num);

    /// <summary>
    /// Sold is tested before the price, so a sold product reports AlreadyBuy even when the player
    /// could not afford it.
    /// </summary>
    public E_CanBuy canBuy =>
        status is cs_mystic_shop_item_status.sold ? E_CanBuy.AlreadyBuy
        : ps.isEnoughResource((E_g_res_type)needResType, needResValue) ? E_CanBuy.OK
        : E_CanBuy.NotEnoughRes;

    public void buy(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canBuy is E_CanBuy.OK, cs_request_type.buy_mystic_shop_items, new cs_ulong { ul = guid }, cb);

    public void update_state(cs_mystic_shop_item s)
    {
        item = s;
        eventUpdateItem(this);
    }
}
