namespace Banners.Engine;

public abstract partial class Component
{
    enum Lifecycle { New, Idle, Running, Ended }

    Lifecycle lifecycle_;

    /// <summary>The number of components that were created before: the order of updates.</summary>
    internal int CreationNumber { get; private set; }

    internal bool IsStarted { get; private set; }

    internal bool IsRunning => lifecycle_ is Lifecycle.Running && !IsDestroyed;

    /// <summary>Which lists of <see cref="Updates"/> hold the component already.</summary>
    internal Updates.Lists UpdateLists { get; set; }

    /// <summary>Runs the lifecycle hooks that the active flags call for, if any.</summary>
    internal void RefreshLifecycle()
    {
        if (IsDestroyed) return;
        bool isActive = Object.IsActiveInHierarchy;
        if (!isActive) StopAllCoroutines();
        else if (lifecycle_ is Lifecycle.New)
        {
            lifecycle_ = Lifecycle.Idle;
            CreationNumber = World.Updates.NextNumber();
            Guard(static c => c.Created());
        }
        bool shallRun = IsActiveAndEnabled;
        if (lifecycle_ is Lifecycle.New || shallRun == (lifecycle_ is Lifecycle.Running)) return;
        lifecycle_ = shallRun ? Lifecycle.Running : Lifecycle.Idle;
        if (shallRun) World.Updates.Add(this);
        else
        {
            EndSubscriptions(static s => s.EndsWhenDisabled);
            EndLoans();
        }
        Guard(shallRun ? static c => c.Enabled() : static c => c.Disabled());
    }

    internal void Start()
    {
        if (IsStarted || !IsRunning) return;
        IsStarted = true;
        Guard(static c => c.Started());
    }

    /// <summary>The component counts as null from here on; its last callbacks follow in <see cref="FinishDestroy"/>.</summary>
    internal void MarkDestroyed()
    {
        if (IsDestroyed) return;
        StopAllCoroutines();
        if (sequences_ is not null) World.Client.Coroutines.StopAll(sequences_);
        UnfollowAll();
        EndLoans();
        IsDestroyed = true;
        if (lifecycle_ is not Lifecycle.New) World.DestroyQueue.Add(this);
    }

    internal void FinishDestroy()
    {
        if (lifecycle_ is Lifecycle.Ended) return;
        bool wasRunning = lifecycle_ is Lifecycle.Running;
        lifecycle_ = Lifecycle.Ended;
        if (wasRunning) Guard(static c => c.Disabled());
        Guard(static c => c.Destroyed());
    }

    internal void Guard(Action<Component> callback)
    {
        try
        {
            callback(this);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }
}
