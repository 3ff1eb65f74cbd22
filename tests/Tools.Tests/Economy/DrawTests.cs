/*
 * Tests recruiting: the guarantee for orange heroes, free draws, the chests for numbers of draws,
 * and the conditions under which calls are sold or draws allowed. Random results are gathered by
 * many requests in one OnServer call, while counters that would take long to reach are written
 * straight into the player's state. The client's CardSet, mall and chest states are then expected
 * to agree with what the server holds.
 */
using Banners.Server;

namespace Banners.Tools;

public sealed class DrawTests
{
    /// <summary>
    /// Draws a single card, since is_more keeps its default of false.
    /// </summary>
    static cs_draw_rewards Draw(Player player, E_g_card_set set) =>
        player.Request<cs_draw_rewards>(cs_request_type.draw_card, new cs_draw { type = (byte)set });

    [Fact]
    public void No_eleven_legend_draws_in_a_row_lack_an_orange_hero()
    {
        using var game = Playtest.InTown();
        game.OnServer(player =>
        {
            int misses = 0, maxMisses = 0;
            for (int i = 0; i < 200; i++)
            {
                int held = player.State.heros.Count;
                var card = Draw(player, E_g_card_set.diamond_real);
                // Counts draws since the last hero of rarity 5. Such a hero sets the run back to
                // 0, and maxMisses keeps the longest run.
                misses = card.rewards.heros.Exists(h => player.Server.Tables.g_hero_k[h.id].init_rarity == 5) ? 0 : misses + 1;
                maxMisses = Math.Max(maxMisses, misses);
                // Removes the hero just drawn, so that 200 draws don't fill the bags.
                player.State.heros.RemoveRange(held, player.State.heros.Count - held);
            }
            // Equality checks both sides: a longer run would break the guarantee, and a shorter
            // one would mean that it never had to step in.
            Assert.Equal(CardSet.GuaranteeAt, maxMisses);
        });
    }

    [Fact]
    public void The_lucky_chests_list_of_finds_grows_while_nobody_looks()
    {
        using var game = Playtest.InTown();
        List<cs_open_pay_box_msg> Finds() =>
            game.FromServer(p => p.Request<cs_open_pay_box_msg_list>(cs_request_type.request_open_pay_msg).msgL.ToList());
        var first = Finds();
        Assert.NotEmpty(first);
        Assert.All(first, find => Assert.True(RwdUtil.GetRarity(find.reward_type, find.itemId) >= 4));
        // Asking twice without time passing must give the same list, so the request itself adds
        // nothing.
        Assert.Equal(first, Finds());
        game.Skip(TimeSpan.FromHours(1));
        Assert.NotEqual(first[^1], Finds()[^1]);
    }

    [Fact]
    public void After_the_last_free_draw_the_cell_shows_the_price_and_the_next_draw_costs_it()
    {
        using var game = Playtest.InTown();
        var set = game.Model.cardSetState.cardSetDict[E_g_card_set.permanent];
        game.Open("UI_DrawCard", new UI_DrawCard_OpenParam(false));
        long Coins() => game.FromServer(p => (long)p.Balance(set.NeedResType_Once));
        long before = Coins();

        // Runs once more than there are free draws. With 2 of them, rounds 0 and 1 show no price,
        // round 2 shows it with the purse still untouched, and the tap in that round pays.
        for (int i = 0; i <= set.freeTimesDailyMax; i++)
        {
            Assert.Equal((before, i == set.freeTimesDailyMax), (Coins(), game.Sees("permanent/OncePrice")));
            game.Tap(UIForceGuide.getName_Draw_OnceBtn());
            game.DismissPopups();
        }
        Assert.Equal(before - set.NeedResValue_Once, Coins());

        // Pushes the used count past the daily maximum; the free draws left must stop at 0 and not
        // go below.
        game.OnServer(p => p.Today.card_set_permanent_used_free_times++);
        Assert.Equal(0, set.FreeTimes);
    }

    /// <summary>A call that was bought is shown in the recruiting windows only, so whoever can't open them would look for it in vain.</summary>
    [Theory]
    [InlineData(E_g_card_set.permanent, 2, 4, 6)]
    [InlineData(E_g_card_set.diamond_real, 3, 5, 10)]
    public void The_mall_sells_no_calls_before_the_story_has_opened_their_draw(E_g_card_set draw, byte chapter, byte step, byte level)
    {
        using var game = Playtest.InTown(player =>
        {
            player.State.guide.current_index = new() { guide_stage = chapter, index = step };
            player.State.player_info.level = level;
        });
        var call = game.Model.cardSetState.cardSetDict[draw].NeedResType_Once;
        var goods = game.Model.mallState.mall_goods.Values.Where(g => g.rewardType == (byte)E_g_reward_type.resource && g.rewardId == (uint)call);
        // Without goods that sell this call, the check of all of them would pass with nothing
        // tested.
        Assert.NotEmpty(goods);
        Assert.All(goods, g => Assert.Equal(MallItem.E_CanBuyMallGoods.NotEnoughPlayerLevel, g.canBuyMallGoods(1)));
    }

    /// <summary>The milestones are at 10, 30 and 60 draws.</summary>
    [Fact]
    public void Draw_chests_come_at_the_milestones_then_periodically_and_each_only_once()
    {
        using var game = Playtest.InTown();
        var boxes = game.Model.ActivityCardSetBoxStates[E_g_card_set_rewards_type.diamondReal];
        var order = new cs_activity_card_set_request { type = (byte)boxes.Type };
        int period = boxes.periodTimes;
        game.OnServer(p =>
        {
            // Sets the count past the three fixed milestones and one full period, plus 3 draws.
            // With a period of 20 that is 83 draws: chests at 10, 30, 60 and 80 are due, a fifth
            // request is refused, and 20 - 3 = 17 draws are missing for the next.
            p.State.activity_card_set_box_l.Find(b => b.type == order.type)!.draw = new() { times = (uint)(60 + period + 3), ts = p.Server.Now };
            for (int i = 0; i < 4; i++) p.Request(cs_request_type.get_card_set_rewards, order);
            Assert.Throws<Refusal>(() => p.Request(cs_request_type.get_card_set_rewards, order));
        });

        Assert.Equal([10, 30, 60, (ushort)(60 + period)], boxes.GotTimes);
        Assert.Equal(period - 3, boxes.nextDrawRewardsBoxNeedTimes);
    }

    [Fact]
    public void Ten_draws_need_room_for_ten_heroes()
    {
        using var game = Playtest.InTown(player =>
        {
            TradeSample.Overflow(player, 0);
            ushort hero = player.Server.Tables.g_hero_k.Values.First(h => h.isNPC == 0).id;
            // The bags are full already, so these heroes go to the temporary backpack until 5
            // places are left: enough for one draw, too few for ten.
            while (player.State.temp.items.Count < player.Setting(E_g_global_var.temp_item_cnt_max) - 5)
                player.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.hero, hero, 1));
        }, new() { HasBots = false });
        var set = game.Model.cardSetState.cardSetDict[E_g_card_set.permanent];
        Assert.Equal((CardSet.E_CanDraw.OK, CardSet.E_CanDraw.FullHero), (set.CanDraw(false), set.CanDraw(true)));
    }
}
