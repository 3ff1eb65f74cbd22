/*
 * Checks what happens to items when the bags are full and where their use buttons lead. Stock is
 * arranged on the server, either in the setup given to Playtest.InTown or later through OnServer;
 * the windows are then opened and tapped, and the client's Model shows the outcome. Tests that
 * need full bags get them from TradeSample.Overflow, whose number is the count of items waiting in
 * the temporary backpack.
 */
namespace Banners.Tools;

public sealed class BackpackTests
{
    [Fact]
    public void Compounding_all_makes_what_fits_and_keeps_the_other_fragments()
    {
        const ushort Shard = 2031;
        using var game = Playtest.InTown();
        game.OnServer(p =>
        {
            p.ReceiveItem(Shard, 20_000);
            p.Request(cs_request_type.ghost_compound);
            Assert.False(p.CanStore(E_g_reward_type.hero_equip));
            // At least 1000 fragments must be left when the room runs out. The upper bound lies
            // above the 20,000 given, to allow for earlier stock, and would expose an unsigned
            // count that wrapped below zero.
            Assert.InRange(p.CountOf(Shard), 1000u, 30_000u);
        });
        Assert.True(game.Model.tempState.IsFull);
    }

    [Fact]
    public void Every_item_use_button_opens_something()
    {
        using var game = Playtest.InTown();
        // Takes one item of each type whose table entry has a text for its use button.
        var kinds = game.Model.itemStates.Values.Where(i => GameMgr.inst.g_item_type_k[i.item.type].use_desc != "").DistinctBy(i => i.type).ToList();
        Assert.NotEmpty(kinds);
        List<E_g_item_type> deadEnds = [];
        foreach (var item in kinds)
        {
            game.Open(E_g_function.back_pack);
            game.Find<UI_Backpack_ItemDetails>().Initialize(item);
            game.Wait(0.1);
            game.Tap("Actions/Use");
            // If the backpack is still on top, the button led nowhere. Types are collected, so one
            // failure names them all.
            if (game.TopWindow == "UI_BackPack") deadEnds.Add(item.type);
            game.Do(() => UIWindowMgr.closeAll());
            game.Settle();
        }
        Assert.Empty(deadEnds);
    }

    [Fact]
    public void A_hero_soul_leads_to_the_page_where_souls_are_combined()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.back_pack);
        game.Find<UI_Backpack_ItemDetails>().Initialize(game.Model.itemStates.Values.First(i => i.type is E_g_item_type.hero_piece));
        game.Wait(0.1);
        game.Tap("Actions/Use");
        Assert.True(game.Find<UI_Generals>().PieceList.Object.IsActive);
    }

    [Fact]
    public void No_more_vip_cards_are_taken_than_the_highest_level_needs_and_reaching_it_is_shown()
    {
        const ushort Card = 711;
        using var game = Playtest.InTown(player =>
        {
            var top = player.Server.Tables.g_vip_k.Values.Last();
            player.State.player_info.vip = (byte)(top.level - 1);
            // Starts one level below the top with 25 points missing. Three of the 100 cards should
            // cover them and two should not, which fits a card worth 9 to 12 points.
            player.State.vip_exp = top.exp - 25;
            player.ReceiveItem(Card, 100);
        }, new() { HasBots = false });
        uint had = game.Model.itemStates[Card].count;
        game.Open("UI_BackBoxObtp", new UI_Obtp_Obtpdata(Card, "ui_com_use"));
        game.Tap("UI_BackBoxObtp/Most", "UI_BackBoxObtp/Confirm");
        Assert.Equal(3u, had - game.Model.itemStates[Card].count);
        Assert.Equal((game.Model.maxVIPLevel, "UI_Loot"), (game.Model.playerInfo.vip, game.TopWindow));
    }

    [Fact]
    public void With_full_bags_nothing_is_taken_from_the_spare_bag_until_there_is_room_and_nothing_is_discarded_unasked()
    {
        using var game = Playtest.InTown(player => TradeSample.Overflow(player, 3));
        game.Open(E_g_function.open_temp_backpack);
        game.Tap("UI_Backpack_Temporary/TakeAll");
        Assert.Equal(game.Text("ui_backpack_full"), game.Robot.Screen.Read(UIDlgMgr.Inst!.Message.Object));
        game.Tap("UI_Backpack_Temporary/Clear", "No");
        Assert.Equal(3, game.Model.tempState.temps.Count);

        // One hero less makes one free place, so the second attempt takes one of the three waiting
        // items and leaves two.
        game.OnServer(player => player.State.heros.Remove(player.State.heros.Last()));
        game.Tap("UI_Backpack_Temporary/TakeAll");
        Assert.Equal(2, game.Model.tempState.temps.Count);
    }
}
