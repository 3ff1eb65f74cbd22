/*
 * Checks the world map: its chapter list, dragging, camera limits and the way to a guide battle.
 * Enter builds a WidgetGame at a given guide step, loads the map scene and runs it for 0.3 seconds
 * before a test touches WorldMap.inst. Input comes from a Robot in screen coordinates, where Y
 * grows upwards, and results are read from the camera position and the cells found in the scenes.
 */
namespace Banners;

public class WorldMapTests
{
    /// <summary>The map of a player at a step of the guide; stage 0 is a finished guide.</summary>
    static WidgetGame Enter(byte stage, byte index = 1)
    {
        var game = new WidgetGame(new() { guide = new() { current_index = new() { guide_stage = stage, index = index } } });
        game.World.Scenes.Load("world_map", isAdded: true);
        game.Run(0.3);
        return game;
    }

    static IEnumerable<string> Cells(World world) => world.Scenes.FindAll<WorldMap_InfoCell>().Select(c => c.m_Desc.Value);

    /// <summary>
    /// At stage 5 five chapters have names, the sixth shows as ？？？ and the closing entry follows,
    /// with five points on the map. Stage 0 names all six. At stage 1 the closing entry is absent.
    /// </summary>
    [Theory]
    [InlineData(1, "黄巾乱起 ？？？", 1)]
    [InlineData(5, "黄巾乱起 苍天已死 关东义军 长安之乱 群雄逐鹿 ？？？ 未完待续", 5)]
    [InlineData(0, "黄巾乱起 苍天已死 关东义军 长安之乱 群雄逐鹿 赤壁烽火 未完待续", 6)]
    public void Chapters_up_to_the_next_one_are_listed_and_those_reached_stand_on_the_map(byte stage, string cells, int points)
    {
        using var game = Enter(stage);

        Assert.Equal(cells, string.Join(' ', Cells(game.World)));
        Assert.Equal(points, game.World.Scenes.FindAll<WorldMap_Point_Guide>().Count);
        // FindIndex counts from 0 and gives -1 if no arrow is active. Adding 1 yields the stage,
        // and 0 for a finished guide, where no cell may have an arrow.
        Assert.Equal(stage, game.World.Scenes.FindAll<WorldMap_InfoCell>().FindIndex(c => c.m_Arrow.Object.IsActive) + 1);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_map_follows_the_pointer_up_to_its_edge_and_ignores_drags_on_the_list()
    {
        using var game = Enter(2, 2);
        var robot = Robot.For(game.World);
        var eye = WorldMap.inst!.worldCamera;
        var start = eye.Object.Position;
        // The spot of land under the pointer. While the button is held it must stay under the
        // pointer, which is what the distance after the move checks.
        var touched = eye.raycast(new(600, 400));

        robot.Press(new Vector2(600, 400));
        robot.MoveTo(new(700, 300));
        Assert.InRange(Vector3.Distance(touched, eye.raycast(new(700, 300))), 0, 0.01f);
        robot.MoveTo(new(700, 30));
        robot.Release();
        // Two more long drags push the camera past the end of the map, so that it must stop
        // exactly at m_zMax.
        robot.Drag(new Vector2(700, 600), new Vector2(700, 30));
        robot.Drag(new Vector2(700, 600), new Vector2(700, 30));
        Assert.True(eye.Object.Position.X < start.X);
        var end = eye.Object.Position;
        Assert.Equal(WorldMap.inst.m_zMax, end.Z);

        // X = 100 lies on the list, so this drag must leave the camera where it is. The next one
        // starts on the open map and goes the other way, off the edge.
        robot.Drag(new Vector2(100, 500), new Vector2(100, 200));
        Assert.Equal(end, eye.Object.Position);
        robot.Drag(new Vector2(700, 300), new Vector2(700, 350));
        Assert.NotEqual(end, eye.Object.Position);

        // The right button doesn't set it moving again as it was when let go.
        robot.Press(new Vector2(700, 300));
        robot.MoveTo(new(700, 360));
        robot.Release();
        end = eye.Object.Position;
        game.World.Input.Down(new(700, 360), PointerButton.Right);
        game.Run(0.3);
        Assert.Equal(end, eye.Object.Position);
    }

    [Fact]
    public void The_map_can_be_dragged_below_a_short_list()
    {
        using var game = Enter(1, 2);
        var eye = WorldMap.inst!.worldCamera;
        var robot = Robot.For(game.World);
        // The list is short at stage 1: a drag from Y = 500 still begins on it and moves nothing,
        // while one from Y = 300 begins below it and moves the map.
        foreach (var (y, moves) in new[] { (500, false), (300, true) })
        {
            var start = eye.Object.Position;
            robot.Drag(new Vector2(100, y), new Vector2(100, y + 60));
            Assert.Equal(moves, start != eye.Object.Position);
        }
    }

    [Fact]
    public void In_a_wide_window_too_the_map_reaches_to_the_edge_of_the_screen()
    {
        using var game = Enter(2, 2);
        var eye = WorldMap.inst!.worldCamera;
        // Pushes the camera against the right edge first, because a limit computed for the old
        // window width would then show land's end inside the wider one.
        eye.moveCamera(new(100, 0, 0));
        game.World.Device = new NoGraphicsDevice(1493, 640);
        game.Run(0.1);
        Assert.InRange(eye.raycast(new(1493, 320)).X, 0, WorldMap.LandSize / 2 + 0.01f);
    }

    [Fact]
    public void A_tap_in_the_list_leads_to_the_chapter_and_the_last_choice_counts()
    {
        using var game = Enter(2, 2);
        var opened = new List<string>();
        var map = WorldMap.inst!;
        map.playerTeleportToPoint(0, 0, () => opened.Add("first"), 0.25f, 0.5f);
        game.Run(0.4);
        // Comes 0.4 seconds into the first move and replaces it, so the first callback must never
        // run. The requested X of 100 is beyond the map and is cut to m_xMan, while Z = 3 is
        // within range and stays.
        map.playerTeleportToPoint(100, 3, () => opened.Add("second"), 0, 0.2f);
        game.Run(1);
        Assert.Equal(["second"], opened);
        Assert.Equal(new(map.m_xMan, 0, 3), map.worldCamera.Object.Position);

        // The player is at stage 2, so the third chapter is still locked: the camera goes there,
        // but a message says so.
        Robot.For(game.World).Tap("第三章");
        game.Run(1);
        Assert.Equal(1.9f, map.worldCamera.Object.Position.X, 0.01f);
        Assert.Contains(Localization.findLocText("ui_battleInfo_stage_isLock"), game.World.Scenes.FindAll<UIText>().Select(t => t.Value));
    }

    [Fact]
    public void The_guide_leads_from_the_town_to_its_battle()
    {
        using var game = new WidgetGame(new() { guide = new() { current_index = new() { guide_stage = 2, index = 3 } } });
        // The manager gets the client's scenes and is attached to them before guideBattle, which
        // has to lead from here to the map.
        var scenes = (GameScenes)Client.Current.Find<IGameScenes>()!;
        (GameMgr.inst.scenes = scenes).attach(GameMgr.inst);

        game.Player.curGuideState!.guideBattle();
        game.Run(4);

        // The camera must end at the spawn position of entry 2, the player's guide stage, and the
        // battle's cell must be in the top window.
        Assert.Equal(GameMgr.inst.g_world_map_k[2].spawn_pos_z, WorldMap.inst!.worldCamera.Object.Position.Z, 0.01f);
        var window = UIWindowMgr.inst!.getTopWindow()!;
        Assert.Equal(2, window.FindDescendant(UIForceGuide.getName_Story_Battle())!.Get<UI_Story_Battle_Cell>()!.state.index);
        Assert.Empty(game.Errors);
    }
}
