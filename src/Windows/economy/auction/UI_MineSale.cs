/*
 * Lays out the player's slots for one kind of goods and starts new sales from the free ones. The
 * whole row is rebuilt whenever a listing is added or removed, or another kind is chosen. A free
 * slot leads to the choice of a hero, then to a request for a recommended price, and then to
 * UI_SaleDetails, which does the listing.
 */
namespace Banners;

/// <summary>The player's own listings, his free slots, and those that later levels open. A free slot begins a sale.</summary>
public sealed class UI_MineSale : UiComponent
{
    public UI_AuctionCell AuctionCell = null!;
    public SceneObject AuctionCellContainer = null!, Kinds = null!;
    public UIText SaleNum = null!;

    cs_auction_sell_type _curType = cs_auction_sell_type.hero;

    static AuctionState Auction => GameMgr.inst.playerState.AuctionState;

    protected override void Started()
    {
        // No window lists items, so their tab is there only for listings that exist.
        Kinds.IsActive = Auction.MineSellStates.Values.Any(s => s.SellType is cs_auction_sell_type.item);
        Follow(Auction, a => ref a.OnMineSellAdd, _ => OnUpdateList());
        Follow(Auction, a => ref a.OnMineSellDel, _ => OnUpdateList());
        OnUpdateList();
    }

    public void ShowKind(cs_auction_sell_type type)
    {
        _curType = type;
        OnUpdateList();
    }

    void OnUpdateList()
    {
        var listings = Auction.MineSellStates.Values.Where(s => s.SellType == _curType).ToList();
        int open = Auction.UnlockCount(_curType);
        SaleNum.format("ui_auction_listed", true, listings.Count, open);
        AuctionCellContainer.DestroyChildren();
        // Listings come first, then free slots, then locked ones. With 2 listings, 3 open slots
        // and a maximum of 5, index 2 is free and 3 and 4 are locked. Listings beyond the maximum
        // still get a cell.
        for (int i = 0; i < Math.Max(listings.Count, AuctionState.MaxSellCount(_curType)); i++)
        {
            var cell = AuctionCell.AddTo(AuctionCellContainer);
            if (i < listings.Count) cell.ShowListing(listings[i]);
            else if (i < open) cell.ShowEmpty(PutAwaySomeItem);
            else cell.ShowLock(AuctionState.UnlockLevel(_curType, i));
        }
    }

    void PutAwaySomeItem()
    {
        // The selection window offers only heroes, so a free slot for items does nothing.
        if (_curType is not cs_auction_sell_type.hero) return;
        UIWindowMgr.open("UI_HeroSelect", new UI_HeroSelect.SelectOptions(SeMode.SingleSelect)
        {
            Filter = HeroFilter, SelectedCallback = new SeResultSingle<HeroState>(HeroSelectDone),
        });
    }

    /// <summary>
    /// Heroes placed in either battle array, protected ones and those who are not normal are not
    /// offered.
    /// </summary>
    static bool HeroFilter(HeroState hero) => hero is { isNormal: true, InBattleArray: false, InArenaBattleArray: false, isProtect: false };

    /// <summary>
    /// Nothing is listed yet: the price only fills the draft order, in which a hero always counts
    /// as one piece.
    /// </summary>
    void HeroSelectDone(HeroState hero) => this.Request<cs_ulong>(done => Auction.RecommendPirce(hero.hero_guid, done), price =>
        UIWindowMgr.open("UI_SaleDetails", new UI_SaleDetails_Data(new() { sell_hero = hero.hero_guid, sell_cnt = 1, single_price = (uint)price.ul })));
}
