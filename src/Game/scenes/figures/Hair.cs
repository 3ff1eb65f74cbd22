/*
 * Models hair and headgear by adding solids to the MeshBuilder of a head joint, in the joint's own
 * space with the face towards positive z. The styles first lay a Cap of hair over the skull,
 * Flowers by way of Buns, and then put their pieces on it; Helmet alone has no Cap. A colour stays
 * set until the next Paint, so many pieces take theirs from the line before, and moving lines can
 * recolour them. Each At holds only within its using.
 */
namespace Banners;

/// <summary>Hair and headgear, attached to a character's head joint.</summary>
public static class Hair
{
    const string Black = "#231C1A";

    /// <summary>
    /// Lathe takes pairs of radius and height, here from 0.13 at the base, out to 0.16 and in to
    /// 0.07 at the crown. The builder comes back with the hair colour still set.
    /// </summary>
    static MeshBuilder Cap(this MeshBuilder head, string colour = Black)
    {
        using (head.At(new(0, 0.12f, -0.025f), new(-8, 0, 0))) head.Paint(colour).Lathe(7, (0.13f, 0), (0.16f, 0.06f), (0.15f, 0.15f), (0.07f, 0.215f));
        return head;
    }

    /// <summary>A knot on top, held by a pin or a ribbon.</summary>
    public static void Knot(MeshBuilder head, string colour, string ribbon)
    {
        head.Cap(colour);
        // The last Paint goes back to the hair colour for the knot in the next line, which sets
        // none itself.
        using (head.At(new(0, 0.31f, -0.04f))) head.Paint(ribbon).Cylinder(6, 0.05f, 0.035f).Paint(colour);
        using (head.At(new(0, 0.335f, -0.04f))) head.Sphere(6, 0.062f, 3);
        using (head.At(new(0, 0.36f, -0.04f), new(0, 0, 90))) head.Paint("#C8A150").Box(0.012f, 0.01f, 0.012f);
    }

    /// <summary>Tied high, with a bow, and with locks beside the face.</summary>
    public static void Tail(MeshBuilder head, string colour, string ribbon)
    {
        head.Cap(colour);
        // Ends in the hair colour, which the long tail below relies on.
        using (head.At(new(0, 0.25f, -0.1f), new(-35, 0, 0))) head.Paint(ribbon).Cylinder(6, 0.05f, 0.05f).Paint(colour).Sphere(6, 0.075f, 3);
        using (head.At(new(0.03f, -0.24f, -0.27f), new(10, 0, 8))) head.Frustum(0.05f, 0.03f, 0.15f, 0.1f, 0.6f);
        foreach (var (side, _) in CharacterRig.Sides)
        {
            // The bow in the next line leaves the ribbon colour behind, so the hair colour must be
            // set again for the second side.
            using (head.At(new(side * 0.137f, -0.1f, 0.055f), new(0, 0, side * 3))) head.Paint(colour).Frustum(0.02f, 0.03f, 0.045f, 0.07f, 0.32f);
            using (head.At(new(side * 0.05f, 0.29f, -0.1f), new(0, 0, side * -62))) head.Paint(ribbon).Frustum(0.03f, 0.03f, 0.1f, 0.03f, 0.17f);
        }
    }

    /// <summary>Long hair with two round buns on top.</summary>
    public static void Buns(MeshBuilder head, string colour, string jewel)
    {
        head.Cap(colour);
        using (head.At(new(0, -0.28f, -0.15f), new(4, 0, 0))) head.Paint(colour).Frustum(0.1f, 0.03f, 0.24f, 0.1f, 0.5f);
        foreach (var (side, _) in CharacterRig.Sides)
        {
            using (head.At(new(side * 0.09f, 0.26f, -0.03f), new(0, 0, side * -34)))
                head.Paint(jewel).Cylinder(6, 0.05f, 0.03f).Paint(colour).Lathe(7, (0.03f, 0.03f), (0.08f, 0.07f), (0.08f, 0.12f), (0.03f, 0.17f));
            // The lock takes the hair colour that was painted last for the bun.
            using (head.At(new(side * 0.14f, 0.16f, 0.03f))) head.Frustum(0.02f, 0.03f, 0.04f, 0.07f, 0.1f);
        }
        using (head.At(new(0, 0.285f, 0.06f))) head.Paint(jewel).Sphere(5, 0.03f, 2);
    }

    public static void Flowers(MeshBuilder head)
    {
        Buns(head, Black, "#C8A150");
        string[] colours = ["#D9657A", "#F0D9A0", "#E58CA0", "#F4EBDD", "#D9657A"];
        for (int i = 0; i < colours.Length; i++)
        {
            // Spreads the flowers in an arc over the forehead, 0.6 radians apart, with index 2 in
            // the middle. The first has the angle -1.2, which gives x = -0.14 and z = 0.03; the
            // middle one has x = 0 and z = 0.12. The 2 fits five colours, so another number of
            // them needs another middle.
            var (sin, cos) = MathF.SinCos((i - 2) * 0.6f);
            using (head.At(new(sin * 0.15f, 0.245f, cos * 0.14f - 0.02f))) head.Paint(colours[i]).Sphere(5, 0.036f, 2);
        }
    }

