namespace Banners.Engine;

/// <summary>Overrides the layout sizes of its object's other components; negative values leave them as they are.</summary>
public class LayoutElement : UiComponent, ILayoutSizeSource
{
    public float MinWidth { get; set { if (field != value) { field = value; Rect.Relayout(); } } } = -1;
    public float MinHeight { get; set { if (field != value) { field = value; Rect.Relayout(); } } } = -1;
    public float PreferredWidth { get; set { if (field != value) { field = value; Rect.Relayout(); } } } = -1;
    public float PreferredHeight { get; set { if (field != value) { field = value; Rect.Relayout(); } } } = -1;
    public float FlexibleWidth { get; set { if (field != value) { field = value; Rect.Relayout(); } } } = -1;
    public float FlexibleHeight { get; set { if (field != value) { field = value; Rect.Relayout(); } } } = -1;

    /// <summary>The object keeps its position and takes no space in the layout.</summary>
    public bool IgnoresLayout { get; set { if (field != value) { field = value; Rect.Relayout(); } } }

    public int Priority => 1;

    public Extent DesiredSize(Axis axis) =>
        axis is Axis.X ? new(MinWidth, PreferredWidth, FlexibleWidth) : new(MinHeight, PreferredHeight, FlexibleHeight);

    protected internal override void Enabled() => Rect.Relayout();

    protected internal override void Disabled() => Rect.Relayout();
}
