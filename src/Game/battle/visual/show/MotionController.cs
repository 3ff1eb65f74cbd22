/*
 * Moves a point along a path that is fixed at the start. A constructor or initialize chooses the
 * kind of motion and its duration; after that, update advances pos, and isReached tells when the
 * motion is over. elapse_ drives all kinds of motion, and an arc with a slide also counts
 * slide_timer_ once elapse_ has passed duration_. Nothing resets elapse_, so a used controller
 * cannot start afresh.
 */
namespace Banners;

/// <summary>Visual-only motion of a point: a parabola, a parabola ending in a slide, or a timed straight line. One controller per movement.</summary>
public sealed class MotionController
{
    enum Kind { none, arc, arcAndSlide, straight }

    Kind type_;
    Vector3 src_, distVec_;
    float duration_, slide_duration_, slide_speed_, slide_a_, slide_timer_, speed_, elapse_;
    bool isUpdateDir_;

    public Vector3 dest { get; private set; }
    public Vector3 pos { get; private set; }

    /// <summary>Zero if the motion does not change the direction.</summary>
    public Vector3 dir { get; private set; }

    public float gravity { get; private set; }

    /// <summary>Call <see cref="initialize"/> before use.</summary>
    public MotionController() { }

    public MotionController(Vector3 src, Vector3 dest, float speed, float gravity, bool isUpdateDir)
    {
        startArc(Kind.arc, src, dest, speed, gravity);
        isUpdateDir_ = isUpdateDir;
        if (isUpdateDir) dir = distVec_.normalized();
    }

    /// <summary>
    /// Leaving out isUpdateDir selects the arc with a slide. A level distance of 8 at speed 4 takes
    /// 2 seconds of flight, then a slide of 1 second that slows by 4 a second to a stop, about 2
    /// beyond dest.
    /// </summary>
    public MotionController(Vector3 src, Vector3 dest, float speed, float gravity)
    {
        startArc(Kind.arcAndSlide, src, dest, speed, gravity);
        dir = distVec_.normalized();
        slide_duration_ = duration_ / 2;
        slide_speed_ = speed;
        if (slide_duration_ > 0) slide_a_ = speed / slide_duration_;
    }

    void startArc(Kind type, Vector3 src, Vector3 dest, float speed, float gravity)
    {
        type_ = type;
        src_ = src;
        pos = src;
        this.dest = dest;
        this.gravity = gravity;
        distVec_ = dest - src;
        // An immobilized legion's soldiers have speed 0 and arrive immediately.
        duration_ = speed > 0 ? distVec_.onPlane().Length() / speed : 0;
        if (speed <= 0) pos = dest;
    }

    public void initialize(Vector3 src, Vector3 dir, float initSpeed, float duration)
    {
        // A fresh controller then stays at Kind.none, which counts as reached and does not move.
        if (duration == 0 || dir.isZero()) return;
        type_ = Kind.straight;
        src_ = src;
        pos = src;
        speed_ = initSpeed;
        duration_ = duration;
        this.dir = dir.normalized();
    }

    public float duration => duration_ + slide_duration_;

    /// <summary>
    /// The slide can be tested for exact equality because slide caps its timer with Math.Min at
    /// slide_duration_ itself.
    /// </summary>
    public bool isReached => type_ switch
    {
        Kind.none => true,
        Kind.arcAndSlide => slide_timer_ == slide_duration_,
        _ => elapse_ >= duration_,
    };

    /// <summary>The flight is over; it may still slide.</summary>
    public bool isReached_parabola
    {
        get
        {
            if (type_ is Kind.arcAndSlide) return elapse_ >= duration_;
            BattleDebug.error("isReached_parabola");
            return false;
        }
    }

    public void update() => update(Client.Current.Clock.Delta);

    public void update(float dt)
    {
        if (type_ is Kind.arc)
        {
            if (elapse_ < duration_) fly(dt);
            else pos = dest;
        }
        else if (type_ is Kind.arcAndSlide)
        {
            if (elapse_ <= duration_ && duration_ > 0) fly(dt);
            else if (slide_timer_ < slide_duration_) slide(dt);
        }
        else if (type_ is Kind.straight && elapse_ < duration_)
        {
            pos += dir * (speed_ * dt);
            elapse_ += dt;
        }
    }

    void fly(float dt)
    {
        var before = pos;
        float half = duration_ / 2, fromTop = elapse_ - half;
        // The added height is zero at both ends and greatest halfway: with gravity 10 and a
        // duration of 2, 10 / 2 * 1 * 1 = 5.
        pos = src_ + distVec_ * (elapse_ / duration_) + new Vector3(0, gravity / 2 * (half * half - fromTop * fromTop), 0);
        // The first call computes src_ again, so nothing has moved and the starting direction
        // stays.
        if (isUpdateDir_ && !PlaneMath.isSame(pos, before)) dir = (pos - before).normalized();
        elapse_ += dt;
    }

    void slide(float dt)
    {
        // The last flight step can end short of dest, so the slide first puts the point there.
        if (slide_timer_ == 0) pos = dest;
        float timer = Math.Min(elapse_ - duration_, slide_duration_), step = timer - slide_timer_;
        slide_timer_ = timer;
        pos += dir * (slide_speed_ * step);
        slide_speed_ -= step * slide_a_;
        elapse_ += dt;
    }
}
