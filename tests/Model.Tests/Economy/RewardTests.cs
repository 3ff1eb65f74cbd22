/*
 * Checks how reward sets are merged, judged empty, listed and turned into the pages of the loot
 * window. RwdUtil does the work on plain cs_rewards objects, while Loots collects pages that are
 * looked up by LootType. Tests that depend on levels need a logged-in player first, because the
 * earlier level is worked out backwards from the player's present level and experience.
 */
namespace Banners;

public sealed class RewardTests
{
    /// <summary>
    /// Only hero 2 earns a page of its own in the loot window: hero 1 has too low a rarity, and
    /// hero 3 is of the exp type despite its rarity of 5.
    /// </summary>
    static TestGame Game()
    {
        var game = new TestGame();
        game.g_hero_k.Add(1, new g_hero { id = 1, type = (byte)E_g_hero_type.normal, init_rarity = 3 });
        game.g_hero_k.Add(2, new g_hero { id = 2, type = (byte)E_g_hero_type.normal, init_rarity = 4 });
        game.g_hero_k.Add(3, new g_hero { id = 3, type = (byte)E_g_hero_type.exp, init_rarity = 5 });
        game.g_hero_magic_weapon_k.Add(1, new g_hero_magic_weapon { id = 1, type = (byte)E_g_hero_magic_weapon_type.exp });
        return game;
    }

    [Fact]
    public void Merged_reward_sets_sum_amounts_and_list_items()
    {
        cs_rewards a = new() { items = [new() { id = 5, count = 2 }], heros = [new() { id = 7 }], player_exp = 1, title = { id = 3 } };
        cs_rewards b = new()
        {
            items = [new() { id = 5, count = 3 }, new() { id = 6, count = 1 }], heros = [new() { id = 7 }], mounts = [new() { id = 1 }], player_exp = 2,
        };
        // A null set is skipped. Items with equal ids are summed, 2 + 3 = 5, while equal heroes
        // stay separate entries. The title of the first set is not carried over.
        var sum = RwdUtil.CombineCSRewards(a, null, b);
        Assert.Equal([(5, 5u), (6, 1u)], sum.items.Select(i => ((int)i.id, i.count)));
        Assert.Equal((2, 1, 3u, 0), (sum.heros.Count, sum.mounts.Count, sum.player_exp, (int)sum.title.id));
        // The sum must not be written into the item objects of its inputs.
        Assert.Equal(2u, a.items[0].count);
    }

    /// <summary>
    /// Entries alone do not make a set count: an item without a count is nothing, and neither is a
    /// set that holds only energy. A title does count.
    /// </summary>
    public static TheoryData<cs_rewards?, bool> Sets => new()
    {
        { null, true },
        { new(), true },
        { new() { items = [new() { id = 3 }] }, true },
        { new() { energy = [new() { value = 5 }] }, true },
        { new() { mounts = [new() { id = 1 }] }, false },
        { new() { title = { id = 1 } }, false },
        { new() { player_exp = 1 }, false },
    };

    [Theory, MemberData(nameof(Sets))]
    public void A_set_is_empty_when_it_grants_nothing(cs_rewards? set, bool isEmpty) => Assert.Equal(isEmpty, RwdUtil.IsEmpty(set));

