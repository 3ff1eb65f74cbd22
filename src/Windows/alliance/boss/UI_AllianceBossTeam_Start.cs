namespace Banners;

/// <summary>The lobby during and after the battle: each member's stars, their sum and the outcome.</summary>
public sealed class UI_AllianceBossTeam_Start : UiComponent
{
    public List<UI_AllianceBossTeam_Player_Start> m_Players = [];
    public List<Image> m_Stars = [];
    public Sprite m_BattlestarOn = null!, m_BattlestarOff = null!;
    public SceneObject m_LookreWardsButton = null!, m_NotarizeBattleResult = null!, m_ResultStart = null!, m_ResultWin = null!, m_ResultLose = null!;

    /// <summary>For a player who has come back without having fought.</summary>
    public SceneObject m_Fight = null!;
    public UIText m_TimerCaption = null!, m_TimerText = null!;

    ServerTimer? timer_;
    ChangeDetector secondsLeft_;

    public void Init(AllianceBossTeam team)
    {
        bool isFinal = team.status is cs_alliance_boss_team_status.final;
        bool isAwaited = AllianceWindows.Player.allianceBossState.isAwaited;
        timer_ = isAwaited ? team.departure : team.timer;
        m_TimerCaption.TranslateText = isAwaited ? "ui_alliance_boss_set_out_within" : "ui_alliance_time_left";
        foreach (var (index, place) in m_Players.Index()) place.Init(team.members.ElementAtOrDefault(index));
        foreach (var (index, star) in m_Stars.Index()) star.Sprite = index < team.star ? m_BattlestarOn : m_BattlestarOff;
        m_TimerText.Object.Parent!.IsActive = m_ResultStart.IsActive = !isFinal;
        m_NotarizeBattleResult.IsActive = isFinal;
        m_LookreWardsButton.IsActive = m_ResultWin.IsActive = isFinal && team.isWin;
        m_ResultLose.IsActive = isFinal && !team.isWin;
        m_Fight.IsActive = isAwaited;
    }

    protected override void Update()
    {
        if (timer_ is not null && secondsLeft_.HasChanged(timer_.remain)) m_TimerText.PlainText = StringUtil.TimeDurHourStr((uint)timer_.remain);
    }

    public void OnButtonFight() => UI_AllianceBossTeam.EnterBattle();

    public void OnButtonLookreWards() => UIWindowMgr.open("UI_AllianceBossreWards");

    /// <summary>The push that ends the membership closes the lobby.</summary>
    public void OnButtonNotarizeBattleResult() => this.Request(AllianceWindows.Player.allianceBossState.teamEscape);
}

/// <summary>What the team has won. It comes by mail, so there is nothing to claim here.</summary>
public sealed class UI_AllianceBossreWards : UI_HalfScreenWindow
{
    public SceneObject m_RewardList = null!;
    public UIItem m_ItemCell = null!;

    void OnOpen()
    {
        if (this.EnterAlliance() is not null) m_RewardList.ShowRewards(m_ItemCell, AllianceWindows.Player.allianceBossState.team?.teamRewards ?? new());
    }
}
