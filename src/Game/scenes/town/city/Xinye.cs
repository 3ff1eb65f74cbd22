/*
 * Assembles the whole town on a CityBuilder. Build sets the lighting, opens one large walkable
 * area, lays the ground, then lets one method per district place shapes and block the space they
 * occupy, and calls Finish last. Placing and blocking are separate calls: an object put down with
 * Place alone has no Block of its own, and moving one means moving its Block too. Prop and Tree do
 * both at once. The pond's position and size come from one field that water, shore, bridge, blocks
 * and sound share.
 */
namespace Banners;

/// <summary>
/// The home town: a street leads from the south past the market and the pond, through an arch, to the north gate below the pagoda. The walkable area is x -21
/// to 21 and z -21 to 26.
/// </summary>
public static partial class Xinye
{
    /// <summary>
    /// Centre and half extents: Edge uses Width and Depth as the radii of an ellipse, so the water
    /// is 10.4 by 6.
    /// </summary>
    static readonly (float X, float Z, float Width, float Depth) pond_ = (-13, 3.2f, 5.2f, 3);

    public static void Build(World world, bool isNight)
    {
        var city = new CityBuilder(world, isNight);
        DayNightLighting.Set(world, isNight);
        // Far larger than the town; the blocks in Borders are what confine the player.
        city.AddWalkable(0, 0, 120, 100);
        Pave(city);
        Borders(city);
        NorthGate(city);
        WestSide(city);
        Market(city);
        Streets(city);
        city.AddAmbientParticles();
        city.AddAmbientSound(isNight ? "Sound/Ambient/crickets" : "Sound/Ambient/birds", -13, 8, 0.5f, 45);
        city.AddAmbientSound("Sound/Ambient/water", pond_.X, pond_.Z, 0.5f, 14);
        city.Finish();
    }

    static void Borders(CityBuilder city)
    {
        // Block takes a centre and full sizes, so the inner faces lie at x -21.5 and 21.5, z -22
        // and 26.5.
        city.Block(-24.5f, 0, 6, 80);
        city.Block(24.5f, 0, 6, 80);
        city.Block(0, -24, 60, 4);
        city.Block(0, 29, 60, 5);
    }

    static void NorthGate(CityBuilder city)
    {
        city.Place("tower", Gates.Tower, 0, 31, castsShadow: false);
        city.Write("新野", 0, 5.3f, 27.78f, 0.95f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) city.AddLamp(side * 3.1f, 3.3f, 27.3f, 1.4f);
        // Four pieces on each side, 10 apart, from x 12.8 to 42.8.
        for (int i = 0; i < 4; i++)
            foreach (float side in (ReadOnlySpan<float>)[-1, 1]) city.Place("wall", Gates.Wall, side * (12.8f + i * 10), 31.4f, castsShadow: false);
        city.Place("pagoda", Houses.Pagoda, -21, 42, 22, 1.25f, castsShadow: false);
        city.Place("hall", Houses.Hall, 17.5f, 23.5f, 0, 0.92f, castsShadow: false);
        city.Block(17.5f, 23.5f, 16, 9.5f);
        city.Place("arch", Gates.Arch, 0, 13);
        city.Write("德泽", 0, 5.48f, 12.83f, 0.6f);
        // Only the four pillars are blocked, which leaves the arch passable: 5.1 wide in the
        // middle and 1.5 at each side.
        foreach (float x in (ReadOnlySpan<float>)[-5.4f, -3, 3, 5.4f]) city.Block(x, 13, 0.9f, 0.9f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            city.Place("lion", Gates.Lion, side * 4.4f, 25.4f);
            city.Block(side * 4.4f, 25.4f, 1.1f, 1.4f);
            // Banner needs a colour, so a lambda adapts it to the single-argument shape that Place
            // expects. The name includes the colour, since the blue banner in Market is a
            // different shape.
            city.Place("banner red", b => StreetProps.Banner(b, "#A5342B"), side * 7.2f, 24.8f);
        }
        Tree(city, "plum", Plants.Plum, 8.6f, 18.4f, 1.1f);
        Tree(city, "plum", Plants.Plum, -8.8f, 20, 1.25f);
        Tree(city, "pine", Plants.Pine, -14, 23.5f, 1.3f);
    }

