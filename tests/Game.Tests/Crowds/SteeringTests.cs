/*
 * Checks how the Simulator moves agents and how its grid finds them. Tests place agents with Add,
 * advance time with Run or doStep, then read positions, velocities or the result of queryAgent.
 * The constructor enters a client scope so that logged messages land in errors_, and Dispose
 * leaves that scope again.
 */
using Banners.Steering;

namespace Banners.Crowds;

public sealed class SteeringTests : IDisposable
{
    readonly Client.Scope scope_;
    readonly List<string> errors_ = [];
    /// <summary>
    /// 20 × 20 cells of size 5 starting at -50, so the grid covers -50 to 50 on both axes.
    /// </summary>
    readonly Simulator simulator_ = new(20, 20, new(-50), 5);

    public SteeringTests()
    {
        var client = new Client();
        client.Log.Written += (text, _, _) => errors_.Add(text);
        scope_ = client.Enter();
    }

    public void Dispose() => scope_.Dispose();

    /// <summary>
    /// The target is the agent's own position, so it has nowhere to go until a test sets another.
    /// </summary>
    Agent Add(float x, float y, float radius = 1) => new(simulator_) { position = new(x, y), target = new(x, y), radius = radius, neighbourRadius = radius };

    void Run(float seconds)
    {
        for (float t = 0; t < seconds; t += 0.05f) simulator_.doStep(0.05f);
    }

    [Fact]
    public void Seeks_its_target_and_keeps_others_away()
    {
        Agent walker = Add(0, 0), other = Add(20, 0), held = Add(0, 20);
        // The goal is occupied by another agent, so the walker has to end near it without standing
        // on it.
        walker.target = new(20, 0);
        held.target = default;
        held.locked = true;
        Run(10);

        Assert.InRange(walker.position.X, 10, 30);
        Assert.True(Vector2.Distance(walker.position, other.position) > 0.5f);
        Assert.Equal(new Vector2(0, 20), held.position);
    }

    [Fact]
    public void Two_agents_at_the_same_position_are_both_pushed_along_y()
    {
        Agent a = Add(3, 3), b = Add(3, 3), locked = Add(30, 30), beside = Add(31, 30);
        locked.locked = true;
        // Equal positions give no direction to push in, so y is used for both. The unlocked agent
        // beside the locked one shows that a locked agent still repels others.
        simulator_.doStep(0.1f);

        Assert.Equal(a.velocity, b.velocity);
        Assert.True(a.velocity is { X: 0, Y: > 0 });
        Assert.True(beside.velocity.X > 0);
    }

    /// <summary>At speed zero soldiers stand still and keep a valid position.</summary>
    [Fact]
    public void Stands_at_speed_zero()
    {
        var agent = Add(0, 0);
        agent.maxSpeed = 0;
        agent.maxForce = 0;
        agent.target = new(9, 9);
        Run(1);

        // An exact comparison also fails on NaN, which normalising a vector of length zero would
        // give.
        Assert.Equal(Vector2.Zero, agent.position);
    }

    [Fact]
    public void Visits_all_cells_in_range_until_the_callback_stops_it()
    {
        Agent near = Add(1, 1), wide = Add(-6, 0, radius: 6), far = Add(40, 40);
        // A step of zero time sorts the agents into cells without moving them.
        simulator_.doStep(0);
        List<Agent> found = [];

        simulator_.queryAgent(default, 1, a => { found.Add(a); return true; });
        Assert.Contains(near, found);
        // Its centre is 6 away from a query of radius 1, but its own radius of 6 reaches the
        // origin, so it counts as in range.
        Assert.Contains(wide, found);
        Assert.DoesNotContain(far, found);

        found.Clear();
        simulator_.queryAgent(default, 100, a => { found.Add(a); return false; });
        Assert.Single(found);
    }

    /// <summary>Soldiers who flee beyond the grid are assigned to its nearest cell.</summary>
    [Fact]
    public void Positions_beyond_the_grid_use_the_nearest_cell()
    {
        Agent beyond = Add(70, 0), before = Add(-60, 0);
        simulator_.doStep(0);
        List<Agent> found = [];

        // X 70 is filed in the last cell, 45 to 50, which a query of radius 0 at 49 reads.
        simulator_.queryAgent(new(49, 0), 0, a => { found.Add(a); return true; });
        Assert.Equal([beyond], found);
        Assert.Contains("Agent pos error. -10", errors_);

        before.destroy();
        Assert.Equal(1, simulator_.agentCount);
    }
}
