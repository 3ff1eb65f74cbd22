/*
 * Describes a map's ground and turns it into geometry. Each preset supplies colours, hill height,
 * river width, a seed and a list of props, where a prop is a mesh, a count and a function that
 * draws one position from a Random. Those functions return points at or just below y = 0 and know
 * nothing of the hills; onGround lifts them. The mesh and onGround share the same height function,
 * so a change to the hills moves ground and props together.
 */
namespace Banners;

/// <summary>Terrain definition of one map.</summary>
sealed record TerrainDefinition
{
    /// <summary>How far from a river's bank the hills reach their full height.</summary>
    const float ValleySlope = 90;

    public required int seed { get; init; }
    public required Color grass { get; init; }
    public required Color dry { get; init; }
    public required Color road { get; init; }
    public required Color hill { get; init; }
    public required Color haze { get; init; }
    public required Backdrop sky { get; init; }
    public float shadow { get; init; } = 0.34f;

    /// <summary>How high the hills around the field rise.</summary>
    public float hills { get; init; } = 46;

    /// <summary>The width of the river that crosses the field and leaves a valley in the hills; 0 for none.</summary>
    public float riverWidth { get; init; }

    public (Mesh thing, int count, Func<Random, Vector3> place)[] props { get; init; } = [];

    /// <summary>Builds the map's unique landmarks.</summary>
    public Action<SceneObject>? build { get; init; }

    /// <summary>
    /// Every read runs the whole initializer again and builds new prop meshes, so keep the returned
    /// record instead of reading the property repeatedly. The same holds for the other presets.
    /// </summary>
    public static TerrainDefinition plain => new()
    {
        seed = 4, grass = Color.Hex("#A9B06A"), dry = Color.Hex("#CBBB7C"), road = Color.Hex("#D8C08C"),
        hill = Color.Hex("#8FA065"), haze = Color.Hex("#EBD9B4"),
        sky = new() { SunAt = new(-4, 2, 10), Hills = Color.Hex("#7E8E74"), Ground = Color.Hex("#D9C79A"), Zenith = Color.Hex("#A9C4C4") },
        props =
        [
            (Vegetation.tuft("#C3C876"), 760, clumps(4, 70)), (Vegetation.tuft("#E6C9CF"), 120, clumps(5, 16)),
            (Vegetation.tree("#E9A9B4", "#D98A9C"), 46, edge),
            (Vegetation.tree("#7E9A55", "#68854A"), 70, edge), (Vegetation.rock("#A39A86"), 34, anywhere), (Vegetation.debris("#8E4A38"), 26, anywhere),
        ],
    };

    public static TerrainDefinition river => new()
    {
        seed = 9, grass = Color.Hex("#93A56A"), dry = Color.Hex("#B9B57C"), road = Color.Hex("#CDBB8E"),
        hill = Color.Hex("#6F8F66"), haze = Color.Hex("#D5DCCB"),
        sky = new() { Zenith = Color.Hex("#8FB3BE"), Horizon = Color.Hex("#E4E6D4"), Hills = Color.Hex("#5F7F7A"), Ground = Color.Hex("#BFC7A4") },
        props =
        [
            (Vegetation.tuft("#A9BD74"), 640, clumps(9, 60, Landmarks.RiverWidth)), (Vegetation.tuft("#E4E2C4"), 90, clumps(3, 12, Landmarks.RiverWidth)),
            (Vegetation.reed(), 260, r => new(r.between(-330, 330), 0, bank(r))),
            (Vegetation.tree("#6C9A5C", "#55804B"), 120, dryEdge), (Vegetation.rock("#8E9690"), 60, r => new(r.between(-330, 330), 0, bank(r))),
            (Vegetation.tent(), 12, r => new(r.between(-190, 190), 0, r.between(238, 275))),
        ],
        riverWidth = Landmarks.RiverWidth, build = Landmarks.ford,
    };

