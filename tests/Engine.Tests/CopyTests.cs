/*
 * Copies a component that holds one member for each case and compares the copy with it. The test
 * fills a Cell with references into and out of its own tree, with plain values and with run-time
 * state, then copies it below another parent. Cell and the nested Tab exist only to be copied.
 */
namespace Banners.Engine.Tests;

public class CopyTests : TestWorld
{
    [Template]
    sealed class Tab
    {
        public string Title = "";
        public SceneObject? Page;
    }

    sealed class Cell : Component
    {
        public Cell? Next, Outside;
        public List<SceneObject> Parts = [];
        public Rect? Content;
        public Tab? Tab;
        /// <summary>
        /// The setter trims, so " title " is stored, and expected in the copy, as "title".
        /// </summary>
        public string Title { get; set => field = value.Trim(); } = "";
        /// <summary>
        /// Set gives this field and private_ the same number, so (7, 0) in the copy shows that the
        /// attribute alone decides.
        /// </summary>
        [Template] int marked_;
        int private_;
        public Action? Listener;
        public Dictionary<int, int>? Runtime;
        public Signal Clicked { get; } = new();

        public void Set(int n)
        {
            marked_ = n;
            private_ = n;
        }
        public (int, int) Numbers => (marked_, private_);
    }

    [Fact]
    public void A_copy_takes_template_members_remaps_internal_references_and_resets_the_rest()
    {
        var outside = new SceneObject("outside").Add<Cell>();
        var top = new SceneObject("top", null, isActive: false) { Layer = 3 };
        var cell = top.Add<Cell>();
        var inner = new SceneObject("inner", top).Add<Cell>();
        inner.IsEnabled = false;
        cell.Next = inner;
        cell.Outside = outside;
        // One part lies inside the copied tree and one outside, so a single list must show both
        // the remapped and the kept reference.
        cell.Parts = [inner.Object, outside.Object];
        cell.Content = inner.Object.MakeRect();
        cell.Tab = new() { Title = "one", Page = inner.Object };
        cell.Title = " title ";
        cell.Set(7);
        cell.Listener = () => { };
        cell.Runtime = [];
        cell.Clicked.Add(() => { });

        var copy = cell.Copy(outside.Object);
        Assert.NotSame(cell, copy);
        Assert.Same(copy.Object.Child("inner"), copy.Next!.Object);
        Assert.False(copy.Next.IsEnabled);
        Assert.Same(outside, copy.Outside);
        Assert.Equal([copy.Next.Object, outside.Object], copy.Parts);
        Assert.Same(copy.Next.Object.Rect, copy.Content);
        Assert.NotSame(cell.Tab, copy.Tab);
        Assert.Same(copy.Next.Object, copy.Tab!.Page);
        Assert.Equal(("title", (7, 0), 3, false), (copy.Title, copy.Numbers, copy.Object.Layer, copy.Object.IsActive));
        Assert.Null(copy.Listener);
        Assert.Null(copy.Runtime);
        Assert.Same(outside.Object, copy.Object.Parent);
    }
}
