/*
 * Runs SaveMonitor against a LocalServer whose data lives in a temporary folder, and reads its
 * verdict from the system box of a running client. The server is first kept from saving, then
 * allowed to, then handed a damage report; after each change, one Update and a second's wait show
 * whether a box opens.
 */
using Banners.App;
using Banners.Server;

namespace Banners.Tools;

public sealed class SaveMonitorTests : IDisposable
{
    readonly string folder_ = Directory.CreateTempSubdirectory("save").FullName;

    public void Dispose() => Directory.Delete(folder_, recursive: true);

    [Fact]
    public void The_player_is_asked_until_the_server_can_save_again_and_is_told_of_damage_once()
    {
        using var game = Playtest.AtTitle(new() { HasBots = false, IsEnglish = true });
        using var server = new LocalServer(CompiledContent.Resources(), folder_);
        var watch = new SaveMonitor(game.World, server);

        // A file in place of the players' folder makes every commit fail.
        string obstacle = Path.Combine(folder_, "players");
        File.WriteAllText(obstacle, "");
        // The obstacle stands before Start, so the first Yes meets a commit that still fails and
        // Failure stays set. The second Yes comes after the file is gone and clears it.
        server.Start();
        TryAgain();
        Assert.NotNull(server.Failure);

        File.Delete(obstacle);
        TryAgain();
        Assert.Null(server.Failure);
        Assert.False(OpensBox());

        server.Damaged.Enqueue(new("contest.json", IsLost: true));
        Assert.True(OpensBox());
        Assert.True(game.Sees(game.Text("ui_save_lost", "contest.json")));
        game.Tap("OK");
        Assert.False(OpensBox());

        bool OpensBox()
        {
            watch.Update();
            game.Wait(1);
            return UIDlgMgr.IsSystemBoxOpen;
        }

        void TryAgain()
        {
            Assert.True(OpensBox());
            game.Tap("Yes");
        }
    }
}
