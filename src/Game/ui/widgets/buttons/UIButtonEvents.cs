/*
 * Turns raw pointer callbacks into signals that other code subscribes to. Each handler first
 * forwards the event to PassEventTarget, then decides by Enable, mouse button and area whether to
 * raise its own signal. State carries over between callbacks: a press clears the click
 * cancellation that a long drag sets, and an accepted drag init opens the way for the begin and
 * end signals. Exit has no callback of its own and is detected in Update. UIButtonImage, at the
 * end, applies the button's area to hit tests.
 */
namespace Banners;

/// <summary>
/// Raises all pointer events of a control, limited to its polygon if it has one. A long drag cancels the click. Events can also be forwarded to another
/// object, such as the map under a marker.
/// </summary>
public class UIButtonEvents : UiComponent, IPointerClick, IPointerDown, IPointerUp, IPointerEnter, IDragInit, IDragBegin, IDrag, IDragEnd
{
    /// <summary>
    /// Largest distance on either axis, in the units of the pointer position, that a drag may cover
    /// and still count as a click.
    /// </summary>
    const float _PointerUpPosLimit = 10;

    /// <summary>
    /// Turning this off silences the control's own clicks, but events are still forwarded to
    /// PassEventTarget.
    /// </summary>
    public bool Enable = true;

    /// <summary>A release counts only inside.</summary>
    public bool isIngoreEffectAreaForPointerUp;

    public SceneObject? PassEventTarget;

    Vector2 _PointerBeginDragPos;
    /// <summary>
    /// IsDragTargetNull is true while no drag has been accepted by OnDragInit.
    /// </summary>
    bool _IsCanclePointerClick, IsPointerEnter_, IsDragTargetNull = true;

    public Signal<PointerEvent> Click { get; } = new();
    public Signal<PointerEvent> Down { get; } = new();
    public Signal<PointerEvent> Up { get; } = new();
    public Signal<PointerEvent> Enter { get; } = new();
    public Signal Exit { get; } = new();
    public Signal<PointerEvent> DragInit { get; } = new();
    public Signal<PointerEvent> DragBegin { get; } = new();
    public Signal<PointerEvent> Drag { get; } = new();
    public Signal<PointerEvent> DragEnd { get; } = new();

    // Nothing calls the next nine.
    public void AddPointerClickEvent(Action e) => Click.Add(_ => e());
    public void AddPointerDownEvent(Action e) => Down.Add(_ => e());
    public void AddPointerUpEvent(Action e) => Up.Add(_ => e());
    public void AddPointerEnterEvent(Action e) => Enter.Add(_ => e());
    public void AddPointerExitEvent(Action e) => Exit.Add(e);
    public void AddDragInitEvent(Action<PointerEvent> e) => DragInit.Add(e);
    public void AddDragBeginEvent(Action<PointerEvent> e) => DragBegin.Add(e);
    public void AddDragEvent(Action<PointerEvent> e) => Drag.Add(e);
    public void AddDragEndEvent(Action<PointerEvent> e) => DragEnd.Add(e);

    /// <summary>
    /// A PolygonArea on the object replaces the rectangle as the limit; it does not add to it.
    /// </summary>
    public bool _IsEffectiveArea(Vector2 position) => Object.Get<PolygonArea>() is { } area ? area.Accepts(position) : Rect.Contains(position);

    /// <summary>A click simulated by the tutorial.</summary>
    public void OnPointerClick_ForceGuide(PointerEvent e) => Click.Raise(e);

    bool Accepts(PointerEvent e) => Enable && e.Button is PointerButton.Left && _IsEffectiveArea(e.Position);

    protected void TryPassEvent<T>(PointerEvent e, Action<T, PointerEvent> call) where T : class, IPointerHandler => PassEventTarget.Send(e, call);

    public virtual void OnPointerDown(PointerEvent e)
    {
        // Each press starts afresh; without this, one long drag would cancel all later clicks.
        _IsCanclePointerClick = false;
        TryPassEvent<IPointerDown>(e, static (h, e) => h.OnPointerDown(e));
        if (Accepts(e)) Down.Raise(e);
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        // A cancelled click is not forwarded either, so dragging over a marker does not click what
        // lies beneath it.
        if (_IsCanclePointerClick) return;
        TryPassEvent<IPointerClick>(e, static (h, e) => h.OnPointerClick(e));
        if (Accepts(e)) Click.Raise(e);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        TryPassEvent<IPointerUp>(e, static (h, e) => h.OnPointerUp(e));
        // The flag works against its name: when true, the release must be inside the area; when
        // false, a release anywhere counts, so a press that slid off still gets its Up.
        if (Enable && e.Button is PointerButton.Left && (!isIngoreEffectAreaForPointerUp || _IsEffectiveArea(e.Position))) Up.Raise(e);
    }

    public virtual void OnPointerEnter(PointerEvent e)
    {
        TryPassEvent<IPointerEnter>(e, static (h, e) => h.OnPointerEnter(e));
        if (!Enable || !_IsEffectiveArea(e.Position)) return;
        IsPointerEnter_ = true;
        Enter.Raise(e);
    }

    protected override void Update()
    {
        // The pointer can leave the polygon while still over the control's rectangle, so its
        // position is polled. While Enable is off, the Exit is held back, and comes once it is on
        // again with the pointer outside.
        if (!IsPointerEnter_ || !Enable || _IsEffectiveArea(World.Input.Position)) return;
        IsPointerEnter_ = false;
        Exit.Raise();
    }

    public virtual void OnDragInit(PointerEvent e)
    {
        TryPassEvent<IDragInit>(e, static (h, e) => h.OnDragInit(e));
        if (!Enable || !_IsEffectiveArea(e.Position)) return;
        IsDragTargetNull = false;
        DragInit.Raise(e);
    }

    public virtual void OnDragBegin(PointerEvent e)
    {
        TryPassEvent<IDragBegin>(e, static (h, e) => h.OnDragBegin(e));
        _PointerBeginDragPos = e.Position;
        if (!IsDragTargetNull && Enable) DragBegin.Raise(e);
    }

    public virtual void OnDrag(PointerEvent e)
    {
        var delta = Vector2.Abs(e.Position - _PointerBeginDragPos);
        // Each axis is measured alone: a move of 8 by 8 stays a click, and 11 by 0 cancels it. The
        // |= keeps the cancellation even if the pointer returns to its start.
        _IsCanclePointerClick |= Math.Max(delta.X, delta.Y) > _PointerUpPosLimit;
        TryPassEvent<IDrag>(e, static (h, e) => h.OnDrag(e));
        Drag.Raise(e);
    }

    public virtual void OnDragEnd(PointerEvent e)
    {
        TryPassEvent<IDragEnd>(e, static (h, e) => h.OnDragEnd(e));
        // Enable is not asked here, so a drag accepted earlier still gets its end if the control
        // was disabled meanwhile.
        if (IsDragTargetNull) return;
        IsDragTargetNull = true;
        DragEnd.Raise(e);
    }
}

public sealed class UIButton : UIButtonEvents
{
    public UIButtonImage? _ButtonImage => Object.Get<UIButtonImage>(); // Nothing reads it.
}

/// <summary>Takes touches only where its button does.</summary>
public sealed class UIButtonImage : Image, IHitFilter
{
    public UIButton? _UIButton;

    /// <summary>
    /// An image without a button accepts touches at every point that reaches this filter.
    /// </summary>
    bool IHitFilter.Accepts(Vector2 pixel) => _UIButton is not { } button || button._IsEffectiveArea(pixel);
}
