using System.Reflection;

namespace Banners;

/// <summary>
/// Leads the player through a list of steps: finds each step's control by its name, and locks the screen around it until he
/// has used it. It keeps no progress; a guide that is interrupted is over.
/// </summary>
public sealed partial class UIForceGuide : UiComponent, IForceGuide
{
    /// <summary>Seconds without a target after which the guide gives up and unlocks the screen.</summary>
    public const double SearchTimeout = 10;

    /// <summary>A search runs every frame, so this is about a second.</summary>
    const int SearchesPerLogLine = 30;

    public UIForceGuide_LockScreen lockScreen = null!;

    bool isCurrentFinished_;
    Coroutine? currentProcess_, steps_;

    /// <summary>The running step; null while no guide runs.</summary>
    public StepInfo? currentStepInfo { get; private set; }

    /// <summary>The running step's control, once it is found.</summary>
    public SceneObject? targetBtn { get; private set; }

    /// <summary>The name of the guide that runs, or ran last.</summary>
    public string guideName { get; private set; } = "";

    public bool isProcessing => currentStepInfo is not null;

    /// <summary>The UI is about to change, or a message box is above the lock screen.</summary>
    static bool IsGameBusy => UIDlgMgr.isLoading || UIDlgMgr.isWaiting || UIDlgMgr.isOpenMessageBox || UIWindowMgr.inst!.isOpeningWindow()
        || GameMgr.inst.task is not EnterSceneTask.none;

    /// <param name="methodName">One of the public static methods that return a list of steps.</param>
    public void start(string methodName)
    {
        if (Client.Current.Find<IGroupChat>() is { isShowing: true } chat) chat.Hide();
        if (isProcessing) Log.Error("ForceGuide steps is processing!");
        stop();
        guideName = methodName;
        if (typeof(UIForceGuide).GetMethod(methodName, BindingFlags.Public | BindingFlags.Static, Type.EmptyTypes) is not { } builder)
            Log.Error($"ForceGuide method {methodName} is null!");
        else if (builder.Invoke(null, null) is List<StepInfo> { Count: > 0 } steps)
        {
            startProcessSteps(steps);
            return;
        }
        else DebugMgr.LogWarning("ForceGuide steps is empty. methodName is :" + methodName, "");
        UIWindowMgr.UISceneEvent_setFinished(true);
    }

    public void startProcessSteps(List<StepInfo> steps) => currentProcess_ = Run(startProcess(steps));

    /// <summary>Ends the guide without telling the town's event queue.</summary>
    public void stop()
    {
        Stop(currentProcess_);
        Stop(steps_);
        Clear();
        SkillMethodsPractice = false;
    }

    void Clear()
    {
        lockScreen.stop();
        currentProcess_ = null;
        currentStepInfo = null;
        targetBtn = null;
    }

    public void setStepFinished()
    {
        isCurrentFinished_ = true;
        if (isProcessing) lockScreen.waitToStart();
    }

    /// <summary>However the steps end, also by an exception, the screen is unlocked.</summary>
    IEnumerator<Wait> startProcess(List<StepInfo> steps)
    {
        var running = steps_ = Run(RunSteps(steps));
        yield return Wait.For(() => running.IsDone);
        Clear();
        UIWindowMgr.UISceneEvent_setFinished(true);
    }

    IEnumerator<Wait> RunSteps(List<StepInfo> steps)
    {
        foreach (var step in steps)
        {
            currentStepInfo = step;
            isCurrentFinished_ = false;
            for (var waits = RunStep(step); waits.MoveNext();) yield return waits.Current;
            if (isCurrentFinished_) continue;
            Log.Error($"UIForceGuide: {guideName} gives up, not find! Step type is {step.GuideRoot}, name is {step.FocusRectName}");
            SkillMethodsPractice = false;
            break;
        }
    }

