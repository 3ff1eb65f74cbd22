namespace Banners;

/// <summary>The legion's state machine and its update in a logic frame.</summary>
public sealed partial class BattleLegion
{
    public enum State
    {
        /// <summary>Advances on its lane.</summary>
        March = 0,
        Attack = 1,
        Heal = 2,
        /// <summary>Looks for enemies over the whole battle.</summary>
        Seek = 3,
        Dance = 4,
        Provoked = 5,
        Stun = 6,
        Victory = 7,
    }

    /// <summary>The parameters of a state transition.</summary>
    public abstract record SwitchState;

    /// <summary>In the initial line-up the army begins to march only when the opening has ended.</summary>
    public sealed record SwitchState_March(bool isConstructorContex) : SwitchState;

    /// <summary>By interception: an enemy has engaged this legion, which did not choose it as its target.</summary>
    public sealed record SwitchState_Attack(BattleLegion targetEnemyLegion, bool attackByIntercept) : SwitchState;

    public sealed record SwitchState_Heal(BattleLegion target) : SwitchState;
    public sealed record SwitchState_Dance(FP.Number time, ScriptFunc? endCB) : SwitchState;
    public sealed record SwitchState_Provoked(BattleLegion provoker, FP.Number time) : SwitchState;
    public sealed record SwitchState_Stun(FP.Number stunTime) : SwitchState;

    /// <summary>The legion has left its lane permanently.</summary>
    bool seeked_;

    public State state { get; private set; }

    /// <summary>Soldiers keep formation while the legion walks, and break it to fight.</summary>
    public bool keepFormation { get; private set; } = true;

    /// <summary>False if the transition is refused; the legion then keeps its state or enters the next one.</summary>
    public bool switchState(State targetState, SwitchState? param, bool show_ui_state_icon)
    {
        if (state is State.Dance)
        {
            triggerDanceEndCB();
            if (isDead) return false;
        }
        switch (targetState, param)
        {
            case (State.March, SwitchState_March march): return startMarch(march.isConstructorContex);
            case (State.Attack, SwitchState_Attack attack): return attackFromAmbush(attack.targetEnemyLegion) && startAttack(attack);
            case (State.Heal, SwitchState_Heal heal): return startHeal(heal.target);
            case (State.Seek, _): return startSeek();
            case (State.Dance, SwitchState_Dance dance): return startDance(dance);
            case (State.Provoked, SwitchState_Provoked provoked): return startProvoked(provoked);
            case (State.Stun, SwitchState_Stun stun): return startStun(stun.stunTime, show_ui_state_icon);
            case (State.Victory, _): return startVictory();
            default:
                BattleDebug.error("switchState() error, targetState is:" + targetState);
                return false;
        }
    }

    /// <summary>Attacks whoever has engaged the legion, else resumes walking.</summary>
    public void enterNextState()
    {
        if (!p_isMedic && getFirstInterceptor() is { } interceptor) attack(interceptor, false);
        else if (seeked_) switchState(State.Seek, null, false);
        else switchState(State.March, new SwitchState_March(false), false);
    }

    bool attack(BattleLegion target, bool byIntercept) => switchState(State.Attack, new SwitchState_Attack(target, byIntercept), false);

    public override void updateFrame()
    {
        if (isDead)
        {
            // A legion killed in this frame still deals its pending attacks.
            if (state is State.Attack) updateAttackUnlessIntercepted();
            return;
        }
        updateBattleStates();
        if (isDead) return;
        updateStatsMods();
        base.updateFrame();
        if (isDead) return;
        attackDist_ = getStat(StatID.atk_dist);
        updateAmbush();
        updateState();
        if (isDead) return;
        updateFury(fury_up_per_timer_ * battle.deltaTime);
        updateActiveSkillClosed();
    }

    void updateState()
    {
        switch (state)
        {
            case State.March: updateMarch(); break;
            case State.Attack: updateAttackUnlessIntercepted(); break;
            case State.Heal: updateHeal(); break;
            case State.Seek: updateSeek(); break;
            case State.Dance: updateDance(); break;
            case State.Provoked: updateProvoked(); break;
            case State.Stun: updateStun(); break;
        }
    }

    bool startMarch(bool isConstructorContex)
    {
        if (isDead) return false;
        state = State.March;
        stopAtOwnPlace();
        triggerEvent(BattleField.EventType.SeekEnemy);
        if (!isConstructorContex) startMarch_showLayer();
        return true;
    }

    /// <summary>The army begins to march.</summary>
    public void startMarch_showLayer()
    {
        if (state is not (State.Dance or State.Provoked or State.Stun)) walk_showLayer();
    }

    bool startSeek()
    {
        if (isDead) return false;
        state = State.Seek;
        enterSecondStage();
        seekTarget_ = null;
        needFlankAttack_ = false;
        stopAtOwnPlace();
        triggerEvent(BattleField.EventType.SeekEnemy);
        // During the opening all armies stand.
        if (!battle.isBattleCryStage) walk_showLayer();
        return true;
    }

    bool startVictory()
    {
        state = State.Victory;
        showLayer?.startIdle();
        return true;
    }

    /// <summary>Leaves the lane permanently, whatever the state.</summary>
    public void enterSecondStage()
    {
        line?.leave(this);
        line = null;
        seeked_ = true;
    }

    void stopAtOwnPlace()
    {
        targetPos_ = pos_;
        isWaiting_ = false;
        medicFollowCheckTimer_ = FP.Number.N0;
    }

    void walk_showLayer()
    {
        keepFormation = true;
        showLayer?.startMove();
        showLayer?.onTargetPosChanged(targetPos_);
    }
}
