namespace Banners;

/// <summary>Covers the whole UI while a forced guide runs, and passes the touches on its target to the guide.</summary>
public sealed class UIForceGuide_LockScreen : GuideOverlay
{
    bool _shieldDownUp, _isClickAnyWhere;

    UIForceGuide mgr => Object.GetInParents<UIForceGuide>()!;

    /// <param name="area">The target; null for a step that only speaks.</param>
    /// <param name="shieldDownUp">The target gets the click, but not the press and the release.</param>
    public void start(Area? area, bool isClickAnyWhere, bool isNeedAnim, bool shieldDownUp)
    {
        _isClickAnyWhere = isClickAnyWhere;
        _shieldDownUp = shieldDownUp;
        OpenForClick(area ?? Rect.Area, isSeen: !isNeedAnim);
        if (area is null) return;
        if (isClickAnyWhere) ShowArrow();
        else ShowHand();
        // A confirmation step isn't dimmed, because the player is meant to look at what is above it.
        if (!isNeedAnim) return;
        DimAroundOpening();
        startAnim();
    }

    /// <summary>Only an open step can be finished: a release between two steps must not count for the next one.</summary>
    public override void OnPointerUp(PointerEvent e)
    {
        if (!_isClickAnyWhere || state is not State.processing || isDrag) base.OnPointerUp(e);
        else if (TakesClicks && !e.IsCancelled) mgr.setStepFinished();
    }

    protected override void Press(PointerEvent e)
    {
        if (!_shieldDownUp) base.Press(e);
    }

    protected override void Release(PointerEvent e)
    {
        if (!_shieldDownUp) base.Release(e);
    }

    protected override void Forward<T>(PointerEvent e, Action<T, PointerEvent> call) => mgr.targetBtn.Send(e, call);

    protected override void Click(PointerEvent e) => mgr.OnPointerClick(e);

    protected override void Drop() => mgr.setStepFinished();

    /// <summary>What a click into the middle of the opening would touch without the lock.</summary>
    public SceneObject? HitBelowMiddle()
    {
        var middle = interactableRect.Object.Position;
        var blocker = Object.Get<Graphic>()!;
        blocker.TakesTouches = false;
        var hit = World.Canvases.HitTest(new(middle.X, middle.Y));
        blocker.TakesTouches = true;
        return hit != null ? hit.Object : null;
    }
}
