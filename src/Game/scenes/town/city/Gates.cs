/*
 * Models the city's fortifications, an arch of honour and a stone lion out of painted boxes and a
 * few other solids. Each method appends to the builder it is given, around the origin and with the
 * front towards -z, and borrows colours, windows, roofs and lanterns from Houses. A paint stays in
 * force until the next one, so the order of the calls decides the colours.
 */
namespace Banners;

/// <summary>Walls and gates.</summary>
public static class Gates
{
    const string Brick = "#8C857A", Edge = "#A39B8D";

    /// <summary>The tower over the city's gate; its arch is closed by two leaves with golden studs.</summary>
    public static void Tower(MeshBuilder b)
    {
        // The blocks are 5.8 wide around 4.9, so their inner faces are at 2 and leave a passage 4
        // wide, which the door slab below fills.
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) b.Paint(Brick).Box(side * 4.9f, 0, 0, 5.8f, 6.6f, 6);
        b.Box(0, 4.3f, 0, 4.2f, 2.3f, 6).Paint(Edge).Box(0, 6.5f, 0, 16, 0.35f, 6.4f);
        for (int i = 0; i < 12; i++) b.Paint(Brick).Box(-7.5f + i * 1.364f, 6.8f, -2.9f, 0.85f, 0.7f, 0.4f);
        b.Paint("#5E1E19").Box(0, 0, 1.2f, 4, 4.4f, 0.3f).Paint(Houses.Gold);
        // Six columns 0.62 apart run from -1.55 to 1.55, which leaves the middle free for the dark
        // strip.
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 6; i++) b.Box(-1.55f + i * 0.62f, 0.8f + row * 0.85f, 1.02f, 0.15f, 0.15f, 0.12f);
        // The door is a single slab; this thin strip in front of it makes it look like two leaves.
        b.Paint("#2A1B17").Box(0, 0, 1.02f, 0.06f, 4.3f, 0.1f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            b.Paint(Houses.Wood).Box(side * 3.1f, 3.9f, -3.3f, 0.1f, 0.1f, 0.8f);
            Houses.Lantern(b, side * 3.1f, 3.1f, -3.6f);
            b.Paint("#8E2F26").Box(side * 5.6f, 1.5f, -3.06f, 1.5f, 4.2f, 0.08f).Paint(Houses.Gold).Box(side * 5.6f, 5.7f, -3.08f, 1.8f, 0.12f, 0.14f)
                .Box(side * 5.6f, 2, -3.08f, 1.1f, 0.08f, 0.06f).Box(side * 5.6f, 5.2f, -3.08f, 1.1f, 0.08f, 0.06f);
            using (b.At(new(side * 5.6f, 3.7f, -3.1f), new(0, 0, 45))) b.Box(0.5f, 0.5f, 0.05f);
        }
        // The golden box is larger but lies 0.05 further back, so only a rim of it shows around
        // the blue board. The arch frames its board in the same way.
        b.Paint("#2F4B6E").Box(0, 4.75f, -3.1f, 3.4f, 1.1f, 0.16f).Paint(Houses.Gold).Box(0, 4.68f, -3.08f, 3.7f, 1.26f, 0.1f);
        b.Paint(Houses.Wall).Box(0, 6.85f, 0.3f, 10.5f, 3, 3.6f);
        for (int i = 0; i < 7; i++) b.Paint(Houses.Pillar).Box(-5.7f + i * 1.9f, 6.85f, -2, 0.26f, 3.1f, 0.26f);
        for (int i = -2; i <= 2; i++) b.Window(i * 1.95f, 7.6f, -1.52f, 1.35f, 1.5f);
        b.Paint(Houses.Beam).Box(0, 9.85f, 0, 12.4f, 0.3f, 5);
        b.Top(10.1f, 15.5f, 8, 1.5f, 2.6f);
        // The upper storey starts at 11, below the ridge of the lower roof at 10.1 + 1.5 = 11.6,
        // so no gap opens between them.
        b.Paint(Houses.Wall).Box(0, 11, 0.1f, 7.4f, 1.9f, 2.6f);
        for (int i = -1; i <= 1; i++) b.Window(i * 2.1f, 11.5f, -1.22f, 1.5f, 0.9f);
        b.Top(12.8f, 11.5f, 6, 2.2f, 1.9f);
    }

    /// <summary>Ten steps of city wall.</summary>
    public static void Wall(MeshBuilder b)
    {
        b.Paint(Brick).Frustum(10, 3.6f, 10, 3, 4.9f).Paint(Edge).Box(0, 4.9f, 0, 10, 0.3f, 3.3f);
        // Seven merlons 1.43 apart take up 10.01, about the length of the piece, so the rhythm
        // carries on when walls are placed ten apart.
        for (int i = 0; i < 7; i++) b.Paint(Brick).Box(-4.3f + i * 1.43f, 5.2f, -1.45f, 0.85f, 0.65f, 0.4f);
        // The remainder scatters the stones over the face without a random source: i = 3 gives 5.1
        // % 3.6 = 1.5, and so a height of 2.2.
        for (int i = 0; i < 6; i++) b.Paint("#7F786D").Box(-4 + i * 1.7f, 0.7f + i * 1.7f % 3.6f, -1.72f, 1.2f, 0.28f, 0.2f);
    }

    /// <summary>An arch of honour over the street.</summary>
    public static void Arch(MeshBuilder b)
    {
        foreach (float x in (ReadOnlySpan<float>)[-5.4f, -3, 3, 5.4f])
        {
            // Inner posts end at 0.7 + 5.2 = 5.9, where the upper beam starts; outer ones end at
            // 4.2, inside the lower side roofs.
            bool isInner = Math.Abs(x) < 4;
            b.Paint(Houses.Stone).Box(x, 0, 0, 0.9f, 0.7f, 1.1f).Paint(Houses.Pillar).Box(x, 0.7f, 0, 0.46f, isInner ? 5.2f : 3.5f, 0.46f);
        }
        b.Paint(Houses.Beam).Box(0, 4.6f, 0, 6.6f, 0.42f, 0.4f).Paint("#2F4B6E").Box(0, 5.05f, 0, 2.6f, 0.85f, 0.3f)
            .Paint(Houses.Gold).Box(0, 5, 0.02f, 2.9f, 0.95f, 0.2f);
        b.Paint(Houses.Beam).Box(0, 5.9f, 0, 7, 0.3f, 0.6f);
        b.Top(6.15f, 8.6f, 2.6f, 1.1f, 0.8f);
        // Top has no x of its own and builds around the middle, so the origin is moved to each
        // side bay first.
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            using (b.At(new(side * 4.4f, 0, 0)))
            {
                b.Paint(Houses.Beam).Box(0, 3.5f, 0, 2.6f, 0.36f, 0.36f).Paint(Houses.Gold).Box(0, 3.86f, 0, 2.2f, 0.1f, 0.3f);
                b.Top(4.1f, 3.7f, 2.1f, 0.8f, 0.5f);
                Houses.Lantern(b, 0, 2.75f, 0);
            }
    }

    /// <summary>A lion of stone, to the right of a door.</summary>
    public static void Lion(MeshBuilder b)
    {
        // The plinth ends at 0.75, where body and legs begin. The last paint here colours the rest
        // of the lion.
        b.Paint(Houses.Stone).Box(0, 0, 0, 1, 0.75f, 1.3f).Paint("#CFC9BC");
        using (b.At(new(0, 0.75f, 0.15f))) b.Frustum(0.7f, 0.9f, 0.5f, 0.45f, 0.85f, new(0, -0.12f));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) b.Box(side * 0.2f, 0.75f, -0.42f, 0.2f, 0.65f, 0.22f);
        using (b.At(new(0, 1.35f, -0.2f))) b.Sphere(7, 0.42f, 3).Box(0, 0.22f, -0.42f, 0.36f, 0.3f, 0.2f);
    }
}
