namespace Banners;

/// <summary>A product of a fixed-stock store.</summary>
public sealed class ShopItem(g_shop item, PlayerState ps)
{
    public g_shop shop => item;
    public byte shop_id => item.id; // Nothing reads it.
    public byte reward_type => item.reward_type;
    public uint reward_id => item.template_id;
    public uint reward_num => item.num;
    public uint item_price => item.need_res;
    public byte need_res_type => item.res_type;
    public byte needresourcestype => item.res_type; // Nothing reads it.
    [Transient("cache")]
    public cs_rewards reward => field ??= RwdUtil.RwdInfo2CSRwds(item.reward_type, item.template_id, item.num);

    /// <summary>Checks the price of one unit only; the quantity dialog limits the count to what is affordable.</summary>
    public bool canBuy(uint goodsCount) => goodsCount != 0 && ps.isEnoughResource((E_g_res_type)item.res_type, item.need_res);

    public void shop_buy(uint goodsCount, Action<bool> cb) => GameMgr.inst.netRequestIf(canBuy(goodsCount), cs_request_type.shop_buy,
        new cs_shop { id = item.id, goods_id = item.goods_id, goods_count = goodsCount }, cb);
}
