namespace Banners.Engine.Tests;

public class PointerTests : UiWorld
{
    readonly List<string> log_ = [];

    sealed class Recorder : UiComponent, IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
    {
        public List<string> Log = [];
        public void OnPointerDown(PointerEvent e) => Log.Add($"{Name} down");
        public void OnPointerUp(PointerEvent e) => Log.Add($"{Name} up");
        public void OnPointerClick(PointerEvent e) => Log.Add($"{Name} click");
        public void OnPointerEnter(PointerEvent e) => Log.Add($"{Name} enter");
        public void OnPointerExit(PointerEvent e) => Log.Add($"{Name} exit");
    }

    sealed class Dragged : UiComponent, IDrag, IDragBegin, IDragEnd
    {
        public List<string> Log = [];
        public void OnDragBegin(PointerEvent e) => Log.Add("begin");
        public void OnDrag(PointerEvent e) => Log.Add($"drag {e.Delta.X}");
        public void OnDragEnd(PointerEvent e) => Log.Add("end");
    }

    Recorder MakeRecorder(string name, float x, float width, SceneObject? parent = null)
    {
        var image = Make<Image>(x, 0, width, 100, parent);
        image.Object.Name = name;
        var recorder = image.Object.Add<Recorder>();
        recorder.Log = log_;
        return recorder;
    }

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

    [Fact]
    public void Losing_the_focus_releases_a_press_without_a_click()
    {
        MakeRecorder("gem", 0, 100);
        Press(10, 10);
        World.Input.LoseFocus();
        Step();
        Assert.Equal(["gem enter", "gem down", "gem up"], log_);
    }

    [Fact]
    public void An_event_can_be_forwarded_to_another_object()
    {
        var other = MakeRecorder("other", 500, 100);
        other.Object.Send<IPointerClick>(new() { Position = new(3, 4) }, (h, e) => h.OnPointerClick(e));
        Assert.Equal(["other click"], log_);
    }
}
