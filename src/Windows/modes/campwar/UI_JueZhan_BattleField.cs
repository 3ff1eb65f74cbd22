namespace Banners;

/// <summary>A battlefield on the camp war's map. On the player's own it shows how his army fares, battle by battle.</summary>
public sealed class UI_JueZhan_BattleField : UiComponent
{
    public TextureLoader m_Picture = null!;
    public UIText m_Name = null!, m_Camp1Count = null!, m_Camp2Count = null!, m_Countdown = null!;
    public UI_JueZhan_ScorePercent scorePercent = null!;
    public List<TextureLoader> m_WinFlags = [];
    public SceneObject m_Wins = null!, m_Fighting = null!, m_Rewards = null!, m_Paused = null!;
    public UI_PlayerIcon m_OwnHead = null!, m_RivalHead = null!;
    public UI_JueZhan_JiKui effect_jikui = null!;

    JueZhanBattleField JZBFSta = null!;
    JueZhanState JZSta = null!;
    Coroutine? HeadAnimator;

    static JuezhanPlayerState JZPlayerSta => GameMgr.inst.playerState.jueZhanPlayer;
    bool IsHere => JZPlayerSta.battlefieldId == JZBFSta.id;

    public UI_JueZhan_BattleField Init(JueZhanBattleField battleFieldSta, JueZhanState jueZhanSta)
    {
        JZBFSta = battleFieldSta;
        JZSta = jueZhanSta;
        Object.Name = "Battlefield" + battleFieldSta.id;
        Rect.AnchoredPosition = battleFieldSta.postion;
        m_Picture.SetPath(CampWarWindows.SmallPicturePath(battleFieldSta.id));
        m_Name.TranslateText = battleFieldSta.name;
        m_OwnHead.initializeSelf();
        Redraw();
        Follow(battleFieldSta, f => ref f.eventUpdate, _ => Redraw());
        Follow(jueZhanSta, w => ref w.battleResultUpdate, HandleHead);
        return this;
    }

    public void Redraw()
    {
        var (camp1, camp2) = (JZBFSta.camp1, JZBFSta.camp2);
        m_Camp1Count.Number = camp1.joinNum;
        m_Camp2Count.Number = camp2.joinNum;
        scorePercent.Init(camp1.score, camp2.score);
        foreach (var flag in m_WinFlags) flag.Object.IsActive = false;
        CampWarWindows.ShowWins(m_WinFlags, camp1);
        CampWarWindows.ShowWins(Enumerable.Reverse(m_WinFlags), camp2);

        m_Rewards.IsActive = IsHere && JZPlayerSta.isRwds;
        m_Fighting.IsActive = m_OwnHead.Object.IsActive = IsHere && JZBFSta.isFighting;
        m_Wins.IsActive = !m_Rewards.IsActive && !m_Fighting.IsActive;
        m_Paused.IsActive = GameMgr.inst.playerState.jueZhanMgrState.state is cs_jueZhan_state.truce;
    }

    protected override void Update()
    {
        if (m_Fighting.IsActive) m_Countdown.PlainText = JZSta.timer.remainStr;
    }

    protected override void Disabled() => effect_jikui.Object.IsActive = m_RivalHead.Object.IsActive = false;

    void HandleHead(cs_juezhan_battele_result re)
    {
        if (!IsHere || !Object.IsActiveInHierarchy) return;
        Client.Current.Coroutines.Stop(HeadAnimator);
        HeadAnimator = Run(ShowHeadAnimator(re));
    }

    /// <summary>The loser's portrait plays the rout effect; the winner's is shown beside it.</summary>
    IEnumerator<Wait> ShowHeadAnimator(cs_juezhan_battele_result re)
    {
        m_OwnHead.Object.IsActive = re.is_win;
        m_RivalHead.Object.IsActive = !re.is_win;
        ShowRival(m_RivalHead);
        effect_jikui.Rect.AnchoredPosition = (re.is_win ? m_RivalHead : m_OwnHead).Rect.AnchoredPosition;
        yield return Wait.Game(effect_jikui.Play(re.is_win ? ShowRival : icon => icon.initializeSelf()));

        effect_jikui.Object.IsActive = m_RivalHead.Object.IsActive = false;
        Redraw();

        void ShowRival(UI_PlayerIcon icon)
        {
            if (re.rival_Id.id != 0) icon.initializeOther(re.rival_Id);
            else icon.initializeWithIconName(re.icon);
        }
    }

    public void OnButtonJoinBattleField()
    {
        string ownField = StringUtil.ToLocal(JZPlayerSta.battlefield?.name ?? "");
        if (IsHere) Open_BattleReport();
        else if (JZPlayerSta.isRwds) UIDlgMgr.showMessage("ui_juezhan_haveRwdNotGet", true, ownField);
        else if (JZPlayerSta.isJoinedBattleField) UIDlgMgr.showMessage("ui_jueZhan_isFighting", true, ownField);
        else Open_BattleInfo();
    }

    /// <summary>Also without an answer: a player who has not joined may look.</summary>
    void Open_BattleInfo() => this.Await<bool>(answer => JZPlayerSta.GetBattlefieldInfo(answer, JZBFSta.id),
        _ => UIWindowMgr.open("UI_JueZhan_BattleFieldInfo", new BattlefieldParam(JZBFSta, JZSta)));

    void Open_BattleReport() => this.Request<juezhanBattleRewards>(JZPlayerSta.BattleRewardShow,
        sheet => UIWindowMgr.open("UI_JueZhan_BattleReport", new UI_JueZhan_BattleReport.OpenParam(sheet)));
}

/// <summary>The rout effect: a portrait splits in two, and the halves fall apart.</summary>
public sealed class UI_JueZhan_JiKui : UiComponent
{
    public List<UI_PlayerIcon> m_Halves = [];

    /// <summary>Starts again, and returns its length in seconds.</summary>
    public float Play(Action<UI_PlayerIcon> showHead)
    {
        Object.IsActive = false;
        Object.IsActive = true;
        m_Halves.ForEach(showHead);
        return Object.Get<Animator>()!.Length;
    }
}
