/*
 * Compares the sources that TraceSources.Find names with what the game's tables, trials and
 * battles really give, and checks that the buttons leading there open windows. Questions lists the
 * pairs of type and id to ask about and feeds the tests that go through all sources. Other tests
 * read the rows of the open source window, whose state depends on the alliance, the visiting
 * merchant and the time. The last two deal with the currency counters of the town, the map and the
 * draw window.
 */
using static Banners.E_g_trace_type;

namespace Banners.Tools;

/// <summary>"Where to get it" and the plus buttons.</summary>
public sealed class SourceTests
{
    /// <summary>Everything that windows can open "UI_SourceTrace" for.</summary>
    static List<(E_g_trace_type Type, int Id)> Questions()
    {
        var tables = GameMgr.inst;
        E_g_res_type[] currencies =
        [
            E_g_res_type.money, E_g_res_type.diamond, E_g_res_type.diamond_real, E_g_res_type.climb_coin, E_g_res_type.alliance_coin,
            E_g_res_type.jueZhan_coin, E_g_res_type.recruit_coin,
        ];
        // A lookup returns an empty sequence for a type without items, so the list below needs no
        // check for missing kinds.
        var traced = tables.g_item_k.Values.ToLookup(i => (E_g_item_type)i.type, i => (int)i.id);
        // Id 0 goes with the questions that concern no particular thing. NPC heroes are left out.
        return
        [
            (hero, 0), (exp_hero, 0), (player_exp, 0), (hero_treasure, 0),
            .. currencies.Select(type => (resource, (int)type)),
            .. tables.g_hero_k.Values.Where(h => h.isNPC == 0).Select(h => (hero_special, (int)h.id)),
            .. tables.g_hero_equip_k.Keys.Select(id => (hero_equip_special, (int)id)),
            .. traced[E_g_item_type.hero_piece].Select(id => (hero_piece, id)),
            .. traced[E_g_item_type.hero_equip_piece].Concat(traced[E_g_item_type.mount_piece]).Concat(traced[E_g_item_type.hero_equip_cultivate])
                .Concat(traced[E_g_item_type.alliance_task_item]).Select(id => (item, id)),
        ];
    }

    [Fact]
    public void Every_item_with_a_source_button_has_a_source()
    {
        using var game = Playtest.InTown();
        // Joins the pairs without a source into one text, so that a failure shows which they are.
        Assert.Equal("", string.Join(' ', Questions().Where(q => TraceSources.Find(q.Type, (ushort)q.Id).Count == 0)));
    }

    [Fact]
    public void Training_cards_name_only_places_that_have_them()
    {
        using var game = Playtest.InTown();
        // The hero cards that the hero trials really hand out, taken from their rewards and not
        // from the source list under test.
        var won = game.Model.trial[E_g_trial_type.hero].trials.SelectMany(trial => trial.rewardsInfo.heros).Select(card => card.id).ToHashSet();
        // Splits the heroes that aren't normal fighters: true holds those of type exp, false all
        // the others.
        var cards = GameMgr.inst.g_hero_k.Values.Where(h => h.type != (byte)E_g_hero_type.normal).ToLookup(h => h.type == (byte)E_g_hero_type.exp, h => h.id);
        // Equality works both ways: each of these cards can be won in a trial, and the trials give
        // no other heroes.
        Assert.Equal(won, cards[false].ToHashSet());
        Assert.All(cards[false], card => Assert.Equal([E_g_function.trial], Sources(card)));
        Assert.NotEmpty(cards[true]);
        Assert.All(cards[true], card => Assert.Contains(E_g_function.auction, Sources(card)));
        Assert.All(cards[true], card => Assert.DoesNotContain(E_g_function.store_recruit, Sources(card)));

        static IEnumerable<E_g_function> Sources(ushort card) => TraceSources.Find(hero_special, card).Select(source => source.Function);
    }

    [Fact]
    public void The_story_battles_that_drop_equipment_fragments_are_named()
    {
        using var game = Playtest.InTown();
        // One hero per attack type is enough here; each of his equipment slots must have at least
        // one battle among its sources.
        foreach (var hero in game.Model.OnLegionHeros.DistinctBy(h => h.atkType))
            foreach (var slot in hero.equipStates.Keys)
                Assert.Contains(TraceSources.Find(hero_equip_canEquip_green, hero.hero_id, slot), source => source.Battle is not null);
    }

    [Fact]
    public void After_the_first_chapter_every_kind_of_fighter_can_win_a_weapon()
    {
        using var game = Playtest.InTown(player =>
        {
            player.State.guide.current_index = new() { guide_stage = 2, index = 3 };
            // Leaves the battles of the first chapter alone, so a weapon that drops later can't
            // satisfy the check.
            player.State.story_battls.RemoveAll(b => b.battle_index.stage_id > 1);
        });
        var fighters = GameMgr.inst.g_hero_k.Values.Where(h => h is { isNPC: 0, type: (byte)E_g_hero_type.normal }).DistinctBy(h => h.atk_type).ToList();
        // Guards the selection: with a kind of fighter missing, the check below would cover less
        // than it claims.
        Assert.Equal(3, fighters.Count);
        Assert.All(fighters, hero =>
            Assert.Contains(TraceSources.Find(hero_equip_canEquip_green, hero.id, E_g_hero_equip_type.weapon), s => s.Battle is not null));
    }

