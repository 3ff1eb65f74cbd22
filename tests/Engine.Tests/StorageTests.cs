/*
 * Checks that Preferences survive a restart, damaged files and failed writes, and that SystemInfo
 * and Desktop handle text and addresses with care. A second Preferences on the same path plays the
 * restarted game, as it can only know what reached the disk. Each test has its own folder, deleted
 * in Dispose.
 */
namespace Banners.Engine.Tests;

public class StorageTests : TestWorld
{
    readonly string folder_ = Directory.CreateTempSubdirectory("banners-test-").FullName;

    /// <summary>
    /// Hides System.IO.File inside this class, which is why the tests write that name in full.
    /// </summary>
    string File => Path.Combine(folder_, "p.json");

    public override void Dispose()
    {
        Directory.Delete(folder_, true);
        base.Dispose();
    }

    [Fact]
    public void Preferences_persist_and_keep_numbers_and_text_apart()
    {
        var p = new Preferences(File);
        // Too large for an int, so it must be kept as a long.
        p.Set("n", 5_000_000_000);
        p.Set("t", "战争\n\"x\"");
        p.Set("gone", 1);
        p.Delete("gone");
        p = new(File);
        Assert.Equal((5_000_000_000, "战争\n\"x\"", false, true), (p.GetLong("n"), p.GetText("t"), p.Has("gone"), p.Has("n")));
        // A value of the other type counts as missing: the caller's default or an empty text is
        // returned.
        Assert.Equal((7, ""), (p.GetInt("t", 7), p.GetText("n")));
        // The .new file, through which a save goes, must not be left behind.
        Assert.Equal(["p.json"], Directory.GetFiles(folder_).Select(Path.GetFileName));
    }

    /// <summary>
    /// The last two are valid JSON, but an array is no set of named values and 1.5 is no whole
    /// number.
    /// </summary>
    [Theory]
    [InlineData("{\"a\":"), InlineData("null"), InlineData("[1]"), InlineData("{\"a\":1.5}")]
    public void Corrupt_preferences_are_moved_aside_and_the_game_continues(string text)
    {
        System.IO.File.WriteAllText(File, text);
        var p = new Preferences(File);
        p.Set("a", 1);
        Assert.Equal(1, new Preferences(File).GetInt("a"));
        Assert.Equal(text, System.IO.File.ReadAllText(File + ".broken"));
        Assert.Single(Logged);
    }

    [Fact]
    public void Preferences_that_could_not_be_written_are_saved_with_the_next_change()
    {
        // A folder in its place denies access, as a program that scans the file does on Windows.
        string obstacle = Directory.CreateDirectory(File + ".new").FullName;
        var p = new Preferences(File);
        p.Set("a", 1);
        // The failed write loses nothing in memory, so the next Set saves both values.
        Assert.Equal(1, p.GetInt("a"));
        Directory.Delete(obstacle);
        p.Set("b", 2);
        Assert.Equal(1, new Preferences(File).GetInt("a"));
    }

    /// <summary>The folder may come from somebody else.</summary>
    [Fact]
    public void Saving_preferences_writes_through_no_link()
    {
        string other = Path.Combine(folder_, "other");
        System.IO.File.WriteAllText(other, "kept");
        // Simply opening the .new file for writing would follow the link and overwrite the other
        // file.
        System.IO.File.CreateSymbolicLink(File + ".new", other);
        new Preferences(File).Set("a", 1);
        Assert.Equal("kept", System.IO.File.ReadAllText(other));
        Assert.Equal(1, new Preferences(File).GetInt("a"));
    }

    /// <summary>
    /// The limit counts UTF-8 bytes: 战 and 争 take 3 each and the emoji 4. So 战a争 needs 7 and is cut
    /// to 4, not to 6 in the middle of 争.
    /// </summary>
    [Fact]
    public void Long_device_texts_are_truncated_at_character_boundaries()
    {
        Assert.Equal("战a", SystemInfo.Truncate("战a争", 6));
        Assert.Equal("a", SystemInfo.Truncate("a😀", 4));
        Assert.Equal("a😀", SystemInfo.Truncate("a😀", 5));
    }

    [Theory]
    [InlineData("https://example.org/a?b=c", true), InlineData("file:///etc/passwd", false), InlineData("javascript:x", false), InlineData("x", false)]
    public void Only_web_pages_are_opened(string address, bool isOpened) => Assert.Equal(isOpened, new Desktop().OpenUrl(address));
}
