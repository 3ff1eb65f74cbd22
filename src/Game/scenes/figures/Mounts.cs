/*
 * Builds the models of the horses and the elephant in the same steps: joints first, then solids on
 * each joint, then the clips "idle" and "move", and Build last. Horse takes colours and a dress
 * action, so one skeleton serves all coats; Elephant has fixed colours. Legs supplies names and
 * places for the legs of both. The clip texts address joints by name, so a renamed joint must be
 * renamed there too.
 */
namespace Banners;

/// <summary>Mount models: horses in all colours, and an elephant.</summary>
public static class Mounts
{
    /// <summary>
    /// Each line names a joint, then an axis or "up", then the key values. The parts are joined
    /// into one text, so each but the last must end with a line break or two lines would run
    /// together. Front knees bend with positive angles and hind knees with negative ones.
    /// </summary>
    const string Gallop =
        "leg.fl x -34 20 32 -10\nleg.fr x -18 30 14 -30\nleg.bl x 30 -8 -34 16\nleg.br x 16 -30 -16 30\n"
        + "knee.fl x 10 4 40 70\nknee.fr x 24 14 66 30\nknee.bl x -34 -60 -8 -10\nknee.br x -50 -20 -6 -30\n"
        + "body up 0 0.07 0.02 -0.02\nbody x 2 -3 -2 3\nneck x 6 -4 -2 5\ntail x 40 48 42 50";

    const string Stand = "neck x 2 5 0 -3\nhead x 0 6 0 -4\ntail z 9 -9 4 -8\nleg.br x 0 0 3 0";

