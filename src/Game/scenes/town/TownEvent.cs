namespace Banners;

/// <summary>Handles sparring in town: asks whether to accept a challenge, shows the answer to the player's own, and starts the duel.</summary>
public sealed class TownEvent : Component
{
    Challenge duels_ = null!;
    Coroutine? question_;
    bool isAsking_;

    protected override void Created()
    {
        duels_ = GameMgr.inst.playerState.ChallengeState;
        Follow(duels_, d => ref d.RequestEvent, newRequest);
        Follow(duels_, d => ref d.ResponsnEvent, requestResult);
    }

    void newRequest(cs_player_id challenger)
    {
        if (!Object.IsActiveInHierarchy) return;
        Stop(question_);
        question_ = Run(Ask());

        // A new challenge replaces only the question about an earlier one: a Yes to any other question must not start a duel.
        IEnumerator<Wait> Ask()
        {
            while (UIDlgMgr.isOpenMessageBox && !isAsking_) yield return Wait.Frame;
            isAsking_ = true;
            UIDlgMgr.messageBoxYN(isYes => Answer(challenger, isYes && GameMgr.inst.canEnterBattle), "ui_town_challengeRequest", true, challenger.name);
        }
    }

    void Answer(cs_player_id challenger, bool isAccepted)
    {
        isAsking_ = false;
        this.Await<cs_error>(answer => duels_.ResponseChallenge(challenger.id, isAccepted, answer), error =>
        {
            if (error > cs_error.invalid_xxx) UIDlgMgr.showMessage("ui_failTips_common_" + error);
            else if (error is cs_error.ok && isAccepted) duels_.Start();
        });
    }

    void requestResult(cs_challenge_response answer)
    {
        if (!Object.IsActiveInHierarchy) return;
        if (answer.accept) duels_.Start();
        else if (answer.reason is not cs_error.ok) UIDlgMgr.showMessage("ui_failTips_" + answer.reason);
        else UIDlgMgr.showMessage("ui_town_challengeRefuse", true, answer.id.name);
    }
}
