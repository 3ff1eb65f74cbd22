/*
 * Adds saddlebags, markings, armour or ornaments to a horse that Mounts.Horse has already
 * modelled. The public methods are passed there as its dress action and run before the model is
 * built. They draw on the joints "body", "neck" and "head" of the section "horse", so those names
 * and the horse's proportions must agree with Mounts. Tassels, Barding and Regalia share Skirt,
 * and two of them also use Collar and Plume.
 */
namespace Banners;

/// <summary>Accessories that give each horse a distinct silhouette, recognisable across the town.</summary>
static class HorseTack
{
    const string Gold = "#D9B04C";

    /// <summary>A traveller's bags and bedroll.</summary>
    public static void Packs(ModelBuilder horse)
    {
        var body = horse["horse", "body"];
        foreach (var (side, _) in CharacterRig.Sides)
        {
            using (body.At(new(side * 0.3f, -0.1f, -0.44f))) body.Paint("#6B4429").Box(0.14f, 0.26f, 0.26f);
            using (body.At(new(side * 0.31f, 0.09f, -0.44f))) body.Paint("#8A5E38").Box(0.16f, 0.09f, 0.28f);
        }
        // The roll of 90 degrees lays the lathe's axis across the horse. It starts at x = 0.3 and
        // is 0.6 long, so it ends at -0.3 and lies centred behind the saddle.
        using (body.At(new(0.3f, 0.35f, -0.44f), new(0, 0, 90))) body.Paint("#D8C8A0").Lathe(7, (0.01f, 0), (0.09f, 0.01f), (0.09f, 0.59f), (0.01f, 0.6f));
    }

    /// <summary>Pale spots on the flanks, and a blaze.</summary>
    public static void Dapples(ModelBuilder horse)
    {
        var body = horse["horse", "body"].Paint("#A9ABB2");
        // Both flanks get the same spots. Turning each box by 45 degrees makes it a diamond when
        // seen from the side.
        foreach (var (side, _) in CharacterRig.Sides)
            foreach (var (y, z) in (ReadOnlySpan<(float, float)>)[(0.02f, -0.52f), (-0.07f, -0.42f), (0.04f, -0.37f), (-0.05f, -0.25f), (-0.03f, 0.3f)])
                using (body.At(new(side * 0.26f, y, z), new(45, 0, 0))) body.Box(0.05f, 0.06f, 0.06f);
        // The same colour as the mark that Figures gives to the black horse, so a change belongs
        // in both places.
        var head = horse["horse", "head"].Paint("#E9E4D8");
        using (head.At(new(0, -0.04f, -0.115f), new(6, 0, 0))) head.Box(0.06f, 0.36f, 0.02f);
    }

    /// <summary>A long saddlecloth and silk tassels.</summary>
    public static void Tassels(ModelBuilder horse)
    {
        Skirt(horse, "#6B3E78", Gold, 0.6f);
        Collar(horse, "#6B3E78", "#9A5FB0");
        Plume(horse, "#9A5FB0", 0.2f);
    }

    /// <summary>Steel from the head to the croup.</summary>
    public static void Barding(ModelBuilder horse)
    {
        const string steel = "#B4BDC6", edge = "#2F4B6E";
        Skirt(horse, steel, edge, 1.2f);
        var neck = horse["horse", "neck"];
        // Plates start 0.13 apart and are 0.12 high, which leaves a thin gap between them. They
        // narrow from 0.29 to 0.224 as the neck tapers upwards, and every second one is darker.
        for (int plate = 0; plate < 4; plate++)
            using (neck.At(new(0, 0.08f + plate * 0.13f, -0.01f)))
                neck.Paint(plate % 2 == 0 ? steel : "#8E98A4").Box(0.29f - plate * 0.022f, 0.12f, 0.39f - plate * 0.03f);
        var head = horse["horse", "head"].Paint(steel);
        using (head.At(new(0, -0.08f, -0.11f), new(6, 0, 0))) head.Frustum(0.16f, 0.05f, 0.1f, 0.04f, 0.38f);
        using (head.At(new(0, 0.02f, -0.12f), new(-80, 0, 0))) head.Frustum(0.05f, 0.05f, 0.005f, 0.005f, 0.24f);
    }

    /// <summary>A mane like flames, gold and a tall plume.</summary>
    public static void Regalia(ModelBuilder horse)
    {
        Skirt(horse, "#2B211A", Gold, 0.6f);
        Collar(horse, Gold, "#F07A28");
        Plume(horse, "#F2B93B", 0.4f);
        var neck = horse["horse", "neck"];
        // Five spikes along the mane, from 0.08 to 0.56 up the neck, tilted to point away from its
        // back edge.
        for (int flame = 0; flame < 5; flame++)
            using (neck.At(new(0, 0.08f + flame * 0.12f, -0.18f), new(-95, 0, 0)))
                neck.Paint(flame % 2 == 0 ? "#F07A28" : "#F2B93B").Frustum(0.07f, 0.14f, 0.01f, 0.01f, 0.26f);
    }

    static void Skirt(ModelBuilder horse, string cloth, string hem, float length)
    {
        var body = horse["horse", "body"];
        foreach (var (side, _) in CharacterRig.Sides)
        {
            using (body.At(new(side * 0.29f, -0.2f, 0))) body.Paint(cloth).Box(0.03f, 0.36f, length);
            // Slightly thicker and longer than the cloth, so the hem stands out from it on the
            // outside and at both ends.
            using (body.At(new(side * 0.295f, -0.24f, 0))) body.Paint(hem).Box(0.04f, 0.06f, length + 0.02f);
        }
    }

    static void Collar(ModelBuilder horse, string strap, string tassel)
    {
        var neck = horse["horse", "neck"];
        using (neck.At(new(0, 0.16f, 0))) neck.Paint(strap).Box(0.27f, 0.06f, 0.36f);
        // The tilt of -38 undoes the neck joint's 38 in Mounts.Horse, so the tassel hangs straight
        // down.
        using (neck.At(new(0, 0.04f, 0.34f), new(-38, 0, 0))) neck.Paint(tassel).Frustum(0.11f, 0.11f, 0.03f, 0.03f, 0.22f);
    }

    static void Plume(ModelBuilder horse, string color, float height)
    {
        var head = horse["horse", "head"].Paint(color);
        // Widest at 60 percent of its height: at 0.12 for a plume of 0.2, at 0.24 for one of 0.4.
        using (head.At(new(0, -0.04f, -0.11f), new(-105, 0, 0))) head.Lathe(6, (0.015f, 0), (0.06f, height * 0.6f), (0.01f, height));
    }
}
