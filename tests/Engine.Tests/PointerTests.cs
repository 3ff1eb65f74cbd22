namespace Banners.Engine.Tests;

public class PointerTests : UiWorld
{
    readonly List<string> log_ = [];

    sealed class Recorder : UiComponent, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
    {
        public List<string> Log = [];
        public void OnPointerDown(PointerEvent e) => Log.Add($"{Name} down");
        public void OnPointerUp(PointerEvent e) => Log.Add(e.IsCancelled ? $"{Name} cancel" : $"{Name} up");
        public void OnPointerClick(PointerEvent e) => Log.Add($"{Name} click");
        public void OnPointerEnter(PointerEvent e) => Log.Add($"{Name} enter");
        public void OnPointerExit(PointerEvent e) => Log.Add($"{Name} exit");
    }

    sealed class Dragged : UiComponent, IDrag, IDragBegin, IDragEnd
    {
        public List<string> Log = [];
        public void OnDragBegin(PointerEvent e) => Log.Add("begin");
        public void OnDrag(PointerEvent e) => Log.Add($"drag {e.Delta.X}");
        public void OnDragEnd(PointerEvent e) => Log.Add(e.IsCancelled ? "cancel" : "end");
    }

    Recorder MakeRecorder(string name, float x, float width, SceneObject? parent = null)
    {
        var image = Make<Image>(x, 0, width, 100, parent);
        image.Object.Name = name;
        var recorder = image.Object.Add<Recorder>();
        recorder.Log = log_;
        return recorder;
    }

    void Pause(double seconds) => Step((int)Math.Round(seconds * 20), 1 / 20.0);

    [Fact]
    public void The_nearest_enabled_handler_above_the_topmost_graphic_gets_the_touch()
    {
        var back = MakeRecorder("back", 0, 200);
        var cell = MakeRecorder("cell", 0, 100, back.Object);
        Make<Image>(0, 0, 50, 50, cell.Object);
        Click(20, 20);
        Assert.Equal(["cell enter", "back enter", "cell down", "cell up", "cell click"], log_);

        log_.Clear();
        cell.IsEnabled = false;
        Click(40, 20);
        Assert.Equal(["back down", "back up", "back click"], log_);

        log_.Clear();
        Press(20, 20);
        Release(300, 300);
        Assert.Equal(["back down", "back exit", "back up"], log_);
    }

    [Fact]
    public void Dragging_the_parent_list_cancels_a_cell_press_without_a_click()
    {
        var list = Make<Image>(0, 0, 400, 400).Object.Add<Dragged>();
        MakeRecorder("cell", 0, 100, list.Object);
        Press(10, 10);
        Move(15, 10);
        Assert.Empty(list.Log);
        Move(30, 10);
        Move(32, 10);
        Release(32, 10);
        Assert.Equal(["begin", "drag 15", "drag 2", "end"], list.Log);
        Assert.Equal(["cell enter", "cell down", "cell up"], log_);
    }

    [Fact]
    public void Sort_order_groups_masks_filters_and_polygons_decide_the_hit_test()
    {
        var low = MakeRecorder("low", 0, 100);
        var top = new SceneObject("top").Add<Canvas>();
        top.Order = 5;
        var high = MakeRecorder("high", 0, 100, top.Object);
        SceneObject? At(float x, float y) => World.Canvases.HitTest(new(x, y)) is { } hit ? hit.Object : null;
        Step();
        Assert.Same(high.Object, At(50, 50));

        var group = top.Object.Add<OpacityGroup>();
        group.Alpha = 0;
        Assert.Same(high.Object, At(50, 50));
        group.BlocksTouches = false;
        Assert.Same(low.Object, At(50, 50));
        group.BlocksTouches = true;
        top.IsEnabled = false;
        Assert.Same(low.Object, At(50, 50));
        top.IsEnabled = true;

        var polygon = high.Object.Add<PolygonArea>();
        Assert.Same(low.Object, At(50, 50));
        polygon.Corners = [new(0, 0), new(100, 0), new(0, 100)];
        Assert.Same(high.Object, At(20, 20));
        Assert.Same(low.Object, At(80, 80));

        high.Object.IsActive = false;
        var window = Make<Mask>(0, 0, 40, 40);
        var masked = MakeRecorder("masked", 0, 100, window.Object);
        Assert.Same(masked.Object, At(30, 30));
        Assert.Same(low.Object, At(60, 60));
        masked.Object.Get<Image>()!.IsMaskable = false;
        Assert.Same(masked.Object, At(60, 60));
        masked.Object.Get<Image>()!.TakesTouches = false;
        Assert.Same(low.Object, At(60, 60));
    }