    /// <param name="mark">The colour of brows, socks and nose; none for a plain coat.</param>
    /// <param name="dress">Adds what tells this horse from the others; see <see cref="HorseTack"/>.</param>
    public static Model Horse(string name, string coat, string mane, string cloth, Action<ModelBuilder> dress, string? mark = null)
    {
        // Angles add up along the chain: the neck leans 38 degrees forward and the head another
        // 62, so at 100 the head's y axis points ahead and slightly down. That is why the nose
        // lies at a high y and the ears at negative z, which is the upper side. The Seat joints
        // get no solids here.
        var horse = new ModelBuilder(name) { Bevel = 0.3f }
            .Joint("body", null, new(0, 1.02f, 0)).Joint("neck", "body", new(0, 0.16f, 0.5f), new(38, 0, 0))
            .Joint("head", "neck", new(0, 0.58f, 0.02f), new(62, 0, 0))
            .Joint("tail", "body", new(0, 0.18f, -0.64f), new(14, 0, 0)).Joint("Seat", "body", new(0, -0.5f, 0.02f))
            .Joint("Seat_Female", "body", new(0, -0.44f, 0));
        foreach (var (leg, x, z) in Legs(0.17f, 0.46f, -0.5f))
            horse.Joint($"leg.{leg}", "body", new(x, -0.12f, z)).Joint($"knee.{leg}", $"leg.{leg}", new(0, -0.44f, 0));

        var b = horse["horse", "body"].Paint(coat);
        // The turn of 90 degrees lays the lathe along the horse, from z = -0.68 at the rump to
        // 0.62 at the chest.
        using (b.At(new(0, 0.02f, -0.68f), new(90, 0, 0))) b.Lathe(8, (0.13f, 0), (0.27f, 0.14f), (0.28f, 0.6f), (0.28f, 1.02f), (0.17f, 1.3f));
        using (b.At(new(0, 0.15f, 0))) b.Paint(cloth).Frustum(0.58f, 0.6f, 0.38f, 0.52f, 0.15f).Paint("#C8A150");
        using (b.At(new(0, 0.14f, 0))) b.Box(0.6f, 0.03f, 0.62f);
        using (b.At(new(0, 0.28f, 0))) b.Paint("#5B3A26").Frustum(0.3f, 0.42f, 0.26f, 0.38f, 0.07f);
        using (b.At(new(0, 0.33f, 0.2f))) b.Box(0.16f, 0.1f, 0.05f);

        var neck = horse["horse", "neck"].Paint(coat).Frustum(0.26f, 0.36f, 0.17f, 0.22f, 0.66f);
        using (neck.At(new(0, 0.02f, -0.19f), new(6, 0, 0))) neck.Paint(mane).Box(0.06f, 0.72f, 0.1f);
        var head = horse["horse", "head"].Paint(coat);
        using (head.At(new(0, -0.1f, 0))) head.Frustum(0.18f, 0.24f, 0.12f, 0.14f, 0.5f);
        // Without a mark the nose is dark brown, the brows are left out and the lower legs keep
        // the coat's colour.
        using (head.At(new(0, 0.34f, 0))) head.Paint(mark ?? "#3A2C26").Frustum(0.13f, 0.155f, 0.1f, 0.11f, 0.09f);
        foreach (var (side, _) in CharacterRig.Sides)
        {
            using (head.At(new(side * 0.06f, -0.1f, -0.1f), new(-70, 0, 0))) head.Paint(coat).Frustum(0.05f, 0.04f, 0.01f, 0.01f, 0.13f);
            using (head.At(new(side * 0.086f, 0.05f, -0.05f))) head.Paint("#1E1512").Box(0.014f, 0.04f, 0.035f);
            if (mark is not null) using (head.At(new(side * 0.084f, -0.01f, -0.06f))) head.Paint(mark).Box(0.014f, 0.05f, 0.06f);
        }
        using (head.At(new(0, 0.22f, 0))) head.Paint(cloth).Box(0.17f, 0.025f, 0.2f);
        var tail = horse["horse", "tail"].Paint(mane);
        using (tail.At(new(0, -0.66f, 0))) tail.Frustum(0.04f, 0.04f, 0.11f, 0.1f, 0.68f);
        // Only the names are needed here, since the joints already have their places.
        foreach (var (leg, _, _) in Legs(0, 0, 0))
        {
            var upper = horse["horse", $"leg.{leg}"].Paint(coat);
            using (upper.At(new(0, -0.46f, 0))) upper.Frustum(0.1f, 0.12f, 0.17f, 0.24f, 0.5f);
            var lower = horse["horse", $"knee.{leg}"].Paint(mark ?? coat);
            using (lower.At(new(0, -0.4f, 0))) lower.Frustum(0.08f, 0.09f, 0.09f, 0.11f, 0.4f);
            // The hoof ends on the ground: 1.02 - 0.12 - 0.44 - 0.46 = 0. A change to one of these
            // heights must be made up in another.
            using (lower.At(new(0, -0.46f, 0.01f))) lower.Paint("#2A2322").Frustum(0.12f, 0.15f, 0.09f, 0.1f, 0.09f);
        }
        // Comes after the horse's own solids, to add to them, and before Build, which finishes the
        // model.
        dress(horse);
        return horse.Clip("idle", 4, true, Stand).Clip("move", 0.5f, true, Gallop).Build();
    }

