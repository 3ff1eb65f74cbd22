/*
 * Checks that the server survives damage to its save. The constructor plays a short game with two
 * players, and Restart then stops the server, applies the damage, starts it again and logs Lin in.
 * Tests compare the player state with what was saved, and the store's list of damaged files with
 * what was harmed. One test works on a real temporary folder instead of the simulated disk.
 */
using System.Text;
using System.Text.Json;

namespace Banners.Server;

/// <summary>Two friends have played; then files of the save are damaged while the server is off.</summary>
public sealed class DamagedSaveTests : IDisposable
{
    /// <summary>
    /// Ids follow the order of first login, so Lin must log in before Mei. The amount of money is
    /// the mark by which a restored state is recognized.
    /// </summary>
    const uint Lin = 10001, Mei = 10002, Money = 777;

    readonly Simulation simulation_ = new(1, SampleTables.Folder);
    readonly SimulatedPlayer lin_;

    public DamagedSaveTests()
    {
        lin_ = LogIn("lin");
        LogIn("mei");
        using var _ = simulation_.Server.Client.Enter();
        Assert.Equal(cs_error.ok, simulation_.Server.Do(() =>
        {
            var lin = simulation_.Server.Player(Lin);
            var mei = simulation_.Server.Player(Mei);
            lin.Request(cs_request_type.create_role, new cs_create_role { name = "Lin", role_id = 1 });
            mei.Request(cs_request_type.create_role, new cs_create_role { name = "Mei", role_id = 1 });
            lin.Request(cs_request_type.add_relation, new cs_change_relation_param { playerId = Mei, relation = cs_relation.followed });
            lin.State.money = Money;
        }));
    }

    public void Dispose() => simulation_.Dispose();

    Dictionary<string, byte[]> Files => simulation_.Disk.Files;

    List<DamagedFile> Damaged => simulation_.Server.Store.Damaged;

    SimulatedPlayer LogIn(string user)
    {
        var player = simulation_.Join(user);
        player.LogIn();
        // Runs the simulation until the player has a location, which shows that the login is
        // complete.
        Assert.True(simulation_.Run(() => player.Location != ""));
        return player;
    }

    /// <summary>Restarts the server after the damage, and logs Lin in.</summary>
    PlayerState Restart(Action damage)
    {
        // The order matters: flushing makes the save complete, and the damage must fall between
        // stop and start, when no running server can overwrite it.
        simulation_.Disk.FlushAll();
        simulation_.KillServer();
        damage();
        simulation_.StartServer();
        lin_.Do(lin_.relogin);
        Assert.True(simulation_.Run(() => lin_.Location != ""));
        Assert.Empty(simulation_.Exceptions);
        return lin_.Game.playerState;
    }

    [Fact]
    public void Any_one_file_truncated_emptied_or_deleted_loses_nothing_and_is_reported()
    {
        // A fixed copy of the list, because the restarts add files such as set-aside copies.
        var names = simulation_.Disk.List().ToList();
        Assert.Contains("players/10001.json.bak", names);
        Action<string>[] damages = [name => Files[name] = Files[name][..(Files[name].Length / 2)], name => Files[name] = [], name => Files.Remove(name)];
        foreach (var damage in damages)
            foreach (string name in names)
            {
                var lin = Restart(() => damage(name));
                Assert.Equal((Lin, Money, true), (lin.playerId, lin.playerMoney, lin.SocialState.FollowedRoles.ContainsKey(Mei)));
                // A damaged backup is not reported. A damaged main file is, but not as lost, since
                // its backup replaces it.
                Assert.Equal(name.EndsWith(".bak") ? [] : [new DamagedFile(name, IsLost: false)], Damaged);
            }
        // A second damaged copy of a file gets the next number and does not overwrite the first.
        Assert.Contains("accounts.json.damaged2", simulation_.Disk.List());
    }

