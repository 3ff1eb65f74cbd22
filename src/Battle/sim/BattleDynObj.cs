using System.Numerics;

namespace Banners;

/// <summary>
/// A lightweight object created by scripts: a projectile, a marker, a moving effect. It flies straight at constant speed and raises Reach on arrival; any
/// visible arc comes from the render node.
/// </summary>
public sealed class BattleDynObj : BattleObject
{
    readonly FP.Number lifeTime_;
    FP.Number currentLifeTime_, curTime_, time_;
    FP.Vector2 pos_, dir_, src_, dest_;
    bool isMoving_;

    /// <summary>It lives for lifeTime seconds, or until it is destroyed where that is 0.</summary>
    public BattleDynObj(BattleField b, FP.Vector2 pos, FP.Number offsetY, FP.Vector2 dir, FP.Number lifeTime) : base(b)
    {
        pos_ = pos;
        dir_ = facing(dir);
        lifeTime_ = lifeTime;
        renderNode = b.display.createRenderNode(point(pos, offsetY), dir_, 0);
    }

    public override FP.Vector2 pos2D => pos_;

    public override FP.Vector2 dir2D
    {
        get => dir_;
        set
        {
            dir_ = facing(value);
            renderNode?.dir = dir_;
        }
    }

    public override void updateFrame()
    {
        move();
        if (isDestroyed) return;
        base.updateFrame();
        if (isDestroyed || lifeTime_ == FP.Number.N0) return;
        currentLifeTime_ += battle.deltaTime;
        if (currentLifeTime_ >= lifeTime_) destroy();
    }

    /// <summary>A new move replaces the one under way and starts from where the object is now.</summary>
    public void moveTo(FP.Vector2 dest, FP.Number offsetY, FP.Number speed, FP.Number gravity)
    {
        if (pos_ == dest) return;
        if (speed == FP.Number.N0)
        {
            BattleDebug.error("BattleDynObj.moveTo: speed is zero!!!");
            return;
        }
        isMoving_ = true;
        src_ = pos_;
        dest_ = dest;
        var delta = dest - src_;
        var distance = delta.magnitude;
        dir_ = delta / distance;
        curTime_ = FP.Number.N0;
        time_ = distance / speed;
        renderNode?.moveTo(point(dest, offsetY), (float)speed, (float)gravity, true);
    }

    void move()
    {
        if (!isMoving_) return;
        curTime_ += battle.deltaTime;
        if (curTime_ < time_)
        {
            pos_ = src_ + (dest_ - src_) * (curTime_ / time_);
            return;
        }
        pos_ = dest_;
        isMoving_ = false;
        triggerEvent(BattleField.EventType.Reach);
    }

    static FP.Vector2 facing(FP.Vector2 dir) => dir == FP.Vector2.zero ? FP.Vector2.up : dir.normalized;

    static Vector3 point(FP.Vector2 pos, FP.Number height) => new((float)pos.x, (float)height, (float)pos.y);
}
