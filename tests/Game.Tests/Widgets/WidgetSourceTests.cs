/*
 * Tests the ways that lead a player to where something can be obtained, and the buttons involved.
 * The source lookup is checked directly as text, while the window tests open a tooltip, profile or
 * feature group and follow its links through the window stack. The last test sends raw pointer
 * events to a button component to separate clicks from drags.
 */
namespace Banners;

public class WidgetSourceTests
{
    /// <summary>
    /// Writes a source as its target, then stage and battle if it has one, then "!" if it is
    /// locked. An open battle 3 of stage 1 reads "storyBattle_top:1-3".
    /// </summary>
    static string Find(E_g_trace_type type, ushort id = 0) =>
        string.Join(' ', TraceSources.Find(type, id)
            .Select(t => (E_g_trace_target)t.Target.id + (t.Battle is { } b ? $":{b.stage_id}-{b.index}" : "") + (t.IsOpen ? "" : "!")));

    [Fact]
    public void Unlocked_sources_come_first_and_battles_are_named()
    {
        cs_story_battle Won(byte index) => new() { battle_index = new() { stage_id = 1, index = index }, star = 3 };
        using var game = new WidgetGame(new() { story_battls = { Won(1), Won(2), Won(3) }, player_info = new() { level = 30 } });
        // The feature is unlocked by hand so that its battles count as open and sort to the front.
        // Of the three won battles, the last is named first.
        GameMgr.inst.playerState.FuncState.FuncStates[(byte)E_g_function.story_battle]!.Unlocked = true;
        Assert.StartsWith("storyBattle_top:1-3", Find(E_g_trace_type.player_exp));
        Assert.Equal("", Find(E_g_trace_type.resource, 99));
        Assert.Contains("drawCard_diamondReal_search", Find(E_g_trace_type.hero));
    }

    [Fact]
    public void A_cells_tooltip_links_to_the_item_sources()
    {
        using var game = new WidgetGame();
        var cell = game.New<UIItem>("ItemCell");
        // The setting must be in place before the click, since the click opens the tooltip that
        // shows the link.
        cell.Setting.TipsShowTrace = true;
        cell.InitByItem(GameMgr.inst.g_item_k.Values.First(i => i.type == (byte)E_g_item_type.hero_piece).id, 3);
        cell.Object.Send<IPointerClick>(new(), (h, e) => h.OnPointerClick(e));
        game.Run();
        var tips = game.World.Scenes.Find<UITips_Item>()!;
        Assert.True(tips.TraceText.IsActive);
        tips.OnButtonGoto();
        game.Run();
        Assert.Equal("UI_SourceTrace", UIWindowMgr.inst!.getTopWindow()!.Name);
        Assert.Equal("", string.Join("\n", game.Errors));
    }

    [Fact]
    public void The_currency_window_leads_from_the_profile_to_the_sources()
    {
        using var game = new WidgetGame(new() { player_id = 7, player_info = new() { id = 7, role_id = 1, level = 24 } });
        FuncUtil.OpenWindowByFunctionType(E_g_function.player_info);
        var robot = Robot.For(game.World);
        robot.Tap("<ForceGuide>currency");
        // The localized name of the currency labels both its entry in the currency window and the
        // object looked for in the source window, so one string serves both paths.
        string tokens = Localization.findLocText(GameMgr.inst.g_res_type_k[(byte)E_g_res_type.recruit_coin].name);
        robot.Tap("UI_Currency/" + tokens);
        robot.Find("UI_SourceTrace/" + tokens);
        string Open() => string.Join(' ', UIWindowMgr.inst!.getTopWindowStack()!.Select(w => w.Name));
        Assert.Equal("UI_PlayerRole UI_Currency UI_SourceTrace", Open());
        robot.Wait(0.5);
        // A tap near the corner, outside the source window, closes only that window. The currency
        // window is then closed by its own button, which leaves the profile.
        robot.Tap(new Vector2(30, 30));
        robot.Wait(0.5);
        robot.Tap("UI_Currency/<ForceGuide>CloseBtn");
        robot.Wait(0.5);
        Assert.Equal("UI_PlayerRole", Open());
    }

    /// <summary>
    /// The expected text lists the members in the order in which the group holds them.
    /// </summary>
    [Theory]
    [InlineData(E_g_function.social, "friend mail")]
    [InlineData(E_g_function.all_store, "store_recruit store_equip store_mystic store_juezhan store_alliance auction worldAuction")]
    public void A_group_button_opens_its_member_features(E_g_function func, string features)
    {
        using var game = new WidgetGame(new() { player_info = new() { level = 60 } });
        FuncUtil.OpenWindowByFunctionType(func);
        game.Run();
        var group = UIWindowMgr.inst!.getTopWindow()!.Get<UI_GroupMemberButtons>()!;
        Assert.Equal(features, string.Join(' ', group.funcs.Select(f => f.Func)));
    }

    /// <summary>
    /// Both distances begin a drag, so a drag alone does not cancel the click. What decides is the
    /// distance between press and release: 8 still clicks, 14 does not.
    /// </summary>
    [Theory]
    [InlineData(8, "down drag up click ")]
    [InlineData(14, "down drag up ")]
    public void A_press_that_moved_too_far_is_no_click(float distance, string message)
    {
        using var game = new WidgetGame();
        var o = new SceneObject("Point", game.Root);
        o.Rect!.Stretch();
        string log = "";
        var button = o.Add<UIButtonEvents>();
        button.AddPointerDownEvent(() => log += "down ");
        button.AddPointerUpEvent(() => log += "up ");
        button.AddPointerClickEvent(() => log += "click ");
        button.AddDragBeginEvent(_ => log += "drag ");
        PointerEvent At(float x) => new() { Position = new Vector2(500 + x, 300) };
        o.Send<IPointerDown>(At(0), (h, e) => h.OnPointerDown(e));
        o.Send<IDragInit>(At(0), (h, e) => h.OnDragInit(e));
        o.Send<IDragBegin>(At(0), (h, e) => h.OnDragBegin(e));
        o.Send<IDrag>(At(distance), (h, e) => h.OnDrag(e));
        o.Send<IPointerUp>(At(distance), (h, e) => h.OnPointerUp(e));
        o.Send<IPointerClick>(At(distance), (h, e) => h.OnPointerClick(e));
        // A click with the right button at the starting point must add nothing to the log.
        o.Send<IPointerClick>(new() { Position = new(500, 300), Button = PointerButton.Right }, (h, e) => h.OnPointerClick(e));
        Assert.Equal(message, log);
    }
}