    /// <summary>
    /// "{}" is valid JSON and must still be rejected, so being parseable is not enough. The commit
    /// file counts as lost, yet the money survives because the player's own file is intact.
    /// </summary>
    [Theory]
    [InlineData("players/10001.json", "{}", false)]
    [InlineData("players/10001.json", """{"State":5}""", false)]
    [InlineData("commit.json", """{"players/10001.json":"e3""", true)]
    public void A_corrupt_file_is_set_aside(string name, string content, bool isLost)
    {
        Assert.Equal(Money, Restart(() => Files[name] = Encoding.UTF8.GetBytes(content)).playerMoney);
        Assert.Equal([new(name, isLost)], Damaged);
        Assert.Equal(content, Encoding.UTF8.GetString(simulation_.Disk.Read(name + ".damaged1")!));
    }

    /// <summary>A save may come from somebody else.</summary>
    [Fact]
    public void Nothing_outside_the_folder_of_the_save_is_written()
    {
        // The save lies two levels below home, so that a name climbing one or two levels still
        // lands where the check further down sees it.
        string home = Directory.CreateTempSubdirectory("home").FullName, save = Path.Combine(home, "saves", "server");
        string[] names = ["../.bashrc", "../../a.json", "players/../../../a.json", Path.Combine(home, "a.json"), "C:a.json", "..\\..\\a.json", "a.txt"];
        Directory.CreateDirectory(save);
        foreach (string name in names)
        {
            // The harmless b.json goes along to show that one bad name makes the store refuse the
            // whole commit.
            var entries = new Dictionary<string, byte[]> { ["b.json"] = "{}"u8.ToArray(), [name] = "{}"u8.ToArray() };
            // The checksum is valid, so the refusal must come from the name.
            File.WriteAllBytes(Path.Combine(save, "commit.json"), Checksum.Add(JsonSerializer.SerializeToUtf8Bytes(entries)));
            Assert.Equal([new("commit.json", IsLost: true)], new Store(new FolderDisk(save)).Damaged);
        }
        // If the store wrote through this link, a file named "linked" would appear outside the
        // save.
        File.CreateSymbolicLink(Path.Combine(save, "a.json.new"), Path.Combine(home, "linked"));
        var store = new Store(new FolderDisk(save));
        store.Get<Accounts>("a").LastId = 5;
        store.Commit();
        Assert.All(Directory.GetFiles(home, "*", SearchOption.AllDirectories), file => Assert.StartsWith(save, file));
        Assert.False(store.Exists("b"));

        string settings = Path.Combine(home, "settings");
        // With the players folder leading elsewhere the store must refuse to open, and must not
        // set aside the foreign file as corrupt.
        Directory.CreateSymbolicLink(Path.Combine(save, "players"), Directory.CreateDirectory(settings).FullName);
        File.WriteAllText(Path.Combine(settings, "a.json"), "not JSON");
        Assert.Throws<IOException>(() => new Store(new FolderDisk(save)));
        Assert.Equal("not JSON", File.ReadAllText(Path.Combine(settings, "a.json")));
        Directory.Delete(home, true);
    }

    [Fact]
    public void Lost_accounts_are_found_in_the_players_files()
    {
        Assert.Equal(Lin, Restart(() => Delete("accounts.json")).playerId);
        // The next id follows the highest one in use, so the counter was rebuilt as well and not
        // restarted.
        Assert.Equal(Mei + 1, LogIn("new").Game.playerState.playerId);
    }

    [Fact]
    public void A_lost_player_file_blocks_no_login_and_his_id_is_not_reused()
    {
        var lin = Restart(() => Delete("players/10002.json"));
        // The relation to the lost player is dropped, so Lin's state does not point to an id
        // without data.
        Assert.False(lin.SocialState.FollowedRoles.ContainsKey(Mei));
        Assert.Equal([new("players/10002.json", IsLost: true)], Damaged);
        // Mei's client is still running and logs in again. She gets 10003, because her old id is
        // not given out a second time.
        Assert.True(simulation_.Run(() => simulation_.Server.PlayerOf("mei")?.Id == Mei + 1));
    }

    /// <summary>
    /// Removes the backup as well, since the store would otherwise restore the file from it. Both
    /// must exist, or the test fails here.
    /// </summary>
    void Delete(string name) => Assert.True(Files.Remove(name) && Files.Remove(name + ".bak"));
}
