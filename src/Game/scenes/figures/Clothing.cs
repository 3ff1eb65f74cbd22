namespace Banners;

/// <summary>
/// A character's clothing. Long robes cover the legs down to the boots. Hidden polygons are omitted, since a town holds a hundred characters.
/// </summary>
public sealed record Clothing(string Cloth, string Trim, string Sash)
{
    public string Boots { get; init; } = "#2A2322";
    public bool IsLong { get; init; }

    /// <summary>Plates on chest, shoulders and hips, in this colour.</summary>
    public string? Armour { get; init; }

    /// <summary>An apron, for those who work with their hands.</summary>
    public string? Apron { get; init; }
    public float Width { get; init; } = 1;

    /// <summary>Adds the dressed body to a model as one of its sections.</summary>
    public void Build(ModelBuilder figure, string section)
    {
        BuildSkirt(figure[section, "hips"], IsLong ? figure[section, "hem"] : null);
        BuildChest(figure[section, "chest"]);
        foreach (var (side, name) in CharacterRig.Sides)
        {
            BuildSleeve(figure[section, $"arm.{name}"], figure[section, $"elbow.{name}"], side);
            // Legs that come out of the robe, on horseback or in a run, look like its folds. Narrow at the top, or they poke through the hip.
            var thigh = figure[section, $"leg.{name}"].Paint(Cloth);
            using (thigh.At(new(0, -0.4f, 0))) thigh.Tube(0.15f, 0.16f, 0.12f, 0.15f, 0.42f);
            var shin = figure[section, $"{(IsLong ? "shin" : "knee")}.{name}"].Paint(IsLong ? Cloth : Boots);
            using (shin.At(new(0, -0.36f, 0))) shin.Frustum(0.12f, 0.14f, 0.15f, 0.16f, 0.36f);
            using (shin.At(new(0, -0.42f, 0.05f))) shin.Paint(Boots).Frustum(0.13f, 0.27f, 0.11f, 0.15f, 0.1f);
        }
    }

    void BuildSleeve(MeshBuilder sleeve, MeshBuilder cuff, int side)
    {
        sleeve.Paint(Cloth);
        using (sleeve.At(new(0, -0.28f, 0))) sleeve.Frustum(0.15f, 0.16f, 0.15f * Width, 0.17f, 0.28f);
        sleeve.Frustum(0.15f * Width, 0.17f, 0.09f * Width, 0.1f, 0.035f);
        if (Armour is { } plate)
            using (sleeve.At(new(side * 0.02f, -0.1f, 0), new(0, 0, side * -10))) sleeve.Paint(plate).Frustum(0.2f, 0.24f, 0.12f, 0.18f, 0.15f);
        float wide = IsLong ? 0.2f : 0.12f, deep = IsLong ? 0.28f : 0.16f;
        using (cuff.At(new(0, -0.18f, 0))) cuff.Paint(Cloth).Frustum(wide, deep, 0.13f, 0.14f, 0.2f);
        using (cuff.At(new(0, -0.22f, 0))) cuff.Paint(Trim).Tube(wide + 0.01f, deep + 0.01f, wide, deep, 0.045f);
        using (cuff.At(new(0, -0.3f, 0))) cuff.Paint(CharacterRig.Skin).Box(0.07f, 0.09f, 0.09f);
    }

    /// <param name="below">For the part of a long robe below the knees, which a rider pulls up.</param>
    void BuildSkirt(MeshBuilder hips, MeshBuilder? below)
    {
        const float knees = -0.42f, waist = 0.14f;
        float hem = IsLong ? -0.74f : knees;
        var (wide, deep) = IsLong ? (0.52f, 0.46f) : (0.48f, 0.4f);
        float share = (knees - hem) / (waist - hem);
        float wideAtKnees = float.Lerp(wide, 0.33f * Width, share), deepAtKnees = float.Lerp(deep, 0.24f, share);
        using (hips.At(new(0, knees, 0))) hips.Paint(Cloth).Tube(wideAtKnees, deepAtKnees, 0.33f * Width, 0.24f, waist - knees);
        if (below is { }) using (below.At(new(0, hem, 0))) below.Paint(Cloth).Tube(wide, deep, wideAtKnees, deepAtKnees, knees - hem);
        var edge = below ?? hips;
        using (edge.At(new(0, hem - 0.01f, 0))) edge.Paint(Trim).Tube(wide + 0.02f, deep + 0.02f, wide - 0.01f, deep - 0.01f, 0.06f);
        using (hips.At(new(0, 0.07f, 0))) hips.Paint(Sash).Tube(0.36f * Width, 0.28f, 0.36f * Width, 0.28f, 0.09f);
        float end = hem * 0.5f, front = IsLong ? 0.21f : 0.195f;
        hips.Add(new(0.03f, end, front), new(0.09f, end, front), new(0.09f, 0.08f, 0.145f), new(0.03f, 0.08f, 0.145f));
        if (Apron is { } apron)
            hips.Paint(apron).Add(new(-0.15f, -0.34f, 0.2f), new(0.15f, -0.34f, 0.2f), new(0.13f, 0.08f, 0.142f), new(-0.13f, 0.08f, 0.142f));
        if (Armour is { } plate)
            foreach (var (side, _) in CharacterRig.Sides)
                using (hips.At(new(side * 0.2f, -0.24f, 0), new(0, 0, side * 12))) hips.Paint(plate).Box(0.04f, 0.32f, 0.3f);
    }

    void BuildChest(MeshBuilder chest)
    {
        // It reaches below the sash, or a runner who leans forward shows a gap at the back.
        using (chest.At(new(0, -0.07f, 0))) chest.Paint(Cloth).Tube(0.31f * Width, 0.23f, 0.44f * Width, 0.26f, 0.41f);
        using (chest.At(new(0, 0.34f, 0))) chest.Frustum(0.44f * Width, 0.26f, 0.16f, 0.15f, 0.06f);
        if (Armour is { } plate)
        {
            using (chest.At(new(0, 0.02f, 0.01f))) chest.Paint(plate).Frustum(0.34f * Width, 0.27f, 0.4f * Width, 0.29f, 0.25f);
            using (chest.At(new(0, 0.13f, 0.145f))) chest.Paint(Sash).Lathe(6, (0, 0), (0.05f, 0.03f), (0, 0.06f));
        }
        // The collar, left over right.
        chest.Paint(Trim).Add(new(-0.03f, 0.12f, 0.127f), new(0.02f, 0.12f, 0.127f), new(-0.05f, 0.37f, 0.136f), new(-0.1f, 0.37f, 0.136f));
        chest.Add(new(-0.05f, 0.05f, 0.128f), new(0, 0.05f, 0.128f), new(0.1f, 0.37f, 0.139f), new(0.05f, 0.37f, 0.139f));
    }
}
