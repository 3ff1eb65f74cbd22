namespace Banners;

/// <summary>The player's own sales in the auction house.</summary>
public sealed class AuctionState
{
    readonly PlayerState ps_;

    public Action<AuctionSellState> OnMineSellAdd = delegate { };
    public Action<AuctionSellState> OnMineSellDel = delegate { };

    public AuctionState(PlayerState ps, List<cs_auction_sell> sells)
    {
        ps_ = ps;
        foreach (var sell in sells) AddMineSell(sell, false);
    }

    public OrderedDictionary<ulong, AuctionSellState> mineSells { get; } = [];

    public void AddMineSell(cs_auction_sell s, bool triggerEvent)
    {
        var sell = mineSells[s.guid] = new AuctionSellState(ps_, s);
        if (triggerEvent) OnMineSellAdd(sell);
    }

    public void DelMineSell(cs_auction_sell s)
    {
        if (mineSells.Remove(s.guid, out var sell)) OnMineSellDel(sell);
    }

    public void UpdateMineSellStatus(cs_auction_sell s)
    {
        if (mineSells.TryGetValue(s.guid, out var sell)) sell.updateGoods(s, true);
    }
}
