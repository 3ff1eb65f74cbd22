/*
 * Switches between scene UIs by name. showScene_ looks for the name in the stack: if it is
 * missing, openScene_ copies it on top; if it lies lower, everything above it is destroyed and
 * ShowAgain brings it back. sceneStack_ and _windowStack grow and shrink together, one window list
 * per scene. Window canvases are not children of their scene, so they are switched on and off
 * separately.
 */
namespace Banners;

/// <summary>The stack of scene UIs below the windows: pushing one hides the previous one with its windows, popping restores them.</summary>
public sealed partial class UIWindowMgr
{
    UIScene? townScene_;

    public SceneObject? UIMainButtonRoot { get; private set; }
    public SceneObject? UIPlayerInfo { get; private set; }
    public SceneObject? UIGuideIcon { get; private set; }

    public static void showScene(string name, OpenWindowParam? param = null)
    {
        if (inst is { } mgr) mgr.showScene_(name, param);
        else Log.Error("1 UIWindowMgr.inst is null");
    }

    void showScene_(string name, OpenWindowParam? param)
    {
        if (Chat is { isShowing: true } chat) chat.Hide();
        if (ShareMgr.inst is { isProgress: true } share) share.Reset();
        HideTips();
        // With town, world map and battle stacked, asking for UIS_Town gives 0 and the loop below
        // removes two scenes; a name that is not in the stack gives -1.
        int target = sceneStack_.FindIndex(s => s.Name == name + "(Copy)");
        if (target < 0)
        {
            openScene_(name);
            return;
        }
        if (target == sceneStack_.Count - 1)
        {
            Log.Error($"Target UIScene({name}) is already on the top of the stack!");
            return;
        }
        Client.Current.Find<IGameCG>()?.hide();
        // Only the top scene needs telling: those between were hidden when the next one covered
        // them.
        hideTopScene(false);
        while (sceneStack_.Count - 1 > target)
        {
            RemoveAll(_windowStack[^1]);
            sceneStack_[^1].Destroy();
            _windowStack.RemoveAt(_windowStack.Count - 1);
            sceneStack_.RemoveAt(sceneStack_.Count - 1);
        }
        ShowAgain(param);
    }

    void ShowAgain(OpenWindowParam? param)
    {
        sceneStack_[^1].IsActive = true;
        // Comes before IsSceneEventWindowShown is read below, since that depends on the container
        // being active.
        ShowOrHideSceneEventWindows();
        foreach (var window in _windowStack[^1]) Wrapper(window).Object.IsActive = true;
        if (getTopWindow() is { } top)
        {
            // Without the offset that Open adds above a window of the town's event queue.
            nextWindowCanvasSortingOrder = Wrapper(top).Order % SceneEventOrder + 1;
            top.Send("OnForeground");
            logicWhenSceneShowOrCovered(false);
        }
        else
        {
            initCanvasOrder();
            logicWhenSceneShowOrCovered(!IsSceneEventWindowShown);
            // With a param a window is about to open over the scene, so the scene isn't told that
            // it is shown.
            if (param is null) showTopScene();
        }
        setMainCamera();
        if (param is { }) open(param.windowName, param.openData);
    }

    void openScene_(string name)
    {
        if (getTopScene() is { } covered)
        {
            Client.Current.Find<IGameCG>()?.hide();
            hideTopScene(true);
            foreach (var window in getTopWindowStack()!) Wrapper(window).Object.IsActive = false;
            covered.IsActive = false;
            if (name == "UIS_Battle") forceGuideMgr?.stop();
        }
        logicWhenSceneShowOrCovered(true);
        if ((Scenes.Child(name) is { } own ? own : World.Templates.Find(name)) is not { } template)
        {
            Log.Error($"Can't find {name} under UIWindowMgr's ScenePrefabs.");
            return;
        }
        var scene = template.Copy(Scenes, isActive: false);
        scene.Name = name + "(Copy)";
        scene.IsActive = true;
        sceneStack_.Add(scene);
        _windowStack.Add([]);
        // Numbering starts over for each scene; the windows of the covered one are switched off
        // and can't clash.
        initCanvasOrder();
        setMainCamera();
        if (name == "UIS_Town")
        {
            UIMainButtonRoot = scene.Child("UI_Buttons");
            UIPlayerInfo = scene.Child(UIForceGuide.getName_PlayerHeadBtn());
            UIGuideIcon = scene.Child("UI_TaskArea");
            // Set before ShowOrHideSceneEventWindows, which compares the top scene with it. While
            // it is null, UISceneEvent_add drops its events.
            townScene_ = scene.Get<UIScene>();
            GameMgr.inst.playerState?.checkUISceneEvent_byCurrentGuide();
            GameMgr.inst.announceMissedFunctions();
        }
        ShowOrHideSceneEventWindows();
        showTopScene();
    }

    void ShowOrHideSceneEventWindows() => SceneEventWindowContainer.IsActive = getTopScene() is { } top && top.Get<UIScene>() == townScene_;

    void showTopScene()
    {
        if (getTopScene() is { } top && top.Get<UIScene>() is { } scene) scene.show();
    }

    /// <summary>
    /// The flag is true when another scene is about to cover this one, false when a window covers
    /// it or it is being removed.
    /// </summary>
    void hideTopScene(bool isOpeningScene)
    {
        if (getTopScene() is { } top && top.Get<UIScene>() is { } scene) scene.hide(isOpeningScene);
    }
}
