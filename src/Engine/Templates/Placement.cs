using System.Globalization;

namespace Banners.Engine;

/// <summary>One axis of <see cref="Placement"/>: distances from the parent's edges, or a size and the distance of the middles.</summary>
readonly record struct AxisPlacement(float? Low, float? High, float? Size, float? Middle)
{
    bool IsPlaced => Low is not null || High is not null || Middle is not null;

    /// <summary>These settings if there are any, else those of the part being placed.</summary>
    public AxisPlacement Over(AxisPlacement inner) => IsPlaced
        ? this with { Size = Size ?? inner.Size }
        : new(Size is null || inner.High is null ? inner.Low : null, Size is null || inner.Low is null ? inner.High : null, Size ?? inner.Size, inner.Middle);

    public bool IsEmpty => !IsPlaced && Size is null;

    /// <summary>Anchors, size beyond them and anchored position for a pivot.</summary>
    public (float Min, float Max, float Delta, float Position) Resolve(float pivot) => (Low, High, Size) switch
    {
        ({ } low, { } high, _) => (0, 1, -low - high, low - (low + high) * pivot),
        ({ } low, null, var size) => (0, 0, size ?? 100, low + (size ?? 100) * pivot),
        (null, { } high, var size) => (1, 1, size ?? 100, -high - (size ?? 100) * (1 - pivot)),
        _ when IsEmpty => (0, 1, 0, 0),
        (_, _, var size) => (0.5f, 0.5f, size ?? 100, (Middle ?? 0) + (size ?? 100) * (pivot - 0.5f)),
    };
}

/// <summary>
/// An element's position in its parent: left, right, top, bottom (distances from the edges), width, height, x, y (centre to centre), or the shorthands size="w
/// h", at="x y", stretch="left bottom right top". Without any of them it fills the parent.
/// </summary>
readonly record struct Placement(AxisPlacement X, AxisPlacement Y)
{
    /// <summary>Consumes the attribute if it is a placement attribute.</summary>
    public bool TryRead(string name, string text, out Placement placement)
    {
        placement = this;
        switch (name)
        {
            case "left": placement = this with { X = X with { Low = One(text) } }; return true;
            case "right": placement = this with { X = X with { High = One(text) } }; return true;
            case "bottom": placement = this with { Y = Y with { Low = One(text) } }; return true;
            case "top": placement = this with { Y = Y with { High = One(text) } }; return true;
            case "width": placement = this with { X = X with { Size = One(text) } }; return true;
            case "height": placement = this with { Y = Y with { Size = One(text) } }; return true;
            case "x": placement = this with { X = X with { Middle = One(text) } }; return true;
            case "y": placement = this with { Y = Y with { Middle = One(text) } }; return true;
            case "size" when Numbers(text, 2) is [var w, var h]: placement = new(X with { Size = w }, Y with { Size = h }); return true;
            case "at" when Numbers(text, 2) is [var x, var y]: placement = new(X with { Middle = x }, Y with { Middle = y }); return true;
            case "stretch":
                var m = Numbers(text, 1, 2, 4);
                placement = new(X with { Low = m[0], High = m.Length < 4 ? m[0] : m[2] },
                    Y with { Low = m.Length == 1 ? m[0] : m[1], High = m.Length == 1 ? m[0] : m[^1] });
                return true;
            default: return false;
        }
    }

    static float One(string text) => Numbers(text, 1)[0];

    static float[] Numbers(string text, params ReadOnlySpan<int> counts)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        bool isRead = counts.Contains(parts.Length);
        for (int i = 0; isRead && i < parts.Length; i++) isRead = float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]);
        return isRead ? numbers : throw new FormatException($"'{text}' should be {string.Join(" or ", counts.ToArray())} numbers.");
    }

    public Placement Over(Placement inner) => new(X.Over(inner.X), Y.Over(inner.Y));

    public void Apply(Rect rect)
    {
        var (x, y) = (X.Resolve(rect.Pivot.X), Y.Resolve(rect.Pivot.Y));
        rect.AnchorMin = new(x.Min, y.Min);
        rect.AnchorMax = new(x.Max, y.Max);
        rect.SizeDelta = new(x.Delta, y.Delta);
        rect.AnchoredPosition = new(x.Position, y.Position);
    }
}
