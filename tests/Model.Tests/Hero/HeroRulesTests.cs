/*
 * Checks the rules that turn hero data into numbers: the power formula, the battle legion of an
 * enemy hero, the split of a battle's legions, and level caps. The tables are filled by hand for
 * each test with just the rows it reads, and TestGame has to exist before the calculations run,
 * since they take no game argument. Expected values are exact, including single precision results
 * and fixed point numbers scaled by 4096.
 */
namespace Banners;

public sealed class HeroRulesTests
{
    /// <summary>
    /// The order matters: position n here names the property that value n of a power row belongs
    /// to. Position 0 is hp_max and position 8 is damage.
    /// </summary>
    static readonly E_g_battle_prop[] Read =
    [
        E_g_battle_prop.hp_max, E_g_battle_prop.hp_max_percent, E_g_battle_prop.atk, E_g_battle_prop.atk_percent, E_g_battle_prop.dfn,
        E_g_battle_prop.dfn_percent, E_g_battle_prop.s_dfn, E_g_battle_prop.s_dfn_percent, E_g_battle_prop.damage, E_g_battle_prop.damage_reduce,
        E_g_battle_prop.recover, E_g_battle_prop.critical, E_g_battle_prop.critical_resist, E_g_battle_prop.evade, E_g_battle_prop.evade_resist,
    ];

    /// <summary>The long rows were computed elsewhere in single precision; exact arithmetic gives other last digits.</summary>
    [Theory]
    [InlineData(0, new float[0])]
    [InlineData(250, new[] { 1000f })]
    [InlineData(275, new[] { 1000f, 0.1f })]
    [InlineData(2, new[] { 0f, 0, 0, 0, 0, 0, 0, 0, 1 })]
    [InlineData(0, new[] { 0f, 0, -5 })]
    [InlineData(118898008, new[] { 5782018.0f, 0.03934256732463837f, 2387628.75f, 2.8273508548736572f, 2222296.75f, 2.766974925994873f,
        96725.6328125f, 1.3968679904937744f, 2830636.5f, 1950433.875f, 2703692.5f, 348485.84375f, 1412516.5f, 747252.75f, 1635845.0f }, 12345)]
    [InlineData(93211416, new[] { 6811549.0f, 1.0136905908584595f, 622290.75f, 2.822927951812744f, 2075019.375f, 2.899693012237549f,
        2682287.5f, 0.8963667154312134f, 1089957.875f, 506208.625f, 445648.71875f, 204767.75f, 911063.6875f, 1813298.875f, 20115.52734375f }, 12345)]
    public void Power_matches_the_formula_exactly(uint power, float[] values, uint passive = 0)
    {
        // The short rows isolate single effects: 1000 hit points are worth 250, ten percent more
        // gives 275, and a negative attack of -5 is worth 0 and not less.
        using var game = new TestGame();
        game.g_hero_skill_level_k.Add(GameMgr.combineIndex(9, 2), new g_hero_skill_level { id = 9, level = 2, power = passive });
        // Rows may be shorter than the list; properties without a value become 0.
        var props = Read.Index().ToDictionary(p => p.Item, p => values.ElementAtOrDefault(p.Index));
        // Only level 2 of skill 9 has a power row. The empty slot and the level without a row must
        // be passed over without failing.
        cs_hero_passively_skill[] skills = [new(), new() { skill_id = 9, skill_level = 2 }, new() { skill_id = 9, skill_level = 3 }];
        Assert.Equal(power, HeroUtil.calcHeroPower(props, skills));
    }

