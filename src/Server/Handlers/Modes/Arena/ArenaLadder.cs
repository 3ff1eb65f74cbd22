namespace Banners.Server;

/// <summary>
/// Who holds which arena rank. Ranks change only by swapping two entries of one list, so each is held exactly once;
/// the rank in a player's state is a copy for his client.
/// </summary>
public sealed class ArenaLadder
{
    /// <summary>A battle may be paused, but not keep two ranks locked forever.</summary>
    const int AttackSeconds = 600;

    /// <param name="Revenged">The report that a revenge answers; 0 in other attacks.</param>
    public sealed record Attack(uint Attacker, uint Defender, uint Until, ulong Revenged = 0)
    {
        /// <summary>Not so either if it was begun while the clock was ahead, or if the server that played a bot's battle has ended.</summary>
        public bool IsUnderWay(GameServer server) =>
            Until > server.Now && Until <= server.Now + AttackSeconds && (!Bots.IsBot(Attacker) || Until >= server.Started + AttackSeconds);
    }

    /// <summary>The holder of rank 1 comes first.</summary>
    public List<uint> Holders = [];

    /// <summary>Battles under way. Their defenders can't be attacked by others meanwhile.</summary>
    public List<Attack> Attacks = [];

    public static ArenaLadder Of(GameServer server) => server.Store.Get<ArenaLadder>("arena");

    /// <summary>0 for a player who is not on the ladder.</summary>
    public uint RankOf(Player player) => (uint)(Holders.IndexOf(player.Id) + 1);

    /// <summary>Everybody who has a name joins at the bottom, the stronger ones first, so a rank is there when the arena opens.</summary>
    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Minute)]
    static void Join(Player player)
    {
        if (!player.HasName) return;
        var server = player.Server;
        var ladder = Of(player.Server);
        if (ladder.RankOf(player) == 0)
            foreach (var newcomer in server.Players.Where(p => ladder.RankOf(p) == 0).OrderByDescending(p => p.Peek.State.player_info.power).ToList())
            {
                ladder.Holders.Add(newcomer.Id);
                ladder.CopyRank(newcomer);
            }
        ladder.CopyRank(player);
    }

    /// <summary>The battle of a player who has lost his link goes on.</summary>
    [On(PlayerEvent.Login)]
    static void AbandonUnreported(Player player)
    {
        if (Of(player.Server).AttackBy(player) is not { } attack) return;
        player.Server.After(BattleUnderWay.SecondsToReport, () =>
        {
            if (Of(player.Server).AttackBy(player) == attack) Abandon(player);
        });
    }

    /// <summary>Its result is refused, as after a long pause, so nothing else would end it before the player's next attack.</summary>
    [On(PlayerEvent.Minute)]
    static void AbandonTimedOut(Player player)
    {
        if (Of(player.Server).AttackBy(player) is { } attack && !attack.IsUnderWay(player.Server)) Abandon(player);
    }

    /// <summary>Everybody below moves up. Who was fighting a lost player is paid back.</summary>
    [OnLostPlayers]
    static void RemoveLost(GameServer server, Predicate<uint> isLost)
    {
        var ladder = Of(server);
        ladder.Attacks.RemoveAll(attack => !server.Exists(attack.Attacker));
        foreach (var attack in ladder.Attacks.FindAll(attack => isLost(attack.Defender))) Abandon(server.Player(attack.Attacker));
        int highest = ladder.Holders.FindIndex(isLost);
        if (highest < 0) return;
        ladder.Holders.RemoveAll(isLost);
        foreach (var holder in ladder.Holders.Skip(highest).Where(server.Exists).Select(server.Player)) ladder.CopyRank(holder);
    }

    Attack? AttackBy(Player player) => Attacks.Find(a => a.Attacker == player.Id);

    /// <summary>A battle that was never reported is void: the player gets its price back, and can still take his revenge.</summary>
    static void Abandon(Player player)
    {
        var ladder = Of(player.Server);
        if (ladder.AttackBy(player) is not { } attack) return;
        ladder.Attacks.Remove(attack);
        if (player.IsBot) return;
        player.ReceiveEnergy(E_g_energy_type.pvp, (uint)player.Setting(E_g_global_var.arena_need_energy_num));
        player.State.arena_dfn_reports.Find(r => r.guid == attack.Revenged)?.isRevenge = false;
    }

    void CopyRank(Player player)
    {
        var info = player.State.arena_rank;
        info.rank = RankOf(player);
        if (info.highest_rank == 0 || info.rank < info.highest_rank) info.highest_rank = info.rank;
    }

    /// <summary>Whether somebody other than <paramref name="asker"/> is attacking this player.</summary>
    public bool IsUnderAttack(Player player, Player asker) =>
        Attacks.Exists(a => a.IsUnderWay(player.Server) && a.Attacker != asker.Id && a.Defender == player.Id);

    public void BeginAttack(Player attacker, Player defender, ulong revenged = 0)
    {
        Refusal.If(IsUnderAttack(defender, attacker), cs_error.rival_under_attack);
        Abandon(attacker);
        Attacks.Add(new(attacker.Id, defender.Id, attacker.Server.Now + AttackSeconds, revenged));
    }

    /// <summary>Refuses an attack that has taken too long: the ranks may have moved since.</summary>
    public void EndAttack(Player attacker) =>
        Refusal.If(Attacks.RemoveAll(a => a.Attacker == attacker.Id && a.IsUnderWay(attacker.Server)) == 0, cs_error.battle_timeout);

    /// <summary>The winner takes the loser's rank where that is the better one. Returns by how many ranks both have moved.</summary>
    public uint Overtake(Player winner, Player loser)
    {
        int from = Holders.IndexOf(winner.Id), to = Holders.IndexOf(loser.Id);
        if (to >= from) return 0;
        (Holders[from], Holders[to]) = (Holders[to], Holders[from]);
        CopyRank(winner);
        CopyRank(loser);
        return (uint)(from - to);
    }
}