    public static Model Elephant()
    {
        const string hide = "#E4DED2", pale = "#F4EFE6";
        var elephant = new ModelBuilder("Mount_Elephant") { Bevel = 0.3f }
            .Joint("body", null, new(0, 1.35f, 0)).Joint("neck", "body", new(0, 0.2f, 0.8f)).Joint("head", "neck", new(0, 0, 0.12f))
            .Joint("trunk", "head", new(0, -0.1f, 0.38f), new(-8, 0, 0)).Joint("trunk.tip", "trunk", new(0, -0.5f, 0), new(-14, 0, 0))
            .Joint("tail", "body", new(0, 0.25f, -0.95f), new(10, 0, 0)).Joint("Seat", "body", new(0, 0.02f, 0.15f))
            .Joint("Seat_Female", "body", new(0, 0.08f, 0.1f));
        foreach (var (leg, x, z) in Legs(0.34f, 0.6f, -0.62f))
            elephant.Joint($"leg.{leg}", "body", new(x, -0.3f, z)).Joint($"knee.{leg}", $"leg.{leg}", new(0, -0.5f, 0));

        var b = elephant["elephant", "body"].Paint(hide);
        using (b.At(new(0, 0, -1.02f), new(90, 0, 0))) b.Lathe(9, (0.28f, 0), (0.6f, 0.3f), (0.64f, 1.1f), (0.5f, 1.8f), (0.3f, 2));
        // The gold band is 0.02 larger than the cloth's base both ways, so it shows around the
        // lower edge.
        using (b.At(new(0, 0.2f, 0.1f))) b.Paint("#A5342B").Frustum(1.36f, 1.1f, 0.8f, 0.9f, 0.46f).Paint("#C8A150").Box(1.38f, 0.07f, 1.12f);
        using (b.At(new(0, 0.66f, 0.1f))) b.Paint("#8E2F26").Frustum(0.7f, 0.74f, 0.6f, 0.66f, 0.14f);
        var head = elephant["elephant", "head"].Paint(hide);
        using (head.At(new(0, -0.32f, 0.1f))) head.Lathe(8, (0.2f, 0), (0.36f, 0.2f), (0.34f, 0.5f), (0.15f, 0.72f));
        foreach (var (side, _) in CharacterRig.Sides)
        {
            using (head.At(new(side * 0.52f, -0.35f, -0.05f), new(0, side * 25, side * 8))) head.Paint(pale).Frustum(0.3f, 0.03f, 0.52f, 0.05f, 0.66f);
            using (head.At(new(side * 0.3f, 0.08f, 0.3f))) head.Paint("#1E1512").Box(0.05f, 0.06f, 0.04f);
            using (head.At(new(side * 0.18f, -0.16f, 0.42f), new(108, side * -8, 0))) head.Paint("#FBF5E4").Frustum(0.08f, 0.08f, 0.02f, 0.02f, 0.5f);
        }
        using (head.At(new(0, 0.2f, 0.4f), new(-18, 0, 0))) head.Paint("#C8A150").Frustum(0.05f, 0.03f, 0.26f, 0.03f, 0.2f);
        // The trunk ends 0.16 wide and its tip starts with 0.16, so the two parts join smoothly.
        // The legs do the same at the knee with 0.34.
        Hang(elephant["elephant", "trunk"].Paint(hide), 0.5f, 0.22f, 0.16f);
        Hang(elephant["elephant", "trunk.tip"].Paint(hide), 0.46f, 0.16f, 0.1f);
        Hang(elephant["elephant", "tail"].Paint(pale), 0.7f, 0.08f, 0.04f);
        foreach (var (leg, _, _) in Legs(0, 0, 0))
        {
            Hang(elephant["elephant", $"leg.{leg}"].Paint(hide), 0.54f, 0.42f, 0.34f);
            Hang(elephant["elephant", $"knee.{leg}"].Paint(pale), 0.55f, 0.34f, 0.38f);
        }
        // In "move" the diagonal legs go together: fl and br share their values, and fr and bl
        // have the same row shifted by two keys, half a cycle. The body rises twice per cycle,
        // once for each pair. Lines may differ in their number of keys, as "head y 4 -4" shows.
        return elephant
            .Clip("idle", 5, true, "trunk x 0 -14 -4 8\ntrunk.tip x -6 -26 -30 0\nhead x 0 4 0 -3\ntail z 14 -14 8 -12\nhead y 4 -4")
            .Clip("move", 0.9f, true,
                "leg.fl x -22 8 22 -4\nleg.br x -22 8 22 -4\nleg.fr x 22 -4 -22 8\nleg.bl x 22 -4 -22 8\nknee.fl x 4 4 8 30\nknee.br x -4 -4 -8 -26\n"
                + "knee.fr x 8 30 4 4\nknee.bl x -8 -26 -4 -4\nbody up 0 0.05 0 0.05\nbody z 2 0 -2 0\ntrunk x -10 6\ntrunk.tip x -20 0")
            .Build();

        static void Hang(MeshBuilder b, float length, float top, float bottom)
        {
            // Hangs a tapering limb below its joint. The extra 0.03 reaches above the joint into
            // the part before it and hides the seam when it bends. With length 0.55 the lower legs
            // just touch the ground, as 1.35 - 0.3 - 0.5 = 0.55.
            using (b.At(new(0, -length, 0))) b.Frustum(bottom, bottom, top, top, length + 0.03f);
        }
    }

    /// <summary>
    /// Left is negative x and the front is positive z. The value for back is used as given, so
    /// callers pass it as a negative number.
    /// </summary>
    static IEnumerable<(string Leg, float X, float Z)> Legs(float x, float front, float back) =>
        [("fl", -x, front), ("fr", x, front), ("bl", -x, back), ("br", x, back)];
}