    /// <summary>
    /// Ends when the step is finished or its target can't be found. A target that goes away, as in a list that is rebuilt, is searched again.
    /// </summary>
    IEnumerator<Wait> RunStep(StepInfo step)
    {
        int searches = 0;
        for (double searched = 0; searched < SearchTimeout && !isCurrentFinished_;)
        {
            lockScreen.waitToStart();
            targetBtn = null;
            yield return Wait.Frame;
            if (IsGameBusy) continue;
            searched += World.Clock.RealDelta;
            searches++;
            if (step.Focus && Find(step, step.FocusRectName) == null)
            {
                if (searches % SearchesPerLogLine == 0)
                    Log.Message($"UIForceGuide: {searches}th times not find! Step type is {step.GuideRoot}, name is {step.FocusRectName}");
                continue;
            }
            if (step.Focus) Log.Message($"UIForceGuide:search {step.FocusRectName} done searchTimes:{searches}");

            // A control that has just been made is laid out only at the end of its frame.
            yield return Wait.Frame;
            if (!Open(step)) continue;
            while (!isCurrentFinished_ && (!step.Focus || FollowTarget(step))) yield return Wait.Frame;
        }
    }

    bool Open(StepInfo step)
    {
        targetBtn = Find(step, step.FocusRectName);
        if (step.Focus && !FollowTarget(step)) return false;
        Area? area = targetBtn != null ? lockScreen.AreaOf(targetBtn) : null;
        if (step.OperateType <= OperateType.ClickAnyWhere)
            lockScreen.start(area, step.OperateType is OperateType.ClickAnyWhere, step.NeedAnim, step.ShieldDownUp);
        else if (area is { } source && Find(step, step.DragTargetRectName) is { } drop) lockScreen.start_drag(source, lockScreen.AreaOf(drop));
        else return false;
        if (step.TipsInfo is { } tips) lockScreen.showTips(tips);
        return true;
    }

    /// <summary>Keeps the target in view and the opening on it; false when it is gone.</summary>
    bool FollowTarget(StepInfo step)
    {
        if (targetBtn == null || !targetBtn.IsActiveInHierarchy || Root(step.GuideRoot) is not { } root || !targetBtn.IsWithin(root)) return false;
        targetBtn.GetInParents<ScrollView>()?.ScrollIntoView(targetBtn.MakeRect());
        lockScreen.MoveOpening(lockScreen.AreaOf(targetBtn));
        return true;
    }

    static SceneObject? Find(StepInfo step, string name) =>
        name != "" && UITools.FindChild(Root(step.GuideRoot), name) is { IsActiveInHierarchy: true } found ? found : null;

    static SceneObject? Root(ForceGuideRoot root) => (root switch
    {
        ForceGuideRoot.MainBtn or ForceGuideRoot.WorldMapBtn => UIWindowMgr.inst!.UIMainButtonRoot,
        ForceGuideRoot.PlayerInfo => UIWindowMgr.inst!.UIPlayerInfo,
        ForceGuideRoot.TaskArea => UIWindowMgr.inst!.UIGuideIcon,
        ForceGuideRoot.TopWindow => UIWindowMgr.inst!.getTopWindow(),
        ForceGuideRoot.WorldMap => WorldMap.inst.Live()?.Object,
        ForceGuideRoot.BattleEmbattle => Battle_Embattle.inst.Live()?.Object,
        _ => null,
    }).Live();

    /// <summary>
    /// For a target without its own click handler, such as "tap to continue", the click goes to whatever is beneath its middle. Under the pointer may be a
    /// smaller button or a reward, whose window the guide doesn't expect.
    /// </summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (targetBtn == null) return;
        var target = targetBtn;

        // The click may start another guide, whose first step this must not finish.
        setStepFinished();
        if (target.Get<UIButtonEvents>() is { } button) button.OnPointerClick_ForceGuide(e);
        else if (!target.Send<IPointerClick>(e, static (h, e) => h.OnPointerClick(e)))
            lockScreen.HitBelowMiddle().Bubble<IPointerClick>(e, static (h, e) => h.OnPointerClick(e));
    }
}
