/*
 * Builds the jointed body shared by foot soldiers and riders from an outfit's colours and flags.
 * man() lays out the joints and hangs shapes on them, with cloth() painting the parts that may
 * show the team colour and face() adding a hero's features; feathers() and onFoot() extend the
 * same builder. The joint names are a contract: weapons attach to "head", "chest" and the hands,
 * and the clip strings move joints by name, so renaming one means changing those strings too. The
 * caller supplies the attack track, and "die" is the one foot clip that does not loop.
 */
namespace Banners;

/// <summary>A battle unit's outfit. Cloth without a colour of its own takes the team colour.</summary>
sealed record Outfit
{
    public string? coat { get; init; }
    public string armour { get; init; } = "#6E6A66";
    public string trousers { get; init; } = "#3A2E2A";
    public string skin { get; init; } = "#E8C09A";
    public bool isRobed { get; init; }
    public bool hasCape { get; init; }

    /// <summary>Heroes have faces: the beard colour, or null for no beard.</summary>
    public string? beard { get; init; }

    /// <summary>
    /// Gates the whole face, so a beard colour has no effect while this is false.
    /// </summary>
    public bool isHero { get; init; }
    public bool hasArmour { get; init; } = true;
    /// <summary>
    /// Spreads the shoulders, hips and torso sideways but leaves heights, the head and limb
    /// thickness alone: at 1.25 an arm hangs 0.41 from the middle instead of 0.33.
    /// </summary>
    public float width { get; init; } = 1;
}

