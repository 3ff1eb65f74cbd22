/*
 * Builds a MallItem for each table row that can be bought, then overlays the purchase counts from
 * the server; counts for unlisted products are ignored.
 */
namespace Banners;

/// <summary>The mall.</summary>
public sealed class MallState
{
    public MallState(PlayerState ps, List<cs_mall> bought)
    {
        foreach (var row in GameMgr.inst.g_mall_k.Values)
            if (row.can_buy != 0) mall_goods.Add(row.id, new MallItem(row, ps));
        foreach (var s in bought) mall_goods.GetValueOrDefault(s.mall_id)?.update(s, false);
    }

    public OrderedDictionary<byte, MallItem> mall_goods { get; } = [];

    public void update_mall(cs_mall s) => mall_goods.GetValueOrDefault(s.mall_id)?.update(s, true);
}
