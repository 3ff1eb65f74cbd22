/*
 * Takes a legion out of its normal seeking and fighting for as long as a script orders. Each start
 * method refuses a dead legion, sets the state and its timer and gives up the current target; the
 * matching update method counts the timer down by battle.deltaTime and hands over to
 * enterNextState. A stun outranks a taunt: one that arrives meanwhile waits in provoker and
 * provokedTimer_ until recoverFromStun. Ambush is a flag with its own timer, not a state, so it
 * runs beside whatever state the legion is in.
 */
namespace Banners;

/// <summary>Crowd control and special orders from scripts: dances, taunts, stuns and ambushes.</summary>
public sealed partial class BattleLegion
{
    const string AmbushIcon = "fb", ProvokedIcon = "tx", StunIcon = "xy";

    FP.Number danceTimer_, provokedTimer_, stunTimer_, ambushTimer_;
    /// <summary>
    /// Owned by the legion: each is either called once through callOnce or released when it is
    /// replaced or the legion dies.
    /// </summary>
    ScriptFunc? danceEndCB_, ambushCB_;

    /// <summary>
    /// May be set while the state is still Stun, so isProvoked can be true before the legion acts
    /// on the taunt.
    /// </summary>
    public BattleLegion? provoker { get; private set; }
    public bool isProvoked() => provoker is not null;
    public bool isStuning() => state is State.Stun;

    /// <summary>Lies in ambush: no enemy picks the legion as a target.</summary>
    public bool ambushing { get; private set; }

    bool startDance(SwitchState_Dance ss)
    {
        if (isDead || state is State.Provoked or State.Stun or State.Victory) return false;
        danceTimer_ = ss.time;
        // A callback still held at this point is released without being called.
        ScriptFunc.unref(ref danceEndCB_);
        danceEndCB_ = ss.endCB;
        state = State.Dance;
        // This may fire cancel events, whose scripts already see the state Dance.
        dropTarget();
        showLayer?.startDance();
        return true;
    }

    void updateDance()
    {
        danceTimer_ -= battle.deltaTime;
        if (danceTimer_ <= FP.Number.N0) enterNextState();
    }

    /// <summary>
    /// beginDying also comes here, so a dancer that is killed still gets its end callback.
    /// </summary>
    void triggerDanceEndCB() => callOnce(ref danceEndCB_, null);

    /// <summary>The field is cleared first, because the function may change the legion's state and re-enter here.</summary>
    static void callOnce(ref ScriptFunc? field, BattleLegion? argument)
    {
        var func = field;
        field = null;
        if (func is null) return;
        if (argument is null) func.call();
        else func.call(argument);
        // The field has given up its reference, so it must be released here.
        func.unref();
    }

    bool startProvoked(SwitchState_Provoked ss)
    {
        if (ss.provoker.isDead) BattleDebug.error("provoker is dead.");
        else if (isDead) BattleDebug.error("provokee is dead.");
        // Medics are refused without an error, since they have no attack to turn on the provoker.
        if (ss.provoker.isDead || isDead || p_isMedic) return false;
        if (state is State.Stun)
        {
            // Only noted for now. updateStun keeps the time running: a taunt of 5 received with 2
            // of stun left has 3 to go when it begins.
            provoker = ss.provoker;
            provokedTimer_ = ss.time;
        }
        else enterProvoked(ss.provoker, ss.time);
        return true;
    }

    void enterProvoked(BattleLegion by, FP.Number time)
    {
        state = State.Provoked;
        provoker = by;
        provokedTimer_ = time;
        // Dropped even if it is the provoker already; updateProvoked engages him anew once he is
        // in range.
        cancelAttackTarget();
        enterSecondStage();
        chase(by);
        addIcon(ProvokedIcon);
    }

    void chase(BattleLegion enemy)
    {
        targetPos_ = enemy.pos_;
        triggerEvent(BattleField.EventType.SeekEnemy);
        walk_showLayer();
    }

    /// <summary>
    /// Each frame does one of four things: end the taunt, fight the provoker, walk toward him, or
    /// break off because he got out of range. On the first frame in range the legion only engages;
    /// its attack timer starts to run on the next.
    /// </summary>
    void updateProvoked()
    {
        provokedTimer_ -= battle.deltaTime;
        // A provoker who is missing, dead or lying in ambush ends the taunt early.
        if (provoker is not { isDead: false, ambushing: false } enemy || provokedTimer_ <= FP.Number.N0)
        {
            cancelAttackTarget();
            provokedEnd(false);
            enterNextState();
        }
        else if (isInAtkRange(enemy))
        {
            if (attackTarget is null) engage(enemy);
            else updateNormalAttack(enemy);
        }
        else if (attackTarget is null)
        {
            moveTo(enemy);
            lineToTarget(enemy);
        }
        else
        {
            // canMove lets a provoked legion walk only without an attack target, so it would stand
            // still if the target were kept.
            cancelAttackTarget();
            chase(enemy);
        }
    }