    static void WestSide(CityBuilder city)
    {
        var (x, z, width, depth) = pond_;
        Water.Add(new SceneObject("pond") { LocalPosition = new(x, 0, z) }, width, depth, 0.04f);
        city.Place("shore", Shore, x, z);
        city.Place("bridge", b => StreetProps.Bridge(b, 7.4f), x, z);
        // The bridge's deck, at a height of 0.33, close to the plank tops at 0.34. Width and
        // length repeat those given to Bridge and must change with them.
        city.AddWalkable(x, z, 1.9f, 7.4f, 0.33f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Two blocks per side approximate the ellipse. This one covers 1 to 5.2 from the
            // centre and stops there to leave the bridge, 0.95 to either side, free; the next is
            // shorter in z and covers the narrow end up to 5.5.
            city.Block(x + side * (width + 1) / 2, z, width - 1, depth * 1.7f);
            city.Block(x + side * (width - 0.5f), z, 1.6f, depth);
        }
        // Offsets from the pond's centre, all far enough in x to stay beside the bridge.
        foreach (var (lx, lz, turn) in (ReadOnlySpan<(float, float, float)>)[(-2.6f, 1, 0), (3, -0.8f, 80), (2.2f, 1.5f, 200), (-3.4f, -1, 130)])
            city.Place("lotus", Plants.Lotus, x + lx, z + lz, turn, 1, false);
        Tree(city, "willow", Plants.Willow, -8.2f, 7.2f, 1.1f);
        Tree(city, "willow", Plants.Willow, -18.6f, 6.4f, 1.25f);
        city.Place("pavilion", StreetProps.Pavilion, -11.5f, 14.5f);
        city.AddTallObstacle(-11.5f, 14.5f, 5, 4.4f);
        city.Place("inn", Houses.Inn, -24.5f, 13.5f, -90);
        city.Place("dwelling", Houses.Dwelling, -24.5f, -6, -90);
        city.Place("dwelling", Houses.Dwelling, -25, 4.5f, -90, 1.05f);
        city.Place("dwelling", Houses.Dwelling, -25, -14.5f, -90, 0.95f);
        city.Place("bamboo", Plants.Bamboo, -20.6f, 9.2f);
        city.Place("bamboo", Plants.Bamboo, -20.8f, -10.4f, 70);
        Prop(city, "hay", StreetProps.Hay, -13.5f, -12.6f, 1.3f);
        Prop(city, "jars", StreetProps.Jars, -17.6f, -3.2f, 0.8f);
        Tree(city, "maple", Plants.Maple, -8.8f, -7.4f, 1);
    }

    static void Market(CityBuilder city)
    {
        string[] cloths = ["#A5342B", "#2F4B6E", "#3E7C63"];
        for (int i = 0; i < cloths.Length; i++)
        {
            // The local gives each lambda its own colour. Capturing i instead would share one
            // variable, which is 3 after the loop and outside the array.
            string cloth = cloths[i];
            // The stalls step 4 to the east and 0.3 to the south; the Block below repeats the
            // formula and must stay equal to it.
            city.Place("stall " + cloth, b => StreetProps.Stall(b, cloth), 6.6f + i * 4, 5.4f - i * 0.3f);
            city.Block(6.6f + i * 4, 5.4f - i * 0.3f, 3.4f, 1.6f);
        }
        Prop(city, "forge", StreetProps.Forge, 18.4f, 3.6f, 1.6f, -60);
        city.Place("inn", Houses.Inn, 24.8f, 11.5f, 90, castsShadow: false);
        city.Place("dwelling", Houses.Dwelling, 25, 1.5f, 90, 1.05f, castsShadow: false);
        city.Place("dwelling", Houses.Dwelling, 24.6f, -7, 90, castsShadow: false);
        city.Place("dwelling", Houses.Dwelling, 25, -15.5f, 90, castsShadow: false);
        Prop(city, "cart", StreetProps.Cart, 18.6f, -9.6f, 1.5f, 12);
        Prop(city, "jars", StreetProps.Jars, 15.4f, -9.2f, 0.8f, 90);
        Prop(city, "well", StreetProps.Well, 12.6f, -7.6f, 1.1f);
        Prop(city, "hay", StreetProps.Hay, 16.6f, -17.2f, 1.3f, 140);
        city.Place("banner blue", b => StreetProps.Banner(b, "#2F4B6E"), 12.4f, 11.6f);
        Tree(city, "maple", Plants.Maple, 20.6f, -2.6f, 1.15f);
        Tree(city, "plum", Plants.Plum, 8.2f, -8.4f, 0.95f);
    }

