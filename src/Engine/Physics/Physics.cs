namespace Banners.Engine;

/// <summary>The result of a raycast.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, float Distance);

/// <summary>Receives trigger enter, stay and exit events. Either of the two colliders may carry the component.</summary>
public interface ITriggered
{
    void Entered(Collider other) { }

    /// <summary>Every fixed step for as long as they touch.</summary>
    void Stays(Collider other) { }
    void Left(Collider other) { }
}

/// <summary>Marks an object moved by code; triggers detect only such objects.</summary>
public sealed class Body : Component;

/// <summary>Raycasts and triggers among the colliders of a world.</summary>
public sealed class Physics(World world)
{
    /// <summary>Game seconds between two trigger checks.</summary>
    public const double FixedStep = 0.02;

    readonly List<Collider> colliders_ = [];
    List<(Collider Trigger, Collider Other)> touching_ = [], before_ = [];
    double left_;

    public IReadOnlyList<Collider> Colliders => colliders_;

    /// <summary>The navigation grid of the current scene; the scene's builder makes it once the colliders are placed.</summary>
    public WalkMap? WalkMap { get; set; }

    internal void Add(Collider collider) => colliders_.Add(collider);

    internal void Remove(Collider collider) => colliders_.Remove(collider);

    /// <summary>The first collider on the ray within a distance, among those on the layers of the mask.</summary>
    public Hit? Cast(in Ray ray, int mask = -1, float distance = float.PositiveInfinity, bool hitsTriggers = true)
    {
        Hit? nearest = null;
        foreach (var collider in colliders_)
        {
            if (!IsOn(collider, mask) || collider.IsTrigger && !hitsTriggers) continue;
            if (collider.Enter(ray) is not { } at || at > distance) continue;
            distance = at;
            nearest = new(collider, ray.At(at), at);
        }
        return nearest;
    }

    /// <summary>Everything on the ray, nearest first.</summary>
    public List<Hit> CastAll(Ray ray, int mask = -1, float distance = float.PositiveInfinity)
    {
        var hits = new List<Hit>();
        foreach (var collider in colliders_)
            if (IsOn(collider, mask) && collider.Enter(ray) is { } at && at <= distance) hits.Add(new(collider, ray.At(at), at));
        return [.. hits.OrderBy(h => h.Distance)];
    }

    static bool IsOn(Collider collider, int mask) => (mask >> collider.Object.Layer & 1) != 0;

    internal void Step()
    {
        for (left_ += world.Clock.Delta; left_ >= FixedStep; left_ -= FixedStep) StepTriggers();
    }

    void StepTriggers()
    {
        (touching_, before_) = (before_, touching_);
        touching_.Clear();
        foreach (var trigger in colliders_)
        {
            if (!trigger.IsTrigger) continue;
            foreach (var other in colliders_)
            {
                if (other == trigger || other.Object == trigger.Object || other.IsTrigger && touching_.Contains((other, trigger))) continue;
                if (trigger.Touches(other) && (HasBody(trigger) || HasBody(other))) touching_.Add((trigger, other));
            }
        }
        foreach (var pair in before_)
            if (!touching_.Contains(pair)) Tell(pair, static (listener, other) => listener.Left(other));
        for (int i = 0; i < touching_.Count; i++)
        {
            if (before_.Contains(touching_[i])) Tell(touching_[i], static (listener, other) => listener.Stays(other));
            else Tell(touching_[i], static (listener, other) => listener.Entered(other));
        }
    }

    static bool HasBody(Collider collider) => collider.Object.GetAbove<Body>() != null;

    /// <summary>Notifies both colliders; one destroyed meanwhile is skipped and counts as having left.</summary>
    static void Tell((Collider A, Collider B) pair, Action<ITriggered, Collider> call)
    {
        Tell(pair.A, pair.B, call);
        Tell(pair.B, pair.A, call);
    }

    static void Tell(Collider to, Collider other, Action<ITriggered, Collider> call)
    {
        if (to == null || other == null) return;
        var components = to.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not ITriggered listener || components[i] == null) continue;
            try
            {
                call(listener, other);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}
