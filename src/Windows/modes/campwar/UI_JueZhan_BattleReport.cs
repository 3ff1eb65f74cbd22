namespace Banners;

/// <summary>The score sheet of the player's series of battles. It grows while his army fights on; afterwards he collects the score as coins.</summary>
public sealed class UI_JueZhan_BattleReport : UI_HalfScreenWindow
{
    const double time_show_dis = 0.1, time_changeNum = 0.08;

    public sealed class OpenParam(juezhanBattleRewards resultSta) : OpenData
    {
        public readonly juezhanBattleRewards resultSta = resultSta;
    }

    public UI_JueZhan_BattleReport_One m_RowTemplate = null!;
    public SceneObject m_Rows = null!, timerObj = null!;
    public UIText scoreNormal = null!, scoreLineTimes = null!, scoreSum = null!, endTimer = null!, m_btn_Get_Label = null!;
    public Button m_btn_Get = null!;
    public OpacityGroup can_finish = null!;

    juezhanBattleRewards sheet_ = null!;
    float lineTimes_;
    Sequence? sequence;
    int rows_;
    long sumNormValue, sumScoreValue;

    static JuezhanPlayerState JZPlayerSta => GameMgr.inst.playerState.jueZhanPlayer;

    /// <summary>Falls at midnight when the camp has lost the day here.</summary>
    static float LineTimes => JZPlayerSta.battlefield?.camps.GetValueOrDefault(JZPlayerSta.campId)?.lineTimes ?? 1;

    void OnOpen(OpenParam openParam)
    {
        can_finish.Alpha = 0;
        scoreNormal.Number = scoreSum.Number = 0;
        RefreshUI(openParam.resultSta);
        Follow(JZPlayerSta.jueZhan, war => ref war.battleResultUpdate,
            _ => JZPlayerSta.BattleRewardShow((_, sheet) => { if (!IsDestroyed && sheet is not null) RefreshUI(sheet); }));
        Follow(JZPlayerSta.jueZhan, war => ref war.eventUpdate, _ => { if (LineTimes != lineTimes_) RefreshUI(sheet_); });
        Follow(JZPlayerSta, own => ref own.eventUpdate, _ => CloseAfterWar());
    }

    /// <summary>The server has mailed what was not collected.</summary>
    void CloseAfterWar()
    {
        if (JZPlayerSta.isJoinedJueZhan) return;
        if (sumScoreValue != 0) UIDlgMgr.showMessage("ui_juezhan_merit_mailed");
        close();
    }

    /// <summary>Adds the rows that are new, and counts the sums up to their new values.</summary>
    void RefreshUI(juezhanBattleRewards sheet)
    {
        sheet_ = sheet;
        lineTimes_ = LineTimes;
        long normalBefore = sumNormValue;
        long finalBefore = sumScoreValue;
        sumNormValue = sheet.GetSumScore(JZPlayerSta);
        sumScoreValue = sheet.GetFinalScore(JZPlayerSta, lineTimes_);
        scoreLineTimes.PlainText = "x" + lineTimes_;
        timerObj.IsActive = !JZPlayerSta.battleTimer.isTimeout;
        m_btn_Get_Label.TranslateText = sumScoreValue != 0 ? "ui_juezhan_getRwd" : "ui_juezhan_report_ok";

        sequence?.Finish();
        m_btn_Get.IsInteractable = false;
        sequence = World.Tweens.Sequence(this).Wait(0.2);
        foreach (var battle in sheet.rwds.Skip(rows_)) sequence.Wait(time_show_dis).Call(m_RowTemplate.Copy(m_Rows, isActive: true).Init(battle).FadeIn);
        rows_ = sheet.rwds.Count;
        sequence.Append(World.Tweens.Value(normalBefore, sumNormValue, time_changeNum, (long value) => scoreNormal.Number = value))
            .Append(can_finish.FadeTo(1, 0.1))
            .Append(World.Tweens.Value(finalBefore, sumScoreValue, time_changeNum, (long value) => scoreSum.Number = value))
            .Call(() => m_btn_Get.IsInteractable = JZPlayerSta.battleTimer.isTimeout);
    }

    protected override void Update()
    {
        if (timerObj.IsActive && JZPlayerSta.jueZhan is { } war) endTimer.format("ui_juezhan_next_battle", true, war.timer.remainStr);
    }

