namespace Banners.Server;

/// <summary>
/// A battle that has been started but not reported. The server keeps its setup, so that it can verify the reported result by replaying the reported orders.
/// </summary>
sealed class BattleUnderWay
{
    /// <summary>
    /// A client whose link broke in a battle reports its result this soon after the next login. Without a report the battle has been given up.
    /// </summary>
    public const int SecondsToReport = 15;

    public E_g_battle_type Type;

    /// <summary>Mode-specific identifiers, such as the stage and index of a story battle.</summary>
    public uint Subject, Part;

    public byte[] Setup = [];

    /// <summary>The last report that was accepted, and its answer.</summary>
    public byte[] Report = [], Answer = [];

    /// <summary>The player has logged in since that report, so its answer may have been lost.</summary>
    public bool MayRepeat;

    [On(PlayerEvent.Login)]
    static void AllowRepetition(Player player)
    {
        if (!player.IsBot) player.Data.Feature<BattleUnderWay>().MayRepeat = true;
    }

    /// <summary>The setup of a table battle with the player's line-up as the attacker. An invalid line-up is refused.</summary>
    /// <param name="guest">The id of a hero who is lent for the battle, and whom the caller adds.</param>
    public static cs_battle_field_info Attack(Player player, g_battle battle, E_g_battle_type type, cs_ba lineUp, ushort guest = 0)
    {
        var model = player.Model();
        Refusal.Unless(lineUp.type is cs_ba_type.offensive && lineUp.heros.Count == BattleSetup.Boxes && model.ValidBA(lineUp));
        var setup = BattleSetup.Make(battle, type, player.Server.Random);
        setup.off_player = BattleSetup.PlayerSide(model, lineUp, guest);
        return setup;
    }

    /// <summary>Replaces any battle that was never reported.</summary>
    public static cs_battle_field_info Begin(Player player, cs_battle_field_info setup, uint subject, uint part = 0)
    {
        var battle = player.Data.Feature<BattleUnderWay>();
        battle.Type = (E_g_battle_type)setup.battle_type;
        battle.Subject = subject;
        battle.Part = part;
        battle.Setup = setup.ToBytes();
        return setup;
    }

    /// <summary>
    /// Ends the battle and fights it again with the reported orders. A report whose outcome or stars differ is refused.
    /// Scores and survivors must be read from the returned result, never from the report.
    /// </summary>
    public static VerifiedBattle Verify(Player player, cs_battle_result reported, params E_g_battle_type[] types)
    {
        var (setup, subject, part) = End(player, types);
        var replay = HeadlessBattle.replayOf(setup, reported);
        var result = player.Server.Tables.Replay(replay);
        Refusal.Unless(result is not null && result.type == reported.type && result.star == reported.star);
        return new(result, replay, subject, part);
    }

    /// <summary>
    /// Handles a report. A client that lost its link before the answer reports the battle again after the next login, and gets the same answer: it has not
    /// shown the rewards yet.
    /// </summary>
    public static IRecord? Accept(Player player, IRecord reported, Type answerType, Func<IRecord?> handle)
    {
        var battle = player.Data.Feature<BattleUnderWay>();
        byte[] report = reported.ToBytes();
        if (battle is { MayRepeat: true, Setup: [] } && report.AsSpan().SequenceEqual(battle.Report))
        {
            battle.MayRepeat = false;
            if (battle.Answer.Length == 0) return null;
            var known = Records.Create(answerType);
            known.deserialize(new RecordReader(battle.Answer, 0, battle.Answer.Length));
            return known;
        }
        var answer = handle();
        battle.Report = report;
        battle.MayRepeat = false;
        battle.Answer = answer?.ToBytes() ?? [];
        return answer;
    }

    /// <summary>Ends the battle without a result, as when the player quits. Refused unless one of these types is under way.</summary>
    public static (cs_battle_field_info Setup, uint Subject, uint Part) End(Player player, params E_g_battle_type[] types)
    {
        var battle = player.Data.Feature<BattleUnderWay>();
        Refusal.If(battle.Setup.Length == 0 || !types.Contains(battle.Type));
        var setup = new cs_battle_field_info();
        setup.deserialize(new RecordReader(battle.Setup, 0, battle.Setup.Length));
        battle.Setup = [];
        return (setup, battle.Subject, battle.Part);
    }
}

/// <param name="Result">What the server's own run gave.</param>
/// <param name="Replay">The setup with the orders, ready for <see cref="BattleRecords.Save"/>.</param>
sealed record VerifiedBattle(cs_battle_result Result, cs_battle_replay_info Replay, uint Subject, uint Part)
{
    public bool IsWon => Result.type is cs_battle_result_type.off_win;
}
