/*
 * Builds low-poly street furniture by appending coloured shapes to the MeshBuilder that the caller
 * passes in; nothing is placed in the world or given collision here. Each method works around its
 * own origin with the ground at y 0, so the caller chooses position, turn and scale. Paint sets
 * the colour for the shapes after it until the next Paint, even across statements, so moving a
 * line can recolour what follows. A using on b.At limits an offset, rotation or scale to the
 * shapes inside it. The y given to Box is its underside, which is how parts are stacked.
 */
namespace Banners;

/// <summary>Street and market props.</summary>
public static class StreetProps
{
    /// <summary>
    /// One colour per basket in Stall, whose loop runs to five; a higher count there needs more
    /// entries here or the index goes out of range.
    /// </summary>
    static readonly string[] fruit_ = ["#D9703A", "#C23B32", "#7C9A55", "#E2B04A", "#8A5A8C"];

    /// <summary>A stall with an awning in two colours and its goods.</summary>
    public static void Stall(MeshBuilder b, string cloth)
    {
        b.Paint(Houses.Wood);
        // The awning slopes, so the posts differ: the cloth is about 2.21 high over the front pair
        // at z -0.8 and 2.68 over the rear pair at z 0.9, and posts of 2.1 and 2.6 end just
        // beneath it.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-1.5f, -0.8f), (1.5f, -0.8f), (-1.5f, 0.9f), (1.5f, 0.9f)])
            b.Box(x, 0, z, 0.1f, z < 0 ? 2.1f : 2.6f, 0.1f);
        b.Paint("#8A6440").Box(0, 0, 0, 3, 0.85f, 1.1f).Paint("#A57C50").Box(0, 0.85f, 0, 3.2f, 0.08f, 1.3f);
        // Eight strips of 0.44 cover x -1.76 to 1.76, alternating the given cloth with cream. The
        // first sheet of a strip is the slope, the second its hanging front edge, which keeps the
        // same paint and shares the points at y 2.06 so that no gap opens.
        for (int i = 0; i < 8; i++)
        {
            float left = -1.76f + i * 0.44f;
            b.Paint(i % 2 == 0 ? cloth : "#F1E4C8")
                .Sheet(new(left, 2.06f, -1.35f), new(left, 2.72f, 1.05f), new(left + 0.44f, 2.72f, 1.05f), new(left + 0.44f, 2.06f, -1.35f));
            b.Sheet(new(left, 1.82f, -1.37f), new(left, 2.06f, -1.35f), new(left + 0.44f, 2.06f, -1.35f), new(left + 0.44f, 1.82f, -1.37f));
        }
        for (int i = 0; i < 5; i++)
        {
            // 0.93 is the top of the counter, 0.85 + 0.08. The fruit starts at 0.12, just below
            // the basket's rim at 0.13, so the two overlap.
            using (b.At(new(-1.2f + i * 0.6f, 0.93f, -0.15f)))
                b.Paint("#C79A5C").Cylinder(7, 0.2f, 0.13f, 0.26f).Paint(fruit_[i]).Lathe(7, (0.23f, 0.12f), (0.12f, 0.26f), (0, 0.3f));
        }
    }

    /// <summary>A forge with its fire, an anvil and some blades.</summary>
    public static void Forge(MeshBuilder b)
    {
        b.Paint("#7A6F63").Frustum(1.7f, 1.4f, 1.4f, 1.1f, 1).Paint("#FF8A3C", true).Box(0, 1, 0, 0.9f, 0.12f, 0.6f);
        b.Paint("#6B6156").Box(0, 1, 0.5f, 1.5f, 1.3f, 0.25f);
        // There is no Paint here: hood and chimney keep the colour of the back wall. The hood
        // starts at 2.1, inside the wall that ends at 2.3, and the chimney reaches 4.5.
        using (b.At(new(0, 2.1f, 0.3f))) b.Frustum(1.7f, 1.2f, 0.6f, 0.5f, 0.8f).Box(0, 0.8f, 0, 0.55f, 1.6f, 0.5f);
        using (b.At(new(-1.7f, 0, -0.4f)))
            b.Paint(Houses.Wood).Cylinder(7, 0.32f, 0.5f).Paint("#4B4F55").Box(0, 0.5f, 0, 0.3f, 0.16f, 0.3f).Box(0, 0.66f, 0, 0.75f, 0.18f, 0.3f);
        b.Paint(Houses.Wood).Box(1.9f, 0, 0, 1.3f, 0.1f, 0.3f).Box(1.9f, 1.1f, 0.1f, 1.4f, 0.08f, 0.1f);
        // Four blades at x 1.4, 1.73, 2.06 and 2.39, centred on the rack at 1.9. Each grip starts
        // at 1.4, slightly inside the blade that ends at 1.45.
        for (int i = 0; i < 4; i++)
            b.Paint("#BFC4C8").Box(1.4f + i * 0.33f, 0.2f, 0, 0.07f, 1.25f, 0.03f).Paint("#5A1F1A").Box(1.4f + i * 0.33f, 1.4f, 0, 0.06f, 0.25f, 0.05f);
    }

