/*
 * Checks where layout groups put their children and how they size them, for rows, columns, grids
 * and a group defined here. Each test builds a small tree, brings it up to date with Step or at
 * once with LayoutNow, and compares positions read through Edges. Tops are measured upwards from
 * the bottom of the group, so the first item of a column has the largest value.
 */
namespace Banners.Engine.Tests;

public class LayoutTests : UiWorld
{
    /// <summary>
    /// Takes the active children in child order and gives their left edges for X or their top edges
    /// for Y, relative to the group.
    /// </summary>
    static float[] Edges(Component group, Axis axis) =>
        [.. group.Object.Children.Where(c => c.IsActive).Select(c => c.Rect!.AreaIn(group.Object.Rect!)).Select(a => axis is Axis.X ? a.X : a.Top)];

    Image Add(Component group, float width, float height) => Make<Image>(0, 0, width, height, group.Object);

    [Fact]
    public void A_row_skips_hidden_children_and_is_valid_at_once_when_forced()
    {
        var row = Make<HorizontalLayout>(0, 0, 400, 50);
        row.Spacing = 10;
        row.Padding = new(5, 0, 0, 0);
        var (a, b, c) = (Add(row, 40, 20), Add(row, 60, 20), Add(row, 30, 20));
        row.Rect.LayoutNow();
        // Left padding 5, then 5 + 40 + 10 = 55 and 55 + 60 + 10 = 125.
        Assert.Equal([5, 55, 125], Edges(row, Axis.X));

        b.Object.IsActive = false;
        c.Object.MoveFirst();
        row.Rect.LayoutNow();
        // The order is now c, a: c starts at 5 and a at 5 + 30 + 10 = 45, with no gap left for the
        // hidden b.
        Assert.Equal([5, 45], Edges(row, Axis.X));

        a.Rect.Width = 100;
        c.Rect.Width = 50;
        Step();
        Assert.Equal([5, 65], Edges(row, Axis.X));
        a.Object.Add<LayoutElement>().IgnoresLayout = true;
        c.Object.Destroy();
        b.Object.IsActive = true;
        Step();
        Assert.Equal(5, b.Rect.AreaIn(row.Rect).X);
    }

    [Fact]
    public void Space_is_distributed_by_minimum_preferred_and_flexible_size()
    {
        var row = Make<HorizontalLayout>(0, 0, 300, 50);
        row.SetsWidth = row.SetsHeight = true;
        var elements = Enumerable.Range(0, 2).Select(_ => Add(row, 1, 1).Object.Add<LayoutElement>()).ToArray();
        foreach (var e in elements)
        {
            e.MinWidth = 50;
            e.PreferredWidth = 100;
            e.PreferredHeight = 30;
        }
        elements[1].FlexibleWidth = 1;
        Step();
        // Both get their preferred 100, and the 100 left over goes to the only flexible one.
        Assert.Equal([100, 200], elements.Select(e => e.Rect.Width));
        row.Rect.Width = 150;
        Step();
        // 150 lies halfway between the minimum total of 100 and the preferred total of 200, so
        // each gets 50 + 25.
        Assert.Equal([75, 75], elements.Select(e => e.Rect.Width));
        Assert.Equal(30, elements[0].Rect.Height);
    }

    [Fact]
    public void A_fitted_column_grows_with_wrapped_text_inside_it()
    {
        var column = Make<VerticalLayout>(0, 0, 200, 10);
        column.SetsWidth = column.SetsHeight = column.Fills = true;
        column.Object.Add<SizeFitter>().FitsHeight = true;
        var text = Make<Text>(0, 0, 0, 0, column.Object);
        text.Value = "短";
        text.Wrap = true;
        Step();
        float one = column.Rect.Height;
        Assert.Equal(one, text.Rect.Height, 0.01f);

        text.Value = new string('长', 40);
        column.Rect.LayoutNow();
        // Ten characters fit on a line of 200, so 40 take four lines. At a width of 400 they take
        // two.
        Assert.Equal(4 * one, column.Rect.Height, 0.1f);
        column.Rect.Width = 400;
        Step();
        Assert.Equal(2 * one, column.Rect.Height, 0.1f);
    }

    [Fact]
    public void What_follows_a_fitted_list_moves_down_when_the_list_grows()
    {
        var column = Make<VerticalLayout>(0, 0, 200, 300);
        var list = Make<VerticalLayout>(0, 0, 200, 10, column.Object);
        list.Object.Add<SizeFitter>().FitsHeight = true;
        Add(column, 200, 20);
        // The list's new height must be known before the column places what follows: the next top
        // is 300 - 30 = 270 with one row and 300 - 90 = 210 with three.
        foreach (int rows in (int[])[1, 3])
        {
            while (list.Object.Children.Count < rows) Add(list, 200, 30);
            Step();
            Assert.Equal([300, 300 - 30 * rows], Edges(column, Axis.Y));
        }
    }

    /// <summary>
    /// Without a constraint, three cells fit, as 3 * 50 + 2 * 10 = 170 is within 180, and the
    /// fourth wraps to a top of 100 - 30 - 10 = 60. Otherwise the constraint is the number of
    /// columns, or of rows when columns are filled first.
    /// </summary>
    [Theory]
    [InlineData(0, false, new float[] { 0, 60, 120, 0 }, new float[] { 100, 100, 100, 60 })]
    [InlineData(2, false, new float[] { 0, 60, 0, 60 }, new float[] { 100, 100, 60, 60 })]
    [InlineData(3, true, new float[] { 0, 0, 0, 60 }, new float[] { 100, 60, 20, 100 })]
    public void A_grid_fills_rows_or_columns(int constraint, bool fillsColumns, float[] lefts, float[] tops)
    {
        var grid = Make<GridLayout>(0, 0, 180, 100);
        grid.CellSize = new(50, 30);
        grid.Spacing = new(10, 10);
        grid.Constraint = constraint;
        grid.FillsColumns = fillsColumns;
        for (int i = 0; i < 4; i++) Add(grid, 1, 1);
        Step();
        Assert.Equal(lefts, Edges(grid, Axis.X));
        Assert.Equal(tops, Edges(grid, Axis.Y));
    }

    /// <summary>A layout defined outside the engine: each child is as wide as its name is long.</summary>
    sealed class ByName : LayoutGroup
    {
        protected override void Measure(Axis axis) { }

        /// <summary>
        /// Runs for each axis separately. X sets position and width, while Y sets only the position
        /// and leaves the height as it is.
        /// </summary>
        protected override void Place(Axis axis)
        {
            float at = 0;
            foreach (var item in Items)
            {
                if (axis is Axis.X) PlaceItem(item, axis, at, item.Object.Name.Length);
                else PlaceItem(item, axis, Padding.Top);
                at += item.Object.Name.Length;
            }
        }
    }

    [Fact]
    public void Layouts_can_be_written_outside_the_engine()
    {
        var group = Make<ByName>(0, 0, 100, 100);
        foreach (string name in (string[])["four", "seventh"]) new SceneObject(name, group.Object);
        Step();
        Assert.Equal([0, 4], Edges(group, Axis.X));
    }
}
