/*
 * Decides at the end of a logic frame whether the battle is over. checkFinish picks a rule by the
 * setup's win condition and passes it both sides' legion counts; the rule stores the outcome in
 * result_ through endWith, and a true result makes updateFrame call finish. The time left is
 * reduced before this check, so the frame that uses up the time can also end the battle.
 */
namespace Banners;

/// <summary>The end conditions and the winner.</summary>
public sealed partial class BattleField
{
    /// <summary>
    /// Kept once found, so the target's death is still seen after its player has dropped it from
    /// the list.
    /// </summary>
    BattleLegion? winTargetBU_;

    bool isTimeUp => timeLeft <= FP.Number.N0;

    /// <summary>
    /// A legion that died in this frame still counts: the players drop their dead at the start of the next one.
    /// </summary>
    bool checkFinish()
    {
        // Leaving the first battle ends it under any win condition, and result_.type stays as it
        // was.
        if ((E_g_battle_type)info.battle_type is E_g_battle_type.first_battle && isReplayExit) return true;
        int off = offensive.legions.Count, def = defensive.legions.Count;
        return (E_g_battle_win_condition_type)info.win_condition.type switch
        {
            E_g_battle_win_condition_type.kill_target_hero => checkKillTargetHero(off, def),
            E_g_battle_win_condition_type.survive => checkSurvive(off, def),
            E_g_battle_win_condition_type.ultra => isUltraBattleEnd,
            E_g_battle_win_condition_type.cannot_win => off == 0 || isTimeUp,
            E_g_battle_win_condition_type.juezhan => checkJuezhan(off, def),
            E_g_battle_win_condition_type.rich => checkRich(off, def),
            _ => checkKillAll(off, def),
        };
    }

    /// <summary>
    /// Returns true so that "condition &amp;&amp; endWith(...)" records an outcome only when the
    /// condition holds.
    /// </summary>
    bool endWith(cs_battle_result_type type)
    {
        result_.type = type;
        return true;
    }

    bool checkKillAll(int off, int def)
    {
        // With 0 against 0 this is a draw, with 0 against 3 the defenders win; time matters only
        // while both sides stand.
        if (off == 0) return endWith(def == 0 ? cs_battle_result_type.draw : cs_battle_result_type.def_win);
        if (def == 0) return endWith(cs_battle_result_type.off_win);
        return isTimeUp && endWith(cs_battle_result_type.draw);
    }

    /// <summary>Without such a legion, only the legion counts and the time decide.</summary>
    bool checkKillTargetHero(int off, int def)
    {
        winTargetBU_ ??= getLocalPlayer(false).legions.Find(l => l.info.template_id == info.win_condition.value);
        // Tested before the attackers' losses: if the target and the last attacker fall in the
        // same frame, the attackers win.
        if (def == 0 || winTargetBU_ is { isDead: true }) return endWith(cs_battle_result_type.off_win);
        return (off == 0 || isTimeUp) && endWith(cs_battle_result_type.def_win);
    }

    bool checkSurvive(int off, int def)
    {
        // Comes first, so a mutual wipe-out counts for the defenders.
        if (off == 0) return endWith(cs_battle_result_type.def_win);
        return (def == 0 || isTimeUp) && endWith(cs_battle_result_type.off_win);
    }

    bool checkJuezhan(int off, int def)
    {
        // Differs from checkKillAll only in a mutual wipe-out, which gives defeated instead of
        // draw.
        if (off == 0) return endWith(def == 0 ? cs_battle_result_type.defeated : cs_battle_result_type.def_win);
        if (def == 0) return endWith(cs_battle_result_type.off_win);
        return isTimeUp && endWith(cs_battle_result_type.draw);
    }

    /// <summary>The side with more hit points left wins; a tie is decided at random.</summary>
    bool checkRich(int off, int def)
    {
        if (off == 0 && def > 0) return endWith(cs_battle_result_type.def_win);
        if (off > 0 && def == 0) return endWith(cs_battle_result_type.off_win);
        // Here both sides stand or both are empty. Two empty sides go on even with time left, and
        // tie at 0 to 0.
        if (off > 0 && !isTimeUp) return false;
        // Every path from here ends the battle, so a later frame does not append the survivors
        // again.
        generateRemainHPInfo();
        FP.Number offHp = getResidueHP(result_.remainInfo_off), defHp = getResidueHP(result_.remainInfo_def);
        bool isOffWin = offHp == defHp ? rnPool.range(0, 100) < 50 : offHp > defHp;
        return endWith(isOffWin ? cs_battle_result_type.off_win : cs_battle_result_type.def_win);
    }

    /// <summary>Appends the survivors of both sides to the result.</summary>
    void generateRemainHPInfo()
    {
        generateRemainHPInfo(true);
        generateRemainHPInfo(false);
    }

    void generateRemainHPInfo(bool isOff)
    {
        var remain = isOff ? result_.remainInfo_off : result_.remainInfo_def;
        foreach (var legion in getOffPlayer(isOff).legions)
        {
            // A legion that died in this frame is still in the list.
            if (legion.isDead) continue;
            remain.Add(new cs_battle_legion_remainInfo
            {
                line = legion.info.line,
                line_row = legion.info.line_row,
                fp_currentHeroHP = legion.hp.raw,
                fp_currentHeroFury = legion.currentFury.raw,
            });
        }
    }

    static FP.Number getResidueHP(List<cs_battle_legion_remainInfo> remain)
    {
        var sum = FP.Number.N0;
        // Rebuilds the fixed-point value from its stored raw form; an empty list sums to zero.
        foreach (var legion in remain) sum += new FP.Number(legion.fp_currentHeroHP);
        return sum;
    }
}
