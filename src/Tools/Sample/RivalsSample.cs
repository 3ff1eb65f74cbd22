using Banners.Server;

namespace Banners.Tools;

/// <summary>Starting states of the PvP modes for screenshots, tests and the route.</summary>
public static class RivalsSample
{
    /// <summary>Of the first treasure he holds one of each fragment but the last.</summary>
    public static void LackOnePiece(Player player)
    {
        var rob = player.Model().robState;
        var pieces = rob.g_treasurePiece[rob.list_show[0]];
        foreach (var piece in pieces) player.PayItem(piece.id, player.CountOf(piece.id));
        foreach (var piece in pieces.SkipLast(1)) player.ReceiveItem(piece.id, 1);
    }

    /// <summary>The fragment that <see cref="LackOnePiece"/> leaves out.</summary>
    public static cs_rob_piece MissingPiece(PlayerState model)
    {
        var treasure = model.robState.list_show[0];
        return new() { magicWeaponId = treasure, pieceIndex = (byte)model.robState.g_treasurePiece[treasure].Count };
    }

    /// <summary>An hour before the next Thursday's bets close. Waits for the server, which first fights all rounds that were skipped.</summary>
    public static void SkipToQuarterFinals(Playtest game)
    {
        game.SkipTo(hour: 23, DayOfWeek.Thursday);
        RivalBattles.WaitLong(game,
            () => game.FromServer(player => RichManPK.Of(player.Server) is { Began.DayOfWeek: DayOfWeek.Thursday, NextClash.circle: 2 }),
            "the pairing of the quarter-finals");
    }

    /// <summary>A member of a camp enters battlefield 1 with full force, and fights its first battle without casting.</summary>
    public static void FightInCampWar(Player player)
    {
        player.Request(cs_request_type.jueZhan_participate, new cs_uint8_double { value1 = 1, value2 = 1 });
        var order = new cs_jueZhan_battle_start { isFully = true, battleArray = player.Model().BAOffensive! };
        player.Request(cs_request_type.jueZhan_battle_result,
            Fight(player, player.Request<cs_jueZhan_battle_info>(cs_request_type.jueZhan_battle_start, order).info));
    }

    /// <summary>The result that a client reports when its player gives no order.</summary>
    public static cs_battle_result Fight(Player player, cs_battle_field_info setup)
    {
        var battle = player.Server.Tables.NewBattle();
        battle.Initialize(setup);
        return HeadlessBattle.run(battle)!;
    }
}
