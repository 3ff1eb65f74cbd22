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
}