    public void OnButtonGet() => this.Request(JZPlayerSta.RequestGetBattleRewards, () =>
    {
        if (sumScoreValue == 0) close();
        else UI_Loot.Show(RwdUtil.RwdInfo2CSRwds((byte)E_g_reward_type.resource, (uint)E_g_res_type.jueZhan_coin, (uint)sumScoreValue), close);
    }, "领取奖励失败");
}

/// <summary>One battle of the score sheet.</summary>
public sealed class UI_JueZhan_BattleReport_One : UiComponent
{
    const double time_show = 0.4;

    public UIText reportNo = null!, rivalName = null!, normalScore = null!, winningStreakScore = null!, winningStreakDesc = null!;
    public UIText scoreTimes = null!, scoreTimesDesc = null!, obj_rivalRun = null!;
    public OpacityGroup can_winningObj = null!, can_scoreTimesObj = null!;
    public SceneObject btn_view = null!, m_Win = null!, m_Lose = null!, LoseHide = null!;

    JueZhanBattleReward JZBRSta = null!;
    string rival_name_ = "";

    public UI_JueZhan_BattleReport_One Init(JueZhanBattleReward battle)
    {
        var own = GameMgr.inst.playerState.jueZhanPlayer;
        bool isLost = battle.battleResult is cs_jueZhan_battle_type.fail;
        JZBRSta = battle;
        ShowTitle(battle);
        m_Lose.IsActive = isLost;
        m_Win.IsActive = LoseHide.IsActive = !isLost;
        rivalName.PlainText = rival_name_ = own.GetRivalName(battle.rivalType, battle.rivalName);

        normalScore.PlainText = battle.normalScore + (battle.is_doubleTime ? "x2" : "");
        winningStreakScore.PlainText = "<size=18>+</size>" + battle.addScore * battle.GetDoubleMultiple();
        scoreTimes.PlainText = "<size=18>x</size>" + battle.GetProvokedMultiple(own) * battle.GetFullyMultiple(own);
        scoreTimesDesc.TranslateText = own.isFully ? "ui_juezhan_isFully" : "ui_juezhan_isProvoked";
        can_winningObj.Object.IsActive = battle.addScore != 0;
        can_scoreTimesObj.Object.IsActive = own.isFully || own.isProvoked;
        can_winningObj.Alpha = can_scoreTimesObj.Alpha = 0;

        btn_view.IsActive = battle.replayId != 0;
        obj_rivalRun.Write(battle.replayId != 0 ? null : Localization.findLocText(isLost ? "ui_juezhan_battle_timeout" : "ui_juezhan_rival_run"));
        return this;
    }

    void ShowTitle(JueZhanBattleReward battle)
    {
        string number = StringUtil.ParseCN_Num(battle.id);
        reportNo.PlainText = (battle.battleResult, battle.id) switch
        {
            (cs_jueZhan_battle_type.win, 1) => StringUtil.ToLocal("ui_juezhan_battleResult_FirstWin", "#06FE39"),
            (cs_jueZhan_battle_type.win, _) => StringUtil.ToLocal("ui_juezhan_battleResult_Wins", number, "#06FE39"),
            (cs_jueZhan_battle_type.fail, 1) => StringUtil.ToLocal("ui_juezhan_battleRsult_FirstFaill", "#FF0000"),
            (cs_jueZhan_battle_type.fail, _) => StringUtil.ToLocal("ui_juezhan_battleRsult_KillWins", battle.id - 1, "#FF0000"),
            _ => StringUtil.ToLocal("ui_juezhan_battleRsult_draw", "#FF8C2E"),
        };
        string streakKey = battle.battleResult is cs_jueZhan_battle_type.draw ? "ui_juezhan_battleRsult_draw" : "ui_juezhan_battleResult_Wins";
        winningStreakDesc.format(streakKey, true, number, "FFFFFF");
    }

    public void FadeIn()
    {
        can_winningObj.FadeTo(1, time_show);
        can_scoreTimesObj.FadeTo(1, time_show);
    }

    public void ViewTheVideo() => this.WatchBattle(JZBRSta.replayId, JZBRSta.rivalType, JZBRSta.rival_id, rival_name_);
}
