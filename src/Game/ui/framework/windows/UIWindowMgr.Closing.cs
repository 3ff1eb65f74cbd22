/*
 * Takes windows down one at a time, all of the top scene's at once, or everything on a reset. A
 * single close takes the window out of its stack first; then the sorting orders above it drop, its
 * wrapper canvas fades out, and Remove caches or destroys it. Only a close in the top scene's
 * stack fades; the bulk paths remove at once. An open that is still queued is stopped instead, and
 * whatever lies below is notified if that open had already begun.
 */
namespace Banners;

public sealed partial class UIWindowMgr
{
    const double FadeOutTime = 0.2;

    /// <summary>Cancels the newest pending open, or else closes the top window. The game closes the window that it means instead.</summary>
    public static void close()
    {
        if (inst is { } mgr) mgr._close();
    }

    /// <summary>Closes the window that is or contains this object. Does nothing if it is already closing.</summary>
    public static void close(SceneObject part)
    {
        if (inst is not { } mgr) return;
        for (var o = part; o != null; o = o.Parent)
        {
            if (mgr.currentSceneEventWindows_.Contains(o)) mgr.close_sceneEventWindow_(o);
            else if (mgr._windowStack.Find(s => s.Contains(o)) is { } stack) mgr.Close(o, stack);
            else continue;
            return;
        }
    }

    public static void closeAll()
    {
        if (inst is { } mgr) mgr._closeAll();
    }

    void _close()
    {
        if (_openQueue.Count > 0) Cancel(_openQueue[^1]);
        else if (getTopWindow() is { } top) Close(top, getTopWindowStack()!);
    }

    void Cancel(OpenTask task)
    {
        // A task still waiting its turn has no Opening and has covered nothing; one that is
        // running has already sent what lies below to the background, which must be undone.
        bool wasCovering = task.Opening is { IsDone: false };
        Stop(task.Opening);
        End(task);
        DebugMgr.Log("close window :" + task.WindowName, "");
        if (wasCovering) notifyTopWindow();
    }

    void Close(SceneObject window, List<SceneObject> stack)
    {
        DebugMgr.Log("close window :" + window.Name, "");
        bool wasTop = window == getTopWindow();
        stack.Remove(window);
        // This stack belongs to a covered scene whose wrappers are switched off, so there is
        // nothing to fade and no shared counter to lower.
        if (stack != getTopWindowStack())
        {
            Remove(window);
            return;
        }
        hideAndShowWindows();
        ReleaseSortingOrder(Wrapper(window).Order, stack);
        eventCloseWindow?.Invoke();
        FadeOut(window);
        if (wasTop) notifyTopWindow();
        setMainCamera();
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_Com_close");
    }

    /// <summary>Lowers the sorting order of everything above by one, including the chat panel.</summary>
    void ReleaseSortingOrder(int order, List<SceneObject> stack)
    {
        // With orders 2, 3 and 4, closing 3 moves 4 down to 3 and the counter from 5 to 4, so the
        // next window lands just above.
        foreach (var canvas in stack.Select(Wrapper))
            if (canvas.Order > order) canvas.Order--;
        if (Chat is { isShowing: true } chat && chat.sortingOrder > order) chat.sortingOrder--;
        nextWindowCanvasSortingOrder--;
        CheckReturnSorttingOrder();
    }

    void FadeOut(SceneObject window)
    {
        var group = Wrapper(window).Object.GetOrAdd<OpacityGroup>();
        // Touches are let go at once, since the window has left its stack but stays on screen for
        // 0.2 seconds more, until Remove runs.
        group.BlocksTouches = false;
        group.StopTweens();
        group.FadeTo(0, FadeOutTime).RealTime().OnDone(() => Remove(window));
    }

    /// <summary>Caches a reusable window; destroys any other together with its wrapper.</summary>
    void Remove(SceneObject window)
    {
        // Must be found before the window is cached: Wrapper climbs to the root, and caching moves
        // the window under Windows.
        var wrapper = Wrapper(window).Object;
        if (isSingletonWindow(window.Name)) closeSingletonWindow(window);
        Discard(wrapper);
    }

    static void Discard(SceneObject wrapper)
    {
        foreach (var holder in wrapper.GetAllInChildren<IPooledPartOwner>(hidden: true)) holder.ReturnParts();
        wrapper.Destroy();
    }

    public bool isSingletonWindow(string name) => SingletonWindows.Contains(name);

    public void closeSingletonWindow(SceneObject window)
    {
        window.IsActive = false;
        // With two copies open, the first to close is cached, and the second stays in its wrapper
        // to be destroyed with it.
        if (Windows.Child(window.Name) != null) return;
        window.SetParent(Windows, keepWorld: false);
        if (window.Get<OpacityGroup>() is { } group) group.BlocksTouches = true;
    }

    void _closeAll()
    {
        DebugMgr.Log("close all windows", "");
        // Read before the queue and the stack are emptied, as it looks at both.
        bool hadWindows = isSceneCovered;
        // Copied to an array because End removes each task from the queue being walked.
        foreach (var task in _openQueue.ToArray())
        {
            Stop(task.Opening);
            End(task);
        }
        if (getTopWindowStack() is { } windows)
        {
            // Each window took one step of the counter: with three open and the counter at 5, it
            // returns to 2.
            nextWindowCanvasSortingOrder -= windows.Count;
            RemoveAll(windows);
        }
        CheckReturnSorttingOrder();
        notifyTopWindow();
        setMainCamera();
        if (hadWindows) UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_Com_close");
    }

    void RemoveAll(List<SceneObject> windows)
    {
        for (int i = windows.Count - 1; i >= 0; i--) Remove(windows[i]);
        windows.Clear();
    }

    /// <summary>Destroys all UI for a new login. The next scene starts fresh.</summary>
    public static void Reset()
    {
        if (inst is { } mgr) mgr.CloseEverything();
    }

    void CloseEverything()
    {
        DebugMgr.Log("UIWindowMgr Reset start.", "");
        for (int i = sceneStack_.Count - 1; i >= 0; i--)
        {
            RemoveAll(_windowStack[i]);
            if (sceneStack_[i].Get<UIScene>() is { } scene) scene.hide(false);
            sceneStack_[i].Destroy();
        }
        sceneStack_.Clear();
        _windowStack.Clear();
        initCanvasOrder();
        ClearSceneEventWindows();
        logicWhenSceneShowOrCovered(true);
        TipsBlockPanel.IsActive = false;
        if (_curTips is { } tips) tips.Destroy();
        _curTips = null;
        townScene_ = null;
        UIDlgMgr.HideAll();
        forceGuideMgr?.stop();
        if (BattleMgr.inst is { battleGuideMgr: { isGuiding: true } tutorial }) tutorial.hide();
        HireContainer.DestroyChildren();
        Client.Current.Find<IGameCG>()?.hide();
        foreach (var task in _openQueue) Stop(task.Opening);
        _openQueue.Clear();
        Stop(openLoop_);
        // AddOpenTask starts a new loop when it finds null here.
        openLoop_ = null;
        CustomHideTips.DestroyChildren();
        DebugMgr.Log("UIWindowMgr Reset end.", "");
        Chat?.Hide();
        View.TakeBack();
        showOrHideMainCamera(true);
    }
}
