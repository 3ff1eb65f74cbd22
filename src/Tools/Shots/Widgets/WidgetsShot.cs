/*
 * Builds one page of the basic widgets by hand, without a running game. The Panel's paper becomes
 * the root of a second layout, which places everything on it, while the first goes on translating
 * and making nested layouts. Put brings a control into a numbered state, whose number is also the
 * index of its row label. Groups of buttons, tabs, bars, fields, cells and a list follow, each
 * under a heading.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Every widget in every state.</summary>
sealed class WidgetsShot : IShot
{
    public string Name => "widgets";

    public void Build(SceneObject root, bool isEnglish)
    {
        var page = new ShotLayout(root, isEnglish);
        page.Image("hills/dusk", 0, 0, 1136, 640);
        var window = page.Part("Panel", 20, 14, 1096, 612, page.Localize("控件", "Widgets"));
        // From here on, positions count from the paper inside the panel and not from the screen.
        var s = page.On(window.FindDescendant("Paper")!);

        string[] states = isEnglish ? ["Normal", "Hovered", "Pressed", "Looks locked", "Off"] : ["常态", "悬停", "按下", "仅显灰", "停用"];
        for (int i = 0; i < states.Length; i++)
        {
            float y = 56 + i * 50;
            s.Text(states[i], "small", 22, y + 10);
            // Each row holds the same three buttons in state i, so a column shows one button in
            // all five states.
            foreach (var (part, x, text) in (ReadOnlySpan<(string, float, string)>)[("RedButton", 118, page.Localize("出征", "March")),
                ("QuietButton", 252, page.Localize("详情", "Details")), ("DarkButton", 386, page.Localize("自动", "Auto"))])
                Put(s.Part(part, x, y, caption: text).Get<Button>()!, i);
        }
        s.Text(page.Localize("按钮", "Buttons"), "heading", 22, 20);

        s.Text(page.Localize("页签与勾选", "Tabs and ticks"), "heading", 22, 318);
        string[] tabs = isEnglish ? ["All", "Wei", "Shu", "Wu", "Others"] : ["全部", "魏", "蜀", "吴", "群雄"];
        // Only the first tab is on.
        for (int i = 0; i < tabs.Length; i++) s.Part("TabButton", 22 + i * 94, 352, 88, caption: tabs[i]).Get<Toggle>()!.IsOn = i == 0;
        s.Part("Checkbox", 22, 402, caption: page.Localize("音乐", "Music")).Get<Toggle>()!.IsOn = true;
        // Left as its template makes it, between one that is ticked and one that is off.
        s.Part("Checkbox", 142, 402, caption: page.Localize("音效", "Sounds"));
        Put(s.Part("Checkbox", 262, 402, caption: page.Localize("震动", "Shaking")).Get<Toggle>()!, 4);

        s.Text(page.Localize("进度", "Bars"), "heading", 520, 20);
        foreach (var (i, color) in (ReadOnlySpan<(int, string)>)[(0, "red"), (1, "green"), (2, "blue"), (3, "gold")])
        {
            var bar = s.Part("Bar", 520, 62 + i * 22, 220);
            bar.FindDescendant("Fill")!.Get<Image>()!.Sprite = root.World.Assets.Get<Sprite>($"ui/bar-fill-{color}");
            // The four bars stand at 1, 0.72, 0.44 and 0.16.
            bar.Get<Slider>()!.Value = 1 - i * 0.28f;
        }
        for (int i = 0; i < 5; i++) s.Image(i < 3 ? "ui/star" : "ui/star-off", 768 + i * 24, 60);
        s.Image("ui/dot", 768, 94);
        foreach (var (i, sign) in (ReadOnlySpan<(int, string)>)[(0, "lock"), (1, "question"), (2, "arrow"), (3, "plus")])
            s.Image($"ui/{sign}", 796 + i * 32, 90);
        var clock = s.Image("ui/disc-red", 768, 124, 60, 60);
        // The shade is a child of the red disc and has its size, so a radial fill of 0.35 covers
        // about a third of it, as on a running clock.
        var shade = page.On(clock.Object).Image("ui/disc", 0, 0, 60, 60);
        shade.FillKind = FillKind.Radial;
        shade.Fill = 0.35f;
        shade.Color = new(1, 1, 1, 0.8f);

        s.Text(page.Localize("输入", "Typing"), "heading", 520, 206);
        s.Part("TextField", 520, 242, caption: page.Localize("请输入名字", "Your name"));
        var typed = s.Part("TextField", 760, 242).Get<InputField>()!;
        typed.Value = page.Localize("青梅煮酒", "Green Plum");
        // Focus shows the field as it looks while someone types; the one beside it shows only its
        // hint.
        typed.Focus();

        s.Text(page.Localize("格子与列表", "Cells and lists"), "heading", 520, 300);
        // The arrays are read with the same index up to 5, so they must keep equal length. Each
        // rarity names a cell's back, its frame and, in the list below, a text style, so a new
        // name needs all three.
        string[] rarities = ["white", "green", "blue", "purple", "gold"], signs = ["equip_2021", "equip_2035", "equip_2034", "501", "302"];
        for (int i = 0; i < 5; i++)
        {
            var back = s.Image($"items/propback_{rarities[i]}", 520 + i * 84, 336);
            // The sign, frame and count hang on the back and are placed from its corner. The frame
            // is added after the sign so that it lies over it.
            var cell = page.On(back.Object);
            cell.Image($"items/{signs[i]}", 10, 9, 56, 56);
            cell.Image($"items/propframe_{rarities[i]}", 0, 0);
            // The first four cells read +0, +3, +6 and +9, the last 99.
            cell.Text(i == 4 ? "99" : $"+{i * 3}", "count", 4, 54, 66, Align.Right);
            if (i == 1) back.IsGrey = true;
        }
        var list = s.Part("ScrollList", 520, 424, 420, 104);
        foreach (string rarity in rarities)
        {
            // The rows go into the list's Content and get no position here, unlike everything else
            // on the page.
            var row = new SceneObject(rarity, list.FindDescendant("Content")).Add<Text>();
            row.Style = root.World.Assets.Get<TextStyle>(rarity);
            row.Value = page.Localize("青釭剑，锋利无比，削铁如泥", "The sword Qinggang cuts iron like mud");
        }
    }

    /// <summary>
    /// States are 0 normal, 1 hovered, 2 pressed, 3 grey in looks only and 4 off. Pressed needs the
    /// pointer to enter first, so state 2 sends both events. No release or exit follows, so the
    /// look lasts until the picture is taken. In state 3 the control stays interactable.
    /// </summary>
    static void Put(Control control, int state)
    {
        var e = new PointerEvent();
        if (state is 1 or 2) control.OnPointerEnter(e);
        if (state is 2) control.OnPointerDown(e);
        control.LooksDisabled = state == 3;
        control.IsInteractable = state != 4;
    }
}
