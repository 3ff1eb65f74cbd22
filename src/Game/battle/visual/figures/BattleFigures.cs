using Banners.MassiveRender;

namespace Banners;

/// <summary>The figures of a battle by the names that the tables give them.</summary>
static class BattleFigures
{
    const float SoldierSize = 1.5f, HeroSize = 2.35f;

    /// <summary>Attackers are blue, defenders red.</summary>
    public static IReadOnlyList<SpriteModelAsset.Color> sides { get; } = [side("#3F74C4"), side("#D0402F")];

    static SpriteModelAsset.Color side(string hex) => new(Color.Hex(hex), Color.Clear);

    /// <summary>Soldiers are called by their profession, such as Lancer_Male; flags share one figure.</summary>
    public static (Model model, SpriteModelAsset settings) soldier(string name)
    {
        if (name == "flag_faction") return (flag(name), settings(4.6f, 30));
        var figure = new FigureBuilder(name, SoldierSize);
        string profession = name.Split('_')[0];
        Professions.dress(figure, profession, new Outfit { skin = name.EndsWith("_Female", StringComparison.Ordinal) ? "#F2D0B0" : "#E0B48C" });
        return (figure.build(), settings(figure.height * SoldierSize, figure.height > 2 ? 30 : 22));
    }

    static SpriteModelAsset settings(float height, float near) => new()
    {
        spriteCamPitch = 26, spriteDirNum = 8, spriteRes = 64 / (height * 1.42f), offset = height * 0.6f, radius = height * 0.71f,
        shadowDir = new(0.55f, -1, 0.35f), shadowRes = 32 / (height * 1.42f), colors = sides, spriteDistHigh = near,
    };

    /// <summary>A hero looks like his men, but larger, caped and crested.</summary>
    public static Model hero(string name)
    {
        var row = GameMgr.inst.g_hero_k.Values.FirstOrDefault(h => h.model == name);
        string profession = row is null ? "Infantry" : GameMgr.inst.g_profession_k[row.prof].soldier_model;
        var figure = new FigureBuilder(name, HeroSize);
        Professions.dress(figure, profession, new Outfit
        {
            hasCape = true, armour = (row?.init_rarity ?? 1) switch { >= 5 => "#D8AE52", 4 => "#B9A6D0", 3 => "#9DB6CC", _ => "#A8A39A" }, skin = "#EBC49C",
        });
        return figure.build();
    }

    static Model flag(string name)
    {
        var figure = new FigureBuilder(name, 1).joint("pole", null, default);
        figure.on("pole").Paint("#4A3426").Box(0.13f, 7.2f, 0.13f);
        figure.on("pole", up: 7.2f).Paint("#D8AE52").Lathe(5, (0.12f, 0), (0.2f, 0.16f), (0, 0.5f));
        string parent = "pole";
        for (int i = 0; i < 3; i++)
        {
            figure.joint($"cloth{i}", parent, i == 0 ? new(0.08f, 7, 0) : new(0.95f, 0, 0));
            float height = 2.5f - i * 0.18f;
            figure.on($"cloth{i}").Paint("#FFFFFF", true).Sheet(new(0, 0, 0), new(0.97f, -0.05f, 0), new(0.97f, -height + 0.12f, 0), new(0, -height, 0));
            parent = $"cloth{i}";
        }
        return figure.clip("idle", 1.125f, true, "cloth0 y 6 16 4 -8\ncloth1 y -26 -4 24 8\ncloth2 y 20 -26 -10 30").build();
    }
}
