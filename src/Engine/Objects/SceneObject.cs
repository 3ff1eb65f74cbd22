namespace Banners.Engine;

/// <summary>
/// A named thing in a scene: a place in the tree, a position, and the components that make it do something. Interface
/// objects carry a <see cref="Rect"/> besides.
/// </summary>
public sealed partial class SceneObject : EngineObject
{
    readonly List<Component> components_ = [];
    readonly List<SceneObject> children_ = [];
    bool isActive_;

    public SceneObject(string name, SceneObject? parent = null, bool isActive = true)
    {
        World = parent is { } p ? p.World : World.Current;
        Name = name;
        isActive_ = isActive;
        Scene = parent is { } q ? q.Scene : World.Scenes.Current;
        if (parent is { }) Attach(parent);
        else Scene.Add(this);
    }

    public World World { get; }

    public string Name { get; set; }

    /// <summary>The scene it goes with; none for objects that are kept when scenes are replaced.</summary>
    public Scene Scene { get; internal set; }

    /// <summary>Drawing layer, 0 to 31; cameras choose by it.</summary>
    public int Layer { get; set; }

    /// <summary>The own flag; whether it is really active depends on the parents too.</summary>
    public bool IsActive
    {
        get => isActive_;
        set
        {
            if (isActive_ == value || IsDestroyed) return;
            isActive_ = value;
            if (Parent is not { } parent || parent.IsActiveInHierarchy) RefreshSubtree();
        }
    }

    public bool IsActiveInHierarchy
    {
        get
        {
            for (var o = this; o is { }; o = o.Parent)
                if (!o.isActive_ || o.IsDestroyed) return false;
            return true;
        }
    }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children_;

    public IReadOnlyList<Component> Components => components_;

    /// <summary>The layout rectangle of an interface object; none in the 3D world.</summary>
    public Rect? Rect { get; init; }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    Component Add(Component component)
    {
        component.Object = this;
        components_.Add(component);
        RefreshLife(component);
        return component;
    }

    /// <summary>The first component of the kind (a base class or interface serves), or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var c in components_)
            if (c is T t) return t;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() is { } found ? found : Add<T>();

    /// <summary>Takes the object and all below it away. It leaves its parent's children at once; running code finishes.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        Detach();
        DestroySubtree();
    }

    void DestroySubtree()
    {
        foreach (var child in children_.ToArray()) child.DestroySubtree();
        foreach (var c in components_.ToArray()) End(c);
        IsDestroyed = true;
    }

    internal void Remove(Component component)
    {
        if (components_.Remove(component)) End(component);
    }

    void End(Component c)
    {
        if (c.Stage is Component.Life.Running) Switch(c, false);
        bool wasCreated = c.Stage is not Component.Life.New;
        c.Stage = Component.Life.Ended;
        World.Client.Routines.StopAll(c);
        if (wasCreated) World.Guard(c.Destroyed);
        c.MarkDestroyed();
    }

    /// <summary>Brings the components below in line with the active flags; what runs may change the tree.</summary>
    void RefreshSubtree()
    {
        foreach (var c in components_.ToArray()) RefreshLife(c);
        foreach (var child in children_.ToArray())
            if (!child.IsDestroyed && child.isActive_) child.RefreshSubtree();
    }

    internal void RefreshLife(Component c)
    {
        bool isActive = IsActiveInHierarchy;
        if (isActive && c.Stage is Component.Life.New)
        {
            c.Stage = Component.Life.Created;
            World.Guard(c.Created);
        }
        if (c.Stage is Component.Life.New or Component.Life.Ended) return;
        if (!isActive) World.Client.Routines.StopAll(c);
        bool shallRun = c.IsActiveAndEnabled;
        if (shallRun != (c.Stage is Component.Life.Running)) Switch(c, shallRun);
    }

    void Switch(Component c, bool on)
    {
        c.Stage = on ? Component.Life.Running : Component.Life.Created;
        if (on) World.Updates.Add(c);
        World.Guard(on ? c.Enabled : c.Disabled);
    }
}
