namespace Banners;

/// <summary>
/// The active skill. Its logic runs in one frame, through the listeners of the skill's script; its cutscene follows over seconds while the battle is paused.
/// </summary>
public sealed partial class BattleLegion
{
    const string ClosedIcon = "fy";

    ScriptFunc? activeSkillShowLayerFunc_;

    /// <summary>The index of the active skill in the record's list: the first that selects targets; -1 for none.</summary>
    public int activeSkillIndex { get; }

    public cs_battle_skill? activeSkill => activeSkillIndex < 0 ? null : info.skills[activeSkillIndex];
    public bool isOwnActiveSkill => activeSkillIndex >= 0;

    /// <summary>Seconds for which the skill stays disabled.</summary>
    public FP.Number activeSkillClosedTimer { get; private set; }

    /// <summary>All conditions for a cast, except targets.</summary>
    internal bool isReadyToCast => !isDead && isOwnActiveSkill && furyIsMax && activeSkillClosedTimer <= FP.Number.N0;

    /// <summary>Appends the skill's targets. Selecting may draw random numbers, so it belongs to the logic frame.</summary>
    public bool canCastActiveSkill(List<BattleLegion>? targets)
    {
        if (!isReadyToCast) return false;
        var found = getActiveSkillTargets();
        targets?.AddRange(found);
        return found.Count > 0;
    }

    public bool castActiveSkill(List<BattleLegion> targets)
    {
        if (targets.Count == 0)
        {
            BattleDebug.error("Active skill targets count is 0!!!");
            return false;
        }
        LegionSort(targets);
        castActiveSkill_logicLayer(targets);
        castActiveSkill_showLayer(targets);
        return true;
    }

    void castActiveSkill_logicLayer(List<BattleLegion> targets)
    {
        currentFury = FP.Number.N0;
        refreshFury(getCurrentFuryPercent());
        if (BattleDebug.isDebug) logCast(targets);
        battle.isCastingActiveSkill = true;
        triggerEvent(BattleField.EventType.CastActiveSkill, getActiveSkillParameters(targets));
        battle.endCasting();
        BattleDebug.log("castActiveSkill_logicLayer end");
    }

    void castActiveSkill_showLayer(List<BattleLegion> targets)
    {
        hudLayer?.talk(TalkMoment.Cast);
        battle.display.dialog.setParameters(this, targets);
        battle.display.dialog.setActiveSkillEndFunc(battle.activeSkillFinished);
        activeSkillShowLayerFunc_?.call_n(getActiveSkillParameters(targets));
    }

    /// <summary>The caster, whether the skill aims at one target, and the targets.</summary>
    ScriptArg[] getActiveSkillParameters(List<BattleLegion> targets) => [this, isOneTargetSkill, .. targets.Select(t => (ScriptArg)t)];

    void logCast(List<BattleLegion> targets)
    {
        BattleDebug.log($"castActiveSkill_logicLayer begin; heroId is {info.template_id}; isOffensive: {player.isOffensive}");
        foreach (var target in targets)
        {
            BattleDebug.log($"target id is {target.info.template_id}; isDead: {target.isDead}; isDestroy: {target.isDestroyed}");
            if (target.isDead || target.isDestroyed) BattleDebug.error("Target is invalid!!!");
        }
    }

    public void setActiveSkillShowLayerFunc(ScriptFunc? f)
    {
        ScriptFunc.unref(ref activeSkillShowLayerFunc_);
        activeSkillShowLayerFunc_ = f;
    }

    /// <summary>Disables the skill for t seconds, unless it is already disabled for longer.</summary>
    public void setActiveSkillClosedTimer(FP.Number t)
    {
        if (activeSkillClosedTimer >= t) return;
        triggerEvent(BattleField.EventType.ActiveSkillClosed, t);
        activeSkillClosedTimer = t;
        hudLayer?.setDisableActiveSkill((float)t);
        addIcon(ClosedIcon);
    }

    public void removeActiveSkillClosedTimer()
    {
        triggerEvent(BattleField.EventType.StopActiveSkillClosed);
        activeSkillClosedTimer = FP.Number.N0;
        hudLayer?.setDisableActiveSkill(0);
        removeIcon(ClosedIcon);
    }

    void updateActiveSkillClosed()
    {
        if (activeSkillClosedTimer <= FP.Number.N0) return;
        activeSkillClosedTimer = FP.Math.max(activeSkillClosedTimer - battle.deltaTime, FP.Number.N0);
        if (activeSkillClosedTimer == FP.Number.N0) removeActiveSkillClosedTimer();
    }
}
