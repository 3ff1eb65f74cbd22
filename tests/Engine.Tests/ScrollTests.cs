/*
 * Checks how a ScrollView limits, moves and reports its content, alone and together with a
 * scrollbar, the wheel and drags. The constructor puts content 500 high behind a window 200 high,
 * so there are 300 units to scroll, and collects the reported positions in reported_. Screen y
 * grows upwards: the content's AnchoredPosition.Y goes from 0 at the top to 300 at the end, while
 * PositionY goes the other way, from 1 to 0. Tests step the world before they read what the bar or
 * a listener was told.
 */
namespace Banners.Engine.Tests;

public class ScrollTests : UiWorld
{
    readonly ScrollView view_;
    readonly List<float> reported_ = [];

    public ScrollTests()
    {
        view_ = Make<Image>(0, 0, 100, 200).Object.Add<ScrollView>();
        view_.Content = MakeContent(500);
        view_.Scroll.Add(at => reported_.Add(at.Y));
        Step();
    }

    Rect MakeContent(float height)
    {
        var content = new SceneObject("content", view_.Object).MakeRect();
        content.Place(Align.TopLeft, 0, 0, 100, height);
        return content;
    }

    /// <summary>
    /// The window moves just far enough: a part from 250 to 300 needs 300 - 200 = 100. One from 453
    /// to 503 would need 303 and is held at the end, 300.
    /// </summary>
    [Theory]
    [InlineData(-3, 0)]
    [InlineData(250, 100)]
    [InlineData(453, 300)]
    public void A_part_is_scrolled_into_view_but_not_past_the_contents_end(float top, float scrolled)
    {
        var part = new SceneObject("part", view_.Content!.Object).MakeRect();
        part.Place(Align.TopLeft, 0, -top, 100, 50);
        view_.ScrollIntoView(part);
        Assert.Equal(scrolled, view_.Content.AnchoredPosition.Y, 3);
    }

    [Fact]
    public void The_scroll_position_is_read_set_and_reported_and_syncs_with_the_scrollbar()
    {
        var bar = Make<Image>(200, 0, 10, 200).Object.Add<ScrollBar>();
        bar.Axis = Axis.Y;
        bar.Handle = Make<Image>(0, 0, 10, 0, bar.Object).Rect;
        view_.BarY = bar;
        Step();
        // The handle's size is the visible share, 200 / 500 = 0.4.
        Assert.Equal((1, 1, 0.4f), (view_.PositionY, bar.Value, bar.Size));

        view_.PositionY = 0.5f;
        Assert.Equal(150, view_.Content!.AnchoredPosition.Y);
        Step();
        Assert.Equal((0.5f, 0.5f), (bar.Value, reported_[^1]));

        // Setting the bar moves the content at once, without a step.
        bar.Value = 0;
        Assert.Equal(300, view_.Content.AnchoredPosition.Y);
        // At value 0 the handle covers the lowest 80 of the bar's 200 units, so the press lands on
        // it. It has 120 units to travel, and a drag of 100 gives 100 / 120.
        Press(205, 10);
        Move(205, 110);
        Assert.Equal(100 / 120f, view_.PositionY, 0.01f);
        Release(205, 110);

        // Content shorter than the window has nowhere to go: its position reads 1, and setting
        // another moves nothing.
        view_.Content = MakeContent(100);
        Assert.Equal(1, view_.PositionY);
        view_.PositionY = 0;
        Assert.Equal(0, view_.Content.AnchoredPosition.Y);
    }

    [Fact]
    public void A_bar_stays_hidden_while_a_window_that_shows_all_content_grows()
    {
        var bar = Make<Image>(200, 0, 10, 200).Object.Add<ScrollBar>();
        bar.Axis = Axis.Y;
        bar.AutoHides = true;
        view_.BarY = bar;
        // The content is exactly as high as the window, so a rounding error at one of these scales
        // would be enough to show the bar.
        view_.Content = MakeContent(200);
        for (float scale = 0.6f; scale < 1; scale += 0.01f)
        {
            view_.Object.LocalScale = new(scale);
            Step();
            Assert.False(bar.Object.Get<Image>()!.IsEnabled);
        }
    }

