/*
 * Gives all characters one set of joints, one set of clips and a way to draw a face.
 * CreateSkeleton lays out the joints and passes the builder through AddClips, so a figure has its
 * animations before any section is added. Clothing and CharacterModels then attach geometry by
 * joint name, and DUModel plays the clips by name, so renaming either means changing those places
 * too.
 */
namespace Banners;

/// <summary>The skeleton and animations shared by all characters. Arms and legs hang down; a character faces +z.</summary>
public static class CharacterRig
{
    public const string Skin = "#ECC8A5";

    /// <summary>Standing, with hair.</summary>
    public const float Height = 1.75f;

    /// <summary>
    /// Side is the sign of x. Multiplying offsets and turns by it lets one formula build both
    /// halves as mirror images.
    /// </summary>
    public static readonly IReadOnlyList<(int Side, string Name)> Sides = [(-1, "left"), (1, "right")];

    public static ModelBuilder CreateSkeleton(string name)
    {
        // Positions are relative to the parent: the chest is at 0.86 + 0.15 = 1.01 and the head at
        // 1.38. The hem joint coincides with the hips, so that a clip can raise the lower robe
        // alone.
        var figure = new ModelBuilder(name) { Material = new("model"), Bevel = 0.3f }
            .Joint("hips", null, new(0, 0.86f, 0)).Joint("chest", "hips", new(0, 0.15f, 0)).Joint("head", "chest", new(0, 0.37f, 0))
            .Joint("Back", "chest", new(0, 0.2f, -0.17f), new(0, 0, 35)).Joint("hem", "hips", default);
        // Knee and shin sit at the same point under each leg. Clothing hangs the lower leg on the
        // knee, or on the shin under a long robe, and the clips bend the two differently.
        foreach (var (side, at) in Sides)
            figure.Joint($"arm.{at}", "chest", new(side * 0.24f, 0.32f, 0), new(0, 0, side * 9))
                .Joint($"elbow.{at}", $"arm.{at}", new(0, -0.27f, 0), new(-8, 0, 0))
                .Joint($"leg.{at}", "hips", new(side * 0.1f, -0.03f, 0)).Joint($"knee.{at}", $"leg.{at}", new(0, -0.4f, 0))
                .Joint($"shin.{at}", $"leg.{at}", new(0, -0.4f, 0));
        return AddClips(figure.Joint("RightHand", "elbow.right", new(0, -0.27f, 0.02f)).Joint("LeftHand", "elbow.left", new(0, -0.27f, 0.02f)));
    }

