namespace Banners;

/// <summary>Movement: to a point, or to a free slot around an enemy.</summary>
public sealed partial class BattleLegion
{
    /// <summary>Slots for melee attackers around a legion, counted from between +x and +y.</summary>
    const int SlotNum = 8;

    static readonly int[] nearestSlots_ = [0, 1, -1, 2, -2, 3, -3, 4];

    FP.Vector2 targetPos_;
    FP.Number attackDist_;

    /// <summary>Idle because there is no target.</summary>
    bool isWaiting_;

    /// <summary>The enemy that a melee legion closes in on; null when it walks to a point.</summary>
    public BattleLegion? moveTarget { get; private set; }

    /// <summary>An enemy reached the legion in this movement pass, so it stands for the rest of it.</summary>
    internal bool beCaughtUp { get; set; }

    public bool canMove() => !beCaughtUp && state switch
    {
        State.Provoked => attackTarget is null,
        State.March or State.Seek => !isWaiting_,
        _ => false,
    };

    public bool isMoving() => canMove();

    public void wait()
    {
        if (isWaiting_) return;
        isWaiting_ = true;
        showLayer?.startIdle();
    }

    public void moveTo(FP.Vector2 targetPos)
    {
        if (isWaiting_) showLayer?.startMove();
        isWaiting_ = false;
        moveTarget = null;
        if (targetPos_ != targetPos) showLayer?.onTargetPosChanged(targetPos);
        targetPos_ = targetPos;
    }

    public void moveTo(BattleLegion target)
    {
        moveTo(target.pos_);
        if (isMelee()) moveTarget = target;
    }

    /// <summary>One frame toward the target point.</summary>
    public void move()
    {
        if (targetPos_ == pos_) return;
        var delta = targetPos_ - pos_;
        var dir = delta.normalized;
        var step = getStat(StatID.move_speed) * battle.deltaTime;
        if (step * step < delta.sqrMagnitude) pos_ += dir * step;
        else pos_ = targetPos_;
        changeDir(dir);
    }

    /// <summary>One frame toward the free slot that lies nearest on the way to the enemy.</summary>
    public void moveToTarget()
    {
        if (moveTarget is not { isDead: false } target) return;
        int slot = target.findEmptySlotId(getSlotId(getRadian(this, target)));
        var angle = FP.Number.fromInt(slot + 1) * FP.Math.PI2 / FP.Number.fromInt(SlotNum);
        var distance = target.radius + radius + new FP.Number(info.fp_atk_dist) - FP.Number.N01;
        targetPos_ = target.pos_ + new FP.Vector2(FP.Math.cos(angle), FP.Math.sin(angle)) * distance;
        move();
        if (isInAtkRange(target)) target.beCaughtUp = true;
    }

    /// <summary>Where the attacker stands as seen from the target: 0 to 2π from +x toward +y.</summary>
    public static FP.Number getRadian(BattleLegion attacker, BattleLegion target)
    {
        var delta = attacker.pos_ - target.pos_;
        var angle = FP.Math.atan2(delta.y, delta.x);
        return angle < FP.Number.N0 ? angle + FP.Math.PI2 : angle;
    }

    public static int getSlotId(FP.Number radians)
    {
        var width = FP.Math.PI2 / FP.Number.fromInt(SlotNum);
        var r = radians - width / FP.Number.N2;
        if (r < FP.Number.N0) r += FP.Math.PI2;
        for (int i = 0; i < SlotNum; i++)
            if (FP.Number.fromInt(i) * width <= r && r < FP.Number.fromInt(i + 1) * width) return i;
        BattleDebug.error($"Can not find index, radians is {radians}");
        return SlotNum - 1;
    }

    /// <summary>The slot around this legion that is free and nearest to the preferred one.</summary>
    public int findEmptySlotId(int preferedSlotId)
    {
        int taken = 0;
        foreach (var legion in interceptors_)
            if (isValidEnemy(legion)) taken |= 1 << getSlotId(getRadian(legion, this));
        foreach (int offset in nearestSlots_)
        {
            int slot = preferedSlotId + offset & SlotNum - 1;
            if ((taken & 1 << slot) == 0) return slot;
        }
        BattleDebug.log($"Can not find one empty slot, preferedSlotId is {preferedSlotId}");
        return 0;
    }
}
