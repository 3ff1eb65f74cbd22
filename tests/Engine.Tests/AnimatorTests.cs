/*
 * Runs a small animation state machine written in XML and compares the animated values, the method
 * calls and the log with what the keys promise. AnimatorTests builds a panel with a title, and
 * EventRecorder on that panel notes each call it gets from the animator. A step lasts 1/64 second
 * here, so 16 steps are 0.25 seconds.
 */
namespace Banners.Engine.Tests;

public sealed class EventRecorder : Component
{
    public readonly List<string> Received = [];

    /// <summary>
    /// The XML names this method as text, with its arguments in parentheses, so renaming it breaks
    /// the animation without a compiler error.
    /// </summary>
    void PlayDrum(string sound, float volume) => Received.Add($"{sound} {volume}");
    void Half() => Received.Add("half");

    /// <summary>
    /// Show has no Call to this method, so the "end" that follows it comes from this attribute.
    /// </summary>
    [AtAnimationEnd]
    void End() => Received.Add("end");
}

public sealed class AnimatorTests : TestWorld
{
    const string Xml = """
        <Animation>
          <State name="Show" length="0.5" next="Idle">
            <Part at="Title" offset="0 0 40; 0.5 0 0 Linear" font-size="0 10; 0.25 20 Linear" active="0 false; 0.125 true" />
            <Call at="0.25" do="PlayDrum(ui_drum, 0.5)" />
          </State>
          <State name="Idle" length="0.25" loop="true"><Call at="0.125" do="Half" /></State>
          <State name="Win" length="1"><Part color="0 #000000; 1 #FFFFFF Linear" /><Call at="1" do="End()" /></State>
          <Go from="Idle" to="Win" when="hasWon" />
        </Animation>
        """;

    readonly SceneObject title_;
    readonly Animator animator_;
    readonly EventRecorder recorder_;

    public AnimatorTests()
    {
        // The panel stays inactive until its title, recorder and states are in place, because the
        // animator applies its first frame on activation.
        var o = new SceneObject("Panel", null, isActive: false);
        o.Add<Label>();
        title_ = new SceneObject("Title", o) { LocalPosition = new(7, 3, 0) };
        title_.Add<Label>();
        recorder_ = o.Add<EventRecorder>();
        animator_ = o.Add<Animator>(a => a.States = StateSet.Parse("panel", Xml));
        o.IsActive = true;
    }

    [Fact]
    public void States_animate_parts_call_methods_and_transition_and_apply_their_first_frame_at_once()
    {
        // The offset is added to the title's own position: 3 + 40 = 43.
        Assert.Equal(("Show", 0.5f, new(7, 43, 0), false), (animator_.State, animator_.Length, title_.LocalPosition, title_.IsActive));
        Step(16);
        // Halfway through Show the offset has fallen from 40 to 20, so y is 3 + 20 = 23.
        Assert.Equal((new(7, 23, 0), 20f, true, 0.5f), (title_.LocalPosition, title_.Get<Label>()!.FontSize, title_.IsActive, animator_.Progress));
        // A position set during the animation must become the new base. The offset is 0 when Show
        // ends, so exactly this value must remain.
        title_.LocalPosition = new(100, 0, 0);
        Step(16);
        Assert.Equal(("Idle", new(100, 0, 0)), (animator_.State, title_.LocalPosition));
        Assert.Equal(["ui_drum 0.5", "end"], recorder_.Received);
        // 32 steps are 0.5 seconds, two rounds of Idle, so "half" comes twice.
        Step(32);
        Assert.Equal(["ui_drum 0.5", "end", "half", "half"], recorder_.Received);
        animator_.Set("hasWon");
        Step();
        Assert.Equal(("Win", 1f), (animator_.State, animator_.Length));
        Step(32);
        // Half of Win's one second has passed, so black to white stands at 0.5.
        Assert.Equal(0.5f, animator_.Object.Get<Label>()!.Color.R, 2);
        Assert.Empty(Logged);
    }

    [Fact]
    public void Enabling_restarts_the_animation_and_its_end_is_reported_once()
    {
        animator_.Play("Win");
        animator_.GoToEnd();
        Step(3);
        // Win calls End at its last moment and End is also marked with AtAnimationEnd, yet it must
        // arrive once.
        Assert.Equal(["end"], recorder_.Received);
        animator_.IsEnabled = false;
        Step(64);
        animator_.IsEnabled = true;
        Assert.Equal(("Show", 0f), (animator_.State, animator_.Progress));
    }

    [Fact]
    public void A_missing_animation_still_reports_its_end()
    {
        animator_.Play("Nothing");
        // Three steps are far less than Show's 0.5 seconds, so the "end" can't come from Show.
        Step(3);
        Assert.Equal(["end"], recorder_.Received);
        Assert.Equal(["Warning: Panel: the animation 'panel' has no state 'Nothing'."], Logged);
    }

    [Fact]
    public void Errors_in_an_animation_are_reported_once()
    {
        var o = new SceneObject("o");
        o.Add<Animator>(a => a.States = StateSet.Parse("x",
            "<State name='a' length='1' loop='true'><Part at='No' x='0 1'/><Part fill='0 1'/><Part active='0 2'/></State>"));
        // 70 steps go past the one-second loop, so a fault reported again in the second round
        // would show up.
        Step(70);
        Assert.Equal(["Warning: o: 'x' animates a part 'No' that does not exist.", "Warning: o: 'x' animates 'fill', which none of its components has.",
            "Warning: o: 'x':  active: '2' is not a valid Boolean."], Logged);
    }
}
