/*
 * Draws user interface objects with a software device and checks single pixels, or inspects the
 * canvas mesh where batches, vertices or rebuilds matter. Make and Paint place elements by
 * position and size, Step renders a frame, and PixelAt reads the result from screen_. Changes
 * therefore show up in pixels only after the next Step.
 */
namespace Banners.Engine.Tests;

public class CanvasTests : UiWorld
{
    readonly BitmapDevice screen_ = new();

    public CanvasTests() => World.Device = screen_;

    public override void Dispose()
    {
        screen_.Dispose();
        base.Dispose();
    }

    Image Paint(Color color, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var image = Make<Image>(x, y, width, height, parent);
        image.Color = color;
        return image;
    }

    static readonly Color Red = new(1, 0, 0), Blue = new(0, 0, 1), Black = Color.Black;

    [Fact]
    public void Children_masks_groups_and_sorting_orders_are_rendered()
    {
        var window = Paint(Red, 0, 0, 100, 100);
        window.Object.Add<Mask>();
        // The list covers 50 to 150, but the mask ends at 100, so the pixel at x = 120 stays
        // black.
        var list = Paint(Blue, 50, 50, 100, 100, window.Object);
        Step();
        Assert.Equal([Red, Blue, Black], [screen_.PixelAt(20, 20), screen_.PixelAt(70, 70), screen_.PixelAt(120, 70)]);

        // Free of the mask, the list also shows at x = 120. At half opacity it gives 0.5 blue over
        // black there, and equal parts of red and blue over the window.
        list.IsMaskable = false;
        list.Object.Add<OpacityGroup>().Alpha = 0.5f;
        Step();
        Assert.Equal(0.5f, screen_.PixelAt(120, 70).B, 0.01f);
        Assert.Equal((0.5f, 0.5f), (screen_.PixelAt(70, 70).R, screen_.PixelAt(70, 70).B), new Near());

        var behind = new SceneObject("behind").Add<Canvas>();
        // The canvas is created later but has a lower order, so it must lie behind the window and
        // show only where nothing covers it.
        behind.Order = -1;
        Paint(Color.White, 0, 0, 200, 200, behind.Object);
        Step();
        Assert.Equal([Red, Color.White], [screen_.PixelAt(20, 20), screen_.PixelAt(20, 150)]);
    }

    [Fact]
    public void An_opacity_group_works_that_replaces_another_in_the_same_frame()
    {
        var image = Paint(Red, 0, 0, 100, 100);
        var former = image.Object.Add<OpacityGroup>();
        Step();
        // Both groups change between two frames. The removal of the old one must not cancel the
        // new one, whose opacity of 0 hides the image.
        former.Destroy();
        image.Object.Add<OpacityGroup>().Alpha = 0;
        Step();
        Assert.Equal(Black, screen_.PixelAt(50, 50));
    }

    sealed class Near : IEqualityComparer<(float, float)>
    {
        public bool Equals((float, float) a, (float, float) b) => Math.Abs(a.Item1 - b.Item1) < 0.01f && Math.Abs(a.Item2 - b.Item2) < 0.01f;
        /// <summary>
        /// Values that are nearly equal must have equal hash codes, and a constant is a simple way
        /// to ensure that.
        /// </summary>
        public int GetHashCode((float, float) _) => 0;
    }

    [Fact]
    public void A_half_turn_mirrors_an_image_and_a_shape_clips_it()
    {
        // The left pixel is red and the right one blue. Without smoothing they don't blend, so
        // exact colors can be compared.
        var texture = new Texture("halves", 2, 1) { Pixels = [255, 0, 0, 255, 0, 0, 255, 255], IsSmooth = false };
        var image = Make<Image>(0, 0, 100, 100);
        image.Sprite = Sprite.Of(texture);
        Step();
        Assert.Equal(Red, screen_.PixelAt(10, 50));
        image.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        // With the pivot in the middle and placed at (50, 50), the turned image still covers the
        // same square, so the same pixel now shows the other half.
        image.Rect.Pivot = new(0.5f, 0.5f);
        image.Rect.AnchoredPosition = new(50, 50);
        Step();
        Assert.Equal(Blue, screen_.PixelAt(10, 50));

        // Transparent on the left and opaque on the right, so the mask from 200 to 300 lets the
        // image through only beyond 250.
        var cut = new Texture("right half", 2, 1) { Pixels = [0, 0, 0, 0, 255, 255, 255, 255], IsSmooth = false };
        var mask = Make<Mask>(200, 0, 100, 100);
        mask.Shape = Sprite.Of(cut);
        Paint(Red, 0, 0, 100, 100, mask.Object);
        Step();
        Assert.Equal([Black, Red], [screen_.PixelAt(210, 50), screen_.PixelAt(290, 50)]);
    }

