namespace Banners;

/// <summary>An item cost; item id 0 means none.</summary>
public sealed class ItemNeed
{
    public readonly ItemState? state;
    public readonly uint needCount;

    public ItemNeed(PlayerState ps, ushort itemId, uint itemNum)
    {
        if (itemId != 0)
        {
            state = ps.itemStates[itemId];
            needCount = itemNum;
        }
    }

    public bool meet => state is null || state.count >= needCount;
}

/// <summary>Several item costs; entries with id 0 are ignored.</summary>
public sealed class ItemNeeds(PlayerState ps, params (ushort id, uint num)[] needs)
{
    public readonly List<ItemNeed> deps = [.. needs.Where(n => n.id != 0).Select(n => new ItemNeed(ps, n.id, n.num))];

    public bool meet => deps.TrueForAll(d => d.meet);
}
