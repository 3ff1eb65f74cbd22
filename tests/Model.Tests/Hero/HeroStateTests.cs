/*
 * Checks how a hero's stats and power are summed, how server pushes change them, and how a legion
 * for battle is built from them. The tests start from HeroGame.Make, which gives a game with a
 * player who owns Guan and Zhang. Records go in through the player state's update methods, and the
 * results are read back from HeroState, the equipment states or LegionBuilder. The same sum backs
 * several tests, so a change to the numbers in HeroGame must be carried into the constants here.
 */
using static Banners.HeroGame;

namespace Banners;

public sealed class HeroStateTests
{
    /// <summary>
    /// Base 150, level 1000, stage 30, destiny 7, gift 3, sword 42, helmet 50, suit 60, blade 6, orb 70, soldiers 13, buff 11, riding 17, mount 19.
    /// </summary>
    const float Alone = 150 + 1000 + 30 + 7 + 3 + 42 + 50 + 60 + 6 + 70 + 13 + 11 + 17 + 19, Brothers = 5;

    /// <summary>
    /// Alone is 1478, which gives a power of 1478 * 0.375 + 350 = 904.25, cut to 904.
    /// </summary>
    [Fact]
    public void Everything_that_strengthens_a_hero_is_summed_and_counts_in_his_power()
    {
        using var game = Make();
        var ps = game.playerState;
        var hero = game.playerState.heroStates[Guan]!;
        Assert.Equal((Alone, 0.5f, 50f), (hero.heroHPMax, hero.heroHPPercent, hero.heroAtk));
        Assert.Equal((uint)(Alone * 1.5f * 0.25f + 50 * 5 + 100), hero.power);

        // The power within a line-up is kept apart from the plain one: 1483 * 0.375 + 350 =
        // 906.125 becomes 906, so the percentage is (906 - 904) / 904.
        hero.updateEmbattlePower([1, 2]);
        Assert.Equal((uint)((Alone + Brothers) * 1.5f * 0.25f + 50 * 5 + 100), hero.EmbattlePower);
        Assert.Equal((hero.EmbattlePower - (float)hero.power) / hero.power, hero.EmbattlePowerRelationPercent);

        // With Zhang alone in the saved line-up, Guan's HP already includes the 5, yet his first
        // relation is shown as active only once he stands there too.
        ps.updateBattleArray(new() { heros = [Zhang] });
        Assert.Equal(Alone + Brothers, hero.heroHPMax);
        Assert.False(hero.GenerateRelationInfo()[0].Actve);
        ps.updateBattleArray(new() { heros = [Zhang, Guan] });
        Assert.Equal([true, true], hero.GenerateRelationInfo().Select(r => r.Actve));
    }

    [Fact]
    public void Another_players_hero_brings_his_gear_but_neither_suits_nor_relations()
    {
        using var game = Make();
        // Built from a record without a player state, the hero loses suit 60, blade 6, soldiers
        // 13, buff 11, riding 17 and mount 19: 1478 - 126 = 1352.
        var hero = new HeroState(game.playerState.heroStates[Guan]!.GetLinkRecord());
        Assert.Equal(150 + 1000 + 30 + 7 + 3 + 42 + 50 + 70, hero.heroHPMax);
        Assert.False(hero.haveOwned || hero.InBattleArray);
        Assert.Equal([true, false], hero.weaponStates.Values.Select(w => w is { }));
    }

    [Fact]
    public void A_catalogue_hero_has_his_own_skill_and_an_npc_hero_uses_the_battles_data()
    {
        using var game = Make();
        var catalogue = new HeroState(game.g_hero_k[1]);
        Assert.Equal((1, 0, (uint)((150 + 100) * 0.25f + 50 * 5 + 100)), (catalogue.level, catalogue.stage, catalogue.power));
        var shown = new HeroState(1, "", "face", "", 5, "Charge!");
        Assert.Equal(("face", "Archer_Male", 5, "Charge!", 0u, 0f),
            (shown.npcHeroIcon, shown.npcSoldierModel, shown.npcProfession, shown.emBattleTalk, shown.power, shown.heroHPMax));
    }

