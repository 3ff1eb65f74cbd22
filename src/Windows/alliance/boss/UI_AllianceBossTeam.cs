using static Banners.cs_alliance_boss_team_status;

namespace Banners;

/// <summary>
/// The lobby of the player's boss team. The server's pushes drive it: from the preparation through a countdown to the formation screen, and then to the
/// results. The back key does nothing here.
/// </summary>
public sealed class UI_AllianceBossTeam : BackKeyEvent
{
    const int CountdownFrom = 3;

    /// <summary>If the boss's setup hasn't arrived after this many seconds, the blocker is removed and the lobby closes.</summary>
    const double SetupTimeout = 30;

    public UI_AllianceBoss_Card m_Card = null!;
    public UI_AllianceBossTeam_Prepare m_Prepare = null!;
    public UI_AllianceBossTeam_Start m_Start = null!;
    public UIText m_TimerText = null!;

    /// <summary>Blocks input from the start until the formation screen opens.</summary>
    public SceneObject m_EvenTrigger = null!;

    AllianceBossTeam team = null!;
    Coroutine? countdown_;

    /// <summary>The player himself has asked to leave.</summary>
    public bool activeLeaveTeam { get; set; }

    static AllianceBossState State => AllianceWindows.Player.allianceBossState;

    bool isBatle => team.status is battle or final;
    bool isCaptain => team.captainPlayerId == AllianceWindows.Player.playerId;

    void OnOpen()
    {
        if (this.EnterAlliance() is null) return;
        if (State.team is not { typeStat: { } boss })
        {
            this.closeWindow();
            return;
        }
        team = State.team;
        m_Card.Show(boss);
        TakeOverCloseButton();
        Follow(State, s => ref s.eventUpdateTeam, Init);
        Follow(State, s => ref s.eventUpdateRemoteInfo, Init);
        Follow(State, s => ref s.eventUpdateRemoteInfo, EnterBattle);
        Follow(State, s => ref s.eventUpdateTeamLeave, LeaveTeam);
        Init();
    }

    void TakeOverCloseButton()
    {
        var click = Object.FindDescendant(UIForceGuide.getName_Window_CloseBtn())!.Get<Button>()!.Click;
        click.Clear();
        click.Add(OnClose);
    }

    void Init()
    {
        m_Prepare.Object.IsActive = !isBatle;
        m_Start.Object.IsActive = isBatle;
        m_EvenTrigger.IsActive = team.status is ready;
        if (isBatle) m_Start.Init(team);
        else m_Prepare.Init(this, team);

        if (team.status is ready) countdown_ ??= Run(Ready());
        else
        {
            Stop(countdown_);
            countdown_ = null;
        }
    }

    IEnumerator<Wait> Ready()
    {
        for (int second = CountdownFrom; second >= 0; second--)
        {
            m_TimerText.Number = second;
            yield return Wait.Real(1);
        }
        yield return Wait.Real(SetupTimeout);
        UIDlgMgr.showMessage("ui_failTips_boss_NoRemotePlayerInfo");
        this.closeWindow();
    }

    /// <summary>By the server's push, and again by the button of a player who came back without having fought.</summary>
    public static void EnterBattle()
    {
        var boss = State.remotePlayerInfo!;
        GameMgr.inst.initBattle(new EmbattleInfo
        {
            type = E_g_battle_type.alliance_boss,
            map = GameMgr.inst.g_battle_k[(ushort)TableUtil.GetGlobalVarInt(E_g_global_var.expedition_battle_id)].map,
            remoteExpedition = boss,
            remoteTipsInfo = UITools.embattleTips(boss),
        });
    }

    void LeaveTeam()
    {
        if (!activeLeaveTeam && !isBatle) UIDlgMgr.showMessage("ui_allianceBossTeam_passiveLeaveTeam");
        this.closeWindow();
    }

    /// <summary>He stays in the team, but not ready: the battle must not begin while he is elsewhere.</summary>
    void OnClose()
    {
        if (isCaptain || isBatle || !m_Prepare.isReady) this.closeWindow();
        else UIDlgMgr.Confirm("ui_allianceBossTeam_close", () => m_Prepare.SetReady(false, this.closeWindow));
    }
}
