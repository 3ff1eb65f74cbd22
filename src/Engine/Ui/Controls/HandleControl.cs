namespace Banners.Engine;

/// <summary>A control with a handle that is dragged along a track, which is the handle's parent.</summary>
public abstract class HandleControl : Control, IDragInit, IDrag
{
    float dragOffset_;

    public Rect? Handle { get; set; }

    public Axis Axis { get; set; }

    /// <summary>Where the handle begins, and how much of the track it covers.</summary>
    protected abstract (float Start, float Size) HandleAt { get; }

    /// <summary>Receives the handle's dragged position, from 0 to 1.</summary>
    protected abstract void OnHandleMoved(float share);

    protected void PlaceHandle()
    {
        if (Handle is not { } handle) return;
        var (start, size) = HandleAt;
        handle.AnchorMin = handle.AnchorMin.With(Axis, start);
        handle.AnchorMax = handle.AnchorMax.With(Axis, start + size);
    }

    float PointerOn(Rect track, PointerEvent e)
    {
        var local = track.Object.ToLocal(new(e.Position, 0));
        var area = track.Area;
        return Axis is Axis.X ? (local.X - area.X) / area.Width : (local.Y - area.Y) / area.Height;
    }

    /// <summary>A press beside the handle brings its middle there.</summary>
    void IDragInit.OnDragInit(PointerEvent e)
    {
        if (!IsUsable || Handle is not { Parent: { } track } handle) return;
        var (start, size) = HandleAt;
        float at = PointerOn(track, e);
        dragOffset_ = handle.Contains(e.Position) ? at - start : size / 2;
        Move(at);
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (IsUsable && Handle is { Parent: { } track }) Move(PointerOn(track, e));
    }

    void Move(float at)
    {
        float distance = 1 - HandleAt.Size;
        if (distance > 0) OnHandleMoved(Math.Clamp((at - dragOffset_) / distance, 0, 1));
    }

    protected internal override void Enabled()
    {
        base.Enabled();
        PlaceHandle();
    }
}