    /// <summary>
    /// Adds no hair under the metal, unlike the other styles, so it takes no hair colour.
    /// </summary>
    public static void Helmet(MeshBuilder head, string metal, string plume)
    {
        // The rim is above the eyes even for a camera that looks down.
        using (head.At(new(0, 0.21f, -0.015f))) head.Paint(metal).Lathe(8, (0.175f, 0), (0.165f, 0.04f), (0.13f, 0.11f), (0.03f, 0.165f));
        using (head.At(new(0, 0.02f, -0.1f))) head.Frustum(0.3f, 0.1f, 0.3f, 0.13f, 0.2f);
        using (head.At(new(0, 0.23f, 0.145f), new(-14, 0, 0))) head.Paint("#C8A150").Frustum(0.09f, 0.02f, 0.02f, 0.02f, 0.11f);
        // Begins at 0.36, just inside the dome, whose top is at 0.21 + 0.165 = 0.375, so no gap
        // shows below the plume. The strip behind it uses the same colour.
        using (head.At(new(0, 0.36f, -0.02f))) head.Paint(plume).Lathe(5, (0.015f, 0), (0.05f, 0.08f), (0.035f, 0.18f), (0, 0.27f));
        using (head.At(new(0, 0.3f, -0.14f), new(-50, 0, 0))) head.Frustum(0.07f, 0.05f, 0.02f, 0.02f, 0.24f);
    }

    /// <summary>The black cap of an official: a high front with ridges, and two ears behind.</summary>
    public static void Official(MeshBuilder head, string hair = Black)
    {
        head.Cap(hair);
        using (head.At(new(0, 0.22f, 0))) head.Paint("#1E1A1C").Frustum(0.27f, 0.27f, 0.25f, 0.22f, 0.09f);
        using (head.At(new(0, 0.33f, 0.02f))) head.Frustum(0.22f, 0.12f, 0.18f, 0.05f, 0.16f);
        foreach (var (side, _) in CharacterRig.Sides)
            using (head.At(new(side * 0.12f, 0.32f, -0.08f))) head.Box(0.03f, 0.14f, 0.05f);
        // The cast is needed because a collection expression has no type of its own for foreach to
        // use.
        foreach (float x in (float[])[-0.05f, 0, 0.05f])
            using (head.At(new(x, 0.33f, 0.075f))) head.Paint("#C9A04C").Box(0.012f, 0.14f, 0.012f);
    }

    public static void StrawHat(MeshBuilder head, string hair = Black)
    {
        head.Cap(hair);
        // A cone in two slopes: flat from the brim at 0.33 to 0.15, then steeper up to the point
        // at radius 0.
        using (head.At(new(0, 0.22f, -0.01f))) head.Paint("#D8B56A").Lathe(10, (0.33f, 0), (0.15f, 0.1f), (0, 0.2f));
    }

    /// <summary>A cloth around the hair.</summary>
    public static void Kerchief(MeshBuilder head, string cloth)
    {
        head.Cap();
        using (head.At(new(0, 0.2f, -0.02f))) head.Paint(cloth).Lathe(7, (0.155f, 0), (0.15f, 0.08f), (0.09f, 0.15f));
        // This knot and the hanging end below keep the colour of the cloth.
        using (head.At(new(0, 0.3f, -0.07f))) head.Sphere(6, 0.05f, 3);
        using (head.At(new(0, 0.06f, -0.17f), new(10, 0, 0))) head.Box(0.07f, 0.18f, 0.012f);
    }

    /// <summary>A band around the forehead, tied behind.</summary>
    public static void Headband(MeshBuilder head, string cloth)
    {
        head.Cap();
        // The radius drops from 0.17 to 0.15 within the last 0.005 of height, which closes the
        // upper edge towards the hair.
        using (head.At(new(0, 0.215f, -0.02f))) head.Paint(cloth).Lathe(7, (0.17f, 0), (0.17f, 0.04f), (0.15f, 0.045f));
        using (head.At(new(0, 0.06f, -0.18f), new(10, 0, 0))) head.Box(0.07f, 0.16f, 0.012f);
    }

    /// <summary>A cloth cap with a wide brim of fur.</summary>
    public static void FurHat(MeshBuilder head, string fur, string cloth)
    {
        head.Cap();
        using (head.At(new(0, 0.25f, -0.02f))) head.Paint(cloth).Lathe(7, (0.15f, 0), (0.11f, 0.1f), (0, 0.19f));
        // The fur comes after the cloth because the ear flaps in the loop set no colour and take
        // the last one.
        using (head.At(new(0, 0.185f, -0.02f))) head.Paint(fur).Lathe(8, (0.165f, 0), (0.2f, 0.035f), (0.18f, 0.085f), (0.13f, 0.09f));
        foreach (var (side, _) in CharacterRig.Sides)
            using (head.At(new(side * 0.155f, 0.02f, -0.03f))) head.Frustum(0.04f, 0.09f, 0.05f, 0.13f, 0.2f);
    }

    /// <summary>The high cap of a scholar, with bands down the back.</summary>
    public static void Scholar(MeshBuilder head, string cloth, string hair = Black)
    {
        head.Cap(hair);
        using (head.At(new(0, 0.23f, -0.02f))) head.Paint(cloth).Frustum(0.24f, 0.24f, 0.27f, 0.16f, 0.17f, new(0, -0.03f));
        foreach (var (side, _) in CharacterRig.Sides)
            using (head.At(new(side * 0.06f, -0.06f, -0.17f), new(8, 0, 0))) head.Box(0.04f, 0.34f, 0.01f);
    }
}
