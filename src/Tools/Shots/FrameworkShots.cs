/*
 * Opens shared dialogs and overlays on a playtest, without going through any feature. Where
 * something fades in or moves, a short wait follows the call, so that the picture isn't taken too
 * early.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Dialogs and overlays that all features share.</summary>
static class FrameworkShots
{
    [Shot("UI_Rule")]
    static void Rule(Playtest game) => game.Open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content"));

    [Shot("question")]
    static void Question(Playtest game)
    {
        UIDlgMgr.showMessage("ui_failTips_heroWillFull");
        UIDlgMgr.messageBoxWithIgnore(null, DlgTypeWithIgnore.danMu_diamondReal, "ui_tips_isQuitGame");
        game.Wait(0.6);
    }

    [Shot("question-cost")]
    static void PayWithGold(Playtest game)
    {
        // The price is always 60 more than the player owns, whatever the sample holds, so the
        // dialog has to ask about a shortfall of 60.
        UITools.TryCostByDiamondReal(static () => { }, DlgTypeWithIgnore.danMu_diamondReal, E_g_res_type.diamond, game.Model.diamond + 60);
        game.Wait(0.6);
    }

    [Shot("loading")]
    static void Loading(Playtest game)
    {
        // The coroutine runs as frames pass, so the wait must come before the dialogs are touched.
        // The bar and its text are then set by hand to the same 64 percent.
        game.World.Client.Coroutines.Start(UIDlgMgr.showLoading());
        game.Wait(0.6);
        var dialogs = UIDlgMgr.Inst!;
        dialogs.Progress.IsActive = true;
        dialogs.ProgressFill.Fill = 0.64f;
        dialogs.ProgressText.PlainText = "64" + StringUtil.ToSize("%", 14);
    }

    [Shot("waiting", IsInspected = false)]
    static void Waiting(Playtest game)
    {
        UIDlgMgr.showWaiting();
        game.Wait(1.3);
    }

    [Shot("log", IsInspected = false)]
    static void LogLines(Playtest game)
    {
        // The log file stays open until the method ends, which covers the wait as well as the
        // messages.
        using var file = new LogFile(game.World.Client, Path.Combine(game.World.Storage.Cache, "log.txt"));
        for (int i = 1; i < 30; i++) Log.Message($"Frame {i}: a legion of {i * 25} soldiers.");
        LogView.Show();
        game.Wait(0.6);
    }
}
