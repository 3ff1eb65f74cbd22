namespace Banners.Server;

/// <summary>A headless client: logs in normally, confirms every message box and reconnects after a disconnect.</summary>
public sealed class SimulatedPlayer : NoGameUi, IGameScenes
{
    readonly string user_;
    Coroutine? reading_;

    public SimulatedPlayer(Simulation simulation, string user, string folder, int seed)
    {
        user_ = user;
        Client = new(simulation.Time, seed) { RunInBackground = Simulation.RunSynchronously };
        Client.Set<INetwork>(simulation.Network);
        Client.Set<IGameUi>(this);
        Client.Set<IGameScenes>(this);
        Client.Set(new ClientSettings { DataFolder = folder, EntryServer = "server", EntryPort = 80, Channel = cs_channel_type.none, HasHints = false });
    }

    public Client Client { get; }

    public GameMgr Game => Client.Find<GameMgr>()!;

    /// <summary>Maximum delay before confirming a message box, in seconds.</summary>
    public double MaxConfirmDelay { get; set; }

    /// <summary>Where the player is: "", "first battle", "town".</summary>
    public string Location { get; private set; } = "";

    /// <summary>The number of full logins, and of reconnects on the same manager.</summary>
    public int Logins { get; private set; }
    public int Restarts { get; private set; }

    /// <summary>The texts of all message boxes and toasts shown.</summary>
    public List<string> Shown { get; } = [];

    public void Do(Action action)
    {
        using var _ = Client.Enter();
        action();
    }

    public void Step(double seconds) => Do(() =>
    {
        Client.Clock.Advance(seconds);
        Client.Coroutines.Step();
        Client.Coroutines.EndFrame();
    });

    /// <summary>Starts the game as the login window does, retrying on failure.</summary>
    public void LogIn() => Do(() =>
    {
        Logins++;
        var game = GameMgr.createInstance();
        ResourceMgr.Inst.CheckUpdate(result =>
        {
            if (result is ResourceCheckResult.NoNeed) game.initGame(Verify);
            else if (result is ResourceCheckResult.NeedUpdate) ResourceMgr.Inst.UpdateResource(isDone => { if (isDone) game.initGame(Verify); else Retry(); });
            else Retry();
        });
    });

    void Verify() => Game.verifyLogin(ClientSettings.Current.Version, 1, user_, "server", "1", (isVerified, _) =>
    {
        if (!isVerified) Retry();
        else Game.loginGame((isConnected, result) =>
        {
            if (isConnected && result is cs_login_result.ok or cs_login_result.new_login) Game.startGame(false);
            else Retry();
        });
    });

    void Retry()
    {
        Client.Coroutines.Start(later());

        IEnumerator<Wait> later()
        {
            yield return Wait.Real(3);
            relogin();
        }
    }

    public void attach(GameMgr mgr) { }

    public bool isMainUILoaded { get; private set; }

    public void enterHomeTown(EnterSceneCB? cb = null)
    {
        Restarts++;
        EnterTown();
    }

    public void enterHomeTownAndMainUI()
    {
        isMainUILoaded = true;
        EnterTown();
    }

    void EnterTown()
    {
        Location = "town";
        Game.playerState.loginRoom(() => { });
    }

    public void loadFirstBattle() => Location = "first battle";
    public void loadCreateRole() => Location = "role creation";
    public void abandon() => Location = "";

    public void relogin()
    {
        reset();
        Location = "";
        isMainUILoaded = false;
        Game.destroy();
        LogIn();
    }

    public override void showMessage(string content, bool translate = true, params object[] args) => Shown.Add(content);

    /// <summary>Confirms the box after a delay.</summary>
    public override void messageBoxImportant(Action? callback, string content, bool isLoc = true, params object[] args)
    {
        Shown.Add(content);
        reading_ = Client.Coroutines.Start(read());

        IEnumerator<Wait> read()
        {
            yield return Wait.Real(Client.Random.NextDouble() * MaxConfirmDelay);
            callback?.Invoke();
        }
    }

    public override void reset() => Client.Coroutines.Stop(reading_);
}
