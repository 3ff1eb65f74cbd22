namespace Banners;

/// <summary>The client's root object: tables, connection and player. A new login creates a new one; a reconnect reuses it.</summary>
public partial class GameMgr : StaticTables
{
    public static GameMgr inst => Client.Current.Find<GameMgr>()!;

    public const bool IsInternelDebug = false;

    /// <summary>The player as of the last login; none before the first.</summary>
    public PlayerState playerState { get; set; } = null!;

    public IGameUi ui { get; set; } = Client.CurrentOrNull?.Find<IGameUi>() ?? new NoGameUi();

    public IGameScenes scenes { get; set; } = Client.CurrentOrNull?.Find<IGameScenes>() ?? new NoGameScenes();

    /// <summary>Everything is being torn down for a new login.</summary>
    public bool isDestroying { get; private set; }

    /// <summary>Nothing sets or reads it: each scene of the opening story has its own button to skip it.</summary>
    public bool isSkipFirstStory;

    protected override byte[] readTable(string name) =>
        File.ReadAllBytes(Path.Combine(ResourceMgr.Inst.ResourceDirectory, "tables", name + ".bytes"));

    /// <summary>The scripts of battles, as they came with the resources.</summary>
    public virtual FPLua.ScriptSource battleScripts => field ??= FPLua.LuaFile.InFolder(ResourceMgr.Inst.ResourceDirectory, new());

    static CoroutineScheduler Coroutines => Client.Current.Coroutines;

    public static GameMgr createInstance()
    {
        DebugMgr.initialize();
        var made = new GameMgr();
        Client.Current.Set(made);
        Client.Current.Set<ResourceMgr>(null);
        ReportManager.Inst.DebugMode = true;
        made.scenes.attach(made);
        DebugMgr.Log("GameMgr created.", "");
        return made;
    }

    /// <summary>Loads all tables. If one cannot be read, the game restarts, which checks the resources again.</summary>
    public void initGame(Action? finished) => start(doInitGame(finished));

    IEnumerator<Wait> doInitGame(Action? finished)
    {
        OrderedDictionary<string, loc_text> builtInTexts = new(loc_text_k);
        try
        {
            readTables();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            loadTables_localText(builtInTexts);
            ui.messageBoxImportant(relogin, "ui_failTips_resource_damaged");
            yield break;
        }
        Log.Message("data tables loaded.");
        yield return Wait.Frame;
        finished?.Invoke();
    }

    /// <summary>Connects and logs in; the callback gets whether there is a connection, and the server's answer.</summary>
    public void loginGame(Action<bool, cs_login_result> cb)
    {
        start(run());

        IEnumerator<Wait> run()
        {
            yield return start(doConnect());
            cb(isConnected, login_);
        }
    }

    /// <summary>Begins to play after a login, or goes on after a reconnection.</summary>
    public void startGame(bool isRestart)
    {
        startLink();
        if (!isConnected) return;
        if (isRestart)
        {
            scenes.abandon();
            reportBattleAgain_?.Invoke();
        }
        if (string.IsNullOrEmpty(playerState.playerInfo.name)) scenes.loadFirstBattle();
        else if (isRestart && scenes.isMainUILoaded) scenes.enterHomeTown();
        else scenes.enterHomeTownAndMainUI();
        CheckPayOrder();
    }

    /// <summary>Developer shortcut that skips the first battle and character creation.</summary>
    public void TESTOneKeyStartGame(string pn)
    {
        startLink();
        if (!isConnected) return;
        Log.Warning("CreateRole");
        playerState.createRole(pn, 4, error =>
        {
            if (error is not (cs_error.ok or cs_error.name_illegal or cs_error.player_name_duplicate)) return;
            ui.hideWaiting();
            if (error is cs_error.name_illegal) ui.messageBox(null, "ui_failTips_creatPlayer_invalidName");
            else if (error is cs_error.player_name_duplicate) ui.messageBox(null, "ui_failTips_creatPlayer_duplicate");
            else
            {
                Log.Message("name success");
                ForSDK.extendInfoSubmit("createRole");
                scenes.enterHomeTownAndMainUI();
            }
        });
    }

    void startLink()
    {
        pump_ = start(doStartNetwork());
        Coroutines.Stop(heartbeat_);
        heartbeat_ = start(doStartPing());
    }

    public void enterCreateRole() => scenes.loadCreateRole();

    public void createRoleSucceed() => scenes.enterHomeTownAndMainUI();

    public void enterHomeTown(EnterSceneCB? cb = null) => scenes.enterHomeTown(cb);

    public void initWorldMap(Action? entered = null) => scenes.initWorldMap(entered);

    /// <summary>Saves in-memory state when the program is suspended or exits.</summary>
    public void suspend() => playerState?.SocialState.CacheManager.CacheToLocalImmediate();

    /// <summary>Ends everything that this manager runs; the link closes.</summary>
    public void destroy()
    {
        DebugMgr.Log("GameMgr destroyed.", "");
        playerState?.SocialState.CacheManager.Dispose();
        Coroutines.StopAll(this);
        link_?.Dispose();
    }

    Coroutine start(IEnumerator<Wait> steps) => Coroutines.Start(steps, this);
}
