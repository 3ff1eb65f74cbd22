/*
 * Takes a duel through the turns listed in turns_ and then hands over to BeginBattle. NextTurn
 * opens a turn, announces it and starts its time limit; the Pick, Ban and Skip handlers check a
 * reply through RequireTurn and close that side's part through EndTurnOf. The turn moves on once
 * neither seat has HasTurn set, or when the time limit runs out. Delayed work goes through
 * DuringTurn, which ties it to turnNumber_, so a timer left over from an earlier turn does
 * nothing. Bots answer with the same requests as clients, except when they have nothing to pick.
 */
namespace Banners.Server;

/// <summary>The pick-and-ban phase. A general can be picked by one side only, and a banned one by nobody.</summary>
sealed partial class DuelRoom
{
    /// <summary>A client sends an unconfirmed choice when its countdown ends; that must still arrive.</summary>
    const int GraceSeconds = 3;

    /// <summary>Who picks how many; both sides ban at the same time.</summary>
    sealed record Turn(bool IsBan, bool IsOff, byte Number);

    /// <summary>
    /// Either side can pick up to seven: 2 + 2 + 3 for the attacker and 4 + 3 for the defender.
    /// IsOff has no effect in the ban turn, because PickLimit doesn't look at it there.
    /// </summary>
    static readonly Turn[] turns_ =
    [
        new(IsBan: false, IsOff: true, 2), new(IsBan: false, IsOff: false, 4), new(IsBan: false, IsOff: true, 2),
        new(IsBan: true, IsOff: true, 1),
        new(IsBan: false, IsOff: false, 3), new(IsBan: false, IsOff: true, 3),
    ];

    /// <summary>The slots for a bot's heroes that are not in its saved line-up.</summary>
    static readonly byte[] spareBoxes_ = [2, 1, 3, 7, 6, 8, 0, 4, 12, 11, 13, 5, 9, 10, 14];

    /// <summary>The unique ids of all generals who were picked, banned ones included.</summary>
    readonly HashSet<int> taken_ = [];

    /// <summary>From 1; 0 before the first.</summary>
    byte turnNumber_;

    /// <summary>
    /// Valid only while turnNumber_ is between 1 and the length of turns_. Before the first turn
    /// and after the last one the index is out of range, so check HasTurn or the number first.
    /// </summary>
    Turn CurrentTurn => turns_[turnNumber_ - 1];

    /// <summary>How many he may choose in the current turn: no more than his level has slots, and nobody's last hero is banned.</summary>
    int PickLimit(Seat seat) =>
        CurrentTurn.IsBan ? Math.Min(CurrentTurn.Number, Other(seat).Picked - 1)
        : seat.IsOff == CurrentTurn.IsOff ? Math.Min(CurrentTurn.Number,
            server_.Tables.g_player_level_k[seat.Player.State.player_info.level].hero_cnt - seat.Picked)
        : 0;

    /// <summary>
    /// Runs when both players are ready, when the sides have answered, or when time is up. A side
    /// that hasn't answered by then simply loses the rest of its turn.
    /// </summary>
    void NextTurn()
    {
        // Turns in which neither side can do anything are passed over. If both have a single hero
        // when the ban comes, each limit is min(1, 1 - 1) = 0 and the next picking turn starts at
        // once.
        do
        {
            // Cleared before the end is tested, so that once the battle begins RequireTurn refuses
            // late picks and bans before anything reads CurrentTurn, which has no entry by then.
            foreach (var seat in Seats) seat.HasTurn = false;
            if (++turnNumber_ > turns_.Length)
            {
                BeginBattle();
                return;
            }
            foreach (var seat in Seats) seat.HasTurn = PickLimit(seat) > 0;
        }
        while (!Seats.Any(seat => seat.HasTurn));

        foreach (var seat in Seats) Announce(seat);
        DuringTurn(PVPStateNew.TurnSeconds + GraceSeconds, NextTurn);
    }

