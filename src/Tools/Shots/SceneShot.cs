using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>A hall at dusk with its guard: shapes, joints, clips, shadows, fog and sky as the 3D layer draws them.</summary>
sealed class SceneShot : IShot
{
    public string Name => "scene";
    public void Build(SceneObject root, bool isEnglish)
    {
        var world = root.World;
        var light = world.Stage.Light;
        light.Shadow = 0.38f;
        light.FogStrength = 0.85f;
        light.FogStart = 20;
        light.FogEnd = 150;
        light.Fog = Color.Hex("#EBD5AC");
        light.Direction = Vector3.Normalize(new(0.55f, -0.75f, 0.6f));
        light.Ground = Color.Hex("#96856D");
        world.Stage.Sky = new Backdrop { SunAt = new(-5, 2.1f, 10) }.Build(seed: 4);

        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Object.Position = new(-7, 3.4f, -24);
        camera.Object.Rotation = Angles.Looking(new Vector3(0, 3.9f, 0) - camera.Object.Position);
        camera.FieldOfView = 42;

        camera.Object.Add<Bloom>();
        Show("ground", Ground(), false);
        world.Stage.HasEffects = true;
        Water.Add(new SceneObject("pond") { LocalPosition = new(-10.5f, 0, -9) }, 6.5f, 6.5f, 0.05f).cam = camera;
        Show("hall", Hall(), true);
        var guard = Guard();
        for (int i = 0; i < 10; i++)
        {
            var figure = guard.Create();
            figure.Position = new(i % 2 == 0 ? -2.2f : 2.2f, 0, -4 - i / 2 * 2.1f);
            figure.Rotation = Angles.ToRotation(new(0, i % 2 == 0 ? 90 : -90, 0));
            var player = figure.Get<ClipPlayer>()!;
            player.Play(i == 6 ? "salute" : "idle");
            player.Time = i * 0.37f;
        }
    }

    static void Show(string name, MeshBuilder mesh, bool castsShadow)
    {
        var shown = new SceneObject(name).Add<MeshRenderer>();
        shown.Mesh = mesh.Build(name);
        shown.Material = new("model") { CastsShadow = castsShadow };
    }

    static MeshBuilder Ground()
    {
        var ground = new MeshBuilder();
        var random = new Random(2);
        for (int x = -30; x < 30; x++)
            for (int z = -8; z < 40; z++)
            {
                bool isPaved = Math.Abs(x + 0.5f) < 2 && z < 0;
                ground.Paint(Color.Lerp(Color.Hex(isPaved ? "#CDBFA2" : "#C3AE80"), Color.Hex(isPaved ? "#BBAB8B" : "#B7A476"), random.NextSingle()));
                ground.Add(new Vector3(x, 0, z) * 2.5f, new Vector3(x, 0, z + 1) * 2.5f, new Vector3(x + 1, 0, z + 1) * 2.5f, new Vector3(x + 1, 0, z) * 2.5f);
            }
        return ground;
    }

    static MeshBuilder Hall()
    {
        var hall = new MeshBuilder();
        hall.Paint("#B9B3A6").Frustum(17, 9.5f, 16.2f, 8.7f, 0.9f);
        for (int step = 0; step < 4; step++)
            using (hall.At(new(0, 0, -5.6f + step * 0.35f))) hall.Paint("#CFC9BC").Box(4.4f, 0.22f * (step + 1), 0.8f);
        using (hall.At(new(0, 0.9f, 0.6f))) hall.Paint("#E8D9B9").Box(12.6f, 3.4f, 5.6f);
        using (hall.At(new(0, 0.9f, -2.22f))) hall.Paint("#6A2A22").Box(2.4f, 2.7f, 0.1f);
        foreach (float x in (ReadOnlySpan<float>)[-4.4f, 4.4f])
            using (hall.At(new(x, 1.8f, -2.22f))) hall.Paint("#4A2C22").Box(2.2f, 1.5f, 0.1f).Paint("#F0D9A0").Box(1.9f, 1.2f, 0.14f);
        for (int i = 0; i < 6; i++)
            using (hall.At(new(-7 + i * 2.8f, 0.9f, -3.6f))) hall.Paint("#8E2F26").Cylinder(8, 0.24f, 3.5f).Paint("#9A9488").Cylinder(8, 0.36f, 0.2f);
        using (hall.At(new(0, 4.35f, 0))) hall.Paint("#3E7C63").Box(15.4f, 0.3f, 7.8f).Paint("#C8A150").Box(15.6f, 0.1f, 8);
        using (hall.At(new(0, 4.6f, 0))) hall.Paint("#4B5357").Roof(19, 11.6f, 2.7f, 3.2f, 0.35f);
        using (hall.At(new(0, 6.5f, 0))) hall.Paint("#E8D9B9").Box(8.6f, 1.1f, 2.6f);
        using (hall.At(new(0, 7.5f, 0))) hall.Paint("#4B5357").Roof(13, 6, 2.1f, 2.4f, 0.35f).Paint("#C8A150");
        using (hall.At(new(0, 9.55f, 0))) hall.Box(8.4f, 0.22f, 0.3f);
        foreach (float x in (ReadOnlySpan<float>)[-12.5f, 12.5f])
        {
            using (hall.At(new(x, 0, 3))) hall.Paint("#6B4A33").Cylinder(6, 0.28f, 2.4f, 0.18f);
            using (hall.At(new(x, 1.8f, 3))) hall.Paint("#6E8A55").Sphere(7, 1.9f, 4);
        }
        return hall;
    }

