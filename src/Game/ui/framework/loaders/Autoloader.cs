namespace Banners;

/// <summary>A lazily created part of a window.</summary>
[Template]
public sealed class Autoloader
{
    public SceneObject? Template;
    public SceneObject? Container;

    /// <summary>The sibling index in the container; -1 for the last.</summary>
    public int SiblingIndex = -1;

    SceneObject? _loadedObj;

    public bool Loaded => _loadedObj != null;

    public void Load()
    {
        if (_loadedObj != null || Template is not { } template) return;
        _loadedObj = template.Copy(Container, isActive: true);
        if (SiblingIndex != -1) _loadedObj.SiblingIndex = SiblingIndex;
    }

    /// <summary>The part, shown or hidden; null without a template.</summary>
    public SceneObject? Val(bool active = true)
    {
        Load();
        if (_loadedObj is { } made) made.IsActive = active;
        return _loadedObj;
    }

    public T? Comp<T>(bool active = true) where T : class => Val(active) is { } made ? made.Get<T>() : null;

    // These create and show the part, even when they are only read.
    public Sprite? sprite { get => Comp<Image>().Live()?.Sprite; set => Comp<Image>().Live()?.Sprite = value; }
    public string text { get => Comp<UIText>().Live()?.text ?? ""; set => Comp<UIText>().Live()?.text = value; }
    public UITextStyle? style { get => Comp<UIText>().Live()?.style; set => Comp<UIText>().Live()?.style = value; }
    public bool translate { get => Comp<UIText>().Live()?.translate is true; set => Comp<UIText>().Live()?.translate = value; }

    /// <summary>Hiding does not create the part.</summary>
    public void SetActive(bool v)
    {
        if (v) Val();
        else if (_loadedObj is { } made) made.IsActive = false;
    }

    public void Clearup() => SetActive(false);
}
