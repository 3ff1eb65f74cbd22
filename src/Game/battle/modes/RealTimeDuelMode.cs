namespace Banners;

/// <summary>A real-time duel: both line-ups start empty and are filled in turns. The server starts the battle, and nobody can leave.</summary>
[BattleModeFor(E_g_battle_type.pvp)]
public sealed class RealTimeDuelMode : BattleMode
{
    public override bool ShouldPlayIntro() => false;
    public override int MaxHeroes => BattleSetup.Boxes + Screen.HelpHeroNumber;
    public override bool ControlsInputBlocker => true;
    public override bool HidesVariants => false;

    public override void FillLineUps()
    {
        Info.offensive = Battle_Embattle.EmptyLineUp();
        Info.defensive = Battle_Embattle.EmptyLineUp();
        Info.remoteTipsInfo = [.. new SkillTipsInfo?[BattleSetup.Boxes]];
    }

    public override void SetUpScreen()
    {
        Screen.m_BarGo.IsActive = Screen.m_Rule.IsActive = Screen.m_Btn_AutoLegion.IsActive = false;
        Screen.m_Btn_Close.Object.IsActive = Screen.m_Btn_Start.Object.IsActive = false;
        Screen.m_Btn_Start_Desc.TranslateText = "ui_embattle_pvp_start";
    }

    public override void OnStartButton() { }
}
