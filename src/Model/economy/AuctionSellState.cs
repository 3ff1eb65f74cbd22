namespace Banners;

/// <summary>One order of the auction house.</summary>
public sealed class AuctionSellState(PlayerState ps, cs_auction_sell s)
{
    readonly PlayerState ps_ = ps;

    public Action<AuctionSellState> eventUpdate = delegate { };

    public cs_auction_sell raw { get; private set; } = s;

    public void updateGoods(cs_auction_sell s, bool triggerEvent)
    {
        raw = s;
        if (triggerEvent) eventUpdate(this);
    }
}
