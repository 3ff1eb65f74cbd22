/*
 * Pins down the timing, end states and callbacks of tweens and sequences by stepping a simulated
 * world and reading positions, angles and a log. A test builds tweens on objects made by At, lets
 * time pass with Run, and compares the result with values worked out by hand. Callbacks made by
 * Say write words to the log, so its order shows which callbacks ran and when. Linear easing is
 * set wherever a value is read midway, which keeps those values simple fractions of the distance.
 */
namespace Banners.Engine.Tests;

public class TweenTests : TestWorld
{
    readonly List<string> log_ = [];

    Action Say(string what) => () => log_.Add(what);

    SceneObject At(float x) => new("o") { LocalPosition = new(x, 5, 0) };

    /// <summary>
    /// One step stands for 1/64 second, so 0.25 becomes 16 steps; other times are rounded to the
    /// nearest step.
    /// </summary>
    void Run(double seconds) => Step((int)Math.Round(seconds * 64));

    [Fact]
    public void A_tween_starts_in_the_next_frame_reads_its_start_value_then_and_ends_exactly()
    {
        var o = At(0);
        var t = o.MoveLocalTo(Only.X(10), 0.5).Ease(Ease.Linear).Delay(0.25).OnDone(Say("done"));
        // Set after the tween was made but before its first frame, so it must start from 2 and not
        // from 0.
        o.LocalPosition = new(2, 5, 0);
        Run(0.25);
        Assert.Equal(2, o.LocalPosition.X);
        // The delay is over and half of the 0.5 seconds passes: 2 + (10 - 2) / 2 = 6.
        Run(0.25);
        Assert.Equal(6, o.LocalPosition.X, 4);
        // Only X is animated, so the 7 in Y must survive while the 0 in X is overwritten by the
        // tween.
        o.LocalPosition = new(0, 7, 0);
        Run(0.25);
        Assert.Equal(new(10, 7, 0), o.LocalPosition);
        Assert.True(t.IsDone);
        Assert.Equal(["done"], log_);
        // The start value 2 is back at once, without a frame, and the delay counts again: 0.25 +
        // 0.5 = 0.75 seconds to the second "done".
        t.Restart();
        Assert.Equal(2, o.LocalPosition.X);
        Run(0.75);
        Assert.Equal(["done", "done"], log_);
    }

    [Theory]
    [InlineData(Loop.Restart, 0.75, 5)]
    [InlineData(Loop.PingPong, 0.625, 7.5)]
    [InlineData(Loop.Incremental, 0.75, 15)]
    public void Loops_restart_reverse_or_increment(Loop loop, double seconds, float x)
    {
        var o = At(0);
        var t = o.MoveLocalTo(new(10, 5, 0), 0.5).Ease(Ease.Linear).Loop(loop);
        // One round takes 0.5 seconds. Restart is halfway from 0 to 10 again, PingPong a quarter
        // of the way back from 10, and Incremental halfway from 10 to 20.
        Run(seconds);
        Assert.Equal(x, o.LocalPosition.X, 3);
        t.Finish();
        Assert.True(t.IsDone);
    }

    [Fact]
    public void The_three_ways_to_end_a_sequence_early()
    {
        foreach (var (end, x, said) in new (Action<Tween>, float, string)[]
        {
            (t => t.Stop(), 5, "a"),
            (t => t.Finish(), 20, "a b c done"),
            (t => t.FinishSilently(), 20, "a"),
        })
        {
            log_.Clear();
            var o = At(0);
            var s = World.Tweens.Sequence().Call(Say("a"))
                .Append(o.MoveLocalTo(Only.X(10), 0.5).Ease(Ease.Linear)).Call(Say("b"))
                .Append(o.MoveLocalTo(Only.X(20), 0.5)).Call(Say("c")).OnDone(Say("done"));
            // Half of the first move is done: X is 5 and only "a" has been said.
            Run(0.25);
            end(s);
            // Time runs beyond the sequence's length, so one that had not really ended would move
            // or speak again here.
            Run(2);
            Assert.Equal((x, said, true), (o.LocalPosition.X, string.Join(" ", log_), s.IsDone));
        }
    }

    [Fact]
    public void A_callback_may_pause_its_sequence_and_nothing_is_skipped_or_repeated_after()
    {
        Sequence inner = World.Tweens.Sequence(), s = World.Tweens.Sequence();
        // Both callbacks are due at the same moment, 0.1 seconds. The pause must hold back "next"
        // in the inner sequence although it is set on the outer one, and Play must go on behind
        // the pausing callback.
        inner.Call(() => { log_.Add("pause"); s.Pause(); }).Call(Say("next"));
        s.Wait(0.1).Append(inner).Call(Say("end"));
        Run(1);
        Assert.Equal(["pause"], log_);
        s.Play();
        Run(1);
        Assert.Equal(["pause", "next", "end"], log_);
        s.Restart();
        Run(1);
        Assert.Equal(["pause", "next", "end", "pause"], log_);
    }

