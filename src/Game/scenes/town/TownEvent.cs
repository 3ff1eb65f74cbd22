namespace Banners;

/// <summary>Asks the player whether he takes up a challenge, tells him how his own was answered, and sends both into the field.</summary>
public sealed class TownEvent : Component
{
    Challenge duels_ = null!;

    protected override void Created()
    {
        duels_ = GameMgr.inst.playerState.ChallengeState;
        Follow(duels_, d => ref d.RequestEvent, newRequest);
        Follow(duels_, d => ref d.ResponsnEvent, requestResult);
    }

    void newRequest(cs_player_id challenger)
    {
        if (!Object.IsActiveInHierarchy) return;
        UIDlgMgr.messageBoxYN(isAccepted => this.Await<cs_error>(answer => duels_.ResponseChallenge(challenger.id, isAccepted, answer), error =>
        {
            if (error > cs_error.invalid_xxx) UIDlgMgr.showMessage("ui_failTips_common_" + error);
            else if (error is cs_error.ok && isAccepted) requestStart();
        }), "ui_town_challengeRequest", true, challenger.name);
    }

    void requestResult(cs_challenge_response answer)
    {
        if (!Object.IsActiveInHierarchy) return;
        if (answer.accept) requestStart();
        else if (answer.reason is not cs_error.ok) UIDlgMgr.showMessage("ui_failTips_" + answer.reason);
        else UIDlgMgr.showMessage("ui_town_challengeRefuse", true, answer.id.name);
    }

    /// <summary>Nothing begins before the server has set up the duel.</summary>
    void requestStart()
    {
        if (duels_.bfInfo is not { } duel) return;
        GameMgr.inst.initBattle(new EmbattleInfo
        {
            type = E_g_battle_type.pvp,
            map = duel.bf_info.map,
            isOffensive = duel.bf_info.isPlayerOff,
            peerDisconnCb = static () => UIDlgMgr.messageBox(static () => GameMgr.inst.enterHomeTown(), "ui_failTips_challenge_peer_offline"),
            // the result screen leads home
            resultCB = static _ => GameMgr.inst.netRequest(cs_request_type.challenge_battle_result, null, static (cs_error _) => { }),
        });
    }
}
