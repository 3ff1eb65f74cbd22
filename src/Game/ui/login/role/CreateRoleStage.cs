namespace Banners;

/// <summary>The courtyard backdrop for character creation.</summary>
public sealed class CreateRoleStage : Component
{
    const string Joint = "#A08B6A";

    /// <summary>Width by height of the screen for which the camera's field of view is set.</summary>
    const float Aspect = 1136 / 640f;

    public UI_CreatPlayer_Bg Mist = null!;
    public Camera View = null!;

    /// <summary>The tangent of half the camera's field of view.</summary>
    float slope_;

    protected override void Created()
    {
        slope_ = MathF.Tan(float.DegreesToRadians(View.FieldOfView / 2));
        var city = new CityBuilder(World, isNight: false);
        DayNightLighting.Set(World, isNight: false);
        city.Place("court", Floor, 0, 0, castsShadow: false);
        city.Place("arch", Gates.Arch, -0.6f, 15.5f);
        city.Write("百旗", -0.6f, 5.48f, 15.33f, 0.6f);
        city.Place("hall", Houses.Hall, 3, 34);
        city.Place("pagoda", Houses.Pagoda, -17, 42, 22, 1.1f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            city.Place("lion", Gates.Lion, -0.6f + side * 4.2f, 12);
            city.Place("pine", Plants.Pine, side * 12 - 1, 20, 40 * side, 1.4f);
        }
        city.Place("plum", Plants.Plum, -4.2f, 8.6f, 60, 1.2f);
        city.Place("plum", Plants.Plum, 6.8f, 12, 200, 1.3f);
        city.Place("bush", Plants.Bush, -2.9f, 5.4f);
        city.Place("jars", StreetProps.Jars, 3.1f, 6.4f);
        AddMist();
    }

    /// <summary>A narrow window shows the whole row of characters too, above their buttons.</summary>
    protected override void Update() => View.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(slope_ * Math.Max(1, Aspect / View.Aspect)));

    /// <summary>Banks of mist between the arch and the hall.</summary>
    void AddMist()
    {
        var bank = DiscMesh.Make("mist", 24, new(1, 0.96f, 0.88f, 0.5f), isUpright: true);
        Material material = new("glow") { Blend = BlendMode.Alpha };
        var random = new Random(5);
        for (int x = -24; x <= 24; x += 4)
        {
            var shown = new SceneObject("Mist", Mist.Object)
            {
                LocalPosition = new(x, 0.8f + random.NextSingle(), 18 + random.Next(12)),
                LocalScale = new(5 + 3 * random.NextSingle(), 1.2f + random.NextSingle(), 1),
            }.Add<MeshRenderer>();
            shown.Mesh = bank;
            shown.Material = material;
        }
    }

    /// <summary>Slabs around a round stone, on which the character stands.</summary>
    static void Floor(MeshBuilder b)
    {
        b.Paint(Joint).Box(0, -0.24f, 20, 60, 0.2f, 60);
        var random = new Random(4);
        for (int x = -9; x <= 9; x++)
            for (int z = -2; z < 16; z++)
                b.Paint(random.Next(3) switch { 0 => "#C2AF8C", 1 => "#BAA583", _ => "#C9B795" })
                    .Box(x * 1.5f + z % 2 * 0.7f, -0.12f, z * 1.5f, 1.44f, 0.1f, 1.44f);
        using (b.At(new(0.6f, -0.04f, 0.3f)))
        {
            b.Paint("#D6C6A4").Lathe(32, (2.6f, 0), (2.52f, 0.08f), (0, 0.08f));
            foreach (var (i, width) in ((float[])[2.35f, 2.22f, 2.14f, 1.7f, 1.58f]).Index())
                b.Paint(i % 2 == 0 ? "#7E3A2C" : "#C8A150").Lathe(32, (width, 0.085f + i * 0.006f), (0, 0.085f + i * 0.006f));
        }
    }
}