    [Fact]
    public void Sequence_parts_are_joined_inserted_and_delayed_by_a_pause()
    {
        // On the sequence's own clock a moves from 1 to 1.5, b joins it from 1 to 1.25 and returns
        // from 1.5 to 2.
        SceneObject a = At(0), b = At(0);
        var s = World.Tweens.Sequence().Wait(1).Append(a.MoveLocalTo(Only.X(8), 0.5).Ease(Ease.Linear))
            .Join(b.MoveLocalTo(Only.X(4), 0.25).Ease(Ease.Linear)).Insert(1.5, b.MoveLocalTo(Only.X(0), 0.5).Ease(Ease.Linear));
        // Speed leaves Seconds at 2, but each second of Run now covers two of the sequence: the
        // checks below fall at 1, 1.25 and 1.75.
        s.Speed = 2;
        Assert.Equal(2, s.Seconds);
        Run(0.5);
        Assert.Equal((0, 0), (a.LocalPosition.X, b.LocalPosition.X));
        Run(0.125);
        Assert.Equal((4, 4), (a.LocalPosition.X, b.LocalPosition.X));
        Run(0.25);
        Assert.Equal((8, 2), (a.LocalPosition.X, b.LocalPosition.X));
    }

    [Fact]
    public void Real_time_tweens_run_while_paused_and_tweens_end_with_their_target()
    {
        World.Clock.Scale = 0;
        SceneObject a = At(0), b = At(0), c = At(0), d = At(0);
        // A paused tween must go with its target too, though no frame ever advances it.
        d.MoveLocalTo(Only.X(1), 0.25).Pause();
        d.Destroy();
        a.MoveLocalTo(Only.X(1), 0.25).RealTime();
        b.MoveLocalTo(Only.X(1), 0.25);
        // Losing the target marks the tween as done but must not call OnDone.
        var gone = c.MoveLocalTo(Only.X(1), 0.25).RealTime().OnDone(Say("done"));
        c.Destroy();
        Run(0.5);
        Assert.Equal((1, 0, true), (a.LocalPosition.X, b.LocalPosition.X, gone.IsDone));
        Assert.Empty(log_);
        // What is left is b's tween, waiting for the stopped clock.
        Assert.Equal(1, World.Tweens.Count);
    }

    [Fact]
    public void Rotations_are_shortest_full_or_additive()
    {
        var o = new SceneObject("o") { LocalAngles = new(0, 350, 0) };
        // The short way from 350 to 20 is 30 degrees through zero, so halfway is 365, read as 5.
        o.RotateTo(new(0, 20, 0), 0.5).Ease(Ease.Linear);
        Run(0.25);
        Assert.Equal(5, o.LocalAngles.Y, 2);
        Run(0.25);
        // Full keeps the whole 720 degrees from 20 to 740; halfway is one turn, which reads 20
        // again.
        o.RotateTo(new(0, 740, 0), 0.5, RotateMode.Full).Ease(Ease.Linear);
        Run(0.25);
        Assert.Equal(20, o.LocalAngles.Y, 2);
        Run(0.25);
        // AddWorld takes 90 as an amount to add, not a goal: 20 + 90 = 110.
        o.RotateTo(new(0, 90, 0), 0.5, RotateMode.AddWorld);
        Run(0.5);
        Assert.Equal(110, o.LocalAngles.Y, 2);
    }

    [Fact]
    public void Snapping_keeps_integer_values()
    {
        var o = At(0);
        o.MoveLocalTo(Only.X(10), 1).Ease(Ease.Linear).Snap();
        // A quarter of the way is 2.5, which snapping turns into 2.
        Run(0.25);
        Assert.Equal(new(2, 5, 0), o.LocalPosition);
    }

    [Fact]
    public void A_shake_keeps_movement_made_by_other_code()
    {
        var o = At(0);
        o.Shake(new(3, 3, 0), 0.5, swings: 8, spread: 90, isWhole: false, fadesOut: true);
        Run(0.25);
        Assert.NotEqual(new(0, 5, 0), o.LocalPosition);
        // The shake has to add its offsets to the current position and take them back by the end;
        // writing absolute positions would lose these 10 units.
        o.LocalPosition += new Vector3(10, 0, 0);
        Run(0.25);
        Assert.Equal(10, o.LocalPosition.X, 3);
        Assert.Equal(5, o.LocalPosition.Y, 3);
    }
}
