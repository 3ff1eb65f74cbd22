/*
 * Builds a character's clothes as coloured solids hung on the joints of a ModelBuilder. Sew is the
 * way in: it hands the hips to SewSkirt and the chest to SewChest, then makes sleeves, hands, legs
 * and boots for both sides itself. All pieces go into the section that the caller names. A painted
 * colour stays on a joint's builder until the next Paint, so the order of the pieces decides their
 * colours.
 */
namespace Banners;

/// <summary>How a body is dressed. Long robes hide the legs down to the boots.</summary>
public sealed record Dress(string Cloth, string Trim, string Sash)
{
    public string Trousers { get; init; } = "#3B322C";
    public string Boots { get; init; } = "#2A2322";
    public bool IsLong { get; init; }

    /// <summary>Plates on chest, shoulders and hips, in this colour.</summary>
    public string? Armour { get; init; }

    /// <summary>An apron, for those who work with their hands.</summary>
    public string? Apron { get; init; }
    /// <summary>
    /// Scales the width of torso, belt, skirt top and upper sleeves, but not depths, hem, cuffs or
    /// legs. At 1.2 the shoulders grow from 0.44 to 0.528 while the hem stays as it was.
    /// </summary>
    public float Width { get; init; } = 1;

    /// <summary>Adds the dressed body to a figure as one of its sections.</summary>
    public void Sew(ModelBuilder figure, string section)
    {
        SewSkirt(figure[section, "hips"]);
        SewChest(figure[section, "chest"]);
        foreach (var (side, name) in Physique.Sides)
        {
            var sleeve = figure[section, $"arm.{name}"].Paint(Cloth);
            using (sleeve.At(new(0, -0.28f, 0))) sleeve.Frustum(0.15f, 0.16f, 0.15f * Width, 0.17f, 0.32f);
            if (Armour is { } plate)
                using (sleeve.At(new(side * 0.02f, -0.1f, 0), new(0, 0, side * -10))) sleeve.Paint(plate).Frustum(0.2f, 0.24f, 0.12f, 0.18f, 0.15f);
            var cuff = figure[section, $"elbow.{name}"].Paint(Cloth);
            float wide = IsLong ? 0.23f : 0.13f;
            using (cuff.At(new(0, -0.22f, 0))) cuff.Frustum(wide * 0.8f, wide * 1.2f, 0.13f, 0.14f, 0.24f).Paint(Trim).Box(wide * 0.85f, 0.04f, wide * 1.25f);
            using (cuff.At(new(0, -0.3f, 0))) cuff.Paint(Physique.Skin).Box(0.07f, 0.09f, 0.09f);
            // A long robe covers the thighs, so they are left out and Trousers has no effect.
            // Shins and boots are made either way.
            if (!IsLong)
            {
                var thigh = figure[section, $"leg.{name}"];
                using (thigh.At(new(0, -0.4f, 0))) thigh.Paint(Trousers).Frustum(0.14f, 0.15f, 0.18f, 0.2f, 0.42f);
            }
            var shin = figure[section, $"knee.{name}"];
            using (shin.At(new(0, -0.42f, 0))) shin.Paint(Boots).Frustum(0.12f, 0.14f, 0.15f, 0.16f, 0.42f);
            using (shin.At(new(0, -0.42f, 0.05f))) shin.Frustum(0.13f, 0.27f, 0.11f, 0.15f, 0.1f);
        }
    }

    void SewSkirt(MeshBuilder hips)
    {
        float hem = IsLong ? -0.74f : -0.42f;
        // The height cancels the offset, so the skirt reaches from the hem to 0.14 above the
        // joint: 0.88 for a long robe, 0.56 for a short one. Another hem length leaves the waist
        // in place.
        using (hips.At(new(0, hem, 0))) hips.Paint(Cloth).Frustum(IsLong ? 0.52f : 0.48f, IsLong ? 0.46f : 0.4f, 0.33f * Width, 0.24f, 0.14f - hem);
        using (hips.At(new(0, hem - 0.01f, 0))) hips.Paint(Trim).Frustum(IsLong ? 0.54f : 0.5f, IsLong ? 0.48f : 0.42f, IsLong ? 0.52f : 0.47f, IsLong ? 0.46f : 0.39f, 0.06f);
        using (hips.At(new(0, 0.07f, 0))) hips.Paint(Sash).Box(0.36f * Width, 0.09f, 0.28f);
        // Hangs from the belt in the sash colour set above; its height is chosen so that the top
        // meets the belt's lower edge at 0.07 for both lengths.
        using (hips.At(new(0.06f, hem * 0.5f, IsLong ? 0.195f : 0.18f), new(-8, 0, 0))) hips.Box(0.06f, 0.07f - hem * 0.5f, 0.02f);
        if (Apron is { } apron)
            using (hips.At(new(0, -0.32f, 0.185f), new(-12, 0, 0))) hips.Paint(apron).Box(0.28f, 0.4f, 0.02f);
        if (Armour is { } plate)
            foreach (var (side, _) in Physique.Sides)
                using (hips.At(new(side * 0.2f, -0.24f, 0), new(0, 0, side * 12))) hips.Paint(plate).Box(0.04f, 0.32f, 0.3f);
    }

    void SewChest(MeshBuilder chest)
    {
        chest.Paint(Cloth).Frustum(0.33f * Width, 0.24f, 0.44f * Width, 0.26f, 0.34f);
        // Starts with the size at which the torso ends, so no step shows at the shoulders.
        using (chest.At(new(0, 0.34f, 0))) chest.Frustum(0.44f * Width, 0.26f, 0.16f, 0.15f, 0.06f);
        chest.Paint(Trim); // the collar, left over right
        using (chest.At(new(0.045f, 0.1f, 0.127f), new(-3, 0, 22))) chest.Box(0.045f, 0.3f, 0.02f);
        using (chest.At(new(-0.045f, 0.18f, 0.127f), new(-3, 0, -22))) chest.Box(0.045f, 0.22f, 0.016f);
        if (Armour is not { } plate) return;
        using (chest.At(new(0, 0.02f, 0.01f))) chest.Paint(plate).Frustum(0.34f * Width, 0.27f, 0.4f * Width, 0.29f, 0.25f);
        using (chest.At(new(0, 0.13f, 0.145f))) chest.Paint(Sash).Lathe(6, (0, 0), (0.05f, 0.03f), (0, 0.06f));
    }
}