    /// <summary>
    /// Both sides are told of a picking turn, with the limit of the side that picks, while the ban
    /// goes only to a side that can use it. A bot answers after 1.5 to 3.5 seconds.
    /// </summary>
    void Announce(Seat seat)
    {
        uint end = server_.Now + PVPStateNew.TurnSeconds;
        if (!CurrentTurn.IsBan)
            seat.Player.Push(cs_s_push_type.pvp_bp_pick, new cs_pvp_bp_pick
            {
                isOff = CurrentTurn.IsOff, number = (byte)PickLimit(CurrentTurn.IsOff ? off_ : def_), endTs = end, roomStateMachine = turnNumber_,
            });
        else if (seat.HasTurn)
            seat.Player.Push(cs_s_push_type.pvp_bp_ban, new cs_pvp_bp_ban { number = (byte)PickLimit(seat), endTs = end, roomStateMachine = turnNumber_ });
        if (seat is { HasTurn: true, Player.IsBot: true }) DuringTurn(1.5 + 2 * server_.Random.NextDouble(), () => PlayBotTurn(seat));
    }

    /// <summary>Does the work after a delay, unless the turn has ended by then.</summary>
    void DuringTurn(double seconds, Action work)
    {
        // The number is copied now and compared when the timer fires. If an answer and the time
        // limit both queue NextTurn, the first to run raises turnNumber_ and the second is
        // dropped, so no turn is skipped.
        byte turn = turnNumber_;
        server_.After(seconds, () =>
        {
            if (!isOver_ && turnNumber_ == turn) work();
        });
    }

    static (DuelRoom Room, Seat Seat) RequireTurn(Player player)
    {
        var room = Of(player);
        // The pattern also fails on null, so a player without a room is refused in the same way as
        // one whose duel is over or who has already answered.
        Refusal.Unless(room is { isOver_: false } && room.SeatOf(player).HasTurn, cs_error.pvp_timeout);
        return (room, room.SeatOf(player));
    }

    /// <summary>The next turn starts in its own transaction, so that it reaches the client after the reply to this one.</summary>
    void EndTurnOf(Seat seat)
    {
        seat.HasTurn = false;
        // In a ban turn both sides may still owe an answer, and the first to reply must not cut
        // the other short. In a picking turn the other side has no turn, so this moves on
        // directly.
        if (!Other(seat).HasTurn) DuringTurn(0, NextTurn);
    }

    [HandlesRequest(cs_request_type.pvp_bp_select, MayRefuse = "the turn may be over")]
    static void Pick(Player player, cs_pvp_bp_selectedHeros picks)
    {
        var (room, seat) = RequireTurn(player);
        var model = player.Model();
        Refusal.Unless(!room.CurrentTurn.IsBan && picks.heros.Count <= room.PickLimit(seat), cs_error.pvp_array_invalid);
        // LineUp builds a new object from Boxes at each call. The picks are tried out on this
        // copy, so a refusal halfway leaves the seat as it was.
        var lineUp = seat.LineUp;
        foreach (var pick in picks.heros)
        {
            bool isFree = model.heroStates.GetValueOrDefault(pick.hero) is { } hero && !room.taken_.Contains(hero.unique_id);
            // The range is tested before the slot is read. The slot must be empty in the copy,
            // which also catches two picks of one request that name the same slot.
            Refusal.Unless(isFree && pick.index.index < BattleSetup.Boxes && lineUp.heros[pick.index.index] == 0, cs_error.pvp_array_invalid);
            lineUp.heros[pick.index.index] = pick.hero;
        }
        Refusal.Unless(model.ValidBA(lineUp), cs_error.pvp_array_invalid);

        // Nothing is refused from here on, so the room may now be changed.
        lineUp.heros.CopyTo(seat.Boxes);
        foreach (var pick in picks.heros)
        {
            var hero = model.heroStates[pick.hero]!;
            // Taken by unique_id and not by guid, because the rival's copy of the same general
            // must be blocked too.
            room.taken_.Add(hero.unique_id);
            room.Other(seat).Player.Push(cs_s_push_type.pvp_bp_heroSelecetd, new cs_ba_rivalHero { index = pick.index, hero = Rivalry.Tips(hero) });
        }
        room.EndTurnOf(seat);
    }

