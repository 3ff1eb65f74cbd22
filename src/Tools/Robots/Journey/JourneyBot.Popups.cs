/*
 * Keeps the game moving between the bot's own taps. HandlePopups polls HandleNext, which deals
 * with one thing per call in a fixed priority, until the screen has been quiet long enough. Guides
 * are followed step by step, and a step seen for the first time may trigger a new login. In that
 * case Restart throws an Interruption, so the task that was running is abandoned.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Handles popups, guides and battles in whatever order they appear.</summary>
sealed partial class JourneyBot
{
    const double PollSeconds = 0.2, TimeoutSeconds = 1500;

    /// <summary>Returns when nothing has asked for attention for a while, outside a battle.</summary>
    public void HandlePopups(double quietSeconds = 0.4)
    {
        double begun = game.World.Clock.RealTime;
        for (double quiet = 0; ; game.Wait(PollSeconds))
        {
            // The addition below turns this into 0. By default it then takes polls at 0, 0.2 and
            // 0.4 without activity to return.
            if (HandleNext()) quiet = -PollSeconds;
            else if (quiet >= quietSeconds) return;
            quiet += PollSeconds;
            // A caller may ask for less than 0.4 seconds, but once something has been handled, at
            // least 0.4 are required, as more may follow.
            quietSeconds = Math.Max(quietSeconds, quiet == 0 ? 0.4 : 0);
            if (game.World.Clock.RealTime - begun > TimeoutSeconds) throw new RobotException("This never ends:" + Robot.Screen.Describe());
        }
    }

    /// <summary>False when nothing is going on.</summary>
    bool HandleNext()
    {
        // Sights are noted before anything is handled, because handling may close the window.
        if (game.TopWindow is { } window) See(window);
        LookAround();
        if (UIDlgMgr.isOpenMessageBox) AnswerQuestion();
        else if (game.IsBusy) return true;
        else if (game.Guide != null) FollowGuide();
        else if (game.TopWindow is "UI_Loot" or "UI_FlyRwd" or "UI_HeroShow" or "UI_StrongFeedback" or "UI_Sweep" or "UI_NPCNotice") Dismiss(game.TopWindow);
        else if (game.TopWindow is "UI_Talk" && !game.Sees(UIForceGuide.getName_NpcStore_Btn())) Robot.TryTap("UI_Talk");
        else if (BattleMgr.inst is { } battle) PlayBattle(battle);
        else return false;
        return true;
    }

    void Dismiss(string window)
    {
        if (window is "UI_StrongFeedback") Robot.TryTap(UIForceGuide.getName_Loot_OKBtn());
        else if (window is "UI_Sweep" or "UI_NPCNotice") Robot.Press(Key.Escape);
        else Robot.Tap(new System.Numerics.Vector2(game.World.Device.Width / 2f, 24));
    }

    /// <summary>Agrees to everything but the duels that bots offer in the town.</summary>
    void AnswerQuestion()
    {
        // Noted before the answer closes the box. Once set, it stays set through later questions.
        wasChallenged_ |= game.IsChallenged;
        if (!Robot.TryTap(game.IsChallenged ? "No" : "Yes")) Robot.TryTap("OK");
    }

    /// <summary>A challenge was declined during the running task.</summary>
    bool wasChallenged_;

    /// <summary>
    /// Name and count outlive a call of FollowGuide, so a guide that a popup interrupts goes on
    /// counting.
    /// </summary>
    string guideUnderWay_ = "";
    int guideSteps_;

    void FollowGuide()
    {
        while (game.WaitForGuideStep())
        {
            if (game.GuideName != guideUnderWay_) guideSteps_ = 0;
            guideUnderWay_ = game.GuideName;
            var step = new GuideStep(guideUnderWay_, ++guideSteps_);
            bool isNew = GuideSteps.Add(step);
            if (isNew) game.Checkpoint($"guide {step}");
            // Only new steps restart, so meeting the same step again after the login doesn't cause
            // another one.
            if (isNew && RestartsAt(step)) Restart(step);
            if (guideSteps_ > 100) throw new RobotException($"{guideUnderWay_} doesn't end.");
            // The guide may be gone by now, for example after the checkpoint.
            if (game.Guide != null) game.DoGuideStep();
        }
    }

    /// <summary>
    /// Clearing the name makes the count start over, even if the same guide comes up again.
    /// </summary>
    void Restart(GuideStep step)
    {
        Restarts.Add(step);
        game.Relogin();
        guideUnderWay_ = "";
        throw new Interruption();
    }
}
