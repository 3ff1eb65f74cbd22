/*
 * Checks every frame, in LateUpdate, whether the content needs scrolling, by size or by child
 * count, and switches the scroll view's axis and its bars to match.
 */
namespace Banners;

/// <summary>Enables scrolling and scroll bars only when the content overflows. Nothing uses it.</summary>
public sealed class UIAutoScroll : UiComponent
{
    public enum AutoType { ByContentSize = 0, ByChildCount = 1 }

    public AutoType AutoBy;

    /// <summary>The number of children that fit.</summary>
    public int ClampNum;
    public bool AutoScrollbar = true;

    Axis movement_;

    /// <summary>
    /// Remembered once because LateUpdate turns ScrollsX off when the content fits; reading the
    /// axis afresh would then give Y.
    /// </summary>
    protected override void Created() => movement_ = Object.Get<ScrollView>() is { ScrollsX: true } ? Axis.X : Axis.Y;

    protected override void LateUpdate()
    {
        if (Object.Get<ScrollView>() is not { Content: { } content } view) return;
        // An exact fit doesn't scroll: 5 children with a ClampNum of 5 give false.
        bool isNeeded = AutoBy is AutoType.ByChildCount ? content.Object.Children.Count > ClampNum : Rect.Size.Along(movement_) < content.Size.Along(movement_);
        if (movement_ is Axis.X) view.ScrollsX = isNeeded;
        else view.ScrollsY = isNeeded;
        if (!AutoScrollbar) return;
        if (view.BarX is { } x) x.Object.IsActive = isNeeded;
        if (view.BarY is { } y) y.Object.IsActive = isNeeded;
    }
}
