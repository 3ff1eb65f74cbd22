/*
 * Checks how queued pointer, key, text and wheel input turns into per-frame state and events.
 * Calls such as Down and Press only queue; Step delivers them, and the queries then describe that
 * frame. One Step may run several update frames when the queue holds a click or an Escape press
 * that must be handled before what follows.
 */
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
        // The button stays held, but pressed is true only in the frame in which it went down.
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
        // Held describes the end of the frame, while pressed and released tell what happened
        // during it.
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
        // The release made up for the lost focus carries the last known pointer position.
        Assert.Equal(new(5, 5), Input.Events[1].Position);
    }

    [Fact]
    public void What_follows_a_click_or_the_back_key_gets_a_frame_of_its_own()
    {
        List<string> frames = [];
        int drawn = 0;
        World.On(Phase.Update, () => frames.Add(string.Join(' ', Input.Events.Select(e => e.Kind))));
        World.On(Phase.Draw, () => drawn++);
        Input.Down(default);
        Input.Move(new(1, 0));
        Input.Up(new(1, 0));
        Input.Move(new(2, 0));
        for (int i = 0; i < 2; i++)
        {
            Input.Press(Key.Escape);
            Input.Release(Key.Escape);
        }
        Input.Press(Key.A);
        Input.Type("a");
        Input.Release(Key.A);
        Input.Wheel(new(2, 0), Vector2.UnitY);
        Step(seconds: 0.5);
        // The click ends the first frame and each Escape gets its own, but an ordinary key shares
        // its frame with the text and wheel.
        Assert.Equal(["Down Move Up Move", "KeyDown KeyUp", "KeyDown KeyUp", "KeyDown Text KeyUp Wheel"], frames);
        // Four updates ran, yet the world was drawn once and the clock moved on by 0.5 only once.
        Assert.Equal((1, 0.5), (drawn, World.Clock.RealTime));
    }
}
