/*
 * Checks how Toggle and ToggleGroup report changes, by clicking and assigning on a simulated
 * canvas and comparing what the Change handlers write to a log.
 */
namespace Banners.Engine.Tests;

public class ToggleTests : UiWorld
{
    readonly List<string> log_ = [];

    Toggle MakeToggle(string name, float x, ToggleGroup group)
    {
        var toggle = Make<Image>(x, 0, 50, 50).Object.Add<Toggle>();
        toggle.Group = group;
        toggle.Change.Add(isOn => log_.Add($"{name} {isOn} {toggle.IsOn}"));
        // Leaving and re-entering service after joining the group must neither report a change nor
        // make later changes report twice; the log in the group test would show both.
        toggle.IsEnabled = false;
        toggle.IsEnabled = true;
        return toggle;
    }

    [Fact]
    public void In_a_group_the_deselected_toggle_reports_first_and_equal_values_report_nothing()
    {
        var group = Root.Add<ToggleGroup>();
        var (a, b) = (MakeToggle("a", 0, group), MakeToggle("b", 60, group));
        a.IsOn = true;
        a.IsOn = true;
        Click(70, 10);
        Assert.Equal(["a True True", "a False False", "b True True"], log_);
        Assert.Same(b, group.On);

        log_.Clear();
        // b covers x from 60 to 110, so this hits the lit toggle, which stays on and silent until
        // AllowsNone is set.
        Click(70, 10);
        Assert.True(b.IsOn);
        group.AllowsNone = true;
        Click(70, 10);
        Assert.Equal(["b False False"], log_);

        log_.Clear();
        a.SetWithoutNotify(true);
        Assert.Empty(log_);
        a.Change.Raise(a.IsOn);
        Assert.Equal(["a True True"], log_);
    }

    [Fact]
    public void Two_toggles_that_switch_each_other_do_not_loop()
    {
        var (a, b) = (Make<Toggle>(0, 0, 1, 1), Make<Toggle>(0, 0, 1, 1));
        a.Change.Add(isOn => b.IsOn = !isOn);
        b.Change.Add(isOn => a.IsOn = !isOn);
        a.IsOn = true;
        // b's handler turns a off, a's handler then assigns true to b, which is on already, and
        // the chain ends.
        b.IsOn = true;
        Assert.Equal((false, true), (a.IsOn, b.IsOn));
    }
}
