namespace Banners.Engine;

/// <summary>
/// A behaviour on a scene object. Its life: Created (inside the very call that first makes the object active), Enabled,
/// Started (before its first update), Update and LateUpdate every frame, Disabled, Destroyed.
/// </summary>
public abstract class Component : EngineObject
{
    bool isEnabled_ = true;

    internal Life Stage { get; set; }

    internal bool IsStarted { get; set; }

    internal enum Life { New, Created, Running, Ended }

    /// <summary>The scene object that carries this component; set before anything of the component runs.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public World World => Object.World;

    public string Name => Object.Name;

    /// <summary>Off: no updates, but routines go on. Distinct from switching the object off.</summary>
    public bool IsEnabled
    {
        get => isEnabled_;
        set
        {
            if (isEnabled_ == value) return;
            isEnabled_ = value;
            Object.RefreshLife(this);
        }
    }

    public bool IsActiveAndEnabled => isEnabled_ && !IsDestroyed && Object.IsActiveInHierarchy;

    protected internal virtual void Created() { }
    protected internal virtual void Enabled() { }
    protected internal virtual void Started() { }
    protected internal virtual void Update() { }
    protected internal virtual void LateUpdate() { }
    protected internal virtual void Disabled() { }
    protected internal virtual void Destroyed() { }

    /// <summary>Runs a routine that ends with this component or when its object is switched off.</summary>
    public Routine Run(IEnumerator<Wait> steps) => World.Client.Routines.Start(steps, this);

    public void Stop(Routine? routine) => World.Client.Routines.Stop(routine);

    public void StopAllRoutines() => World.Client.Routines.StopAll(this);

    /// <summary>Takes the component off its object; the code now running finishes.</summary>
    public void Destroy() => Object.Remove(this);
}
