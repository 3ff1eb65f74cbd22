namespace Banners;

/// <summary>Position and size of a control relative to an ancestor, for the tutorial highlight.</summary>
public static partial class UITools
{
    /// <summary>The first object with the name in tree order; visible objects take priority over hidden ones.</summary>
    public static SceneObject? FindChild(SceneObject? start, string targetName)
    {
        if (start is not { } from) return null;
        return from.FindDescendant(targetName, hidden: false) is { } shown ? shown : from.FindDescendant(targetName);
    }

    public static Vector3 GetScale(SceneObject ancestor, SceneObject child)
    {
        var scale = Vector3.One;
        for (var o = child; o != null && o != ancestor; o = o.Parent) scale *= o.LocalScale;
        return scale;
    }

    public static Vector2 GetSizeIn(SceneObject ancestor, SceneObject child)
    {
        var scale = GetScale(ancestor, child);
        return child.MakeRect().Size * new Vector2(scale.X, scale.Y);
    }

    /// <summary>The middle of the child's rectangle.</summary>
    public static Vector3 GetPosition(SceneObject ancestor, SceneObject child, bool forUIForceGuideMgr = false)
    {
        var p = ancestor.ToLocal(child.Position);
        var size = GetSizeIn(ancestor, child);
        var pivot = child.MakeRect().Pivot;
        return new(p.X - size.X * (pivot.X - 0.5f), p.Y - size.Y * (pivot.Y - 0.5f), p.Z);
    }
}
