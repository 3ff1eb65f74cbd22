/*
 * Holds the checks and requests that some features need before their window can open. InAlliance
 * tests membership and funds, SendRequest waits for the server, and the other methods combine
 * these with rules of their own. OpenActions calls them once a feature is known to be unlocked.
 */
namespace Banners;

/// <summary>Features that need more than a window.</summary>
public static partial class FuncUtil
{
    /// <summary>Sends a request behind the waiting overlay and continues on success.</summary>
    static void SendRequest(Action<Action<bool>> request, Action succeeded, Action? failed = null)
    {
        Mgr.ui.showWaiting(true, 1);
        request(ok =>
        {
            // The overlay goes first, since what follows may open a window or show a message.
            Mgr.ui.hideWaiting();
            if (ok) succeeded();
            else failed?.Invoke();
        });
    }

    static void InAlliance(params string[] windows) => InAlliance(() => Array.ForEach(windows, w => Open(w)));

    /// <summary>Most alliance features are disabled while the alliance is in debt.</summary>
    static void InAlliance(Action open, bool needsFunds = true)
    {
        // Membership is tested before funds. Callers pass needsFunds as false for what must stay
        // reachable in debt, such as donating.
        if (Mgr.playerState.allianceState is not { } alliance) Mgr.ui.showMessage("ui_groupchat_nouniontips");
        else if (needsFunds && alliance.notEnoughFunds) Mgr.ui.showMessage("ui_alliance_tips_notEnoughFunds");
        else open();
    }

    static void OpenAuction(cs_alliance_boss_auction_type type)
    {
        var auction = Mgr.playerState.allianceBossAuctionState;
        // Only NotOpenWorld is refused here; with any other result the auction is requested, and
        // its window opens on success.
        if (auction.canGet(type) is AllianceBossAuctionState.E_CanGet.NotOpenWorld) Mgr.ui.showMessage("ui_alliance_auction_closed");
        else SendRequest(cb => auction.get(type, cb), () => Open("UI_AllianceAuction", new UI_AllianceAuction_Data(type)));
    }

    static void TakeMonthCard() => SendRequest(cb => Mgr.playerState.payCardState.payCardDailyRwd(cb, PayCardState.MonthCard),
        () =>
        {
            // The loot shown is worked out from the card's daily_reward_id in the table, not from
            // the server's answer. A failure is only logged.
            var loots = new Loots();
            loots.InitBy_Rewards(RwdUtil.RwdId2CSRwds(Mgr.g_pay_card_k[PayCardState.MonthCard].daily_reward_id), true, false);
            Mgr.ui.openWithoutFade("UI_Loot", loots);
        },
        () => Log.Warning("月卡领取失败"));

    static void OpenWorldBoss()
    {
        var boss = Mgr.playerState.worldBosses;
        if (boss.ActivityIsOpen) Open("UI_WorldBoss");
        else Mgr.ui.showMessage("ui_worldBoss_isopen", true, boss.ActivityOpenTimer.remainDayStr);
    }

    static void OpenCampWar()
    {
        var wars = Mgr.playerState.jueZhanMgrState.jueZhans;
        // Exactly one war must be running: none or two count as closed, and a failed request shows
        // the same message.
        if (wars.Count != 1) Closed();
        else SendRequest(cb => Mgr.playerState.jueZhanPlayer.GetJueZhanInfo(cb, wars.GetAt(0).Key),
            () => Open("UI_JueZhan", new UI_JueZhan_OpenParam(wars.GetAt(0).Value)), Closed);

        static void Closed() => Mgr.ui.showMessage("ui_juezhan_closeMessage");
    }

    /// <summary>The address comes from a table and carries the player's account, so only web pages are opened.</summary>
    static void OpenQuestionnaire()
    {
        string uid = SDKSystemMessage.inst?.uid ?? "";
        string sign = StringUtil.ToMD5(uid + TableUtil.GetGlobalVarString(E_g_global_var.questionnaire_weburl_key));
        // Escaping keeps a uid such as "a&b" in one parameter, as "a%26b". The sign is made from
        // the unescaped uid, so it has to be checked against the decoded value.
        string address = $"{TableUtil.GetGlobalVarString(E_g_global_var.questionnaire_weburl)}?uid={Uri.EscapeDataString(uid)}&sign={sign}";
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && (page.Scheme == Uri.UriSchemeHttp || page.Scheme == Uri.UriSchemeHttps))
            Mgr.ui.openWebPage(page);
        else Log.Error($"No web page: {address}");
    }
}
