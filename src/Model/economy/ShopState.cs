/*
 * Selects the table rows whose id equals shopType once, at construction, and keys them by
 * goods_id.
 */
namespace Banners;

/// <summary>A store whose goods never change.</summary>
public sealed class ShopState(PlayerState ps, byte shopType)
{
    public byte shopType { get; } = shopType;

    public OrderedDictionary<ushort, ShopItem> goods { get; } =
        GameMgr.inst.g_shop_k.Values.Where(row => row.id == shopType).Select(row => new ShopItem(row, ps)).ByKey(item => item.shop.goods_id);
}
