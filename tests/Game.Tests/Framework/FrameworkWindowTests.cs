/*
 * Tests the window manager: the order and drawing of stacked windows, cancelled or failed
 * openings, cutscenes, scene event windows and the tooltip area. Windows are requested through
 * static UIWindowMgr calls and finish opening while the world is stepped, so tests run some frames
 * before reading the stack. Closing takes a window off the stack at once, but its object is
 * destroyed later. The stack in turn decides which canvases are enabled, what the main camera
 * draws and whether the block panel is active.
 */
namespace Banners;

public sealed class FrameworkWindowTests
{
    /// <summary>
    /// The unmatched brace would break string formatting, so seeing it unchanged in the window
    /// proves that the content is shown as it is.
    /// </summary>
    static readonly UI_Rule_Ruledata rules_ = new("ui_climb_rule_title", "自己的文字 {", false);

    /// <summary>
    /// Requests all windows in a row, then runs one second so that they can open one after another.
    /// </summary>
    static void Open(FrameworkWorld game, int count)
    {
        for (int i = 0; i < count; i++) UIWindowMgr.open("UI_Rule", rules_);
        game.Run(1);
    }

    /// <summary>
    /// A window's canvas sits two levels above it; the list keeps the order of the stack.
    /// </summary>
    static List<Canvas> Canvases(FrameworkWorld game) =>
        [.. game.Windows.getTopWindowStack()!.Select(w => w.Parent!.Parent!.Get<Canvas>()!)];

