namespace Banners.Engine;

/// <summary>Resizes its object to the preferred size of its content: a text, or a layout's children.</summary>
public sealed class SizeFitter : UiComponent, ILayoutController
{
    public bool FitsWidth { get; set { if (field != value) { field = value; Rect.Relayout(); } } }
    public bool FitsHeight { get; set { if (field != value) { field = value; Rect.Relayout(); } } }

    bool ILayoutController.ControlsSelf => true;

    internal bool Fits(Axis axis) => axis is Axis.X ? FitsWidth : FitsHeight;

    void ILayoutController.Place(Axis axis)
    {
        if (Fits(axis)) Rect.Size = Rect.Size.With(axis, Rect.DesiredSize(axis).Preferred);
    }

    protected internal override void Enabled() => Rect.Relayout();
}
