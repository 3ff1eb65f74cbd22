/*
 * Pictures the auction house and its dialogs. Most shots go through Market and tap on from there.
 * Those that need listings create them on the server first, so that they exist when the window
 * opens.
 */
namespace Banners.Tools;

static class AuctionShots
{
    [Shot("UI_Auction")]
    static void Market(Playtest game) => game.Open(E_g_function.auction);

    [Shot("UI_Auction-mine")]
    static void OwnListings(Playtest game)
    {
        game.OnServer(p => TradeSample.ListHero(p, 1, p.ReceiveHero(14003)));
        // Lets the first listing age, so that the two differ by six minutes as well as in price.
        game.Skip(TimeSpan.FromMinutes(6));
        game.OnServer(p => TradeSample.ListHero(p, 1.8, p.ReceiveHero(15002)));
        Market(game);
        game.Tap("SellTab");
    }

    [Shot("UI_Auction-items")]
    static void Items(Playtest game)
    {
        const ushort valourPill = 301;
        // A second player sells the pills, so they are someone else's offer to the one who looks.
        // She must receive all five before she can list five.
        game.Join("Mei").OnServer(seller =>
        {
            seller.ReceiveItem(valourPill, 5);
            seller.Request(cs_request_type.auction_sell_submit,
                new cs_auction_submit { sell_type = cs_auction_sell_type.item, sell_item_id = valourPill, sell_cnt = 5, single_price = 2 });
        });
        Market(game);
        game.Find<UI_Auction>().ShowSellType(cs_auction_sell_type.item);
        game.Settle();
    }

    [Shot("UI_BuyDetails")]
    static void Purchase(Playtest game)
    {
        Market(game);
        game.Tap("Listings/Price");
    }

    [Shot("UI_SaleDetails")]
    static void Sale(Playtest game)
    {
        Market(game);
        game.Tap("SellTab", "Slots/Empty", "UI_HeroSelect/Heroes/Backdrop");
    }

    [Shot("UI_VagueSearch")]
    static void Search(Playtest game)
    {
        Market(game);
        game.Tap("Search");
    }
}
