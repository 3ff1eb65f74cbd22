namespace Banners;

/// <summary>Sending the battle off, whatever may come of it, and leaving the scene.</summary>
public sealed partial class EmbattleInfo
{
    public void start(bool isFully)
    {
        if (isStart) return;
        isStart = true;
        if (isArenaChangeBA)
        {
            saveDefence();
            return;
        }
        var mgr = BattleMgr.inst!;
        switch (type)
        {
            case E_g_battle_type.battleED:
                mgr.InitializeRunTimeBattle(cs_battle_field_info!, resultCB);
                break;
            case E_g_battle_type.pvp when cs_battle_pvp_info is { } duel:
                mgr.InitializeRunTimeBattle(duel.bf_info, resultCB);
                break;
            case E_g_battle_type.first_battle or E_g_battle_type.replay:
                mgr.InitializeRunTimeBattle(cs_battle_replay_info!, resultCB);
                break;
            case E_g_battle_type.story_battle:
                sbs!.start(shoTips, battleArray, npcHeroPos, resultCB, reason => showTips("storyBattle", reason));
                break;
            case E_g_battle_type.study:
                mgr.InitializeRunTimeBattle(currentStudyBattleInfo, resultCB);
                break;
            default:
                Log.Error("缺少战斗开始逻辑!" + type);
                close(true);
                break;
        }
        cacheBattleHeroL();
    }

    /// <summary>After a refusal the player stays, changes his line-up and tries again.</summary>
    void saveDefence()
    {
        var (player, lineUp) = (GameMgr.inst.playerState, battleArray);
        lineUp.type = cs_ba_type.defensive;
        if (player.CanSaveBA(lineUp) is not PlayerState.E_CanSaveBA.OK)
        {
            UIDlgMgr.hideWaiting();
            UIDlgMgr.showMessage("ui_failTips_common_invalidBattleArray");
            isStart = false;
            return;
        }
        player.SaveBA(error =>
        {
            UIDlgMgr.hideWaiting();
            isStart = error is cs_error.ok;
            if (isStart) returnToArena();
            else UIDlgMgr.showMessage("ui_failTips_common_" + error);
        }, lineUp);
    }

    static void returnToArena()
    {
        const string Saved = "EmbattleInfo_SaveBA_ok";
        var scenes = GameMgr.inst.scenes;
        if (GameMgr.inst.isBackWorldMap)
        {
            scenes.initWorldMap(() => UIDlgMgr.showMessage(Saved));
            return;
        }
        UIDlgMgr.showMessage(Saved);
        scenes.enterHomeTown(new(EnterSceneCB.Type.openWindow, new OpenWindowParam("UI_Arena")));
    }

    /// <summary>Leaves the scene of this battle, once: a message may still be open when that has long happened.</summary>
    public void close(bool isHideWaiting)
    {
        if (isRealTime) return;
        if (isHideWaiting) UIDlgMgr.hideWaiting();
        var game = GameMgr.inst;
        if (BattleMgr.inst.Live()?.info != this || game.task is not EnterSceneTask.none) return;
        if (game.isBackWorldMap) game.scenes.initWorldMap();
        else game.scenes.enterHomeTown();
    }

    public void showMessageBox(string key) => UIDlgMgr.messageBox(() => close(true), key);

    public void shoTips(cs_error e)
    {
        if (e is not cs_error.ok) showMessageBox("ui_failTips_common_" + e);
    }

    /// <summary>Why a mode has refused to begin; the names of its reasons are parts of text keys.</summary>
    public void showTips<T>(string mode, T reason) where T : struct, Enum => showMessageBox($"ui_failTips_{mode}_{reason}");

    /// <summary>The result screen shows who was there.</summary>
    public void cacheBattleHeroL()
    {
        if (GameMgr.inst.playerState is not { } player) return;
        var shown = player.battleHeroInfoL;
        shown.Clear();
        if (type is E_g_battle_type.study)
            shown.AddRange(studyBattleInfo.off_player.legions.Select(l => new HeroState(GameMgr.inst.g_hero_k[(ushort)l.template_id])));
        else
            shown.AddRange(localHeros.OfType<HeroState>().Where(h => h.isMineNpcHero || player.heroStates.ContainsKey(h.hero_guid)));
    }
}