    static void Streets(CityBuilder city)
    {
        for (int i = 0; i < 5; i++)
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                if (i == 2) continue; // the square
                // Lamps stand at z -15.5, -8, 7 and 14.5; the skipped one would be at -0.5.
                float x = side * 4.4f, z = -15.5f + i * 7.5f;
                // The post's arm points to +x, so those on the east side are turned round to reach
                // over the street. The light then sits 0.6 towards the street on both sides, where
                // the lantern hangs.
                city.Place("lamp", StreetProps.LampPost, x, z, side > 0 ? 180 : 0);
                city.Block(x, z, 0.4f, 0.4f);
                city.AddLamp(x - side * 0.6f, 2.7f, z);
            }
        foreach (var (x, z, turn) in (ReadOnlySpan<(float, float, float)>)[(-6.3f, 16.4f, 0), (6.6f, 16.2f, 60), (-17.5f, -17.8f, 20),
            (19.8f, 7.4f, 90), (-8.4f, -16.8f, 10), (6.4f, -17.4f, 200), (10.2f, 19.6f, 40)])
            city.Place("bush", Plants.Bush, x, z, turn, 1, false);
        // Backdrop behind the north wall. The remainders only vary the row without randomness: z
        // runs 39, 41, 43, 40, 42, 39 and scale 1.5, 1.95, 1.8, 1.65, 1.5, 1.95.
        for (int i = 0; i < 6; i++) city.Place("pine", Plants.Pine, -32 + i * 13, 39 + i * 7 % 5, i * 40, 1.5f + i * 3 % 4 * 0.15f, false);
    }

    /// <summary>
    /// The turn is derived from x, so trees of one kind look different yet the same on each visit.
    /// The blocked radius stays 0.5 whatever the scale, roughly a trunk and not the crown.
    /// </summary>
    static void Tree(CityBuilder city, string name, Action<MeshBuilder> shape, float x, float z, float scale) =>
        Prop(city, name, shape, x, z, 0.5f, x * 31, scale);

    static void Prop(CityBuilder city, string name, Action<MeshBuilder> shape, float x, float z, float radius, float turn = 0, float scale = 1)
    {
        city.Place(name, shape, x, z, turn, scale);
        // The obstacle is a square of twice the radius, turned with the object. Scale doesn't
        // enlarge it, so a caller that scales a prop must choose the radius to suit.
        city.Block(x, z, radius * 2, radius * 2, turn);
    }

    /// <summary>
    /// Corner i of an 18-sided outline of the pond, 20 degrees apart and relative to its centre.
    /// far pushes it outwards: 1.02 is slightly beyond the water.
    /// </summary>
    static Vector3 Edge(int i, float far)
    {
        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 18);
        return new Vector3(sin * pond_.Width, 0.04f, cos * pond_.Depth) * far;
    }

    static void Shore(MeshBuilder b)
    {
        for (int i = 0; i < 36; i++)
        {
            // Integer division makes even i fall on a corner and odd i midway between two: 4 gives
            // corner 2 twice, 5 gives corners 2 and 3. At 35 the second is corner 18, which equals
            // 0 and closes the loop.
            var at = Vector3.Lerp(Edge(i / 2, 1.02f), Edge((i + 1) / 2, 1.02f), 0.5f);
            // Leaves the shore open where the bridge crosses.
            if (Math.Abs(at.X) < 1.2f) continue;
            // Stones are sunk by 0.12, tilted between -10 and 9 degrees and turned by i * 47, so
            // that one shape doesn't look repeated.
            using (b.At(at with { Y = -0.12f }, new(i * 17 % 20 - 10, i * 47, 0)))
                b.Paint(i % 3 == 0 ? "#9C9588" : i % 3 == 1 ? "#B0A898" : "#8B857A").Lathe(5, (0.42f, 0), (0.36f, 0.26f), (0.14f, 0.42f));
        }
    }
}