    [Fact]
    public void The_alliances_supply_task_names_only_battles_that_drop_what_it_asks_for()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.alliance_task);
        game.Tap("Task_item/Take");
        // The wanted item is known only after the task has been taken.
        ushort wanted = (ushort)game.Model.allianceState!.mine.taskValue;
        game.Tap("UI_AllianceTask_HandUp/Sources");
        var named = game.World.Scenes.FindAll<UI_SourceCell>().Select(row => row.Desc1.Value).ToHashSet();
        // The rows hold nothing but text, so each battle's own text is built again and looked up
        // among them to find the battles meant.
        var battles = game.Model.storyBattleStates.Values.Where(b => named.Contains(game.Text("ui_trace_storyBattle_desc1", b.stage_id, b.index))).ToList();
        Assert.NotEmpty(battles);
        // Rewards for the first victory don't count, since a battle already won would not give
        // them again.
        Assert.All(battles, b => Assert.True(RwdUtil.Contains(b.rewardsWithoutFirst, E_g_reward_type.item, wanted)));
    }

    [Fact]
    public void A_source_that_is_away_stands_last_and_says_why()
    {
        const ushort Spear = 2041;
        // Starts without an alliance, so that its currency has a source that is closed and gives a
        // reason.
        using var game = Playtest.InTown(AllianceSample.Leave);
        game.Open("UI_SourceTrace", new UI_SourceTrace_Data(hero_equip_special, Spear));
        Assert.Equal(game.Text("ui_store_mystic_away"), Rows()[^1].UnlockTips.Value);
        Assert.False(Rows()[^1].NormalPanel.IsActive);
        Assert.Equal(("ui_groupchat_nouniontips", false), Alliance());
        game.Back();

        game.OnServer(TradeSample.BringMerchant);
        game.DismissPopups();
        // The window is opened anew after the merchant's arrival; his row should have moved from
        // the last place to the first.
        game.Open("UI_SourceTrace", new UI_SourceTrace_Data(hero_equip_special, Spear));
        var merchant = Rows()[0];
        Assert.True(merchant.NormalPanel.IsActive);
        // The merchant leaves while the window stays open. The tap on his outdated row must open
        // nothing and turn the row to its closed state.
        game.Skip(TimeSpan.FromHours(1));
        game.Robot.Tap(merchant.Object);
        Assert.Equal("UI_SourceTrace", game.TopWindow);
        Assert.False(merchant.NormalPanel.IsActive);

        // Skips hidden rows, which would otherwise disturb the checks on the first and last place.
        List<UI_SourceCell> Rows() => [.. game.World.Scenes.FindAll<UI_SourceCell>().Where(row => row.Object.IsActiveInHierarchy)];
        static (string?, bool) Alliance() => TraceSources.Find(resource, (ushort)E_g_res_type.alliance_coin).Select(s => (s.Absence, s.IsOpen)).Single();
    }

    [Fact]
    public void Every_kind_of_source_opens_a_window()
    {
        using var game = Playtest.InTown();
        game.SkipTo(hour: 12.2);
        game.OnServer(TradeSample.BringMerchant);
        game.DismissPopups();
        // One source per target is enough, as the target decides which window opens. The merchant
        // was brought first so that his source is open.
        var sources = Questions().SelectMany(q => TraceSources.Find(q.Type, (ushort)q.Id)).DistinctBy(s => s.Target.id).ToList();
        List<E_g_trace_target> deadEnds = [];
        foreach (var source in sources)
        {
            game.Do(() => UIWindowMgr.closeAll());
            // The question asked here doesn't matter: the window just supplies a row, which is
            // then filled with the source under test.
            game.Open("UI_SourceTrace", new UI_SourceTrace_Data(player_exp));
            var row = game.Find<UI_SourceCell>();
            row.Initialize(source);
            row.OnClick();
            game.Settle();
            if (game.TopWindow is null or "UI_SourceTrace") deadEnds.Add((E_g_trace_target)source.Target.id);
        }
        Assert.NotEmpty(sources);
        Assert.Empty(deadEnds);
    }

    [Fact]
    public void Every_plus_button_of_the_town_and_the_draw_window_opens_a_window()
    {
        using var game = Playtest.InTown();
        // Null stands for the town itself, where no window is open; TopWindow is then expected to
        // be other than null after the tap.
        foreach (string? window in (string?[])[null, "UI_DrawCard"])
        {
            if (window is not null) game.Open(window, new UI_DrawCard_OpenParam(false));
            var screen = window is null ? game.Robot.Find("UIS_Town(Copy)") : game.Find<UI_DrawCard>().Object;
            // Collects names before the first tap, because opening windows and going back may
            // change the scene during the loop.
            var pluses = screen.GetAllInChildren<UI_PlayerState_One>().Where(c => c.m_Btn_AddIcon.Object.IsActive).Select(c => c.Object.Name).ToList();
            Assert.NotEmpty(pluses);
            foreach (string counter in pluses)
            {
                game.Tap($"{screen.Name}/{counter}/Add");
                Assert.NotEqual(window, game.TopWindow);
                game.Back();
            }
        }
    }

    [Fact]
    public void The_town_and_the_world_map_show_the_same_purse()
    {
        using var game = Playtest.InTown();
        var town = Counters();
        Assert.Equal(4, town.Count);
        game.Tap("<ForceGuide>worldMap");
        // The map can exist before its counters are shown, so both are awaited.
        game.Robot.WaitUntil(() => WorldMap.inst is not null && Counters().Count > 0, "the map's purse");
        Assert.Equal(town, Counters());

        // Compares names and order of the visible counters, not the amounts in them.
        List<string> Counters() => [.. game.World.Scenes.FindAll<UI_PlayerState_One>().Where(c => c.Object.IsActiveInHierarchy).Select(c => c.Object.Name)];
    }
}
