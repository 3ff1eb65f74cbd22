/*
 * Registers the script functions that change a legion's stats, give and remove its buffs and
 * debuffs, and put it into states such as stun, provoke, dance and ambush. seRegAPIS calls
 * regLegionStates once the battle sets up its script API; a later script call goes through a
 * wrapper that turns argument 1 into a legion, checks it, and only then runs the lambda. A wrapper
 * that finds no usable legion logs and returns its defaults. Script callbacks are held by
 * reference, so each path here either hands the callback to a legion or releases it.
 */
using Banners.FPLua;
using static Banners.BattleLegion;

namespace Banners;

/// <summary>Script functions for stats, buffs and debuffs, and for what can be done to a legion.</summary>
public sealed partial class BattleField
{
    void regLegionStates()
    {
        regLegionAPI("bl_setStatMod", (L, bl) => { bl.setStatMod((StatID)L.ToInteger(2), L.ToNumber(3), L.ToNumber(4), L.ToString(5)); return 0; });
        regLegionAPI("bl_resetStatMod", (L, bl) =>
        {
            // The name is argument 2, read by get_name, so the stat and the two numbers start at
            // argument 3. An empty name is logged and nothing is reset.
            if (get_name(L, bl, "bl_resetStatMod name is null or empty!") is { } name)
                bl.resetStatMod(name, (StatID)L.ToInteger(3), L.ToNumber(4), L.ToNumber(5));
            return 0;
        });

        // The default false has the same type as the normal result, so a script gets one boolean
        // whether the legion was missing, dead, refused the state or took it.
        regLivingAPI("bl_addBuff", (L, bl) => ret(L, addBattleState(L, bl, "bl_addBuff", true)), false);
        regLivingAPI("bl_addDebuff", (L, bl) => ret(L, addBattleState(L, bl, "bl_addDebuff", false)), false);
        regStateAPI("bl_setBuffStatMod", "Set buff stat mod name is Empty!",
            (L, bl, name) => bl.setBattleStateStatMod(name, true, (StatID)L.ToInteger(3), L.ToNumber(4)));
        regStateAPI("bl_setDebuffStatMod", "Set debuff stat mod name is Empty!",
            (L, bl, name) => bl.setBattleStateStatMod(name, false, (StatID)L.ToInteger(3), L.ToNumber(4)));
        regStateAPI("bl_resetBuffLifeTime", "bl_resetBuffLifeTime name is Empty!", (L, bl, name) => bl.resetBattleStateLifeTime(name, true, L.ToNumber(3)));
        regStateAPI("bl_resetDebuffLifeTime", "bl_resetDebuffLifeTime name is Empty!",
            (L, bl, name) => bl.resetBattleStateLifeTime(name, false, L.ToNumber(3)));
        regStateAPI("bl_removeBuff", "Remove buff name is Empty!", (_, bl, name) => bl.removeBattleState(name, true));
        regStateAPI("bl_removeDebuff", "Remove debuff name is Empty!", (_, bl, name) => bl.removeBattleState(name, false));
        regLivingAPI("bl_removeBuffs", (_, bl) => { bl.removeBattleStates(true); return 0; });
        // Debuffs, stun and the lock on the active skill are kept separately, so each needs its
        // own call. The last call triggers StopActiveSkillClosed even if the skill was not locked.
        regLivingAPI("bl_removeHarmfulStates", (_, bl) =>
        {
            bl.removeBattleStates(false);
            bl.recoverFromStun();
            bl.removeActiveSkillClosedTimer();
            return 0;
        });
        regLivingAPI("bl_buffsStatModForeach", (L, bl) =>
        {
            // A missing callback ends the call quietly, without a log entry. Otherwise the
            // callback serves only this iteration and is released straight after it.
            if (get_func(L, 2) is not { } func) return 0;
            bl.battleStatesStatModForeach(true, func);
            func.unref();
            return 0;
        });

        regLegionAPI("bl_stun", bl_stun);
        seRegAPI("bl_provoke", L =>
        {
            // Argument 1 is the provoker and argument 2 the legion that changes state. Both must
            // exist, but neither is checked for being alive here.
            if (get_legion(L, 1) is not { } provoker || get_legion(L, 2) is not { } provokee) return fail(L, "bl_provoke");
            provokee.switchState(State.Provoked, new SwitchState_Provoked(provoker, L.ToNumber(3)), false);
            return 0;
        });
        // Two leading strings select the overload that takes its own error text, so the log shows
        // the bare name without the "BattleError " prefix.
        regLegionAPI("bl_dance", "bl_dance",
            (L, bl) => retUsed(L, get_func(L, 3), func => bl.switchState(State.Dance, new SwitchState_Dance(L.ToNumber(2), func), false)), false);
        regLegionAPI("bl_ambush", "bl_ambush", (L, bl) => retUsed(L, get_func(L, 3), func => bl.ambush_enter(L.ToNumber(2), func)), false);
        // The line is argument 2 and the flag argument 1. get_line logs an unknown line, and the
        // call is then skipped.
        seRegAPI("bl_seeThrough", L => { get_line(L, 2)?.seeThrough(L.ToBoolean(1)); return 0; });
    }

