namespace Banners;

/// <summary>Placeholder for a shared UI part, instantiated when the window is created or on first access.</summary>
public sealed class UIAwakeLoad : UiComponent, IPooledPartOwner
{
    public SceneObject template = null!;

    /// <summary>The part takes over the size and the place of this object.</summary>
    public bool SetSize = true, SetPos = true;

    /// <summary>The part's sibling index.</summary>
    public int DefaultIndex;

    readonly Dictionary<Type, object?> _cacheComponents = [];
    SceneObject? _instance;
    Cacher? cacher;

    protected override void Created() => Load();

    public void Load()
    {
        if (_instance != null) return;
        cacher = template.Get<IGoCacher>() is { } pooled ? GOCacher.GetCacher(pooled.GetCacheType) : null;
        if (cacher is { })
        {
            _instance = cacher.Get();
            _instance.SetParent(Object, keepWorld: false);
            _instance.IsActive = true;
        }
        else _instance = template.Copy(Object, isActive: true);
        var rect = _instance.MakeRect();
        if (SetPos) rect.AnchoredPosition = default;
        if (SetSize) rect.Size = Rect.Size;
        _instance.SiblingIndex = DefaultIndex;
    }

    public T? Get<T>() where T : class
    {
        Load();
        if (!_cacheComponents.TryGetValue(typeof(T), out object? found)) _cacheComponents[typeof(T)] = found = _instance!.Get<T>();
        return (T?)found;
    }

    void IPooledPartOwner.ReturnParts()
    {
        if (cacher is not { } pool || _instance is not { } part) return;
        pool.Release(part);
        _instance = null;
        _cacheComponents.Clear();
    }
}