    public static TerrainDefinition fortress => new()
    {
        seed = 6, grass = Color.Hex("#B5A27A"), dry = Color.Hex("#C6B089"), road = Color.Hex("#BDB09A"),
        hill = Color.Hex("#97805F"), haze = Color.Hex("#E6C9A4"), hills = 90,
        sky = new() { SunAt = new(5, 1.4f, 10), Zenith = Color.Hex("#D9A77E"), Horizon = Color.Hex("#F3D8AE"),
            Hills = Color.Hex("#86695A"), Ground = Color.Hex("#C9AE86") },
        props =
        [
            (Vegetation.tuft("#CDBD84"), 420, clumps(6, 50)), (Vegetation.rock("#9B8B77"), 110, edge), (Vegetation.rock("#8C7D6B"), 40, anywhere),
            (Vegetation.debris("#5A6B80"), 70, anywhere), (Vegetation.debris("#8E3F30"), 50, anywhere),
            (Vegetation.tree("#6F7F4C", "#5D6C42"), 34, edge),
            (Vegetation.stakes(), 26, r => new(r.between(-205, 205), 0, r.Next(2) == 0 ? r.between(-215, -190) : r.between(196, 206))),
        ],
        build = Landmarks.walls,
    };

    static Vector3 anywhere(Random r) => new(r.between(-230, 230), 0, r.between(-230, 260));

    /// <summary>Random clustered positions, leaving a clear strip across the middle.</summary>
    static Func<Random, Vector3> clumps(int seed, int count, float bare = 0)
    {
        // The centres come from their own fixed seed, so they are the same on every build,
        // whatever state the caller's Random is in.
        var random = new Random(seed);
        // Take ends the practically endless sequence once enough centres pass the filter. With
        // bare = 0 all pass; a value above 260 would let none pass, since anywhere never reaches
        // that far. ToArray fixes the centres once, so later calls only pick among them.
        var middles = Enumerable.Repeat(0, int.MaxValue).Select(_ => anywhere(random)).Where(at => Math.Abs(at.Z) >= bare).Take(count).ToArray();
        // The offset scales a random point of the unit circle by 3 to 16, so items gather around a
        // centre, and one near the bare strip can reach a little way into it.
        return r => middles[r.Next(count)] + r.insideUnitCircle().onGround() * r.between(3, 16);
    }

    /// <summary>On the slopes around the field, with the foot in the ground.</summary>
    static Vector3 edge(Random r)
    {
        // Draws again until the point lies more than 5 outside the field's sides or more than 40
        // past its far end. A low z alone does not qualify. The loop ends only while the field
        // leaves some of the sampled area free.
        var field = BattleGround.field;
        for (; ; )
        {
            float x = r.between(-420, 420), z = r.between(-230, 470);
            if (Math.Abs(x) > field.X + 5 || z > field.Y + 40) return new(x, -0.3f, z);
        }
    }

    /// <summary>The same, but beside the river.</summary>
    static Vector3 dryEdge(Random r)
    {
        // Points too close to z = 0 are pushed outwards by the shore distance, not drawn again,
        // and keep their side. With a river 40 wide the shore is 30, so z = -10 becomes -40 and z
        // = 35 stays.
        const float Shore = Landmarks.RiverWidth * 0.75f;
        var at = edge(r);
        return Math.Abs(at.Z) < Shore ? at with { Z = at.Z + MathF.CopySign(Shore, at.Z) } : at;
    }

    /// <summary>
    /// The first factor is -1 or 1 and picks the side; the second lies around half the river's
    /// width. For a width of 40 the result is 16.8 to 22.4 on either side.
    /// </summary>
    static float bank(Random r) => (r.Next(2) * 2 - 1) * r.between(Landmarks.RiverWidth * 0.42f, Landmarks.RiverWidth * 0.56f);