    public static void Cart(MeshBuilder b)
    {
        b.Paint("#8A6440").Box(0, 0.75f, 0, 2.8f, 0.12f, 1.5f).Box(0, 0.87f, 0.7f, 2.8f, 0.4f, 0.08f).Box(0, 0.87f, -0.7f, 2.8f, 0.4f, 0.08f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // A cylinder stands along y, so a quarter turn about x lays it along z. The sign of
            // side points it outwards on both sides, which makes the longer hub show on the outer
            // face. The radius equals the axle height of 0.7, so the wheels just touch the ground.
            using (b.At(new(0, 0.7f, side * 0.85f), new(side * 90, 0, 0)))
                b.Paint(Houses.Wood).Cylinder(10, 0.7f, 0.1f).Paint("#C79A5C").Cylinder(6, 0.18f, 0.16f);
            b.Paint(Houses.Wood).Box(2.2f, 0.75f, side * 0.5f, 1.8f, 0.09f, 0.09f);
        }
        // The load stands at 0.87, the top of the cart's bed: 0.75 + 0.12.
        using (b.At(new(-0.7f, 0.87f, 0))) b.Paint("#B08550").Frustum(1, 1.2f, 0.9f, 1.1f, 0.75f).Paint("#6B3E78").Box(0, 0.75f, 0, 1.05f, 0.06f, 1.25f);
        using (b.At(new(0.6f, 0.87f, 0.2f))) b.Paint("#D8C49A").Sphere(7, 0.42f, 3);
        using (b.At(new(0.75f, 0.87f, -0.4f))) b.Paint("#3E7C63").Cylinder(7, 0.24f, 0.6f, 0.2f);
    }

    public static void Jars(MeshBuilder b)
    {
        // One profile serves for the three jars; size scales it through At. Lathe takes pairs of
        // radius and height, and the lid begins at 0.74, below the neck's end at 0.76, to leave no
        // slit.
        foreach (var (x, z, size, tone) in (ReadOnlySpan<(float, float, float, string)>)[(0, 0, 1, "#7A4A32"),
            (0.75f, 0.15f, 0.8f, "#8A5A3C"), (0.35f, -0.55f, 0.7f, "#5F7A78")])
            using (b.At(new(x, 0, z), default, size))
                b.Paint(tone).Lathe(8, (0.2f, 0), (0.38f, 0.35f), (0.3f, 0.65f), (0.19f, 0.76f)).Paint("#A5342B").Lathe(8, (0.22f, 0.74f), (0.2f, 0.86f));
    }

    public static void Hay(MeshBuilder b)
    {
        b.Paint("#D3AE5E").Lathe(9, (1.2f, 0), (1.25f, 0.6f), (0.75f, 1.4f), (0, 1.9f));
        using (b.At(new(1.5f, 0, -0.4f))) b.Paint("#C9A252").Box(0.9f, 0.55f, 0.6f);
    }