    [Fact]
    public void An_enemys_legion_comes_from_its_quality_its_hero_and_his_profession()
    {
        using var game = new TestGame();
        foreach (var prop in Enum.GetValues<E_g_battle_prop>()) game.g_battle_prop_k.Add((byte)prop, new g_battle_prop { id = (byte)prop });
        // The luck of 99 here and the aptitude's fury_up_per_atk of 9 are decoys: the results
        // below must not contain them.
        game.g_hero_k.Add(3, new g_hero
        {
            id = 3, aptitude_id = 1, prof = 2, gender = 1, model = "Guan", actively_skill = 7, passively_skill = 8, luck = 99, fury_up_per_atk = 0.5f,
        });
        game.g_hero_aptitude_k.Add(1,
            new g_hero_aptitude { id = 1, hp_ratio = 1.5f, atk_ratio = 1, dfn_ratio = 1, s_dfn_ratio = 1, fury_up_per_atk = 9, fury_up_per_timer = 2 });
        game.g_profession_k.Add(2, new g_profession { id = 2, soldier_model = "Archer", motion = 3 });
        // The quality row supplies the base values, which the hero's aptitude then multiplies.
        game.g_npc_quality_k.Add(4, new g_npc_quality { id = 4, hp = 1000, luck = 10, motion_ratio = 1, critical = -5 });
        game.g_battle_unit_model_k.Add("Guan", new g_battle_unit_model { name = "Guan", height = 2 });
        game.g_battle_unit_model_k.Add("Archer_Female", new g_battle_unit_model { name = "Archer_Female", use_sprite = 1 });
        foreach (uint id in (uint[])[7, 8])
        {
            game.g_hero_skill_k.Add(id, new g_hero_skill { id = id, fury_up_per_atk = 0.25f });
            game.g_hero_skill_level_k.Add(GameMgr.combineIndex(id, 1), new g_hero_skill_level { id = id, level = 1, power = 6 });
        }
        game.g_hero_skill_select_target_type_k.Add(0, new g_hero_skill_select_target_type());

        var info = new NpcHero(new g_battle_legions { hero_id = 3, quality_id = 4, pos = 7 }).csBattleLegionInfo;

        Assert.Equal((2, 1), (info.line, info.line_row));
        // The script is named after the soldier's model, here Archer with the suffix for gender 1.
        Assert.Equal("Legion_Archer_Female.lua", info.script);
        Assert.Equal(("Guan", "Archer_Female", true), (info.hero_info.model, info.soldier_info.model, info.soldier_info.use_sprite));
        // The active skill 7 is not part of this list.
        Assert.Equal([8u], info.skills.Select(s => s.id));
        // 1000 from the quality times 1.5 from the aptitude is 1500, stored in fixed point; the
        // hero starts at full health.
        Assert.Equal((1500 * 4096, 1500 * 4096), (info.fp_hp_max, info.fp_currentHeroHP));
        // 3072 / 4096 = 0.75, which is the hero's 0.5 plus the 0.25 of one skill. The gain per
        // timer is the aptitude's 2.
        Assert.Equal((3072, 0, 2 * 4096), (info.fp_hero_fury_up_per_atk, info.fp_hero_fury_up_per_damaged, info.fp_hero_fury_up_per_timer));
        Assert.Equal((10, 16L * 4096), (info.luck, info.fp_currentFury));
        // The quality's -5 is raised to 0, as the field is unsigned.
        Assert.Equal(0u, info.critical);
        Assert.Equal(374u, info.power);

        // In a battle's legion group, the rows with formation slots defend; the others are reinforcements for the scene script.
        foreach (byte pos in (byte[])[16, 7, 2, 15])
            game.g_battle_legions_k.Add(GameMgr.combineIndex(5, pos), new g_battle_legions { id = 5, index = pos, hero_id = 3, quality_id = 4, pos = pos });
        game.g_battle_type_k.Add((byte)E_g_battle_type.story_battle, new g_battle_type { duration = 90 });
        foreach (var id in (E_g_global_var[])[E_g_global_var.battleEnegy_init, E_g_global_var.battleEnegy_max,
            E_g_global_var.battleEnegy_speed, E_g_global_var.reinforcements_idiot_time]) game.Set(id, 1);
        var setup = BattleSetup.Make(new g_battle { hero_legions_id = 5 }, E_g_battle_type.story_battle, new Random(1));
        // Line plus five times row gives back the position. Slots 2 and 7 defend, while 15 and 16
        // lie outside the formation and go to the script.
        Assert.Equal([2, 7], setup.def_player.legions.Select(l => l.line + 5 * l.line_row));
        Assert.Equal([15, 16], setup.script_legions.Select(l => l.line + 5 * l.line_row));
        Assert.Equal((90, 100, true), (setup.duration, setup.randoms.Count, setup.randoms.All(b => b <= 100)));
    }

    [Fact]
    public void A_level_cap_follows_the_players_level()
    {
        using var game = new TestGame();
        // Level n asks for player level 5 * n.
        for (byte level = 0; level <= 5; level++) game.g_hero_level_k.Add(level, new g_hero_level { level = level, need_player_level = (byte)(level * 5) });
        game.Login();
        HeroState Hero(byte level) => new(null, new cs_hero { level = level }, true);
        // The requirement of a level is what it takes to leave it. At player level 10 a hero may
        // leave level 2, which asks for 10, but not level 3, which asks for 15, so the cap is 3.
        Assert.Equal(3, HeroUtil.GetCanLevelUpMaxLevel(Hero(1)));
        // A hero already above the cap keeps his own level as the answer.
        Assert.Equal(5, HeroUtil.GetCanLevelUpMaxLevel(Hero(5)));
        Assert.Equal(3, game.playerState.heroMaxLevel(10));
        // With every requirement met, the cap is the last level in the table.
        Assert.Equal(5, game.playerState.heroMaxLevel(60));
    }
}
