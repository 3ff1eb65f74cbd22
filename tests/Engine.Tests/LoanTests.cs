/*
 * Checks that a Borrowable shows the newest loan and falls back correctly however loans end. A
 * loan is held either by a component, which returns it when disabled or destroyed, or by a
 * coroutine through a using declaration. The list seen records each value reported to the owner's
 * callback.
 */
namespace Banners.Engine.Tests;

public sealed class LoanTests : TestWorld
{
    sealed class Sequence : Component
    {
        public IEnumerator<Wait> Play(Borrowable<string> view, bool isFailing)
        {
            // Disposed when the iterator finishes, throws or is itself disposed, which covers the
            // ended, failed and stopped cases.
            using var loan = view.Borrow("sequence");
            yield return Wait.Frame;
            if (isFailing) throw new InvalidOperationException("a missing picture");
            yield return Wait.Frame;
        }
    }

    [Theory]
    [InlineData("returned")]
    [InlineData("disabled")]
    [InlineData("deactivated")]
    [InlineData("destroyed")]
    [InlineData("ended")]
    [InlineData("failed")]
    [InlineData("stopped")]
    public void However_a_borrower_ends_the_player_gets_back_what_he_lent(string end)
    {
        List<string> seen = [];
        var view = new Borrowable<string>("player", seen.Add);
        var parent = new SceneObject("window");
        var borrower = new SceneObject("sequence", parent).Add<Sequence>();
        bool isCoroutine = end is "ended" or "failed" or "stopped";
        var loan = isCoroutine ? null : borrower.Borrow(view, "sequence");
        var coroutine = isCoroutine ? borrower.Run(borrower.Play(view, end is "failed")) : null;
        Assert.Equal("sequence", view.Value);

        if (end is "returned") loan!.Dispose();
        if (end is "disabled") borrower.IsEnabled = false;
        if (end is "deactivated") parent.IsActive = false;
        if (end is "destroyed") parent.Destroy();
        if (end is "stopped") borrower.Stop(coroutine);
        // Enough frames for both waits of the coroutine and for a delayed destruction.
        Step(3);
        Assert.Equal(["sequence", "player"], seen);
        // Returning a loan a second time must report nothing.
        loan?.Dispose();
        Assert.Equal(2, seen.Count);
        Assert.Equal(end is "failed", Logged.Count > 0);
    }

    [Fact]
    public void A_displaced_borrower_gives_nothing_back_and_has_its_turn_again_when_the_newer_one_ends()
    {
        var pace = new Borrowable<int>(1);
        var cutscene = pace.Borrow(2);
        var share = pace.Borrow(0);
        // Changes what lies beneath both loans, so it stays hidden until the last one ends.
        pace.Own = 3;
        Assert.Equal(0, pace.Value);
        share.Dispose();
        Assert.Equal(2, pace.Value);

        var menu = pace.Borrow(0);
        // Ending the older loan leaves the newer one showing, and later the value falls to the
        // owner's 3, not back to 2.
        cutscene.Dispose();
        Assert.Equal(0, pace.Value);
        menu.Dispose();
        Assert.Equal((3, false), (pace.Value, pace.IsBorrowed));
    }
}
