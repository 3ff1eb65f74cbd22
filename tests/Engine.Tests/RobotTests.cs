namespace Banners.Engine.Tests;

public class RobotTests : UiWorld
{
    readonly Robot robot_;
    int clicks_;

    public RobotTests() => robot_ = new(World, () => Step()) { Timeout = 2 };

    Button Buy(SceneObject? parent = null)
    {
        var button = Make<Button>(100, 100, 200, 50, parent);
        button.Object.Add<Image>();
        Make<Text>(10, 10, 180, 30, button.Object).Value = "<color=#FF0000>Buy</color> now";
        button.Click.Add(() => clicks_++);
        return button;
    }

    [Fact]
    public void The_robot_taps_controls_by_name_by_text_or_within_a_window()
    {
        Buy();
        var shop = Make<Image>(400, 0, 400, 400);
        shop.Object.Name = "UI_Shop";
        var inner = Buy(shop.Object);
        robot_.Tap("Button");
        robot_.Tap("Buy now");
        robot_.Tap("UI_Shop/Buy now");
        Assert.Equal(3, clicks_);
        Assert.Equal("Buy now", robot_.Read("UI_Shop"));
        Assert.Equal(new(500, 100, 200, 50), robot_.Screen.Place(inner.Object));
    }

    [Fact]
    public void The_robot_waits_until_a_control_is_uncovered_and_never_taps_through()
    {
        Buy();
        var cover = Make<Image>(0, 0, 1136, 640);
        cover.Object.Name = "Cover";
        World.Tweens.After(0.5, cover.Object.Destroy);
        robot_.Tap("Buy now");
        Assert.Equal(1, clicks_);
        Make<Image>(0, 0, 1136, 640).Object.Name = "Cover";
        var e = Assert.Throws<RobotException>(() => robot_.Tap("Buy now"));
        Assert.Equal(1, clicks_);
        Assert.StartsWith("After 2 s there is no 'Buy now' to touch (under 'root/Cover'). On the screen:\n  root/Button/Text: Buy now\n  root/Button",
            e.Message);
    }

    [Fact]
    public void The_robot_sees_the_screen_from_the_front()
    {
        var message = Buy();
        message.Object.Add<Canvas>().Order = 1;
        Make<Text>(0, 0, 200, 40, Buy().Object).Value = "behind";
        Step();
        robot_.Tap("Button");
        Assert.Equal(1, clicks_);
        Assert.Same(message.Object, robot_.Find("Button"));
        Assert.StartsWith("\n  root/Button/Text: Buy now\n  root/Button\n  root/Button/Text: behind", robot_.Screen.Describe());
    }

    [Fact]
    public void The_robot_scrolls_a_control_into_view_and_types_into_fields()
    {
        var list = Make<ScrollView>(100, 100, 300, 200);
        list.Object.Add<Image>();
        list.Object.Add<Mask>();
        var content = Make<Image>(0, 200 - 30 * 60, 300, 30 * 60, list.Object);
        list.Content = content.Rect;
        string tapped = "";
        for (int i = 0; i < 30; i++)
        {
            var cell = Make<Button>(0, (29 - i) * 60, 300, 58, content.Object);
            string name = cell.Object.Name = $"Cell {i}";
            cell.Object.Add<Image>();
            cell.Click.Add(() => tapped += name);
        }
        robot_.Tap("Cell 27");
        robot_.Tap("Cell 2");
        Assert.Equal("Cell 27Cell 2", tapped);

        var field = Make<InputField>(600, 100, 200, 40);
        field.Object.Add<Image>();
        field.Label = Make<Text>(0, 0, 200, 40, field.Object);
        robot_.Type("InputField", "战争 1");
        Assert.Equal("战争 1", robot_.Read("InputField"));
    }

    [Fact]
    public void The_robot_ignores_hidden_faded_and_disabled_controls()
    {
        var o = Buy().Object;
        Assert.True(robot_.Sees("Buy now"));
        var group = o.Add<OpacityGroup>();
        group.Alpha = 0;
        Assert.False(robot_.Sees("Buy now"));
        var label = o.Children[0].Add<OpacityGroup>();
        label.IgnoresOuterGroups = true;
        Assert.True(robot_.Sees("Buy now"));
        label.Alpha = 0;
        Assert.False(robot_.Sees("Buy now"));
        label.Alpha = 1;
        group.Alpha = 1;
        Root.Get<Canvas>()!.IsEnabled = false;
        Assert.False(robot_.Sees("Buy now"));
    }
}
