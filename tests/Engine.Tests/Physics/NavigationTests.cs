namespace Banners.Engine.Tests;

public class NavigationTests : TestWorld
{
    /// <summary>A 40 × 40 yard under a high roof, divided by a wall with a gap at its right end.</summary>
    public NavigationTests()
    {
        Make("Road", new(0, -0.5f, 0), new(40, 1, 40));
        Make("Building", new(-3, 1, 0), new(34, 2, 0.2f));
        Make("Building", new(0, 4, -10), new(40, 1, 5));
        Make("Road", new(15, 0.3f, -15), new(6, 0.2f, 6));
        World.Physics.NavGrid = NavGrid.Build(World.Physics, World.Layers.Mask("Road"), World.Layers.Mask("Building"));
    }

    void Make(string layer, Vector3 position, Vector3 size)
    {
        var o = new SceneObject(layer) { Layer = World.Layers[layer], Position = position };
        o.Add<BoxCollider>().Size = size;
    }

    NavGrid Map => World.Physics.NavGrid!;

    [Fact]
    public void The_path_goes_round_the_wall_in_few_segments()
    {
        var path = Map.FindPath(new(0, 0, -15), new(0, 0, 15))!;
        Assert.InRange(path.Count, 3, 5);
        Assert.All(path[1..^1], p => Assert.InRange(p.X, 14, 18));
        Assert.Equal(new Vector3(0, 0, 15), path[^1]);
        for (int i = 1; i < path.Count; i++) Assert.True(Map.CanWalk(path[i - 1], path[i]));
    }

    [Fact]
    public void Nearest_points_are_on_walkable_ground_next_to_obstacles()
    {
        Assert.Equal(new Vector3(1, 0, 5), Map.Nearest(new(1, 7, 5)));
        Assert.InRange(MathF.Abs(Map.Nearest(new(0, 0, 0.1f))!.Value.Z), 0.1f, 1.1f);
        Assert.Null(Map.Nearest(new(30, 0, 0)));
        Assert.Equal(0.4f, Map.Nearest(new(15, 0, -15))!.Value.Y, 0.001f);
    }

    [Theory]
    [InlineData(8)]
    [InlineData(80)]
    public void A_walker_arrives_exactly_and_has_no_distance_left(float acceleration)
    {
        var agent = new SceneObject("walker") { Position = new(0, 0, -15) }.Add<NavAgent>();
        agent.Speed = 5;
        agent.Acceleration = acceleration;
        agent.Destination = new(3.3f, 0, 15.7f);
        Assert.True(agent.IsPathPending && agent.RemainingDistance > 0);
        Step();
        Assert.False(agent.IsPathPending);
        var before = agent.Object.Position;
        for (int i = 0; i < 2000 && agent.RemainingDistance > 0; i++)
        {
            Step();
            Assert.InRange(Vector3.Distance(before, agent.Object.Position), 0, 5 / 64f + 0.02f);
            before = agent.Object.Position;
        }
        Assert.Equal(0, agent.RemainingDistance);
        Assert.Equal(new Vector3(3.3f, 0, 15.7f), agent.Object.Position);
    }

    [Fact]
    public void An_unreachable_target_is_approached_as_far_as_possible()
    {
        Make("Road", new(60, -0.5f, 0), new(10, 1, 10));
        World.Physics.NavGrid = NavGrid.Build(World.Physics, World.Layers.Mask("Road"), World.Layers.Mask("Building"));
        Assert.InRange(Map.FindPath(new(15, 0, 5), new(60, 0, 5))![^1].X, 19, 20);
    }
}