    /// <summary>
    /// Each line of a clip names a joint, a channel and its keys; a single number is a pose that is
    /// held. In the walk, the right leg has the left leg's keys moved by two of four, half a cycle,
    /// so the legs alternate.
    /// </summary>
    static ModelBuilder AddClips(ModelBuilder figure)
    {
        // Shins are the lower legs under a long robe. Their heels stay low, or they would come through it at the back.
        const string legs =
            "leg.left x -40 0 34 -12\nleg.right x 34 -12 -40 0\nknee.left x 14 10 28 88\nknee.right x 28 88 14 10\n"
            + "shin.left x 14 10 4 40\nshin.right x 4 40 14 10\nhips up -0.04 0.03 -0.04 0.03\n"
            + "chest y 9 0 -9 0\nchest x 13\nhead x -8\n";
        // Raising the hem by 0.32 moves the lower robe, from -0.74 to -0.42 below the hips, up to
        // between -0.42 and -0.1, where it lies over the upper skirt. Knee and shin bend alike,
        // since the outfit decides which one carries the boots.
        const string seat = "leg.left x -72\nleg.right x -72\nleg.left z -30\nleg.right z 30\nknee.left x 62\nknee.right x 62\n"
            + "shin.left x 62\nshin.right x 62\nhem up 0.32\n";
        const string reins = "arm.left x -32\narm.right x -32\nelbow.left x -42\nelbow.right x -42\n";
        const string trot = "hips up 0 0.07 0.02 -0.02\nchest x 9 5 10 12\nhead x -6\n";
        // DUModel puts names together from "mt_", "un" and "move" or "idle", so each combination
        // it can ask for must exist, even where two clips are equal. The arms end show_in at the
        // angles where show begins (-66, 30 and -20), so one can follow the other without a jump.
        return figure
            .Clip("idle", 3, true, "chest x 1.5 -1\nhead y 5 1 -5 -1\narm.left x 3 0\narm.right x 0 3\nhips up 0 -0.012")
            .Clip("Relax", 3.2f, false,
                "chest y 0 14 14 -12 -12 0\nhead y 0 28 24 -26 -22 0\narm.right x 0 -70 -82 -78 -30 0\nelbow.right x 0 -70 -84 -76 -30 0\nhips up 0 -0.02 0")
            .Clip("unmove", 0.62f, true, legs + "arm.left x 42 0 -38 0\narm.right x -38 0 42 0\nelbow.left x -70\nelbow.right x -70")
            .Clip("move", 0.62f, true, legs + "arm.left x 40 0 -36 0\nelbow.left x -66\narm.right x -20 -12 -4 -12\narm.right z 12\nelbow.right x -50")
            .Clip("mt_unidle", 2.8f, true, seat + reins + "chest x 2 -1\nhead y 6 -6")
            .Clip("mt_idle", 2.8f, true, seat + reins + "chest x 2 -1\nhead y -6 6")
            .Clip("mt_unmove", 0.5f, true, seat + reins + trot)
            .Clip("mt_move", 0.5f, true, seat + reins + trot)
            .Clip("show_in", 1.3f, false,
                "arm.left x 0 -40 -74 -66\narm.right x 0 -40 -74 -66\narm.left z 0 20 29 30\narm.right z 0 -20 -29 -30\nelbow.left x 0 -14 -24 -20\n"
                + "elbow.right x 0 -14 -24 -20\nchest x 0 6 14 4\nhead x 0 8 14 2")
            .Clip("show", 3.4f, true,
                "arm.left x -66 -64\narm.right x -66 -64\narm.left z 30\narm.right z -30\nelbow.left x -20\nelbow.right x -20\nchest x 3 1\nhead y 4 -4\n"
                + "hips up 0 -0.01");
    }

    /// <summary>The head without hair. A beard comes with a moustache.</summary>
    public static void Face(ModelBuilder figure, string section, string skin = Skin, string? lips = null, string? beard = null, string? moustache = null)
    {
        var head = figure[section, "head"].Paint(skin);
        using (head.At(new(0, -0.03f, 0))) head.Tube(0.1f, 0.1f, 0.1f, 0.1f, 0.07f);
        head.Lathe(8, (0.05f, 0.02f), (0.115f, 0.07f), (0.14f, 0.15f), (0.135f, 0.24f));
        head.Add(new(-0.016f, 0.112f, 0.132f), new(0, 0.112f, 0.16f), new(0, 0.16f, 0.136f))
            .Add(new(0, 0.112f, 0.16f), new(0.016f, 0.112f, 0.132f), new(0, 0.16f, 0.136f));
        // Eyes and brows turn 22 degrees outwards to follow the round head, and stand slightly off
        // it. The brows reuse the eye colour.
        foreach (var (side, _) in Sides)
        {
            using (head.At(new(side * 0.052f, 0.15f, 0.1335f), new(0, side * 22, 0))) Spot(head.Paint("#2B211A"), 0.026f, 0.034f);
            using (head.At(new(side * 0.053f, 0.2f, 0.1325f), new(0, side * 22, side * 6))) Spot(head, 0.05f, 0.013f);
        }
        if (lips is not null)
            using (head.At(new(0, 0.078f, 0.118f), new(14, 0, 0))) Spot(head.Paint(lips), 0.042f, 0.016f);
        if (beard is not null)
            using (head.At(new(0, -0.07f, 0.1f), new(-8, 0, 0))) head.Paint(beard).Frustum(0.02f, 0.02f, 0.12f, 0.05f, 0.15f);
        // The moustache's own colour wins, then the beard's; with neither, nothing is drawn.
        if ((moustache ?? beard) is { } hair)
            using (head.At(new(0, 0.085f, 0.122f))) head.Paint(hair).Box(0.11f, 0.016f, 0.02f);
    }

    /// <summary>A flat mark that looks forward.</summary>
    static void Spot(MeshBuilder b, float width, float height) =>
        b.Add(new(-width / 2, 0, 0), new(width / 2, 0, 0), new(width / 2, height, 0), new(-width / 2, height, 0));
}
