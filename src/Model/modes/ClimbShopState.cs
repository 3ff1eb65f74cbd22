namespace Banners;

/// <summary>The tower shop: products already purchased come first.</summary>
public sealed class ClimbShopState
{
    public ClimbShopState(PlayerState ps, List<cs_climb_shop> bought)
    {
        foreach (var s in bought)
            if (GameMgr.inst.g_climb_shop_k.TryGetValue(s.id, out var row)) shopItems[s.id] = new(ps, row, s);
        foreach (var row in GameMgr.inst.g_climb_shop_k.Values) shopItems.TryAdd(row.id, new(ps, row, new()));
    }

    public OrderedDictionary<byte, ClimbShopItem> shopItems { get; } = [];

    /// <summary>The goods by the tab that shows them.</summary>
    public ILookup<E_g_climb_shop_type, ClimbShopItem> dic_Items => shopItems.Values.ToLookup(i => (E_g_climb_shop_type)i.shop.type);

    public void shopItemUpdate(cs_climb_shop s) => shopItems.GetValueOrDefault(s.id)?.update(s);
}
