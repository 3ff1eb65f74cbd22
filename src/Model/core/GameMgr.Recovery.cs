namespace Banners;

/// <summary>Keep-alive pings and reconnection.</summary>
public partial class GameMgr
{
    const double pingInterval = 10, waitPongMaxTime_ = 30;

    Coroutine? heartbeat_;
    double lastpingTime_;
    bool lastPingResponsed_;

    /// <summary>
    /// Pings every ten seconds of game time, each only after the previous reply. The timeout runs on real time, which a change of the device's date can't
    /// affect.
    /// </summary>
    IEnumerator<Wait> doStartPing()
    {
        var clock = Client.Current.Clock;
        while (isConnected)
        {
            netPush(cs_c_push_type.ping, null);
            lastpingTime_ = clock.RealTime;
            lastPingResponsed_ = false;
            yield return Wait.Game(pingInterval);
            while (!lastPingResponsed_)
            {
                if (clock.RealTime - lastpingTime_ >= waitPongMaxTime_)
                {
                    if (isConnected) Log.Warning("Pong timeout!!!");
                    link_?.Dispose();
                    yield break;
                }
                yield return Wait.Frame;
            }
        }
    }

    void handle_pong() => lastPingResponsed_ = true;

    /// <summary>Sends a battle's result again that the server has not answered yet.</summary>
    Action? reportBattleAgain_;

    /// <summary>
    /// Reports a battle. If the link is lost before the answer, the report is sent again after the reconnection, so that a victory counts, and its rewards are
    /// shown in the town. If the server had received it, and only its answer was lost, it gives the same answer again.
    /// </summary>
    public void reportBattle<T>(cs_request_type type, IRecord? result, Action<cs_error, T?> callback) where T : class, IRecord
    {
        reportBattleAgain_ = () => reportBattle<T>(type, result, (error, reply) =>
        {
            Log.Message($"The battle was reported again: {error}");
            if (RewardsOf(reply) is { } rewards && !RwdUtil.IsEmpty(rewards)) start(ShowLateRewards(rewards));
        });
        netRequest<T>(type, result, (error, reply) =>
        {
            reportBattleAgain_ = null;
            callback(error, reply);
        });
    }

    static cs_rewards? RewardsOf(IRecord? report) => report switch
    {
        cs_arena_battle_result arena => RwdUtil.CombineCSRewards(arena.rewards, arena.rank.rwds),
        cs_worldBoss_battle_result boss => RwdUtil.CombineCSRewards(boss.battle_rwd, boss.kill_rwd),
        _ => report as cs_rewards,
    };

    IEnumerator<Wait> ShowLateRewards(cs_rewards rewards)
    {
        yield return Wait.For(() => ui.hasScene);
        var loots = new Loots();
        loots.InitBy_Rewards(rewards, overlap: true, dontShowHeroAnim: false);
        ui.UISceneEvent_add(UISceneEventType.guide_loot_by_npc_and_talk, loots);
    }

    /// <summary>False while the player can go on without a link in a battle that the reconnection would abandon.</summary>
    bool isLinkMissed => pendingReqs_.Count > 0 || Client.Current.Find<IBattleLauncher>() is not { outlivesLink: true };

    /// <summary>Handles a disconnect; the player decides when to retry.</summary>
    void discCB()
    {
        ui.hideAllWaiting();
        ui.hideLoading();
        ui.messageBoxImportant(() =>
        {
            ui.showWaiting(true, 1);
            ResourceMgr.Inst.CheckUpdate(result =>
            {
                ui.hideWaiting();
                if (result is ResourceCheckResult.NoNeed)
                {
                    Log.Warning("Donot Need Reupdate Resources. Restart Game.");
                    start(doRestartGame());
                    return;
                }
                Log.Warning(result is ResourceCheckResult.NeedUpdate ? "Need Reupdate Resources. Relogin." : "Check resources update exception. Relogin");
                relogin();
            });
        }, "ui_failTips_disconnect");
    }

    IEnumerator<Wait> doRestartGame()
    {
        Resume();
        scenes.abandon();
        ui.reset();
        yield return start(ui.showLoading());
        verifyLogin((isVerified, _) =>
        {
            if (isVerified) start(reconnGame());
            else relogin();
        });
    }

    /// <summary>The battle that was paused or sped up is over.</summary>
    static void Resume()
    {
        var pace = Client.Current.Clock.Pace;
        pace.TakeBack();
        pace.Own = 1;
    }

    /// <summary>The player as he was when the link broke, until the town has been entered again.</summary>
    PlayerState? playerBefore_;

    /// <summary>
    /// Announces the features that a late battle report, or one whose answer was lost, has unlocked while there was no town to announce them.
    /// </summary>
    public void announceMissedFunctions()
    {
        if (playerBefore_ is not { } before) return;
        playerBefore_ = null;
        foreach (byte id in g_function_k.Keys)
            if (playerState.FuncIsOpen(id) && !before.FuncIsOpen(id)) playerState.functionUnlocked(id);
    }

    IEnumerator<Wait> reconnGame()
    {
        playerBefore_ ??= playerState;
        yield return start(doConnect());
        if (isConnected && !isPSCorrupt_) startGame(true);
        else relogin();
    }

    /// <summary>Tears the whole game down and restarts at the login scene.</summary>
    public void relogin()
    {
        if (isDestroying) return;
        DebugMgr.Log("Relogin.", "");
        isDestroying = true;
        Resume();
        Coroutines.Stop(pump_);
        scenes.relogin();
    }
}
