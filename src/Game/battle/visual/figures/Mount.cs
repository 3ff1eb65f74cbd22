/*
 * Adds a horse or an elephant to a figure and with it the "mount" joint that a rider's hips hang
 * from. Each animal builds its body and neck, gets four jointed legs from legs(), sets the
 * figure's height and ends in ridden(), which adds the clips for animal and rider together. Those
 * clips also name "chest", "head" and "hips", which come from the rider added afterwards. They
 * contain no attack, so the caller adds that clip itself.
 */
namespace Banners;

/// <summary>Mount models.</summary>
static class Mount
{
    /// <summary>A saddled horse; its armour is in the team colour and reaches the knees.</summary>
    public static FigureBuilder horse(this FigureBuilder figure, string coat, bool isArmoured)
    {
        figure.joint("mount", null, new(0, 1.05f, 0)).joint("neck", "mount", new(0, 0.35f, 0.75f), new(22, 0, 0));
        figure.on("mount", up: -0.12f, forward: -0.02f).Paint(coat).Frustum(0.46f, 1.5f, 0.54f, 1.62f, 0.56f);
        // Neck and head set no paint and keep the coat colour from the body, so they must come
        // before the dark mane.
        figure.on("neck", up: -0.2f).Frustum(0.3f, 0.5f, 0.2f, 0.3f, 0.85f);
        figure.on("neck", up: 0.52f, forward: 0.16f, turn: new(28, 0, 0)).Frustum(0.22f, 0.52f, 0.24f, 0.34f, 0.24f);
        figure.on("neck", up: 0.05f, forward: -0.24f).Paint("#2B211A").Box(0.07f, 0.76f, 0.12f);
        // The tail keeps the mane's paint from the line before.
        figure.on("mount", up: -0.2f, forward: -0.86f, turn: new(-16, 0, 0)).Frustum(0.1f, 0.1f, 0.16f, 0.14f, 0.62f);
        // The mount joint stands at 1.05 and the legs reach 0.95 + 0.1 below it, so the hooves
        // just touch the ground. Change one number with the other.
        legs(figure, coat, 0.17f, 0.6f, 0.2f, 0.95f);
        if (isArmoured)
        {
            // The tinted skirt spans -0.42 to 0.38 around the joint, and the grey plate overlaps
            // its top from 0.2 to 0.44. The neck guard then keeps the grey.
            figure.on("mount", up: -0.42f).Paint("#FFFFFF", true).Frustum(0.78f, 1.76f, 0.6f, 1.66f, 0.8f);
            figure.on("mount", up: 0.2f).Paint("#8B8C90").Frustum(0.66f, 1.72f, 0.56f, 1.6f, 0.24f);
            figure.on("neck", up: 0.02f, forward: 0.06f).Frustum(0.36f, 0.5f, 0.26f, 0.36f, 0.66f);
        }
        else figure.on("mount", up: 0.4f).Paint("#FFFFFF", true).Box(0.6f, 0.09f, 0.62f);
        // Set before the rider is armed: spear() only raises the height to 2.5 if it is lower, so
        // this 3 survives.
        figure.height = 3;
        return ridden(figure);
    }

    /// <summary>An elephant with a tower on its back.</summary>
    public static FigureBuilder elephant(this FigureBuilder figure)
    {
        const string Hide = "#8A817C";
        // The trunk is a child of the neck, so it follows the head's nodding and still has its own
        // track in the attack.
        figure.joint("mount", null, new(0, 1.5f, 0)).joint("neck", "mount", new(0, 0.45f, 1.05f)).joint("trunk", "neck", new(0, -0.1f, 0.5f), new(-12, 0, 0));
        // Lathe takes a number of sides, then pairs of radius and height from the bottom up.
        figure.on("mount", up: -0.4f).Paint(Hide).Lathe(7, (0.62f, 0), (0.86f, 0.35f), (0.84f, 0.85f), (0.45f, 1.2f));
        figure.on("mount", up: -0.3f, forward: -0.5f).Lathe(6, (0.5f, 0), (0.74f, 0.35f), (0.66f, 0.8f), (0.3f, 1.05f));
        figure.on("neck", up: -0.42f, forward: 0.06f).Lathe(6, (0.3f, 0), (0.5f, 0.34f), (0.42f, 0.74f), (0.16f, 0.92f));
        figure.on("trunk", up: -1.1f, forward: 0.06f).Frustum(0.14f, 0.14f, 0.3f, 0.3f, 1.15f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The corners are mirrored as well as the offset, so both ears spread outwards.
            figure.on("neck", side * 0.42f, 0.2f, -0.05f, new(0, side * 24, 0)).Paint("#756C68")
                .Sheet(new(0, 0.3f, 0), new(side * 0.62f, 0.2f, 0), new(side * 0.56f, -0.5f, 0), new(0, -0.3f, 0));
            figure.on("neck", side * 0.24f, -0.3f, 0.4f, new(62, side * 8, 0)).Paint("#F1E9D6").Frustum(0.11f, 0.11f, 0.02f, 0.02f, 0.85f);
        }
        legs(figure, Hide, 0.38f, 0.6f, 0.36f, 1.3f);
        figure.on("mount", up: 0.5f, forward: -0.1f).Paint("#FFFFFF", true).Frustum(1.72f, 1.1f, 1, 1, 0.36f);
        // The tower starts at 0.84, slightly inside the cloth that ends at 0.86, and its walls end
        // at 1.34. A rider seated at 1.1 therefore shows from about the chest up.
        figure.on("mount", up: 0.84f, forward: -0.1f).Paint("#7B5434").Frustum(0.9f, 0.95f, 1.06f, 1.1f, 0.5f);
        figure.height = 4;
        return ridden(figure);
    }

    /// <summary>
    /// `side` and `along` are distances from the middle, not full spans: the horse's 0.17 and 0.6
    /// put "front.left" at (-0.17, 0, 0.6). The shape ends at the joint, so a leg swings from its
    /// top.
    /// </summary>
    static void legs(FigureBuilder figure, string color, float side, float along, float thick, float length)
    {
        foreach (var (x, z, name) in new[] { (-1, 1, "front.left"), (1, 1, "front.right"), (-1, -1, "back.left"), (1, -1, "back.right") })
        {
            figure.joint(name, "mount", new(x * side, 0, z * along));
            figure.on(name, up: -length - 0.1f).Paint(color).Frustum(thick * 0.7f, thick * 0.7f, thick, thick * 1.3f, length + 0.1f);
        }
    }

    /// <summary>
    /// No track here names the rider's legs, so they stay astride. In "die" the mount rolls to
    /// nearly 90 degrees about z and sinks, taking the rider with it because the hips are its
    /// child.
    /// </summary>
    static FigureBuilder ridden(FigureBuilder figure) => figure
        .clip("idle", 0.875f, true, "neck x 4 -6\nmount up 0 -0.02\nchest x 2 -1\nhead y 8 -8")
        .clip("move", 0.5f, true,
            "front.left x -48 10 44 6\nfront.right x -20 -46 26 40\nback.left x 40 -10 -44 4\nback.right x 26 42 -20 -44\nmount up 0.02 0.2 0.06 -0.04\n"
            + "mount x -5 3 6 -3\nneck x 8 -6\nchest x 12 7")
        .clip("dance", 1, true, "mount x -18 0 -18 0\nfront.left x -60 0 -50 0\nfront.right x -50 0 -60 0\nneck x -10 10")
        .clip("die", 0.625f, false, "mount z 0 20 60 88 84\nmount up 0 -0.1 -0.4 -0.72 -0.74\nneck x 0 20 30 34\nhips x 0 -10 -20 -30");
}
