namespace Banners.Engine;

/// <summary>A node of the scene graph: a name, a transform and components. UI objects also have a <see cref="Rect"/>.</summary>
public sealed partial class SceneObject : EngineObject
{
    readonly List<Component> components_ = [];
    readonly List<SceneObject> children_ = [];
    bool isActive_;

    /// <summary>A template, or a copy under construction: it belongs to no scene, and nothing on it runs.</summary>
    bool isDetached_;

    /// <summary>Makes an object under a parent or, without one, at the top of the current scene.</summary>
    public SceneObject(string name, SceneObject? parent = null, bool isActive = true)
        : this(parent is { } p ? p.World : World.Current, name, isActive)
    {
        if (parent is { } q && q.Rect is not null) MakeRect();
        Attach(parent);
    }

    /// <summary>Creates a detached object.</summary>
    internal SceneObject(World world, string name, bool isActive)
    {
        isDetached_ = true;
        World = world;
        Name = name;
        isActive_ = isActive;
        Scene = world.Scenes.Current;
    }

    public World World { get; }

    public string Name { get; set; }

    /// <summary>The owning scene; <see cref="Scenes.Persistent"/> for objects that survive scene changes.</summary>
    public Scene Scene { get; private set; }

    /// <summary>Drawing layer, 0 to 31; cameras choose by it.</summary>
    public int Layer { get; set; }

    /// <summary>The object's own active flag; whether it is really active also depends on its parents.</summary>
    public bool IsActive
    {
        get => isActive_ && !IsDestroyed;
        set
        {
            if (isActive_ == value || IsDestroyed) return;
            isActive_ = value;
            RefreshActive();
            MarkTreeChanged();
        }
    }

    public bool IsActiveInHierarchy { get; private set; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children_;

    public IReadOnlyList<Component> Components => components_;

    /// <summary>The layout rectangle of a UI object; null in the 3D world.</summary>
    public Rect? Rect { get; private set; }

    /// <summary>Makes this a UI object; children created later become UI objects too.</summary>
    public Rect MakeRect() => Rect ??= new Rect(this);

    /// <summary>Adds a component. On an active object its lifecycle starts immediately, after the prepare callback.</summary>
    public T Add<T>(Action<T>? prepare = null) where T : Component, new()
    {
        AddRequired(typeof(T));
        var component = Attach(new T());
        prepare?.Invoke(component);
        return Begin(component);
    }

    public Component Add(Type type)
    {
        AddRequired(type);
        return Begin(Attach((Component)Activator.CreateInstance(type)!));
    }

    void AddRequired(Type type)
    {
        foreach (var need in RequiresAttribute.Of(type))
            if (!components_.Exists(need.IsInstanceOfType)) Add(need);
    }

    /// <summary>Adds a component without starting its lifecycle, so that its fields can be set first.</summary>
    internal T Attach<T>(T component) where T : Component
    {
        component.Object = this;
        components_.Add(component);
        return component;
    }

    static T Begin<T>(T component) where T : Component
    {
        component.RefreshLifecycle();
        return component;
    }

    /// <summary>
    /// Clones the object and its descendants under a parent (or at the root of the current scene), with the same local transform. Members that a template can
    /// set are copied (<see cref="TemplateAttribute"/>), references inside the subtree are remapped, and all other state starts fresh. A copy of an inactive
    /// object runs nothing until it is activated.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null, bool? isActive = null) => Cloner.Copy(this).Begin(parent, isActive);

    /// <summary>Clones the object and returns the clone of one of its components.</summary>
    internal Component Copy(Component component, SceneObject? parent, bool? isActive)
    {
        var copy = Cloner.Copy(this);
        var clone = copy.components_[components_.IndexOf(component)];
        copy.Begin(parent, isActive);
        return clone;
    }

    SceneObject Begin(SceneObject? parent, bool? isActive)
    {
        isActive_ = isActive ?? isActive_;
        Attach(parent);
        return this;
    }

    /// <summary>A detached copy of the object, without components and children.</summary>
    internal SceneObject ShallowCopy(SceneObject? parent)
    {
        var copy = new SceneObject(World, Name, isActive_)
        {
            Layer = Layer, Parent = parent, localPosition_ = localPosition_, localRotation_ = localRotation_, localScale_ = localScale_,
        };
        if (Rect is not null) copy.MakeRect().CopyFrom(Rect);
        if (parent is not null) parent.children_.Add(copy);
        return copy;
    }

    public override string ToString() => Parent is { } parent ? $"{parent}/{Name}" : Name;
}
