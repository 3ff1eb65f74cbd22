/*
 * Tests a recycling list that shows thousands of entries with a few cells. NewList builds a
 * three-column list whose cells print their index, and returns it with a function that reads the
 * visible numbers in ascending order. The tests reload or scroll the list and compare those
 * numbers.
 */
namespace Banners;

public class WidgetListTests
{
    /// <summary>A view of 300 × 500 with three columns of 90 × 90.</summary>
    static (RecycleScroller List, Func<string> Rows) NewList(WidgetGame game)
    {
        var list = game.New<RecycleScroller>("RecycleList");
        list.Rect.Place(Align.Center, 0, 0, 300, 500);
        list.CellSize = new(90, 90);
        list.Spacing = new(10, 10);
        list.ConstraintCount = 3;
        var cell = new SceneObject("Cell", game.Root, isActive: false).Add<Text>().Object;
        list.Initialize((o, i) => o.Get<Text>()!.Value = i.ToString(), cell);
        return (list, () => string.Join(' ', Seen(list).Select(c => c.CellObject.Get<Text>()!.Value).Select(int.Parse).Order()));
    }

    /// <summary>
    /// A cell must overlap the view by more than half a unit, so one that only touches an edge is
    /// not counted.
    /// </summary>
    static IEnumerable<ScrollerCell> Seen(RecycleScroller list) => list.Cells.Where(c =>
        c.CellObject.IsActive && c.RectTrans.AreaIn(list.Rect) is var a && a.Top > list.Rect.Area.Y + 0.5f && a.Y < list.Rect.Area.Top - 0.5f);

    static string Range(int from, int to) => string.Join(' ', Enumerable.Range(from, to - from));

    [Fact]
    public void A_list_of_5000_scrolls_with_the_cells_of_one_view_and_a_row()
    {
        using var game = new WidgetGame();
        var (list, rows) = NewList(game);
        list.Reload(5000);
        game.Run();
        Assert.Equal(Range(0, 15), rows());
        var view = list.Object.Get<ScrollView>()!;
        // 5000 entries make 1667 rows, 166,690 high, of which 166,190 can scroll. Position 0.001
        // starts at about 166,024, inside row 1660, so six rows from entry 4980 are partly
        // visible. Position 0 is the end, where the last row holds two entries.
        foreach (var (position, seen) in new[] { (0f, Range(4986, 5000)), (0.5f, Range(2493, 2508)), (0.001f, Range(4980, 4998)), (1f, Range(0, 15)) })
        {
            view.PositionY = position;
            game.Run(0.1);
            Assert.Equal(seen, rows());
        }
        Assert.Equal(18, list.Cells.Count);
    }

    [Fact]
    public void A_list_that_becomes_shorter_or_longer_shows_just_its_entries()
    {
        using var game = new WidgetGame();
        var (list, rows) = NewList(game);
        list.Reload(600);
        list.Location(300);
        Assert.StartsWith("300 301 302", rows());
        // One more entry must not move the scroll position.
        list.Reload(601);
        Assert.StartsWith("300 301 302", rows());
        list.Reload(4);
        game.Run();
        Assert.Equal("0 1 2 3", rows());
        list.Reload(600);
        game.Run();
        Assert.Equal(Range(0, 15), rows());
        list.Reload(0);
        Assert.Equal("", rows());
    }
}
