namespace Banners.Server;

/// <summary>
/// The battle of a duel. Both clients simulate it in lockstep; the room relays their orders and answers, and notes every order that was
/// accepted. When the first client has finished, no further order can take effect, so the server's own run gives the verdict.
/// </summary>
sealed partial class DuelRoom
{
    /// <summary>Far longer than a battle with all its skill cutscenes.</summary>
    const double MaxBattleSeconds = 1200;

    /// <summary>The simulation ignores orders long before this; it only bounds the memory.</summary>
    const int MaxOrders = 1000;

    cs_battle_field_info? setup_;
    DuelBotCommander? commander_;

    /// <summary>A side without heroes has lost without a battle.</summary>
    void BeginBattle()
    {
        if (Seats.Any(seat => seat.Picked == 0))
        {
            End(winner: Seats.FirstOrDefault(seat => seat.Picked > 0), cs_s_push_type.pvp_finish);
            return;
        }
        setup_ = BattleSetup.Make(Rivalry.Field(server_, E_g_global_var.pvp_battle_id), E_g_battle_type.pvp, server_.Random);
        setup_.off_player = BattleSetup.PlayerSide(off_.Player.Model(), off_.LineUp);
        setup_.def_player = BattleSetup.PlayerSide(def_.Player.Model(), def_.LineUp);
        foreach (var seat in Seats)
        {
            var own = new cs_battle_rtspvp_info { bf_info = StateChanges.Copy(setup_) };
            own.bf_info.isPlayerOff = seat.IsOff;
            seat.Player.Push(cs_s_push_type.pvp_bp_finish, own);
            if (!seat.Player.IsBot) continue;
            commander_ = new(server_, own, seat.Orders, Other(seat).Orders);
            server_.Client.Coroutines.Start(Command(seat, commander_));
        }
        server_.After(MaxBattleSeconds, Decide);
    }

    IEnumerator<Wait> Command(Seat bot, DuelBotCommander commander)
    {
        while (!isOver_)
        {
            yield return Wait.Frame;
            if (bot.Proposed is null && commander.Step() is { } order) server_.Do(() => Propose(bot.Player, order));
        }
    }

    static DuelRoom? RoomInBattle(Player player) => Of(player) is { isOver_: false, setup_: not null } room ? room : null;

    [HandlesPush(cs_c_push_type.pvp_battle_newInput)]
    static void Propose(Player player, cs_battle_input_log order)
    {
        if (RoomInBattle(player) is not { } room || room.SeatOf(player) is not { Proposed: null, Orders.Count: < MaxOrders } seat) return;
        seat.Proposed = order;
        var rival = room.Other(seat).Player;
        if (rival.IsBot) Accept(rival);
        else rival.Push(cs_s_push_type.pvp_battle_newInput, order);
    }

    [HandlesPush(cs_c_push_type.pvp_battle_inputAccept)]
    static void Accept(Player player) => RoomInBattle(player)?.Answer(player, isAccepted: true);

    [HandlesPush(cs_c_push_type.pvp_battle_inputDecline)]
    static void Decline(Player player) => RoomInBattle(player)?.Answer(player, isAccepted: false);

    void Answer(Player answerer, bool isAccepted)
    {
        var proposer = Other(SeatOf(answerer));
        if (proposer.Proposed is not { } order) return;
        proposer.Proposed = null;
        proposer.Player.Push(isAccepted ? cs_s_push_type.pvp_battle_inputAccept : cs_s_push_type.pvp_battle_inputDecline);
        if (!isAccepted)
        {
            commander_?.Declined();
            return;
        }
        proposer.Orders.Add(order);
        commander_?.Accepted(order, isOwn: proposer.Player.IsBot);
    }

    [HandlesPush(cs_c_push_type.pvp_battle_finished)]
    static void Finished(Player player) => RoomInBattle(player)?.Decide();

    void Decide()
    {
        if (isOver_) return;
        foreach (var seat in Seats) seat.Player.Push(cs_s_push_type.pvp_battle_finished);
        var result = server_.Tables.Replay(new()
        {
            bf_info = setup_!, off_input_logs = new() { logs = off_.Orders }, def_input_logs = new() { logs = def_.Orders },
        });
        End(result?.type switch { cs_battle_result_type.off_win => off_, cs_battle_result_type.def_win => def_, _ => null }, cs_s_push_type.pvp_battle_result);
    }
}