/// <summary>The humanoid skeleton shared by all professions, with common walk and death animations.</summary>
static class HumanoidRig
{
    /// <summary>
    /// Without a seat the hips are a root joint at 0.8 and `at` is ignored; the head joint then
    /// lies at 0.8 + 0.2 + 0.55 = 1.55 and its 0.34 high shape ends at 1.89. With a seat the hips
    /// become a child of that joint, so the rider follows each movement of the mount.
    /// </summary>
    public static FigureBuilder man(this FigureBuilder figure, Outfit outfit, string? seat = null, Vector3 at = default)
    {
        bool isSeated = seat is not null;
        float w = outfit.width;
        figure.joint("hips", seat, isSeated ? at : new(0, 0.8f, 0)).joint("chest", "hips", new(0, 0.2f, 0)).joint("head", "chest", new(0, 0.55f, 0));
        foreach (var (side, name) in new[] { (-1, "left"), (1, "right") })
        {
            // Multiplying both offset and turn by the side mirrors the arms. The hand is a child
            // of the arm, 0.5 below the shoulder, so swinging the arm carries the hand and its
            // weapon along.
            figure.joint($"arm.{name}", "chest", new(side * 0.33f * w, 0.42f, 0), new(0, 0, side * 10))
                .joint($"hand.{name}", $"arm.{name}", new(0, -0.5f, 0.05f));
            // A rider's legs are swung forward and spread outwards to straddle the mount.
            figure.joint($"leg.{name}", "hips", new(side * 0.16f * w, 0, 0), isSeated ? new(-55, side * 28, 0) : default);
            // Shapes grow upwards from their offset, so a limb starts below its joint and ends
            // near it: the sleeve runs from -0.45 to 0.05 and the leg from -0.78 to -0.02. This
            // keeps the pivot at the shoulder or hip.
            cloth(figure.on($"arm.{name}", up: -0.45f), outfit).Frustum(0.15f, 0.16f, 0.22f, 0.22f, 0.5f);
            figure.on($"hand.{name}", up: -0.08f).Paint(outfit.skin).Box(0.13f, 0.14f, 0.13f);
            figure.on($"leg.{name}", up: -0.78f).Paint(outfit.trousers).Frustum(0.19f, 0.24f, 0.24f, 0.24f, 0.76f);
        }
        // A robe only lowers the hem; both skirts end near the belt, at -0.66 + 0.8 = 0.14 or
        // -0.34 + 0.42 = 0.08. Change an offset and its height together.
        var skirt = cloth(figure.on("hips", up: outfit.isRobed ? -0.66f : -0.34f), outfit);
        if (outfit.isRobed) skirt.Frustum(0.72f * w, 0.6f, 0.46f * w, 0.34f, 0.8f);
        else skirt.Frustum(0.62f * w, 0.5f, 0.5f * w, 0.36f, 0.42f);
        figure.on("hips", up: 0.08f).Paint("#3B2A20").Box(0.52f * w, 0.1f, 0.38f);
        cloth(figure.on("chest", up: -0.04f), outfit).Frustum(0.46f * w, 0.32f, 0.6f * w, 0.36f, 0.52f);
        if (outfit.hasArmour)
        {
            // The shoulder plates that follow set no paint and keep this armour colour, so a
            // differently painted shape in between would recolour them.
            figure.on("chest", up: 0.02f, forward: 0.02f).Paint(outfit.armour).Frustum(0.42f * w, 0.36f, 0.5f * w, 0.4f, 0.32f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                figure.on("chest", side * 0.36f * w, 0.34f, 0, new(0, 0, side * -14)).Frustum(0.24f, 0.32f, 0.2f, 0.24f, 0.14f);
        }
        // The sheet hangs 1.1 down from behind the shoulders, and the turn of 14 swings its hem
        // backwards, away from the legs.
        if (outfit.hasCape) cloth(figure.on("chest", 0, 0.46f, -0.2f, new(14, 0, 0)), outfit)
            .Sheet(new(-0.26f, 0, 0), new(0.26f, 0, 0), new(0.44f, -1.1f, 0), new(-0.44f, -1.1f, 0));
        figure.on("head").Paint(outfit.skin).Frustum(0.28f, 0.28f, 0.34f, 0.34f, 0.34f);
        if (outfit.isHero) face(figure, outfit);
        return figure;
    }

    /// <summary>
    /// The features must lie on the front of the head, which is 0.28 deep at its base and 0.34 at
    /// its top. At eye height, 0.16, that front is about 0.154 forward, hence the 0.155 for the
    /// eyes.
    /// </summary>
    static void face(FigureBuilder figure, Outfit outfit)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            figure.on("head", side * 0.08f, 0.16f, 0.155f).Paint("#2B211A").Box(0.045f, 0.055f, 0.02f);
            // The brows keep the eyes' dark paint, and the mirrored turn raises their outer ends.
            figure.on("head", side * 0.085f, 0.23f, 0.16f, new(0, 0, side * 10)).Box(0.09f, 0.02f, 0.02f);
        }
        if (outfit.beard is not { } beard) return;
        figure.on("head", up: 0.09f, forward: 0.16f).Paint(beard).Frustum(0.2f, 0.03f, 0.12f, 0.03f, 0.04f);
        figure.on("head", up: -0.2f, forward: 0.17f).Frustum(0.03f, 0.03f, 0.17f, 0.07f, 0.26f);
    }

    /// <summary>Two long pheasant feathers, which identify a leader from afar.</summary>
    public static FigureBuilder feathers(this FigureBuilder figure)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Each feather leans back and outwards. Its pale lower sheet and red tip share the
            // edge at height 0.5, so moving those corners in one sheet only would split the
            // feather.
            var feather = figure.on("head", side * 0.1f, 0.46f, -0.04f, new(-18, 0, side * -24)).Paint("#F2E6C8");
            feather.Sheet(new(-0.03f, 0, 0), new(-0.05f, 0.5f, -0.06f), new(0.05f, 0.5f, -0.06f), new(0.03f, 0, 0));
            feather.Paint("#B3402E").Sheet(new(-0.05f, 0.5f, -0.06f), new(0, 1.15f, -0.42f), new(0.05f, 0.5f, -0.06f));
        }
        return figure;
    }

    public static MeshBuilder cloth(MeshBuilder shapes, Outfit outfit) => outfit.coat is { } own ? shapes.Paint(own) : shapes.Paint("#FFFFFF", true);

    /// <summary>Animations shared by all foot soldiers; the attack depends on the weapon, and a large one has its own fall.</summary>
    public static FigureBuilder onFoot(this FigureBuilder figure, string attack, string fall = "") => figure
        .clip("idle", 0.875f, true, "chest x 2 -1\nhead y 7 -7\nhips up 0 -0.03\narm.left x 4 -3\narm.right x -3 3")
        .clip("move", 0.625f, true,
            "leg.left x -42 0 42 0\nleg.right x 42 0 -42 0\narm.left x 26 -26\narm.right x -14 8\nchest x 9\nchest y -7 7\nhips up 0 0.09 0 0.09")
        .clip("dance", 1.25f, true,
            "leg.left x -34 0 0 0\nleg.right x 0 0 -34 0\narm.left z -40 -95 -40 -95\narm.right x -60 -130 -60 -130\nhips y -25 25\nhips up 0 0.14 0 0.14")
        .clip("attack", 0.75f, true, attack)
        .clip("die", 0.625f, false,
            "hips x 0 -30 -72 -92 -88\nhips up 0 0.05 -0.3 -0.64 -0.66\nhips forward 0 -0.1 -0.3 -0.4 -0.4\narm.left z 0 -50 -90 -70\n"
            + "arm.right z 0 40 80 70\nleg.left x 0 -20 -30 4\nleg.right x 0 -10 -14 -8" + fall);
}
