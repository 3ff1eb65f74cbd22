namespace Banners;

/// <summary>Drag and drop of a hero's army to another slot.</summary>
public sealed partial class Battle_Embattle
{
    Vector2 onPointerDownPos_;
    bool isOnDrag_;
    Battle_Embattle_BoxInfo? startDragBox_;

    public void OnPointerDown(PointerEvent e)
    {
        onPointerDownPos_ = e.PressPosition;
        isOnDrag_ = false;
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (e.IsCancelled) CancelDrag();
        else OnEndDrag(e);
    }

    /// <summary>The release that ends a drag is not a click. One that has slipped a little on a slot without a movable hero still is.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (!info.isStart && !isOnDrag_) Tap(e.Position);
    }

    public void OnDrag(PointerEvent e)
    {
        if (info.isStart || isOnDrag_) return;
        m_Tips.Hide();
        if (startDragBox_ != null || getBattleBoxInfo(onPointerDownPos_) is not { isLocal: true, hero: { } hero } box) return;
        if (!Mode.CanMove(hero) || !Guide.allowsDrag(box, onPointerDownPos_)) return;
        isOnDrag_ = true;
        startDragBox_ = box;
        box.m_EmbattleHero.Object.MoveLast();
        RefreshAllBoxState(true);
    }

    protected override void Update()
    {
        FrameBoxes();
        if (startDragBox_ == null) return;
        if (World.Physics.Raycast(camera_.ScreenRay(World.Input.Position), 1 << Layers.Default) is { } hit) startDragBox_.changeLegionPostion(hit.Point);
    }

    /// <summary>Drops the dragged hero at once, so that a tutorial step is still current when it is asked about the drop.</summary>
    public void OnEndDrag(PointerEvent e)
    {
        if (startDragBox_ == null) return;
        var start = startDragBox_;
        startDragBox_ = null;
        var stop = getBattleBoxInfo(e.Position);
        StopDrag(start, Guide.allowsDrop(e.Position) ? stop : null);
    }

    /// <summary>Puts a hero who is being dragged back into his slot.</summary>
    public void CancelDrag()
    {
        if (startDragBox_ == null) return;
        var start = startDragBox_;
        startDragBox_ = null;
        StopDrag(start, stop: null);
    }

    /// <summary>Moves the hero to an empty slot or swaps two; any other drop returns him to his slot.</summary>
    void StopDrag(Battle_Embattle_BoxInfo start, Battle_Embattle_BoxInfo? stop)
    {
        if (stop is { isLocal: true } && stop != start && (stop.hero is null || Mode.CanMove(stop.hero)))
        {
            start.SwapArmies(stop);
            SaveSlot(start);
            SaveSlot(stop);
            stop.SnapToSlot();
            stop.RefresHeroIcon();
            UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_lineup_order");
        }
        start.SnapToSlot();
        start.RefresHeroIcon();
        RefreshAll();
    }
}
