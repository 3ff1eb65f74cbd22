namespace Banners;

/// <summary>Carrying a hero with all his men to another place.</summary>
public sealed partial class Battle_Embattle
{
    Vector2 onPointerDownPos_;
    bool isOnPointerDown_, isOnDrag_;

    public void OnPointerDown(PointerEvent e)
    {
        onPointerDownPos_ = e.PressPosition;
        if (info.isStart) return;
        (isOnDrag_, isOnPointerDown_) = (false, true);
    }

    public void OnPointerUp(PointerEvent e) => isOnPointerDown_ = false;

    /// <summary>The release that ends a drag is no tap.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (!info.isStart && !isOnDrag_) Tap(e.Position);
    }

    public void OnDrag(PointerEvent e)
    {
        if (info.isStart || isOnDrag_) return;
        isOnDrag_ = true;
        m_Tips.Hide();
        if (getBattleBoxInfo(onPointerDownPos_) is { isLocal: true, hero: not null } box) Run(Drag(box));
    }

    IEnumerator<Wait> Drag(Battle_Embattle_BoxInfo start)
    {
        start.m_EmbattleHero.Object.MoveLast();
        RefreshAllBoxState(true);
        var at = onPointerDownPos_;
        while (isOnPointerDown_)
        {
            at = World.Input.Position;
            if (World.Physics.Cast(camera_.ScreenRay(at), 1 << Layers.Default) is { } hit) start.changeLegionPostion(hit.Point);
            yield return Wait.Frame;
        }
        StopDrag(start, getBattleBoxInfo(at));
    }

    /// <summary>Moves the hero to an empty place or exchanges two; everywhere else he goes back to his own.</summary>
    void StopDrag(Battle_Embattle_BoxInfo start, Battle_Embattle_BoxInfo? stop)
    {
        if (stop is { isLocal: true } && stop != start)
        {
            start.Exchange(stop);
            Keep(start);
            Keep(stop);
            stop.Arrive();
            stop.RefresHeroIcon();
            UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_lineup_order");
        }
        start.Arrive();
        start.RefresHeroIcon();
        RefreshAll();
    }
}
