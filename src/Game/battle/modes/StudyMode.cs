namespace Banners;

/// <summary>A lesson: the player only moves the heroes that it lends him, and the client makes the setup itself.</summary>
[BattleModeFor(E_g_battle_type.study)]
sealed class StudyMode : BattleMode
{
    /// <summary>The battle id is that of a lesson, not of a battle row.</summary>
    public override g_battle? Row => null;

    public override int MaxHeroes => 0;
    public override bool LocksOuterLanes => GameMgr.inst.g_battle_study_k.GetValueOrDefault(Info.battleId) is { line_num: 3, row_num: 3 };

    public override void FillLineUps()
    {
        Info.localHeros = Info.getStudyHeroStateList(true);
        Info.remoteHeros = Info.getStudyHeroStateList(false);
    }

    /// <summary>The explanation offers to add heroes, which no lesson allows.</summary>
    public override void SetUpScreen() => Screen.m_BarGo.IsActive = Screen.m_PowerObj.IsActive = Screen.m_TitleDescText.Object.IsActive = false;

    public override void OnScreenShown() => Manager.battleGuideMgr.startGuideBattle("Battle_Study_" + Info.battleId);

    public override void OnTap(Battle_Embattle_BoxInfo box) => Screen.showRemoteHeroInfo(box);

    public override void Start(bool isFully) => Manager.InitializeRunTimeBattle(Info.currentStudyBattleInfo, Info.resultCB);
}
