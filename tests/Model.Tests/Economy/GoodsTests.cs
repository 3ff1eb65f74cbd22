/*
 * Exercises the economy side of the player state: item pushes, selling, compounding, the mall,
 * shop refreshes, player equipment, titles, mounts and riding. The tests start from the tables
 * that Game() fills, add the rows they need, and only then log in with a seeded server state. They
 * go on to push server messages or query the state, and compare return codes, the order of events,
 * sent requests or entries queued in the town UI. Limits that depend on time are reached by moving
 * the test clock with Pass.
 */
namespace Banners;

/// <summary>Items, shops and worn goods.</summary>
public sealed class GoodsTests
{
    /// <summary>
    /// Shared tables; the caller disposes the returned game. Item 2 plays two parts, a sellable
    /// chest and the item that pays for a shop refresh. Item 3 has no can_sell flag and is the
    /// piece of equipment 2, ten of which make one.
    /// </summary>
    static TestGame Game()
    {
        var game = new TestGame();
        game.g_item_k.Add(1, new g_item { id = 1, type = (byte)E_g_item_type.hero_piece, sell_res_value = 20, can_sell = 1 });
        game.g_item_k.Add(2, new g_item { id = 2, type = (byte)E_g_item_type.itembox, sell_res_value = 5, can_sell = 1 });
        game.g_item_k.Add(3, new g_item { id = 3, type = (byte)E_g_item_type.hero_equip_piece });
        // This equipment names no piece item and no piece count, so it must not pass for something
        // that zero pieces can make.
        game.g_hero_equip_k.Add(1, new g_hero_equip { id = 1 });
        game.g_hero_equip_k.Add(2, new g_hero_equip
        {
            id = 2, piece_item_id = 3, piece_item_cnt = 10, piece_disintegrate_res_type = (byte)E_g_res_type.piece_coin, piece_disintegrate_res_value = 4,
        });
        game.Set(E_g_global_var.shop_refresh_need_item_id, 2);
        game.Set(E_g_global_var.shop_refresh_need_res_type, (int)E_g_res_type.diamond);
        game.Set(E_g_global_var.mystic_shop_refresh_need_res_type, (int)E_g_res_type.diamond);
        // The price rises with the refreshes already used: after two it is 20 + 2 * 10 = 40.
        game.Set(E_g_global_var.shop_refresh_need_res_num_base, 20);
        game.Set(E_g_global_var.shop_refresh_need_res_num_delta, 10);
        return game;
    }

    [Fact]
    public void Item_pushes_report_added_removed_and_changed_items()
    {
        using var game = Game();
        var ps = game.Login();
        List<string> told = [];
        // The state for item 1 can be fetched while the player owns none, so a handler can be
        // attached before the first push.
        ps.itemStates[1].eventUpdate += i => told.Add($"is {i.count}");
        ps.eventAddItem += _ => told.Add("add");
        ps.eventRemoveItem += _ => told.Add("remove");
        ps.eventUpdatePieceTypeItem += () => told.Add("piece");
        // Going from 0 to 5 adds the item, 5 to 7 only changes it, and 7 to 0 removes it. The
        // item's own event comes first, then the add or remove event, then the one for pieces.
        foreach (uint count in (uint[])[5, 7, 0]) ps.updateItem(new() { id = 1, count = count });
        // Item 99 has no row in the tables filled here, and its push raises none of the watched
        // events.
        ps.updateItem(new() { id = 99, count = 1 });
        Assert.Equal(["is 5", "add", "piece", "is 7", "piece", "is 0", "remove", "piece"], told);
    }

    [Theory]
    [InlineData(99, ItemState.E_CanOpenBox.OK)]
    [InlineData(100, ItemState.E_CanOpenBox.InvalidCnt)]
    [InlineData(0, ItemState.E_CanOpenBox.InvalidCnt)]
    public void One_request_opens_up_to_99_chests(uint count, ItemState.E_CanOpenBox expected)
    {
        using var game = Game();
        // The player owns 120 chests, so a request for 100 fails on the limit per request and not
        // on stock.
        var ps = game.Login(s => s.items = [new() { id = 2, count = 120 }]);
        Assert.Equal(expected, ps.itemStates[2].canOpenBox(0, count));
        // The type is judged before the count: item 1 is not a chest, and that is the answer even
        // for counts of 0 and 100.
        Assert.Equal(ItemState.E_CanOpenBox.NotItembox, ps.itemStates[1].canOpenBox(0, count));
    }

