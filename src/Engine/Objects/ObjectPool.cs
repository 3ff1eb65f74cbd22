namespace Banners.Engine;

/// <summary>A pool of reusable copies of a template, first in, first out.</summary>
public sealed class ObjectPool<T>(T template, SceneObject parked) where T : Component
{
    readonly Queue<T> free_ = new();

    public int FreeCount => free_.Count;

    /// <summary>An active object under the parent, placed as the template is.</summary>
    public T Rent(SceneObject parent)
    {
        while (free_.TryDequeue(out var one))
        {
            if (one == null) continue;
            one.Object.SetParent(parent, keepWorld: false);
            one.Object.IsActive = true;
            return one;
        }
        return template.Copy(parent, isActive: true);
    }

    /// <summary>Returns the object to the pool and hides it.</summary>
    public void Return(T one)
    {
        if (one == null || free_.Contains(one)) return;
        one.Object.IsActive = false;
        one.Object.SetParent(parked, keepWorld: false);
        free_.Enqueue(one);
    }
}
