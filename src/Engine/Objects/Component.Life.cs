namespace Banners.Engine;

public abstract partial class Component
{
    enum Stage { New, Idle, Running, Ended }

    Stage stage_;

    /// <summary>The number of components that were created before: the order of updates.</summary>
    internal int CreationNumber { get; private set; }

    internal bool IsStarted { get; private set; }

    internal bool IsRunning => stage_ is Stage.Running && !IsDestroyed;

    /// <summary>Which lists of <see cref="Updates"/> hold the component already.</summary>
    internal Updates.Lists Listed { get; set; }

    /// <summary>Brings the component in line with the active flags; nothing happens where it is so already.</summary>
    internal void RefreshLife()
    {
        if (IsDestroyed) return;
        bool isActive = Object.IsActiveInHierarchy;
        if (!isActive) StopAllRoutines();
        else if (stage_ is Stage.New)
        {
            stage_ = Stage.Idle;
            CreationNumber = World.Updates.NextNumber();
            Guard(static c => c.Created());
        }
        bool shallRun = IsActiveAndEnabled;
        if (stage_ is Stage.New || shallRun == (stage_ is Stage.Running)) return;
        stage_ = shallRun ? Stage.Running : Stage.Idle;
        if (shallRun) World.Updates.Add(this);
        else EndSubscriptions(static s => s.EndsWhenDisabled);
        Guard(shallRun ? static c => c.Enabled() : static c => c.Disabled());
    }

    internal void Start()
    {
        if (IsStarted || !IsRunning) return;
        IsStarted = true;
        Guard(static c => c.Started());
    }

    /// <summary>The component counts as null from here on; its last callbacks follow in <see cref="Finish"/>.</summary>
    internal void Leave()
    {
        if (IsDestroyed) return;
        StopAllRoutines();
        UnfollowAll();
        IsDestroyed = true;
        if (stage_ is not Stage.New) World.Leaving.Add(this);
    }

    internal void Finish()
    {
        if (stage_ is Stage.Ended) return;
        bool wasRunning = stage_ is Stage.Running;
        stage_ = Stage.Ended;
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
