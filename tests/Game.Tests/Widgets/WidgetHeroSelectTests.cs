/*
 * Tests the hero selection window with a player who owns three heroes and an experience card. Open
 * shows the window with given options and runs the game before fetching the window on top; Cells
 * and Heroes then read the visible cells in list order. Two tests call the window's handlers
 * directly, and the third goes through a robot that taps named objects.
 */
namespace Banners;

public class WidgetHeroSelectTests
{
    /// <summary>Zhao Yun (golden, level 10), Zhang Liao (purple, 30), Han Dang (green, 20) and an experience card.</summary>
    static WidgetGame New() => new(new()
    {
        heros =
        {
            new() { guid = 1, id = 15005, level = 10 }, new() { guid = 2, id = 14003, level = 30 }, new() { guid = 3, id = 12002, level = 20 },
            new() { guid = 4, id = 18001, level = 1 },
        },
    });

    static UI_HeroSelect Open(WidgetGame game, OpenData options)
    {
        UIWindowMgr.open("UI_HeroSelect", options);
        game.Run();
        return UIWindowMgr.inst!.getTopWindow()!.Get<UI_HeroSelect>()!;
    }

    /// <summary>
    /// The scroller's own order need not be the display order, so active cells are sorted by index.
    /// </summary>
    static IEnumerable<UI_HerolistCellCard> Cells(UI_HeroSelect window) =>
        window.Scroller.Cells.Where(c => c.CellObject.IsActive).OrderBy(c => c.Index).Select(c => c.CellObject.Get<UI_HerolistCellCard>()!);

    /// <summary>
    /// Cells without a hero state are left out, so only owned heroes appear, as guids such as "2 3
    /// 1 4".
    /// </summary>
    static string Heroes(UI_HeroSelect window) => string.Join(' ', Cells(window).Where(c => c.Data!.State is { }).Select(c => c.Data!.State!.hero_guid));

    [Fact]
    public void Single_selection_closes_the_window()
    {
        using var game = New();
        var picked = new List<HeroState?>();
        UI_HeroSelect Ask() => Open(game, new UI_HeroSelect.SelectOptions(SeMode.SingleSelect)
        {
            ShowLeaveLegion = true, SelectedCallback = new SeResultSingle<HeroState?>(picked.Add), CheckCanSelected = h => h is not { hero_guid: 1 },
        });
        // The check refuses hero 1 but accepts null, which stands for the leave entry. Clicking
        // hero 1 or the last cell must therefore report nothing and leave the window open.
        var window = Ask();
        Assert.Equal(30, Cells(window).Count());
        Cells(window).Single(c => c.Data!.State?.hero_guid == 1).OnClick();
        Cells(window).Last().OnClick();
        Assert.Empty(picked);
        Cells(window).Single(c => c.Data!.State?.hero_guid == 3).HeroCard!.OnClick();
        game.Run(1);
        Assert.True(window.IsDestroyed);
        // The window closed after the first pick, so it is opened again. Its first cell is the
        // leave entry, which reports null.
        Cells(Ask()).First().OnClick();
        Assert.Equal([3ul, null], picked.Select(h => h?.hero_guid));
        Assert.Equal("", string.Join("\n", game.Errors));
    }

    [Fact]
    public void Multiple_selection_is_limited_and_survives_sorting()
    {
        using var game = New();
        List<HeroState> picked = [];
        var window = Open(game, new UI_HeroSelect.SelectOptions(SeMode.MultipleSelect)
        {
            MaxSelectNum = 2, AlreadySelectedHeros = [game.Player.heroStates[0].Value], SelectedCallback = new SeResultSingle<List<HeroState>>(l => picked = l),
        });
        // The preselected hero 1 comes first here; sorting by level (30, 20, 10, 1) then moves it
        // to third place without losing its selection.
        Assert.StartsWith("1 2", Heroes(window));
        window.OnSort(HeroSortType.level);
        Assert.Equal("2 3 1 4", Heroes(window));
        Assert.Equal("1", string.Join(' ', Cells(window).Where(c => c.Selected).Select(c => c.Data!.State!.hero_guid)));
        // Hero 1 already fills one of two places, so the click on hero 2 is accepted and the one
        // on hero 3 refused.
        foreach (var cell in Cells(window).Take(2).ToList()) cell.OnClick();
        Assert.Equal("2/2", window.SelectedNumText!.Value);
        // The filter hides both chosen heroes, yet OK must still return them.
        window.OnFilter(GameMgr.inst.g_profession_k[game.Player.heroStates[2].Value.heroStat.prof]);
        Assert.Equal("3", Heroes(window));
        window.OnButtonOk();
        Assert.Equal([1ul, 2], picked.Select(h => h.hero_guid));
    }

    [Fact]
    public void Hero_selection_works_by_pointer_alone()
    {
        using var game = New();
        List<HeroState> picked = [];
        var window = Open(game,
            new UI_HeroSelect.SelectOptions(SeMode.MultipleSelect) { SelectedCallback = new SeResultSingle<List<HeroState>>(l => picked = l) });
        var robot = Robot.For(game.World);
        robot.Tap("Sort");
        robot.Tap("Sort/等级");
        Assert.Equal("2 3 1 4", Heroes(window));
        // These ids belong to heroes 1, 2 and 3. The second tap on 14003 deselects hero 2, which
        // leaves 1 and 3.
        robot.Tap("<ForceGuide>15005");
        robot.Tap("<ForceGuide>14003");
        robot.Tap("<ForceGuide>12002");
        robot.Tap("<ForceGuide>14003");
        // A tap beside an open list only closes it.
        robot.Tap("Art");
        robot.Tap(new Vector2(game.World.Device.Width / 2f, 30));
        robot.Tap("OK");
        Assert.Equal([1ul, 3], picked.Select(h => h.hero_guid));
        robot.Wait(0.5);
        Assert.True(window.IsDestroyed);

        UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.hero_special, (ushort)15005));
        robot.Find("获取途径");
        robot.Tap("<ForceGuide>CloseBtn");
        robot.Wait(0.5);
        Assert.Null(UIWindowMgr.inst!.getTopWindow());
        Assert.Empty(game.Errors);
    }
}
