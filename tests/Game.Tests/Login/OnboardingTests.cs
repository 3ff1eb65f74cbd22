/*
 * Tests the path of a new player: splash screen, server choice, role creation, cutscenes,
 * dialogues and the first lessons. Each test creates a WidgetGame, if needed with a player state
 * from Record, opens a window or loads a scene, and calls the handlers that its buttons would
 * call. Frames are run in between so that windows, animations and turns can progress. Small
 * helpers open a dialogue, read a refusal back as its text key and build a server list reply.
 */
using System.Text.Json.Nodes;

namespace Banners;

/// <summary>What a new player sees between the program's start and the town.</summary>
public class OnboardingTests
{
    /// <summary>
    /// The guide's stage and index place the player in the story, which decides for example which
    /// lessons are unlocked.
    /// </summary>
    static cs_player_state Record(string name, byte role = 2, byte stage = 1, byte index = 2) => new()
    {
        player_info = new() { name = name, role_id = role, level = 1 },
        guide = new() { current_index = new() { guide_stage = stage, index = index } },
    };

    [Theory]
    [InlineData("CG_OPCG2", false, false, "end")]
    [InlineData("CG_OPCG2", true, false, "skip")]
    [InlineData("CG_OPCG2", false, true, "end")]
    [InlineData("no such scene", false, false, "end")]
    public void A_cutscene_ends_once_whatever_happens(string scene, bool isSkipped, bool isKept, string expected)
    {
        using var game = new WidgetGame();
        var player = UI_GameCG.Inst!;
        List<string> ends = [];
        player.Show(scene, isCreateRole: true, isNotHide: isKept);
        // The handlers are added after Show, so even a scene that doesn't exist must report its
        // end later and not from within Show.
        player.EventAnimEnd += () => ends.Add("end");
        player.EventAnimSkip += () => ends.Add("skip");
        game.Run(1);
        // A click anywhere doesn't end the cutscene by itself: the rows without a skip still
        // expect "end".
        player.OnClickAnywhere();
        if (isSkipped) player.OnClickSkipTips();
        game.Run(14);
        // A cutscene that is kept stays visible after its end.
        Assert.Equal(isKept, player.MainContent.IsActive);
        // Clicks after the end hide a kept cutscene but must not raise a second event.
        player.OnClickAnywhere();
        player.OnClickSkipTips();
        Assert.False(player.MainContent.IsActive);
        Assert.Equal([expected], ends);
    }

    [Fact]
    public void A_cutscene_hides_the_town_and_restores_it()
    {
        using var game = new WidgetGame();
        var hud = UIWindowMgr.inst!.Scenes.Rect!.Canvas!.Object;
        UI_GameCG.Inst!.Show("CG_OPCG2");
        Assert.Equal(0, hud.Get<OpacityGroup>()!.Alpha);
        UI_GameCG.Inst.Hide();
        game.Run(0.1);
        // The group is removed altogether, not just set back to full opacity.
        Assert.Null(hud.Get<OpacityGroup>());
    }

    /// <summary>
    /// Runs a second after the request, because the window can't be found before it has opened.
    /// </summary>
    static UI_Talk Talk(WidgetGame game, OpenData data)
    {
        UIWindowMgr.open("UI_Talk", data);
        game.Run(1);
        return game.World.Scenes.Find<UI_Talk>()!;
    }

