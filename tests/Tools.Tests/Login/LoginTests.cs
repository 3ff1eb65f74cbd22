/*
 * Runs a real client and a simulated server in one process and breaks chosen web requests or the
 * game connection to see how the login recovers. The constructor wires the client to the simulated
 * network and loads the login scene, but time passes only when the robot waits, finds or taps.
 * Tests set broken_ to make matching requests fail, and then answer the message boxes through
 * Confirm and Repeat. Download has to come first wherever the question about the download stands
 * before the title.
 */
using Banners.App;
using Banners.Engine;
using Banners.Server;

namespace Banners.Tools;

/// <summary>The login windows against a failing server, driven by a robot on simulated time.</summary>
public sealed class LoginTests : IDisposable
{
    const double Frame = 1 / 30.0;
    const string Disconnected = "网络连接已断开，请检查网络后重试。";

    readonly string folder_ = Directory.CreateTempSubdirectory("login").FullName;
    readonly Simulation simulation_ = new(1, CompiledContent.Resources());
    readonly Client.Scope scope_;
    readonly World world_;
    readonly Robot robot_;
    /// <summary>
    /// The network's own handler, kept so that requests that are not to fail still reach the
    /// simulated server.
    /// </summary>
    readonly Func<HttpRequestMessage, HttpResponseMessage> web_;
    readonly List<string> log_ = [];
    /// <summary>
    /// Part of the path of the requests that fail, or null when all go through.
    /// </summary>
    string? broken_;

    public LoginTests()
    {
        // Background work is done at once on the calling thread, so a step never depends on the
        // timing of other threads.
        var client = new Client(simulation_.Time, seed: 1) { RunInBackground = work => { work(); return Task.CompletedTask; } };
        client.Log.Written += (text, _, _) => log_.Add(text);
        world_ = GameClient.Make(new Storage(folder_), CompiledContent.EnsureCompiled(), client, simulation_.Network,
            settings => settings with { EntryServer = "server", EntryPort = 80, LogServer = "server", LogPort = 80 });
        scope_ = client.Enter();
        UILanguage.Use(world_, Localization.Lang.Chinese);
        web_ = simulation_.Network.Web!;
        // broken_ is read anew at each request, so a test can break or mend a step in the middle
        // of a login.
        simulation_.Network.Web = request => broken_ is { } path && request.RequestUri!.AbsolutePath.Contains(path)
            ? throw new HttpRequestException("The server is down.")
            : web_(request);
        // One robot step moves the server and then the client by one frame, so both share the same
        // simulated time.
        robot_ = new(world_, () =>
        {
            simulation_.Step();
            world_.Step(Frame);
        });
        world_.Scenes.Load("login");
    }

    public void Dispose()
    {
        scope_.Dispose();
        simulation_.Dispose();
        // Comes last, when the client's scope and the simulation that use the folder are closed.
        Directory.Delete(folder_, true);
    }

    void Confirm(string text)
    {
        robot_.Find(text);
        robot_.Tap("OK");
        // 0.3 seconds are nine frames, in which the tap can take effect before the next box is
        // looked for.
        robot_.Wait(0.3);
    }

    void Download()
    {
        robot_.WaitUntil(() => robot_.Sees("OK"), "the question about the download");
        robot_.Tap("OK");
    }

    /// <summary>The notices come first, once a day.</summary>
    void Enter()
    {
        robot_.Find("Enter");
        // The notices may not be there at a second entry, so their absence is no failure.
        robot_.TryTap("CloseNotices");
        robot_.Tap("Enter");
    }

    void LogIn()
    {
        robot_.Tap("TouchStart");
        Enter();
        robot_.Find("Skip");
    }

    /// <summary>A failed retry shows the message box again. Then this step is fixed, and another may fail.</summary>
    void Repeat(string? nextToFail)
    {
        Confirm(Disconnected);
        // broken_ is still set at the first OK, so the box has to come back. Only then is the
        // cause changed and OK tapped again.
        robot_.Find(Disconnected);
        broken_ = nextToFail;
        robot_.Tap("OK");
        robot_.Wait(0.3);
    }

