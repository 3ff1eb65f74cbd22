/*
 * Checks which line-ups a player may field and what they cost, and how the hero list, the record
 * of gathered heroes and their events follow the server's pushes. The tests share Game, which
 * fills a catalogue with twelve heroes and logs in a player who owns one of each. Guid and id are
 * equal there, so a number in a line-up can be read as either.
 */
namespace Banners;

public sealed class LineUpTests
{
    static TestGame Game()
    {
        var game = new TestGame();
        // Hero 12 has the unique_id of hero 1, so the two count as the same general, and hero 11
        // is of the type exp, which may not fight.
        for (ushort id = 1; id <= 12; id++)
            game.g_hero_k.Add(id, new g_hero { id = id, unique_id = (ushort)(id == 12 ? 1 : id), type = (byte)E_g_hero_type.normal,
                hero_cost = 10, faction = 1, init_rarity = 5, gather_buff = id });
        game.g_hero_k[11].type = (byte)E_g_hero_type.exp;
        game.Login(s => s.heros = [.. Enumerable.Range(1, 12).Select(i => new cs_hero { guid = (ulong)i, id = (ushort)i })]);
        return game;
    }

    /// <summary>
    /// Zeros are empty slots and may stand between heroes, but a line-up of nothing else is
    /// refused. Nine heroes at cost 10 pass and ten don't. The other refusals are a repeated guid,
    /// the same general twice (1 and 12), the exp hero, and 99, whom the player lacks.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 1, 0, 2)]
    [InlineData(true, 1, 2, 3, 4, 5, 6, 7, 8, 9)]
    [InlineData(false, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10)]
    [InlineData(false, 0, 0)]
    [InlineData(false, 1, 1)]
    [InlineData(false, 1, 12)]
    [InlineData(false, 11)]
    [InlineData(false, 99)]
    public void A_line_up_holds_different_generals_within_the_levels_limits(bool isValid, params int[] guids)
    {
        using var game = Game();
        Assert.Equal(isValid, game.playerState.ValidBA(new() { heros = [.. guids.Select(g => (ulong)g)] }));
        Assert.False(game.playerState.ValidBA(new() { type = (cs_ba_type)2, heros = [1] }));
    }

    [Fact]
    public void Costs_do_not_overflow_a_byte()
    {
        using var game = Game();
        // Two heroes at 128 cost 256, which a byte would wrap to 0 and so let through.
        foreach (var hero in game.g_hero_k.Values) hero.hero_cost = 128;
        Assert.Equal(256, game.playerState.GetBaCost(new() { heros = [1, 2] }));
        Assert.False(game.playerState.ValidBA(new() { heros = [1, 2] }));
    }

    [Fact]
    public void The_push_marks_the_heroes_and_orders_those_on_legion()
    {
        using var game = Game();
        var ps = game.playerState;
        List<ushort> stepped = [];
        ps.OnChangeHero += h => stepped.Add(h.hero_id);
        ps.updateBattleArray(new() { heros = [3, 0, 2] });
        Assert.Equal([2, 3], ps.heroStates.FindAllValues(h => h.InBattleArray).Select(h => (int)h.hero_id));
        Assert.Equal([2, 3], ps.OnLegionHeros.Select(h => (int)h.hero_id));
        // Steps follow the order of OnLegionHeros (2, 3) and not that of the push (3, 2). The
        // first step reaches 3; the other two would leave the list at either end, so they raise no
        // event and log a line each.
        ps.ChangeCurHero(2, 1);
        ps.ChangeCurHero(3, 1);
        ps.ChangeCurHero(2, -1);
        Assert.Equal([3], stepped.Select(i => (int)i));
        Assert.Equal(2, game.Lines.Count(l => l.EndsWith("nextIndex out of range !!!")));
    }

    [Fact]
    public void A_full_set_stays_complete_however_many_heroes_there_are()
    {
        using var game = Game();
        for (ushort id = 100; id < 400; id++) game.g_hero_k.Add(id, new g_hero { id = id, faction = 2, init_rarity = 4 });
        // Counted in a byte, 256 gathered heroes would read as 0 and the set as incomplete. The
        // added heroes have no gather_buff, so the set's own buff is the only one expected.
        game.g_hero_manual_k.Add(1, new g_hero_manual { id = 1, faction = 2, rarity = 4, num = 256, buff_id = 77 });
        var ps = game.Login(s => s.hero_gather_record = [.. Enumerable.Range(100, 256).Select(i => (ushort)i)]);
        Assert.Equal([77u], ps.PlayerGlobalBuffIdL);
    }

    [Fact]
    public void Heroes_are_added_removed_and_recorded_and_a_full_bag_warns()
    {
        using var game = Game();
        game.Set(E_g_global_var.max_card_num, 13);
        var ps = game.playerState;
        List<string> told = [];
        ps.eventNewHero += h => told.Add($"new {h.hero_id}");
        ps.eventDeleteHero += h => told.Add($"gone {h.hero_id}");
        // This is the thirteenth hero and reaches the limit. The second push for the same guid is
        // a mere update, so it neither raises eventNewHero nor warns again.
        ps.updateHero(new() { guid = 50, id = 3 });
        ps.updateHero(new() { guid = 50, id = 3, level = 2 });
        Assert.Equal(["ui_failTips_heroWillFull"], game.Ui.Shown);
        // A push without an id removes the hero, though the gather record keeps him. For the
        // unknown guid 51 there is nothing to remove and no event.
        ps.updateHero(new() { guid = 50 });
        ps.updateHero(new() { guid = 51 });
        Assert.Equal(["new 3", "gone 3"], told);
        Assert.Equal([3], ps.HeroGatherRecords.Select(i => (int)i));
        // Twelve heroes are left, so one more just fits and two don't.
        Assert.Equal(PlayerState.FullType.None, ps.IsFullOfCSRewards(new() { heros = [new()] }));
        Assert.Equal(PlayerState.FullType.FullHero, ps.IsFullOfCSRewards(new() { heros = [new(), new()], hero_equips = [new()] }));
    }
}
