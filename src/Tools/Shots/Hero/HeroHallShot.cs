/*
 * Lays out a fixed picture of a hero window under a row of currency counters, from literal data
 * and with no game running. Build works in nested coordinates: page covers the canvas, and On
 * wraps an object in a new layout whose positions count from that object. The window's Paper
 * becomes such a layout, and the tabs, the hero grid, the stats, the worn items and the buttons
 * are placed on it. Card does the same for a single hero.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>The UI parts shown together: a hero window, and HUD elements over a scene.</summary>
sealed class HeroHallShot : IShot
{
    public string Name => "look";

    /// <summary>
    /// Order is position in the grid: six to a row, so these twelve fill two rows. Rarity is pasted
    /// into the propback_ and propframe_ sprite names, so it has to be a colour that has both.
    /// </summary>
    static readonly (string Icon, string Rarity, int Level, int Stars)[] heroes_ =
    [
        ("15005", "gold", 42, 5), ("15001", "gold", 40, 5), ("1359", "gold", 41, 5), ("15006", "gold", 38, 4),
        ("15002", "gold", 36, 4), ("14007", "purple", 33, 4),
        ("15003", "gold", 39, 5), ("652", "purple", 30, 3), ("14006", "purple", 31, 4),
        ("14005", "blue", 25, 3), ("13004", "blue", 22, 3), ("14010", "green", 18, 2),
    ];

    public void Build(SceneObject root, bool isEnglish)
    {
        var page = new ShotLayout(root, isEnglish);
        page.Image("hills/dusk", 0, 0, 1136, 640);
        // The three arrays are read with one index and must stay equally long.
        string[] signs = ["goldcoin", "diamond", "energy_pve", "energy_pvp"], amounts = ["86.4万", "2,480", "96/120", "10/10"],
            english = ["864K", "2,480", "96/120", "10/10"];
        for (int i = 0; i < signs.Length; i++)
        {
            // Each pill starts 156 after the last, so the fourth spans 968 to 1112, inside the
            // 1136 of the page. The icon, amount and plus are then placed from the pill's own
            // corner.
            var counter = page.On(page.Image("ui/pill", 500 + i * 156, 8, 144, 30, ImageKind.Sliced).Object);
            counter.Image($"resources/{signs[i]}", 2, 1, 28, 28);
            counter.Text(page.Localize(amounts[i], english[i]), "light", 34, 4, 84, Align.Left);
            counter.Image("ui/plus", 122, 7);
        }
        var s = page.On(page.Part("Panel", 40, 46, 1056, 584, page.Localize("武将", "Heroes")).FindDescendant("Paper")!);
        string[] tabs = isEnglish ? ["All", "Wei", "Shu", "Wu", "Others"] : ["全部", "魏", "蜀", "吴", "群雄"];
        for (int i = 0; i < tabs.Length; i++) s.Part("TabButton", 24 + i * 96, 16, 88, caption: tabs[i]).Get<Toggle>()!.IsOn = i == 0;
        // Index 7 is column 1 of row 1, which puts its card at 140, 284.
        for (int i = 0; i < heroes_.Length; i++) Card(s, 24 + i % 6 * 116, 64 + i / 6 * 220, heroes_[i]);

        s.Text(page.Localize("赵云", "Zhao Yun"), "name", 736, 20, 260);
        s.Text(page.Localize("常山之龙 · 枪兵", "Dragon of Changshan"), "bad", 738, 76, 260);
        (string, string, float, string)[] stats =
        [
            ("武力", "Force", 0.94f, "1,284"), ("统率", "Lead", 0.82f, "1,102"), ("智力", "Wit", 0.66f, "846"), ("兵力", "Troops", 0.88f, "36,400"),
        ];
        for (int i = 0; i < stats.Length; i++)
        {
            float y = 108 + i * 29;
            s.Text(page.Localize(stats[i].Item1, stats[i].Item2), "body", 738, y, 80);
            var bar = s.Part("Bar", 812, y + 7, 120);
            bar.Get<Slider>()!.Value = stats[i].Item3;
            // The last row, troops, swaps its fill for the green sprite; the other three keep the
            // template's.
            if (i == 3) bar.FindDescendant("Fill")!.Get<Image>()!.Sprite = root.World.Assets.Get<Sprite>("ui/bar-fill-green");
            s.Text(stats[i].Item4, "strong", 940, y, 60, Align.TopRight);
        }
        string[] worn = ["equip_2051", "equip_2045", "equip_2044", "mount_4005", "treasure_3006", "302"],
            rarities = ["gold", "purple", "purple", "gold", "gold", "blue"];
        for (int i = 0; i < worn.Length; i++)
        {
            // Two rows of three: index 4 lands at 828, 322. The icon and frame are placed from
            // this cell's corner.
            var cell = s.On(s.Image($"items/propback_{rarities[i]}", 742 + i % 3 * 86, 236 + i / 3 * 86).Object);
            cell.Image($"items/{worn[i]}", 10, 9, 56, 56);
            cell.Image($"items/propframe_{rarities[i]}", 0, 0);
            // The first four cells read +12, +10, +8 and +6; the last two have no count.
            if (i < 4) cell.Text($"+{12 - i * 2}", "count", 4, 53, 66, Align.Right);
        }
        s.Part("RedButton", 738, 440, 124, 44, page.Localize("培养", "Train"));
        s.Part("QuietButton", 876, 440, 124, 44, page.Localize("详情", "Details"));
        s.Image("ui/dot", 852, 436);
    }

    static void Card(ShotLayout s, float x, float y, (string Icon, string Rarity, int Level, int Stars) hero)
    {
        var card = s.On(s.Image($"items/propback_{hero.Rarity}", x, y, 106, 206, ImageKind.Sliced).Object);
        card.Image($"UI/HeroPortrait_337424/{hero.Icon}", 3, 3, 100, 126);
        card.Image("ui/shade", 3, 89, 100, 40);
        // Centres the stars on 53, half the card's width, at 17 per star. Five start at 10.5 and
        // two at 36.
        for (int i = 0; i < hero.Stars; i++) card.Image("ui/star", 53 - hero.Stars * 8.5f + i * 17, 110, 18, 18);
        card.Text(s.Localize($"{hero.Level}级", $"Level {hero.Level}"), "light", 0, 134, 106, Align.Top);
        var bar = card.Part("Bar", 12, 164, 82, 9);
        bar.FindDescendant("Fill")!.Get<Image>()!.Sprite = s.Root.World.Assets.Get<Sprite>("ui/bar-fill-gold");
        // The bar is full at level 50, so level 42 shows as 0.84.
        bar.Get<Slider>()!.Value = hero.Level / 50f;
        card.Text(s.Localize("出战中", "In battle"), "light-small", 0, 178, 106, Align.Top);
        card.Image($"items/propframe_{hero.Rarity}", 0, 0, 106, 206, ImageKind.Sliced);
    }
}