    [Fact]
    public void Each_kind_of_item_sells_for_its_own_resource()
    {
        using var game = Game();
        var ps = game.Login(s => s.items = [new() { id = 1, count = 3 }, new() { id = 2, count = 3 }, new() { id = 3, count = 3 }]);
        List<cs_item> lines = [new() { id = 1, count = 3 }, new() { id = 2, count = 2 }, new() { id = 2, count = 1 }, new() { id = 3, count = 2 }];
        // Lines are paid one by one, so the two chest lines stay 10 and 5. Item 1 gives 3 * 20 =
        // 60. Item 3 has no sale value of its own and is priced by the equipment made from it, 2 *
        // 4 = 8.
        Assert.Equal([(E_g_res_type.recruit_coin, 60u), (E_g_res_type.money, 10u), (E_g_res_type.money, 5u), (E_g_res_type.piece_coin, 8u)],
            ps.SellRewards(lines).resources.Select(r => ((E_g_res_type)r.type, r.value)));
        // One unsellable line, item 3, refuses the whole sale although the owned counts suffice.
        Assert.Equal(PlayerState.E_CanSellItems.CanNotSell, ps.CanSellItems(lines));
        Assert.Equal(PlayerState.E_CanSellItems.NotEnoughItem, ps.CanSellItems([new() { id = 2, count = 4 }]));
    }

    [Fact]
    public void Items_without_fragments_are_not_compounded()
    {
        using var game = Game();
        game.g_hero_magic_weapon_k.Add(1, new g_hero_magic_weapon { id = 1 });
        var ps = game.Login();
        // With no items held, the rows that name no piece item must not make this static check
        // succeed. It is reached without an instance, so the login has to come first.
        Assert.Equal(ItemState.E_CanPiecesCompound.NotEnoughPiece, ItemState.canPiecesCompound);
        // Ten is exactly the piece_item_cnt of equipment 2.
        ps.updateItem(new() { id = 3, count = 10 });
        Assert.Equal(ItemState.E_CanPiecesCompound.OK, ItemState.canPiecesCompound);
        Assert.Equal(ItemState.E_CanCompoundHeroEquip.OK, ps.itemStates[3].canCompoundHeroEquip);
    }

    /// <summary>
    /// Halves go to the even neighbour: 5 * 0.5 = 2.5 becomes 2 and 7 * 0.5 = 3.5 becomes 4, while
    /// 3 * 0.85 = 2.55 is simply nearest to 3.
    /// </summary>
    [Theory]
    [InlineData(5, 0.5f, 2)]
    [InlineData(7, 0.5f, 4)]
    [InlineData(3, 0.85f, 3)]
    public void A_mall_price_is_rounded_half_to_even(uint price, float discount, uint expected)
    {
        using var game = Game();
        game.g_mall_k.Add(1, new g_mall { id = 1, can_buy = 1, need_res_value = price, discount = discount, max_times_daily = 3, need_res_type = 1 });
        // This row lacks can_buy, so its good is left out of the list although the server sent it.
        game.g_mall_k.Add(2, new g_mall { id = 2 });
        var ps = game.Login(s =>
            (s.money, s.mall_goods) = (100, [new() { mall_id = 1, daily_times = 2, timer = new() { ts = TestGame.Now, dur = 60 } }, new() { mall_id = 2 }]));
        var good = Assert.Single(ps.mallState.mall_goods).Value;
        Assert.Equal(expected, good.needResValue);
        // Two of the three daily purchases are used, so two more exceed the limit.
        Assert.Equal(MallItem.E_CanBuyMallGoods.NumError, good.canBuyMallGoods(2));
        // The count belongs to the timer's period; once the 60 seconds are over it reads 0 without
        // a new server message.
        game.Pass(60);
        Assert.Equal((0, 3), (good.dailyTimes, good.remainTimes));
        Assert.Equal(MallItem.E_CanBuyMallGoods.OK, good.canBuyMallGoods(2));
        // This count breaks both the daily limit and the budget; the answer shows that the budget
        // is checked first.
        Assert.Equal(MallItem.E_CanBuyMallGoods.NotEnoughRes, good.canBuyMallGoods(uint.MaxValue));
    }

