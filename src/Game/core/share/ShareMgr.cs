namespace Banners;

/// <summary>Shares a screenshot of a hero or a battle: pauses the game, frames the image and sends it to a social app. The server grants a reward.</summary>
public sealed class ShareMgr : Component
{
    public enum Type { Battle = 0, Hero = 1 }

    /// <summary>Platform timeout and result display time, in real seconds.</summary>
    const double ReplyTimeout = 60, ResultTime = 2.5;

    public SceneObject m_EventPanel = null!;
    public ShareHero m_ShareHero = null!;
    public ShareBattle m_ShareBattle = null!;

    Type topType_;
    IDisposable? pause_;
    Action<bool>? isInstallPakCB_;
    Coroutine? waiting_;

    public static ShareMgr? inst => Client.Current.Find<ShareMgr>().Live();

    /// <summary>The picture of a battle names its player, and a developer's battle has none.</summary>
    public static bool CanShareBattle => ForSDK.CanShare() && GameMgr.inst.playerState is not null;

    /// <summary>A panel is open.</summary>
    public bool isProgress { get; private set; }

    static string path_ => Path.Combine(ClientSettings.Current.DataFolder, "Share.png");

    static IGameUi ui => GameMgr.inst.ui;

    protected override void Created()
    {
        SDKSystemMessage.createInstance();
        SDKSystemMessage.inst!.isInstallPakEvent += isInstallPakEvent;
        SDKSystemMessage.inst.shareResultEvent += shareResultEvent;
        World.Client.Set(this);
        m_ShareHero.Object.IsActive = m_ShareBattle.Object.IsActive = false;
        Esc();
    }

    protected override void Destroyed()
    {
        SDKSystemMessage.inst!.isInstallPakEvent -= isInstallPakEvent;
        SDKSystemMessage.inst.shareResultEvent -= shareResultEvent;
    }

    public void ShowHeroPreview(HeroState heroState)
    {
        m_ShareHero.Init(this, heroState);
        Open(Type.Hero);
    }

    /// <summary>The callback runs when the player leaves the panel.</summary>
    public void ShowBattlePreview(Action? endCB)
    {
        m_ShareBattle.Init(this, endCB);
        Open(Type.Battle);
    }

    void Open(Type type)
    {
        isProgress = true;
        topType_ = type;
        m_EventPanel.IsActive = true;
        StopGame();
    }

    public void StopGame()
    {
        pause_?.Dispose();
        pause_ = Borrow(World.Clock.Pace, 0);
    }

    /// <summary>Handles a panel's share button. The buttons are already hidden, to keep them out of the screenshot.</summary>
    public void Enter(Type t)
    {
        topType_ = t;
        isInstallPak(TableUtil.GetGlobalVarString(E_g_global_var.share_app_pak_name), isThere =>
        {
            if (isThere) Run(DoScreenCapture());
            else ui.messageBoxYN(_ => DoEsc(), "Share_NotInstall_App");
        });
    }

    void isInstallPak(string packageName, Action<bool> cb)
    {
        isInstallPakCB_ = cb;
        Await();
        ForSDK.IsInstallPak(packageName);
    }

    void isInstallPakEvent(bool r)
    {
        if (isInstallPakCB_ is not { } cb) return;
        isInstallPakCB_ = null;
        Stop(waiting_);
        cb(r);
    }

    IEnumerator<Wait> DoScreenCapture()
    {
        yield return Wait.For(() => World.IsDrawn);
        yield return Wait.EndOfFrame;
        try
        {
            World.Device.SaveScreen(path_);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The screenshot can't be shared: {e.Message}");
            shareResultEvent(false);
            yield break;
        }
        Await();
        ForSDK.SocialShare(2, path_, "");
    }

    /// <summary>Times out, so that an unresponsive platform cannot leave the game paused.</summary>
    void Await()
    {
        Stop(waiting_);
        waiting_ = Run(GiveUp());

        IEnumerator<Wait> GiveUp()
        {
            yield return Wait.Real(ReplyTimeout);
            isInstallPakCB_ = null;
            shareResultEvent(false);
        }
    }

    void shareResultEvent(bool r)
    {
        if (!isProgress) return;
        Stop(waiting_);
        if (!r)
        {
            ui.showMessage("Share_Fail");
            DoEsc();
            return;
        }
        ui.showWaiting(true, 1);
        GameMgr.inst.netRequest(cs_request_type.get_youxifenxiang, null, (cs_error error) =>
        {
            if (error is cs_error.ok) ui.showMessage("Share_Success", true, path_);
            else ui.showMessage("Share_Fail");
            ui.hideWaiting();
            waiting_ = Run(Leave());
        });

        IEnumerator<Wait> Leave()
        {
            yield return Wait.Real(ResultTime);
            DoEsc();
        }
    }

    public void DoEsc()
    {
        if (topType_ is Type.Hero) m_ShareHero.Esc();
        else m_ShareBattle.Esc();
    }

    /// <summary>Leaves the panel, unless the screenshot is on its way.</summary>
    public void OnBackKey()
    {
        if ((topType_ is Type.Hero ? (SharePanel)m_ShareHero : m_ShareBattle).m_Back.IsActive) DoEsc();
    }

    /// <summary>Resumes the game.</summary>
    public void Esc()
    {
        m_EventPanel.IsActive = false;
        pause_?.Dispose();
        isProgress = false;
    }

    /// <summary>Drops whatever is under way, for a new login or another scene.</summary>
    public void Reset()
    {
        Stop(waiting_);
        Esc();
        isInstallPakCB_ = null;
        m_ShareHero.Reset();
        m_ShareBattle.Reset();
    }
}
