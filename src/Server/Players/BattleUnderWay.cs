namespace Banners.Server;

/// <summary>
/// The battle that a player has begun and not yet reported: the server knows the set-up that it has sent, so it can fight
/// the battle again with the reported orders and see whether they lead to the reported result.
/// </summary>
sealed class BattleUnderWay
{
    public E_g_battle_type Type;

    /// <summary>What the battle is about, in the numbers of its mode: stage and index of a story battle.</summary>
    public uint Subject, Part;

    public byte[] Setup = [];

    /// <summary>Takes the place of a battle that was never reported.</summary>
    public static cs_battle_field_info Begin(Player player, cs_battle_field_info setup, uint subject, uint part = 0)
    {
        var battle = player.Data.Feature<BattleUnderWay>();
        (battle.Type, battle.Subject, battle.Part, battle.Setup) = ((E_g_battle_type)setup.battle_type, subject, part, [.. StateChanges.Bytes(setup)]);
        return setup;
    }

    /// <summary>Each battle can be reported once; none of that kind is refused.</summary>
    public static (cs_battle_field_info Setup, uint Subject, uint Part) End(Player player, E_g_battle_type type)
    {
        var battle = player.Data.Feature<BattleUnderWay>();
        Refusal.If(battle.Setup.Length == 0 || battle.Type != type);
        var setup = new cs_battle_field_info();
        setup.deserialize(new RecordReader(battle.Setup, 0, battle.Setup.Length));
        battle.Setup = [];
        return (setup, battle.Subject, battle.Part);
    }
}
