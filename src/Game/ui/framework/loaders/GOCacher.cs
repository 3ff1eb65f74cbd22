namespace Banners;

/// <summary>The kinds of pooled UI parts shared by all windows.</summary>
public enum GOCacheType { None = 0, HeroListCellCard = 1, ListItemCell = 2, ItemCell = 3, ComRes = 4 }

/// <summary>A component of a pooled part.</summary>
public interface IGoCacher
{
    GOCacheType GetCacheType { get; }

    /// <summary>The part goes back to its pool.</summary>
    void OnRelease();
}

/// <summary>Holds pooled parts and returns them before its window is destroyed.</summary>
public interface IPooledPartOwner
{
    void ReturnParts();
}

/// <summary>Object pool of UI parts, last in, first out.</summary>
public sealed class Cacher(SceneObject template, SceneObject parked)
{
    readonly Stack<SceneObject> Stack = [];

    /// <summary>Called with a part instead of hiding it.</summary>
    public Action<SceneObject>? OnRelease;

    /// <summary>Returns a pooled part as it was released (usually hidden), or a new copy if the pool is empty.</summary>
    public SceneObject Get()
    {
        while (Stack.TryPop(out var kept))
            if (kept != null) return kept;
        return template.Copy(parked);
    }

    public void Release(SceneObject part)
    {
        if (part == null || Stack.Contains(part)) return;
        part.Get<IGoCacher>()?.OnRelease();
        part.Name = template.Name;
        if (OnRelease is { } release) release(part);
        else
        {
            part.IsActive = false;
            part.SetParent(parked, keepWorld: false);
        }
        Stack.Push(part);
    }

    /// <summary>Destroys the idle parts.</summary>
    public void Clear()
    {
        while (Stack.TryPop(out var idle)) idle.Destroy();
    }
}

/// <summary>The object pools of all part types. Lives with the window manager.</summary>
public sealed class GOCacher : UiComponent
{
    [Template]
    public sealed class Kind
    {
        public GOCacheType type;
        public SceneObject template = null!;
    }

    public List<Kind> templates = [];

    readonly Dictionary<GOCacheType, Cacher> caches = [];

    public static GOCacher? Instance => Client.Current.Find<GOCacher>().Live();

    protected override void Created() => Client.Current.Set(this);

    /// <summary>Null for a kind that has no template.</summary>
    public static Cacher? GetCacher(GOCacheType type) => Instance is { } cacher ? cacher.Find(type) : null;

    /// <summary>Frees all idle parts.</summary>
    public void Clear()
    {
        foreach (var cache in caches.Values) cache.Clear();
    }

    Cacher? Find(GOCacheType type)
    {
        if (caches.TryGetValue(type, out var known)) return known;
        return templates.Find(t => t.type == type) is { } kind ? caches[type] = new(kind.template, Object) : null;
    }
}
