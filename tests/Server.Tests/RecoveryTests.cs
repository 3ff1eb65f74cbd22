/*
 * Plays disconnects, server crashes, refused logins and changed resources in a Simulation and
 * checks how players get back into the game. Most tests bring a player to the town with InTown,
 * cause a fault and run until the expected state is reached. Logins tells the two ways back apart:
 * it stays at 1 after a reconnect and becomes 2 when the login starts anew. Time and faults are
 * simulated, so a wait of minutes costs little and a seed repeats a run.
 */
namespace Banners.Server;

public sealed class RecoveryTests
{
    /// <summary>
    /// A new account starts in the first battle and reaches the town only after a role has been
    /// created. The success callback goes through Do again, so that it runs as this player.
    /// </summary>
    static SimulatedPlayer InTown(Simulation simulation, string name = "lin")
    {
        var player = simulation.Join(name);
        player.LogIn();
        Assert.True(simulation.Run(() => player.Location == "first battle"), string.Join("\n", simulation.Errors));
        player.Do(() => player.Game.playerState.createRole(name, 1, _ => player.Do(player.Game.createRoleSucceed)));
        Assert.True(simulation.Run(() => player.Location == "town"));
        return player;
    }

    [Fact]
    public void After_a_disconnect_the_player_is_asked_and_reconnects_on_the_same_manager()
    {
        using var simulation = new Simulation(1, SampleTables.Folder);
        var player = InTown(simulation);
        player.MaxConfirmDelay = 20;
        var game = player.Game;
        var before = player.Game.playerState;
        simulation.Network.Disconnect(0);
        Assert.True(simulation.Run(() => player.Restarts == 1));
        Assert.Equal(["ui_failTips_disconnect"], player.Shown);
        Assert.Same(game, player.Game);
        // The manager survives the reconnect, but the player state is replaced by one from the
        // server, so references to the old one are out of date.
        Assert.NotSame(before, player.Game.playerState);
        Assert.Equal("lin", player.Game.playerState.playerInfo.name);
        Assert.Equal(1, player.Logins);
    }

    /// <summary>Between role creation and the first town there is no main UI yet, so entering the town must load it.</summary>
    [Fact]
    public void A_disconnect_before_the_first_town_still_loads_the_main_ui()
    {
        using var simulation = new Simulation(1, SampleTables.Folder);
        var player = simulation.Join("lin");
        player.LogIn();
        Assert.True(simulation.Run(() => player.Location == "first battle"));
        // The callback does nothing, so the client doesn't move on to the town by itself. The role
        // already exists on the server when the link is cut.
        player.Do(() => player.Game.playerState.createRole("lin", 1, _ => { }));
        Assert.True(simulation.Run(() => player.Game.playerState.playerInfo.name == "lin"));
        simulation.Network.Disconnect(0);
        Assert.True(simulation.Run(() => player.Location == "town"));
        Assert.Equal((true, 1), (player.isMainUILoaded, player.Logins));
    }

    [Fact]
    public void A_login_that_gets_no_answer_times_out()
    {
        using var simulation = new Simulation(1, SampleTables.Folder);
        var player = simulation.Join("lin");
        // Set only now, so that messages sent from here on may take up to a million seconds, which
        // amounts to no answer.
        simulation.Network.MaxLatency = 1e6;
        player.LogIn();
        Assert.True(simulation.Run(() => player.Logins == 2));
        // The second login follows the 30-second timeout, with up to ten seconds allowed for what
        // happens in between.
        Assert.InRange(player.Client.Clock.RealTime, 30, 40);
    }

    [Fact]
    public void A_killed_server_loses_nothing_and_is_found_again()
    {
        using var simulation = new Simulation(2, SampleTables.Folder);
        var player = InTown(simulation);
        player.MaxConfirmDelay = 30;
        simulation.KillServer();
        // The server is started again only after the client has noticed the loss, so the client
        // has to find a server that was away.
        Assert.True(simulation.Run(() => player.Shown.Count > 0));
        simulation.StartServer();
        var before = player.Game.playerState;
        // The location alone would prove nothing, as the player was in the town already; a new
        // state shows that the reconnect has happened.
        Assert.True(simulation.Run(() => player.Location == "town" && player.Game.playerState != before, 120));
        // The role was created before the kill, so its name must have been stored by then.
        Assert.Equal("lin", player.Game.playerState.playerInfo.name);
    }

    /// <summary>Logouts can't be saved any more, but every client must still be disconnected.</summary>
    [Fact]
    public void A_server_with_a_broken_disk_still_closes_every_link()
    {
        using var simulation = new Simulation(9, SampleTables.Folder);
        SimulatedPlayer[] players = [InTown(simulation, "lin"), InTown(simulation, "mei")];
        simulation.Disk.FailsAfter = 0;
        simulation.Server.Dispose();
        // Five seconds is well below the half minute after which a silent link is dropped, so the
        // server must have closed the links itself.
        Assert.True(simulation.Run(() => Array.TrueForAll(players, p => p.Shown.Count > 0), 5));
    }

