namespace Banners;

/// <summary>
/// Opens windows by name. Each scene UI (UIS_Town, UIS_Battle, UIS_WorldMap) has its own window stack. Opens are queued and run in order; each window gets
/// its own canvas above the earlier ones. The manager is created with the town, so calls do nothing before that.
/// </summary>
public sealed partial class UIWindowMgr : UiComponent
{
    /// <summary>How many of the topmost windows are drawn.</summary>
    const int maxActiveWindowsCount = 3;

    public Canvas windowParentTemplate = null!;
    public SceneObject windowParentTemplate_sceneEvent = null!;

    /// <summary>Windows that are cached and reused.</summary>
    public List<string> SingletonWindows = [];

    public SceneObject BlockPanel = null!, TipsBlockPanel = null!;
    public SceneObject Scenes = null!, Windows = null!, UITips = null!, CustomHideTips = null!, HireContainer = null!, SceneEventWindowContainer = null!;
    public UICanvasRaycastFilter canvasRaycastFilter = null!;
    public IForceGuide? forceGuideMgr;

    readonly List<SceneObject> sceneStack_ = [];
    readonly List<List<SceneObject>> _windowStack = [];
    int nextWindowCanvasSortingOrder;

    /// <summary>Raised with each window that has opened.</summary>
    public Action<SceneObject> eventOpenWindow = static _ => { };
    public Action? eventCloseWindow;

    public static UIWindowMgr? inst => Client.Current.Find<UIWindowMgr>().Live();

    protected override void Created()
    {
        Client.Current.Set(this);
        BlockPanel.IsActive = TipsBlockPanel.IsActive = false;
        initCanvasOrder();
        showScene("UIS_Town");
    }

    protected override void Started()
    {
        var root = Object;
        while (root.Parent is { } parent) root = parent;
        Log.Message($"UIWindowMgr Canvas scale is:{root.LocalScale}");
    }

    void initCanvasOrder() => nextWindowCanvasSortingOrder = (Object.Parent is { Rect.Canvas: { } canvas } ? canvas.Order : 0) + 2;

    public SceneObject? getTopScene() => sceneStack_.LastOrDefault();
    public List<SceneObject>? getTopWindowStack() => _windowStack.LastOrDefault();
    public SceneObject? getTopWindow() => getTopWindowStack()?.LastOrDefault();

    /// <summary>The windows of the top UI, then those that the town's events have opened.</summary>
    public IEnumerable<SceneObject> OpenWindows => (getTopWindowStack() ?? []).Concat(IsSceneEventWindowShown ? currentSceneEventWindows_ : []);

    public bool isOpeningWindow() => _openQueue.Count > 0;

    /// <summary>A window lies over the scene, or is about to. What was set off in the scene before, such as a walk, must not open another.</summary>
    public bool isSceneCovered => getTopWindow() != null || isOpeningWindow();

    public bool isForceGuiding() => forceGuideMgr is { isProcessing: true };

    public bool isFullScreenWindow(SceneObject window) => window.Get<UI_HalfScreenWindow>() == null;
    public bool isFullScreenWindowExist() => getTopWindowStack()?.Exists(isFullScreenWindow) is true;

    /// <summary>The scene UI is not drawn while a window covers all of it. Nothing calls it.</summary>
    public void showOrHideSceneUI()
    {
        if (Rect.Canvas is { } canvas) canvas.IsEnabled = !isFullScreenWindowExist();
    }

    /// <summary>The canvas that was made for the window.</summary>
    static Canvas Wrapper(SceneObject window)
    {
        var top = window;
        while (top.Parent is { } parent) top = parent;
        return top.Get<Canvas>()!;
    }

    /// <summary>The topmost full-screen window stays under however many small ones: there is nothing behind it.</summary>
    void hideAndShowWindows()
    {
        if (getTopWindowStack() is not { } windows) return;
        int background = windows.FindLastIndex(isFullScreenWindow);
        for (int i = 0; i < windows.Count; i++) Wrapper(windows[i]).IsEnabled = windows.Count - i <= maxActiveWindowsCount || i == background;
    }

    void logicWhenSceneShowOrCovered(bool isSceneShow) => BlockPanel.IsActive = !isSceneShow;

    /// <summary>Notifies the new top window that it is in the foreground.</summary>
    void notifyTopWindow()
    {
        if (getTopWindow() is { } below) below.Send("OnForeground");
        else
        {
            if (!IsSceneEventWindowShown) logicWhenSceneShowOrCovered(true);
            showTopScene();
        }
    }
}