    /// <param name="isProvoked">He still is, so nothing ends. No caller passes true.</param>
    void provokedEnd(bool isProvoked)
    {
        if (isProvoked) return;
        // The state is left to the caller: updateProvoked moves on, while updateStun must stay
        // stunned.
        provoker = null;
        removeIcon(ProvokedIcon);
    }

    /// <summary>A stun shorter than the remaining one is refused.</summary>
    bool startStun(FP.Number stunTime, bool show_ui_state_icon)
    {
        // An equal time is refused too, and a longer one replaces the rest instead of adding to
        // it: with 3 left, 3 is refused and 4 makes it 4. Outside a stun the timer is 0, so a time
        // of zero or less is refused.
        if (isDead || stunTime <= stunTimer_) return false;
        state = State.Stun;
        stunTimer_ = stunTime;
        dropTarget();
        showLayer?.startStun();
        if (show_ui_state_icon) addIcon(StunIcon);
        triggerEvent(BattleField.EventType.StartStun, stunTime);
        return true;
    }

    void updateStun()
    {
        // The taunt is counted before the stun, so if both run out in the same frame it never
        // begins.
        if (provoker is not null)
        {
            provokedTimer_ -= battle.deltaTime;
            if (provokedTimer_ <= FP.Number.N0 || provoker.isDead) provokedEnd(false);
        }
        stunTimer_ -= battle.deltaTime;
        if (stunTimer_ <= FP.Number.N0) recoverFromStun();
    }

    /// <summary>A taunt received during the stun begins now, with its remaining time.</summary>
    public void recoverFromStun()
    {
        if (state is not State.Stun) return;
        // The time that was left would protect him from every shorter stun.
        stunTimer_ = FP.Number.N0;
        // Scripts hear of the end while the state is still Stun; provoker is read only afterwards.
        triggerEvent(BattleField.EventType.StopStun);
        if (provoker is { isDead: false } enemy) enterProvoked(enemy, provokedTimer_);
        else
        {
            if (provoker is not null) provokedEnd(false);
            enterNextState();
        }
        removeIcon(StunIcon);
    }

    void dropTarget()
    {
        // A medic's target is dropped silently, whereas cancelAttackTarget also tells the enemy
        // and fires events.
        if (p_isMedic) healTarget = null;
        else cancelAttackTarget();
    }

    public bool ambush_enter(FP.Number timer, ScriptFunc? cb)
    {
        // During the battle cry stage an ambush is also refused on a lane that is seen through for
        // this side.
        if (isDead || ambushing || battle.isBattleCryStage && isLaneSeenThrough) return false;
        if (attackTarget is not null || state is State.Heal)
        {
            BattleDebug.error("Can not start ambush. Current state is:" + state);
            return false;
        }
        ambushing = true;
        ambushTimer_ = timer;
        ScriptFunc.unref(ref ambushCB_);
        ambushCB_ = cb;
        showLayer?.ambush_enter();
        addIcon(AmbushIcon);
        return true;
    }

    bool isLaneSeenThrough => line is not null && (player.isOffensive ? line.isOffensiveSawThrough : line.isDefensiveSawThrough);

    void updateAmbush()
    {
        if (!ambushing) return;
        ambushTimer_ -= battle.deltaTime;
        if (ambushTimer_ <= FP.Number.N0) ambush_end();
    }

    /// <summary>An attack from ambush; false if the attacker or the target is gone afterwards.</summary>
    bool attackFromAmbush(BattleLegion target)
    {
        if (!ambushing) return true;
        // Called before the ambush ends, so the script still finds the legion ambushing. It may
        // kill either side, hence the checks below.
        callOnce(ref ambushCB_, target);
        ambush_end();
        if (isDead) return false;
        if (target.isDead) enterNextState();
        return !target.isDead;
    }

    /// <summary>
    /// Does not call ambushCB_, so an ambush that merely runs out of time ends without it.
    /// </summary>
    public void ambush_end()
    {
        ambushing = false;
        ambushTimer_ = FP.Number.N0;
        showLayer?.ambush_end();
        removeIcon(AmbushIcon);
    }
}
