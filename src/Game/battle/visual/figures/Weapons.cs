/*
 * Adds headgear, hand weapons and siege gear to a figure by hanging shapes on the joints that
 * HumanoidRig names. Each method returns the builder so that calls can be chained; ram() and
 * trebuchet() also create joints of their own for the attack clips to move. Offsets are in human
 * units from the joint. White paint with the tint flag shows the team colour, and a shape without
 * paint keeps the colour of the one before it, so the order of lines matters.
 */
namespace Banners;

/// <summary>Weapons and headgear, which distinguish the professions at a distance.</summary>
static class Weapons
{
    const string Wood = "#6B4A33", Steel = "#D9DCDD", Gold = "#D8AE52";

    public static FigureBuilder helmet(this FigureBuilder f, string color = "#5B5F66", float crest = 0.3f)
    {
        f.on("head", up: 0.2f).Paint(color).Lathe(6, (0.27f, 0), (0.23f, 0.16f), (0.06f, 0.3f));
        // The plume starts 0.04 inside the bowl, which ends at 0.5, so no gap shows. With a crest
        // of 0.3 it is widest at 0.61 and ends in a point at 0.76; 0 leaves it out.
        if (crest > 0) f.on("head", up: 0.46f).Paint("#FFFFFF", true).Lathe(4, (0.05f, 0), (0.11f, crest * 0.5f), (0, crest));
        return f;
    }

    /// <summary>A wide hat of straw or a tall one of cloth.</summary>
    public static FigureBuilder hat(this FigureBuilder f, string color, float width, float height)
    {
        // The width is a radius, so 0.46 gives a brim 0.92 across.
        f.on("head", up: 0.26f).Paint(color).Lathe(7, (width, 0), (0.05f, height));
        return f;
    }

    public static FigureBuilder band(this FigureBuilder f, string hair = "#2B211A")
    {
        f.on("head", up: 0.22f).Paint(hair).Frustum(0.38f, 0.4f, 0.28f, 0.3f, 0.18f);
        // Slightly wider than the hair, 0.4 against 0.38, so that the band stays visible at the
        // sides.
        f.on("head", up: 0.17f).Paint("#FFFFFF", true).Box(0.4f, 0.1f, 0.4f);
        return f;
    }

    public static FigureBuilder spear(this FigureBuilder f, float length = 2.2f, bool hasBlade = false)
    {
        // Only ever raises the height, which keeps the larger value that a mount has set.
        f.height = Math.Max(f.height, 2.5f);
        // The shaft runs from -0.55 to length - 0.55, and the other parts are placed from that
        // end: at 2.2 it ends at 1.65 and the point spans 1.64 to 2.06. Moving the shaft means
        // moving them all.
        f.on("hand.right", up: -0.55f, forward: 0.08f).Paint(Wood).Box(0.06f, length, 0.06f);
        f.on("hand.right", up: length - 0.56f, forward: 0.08f).Paint(Steel).Frustum(0.16f, 0.05f, 0.01f, 0.01f, 0.42f);
        f.on("hand.right", up: length - 0.66f, forward: 0.08f).Paint("#FFFFFF", true).Frustum(0.1f, 0.1f, 0.2f, 0.2f, 0.16f);
        if (hasBlade) f.on("hand.right", up: length - 0.75f, forward: 0.22f).Paint(Steel)
            .Sheet(new(0, 0, 0), new(0, 0.7f, 0.1f), new(0, 0.5f, 0.34f), new(0, 0.1f, 0.24f));
        return f;
    }

    public static FigureBuilder sword(this FigureBuilder f, string hand = "right", float length = 0.95f)
    {
        // Guard and blade share one call and so one turn, which tips them forwards from the fist.
        // `hand` completes a joint name, so it must be "left" or "right" to match the body's
        // joints.
        f.on($"hand.{hand}", forward: 0.06f, turn: new(62, 0, 0)).Paint(Gold).Box(0.2f, 0.06f, 0.08f).Paint(Steel).Frustum(0.11f, 0.04f, 0.05f, 0.02f, length);
        return f;
    }

    public static FigureBuilder shield(this FigureBuilder f)
    {
        f.on("hand.left", -0.08f, -0.5f, 0.16f).Paint("#FFFFFF", true).Frustum(0.72f, 0.08f, 0.72f, 0.08f, 1.15f);
        // The boss is as thick as the board but 0.04 further forward, so it stands out from the
        // front.
        f.on("hand.left", -0.08f, -0.04f, 0.2f).Paint(Gold).Frustum(0.3f, 0.08f, 0.3f, 0.08f, 0.3f);
        return f;
    }

