/*
 * Steers one agent towards its target and away from close neighbours. The simulator calls
 * calcForce on all agents before it calls update on any. The first sums seeking and separation in
 * forceToApply_, the second turns that into velocity and position. Separation gathers its sum and
 * count in fields, through a callback that the grid query runs for each nearby agent.
 */
namespace Banners.Steering;

/// <summary>Steering agent of one soldier group; its y is the world's z.</summary>
public sealed class Agent
{
    /// <summary>
    /// Kept in a field so that a query doesn't allocate a new delegate each time.
    /// </summary>
    readonly Func<Agent, bool> separationCB_;
    Simulator? sim_;
    Vector2 forceToApply_, separationForce_;
    int separationCnt_;

    public Vector2 position;
    public float radius = 0.5f;
    public Vector2 velocity;
    public float maxForce = 5;
    public float maxSpeed = 3;
    public Vector2 target;

    /// <summary>Separation radius; 0 disables separation.</summary>
    public float neighbourRadius = 1;

    public bool locked;

    /// <summary>The next one in the same cell of the grid.</summary>
    public Agent? gridNext;

    public Simulator? sim => sim_; // Nothing reads it.
    public BattleLegion? legion { get; private set; }
    public BattleLegionShow.Cluster? cluster { get; private set; }

    public Agent(Simulator s, BattleLegionShow.Cluster? cluster = null)
    {
        sim_ = s;
        separationCB_ = separationCB;
        this.cluster = cluster;
        legion = cluster?.bls.legion;
        s.addAgent(this);
    }

    bool isHeld => locked || legion?.keepFormation == true;

    public void calcForce()
    {
        if (isHeld) return;
        forceToApply_ = default;
        sbSeek();
        sbSeparation();
        // Separation is multiplied by the neighbour count and by 50, so the sum can far exceed
        // maxForce before this limit.
        forceToApply_ = PlaneMath.clamp(forceToApply_, maxForce);
    }

    void sbSeek()
    {
        var desired = target - position;
        float d = desired.Length();
        // A legion may be slowed down to a standstill.
        if (d < 0.001f || maxSpeed <= 0) return;
        // Steers by the difference between the wanted and the current velocity. At rest, with the
        // target 6 to the right, a maxSpeed of 3 and a maxForce of 5, the wanted velocity is (3,
        // 0) and the force (5, 0).
        forceToApply_ += (desired * (maxSpeed / d) - velocity) * (maxForce / maxSpeed);
    }

    void sbSeparation()
    {
        if (neighbourRadius <= 0) return;
        separationForce_ = default;
        separationCnt_ = 0;
        sim_?.queryAgent(position, neighbourRadius, separationCB_);
        forceToApply_ += separationForce_ * separationCnt_ * 50;
    }

    /// <summary>
    /// Returns true in every case, so the grid goes on to the remaining candidates.
    /// </summary>
    bool separationCB(Agent a)
    {
        if (a == this) return true;
        var offset = a.position - position;
        float reach = neighbourRadius + a.radius, squared = offset.LengthSquared();
        if (squared >= reach * reach) return true;
        float distance = MathF.Sqrt(squared);
        // The push fades linearly with distance: with a reach of 1.5, a neighbour at 0.75 adds 0.5
        // and one at the edge nothing. Agents on the same spot have no direction between them, and
        // the fixed one avoids a division by zero.
        separationForce_ += squared > 0 ? -offset / distance * (1 - distance / reach) : Vector2.UnitY;
        separationCnt_++;
        return true;
    }

    public void update(float deltaTime)
    {
        if (isHeld) return;
        velocity = PlaneMath.clamp(velocity + forceToApply_ * deltaTime, maxSpeed);
        position += velocity * deltaTime;
    }

    public void destroy()
    {
        // Changes the simulator's list, so it must not happen while a step loops over the agents.
        sim_?.removeAgent(this);
        sim_ = null;
        legion = null;
        cluster = null;
    }
}