    /// <summary>Closing a window late or repeatedly never closes another one.</summary>
    [Fact]
    public void Windows_open_one_after_another_and_close_themselves()
    {
        using var game = new FrameworkWorld();
        Open(game, 3);
        var stack = game.Windows.getTopWindowStack()!.ToArray();
        Assert.Equal("自己的文字 {", stack[0].Get<UI_Rule>()!.m_content.Value);
        Assert.Equal([12, 13, 14], Canvases(game).Select(c => c.Order));

        // A fourth window is still opening while the second is closed twice, once through its
        // label. The repeated close must hit neither a neighbour nor the pending window, which
        // ends up third in the stack.
        UIWindowMgr.open("UI_Rule", rules_);
        stack[1].Get<UI_Rule>()!.close();
        stack[1].Get<UI_Rule>()!.m_content.closeWindow();
        game.Run();
        Assert.True(stack[1] == null);
        Assert.Equal([stack[0], stack[2]], game.Windows.getTopWindowStack()![..2]);
        // The sort orders close up again: the remaining windows get 12, 13 and 14 without a gap.
        Assert.Equal([12, 13, 14], Canvases(game).Select(c => c.Order));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_cancelled_or_failed_opening_leaves_the_ui_usable()
    {
        using var game = new FrameworkWorld();
        Open(game, 1);
        game.Windows.getTopWindow()!.Get<UI_Rule>()!.close();
        game.Run();
        UIWindowMgr.open("UI_Nothing");
        // The stack is empty here, so this close can only concern the opening that has just been
        // requested.
        UIWindowMgr.close();
        game.Run();
        UIWindowMgr.open("UI_Nothing");
        UIWindowMgr.open("");
        game.Run();
        Assert.False(game.Windows.BlockPanel.IsActive);
        Assert.False(game.Windows.isOpeningWindow());
        // Three bad openings were requested but two errors are expected, so a cancelled opening
        // isn't reported as a failure.
        Assert.Equal(2, game.Errors.Count);
        UIWindowMgr.Reset();
        // After Reset a request has no effect until showScene is called. It is dropped, not
        // postponed: the stack below holds a single window.
        UIWindowMgr.open("UI_Rule", rules_);
        game.Run();
        Assert.Empty(game.World.Scenes.FindAll<UI_Rule>());
        UIWindowMgr.showScene("UIS_Town");
        Open(game, 1);
        Assert.Equal("UI_Rule", game.Open);
    }

    [Fact]
    public void Only_the_top_windows_are_drawn_and_another_scene_keeps_them_all()
    {
        using var game = new FrameworkWorld();
        var camera = new SceneObject("Camera").Add<Camera>(c => c.IsMain = true);
        Open(game, 3);
        // Three windows leave the camera's mask at -1, which draws every layer; with five it
        // becomes 0.
        Assert.Equal(-1, camera.CullingMask);
        Open(game, 2);
        Check();

        UIWindowMgr.showScene("UIS_WorldMap");
        Open(game, 1);
        game.World.Scenes.Load("");
        game.World.Scenes.Load("");
        Assert.Equal("UI_Rule", game.Open);
        // The windows come back over a camera that didn't exist when they were left, and it must
        // be switched off as well.
        camera = new SceneObject("Camera").Add<Camera>(c => c.IsMain = true);
        UIWindowMgr.showScene("UIS_Town");
        game.Run();
        Check();
        UIWindowMgr.closeAll();
        Assert.Equal("", game.Open);
        Assert.Equal(-1, camera.CullingMask);
        Assert.False(game.Windows.BlockPanel.IsActive);

        void Check()
        {
            Assert.Equal([12, 13, 14, 15, 16], Canvases(game).Select(c => c.Order));
            // The three topmost canvases stay enabled, and the two below them are switched off.
            Assert.Equal([false, false, true, true, true], Canvases(game).Select(c => c.IsActiveAndEnabled));
            Assert.Equal(0, camera.CullingMask);
            Assert.True(game.Windows.BlockPanel.IsActive);
        }
    }

    [Fact]
    public void A_cutscene_hides_all_canvases_and_cameras_and_restores_them()
    {
        using var game = new FrameworkWorld();
        // A mask of 5 differs from the default, so restoring it can be told from resetting it.
        var main = new SceneObject("Camera").Add<Camera>(c => (c.IsMain, c.CullingMask) = (true, 5));
        var other = new SceneObject("Other").Add<Camera>();
        Open(game, 4);
        UIWindowMgr.close();
        UIWindowMgr.open("UI_Rule", rules_);
        // A tenth of a second leaves the new window in the middle of its opening, so its fade
        // competes with the cutscene.
        game.Run(0.1);
        var group = Canvases(game)[^1].Object.Get<OpacityGroup>()!;
        var shown = game.Windows.SceneEventWindowContainer.Get<Canvas>()!;
        var reveal = UIWindowMgr.hideCanvasAndCamera(other, shown, other);
        Assert.Equal((0, 0, -1), (group.Alpha, main.CullingMask, other.CullingMask));
        Assert.True(shown.Object.Get<OpacityGroup>() is { Alpha: 1, IgnoresOuterGroups: true });
        // The fade must not make the canvas visible again while the cutscene runs.
        game.Run(0.3);
        Assert.Equal(0, group.Alpha);
        // Cutscenes nest: disposing the inner one returns to the outer one's state, not to the
        // normal view.
        var cutscene = UIWindowMgr.hideCanvasAndCamera(main);
        Assert.Equal(0, other.CullingMask);
        cutscene!.Dispose();
        Assert.Equal((0, -1), (group.Alpha, other.CullingMask));
        reveal!.Dispose();
        // The main camera returns to 0 instead of 5, because four windows still cover the scene.
        Assert.Equal((1, 0), (group.Alpha, main.CullingMask));
        UIWindowMgr.hideCanvasAndCamera(other);
        UIWindowMgr.closeAll();
        // Nothing is disposed here. Once the windows are closed and the cutscene's camera is
        // inactive, the mask and the opacity groups must be restored all the same.
        other.Object.IsActive = false;
        Assert.Equal(5, main.CullingMask);
        Assert.Null(game.Windows.Rect.Canvas!.Object.Get<OpacityGroup>());
        Assert.Null(shown.Object.Get<OpacityGroup>());
    }

    [Fact]
    public void The_towns_event_ends_with_its_last_window()
    {
        using var game = new FrameworkWorld();
        UIWindowMgr.open_sceneEventWindow("UI_Rule", rules_);
        UIWindowMgr.open_sceneEventWindow("UI_Rule", rules_);
        game.Run();
        var windows = game.World.Scenes.FindAll<UI_Rule>();
        Assert.All(windows, w => Assert.True(w.IsSceneEventOpen));
        windows[0].close();
        // One window of the event is still open, so the panel must keep blocking; the last close
        // releases it before another frame runs.
        Assert.True(game.Windows.BlockPanel.IsActive);
        windows[1].close();
        Assert.False(game.Windows.BlockPanel.IsActive);
        game.Run();
        Assert.Empty(game.World.Scenes.FindAll<UI_Rule>());
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The design area is centred and has a ratio of 1.775. At 2160 x 1080 it is 1080 * 1.775 =
    /// 1917 wide, which leaves 121.5 on each side; at 1024 x 768 it is 1024 / 1.775 = 576.9 high,
    /// which leaves 95.55 above and below.
    /// </summary>
    [Theory]
    [InlineData(2160, 1080, 121.5, 0, 2038.5, 1080)]
    [InlineData(1024, 768, 0, 95.55, 1024, 672.45)]
    public void Tooltips_stay_inside_the_design_area(float width, float height, float left, float bottom, float right, float top)
    {
        var (min, max) = UITipsPosAdjuster.DesignArea(width, height);
        Assert.Equal((left, bottom, right, top), (min.X, MathF.Round(min.Y, 2), max.X, MathF.Round(max.Y, 2)));
    }
}
