namespace Banners.Engine;

/// <summary>Reports what the pointer does to its object, for templates and code that need no component of their own.</summary>
public sealed class PointerSignals : UiComponent, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
{
    public Signal<PointerEvent> Enter { get; } = new();
    public Signal<PointerEvent> Exit { get; } = new();
    public Signal<PointerEvent> Down { get; } = new();
    public Signal<PointerEvent> Up { get; } = new();
    public Signal<PointerEvent> Click { get; } = new();

    void IPointerEnter.OnPointerEnter(PointerEvent e) => Enter.Raise(e);
    void IPointerExit.OnPointerExit(PointerEvent e) => Exit.Raise(e);
    void IPointerDown.OnPointerDown(PointerEvent e) => Down.Raise(e);
    void IPointerUp.OnPointerUp(PointerEvent e) => Up.Raise(e);
    void IPointerClick.OnPointerClick(PointerEvent e) => Click.Raise(e);
}

/// <summary>
/// Reports drags of its object. Separate from <see cref="PointerSignals"/>, so that objects using that don't stop an enclosing list from being dragged.
/// </summary>
public sealed class DragSignals : UiComponent, IDragInit, IDragBegin, IDrag, IDragEnd
{
    public Signal<PointerEvent> Init { get; } = new();
    public Signal<PointerEvent> Begin { get; } = new();
    public Signal<PointerEvent> Drag { get; } = new();
    public Signal<PointerEvent> End { get; } = new();

    void IDragInit.OnDragInit(PointerEvent e) => Init.Raise(e);
    void IDragBegin.OnDragBegin(PointerEvent e) => Begin.Raise(e);
    void IDrag.OnDrag(PointerEvent e) => Drag.Raise(e);
    void IDragEnd.OnDragEnd(PointerEvent e) => End.Raise(e);
}
