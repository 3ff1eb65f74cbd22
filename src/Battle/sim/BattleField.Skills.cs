namespace Banners;

/// <summary>Who casts an active skill: at most one legion in a logic frame.</summary>
public sealed partial class BattleField
{
    /// <summary>True while the logic of an active skill runs.</summary>
    public bool isCastingActiveSkill { get; internal set; }

    /// <summary>If the simulation casts a skill itself, the players' orders wait for a later frame.</summary>
    void updateFrame_tryCastActiveSkill()
    {
        if (autoCastActiveSkill_off_ && tryCast(offensive) || autoCastActiveSkill_def_ && tryCast(defensive)) return;
        if (offensive.consumeFrameInput() is { } offInput) performInput(offInput, offensive);
        else if (defensive.consumeFrameInput() is { } defInput) performInput(defInput, defensive);
    }

    static bool tryCast(BattlePlayer player)
    {
        for (int i = 0; i < player.legions.Count; i++)
            if (tryCast(player.legions[i])) return true;
        return false;
    }

    static bool tryCast(BattleLegion legion)
    {
        if (!legion.isReadyToCast) return false;
        List<BattleLegion> targets = [];
        return legion.canCastActiveSkill(targets) && legion.castActiveSkill(targets);
    }

    /// <summary>
    /// Executes one player order. It is logged first, so an order that casts nothing stays in the log. A legion obeys only its own player: a peer's order for a
    /// local legion is dropped on both devices.
    /// </summary>
    bool performInput(cs_battle_input input, BattlePlayer from)
    {
        var bo = findObject(input.legionGuid);
        if (bo is not BattleLegion legion)
        {
            BattleDebug.error(bo is null ? "performInput: bo is null!" : "performInput: bl is null!");
            return false;
        }
        return legion.player == from && from.logFrameInput(input) && tryCast(legion);
    }

    /// <summary>The skill's cutscene has ended: deferred visuals appear, and the legions that it killed fall.</summary>
    public void activeSkillFinished()
    {
        playAllCaches();
        for (int i = 0; i < legions_.Count; i++) legions_[i].checkDie();
    }
}
