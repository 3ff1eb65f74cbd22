/*
 * Checks how art described in text files becomes sprites, textures and text styles, and how it is
 * cached, prepared for the graphics device and replaced when it is broken. Each test writes its
 * sources to a temporary folder that is registered with the world's assets, then asks for assets
 * by path. The cache is tested with a second world that shares nothing but Storage and the folder
 * with the first.
 */
namespace Banners.Engine.Tests;

public class ArtTests : UiWorld
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so each one has its own folder and sees no
    /// art of another.
    /// </summary>
    readonly string folder_ = Directory.CreateTempSubdirectory("banners-test-").FullName;

    public ArtTests() => World.Assets.Files.Add(folder_);

    public override void Dispose()
    {
        Directory.Delete(folder_, true);
        base.Dispose();
    }

    void Write(string path, string text)
    {
        string file = Path.Combine(folder_, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    [Fact]
    public void Sprites_are_rendered_once_and_then_read_from_the_cache()
    {
        // "red|blue" defines two sprites in one line. The set is spread over two files, whose
        // names must come out in file order, and [other] must not leak into it.
        Write("art/a.txt", "# comment\n[UI/Things]\nred|blue: flow {}\nseal: seal 蜀\n[other]\nx: dot\n");
        Write("art/b.txt", "[UI/Things]\nsword: icon no-such-icon\n");
        var set = World.Assets.Get<SpriteSet>("UI/Things");
        Assert.Equal(["red", "blue", "seal", "sword"], set.Names);
        Assert.Same(set.Find("seal"), World.Assets.Get<Sprite>("UI/Things/seal"));
        Assert.Equal(new Vector2(26, 26), set.Find("seal")!.NaturalSize);
        Assert.Null(set.Find("none"));

        // This world has drawn nothing itself, so what it gets without drawing must come from the
        // shared Storage.
        var again = new World(new Client()) { Storage = World.Storage };
        again.Assets.Files.Add(folder_);
        var read = again.Assets.Get<SpriteSet>("UI/Things");
        // A texture read from the cache has a Source that supplies its pixels.
        Assert.All([read.Find("red")!.Texture, again.Assets.Get<Texture>("UI/Things/red")], texture => Assert.NotNull(texture.Source));
        // The textures are different objects, so they are blanked to compare the rest of the
        // records. The pixels are compared separately.
        Assert.Equal(set.Find("red")! with { Texture = null! }, read.Find("red")! with { Texture = null! });
        Assert.Equal(World.Assets.Get<Texture>("UI/Things/red").Pixels, again.Assets.Get<Texture>("UI/Things/red").Pixels, Near);
    }

    /// <summary>Without the icon package, a character in a seal stands for the icon. With it, the name must be wrong.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("\"beer\": {}", "Error: Sprite 'set/jar' can't be read: art/a.txt(2): there is no icon 'no-such-icon'.", "Error: Sprite 'set/jar' is missing.")]
    public void A_drawn_icon_that_needs_a_missing_one_is_replaced_only_without_the_package(string? icons, params string[] errors)
    {
        // Null writes no package at all, and an empty string writes one without icons. Neither may
        // cause an error; a package that has other icons must.
        if (icons is not null) Write("art/icons.json", $"{{\"icons\": {{{icons}}}}}");
        Write("art/a.txt", "[set]\njar: sign jar #FFFFFF 50\n");
        Write("art/icons.shapes", "[jar]\nicon no-such-icon 50 50 100\ncut write 酒 50 50 30\n");
        // This holds in the error case too, since a placeholder also has visible pixels.
        Assert.Contains(World.Assets.Get<Sprite>("set/jar").Texture.Pixels, b => b > 0);
        Assert.Equal(errors, Logged);
    }

    [Fact]
    public void Drawn_icons_are_cut_and_layered_and_redrawn_when_they_change()
    {
        const string Plate = "[plate]\nfill M0 0H100V100H0Z\ncut disc 50 50 20\n";
        Write("art/a.txt", "[set]\nplate: sign plate #FFFFFF 50\n");
        Write("art/icons.shapes", Plate);
        // The plate is solid at the corner and above, and the disc leaves a hole in the middle.
        Assert.Equal((255, 0, 255), Alphas(World));

        // The bar across the hole stands out from the plate by a gap above and below.
        Write("art/icons.shapes", Plate + "over line 20 M-20 50H120\n");
        // The old drawing is still in the shared Storage, so this world must notice that the
        // shapes have changed and draw again.
        var later = new World(new Client()) { Storage = World.Storage };
        later.Assets.Files.Add(folder_);
        // The bar is 20 thick around y = 50 and so covers 40 to 60. It fills the middle, while the
        // point at y = 38 falls into the gap just above it and becomes transparent.
        Assert.Equal((255, 255, 0), Alphas(later));

        static (int Corner, int Middle, int Above) Alphas(World world)
        {
            var sprite = world.Assets.Get<Sprite>("set/plate");
            return (At(10, 10), At(50, 50), At(10, 38));

            // The sprite may lie anywhere in its texture, so its X and Y are added first. A pixel
            // has four bytes, and + 3 picks its alpha.
            int At(float x, float y) => sprite.Texture.Pixels[((int)(sprite.Y + y) * sprite.Texture.Width + (int)(sprite.X + x)) * 4 + 3];
        }
    }

    /// <summary>Has the images that it was told to prepare, and reads them as a graphics card would.</summary>
    sealed class Card : IGraphicsDevice
    {
        public List<Texture> Prepared { get; } = [];
        public int Width => 1136;
        public int Height => 640;
        /// <summary>
        /// Refuses a texture until Prepare has finished with it.
        /// </summary>
        public bool TryKeep(Texture texture) => Prepared.Contains(texture);
        public void DrawUi(UiMesh mesh, in Matrix4x4 toClip, bool isInWorld) { }

        public void Prepare(Texture texture)
        {
            // Opening the pixels is what runs the texture's Source, so each preparation would
            // count as a decoding.
            using var pixels = texture.OpenPixels();
            Prepared.Add(texture);
        }
    }

    /// <summary>
    /// Returns the same set for any path, so the test controls the textures completely.
    /// </summary>
    sealed class OneSet(SpriteSet set) : AssetKind<SpriteSet>
    {
        public override SpriteSet Load(string path) => set;
        public override SpriteSet Placeholder(string path) => set;
    }

    [Fact]
    public void Art_is_prepared_before_it_is_drawn_and_decoded_only_once()
    {
        int decodings = 0;
        // The counter goes up each time that the pixels are decoded.
        var texture = new Texture("page", 1, 1) { Source = _ => decodings++ };
        World.Assets.Register(new OneSet(new("page", [new("a", texture, 0, 0, 1, 1), new("b", texture, 0, 0, 1, 1)])));
        World.Client.RunInBackground = work => Task.Run(work);
        var card = new Card();
        World.Device = card;
        // The set is listed twice and its two sprites share one texture, so there are several
        // chances to prepare it twice.
        new SceneObject("town").Add<ArtPreparation>().sets.AddRange(["page", "page"]);
        // The work runs on another thread, so the world is stepped until the result arrives, for
        // at most 10 seconds.
        Assert.True(SpinWait.SpinUntil(() => { Step(); return card.Prepared.Count > 0; }, 10_000));
        // Further frames give a wrong second preparation time to appear.
        Step(64);
        Assert.Equal([texture], card.Prepared);
        Assert.Equal(1, decodings);
    }

    /// <summary>
    /// Allows a difference of one per byte, so the cached pixels need not be exact.
    /// </summary>
    static bool Near(byte a, byte b) => Math.Abs(a - b) <= 1;

    /// <summary>It is stored in strips.</summary>
    [Theory]
    [InlineData(255)]
    [InlineData(401)]
    public void A_high_image_survives_the_cache(int height)
    {
        Write("art/a.txt", $"[views/]\nhills: landscape dusk 3 40 {height}\n");
        var drawn = World.Assets.Get<Texture>("views/hills");
        var again = new World(new Client()) { Storage = World.Storage };
        again.Assets.Files.Add(folder_);
        Assert.Equal(drawn.Pixels, again.Assets.Get<Texture>("views/hills").Pixels, Near);
    }

    [Fact]
    public void Missing_or_broken_art_logs_one_error_and_shows_a_placeholder()
    {
        Write("art/a.txt", "[set]\nodd: no-such-recipe\n");
        Write("broken.png", "this is no picture");
        // A placeholder must have a size, or the missing art would be invisible in a layout.
        Assert.False(World.Assets.Get<Sprite>("set/odd").NaturalSize == default);
        Assert.False(World.Assets.Get<Sprite>("set/none").NaturalSize == default);
        Assert.False(World.Assets.Get<Sprite>("set/none").NaturalSize == default);
        Assert.Equal(8, World.Assets.Get<Texture>("broken").Width);
        // The unknown recipe gives one error with its file and line. 'set/none' is asked for twice
        // but reported once, and the unreadable file is reported both as unreadable and as
        // missing.
        Assert.Equal(["Error: art/a.txt(2): there is no recipe 'no-such-recipe'.", "Error: Sprite 'set/none' is missing.",
            "Error: Texture 'broken' can't be read: this is not an image file.", "Error: Texture 'broken' is missing."], Logged);
    }

    [Fact]
    public void Text_styles_inherit_and_differ_between_languages()
    {
        Write("styles/a.txt", "# comment\nbody: size 20 color #102030\nbody@en: size 16\nloud < body: bold outline 2 #FF0000\nbad: size\n");
        var text = Make<Text>(0, 0, 100, 20);
        text.Style = World.Assets.Get<TextStyle>("loud");
        // Size and color come from body, bold and outline from loud itself.
        Assert.Equal((20, true, Color.Hex("#102030"), 2), (text.FontSize, text.IsBold, text.Color, text.Object.Get<Outline>()!.Distance.X));
        World.Canvases.Language = "en";
        // The style is fetched again after the language change and now has size 16. It must also
        // undo what loud set: bold is cleared, and the outline stays on the object but is
        // disabled.
        text.Style = World.Assets.Get<TextStyle>("body");
        Assert.Equal((16, false, false), (text.FontSize, text.IsBold, text.Object.Get<Outline>()!.IsEnabled));
        Assert.Equal(["Error: styles/a.txt(5): a value is missing at the end."], Logged);
    }

    [Fact]
    public void Sprite_shadows_extend_beyond_the_rectangle()
    {
        var image = Make<Image>(100, 100, 40, 20);
        image.Sprite = new("soft", new Texture("soft", 28, 28), 0, 0, 28, 28) { Overhang = 4, Scale = 0.5f };
        // The overhang does not count toward the size: (28 - 2 * 4) * 0.5 = 10.
        Assert.Equal(new Vector2(10, 10), image.NaturalSize);
        // Mesh positions are relative to the middle of the 1136 by 640 canvas, so half its size is
        // added.
        var corners = Root.Get<Canvas>()!.Mesh.Vertices.Take(4).Select(v => v.Position + new Vector3(568, 320, 0)).ToList();
        // The 20 pixels inside the overhang are stretched to 40 by 20, so the overhang of 4
        // becomes 8 at the sides and 4 above and below: 100 - 8 = 92 and 100 - 4 = 96.
        Assert.Equal((92, 148, 96, 124), (corners.Min(c => c.X), corners.Max(c => c.X), corners.Min(c => c.Y), corners.Max(c => c.Y)));
    }
}
