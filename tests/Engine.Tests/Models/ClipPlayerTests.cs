/*
 * Checks clip playback on a small jointed model: looping, queueing, fading, sampling, copying and
 * baking, along with missing models and malformed clip lines. The constructor creates a new figure
 * from MakeModel for each test case, and Bend reads a joint's angle after Step or Sample has posed
 * it. Frame counts rely on a step of 1/64 second, so Step(64) is one second.
 */
namespace Banners.Engine.Tests;

public class ClipPlayerTests : TestWorld
{
    static Model MakeModel()
    {
        // The four keys of the looped clip are a quarter of a second apart, as the last leads back
        // to the first. Clips that do not loop end on their last key, so the jump peaks at 0.5.
        var builder = new ModelBuilder("doll").Joint("body", null, new(0, 1, 0)).Joint("arm", "body", new(0.5f, 0, 0))
            .Clip("wave", 1, true, "arm z 0 90 0 -90")
            .Clip("bow", 0.5f, false, "body x 0 60")
            .Clip("jump", 1, false, "body up 0 1 0");
        builder["skin", "body"].Box(0.4f, 1, 0.2f);
        builder["skin", "arm"].Box(1, 0.1f, 0.1f);
        builder["hat", "body"].Box(1, 1, 1);
        return builder.Build();
    }

    readonly SceneObject figure_;
    readonly ClipPlayer player_;

    public ClipPlayerTests()
    {
        figure_ = MakeModel().Create();
        player_ = figure_.Get<ClipPlayer>()!;
    }

    /// <summary>
    /// The pattern always matches and only gives the angles a name. The arm turns about Z and the
    /// body about X.
    /// </summary>
    float Bend(string joint) => Angles.Between(0, Angles.FromRotation(figure_.FindDescendant(joint)!.LocalRotation) is var a && joint == "arm" ? a.Z : a.X);

    [Fact]
    public void A_looped_clip_repeats_a_finished_one_holds_its_last_pose_and_a_queued_one_follows()
    {
        player_.Play("wave");
        Step(16);
        Assert.Equal(90, Bend("arm"), 0.01f);
        Step(64);
        Assert.Equal(90, Bend("arm"), 0.01f);

        player_.Play("bow");
        player_.Queue("jump");
        // The bow lasts 32 frames, so it is still playing after 31 and gives way to the queued
        // jump on the next.
        Step(31);
        Assert.True(player_.IsPlaying("bow"));
        Step();
        Assert.True(player_.IsPlaying("jump"));
        Step(64);
        Assert.False(player_.IsPlaying());
        // The name of the finished clip remains, although nothing is playing any more.
        Assert.Equal("jump", player_.Playing);
    }

    [Fact]
    public void Time_and_speed_can_be_set_and_a_pose_sampled_immediately()
    {
        player_.Play("bow");
        player_.Speed = 0;
        player_.Time = 0.5f;
        // Applies the pose without waiting for a frame.
        player_.Sample();
        Assert.Equal(60, Bend("body"), 0.01f);
        Step(100);
        // At speed 0 the clip does not count as finished, even though its time is at the end.
        Assert.True(player_.IsPlaying("bow"));
        World.Clock.Scale = 0;
        player_.Speed = 1;
        player_.Time = 0;
        Step(100);
        Assert.Equal(0, player_.Time);
    }

    [Fact]
    public void A_cross_fade_starts_from_the_current_pose()
    {
        player_.Play("bow");
        Step(32);
        player_.Play("wave", fade: 0.5f);
        Assert.Equal(60, Bend("body"), 0.01f);
        Step(16);
        // Halfway through the fade of 32 frames. The wave does not move the body, so it goes from
        // 60 back to 0.
        Assert.Equal(30, Bend("body"), 0.5f);
        Step(16);
        Assert.Equal(0, Bend("body"), 0.01f);
    }

    [Fact]
    public void A_disabled_model_stops_animating_and_an_unknown_clip_is_only_logged()
    {
        player_.Play("wave");
        Assert.False(player_.Play("fly"));
        Assert.True(player_.IsPlaying("wave"));
        Assert.Single(Logged);
        figure_.IsActive = false;
        Assert.False(player_.IsPlaying());
        figure_.IsActive = true;
        Step();
        // Activating the figure again does not resume the clip that deactivation stopped.
        Assert.False(player_.IsPlaying());
    }

    [Fact]
    public void A_copy_moves_its_own_joints_and_its_pose_can_be_baked()
    {
        var copy = figure_.Copy();
        copy.Position = new(10, 0, 0);
        var player = copy.Get<ClipPlayer>()!;
        player.Play("jump");
        player.Speed = 0;
        player.Time = 0.5f;
        player.Sample();
        var skin = copy.Child("skin")!.Get<Skin>()!;
        var pose = skin.Bake("pose");
        // The body joint is at 1 and its box reaches 1 above it, which gives 2 at rest and 3 at
        // the top of the jump.
        Assert.Equal(3, pose.Vertices.Max(v => v.Position.Y), 0.01f);
        Assert.Equal(2, figure_.Child("skin")!.Get<Skin>()!.Bake("rest").Vertices.Max(v => v.Position.Y), 0.01f);
        // Baking moves vertices but leaves the triangle indices alone.
        Assert.Equal(pose.Triangles, figure_.Child("skin")!.Get<Skin>()!.Bake("rest").Triangles);
    }

    [Fact]
    public void A_missing_model_is_reported_once_and_gets_a_placeholder()
    {
        World.Assets.Register(new ModelKind(new Dictionary<string, Func<Model>> { ["Model/doll"] = MakeModel }));
        Assert.Same(World.Assets.Get<Model>("Model/doll"), World.Assets.Get<Model>("Model/doll"));
        // Asking twice for the unknown name must still give a model with a skin, but only one log
        // entry.
        for (int i = 0; i < 2; i++) Assert.NotNull(World.Assets.Get<Model>("Model/nobody").Create().GetInChildren<Skin>());
        Assert.Single(Logged);
    }

    /// <summary>
    /// The lines have no keys, an unknown channel and a key that is not a number.
    /// </summary>
    [Theory]
    [InlineData("arm z")]
    [InlineData("arm w 1 2")]
    [InlineData("arm z 1 two")]
    public void An_invalid_clip_line_is_rejected_and_quoted_in_the_error(string line) =>
        Assert.Contains(line, Assert.Throws<FormatException>(() => Clip.Parse("bad", 1, true, line)).Message);
}
