/*
 * Turns a profession's name into a complete figure by chaining parts onto one builder. equip()
 * adds the mount first if there is one, then the body with an adjusted copy of the outfit, then
 * headgear and weapons, and the clips after them. Foot soldiers get their clips from onFoot() with
 * an attack string, while mounted ones already have the others and add only "attack". The strings
 * refer to joints that the mount, body and weapon methods create, so both sides must change
 * together.
 */
namespace Banners;

/// <summary>The models of the twelve professions, each with a distinct silhouette.</summary>
static class Professions
{
    /// <summary>
    /// Each line names a joint, a channel and its values through the clip. The hand turns against
    /// the arm to keep the spear pointing forwards: -25 + 80 = 55 at the start and -92 + 168 = 76
    /// at full thrust, where 90 would be level with the arm's parent.
    /// </summary>
    const string Thrust =
        "arm.right x -25 -20 -88 -92 -40\nhand.right x 80 82 164 168 110\nchest x -6 -8 20 22 4\nchest y 22 26 -14 -18 6\nleg.left x 0 0 -30 -32 -8\n"
        + "leg.right x 0 4 24 26 6";
    /// <summary>
    /// The hands have no track, so a blade swings rigidly with the arm; this lets swords and the
    /// axe share the string.
    /// </summary>
    const string Slash =
        "arm.right x -70 -150 -160 -30 10\nchest x -4 -10 -8 20 12\nchest y 20 26 10 -26 -14\narm.left x -30 -24 -20 10 -10\nleg.left x 0 0 -24 -26 -6\n"
        + "leg.right x 0 6 20 22 4";
    /// <summary>
    /// The bow arm has a single value because it stays raised while the other arm draws.
    /// </summary>
    const string Shoot = "arm.left x -86\narm.right x -84 -88 -90 -80 -60\narm.right y 0 20 42 44 4\nchest y 28 32 36 36 28";
    /// <summary>
    /// The "hips up" values are distances, which clip() scales by the figure's size; the turns are
    /// left as they are.
    /// </summary>
    const string Cast = "arm.right x -30 -120 -150 -120 -50\narm.left x -20 -80 -100 -70 -30\nchest x 0 -10 -12 8 6\nhips up 0 0.03 0.06 0";
    /// <summary>
    /// Needs a mount's joints: the animal rears and lifts its front legs while the rider couches
    /// the spear, again with hand turned against arm.
    /// </summary>
    const string Ride =
        "arm.right x -25 -20 -80 -84 -40\nhand.right x 80 82 158 162 110\nchest x 4 2 22 24 8\nmount x 0 -12 -4 2 0\nfront.left x 0 -50 -20 0\n"
        + "front.right x 0 -40 -30 0\nneck x 0 -8 10 6";

    /// <summary>
    /// Changes the builder in place. Each `with` makes a copy, so the caller's outfit stays as it
    /// was, but a colour set here replaces the caller's.
    /// </summary>
    public static void equip(FigureBuilder f, string profession, Outfit outfit)
    {
        switch (profession)
        {
            case "Lancer":
                f.man(outfit).helmet().spear().onFoot(Thrust);
                break;
            // The horse must come first: it creates the "mount" joint that the hips hang from.
            case "Rider":
                f.horse("#8A5A38", false).man(outfit, "mount", new(0, 0.52f, -0.05f)).helmet("#7A4B33", 0.4f).spear(2.4f).clip("attack", 0.75f, true, Ride);
                break;
            case "Cavalry":
                f.horse("#4B4441", true).man(outfit with { armour = "#A3A6AB" }, "mount", new(0, 0.56f, -0.05f))
                    .helmet("#A3A6AB", 0.5f).spear(2.3f, true).clip("attack", 0.75f, true, Ride);
                break;
            case "Archer":
                f.man(outfit with { hasArmour = false }).hat("#C9A566", 0.46f, 0.3f).bow().onFoot(Shoot);
                break;
            case "Saboteur":
                f.man(outfit with { coat = "#38343C", trousers = "#26222A", hasArmour = false, hasCape = true, width = 0.85f })
                    .band("#38343C").sword().sword("left").onFoot(Slash);
                // The coat is a fixed dark colour here, so this collar joins the headband in
                // showing the team colour.
                f.on("chest", up: 0.42f).Paint("#FFFFFF", true).Frustum(0.5f, 0.44f, 0.36f, 0.36f, 0.2f);
                break;
            // A crest of 0 leaves out the plume. The fall string begins with a line break because
            // onFoot() appends it directly to the last track of "die".
            case "Siege":
                f.man(outfit with { width = 1.25f, armour = "#55504C" }).helmet("#55504C", 0).ram()
                    .onFoot(
                        "chest x 0 -14 -16 26 18\nhips forward 0 -0.15 -0.1 0.4 0.2\nleg.left x 0 10 0 -34 -14\nleg.right x 0 -4 6 30 10\narm.right x -120\n"
                        + "arm.left x -60",
                        // The ram drops flat beside its bearer instead of turning upright with him.
                        "\nram x 0 30 72 92 88\nram forward 0 0 0.04 0.1 0.1");
                break;
            case "Elephant":
                f.elephant().man(outfit with { hasArmour = false }, "mount", new(0, 1.1f, -0.1f)).hat("#C9A566", 0.4f, 0.3f).spear(2)
                    .clip("attack", 0.75f, true,
                        "mount x 0 -16 -14 8 2\nfront.left x 0 -50 -40 0\nfront.right x 0 -36 -50 0\ntrunk x 0 -70 -90 10\nneck x 0 -20 -24 14\n"
                        + "arm.right x -30 -90 -60");
                break;
            // The frame is a root joint that "die" does not move, so the engine stays standing
            // when its operator falls. The arms follow the beam's swing in the attack.
            case "Trebuchet":
                f.man(outfit with { hasArmour = false, width = 0.9f }, null).band().trebuchet()
                    .onFoot("beam x -30 -34 40 96 30\narm.right x -150 -150 -40 -20 -80\narm.left x -150 -150 -40 -20 -80\nchest x -8 -10 22 26 6");
                break;
            case "Medic":
                f.man(outfit with { coat = "#F0EAD8", isRobed = true, hasArmour = false }).hat("#F0EAD8", 0.24f, 0.44f).staff("#6FBF7A", 0).onFoot(Cast);
                // A sash in the team colour, needed because the robe has its own fixed colour.
                f.on("hips", up: 0.02f).Paint("#FFFFFF", true).Frustum(0.6f, 0.46f, 0.56f, 0.42f, 0.24f);
                break;
            case "Axe":
                f.man(outfit with { armour = "#6A4B35", width = 1.15f }).band("#5A2F1E").axe().onFoot(Slash);
                break;
            case "Alchemist":
                f.man(outfit with { isRobed = true, hasArmour = false }).hat("#3E2F52", 0.3f, 0.7f).staff("#FFB347", 0.26f).onFoot(Cast);
                f.on("chest", up: 0.1f, forward: 0.03f).Paint("#E8C46A").Frustum(0.22f, 0.36f, 0.34f, 0.38f, 0.34f);
                break;
            // An unknown name also ends up here, as a swordsman with a shield.
            default:
                f.man(outfit).helmet().sword().shield().onFoot(Slash);
                break;
        }
    }
}
