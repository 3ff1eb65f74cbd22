namespace Banners.Tools;

/// <summary>./dev inspect NAME repeats this for one window, and ./dev shots OUT NAME shows it.</summary>
public sealed class ScreenshotTests
{
    [Fact]
    public void Every_window_has_a_screenshot() => AssertNone(InspectCommand.WindowsWithoutShot());

    [Fact]
    public void No_screenshot_shows_a_fault_in_either_language() => AssertNone(InspectCommand.Faults(Shot.Named().FindAll(shot => shot.IsInspected)));

    static void AssertNone(IEnumerable<string> faults)
    {
        string all = string.Join('\n', faults);
        Assert.True(all == "", all);
    }
}
