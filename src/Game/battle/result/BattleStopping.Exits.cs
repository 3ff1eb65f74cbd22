namespace Banners;

/// <summary>Exits: to the town or world map, through the rewards, to a help window, or to an offer.</summary>
public sealed partial class BattleStopping
{
    const string NPCNotice = "UI_NPCNotice";

    /// <summary>The button, and the back key once it is there.</summary>
    public void OnButtonContinue() =>
        ExitBattle(type is E_g_battle_type.story_battle && isWin && Player is { mysticShopState.CheckCanOpenGuid: true } ? NPCNotice : "");

    public void strengthen() => ExitTo(E_g_function.stronger, "UI_Strong");
    public void recruit() => ExitTo(E_g_function.talent, "UI_Talent");
    public void embattle() => ExitTo(E_g_function.battle_array, "UI_Lineup");

    /// <summary>A developer's battle has no player who could follow the advice, so it only ends.</summary>
    void ExitTo(E_g_function function, string window)
    {
        if (Player is not { } player) ExitBattle("");
        else if (player.FuncIsOpen(function)) ExitBattle(window);
        else FuncUtil.FunctionIsCloseTip(function, true);
    }

    /// <summary>The back key closes the statistics or the advice if one is open, otherwise continues if possible.</summary>
    public void back()
    {
        if (m_State.Object.IsActive) m_State.Hide();
        else if (m_Advice.Object.IsActive) m_Advice.ShadeOnClick();
        else if (m_CotinueBtn.IsActive || m_RichObj.IsActive) OnButtonContinue();
    }

    /// <param name="window">Window to open in the town; empty for none.</param>
    void ExitBattle(string window)
    {
        if (!isAniamtorShowEnd || isFinished) return;
        isFinished = true;
        if (bf_.isReplay)
        {
            // The caller that started the replay handles navigation.
            if (Launch?.resultCB is null) close();
            return;
        }
        UICanvasReferenceResolutionMask.IsActive = false;
        var loots = new Loots(() => close(window));
        if (type is E_g_battle_type.story_battle || RwdUtil.IsEmpty(rewards_)) close(window);
        else if (type is E_g_battle_type.arena or E_g_battle_type.worldBoss)
        {
            bool isNewRank = rankUpdate_ is { } rank && !RwdUtil.IsEmpty(rank.rwds), isKill = !RwdUtil.IsEmpty(killWorldBoss_);
            if (isNewRank) loots.InitBy_Arena(rankUpdate_!);
            if (isKill) loots.InitBy_WorldBoss(killWorldBoss_!);
            if (isNewRank || isKill) UIWindowMgr.openWithoutFade("UI_Loot", loots);
            else close(window);
        }
        else
        {
            // This screen has already announced a new level.
            loots.InitBy_BattleRewards(new() { heros = rewards_!.heros });
            UIWindowMgr.openWithoutFade("UI_Loot", loots);
        }
    }

    void close(string window = "")
    {
        var game = GameMgr.inst;
        var (offer, offerData) = type is E_g_battle_type.story_battle && !RwdUtil.IsEmpty(rewards_) ? Offer() : default;
        bool leadsHome = !game.isBackWorldMap || window != "" || isWin && isGuideBattle && isNextGuideNotBattle;
        if (leadsHome && (offer is null || !CheckBattle10014Guide))
        {
            if (offer is not null) game.ui.UISceneEvent_add(UISceneEventType.pay_push, new object?[] { offer, offerData });
            game.scenes.enterHomeTown(window == "" ? null : new(EnterSceneCB.Type.openWindow, new OpenWindowParam(window, OpenDataFor(window))));
        }
        else if (CheckBattle10014Guide) game.scenes.initWorldMap(Battle10014Guide);
        else game.scenes.initWorldMap(() => { if (offer is not null) UIWindowMgr.open(offer, offerData); });
    }

    static OpenData? OpenDataFor(string window) =>
        window == NPCNotice ? new UI_NPCNotice_OpenParam(FuncUtil.GetNPCIdByFunType(E_g_function.store_mystic)) : null;

    /// <summary>A purchase offer matching the tutorial step just completed.</summary>
    static (string?, OpenData?) Offer()
    {
        if (Player is not { curGuideState.previous: { } done } player) return default;
        foreach (var row in GameMgr.inst.g_limit_time_box_k.Values)
        {
            var id = (E_g_limit_time_box)row.id;
            if (row.stage != done.stage || row.index != done.index) continue;
            bool isOnSale = player.limitTimeBox.TryGetValue(id, out var offer) && !offer.Bought && !offer.Timer.isTimeout;
            if (row.continue_ts != 0 && !isOnSale || id is E_g_limit_time_box.firstpay && player.PayRwdGotFirst) continue;
            return (row.windowName, id is E_g_limit_time_box.firstpay ? new UI_FirstPay_firstOpenData() : new OpenData());
        }
        return default;
    }

    bool isGuideBattle => curGuideState_ is { type: E_g_guide_type.battle };

    /// <summary>This battle has completed the guide step, and the next step is not a battle.</summary>
    bool isNextGuideNotBattle => Player?.curGuideState is { type: not E_g_guide_type.battle } now && now != curGuideState_;
}
