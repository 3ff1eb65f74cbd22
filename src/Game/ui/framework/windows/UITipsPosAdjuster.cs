namespace Banners;

/// <summary>Keeps a panel inside the screen's design area. A panel that is too wide is aligned left.</summary>
public sealed class UITipsPosAdjuster : UiComponent
{
    const float referenceWidth = 1136, referenceHeight = 640, referenceRadio = referenceWidth / referenceHeight;

    public float leftOffset, topOffset, rightOffset, bottomOffset;

    /// <summary>In pixels of the screen, its lower left and its upper right corner.</summary>
    public static (Vector2 Min, Vector2 Max) DesignArea(float width, float height)
    {
        float w = width / height > referenceRadio ? height * referenceWidth / referenceHeight : width;
        var size = new Vector2(w, w * referenceHeight / referenceWidth);
        var margin = Vector2.Abs(new Vector2(width, height) - size) / 2;
        return (margin, margin + size);
    }

    protected override void LateUpdate()
    {
        var (lb, rt) = DesignArea(World.Device.Width, World.Device.Height);
        var corners = Rect.Corners;
        var move = new Vector3(
            Shift(lb.X - corners.BottomLeft.X, leftOffset, corners.TopRight.X - rt.X, rightOffset),
            Shift(lb.Y - corners.BottomLeft.Y, bottomOffset, corners.TopRight.Y - rt.Y, topOffset), 0);
        if (move != Vector3.Zero) Object.Position += move;
    }

    static float Shift(float below, float belowOffset, float beyond, float beyondOffset) =>
        below > 0 ? below + belowOffset : beyond > 0 ? -(beyond + beyondOffset) : 0;
}