    [Fact]
    public void Dragged_past_its_end_the_content_resists_and_springs_back()
    {
        Press(50, 150);
        Move(50, 130);
        Move(50, 50);
        float pulled = view_.Content!.AnchoredPosition.Y;
        // The pointer went down by 100, but the content follows by 60 at most.
        Assert.InRange(pulled, -60, -20);
        Assert.True(view_.PositionY > 1);
        Release(50, 50);
        Step(60);
        Assert.Equal(0, view_.Content.AnchoredPosition.Y, 0.01f);
        // Once the content is at rest, further steps must report nothing.
        int told = reported_.Count;
        Step(5);
        Assert.Equal(told, reported_.Count);
    }

    /// <summary>
    /// The content starts at 150. Only the second move of 20 counts, as the first one starts the
    /// drag, and the wheel is ignored meanwhile: 150 + 20 = 170, or 150 - 50 + 20 = 120.
    /// </summary>
    [Theory]
    [InlineData(600, 0, 20)] // More rows below.
    [InlineData(450, -50, -30)] // The first row has gone, and with it the rows have moved up.
    public void A_dragged_list_goes_on_where_it_is_when_its_content_changes(float height, float moved, float expected)
    {
        view_.PositionY = 0.5f;
        Press(50, 50);
        Move(50, 70);
        view_.Content!.Height = height;
        view_.Content.AnchoredPosition += new Vector2(0, moved);
        Step();
        World.Input.Wheel(new(50, 70), new(0, -1));
        Move(50, 90);
        Assert.Equal(150 + expected, view_.Content.AnchoredPosition.Y, 3);
        Release(50, 90);
        Step();
        // Inertia may carry the content a little further after the release, but it must not jump
        // back.
        Assert.InRange(view_.Content.AnchoredPosition.Y - 150 - expected, 0, 20);
    }

    /// <summary>
    /// One notch is 60 units. In the fourth case only x can scroll, so a wheel turned down moves
    /// the content sideways instead.
    /// </summary>
    [Theory]
    [InlineData(true, true, 1, -1, -60, 60)]
    [InlineData(false, true, 1, -1, 0, 60)]
    [InlineData(true, false, 1, 0, -60, 0)]
    [InlineData(true, false, 0, -1, -60, 0)]
    [InlineData(false, false, 1, -1, 0, 0)]
    public void The_wheel_turns_to_what_is_farther_right_or_down(bool scrollsX, bool scrollsY, float right, float up, float x, float y)
    {
        view_.Content!.Width = 300;
        view_.ScrollsX = scrollsX;
        view_.ScrollsY = scrollsY;
        World.Input.Wheel(new(50, 70), new(right, up));
        Step();
        Assert.Equal(new(x, y), view_.Content.AnchoredPosition);
    }

    [Fact]
    public void Inertia_continues_after_release_also_in_a_paused_battle()
    {
        // With the game clock at a standstill, motion can only come from real time.
        World.Clock.Scale = 0;
        Press(50, 20);
        for (int y = 40; y <= 120; y += 10) Move(50, y);
        float left = view_.Content!.AnchoredPosition.Y;
        Release(50, 120);
        Step(20);
        Assert.True(view_.Content.AnchoredPosition.Y > left + 20);
        view_.StopMotion();
        float stopped = view_.Content.AnchoredPosition.Y;
        Step(5);
        Assert.Equal(stopped, view_.Content.AnchoredPosition.Y);
    }

    [Fact]
    public void A_copy_scrolls_its_own_content()
    {
        var copy = view_.Copy(Root);
        copy.PositionY = 0;
        // The original stays at 1 only if the copy's Content refers to the copied object and not
        // to the original's.
        Assert.Equal((0, 1), (copy.PositionY, view_.PositionY));
    }

    [Fact]
    public void A_slider_snaps_to_whole_steps()
    {
        var slider = Make<Image>(300, 0, 200, 20).Object.Add<Slider>();
        slider.Max = 4;
        slider.IsInteger = true;
        slider.Handle = Make<Image>(0, 0, 0, 20, slider.Object).Rect;
        var heard = new List<float>();
        slider.Change.Add(heard.Add);
        // Four steps on 200 units make 50 for each: 395 is 1.9 steps along and snaps to 2, 460 is
        // 3.2 and snaps to 3, and 900 is held at 4. The release reports nothing more.
        Press(395, 10);
        Move(460, 10);
        Move(900, 10);
        Release(900, 10);
        Assert.Equal([2, 3, 4], heard);
        Assert.Equal(500, slider.Handle.Object.Position.X);
    }
}
