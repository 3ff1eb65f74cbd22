/*
 * Plays the auction from both ends in a running game: tests put heroes or items up for sale, buy
 * or search for them, and compare what the client's Model and the server's State hold afterwards.
 * Setup goes through OnServer, which works on the server's player directly, while purchases and
 * searches use requests, client state objects or taps on the windows. Results sent to a client are
 * read after a Wait or Skip has given the game time to run. The last two tests build a
 * cs_auction_sell by hand and put nothing on the market.
 */
using System.Text.Json;
using Banners.Server;

namespace Banners.Tools;

public sealed class AuctionTests
{
    /// <summary>
    /// Asks the server for one page of the hero market, counted from 1, without going through the
    /// auction window.
    /// </summary>
    static cs_auction_list Search(Player player, ushort page = 1) => player.Request<cs_auction_list>(cs_request_type.auction_type_of_list,
        new cs_auction_search { search_type = cs_auction_sell_type.hero, search_page_num = page });

    [Fact]
    public void Of_two_simultaneous_buyers_one_gets_the_hero_unchanged_and_the_other_keeps_his_money()
    {
        using var seller = Playtest.InTown();
        Playtest[] buyers = [seller.Join("Anna"), seller.Join("Bert")];
        cs_auction_sell listing = null!;
        seller.OnServer(player =>
        {
            var hero = player.ReceiveHero(15001);
            hero.level = 17;
            hero.stage = 2;
            listing = TradeSample.ListHero(player, 1.5, hero);
        });
        // ToList takes the figures now; left lazy, the query would read the models after the
        // purchase and compare them with themselves.
        var before = buyers.Select(b => (Gold: b.Model.diamondReal, Heroes: b.Model.heroStates.Count)).ToList();
        // Nullable, so that a buyer whose callback has not run stays null and can't be mistaken
        // for one with an answer.
        var answers = new cs_error?[2];

        // Both purchases are started before the Wait and use the same listing, so the server has
        // to decide between them.
        foreach (var (i, buyer) in buyers.Index()) buyer.Do(() => new AuctionSellState(buyer.Model, listing).Buy((error, _) => answers[i] = error));
        seller.Wait(1);

        // If Bert is refused, loser is 1 and winner 1 - 1 = 0. If nobody is refused, IndexOf gives
        // -1 and the next line fails on its index.
        int loser = Array.IndexOf(answers, cs_error.auction_invalid), winner = 1 - loser;
        Assert.Equal(before[loser].Gold, buyers[loser].Model.diamondReal);
        Assert.Equal(before[loser].Heroes, buyers[loser].Model.heroStates.Count);
        Assert.Equal(before[winner].Gold - listing.single_price, buyers[winner].Model.diamondReal);
        var arrived = buyers[winner].FromServer(p => p.State.heros[^1]);
        // The hero may get a new guid on his way to the buyer, so it is levelled out before all
        // his other values are compared.
        listing.sell_hero.guid = arrived.guid;
        Assert.Equivalent(listing.sell_hero, arrived);
        Assert.Equal(cs_auction_sell_goods_status.bought, seller.Model.AuctionState.MineSellStates[listing.guid].Status);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_trained_hero_arrives_as_he_was_even_through_the_temporary_backpack_and_his_equipment_stays_behind(bool isInOlderSave)
    {
        using var seller = Playtest.InTown();
        // Fills Anna's bags but leaves her temporary backpack empty, so that the hero she buys has
        // to land in the latter.
        var buyer = seller.Join("Anna", p => TradeSample.Overflow(p, 0));
        cs_hero trained = null!;
        ulong listing = 0, worn = 0;
        seller.OnServer(player =>
        {
            var hero = player.ReceiveHero(15001);
            hero.level = 23;
            hero.stage = 3;
            hero.exp = 40;
            hero.is_lock = 1;
            hero.passively_skill_l[0].skill_level = 2;
            // Copied before the equipment is put on: this is the hero the buyer should get,
            // trained but with nothing worn.
            trained = StateChanges.Copy(hero);
            var equip = player.ReceiveEquip(player.Server.Tables.g_hero_equip_k.Keys.First());
            worn = equip.guid;
            hero.equip_l.Add(new() { guid = worn, id = equip.id });
            listing = TradeSample.ListHero(player, 1.5, hero).guid;
        });

        buyer.OnServer(player =>
        {
            player.Request(cs_request_type.auction_sell_pay, new cs_ulong { ul = listing });
            // Keys the hero's serialized bytes by the guid of the newest temporary item, which is
            // the purchase just made. The records reach the player's data in the older-save case
            // alone; otherwise the hero has to come back from what the purchase itself stored.
            var records = new Dictionary<uint, byte[]> { [player.State.temp.items[^1].guid] = trained.ToBytes() };
            if (isInOlderSave) player.Data.Features["SetAsideRecords"] = JsonSerializer.SerializeToElement(new { Records = records });
            // Makes room for one hero, without which temp_get_all could not move the purchase out
            // of the temporary backpack.
            player.State.heros.RemoveAt(player.State.heros.Count - 1);
            player.Request(cs_request_type.temp_get_all);
        });

        var arrived = buyer.FromServer(p => p.State.heros[^1]);
        trained.guid = arrived.guid;
        // Strict, so that a value found on the arrived hero but missing from the copy fails the
        // test as well.
        Assert.Equivalent(trained, arrived, strict: true);
        Assert.Contains(worn, seller.Model.heroEquipStates.Keys);
    }

    [Fact]
    public void A_stack_of_souls_is_sold_and_the_seller_collects_its_price_less_the_fee()
    {
        const ushort Souls = 14003;
        using var seller = Playtest.InTown();
        var buyer = seller.Join("Anna");
        uint held = seller.Model.itemStates[Souls].count, gold = seller.Model.diamondReal;

        // Five souls at 20 make 100 gold; the seller is expected to end up with 95 of it, so the
        // fee takes 5.
        seller.Model.AuctionState.SubmitGoods(_ => { }, Souls, 5, 20);
        seller.Wait(1);
        var listing = Assert.Single(seller.Model.AuctionState.MineSellStates.Values);
        buyer.OnServer(p => p.Request(cs_request_type.auction_sell_pay, new cs_ulong { ul = listing.SellGuid }));
        seller.Open(E_g_function.auction);
        seller.Tap("SellTab", "Kinds/Items", "Slots/Price", "Yes");

        // The buyer's souls are measured against the seller's old count, which works as long as
        // both start with the same stack.
        Assert.Equal((held - 5, held + 5), (seller.Model.itemStates[Souls].count, buyer.Model.itemStates[Souls].count));
        Assert.Equal(gold + 95, seller.Model.diamondReal);
    }

    [Theory]
    [InlineData(E_g_card_set.permanent)]
    [InlineData(E_g_card_set.diamond_real)]
    [InlineData(E_g_card_set.activity)]
    public void Selling_drawn_heroes_to_computer_players_brings_less_than_the_draws_cost(E_g_card_set type)
    {
        // Draws are random, so the sum over many rounds is compared and not a single result.
        const int Rounds = 200;
        using var game = Playtest.InTown();
        var set = game.Model.cardSetState.cardSetDict[type];
        // The gold value of one unit of the currency that ten draws cost: 1 if it is gold already,
        // otherwise the mall's price for it. First throws if the mall doesn't sell that currency,
        // so a set without a price can't pass.
        double goldEach = set.NeedResType_Zehnmal is E_g_res_type.diamond_real ? 1 : game.Model.mallState.mall_goods.Values
            .First(g => g.rewardType == (byte)E_g_reward_type.resource && g.rewardId == (uint)set.NeedResType_Zehnmal).needResValue;
        double offered = 0;
        game.OnServer(player =>
        {
            // Heroes from this index on were drawn in the current round; cutting them off again
            // keeps the bags from filling up over 200 rounds.
            int held = player.State.heros.Count;
            for (int i = 0; i < Rounds; i++)
            {
                // Hands over the cost of the coming ten draws, so the starting purse doesn't limit
                // the number of rounds.
                player.Receive(set.NeedResType_Zehnmal, set.NeedResValue_Zehnmal);
                var cards = player.Request<cs_draw_rewards>(cs_request_type.draw_card, new cs_draw { type = (byte)type, is_more = true });
                // Values a hero at the recommended price times the bots' highest ratio, the best
                // case for somebody who sells to them.
                offered += cards.rewards.heros.Sum(hero => AuctionBots.MaxBuyRatio * AuctionMarket.RecommendedPrice(player.Server, hero));
                player.State.heros.RemoveRange(held, player.State.heros.Count - held);
            }
        });

        // The lower bound of 1 catches draws that brought nothing of value. The upper one is the
        // full cost in gold: ten draws for 10 calls at 100 gold would make 200 * 10 * 100 =
        // 200,000.
        Assert.InRange(offered * (1 - AuctionState.SaleFee), 1, Rounds * set.NeedResValue_Zehnmal * goldEach);
    }

    [Fact]
    public void Bots_buy_a_fair_listing_within_minutes_and_let_an_expensive_one_expire()
    {
        using var game = Playtest.InTown();
        ulong fair = 0, expensive = 0;
        // The two listings differ in the factor on the price: at 1 the bots should buy, at 1.5
        // they should not.
        game.OnServer(p => (fair, expensive) = (TradeSample.ListHero(p, 1).guid, TradeSample.ListHero(p, 1.5).guid));
        var mine = game.Model.AuctionState.MineSellStates;

        game.Skip(TimeSpan.FromMinutes(5));
        Assert.Equal((cs_auction_sell_goods_status.bought, cs_auction_sell_goods_status.sell), (mine[fair].Status, mine[expensive].Status));

        // Goes a minute beyond the end of the expensive listing, because goods can be taken back
        // once their time is over.
        game.Skip(TimeSpan.FromSeconds(mine[expensive].RemainTime + 60));
        game.OnServer(p =>
        {
            // A sold hero can't be fetched back, while the unsold one returns exactly once in the
            // rewards.
            Assert.Throws<Refusal>(() => p.Request(cs_request_type.auction_get_time_out_goods, new cs_ulong { ul = fair }));
            Assert.Single(p.Request<cs_rewards>(cs_request_type.auction_get_time_out_goods, new cs_ulong { ul = expensive }).heros);
            // A full third page shows that the market is still well stocked after the long skip.
            Assert.Equal(AuctionMarket.PageSize(p), Search(p, 3).auction_sells.Count);
        });
    }

    [Fact]
    public void A_search_by_name_covers_all_colours_and_kinds_until_a_tap_on_all_ends_it()
    {
        using var game = Playtest.InTown(options: new() { IsEnglish = true });
        game.Open(E_g_function.auction);
        // Keeps one reference over all the taps below, so the state has to refill this collection
        // in place and not replace it.
        var market = game.Model.AuctionState.CurPageSells;
        int all = market.Count;
        ushort purple = market.Values.First(s => GameMgr.inst.g_hero_k[s.SellHero.hero_id].init_rarity == 4).SellHero.hero_id;

        // Sets a colour and a kind that both exclude the purple hero before searching for him.
        // Finding him therefore proves that the name overrides the filters.
        game.Tap("Colors/gold", "UI_Auction/Filter", game.Text("ui_auction_filter_expcard"), "UI_Auction/Search", StringUtil.GetHeroFullName(purple));
        // Assert.All passes on an empty collection, so this has to come first.
        Assert.NotEmpty(market);
        Assert.All(market.Values, s => Assert.Equal(purple, s.SellHero.hero_id));
        game.Tap("UI_Auction/Sort", game.Text("ui_auction_sort_single_price_descending"));
        Assert.All(market.Values, s => Assert.Equal(purple, s.SellHero.hero_id));

        game.Tap("Colors/all");
        Assert.Equal(all, market.Count);
    }

    [Fact]
    public void An_offer_that_runs_out_in_its_dialog_disappears_from_the_market_too()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.auction);
        // Takes the offer that ends soonest, which keeps the skip short.
        var offer = game.Model.AuctionState.CurPageSells.Values.MinBy(s => s.RemainTime)!;
        game.Open("UI_BuyDetails", new UI_BuyDetails_Data(offer));
        // The dialog stays open while the offer runs out, so the tap on Buy meets one that ended a
        // second ago.
        game.Skip(TimeSpan.FromSeconds(offer.RemainTime + 1));
        game.Tap("UI_BuyDetails/Buy");
        Assert.DoesNotContain(offer.SellGuid, game.Model.AuctionState.CurPageSells.Keys);
        Assert.All(game.Model.AuctionState.CurPageSells.Values, s => Assert.Equal(cs_auction_sell_goods_status.sell, s.Status));
    }

    [Fact]
    public void A_hero_is_found_by_a_name_without_its_umlaut()
    {
        using var game = Playtest.InTown(options: new() { IsEnglish = true, HasBots = false });
        game.Open(E_g_function.auction);
        game.Tap("UI_Auction/Search");
        // The typed text differs from the name in its capitals as well as in the missing umlaut.
        game.Robot.Type("UI_VagueSearch/Name", "lu bu");
        game.Tap("UI_VagueSearch/Find");
        Assert.True(game.Sees("Results/Lü Bu"));
    }

    [Fact]
    public void A_training_card_is_offered_with_its_use_and_not_as_a_hero_who_fights()
    {
        const ushort Drillmaster = 18003;
        using var game = Playtest.InTown();
        var listing = new cs_auction_sell { sell_hero = new() { id = Drillmaster, level = 1 }, sell_cnt = 1, single_price = 30 };
        game.Open("UI_BuyDetails", new UI_BuyDetails_Data(new(game.Model, listing)));
        Assert.True(game.Sees(game.Text(StringUtil.GetHeroTipsDesc(Drillmaster))));
        Assert.False(game.Sees("UI_Hero_PassivelySkills"));
        // A tap on an ordinary hero's card may lead on to his details; here the dialog has to stay
        // on top.
        game.Tap("UI_BuyDetails/Card");
        Assert.Equal("UI_BuyDetails", game.TopWindow);
    }

    [Fact]
    public void A_huge_listings_price_does_not_overflow()
    {
        using var game = Playtest.InTown();
        // The total is 4 * (2^30 + 1) = 2^32 + 4, which 32 bits would cut down to 4, a price the
        // player can pay. The answer notEnoughDiamond thus shows that the sum was made in a wider
        // type. The timer keeps the listing running, so that its end is not the reason for a
        // refusal.
        var listing = new cs_auction_sell
        {
            sell_type = cs_auction_sell_type.item, sell_cnt = 4, single_price = (1u << 30) + 1, timer = game.FromServer(p => p.TimerFor(60)),
        };
        Assert.Equal(AuctionSellState.E_CanBuy.notEnoughDiamond, new AuctionSellState(game.Model, listing).CanBuy());
    }
}