    public static void Well(MeshBuilder b)
    {
        // The shaft is a solid cylinder. A dark slab rising 0.03 above its top stands in for the
        // opening, and the wood set last colours the posts and beam below.
        b.Paint(Houses.Stone).Cylinder(8, 0.9f, 0.8f).Paint("#2F3A3C").Box(0, 0.78f, 0, 1, 0.05f, 1).Paint(Houses.Wood);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) b.Box(side * 0.85f, 0, 0, 0.13f, 2.1f, 0.13f);
        b.Box(0, 1.75f, 0, 1.8f, 0.1f, 0.1f).Box(0.1f, 1, 0, 0.03f, 0.8f, 0.03f);
        b.Top(2.1f, 2.6f, 1.7f, 0.6f, 0.2f);
    }

    /// <summary>A slender post with a curved arm, from which the lantern hangs towards +x.</summary>
    public static void LampPost(MeshBuilder b)
    {
        b.Paint(Houses.Stone).Frustum(0.4f, 0.4f, 0.26f, 0.26f, 0.28f).Paint("#3A2620");
        using (b.At(new(0, 0.28f, 0))) b.Cylinder(6, 0.055f, 2.75f, 0.04f).Paint(Houses.Gold).Cylinder(6, 0.08f, 0.08f).Paint("#3A2620");
        // Four short boxes form the arm: x advances by 0.17, a sine lifts the middle, and the tilt
        // goes from -58 to -100 degrees, so the last piece already points downwards. Xinye.Streets
        // relies on the arm's direction and on the lantern's x of 0.6 to place its light.
        for (int i = 0; i < 4; i++)
            using (b.At(new(i * 0.17f, 3 + MathF.Sin(i * 0.8f) * 0.14f, 0), new(0, 0, -58 - i * 14))) b.Box(0.05f, 0.22f, 0.05f);
        Houses.Lantern(b, 0.6f, 2.5f, 0);
    }

    /// <summary>A banner on a high pole.</summary>
    public static void Banner(MeshBuilder b, string cloth)
    {
        b.Paint(Houses.Stone).Box(0, 0, 0, 0.6f, 0.35f, 0.6f).Paint(Houses.Wood).Cylinder(6, 0.07f, 6.2f, 0.05f)
            .Box(0.5f, 5.75f, 0, 1.1f, 0.06f, 0.06f).Paint(Houses.Gold);
        using (b.At(new(0, 6.2f, 0))) b.Lathe(5, (0.06f, 0), (0.12f, 0.12f), (0, 0.4f));
        // Five points give the cloth a notched lower edge: 2.9 at the pole, 3 in the middle and
        // 2.6 at the outer corner. Its top at 5.74 hangs just under the crossbar at 5.75.
        b.Paint(cloth).Sheet(new(0.08f, 2.9f, 0), new(0.08f, 5.74f, 0), new(1, 5.74f, 0), new(1, 2.6f, 0.1f), new(0.54f, 3, 0.08f));
        b.Paint("#F0D9A0").Box(0.54f, 4.5f, 0, 0.5f, 0.5f, 0.03f);
    }

    /// <summary>An open pavilion with six posts.</summary>
    public static void Pavilion(MeshBuilder b)
    {
        b.Paint(Houses.Stone).Cylinder(6, 2.5f, 0.3f);
        // Each turn of 60 degrees adds a post at radius 2 and a small block at the same radius, 30
        // degrees further round, halfway to the next post.
        for (int i = 0; i < 6; i++)
            using (b.At(default, new(0, i * 60 + 30, 0)))
                b.Paint(Houses.Pillar).Box(0, 0.3f, 2, 0.2f, 2.5f, 0.2f).Paint(Houses.Wood).Box(1, 0.7f, 1.73f, 0.1f, 0.1f, 0.1f);
        using (b.At(new(0, 2.75f, 0)))
            b.Paint(Houses.Beam).Cylinder(6, 2.25f, 0.22f).Paint("#56605F").Lathe(6, (2.2f, 0.14f), (3.2f, 0.24f), (1.8f, 0.75f), (0.7f, 1.5f), (0.1f, 2.1f));
        // 4.8 is slightly inside the roof, whose tip is at 2.75 + 2.1 = 4.85, so the ornament
        // doesn't float.
        using (b.At(new(0, 4.8f, 0))) b.Paint(Houses.Gold).Lathe(6, (0.1f, 0), (0.24f, 0.2f), (0, 0.6f));
    }

    /// <summary>A low bridge of planks with a railing, along z.</summary>
    public static void Bridge(MeshBuilder b, float length)
    {
        b.Paint("#A5482F").Box(0, 0, 0, 1.9f, 0.3f, length);
        // Planks of 0.46 at steps of 0.5 leave gaps of 0.04. A length of 7.4 gives 14.8, so 15
        // planks, and the last reaches 0.08 past the end; multiples of 0.5 fit inside. Their tops
        // are at 0.34, which the walkable height in Xinye.WestSide has to match.
        for (int i = 0; i < length / 0.5f; i++) b.Paint(i % 2 == 0 ? "#9A7048" : "#8A6440").Box(0, 0.27f, 0.25f + i * 0.5f - length / 2, 2, 0.07f, 0.46f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            b.Paint(Houses.Pillar).Box(side, 0.95f, 0, 0.1f, 0.1f, length).Box(side, 0.62f, 0, 0.07f, 0.07f, length);
            // Five posts, the outer ones 0.1 in from the ends. The division must be in floats: in
            // integers the middle posts would all fall on the first.
            for (int i = 0; i <= 4; i++) b.Box(side, 0.3f, (i / 4f - 0.5f) * (length - 0.2f), 0.14f, 0.85f, 0.14f);
        }
    }
}
