/*
 * Checks text from markup to pixels: RichText parses tags into spans, Text breaks, measures and
 * colours them, and the canvas mesh and glyph textures carry the result. Tests read the spans, the
 * vertices of the root canvas, or whole screenshots from a BitmapDevice where glyphs must look the
 * same after the cache was under pressure. Vertex colours are packed as alpha, blue, green, red,
 * so 0xFF0000FF is opaque red.
 */
namespace Banners.Engine.Tests;

public class TextTests : UiWorld
{
    /// <summary>
    /// Writes each span as its text followed by what is set on it, such as "b:FFFFFFFF:20:b" for a
    /// bold b in white at size 20. Spans without settings show their text alone.
    /// </summary>
    static string Describe(RichText text) => string.Join(" ", text.Spans.Select(s =>
        $"{text.Plain[s.Start..s.End]}{(s.Color is { } c ? $":{c.Packed:X8}" : "")}{(s.Size is { } size ? $":{size}" : "")}{(s.IsBold ? ":b" : "")}"
        + $"{(s.IsItalic ? ":i" : "")}{(s.Link is { } l ? $":a={l}" : "")}{(s.Icon is { } i ? $":{i}" : "")}"));

    /// <summary>
    /// Tags that are unknown, incomplete or closed in the wrong order stay in the text, while an
    /// open one holds to the end. In the last case &lt;/b&gt; is kept as text because &lt;i&gt; is
    /// still open, and &lt;/i&gt; then closes it. A quad becomes the character U+FFFC, which
    /// carries the icon.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("<color=#ff0000>红</color>字", "红:FF0000FF 字")]
    [InlineData("<Color='#0000ff80'>x</COLOR>", "x:80FF0000")]
    [InlineData("<color=\"white\"><size=20>a<b>b</b></size></color>", "a:FFFFFFFF:20 b:FFFFFFFF:20:b")]
    [InlineData("<i>1</i><i>2</i>", "1:i 2:i")]
    [InlineData("a<quad class=\"5\"/>b", "a \uFFFC:5 b")]
    [InlineData("<a name=\"Boss=3\" class='white'>来</a>", "来:FFFFFFFF:a=Boss=3")]
    [InlineData("<a class=white name=x>y</a>", "y:FFFFFFFF:a=x")]
    [InlineData("1 < 2 > 0 <> </b> <c> <color=#12> <", "1 < 2 > 0 <> </b> <c> <color=#12> <")]
    [InlineData("<b>open", "open:b")]
    [InlineData("<b><i>x</b></i>", "x</b>:b:i")]
    public void Markup_becomes_spans_and_invalid_markup_stays_text(string text, string spans) => Assert.Equal(spans, Describe(new RichText(text, true)));

    [Fact]
    public void The_glyph_cache_stays_small_and_a_label_that_was_hidden_while_it_was_cleared_looks_the_same()
    {
        var label = Make<Text>(0, 0, 300, 100);
        label.Value = "百旗";
        byte[] before = Screenshot();
        label.Object.IsActive = false;

        // About 20 of these glyphs fill a page.
        var large = Make<Text>(400, 0, 600, 600);
        large.FontSize = 250;
        HashSet<Texture?> pages = [];
        for (char c = '丁'; c < '丁' + 300; c++)
        {
            large.Value = c.ToString();
            // A few frames for each character give the cache time to let go of glyphs that are no
            // longer shown.
            for (int frame = 0; frame < 5; frame++) Step();
            pages.UnionWith(Root.Get<Canvas>()!.Mesh.Batches.Select(batch => batch.Texture));
        }
        // 300 glyphs at 20 a page would need about 15 pages. At least 2 shows that one page did
        // overflow.
        Assert.InRange(pages.Count, 2, 5);

        large.Object.IsActive = false;
        label.Object.IsActive = true;
        Assert.Equal(before, Screenshot());

        byte[] Screenshot()
        {
            using var device = new BitmapDevice();
            World.Device = device;
            Step();
            // The bitmap device is disposed on return, so the world must no longer hold it. Its
            // pixels can still be read until then.
            World.Device = new NoGraphicsDevice();
            return device.ReadScreen();
        }
    }

