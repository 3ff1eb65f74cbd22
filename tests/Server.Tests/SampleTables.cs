/*
 * Writes a temporary resource folder in which the server and clients of the tests find their
 * tables. Write first gives every table a placeholder file, then saves the few tables that need
 * rows, and last the caller's own, each step overwriting the files of the one before. Folder is
 * the shared result without replacements; a test that needs other rows calls Write for a folder of
 * its own.
 */
namespace Banners.Server;

/// <summary>A resource folder with just enough rows for players to exist.</summary>
static class SampleTables
{
    /// <summary>
    /// Must stay above Folder: static fields are initialized in textual order, and Write reads this
    /// one while Folder is being set.
    /// </summary>
    static readonly IEnumerable<g_global_var> heroSettings_ = ((E_g_global_var[])
    [
        E_g_global_var.hero_origin_hp, E_g_global_var.hero_origin_atk, E_g_global_var.hero_origin_dfn, E_g_global_var.hero_origin_s_dfn,
        E_g_global_var.hero_skill_passively_unlock_1_need_hero_stage, E_g_global_var.hero_skill_passively_unlock_2_need_hero_stage,
        E_g_global_var.hero_skill_passively_unlock_3_need_hero_stage,
    ]).Select(id => new g_global_var { id = (ushort)id, val_float = 100 });

    /// <summary>
    /// Written once per process and used by many tests, so its files must not be changed.
    /// </summary>
    public static readonly string Folder = Write();

    /// <summary>The same rows, except for the given tables.</summary>
    public static string Write(params IRecord[] tables)
    {
        string folder = Directory.CreateTempSubdirectory("tables").FullName;
        // Each call registers its own folder, which therefore lasts until the whole test run ends.
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
        Directory.CreateDirectory(Path.Combine(folder, "tables"));
        // A package of resources holds no empty folder.
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "script")).FullName, "main.lua"), "");
        // The list of tables comes from Records, so a new table gets a file without a change here.
        foreach (string name in Records.Names.Where(n => n.EndsWith("_table"))) File.WriteAllBytes(PathOf(folder, name), [0]);

        // Ids 1 to 7 have type 1 and id 8 has type 2. The last two ids are taken from NewPlayer,
        // so the rows follow those constants.
        Save(new g_hero_table
        {
            records =
            [
                .. Enumerable.Range(1, 8).Select(id => new g_hero { id = (ushort)id, type = id == 8 ? (byte)2 : (byte)1, init_rarity = 2, hero_cost = 1 }),
                .. ((ushort[])[NewPlayer.Vanguard, NewPlayer.Companion]).Select(id => new g_hero { id = id, type = 1, init_rarity = 2, hero_cost = 1 }),
            ],
        });
        Save(new g_player_level_table
        {
            records =
            [
                .. Enumerable.Range(1, 60).Select(level => new g_player_level { level = (byte)level, need_exp = 100, hero_cnt = 5, hero_cost_max = 50 }),
            ],
        });
        Save(new g_role_info_table { records = [new() { id = 1, model = "man" }, new() { id = 2, model = "woman", gender = 1 }] });
        Save(new g_global_var_table { records = [new() { id = (ushort)E_g_global_var.playername_char_limit, val_int = 8 }, .. heroSettings_] });
        Save(new g_city_table { records = [new() { id = 1, map = "town", spawn_pos_x = 3 }] });
        Save(new g_vip_table { records = [new()] });
        Save(new g_guide_stage_table { records = [new() { stage = 1 }] });
        Save(new g_guide_table { records = [new() { stage = 1, index = 1 }] });
        Save(new g_function_table { records = [new() { id = (byte)E_g_function.worldMap }] });
        // Replaces whole files, not rows: a given table must bring all the rows its test needs.
        foreach (var table in tables) Save(table);
        return folder;

        // The type's name is the file's name, so a g_hero_table goes to tables/g_hero_table.bytes.
        void Save(IRecord table) => File.WriteAllBytes(PathOf(folder, table.GetType().Name), table.ToBytes());
    }

    static string PathOf(string folder, string table) => Path.Combine(folder, "tables", table + ".bytes");
}
