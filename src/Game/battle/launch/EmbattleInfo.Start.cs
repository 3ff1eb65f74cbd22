namespace Banners;

/// <summary>Starting the battle, handling the result of the request, and leaving the scene.</summary>
public sealed partial class EmbattleInfo
{
    public void start(bool isFully)
    {
        if (isStart) return;
        isStart = true;
        mode.Start(isFully);
        if (mode.StartsBattle) cacheBattleHeroL();
    }

    public void close(bool isHideWaiting)
    {
        if (isRealTime) return;
        if (isHideWaiting) UIDlgMgr.hideWaiting();
        leave();
    }

    /// <summary>Leaves this battle's scene, and no other. Safe to call again, as from a message box that outlived the scene.</summary>
    public void leave()
    {
        var game = GameMgr.inst;
        if (BattleMgr.inst.Live()?.info != this || game.task is not EnterSceneTask.none) return;
        if (game.isBackWorldMap) game.scenes.initWorldMap();
        else game.scenes.enterHomeTown();
    }

    /// <summary>Shows why the battle can't start. Hides the waiting overlay, which would cover the message box.</summary>
    public void showMessageBox(string key)
    {
        UIDlgMgr.hideWaiting();
        UIDlgMgr.messageBox(() => close(true), key);
    }

    public void shoTips(cs_error e)
    {
        if (e is not cs_error.ok) showMessageBox("ui_failTips_common_" + e);
    }

    /// <summary>Shows why a mode refused to start; the reason's name is part of the text key.</summary>
    public void showTips<T>(string prefix, T reason) where T : struct, Enum => showMessageBox(prefix + reason);

    /// <summary>Caches the line-up for the result screen.</summary>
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