    /// <summary>
    /// Both shops must give the same answers. Three of three refreshes used ends in NotEnoughTimes.
    /// After two, the price is 40, so 39 diamonds fail, while one refresh item is enough without
    /// any diamonds. With 40 paid diamonds canRefresh still reports NotEnoughResource, yet the
    /// request goes out.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 0, 0, ShopRefreshError.NotEnoughTimes, false)]
    [InlineData(2, 0, 40, 0, ShopRefreshError.OK, true)]
    [InlineData(2, 0, 39, 0, ShopRefreshError.NotEnoughResource, false)]
    [InlineData(2, 0, 39, 40, ShopRefreshError.NotEnoughResource, true)]
    [InlineData(2, 1, 0, 0, ShopRefreshError.OK, true)]
    public void Shops_refresh_for_an_item_or_for_a_rising_price(byte used, uint items, uint diamonds, uint paid, ShopRefreshError expected, bool isSent)
    {
        using var game = Game();
        game.g_vip_k[0].mystic_shop_refresh_times = 3;
        game.g_vip_k[0].recruit_shop_refresh_times = 3;
        var ps = game.Login(s =>
        {
            s.items = [new() { id = 2, count = items }];
            s.diamond = diamonds;
            s.diamond_real = paid;
            s.mystic_shop_times.value = used;
            s.daily_appointed.refresh_recruit_shop_times = used;
        });
        Assert.Equal((expected, expected), (ps.mysticShopState.canRefresh, ps.recruitShopState.canRefresh));
        ps.mysticShopState.refresh(_ => { });
        ps.recruitShopState.refreshGoods(_ => { });
        // One request per shop, or none from either.
        Assert.Equal(isSent ? 2 : 0, game.Requests.Count);
    }

    [Fact]
    public void A_new_mystic_shop_is_announced_only_after_the_last_has_left()
    {
        using var game = Game();
        var ps = game.Login(s => (s.mystic_shop_items.timer, s.mystic_shop_times.value) = (new() { ts = TestGame.Now, dur = 60 }, 2));
        cs_mystic_shop_items next = new() { timer = new() { ts = TestGame.Now, dur = 600 } };
        // The previous set still has its 60 seconds to run, so the new one is not announced and
        // the refresh count stays 2.
        ps.new_mystic_shop_items(next);
        Assert.Equal((false, 2), (ps.mysticShopState.CheckCanOpenGuid, ps.mysticShopState.RefreshTimesCurrent));
        // Long enough to outlast both the first set and its 600 second replacement.
        game.Pass(601);
        ps.new_mystic_shop_items(new() { timer = new() { ts = TestGame.Now, dur = 6000 } });
        Assert.True(ps.mysticShopState.CheckCanOpenGuid);
    }

    [Fact]
    public void Wearing_a_second_piece_takes_the_first_off()
    {
        using var game = Game();
        // Both pieces have type 2 and so compete for the same slot, the one read below as weapon.
        for (ushort id = 1; id <= 2; id++) game.g_player_equipment_k.Add(id, new g_player_equipment { id = id, type = 2 });
        var ps = game.Login(s => (s.equips, s.equips_onBody.equip_weapon) = ([new() { equip_id = 1 }], 1));
        int changes = 0, sevenDays = 0;
        ps.eventPlayerEquipmentChange += () => changes++;
        ps.eventSevenDayPlayerEquipUpdate += () => sevenDays++;
        // Owning a piece without wearing it raises the seven day event but leaves what is worn
        // unchanged.
        ps.updatePlayerEquip(new() { equip_id = 2, state = cs_player_equip_state.possessButNotEquiped });
        Assert.Equal((0, 1), (changes, sevenDays));
        // Only piece 2 is named in the push; the state itself must put piece 1 back to owned but
        // not worn.
        ps.updatePlayerEquip(new() { equip_id = 2, state = cs_player_equip_state.equiped });
        Assert.Equal((cs_player_equip_state.possessButNotEquiped, 2), (ps.Equips[1].State, ps.EquipedEquips[E_g_player_equipment_type.weapon].equipId));
        ps.updatePlayerEquip(new() { equip_id = 2, state = cs_player_equip_state.possessButNotEquiped });
        Assert.Empty(ps.EquipedEquips);
        Assert.Equal((2, 3), (changes, sevenDays));
    }

