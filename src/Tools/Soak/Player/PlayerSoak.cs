using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// Players try everything that the game offers, by chance. After each step the model in the client must equal one that
/// is built afresh from the server's record.
/// </summary>
sealed class PlayerSoak : ISoak
{
    const int Players = 2, Steps = 600;

    public string Name => "player";
    public string About => "players who buy, open, sell and ask for everything by chance";

    public string? Run(int seed)
    {
        using var rehearsal = new Rehearsal(seed, CompiledContent.Resources());
        var players = Enumerable.Range(1, Players).Select(i => new RandomPlay(rehearsal.Join($"player{i}"), rehearsal.Random)).ToList();
        foreach (var (i, play) in players.Index())
        {
            play.Player.LogIn();
            if (!rehearsal.Run(() => play.Player.Place != "")) return "Nobody came in.";
            play.Player.Do(() => play.Player.Game.playerState.createRole($"player{i + 1}", 1, _ => play.Player.Game.createRoleSucceed()));
            if (!rehearsal.Run(() => play.Player.Place == "town")) return "No town.";
            Befall(rehearsal, play.Player, Fortune.Enrich);
        }
        rehearsal.Run(1);
        for (int step = 0; step < Steps; step++)
        {
            var play = players[rehearsal.Random.Next(Players)];
            if (rehearsal.Random.Next(10) == 0) Befall(rehearsal, play.Player, Fortune.Strike);
            play.Act(Record(rehearsal, play.Player));
            if (!rehearsal.Run(() => !play.IsBusy, 10)) return $"Step {step}: no answer to {play.Last}.";
            play.CheckCalls();
            string? complaint = play.Complaint ?? rehearsal.Exceptions.FirstOrDefault();
            if (complaint is null && Compare(rehearsal, play.Player) is { })
            {
                // A push may still be on its way.
                rehearsal.Run(0.5);
                complaint = Compare(rehearsal, play.Player);
            }
            if (complaint is { }) return $"Step {step}: {complaint}";
        }
        if (Environment.GetEnvironmentVariable("V") != null) foreach (var t in Handlers.Marked<AnswersAttribute>().Select(m => m.Mark.Type).Order()) Console.WriteLine($"{t} {RandomPlay.Successes.GetValueOrDefault(t)}");
        return null;
    }

    /// <summary>Does something to the player on the server.</summary>
    static void Befall(Rehearsal rehearsal, SimulatedPlayer client, Action<Player, Random> work)
    {
        using var _ = rehearsal.Server.Client.Enter();
        rehearsal.Server.Do(() => work(rehearsal.Server.Player(client.Game.playerState.playerId), rehearsal.Random));
    }

    static string? Compare(Rehearsal rehearsal, SimulatedPlayer client)
    {
        var record = Record(rehearsal, client);
        string? difference = null;
        client.Do(() => difference = Differences.Between(client.Game.playerState, new PlayerState(client.Game, record)));
        return difference;
    }

    /// <summary>The server's record as a client would get it now.</summary>
    static cs_player_state Record(Rehearsal rehearsal, SimulatedPlayer client)
    {
        List<byte> bytes = [];
        rehearsal.Server.Player(client.Game.playerState.playerId).State.serialize(new RecordWriter(bytes));
        var record = new cs_player_state();
        record.deserialize(new RecordReader([.. bytes], 0, bytes.Count));
        return record;
    }
}