    [HandlesRequest(cs_request_type.pvp_bp_ban, MayRefuse = "the turn may be over")]
    static void Ban(Player player, cs_pvp_bp_banedHeros bans)
    {
        var (room, seat) = RequireTurn(player);
        var rival = room.Other(seat);
        // A slot named twice counts as one ban; otherwise it would use up the limit twice.
        var boxes = bans.indexes.Select(i => i.index).Distinct().ToList();
        Refusal.Unless(room.CurrentTurn.IsBan && boxes.Count <= room.PickLimit(seat), cs_error.pvp_array_invalid);
        // ElementAtOrDefault gives 0 for a slot out of range, so it is refused like an empty one.
        Refusal.Unless(boxes.TrueForAll(box => rival.Boxes.ElementAtOrDefault(box) != 0), cs_error.pvp_array_invalid);
        foreach (byte box in boxes)
        {
            // The guid is needed to find the hero's id, so the rival is told before the slot is
            // cleared.
            if (rival.Player.State.heros.Find(h => h.guid == rival.Boxes[box]) is { } hero)
                rival.Player.Push(cs_s_push_type.pvp_bp_heroBaned, new cs_uint16 { value = hero.id });
            // Clearing the slot lowers the rival's Picked, so he can fill the place again later.
            // With 5 slots and 4 picks, one ban leaves 3, and his next limit is min(3, 5 - 3) = 2.
            // The general stays in taken_.
            rival.Boxes[box] = 0;
        }
        room.EndTurnOf(seat);
    }

    [HandlesRequest(cs_request_type.pvp_bp_skip, MayRefuse = "the turn may be over")]
    static void Skip(Player player, cs_pvp_bp_skip skip)
    {
        var (room, seat) = RequireTurn(player);
        // The client sends back the number it got with the announcement. A skip meant for an
        // earlier turn is thus refused and doesn't end the current one.
        Refusal.Unless(skip.roomStateMachine == room.turnNumber_, cs_error.pvp_timeout);
        room.EndTurnOf(seat);
    }

    /// <summary>A bot bans the rival's strongest heroes and picks its own strongest.</summary>
    void PlayBotTurn(Seat seat)
    {
        if (CurrentTurn.IsBan)
        {
            var rival = Other(seat);
            var heroes = rival.Player.Model().heroStates;
            // Empty slots count as power 0 and sort behind the heroes. PickLimit is at most the
            // rival's number of heroes less one, so Take stops before it runs out of filled slots.
            var strongest = Enumerable.Range(0, BattleSetup.Boxes).OrderByDescending(box => heroes.GetValueOrDefault(rival.Boxes[box])?.power ?? 0);
            var bans = strongest.Take(PickLimit(seat)).Select(box => new cs_ba_index { index = (byte)box });
            seat.Player.Request(cs_request_type.pvp_bp_ban, new cs_pvp_bp_banedHeros { indexes = [.. bans] });
        }
        else if (BotPicks(seat) is { Count: > 0 } picks) seat.Player.Request(cs_request_type.pvp_bp_select, new cs_pvp_bp_selectedHeros { heros = picks });
        else EndTurnOf(seat);
    }

    /// <summary>
    /// Goes through the free heroes from the strongest down and keeps each one that leaves the
    /// line-up valid. Only a copy of the line-up is filled; the seat changes when Pick handles the
    /// resulting request. Since PickLimit counts the seat's own slots, it stays the same during the
    /// loop.
    /// </summary>
    List<cs_ba_hero> BotPicks(Seat seat)
    {
        var model = seat.Player.Model();
        var lineUp = seat.LineUp;
        List<cs_ba_hero> picks = [];
        foreach (var hero in model.heroStates.Values.Where(h => !taken_.Contains(h.unique_id)).OrderByDescending(h => h.power))
        {
            if (picks.Count == PickLimit(seat)) break;
            int box = model.BAOffensive?.heros.IndexOf(hero.hero_guid) ?? -1;
            // A hero goes to its slot in the saved line-up if that is free, and otherwise to the
            // first free one in the order of spareBoxes_: with 2 and 1 filled, that is 3.
            if (box < 0 || lineUp.heros[box] != 0) box = spareBoxes_.First(spare => lineUp.heros[spare] == 0);
            lineUp.heros[box] = hero.hero_guid;
            // The hero has to be in place before ValidBA can judge the whole. If it doesn't fit,
            // its slot is emptied again for the next one.
            if (model.ValidBA(lineUp)) picks.Add(new() { index = new() { index = (byte)box }, hero = hero.hero_guid });
            else lineUp.heros[box] = 0;
        }
        return picks;
    }
}