    public static FigureBuilder bow(this FigureBuilder f)
    {
        var bow = f.on("hand.left", forward: 0.12f).Paint("#B9692F");
        // X is the distance forwards and Y the height. Five points give four segments, each
        // starting where the last one ended.
        ReadOnlySpan<Vector2> bend = [new(-0.36f, -1), new(0, -0.6f), new(0.12f, 0), new(0, 0.6f), new(-0.36f, 1)];
        for (int i = 0; i < bend.Length - 1; i++)
        {
            var (a, b) = (bend[i], bend[i + 1]);
            // Two flat sheets cross along each segment, one across and one front to back, so the
            // bow is visible both from the front and from the side.
            bow.Sheet(new(-0.07f, a.Y, a.X), new(-0.07f, b.Y, b.X), new(0.07f, b.Y, b.X), new(0.07f, a.Y, a.X));
            bow.Sheet(new(0, a.Y, a.X - 0.07f), new(0, b.Y, b.X - 0.07f), new(0, b.Y, b.X + 0.07f), new(0, a.Y, a.X + 0.07f));
        }
        // The closing paint is for the arrows on the next line, which set none.
        f.on("chest", 0.14f, 0.05f, -0.28f, new(0, 0, -20)).Paint(Wood).Box(0.2f, 0.62f, 0.16f).Paint("#F1E4C8");
        f.on("chest", 0.34f, 0.62f, -0.28f, new(0, 0, -20)).Box(0.18f, 0.2f, 0.14f);
        return f;
    }

    public static FigureBuilder axe(this FigureBuilder f)
    {
        f.on("hand.right", up: -0.5f, forward: 0.1f).Paint(Wood).Box(0.08f, 1.9f, 0.08f);
        var blade = f.on("hand.right", up: 0.85f, forward: 0.1f).Paint(Steel);
        // The front and back halves share the edge from 0.1 to 0.44 on the shaft, and the box
        // covers that seam.
        blade.Sheet(new(0, 0.1f, 0), new(0, 0.44f, 0), new(0, 0.56f, 0.34f), new(0, -0.04f, 0.34f))
            .Sheet(new(0, 0.1f, 0), new(0, 0.44f, 0), new(0, 0.5f, -0.26f), new(0, 0.02f, -0.26f));
        blade.Box(0.14f, 0.5f, 0.2f);
        return f;
    }

    /// <summary>A beam with an iron head, carried on the shoulder.</summary>
    public static FigureBuilder ram(this FigureBuilder f)
    {
        // A joint of its own, so the fall can turn the ram separately; otherwise it follows the
        // chest.
        f.joint("ram", "chest", new(0.42f, 0.56f, 0));
        // The turn of 90 lays the upright shape forwards: the beam spans -1.05 to 1.15, and the
        // iron head starts at 1.1 to overlap it.
        f.on("ram", forward: -1.05f, turn: new(90, 0, 0)).Paint("#7A5638").Lathe(6, (0.17f, 0), (0.2f, 2.2f));
        f.on("ram", forward: 1.1f, turn: new(90, 0, 0)).Paint("#54585E").Lathe(6, (0.27f, 0), (0.27f, 0.22f), (0.06f, 0.5f));
        return f;
    }

    /// <summary>A trebuchet frame twice a man's height, with its throwing arm.</summary>
    public static FigureBuilder trebuchet(this FigureBuilder f)
    {
        // The frame has no parent, so the operator's movements do not shake it. The beam turns
        // about its own joint at 1.7.
        f.joint("frame", null, new(0.2f, 0, 0.7f)).joint("beam", "frame", new(0, 1.7f, 0), new(-38, 0, 0));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The posts lean towards each other and meet over the middle: 1.8 × sin 16° is about
            // 0.5, their distance from it, and 1.8 × cos 16° is about 1.73, close to the beam's
            // pivot.
            f.on("frame", side * 0.36f, 0, -0.5f, new(16, 0, 0)).Paint(Wood).Box(0.1f, 1.8f, 0.1f);
            f.on("frame", side * 0.36f, 0, 0.5f, new(-16, 0, 0)).Box(0.1f, 1.8f, 0.1f);
        }
        // The tinted paint set at the end is for the sheet on the next line.
        f.on("frame", up: 1.62f).Box(0.9f, 0.12f, 0.12f).Paint("#FFFFFF", true);
        f.on("frame", up: 0.7f, forward: 0.3f).Sheet(new(-0.34f, 0, 0), new(-0.34f, 0.6f, -0.16f), new(0.34f, 0.6f, -0.16f), new(0.34f, 0, 0));
        // The beam reaches 0.7 below the pivot and 1.8 above it, with the weight on the short end
        // and the stone on the long one.
        f.on("beam", up: -0.7f).Paint("#8A6242").Frustum(0.16f, 0.16f, 0.09f, 0.09f, 2.5f);
        f.on("beam", up: -0.95f).Paint("#5F6166").Box(0.42f, 0.4f, 0.42f);
        f.on("beam", up: 1.75f).Paint("#A9A398").Sphere(5, 0.17f, 3);
        f.height = 3;
        return f;
    }

    /// <summary>A staff with a light at its end: a healer's gourd or a sorcerer's flame.</summary>
    public static FigureBuilder staff(this FigureBuilder f, string light, float flame)
    {
        // The last paint colours the light, which is added by the next call.
        f.on("hand.right", up: -0.6f, forward: 0.08f).Paint(Wood).Box(0.06f, 2.1f, 0.06f).Paint(light);
        // A flame above 0 narrows the light to a point and lengthens it, to 0.72 for 0.26; with 0
        // it is a rounder shape with a blunt top at 0.46.
        f.on("hand.right", up: 1.42f, forward: 0.08f)
            .Lathe(5, (0.05f, 0), (0.2f, 0.2f), (flame > 0 ? 0.1f : 0.14f, 0.38f), (flame > 0 ? 0 : 0.08f, 0.46f + flame));
        return f;
    }
}
