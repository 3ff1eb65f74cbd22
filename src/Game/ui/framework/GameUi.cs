/*
 * Connects model code to the interface through the overrides of NoGameUi, so that models need not
 * know the managers. Windows and scene events go to UIWindowMgr, dialogs, waiting and loading to
 * UIDlgMgr, and audio to UISoundMgr. The arena, world messages and barrage are looked up on the
 * current client by interface at the moment of the call, and the call does nothing when none is
 * registered. The class itself keeps only the PlayerChanged callbacks; the other state lives in
 * the managers.
 */
namespace Banners;

/// <summary>Implements the models' UI interface by delegating to the UI managers.</summary>
public class GameUi : NoGameUi
{
    /// <summary>Creates the UI needed from the first screen on: dialogs and share panels.</summary>
    public GameUi(World world)
    {
        // Each template found is copied, activated and persisted; a name without a template is
        // skipped silently.
        foreach (string name in (ReadOnlySpan<string>)[nameof(UIDlgMgr), "Share"])
            if (world.Templates.Find(name) is { } template) template.Copy(isActive: true).Persist();
    }

    /// <summary>
    /// The window manager may not exist yet. Callers can ask this first, and hasScene repeats the
    /// check so that it gives false and doesn't fail in that phase.
    /// </summary>
    public override bool isReady => UIWindowMgr.inst != null;
    public override bool hasScene => UIWindowMgr.inst != null && UIWindowMgr.inst.getTopWindowStack() is not null;

    public override void open(string window, OpenData? openData = null) => UIWindowMgr.open(window, openData);
    public override void openWithoutFade(string window, OpenData? openData = null) => UIWindowMgr.openWithoutFade(window, openData);
    public override void showTips(string window, OpenData openData) => UIWindowMgr.ShowCustomHideTips(window, openData);
    public override void closeAll() => UIWindowMgr.closeAll();
    public override void showScene(string name, OpenWindowParam? window = null) => UIWindowMgr.showScene(name, window);

    /// <summary>
    /// Runs the action once, at the next close event. Without a window manager there is no event to
    /// wait for, so the action runs at once, before this method returns; callers must cope with
    /// both timings.
    /// </summary>
    public override void onNextWindowClosed(Action closed)
    {
        if (UIWindowMgr.inst is not { } mgr)
        {
            closed();
            return;
        }
        mgr.eventCloseWindow += Once;

        // Unsubscribes before calling, so that an action which itself closes a window isn't run a
        // second time. It uses the captured mgr and not inst, so it leaves the same object it
        // joined.
        void Once()
        {
            mgr.eventCloseWindow -= Once;
            closed();
        }
    }

    /// <summary>
    /// Clears windows, dialogs and the share panel. Live and the null check skip the share panel
    /// when there is none to reset.
    /// </summary>
    public override void reset()
    {
        UIWindowMgr.Reset();
        UIDlgMgr.HideAll();
        ShareMgr.inst.Live()?.Reset();
    }

    public override void showMessage(string content, bool translate = true, params object[] args) => UIDlgMgr.showMessage(content, translate, args);
    public override void messageBox(Action? callback, string content, bool isLoc = true, params object[] args) =>
        UIDlgMgr.messageBox(callback, content, isLoc, args);
    public override void messageBoxYN(Action<bool> callback, string content, bool isLoc = true, params object[] args) =>
        UIDlgMgr.messageBoxYN(callback, content, isLoc, args);
    public override void messageBoxImportant(Action? callback, string content, bool isLoc = true, params object[] args) =>
        UIDlgMgr.MessageBoxImportant(callback, content, isLoc, args);
    public override bool isOpenMessageBoxImportant => UIDlgMgr.IsImportantBoxOpen;
    public override void messageBoxYNSystem(Action<bool> callback, string content, bool isLoc = true, params object[] args) =>
        UIDlgMgr.MessageBoxYNSystem(callback, content, isLoc, args);

    /// <summary>
    /// Forwards the choice of dialog kind with the text; type is handed on unchanged, as are isYN
    /// and the format arguments.
    /// </summary>
    public override void messageBoxWithIgnore(Action callback, DlgTypeWithIgnore type, string content,
        bool translate = true, bool isYN = true, params object[] args) =>
        UIDlgMgr.messageBoxWithIgnore(callback, type, content, translate, isYN, args);

    public override void showWaiting(bool isDelay = false, float delayTime = 0) => UIDlgMgr.showWaiting(isDelay, delayTime);
    public override void hideWaiting() => UIDlgMgr.hideWaiting();
    public override void hideAllWaiting() => UIDlgMgr.HideAllWaiting();
    /// <summary>
    /// Returns the steps for the caller to run; nothing here starts them.
    /// </summary>
    public override IEnumerator<Wait> showLoading(string? image = null) => UIDlgMgr.showLoading(image);
    public override void hideLoading() => UIDlgMgr.hideLoading();

    /// <summary>
    /// UISoundMgr resolves the name to a clip, and the playback type decides which source plays it.
    /// </summary>
    public override void playSound(UISoundPlayType type, string sound, bool loop = false) => UISoundMgr.Play(type, sound, loop);
    /// <summary>
    /// by tells who is muting, and UISoundMgr uses it to decide whether the request takes effect.
    /// </summary>
    public override void muteSound(UISoundPlayType type, MuteType by, bool mute) => UISoundMgr.Mute(type, by, mute);

    public override void showLog() => LogView.Show();

    /// <summary>
    /// AbsoluteUri passes on the full address in escaped form; it throws for a relative Uri, so
    /// page must be absolute.
    /// </summary>
    public override void openWebPage(Uri page) => World.Current.Desktop.OpenUrl(page.AbsoluteUri);

    /// <summary>Raised when a login creates a new player model; subscribers of the old one must rebind.</summary>
    public Action? PlayerChanged;

    /// <summary>
    /// Invoked synchronously: subscribers have rebound by the time this returns. With none, nothing
    /// happens.
    /// </summary>
    public override void playerChanged() => PlayerChanged?.Invoke();

    public override void refreshArenaList() => Client.Current.Find<IArenaRivals>()?.refresh();
    /// <summary>
    /// A message that arrives while no IWorldMessages is registered is dropped, not queued.
    /// </summary>
    public override void addWorldMessage(cs_world_msg msg, float wait) => Client.Current.Find<IWorldMessages>()?.addMessage(msg, wait);

    /// <summary>
    /// Moves the display only if it exists now; the position isn't remembered for one registered
    /// later.
    /// </summary>
    public override void placeWorldMessages(bool atTop)
    {
        var marquee = Client.Current.Find<IWorldMessages>();
        if (atTop) marquee?.MoveToTop();
        else marquee?.MoveToCenter();
    }

    public override void receiveBarrage(cs_world_msg msg) => Client.Current.Find<IBarrage>()?.OnReceiveBarrage(msg);

    public override void UISceneEvent_add(UISceneEventType type, object? param = null) => UIWindowMgr.UISceneEvent_add(type, param);
    public override void UISceneEvent_removeAll(Predicate<UISceneEvent> match) => UIWindowMgr.UISceneEvent_removeAll(match);
}
