namespace Banners;

/// <summary>Normal attacks and heals, and the engagements of melee.</summary>
public sealed partial class BattleLegion
{
    readonly List<BattleLegion> interceptors_ = [];
    FP.Number attackTimer_, atkInterval_;
    bool isIntervalReported_;

    /// <summary>An enemy's interception switched the legion to Attack, so its next attack step is skipped.</summary>
    internal bool enterAttackStateByIntercept { get; set; }

    public BattleLegion? attackTarget { get; private set; }
    public BattleLegion? healTarget { get; private set; }

    public bool isAttacking() => attackTarget is not null;
    public bool isHealing() => state is State.Heal;
    public bool canAttack() => !p_isMedic && state is not (State.Stun or State.Dance);

    bool startAttack(SwitchState_Attack ss)
    {
        if (p_isMedic) BattleDebug.error("Medic can not attack!");
        if (p_isMedic || isDead) return false;
        state = State.Attack;
        enterAttackStateByIntercept = ss.attackByIntercept;
        return engage(ss.targetEnemyLegion);
    }

    /// <summary>Turns to attack the enemy; false if a script reacted by changing the legion's state.</summary>
    bool engage(BattleLegion target)
    {
        setAttackTarget(target);
        face(target);
        if (!p_isRanged) intercept();
        if (attackTarget is null) return false;
        keepFormation = false;
        showLayer?.startAttack();
        if (!target.isDead && !isDead) target.triggerEvent(BattleField.EventType.Attacked, this);
        if (!target.isDead && !isDead) triggerEvent(BattleField.EventType.NormalAttackStart, target);
        return true;
    }

    bool startHeal(BattleLegion target)
    {
        if (!p_isMedic) BattleDebug.error("Only Medic can heal!");
        if (!p_isMedic || isDead) return false;
        healTarget = target;
        state = State.Heal;
        face(target);
        keepFormation = false;
        showLayer?.startAttack();
        return true;
    }

    void updateAttackUnlessIntercepted()
    {
        if (enterAttackStateByIntercept) enterAttackStateByIntercept = false;
        else updateAttack();
    }

    void updateAttack()
    {
        if (attackTarget is { } target && isValidEnemy(target) && isInAtkRange(target) && !target.ambushing && mayShootAt(target))
        {
            updateNormalAttack(target);
        }
        else if (!isDead)
        {
            cancelAttackTarget();
            enterNextState();
        }
    }

    /// <summary>Archers caught in melee shoot only at those who caught them.</summary>
    bool mayShootAt(BattleLegion target) => !p_isRanged || getFirstInterceptor() is null || interceptors_.Contains(target);

    void updateHeal()
    {
        if (healTarget is { } target && isValidFriend(target) && isInAtkRange(target) && target.isWounded)
        {
            updateNormalAttack(target);
            return;
        }
        healTarget = null;
        enterNextState();
    }

    /// <summary>The leftover time carries over to the next frame and the next target.</summary>
    void updateNormalAttack(BattleLegion target)
    {
        face(target);
        if (atkInterval_.raw <= 0)
        {
            if (!isIntervalReported_) BattleDebug.error($"Legion {info.template_id} cannot attack: its attack interval is {atkInterval_}.");
            isIntervalReported_ = true;
            return;
        }
        attackTimer_ += battle.deltaTime * getStat(StatID.atk_speed);
        while (attackTimer_ >= atkInterval_)
        {
            triggerEvent(BattleField.EventType.NormalAttack, target);
            normalAttackDamageFunc_?.call(this, target);
            attackTimer_ -= atkInterval_;
        }
    }

    void face(BattleLegion target)
    {
        if (target.pos_ != pos_) changeDir((target.pos_ - pos_).normalized);
    }

    void setAttackTarget(BattleLegion target)
    {
        attackTarget = target;
        battle.display.hud.attack(this, target);
    }

    void cancelAttackTarget()
    {
        if (attackTarget is not { } target) return;
        if (isMelee())
        {
            if (!target.interceptors_.Remove(this)) BattleDebug.error("BattleLegion.cancelAttackTarget() error!!!");
            if (!isDead && !target.isDead)
            {
                battle.display.hud.cancelAttack(this, target);
                target.hudLayer?.setInterceptInfo(this, true);
            }
        }
        if (!target.isDead) target.triggerEvent(BattleField.EventType.AttackedCancle, this);
        if (!isDead) triggerEvent(BattleField.EventType.NormalAttackCancel, target);
        if (attackTarget == target) attackTarget = null;
    }

    /// <summary>Engages the attack target in melee. Unless it is busy, the target turns on this legion at once.</summary>
    void intercept()
    {
        var target = attackTarget!;
        target.onIntercepted(this);
        if (target.provoker is null && !target.p_isMedic && target.state is not (State.Attack or State.Dance or State.Stun))
        {
            target.attack(this, true);
            if (attackTarget is null) return;
        }
        hudLayer?.setInterceptInfo(target, false);
    }

    void onIntercepted(BattleLegion interceptor)
    {
        if (!interceptors_.Contains(interceptor)) interceptors_.Add(interceptor);
        // Walking on, a medic would get out of reach in every other frame, and each time his attacker and those who seek a free enemy would turn round.
        if (p_isMedic && state is State.Seek) wait();
        hudLayer?.setInterceptedInfo(interceptor);
    }

    /// <summary>The living enemy that engaged the legion first.</summary>
    public BattleLegion? getFirstInterceptor()
    {
        foreach (var legion in interceptors_)
            if (isValidEnemy(legion)) return legion;
        return null;
    }
}
