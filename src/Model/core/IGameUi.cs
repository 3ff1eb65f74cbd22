namespace Banners;

/// <summary>Everything that the models need from the UI. The game's windows implement it; tests, tools and the server use <see cref="NoGameUi"/>.</summary>
public interface IGameUi
{
    /// <summary>False until windows can be shown, and always in headless clients.</summary>
    bool isReady { get; }

    /// <summary>False while a scene is loading: a window has nothing to open in.</summary>
    bool hasScene { get; }

    void open(string window, OpenData? openData = null);
    void openWithoutFade(string window, OpenData? openData = null);

    /// <summary>A window that hides itself after a while.</summary>
    void showTips(string window, OpenData openData);

    /// <summary>Calls once, when the next window closes.</summary>
    void onNextWindowClosed(Action closed);
    void closeAll();

    /// <summary>Closes everything: windows, boxes, overlays, guides. For a restart and a new login.</summary>
    void reset();

    /// <summary>A toast message; with translate, content is a text key.</summary>
    void showMessage(string content, bool translate = true, params object[] args);

    void messageBox(Action? callback, string content, bool isLoc = true, params object[] args);
    void messageBoxYN(Action<bool> callback, string content, bool isLoc = true, params object[] args);

    /// <summary>A box that the back key does not close.</summary>
    void messageBoxImportant(Action? callback, string content, bool isLoc = true, params object[] args);

    /// <summary>A message box that only its own buttons close. A new one would replace it, with whatever it leads to.</summary>
    bool isOpenMessageBoxImportant { get; }

    /// <summary>A confirmation with "don't ask again"; once suppressed it is accepted automatically. No runs no callback.</summary>
    void messageBoxWithIgnore(Action callback, DlgTypeWithIgnore type, string content, bool translate = true, bool isYN = true, params object[] args);

    /// <summary>A confirmation above everything else.</summary>
    void messageBoxYNSystem(Action<bool> callback, string content, bool isLoc = true, params object[] args);

    /// <summary>Blocks all touches until <see cref="hideWaiting"/>.</summary>
    void showWaiting(bool isDelay = false, float delayTime = 0);
    void hideWaiting();

    /// <summary>Ends every wait, also those of requests whose answers can't come any more.</summary>
    void hideAllWaiting();

    /// <summary>The developers' view of the log.</summary>
    void showLog();

    /// <summary>Shows the loading screen; the coroutine ends when it is visible.</summary>
    IEnumerator<Wait> showLoading(string? image = null);
    void hideLoading();

    /// <summary>Called when a login creates a new player model, to reset chat and voice playback.</summary>
    void playerChanged();

    void playSound(UISoundPlayType type, string sound, bool loop = false);
    void muteSound(UISoundPlayType type, MuteType by, bool mute);

    /// <summary>Shows a scene UI, optionally with a window open on it.</summary>
    void showScene(string name, OpenWindowParam? window = null);

    /// <summary>Asks for new rivals in the arena's window.</summary>
    void refreshArenaList();

    /// <summary>Queues a message for the marquee after some seconds.</summary>
    void addWorldMessage(cs_world_msg msg, float wait);

    /// <summary>Shows a player's world message as a scrolling barrage.</summary>
    void receiveBarrage(cs_world_msg msg);

    /// <summary>Positions the marquee: at the top in a battle, lower elsewhere.</summary>
    void placeWorldMessages(bool atTop);

    /// <summary>Shows a page in the device's own browser.</summary>
    void openWebPage(Uri page);

    /// <summary>Queues what the town will show next; without a town it is dropped.</summary>
    void UISceneEvent_add(UISceneEventType type, object? param = null);
    void UISceneEvent_removeAll(Predicate<UISceneEvent> match);
}

public class NoGameUi : IGameUi
{
    public virtual bool isReady => false;
    public virtual bool hasScene => true;
    public virtual bool isOpenMessageBoxImportant => false;
    public virtual void open(string window, OpenData? openData = null) { }
    public virtual void openWithoutFade(string window, OpenData? openData = null) => open(window, openData);
    public virtual void showTips(string window, OpenData openData) { }
    public virtual void onNextWindowClosed(Action closed) => closed();
    public virtual void closeAll() { }
    public virtual void reset() { }
    public virtual void showMessage(string content, bool translate = true, params object[] args) { }
    public virtual void messageBox(Action? callback, string content, bool isLoc = true, params object[] args) => callback?.Invoke();
    public virtual void messageBoxYN(Action<bool> callback, string content, bool isLoc = true, params object[] args) => callback(true);
    public virtual void messageBoxImportant(Action? callback, string content, bool isLoc = true, params object[] args) => callback?.Invoke();
    public virtual void messageBoxWithIgnore(Action callback, DlgTypeWithIgnore type, string content,
        bool translate = true, bool isYN = true, params object[] args) => callback();
    public virtual void messageBoxYNSystem(Action<bool> callback, string content, bool isLoc = true, params object[] args) => callback(true);
    public virtual void showWaiting(bool isDelay = false, float delayTime = 0) { }
    public virtual void hideWaiting() { }
    public virtual void hideAllWaiting() { }
    public virtual IEnumerator<Wait> showLoading(string? image = null) { yield break; }
    public virtual void hideLoading() { }
    public virtual void showLog() { }
    public virtual void playerChanged() { }
    public virtual void playSound(UISoundPlayType type, string sound, bool loop = false) { }
    public virtual void muteSound(UISoundPlayType type, MuteType by, bool mute) { }
    public virtual void showScene(string name, OpenWindowParam? window = null) { }
    public virtual void refreshArenaList() { }
    public virtual void addWorldMessage(cs_world_msg msg, float wait) { }
    public virtual void receiveBarrage(cs_world_msg msg) { }
    public virtual void placeWorldMessages(bool atTop) { }
    public virtual void openWebPage(Uri page) { }
    public virtual void UISceneEvent_add(UISceneEventType type, object? param = null) { }
    public virtual void UISceneEvent_removeAll(Predicate<UISceneEvent> match) { }
}
