/*
 * Checks that constructing a GameProgram fails when a folder or file inside the save is a symbolic
 * link, and that nothing is written through that link. Each case builds its save next to the
 * link's target in a temporary home, which Dispose deletes.
 */
using Banners.App;
using Banners.Engine;

namespace Banners.Tools;

public sealed class GameProgramTests : IDisposable
{
    readonly string home_ = Directory.CreateTempSubdirectory("home").FullName;

    public void Dispose() => Directory.Delete(home_, recursive: true);

    /// <summary>A save may come from somebody else.</summary>
    [Theory]
    [InlineData("files", "other")]
    [InlineData("files/server/reports.txt", "other/file")]
    [InlineData("cache", "other")]
    [InlineData("cache/log.txt", "other/file")]
    [InlineData("files/SocialCache/10001/MsgHistory/10002.cache", "other/file")]
    public void A_save_with_a_link_is_not_opened(string link, string target)
    {
        string save = Path.Combine(home_, "save"), path = Path.Combine(save, link);
        string other = Directory.CreateDirectory(Path.Combine(home_, "other")).FullName;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // The "other/file" target does not exist, so a write through such a link would create it
        // in other, where the last assertion looks.
        File.CreateSymbolicLink(path, Path.Combine(home_, target));
        Assert.Contains("is a link", Assert.Throws<IOException>(() => new GameProgram(new Storage(save), delegate { })).Message);
        Assert.Empty(Directory.GetFileSystemEntries(other));
    }
}
