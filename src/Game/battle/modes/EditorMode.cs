namespace Banners;

/// <summary>A developer's battle: both sides come from a finished setup.</summary>
[BattleModeFor(E_g_battle_type.battleED)]
sealed class EditorMode : BattleMode
{
    public override int MaxHeroes => BattleSetup.Boxes + Screen.HelpHeroNumber;

    public override void FillLineUps()
    {
        Info.localHeros = EmbattleInfo.cs_battle_player_info_to_heroState(Info.cs_battle_field_info!.off_player);
        base.FillLineUps();
    }

    public override void SetUpScreen() => Screen.m_WindowButtons.ForEach(button => button.IsActive = false);

    public override void OnTap(Battle_Embattle_BoxInfo box) => Screen.showRemoteHeroInfo(box);

    public override void Start(bool isFully) => Manager.InitializeRunTimeBattle(Info.cs_battle_field_info!, Info.resultCB);
}
