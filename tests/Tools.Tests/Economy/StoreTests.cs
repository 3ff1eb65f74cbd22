/*
 * Drives shops, purchases and limited offers through a simulated client and its server. A test
 * starts a game in the town, moves time on with Skip, SkipTo or Wait, acts through taps or direct
 * server requests, and then compares the client's model, the open windows or the server's state
 * with values read earlier. Goods are recognised by their guid, so a changed guid means a restock
 * and an equal one means none. Every test builds and disposes its own game, so nothing carries
 * over from one to the next.
 */
using Banners.Server;

namespace Banners.Tools;

public sealed class StoreTests
{
    [Fact]
    public void An_open_store_restocks_once_and_for_free_at_the_end_of_its_period_and_withdraws_the_good_being_bought()
    {
        using var game = Playtest.InTown();
        var shop = game.Model.recruitShopState;
        game.Open(E_g_function.store_recruit);
        // Read on the server before the restock, so that a refresh that was paid for would show up
        // as a difference at the end.
        uint before = game.FromServer(p => p.Balance(shop.refreshNeedResType));
        ulong old = shop.goods[^1].guid;
        game.Tap("UI_Store/BtnBuy");
        Assert.Equal("UI_ShopItemSale", game.TopWindow);

        game.Skip(TimeSpan.FromSeconds(shop.timer.remain + 1));
        game.Settle();
        // The sale dialog was on top before the period ended. Finding the store there now shows
        // that the dialog closed without a tap.
        Assert.Equal("UI_Store", game.TopWindow);
        ulong restocked = shop.goods[^1].guid;
        // A second restock would need time to happen. After 35 more seconds the guid must still be
        // the one noted as restocked.
        game.Wait(35);

        Assert.NotEqual(old, restocked);
        // The zero for refreshTimes shows that a restock at the end of the period is not counted
        // as a refresh by the player.
        Assert.Equal((restocked, before, 0), (shop.goods[^1].guid, game.FromServer(p => p.Balance(shop.refreshNeedResType)), (int)shop.refreshTimes));
    }

    [Fact]
    public void The_camp_war_store_restocks_for_free_at_midnight_or_when_asked_a_little_early()
    {
        using var game = Playtest.InTown();
        var shop = game.Model.jueZhanShopState;
        game.Open(E_g_function.store_juezhan);
        uint tokens = shop.needItem.state!.count;
        ulong old = shop.shopItems[0].guid;

        // Ten seconds are left and fifteen are waited, so the period ends while the store is open,
        // without any tap.
        game.Skip(TimeSpan.FromSeconds(shop.timer.remain - 10));
        game.Wait(15);
        Assert.NotEqual(old, shop.shopItems[0].guid);

        game.Back();
        // With the store closed and about 4 seconds left, the request comes early. The token count
        // must still equal the one read at the start, so neither restock was charged.
        game.Skip(TimeSpan.FromSeconds(shop.timer.remain - 4));
        game.OnServer(p => p.Request(cs_request_type.jueZhan_shop_refresh));
        Assert.Equal(tokens, shop.needItem.state.count);
    }

    [Theory]
    [InlineData(E_g_function.store_alliance)]
    [InlineData(E_g_function.store_juezhan)]
    public void A_store_does_not_restock_again_behind_an_unanswered_refresh(E_g_function store)
    {
        using var game = Playtest.InTown();
        // A function rather than a variable, so that each call reads the model again and sees the
        // timer of the new period.
        ServerTimer Period() => store is E_g_function.store_alliance ? game.Model.allianceMemberData.shopRefTimer : game.Model.jueZhanShopState.timer;
        uint tokens = game.Model.allianceMemberData.refShopNeedItem.state!.count;
        game.Skip(TimeSpan.FromSeconds(Period().remain - 10));
        game.DismissPopups();
        game.Open(store);
        game.Robot.WaitUntil(() => Period().remain <= 1, "the end of the period");

        // Latency is raised only for the refresh. It is tapped in the last second of the period,
        // so the period can run out before the answer arrives.
        game.Simulation.Network.MaxLatency = 6;
        game.Robot.Tap("UI_Store/Refresh");
        game.Robot.WaitUntil(() => Period().remain > 60, "new goods");
        // Leaves time for late answers and for a second restock. The tokens are then counted on
        // the server, where an extra charge would appear even if the client had not heard of it.
        game.Wait(15);
        Assert.Equal(tokens, game.FromServer(p => p.CountOf(game.Model.allianceMemberData.refShopNeedItem.state.id)));
    }

