/*
 * Chooses the request by battle type and stores what the reply brings before anything is shown.
 * start calls netRequest unless the battle is watched, local or real-time. SendRequest keeps the
 * reply in rewards_, rankUpdate_ or killWorldBoss_, and netResponse then handles the error and
 * goes on to ShowOutcome.
 */
namespace Banners;

/// <summary>Each mode's result request and its response.</summary>
public sealed partial class BattleStopping
{
    void netRequest()
    {
        switch (type)
        {
            case E_g_battle_type.story_battle:
                SendRequest<cs_rewards>(cs_request_type.story_battle_result, r => rewards_ = r);
                break;
            case E_g_battle_type.climb:
                SendRequest<cs_rewards>(cs_request_type.climb_battle_result, r => rewards_ = r);
                break;
            case E_g_battle_type.trial_hero or E_g_battle_type.trial_money or E_g_battle_type.trial_exp:
                SendRequest<cs_rewards>(cs_request_type.battle_result_trial, r => rewards_ = r);
                break;
            case E_g_battle_type.arena or E_g_battle_type.arena_revenge:
                // The rank's rewards are merged into the list on the panel, and the update is also
                // kept by itself because ExitBattle announces a new rank from it.
                SendRequest<cs_arena_battle_result>(cs_request_type.arena_battle_result,
                    r => (rewards_, rankUpdate_) = (RwdUtil.CombineCSRewards(r.rewards, r.rank.rwds), r.rank));
                break;
            case E_g_battle_type.worldBoss:
                // The kill reward is not merged, so it appears only in the loot window on leaving.
                SendRequest<cs_worldBoss_battle_result>(cs_request_type.worldBoss_battle_result, r => (rewards_, killWorldBoss_) = (r.battle_rwd, r.kill_rwd));
                break;
            case E_g_battle_type.juezhan:
                // Without a keep action the reply's content is dropped and rewards_ stays null, so
                // leaving opens no loot window.
                SendRequest<IRecord>(cs_request_type.jueZhan_battle_result);
                break;
            case E_g_battle_type.expediton:
                SendRequest<IRecord>(cs_request_type.expedition_battle_result);
                break;
            case E_g_battle_type.alliance_boss:
                SendRequest<IRecord>(cs_request_type.alliance_boss_battle_result);
                break;
            case E_g_battle_type.study:
                // Sends null in place of the result.
                SendRequest<IRecord>(cs_request_type.guide_study_complete, sendsResult: false);
                break;
            default:
                // Friendly duels are not reported; every other mode needs a result request.
                if (type is not E_g_battle_type.pvp) Log.Error(type + "没有结算逻辑!");
                ShowOutcome();
                break;
        }
    }

    void SendRequest<T>(cs_request_type request, Action<T>? keep = null, bool sendsResult = true) where T : class, IRecord =>
        this.Await<cs_error, T?>(answer => GameMgr.inst.reportBattle(request, sendsResult ? result_ : null, answer), (error, reply) =>
        {
            // The screen may have been destroyed while the request was under way.
            if (IsDestroyed) return;
            // Must precede netResponse, because the panels opened from there read the stored
            // rewards.
            if (reply is not null) keep?.Invoke(reply);
            netResponse(error);
        });

    /// <summary>A failed request gives no rewards, but the player can still leave.</summary>
    void netResponse(cs_error e)
    {
        // Returns without ShowOutcome: no panel appears, and confirming the message leaves the
        // screen directly.
        if (e is cs_error.battle_timeout)
        {
            // Only the arena forgets such a battle: its ranks may have moved.
            UIDlgMgr.messageBox(() => close(), type is E_g_battle_type.arena or E_g_battle_type.arena_revenge ? "ui_arena_timeOut" : "ui_battle_timeOut");
            return;
        }
        if (e is not cs_error.ok)
        {
            Log.Error("cs_error:" + e);
            UIDlgMgr.showMessage("ui_failTips_" + e);
        }
        ShowOutcome();
    }
}
