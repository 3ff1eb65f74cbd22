/*
 * Checks projectile motion by stepping a MotionController by hand and comparing its position with
 * worked numbers, using step lengths that a float holds exactly where that matters. The last test
 * instead runs a battle and counts effects and nodes before and after. xUnit builds a new instance
 * per test, so game_ is a fresh world each time.
 */
namespace Banners.Crowds;

public sealed class MotionTests : IDisposable
{
    readonly CrowdsWorld game_ = new();

    public void Dispose() => game_.Dispose();

    static void Run(MotionController motion, float step, int steps)
    {
        for (int i = 0; i < steps; i++) motion.update(step);
    }

    [Fact]
    public void An_arc_rises_and_turns_and_is_reached_one_step_short()
    {
        // Ten units at speed 10 take 1 s, or eight steps. The position lags one step behind: five
        // updates show t = 0.5 at X 5, eight show t = 0.875 at X 8.75 with isReached already set,
        // and the ninth lands on the target.
        var arc = new MotionController(default, new(10, 0, 0), 10, 8, true);
        Assert.Equal(1, arc.duration);
        Run(arc, 0.125f, 5);
        // Half of its time has passed: the top is gravity * half² / 2 high.
        Assert.Equal(new Vector3(5, 1, 0), arc.pos);
        Assert.True(arc.dir.Y > 0);

        Run(arc, 0.125f, 3);
        Assert.True(arc.isReached);
        Assert.Equal(8.75f, arc.pos.X);
        arc.update(0.125f);
        Assert.Equal(new Vector3(10, 0, 0), arc.pos);
        Assert.True(arc.dir.Y < 0);
    }

    [Fact]
    public void A_thrown_soldier_slides_to_a_stop()
    {
        var thrown = new MotionController(default, new(5, 0, 0), 10, 20);
        // The flight takes 5 / 10 = 0.5 s, or 32 steps of 1/64, and the slide the remaining 0.25
        // s, or 16 steps. After 34 steps the soldier has therefore landed but still slides.
        Assert.Equal(0.75f, thrown.duration);
        Run(thrown, 1 / 64f, 34);
        Assert.True(thrown.isReached_parabola);
        Assert.False(thrown.isReached);

        Run(thrown, 1 / 64f, 200);
        Assert.True(thrown.isReached);
        // 1.25 + 20 × the sum of the squared steps, of which the slide has 16.
        Assert.Equal(5 + 1.25f + 20 * 16 / 4096f, thrown.pos.X, 2);
    }

    [Fact]
    public void A_motion_with_nothing_to_move_ends_at_once()
    {
        var straight = new MotionController();
        straight.initialize(default, default, 5, 1);
        // Zero distance or zero speed would make a division 0 / 0, so NaN is the sign of an
        // unguarded case.
        foreach (var motion in (MotionController[])
            [straight, new(), new(Vector3.One, Vector3.One, 5, 5, true), new(Vector3.One, Vector3.One, 5, 5),
                new(default, Vector3.One, 0, 5, true), new(default, Vector3.One, 0, 5)])
        {
            Assert.True(motion.isReached);
            motion.update(0.1f);
            Assert.False(float.IsNaN(motion.pos.X));
        }
    }

    /// <summary>Projectiles and timed effects are all released afterwards.</summary>
    [Fact]
    public void Effects_end_with_their_carriers()
    {
        var display = new CrowdDisplay();
        var battle = game_.Battle(game_.Setup([E_g_profession.rider], [E_g_profession.rider]), display);
        int before = display.crowds.vfx.activeCount;
        for (int i = 0; i < 200; i++)
        {
            var node = battle.RN_create(new(i, 1, 0), Vector3.UnitZ, i % 2 == 0 ? 0 : 0.5f);
            node.addVFX("proj_arrow", i % 3 == 0 ? 0.2f : 0, 1, false);
            if (i % 2 == 0) node.moveTo(new(i, 0, 30), 40, 20, true);
        }
        Assert.Equal(before + 200, display.crowds.vfx.activeCount);

        var nodes = new HashSet<IRenderNode>();
        game_.World.On(Phase.LateUpdate, () => battle.update(0));
        for (int i = 0; i < 40; i++) game_.World.Step(1 / 30.0);
        Assert.Equal(before, display.crowds.vfx.activeCount);
        // A node released twice could be handed out twice, and the set would then hold fewer than
        // 200.
        for (int i = 0; i < 200; i++) nodes.Add(battle.RN_create(default, default, 1));
        Assert.Equal(200, nodes.Count);
        Assert.Empty(game_.Errors);
    }
}
