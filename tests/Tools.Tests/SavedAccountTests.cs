/*
 * Checks which account SavedAccount settles on for a save folder, with its file damaged or with
 * only the table of users to go by, and which command lines ProgramOptions refuses.
 */
using Banners.App;
using Banners.Server;

namespace Banners.Tools;

public sealed class SavedAccountTests
{
    [Fact]
    public void The_account_survives_a_new_device_id_and_a_damaged_file()
    {
        string folder = Directory.CreateTempSubdirectory("account").FullName;
        var first = SavedAccount.Load(folder, "first device");
        // Emptying the file is the damage. The second Load gets another device id, so an equal
        // result cannot stem from that argument.
        File.WriteAllText(Path.Combine(folder, "account.json"), "");
        Assert.Equal(first, SavedAccount.Load(folder, "second device"));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Without_its_file_the_save_belongs_to_its_first_device_and_never_to_a_named_account()
    {
        // Both ids have 32 characters, unlike "bob". Owner returns the old id where the table
        // holds it, and falls back to the given one where bob is alone.
        string old = new('a', 32), fresh = new('b', 32);
        Assert.Equal(old, SavedAccount.Owner(new Accounts { ByUser = { ["bob"] = 10001, [old] = 10002 } }, fresh));
        Assert.Equal(fresh, SavedAccount.Owner(new Accounts { ByUser = { ["bob"] = 10001 } }, fresh));
    }

    [Theory]
    [InlineData("--account ../other")]
    [InlineData("--account")]
    [InlineData("--server 127.0.0.1")]
    [InlineData("--server host:port")]
    [InlineData("--unknown")]
    public void A_wrong_command_line_is_refused(string line) => Assert.False(ProgramOptions.TryParse(line.Split(' '), out _));
}
