using Banners.Server;

namespace Banners.Tools;

public sealed class AuctionTests
{
    static cs_auction_list Search(Player player, ushort page = 1) => player.Request<cs_auction_list>(cs_request_type.auction_type_of_list,
        new cs_auction_search { search_type = cs_auction_sell_type.hero, search_page_num = page });

    [Fact]
    public void Of_two_who_buy_a_listing_in_the_same_step_one_gets_the_hero_as_he_was_and_the_other_keeps_his_money()
    {
        using var seller = Playtest.InTown();
        Playtest[] buyers = [seller.Join("Anna"), seller.Join("Bert")];
        cs_auction_sell listing = null!;
        seller.OnServer(player =>
        {
            var hero = player.ReceiveHero(15001);
            (hero.level, hero.stage) = (17, 2);
            listing = TradeSample.ListHero(player, 1.5, hero);
        });
        var before = buyers.Select(b => (Gold: b.Model.diamondReal, Heroes: b.Model.heroStates.Count)).ToList();
        var answers = new cs_error?[2];

        foreach (var (i, buyer) in buyers.Index()) buyer.Do(() => new AuctionSellState(buyer.Model, listing).Buy((error, _) => answers[i] = error));
        seller.Wait(1);

        int loser = Array.IndexOf(answers, cs_error.auction_invalid), winner = 1 - loser;
        Assert.Equal(before[loser].Gold, buyers[loser].Model.diamondReal);
        Assert.Equal(before[loser].Heroes, buyers[loser].Model.heroStates.Count);
        Assert.Equal(before[winner].Gold - listing.single_price, buyers[winner].Model.diamondReal);
        var arrived = buyers[winner].FromServer(p => p.State.heros[^1]);
        listing.sell_hero.guid = arrived.guid;
        Assert.Equivalent(listing.sell_hero, arrived);
        Assert.Equal(cs_auction_sell_goods_status.bought, seller.Model.AuctionState.MineSellStates[listing.guid].Status);
    }

    [Fact]
    public void Computer_players_buy_a_fair_listing_within_minutes_and_let_a_dear_one_run_out()
    {
        using var game = Playtest.InTown();
        ulong fair = 0, dear = 0;
        game.OnServer(p => (fair, dear) = (TradeSample.ListHero(p, 1).guid, TradeSample.ListHero(p, 1.5).guid));
        var mine = game.Model.AuctionState.MineSellStates;

        game.Skip(TimeSpan.FromMinutes(5));
        Assert.Equal((cs_auction_sell_goods_status.bought, cs_auction_sell_goods_status.sell), (mine[fair].Status, mine[dear].Status));

        game.Skip(TimeSpan.FromSeconds(mine[dear].RemainTime + 60));
        game.OnServer(p =>
        {
            Assert.Throws<Refusal>(() => p.Request(cs_request_type.auction_get_time_out_goods, new cs_ulong { ul = fair }));
            Assert.Single(p.Request<cs_rewards>(cs_request_type.auction_get_time_out_goods, new cs_ulong { ul = dear }).heros);
            Assert.Equal(AuctionMarket.PageSize(p), Search(p, 3).auction_sells.Count);
        });
    }

    [Fact]
    public void A_huge_listing_does_not_look_cheap()
    {
        using var game = Playtest.InTown();
        var listing = new cs_auction_sell
        {
            sell_type = cs_auction_sell_type.item, sell_cnt = 4, single_price = (1u << 30) + 1, timer = game.FromServer(p => p.For(60)),
        };
        Assert.Equal(AuctionSellState.E_CanBuy.notEnoughDiamond, new AuctionSellState(game.Model, listing).CanBuy());
    }
}
