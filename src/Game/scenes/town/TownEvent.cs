namespace Banners;

/// <summary>Handles sparring in town: asks whether to accept a challenge, shows the answer to the player's own, and starts the duel.</summary>
public sealed class TownEvent : Component
{
    Challenge duels_ = null!;
    Coroutine? question_;
    Action<bool>? answer_;

    /// <summary>The question about a challenge is on the screen.</summary>
    bool IsAsking => answer_ is not null && UIDlgMgr.IsAsking(answer_);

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
            while (UIDlgMgr.isOpenMessageBox && !IsAsking) yield return Wait.Frame;
            bool isAnswered = false;
            answer_ = isYes =>
            {
                isAnswered = true;
                Answer(challenger, isYes && GameMgr.inst.canEnterBattle);
            };
            UIDlgMgr.messageBoxYN(answer_, "ui_town_challengeRequest", true, challenger.name);
            while (IsAsking) yield return Wait.Frame;

            // Another message has replaced the question, and the challenger still waits.
            if (!isAnswered) duels_.ResponseChallenge(challenger.id, false, static _ => { });
        }
    }

    void Answer(cs_player_id challenger, bool isAccepted)
    {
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
