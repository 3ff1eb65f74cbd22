using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// Players try everything that the game offers, at random. After each step the client's model must equal one rebuilt from the server's record.
/// </summary>
public sealed class PlayerSoak : ISoak
{
    const int Players = 2, Steps = 600;

    public string Name => "player";
    public string Description => "players send every request at random; their models must match the server";

    public string? Run(int seed)
    {
        using var rehearsal = new Simulation(seed, CompiledContent.Resources());
        List<RandomPlay> players = [];
        for (int i = 1; i <= Players; i++)
        {
            var client = rehearsal.Join($"player{i}");
            if (!LogIn(rehearsal, client)) return $"{i} did not reach the town.";
            ApplyEvent(rehearsal, client, RandomEvents.Enrich);
            // The requests sent at login are answered by then.
            rehearsal.Run(1);
            players.Add(new(client, rehearsal.Random));
        }
        for (int step = 0; step < Steps; step++)
        {
            if (rehearsal.Random.Next(100) == 0 && !LogOutAndReturn(rehearsal)) return $"Step {step}: not every player reconnected.";
            if (Step(rehearsal, players[rehearsal.Random.Next(Players)]) is { } complaint) return $"Step {step}: {complaint}";
        }
        return players.SelectMany(p => p.Done).Distinct().Count() > 20 ? null : "Hardly anything was done.";
    }

    static bool LogIn(Simulation rehearsal, SimulatedPlayer client)
    {
        client.Do(() => client.Client.Set(ClientSettings.Current with { HasHints = true }));
        client.LogIn();
        if (!rehearsal.Run(() => client.Place != "")) return false;
        client.Do(() => client.Game.playerState.createRole("P" + client.Game.playerState.playerId, 1, _ => client.Game.createRoleSucceed()));
        return rehearsal.Run(() => client.Place == "town");
    }

    static string? Step(Simulation rehearsal, RandomPlay play)
    {
        if (rehearsal.Random.Next(10) == 0) ApplyEvent(rehearsal, play.Player, RandomEvents.Trigger);
        play.Act(Record(rehearsal, play.Player));
        rehearsal.Run(() => !play.IsBusy, 10);
        play.CheckAnswers();
        if ((rehearsal.Exceptions.FirstOrDefault() ?? play.Failure) is { } complaint) return complaint;
        if (Compare(rehearsal, play.Player) is null) return null;
        // A push may still be on its way.
        rehearsal.Run(0.5);
        return Compare(rehearsal, play.Player);
    }

    /// <summary>Does something to the player on the server.</summary>
    static void ApplyEvent(Simulation rehearsal, SimulatedPlayer client, Action<Player, Random> work)
    {
        using var _ = rehearsal.Server.Client.Enter();
        rehearsal.Server.Do(() => work(PlayerOf(rehearsal, client), rehearsal.Random));
        rehearsal.Run(0.2);
    }

    /// <summary>Everybody logs out and comes back some hours later.</summary>
    static bool LogOutAndReturn(Simulation rehearsal)
    {
        rehearsal.Time.Advance(rehearsal.Random.Next(30 * 3600));
        foreach (var player in rehearsal.Players) player.Do(player.relogin);
        return rehearsal.Run(() => rehearsal.Players.All(p => p.Place == "town"));
    }

    static string? Compare(Simulation rehearsal, SimulatedPlayer client)
    {
        var record = Record(rehearsal, client);
        var alliance = Membership.Of(PlayerOf(rehearsal, client)) is { } own ? StateChanges.Copy(own.State) : null;
        string? difference = null;
        client.Do(() =>
        {
            PlayerState afresh = new(client.Game, record);
            if (alliance is { }) afresh.allianceInit(alliance);
            difference = ModelDiff.Between(client.Game.playerState, afresh);
        });
        return difference;
    }

    static Player PlayerOf(Simulation rehearsal, SimulatedPlayer client) => rehearsal.Server.Player(client.Game.playerState.playerId);

    /// <summary>The server's record as a client would get it now.</summary>
    static cs_player_state Record(Simulation rehearsal, SimulatedPlayer client) => StateChanges.Copy(PlayerOf(rehearsal, client).State);
}