    static Model Guard()
    {
        var figure = new ModelBuilder("guard")
            .Joint("hips", null, new(0, 0.95f, 0)).Joint("chest", "hips", new(0, 0.18f, 0)).Joint("head", "chest", new(0, 0.42f, 0));
        foreach (var (side, name) in new[] { (-1, "left"), (1, "right") })
        {
            figure.Joint($"arm.{name}", "chest", new(side * 0.27f, 0.32f, 0), new(0, 0, side * 8)).Joint($"hand.{name}", $"arm.{name}", new(0, -0.56f, 0));
            var arm = figure["body", $"arm.{name}"];
            using (arm.At(new(0, -0.5f, 0))) arm.Paint("#2F4B6E").Frustum(0.12f, 0.13f, 0.17f, 0.18f, 0.5f);
            using (arm.At(new(side * 0.03f, -0.07f, 0), new(0, 0, side * -12))) arm.Paint("#C8A150").Frustum(0.25f, 0.27f, 0.12f, 0.16f, 0.13f);
            using (arm.At(new(0, -0.6f, 0))) arm.Paint("#ECC8A5").Box(0.09f, 0.1f, 0.1f);
            var leg = figure["body", "hips"];
            using (leg.At(new(side * 0.12f, -0.95f, 0))) leg.Paint("#2A2322").Frustum(0.15f, 0.17f, 0.2f, 0.21f, 0.9f);
            using (leg.At(new(side * 0.12f, -0.95f, 0.05f))) leg.Frustum(0.15f, 0.3f, 0.13f, 0.2f, 0.1f);
        }
        var body = figure["body", "hips"];
        using (body.At(new(0, -0.34f, 0))) body.Paint("#2F4B6E").Frustum(0.58f, 0.48f, 0.38f, 0.28f, 0.46f);
        using (body.At(new(0, 0.08f, 0))) body.Paint("#C8A150").Box(0.41f, 0.09f, 0.31f);
        body = figure["body", "chest"].Paint("#274062").Frustum(0.38f, 0.27f, 0.5f, 0.3f, 0.36f);
        using (body.At(new(0, 0.34f, 0))) body.Paint("#ECC8A5").Box(0.14f, 0.12f, 0.14f);
        var head = figure["body", "head"].Paint("#ECC8A5").Lathe(6, (0.1f, 0), (0.13f, 0.08f), (0.135f, 0.2f), (0.09f, 0.27f));
        using (head.At(new(0, 0.15f, -0.01f))) head.Paint("#4B5357").Lathe(8, (0.2f, 0), (0.16f, 0.06f), (0.13f, 0.17f), (0.03f, 0.24f)).Paint("#A5342B");
        using (head.At(new(0, 0.38f, -0.01f))) head.Lathe(5, (0.02f, 0), (0.05f, 0.1f), (0, 0.2f));
        var spear = figure["spear", "hand.right"];
        using (spear.At(new(0, -0.42f, 0.1f))) spear.Paint("#5B3A26").Box(0.035f, 2.3f, 0.035f);
        using (spear.At(new(0, 1.88f, 0.1f))) spear.Paint("#D7D7D2").Frustum(0.09f, 0.04f, 0.01f, 0.01f, 0.32f);
        using (spear.At(new(0, 1.76f, 0.1f))) spear.Paint("#A5342B").Frustum(0.06f, 0.06f, 0.13f, 0.13f, 0.12f);
        return figure
            .Clip("idle", 2.6f, true, "chest x 1.5 -1\nhead y 5 -5\narm.left x 4 0\nhips up 0 -0.01")
            .Clip("salute", 2, true, "arm.left x -95\narm.left z 35\nhead x 12 10\nchest x 8 7")
            .Build();
    }
}
