namespace Banners.Engine;

public sealed partial class SceneObject
{
    /// <summary>The index among the parent's children (or the scene's roots), which is the order of drawing and layout.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            int from = siblings.IndexOf(this), to = Math.Clamp(value, 0, siblings.Count - 1);
            if (from == to || from < 0) return;
            siblings.RemoveAt(from);
            siblings.Insert(to, this);
            MarkTreeChanged();
        }
    }

    public void MoveFirst() => SiblingIndex = 0;

    public void MoveLast() => SiblingIndex = int.MaxValue;

    /// <summary>
    /// Incremented on any change in the subtree (objects added, removed, moved or toggled), so that drawing and layout can skip unchanged parts.
    /// </summary>
    public int TreeVersion { get; private set; }

    void MarkTreeChanged()
    {
        for (var o = this; o is not null; o = o.Parent) o.TreeVersion++;
    }

    List<SceneObject> Siblings => Parent is { } parent ? parent.children_ : Scene.RootList;

    /// <summary>Reparents the object (null for the scene root), keeping its world or its local transform.</summary>
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (ReferenceEquals(parent, Parent) || IsDestroyed) return;
        for (var o = parent; o is not null; o = o.Parent)
            if (ReferenceEquals(o, this)) throw new ArgumentException($"{this} can't be its own descendant.");
        var position = Position;
        var rotation = Rotation;
        var scale = WorldScale;
        Detach();
        Join(parent, Scene);
        if (keepWorld)
        {
            Rotation = rotation;
            var outer = parent is { } p ? p.WorldScale : Vector3.One;
            LocalScale = new(Part(scale.X, outer.X), Part(scale.Y, outer.Y), Part(scale.Z, outer.Z));
            Position = position;
        }
        RefreshActive();

        static float Part(float whole, float by) => by == 0 ? 0 : whole / by;
    }

    /// <summary>Makes the object and its descendants survive scene changes.</summary>
    public void Persist()
    {
        if (IsDestroyed || Scene == World.Scenes.Persistent) return;
        Detach();
        Join(null, World.Scenes.Persistent);
        RefreshActive();
    }

    /// <summary>Adds a new object to the tree, which starts its lifecycle.</summary>
    void Attach(SceneObject? parent)
    {
        Join(parent, World.Scenes.Current);
        RefreshActive();
    }

    void Join(SceneObject? parent, Scene scene)
    {
        isDetached_ = false;
        Parent = parent;
        MoveTo(parent is { } p ? p.Scene : scene);
        Siblings.Add(this);
        MarkTransformDirty();
        MarkTreeChanged();
    }

    void Detach()
    {
        MarkTreeChanged();
        Siblings.Remove(this);
        Parent = null;
    }

    void MoveTo(Scene scene)
    {
        if (Scene == scene) return;
        Scene = scene;
        foreach (var child in children_) child.MoveTo(scene);
    }

    /// <summary>Sets the layer of this object and of all below it, hidden ones included.</summary>
    public void SetLayerRecursively(int layer)
    {
        Layer = layer;
        foreach (var child in children_) child.SetLayerRecursively(layer);
    }
}
