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
        var traced = tables.g_item_k.Values.ToLookup(i => (E_g_item_type)i.type, i => (int)i.id);
        return
        [
            (hero, 0), (exp_hero, 0), (player_exp, 0), (hero_treasure, 0), (item_type, (int)E_g_item_type.alliance_task_item),
            .. currencies.Select(type => (resource, (int)type)),
            .. tables.g_hero_k.Values.Where(h => h.isNPC == 0).Select(h => (hero_special, (int)h.id)),
            .. tables.g_hero_equip_k.Keys.Select(id => (hero_equip_special, (int)id)),
            .. traced[E_g_item_type.hero_piece].Select(id => (hero_piece, id)),
            .. traced[E_g_item_type.hero_equip_piece].Concat(traced[E_g_item_type.mount_piece]).Concat(traced[E_g_item_type.hero_equip_cultivate])
                .Select(id => (item, id)),
        ];
    }

    [Fact]
    public void Every_item_with_a_source_button_has_a_source()
    {
        using var game = Playtest.InTown();
        Assert.Equal("", string.Join(' ', Questions().Where(q => TraceSources.Find(q.Type, (ushort)q.Id).Count == 0)));
    }

    [Fact]
    public void The_story_battles_that_drop_equipment_fragments_and_alliance_supplies_are_named()
    {
        using var game = Playtest.InTown();
        foreach (var hero in game.Model.OnLegionHeros.DistinctBy(h => h.atkType))
            foreach (var slot in hero.equipStates.Keys)
                Assert.Contains(TraceSources.Find(hero_equip_canEquip_green, hero.hero_id, slot), source => source.Battle is not null);
        Assert.Contains(TraceSources.Find(item_type, (ushort)E_g_item_type.alliance_task_item), source => source.Battle is not null);
    }

    [Fact]
    public void Every_kind_of_source_opens_a_window()
    {
        using var game = Playtest.InTown();
        game.SkipTo(hour: 12.2);
        game.OnServer(TradeSample.BringMerchant);
        game.DismissPopups();
        var sources = Questions().SelectMany(q => TraceSources.Find(q.Type, (ushort)q.Id)).DistinctBy(s => s.Target.id).ToList();
        List<E_g_trace_target> deadEnds = [];
        foreach (var source in sources)
        {
            game.Do(() => UIWindowMgr.closeAll());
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
        foreach (string? window in (string?[])[null, "UI_DrawCard"])
        {
            if (window is not null) game.Open(window, new UI_DrawCard_OpenParam(false));
            var screen = window is null ? game.Robot.Find("UIS_Town(Copy)") : game.Find<UI_DrawCard>().Object;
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
        game.Robot.WaitUntil(() => WorldMap.inst is not null && Counters().Count > 0, "the map's purse");
        Assert.Equal(town, Counters());

        List<string> Counters() => [.. game.World.Scenes.FindAll<UI_PlayerState_One>().Where(c => c.Object.IsActiveInHierarchy).Select(c => c.Object.Name)];
    }
}
