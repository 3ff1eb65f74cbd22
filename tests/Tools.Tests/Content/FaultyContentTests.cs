namespace Banners.Tools;

/// <summary>A copy of the content into which faults are written.</summary>
public sealed class FaultyContentTests : IDisposable
{
    readonly string project_ = Directory.CreateTempSubdirectory("content").FullName;

    /// <summary>
    /// Windows and scripts are not copied; a test that needs one writes it. The copy belongs to one
    /// test alone, as xUnit constructs the class anew for each.
    /// </summary>
    public FaultyContentTests()
    {
        string source = new ContentFolders().Sources, target = new ContentFolders(project_).Sources;
        foreach (string folder in (string[])["tables", "texts"])
            foreach (string file in Directory.EnumerateFiles(Path.Combine(source, folder), "*", SearchOption.AllDirectories))
            {
                // The relative path keeps the subfolders, so reports name the same places as for
                // the real content, such as `content/tables/g_hero/heroes.tsv`.
                string copy = Path.Combine(target, Path.GetRelativePath(source, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
        File.Copy(Path.Combine(source, "revision.txt"), Path.Combine(target, "revision.txt"));
        Write("../docs/glossary.md", "| In the code | English | Chinese | Never |", "|---|---|---|---|",
            "| `Climb` | tower | 登楼 | skyscraper, 高塔 |", "| `Climb` | no such word | 登楼 | |");
    }

    public void Dispose() => Directory.Delete(project_, true);

    /// <summary>
    /// Replaces a file that exists and creates missing folders. A new name such as `zz.tsv` adds
    /// rows to a table, while the name of a copied file takes the place of its rows.
    /// </summary>
    void Write(string file, params string[] lines)
    {
        string path = Path.Combine(project_, "content", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllLines(path, lines);
    }

    [Fact]
    public void Unreadable_rows_are_reported_with_file_and_line()
    {
        Write("texts/zz.tsv", "lonely");
        // One fault for each line, header included, to show that reading goes on after a bad row.
        // 70000 is a number but exceeds 65535, the most that a `UInt16` holds, so its message
        // differs from the one for `x`.
        Write("tables/g_hero/zz.tsv", "id\tprof\tcolour", "15001\tinfantry\t", "70\tarcherr", "x\tarcher", "70000\tarcher", "71\tarcher\t\tmore");
        Expect(
            "content/texts/zz.tsv:1: a text has three cells: key, Chinese, English",
            "content/tables/g_hero/zz.tsv:1: g_hero has no column 'colour'",
            "content/tables/g_hero/zz.tsv:2: g_hero 15001 is already at content/tables/g_hero/heroes.tsv:3",
            "content/tables/g_hero/zz.tsv:3: prof: E_g_profession has no 'archerr'",
            "content/tables/g_hero/zz.tsv:4: id: 'x' is not a number",
            "content/tables/g_hero/zz.tsv:5: id: '70000' is not a valid UInt16",
            "content/tables/g_hero/zz.tsv:6: 4 cells under 3 columns");
    }

    [Fact]
    public void Missing_texts_of_templates_are_reported()
    {
        Write("windows/Greeting.xml", "<Object>", "  <UIText text=\"ui_com_btn_yes\" />", "  <UIText text=\"no_such_text\" />", "</Object>");
        Assert.Equal(["content/windows/Greeting.xml(3): there is no text 'no_such_text'."], new ContentCheck(new(project_)).Run(new TemplateRule()));
    }

    [Fact]
    public void Inconsistent_rows_are_reported()
    {
        // The first text has an empty English cell. The second has `{0}` in Chinese only.
        Write("texts/zz.tsv", "half\t一半\t", "filled\t{0}个\tnone");
        Write("tables/g_city_npc/zz.tsv", "city_id\tnpc_id", "1\t999");
        Write("tables/g_item/zz.tsv", "id\ttype", "998\tvip_exp", "999\titembox");
        Write("tables/g_mount/zz.tsv", "id\tname", "5000\tno_such_text");
        // Two ways for a reward to be worthless: an item that doesn't exist, and an amount of 0.
        Write("tables/g_rewards/zz.tsv", "id\tindex\treward_type\treward_id\treward_num", "1\t1\titem\t9999\t1", "1\t2\tresource\tg_res_type.money\t0");
        // The difficulties of a type must follow each other without a gap, so 9 is refused where 6
        // comes next.
        Write("tables/g_trial/zz.tsv", "type\tdiff\tbattle_id", "hero\t9\t21210");
        Write("tables/g_story_stage/zz.tsv", "id", "7");
        // A single row may break several rules: this one yields a fault for its map and another
        // for its lack of enemies.
        Write("tables/g_battle/zz.tsv", "id\tmap", "999\ttower");
        Write("scripts/common/zz.lua", "return function()", "  local x = 1 +", "end");
        Write("tables/g_global_var/zz.tsv", "id\tval_int", "alliance_leader_replace_consume\t1");
        Write("tables/g_profession/professions.tsv", "id\tsoldier_model\tmotion\tatk_dist\tatk_speed",
            "archer\tArcher\t60\t75\t1", "infantry\tInfantry\t10\t4\t1", "lancer\tLancer\t10\t5\t1");
        Expect(
            "content/texts/zz.tsv:1: 'half' lacks a language",
            "content/texts/zz.tsv:2: 'filled' has different placeholders in English and Chinese",
            "content/tables/g_city_npc/zz.tsv:2: g_city_npc.npc_id: there is no g_npc 999",
            "content/tables/g_item/zz.tsv:2: g_item: 998 needs a row in g_item_vip",
            "content/tables/g_item/zz.tsv:3: g_item: 999 needs a row in g_itembox",
            "content/tables/g_mount/zz.tsv:2: g_mount.name: there is no text 'no_such_text'",
            "content/tables/g_rewards/zz.tsv:2: g_rewards: there is no g_item 9999 to give",
            "content/tables/g_rewards/zz.tsv:3: g_rewards: gives nothing",
            "content/tables/g_trial/zz.tsv:2: g_trial 2_9 comes where 6 should be",
            "content/tables/g_story_stage/zz.tsv:2: no step of the main quest opens chapter 7 (rwd_story_stage_id)",
            "content/scripts/common/zz.lua:3: unexpected symbol near 'end'",
            "content/tables/g_battle/zz.tsv:2: battle 999 names the map 'tower', which does not exist",
            "content/tables/g_battle/zz.tsv:2: battle 999 has no enemies",
            "content/tables/g_profession/professions.tsv:2: soldiers who shoot need a speed and an interval",
            "content/tables/g_profession/professions.tsv:2: motion, attack distance or speed is out of the battle's range",
            "content/tables/g_profession/professions.tsv:4: soldiers who fight hand to hand need the same attack distance: 4");
    }

    [Fact]
    public void Words_that_the_glossary_rules_out_are_reported()
    {
        // The English word is found whatever its case, but only as a whole: `Skyscraper` is
        // reported and `Skyscrapers` is not. In Chinese a part of the text is enough, as 高塔 in
        // 攻克高塔 shows.
        Write("texts/zz.tsv", "chinese\t攻克高塔\tTower", "english\t登楼\tThe Skyscraper", "neither\t登楼\tSkyscrapers");
        Assert.Equal(
            [
                "content/texts/zz.tsv:2: 'english' says 'skyscraper' where docs/glossary.md has 'tower' and '登楼'",
                "content/texts/zz.tsv:1: 'chinese' says '高塔' where docs/glossary.md has 'tower' and '登楼'",
                "docs/glossary.md:4: no text has 'no such word' in English and '登楼' in Chinese",
            ],
            new ContentCheck(new ContentFolders(project_)).Run(new GlossaryRule()));
    }

    [Fact]
    public void Unusable_rewards_and_paid_only_prices_are_reported()
    {
        Write("tables/g_item/zz.tsv", "id\ttype", "998\thero_upgrade", "999\thero_upgrade");
        // Gives the new items 998 and 999 a use, so that neither is reported as a reward that
        // nothing consumes.
        Write("tables/g_hero_stage_condition/zz.tsv", "stage\tneed_item0\tneed_item0_num", "3\t998\t1", "4\t999\t1");
        // Item 998 is given by reward 3001 and passes. Item 999 is given too, but only by reward
        // 201, which doesn't count as free. Item 302 is given without being consumed anywhere.
        Write("tables/g_rewards/zz.tsv", "id\tindex\treward_type\treward_id\treward_num",
            "3001\t8\titem\t302\t1", "3001\t9\titem\t998\t1", "201\t9\titem\t999\t1");
        Assert.Equal(
            [
                "content/tables/g_rewards/zz.tsv:2: item 302 is given as a reward, but nothing consumes it",
                "content/tables/g_hero_stage_condition/zz.tsv:3: item 999 can't be obtained without paying",
            ],
            new ContentCheck(new ContentFolders(project_)).Run(new EconomyRule()));
    }

    [Fact]
    public void A_former_price_that_the_mall_does_not_ask_is_reported()
    {
        // The mall asks 3 `diamond_real` for one item 301. Day 1 is right with 10 × 3 = 30, while
        // day 2 claims 60 where 40 × 3 = 120.
        Write("tables/g_sevenDay/days.tsv", "day\tneed_res_type\toriginal_price\treward_type\treward_id\treward_num",
            "1\tdiamond_real\t30\titem\t301\t10", "2\tdiamond_real\t60\titem\t301\t40", "3\tdiamond_real\t60\titem\t412\t40");
        // In `diamond` the item costs 10, so a former price of 70 for 5 is wrong: 5 × 10 = 50.
        Write("tables/g_mall/zz.tsv", "id\tmall_type\treward_type\ttemplate_id\tnum\tneed_res_type\tneed_res_value", "99\tdiscount\titem\t301\t5\tdiamond\t70");
        Write("tables/g_rewards/zz.tsv", "id\tindex\treward_type\treward_id\treward_num", "999\t1\titem\t301\t30");
        // The price of 150 stands here, but what it buys is found through reward 999: 30 × 3 = 90.
        // The fault is reported at the row of the reward, not at this one.
        Write("tables/g_climb_recommend_equip/zz.tsv", "id\thero_stage_rewards\toriginal_price_1", "99\t999\t150");
        Assert.Equal(
            [
                "content/tables/g_sevenDay/days.tsv:3: 40 × item 301 cost 120 diamond_real in the mall, not 60",
                "content/tables/g_mall/zz.tsv:2: 5 × item 301 cost 50 diamond in the mall, not 70",
                "content/tables/g_rewards/zz.tsv:2: 30 × item 301 cost 90 diamond_real in the mall, not 150",
            ],
            new ContentCheck(new ContentFolders(project_)).Run(new OfferRule()));
    }

    [Fact]
    public void A_profitable_trade_cycle_is_reported_with_all_its_steps()
    {
        // Sells 5 items for 50 coins, which is 10 for each. Returning twice the cost means that
        // the copied content gives 20 coins for one, so the cycle could be repeated for ever.
        Write("tables/g_shop/zz.tsv", "id\tgoods_id\treward_type\ttemplate_id\tnum\tneed_res\tres_type", "1\t99\titem\t12002\t5\t50\trecruit_coin");
        Expect("content/tables/g_shop/zz.tsv:2: recruit_coin > item 12002 > recruit_coin returns 2 times what it costs");
    }

    /// <summary>
    /// Checks only that the expected faults are among those found, in any order, since a planted
    /// row may break other rules as well. On failure the message shows the missing faults and the
    /// full list.
    /// </summary>
    void Expect(params string[] expected)
    {
        var errors = new ContentCheck(new ContentFolders(project_)).Run(ContentCheck.Rules);
        Assert.True(!expected.Except(errors).Any(), $"Missing:\n{string.Join('\n', expected.Except(errors))}\nAll:\n{string.Join('\n', errors)}");
    }

    [Fact]
    public void Nothing_is_written_while_there_are_errors_and_only_changes_afterwards()
    {
        var folders = new ContentFolders(project_);
        // The unknown column is the only fault, and it must keep the whole build from writing, so
        // that not even the output folder appears.
        Write("tables/g_mount/zz.tsv", "id\tcolour", "5000\tred");
        Assert.Single(new ContentBuild(folders).Run());
        Assert.False(Directory.Exists(folders.Resources));

        // Overwrites the faulty file, so the next build starts from content without errors.
        Write("tables/g_mount/zz.tsv", "id\tprop_value", "5000\t12.5");
        var first = new ContentBuild(folders);
        Assert.Empty(first.Run());
        Write("tables/g_mount/zz.tsv", "id\tprop_value", "5000\t13.5");
        // No table belongs to this file, so the next build has to delete it.
        File.WriteAllText(Path.Combine(folders.Resources, "tables", "left_over.bytes"), "");
        var second = new ContentBuild(folders);
        Assert.Empty(second.Run());
        Assert.True(first.Written > 240);
        // Only the table with the changed value is written again. Deleting the leftover file does
        // not add to the count.
        Assert.Equal(1, second.Written);
        Assert.False(File.Exists(Path.Combine(folders.Resources, "tables", "left_over.bytes")));

        var tables = new FolderTables(folders.Resources);
        tables.readTables();
        // Reads the value back from the built files, which shows that the one file written was the
        // right one. A `float` holds 13.5 exactly, so no tolerance is needed.
        Assert.Equal(13.5f, tables.g_mount_k[5000].prop_value);
    }
}
