/*
 * Drives the battle editor, mostly through its form and partly by calling BattleED directly. The
 * tests at the form open the editor scene, fill in fields by EditorRoute, tap Ready and then
 * follow the battle or read the log. The direct tests need only a BattleWorld and examine the
 * legions that BattleED builds from its settings. The steps within a test build on each other,
 * since the form and the editor keep what was entered before.
 */
namespace Banners.Tools;

public sealed class BattleEditorTests
{
    const int GuanYu = 15001;

    static readonly PlaytestOptions longTimeout_ = new() { Timeout = 400 };

    [Fact]
    public void A_dumped_battle_ends_the_same_way_again()
    {
        using var game = Playtest.AtTitle(longTimeout_ with { HasBots = false });
        new EditorRoute().Play(game);
    }

    [Theory]
    [InlineData("battleType=first_battle", 3)]
    [InlineData("battleId=9100", 7)]
    [InlineData("DefLegionsMirror", 5)]
    [InlineData("pvp", 5)]
    public void Each_source_leads_into_a_battle_and_back(string setting, int defenders)
    {
        using var game = Playtest.InScene("editor", longTimeout_, setting);
        game.Tap("Ready");
        // The pvp setting leads into the battle without a formation screen, so there is nothing to
        // leave.
        if (setting != "pvp") EditorRoute.LeaveFormation(game);
        game.Robot.Find("Continue");
        Assert.Equal(defenders, BattleField.inst!.info.def_player.legions.Count);
        EditorRoute.Finish(game);
    }

    [Fact]
    public void A_lost_story_battle_names_the_enemy_and_its_advice_leads_back()
    {
        using var game = Playtest.InScene("editor", longTimeout_, "battleId=10030", "battleType=story_battle");
        // The count only takes effect once SetCount is tapped, so that comes before Ready.
        EditorRoute.Enter(game, "Mine/Number", "1");
        game.Tap("Mine/SetCount", "Ready");
        EditorRoute.LeaveFormation(game);
        Assert.Equal(game.Text(GameMgr.inst.g_battle_k[10030].boss_name), game.Find<PersonBarMgr>().DefPlayerName.text);
        game.Robot.Find("Buttons/View");
        Assert.False(game.Sees("Buttons/Share"));
        game.Robot.Find("Continue");
        // The advice is tapped by its localized text; finding the editor's Log afterwards shows
        // that it led back to the form.
        game.Tap(game.Text("ui_result_strengthen"));
        game.Robot.Find("Log");
    }

    [Fact]
    public void Missing_resources_are_downloaded_first()
    {
        using var game = Playtest.InScene("editor");
        // This Delete is not recursive, so the folder must be empty here. With the folder gone,
        // Ready asks for the download, and OK has to be tapped before the battle comes.
        Directory.Delete(Path.Combine(ClientSettings.Current.DataFolder, "resources"));
        game.Tap("Ready", "OK");
        game.Find<BattleMgr>();
    }

    [Fact]
    public void An_invalid_setup_starts_nothing_and_returns_to_the_form()
    {
        using var game = Playtest.InScene("editor");
        game.ExpectError("");
        // 300 already fails as a number, while 250 can be read and fails only when its row is
        // looked up.
        Fails("Mine/Slot1/Level", "300", "'300' is not a number");
        Fails("Mine/Slot1/Level", "250", "g_hero_level has no row 250");
        // Fails leaves its bad text in the field, so the level must be mended before the id can be
        // the reported fault.
        EditorRoute.Enter(game, "Mine/Slot1/Level", "30");
        Fails("Mine/Slot1/Id", "11001", "g_hero has no row 11001");
        EditorRoute.Enter(game, "Mine/Slot1/Id", $"{GuanYu}");
        Fails("map", "nowhere", "no map 'nowhere'");
        // The map is still 'nowhere' here, yet the missing battle row is what gets reported.
        Fails("battleId", "-1", "g_battle has no row -1");
        EditorRoute.Enter(game, "battleId", "0");
        // From here on the fault lies in the dump file, not in the form. Three bytes cannot be
        // decoded as a battle.
        File.WriteAllBytes(BattleED.dumpFile, [1, 2, 3]);
        game.Tap("BFInfo_loadFromFile");
        // Typing the valid id again changes nothing; it only lets Fails tap Ready and check the
        // log.
        Fails("Mine/Slot1/Id", $"{GuanYu}", "Deserialize Failed!!!");
        // This dump can be decoded, so the check gets as far as its unknown hero.
        BattleED.dump(new() { map = "plain", def_player = { legions = [new() { template_id = 19999 }] } });
        Fails("Mine/Slot1/Id", $"{GuanYu}", "There is no hero 19999");

        void Fails(string field, string text, string error)
        {
            EditorRoute.Enter(game, field, text);
            game.Tap("Ready");
            Assert.Contains(error, game.Read("Log"));
            Assert.True(game.Sees("Ready"));
        }
    }

