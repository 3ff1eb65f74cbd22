namespace Banners.Server;

public sealed class RecoveryTests
{
    static SimulatedPlayer InTown(Simulation rehearsal, string name = "lin")
    {
        var player = rehearsal.Join(name);
        player.LogIn();
        Assert.True(rehearsal.Run(() => player.Place == "first battle"), string.Join("\n", rehearsal.Errors));
        player.Do(() => player.Game.playerState.createRole(name, 1, _ => player.Do(player.Game.createRoleSucceed)));
        Assert.True(rehearsal.Run(() => player.Place == "town"));
        return player;
    }

    [Fact]
    public void AfterADisconnectThePlayerIsAskedAndReconnectsOnTheSameManager()
    {
        using var rehearsal = new Simulation(1, SampleTables.Folder);
        var player = InTown(rehearsal);
        player.MaxConfirmDelay = 20;
        var (game, before) = (player.Game, player.Game.playerState);
        rehearsal.Network.Cut(0);
        Assert.True(rehearsal.Run(() => player.Restarts == 1));
        Assert.Equal(["ui_failTips_disconnect"], player.Shown);
        Assert.Same(game, player.Game);
        Assert.NotSame(before, player.Game.playerState);
        Assert.Equal("lin", player.Game.playerState.playerInfo.name);
        Assert.Equal(1, player.Logins);
    }

    /// <summary>Between role creation and the first town there is no main UI yet, so entering the town must load it.</summary>
    [Fact]
    public void ADisconnectBeforeTheFirstTownStillLoadsTheMainUi()
    {
        using var rehearsal = new Simulation(1, SampleTables.Folder);
        var player = rehearsal.Join("lin");
        player.LogIn();
        Assert.True(rehearsal.Run(() => player.Place == "first battle"));
        player.Do(() => player.Game.playerState.createRole("lin", 1, _ => { }));
        Assert.True(rehearsal.Run(() => player.Game.playerState.playerInfo.name == "lin"));
        rehearsal.Network.Cut(0);
        Assert.True(rehearsal.Run(() => player.Place == "town"));
        Assert.Equal((true, 1), (player.isMainUILoaded, player.Logins));
    }

    [Fact]
    public void ALoginThatGetsNoAnswerTimesOut()
    {
        using var rehearsal = new Simulation(1, SampleTables.Folder);
        var player = rehearsal.Join("lin");
        rehearsal.Network.Delay = 1e6;
        player.LogIn();
        Assert.True(rehearsal.Run(() => player.Logins == 2));
        Assert.InRange(player.Client.Clock.RealTime, 30, 40);
    }

    [Fact]
    public void AKilledServerLosesNothingAndIsFoundAgain()
    {
        using var rehearsal = new Simulation(2, SampleTables.Folder);
        var player = InTown(rehearsal);
        player.MaxConfirmDelay = 30;
        rehearsal.KillServer();
        Assert.True(rehearsal.Run(() => player.Shown.Count > 0));
        rehearsal.StartServer();
        var before = player.Game.playerState;
        Assert.True(rehearsal.Run(() => player.Place == "town" && player.Game.playerState != before, 120));
        Assert.Equal("lin", player.Game.playerState.playerInfo.name);
    }

    /// <summary>Logouts can't be saved any more, but every client must still be disconnected.</summary>
    [Fact]
    public void AServerWithABrokenDiskStillClosesEveryLink()
    {
        using var rehearsal = new Simulation(9, SampleTables.Folder);
        SimulatedPlayer[] players = [InTown(rehearsal, "lin"), InTown(rehearsal, "mei")];
        rehearsal.Disk.FailsAfter = 0;
        rehearsal.Server.Dispose();
        Assert.True(rehearsal.Run(() => Array.TrueForAll(players, p => p.Shown.Count > 0), 5));
    }

    [Fact]
    public void NewResourcesAreLoadedAtANewLogin()
    {
        using var rehearsal = new Simulation(3, SampleTables.Folder);
        var player = InTown(rehearsal);
        Assert.False(player.Game.g_city_k.ContainsKey(2));
        string newer = SampleTables.Write(new g_city_table { records = [new() { id = 1, map = "town" }, new() { id = 2, map = "harbour" }] });
        rehearsal.Resources.Load(newer);
        rehearsal.Network.Cut(0);
        Assert.True(rehearsal.Run(() => player.Logins == 2 && player.Place == "town"));
        Assert.Equal("harbour", player.Game.g_city_k[2].map);
    }

    [Fact]
    public void DamagedTablesAreReportedAndCheckedAgain()
    {
        using var rehearsal = new Simulation(6, SampleTables.Folder);
        string damaged = SampleTables.Write();
        File.Delete(Path.Combine(damaged, "tables", "g_hero_table.bytes"));
        rehearsal.Resources.Load(damaged);
        var player = rehearsal.Join("lin");
        player.MaxConfirmDelay = 5;
        player.LogIn();
        Assert.True(rehearsal.Run(() => player.Shown.Contains("ui_failTips_resource_damaged")));
        rehearsal.Resources.Load(SampleTables.Folder);
        Assert.True(rehearsal.Run(() => player.Place == "first battle"));
    }

    /// <summary>A healthy connection is idle while a battle is paused; a dead one is dropped after half a minute.</summary>
    [Fact]
    public void OnlyADeadLinkTimesOut()
    {
        using var rehearsal = new Simulation(4, SampleTables.Folder);
        var player = InTown(rehearsal);
        player.Client.Clock.Scale = 0;
        rehearsal.Run(300);
        player.Client.Clock.Scale = 1;
        rehearsal.Run(60);
        Assert.Empty(player.Shown);

        rehearsal.Network.Delay = 1e6;
        Assert.False(rehearsal.Run(() => player.Shown.Count > 0, 29));
        Assert.True(rehearsal.Run(() => player.Shown.Count > 0, 12));
    }

    [Fact]
    public void ARefusedLoginStartsAnew()
    {
        using var rehearsal = new Simulation(5, SampleTables.Folder);
        var player = InTown(rehearsal);
        rehearsal.Server.LoginSessions.Refuses = true;
        rehearsal.Network.Cut(0);
        Assert.True(rehearsal.Run(() => player.Logins == 2));
        rehearsal.Server.LoginSessions.Refuses = false;
        Assert.True(rehearsal.Run(() => player.Place == "town"));
    }

    [Fact]
    public void TheSameSeedPlaysTheSameRun()
    {
        Assert.Equal(Play(7), Play(7));
        Assert.NotEqual(Play(7), Play(8));

        static ulong Play(int seed)
        {
            using var rehearsal = new Simulation(seed, SampleTables.Folder);
            InTown(rehearsal, "lin").MaxConfirmDelay = 5;
            InTown(rehearsal, "mei").MaxConfirmDelay = 5;
            for (int i = 0; i < 5; i++)
            {
                if (rehearsal.Network.Links > 0) rehearsal.Network.Cut(rehearsal.Random.Next(rehearsal.Network.Links));
                rehearsal.Run(rehearsal.Random.Next(20));
                if (i != 3) continue;
                rehearsal.KillServer();
                rehearsal.StartServer();
            }
            return rehearsal.LogHash;
        }
    }
}
