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
        using var rehearsal = new Simulation(seed, CompiledContent.Resources());
        var random = rehearsal.Random;
        var visitors = Enumerable.Range(1, Players).Select(i => new CheckedPlayer(rehearsal.Join($"player{i}"))).ToList();
        foreach (var visitor in visitors) visitor.Player.LogIn();
        double restart = 0;
        for (double now = 0; now < FaultSeconds; now += 1 / 30.0)
        {
            rehearsal.Step();
            foreach (var visitor in visitors)
                if (random.Next(60) == 0) visitor.Act(random);
            if (!rehearsal.IsServerUp)
            {
                if (now >= restart) rehearsal.StartServer();
            }
            else if (random.Next(1500) == 0) rehearsal.Disk.FailsAfter = random.Next(8);
            else if (random.Next(3000) == 0) rehearsal.KillServer();
            else if (random.Next(600) == 0 && rehearsal.Network.Links > 0) rehearsal.Network.Cut(random.Next(rehearsal.Network.Links));
            if (rehearsal.IsServerUp) restart = now + random.NextDouble() * 60;
        }
        rehearsal.Disk.FailsAfter = -1;
        if (!rehearsal.IsServerUp) rehearsal.StartServer();
        if (!rehearsal.Run(() => visitors.TrueForAll(v => v.IsInTown), RecoverySeconds))
            return "Not every player reconnected: " + string.Join(", ", visitors.Select(v => $"{v.Player.Place} {v.Player.Game.playerState?.playerInfo.name}"));
        if (visitors.Find(v => v.Failure is { }) is { } unhappy) return unhappy.Failure;
        if (rehearsal.Exceptions.FirstOrDefault() is { } exception) return exception;
        return visitors.Exists(v => v.Player.Restarts > 0) ? null : "Nobody ever lost his connection.";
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
        public bool IsInTown => player.Place == "town";

        public void Act(Random random) => player.Do(() =>
        {
            if (player.Game.playerState is not { } state || player.Place == "") return;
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
