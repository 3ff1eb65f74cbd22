/*
 * Runs window opens one at a time through a single endless coroutine, started by the first
 * request. For each task OpenRepeat shows the loading indicator and runs _open as a coroutine of
 * its own, so a failed open doesn't end the loop. _open sends what lies below to the background,
 * finds a cached window or loads a template, wraps it in a new canvas, adds it to the top stack
 * and calls OnOpen. A task's IsDone flag ends the loop's wait, whether its search has finished or
 * it was cancelled.
 */
namespace Banners;

/// <summary>The queue of windows to open.</summary>
public sealed partial class UIWindowMgr
{
    const double FadeInTime = 0.3;

    sealed class OpenTask(string windowName, bool fade, OpenData? openData, bool isWaitingDelay, float waitingDelayTime)
    {
        public string WindowName => windowName;
        public bool Fade => fade;
        public OpenData? OpenData => openData;
        public bool IsWaitingDelay => isWaitingDelay;
        public float WaitingDelayTime => waitingDelayTime;
        public Coroutine? Opening;
        public bool IsDone;
    }

    readonly List<OpenTask> _openQueue = [];
    Coroutine? openLoop_;

    public static void open(string name, OpenData? openData = null) => open(name, true, 0.15f, openData);

    /// <param name="isWaitingDelay">Show the loading indicator only after the delay.</param>
    public static void open(string name, bool isWaitingDelay, float waitingDelayTime, OpenData? openData = null)
    {
        if (inst is { } mgr) mgr.AddOpenTask(new(name, true, openData, isWaitingDelay, waitingDelayTime));
        else Log.Error("2 UIWindowMgr.inst is null");
    }

    public static void openWithoutFade(string name, OpenData? openData = null)
    {
        if (inst is { } mgr) mgr.AddOpenTask(new(name, false, openData, true, 0.15f));
        else Log.Error("2 UIWindowMgr.inst is null");
    }

    void AddOpenTask(OpenTask task)
    {
        _openQueue.Add(task);
        // One loop serves the whole queue; a second would open windows side by side.
        if (openLoop_ is not { IsDone: false }) openLoop_ = Run(OpenRepeat());
    }

    IEnumerator<Wait> OpenRepeat()
    {
        while (true)
        {
            if (_openQueue.Count == 0)
            {
                // Coroutines that run after this one may ask for a window too; it would otherwise show a frame late.
                yield return Wait.EndOfFrame;
                if (_openQueue.Count == 0) yield return Wait.Frame;
                continue;
            }
            var task = _openQueue[0];
            UIDlgMgr.ShowLoadWaiting(task.IsWaitingDelay, task.WaitingDelayTime);
            double start = World.Clock.RealTime;
            Log.Message("start open " + task.WindowName);
            task.Opening = Run(_open(task));
            while (task is { IsDone: false, Opening.IsDone: false }) yield return Wait.Frame;
            // End has normally done this already. A task whose coroutine failed before that would
            // otherwise stay first and be opened again and again.
            _openQueue.Remove(task);
            // The failed open may have covered the scene already, so the top window or scene is
            // brought forward again.
            if (task.Opening.Failure is not null) notifyTopWindow();
            DebugMgr.Log($"open {task.WindowName} done time:{World.Clock.RealTime - start:0.000}", "");
            yield return Wait.Frame;
            UIDlgMgr.HideLoadWaiting();
        }
    }

    IEnumerator<Wait> _open(OpenTask task)
    {
        Client.Current.Find<IVoiceRecording>()?.CancelRecord();
        // A window without a stack could never be closed again.
        if (string.IsNullOrEmpty(task.WindowName) || getTopWindowStack() is null)
        {
            Log.Error(string.IsNullOrEmpty(task.WindowName) ? "windows name is null or empty" : $"{task.WindowName} has no scene to open in.");
            End(task);
            yield break;
        }
        // From here on the scene counts as covered, so an exit without a window has to call
        // notifyTopWindow.
        if (getTopWindow() is { } below) below.Send("OnBackground");
        logicWhenSceneShowOrCovered(false);
        hideTopScene(false);
        var found = new FoundWindow();
        // Stepped by hand, so a window that is already loaded opens without losing a frame.
        for (var steps = FindWindow(task.WindowName, found); steps.MoveNext();) yield return steps.Current;
        // Ends the task before the window is shown, so that a close() from OnOpen, with nothing
        // else queued, closes this window instead of cancelling its task.
        End(task);
        if (found.Window is not { } template)
        {
            Log.Error($"Can't find {task.WindowName} under UIWindowMgr's WindowPrefabs or Resources/UI/Prefabs/Windows/");
            notifyTopWindow();
            yield break;
        }
        // Comes before the window joins the stack, because SortingOffset looks at the window that
        // is on top now.
        var wrapper = MakeWrapper(task.WindowName, isFullScreenWindow(template));
        var window = Place(template, task.WindowName, wrapper.Object.Child("ResolutionFilter")!);
        wrapper.Object.Add<WindowParameters>(p => p.OpenData = task.OpenData);
        window.IsActive = true;
        getTopWindowStack()?.Add(window);
        FadeIn(wrapper, window, task.Fade);
        CallOnOpen(window, task.OpenData);
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_Com_open");
    }