    /// <summary>Registers a script function that needs a living legion.</summary>
    void regLivingAPI(string name, LegionApi f, params ScriptArg[] defaults) =>
        seRegAPI(name, L => get_legion(L, 1) is { isDead: false } bl ? f(L, bl) : fail(L, name + ": bl is invalid.", defaults));

    /// <summary>A function for the states that carry the name given as its second argument.</summary>
    void regStateAPI(string name, string emptyName, Action<IScriptState, BattleLegion, string> act) =>
        regLivingAPI(name, (L, bl) =>
        {
            // Only the name is consumed here; act reads its further values from argument 3 on. No
            // results are pushed, with or without a name.
            if (get_name(L, bl, emptyName) is { } state) act(L, bl, state);
            return 0;
        });

    /// <summary>The second argument; if it is empty, logs the error and returns null.</summary>
    static string? get_name(IScriptState L, BattleLegion bl, string emptyName)
    {
        // The pattern fails for null as well as for an empty string, so callers need to test only
        // for null.
        if (L.ToString(2) is { Length: > 0 } name) return name;
        BattleDebug.error(emptyName);
        BattleDebug.error("Hero id is:" + bl.info.template_id);
        return null;
    }

    /// <summary>Returns whether the legion accepted the order and its callback; a refused callback is released.</summary>
    static int retUsed(IScriptState L, ScriptFunc? func, Func<ScriptFunc?, bool> order)
    {
        // The order runs first because only its answer tells who owns the callback. An order that
        // returns false must not have kept it, since it is released next.
        bool isTaken = order(func);
        if (!isTaken) func?.unref();
        return ret(L, isTaken);
    }

    /// <summary>
    /// Builds a state from arguments 2 to 14 and offers it to the legion. The result tells whether
    /// the legion accepted it; name is used only in log messages.
    /// </summary>
    bool addBattleState(IScriptState L, BattleLegion bl, string name, bool isBenefic)
    {
        int id = L.ToInteger(2), stat = L.ToInteger(7);
        // This check comes before get_func, so an early return leaves no callback to release.
        if (id > (int)BattleStateID.yun)
        {
            BattleDebug.error($"{name}: battleStateId is invalid. {id}");
            return false;
        }
        // A bad stat does not reject the state: it is logged and replaced by StatID.Max, and the
        // state is still added with its effect, tag and callback.
        if (stat is < 0 or > (int)StatID.Max)
        {
            BattleDebug.error($"{name}: there is no stat {stat}.");
            stat = (int)StatID.Max;
        }
        var state = new BattleState
        {
            battleStateId = (BattleStateID)id,
            textKey = L.ToString(3),
            rarity = (byte)L.ToInteger(4),
            name = L.ToString(5),
            lifeTime = L.ToNumber(6),
            statId = (StatID)stat,
            statMod = L.ToNumber(8),
            tag = L.ToString(9),
            onRemoved = get_func(L, 10),
            vfx_name = L.ToString(11),
            vfx_fixDir = L.ToBoolean(12),
            vfx_target = L.ToString(13),
            vfx_height = L.ToString(14),
            isBenefic = isBenefic,
        };
        // An accepted state keeps its onRemoved callback. A refused one is dropped, so its
        // callback has to be released here.
        if (bl.addBattleState(state)) return true;
        ScriptFunc.unref(ref state.onRemoved);
        return false;
    }

    int bl_stun(IScriptState L, BattleLegion bl)
    {
        // Registered through regLegionAPI, which lets dead legions pass, so the check for death is
        // made here.
        if (bl.isDead) return fail(L, "BattleError bl_stun");
        var time = L.ToNumber(2);
        string hero = get_text(L, 3), soldier = get_text(L, 4);
        // Effects follow only a successful switch, so a refused stun shows nothing. A legion
        // without a show layer is still stunned, just without effects.
        if (!bl.switchState(State.Stun, new SwitchState_Stun(time), L.ToBoolean(5)) || bl.showLayer is not { } show) return 0;
        float height = (float)bl.height;
        foreach (var cluster in show.clusters)
        {
            string effect = cluster.isHero ? hero : soldier;
            // get_text turns a missing name into an empty one, which means no effect for that kind
            // of cluster. At a legion height of 2, the hero's effect sits at 2.5 and a soldier's
            // at 2.25.
            if (effect != "") cluster.addVFX(effect, (float)time, height + (cluster.isHero ? 0.5f : 0.25f), true);
        }
        return 0;
    }
}