    [Fact]
    public void Only_interactable_buttons_click_and_a_disabled_look_does_not_block_them()
    {
        var button = Make<Image>(0, 0, 100, 100).Object.Add<Button>();
        int clicks = 0;
        button.Click.Add(() => clicks++);
        Click(10, 10);
        button.LooksDisabled = true;
        Click(10, 10);
        Assert.Equal(2, clicks);
        button.IsInteractable = false;
        Click(10, 10);
        button.IsInteractable = true;
        Root.Add<OpacityGroup>().IsInteractable = false;
        Click(10, 10);
        Assert.Equal(2, clicks);
    }

    /// <summary>The first click swaps the button for what lies below it.</summary>
    [Theory]
    [InlineData(false, 0.1, 0.2, 0)]
    [InlineData(false, 0.4, 0.4, 0)]
    [InlineData(false, 0.4, 0.6, 1)]
    [InlineData(false, 0.6, 0.1, 2)]
    [InlineData(true, 0.1, 0.2, 1)]
    public void What_a_click_has_brought_under_the_pointer_takes_none_at_once(bool takesSeries, double pause, double nextPause, int expected)
    {
        var below = Make<Image>(0, 0, 100, 100).Object.Add<Button>();
        below.TakesSeries = takesSeries;
        int clicks = 0;
        below.Click.Add(() => clicks++);
        var first = Make<Image>(0, 0, 100, 100).Object.Add<Button>();
        first.Click.Add(() => first.Object.IsActive = false);
        Click(10, 10);
        Pause(pause);
        Click(10, 10);
        Pause(nextPause);
        Click(10, 10);
        Assert.Equal(expected, clicks);
    }

    /// <summary>The first click opens a window with a large button. All other clicks but the last come before anybody has seen it.</summary>
    [Theory]
    [InlineData(false, 10)]
    [InlineData(false, 300)]
    [InlineData(true, 10)]
    [InlineData(true, 300)]
    public void Clicks_before_a_slow_frame_has_shown_a_window_are_not_meant_for_it(bool isQuestion, float x)
    {
        int opened = 0, clicks = 0;
        Make<Image>(0, 0, 100, 100).Object.Add<Button>().Click.Add(() => World.Client.Coroutines.Start(Open()));
        QueueClick(10);
        for (int i = 0; i < 4; i++) QueueClick(x);
        Step(seconds: 0.7);
        if (isQuestion)
        {
            QueueClick(x);
            Step(seconds: 0.7);
        }
        Assert.Equal((1, 0), (opened, clicks));
        Step(seconds: 0.3);
        QueueClick(x);
        Step(seconds: 0.3);
        Assert.Equal((1, 1), (opened, clicks));

        void QueueClick(float x)
        {
            World.Input.Down(new(x, 10));
            World.Input.Up(new(x, 10));
        }

        IEnumerator<Wait> Open()
        {
            yield return Wait.EndOfFrame;
            opened++;
            var button = Make<Image>(0, 0, 400, 100).Object.Add<Button>();
            button.NeedsPause = isQuestion;
            button.TakesSeries = true;
            button.Click.Add(() => clicks++);
        }
    }

    sealed class Overlay : UiComponent, IPointerDown, IPointerUp
    {
        public void OnPointerDown(PointerEvent e) { }
        public void OnPointerUp(PointerEvent e) => Object.IsActive = false;
    }

