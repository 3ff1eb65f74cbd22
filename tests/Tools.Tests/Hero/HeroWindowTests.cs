using static Banners.Tools.HeroTrainingShots;

namespace Banners.Tools;

public sealed class HeroWindowTests
{
    static readonly PlaytestOptions alone_ = new() { HasBots = false };

    [Fact]
    public void Stepping_through_heroes_and_their_tabs_leaves_no_subscriber()
    {
        using var game = Playtest.InTown(options: alone_);
        int[] before = Subscribers();
        game.FromDetails("NextHero", HeroSkillShots.SkillTab, "NextHero", "<ForceGuide>HeroStat", Train, Tab(E_g_function.hero_break), "NextHero");
        Assert.NotEqual(before, Subscribers());
        game.Back();
        game.Back();
        game.Wait(1);
        Assert.Equal(before, Subscribers());

        int[] Subscribers() => [.. game.Model.heroStates.Values.Select(h => h.eventUpdate?.GetInvocationList().Length ?? 0)];
    }

    [Fact]
    public void A_list_of_300_heroes_is_filled_within_two_frames_and_scrolls_with_the_cells_it_has()
    {
        using var game = Playtest.InTown(player =>
        {
            while (player.State.heros.Count < 300) player.State.heros.Add(new() { guid = player.NewGuid(), id = 14010, level = 1 });
        }, alone_);
        game.Do(() => UIWindowMgr.open("UI_Generals"));
        var list = game.Find<UI_Generals_Heros>();
        game.Step();
        game.Step();
        var cells = Cells();
        Assert.InRange(cells.Count, 30, 60);

        game.Settle();
        var shown = cells.ConvertAll(c => c.Data?.State);
        var (from, to) = (game.Robot.Screen.Place(cells[25].Object).Center, game.Robot.Screen.Place(cells[5].Object).Center);
        for (int i = 0; i < 4; i++) game.Robot.Drag(from, to);
        game.Wait(2);
        Assert.InRange(Cells().Count, 30, 60);
        Assert.DoesNotContain(Cells(), c => c.Data?.State is { } hero && shown.Contains(hero));

        List<UI_HerolistCellCard> Cells() =>
            [.. game.Robot.Screen.Visible(list.Object).Select(o => o.Get<UI_HerolistCellCard>()).OfType<UI_HerolistCellCard>()];
    }

    [Fact]
    public void Holding_a_gem_sends_one_request_and_a_refusal_takes_the_progress_back()
    {
        using var game = Playtest.InTown(options: alone_);
        game.FromDetails(Weapon, Tab(E_g_function.hero_equip_inlay));
        var (weapon, tab) = (game.Champion().equipStates[E_g_hero_equip_type.weapon]!, game.Find<UI_HeroEquipEducate_Inlay>());
        var gem = tab.Gems[0].Gem;
        var stock = game.Model.itemStates[gem.ItemId];
        uint had = stock.count;
        List<cs_error> answers = [];
        game.Rehearsal.Answered += (type, error) =>
        {
            if (type is cs_request_type.hero_equip_inlay) answers.Add(error);
        };

        game.Robot.Tap(UIForceGuide.getName_HeroEquipEducate_Inlay_Gam(gem.Index), seconds: 0.7);
        game.Settle();
        Assert.Equal([cs_error.ok], answers);
        Assert.InRange(had - stock.count, 2u, 6u);

        uint progress = weapon.inlayValue;
        game.FromServer(player => player.State.items.RemoveAll(item => item.id == gem.ItemId));
        game.Do(() =>
        {
            Assert.True(tab.UseGem(gem));
            tab.RequestUseGem();
            Assert.False(tab.UseGem(gem));
        });
        game.Wait(1);
        Assert.NotEqual(cs_error.ok, answers[^1]);
        Assert.Equal(progress, weapon.inlayValue);
    }

    [Fact]
    public void Locked_destinies_outlast_a_roll()
    {
        using var game = Playtest.InTown(options: alone_);
        game.FromDetails(Train, Tab(E_g_function.hero_destiny), "Roll", "Slot1/Socket");
        var hero = game.Champion();
        var kept = hero.destinyList.Single(d => d.is_lock);
        for (int i = 0; i < 3; i++) game.Tap("Roll");
        Assert.Equivalent(kept, hero.destinyList.Single(d => d.is_lock));
    }

    [Fact]
    public void Recycling_grants_what_the_preview_shows()
    {
        using var game = Playtest.InTown(player => player.ReceiveHero(14010).level = 40, alone_);
        game.Open(E_g_function.recycle);
        game.Tap("HeroTab");
        var page = game.Find<UI_GeneralRecycle_HeroPage>();
        var veteran = game.Robot.Screen.Visible(page.Object).First(o => o.Get<UI_HerolistCellCard>()?.Data?.State?.level == 40);
        game.Robot.Tap(game.Robot.PointOn(veteran)!.Value);
        long promised = RwdUtil.CombineCSRewards(page.PreviewRewards()).resources.Single(r => r.type == (byte)E_g_res_type.money).value;
        long had = Money();
        game.Tap("UI_GeneralRecycle/Recycle", "UI_GeneralRecycleRewardsPreviewer/OK");
        while (game.Sees("Yes")) game.Tap("Yes");
        Assert.True(promised > 0);
        Assert.Equal(promised, Money() - had);

        long Money() => game.FromServer(player => (long)Server.Player.Balance(player.State, E_g_res_type.money)!);
    }
}