    [Fact]
    public void A_double_click_refreshes_a_store_once_and_the_next_click_again()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.store_recruit);
        game.DoubleTap("UI_Store/Refresh");
        Assert.Equal(1, (int)game.Model.recruitShopState.refreshTimes);
        // A separate click has to count again, so the guard against double clicks must not swallow
        // an intended refresh.
        game.Tap("UI_Store/Refresh");
        Assert.Equal(2, (int)game.Model.recruitShopState.refreshTimes);
    }

    [Fact]
    public void A_purchase_dialog_allows_more_once_the_player_has_more_money()
    {
        // The player pays away his whole balance first, so the dialog opens when he can afford
        // nothing.
        using var game = Playtest.InTown(player => player.Pay(E_g_res_type.diamond, player.Balance(E_g_res_type.diamond)));
        // A good without a purchase limit, so that money alone decides how many can be chosen.
        var good = game.Model.mallState.mall_goods.Values.First(g => g is { needResType: (byte)E_g_res_type.diamond, isLimitTimes: false });
        game.Open("UI_ShopItemSale", new UI_BuyMoreItem_OpenParam3(good));
        // This window covers the dialog while the money arrives. The dialog must therefore be up
        // to date when it is uncovered, not only when it is opened.
        game.Open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content"));
        game.OnServer(player => player.Receive(E_g_res_type.diamond, 3 * good.needResValue));
        game.Back();
        var count = game.Find<UI_BuyMoreItem>().CountNumChg;
        // Five taps against money for three: the counter has to stop at 3.
        for (int i = 0; i < 5; i++) game.Robot.Tap(game.Robot.PointOn(count.BtnAdd.Object)!.Value);
        Assert.Equal(3u, count.CurNum);
    }

    [Fact]
    public void An_open_stamina_dialog_offers_the_purchases_of_the_new_day()
    {
        using var game = Playtest.InTown(player =>
        {
            player.State.items.RemoveAll(i => i.id == player.Server.Tables.g_energy_type_k[(byte)E_g_energy_type.pve].item_id);
            // Three purchases are already used today, so the new day has something to give back:
            // the number left grows by 3 and the price falls.
            player.Today.pve_energy_buy_times = 3;
        }, new() { HasBots = false });
        game.Open("UI_EnergyBuy", new UI_EnergyBuy_EnergyData(E_g_energy_type.pve));
        var dialog = game.Find<UI_EnergyBuy>();
        var before = Offer();
        game.SkipTo(0);
        var after = Offer();
        Assert.Equal(before.Left + 3, after.Left);
        Assert.True(after.Price < before.Price);

        (int Left, int Price) Offer() => (Read(dialog.RemainNum), Read(dialog.Cost));
        // Parses the text on the screen instead of asking the model, so the test fails if the open
        // dialog is not redrawn at midnight.
        int Read(Engine.Component part) => int.Parse(game.Robot.Screen.Read(part.Object), System.Globalization.CultureInfo.InvariantCulture);
    }

    [Fact]
    public void A_refused_restock_is_retried_after_half_a_minute()
    {
        using var game = Playtest.InTown();
        var shop = game.Model.recruitShopState;
        ulong old = shop.goods[^1].guid;
        // Only this copy gets a duration of zero. The period on the server goes on.
        var period = game.FromServer(p => StateChanges.Copy(p.State.recruit_shop_goods));
        game.Skip(TimeSpan.FromSeconds(shop.timer.remain - 15));

        // The client believes that the period is over; the server's ends in about 14 seconds.
        period.timer.dur = 0;
        shop.newRecruitShopItems(period);
        game.Open(E_g_function.store_recruit);

        // The client asks at once and is refused, as the server's period has about 14 seconds
        // left. After 25 seconds that period is over, yet the goods are still the old ones,
        // because the retry waits for 30. By 35 seconds it has succeeded.
        game.Wait(25);
        Assert.Equal(old, shop.goods[^1].guid);
        game.Wait(10);
        Assert.NotEqual(old, shop.goods[^1].guid);
    }

    [Fact]
    public void Sweeps_bring_the_merchant_and_his_store_closes_when_he_leaves()
    {
        using var game = Playtest.InTown();
        game.OnServer(p =>
        {
            var battles = p.Model().storyBattleStates.Values.Where(b => b is { isElite: false, isPassFirst: true }).ToList();
            for (int i = 0; i < p.Setting(E_g_global_var.mystic_shop_guarantee); i++)
            {
                // Takes turns among the first three battles: 0, 1, 2, 0 and so on. At least three
                // passed battles must exist.
                var battle = battles[i % 3];
                // Grants exactly what the next sweep costs, so the loop cannot run out of energy,
                // however large the guarantee is.
                p.ReceiveEnergy(E_g_energy_type.pve, battle.battle.need_energy);
                p.Request(cs_request_type.story_battle_sweep, new cs_story_battle_index { stage_id = battle.stage_id, index = battle.index });
            }
        });
        game.DismissPopups();
        game.Open(E_g_function.store_mystic);
        Assert.Equal("UI_Store", game.TopWindow);

        game.Skip(TimeSpan.FromSeconds(game.Model.mysticShopState.timer.remain - 10));
        game.Tap("UI_Store/BtnBuy", UIForceGuide.getName_UI_ShopItemSale_Buy());
        // The merchant leaves about 10 seconds after the skip, while the loot is on top. The loot
        // must stay, and the store must be gone from beneath it.
        game.Wait(15);
        Assert.Equal("UI_Loot", game.TopWindow);
        game.DismissPopups();
        Assert.Null(game.TopWindow);
        Assert.True(game.Sees(game.Text("ui_store_mystic_away")));
    }

    [Fact]
    public void Hiring_the_outdoor_hero_does_not_bring_the_next_before_his_period_is_over()
    {
        using var game = Playtest.InTown();
        var offer = game.Model.recruitState.recruitHeros[0];
        game.OnServer(p =>
        {
            p.Request(cs_request_type.recruit_hero, new cs_ulong { ul = offer.guid });
            Assert.Throws<Refusal>(() => p.Request(cs_request_type.refresh_recruit_heros));
        });

        game.Skip(TimeSpan.FromSeconds(game.FromServer(p => p.Setting(E_g_global_var.recruit_first_outdoor_refresh_interval))));
        game.OnServer(p =>
        {
            // The next hero may have arrived by himself, so the request is made only if the list
            // is empty. Either way exactly one offer must remain.
            if (p.State.recruit_heros.recruit_heros.Count == 0) p.Request(cs_request_type.refresh_recruit_heros);
        });
        game.Settle();
        Assert.Single(game.Model.recruitState.recruitHeros);
    }

    [Fact]
    public void The_medic_box_is_offered_after_its_guide_step_and_sold_once()
    {
        using var game = Playtest.InTown(p =>
        {
            var row = p.Server.Tables.g_limit_time_box_k[(byte)E_g_limit_time_box.medicbox];
            var done = p.State.guide.current_index;
            // Sets the guide back to the step that triggers the box, completes it, and then
            // restores the saved position, so that the town does not start inside a guide.
            p.State.guide.current_index = new() { guide_stage = row.stage, index = row.index };
            Guide.Advance(p);
            p.State.guide.current_index = done;
        });
        var box = game.Model.limitTimeBox[E_g_limit_time_box.medicbox];
        uint before = game.Model.diamondReal;

        game.Open(E_g_function.medicbox);
        game.Tap("UI_MedicBox/Buy");

        Assert.Equal(before - box.DiscountPrice, game.Model.diamondReal);
        // Asks the server directly, so the refusal does not depend on whether the window still
        // offers a button.
        game.OnServer(p =>
            Assert.Throws<Refusal>(() => p.Request(cs_request_type.buy_limit_time_box, new cs_uint8 { value = (byte)E_g_limit_time_box.medicbox })));
    }

    [Theory]
    [InlineData("UI_MedicBox")]
    [InlineData("UI_ClimbPush")]
    public void An_offer_that_ends_while_its_purchase_is_unanswered_still_shows_what_was_bought(string offer)
    {
        using var game = Playtest.InTown();
        game.OnServer(TradeSample.OfferMedicBox);
        game.OnServer(TradeSample.OfferTowerSupplies);
        game.Open(offer);

        // The answer may take up to 5 seconds. The offer's timer is replaced by an empty one right
        // after the tap, so the offer ends first, and the loot must open all the same.
        game.Simulation.Network.MaxLatency = 5;
        game.Robot.Tap(offer + "/Buy");
        (offer == "UI_MedicBox" ? game.Model.limitTimeBox[E_g_limit_time_box.medicbox].Timer : game.Model.climbRecommendEquip!.Timer).update(new());
        game.Settle();
        Assert.Equal("UI_Loot", game.TopWindow);
    }
}
