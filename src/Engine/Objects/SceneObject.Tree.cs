namespace Banners.Engine;

public sealed partial class SceneObject
{
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    List<SceneObject> Siblings => Parent is { } parent ? parent.children_ : Scene.RootList;

    /// <summary>Hangs the object under another (or at the top of its scene), keeping its place in the world or its local one.</summary>
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (ReferenceEquals(parent, Parent)) return;
        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        bool wasActive = IsActiveInHierarchy;
        Detach();
        if (parent is { }) Attach(parent);
        else Scene.Add(this);
        if (keepWorld)
        {
            Rotation = rotation;
            var outer = parent is { } p ? p.WorldScale : Vector3.One;
            LocalScale = new(Part(scale.X, outer.X), Part(scale.Y, outer.Y), Part(scale.Z, outer.Z));
            Position = position;
        }
        if (wasActive != IsActiveInHierarchy) RefreshSubtree();

        static float Part(float whole, float by) => by == 0 ? 0 : whole / by;
    }

    void Attach(SceneObject parent)
    {
        Parent = parent;
        parent.children_.Add(this);
        if (Scene != parent.Scene) MoveTo(parent.Scene);
        Touch();
    }

    void Detach()
    {
        Siblings.Remove(this);
        Parent = null;
    }

    void MoveTo(Scene scene)
    {
        Scene = scene;
        foreach (var child in children_) child.MoveTo(scene);
    }
}
