namespace Banners;

/// <summary>
/// The tutorial overlay of the battle scene. It plays a list of steps from <see cref="BattleGuideInfo"/>, and is visible exactly while a tutorial runs.
/// </summary>
public sealed partial class BattleGuideMgr : GuideOverlay
{
    /// <summary>Lifts the lines off the ground.</summary>
    static readonly Vector3 off_y = new(0, 0.5f, 0);

    readonly List<BattleGroundLine> Objs_ = [];
    BattleHUDLine? lines_;

    /// <summary>Counts the lists, so that one that has been replaced ends without hiding its successor.</summary>
    int run_;

    public BattleGuideInfo info => Object.Parent!.Get<BattleGuideInfo>()!;
    public StepInfo? currentStepInfo { get; private set; }
    public bool isCurrentFinished { get; private set; }
    public bool isGuiding => Object.IsActive;

    public void startGuideBattle(string methodName) => startGuideBattle(info.init(methodName));

    public void startGuideBattle(List<StepInfo> steps)
    {
        ClearStep();
        Run(startProcess(steps, ++run_));
    }

    /// <summary>However the steps end, also by an exception, the overlay is hidden.</summary>
    IEnumerator<Wait> startProcess(List<StepInfo> steps, int run)
    {
        var running = Run(RunSteps(steps, run));
        yield return Wait.For(() => running.IsDone);
        if (run == run_) hide();
    }

    /// <summary>Ends the list wherever it is.</summary>
    public void hide()
    {
        ClearStep();
        stop();
    }

    void ClearStep()
    {
        setStepFinished();
        currentStepInfo = null;
        isCurrentFinished = false;
    }

    public void setStepFinished()
    {
        waitToStart();
        foreach (var line in Objs_)
            if (line != null) line.Object.Destroy();
        Objs_.Clear();
        isCurrentFinished = true;
    }

    IEnumerator<Wait> RunSteps(List<StepInfo> steps, int run)
    {
        yield return Wait.Frame;
        foreach (var step in steps)
        {
            if (run != run_) yield break;
            currentStepInfo = step;
            isCurrentFinished = false;
            if (step.HasTargets) Show(step);
            while (run == run_ && !isCurrentFinished && step.HasTargets)
            {
                FollowTargets(step);
                yield return Wait.Frame;
            }
            if (run != run_) yield break;
            if (!isCurrentFinished)
            {
                Log.Error($"BattleGuideMgr: a {step.type} step has no target.");
                setStepFinished();
            }
            World.Guard(() => step.cb?.Invoke());
        }
    }

    void Show(StepInfo step)
    {
        if (step.type is StepType.Drag) start_drag(TargetArea(step.tarValue0!), TargetArea(step.tarValue1!));
        else OpenForClick(Opening(step));
        if (step.type is StepType.ClickOneButton) DimAroundOpening();
        if (step.type is StepType.Line or StepType.TurnLine or StepType.Line_And_TurnLine) DrawLines(step);
        else if (step.needAnim && step.type is not StepType.Drag) startAnim();
        if (step.needAnimEffect) ShowArrow();
        if (step.tipsInfo is not { } tips) return;
        showTips(tips);

        // These steps have no opening to keep clear, but their text is about the target.
        if (step.type is not (StepType.Drag or StepType.ClickOneButton) && step.tarValue0 != null)
            MoveTipsOff(tips.pos, TargetArea(step.tarValue0), TargetArea(step.tarValue0));
    }

    /// <summary>The camera may still be moving, and panels sliding.</summary>
    void FollowTargets(StepInfo step)
    {
        if (step.type is not StepType.Drag) MoveOpening(Opening(step));
        else if (Vector2.Distance(TargetArea(step.tarValue0!).Center, interactableRect.LocalPosition) > 1)
            start_drag(TargetArea(step.tarValue0!), TargetArea(step.tarValue1!));
    }

    /// <summary>For a click-anywhere step the hole is still centred on the target, for the pulse animation.</summary>
    Area Opening(StepInfo step)
    {
        if (step.type is StepType.ClickOneButton) return TargetArea(step.tarValue0!);
        var center = step.type is StepType.ClickWindow or StepType.ClickAnywhere && step.tarValue0 != null ? TargetArea(step.tarValue0).Center : default;
        return Area.Between(center - Rect.Size * 5, center + Rect.Size * 5);
    }

    Area TargetArea(SceneObject target) => target.Get<Battle_Embattle_BoxInfo>() is { } box ? AreaOf(box) : AreaOf(target);

    /// <summary>Nine tenths of what is seen of a slot, which lies on the ground.</summary>
    Area AreaOf(Battle_Embattle_BoxInfo box)
    {
        var half = box.Rect.Size / 2;
        var center = Project(0, 0);
        var size = Vector2.Max(Vector2.Abs(Project(half.X, 0) - Project(-half.X, 0)), Vector2.Abs(Project(0, half.Y) - Project(0, -half.Y))) * 0.9f;
        return Area.Between(center - size / 2, center + size / 2);

        Vector2 Project(float x, float z)
        {
            var local = Object.ToLocal(box.m_Cam.WorldToScreen(box.Object.Position + new Vector3(x, 0, z)) with { Z = 0 });
            return new(local.X, local.Y);
        }
    }

    void DrawLines(StepInfo step)
    {
        bool isLocal = step.tarValue0!.Position.Z < 0;
        createLine(step.type is StepType.TurnLine, step.tarValue0.Position + off_y, step.tarValue1!.Position + off_y, isLocal);
        if (step.type is StepType.Line_And_TurnLine) createLine(true, step.tarValue2!.Position + off_y, step.tarValue3!.Position + off_y, isLocal);
    }

    void createLine(bool isTurn, Vector3 startPos, Vector3 endPos, bool isLocal)
    {
        // The battle's own line templates come only with its HUD, after the formation screen.
        if (lines_ == null) lines_ = World.Templates.New(nameof(BattleHUDLine)).Get<BattleHUDLine>()!;
        BattleGroundLine line = isTurn ? lines_.lin3.Copy(lines_.Object, isActive: true) : lines_.lin2.Copy(lines_.Object, isActive: true);

        // A battle's target lines are faint; the tutorial's must stand out.
        line.red = line.red.WithAlpha(0.85f);
        line.blue = line.blue.WithAlpha(0.85f);
        if (line is BattleHUDLine3 bent) bent.createLine(startPos, startPos with { Z = endPos.Z }, endPos, isLocal);
        else ((BattleHUDLine2)line).createLine(startPos, endPos, isLocal);
        line.startLoopAnim();
        Objs_.Add(line);
    }
}
