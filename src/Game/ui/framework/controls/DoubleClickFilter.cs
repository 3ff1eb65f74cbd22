namespace Banners;

/// <summary>
/// For a button that pays to replace what is shown, such as a store's goods: the second click of a double-click must not replace it before anybody has seen it.
/// </summary>
public sealed class DoubleClickFilter
{
    const double DoubleClickTime = 0.3;

    double clickedAt_ = double.NegativeInfinity;

    /// <summary>Asked at each click.</summary>
    /// <param name="now">In real seconds.</param>
    public bool Takes(double now)
    {
        if (now - clickedAt_ < DoubleClickTime) return false;
        clickedAt_ = now;
        return true;
    }
}
