/*
 * Each LateUpdate compares the view's window with its content along one axis, then sizes and
 * places the bar inside this component's own rectangle. The view is only read, so the bar follows
 * the scrolling but doesn't drive it.
 */
namespace Banners;

/// <summary>Shows how much of a view is seen, and where. Lists that run downwards want TopToBottom. Nothing uses it.</summary>
public sealed class UIScrollBar : UiComponent
{
    public enum Direction { LeftToRight = 0, RightToLeft = 1, BottomToTop = 2, TopToBottom = 3 }

    public ScrollView? m_scrollRect;
    public Image m_bar = null!;
    public Image? m_backGround;
    public Direction m_direction = Direction.TopToBottom;

    Axis Along => m_direction is Direction.LeftToRight or Direction.RightToLeft ? Axis.X : Axis.Y;

    public void SetScrollRect(ScrollView view) => m_scrollRect = view;

    protected override void LateUpdate()
    {
        if (m_scrollRect is not { Content: { } content } view) return;
        var axis = Along;
        float window = view.Rect.Size.Along(axis), whole = content.Size.Along(axis), own = Rect.Size.Along(axis);
        m_bar.Object.IsActive = whole > window;
        if (m_backGround is { } track) track.Object.IsActive = whole > window;
        // Past this point whole is greater than window, so the bar is shorter than its track.
        if (whole <= window) return;
        // With a track of 200, a window of 300 and content of 600, the bar is 100 long; at
        // position 0.5 it starts 50 from its end. The clamp keeps it on the track while the view
        // is pulled beyond its limits.
        float length = own * window / whole, at = Math.Clamp(axis is Axis.X ? view.PositionX : view.PositionY, 0, 1);
        bool isUpper = m_direction is Direction.RightToLeft or Direction.BottomToTop;
        m_bar.Rect.Dock(axis, isUpper, (own - length) * at, length);
    }
}