    /// <summary>
    /// At size 20 a Chinese character is 20 wide, so four fit into 80. A comma may not begin a line
    /// and takes 四 with it, and 《 may not end one. A word too long for the line is split, and a
    /// line break stays at the end of its line.
    /// </summary>
    [Theory]
    [InlineData("一二三四五六七", 80, "一二三四|五六七")]
    [InlineData("一二三四，五六七", 80, "一二三|四，五|六七")]
    [InlineData("一二三12级\n五", 100, "一二三|12级\n|五")]
    [InlineData("一二三《四》五", 80, "一二三|《四》五")]
    [InlineData("ab cd ef", 65, "ab cd |ef")]
    [InlineData("ab\u00A0cd ef", 65, "ab\u00A0cd |ef")]
    [InlineData("abcdefgh", 50, "abcd|efgh")]
    [InlineData("一\n\n二", 80, "一\n|\n|二")]
    [InlineData("", 80, "")]
    public void Lines_break_where_both_languages_allow(string text, float width, string lines)
    {
        var label = Make<Text>(0, 0, width, 100);
        label.Value = text;
        label.FontSize = 20;
        label.Wrap = true;
        Assert.Equal(lines, string.Join("|", label.ShownLines));
    }

    [Fact]
    public void A_text_reports_its_size_and_shrinks_to_fit_if_allowed()
    {
        var text = Make<Text>(0, 0, 100, 30);
        text.Value = "十个汉字要二百宽度吧";
        text.FontSize = 20;
        Assert.Equal(200, text.NaturalSize.X, 0.01f);
        Assert.Equal(20, text.AdvanceOf('汉'), 0.01f);
        // Without a SmallestSize the text keeps its size and overflows.
        Assert.Equal(20, text.ShownSize);
        text.SmallestSize = 8;
        Assert.Equal(Text.LegibleSize, text.ShownSize);
        text.Rect.Size = new(80, 30);
        // Ten characters in 80 units would need size 8, which SmallestSize allows, yet the text
        // stops shrinking at 10.
        Assert.Equal(10, text.ShownSize);
        text.SmallestSize = 15;
        // A SmallestSize above that wins, even though the text no longer fits.
        Assert.Equal(15, text.ShownSize);
        text.Value = "<size=40>大</size>\t小";
        // 40 for the large character and 20 for the small one leave 40 for the tab.
        Assert.Equal(100, text.NaturalSize.X, 0.01f);
    }

    /// <summary>
    /// A dark label suggests a light background, so bright green is darkened to 9C; with a light
    /// label, red is lightened to FF7C7C. The other two stand out enough and keep their exact
    /// colour.
    /// </summary>
    [Theory]
    [InlineData("#2B211A", "#00FF00", 0xFF009C00)]
    [InlineData("#2B211A", "#226601", 0xFF016622)]
    [InlineData("#F1E4C8", "#FF0000", 0xFF7C7CFF)]
    [InlineData("#F1E4C8", "#FFD070", 0xFF70D0FF)]
    public void A_colour_tag_is_adjusted_only_where_it_would_be_illegible(string label, string tag, uint drawn)
    {
        var text = Make<Text>(0, 0, 200, 40);
        text.Color = Color.Hex(label);
        text.Value = $"<color={tag}>赵</color>";
        Assert.Equal(drawn, Root.Get<Canvas>()!.Mesh.Vertices.First().Color);
    }

    /// <summary>Recolours its mesh after building it, as components outside the engine do.</summary>
    sealed class RedText : Text
    {
        protected override void Build(Quads quads)
        {
            // Has to come first, since it adds the vertices that the loop then changes in place.
            base.Build(quads);
            foreach (ref var v in quads.Vertices) v.Color = 0xFF0000FF;
        }
    }

