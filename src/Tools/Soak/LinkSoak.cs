using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// Players walk, arrange their heroes and view each other while connections are cut and the server crashes mid-work. Every client must reconnect, and all that
/// the server has confirmed must still hold.
/// </summary>
sealed class LinkSoak : ISoak
{
    const int Players = 4;
    const double FaultSeconds = 600, RecoverySeconds = 300;

    public string Name => "link";
    public string Description => "players keep playing while links are cut and the server is killed";

    public string? Run(int seed)
    {
        using var simulation = new Simulation(seed, CompiledContent.Resources());
        var random = simulation.Random;
        var players = Enumerable.Range(1, Players).Select(i => new CheckedPlayer(simulation.Join($"player{i}"))).ToList();
        foreach (var visitor in players) visitor.Player.LogIn();
        double restart = 0;
        for (double now = 0; now < FaultSeconds; now += 1 / 30.0)
        {
            simulation.Step();
            foreach (var visitor in players)
                if (random.Next(60) == 0) visitor.Act(random);
            if (!simulation.IsServerUp)
            {
                if (now >= restart) simulation.StartServer();
            }
            else if (random.Next(1500) == 0) simulation.Disk.FailsAfter = random.Next(8);
            else if (random.Next(3000) == 0) simulation.KillServer();
            else if (random.Next(600) == 0 && simulation.Network.Links > 0) simulation.Network.Disconnect(random.Next(simulation.Network.Links));
            if (simulation.IsServerUp) restart = now + random.NextDouble() * 60;
        }
        simulation.Disk.FailsAfter = -1;
        if (!simulation.IsServerUp) simulation.StartServer();
        if (!simulation.Run(() => players.TrueForAll(v => v.IsInTown), RecoverySeconds))
            return "Not every player reconnected: "
                + string.Join(", ", players.Select(v => $"{v.Player.Location} {v.Player.Game.playerState?.playerInfo.name}"));
        if (players.Find(v => v.Failure is { }) is { } unhappy) return unhappy.Failure;
        if (simulation.Exceptions.FirstOrDefault() is { } exception) return exception;
        return players.Exists(v => v.Player.Restarts > 0) ? null : "Nobody ever lost his connection.";
    }

    /// <summary>Notes what the server has confirmed, and compares it with what it says after each login.</summary>
    sealed class CheckedPlayer(SimulatedPlayer player)
    {
        string name_ = "";

        /// <summary>The last line-up that was confirmed, and those asked for after it.</summary>
        readonly List<ulong[]> lineUps_ = [];
        PlayerState? known_;

        public SimulatedPlayer Player => player;
        public string? Failure { get; private set; }
        public bool IsInTown => player.Location == "town";

        public void Act(Random random) => player.Do(() =>
        {
            if (player.Game.playerState is not { } state || player.Location == "") return;
            if (state != known_) Compare(state);
            known_ = state;
            if (state.playerInfo.name == "") CreateRole(state);
            else if (!IsInTown) player.Game.createRoleSucceed();
            else if (random.Next(3) == 0) ChangeLineUp(state, random);
            else player.Game.netPush(cs_c_push_type.room_sync_pos, new cs_room_du_pos { pos_x = random.Next(50), pos_z = random.Next(50) });
        });

        void CreateRole(PlayerState state)
        {
            string name = "P" + state.playerId;
            state.createRole(name, 1, error => { if (error is cs_error.ok) name_ = name; });
        }

        void ChangeLineUp(PlayerState state, Random random)
        {
            var lineUp = new ulong[15];
            var fighters = state.heroStates.L.Where(h => h.Value.isNormal).ToList();
            lineUp[random.Next(15)] = fighters[random.Next(fighters.Count)].Key;
            lineUps_.Add(lineUp);
            player.Game.netRequest(cs_request_type.change_battleArray, new cs_ba { heros = [.. lineUp] }, (cs_error error) =>
            {
                if (error is cs_error.ok) lineUps_.RemoveRange(0, lineUps_.IndexOf(lineUp));
                else Failure ??= $"The line-up was refused: {error}";
            });
        }

        /// <summary>A request whose answer was lost may have been done or not; all that was answered must hold.</summary>
        void Compare(PlayerState state)
        {
            if (name_ != "" && state.playerInfo.name != name_) Failure ??= $"{name_} has lost his name.";
            var now = state.BAS[cs_ba_type.offensive]!.heros.ToArray();
            if (lineUps_.Count > 0 && !lineUps_.Exists(l => l.SequenceEqual(now))) Failure ??= $"{name_} has lost his line-up.";
            lineUps_.Clear();
            lineUps_.Add(now);
        }
    }
}
