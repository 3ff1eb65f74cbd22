using Banners.Server;

namespace Banners.Tools;

/// <summary>Whatever others do, a click never meets another button than the one that the player has seen there.</summary>
public sealed class AllianceAuctionTests
{
    static void Bid(Playtest game, ulong lot) => game.Tap($"Lot{lot}/Bid", "UI_AllianceAuction_Bid/Confirm");

    static void Buy(Playtest game, ulong lot)
    {
        game.Tap($"Lot{lot}/BuyNow");
        game.DismissPopups();
    }

    [Fact]
    public void A_closed_lot_keeps_its_row_and_sells_nothing_until_the_list_is_refreshed()
    {
        using var game = Playtest.InTown();
        var rival = game.Join("Anna");
        game.OnServer(player =>
        {
            AllianceSample.AddSpoils(player);
            AllianceSample.AddSpoils(player);
            Membership.Require(player).Spoils[0].Goods.timer = player.TimerFor(60);
        });
        game.Open(E_g_function.alliance_auction);
        rival.Open(E_g_function.alliance_auction);
        ulong[] lots = [.. game.Model.allianceBossAuctionState.goodsL.Select(lot => lot.id)];
        var rows = Rows(lots);
        var buttons = lots.Take(4).Select(lot => game.Robot.PointOn(game.Robot.Find($"Lot{lot}/BuyNow"))!.Value).ToList();
        string closed = game.Text("ui_failTips_alliance_boss_auction_goods_not_exist");
        Action<ulong>[] closings =
        [
            _ => game.Skip(TimeSpan.FromMinutes(1)),
            lot => Buy(game, lot),
            lot =>
            {
                Bid(game, lot);
                Buy(rival, lot);
            },
            lot =>
            {
                Buy(rival, lot);
                Bid(game, lot);
                Assert.True(game.Sees(closed));
            },
        ];

        foreach (var (i, close) in closings.Index())
        {
            close(lots[i]);
            Assert.Equal(rows, Rows(lots));
            Assert.False(game.Sees($"Lot{lots[i]}/BuyNow"));
            game.Robot.WaitUntil(() => !game.Sees(closed), "end of the message");
            uint gold = game.Model.diamondReal;
            game.Robot.Tap(buttons[i]);
            game.Settle();
            Assert.True(game.Sees(closed));
            Assert.Equal(gold, game.Model.diamondReal);
        }
        game.Tap("UI_AllianceAuction/Refresh");
        Assert.Equal(rows.SkipLast(closings.Length), Rows(lots.Skip(closings.Length)));

        List<int> Rows(IEnumerable<ulong> shown) => [.. shown.Select(lot => game.Robot.Find("Lot" + lot).SiblingIndex)];
    }

    [Fact]
    public void Of_two_bidders_only_the_higher_one_leads_and_he_is_asked_for_the_rest_of_the_price()
    {
        using var game = Playtest.InTown();
        var rival = game.Join("Anna");
        game.OnServer(AllianceSample.AddSpoils);
        game.Open(E_g_function.alliance_auction);
        ulong lot = game.Model.allianceBossAuctionState.goodsL[0].id;
        (string, string) Captions(Playtest of) => (of.Read($"Lot{lot}/Bid").Trim(), of.Read($"Lot{lot}/BuyNow").Trim());
        var leading = (game.Text("UI_AllianceAuction_BidButton_ok"), game.Text("UI_AllianceAuction_FixButton_rest"));
        var open = (game.Text("UI_AllianceAuction_BidButton"), game.Text("UI_AllianceAuction_FixButton"));

        Bid(game, lot);
        Assert.Equal(leading, Captions(game));
        rival.Open(E_g_function.alliance_auction);
        Assert.Equal(open, Captions(rival));
        Bid(rival, lot);
        Assert.Equal((open, leading), (Captions(game), Captions(rival)));
    }

    [Fact]
    public void A_click_meant_for_the_rest_of_the_price_does_not_pay_the_whole_one()
    {
        using var game = Playtest.InTown();
        game.OnServer(AllianceSample.AddSpoils);
        game.Open(E_g_function.alliance_auction);
        ulong lot = game.Model.allianceBossAuctionState.goodsL[0].id;
        Bid(game, lot);
        uint gold = game.Model.diamondReal, higher = AllianceBossAuctionGoods.stepUp(game.Model.allianceBossAuctionState.goodsL[0].bidPrice);
        game.OnServer(player => AllianceSample.BotMembers(player)[0].Request(cs_request_type.alliance_boss_auction_buy,
            new cs_alliance_boss_auction_buy { id = lot, buy_type = cs_alliance_boss_auction_buy_type.bid, price = higher }));
        game.Robot.WaitUntil(() => game.Sees($"Lot{lot}/" + game.Text("UI_AllianceAuction_FixButton")), "the whole price");

        game.Tap($"Lot{lot}/BuyNow");
        Assert.True(game.Sees(game.Text("ui_alliance_auction_outbid")));
        Assert.Equal(gold, game.Model.diamondReal);
        game.Wait(1);
        Buy(game, lot);
        Assert.True(game.Model.diamondReal < gold);
    }
}
