namespace Banners;

/// <summary>An item that something takes; none for the item id 0.</summary>
public sealed class ItemNeed
{
    public readonly ItemState? state;
    public readonly uint needCount;

    public ItemNeed(PlayerState ps, ushort itemId, uint itemNum)
    {
        if (itemId != 0) (state, needCount) = (ps.itemStates[itemId], itemNum);
    }

    public bool meet => state is null || state.count >= needCount;
}

/// <summary>Several items that something takes; those with the id 0 don't count.</summary>
public sealed class ItemNeeds(PlayerState ps, params (ushort id, uint num)[] needs)
{
    public readonly List<ItemNeed> deps = [.. needs.Where(n => n.id != 0).Select(n => new ItemNeed(ps, n.id, n.num))];

    public bool meet => deps.TrueForAll(d => d.meet);
}
