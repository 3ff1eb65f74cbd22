/*
 * Changes hit points and fury and leads a legion from the fatal blow to its removal. takeDamage
 * lowers hp_, and the blow that brings it to zero calls beginDying, which sets dieDelaying and
 * tells scripts, battle and HUD. The legion keeps its display until checkDie runs doDie, which
 * releases the script functions, drops the targets and destroys the visuals. Amounts and
 * percentages for the screen go through the showLayer methods, which show or cache them.
 */
using System.Globalization;

namespace Banners;

/// <summary>
/// Hit points, fury and death. Scripts compute the amounts. At 0 hit points a legion counts as dead at once; its death is processed later in the frame, or
/// after the cutscene of the skill that killed it.
/// </summary>
public sealed partial class BattleLegion
{
    /// <summary>
    /// The gain per hit taken is a flat amount, whatever the damage; the gain per attack is
    /// multiplied by the stat atk_fury.
    /// </summary>
    FP.Number hp_, fury_up_per_damaged_, fury_up_per_timer_, fury_up_per_atk_;
    ScriptFunc? normalAttackDamageFunc_;
    /// <summary>
    /// Null when the killer is no legion; used only to let the killer speak.
    /// </summary>
    BattleLegion? killer_;

    static FP.Number minFury => FP.Number.N0;
    public static FP.Number maxFury => FP.Number.N100;

    /// <summary>
    /// Can be negative, because takeDamage does not stop at 0.
    /// </summary>
    public FP.Number hp => hp_;
    public FP.Number currentFury { get; private set; }
    public bool furyIsMax => currentFury >= maxFury;

    /// <summary>Dead, but the death is not processed yet.</summary>
    public bool dieDelaying { get; private set; }

    /// <summary>For display: 0 to 1.</summary>
    public float getCurrentHpPercent() => fraction(hp_, getStat(StatID.hp_max));
    public float getCurrentFuryPercent() => fraction(currentFury, maxFury);

    /// <summary>
    /// The clamp hides overkill: 30 hit points less 50 damage leaves -20, which is shown as 0.
    /// </summary>
    static float fraction(FP.Number value, FP.Number max) => Math.Clamp((float)value / (float)max, 0, 1);

    /// <summary>
    /// The legion takes over the function and releases the former one. With null, attacks keep
    /// their rhythm and events but call no damage function.
    /// </summary>
    public void setNormalAttackDamageFunc(ScriptFunc? f)
    {
        ScriptFunc.unref(ref normalAttackDamageFunc_);
        normalAttackDamageFunc_ = f;
    }

    public void takeDamage(BattleObject? attacker, FP.Number dmg, bool isCritical, int textType)
    {
        // Further hits on a dead legion have no effect, so they bring neither fury nor events.
        if (isDead || dmg <= FP.Number.N0) return;
        hp_ -= dmg;
        updateFury(fury_up_per_damaged_);
        triggerEvent(BattleField.EventType.Damage, attacker, dmg);
        battle.onDamageEvent(attacker, this, dmg);
        // A script reacting to the events above may strike again and start the dying in a nested
        // call; the flag keeps Death and Kill from being fired twice.
        if (isDead && !dieDelaying) beginDying(attacker);
        showLayerTakeDamage(textType, amountText(dmg), getCurrentHpPercent(), player.getHpPercent(), isCritical);
    }

    void beginDying(BattleObject? killer)
    {
        // Set before any script runs, so that nested calls see the death as already begun.
        dieDelaying = true;
        killer_ = killer as BattleLegion;
        // Must happen now, because doDie only releases this callback without calling it.
        if (state is State.Dance) triggerDanceEndCB();
        triggerEvent(BattleField.EventType.Death, killer);
        killer?.triggerEvent(BattleField.EventType.Kill, this);
        battle.onKillEvent(killer, this);
        battle.display.hud.legionDie(this);
    }

    public void evadeDamage(BattleObject? attacker)
    {
        if (battle.needCache) battle.cacheHUDEvade(this);
        else battle.display.hud.CreateCanvasEvade(this);
        triggerEvent(BattleField.EventType.EvadeDamag, attacker);
    }

    /// <summary>Events, floating texts and statistics report the full amount, including overheal.</summary>
    public void takeHeal(BattleLegion srcBl, FP.Number heal, int textType, bool isCritical)
    {
        var max = getStat(StatID.hp_max);
        if (isDead || max <= hp_) return;
        // With a maximum of 100, a heal of 30 at 90 stops at 100, while the text and the event say
        // 30. At full hit points the method has already returned and reports nothing.
        hp_ = FP.Math.min(hp_ + heal, max);
        showLayerTakeHeal(textType, amountText(heal), getCurrentHpPercent(), player.getHpPercent(), isCritical);
        triggerEvent(BattleField.EventType.Heal, heal);
        battle.onHealEvent(srcBl, heal);
    }

    /// <summary>
    /// An amount between 0 and 1 is shown as 1, so that a small hit never reads as 0.
    /// </summary>
    static string amountText(FP.Number amount) =>
        amount > FP.Number.N0 && amount < FP.Number.N1 ? "1" : ((int)amount).ToString(CultureInfo.InvariantCulture);

    public void addFury(FP.Number add) => updateFury(add);

    public void normalAttackAddFury() => updateFury(fury_up_per_atk_ * getStat(StatID.atk_fury));

    /// <summary>
    /// Accepts negative amounts too. The HUD is refreshed only on a real change: 95 plus 10 gives
    /// 100 and a refresh, a further 10 gives neither.
    /// </summary>
    public void updateFury(FP.Number add)
    {
        var before = currentFury;
        currentFury = FP.Number.clamp(before + add, minFury, maxFury);
        if (currentFury != before) refreshFury(getCurrentFuryPercent());
    }

    /// <summary>Completes a death, if there is one to complete.</summary>
    public void checkDie()
    {
        if (!dieDelaying) return;
        doDie();
        // Cleared last, so scripts called during doDie still find the death in progress.
        dieDelaying = false;
    }

    void doDie()
    {
        initFunc_legion_ = null;
        skillInitFuncs_ = [];
        ScriptFunc.unref(ref normalAttackDamageFunc_);
        battleStatesFuncUnref();
        ScriptFunc.unref(ref ambushCB_);
        ScriptFunc.unref(ref danceEndCB_);
        ScriptFunc.unref(ref activeSkillShowLayerFunc_);
        // Takes a melee legion off its enemy's list of interceptors and tells a living enemy that
        // the attack is over.
        cancelAttackTarget();
        healTarget = null;
        destroy();
        battle.display.audio.play2D(player.isLocal ? "battle_die_Mine" : "battle_die_Enemy");
        showLayer?.startDie();
        killer_?.hudLayer?.talk(TalkMoment.Kill);
        hudLayer?.talk(TalkMoment.Killed);
        // Comes last, since the death animation and the talk above need the layers that this sets
        // to null.
        destroyRenderLayer();
    }
}