    [Fact]
    public void Two_speakers_alternate_and_use_the_players_name()
    {
        // The name looks like a placeholder itself, so it has to pass through the text replacement
        // as plain text.
        using var game = new WidgetGame(Record("{player_address}"));
        bool hasEnded = false;
        var talk = Talk(game, new UI_Talk_TalkData(2, () => hasEnded = true));
        Assert.Equal(("{player_address}……好名字！乱世之中，正该有这样一面旗帜。", "黄月英"), (talk.m_TwoTalkContent.Value, talk.m_TwoLeftHeroName.Value));
        Assert.False(talk.m_TwoRightGo.IsActive);
        talk.next();
        // The second line belongs to the player, so the right side replaces the left one.
        Assert.Equal(("{player_address}", false, true), (talk.m_TwoRightHeroName.Value, talk.m_TwoLeftGo.IsActive, talk.m_TwoRightGo.IsActive));
        talk.next();
        Assert.StartsWith("主公，请随我来。", talk.m_TwoTalkContent.Value);
        // Showing the last line isn't the end; the callback comes with the next call after it.
        Assert.False(hasEnded);
        talk.next();
        game.Run();
        Assert.True(hasEnded);
        Assert.Null(UIWindowMgr.inst!.getTopWindow());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_dialogue_closes_even_if_it_cannot_finish_the_task()
    {
        using var game = new WidgetGame(Record("青梅", stage: 3, index: 1));
        var info = game.Player.playerInfo.raw;
        info.level = 30;
        var talk = Talk(game, new UI_Talk_NpcData(5));
        Assert.StartsWith("黄巾虽平", talk.m_TwoTalkContent.Value);
        // The level falls from 30 to 1 while the dialogue is open, so what held at its start no
        // longer holds at its last line. The window must close anyway and leave no request
        // waiting.
        info.level = 1;
        for (int line = 0; line < 3; line++) talk.next();
        game.Run();
        Assert.Null(UIWindowMgr.inst!.getTopWindow());
        Assert.False(UIDlgMgr.isWaiting);
    }

    [Fact]
    public void An_NPC_with_a_service_shows_its_button()
    {
        using var game = new WidgetGame(Record("青梅"));
        var talk = Talk(game, new UI_Talk_NpcData(2));
        Assert.Equal((true, "<ForceGuide>UI_Battle_Store", "邮件"), (talk.OperateBtn.IsActive, talk.OperateBtn.Name, talk.OperateBtnDesc.Value));
        // The first dialogue is closed before the next opens, since Talk returns whichever UI_Talk
        // it finds.
        UIWindowMgr.closeAll();
        Assert.False(Talk(game, new UI_Talk_NpcData(3)).OperateBtn.IsActive);
    }

    [Fact]
    public void A_role_needs_a_model_the_agreement_and_a_valid_name()
    {
        using var game = new WidgetGame();
        game.World.Scenes.Load("ui_createRole", isAdded: true);
        game.Run(0.1);
        var panel = game.World.Scenes.Find<UI_Createplayer>(hidden: true)!;
        panel.Show();
        // Choosing the second role shows its model and hides the other three.
        panel.ChooseRoleButtons[1].Object.Get<Button>()!.Click.Raise();
        Assert.Equal([false, true, false, false], panel.modelGrid.Children.Select(f => f.IsActive));
        // The name is acceptable here, so the refusal comes from the agreement alone. With the
        // agreement given, the empty name is what remains to be refused.
        Assert.Equal("ui_failTips_creatPlayer_agreeUserAgreement", Refusal(panel, "青梅"));
        panel.isAgree.IsOn = true;
        Assert.Equal("ui_creatPlayer_inputName", Refusal(panel, ""));

        string[] women = [.. GameMgr.inst.g_player_name_k.Values.Where(n => n is { type: 2, gender: not 0 }).Select(n => Localization.findLocText(n.name))];
        // The names are random, so thirty draws make a wrong list or an overlong name likely to
        // show up.
        for (int i = 0; i < 30; i++)
        {
            panel.OnButtonRand();
            // The text's own EndsWith is the condition: the check passes if one of the listed
            // names forms the end of the drawn name.
            Assert.Contains(women, panel.nameInput.text.EndsWith);
            Assert.InRange(panel.nameInput.text.Length, 1, 10);
        }

        var figure = panel.modelGrid.Children[1];
        var turn = panel.Object.GetInChildren<UI_ShowCreatePlayer>()!;
        turn.Btn_LeftDragDown();
        // This is long enough for the whole turn, which ends at 40 degrees.
        game.Run(1.2);
        Assert.Equal(40, figure.LocalAngles.Y, 0.1f);

        // Back among the others he looks at the player again, also in the middle of a turn.
        turn.Btn_LeftDragDown();
        game.Run(0.2);
        panel.IsShowChooseIconPanel(true);
        // Had the interrupted turn gone on, this second would have carried the figure away from 0.
        game.Run(1);
        Assert.Equal(0, figure.LocalAngles.Y, 0.1f);
    }

    [Fact]
    public void The_mist_behind_the_roles_drifts_to_its_target_and_back()
    {
        using var game = new WidgetGame();
        game.World.Scenes.Load("ui_createRole", isAdded: true);
        game.Run(0.1);
        var mist = game.World.Scenes.Find<UI_CreatPlayer_Bg>()!;
        float start = mist.Object.Position.X;
        // The field time is the length of one way, so a second run of the same length brings the
        // mist back to its start.
        game.Run(mist.time);
        Assert.Equal(mist.targetPos, mist.Object.Position.X, 0.1f);
        game.Run(mist.time);
        Assert.Equal(start, mist.Object.Position.X, 0.2f);
    }

    /// <summary>The text key of the message box.</summary>
    static string Refusal(UI_Createplayer panel, string name)
    {
        panel.nameInput.text = name;
        panel.creatplayer();
        // Single fails if no box was found or if an earlier refusal left a second one.
        string said = panel.World.Scenes.FindAll<UIDlgMgr_MessageBoxInfo>().Single().Content.Value;
        // Turns the shown text back into its key. Several keys may share a text, so the search is
        // limited to those of role creation.
        return GameMgr.inst.loc_text_k.Values.First(t => t.chinese == said && t.id.Contains("creatPlayer")).id;
    }

    /// <summary>
    /// Builds a reply in which server i has the id 100 + i. The state function gets i as well, and
    /// roles lists the servers on which the player has a character.
    /// </summary>
    static JsonObject Servers(int count, Func<int, int> state, params int[] roles) => new()
    {
        ["servers"] = new JsonArray([.. Enumerable.Range(1, count)
            .Select(i => new JsonObject { ["order_number"] = i, ["id"] = 100 + i, ["ip"] = "here", ["state"] = state(i), ["name"] = "a", ["port"] = "1" })]),
        ["player_list"] = new JsonArray(
            [.. roles.Select(i => new JsonObject { ["server_id"] = 100 + i, ["role_name"] = "b", ["role_level"] = "7", ["role_icon"] = "role_1" })]),
    };

    /// <summary>
    /// Tabs are counted from the newest server down, so the remainder falls to the oldest: 45
    /// servers give 26-45, 6-25 and 1-5. The first group holds the newest server and the one with a
    /// role; at state 0 the newest is left out, but server 3 stays because of its role.
    /// </summary>
    [Theory]
    [InlineData(45, 1, "45 3", "26-45 6-25 1-5")]
    [InlineData(21, 1, "21 3", "2-21 1-1")]
    [InlineData(20, 0, "3", "1-20")]
    public void Servers_are_listed_in_tabs_of_twenty_and_those_with_a_role_come_first(int count, int state, string suggested, string tabs)
    {
        using var game = new WidgetGame();
        var reply = Servers(count, _ => state, 3);
        var servers = UI_ServerList.ReadServers(reply);
        servers.Find(s => s.Order == 3)!.playerInfo = new(103, "b", 7, "role_1");
        var groups = UI_ServerList.Group(servers);
        Assert.Equal(suggested, string.Join(' ', groups[0].Select(s => s.Order)));
        // Groups run from high to low, so the last entry is the lower bound of the tab.
        Assert.Equal(tabs, string.Join(' ', groups.Skip(1).Select(g => $"{g[^1].Order}-{g[0].Order}")));
    }

    /// <summary>
    /// The stored value is an id: 104 leads to server 4, although the player has no role there.
    /// Without a stored server, or with the unknown 999, the choice falls on server 2, because
    /// server 3 has a role too but is at state 0.
    /// </summary>
    [Theory]
    [InlineData(0, "2")]
    [InlineData(104, "4")]
    [InlineData(999, "2")]
    public void The_last_server_is_offered_again_or_an_open_one_with_a_role(int last, string expected)
    {
        using var game = new WidgetGame();
        if (last > 0) game.World.Storage.Preferences.Set("LastServer", last);
        else game.World.Storage.Preferences.Delete("LastServer");
        game.World.Scenes.Load("login", isAdded: true);
        var login = game.World.Scenes.Find<UI_Login>()!;
        // Stops the screen's own start sequence, so the parts shown below are the ones the test
        // switches on.
        login.StopAllCoroutines();
        login.screen.IsActive = login.loginUI.IsActive = true;
        login.targetServer.Show(Servers(5, i => i is 3 ? 0 : 1, 3, 2));
        Assert.Equal(expected, login.targetServer.LoginServerInfo!.Order.ToString());
        // Removes the preference again, so the stored server isn't left behind for later runs.
        game.World.Storage.Preferences.Delete("LastServer");
    }

    /// <summary>
    /// Main stays null as long as the files are missing, and Fetches counts the requests for them.
    /// </summary>
    sealed class Store : IExpansionFiles
    {
        public string? Main { get; set; }
        public int Fetches;
        public void Fetch() => Fetches++;
    }

    [Fact]
    public void Login_waits_for_the_expansion_files()
    {
        using var game = new WidgetGame();
        var store = new Store();
        game.World.Client.Set<IExpansionFiles>(store);
        game.World.Scenes.Load("splash");
        var splash = game.World.Scenes.Find<UI_Splash>()!;
        game.Run(1);
        splash.Expansion_OnForeground();
        // One second after the start, returning to the foreground doesn't request the files yet.
        Assert.Equal(0, store.Fetches);
        game.Run(2);
        splash.Expansion_OnForeground();
        // Two more seconds and a single return to the foreground raise the count from 0 to 2,
        // while the splash scene stays.
        Assert.Equal((2, "splash"), (store.Fetches, game.World.Scenes.Current.Name));
        store.Main = "here";
        // With the files present, returning to the foreground loads the login scene at once,
        // without another frame.
        splash.Expansion_OnForeground();
        Assert.Equal("login", game.World.Scenes.Current.Name);
    }

    [Fact]
    public void Lessons_open_with_the_story()
    {
        using var game = new WidgetGame(Record("青梅", stage: 2, index: 8));
        UIWindowMgr.open("UI_Battle_Study", new UI_Battle_Study_Data());
        game.Run(1);
        var cells = game.World.Scenes.FindAll<UI_Battle_Study_Cell>();
        // At stage 2, index 8 the first two lessons are open and the rest are locked. The second,
        // the furthest open one, carries the button name that is checked next.
        Assert.Equal([false, false, true, true, true], cells.Select(c => c.m_LockMaskObj.IsActive));
        Assert.Equal([false, true, false, false, false], cells.Select(c => c.m_StartBtn.Name == "<ForceGuide>Battle_Study_Open"));
        Assert.Equal([2, 1, 2, 1, 1], cells.Select(c => c.m_professions.Count(p => p.Object.IsActive)));
    }
}