    [Fact]
    public void Recolouring_glyphs_leaves_their_outlines_unchanged()
    {
        var text = Make<RedText>(0, 0, 200, 40);
        text.Value = "赵云";
        text.Object.Add<Outline>().Color = new(0, 0, 1);
        // The first 16 vertices are four quads: for two glyphs, one outline and one face each.
        // Distinct keeps their order, so the outline's blue, which is drawn first, leads.
        uint[] Colors() => [.. Root.Get<Canvas>()!.Mesh.Vertices.Take(16).Select(v => v.Color).Distinct()];
        Assert.Equal([0xFFFF0000, 0xFF0000FF], Colors());
        var shading = text.Object.Add<UiGradient>();
        shading.From = new(0, 1, 0);
        shading.To = new(1, 1, 0);
        shading.Axis = Axis.X;
        // The gradient replaces the red from green at the first glyph to yellow at the last, and
        // the outline is still blue.
        Assert.Equal([0xFFFF0000, 0xFF00FF00], Colors()[..2]);
        Assert.Equal(0xFF00FFFF, Colors()[^1]);
    }

    [Fact]
    public void Overflowing_the_glyph_atlas_leaves_visible_labels_intact()
    {
        using var screen = new BitmapDevice();
        World.Device = screen;
        var shown = Make<Text>(0, 0, 200, 40);
        shown.Value = "赵云";
        shown.FontSize = 30;
        Step();
        byte[] before = screen.ReadScreen();

        var other = Make<Text>(0, 300, 1100, 300);
        other.FontSize = 60;
        other.Wrap = true;
        var glyphs = new HashSet<Texture?>();
        for (int i = 0; i < 40; i++)
        {
            // Each round shows 60 characters not used before, 2400 in all, while the first label
            // stays visible and needs its glyphs throughout.
            other.Value = string.Concat(Enumerable.Range(i * 60, 60).Select(n => (char)('\u4E00' + n)));
            Step();
            glyphs.UnionWith(Root.Get<Canvas>()!.Mesh.Batches.Select(b => b.Texture));
        }
        Assert.True(glyphs.Count > 3);
        // Only the first label may be left on the screen for the comparison.
        other.Value = "";
        Step();
        Assert.Equal(before, screen.ReadScreen());
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_missing_or_broken_brush_font_falls_back_to_the_book_font(bool isThere)
    {
        string folder = Directory.CreateTempSubdirectory("fonts-").FullName;
        World.Assets.Files.Add(folder);
        Directory.CreateDirectory(Path.Combine(folder, "fonts"));
        if (isThere) File.WriteAllText(Path.Combine(folder, "fonts", "brush.ttf"), "no font");
        // Both calls must lead to the same bold font, and the failure is to be logged once only.
        Assert.Equal(World.Canvases.Fonts.Get(isBold: true).Name, World.Canvases.Fonts.Get(Fonts.Brush).Name);
        Assert.Single(Logged, l => l.StartsWith("Warning: 'fonts/brush.ttf' is missing or broken", StringComparison.Ordinal));
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Shadow_and_outline_fade_with_their_text()
    {
        var text = Make<Text>(100, 100, 300, 30);
        text.Value = "Tap to begin";
        text.Apply(new TextAppearance().With("outline 2 #000000FF shadow 0 -2 2 #000000FF"));
        text.Color = Color.White.WithAlpha(0.1f);
        Step();
        var alphas = Root.Get<Canvas>()!.Mesh.Vertices.Select(v => (int)(v.Color >> 24)).ToList();
        // Ten visible letters with four vertices each, for text, outline and shadow: this makes
        // sure that all three layers are in the mesh.
        Assert.True(alphas.Count >= 3 * 4 * 10);
        // 0.1 * 255 is about 25. Outline and shadow are set as opaque, so without fading they
        // would give 255.
        Assert.InRange(alphas.Max(), 24, 27);
    }
}