    [Fact]
    public void A_title_strengthens_the_heroes_at_once()
    {
        using var game = Game();
        for (byte i = 1; i <= 2; i++) game.g_title_k.Add(GameMgr.combineIndex(1, i), new g_title { id = 1, index = i, global_buff_id = i });
        game.g_hero_k.Add(1, new g_hero { id = 1 });
        var ps = game.Login(s => s.heros = [new() { guid = 1, id = 1 }]);
        List<uint> buffs = [];
        // The handler copies the buff list at the moment of the event, so the test fails if heroes
        // are notified before the list is updated.
        ps.heroStates[(ulong)1]!.eventUpdatePropertyPower += () => buffs.AddRange(ps.PlayerGlobalBuffIdL);
        ps.titleAdd(new() { id = 1, index = 1 });
        ps.titleUpdate(new() { id = 1, index = 2 });
        // Neither the switched-off title nor the unknown title 5 may contribute a further buff id.
        ps.titleUpdate(new() { id = 1, index = 2, status = cs_title_status.player_off });
        ps.titleUpdate(new() { id = 5, index = 2 });
        Assert.Equal([1u, 2u], buffs);
        // The town queue holds a single entry, for index 2, although the title was first added at
        // index 1.
        Assert.Equal(2, Assert.IsType<UI_FlyRwd_Data>(Assert.Single(game.Ui.Town).param).TitleIndex);
    }

    [Fact]
    public void Only_the_first_mount_that_is_won_is_shown()
    {
        using var game = Game();
        for (ushort id = 1; id <= 2; id++) game.g_mount_k.Add(id, new g_mount { id = id, need_riding_level = 1 });
        var ps = game.Login();
        ps.mountUpdate(new() { mount = { id = 1, is_ride = 1 } });
        ps.mountUpdate(new() { mount = { id = 2 } });
        Assert.Equal(UISceneEventType.mount_first, Assert.Single(game.Ui.Town).eventType);
        Assert.Same(ps.mountStates[1], ps.curMount);
        // The riding level was never seeded and is below the required 1.
        Assert.Equal(MountState.E_CanRide.NotEnoughRidingLevel, ps.mountStates[2].canRide);
        // A new login starts without mounts, yet a first mount that was compounded is not
        // announced.
        game.Login().mountUpdate(new() { mount = { id = 1 }, is_compound = true });
        Assert.Single(game.Ui.Town);
    }

    /// <summary>
    /// The order of the checks shows in the last two rows: a player level of 9 is reported although
    /// no item is held either, and the top level is reported before anything else.
    /// </summary>
    [Theory]
    [InlineData(E_g_riding_levelup_consume_type.money, 0, 0, 10, RidingState.E_CanLevelup.NotEnoughTimes)]
    [InlineData(E_g_riding_levelup_consume_type.diamond, 0, 0, 10, RidingState.E_CanLevelup.NotEnoughRes)]
    [InlineData(E_g_riding_levelup_consume_type.item, 0, 0, 10, RidingState.E_CanLevelup.NotEnoughItem)]
    [InlineData(E_g_riding_levelup_consume_type.item, 0, 100, 9, RidingState.E_CanLevelup.NotEnoughPlayerLevel)]
    [InlineData(E_g_riding_levelup_consume_type.item, 1, 0, 10, RidingState.E_CanLevelup.AlreadyMax)]
    public void Riding_levels_up_until_a_resource_runs_out(E_g_riding_levelup_consume_type type, byte level,
        uint exp, byte playerLevel, RidingState.E_CanLevelup expected)
    {
        using var game = Game();
        // Only levels 0 and 1 exist, so level 1 is the top.
        for (byte i = 0; i <= 1; i++) game.g_riding_levelup_k.Add(i, new g_riding_levelup { level = i, need_exp = 100, need_player_level = 10 });
        for (byte i = 1; i <= 3; i++) game.g_riding_levelup_consume_type_k.Add(i, new g_riding_levelup_consume_type { id = i, need_value = 5 });
        game.g_riding_levelup_consume_item_k.Add(2, new g_riding_levelup_consume_item { item_id = 2 });
        // The money row expects NotEnoughTimes after 4 uses, which fits a limit held in one byte,
        // where 260 becomes 4.
        game.Set(E_g_global_var.riding_times_max_daily, 260);
        var ps = game.Login(s => (s.riding, s.player_info.level, s.money, s.diamond_real, s.daily_appointed.riding_levelup_times) =
            (new() { level = level, exp = exp }, playerLevel, 99, 5, 4));
        Assert.Equal(expected, ps.ridingState.canLevelup(type, false));
        // The 5 paid diamonds cover the price of 5 only if the caller allows them to stand in.
        if (type is E_g_riding_levelup_consume_type.diamond) Assert.Equal(RidingState.E_CanLevelup.OK, ps.ridingState.canLevelup(type, true));
    }
}
