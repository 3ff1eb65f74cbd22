namespace Banners.Server;

/// <summary>
/// One real-time duel, from the match to the verdict. A room lives in memory, which a refusal does not roll back: every handler
/// checks all it needs before it changes anything here.
/// </summary>
sealed partial class DuelRoom
{
    /// <summary>How long a client may take to load the formation screen.</summary>
    const double SecondsToArrive = 60;

    sealed class Seat(Player player, bool isOff)
    {
        public Player Player => player;
        public bool IsOff => isOff;
        public bool IsReady { get; set; }

        /// <summary>He has not yet answered the current turn.</summary>
        public bool HasTurn { get; set; }

        /// <summary>The guids of his picks, by slot.</summary>
        public ulong[] Boxes { get; } = new ulong[BattleSetup.Boxes];

        /// <summary>His order that the other side has not answered yet, and those that it has accepted.</summary>
        public cs_battle_input_log? Proposed { get; set; }

        public List<cs_battle_input_log> Orders { get; } = [];

        public cs_ba LineUp => new() { type = cs_ba_type.offensive, heros = [.. Boxes] };
        public int Picked => Boxes.Count(guid => guid != 0);
    }

    readonly GameServer server_;
    readonly Seat off_, def_;
    readonly bool isRanked_;
    bool isOver_;

    DuelRoom(Player off, Player def, bool isRanked)
    {
        server_ = off.Server;
        off_ = new(off, isOff: true);
        def_ = new(def, isOff: false);
        isRanked_ = isRanked;
    }

    Seat[] Seats => [off_, def_];

    Seat Other(Seat seat) => seat == off_ ? def_ : off_;

    Seat SeatOf(Player player) => player == off_.Player ? off_ : def_;

    static DuelRoom? Of(Player player) => DuelMatching.Of(player).Rooms.GetValueOrDefault(player);

    public static bool AreRivals(Player player, uint other) => Of(player) is { } room && room.Other(room.SeatOf(player)).Player.Id == other;

    /// <param name="isRanked">False for a duel in town, which changes no score.</param>
    public static void Open(Player off, Player def, bool isRanked)
    {
        var room = new DuelRoom(off, def, isRanked);
        foreach (var seat in room.Seats)
        {
            var rival = room.Other(seat).Player.State;
            DuelMatching.Of(off).Rooms[seat.Player] = room;
            DuelMatching.Of(off).MissedEndings.Remove(seat.Player);
            seat.IsReady = seat.Player.IsBot;
            seat.Player.Push(cs_s_push_type.pvp_match_success, new cs_pvp_matchResult { rival = rival.player_info, rivalPvp = rival.pvp, isOff = seat.IsOff });
        }
        off.Server.After(SecondsToArrive, () =>
        {
            foreach (var absent in room.Seats.Where(seat => !seat.IsReady)) room.Leave(absent.Player);
        });
    }

    [HandlesPush(cs_c_push_type.pvp_bp_ready)]
    static void Ready(Player player)
    {
        // He took too long to load, or his rival has left meanwhile. The formation screen has no way out of its own.
        if (DuelMatching.Of(player).MissedEndings.Remove(player, out var ending) || Of(player) is not { } room)
        {
            EndFor(player, cs_s_push_type.pvp_finish, ending ?? new());
            return;
        }
        var seat = room.SeatOf(player);
        if (seat.IsReady) return;
        seat.IsReady = true;
        if (room.Other(seat).IsReady) room.NextTurn();
    }

    /// <summary>A player who leaves loses.</summary>
    public void Leave(Player player)
    {
        var seat = SeatOf(player);
        if (!isOver_)
        {
            // The other client may be waiting for the answer to an order.
            if (setup_ is not null) Other(seat).Player.Push(cs_s_push_type.pvp_battle_finished);
            End(winner: Other(seat), cs_s_push_type.pvp_finish);
        }
        if (Of(player) == this) DuelMatching.Of(player).Rooms.Remove(player);
    }

    public void Cancel() => isOver_ = true;

    /// <summary>Scores the duel (a draw has no winner) and tells both.</summary>
    void End(Seat? winner, cs_s_push_type push)
    {
        isOver_ = true;
        int points = isRanked_ && winner is not null ? DuelScores.Settle(winner.Player, Other(winner).Player) : 0;
        foreach (var seat in Seats)
        {
            var ending = new cs_pvp_finish { isWin = seat == winner, scoreDelta = seat == winner ? points : -points };
            if (seat is { IsReady: true, Player: { IsOnline: true } or { IsBot: true } }) EndFor(seat.Player, push, ending);
            else DuelMatching.Of(seat.Player).MissedEndings[seat.Player] = ending;
        }
    }

    /// <summary>Otherwise he wouldn't know why his score has fallen.</summary>
    [On(PlayerEvent.LoggedIn)]
    static void TellMissedEnding(Player player)
    {
        if (DuelMatching.Of(player).MissedEndings.Remove(player, out var ending) && ending.scoreDelta != 0) player.PushLast(cs_s_push_type.pvp_finish, ending);
    }

    static void EndFor(Player player, cs_s_push_type push, cs_pvp_finish ending)
    {
        player.PushLast(push, ending);
        DuelMatching.Of(player).Rooms.Remove(player);
    }
}