    /// <summary>What the window was opened with, to open it again.</summary>
    public static OpenData? ParametersOf(SceneObject window) => Wrapper(window).Object.Get<WindowParameters>()!.OpenData;

    void End(OpenTask task)
    {
        _openQueue.Remove(task);
        task.IsDone = true;
    }

    /// <summary>
    /// Carries the result out of FindWindow and Load, since an iterator can't have out parameters.
    /// </summary>
    sealed class FoundWindow
    {
        public SceneObject? Window;
    }

    /// <summary>Finds a cached window or loads the template; synchronous when it is already loaded.</summary>
    IEnumerator<Wait> FindWindow(string name, FoundWindow found)
    {
        found.Window = Windows.Child(name);
        if (found.Window != null) yield break;
        // A flag apart from the window itself: if the load gives null, testing the window would
        // wait forever.
        bool isThere = false;
        AssetsDLMgr.Inst.AsyncGet("UI/Prefabs/Windows/" + name, template => (found.Window, isThere) = (template, true));
        while (!isThere) yield return Wait.Frame;
    }

    Canvas MakeWrapper(string name, bool isFullScreen)
    {
        var wrapper = windowParentTemplate.Copy(isActive: true);
        wrapper.Object.Name = $"{name} {new string('*', 37)}";
        wrapper.Object.Add<KeepAlive>();
        // If the canvas above the manager has order 0, the counter starts at 2, so the first two
        // windows get 2 and 3, plus any offset.
        wrapper.Order = SortingOffset + nextWindowCanvasSortingOrder++;
        if (isFullScreen) wrapper.Object.Child("UICanvasReferenceResolutionMask")!.IsActive = true;
        else wrapper.Object.Child("ResolutionFilter")!.Rect!.Stretch();
        return wrapper;
    }

    /// <summary>Puts a copy of the template, or the cached window, into its wrapper; it is not active yet.</summary>
    SceneObject Place(SceneObject template, string name, SceneObject parent)
    {
        if (template.Parent == Windows)
        {
            // A cached window is moved, not copied, so it keeps its state from the last time it
            // was open.
            template.SetParent(parent, keepWorld: false);
            return template;
        }
        var window = template.Copy(parent, isActive: false);
        // FindWindow and the SingletonWindows test look a window up by exactly this name.
        window.Name = name;
        return window;
    }

    /// <summary>
    /// Without a fade, Opened runs at once and so before OnOpen; with one it runs when the 0.3
    /// seconds are over. Until then nothing below is switched off, as it shows through the
    /// half-transparent window.
    /// </summary>
    void FadeIn(Canvas wrapper, SceneObject window, bool isFading)
    {
        var group = wrapper.Object.GetOrAdd<OpacityGroup>();
        if (!isFading)
        {
            Opened();
            return;
        }
        group.Alpha = 0;
        group.FadeTo(1, FadeInTime).RealTime().OnDone(Opened);

        void Opened()
        {
            hideAndShowWindows();
            eventOpenWindow(window);
            setMainCamera();
        }
    }

    /// <summary>If OnOpen throws, the window stays open as it is and the queue continues.</summary>
    void CallOnOpen(SceneObject window, OpenData? param) => World.Guard(() =>
    {
        if (param is null) EasyCaller.CallMethodWithDefaultValue(window, "OnOpen");
        else if (!EasyCaller.CallMethod(window, "OnOpen", param)) Log.Error($"{window.Name} has no OnOpen that takes a {param.GetType().Name}.");
    });
}
