namespace Banners.Engine;

/// <summary>The result of a raycast.</summary>
public readonly record struct RaycastHit(Collider Collider, Vector3 Point, float Distance);

/// <summary>Receives trigger enter, stay and exit events. Either of the two colliders may carry the component.</summary>
public interface ITriggerHandler
{
    void OnTriggerEnter(Collider other) { }

    /// <summary>Every fixed step for as long as they touch.</summary>
    void OnTriggerStay(Collider other) { }
    void OnTriggerExit(Collider other) { }
}

/// <summary>Marks an object moved by code; triggers detect only such objects.</summary>
public sealed class Body : Component;

/// <summary>Raycasts and triggers among the colliders of a world.</summary>
public sealed class Physics(World world)
{
    /// <summary>Game seconds between two trigger checks.</summary>
    public const double FixedStep = 0.02;

    readonly List<Collider> colliders_ = [];
    List<(Collider Trigger, Collider Other)> touching_ = [], wasTouching_ = [];
    double left_;

    public IReadOnlyList<Collider> Colliders => colliders_;

    /// <summary>The navigation grid of the current scene; the scene's builder makes it once the colliders are placed.</summary>
    public NavGrid? NavGrid { get; set; }

    internal void Add(Collider collider) => colliders_.Add(collider);

    internal void Remove(Collider collider) => colliders_.Remove(collider);

    /// <summary>The first collider on the ray within a distance, among those on the layers of the mask.</summary>
    public RaycastHit? Raycast(in Ray ray, int mask = -1, float distance = float.PositiveInfinity, bool hitsTriggers = true)
    {
        RaycastHit? nearest = null;
        foreach (var collider in colliders_)
        {
            if (!IsInMask(collider, mask) || collider.IsTrigger && !hitsTriggers) continue;
            if (collider.Intersect(ray) is not { } at || at > distance) continue;
            distance = at;
            nearest = new(collider, ray.At(at), at);
        }
        return nearest;
    }

    /// <summary>Everything on the ray, nearest first.</summary>
    public List<RaycastHit> RaycastAll(Ray ray, int mask = -1, float distance = float.PositiveInfinity)
    {
        var hits = new List<RaycastHit>();
        foreach (var collider in colliders_)
            if (IsInMask(collider, mask) && collider.Intersect(ray) is { } at && at <= distance) hits.Add(new(collider, ray.At(at), at));
        return [.. hits.OrderBy(h => h.Distance)];
    }

    static bool IsInMask(Collider collider, int mask) => (mask >> collider.Object.Layer & 1) != 0;

    internal void Step()
    {
        for (left_ += world.Clock.Delta; left_ >= FixedStep; left_ -= FixedStep) StepTriggers();
    }

    void StepTriggers()
    {
        (touching_, wasTouching_) = (wasTouching_, touching_);
        touching_.Clear();
        foreach (var trigger in colliders_)
        {
            if (!trigger.IsTrigger) continue;
            foreach (var other in colliders_)
            {
                if (other == trigger || other.Object == trigger.Object || other.IsTrigger && touching_.Contains((other, trigger))) continue;
                if (trigger.Overlaps(other) && (HasBody(trigger) || HasBody(other))) touching_.Add((trigger, other));
            }
        }
        foreach (var pair in wasTouching_)
            if (!touching_.Contains(pair)) Notify(pair, static (listener, other) => listener.OnTriggerExit(other));
        for (int i = 0; i < touching_.Count; i++)
        {
            if (wasTouching_.Contains(touching_[i])) Notify(touching_[i], static (listener, other) => listener.OnTriggerStay(other));
            else Notify(touching_[i], static (listener, other) => listener.OnTriggerEnter(other));
        }
    }

    static bool HasBody(Collider collider) => collider.Object.GetInParents<Body>() != null;

    /// <summary>Notifies both colliders; one destroyed meanwhile is skipped and counts as having left.</summary>
    static void Notify((Collider A, Collider B) pair, Action<ITriggerHandler, Collider> call)
    {
        Notify(pair.A, pair.B, call);
        Notify(pair.B, pair.A, call);
    }

    static void Notify(Collider to, Collider other, Action<ITriggerHandler, Collider> call)
    {
        if (to == null || other == null) return;
        var components = to.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not ITriggerHandler listener || components[i] == null) continue;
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
