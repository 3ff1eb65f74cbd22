/*
 * Tests item cells and currency displays built from templates, comparing their visible text with
 * the player's data. Cells are bound to an item, hero, equipment or reward, and must follow the
 * state they were bound to last. Currency displays roll towards a new balance over game time, so
 * those checks depend on how long the game has run.
 */
namespace Banners;

public class WidgetItemTests
{
    const ushort Rice = 101, Zhao = 15005;

    [Fact]
    public void A_reused_cell_follows_only_its_latest_item()
    {
        using var game = new WidgetGame(new() { items = { new() { id = Rice, count = 5 }, new() { id = 102, count = 7 } } });
        var cell = game.New<UIItem>("ItemCell");
        var rice = game.Player.itemStates[Rice];
        cell.InitByItem(rice);
        Assert.Equal("5", WidgetGame.Shown(cell));
        rice.update(new() { id = Rice, count = 6 }, true);
        Assert.Equal("6", WidgetGame.Shown(cell));

        // The cell now shows a hero, so the next change of the rice count must not overwrite its
        // text.
        cell.InitByHero(Zhao, 42, 3, true);
        rice.update(new() { id = Rice, count = 8 }, true);
        Assert.Equal("Lv.42 +3", WidgetGame.Shown(cell));

        var sword = new HeroEquipState(game.Player, new() { guid = 9, id = GameMgr.inst.g_hero_equip_k.Keys.First(), level = 2 });
        cell.InitByHeroEquip(sword);
        Assert.Equal("+2", WidgetGame.Shown(cell));
        sword.update(new() { guid = 9, id = sword.id, level = 3 });
        Assert.Equal("+3", WidgetGame.Shown(cell));

        // Binding to item 102 must also detach the cell from the sword, whose level 4 would
        // otherwise show as "+4".
        cell.InitByItem(game.Player.itemStates[102]);
        sword.update(new() { guid = 9, id = sword.id, level = 4 });
        Assert.Equal("7", WidgetGame.Shown(cell));

        int clicked = 0;
        // The id arrives boxed, and unboxing to ushort throws unless the boxed value is exactly a
        // ushort.
        cell.Events.AddEvent<object>(PointerKind.Click, id => clicked = (ushort)id);
        cell.Object.Send<IPointerClick>(new(), (h, e) => h.OnPointerClick(e));
        Assert.Equal(102, clicked);
    }

    /// <summary>
    /// A need of 0 shows the count alone. Large counts are divided by the unit shown: 150,000 /
    /// 10,000 gives 15万 and 250,000,000 / 10,000,000 gives 25千万.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(1, 0, "1")]
    [InlineData(1, 2, "1/2")]
    [InlineData(150_000, 0, "15万")]
    [InlineData(250_000_000, 0, "25千万")]
    public void Counts_are_abbreviated_and_compared_with_the_required_amount(uint count, uint need, string shown)
    {
        using var game = new WidgetGame();
        var cell = game.New<UIItem>("ItemCell");
        cell.InitByReward(E_g_reward_type.item, Rice, count, need);
        Assert.Equal(shown, WidgetGame.Shown(cell));
    }

    [Fact]
    public void An_unknown_item_leaves_the_cell_empty_and_is_logged()
    {
        using var game = new WidgetGame();
        var cell = game.New<UIItem>("ItemCell");
        int warnings = 0;
        game.World.Client.Log.Written += (_, _, kind) => warnings += kind is LogKind.Warning ? 1 : 0;
        foreach (var (type, id) in new[] { (E_g_reward_type.item, (ushort)9999), (E_g_reward_type.title, (ushort)1) })
        {
            // The cell is filled first, so an empty text afterwards proves that the failed lookup
            // cleared it.
            cell.InitByItem(Rice, 3);
            cell.InitByReward(type, id, 4);
            Assert.Equal("", WidgetGame.Shown(cell));
        }
        Assert.Equal(2, warnings);
        Assert.Equal("", string.Join("\n", game.Errors));
    }

    [Fact]
    public void A_balance_animates_to_a_pushed_amount_and_a_price_does_not()
    {
        using var game = new WidgetGame(new() { money = 50_000 });
        UI_ComRes wallet = game.New<UI_ComRes>("ComRes"), price = game.New<UI_ComRes>("ComRes");
        wallet.InitByMySelf(E_g_res_type.money, isRolling: true);
        price.InitByMySelf(E_g_res_type.money, isRolling: true);
        // A fixed price replaces the balance, so the push below must leave this display at 300.
        price.InitByRes(E_g_res_type.money, 300);
        Push(game, 150_000);
        game.Run(0.3);
        // The text is "50000 + 10 万": the old balance, a space and the gain of 100,000. Skipping
        // six characters leaves the gain.
        Assert.Equal(("50000", "+ 10 万"), (wallet.m_count.Value, WidgetGame.Shown(wallet)[6..]));
        game.Run(1.2);
        Assert.InRange(int.Parse(wallet.m_count.Value), 50_001, 99_998);
        game.Run(3);
        Assert.Equal(("15 万", "300"), (WidgetGame.Shown(wallet), WidgetGame.Shown(price)));

        // A second change ends the first roll immediately; setting a price ends all rolls.
        Push(game, 400);
        game.Run(0.1);
        Push(game, 500);
        wallet.InitByRes(E_g_res_type.money, 42);
        game.Run(5);
        Assert.Equal("42", WidgetGame.Shown(wallet));
    }

    /// <summary>
    /// The value is the new balance, not a difference: pushing 150,000 onto 50,000 shows a gain of
    /// 100,000.
    /// </summary>
    static void Push(WidgetGame game, uint money) =>
        game.Player.updateResources(new() { l = { new() { type = (byte)E_g_res_type.money, value = money } } });
}