    [Fact]
    public void A_push_raises_the_power_event_then_the_hero_event_then_the_seven_day_event()
    {
        using var game = Make();
        var ps = game.playerState;
        var hero = game.playerState.heroStates[Guan]!;
        List<string> told = [];
        hero.eventUpdatePropertyPower += () => told.Add("power");
        hero.eventUpdate += h => told.Add($"level {h.level}");
        ps.eventSevenDayHeroUpdate += () => told.Add("seven days");
        var record = GuanYu();
        record.level = 11;
        // A lock value of 2 must read as unlocked, so testing for non-zero would be wrong.
        record.is_lock = 2;
        ps.updateHero(record);
        Assert.Equal(["power", "level 11", "seven days"], told);
        Assert.Equal(Alone + 100, hero.heroHPMax);
        Assert.False(hero.isLock);

        told.Clear();
        // A push for one piece of equipment also reaches its wearer's stats, but raises one event
        // where the hero's push raised three.
        ps.updateHeroEquip(new() { guid = Sword, id = 1, cultivate = { critical = 4 } });
        Assert.Equal((1, 4f), (told.Count, hero.critical));
    }

    /// <summary>The push for the hero who gains an item may arrive before the push for the one who loses it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Equipment_moved_between_heroes_is_never_shown_as_unequipped(bool isGainFirst)
    {
        using var game = Make();
        var ps = game.playerState;
        var loses = GuanYu();
        var gains = new cs_hero { guid = Zhang, id = 2, level = 1, equip_l = [new() { guid = Sword, id = 1 }] };
        // This takes the sword from Guan and leaves him the helmet. If Zhang's push came first,
        // Guan's later one must not clear the owner that is already set.
        loses.equip_l.RemoveAt(0);
        foreach (var record in isGainFirst ? [gains, loses] : new[] { loses, gains }) ps.updateHero(record);
        Assert.Equal((Zhang, Guan), (ps.heroEquipStates[Sword].heroGuid, ps.heroEquipStates[Helmet].heroGuid));
        // A record with a guid but no id means that the hero is gone, and his equipment is
        // released.
        ps.updateHero(new() { guid = Zhang });
        Assert.False(ps.heroEquipStates[Sword].isOnHero);
    }

    [Fact]
    public void A_players_legion_uses_his_percent_bonuses_and_the_skills_in_unlocked_slots()
    {
        using var game = Make();
        var ba = new cs_ba { heros = [0, 0, 0, 0, 0, 0, 0, Guan, 0, 999] };
        var legion = Assert.Single(LegionBuilder.Make(game.playerState, ba));
        Assert.Equal((2, 1), (legion.line, legion.line_row));
        // HP is cut to a whole number before it is scaled by 4096: 1478 * 1.5 = 2217. On that
        // scale 1024 is 0.25.
        Assert.Equal((long)MathF.Truncate(Alone * 1.5f) * 4096, legion.fp_hp_max);
        Assert.Equal(legion.fp_hp_max, legion.fp_currentHeroHP);
        Assert.Equal((50 * 4096, 20 * 4096, 1024), (legion.fp_atk, legion.fp_currentFury, legion.fp_hero_fury_up_per_atk));
        Assert.Equal([7u, 8u], legion.skills.Select(s => s.id));
        Assert.Equal(game.playerState.heroStates[Guan]!.power, legion.power);
    }

    [Fact]
    public void A_legions_bonds_are_those_of_the_line_up_that_fights_and_not_of_the_saved_one()
    {
        using var game = Make();
        long Troops(params List<ulong> heros) => LegionBuilder.Make(game.playerState, new() { heros = heros })[0].fp_hp_max / 4096;
        Assert.Equal((long)((Alone + Brothers) * 1.5f), Troops(Guan, Zhang));
        // Saving both heroes raises Guan's own HP by 5, so the builder can't just take over
        // heroHPMax: alone in battle he must still get 2217.
        game.playerState.updateBattleArray(new() { heros = [Guan, Zhang] });
        Assert.Equal((long)(Alone * 1.5f), Troops(Guan));
    }
}
