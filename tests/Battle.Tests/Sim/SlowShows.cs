/*
 * Replaces only the dialog part of a silent display, so that a test can choose how long cutscenes
 * last. Invoke hands out the Dialogs object and counts one of its frames for each render call, and
 * all else goes to NoBattleDisplay. With 3 frames a show ends in the third render after its start.
 */
using System.Reflection;

namespace Banners.Tests;

/// <summary>A display whose cutscenes last a number of rendered frames, as in the game; with 0 they end inside the call that starts them.</summary>
public class SlowShows : DispatchProxy
{
    readonly NoBattleDisplay silent_ = new();
    readonly Dialogs dialogs_ = new();

    public static IBattleDisplay Create(int frames)
    {
        var display = Create<IBattleDisplay, SlowShows>();
        ((SlowShows)display).dialogs_.Frames = frames;
        return display;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? args)
    {
        if (method!.Name == "get_dialog") return dialogs_;
        if (method.Name == nameof(IBattleDisplay.render)) dialogs_.Step();
        return method.Invoke(silent_, args);
    }

    sealed class Dialogs : IBattleDlgMgr
    {
        public int Frames;
        int left_;
        Action? end_;

        public bool isExec { get; private set; }
        public void createDialog(string? name, string? endWait, string? endCamRecoverTime) { }
        public void addDialogAction(string? name, string? action, string?[] param) { }
        public void dlg_exec_action(string? action, string?[] param) { }
        public void setParameters(BattleLegion caster, List<BattleLegion> targets) { }
        public void setActiveSkillEndFunc(Action callback) => end_ = callback;

        public void startDialog(string? name)
        {
            if (isExec) return;
            isExec = true;
            left_ = Frames;
            if (left_ == 0) End();
        }

        public void Step()
        {
            if (isExec && --left_ <= 0) End();
        }

        void End()
        {
            isExec = false;
            // The callback is taken out and isExec cleared before the call, so that it can
            // register the next callback and start another show without either being lost.
            var end = end_;
            end_ = null;
            end?.Invoke();
        }
    }
}
