/*
 * Opens and closes windows that belong to the town's event queue, in a container of their own
 * beside the normal stacks. They skip the open queue and the fade: each request runs its own
 * coroutine, which finds the window, places it in the container and calls OnOpen. When none is
 * left after a close or a failed search, FinishSceneEvent tells the town scene, so that its queue
 * can continue. The static methods at the end pass events and guide calls on to the town scene and
 * the forced guide.
 */
namespace Banners;

/// <summary>Windows that the town shows one after another from its event queue. They lie above all that were open before.</summary>
public sealed partial class UIWindowMgr
{
    readonly List<SceneObject> currentSceneEventWindows_ = [];

    /// <summary>They belong to the town, and are switched off with it.</summary>
    public bool IsSceneEventWindowShown => currentSceneEventWindows_.Count > 0 && SceneEventWindowContainer.IsActive;

    /// <summary>
    /// These windows take no step of the window counter; the order of the container's canvas stands
    /// for them when other windows are placed above.
    /// </summary>
    int SceneEventOrder => SceneEventWindowContainer.Get<Canvas>()!.Order;

    /// <summary>Added to the sorting order of what is opened from a scene-event window, and of whatever opens above that.</summary>
    int SortingOffset => IsSceneEventWindowShown || getTopWindow() is { } top && Wrapper(top).Order > SceneEventOrder ? SceneEventOrder : 0;

    public static void open_sceneEventWindow(string name, OpenData? openData)
    {
        if (openData is null)
        {
            Log.Error("open sceneEventWindow have to need a not null openData");
            return;
        }
        openData.IsSceneEventWindow = true;
        if (inst is { } mgr) mgr.Run(mgr.open_sceneEventWindow_(name, openData));
    }

    IEnumerator<Wait> open_sceneEventWindow_(string name, OpenData openData)
    {
        // Covers the scene during the load too; FinishSceneEvent lifts this if nothing is found
        // and no other window is open.
        logicWhenSceneShowOrCovered(false);
        UIDlgMgr.ShowLoadWaiting(true, 0.2f);
        var found = new FoundWindow();
        for (var steps = FindWindow(name, found); steps.MoveNext();) yield return steps.Current;
        UIDlgMgr.HideLoadWaiting();
        if (found.Window is not { } template)
        {
            Log.Error($"Can't find {name} under UIWindowMgr's WindowPrefabs.");
            FinishSceneEvent();
            yield break;
        }
        var container = windowParentTemplate_sceneEvent.Copy(SceneEventWindowContainer, isActive: true);
        bool isFull = isFullScreenWindow(template);
        if (isFull) container.Child("UICanvasReferenceResolutionMask")!.IsActive = true;
        var window = Place(template, name, container.Child(isFull ? "Full" : "Half")!);
        if (window.Get<UIWindow>() is { } marked) marked.IsSceneEventOpen = true;
        window.IsActive = true;
        // Listed before OnOpen runs, so that a window opened from there gets the offset and lies
        // above this one.
        currentSceneEventWindows_.Add(window);
        CallOnOpen(window, openData);
        eventOpenWindow(window);
    }

    /// <summary>Closes the newest one. Nothing calls it.</summary>
    public static void close_sceneEventWindow()
    {
        if (inst is { currentSceneEventWindows_: [.., var newest] } mgr) mgr.close_sceneEventWindow_(newest);
    }

    void close_sceneEventWindow_(SceneObject window)
    {
        // Taken out first, because FinishSceneEvent does nothing while the list still has windows.
        currentSceneEventWindows_.Remove(window);
        RemoveSceneEventWindow(window);
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_Com_close");
        FinishSceneEvent();
    }

    /// <summary>Lets the town's event queue continue, unless other windows of this event are still open.</summary>
    void FinishSceneEvent()
    {
        if (currentSceneEventWindows_.Count > 0) return;
        // A normal window may still lie over the town, and then the block panel stays on.
        if (getTopWindow() == null) logicWhenSceneShowOrCovered(true);
        if (townScene_ is { } town) town.setEventFinished(false);
        else Log.Error("TownScene is null!!!");
    }

    void RemoveSceneEventWindow(SceneObject window)
    {
        // Two levels up: the window sits in Full or Half, and that sits in the container. Read
        // before caching moves the window elsewhere.
        var container = window.Parent!.Parent!;
        if (isSingletonWindow(window.Name)) closeSingletonWindow(window);
        Discard(container);
    }

    /// <summary>
    /// Leaves out FinishSceneEvent, so the town's queue isn't told to go on while everything is
    /// being torn down.
    /// </summary>
    void ClearSceneEventWindows()
    {
        for (int i = currentSceneEventWindows_.Count - 1; i >= 0; i--) RemoveSceneEventWindow(currentSceneEventWindows_[i]);
        currentSceneEventWindows_.Clear();
    }

    /// <summary>
    /// Null until the town scene has opened, and again after a reset; the callers then drop their
    /// request with only the warning logged.
    /// </summary>
    static UIScene? Town
    {
        get
        {
            if (inst is { townScene_: { } town }) return town;
            Log.Warning("Town UIScene is null!");
            return null;
        }
    }

    public static void UISceneEvent_add(UISceneEventType type, object? param = null)
    {
        if (Town is { } town) town.addEvent(false, type, param);
    }

    public static void UISceneEvent_setFinished(bool isForceGuideFinished)
    {
        if (Town is { } town) town.setEventFinished(isForceGuideFinished);
    }

    public static void UISceneEvent_removeAll(Predicate<UISceneEvent> match)
    {
        if (Town is { } town) town.removeAll(match);
    }

    public static void forceGuide(string methodName)
    {
        if (inst is { forceGuideMgr: { } guide }) guide.start(methodName);
        else Log.Warning($"There is no forced guide to run {methodName}.");
    }
}
