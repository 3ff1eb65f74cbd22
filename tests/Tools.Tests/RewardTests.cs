/*
 * Grants rewards on the server and checks what arrives in the player's state and windows, above
 * all when there is no room. Most tests prepare the state in OnServer, act through the client's
 * windows or requests, and then look at both sides. FillBackpacks creates the shortage that
 * several of them share; emptying the temporary backpack or removing heroes ends it. Other tests
 * cover expired mail, a wrong clock, duplicate mounts, energy, loot and large requests.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>Rewards granted by the server, with the real tables.</summary>
public sealed class RewardTests
{
    const ushort Hero = 14010, Sabre = 2021;

    static readonly PlaytestOptions alone_ = new() { HasBots = false };

    /// <summary>
    /// Leaves no room for a further hero. The overflow must come first, so that the granted heroes
    /// go to the temporary backpack and fill it to its limit.
    /// </summary>
    static void FillBackpacks(Player player)
    {
        TradeSample.Overflow(player, 0);
        player.Grant(new() { heros = [.. Enumerable.Repeat(new cs_hero { id = Hero }, player.Setting(E_g_global_var.temp_item_cnt_max))] });
    }

    [Fact]
    public void A_hero_keeps_lock_and_training_also_through_the_temporary_backpack_which_has_a_limit()
    {
        using var game = Playtest.InTown(options: alone_);
        game.OnServer(player =>
        {
            // The sabre and its guid belong to no one here. AssertArrived expects the hero to come
            // without equipment and with a guid of his own, while level, stage and lock are kept.
            var gift = new cs_hero { id = Hero, level = 17, stage = 2, is_lock = 1, equip_l = [new() { guid = 5, id = Sabre }] };
            player.Grant(new() { heros = [gift] });
            AssertArrived();

            while (player.State.heros.Count < player.Setting(E_g_global_var.max_card_num)) player.ReceiveHero(Hero);
            // The hero bag is at its limit by now, so gifts go to the temporary backpack. Emptied,
            // it takes exactly as many as its limit, and one more is refused.
            player.State.temp.items.Clear();
            player.Grant(new() { heros = [.. Enumerable.Repeat(gift, player.Setting(E_g_global_var.temp_item_cnt_max))] });
            Assert.Throws<Refusal>(() => player.Grant(new() { heros = [gift] }));
            // Frees a single place, so taking everything moves just one hero. He must arrive as he
            // would have directly.
            player.State.heros.RemoveAt(player.State.heros.Count - 1);
            player.Request(cs_request_type.temp_get_all);
            AssertArrived();

            void AssertArrived() => Assert.True(player.State.heros[^1] is { id: Hero, level: 17, stage: 2, is_lock: 1, equip_l: [], guid: not 0 });
        });
        // One hero has left the full temporary backpack, and the client has to know of it too.
        Assert.Equal(99, game.Model.tempState.temps.Count);
    }

    [Fact]
    public void A_hero_on_offer_is_as_strong_as_the_player_gets_him()
    {
        using var game = Playtest.InTown(options: alone_);
        // A chest of this type lets the player choose, so the window shows a hero's power before
        // he is owned.
        var chest = GameMgr.inst.g_itembox_k.Values.First(box => box.type == (byte)E_g_itembox_type.choice);
        game.OnServer(player => player.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.item, chest.item_id, 1)));
        game.Open("UI_ChooseReward", new UI_ChooseReward_chooseReward(chest.item_id, 1));
        string offered = game.Find<UI_ChooseReward>().Grid.GetAllInChildren<UI_HeroCard>()[0].HeroInfo.HeroPower!.HeroPower.text;
        // Remembers the heroes from before the choice. The one missing from this set afterwards is
        // the new one, and Single fails if there is none or more than one.
        var owned = game.Model.heroStates.Values.ToHashSet();
        game.Find<UI_ChooseReward>().OnButtonGet();
        game.Settle();
        var hero = game.Model.heroStates.Values.Single(h => !owned.Contains(h));
        Assert.Equal(game.Text("ui_power_Power", hero.power), offered);
    }

    [Fact]
    public void Only_a_refusal_for_lack_of_room_names_the_full_bags()
    {
        using var game = Playtest.InTown();
        game.OnServer(player =>
        {
            FillBackpacks(player);
            AllianceSample.AddSpoils(player);
            foreach (var lot in Membership.Require(player).Spoils)
            {
                // Turns each lot into a hero, the kind of goods for which the full bags have no
                // room.
                lot.Goods.reward_type = (byte)E_g_reward_type.hero;
                lot.Goods.reward_id = Hero;
            }
        });
        // The full bags have brought up a message, which must be confirmed before the auction can
        // be used.
        game.Tap("OK");
        game.Open(E_g_function.alliance_auction);
        game.Tap("UI_AllianceAuction/BuyNow");
        Assert.True(game.Sees(game.Text("ui_failTips_bags_full")));

        // A guid of zero names nothing to take out, so this is refused for a reason other than
        // room. The message must then be the general one, although the bags are still full.
        Requests.Request(null, (Action<bool> answer) => GameMgr.inst.netRequest(cs_request_type.temp_get, new cs_ulong(), answer));
        game.Settle();
        Assert.True(game.Sees(game.Text("ui_request_failed")));
    }

    [Fact]
    public void A_drawn_hero_can_be_shared_before_the_next_one_comes_and_the_back_key_goes_through_the_rewards()
    {
        using var game = Playtest.InTown(options: alone_);
        ushort[] heroes = [.. GameMgr.inst.g_hero_k.Values.Where(h => h is { init_rarity: 5, type: 1 }).Take(2).Select(h => h.id)];
        bool hasEnded = false;
        var loots = new Loots(() => hasEnded = true);
        // Each drawn hero gets a guid that is not zero: 1 for the first and 2 for the second.
        loots.InitBy_DrawCard(new() { heros = [.. heroes.Select((id, i) => new cs_hero { id = id, guid = (ulong)i + 1 })] });
        UIWindowMgr.openWithoutFade("UI_Loot", loots);
        game.Tap("UI_Loot/Share");
        Assert.True(ShareMgr.inst!.isProgress);
        game.Back();
        // The back key has ended only the sharing; both heroes are still in the loot.
        Assert.Equal((false, 2), (ShareMgr.inst.isProgress, loots.Find(LootType.drawCard)!.heros.Count));

        // The limit of 20 keeps the test from hanging if the back key gets stuck on one of the
        // rewards.
        for (int i = 0; i < 20 && !hasEnded; i++) game.Back();
        Assert.True(hasEnded);
        Assert.Null(game.TopWindow);
    }

    [Fact]
    public void A_gift_code_refused_for_lack_of_room_can_be_redeemed_later()
    {
        using var game = Playtest.InTown(options: alone_);
        // Picks rewards that contain a hero, as only these are refused when the bags are full of
        // heroes.
        uint gift = GameMgr.inst.g_story_battle_k.Values.Select(b => b.rewards_id_first).First(id => RwdUtil.RwdId2CSRwds(id).heros.Count > 0);
        game.OnServer(player =>
        {
            FillBackpacks(player);
            // The code is stored in capitals but typed in small letters below, so its case must
            // not matter.
            player.Server.Store.Get<GiftCodes>("gift-codes").Codes["HERO"] = new() { RewardsId = gift };
        });
        game.Tap("OK");
        game.Open(E_g_function.exchange);
        game.Robot.Type("UI_Exchange/Code", "hero");
        game.Tap("Redeem");
        Assert.True(game.Sees(game.Text("ui_failTips_bags_full")));
        // With room in the temporary backpack the same code has to work, which shows that the
        // refusal did not use it up.
        game.OnServer(player => player.State.temp.items.Clear());
        game.Tap("Redeem");
        Assert.Equal("UI_Loot", game.TopWindow);
    }

    [Fact]
    public void The_loot_of_a_won_battle_comes_by_mail_when_both_backpacks_are_full()
    {
        using var game = Playtest.InTown(options: alone_);
        // Looks for a battle without a lent hero whose first victory gives a hero, since he is
        // what finds no room.
        var battle = game.Model.storyBattleStates.Values.First(b => !b.isShowNpcHero && RwdUtil.RwdId2CSRwds(b.battle.rewards_id_first).heros.Count > 0);
        var index = new cs_story_battle_index { stage_id = battle.stage_id, index = battle.index };
        game.OnServer(player =>
        {
            FillBackpacks(player);
            // Makes the battle count as not yet won, so that the rewards of a first victory are
            // due again.
            Record(player).star = 0;

            var setup = player.Request<cs_battle_field_info>(cs_request_type.story_battle_start,
                new cs_story_battle_start { index = index, battleArray = player.Model().BAOffensive! });
            player.Request(cs_request_type.story_battle_result, RivalsSample.Fight(player, setup));

            // The victory itself counts despite the full bags; only the loot takes the way by
            // mail, and it is in the latest one.
            Assert.NotEqual(0, Record(player).star);
            Assert.NotEmpty(player.State.mails.mails[^1].accessory.heros);
        });

        game.Tap("OK");
        game.Wait(1);
        Assert.True(game.Sees("OpenMail/Dot"));
        game.Open(E_g_function.mail);
        game.Tap(game.Text("mail_no_room_title"), "Body/Take");
        Assert.True(game.Sees(game.Text("ui_failTips_bags_full")));
        // Taking from the mail was refused and has left its contents there. Twenty free places let
        // the second try succeed.
        game.OnServer(player => player.State.heros.RemoveRange(player.State.heros.Count - 20, 20));
        game.Tap("Body/Take");
        Assert.Equal("UI_Loot", game.TopWindow);

        cs_story_battle Record(Player player) =>
            player.State.story_battls.Single(b => (b.battle_index.stage_id, b.battle_index.index) == (index.stage_id, index.index));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void What_an_expired_mail_holds_is_handed_over_once(bool isClosed, bool isFull)
    {
        using var game = Playtest.InTown(options: alone_);
        ushort item = GameMgr.inst.g_item_k.Keys.First();
        var (items, heroes) = game.FromServer(player =>
        {
            if (isFull) FillBackpacks(player);
            // Full for longer than the mail lasts.
            player.State.temp.timer.dur = uint.MaxValue / 4;
            player.State.mails.mails.Clear();
            Send("taken");
            // This mail is emptied before the counts are taken, so its five items are in them
            // already and must not come a second time.
            player.Request(cs_request_type.get_all_mail_accessory, new cs_ulong { ul = player.State.mails.mails[0].guid });
            Send("left");
            Mailbox.Send(player, E_g_mail_type.gm, "empty", "");
            return (player.CountOf(item), player.State.heros.Count);

            void Send(string title)
            {
                // Only the mail that is left unread holds a hero, who tests what happens without
                // room.
                List<cs_hero> guests = title == "left" ? [new() { id = Hero }] : [];
                Mailbox.Send(player, E_g_mail_type.gm, title, "", new() { items = [new() { id = item, count = 5 }], heros = guests });
            }
        });

        if (isClosed) game.Stop();
        // Outlasts the mails. With the client stopped, they expire while the player is away and
        // are settled by the next login; otherwise this happens during the game, within the 61
        // seconds of the wait.
        game.Simulation.Skip(TimeSpan.FromDays(31).TotalSeconds);
        if (isClosed) game.Relogin();
        else game.Wait(61);

        game.OnServer(player =>
        {
            Assert.DoesNotContain(player.State.mails.mails, mail => mail.title is "taken" or "left" or "empty");
            Assert.Equal(items + 5, player.CountOf(item));
            // The five items arrive in each case. With full bags the hero does not join the others
            // but comes in a new mail, so nothing is lost.
            Assert.Equal(heroes + (isFull ? 0 : 1), player.State.heros.Count);
            Assert.Equal(isFull ? 1 : 0, player.State.mails.mails.Count(mail => mail.title == "mail_no_room_title"));
        });
    }

    [Theory]
    [InlineData(60 * 24 * 3600)]
    [InlineData(null)]
    public void What_was_bought_before_and_while_the_clock_was_behind_counts_when_it_is_right_again(int? behind)
    {
        using var game = Playtest.InTown(options: alone_);
        // Otherwise with an empty battery.
        int seconds = behind ?? (int)game.Simulation.Server.Now - 600;
        // The first pass buys at the right time and then sets the clock back, the second buys
        // while it is behind and sets it right. Without a given value the clock goes back to 600
        // seconds after zero, since Now - (Now - 600) = 600.
        foreach (int change in (int[])[-seconds, seconds])
        {
            game.OnServer(player =>
            {
                var order = new cs_pay_request { type = cs_pay_type.card, id = PayCardState.MonthCard };
                // The inner request places the order and returns its guid, with which pay_check
                // then completes the purchase.
                player.Request(cs_request_type.pay_check, new cs_pay_check { guid = player.Request<cs_ulong>(cs_request_type.pay_request, order).ul });
                TradeSample.Overflow(player, 1);
            });
            game.Stop();
            game.Simulation.Time.SetDate(change);
            game.Relogin();
        }
        game.OnServer(player =>
        {
            // Both cards must count, the one from before the change and the one bought while the
            // clock was behind. The two overflowing items must be there as well, and their timer
            // must not have run out through the jumps.
            Assert.InRange(player.Model().payCardState.CurrentDays, 60u, 61u);
            Assert.Equal(2, player.State.temp.items.Count);
            Assert.False(player.IsOver(player.State.temp.timer));
            Assert.NotEmpty(player.State.activity_once_pay.rewards);
        });
    }

    [Fact]
    public void A_mount_that_is_already_owned_comes_as_the_fragments_that_combining_it_has_cost()
    {
        using var game = Playtest.InTown(options: alone_);
        game.OnServer(player =>
        {
            var mount = player.Server.Tables.g_mount_k.Values.First();
            player.State.mounts.Clear();
            // Without any mounts the first grant gives the mount itself; the second one below
            // finds it owned.
            Assert.Single(GrantMount().mounts);
            uint before = player.CountOf(mount.piece_item_id);

            var second = GrantMount();
            Assert.Empty(second.mounts);
            Assert.Equal((mount.piece_item_id, (uint)mount.piece_item_cnt), (second.items[0].id, second.items[0].count));
            // The answer and the backpack must agree: the count rises by exactly the number of
            // fragments that the table names for this mount.
            Assert.Equal(before + mount.piece_item_cnt, player.CountOf(mount.piece_item_id));
            Assert.Single(player.State.mounts, own => own.id == mount.id);

            cs_rewards GrantMount() => player.Grant(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.mount, mount.id, 1));
        });
    }

    [Fact]
    public void Spending_energy_keeps_the_regeneration_progress()
    {
        using var game = Playtest.InTown(options: alone_);
        game.OnServer(player =>
        {
            // At one point in 300 seconds, 285 seconds yield 0.95 points. 60 + 0.95 - 6 leaves
            // 54.95; dropping the fraction on payment would give 54.
            player.State.pve_energy = new() { audit_ts = player.Server.Now - 285, audit_val = 60, max_val = 100, inc_speed = 1 / 300f };
            player.PayEnergy(E_g_energy_type.pve, 6);
            Assert.Equal(54.95, player.State.pve_energy.audit_val, 0.001);
        });
    }

    [Fact]
    public void A_first_victory_gives_what_the_window_promises()
    {
        using var game = Playtest.InTown(options: alone_);
        game.OnServer(player =>
        {
            // Without records each battle counts as never won, so the loot is that of a first
            // victory.
            player.State.story_battls.Clear();
            Assert.All(player.Model().storyBattleStates.Values, battle =>
            {
                var (promised, given) = (battle!.rewardsInfo, StoryBattles.RollLoot(battle, player.Server.Random));
                Assert.Equal(promised.player_exp, given.player_exp);
                // The loot is rolled, so equipment and heroes may fall short of the promise but
                // never go beyond it. Only the experience is fixed.
                Assert.Subset(promised.hero_equips.Select(e => e.id).ToHashSet(), given.hero_equips.Select(e => e.id).ToHashSet());
                Assert.True(promised.heros.Count >= given.heros.Count);
                Assert.Distinct(given.resources.Select(r => r.type));
            });
        });
    }

    [Fact]
    public void Oversized_requests_are_batched_or_refused_without_disconnecting()
    {
        using var game = Playtest.InTown(options: alone_);
        var pieces = game.FromServer(player => Enumerable.Range(0, 120).Select(_ => player.ReceiveEquip(Sabre).guid).ToList());
        game.Wait(0.5);
        // Read beforehand, because the states of the pieces are gone once they are taken apart.
        var each = game.Model.heroEquipStates[pieces[0]].DisintegrateCSRewards();
        List<cs_rewards?> answers = [];
        List<cs_error> errors = [];
        game.Model.exchangeCDK(new('x', 200), (error, _) => errors.Add(error));
        // The 120 pieces may travel in several requests, but the caller must get one answer with
        // the sum of all rewards, 120 times that of a single piece.
        game.Model.HeroEquipDisintegrate(pieces, answers.Add);
        game.Wait(1);
        // A code of 200 characters is refused with an error, while the connection holds for the
        // request after it.
        Assert.NotEqual(cs_error.ok, Assert.Single(errors));
        Assert.Equal(each.resources.Sum(r => r.value) * 120, Assert.Single(answers)!.resources.Sum(r => r.value));
        Assert.DoesNotContain(pieces, game.Model.heroEquipStates.ContainsKey);
    }
}