    /// <summary>The terrain height: flat where armies march, rolling hills beyond.</summary>
    float height(float x, float z)
    {
        // Distance outside the field in units of 200, and 0 inside it. The far end has 30 more
        // units of flat ground. Negative z adds nothing, so the near side rises only beyond the
        // left and right borders.
        float away = Math.Max(Math.Max(Math.Abs(x) - BattleGround.field.X, z - BattleGround.field.Y - 30), 0) / 200;
        // Varies between 0.3 and 1, so the hills never flatten out completely through this factor.
        float wave = 0.65f + 0.35f * MathF.Sin(x * 0.021f + 1) * MathF.Cos(z * 0.017f);
        // 0 up to 0.6 river widths from the river's winding centre line, then rising evenly to 1.
        // For a width of 40: 0 at distance 24, 0.5 at 69, 1 at 114.
        float valley = riverWidth == 0 ? 1 : Math.Clamp((Math.Abs(z - Landmarks.bend(x)) - riverWidth * 0.6f) / ValleySlope, 0, 1);
        // Squaring makes the slope start gently at the field's border. 200 units out the factor is
        // 1; the cap of 1.6 is reached at about 253 and keeps the outer hills from growing
        // further.
        return hills * wave * valley * Math.Min(away * away, 1.6f);
    }

    /// <summary>
    /// Adds to the given Y instead of replacing it, so the -0.3 from edge still sinks a tree's foot
    /// on a slope.
    /// </summary>
    public Vector3 onGround(Vector3 at) => at + new Vector3(0, height(at.X, at.Z), 0);

    /// <summary>The vertex-coloured terrain mesh, with the lanes as dirt paths.</summary>
    public Mesh mesh()
    {
        const int Columns = 108, Rows = 100;
        var vertices = new Vertex[(Columns + 1) * (Rows + 1)];
        var triangles = new List<int>();
        var random = new Random(seed);
        for (int row = 0; row <= Rows; row++)
            for (int column = 0; column <= Columns; column++)
            {
                // The columns reach about 716 to each side, some 5 apart in the centre and nearly
                // 30 at the rim. Rows are 10 apart, from z = -430 to 570.
                float x = spread((column * 2f / Columns - 1) * 1.45f) * 330, z = -430 + row * 1000f / Rows;
                var at = new Vector3(x, height(x, z), z);
                // The waves and the noise can add up to anything from -0.3 to 1.3, hence the clamp
                // before blending.
                float patch = 0.5f + 0.28f * MathF.Sin(x * 0.031f + z * 0.013f) + 0.22f * MathF.Sin(z * 0.047f - x * 0.019f)
                    + 0.2f * MathF.Sin(x * 0.11f + 3 * MathF.Sin(z * 0.05f)) * MathF.Sin(z * 0.13f) + random.between(-0.1f, 0.1f);
                var color = Color.Lerp(grass, dry, Math.Clamp(patch, 0, 1));
                // The remainder is the signed offset from the nearest multiple of the spacing.
                // With a spacing of 40, x = 70 gives -10, so the distance to the lane's centre is
                // 10.
                float lane = Math.Abs(MathF.IEEERemainder(x, BattleField.LINE_SPACE));
                // Limits the paths to the five lanes around x = 0. The road colour has its full
                // 75% share within 8 of a lane's centre and fades to nothing at 17.
                if (Math.Abs(x) < BattleField.LINE_SPACE * 2.5f && Math.Abs(z) < 240)
                    color = Color.Lerp(color, road, Math.Clamp((17 - lane) / 9, 0, 1) * 0.75f);
                color = Color.Lerp(color, hill, Math.Clamp(at.Y / 30, 0, 1));
                vertices[row * (Columns + 1) + column] = new() { Position = at, Next = at, Normal = Vector3.UnitY, Color = color.WithAlpha(0).Packed };
                // The last row and column have no cell beyond them, but their vertices are needed,
                // so this check must follow the vertex assignment.
                if (row == Rows || column == Columns) continue;
                // b is the vertex after a in z. The first cell gives 0, 109, 110 and 0, 110, 1;
                // both triangles need the same winding to face the same way.
                int a = row * (Columns + 1) + column, b = a + Columns + 1;
                triangles.AddRange([a, b, b + 1, a, b + 1, a + 1]);
            }
        return new Mesh("land") { Vertices = vertices, Triangles = [.. triangles] };

        // Grid spacing: dense in the centre, coarse at the edges.
        static float spread(float t) => t * (0.55f + 0.45f * t * t);
    }
}
