/*
 * Builds the soldier, hero and flag models in code. Soldiers and heroes get their shape from
 * FigureBuilder and their equipment from Professions, while the flag is put together here from a
 * pole and three jointed strips of cloth. Crowd models come with sprite settings scaled to their
 * height; a hero is returned as a model alone, dressed according to his row in the hero table.
 */
using Banners.MassiveRender;

namespace Banners;

/// <summary>Battle models by their table names.</summary>
static class BattleFigures
{
    const float SoldierSize = 1.8f, HeroSize = 2.7f;

    /// <summary>From any closer, a flag would hide the fight behind it.</summary>
    const float FlagDistance = 45;

    /// <summary>Attackers are blue, defenders red.</summary>
    public static IReadOnlyList<SpriteModelAsset.Color> sides { get; } = [side("#3F74C4"), side("#D0402F")];

    static SpriteModelAsset.Color side(string hex) => new(Color.Hex(hex), Color.Clear);

    /// <summary>The names of all crowd models.</summary>
    public static IReadOnlyList<string> crowds { get; } =
        ["Infantry", "Lancer", "Rider", "Archer", "Saboteur", "Siege", "Elephant", "Trebuchet", "Medic", "Axe", "Cavalry", "Alchemist", "flag_faction"];

    /// <summary>Soldiers are named by profession and gender, such as Lancer_Male; both genders share one model.</summary>
    public static string figureOf(string name) => name.StartsWith("flag", StringComparison.Ordinal) ? name : name.Split('_')[0];

    public static (Model model, SpriteModelAsset settings) soldier(string name)
    {
        if (name == "flag_faction") return (flag(name), settings(7.6f, 34, FlagDistance));
        var figure = new FigureBuilder(name, SoldierSize);
        Professions.equip(figure, name, new Outfit());
        // The figure's height is measured before scaling, so the limit of 2.5 is 4.5 units on the
        // field.
        return (figure.build(without: "dance"), settings(figure.height * SoldierSize, figure.height > 2.5f ? 30 : 22));
    }

    /// <summary>
    /// The sprite settings share one extent of 1.42 heights, of which the radius is half. Dividing
    /// 64 and 32 by it gives taller figures a lower resolution per unit but the same total. At a
    /// height of 2, spriteRes is 64 / 2.84, about 22.5.
    /// </summary>
    static SpriteModelAsset settings(float height, float near, float largest = 0) => new()
    {
        spriteCamPitch = 26, spriteDirNum = 8, spriteRes = 64 / (height * 1.42f), offset = height * 0.6f, radius = height * 0.71f,
        shadowDir = new(0.55f, -1, 0.35f), shadowRes = 32 / (height * 1.42f), colors = sides, spriteDistHigh = near, largestDist = largest,
    };

    /// <summary>A hero looks like his men, but larger, caped and crested.</summary>
    public static Model hero(string name)
    {
        // If heroes share a model, the first one found decides its look. A model without a row
        // becomes a beardless infantryman in the plainest armour.
        var row = GameMgr.inst.g_hero_k.Values.FirstOrDefault(h => h.model == name);
        string profession = row is null ? "Infantry" : GameMgr.inst.g_profession_k[row.prof].soldier_model;
        var figure = new FigureBuilder(name, HeroSize);
        Professions.equip(figure, profession, new Outfit
        {
            isHero = true, hasCape = true, beard = row is { gender: 0 } ? beards_[row.id % beards_.Length] : null,
            armour = (row?.init_rarity ?? 1) switch { >= 5 => "#D8AE52", 4 => "#B9A6D0", 3 => "#9DB6CC", _ => "#A8A39A" }, skin = "#EBC49C",
        });
        if ((row?.init_rarity ?? 0) >= 4) figure.feathers();
        return figure.build();
    }

    /// <summary>
    /// Chosen by hero id, so a hero keeps his beard: id 7 takes entry 2, and id 6 takes entry 1,
    /// which is null and means none.
    /// </summary>
    static readonly string?[] beards_ = ["#2B211A", null, "#4A3526", "#2B211A", "#8E8880"];

    static Model flag(string name)
    {
        var figure = new FigureBuilder(name, 1).joint("pole", null, default);
        figure.on("pole").Paint("#4A3426").Box(0.16f, 9.2f, 0.16f);
        figure.on("pole", up: 9.2f).Paint("#D8AE52").Lathe(5, (0.12f, 0), (0.2f, 0.16f), (0, 0.5f));
        string parent = "pole";
        // Each strip hangs from the one before, so a swing of the first carries the others along.
        // Strips are 1.27 wide but set 1.25 apart, and the small overlap covers the joints. Their
        // depths of 3, 2.8 and 2.6 taper the flag.
        for (int i = 0; i < 3; i++)
        {
            figure.joint($"cloth{i}", parent, i == 0 ? new(0.08f, 9, 0) : new(1.25f, 0, 0));
            float height = 3 - i * 0.2f;
            figure.on($"cloth{i}").Paint("#FFFFFF", true).Sheet(new(0, 0, 0), new(1.27f, -0.05f, 0), new(1.27f, -height + 0.15f, 0), new(0, -height, 0));
            parent = $"cloth{i}";
        }
        var emblem = figure.on("cloth1", -0.2f, -0.45f).Paint("#FFFFFF", true);
        // One emblem lies on each side of the cloth. Reversing the corners makes the second face
        // the opposite way.
        foreach (float side in (ReadOnlySpan<float>)[-EmblemGap, EmblemGap])
            emblem.Add([.. (side < 0 ? emblem_ : emblem_.Reverse()).Select(c => new Vector3(c, side))]);
        var model = figure.clip("idle", 1.125f, true, "cloth0 y 6 16 4 -8\ncloth1 y -26 -4 24 8\ncloth2 y 20 -26 -10 30").build();
        // Cloth and emblem share this mesh. The cloth lies at a Z of 0 and the emblem at 0.06 to
        // either side, so half the gap tells them apart. The texture's U is mirrored on one side
        // so that the emblem reads the same from both.
        foreach (ref var vertex in model.Sections["body"].Single(l => l.Joint == "cloth1").Mesh.Vertices.AsSpan())
            if (Math.Abs(vertex.Position.Z) > EmblemGap / 2)
                vertex.Uv = new(vertex.Position.Z < 0 ? EmblemU(vertex) : 1 - EmblemU(vertex), (vertex.Position.Y + 2.05f) / 1.6f);
        return model;

        // The emblem spans X from -0.2 to 1 on its joint, which this maps to 0 to 1.
        static float EmblemU(in Vertex v) => (v.Position.X + 0.2f) / 1.2f;
    }

    /// <summary>The corners of the faction's emblem, which is drawn on both sides of the flag.</summary>
    static readonly Vector2[] emblem_ = [new(0, -1.6f), new(0, 0), new(1.2f, 0), new(1.2f, -1.6f)];

    /// <summary>
    /// Keeps the emblem clear of the cloth, since surfaces at the same depth would flicker.
    /// </summary>
    const float EmblemGap = 0.06f;
}
