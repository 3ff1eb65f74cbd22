namespace Banners.Engine.Tests;

public class InputTests : TestWorld
{
    Input Input => World.Input;

    [Fact]
    public void Held_pressed_and_released_are_reported_in_their_frame()
    {
        Input.Down(new(10, 20));
        Input.Press(Key.Escape);
        Assert.False(Input.IsHeld());
        Step();
        Assert.Equal((true, true, false, new(10, 20)), (Input.IsHeld(), Input.IsPressed(), Input.IsReleased(), Input.Position));
        Step();
        Assert.Equal((true, false, false), (Input.IsHeld(), Input.IsPressed(), Input.IsReleased()));
        Input.Up(new(11, 20));
        Input.Release(Key.Escape);
        Step();
        Assert.Equal((false, false, true, true), (Input.IsHeld(), Input.IsPressed(), Input.IsReleased(), Input.IsReleased(Key.Escape)));
    }

    [Fact]
    public void A_tap_within_one_frame_counts_as_pressed_and_released()
    {
        Input.Down(default);
        Input.Up(default);
        Step();
        Assert.Equal((false, true, true), (Input.IsHeld(), Input.IsPressed(), Input.IsReleased()));
    }

    [Fact]
    public void Losing_the_focus_releases_all_held_input_and_reports_it()
    {
        Input.Down(new(5, 5), PointerButton.Right);
        Input.Press(Key.Shift);
        Step();
        Input.LoseFocus();
        Step();
        Assert.True(Input.IsReleased(PointerButton.Right) && Input.IsReleased(Key.Shift));
        Assert.Equal([InputKind.KeyUp, InputKind.Up, InputKind.FocusLost], Input.Events.Select(e => e.Kind));
        Assert.Equal(new(5, 5), Input.Events[1].Position);
    }
}
