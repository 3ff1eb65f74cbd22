using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// Players try everything that the game offers, at random. After each step the client's model must equal one rebuilt from the server's record.
/// </summary>
public sealed class PlayerSoak : ISoak
{
    const int Players = 2, Steps = 600, StepsWithout = 100;

    public string Name => "player";
    public string Description => "players send every request at random; their models must match the server";

    public string? Run(int seed)
    {
        using var simulation = new Simulation(seed, CompiledContent.Resources());
        List<RandomPlay> players = [];
        for (int i = 1; i <= Players; i++)
        {
            var client = simulation.Join($"player{i}");
            // He counts requests and answers from the first one on, because the game sends some by itself.
            players.Add(new(client, simulation.Random));
            if (!LogIn(simulation, client)) return $"{i} did not reach the town.";
            ApplyEvent(simulation, client, RandomEvents.Enrich);
        }
        for (int step = 0; step < Steps; step++)
        {
            if (simulation.Random.Next(100) == 0 && !LogOutAndReturn(simulation)) return $"Step {step}: not every player reconnected.";
            if (Step(simulation, players[simulation.Random.Next(Players)]) is { } failure) return $"Step {step}: {failure}";
        }
        if (players.SelectMany(p => p.Done).Distinct().Count() <= 20) return "Hardly anything was done.";
        return PlayOnWithout(players[1].Player, simulation, players[0]);
    }

    /// <summary>Every feature that names players must be able to do without one whose file is lost: see <see cref="OnLostPlayersAttribute"/>.</summary>
    static string? PlayOnWithout(SimulatedPlayer lost, Simulation simulation, RandomPlay other)
    {
        string file = $"players/{lost.Game.playerState.playerId}.json";
        simulation.Disk.FlushAll();
        simulation.KillServer();
        simulation.Disk.Files.Remove(file);
        simulation.Disk.Files.Remove(file + ".bak");
        simulation.StartServer();
        other.Player.Do(other.Player.relogin);
        if (!simulation.Run(() => other.Player.Location == "town")) return $"Nobody can log in without {file}.";
        for (int step = 0; step < StepsWithout; step++)
        {
            string? failure = simulation.Errors.Find(error => error.Contains(" has failed: ", StringComparison.Ordinal)) ?? Step(simulation, other);
            if (failure is { }) return $"{step} steps without {file}: {failure}";
        }
        return null;
    }

    static bool LogIn(Simulation simulation, SimulatedPlayer client)
    {
        client.Do(() => client.Client.Set(ClientSettings.Current with { HasHints = true }));
        client.LogIn();
        if (!simulation.Run(() => client.Location != "")) return false;
        client.Do(() => client.Game.playerState.createRole("P" + client.Game.playerState.playerId, 1, _ => client.Game.createRoleSucceed()));
        return simulation.Run(() => client.Location == "town");
    }

    static string? Step(Simulation simulation, RandomPlay play)
    {
        if (simulation.Random.Next(10) == 0) ApplyEvent(simulation, play.Player, RandomEvents.Trigger);
        play.Act(Record(simulation, play.Player));
        simulation.Run(() => !play.IsBusy, 10);
        play.CheckAnswers();
        if ((simulation.Exceptions.FirstOrDefault() ?? play.Failure) is { } failure) return failure;
        if (Compare(simulation, play.Player) is null) return null;
        // A push may still be on its way.
        simulation.Run(0.5);
        return Compare(simulation, play.Player);
    }

    /// <summary>Does something to the player on the server.</summary>
    static void ApplyEvent(Simulation simulation, SimulatedPlayer client, Action<Player, Random> work)
    {
        using var _ = simulation.Server.Client.Enter();
        simulation.Server.Do(() => work(PlayerOf(simulation, client), simulation.Random));
        simulation.Run(0.2);
    }

    /// <summary>Everybody logs out and comes back some hours later.</summary>
    static bool LogOutAndReturn(Simulation simulation)
    {
        simulation.Time.Advance(simulation.Random.Next(30 * 3600));
        foreach (var player in simulation.Players) player.Do(player.relogin);
        return simulation.Run(() => simulation.Players.All(p => p.Location == "town"));
    }

    static string? Compare(Simulation simulation, SimulatedPlayer client)
    {
        var record = Record(simulation, client);
        var alliance = Membership.Of(PlayerOf(simulation, client)) is { } own ? StateChanges.Copy(own.State) : null;
        string? difference = null;
        client.Do(() =>
        {
            PlayerState fresh = new(client.Game, record);
            if (alliance is { }) fresh.allianceInit(alliance);
            difference = ModelDiff.Between(client.Game.playerState, fresh);
        });
        return difference;
    }

    static Player PlayerOf(Simulation simulation, SimulatedPlayer client) => simulation.Server.Player(client.Game.playerState.playerId);

    /// <summary>The server's record as a client would get it now.</summary>
    static cs_player_state Record(Simulation simulation, SimulatedPlayer client) => StateChanges.Copy(PlayerOf(simulation, client).State);
}
