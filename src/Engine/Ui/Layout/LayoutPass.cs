namespace Banners.Engine;

/// <summary>Minimum, preferred and flexible size along one axis; a negative value means unspecified.</summary>
public readonly record struct Extent(float Min, float Preferred, float Flexible = 0)
{
}

/// <summary>A component that provides its object's desired size: texts, images, layouts and overrides.</summary>
public interface ILayoutSizeSource
{
    /// <summary>Called before <see cref="DesiredSize"/>: widths are asked for first, and are settled when heights are.</summary>
    void Measure(Axis axis) { }

    Extent DesiredSize(Axis axis);

    /// <summary>A higher priority overrides the other size sources on the same object.</summary>
    int Priority => 0;
}

/// <summary>A component that sets sizes and positions: its own (these run first) or its children's.</summary>
public interface ILayoutController
{
    bool ControlsSelf => false;
    void Place(Axis axis);
}

/// <summary>Lays out the dirty parts below a rectangle: widths from the leaves up, then from the root down, then heights the same way.</summary>
static class LayoutPass
{
    public static void Run(Rect root)
    {
        if (!IsDirty(root)) return;
        foreach (var axis in (ReadOnlySpan<Axis>)[Axis.X, Axis.Y])
        {
            Measure(root, axis);
            Place(root, axis);
        }
        MarkClean(root);
    }

    /// <summary>A stretched rectangle changes with its parent, without any property being set.</summary>
    static bool IsDirty(Rect rect) => rect.NeedsLayout || rect.LaidOutTree != rect.Object.TreeVersion || rect.LaidOutSize != rect.Size;

    static void Measure(Rect rect, Axis axis)
    {
        if (!IsDirty(rect)) return;
        foreach (var child in rect.Object.Children)
            if (child is { IsActive: true, Rect: { } inner }) Measure(inner, axis);
        foreach (var c in rect.Object.Components)
            if (c is ILayoutSizeSource part && c.IsEnabled) part.Measure(axis);
    }

    static void Place(Rect rect, Axis axis)
    {
        if (!IsDirty(rect)) return;
        var components = rect.Object.Components;
        for (int own = 1; own >= 0; own--)
            for (int i = 0; i < components.Count; i++)
                if (components[i] is ILayoutController layouter && components[i].IsEnabled && layouter.ControlsSelf == (own == 1)) layouter.Place(axis);
        foreach (var child in rect.Object.Children)
            if (child is { IsActive: true, Rect: { } inner }) Place(inner, axis);
    }

    static void MarkClean(Rect rect)
    {
        if (!IsDirty(rect)) return;
        rect.NeedsLayout = false;
        rect.LaidOutTree = rect.Object.TreeVersion;
        rect.LaidOutSize = rect.Size;
        foreach (var child in rect.Object.Children)
            if (child is { IsActive: true, Rect: { } inner }) MarkClean(inner);
    }

    /// <summary>The object's desired size, combining all its size sources.</summary>
    public static Extent DesiredSize(this Rect rect, Axis axis)
    {
        var min = new SizeRequest();
        var preferred = new SizeRequest();
        var flexible = new SizeRequest();
        foreach (var c in rect.Object.Components)
        {
            if (c is not ILayoutSizeSource part || !c.IsEnabled) continue;
            var wants = part.DesiredSize(axis);
            min.Add(wants.Min, part.Priority);
            preferred.Add(wants.Preferred, part.Priority);
            flexible.Add(wants.Flexible, part.Priority);
        }
        return new(min.Value, Math.Max(min.Value, preferred.Value), flexible.Value);
    }

    struct SizeRequest()
    {
        int priority_ = int.MinValue;

        public float Value { get; private set; }

        public void Add(float value, int priority)
        {
            if (value < 0 || priority < priority_) return;
            Value = priority > priority_ ? value : Math.Max(Value, value);
            priority_ = priority;
        }
    }
}
