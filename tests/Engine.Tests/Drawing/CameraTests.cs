/*
 * Checks how a camera maps points to the screen and back, and which draw runs reach the graphics
 * device. The drawing tests put a Recorder in World.Device, submit meshes to World.Stage and call
 * Step, which makes the cameras draw. The Recorder keeps what it was handed, and the assertions
 * read that afterwards.
 */
namespace Banners.Engine.Tests;

public class CameraTests : TestWorld
{
    Camera Make(Vector3 position, Vector3 angles)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Object.Position = position;
        camera.Object.Rotation = Angles.ToRotation(angles);
        return camera;
    }

    [Fact]
    public void Projection_keeps_the_axes_and_gives_positive_depth_ahead()
    {
        var camera = Make(new(0, 0, -10), default);
        var middle = camera.WorldToScreen(default);
        // The origin lies straight ahead, so it lands in the middle of a 1136 by 640 screen. Z is
        // its distance from the camera: 0 - (-10) = 10.
        Assert.Equal(new Vector3(568, 320, 10), middle);
        Assert.True(camera.WorldToScreen(new(1, 0, 0)).X > middle.X && camera.WorldToScreen(new(0, 1, 0)).Y > middle.Y);
        Assert.True(camera.WorldToScreen(new(0, 0, -20)).Z < 0);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_projected_point_lies_on_its_ray(bool isOrthographic)
    {
        var camera = Make(new(3, 12, -20), new(35, 20, 0));
        camera.IsOrthographic = isOrthographic;
        // An off-centre start and half the width make the ray miss the point unless both
        // directions of the mapping allow for the viewport.
        camera.Viewport = new(0.25f, 0, 0.5f, 1);
        var point = new Vector3(4, 1, 2);
        var screen = camera.WorldToScreen(point);
        var ray = camera.ScreenRay(new(screen.X, screen.Y));
        Assert.True(Vector3.Cross(point - ray.Origin, ray.Direction).Length() < 0.01f);
    }

    [Fact]
    public void Visible_objects_are_batched_and_blended_ones_are_drawn_last_back_to_front()
    {
        var device = new Recorder();
        World.Device = device;
        Make(new(0, 0, -10), default);
        Mesh a = new MeshBuilder().Box(1, 1, 1).Build("a"), b = new MeshBuilder().Box(1, 1, 1).Build("b");
        Material solid = new("model"), glass = new("glow") { Blend = BlendMode.Alpha };
        // Two solid boxes must be culled: x = 1000 is far to the side, and z = -100 is behind the
        // camera at z = -10.
        foreach (var (mesh, material, x, z) in new[]
        {
            (a, glass, 0, 5), (a, glass, 0, 50), (a, solid, 0, 0), (b, solid, 1, 0), (a, solid, 2, 0), (a, solid, 1000, 0), (a, solid, 0, -100),
        })
            World.Stage.Draw(mesh, material, Matrix4x4.CreateTranslation(x, 0, z));
        Step();
        Assert.Equal([(a, solid, 2), (b, solid, 1), (a, glass, 2)], device.Runs.Select(r => (r.Mesh, r.Material, r.Count)));
        // Z.W is the translation along Z, so the glass at 50 comes before the nearer one at 5.
        Assert.Equal([0, 0, 0, 50, 5], device.Instances.Select(i => i.Z.W));
    }

    [Fact]
    public void Cameras_draw_in_order_and_only_what_was_submitted_this_frame()
    {
        var device = new Recorder();
        World.Device = device;
        // Created before the other camera, so only DrawOrder can put it last.
        var second = Make(default, default);
        var first = Make(default, default);
        second.DrawOrder = 2;
        second.CullingMask = World.Layers.Mask("Highlight");
        second.Background = Color.White;
        // The masks are complements, so the box on the Highlight layer is seen by the second
        // camera alone.
        first.CullingMask = ~second.CullingMask;
        var box = new MeshBuilder().Box(1, 1, 1).Build("box");
        World.Stage.Draw(box, new("model"), Matrix4x4.CreateTranslation(0, 0, 5), World.Layers["Highlight"]);
        Step();
        Assert.Equal([(Color.Black, 0), (Color.White, 1)], device.Drawn);
        device.Drawn.Clear();
        second.IsEnabled = false;
        Step();
        Assert.Equal([(Color.Black, 0)], device.Drawn);
    }

    sealed class Recorder : IGraphicsDevice
    {
        Color background_;
        public List<(Color Camera, int Things)> Drawn { get; } = [];
        public DrawRun[] Runs { get; private set; } = [];
        public Instance[] Instances { get; private set; } = [];
        public int Width => 1136;
        public int Height => 640;
        public void DrawUi(UiMesh mesh, in Matrix4x4 toClip, bool isInWorld) { }
        /// <summary>
        /// Draw is not told the camera, so the background kept here identifies it in the log.
        /// </summary>
        public void Begin(View view) => background_ = view.Background;
        public void Draw(DrawList list)
        {
            Drawn.Add((background_, list.Runs.Length));
            Runs = list.Runs.ToArray();
            Instances = list.Instances.ToArray();
        }
    }
}