    [Fact]
    public void What_an_overlay_uncovers_when_it_is_released_takes_no_click_at_once()
    {
        var below = Make<Image>(0, 0, 100, 100).Object.Add<Button>();
        int clicks = 0;
        below.Click.Add(() => clicks++);
        Make<Image>(0, 0, 100, 100).Object.Add<Overlay>();
        Click(10, 10);
        Pause(0.3);
        Click(10, 10);
        Assert.Equal(0, clicks);
        Pause(0.6);
        Click(10, 10);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Whoever_goes_on_clicking_is_heard_after_a_second()
    {
        var below = Make<Image>(0, 0, 100, 100).Object.Add<Button>();
        int clicks = 0;
        below.Click.Add(() => clicks++);
        var first = Make<Image>(0, 0, 100, 100).Object.Add<Button>();
        first.Click.Add(() => first.Object.IsActive = false);
        for (int i = 0; i < 7; i++)
        {
            Click(10, 10);
            Pause(0.2);
        }
        Assert.InRange(clicks, 1, 2);
    }

    [Fact]
    public void A_button_that_changes_what_it_acts_on_takes_one_click_of_a_quick_series()
    {
        var button = Make<Image>(0, 0, 100, 100).Object.Add<Button>();
        button.TakesDoubleClicks = false;
        int clicks = 0;
        button.Click.Add(() => clicks++);
        for (int i = 0; i < 3; i++)
        {
            Click(10, 10);
            Pause(0.2);
        }
        Assert.Equal(1, clicks);
        Pause(0.4);
        Click(10, 10);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void Whoever_goes_on_clicking_on_such_a_button_means_every_click()
    {
        var button = Make<Image>(0, 0, 100, 100).Object.Add<Button>();
        button.TakesDoubleClicks = false;
        int clicks = 0;
        button.Click.Add(() => clicks++);
        for (int i = 0; i < 10; i++)
        {
            Click(10, 10);
            Pause(0.4);
        }
        Assert.InRange(clicks, 7, 9);
    }

    sealed class AnyClick : UiComponent, IOtherClicks
    {
        public List<PointerButton> Clicks { get; } = [];
        public void OnPointerClick(PointerEvent e) => Clicks.Add(e.Button);
    }

    [Fact]
    public void Only_who_asks_for_them_gets_the_clicks_of_other_buttons()
    {
        var field = Make<Image>(0, 0, 400, 400).Object.Add<AnyClick>();
        MakeRecorder("card", 0, 100, field.Object);
        foreach (float x in (float[])[10, 200])
        {
            World.Input.Down(new(x, 10), PointerButton.Right);
            World.Input.Up(new(x, 10), PointerButton.Right);
            Step();
        }
        Assert.Equal([PointerButton.Right], field.Clicks);
        Assert.Equal(["card enter", "card exit"], log_);
    }

    [Fact]
    public void A_second_button_neither_takes_over_nor_ends_a_drag()
    {
        var map = Make<Image>(0, 0, 400, 400).Object.Add<Dragged>();
        Press(10, 10);
        Move(40, 10);
        World.Input.Down(new(40, 10), PointerButton.Right);
        World.Input.Up(new(40, 10), PointerButton.Right);
        Move(45, 10);
        Release(45, 10);
        Assert.Equal(["begin", "drag 30", "drag 5", "end"], map.Log);
    }

    [Fact]
    public void A_drag_that_ends_beside_its_object_clicks_nothing_around_it()
    {
        var window = MakeRecorder("window", 0, 400);
        Make<Image>(0, 0, 20, 100, window.Object).Object.Add<ScrollBar>();
        Press(10, 10);
        Move(10, 60);
        Release(60, 60);
        Assert.DoesNotContain("window click", log_);
    }

    [Fact]
    public void Losing_the_focus_cancels_a_press_and_a_drag()
    {
        MakeRecorder("gem", 0, 100);
        var map = Make<Image>(200, 0, 100, 100).Object.Add<Dragged>();
        Press(10, 10);
        World.Input.LoseFocus();
        Step();
        Release(10, 10);
        Assert.Equal(["gem enter", "gem down", "gem cancel"], log_);

        Press(210, 10);
        Move(240, 10);
        World.Input.LoseFocus();
        Step();
        Release(245, 10);
        Press(210, 10);
        Move(240, 10);
        Release(240, 10);
        Assert.Equal(["begin", "drag 30", "cancel", "begin", "drag 30", "end"], map.Log);
    }

    /// <summary>A mouse moves several times a frame, and each drag event rebuilds a long list.</summary>
    [Fact]
    public void The_moves_of_a_frame_drag_once_but_all_count_for_the_beginning_of_a_drag()
    {
        var map = Make<Image>(0, 0, 400, 400).Object.Add<Dragged>();
        void MoveThrough(params int[] path)
        {
            foreach (int x in path) World.Input.Move(new(x, 10));
        }
        MoveThrough(5, 10);
        World.Input.Down(new(10, 10));
        MoveThrough(15, 25, 40, 60);
        Step();
        MoveThrough(70, 80, 90);
        World.Input.Up(new(95, 10));
        MoveThrough(100, 200);
        World.Input.Down(new(200, 10));
        MoveThrough(230, 200);
        World.Input.Up(new(200, 10));
        Step();
        Assert.Equal(["begin", "drag 10", "drag 35", "drag 30", "drag 5", "end", "begin", "drag 30", "drag -30", "end"], map.Log);
    }

    [Fact]
    public void An_event_can_be_forwarded_to_another_object()
    {
        var other = MakeRecorder("other", 500, 100);
        other.Object.Send<IPointerClick>(new() { Position = new(3, 4) }, (h, e) => h.OnPointerClick(e));
        Assert.Equal(["other click"], log_);
    }
}
