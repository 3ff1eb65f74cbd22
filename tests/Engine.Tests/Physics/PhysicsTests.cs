namespace Banners.Engine.Tests;

public class PhysicsTests : TestWorld
{
    T Make<T>(Vector3 position, string layer = "Default", Vector3 angles = default) where T : Collider, new()
    {
        var o = new SceneObject(typeof(T).Name) { Layer = World.Layers[layer] };
        o.Position = position;
        o.Rotation = Angles.ToRotation(angles);
        return o.Add<T>();
    }

    [Fact]
    public void Rays_hit_rotated_and_scaled_colliders()
    {
        var box = Make<BoxCollider>(new(0, 0, 10), angles: new(0, 45, 0));
        box.Size = new(2, 2, 2);
        var ball = Make<CapsuleCollider>(new(0, 5, 10));
        ball.Height = 1;
        ball.Thickness = 0.5f;
        ball.Object.LocalScale = new(2);
        var post = Make<CapsuleCollider>(new(5, 0, 10));
        post.Height = 6;
        Assert.Equal(10 - MathF.Sqrt(2), Cast(new(0, 0, 0))!.Value.Distance, 0.001f);
        Assert.Equal(9, Cast(new(0, 5, 0))!.Value.Distance, 0.001f);
        Assert.Equal(9.5f, Cast(new(5, 2, 0))!.Value.Distance, 0.001f);
        Assert.Null(Cast(new(5, 3.1f, 0)));
        Assert.Null(Cast(new(0, 0, 20)));

        RaycastHit? Cast(Vector3 from) => World.Physics.Raycast(new(from, Vector3.UnitZ));
    }

    [Fact]
    public void A_ray_respects_its_layer_mask_and_finds_the_nearest_hit_or_all()
    {
        var ground = Make<BoxCollider>(new(0, 0, 5), "Road");
        ground.Size = new(100, 100, 0);
        var person = Make<BoxCollider>(new(0, 0, 8), "RoomPlayer");
        var ray = new Ray(default, Vector3.UnitZ);
        Assert.Equal(ground, World.Physics.Raycast(ray)!.Value.Collider);
        Assert.Equal(person, World.Physics.Raycast(ray, World.Layers.Mask("RoomPlayer"))!.Value.Collider);
        Assert.Null(World.Physics.Raycast(ray, World.Layers.Mask("RoomPlayer"), distance: 7));
        Assert.Equal([ground, person], World.Physics.RaycastAll(ray).Select(h => h.Collider));
        ground.Object.IsActive = false;
        Assert.Equal([person], World.Physics.RaycastAll(ray).Select(h => h.Collider));
    }

    sealed class Listener : Component, ITriggerHandler
    {
        public List<string> Received { get; } = [];
        public void OnTriggerEnter(Collider other) => Received.Add($"in {other.Name}");
        public void OnTriggerStay(Collider other) => Received.Add("stay");
        public void OnTriggerExit(Collider other) => Received.Add($"out {other.Name}");
    }

    [Fact]
    public void A_trigger_reports_enter_stay_and_exit_on_fixed_steps_of_game_time()
    {
        var house = Make<BoxCollider>(default, angles: new(0, 45, 0));
        house.Size = new(4, 4, 4);
        var person = Make<CapsuleCollider>(new(10, 0, 0));
        person.IsTrigger = true;
        person.Object.Add<Body>();
        var heard = person.Object.Add<Listener>().Received;
        Step(4);
        Assert.Empty(heard);
        person.Object.Position = new(3.2f, 0, 0);
        Step(seconds: 0.06);
        Assert.Equal(["in BoxCollider", "stay", "stay"], heard);
        World.Clock.Scale = 0;
        Step(5);
        Assert.Equal(3, heard.Count);
        World.Clock.Scale = 1;
        person.Object.Position = new(2.4f, 0, 2.4f);
        Step(seconds: 0.02);
        Assert.Equal("out BoxCollider", heard[^1]);
    }

    [Fact]
    public void Damping_converges_never_overshoots_and_snaps_with_zero_smoothing_time()
    {
        var velocity = Vector3.Zero;
        var at = Vector3.Zero;
        for (int i = 0; i < 60; i++)
        {
            var next = Damping.Follow(at, new(10, 0, 0), ref velocity, 0.3f, 1 / 60f);
            Assert.InRange(next.X, at.X, 10);
            at = next;
        }
        Assert.True(at.X > 9.8f);
        Assert.Equal(new Vector3(5), Damping.Follow(at, new(5), ref velocity, 0, 0.1f));
    }
}