    /// <summary>
    /// A horizontal fill of 0.25 covers x up to 25, or from 75 when reversed. A radial fill turns
    /// around the center from the edge of high y towards high x: 0.2 is 72 degrees, which includes
    /// (90, 70) at about 63 but not (90, 10) at 135. Reversed, it turns towards low x.
    /// </summary>
    [Theory]
    [InlineData(FillKind.Horizontal, false, 0.25f, 10, 90, true)]
    [InlineData(FillKind.Horizontal, true, 0.25f, 10, 90, false)]
    [InlineData(FillKind.Vertical, false, 0.25f, 90, 10, true)]
    [InlineData(FillKind.Radial, false, 0.2f, 90, 70, true)]
    [InlineData(FillKind.Radial, false, 0.2f, 90, 10, false)]
    [InlineData(FillKind.Radial, true, 0.2f, 10, 70, true)]
    [InlineData(FillKind.Radial, false, 0.9f, 10, 10, true)]
    public void A_filled_image_shows_its_fill_fraction(FillKind kind, bool isReversed, float fill, int x, int y, bool isSeen)
    {
        var image = Paint(Red, 0, 0, 100, 100);
        image.FillKind = kind;
        image.IsFillReversed = isReversed;
        image.Fill = fill;
        Step();
        Assert.Equal(isSeen ? Red : Black, screen_.PixelAt(x, y));
    }

    [Fact]
    public void An_unchanged_canvas_is_not_rebuilt_and_does_not_allocate()
    {
        // Takes the software device out of the measurement, which is about the canvas alone.
        World.Device = new NoGraphicsDevice();
        var labels = Enumerable.Range(0, 200).Select(i => Make<Text>(i * 5, i * 3, 50, 20)).ToArray();
        foreach (var t in labels) t.Value = t.Rect.AnchoredPosition.X.ToString();
        Step(3);
        var mesh = Root.Get<Canvas>()!.Mesh;
        int version = mesh.Version;
        // Label 1 stands at x = 5 and so shows "5" already. Setting it again changes nothing.
        string same = string.Concat("5", "");
        // A first round lets one-time allocations happen before the counter is read.
        for (int i = 0; i < 100; i++) SetAgain();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) SetAgain();
        long garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        Assert.Equal((0, version), (garbage, mesh.Version));
        // A real change must raise the version, which proves that the comparison above can detect
        // a rebuild.
        labels[1].Value = "6";
        Step();
        Assert.NotEqual(version, mesh.Version);

        void SetAgain()
        {
            labels[1].Value = same;
            labels[1].Color = Color.White;
            labels[1].Rect.Size = new(50, 20);
            labels[1].Object.IsActive = true;
            Step();
        }
    }

    [Fact]
    public void Alternating_textures_need_few_batches_and_keep_their_order_where_they_overlap()
    {
        var (a, b) = (Sprite.Of(new Texture("a", 1, 1)), Sprite.Of(new Texture("b", 1, 1)));
        // The plates are 80 wide at intervals of 100 and don't overlap, so all 60 can be drawn
        // before their 60 children: two batches instead of 120.
        for (int i = 0; i < 60; i++)
        {
            var plate = Make<Image>(i % 10 * 100, i / 10 * 100, 80, 80);
            plate.Sprite = a;
            Make<Image>(10, 10, 40, 40, plate.Object).Sprite = b;
        }
        var mesh = Root.Get<Canvas>()!.Mesh;
        Assert.Equal([a.Texture, b.Texture], mesh.Batches.Select(x => x.Texture));

        // This image covers earlier ones with texture b, so it can't join the first batch without
        // ending up below them. The next one lies on top of it and needs a fourth batch.
        Make<Image>(0, 0, 500, 500).Sprite = a;
        Make<Image>(0, 0, 40, 40).Sprite = b;
        Assert.Equal([a.Texture, b.Texture, a.Texture, b.Texture], Root.Get<Canvas>()!.Mesh.Batches.Select(x => x.Texture));
    }

    [Fact]
    public void Sliced_borders_keep_their_width_and_shrink_only_when_there_is_no_room()
    {
        var image = Make<Image>(0, 0, 100, 50);
        image.Kind = ImageKind.Sliced;
        image.Sprite = new("frame", new Texture("frame", 40, 40), 0, 0, 40, 40) { Border = new(10, 10, 10, 10), Scale = 0.5f };
        var mesh = Root.Get<Canvas>()!;
        // Gives the distinct x positions of the vertices in use, counted from the canvas edge by
        // adding half its width of 1136.
        float[] Lines() => [.. mesh.Mesh.Vertices.Take(mesh.Mesh.QuadCount * 4).Select(v => v.Position.X + 568).Distinct().Order()];
        // The border of 10 at scale 0.5 is 5 wide on each side.
        Assert.Equal([0, 5, 95, 100], Lines());
        image.Rect.Width = 8;
        // Two borders of 5 don't fit into 8, so each shrinks to 4 and nothing is left between
        // them.
        Assert.Equal([0, 4, 8], Lines());
    }
}
