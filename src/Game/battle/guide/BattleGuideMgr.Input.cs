namespace Banners;

/// <summary>Clicks go to the step's target. Drags go to the formation screen, which asks here where they may begin and end.</summary>
public sealed partial class BattleGuideMgr
{
    static Battle_Embattle? Formation => Battle_Embattle.inst is { IsActiveAndEnabled: true, info.isStart: false } screen ? screen : null;

    public override void OnPointerDown(PointerEvent e)
    {
        Formation.Live()?.OnPointerDown(e);
        base.OnPointerDown(e);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        Formation.Live()?.OnPointerUp(e);
        base.OnPointerUp(e);
    }

    public override void OnDrag(PointerEvent e)
    {
        Formation.Live()?.OnDrag(e);
        base.OnDrag(e);
    }

    protected override void Forward<T>(PointerEvent e, Action<T, PointerEvent> call)
    {
        if (currentStepInfo is { type: not StepType.ClickAnywhere, isScripted: false } step) step.tarValue0.Send(e, call);
    }

    protected override void Press(PointerEvent e)
    {
        base.Press(e);
        if (currentStepInfo is { endsOnPress: true }) setStepFinished();
    }

    protected override void Click(PointerEvent e)
    {
        setStepFinished();
        Forward<IPointerClick>(e, static (h, e) => h.OnPointerClick(e));
    }

    protected override void Drop() => setStepFinished();

    // In perspective a corner of the hole may cover the next slot, and a step must not complete unless the hero has moved.
    protected override bool IsOnSource(Vector2 position) => base.IsOnSource(position) && IsOnBox(position, currentStepInfo!.tarValue0);

    protected override bool IsOnDestination(Vector2 position) => base.IsOnDestination(position) && IsOnBox(position, currentStepInfo!.tarValue1);

    static bool IsOnBox(Vector2 position, SceneObject? box) => Formation.Live()?.getBattleBoxInfo(position) is { } under && under.Object == box;

    /// <summary>Only a drag step allows it. Other heroes than the step's may be picked up too, but they snap back.</summary>
    public bool allowsDrag(Battle_Embattle_BoxInfo start, Vector2 pressPosition) =>
        currentStepInfo is not { } step || step.type is StepType.Drag && (start.Object != step.tarValue0 || IsOnSource(pressPosition));

    /// <summary>Later steps were planned from the line-up as it was, so during a tutorial only the guided move is made.</summary>
    public bool allowsDrop(Vector2 position) => !isGuiding || beginDragSourceRect_ && IsOnDestination(position);
}
