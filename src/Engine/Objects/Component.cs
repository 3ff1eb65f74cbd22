namespace Banners.Engine;

/// <summary>
/// A behaviour on a scene object. Lifecycle: Created (inside the call that first activates the object), Enabled, Started (before its first update), Update and
/// LateUpdate every frame, Disabled, Destroyed.
/// </summary>
public abstract partial class Component : EngineObject, ICoroutineOwner
{
    /// <summary>Owns the coroutines that outlast a pause of the component.</summary>
    sealed class Sequences(Component component) : ICoroutineOwner
    {
        public bool RunsCoroutines => !component.IsDestroyed;
        public bool IsPaused => !component.Object.IsActiveInHierarchy;
    }

    bool hasCoroutines_;
    Sequences? sequences_;

    /// <summary>The scene object that carries this component; set before anything of the component runs.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public World World => Object.World;

    public string Name => Object.Name;

    /// <summary>If false, updates stop but coroutines continue, unlike deactivating the object.</summary>
    public bool IsEnabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!IsDestroyed && Object is not null) RefreshLifecycle();
        }
    } = true;

    public bool IsActiveAndEnabled => IsEnabled && !IsDestroyed && Object.IsActiveInHierarchy;

    protected internal virtual void Created() { }
    protected internal virtual void Enabled() { }
    protected internal virtual void Started() { }
    protected internal virtual void Update() { }
    protected internal virtual void LateUpdate() { }
    protected internal virtual void Disabled() { }
    protected internal virtual void Destroyed() { }

    /// <summary>Starts a coroutine that ends when this component is destroyed or its object is deactivated; on an inactive object it does not start.</summary>
    public Coroutine Run(IEnumerator<Wait> steps)
    {
        if (Object.IsActiveInHierarchy)
        {
            hasCoroutines_ = true;
            return World.Client.Coroutines.Start(steps, this);
        }
        Log.Warning($"{Object}: {GetType().Name} is disabled and can't start a routine.");
        return Coroutine.Ended;
    }

    /// <summary>
    /// Starts a coroutine that waits while the object is inactive, and then goes on. For a sequence that must reach its end, because it blocks input or reports
    /// to a caller.
    /// </summary>
    public Coroutine RunToEnd(IEnumerator<Wait> steps) => World.Client.Coroutines.Start(steps, sequences_ ??= new(this));

    bool ICoroutineOwner.RunsCoroutines => !IsDestroyed && Object.IsActiveInHierarchy;

    public void Stop(Coroutine? coroutine) => World.Client.Coroutines.Stop(coroutine);

    public void StopAllCoroutines()
    {
        if (hasCoroutines_) World.Client.Coroutines.StopAll(this);
        hasCoroutines_ = false;
    }

    /// <summary>Removes the component from its object, with the same timing as <see cref="SceneObject.Destroy"/>.</summary>
    public void Destroy() => Object.Remove(this);

    /// <summary>Calls a method of this component by its name; a failure is logged.</summary>
    /// <returns>False if there is none that takes the arguments.</returns>
    public bool Call(string method, params ReadOnlySpan<object?> arguments)
    {
        try
        {
            return Methods.Call(this, method, arguments);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return true;
        }
    }
}

public static class ComponentExtensions
{
    /// <summary>Copies the whole object and returns this component's counterpart in the copy.</summary>
    public static T Copy<T>(this T component, SceneObject? parent = null, bool? isActive = null) where T : Component =>
        (T)component.Object.Copy(component, parent, isActive);
}
