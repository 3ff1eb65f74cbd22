/*
 * Checks how tables are loaded, indexed and reported when damaged, and how texts are looked up in
 * them. The constructor enters a client scope and collects its error messages; Dispose leaves the
 * scope. Tests put table bytes into Files, call readTables or loadTables_localText, and then look
 * at the indexes, the exception and the errors.
 */
namespace Banners.Tests;

public class TableTests : IDisposable
{
    readonly Client client_ = new();
    readonly Client.Scope scope_;
    readonly List<string> errors_ = [];
    readonly Files files_ = new();

    public TableTests()
    {
        // Entered before a test body runs, so that lookups and messages through the current client
        // reach this one.
        scope_ = client_.Enter();
        client_.Log.Written += (text, _, kind) => { if (kind is LogKind.Error) errors_.Add(text); };
    }

    public void Dispose() => scope_.Dispose();

    /// <summary>Tables from memory; those not given are empty.</summary>
    sealed class Files : StaticTables
    {
        public Dictionary<string, byte[]?> Given { get; } = [];

        public void Add(IRecord table) => Given[table.GetType().Name] = table.ToBytes();

        /// <summary>
        /// A name that was not given yields a single zero byte, a table with no rows. A name given
        /// as null acts as a missing file.
        /// </summary>
        protected override byte[] readTable(string name) =>
            Given.TryGetValue(name, out var bytes) ? bytes ?? throw new FileNotFoundException(name) : [0];
    }

    [Fact]
    public void Keeps_the_file_order_and_finds_rows_by_one_key_or_two()
    {
        // Id 9 comes twice: the first row stays (hp 1) and the second is reported as an error.
        files_.Add(new g_hero_table { records = [new() { id = 9, hp = 1 }, new() { id = 3 }, new() { id = 9, hp = 2 }] });
        // The two rows mirror each other, so swapped key parts would find the wrong one. The first
        // part goes into the upper 32 bits: hero 3 with stage 7 is (3 << 32) + 7.
        files_.Add(new g_hero_stage_table { records = [new() { hero_id = 7, stage = 3 }, new() { hero_id = 3, stage = 7 }] });
        files_.Add(new g_loading_tips_table { records = [new() { id = 2 }, new() { id = 2 }] });
        // Bytes after the announced rows are ignored.
        files_.Given["g_vip_table"] = [1, .. new g_vip { level = 4 }.ToBytes(), 0xAA, 0xBB];
        files_.readTables();
        Assert.Equal(new ushort[] { 9, 3 }, files_.g_hero_k.Keys);
        Assert.Equal(1u, files_.g_hero_k[9].hp);
        Assert.Equal("Table:g_hero\tKey:9", Assert.Single(errors_, e => e.StartsWith("Table:")));
        Assert.Equal(7, files_.g_hero_stage_k[(3ul << 32) + 7].stage);
        Assert.Equal(3, files_.g_hero_stage_k[StaticTables.combineIndex(7, 3)].stage);
        Assert.Equal(2, files_.g_loading_tips_l.Count);
        Assert.Equal(4, Assert.Single(files_.g_vip_k.Keys));
    }

    [Fact]
    public void A_missing_file_stops_the_loading()
    {
        files_.Add(new g_profession_table { records = [new() { id = 1 }] });
        files_.Add(new g_faction_table { records = [new() { id = 1 }] });
        files_.Given["g_hero_table"] = null;
        Assert.Contains("g_hero_table", Assert.Throws<TableException>(files_.readTables).Message);
        // The faction table is read before the missing one and stays loaded. The profession table
        // was given too, but is not reached.
        Assert.Single(files_.g_faction_k);
        Assert.Empty(files_.g_profession_k);
    }

    [Fact]
    public void A_truncated_file_yields_its_complete_rows_and_is_reported_at_the_end()
    {
        files_.Add(new g_hero_level_table { records = [new() { level = 1 }, new() { level = 2 }] });
        // Without its last byte the second row is incomplete, so one level remains.
        files_.Given["g_hero_level_table"] = files_.Given["g_hero_level_table"]![..^1];
        files_.Add(new g_faction_table { records = [new() { id = 1 }] });
        Assert.Contains("g_hero_level_table", Assert.Throws<TableException>(files_.readTables).Message);
        Assert.Single(files_.g_hero_level_k);
        Assert.Single(files_.g_faction_k);
        Assert.Equal(["FATAL ERROR: deserialize faild!!! Info: class name(g_hero_level_table)."], errors_);
    }

    [Fact]
    public void Texts_follow_the_language_and_the_newest_manager()
    {
        // Without tables a lookup returns a placeholder and logs an error instead of throwing.
        Assert.Equal("Key \"hello\" Not Found", Localization.findLocText("hello"));
        Assert.Equal(["loc_text_k uninitialized!!!"], errors_);
        files_.loadTables_localText(new() { ["hello"] = new() { chinese = "你好", english = "Hello" }, ["old"] = new() });
        Assert.Equal("你好", Localization.findLocText("hello"));
        Localization.lang = Localization.Lang.English;
        // An entry with an empty text gives that empty text, not the message for a missing key; a
        // null key gives NULL.
        Assert.Equal(("Hello", "", "NULL"), (Localization.findLocText("hello"), Localization.findLocText("old"), Localization.findLocText(null)));
        Assert.False(Localization.containsKey("Hello"));

        var next = new Files();
        next.Add(new loc_text_table { records = [new() { id = "hello", english = "Hello again" }] });
        // Reading another manager's tables replaces the texts as a whole, so "old" is gone. The
        // language stays English.
        next.readTables();
        Assert.Equal("Hello again", Localization.findLocText("hello"));
        Assert.False(Localization.containsKey("old"));
    }
}
