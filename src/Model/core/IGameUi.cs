namespace Banners;

/// <summary>
/// All that the models ask of the interface. The game's windows stand behind it; tests, tools and the server use
/// <see cref="NoGameUi"/>.
/// </summary>
public interface IGameUi
{
    /// <summary>False before the first window can be shown, and where there are none at all.</summary>
    bool isReady { get; }

    void open(string window, OpenData? openData = null);
    void closeAll();

    /// <summary>A floating message; with translate, content is a text key.</summary>
    void showMessage(string content, bool translate = true, params object[] args);

    void messageBox(Action? callback, string content, bool isLoc = true, params object[] args);
    void messageBoxYN(Action<bool> callback, string content, bool isLoc = true, params object[] args);

    /// <summary>Blocks all touches until <see cref="hideWaiting"/>.</summary>
    void showWaiting(bool isDelay = false, float delayTime = 0);
    void hideWaiting();

    /// <summary>Queues what the town will show next; without a town it is dropped.</summary>
    void UISceneEvent_add(UISceneEventType type, object? param = null);
    void UISceneEvent_removeAll(Predicate<UISceneEvent> match);

    /// <summary>Takes a figure out of the town, if it is there.</summary>
    void destroyTownNpc(ushort id);
}

public sealed class NoGameUi : IGameUi
{
    public bool isReady => false;
    public void open(string window, OpenData? openData = null) { }
    public void closeAll() { }
    public void showMessage(string content, bool translate = true, params object[] args) { }
    public void messageBox(Action? callback, string content, bool isLoc = true, params object[] args) => callback?.Invoke();
    public void messageBoxYN(Action<bool> callback, string content, bool isLoc = true, params object[] args) => callback(true);
    public void showWaiting(bool isDelay = false, float delayTime = 0) { }
    public void hideWaiting() { }
    public void UISceneEvent_add(UISceneEventType type, object? param = null) { }
    public void UISceneEvent_removeAll(Predicate<UISceneEvent> match) { }
    public void destroyTownNpc(ushort id) { }
}
