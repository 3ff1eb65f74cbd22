/*
 * Lets the player arrange the arena's defence and saves it in place of a fight. FillLineUps loads
 * the stored defence, and Start checks the edited one and sends it; the answer leads either to
 * ReturnToArena or to Refuse, which unlocks the screen.
 */
namespace Banners;

/// <summary>The formation screen edits and saves the arena's defence line-up; no battle follows.</summary>
sealed class ArenaDefenceMode : BattleMode
{
    const string Saved = "EmbattleInfo_SaveBA_ok";

    public override bool ShouldPlayIntro() => false;
    public override bool StartsBattle => false;

    public override void FillLineUps()
    {
        var defence = Player.BADefensive?.heros ?? [];
        // A stored defence of nothing but zeros counts as none, and getMineHeros fills the slots.
        // Otherwise an id without a hero state becomes an empty slot.
        Info.localHeros = defence.Exists(guid => guid != 0) ? [.. defence.Select(Player.heroStates.GetValueOrDefault)] : Battle_Embattle.getMineHeros();
        Info.remoteHeros = Battle_Embattle.EmptyLineUp();
    }

    public override void SetUpScreen()
    {
        Screen.ShowOwnSideOnly();
        Screen.m_TitleText.TranslateText = "battle_embattle_prepare_title_jjc_emBattle";
        Screen.m_TitleDescText.TranslateText = "battle_embattle_prepare_desc_jjc_emBattle";
        Screen.m_Btn_Start_Desc.TranslateText = "UI_BattlePrepare_SaveLineup_BtnText";
    }

    /// <summary>After a refusal the player stays on the screen and can edit the line-up and retry.</summary>
    public override void Start(bool isFully)
    {
        var lineUp = Info.battleArray;
        // battleArray builds a new object on each read, marked offensive, so the type is changed
        // on this local copy before it is checked and saved.
        lineUp.type = cs_ba_type.defensive;
        if (Player.CanSaveBA(lineUp) is not PlayerState.E_CanSaveBA.OK)
        {
            Refuse("invalidBattleArray");
            return;
        }
        Player.SaveBA(error =>
        {
            if (error is cs_error.ok) ReturnToArena();
            else Refuse(error.ToString());
        }, lineUp);
    }

    void Refuse(string reason)
    {
        UIDlgMgr.hideWaiting();
        UIDlgMgr.showMessage("ui_failTips_common_" + reason);
        // EmbattleInfo.start set this before calling Start and returns early while it is true, so
        // without the reset a retry would do nothing.
        Info.isStart = false;
    }

    /// <summary>The arena is still open below.</summary>
    static void ReturnToArena()
    {
        UIDlgMgr.hideWaiting();
        var scenes = GameMgr.inst.scenes;
        if (GameMgr.inst.isBackWorldMap)
        {
            scenes.initWorldMap(() => UIDlgMgr.showMessage(Saved));
            return;
        }
        UIDlgMgr.showMessage(Saved);
        scenes.enterHomeTown();
    }
}
