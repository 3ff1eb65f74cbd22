/*
 * Checks when and in what order a component's hooks run as its object is activated, disabled and
 * destroyed. Make adds a Recorder to an inactive object, its hooks write to the shared log_, and
 * Expect compares the whole log and empties it, so each Expect covers only what happened since the
 * last.
 */
namespace Banners.Engine.Tests;

public class LifecycleTests : TestWorld
{
    readonly List<string> log_ = [];

    sealed class Recorder : Component
    {
        public List<string> Log = null!;
        public Action<Recorder>? OnCreated;

        void Say(string what) => Log.Add($"{Name} {what}");

        /// <summary>
        /// The callback runs after the log entry and lets a test change the tree in the middle of
        /// an activation.
        /// </summary>
        protected override void Created() { Say("created"); OnCreated?.Invoke(this); }
        protected override void Enabled() => Say("enabled");
        protected override void Started() => Say("started");
        protected override void Update() => Say("update");
        protected override void LateUpdate() => Say("late");
        protected override void Disabled() => Say("disabled");
        protected override void Destroyed() => Say("destroyed");
    }

    Recorder Make(string name, SceneObject? parent = null)
    {
        // Created must not run before Log is set below, or it would write to a null list; an
        // inactive object holds it back.
        var o = new SceneObject(name, parent, isActive: false);
        var s = o.Add<Recorder>();
        s.Log = log_;
        return s;
    }

    void Expect(params string[] said)
    {
        Assert.Equal(said, log_);
        log_.Clear();
    }

    [Fact]
    public void Hooks_run_in_order_and_Created_runs_inside_the_activating_call()
    {
        var a = Make("a");
        Expect();
        a.Object.IsActive = true;
        Expect("a created", "a enabled");
        Step();
        Expect("a started", "a update", "a late");
        a.Object.IsActive = false;
        Expect("a disabled");
        Step();
        Expect();
        a.Object.IsActive = true;
        Step();
        // Neither created nor started comes again on a second activation.
        Expect("a enabled", "a update", "a late");
        a.Object.Destroy();
        // The component equals null at once, although its last hooks wait for the next frame.
        Assert.True(a == null);
        Expect();
        Step();
        Expect("a disabled", "a destroyed");
    }

    [Fact]
    public void An_object_deactivated_by_a_Created_hook_is_not_created_yet()
    {
        var top = new SceneObject("top", null, isActive: false);
        var first = Make("first", top);
        var second = Make("second", top);
        first.Object.IsActive = second.Object.IsActive = true;
        // Switches the second object off before its turn in the same activation, so its hooks wait
        // until it is activated again.
        first.OnCreated = _ => second.Object.IsActive = false;
        top.IsActive = true;
        Expect("first created", "first enabled");
        second.Object.IsActive = true;
        Expect("second created", "second enabled");
    }

    [Fact]
    public void Updates_keep_creation_order_when_a_component_is_enabled_again()
    {
        var a = Make("a");
        var b = Make("b");
        a.Object.IsActive = true;
        b.Object.IsActive = true;
        Step();
        a.IsEnabled = false;
        Step();
        a.IsEnabled = true;
        // Drops the disabled and enabled entries, leaving only the order of the next frame.
        log_.Clear();
        Step();
        Expect("a update", "b update", "a late", "b late");
    }
}