    [Fact]
    public void An_editor_hero_fights_with_his_gear_and_the_skills_that_were_given()
    {
        using var world = new BattleWorld();
        var row = world.g_hero_k[GuanYu];
        // Gives the hero without a weapon, as the baseline for the comparisons below.
        var bare = Legion(new() { id = GuanYu, equip1 = { id = ushort.MaxValue } });
        Assert.Equal([row.actively_skill, row.passively_skill], bare.skills.Select(s => s.id));

        ushort weapon = world.g_hero_equip_k.Values.First(e => e.type == (byte)E_g_hero_equip_type.weapon).id;
        var armed = Legion(new() { id = GuanYu, equip1 = { id = weapon, cultivate_critical = 70 } });
        Assert.True(armed.fp_atk > bare.fp_atk);
        // The weapon may add a critical value of its own to the 70 from cultivation, hence no
        // exact sum.
        Assert.True(armed.critical >= bare.critical + 70);

        uint other = world.g_hero_k[15003].passively_skill;
        // Level 0 removes the hero's own passive skill, and the one given as passively_skill2
        // takes its place after the active skill.
        var changed = Legion(new() { id = GuanYu, passively_skill0_level = 0, passively_skill2 = other, soldier_loadDB = false });
        Assert.Equal([row.actively_skill, other], changed.skills.Select(s => s.id));
        Assert.Equal((0, 0.000001f), (changed.hero_info.move_speed, changed.soldier_info.move_speed));

        static cs_battle_legion_info Legion(BattleEDHero hero) => BattleED.getCSBattleLegionInfo(hero, 0, 0);
    }

    [Fact]
    public void Random_line_ups_have_at_most_nine_different_heroes_and_shuffling_goes_first()
    {
        using var world = new BattleWorld();
        var editor = new BattleED { randomBAFromStats = true };
        // Sizes vary, so 40 line-ups are drawn to make it likely that the largest size of nine
        // turns up. The test needs at least one of them to have it.
        var sides = Enumerable.Range(0, 40).Select(_ => editor.getCSBattleArmyInfo(true).legions).ToList();
        Assert.Equal(9, sides.Max(side => side.Count));
        Assert.All(sides, side => Assert.Distinct(side.Select(l => l.template_id)));

        // Both switches are on now. The result must have the heroes of the last line-up drawn
        // above, not new ones, which shows that shuffling wins.
        editor.randomBAFromCurrent = true;
        // Only the second entry names a hero. It ends up last in the list with line -1, so the
        // comparisons below cut off the last legion.
        editor.mine_reinforcement = [new(), new() { id = GuanYu }];
        var shuffled = editor.getCSBattleArmyInfo(true).legions;
        Assert.Equal(sides[^1].Select(l => l.template_id).Order(), shuffled[..^1].Select(l => l.template_id).Order());
        Assert.NotEqual(sides[^1].Select(l => l.template_id), shuffled[..^1].Select(l => l.template_id));
        Assert.Equal(-1, shuffled[^1].line);
    }
}