    [Fact]
    public void Each_failing_login_step_is_reported_and_can_be_retried()
    {
        // Set before the robot's first step, so that the very first check fails.
        broken_ = "check_version_update";
        robot_.Find(Disconnected);
        Repeat("check_resources");
        Repeat("resources.zip");
        Repeat(null);
        // The archive has just come through, and is broken once more for the download that the
        // player agrees to.
        broken_ = "resources.zip";
        Download();
        Repeat(null);
        broken_ = "server_list";
        robot_.Tap("TouchStart");
        Repeat(null);
        Enter();
        robot_.Find("Skip");
    }

    [Fact]
    public void A_refused_session_leaves_the_button_and_a_dead_game_server_leads_back_to_the_list()
    {
        Download();
        robot_.Tap("TouchStart");
        // Broken only after the title was tapped, so the list of servers loads and the refusal
        // hits the session alone.
        broken_ = "login_verify";
        Enter();
        Confirm(Disconnected);
        broken_ = null;
        // Web requests work again and only the game server is out of reach, which is a different
        // failure for the same button.
        simulation_.Network.IsOpen = false;
        robot_.Timeout = 60;
        Enter();
        Confirm(Disconnected);
        simulation_.Network.IsOpen = true;
        Enter();
        robot_.Find("Skip");
    }

    [Fact]
    public void Without_a_platform_a_developer_types_his_account_and_gets_a_role_at_once()
    {
        EnterTown();
        Assert.EndsWith(GameMgr.inst.playerState.playerInfo.name, world_.Storage.Preferences.GetText("Login_UID"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_disconnect_during_a_battle_report_returns_to_the_town()
    {
        EnterTown();
        var game = GameMgr.inst;
        var player = GameMgr.inst.playerState;
        var battle = player.storyBattleStates[GameMgr.combineIndex(1, 1)]!;
        // A battle may only be started once the change of scene to the town is over.
        robot_.WaitUntil(() => game.task is EnterSceneTask.none, "the town");
        game.initBattle(new EmbattleInfo { sbs = battle, map = battle.battleInfo.map });
        robot_.Find("<ForceGuide>UI_Battle_Start");
        // The battle is put together here and started directly, without asking the server for it.
        var setup = BattleSetup.Make(battle.battleInfo, E_g_battle_type.story_battle, new Random(1));
        setup.off_player = BattleSetup.PlayerSide(player, player.BAOffensive!);
        BattleMgr.inst!.InitializeRunTimeBattle(setup, null);
        robot_.Wait(4);

        // The connection is cut before the battle stops, so its result can no longer be reported.
        simulation_.Network.DisconnectAll();
        BattleField.inst!.display.startStopping(new() { type = cs_battle_result_type.off_win, star = 3 });
        Confirm(Disconnected);
        robot_.Find("UIS_Town(Copy)");
        Assert.Null(BattleMgr.inst);
        // A waiting display left over from the lost report would block the town.
        Assert.False(UIDlgMgr.isWaiting);
    }

    [Fact]
    public void A_reconnection_that_fails_leads_to_the_title_screen()
    {
        EnterTown();
        // The lost connection alone could be restored. With the session check failing as well, the
        // only way on is the title.
        broken_ = "login_verify";
        simulation_.Network.DisconnectAll();
        Confirm(Disconnected);
        robot_.Tap("TouchStart");
        robot_.Find("Enter");
    }

    void EnterTown()
    {
        // With this channel the account is typed into a box, so it must be set before the login
        // goes on.
        world_.Client.Set(ClientSettings.Current with { Channel = cs_channel_type.none });
        Download();
        robot_.Tap("TouchStart");
        Enter();
        Confirm("Enter IP and UserID");
        robot_.Type("Account", "lin");
        robot_.Tap("OneStep");
        robot_.Find("UIS_Town(Copy)");
    }

    [Fact]
    public void After_three_new_logins_each_platform_callback_is_handled_once()
    {
        Download();
        LogIn();
        // Each change of account leads through the title again. A login window that stayed
        // subscribed would handle the callback below a second time.
        for (int i = 0; i < 3; i++)
        {
            SDKSystemMessage.inst!.receive("_changeAccount", $"1|somebody{i}|token");
            robot_.Find("TouchStart");
            LogIn();
        }
        // Drops the lines of the earlier logins, so that only the callback sent next is counted.
        log_.Clear();
        SDKSystemMessage.inst!.receive("_initSDK", "1");
        Assert.Single(log_, line => line.StartsWith("SDK初始化结果", StringComparison.Ordinal));
        Assert.Single(world_.Scenes.FindAll<UI_Login>());
    }
}
