using static Banners.E_g_global_var;

namespace Banners.Server;

/// <summary>The matchmaking queue and the rooms of real-time duels. A restart clears both, as it ends all links.</summary>
sealed class DuelMatching
{
    /// <summary>How long a human player waits for another one before a bot steps in.</summary>
    const double SecondsUntilBot = 3;

    const int BotsToChooseFrom = 4;

    /// <summary>The object distinguishes one search of a player from his next.</summary>
    readonly Dictionary<Player, object> searches_ = [];

    public Dictionary<Player, DuelRoom> Rooms { get; } = [];

    /// <summary>Of players who were still loading the scene, or had lost their link, when their duel ended.</summary>
    public Dictionary<Player, cs_pvp_finish> MissedEndings { get; } = [];

    public static DuelMatching Of(Player player) => player.Server.Memory<DuelMatching>();

    /// <summary>Looking for a duel, in one, or about to fight beside his boss team.</summary>
    public static bool IsBusy(Player player) =>
        Of(player).searches_.ContainsKey(player) || Of(player).Rooms.ContainsKey(player) || BossBattles.IsAwaited(player);

    [HandlesRequest(cs_request_type.pvp_match, MayRefuse = "he may be in a duel already")]
    static void Search(Player player)
    {
        var server = player.Server;
        var matching = Of(player);
        var model = player.Model();
        Refusal.Unless(model.FuncIsOpen(E_g_function.pvp), cs_error.function_not_open);
        Refusal.Unless(model.pvpStateNew.isOpenTime, cs_error.pvp_close);
        Refusal.If(IsBusy(player), cs_error.pvp_isPlaying);

        object search = matching.searches_[player] = new();
        // Not at once: the reply must reach the client before the match does.
        WhileSearching(0, () => matching.Match(player, matching.searches_.Keys.FirstOrDefault(other => other != player)));
        WhileSearching(SecondsUntilBot, () => matching.Match(player, MatchingBot(player)));
        WhileSearching(player.Setting(pvp_match_duration), () =>
        {
            matching.searches_.Remove(player);
            player.Push(cs_s_push_type.pvp_match_timeout);
        });

        void WhileSearching(double delay, Action work) => server.After(delay, () =>
        {
            if (matching.searches_.GetValueOrDefault(player) == search) work();
        });
    }

    static Player? MatchingBot(Player player) => player.Server.Bots.All.Where(bot => !IsBusy(bot))
        .OrderBy(bot => Math.Abs(bot.Peek.State.player_info.power - 0.9 * player.State.player_info.power)).Take(BotsToChooseFrom)
        .MinBy(_ => player.Server.Random.Next());

    void Match(Player player, Player? rival)
    {
        if (rival is null) return;
        searches_.Remove(player);
        searches_.Remove(rival);
        if (player.Server.Random.Next(2) == 0) DuelRoom.Open(player, rival, isRanked: true);
        else DuelRoom.Open(rival, player, isRanked: true);
    }

    [HandlesRequest(cs_request_type.pvp_match_cancel, MayRefuse = "a rival may have been found")]
    static void Cancel(Player player)
    {
        Refusal.If(Of(player).Rooms.ContainsKey(player), cs_error.pvp_matchCancelFailed);
        Of(player).searches_.Remove(player);
    }

    /// <summary>For when the server itself ends all links: nobody has left his duel, so nobody loses it.</summary>
    public void CancelAll()
    {
        searches_.Clear();
        foreach (var room in Rooms.Values) room.Cancel();
        Rooms.Clear();
    }

    [On(PlayerEvent.Login)]
    [On(PlayerEvent.Logout)]
    static void Leave(Player player)
    {
        if (player.IsBot) return;
        Of(player).searches_.Remove(player);
        Of(player).Rooms.GetValueOrDefault(player)?.Leave(player);
    }
}