    [Fact]
    public void Rewards_are_made_of_their_kind_id_and_number()
    {
        // The number becomes that many locked heroes, whereas a mount is granted once whatever the
        // number.
        Assert.Equal([1, 1, 1], RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.hero, 9, 3).heros.Select(h => (int)h.is_lock));
        Assert.Single(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.mount, 9, 3).mounts);
        var set = RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.player_exp, 0, 50);
        Assert.Equal(50u, RwdUtil.AddReward(set, (byte)E_g_reward_type.player_exp, 0, 50, 0).player_exp);
    }

    [Fact]
    public void A_list_counts_what_is_consumed_and_shows_heroes_one_by_one()
    {
        using var game = Game();
        cs_rewards set = new()
        {
            items = [new() { id = 5, count = 2 }, new() { id = 6, count = 1 }, new() { id = 5, count = 3 }],
            heros = [new() { id = 3 }, new() { id = 1 }, new() { id = 3 }, new() { id = 1 }],
            hero_magic_weapons = [new() { id = 1 }, new() { id = 1 }],
            resources = [new() { type = (byte)E_g_res_type.money, value = 9 }, new() { type = (byte)E_g_res_type.diamond, value = 8 }],
        };
        // Items of one id are merged, 2 + 3 = 5. Normal heroes keep a line each with count 0 and
        // come before the exp hero, which is merged like the exp weapons. With these flags the
        // money line is dropped and the diamonds stay.
        string[] expected = ["item 5 x5", "item 6 x1", "hero 1 x0", "hero 1 x0", "hero 3 x2", "hero_magic_weapon 1 x2", "resource 2 x8"];
        // The second pass proves that listing leaves the set alone; counts merged into the source
        // would grow.
        for (int times = 0; times < 2; times++)
            Assert.Equal(expected, RwdUtil.ToListingRwd(set, false, true).Select(r => $"{r.RwdType} {r.TemplateId} x{r.RwdCount}"));
        Assert.Equal([true, true, false], RwdUtil.ToListingRwd(set, false, true).Where(r => r.CSHero is not null).Select(r => r.HideCount));

        cs_rewards other = new() { heros = [new() { id = 1 }], items = [new() { id = 6, count = 9 }] };
        cs_rewards same = new() { heros = [new() { id = 1 }], items = [new() { id = 6, count = 1 }] };
        // Item counts may differ, 9 against 1, but the number of heroes may not.
        Assert.True(RwdUtil.IsSameOf(other, same));
        same.heros.Add(new() { id = 1 });
        Assert.False(RwdUtil.IsSameOf(other, same));
    }

    /// <summary>
    /// The player stands at level 10 with 50 experience. A gain of 50 fits inside that level, and
    /// 51 reaches back into level 9. Level 9 is 900 long, so 950 still starts there and 951 starts
    /// in level 8. Gains beyond the whole history stop at level 1.
    /// </summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(50, 10)]
    [InlineData(51, 9)]
    [InlineData(950, 9)]
    [InlineData(951, 8)]
    [InlineData(100000, 1)]
    public void The_previous_level_is_derived_from_the_gained_experience(uint gained, byte from)
    {
        using var game = Game();
        game.Login(s => s.player_exp = 50);
        Assert.Equal(from, RwdUtil.CalcChangeFromLevel(gained));
    }

    [Fact]
    public void Reaching_the_highest_level_counts_as_a_change_and_later_experience_does_not()
    {
        using var game = Game();
        var player = game.Login(s => s.player_info.level = (byte)game.g_player_level_k.Count);
        byte highest = player.playerInfo.level;
        // At the highest level the pushed levels decide, not the arithmetic: a gain of 100 exceeds
        // the 5 experience held, yet equal from and to levels mean no change.
        foreach (byte from in (byte[])[(byte)(highest - 2), highest])
        {
            player.updatePlayerExp(new() { player_level_from = from, player_level_to = highest, player_exp_to = 5 });
            Assert.Equal(from, RwdUtil.CalcChangeFromLevel(100));
        }
    }

    [Fact]
    public void The_loot_window_gets_a_page_for_each_kind_of_gain()
    {
        using var game = Game();
        game.Login(s => s.player_exp = 50);
        var loots = new Loots();
        loots.InitBy_Rewards(new()
        {
            resources = [new() { type = (byte)E_g_res_type.money, value = 100 }, new() { type = (byte)E_g_res_type.diamond, value = 50 }],
            heros = [new() { id = 1 }, new() { id = 2 }, new() { id = 3 }],
            energy = [new() { type = 1, value = 2 }, new() { type = 1, value = 3 }],
            player_exp = 960,
        }, false, false);
        var page = loots.Find(LootType.rewards)!;
        // Money, experience and energy have fields of their own, with energy summed to 2 + 3 = 5.
        // The 4 items are the diamonds and the three heroes.
        Assert.Equal((100u, 960u, 5u, 4), (page.money, page.exp, page.energy_pve, page.items.Count));
        // 960 is more than the 50 + 900 that lead back to the start of level 9, so the climb began
        // at level 8 and shows 9 and 10.
        Assert.Equal([9, 10], loots.Find(LootType.playerLvUp)!.playerLvUp.Select(l => (int)l));
        Assert.Equal([2], loots.Find(LootType.heroCard)!.heros.Select(h => (int)h.hero_id));
        Assert.Null(loots.Find(LootType.VIPEXP));

        // A second call on the same Loots adds to it. Experience is now 960 + 1000 = 1960, which
        // moves the start back to level 7, and the hero page gains a second entry. The boss gains
        // get their own page and leave the 4 earlier items as they were.
        loots.InitBy_WorldBoss(new() { player_exp = 1000, heros = [new() { id = 2 }], items = [new() { id = 1, count = 2 }] });
        Assert.Equal([8, 9, 10], loots.Find(LootType.playerLvUp)!.playerLvUp.Select(l => (int)l));
        Assert.Equal([2, 2], loots.Find(LootType.heroCard)!.heros.Select(h => (int)h.hero_id));
        Assert.Equal((4, 2), (page.items.Count, loots.Find(LootType.killworldBoss)!.items.Count));

        var draw = new Loots();
        draw.InitBy_DrawCard(new() { heros = [new() { id = 2 }] });
        Assert.Single(draw.Find(LootType.drawCard)!.heros);
        // Drawn heroes appear on the draw page only, even one that would otherwise earn a hero
        // page.
        Assert.Null(draw.Find(LootType.heroCard));
        Assert.Equal(6, new Loots(E_g_reward_type.hero, 1, 2, 3).Find(LootType.rewards)!.items.Count);
    }

    [Fact]
    public void The_gain_that_brings_the_highest_vip_level_is_the_last_one_shown()
    {
        using var game = Game();
        game.Login(s => s.player_info.vip = 15);
        // The player state already holds the level after the gain, so going from 14 to 15 is
        // shown, while 15 to 15 is not a gain.
        Assert.Equal(15, Gain(from: 14)!.vipLevelTo);
        Assert.Null(Gain(from: 15));

        static Rewards_Loot? Gain(byte from)
        {
            // Pages accumulate in a Loots, so each call needs a new one.
            var loots = new Loots();
            loots.InitByVIPExp(10, from);
            return loots.Find(LootType.VIPEXP);
        }
    }
}
