namespace Banners.Engine;

/// <summary>
/// The rectangle of an interface object: anchored between two points of its parent's rectangle, in design units of
/// 1136 × 640 with y up.
/// </summary>
public sealed class Rect(SceneObject owner)
{
    public SceneObject Object => owner;

    public Vector2 AnchorMin { get; set; } = new(0.5f, 0.5f);
    public Vector2 AnchorMax { get; set; } = new(0.5f, 0.5f);
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>From the anchors' pivot point to the own pivot.</summary>
    public Vector2 AnchoredPosition { get; set; }

    /// <summary>The size beyond the anchors' distance; the whole size where both anchors are one point.</summary>
    public Vector2 SizeDelta { get; set; }

    Rect? Outer => owner.Parent is { } parent ? parent.Rect : null;

    public Vector2 Size => SizeDelta + (AnchorMax - AnchorMin) * (Outer?.Size ?? Vector2.Zero);

    /// <summary>From the parent's pivot to the own one. The scene object's local position is this, with a depth of its own.</summary>
    public Vector2 LocalPosition
    {
        get => AnchoredPosition + AnchorPoint;
        set => AnchoredPosition = value - AnchorPoint;
    }

    Vector2 AnchorPoint => Outer is { } outer ? (AnchorMin + (AnchorMax - AnchorMin) * Pivot - outer.Pivot) * outer.Size : Vector2.Zero;

    /// <summary>Takes over all settings of another rectangle, for a copy of its object.</summary>
    internal void CopyFrom(Rect other) =>
        (AnchorMin, AnchorMax, Pivot, AnchoredPosition, SizeDelta) = (other.AnchorMin, other.AnchorMax, other.Pivot, other.AnchoredPosition, other.SizeDelta);
}
