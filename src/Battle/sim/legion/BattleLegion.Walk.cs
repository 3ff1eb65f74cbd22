namespace Banners;

/// <summary>Movement AI and target choice by profession: on the lane first, then over the whole field.</summary>
public sealed partial class BattleLegion
{
    /// <summary>Along-lane distance within which a marching archer heads straight for his target.</summary>
    static FP.Number ZThreshold => FP.Number.fromInt(15);

    /// <summary>The same for a seeking rider, who rides level with his target before he charges it.</summary>
    static FP.Number ZThreshold_riderNeighbouringAttack => FP.Number.N50;

    static FP.Number medicFollowCheckInterval => FP.Number.N2;

    BattleLegion? seekTarget_, currentLineTarget_;
    bool needFlankAttack_;
    FP.Number medicFollowCheckTimer_;

    void updateMarch()
    {
        if (p_isRanged) march_ranged();
        else if (p_isMedic) BattleDebug.error("updateMarch_medic");
        else if (isMelee()) march_melee();
    }

    void march_melee()
    {
        BattleLegion? target = null;
        if (line is not null) findNearestEnemy(line.getLegions(!player.isOffensive), out target, targetCondition_canBeAttackedByMeleeLegion);
        if (target is null) switchState(State.Seek, null, false);
        else if (isInAtkRange(target)) attack(target, false);
        else moveTo(target);
    }

    void march_ranged()
    {
        var onLanes = nearestOnLanes();
        if (onLanes is null)
        {
            switchState(State.Seek, null, false);
            return;
        }
        findNearestEnemy(battle.legions, out var nearest);
        if (nearest is not null && isInAtkRange(nearest)) attack(nearest, false);
        else if (FP.Math.abs(onLanes.pos_.y - pos_.y) <= ZThreshold) moveTo(onLanes.pos_);
        else moveTo(new FP.Vector2(pos_.x, onLanes.pos_.y));
    }

    /// <summary>The nearest enemy on the legion's lane and the two beside it.</summary>
    BattleLegion? nearestOnLanes()
    {
        if (line is null) return null;
        findNearestEnemy(line.getLegions_thisAndNeighbour(!player.isOffensive), out var nearest);
        return nearest;
    }

    void updateSeek()
    {
        if (p_isMedic) updateSeek_medic();
        else if (isMelee() || p_isRanged) updateSeek_fighter();
    }

    void updateSeek_fighter()
    {
        if (seekEnemy() is not { } target) wait();
        else if (isInAtkRange(target)) attack(target, false);
        else if (p_isRanged) moveTo(target.pos_);
        else if (p_isRider) flank(target);
        else charge(target);
    }

    /// <summary>Riders hunt archers and medics, lancers hunt riders; the fallback is the nearest enemy.</summary>
    BattleLegion? seekEnemy()
    {
        BattleLegion? target = null;
        if (p_isRider) findNearestEnemy(battle.legions, out target, targetCondition_canBeAttackedByMeleeLegion, targetCondition_profIs_rangedOrMedic);
        else if (p_isLancer) findNearestEnemy(battle.legions, out target, targetCondition_canBeAttackedByMeleeLegion, targetCondition_profIs_rider);
        else if (p_isRanged) findNearestEnemy(battle.legions, out target);
        return target is null && !p_isRanged ? findNearestEnemy_otherwiseNearest(battle.legions, targetCondition_canBeAttackedByMeleeLegion) : target;
    }

    void charge(BattleLegion target)
    {
        moveTo(target);
        lineToTarget(target);
    }

    /// <summary>A rider keeps his x until he is level with a new target, then attacks its flank.</summary>
    void flank(BattleLegion target)
    {
        if (seekTarget_ != target)
        {
            seekTarget_ = target;
            needFlankAttack_ = true;
        }
        if (needFlankAttack_ && FP.Math.abs(pos_.y - target.pos_.y) >= ZThreshold_riderNeighbouringAttack)
        {
            moveTo(new FP.Vector2(pos_.x, target.pos_.y));
            lineToTarget_turn(target);
            return;
        }
        needFlankAttack_ = false;
        charge(target);
    }

    void updateSeek_medic()
    {
        medicFollowCheckTimer_ -= battle.deltaTime;
        findNearestFriend(battle.legions, out var wounded, targetCondition_notSelf, targetCondition_wounded);
        if (wounded is not null)
        {
            if (isInAtkRange(wounded)) heal(wounded);
            else medicMoveTo(wounded.pos_);
        }
        else if (isWounded) heal(this);
        else
        {
            findNearestFriend(battle.legions, out var friend, targetCondition_notSelf, targetCondition_notMedic);
            if (friend is null || isInAtkRange(friend)) wait();
            else medicMoveTo(friend.pos_);
        }
    }

    void heal(BattleLegion target) => switchState(State.Heal, new SwitchState_Heal(target), false);

    /// <summary>Medics pick a new destination only at intervals, and none while an enemy fights them hand to hand.</summary>
    void medicMoveTo(FP.Vector2 pos)
    {
        if (getFirstInterceptor() is not null)
        {
            wait();
            return;
        }
        if (medicFollowCheckTimer_ > FP.Number.N0) return;
        moveTo(pos);
        medicFollowCheckTimer_ = medicFollowCheckInterval;
    }

    /// <summary>Draws a line to the enemy, once per target change.</summary>
    void lineToTarget(BattleLegion target)
    {
        if (isNewLineTarget(target)) battle.display.hud.createLine(target.pos_, this);
    }

    void lineToTarget_turn(BattleLegion target)
    {
        if (isNewLineTarget(target)) battle.display.hud.createTurnLine(target.pos_, this);
    }

    bool isNewLineTarget(BattleLegion target)
    {
        if (currentLineTarget_ == target) return false;
        currentLineTarget_ = target;
        return isDisplayLine;
    }
}
