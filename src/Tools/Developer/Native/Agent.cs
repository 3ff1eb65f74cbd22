namespace Banners.Tools.NativeAvoidance;

/// <summary>One agent of the native simulator. What the <see cref="Grid"/> reads is virtual, so that it can be used without the library.</summary>
class Agent(int id)
{
    public readonly int id_ = id;

    delegate void VectorGetter(int id, out long x, out long y);

    /// <summary>Its owner.</summary>
    public object? obj { get; set; }

    public Action? cbPostUpdate { get; set; }

    /// <summary>The next one in the same cell of the grid.</summary>
    public Agent? gridNext_ { get; set; }

    public virtual FP.Vector2 position
    {
        get => Read(API.getAgentPosition);
        set => API.setAgentPosition(id_, value.x.raw, value.y.raw);
    }

    public FP.Vector2 direction
    {
        get => Read(API.getAgentDirection);
        set => API.setAgentDirection(id_, value.x.raw, value.y.raw);
    }

    public FP.Vector2 prefVelocity
    {
        get => Read(API.getAgentPrefVelocity);
        set => API.setAgentPrefVelocity(id_, value.x.raw, value.y.raw);
    }

    public FP.Vector2 velocity
    {
        get => Read(API.getAgentVelocity);
        set => API.setAgentVelocity(id_, value.x.raw, value.y.raw);
    }

    public FP.Number velMag { get => new(API.getAgentVelMag(id_)); set => API.setAgentVelMag(id_, value.raw); }
    public FP.Number maxSpeed { get => new(API.getAgentMaxSpeed(id_)); set => API.setAgentMaxSpeed(id_, value.raw); }
    public FP.Number neighborDist { get => new(API.getAgentNeighborDist(id_)); set => API.setAgentNeighborDist(id_, value.raw); }
    public virtual FP.Number radius { get => new(API.getAgentRadius(id_)); set => API.setAgentRadius(id_, value.raw); }
    public FP.Number timeHorizon { get => new(API.getAgentTimeHorizon(id_)); set => API.setAgentTimeHorizon(id_, value.raw); }
    public FP.Number timeHorizonObst { get => new(API.getAgentTimeHorizonObst(id_)); set => API.setAgentTimeHorizonObst(id_, value.raw); }
    public int maxNeighbors { get => API.getAgentMaxNeighbors(id_); set => API.setAgentMaxNeighbors(id_, value); }
    public bool locked { get => API.getAgentLocked(id_); set => API.setAgentLocked(id_, value); }
    public ulong group { get => API.getAgentGroup(id_); set => API.setAgentGroup(id_, value); }
    public ulong groupMask { get => API.getAgentGroupMask(id_); set => API.setAgentGroupMask(id_, value); }

    public void postUpdate() => cbPostUpdate?.Invoke();

    FP.Vector2 Read(VectorGetter get)
    {
        get(id_, out long x, out long y);
        return new(new(x), new(y));
    }
}

sealed class Obstacle(int id)
{
    public readonly int id_ = id;
}
