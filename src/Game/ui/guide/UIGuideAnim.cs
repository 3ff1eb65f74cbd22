/*
 * Runs two endless tweens, on the arrow's position and the highlight's colour, for as long as the
 * component is enabled. Created records the resting position and colour, Enabled starts the
 * tweens, and Disabled stops them and restores that rest. To change sides while it is shown, call
 * SetArreDirec, which restarts the tweens; SetDirec only changes the layout.
 */
namespace Banners;

/// <summary>Draws attention to its rectangle while it is shown: an arrow bobs beside it and a highlight pulses on it.</summary>
public sealed class UIGuideAnim : UiComponent
{
    public enum Edge { Left, Right, Top, Bottom }

    const float Bob = 30, Seconds = 0.7f, FaintAlpha = 0.15f;

    public Rect Arrow = null!;
    public Image HightLight = null!;

    /// <summary>How far the arrow bobs.</summary>
    public Vector3 Pos;

    /// <summary>The arrow's distance from its edge.</summary>
    public float AnchorPos = 55;

    public Edge Direc;
    public bool MaskableArrow = true, MaskableHightLight = true;

    Vector2 _defaultPos;
    Color _defaultColor;

    protected override void Created()
    {
        HightLight.IsMaskable = MaskableHightLight;
        Arrow.Object.Get<Graphic>()?.IsMaskable = MaskableArrow;
        _defaultPos = Arrow.AnchoredPosition;
        _defaultColor = HightLight.Color;
        Arrow.Object.GetOrAdd<UI_GraphicIgnoreRaycast>();
        HightLight.Object.GetOrAdd<UI_GraphicIgnoreRaycast>();
    }

    protected override void Enabled() => TweenAnim();

    protected override void Disabled() => KillAnim();

    void TweenAnim()
    {
        if (!HightLight.Object.IsActive) return;
        Arrow.Object.SlideTo(Arrow.AnchoredPosition + new Vector2(Pos.X, Pos.Y), Seconds).Loop(Loop.PingPong).RealTime();
        HightLight.FadeTo(FaintAlpha, Seconds).Loop(Loop.PingPong).RealTime();
    }

    /// <summary>
    /// Stops the tweens before resetting, so that they can't overwrite the resting values. Without
    /// the reset, the next TweenAnim would start from wherever the arrow was stopped, and it would
    /// drift.
    /// </summary>
    void KillAnim()
    {
        Arrow.Object.StopTweens();
        HightLight.StopTweens();
        Arrow.AnchoredPosition = _defaultPos;
        HightLight.Color = _defaultColor;
    }

    public void SetArreDirec(Edge direc)
    {
        KillAnim();
        SetDirec(direc);
        TweenAnim();
    }

    /// <summary>Lays the arrow out on a side, pointing inwards.</summary>
    public void SetDirec(Edge direc)
    {
        Direc = direc;
        var (outwards, angle) = direc switch
        {
            Edge.Left => (-Vector2.UnitX, 90),
            Edge.Right => (Vector2.UnitX, 270),
            Edge.Top => (Vector2.UnitY, 0),
            _ => (-Vector2.UnitY, 180),
        };
        // Turns the direction into the middle of that edge: Left gives (0, 0.5), Top gives (0.5,
        // 1).
        Arrow.AnchorMin = Arrow.AnchorMax = (Vector2.One + outwards) / 2;
        // The new place also becomes the resting position, or KillAnim would return the arrow to
        // the old side.
        Arrow.AnchoredPosition = _defaultPos = outwards * AnchorPos;
        Arrow.Object.Angles = new(0, 0, angle);
        // Bobs away from the rectangle: for Left, from x = -55 to -85 with the default AnchorPos.
        Pos = new(outwards * Bob, 0);
    }
}
