namespace Banners;

/// <summary>A member's own battle against the boss of his team.</summary>
[BattleModeFor(E_g_battle_type.alliance_boss)]
sealed class AllianceBossMode : BattleMode
{
    public override g_battle? Row => Player.allianceBossState.team?.typeStat is { } boss ? GameMgr.inst.g_battle_k.GetValueOrDefault(boss.battle_id) : null;

    public override void SetUpScreen()
    {
        if (Player.allianceBossState.team is { } team)
            Screen.AddPanel<FormationCountdown>("FormationCountdown").Begin(team.departure, left => StringUtil.TimeDurHourStr((uint)left), ShowTooLate);
    }

    void ShowTooLate()
    {
        UIDlgMgr.HideMessageBoxWithIgnore();
        Info.showMessageBox("ui_failTips_boss_too_late");
    }

    public override void Start(bool isFully) =>
        Player.allianceBossState.battleStart(Info.battleArray, Info.resultCB, reason => Info.showTips("ui_failTips_boss_", reason), error =>
        {
            if (error is cs_error.battle_timeout) ShowTooLate();
            else Info.shoTips(error);
        });

    /// <summary>He also leaves the team, which would otherwise wait for his result until the time is up.</summary>
    public override void Quit(Action leave)
    {
        Player.allianceBossState.teamEscape(static _ => { });
        leave();
    }
}
