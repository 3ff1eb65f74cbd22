namespace Banners;

/// <summary>A real-time duel: both line-ups start empty and are filled in turns. The server starts the battle, and nobody can leave.</summary>
[BattleModeFor(E_g_battle_type.pvp)]
public sealed class RealTimeDuelMode : BattleMode
{
    DuelScene scene_ = null!;

    public override bool ShouldPlayIntro() => false;
    public override int MaxHeroes => BattleSetup.Boxes + Screen.HelpHeroNumber;
    public override bool LocksOuterLanes => false;
    public override bool ControlsInputBlocker => true;
    public override bool HidesVariants => false;
    public override bool OutlivesLink => false;

    public override void FillLineUps()
    {
        Info.offensive = Battle_Embattle.EmptyLineUp();
        Info.defensive = Battle_Embattle.EmptyLineUp();
        Info.remoteTipsInfo = [.. new SkillTipsInfo?[BattleSetup.Boxes]];
    }

    public override void SetUpScreen()
    {
        // The players stand in the title's place, clear of the legions.
        Screen.m_BarGo.IsActive = Screen.m_Rule.IsActive = Screen.m_Btn_AutoLegion.IsActive = Screen.Title.IsActive = false;
        Screen.m_Btn_Close.Object.IsActive = Screen.m_Btn_Start.Object.IsActive = false;
        Screen.m_Btn_Start_Desc.TranslateText = "ui_embattle_pvp_start";
        scene_ = Manager.Object.Add<DuelScene>();
        scene_.Init(Screen.AddPanel<Battle_Embattle_PvpInfo>("DuelTurnPanel"));
    }

    public override void OnScreenShown() => Player.pvpStateNew.toServer_enterBattleSceneOK();

    public override void OnTap(Battle_Embattle_BoxInfo box) => scene_.OnTap(box);

    public override void OpenHeroSelect(UI_HeroSelect.SelectOptions options) =>
        UIWindowMgr.open("UI_HeroSelect", new UI_HeroSelectPVP.PVPSelectOptions(scene_.bannedHeroList, scene_.selecetdHeroList) { BaseOptions = options });

    public override bool CanSelect(HeroState hero) => scene_.CanSelect(hero);

    public override bool OnPlacing(Battle_Embattle_BoxInfo box, HeroState? hero) => scene_.OnPlacing(box, hero);

    public override bool CanMove(HeroState hero) => !scene_.selecetdHeroList.Contains(hero.hero_id);

    public override void OnStartButton() => scene_.Confirm();
}