    /// <summary>From a second device, or before the server has noticed that the first link is gone.</summary>
    [Fact]
    public void A_second_login_ends_what_the_first_one_has_left_open()
    {
        using var simulation = new Simulation(8, SampleTables.Folder);
        var (lin, mei) = (InTown(simulation, "lin"), InTown(simulation, "mei"));
        simulation.Run(1);
        cs_challenge_response? answer = null;
        cs_error? asked = null;
        lin.Do(() =>
        {
            lin.Game.playerState.ChallengeState.ResponsnEvent += response => answer = response;
            lin.Game.netRequest(cs_request_type.request_challenge, new cs_uint32 { value = mei.Game.playerState.playerId }, (cs_error error) => asked = error);
        });
        // Once the request is answered with ok, the challenge is open and waits for mei.
        Assert.True(simulation.Run(() => asked is cs_error.ok), $"{asked}");
        // The same account joins from a second device while its first link is still up. The open
        // challenge must then be answered as declined, with not_online, and not be left waiting.
        simulation.Join("mei").LogIn();
        Assert.True(simulation.Run(() => answer is { }));
        Assert.Equal((false, cs_error.not_online), (answer!.accept, answer.reason));
        Assert.Empty(simulation.Exceptions);
    }

    [Fact]
    public void New_resources_are_loaded_at_a_new_login()
    {
        using var simulation = new Simulation(3, SampleTables.Folder);
        var player = InTown(simulation);
        Assert.False(player.Game.g_city_k.ContainsKey(2));
        string newer = SampleTables.Write(new g_city_table { records = [new() { id = 1, map = "town" }, new() { id = 2, map = "harbour" }] });
        simulation.Resources.Load(newer);
        simulation.Network.Disconnect(0);
        // Two logins are expected here: with changed resources the client starts over instead of
        // just reconnecting, and so loads the new city table.
        Assert.True(simulation.Run(() => player.Logins == 2 && player.Location == "town"));
        Assert.Equal("harbour", player.Game.g_city_k[2].map);
    }

    [Fact]
    public void Damaged_tables_are_reported_and_checked_again()
    {
        using var simulation = new Simulation(6, SampleTables.Folder);
        // A separate copy is written and damaged, because the other tests share
        // SampleTables.Folder.
        string damaged = SampleTables.Write();
        File.Delete(Path.Combine(damaged, "tables", "g_hero_table.bytes"));
        simulation.Resources.Load(damaged);
        var player = simulation.Join("lin");
        // The client checks again after its message is confirmed, so a short delay brings the
        // second check sooner.
        player.MaxConfirmDelay = 5;
        player.LogIn();
        Assert.True(simulation.Run(() => player.Shown.Contains("ui_failTips_resource_damaged")));
        simulation.Resources.Load(SampleTables.Folder);
        Assert.True(simulation.Run(() => player.Location == "first battle"));
    }

    /// <summary>A healthy connection is idle while a battle is paused; a dead one is dropped after half a minute.</summary>
    [Fact]
    public void Only_a_dead_link_times_out()
    {
        using var simulation = new Simulation(4, SampleTables.Folder);
        var player = InTown(simulation);
        // Stops the client's scaled time, as a paused battle does, for 300 seconds, ten times the
        // limit for a dead link.
        player.Client.Clock.Scale = 0;
        simulation.Run(300);
        player.Client.Clock.Scale = 1;
        simulation.Run(60);
        Assert.Empty(player.Shown);

        simulation.Network.MaxLatency = 1e6;
        // Nothing may be shown in the first 29 seconds, and the message must come in the 12 after
        // that, so the timeout lies between 29 and 41 seconds.
        Assert.False(simulation.Run(() => player.Shown.Count > 0, 29));
        Assert.True(simulation.Run(() => player.Shown.Count > 0, 12));
    }

    [Fact]
    public void A_refused_login_starts_anew()
    {
        using var simulation = new Simulation(5, SampleTables.Folder);
        var player = InTown(simulation);
        simulation.Server.LoginSessions.RejectsLogins = true;
        simulation.Network.Disconnect(0);
        // The reconnect is refused, so the client goes back to a full login, which can succeed
        // once logins are accepted again.
        Assert.True(simulation.Run(() => player.Logins == 2));
        simulation.Server.LoginSessions.RejectsLogins = false;
        Assert.True(simulation.Run(() => player.Location == "town"));
    }

    [Fact]
    public void The_same_seed_plays_the_same_run()
    {
        // Equal hashes of the log mean that both runs went the same way. Seed 8 must differ, or
        // the hash would say nothing about the run.
        Assert.Equal(Play(7), Play(7));
        Assert.NotEqual(Play(7), Play(8));

        static ulong Play(int seed)
        {
            using var simulation = new Simulation(seed, SampleTables.Folder);
            InTown(simulation, "lin").MaxConfirmDelay = 5;
            InTown(simulation, "mei").MaxConfirmDelay = 5;
            for (int i = 0; i < 5; i++)
            {
                // Faults and waits are drawn from the simulation's own generator, so they repeat
                // with the seed. Without a link there would be no valid index to disconnect.
                if (simulation.Network.Links > 0) simulation.Network.Disconnect(simulation.Random.Next(simulation.Network.Links));
                simulation.Run(simulation.Random.Next(20));
                // The server is killed and restarted once, at the end of the fourth round, which
                // leaves one more round to play against the new server.
                if (i != 3) continue;
                simulation.KillServer();
                simulation.StartServer();
            }
            return simulation.LogHash;
        }
    }
}
