namespace Banners;

/// <summary>The highlights around the opening: the dimmed screen, the pulsing circle, the hands and the speech bubble. All run on real time.</summary>
public abstract partial class GuideOverlay
{
    const float DragAnimDur = 2;

    /// <summary>Between the bubble and the opening or the edge of the screen; the hand and the portrait reach into it.</summary>
    const float BubbleMargin = 56, ArrowMargin = 90;

    public SceneObject anim = null!, dragAnim = null!, HandIcon = null!, frame = null!;
    public OpacityGroup anim_circle = null!;
    public Rect DragHand = null!;

    /// <summary>The dimmed screen around the openings.</summary>
    public UIForceGuide_Carve DragShow = null!;

    /// <summary>A bobbing arrow and a pulsing highlight on the opening.</summary>
    public UIGuideAnim animEffect = null!;

    public BattleDlgMgr_Talk Tips = null!;

    Tween? sequence_;

    Area Opening => interactableRect.AreaIn(Rect);

    protected void HideMarks()
    {
        stopAnim();
        stopAnim_drag();
        hideTips();
        HandIcon.IsActive = animEffect.Object.IsActive = false;
    }

    protected void DimAroundOpening()
    {
        interactableRect2.Object.IsActive = isDrag;
        DragShow.Object.IsActive = frame.IsActive = true;
    }

    protected void ShowArrow()
    {
        animEffect.Object.IsActive = true;
        var at = Opening.Center;

        // Buttons stand in a column at the right edge, where an arrow from below would point at the next one.
        bool isAtRightEdge = at.X > Rect.Area.Right - BubbleMargin;
        animEffect.SetArreDirec(isAtRightEdge ? UIGuideAnim.Edge.Left : at.Y > 0 ? UIGuideAnim.Edge.Bottom : UIGuideAnim.Edge.Top);
    }

    /// <summary>The hand comes from the side on which the screen has room for it.</summary>
    protected void ShowHand()
    {
        var room = Rect.Area;
        var at = Opening.Center;
        HandIcon.LocalScale = new(at.X > room.Right - BubbleMargin * 2 ? -1 : 1, at.Y < room.Y + BubbleMargin * 2 ? -1 : 1, 1);
        HandIcon.IsActive = true;
    }

    /// <summary>A circle closes in on the opening every five seconds, for a player who hesitates.</summary>
    public void startAnim()
    {
        stopAnim();
        anim_circle.Object.LocalScale = new(8);
        anim_circle.Alpha = 0;
        anim.IsActive = true;
        sequence_ = World.Tweens.Sequence(anim)
            .Insert(2.6, anim_circle.Object.ScaleTo(1, 0.5))
            .Insert(2.6, anim_circle.FadeTo(0.8f, 0.5))
            .Insert(3.3, anim_circle.FadeTo(0, 1.7))
            .Loop(Loop.Restart).RealTime();
    }

    public void stopAnim()
    {
        sequence_?.Stop();
        anim.IsActive = false;
    }

    public void startAnim_drag()
    {
        stopAnim();
        DimAroundOpening();
        dragAnim.IsActive = true;
        DragHand.Object.StopTweens();
        DragHand.LocalPosition = interactableRect.LocalPosition;
        DragHand.Object.MoveLocalTo(new(interactableRect2.LocalPosition, 0), DragAnimDur).Loop(Loop.Restart).RealTime();
    }

    public void stopAnim_drag()
    {
        DragShow.Object.IsActive = frame.IsActive = interactableRect2.Object.IsActive = dragAnim.IsActive = false;
        DragHand.Object.StopTweens();
    }

    public void showTips(UIForceGuide.TipsInfo tipsInfo)
    {
        Tips.Object.IsActive = true;
        Tips.setUIForceGuideInfo(tipsInfo);
        if (DragShow.Object.IsActive) MoveTipsOff(tipsInfo.pos, Opening, isDrag ? interactableRect2.AreaIn(Rect) : Opening);
    }

    protected void MoveTipsOff(Vector2 wanted, Area first, Area second) => Tips.setDialogPanelPos(Avoid(wanted, first, second));

    public void hideTips() => Tips.Object.IsActive = false;

    /// <summary>If the bubble would cover the two areas or the space between, it moves beside them, or else above or below.</summary>
    Vector2 Avoid(Vector2 wanted, Area first, Area second)
    {
        var margin = new Vector2(BubbleMargin, animEffect.Object.IsActive ? ArrowMargin : BubbleMargin);
        var taken = Area.Between(Vector2.Min(first.Min, second.Min) - margin, Vector2.Max(first.Max, second.Max) + margin);
        var half = Tips.dialogBackground.Rect!.Size / 2;
        if (!Area.Between(wanted - half, wanted + half).Overlaps(taken)) return wanted;
        var beside = wanted with { X = taken.Center.X > 0 ? taken.X - half.X : taken.Right + half.X };
        if (Math.Abs(beside.X) + half.X + BubbleMargin / 2 < Rect.Area.Right) return beside;
        float y = taken.Center.Y > 0 ? taken.Y - half.Y : taken.Top + half.Y;
        return wanted with { Y = Math.Clamp(y, Rect.Area.Y + half.Y, Rect.Area.Top - half.Y - BubbleMargin / 2) };
    }
}
