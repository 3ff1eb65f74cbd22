namespace Banners.Server;

/// <summary>Sends the camp war's news to those who have its map open, and keeps the bots busy for them.</summary>
sealed class CampWarFeed
{
    /// <summary>An open map asks for the war every 30 seconds.</summary>
    const int WatchSeconds = 45;

    const double SecondsBetweenMoves = 2;

    readonly Dictionary<Player, uint> watchingUntil_ = [];

    /// <summary>Counts the started chains of moves; only the latest continues.</summary>
    int chain_;

    IEnumerable<Player> Watchers => watchingUntil_.Where(w => w.Key.IsOnline && w.Value > w.Key.Server.Now).Select(w => w.Key);

    public static void Watch(Player player)
    {
        var feed = player.Server.Memory<CampWarFeed>();
        feed.watchingUntil_[player] = player.Server.Now + WatchSeconds;
        feed.Continue(player.Server, ++feed.chain_);
    }

    void Continue(GameServer server, int chain) => server.After(SecondsBetweenMoves * (0.5 + server.Random.NextDouble()), () =>
    {
        if (chain != chain_ || Watchers.FirstOrDefault() is not { } watcher) return;
        var war = CampWar.Of(server);
        if (war.Phase(watcher).state is cs_jueZhan_state.open) PushNews(server, war, war.Skirmish(server));
        Continue(server, chain);
    });

    public static void PushNews(GameServer server, CampWar war, cs_jueZhan_msg? news)
    {
        if (news is null) return;
        foreach (var watcher in server.Memory<CampWarFeed>().Watchers)
        {
            watcher.Push(cs_s_push_type.jueZhan_msg, news);
            if (news.battlefield_id != 0) PushBattlefield(watcher, war, news.battlefield_id);
        }
    }

    public static void PushBattlefield(Player player, CampWar war, byte field) => player.Push(cs_s_push_type.jueZhan_battlefield_update,
        new cs_jueZhan_battlefield_update { jueZhanId = CampWar.Id, battlefield = war.Battlefield(player.Server, field) });
}
