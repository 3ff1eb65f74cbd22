/*
 * Registers the script functions that concern the whole battle: effects, sounds, camera, events,
 * timers, texts, random numbers, some maths, dialogs and guides. seRegAPIS calls regSystem and
 * then regDialogs. Visual and audio calls are passed to display with their numbers converted to
 * float, while timers, events and random numbers stay in fixed point and use the battle's own
 * timer, trigger and rnPool. A dialog is built by name: it is created, given its actions, then
 * started.
 */
using System.Numerics;
using Banners.FPLua;

namespace Banners;

/// <summary>Script functions for the battle as a whole: effects, sounds, events, timers, random numbers, cutscenes.</summary>
public sealed partial class BattleField
{
    /// <summary>
    /// The number of text parameters read for a dialog action, however many the script gave.
    /// </summary>
    const int DialogParams = 11;

    void regSystem()
    {
        seRegAPI("sys_getLang", L => ret(L, (int)Localization.lang));
        seRegAPI("sys_ultraBattleEnd", _ => { isUltraBattleEnd = true; return 0; });
        seRegAPI("sys_loadVFX", L => { display.effects.load(get_text(L, 1)); return 0; });
        seRegAPI("sys_load2DEffect", L => { display.effects.load2D(get_text(L, 1)); return 0; });
        seRegAPI("sys_play2DEffect", L =>
        {
            // A legion that is missing or has no HUD layer gets no effect, and nothing is logged.
            if (get_legion(L, 3) is { hudLayer: not null } bl) display.effects.create2D(get_text(L, 1), get_float(L, 2), bl);
            return 0;
        });
        seRegAPI("sys_loadAudio", L => { display.audio.load3D(get_text(L, 1)); return 0; });
        seRegAPI("sys_loadAudio2D", L => { display.audio.load2D(get_text(L, 1)); return 0; });
        seRegAPI("sys_playAudio2D", L => { display.audio.play2D(get_text(L, 1)); return 0; });
        seRegAPI("sys_log", L => { BattleDebug.log("script log:" + L.ToString(1)); return 0; });
        seRegAPI("sys_cameraShakeTween", L =>
        {
            var strength = new Vector3(get_float(L, 2), get_float(L, 3), get_float(L, 4));
            display.shakeTween(get_float(L, 1), strength, L.ToInteger(5), get_float(L, 6), L.ToBoolean(7), L.ToBoolean(8));
            return 0;
        });
        seRegAPI("sys_cameraShake", L => { display.shake(get_float(L, 1), get_float(L, 2)); return 0; });
        // The listener is added under an event type and a name; sys_removeEventListener passes the
        // same pair to remove it.
        seRegAPI("sys_addEventListener", L => { eventTrigger_.addListener((EventType)L.ToInteger(1), L.ToString(2), get_func(L, 3)); return 0; });
        seRegAPI("sys_removeEventListener", L => { eventTrigger_.removeListener((EventType)L.ToInteger(1), L.ToString(2)); return 0; });
        seRegAPI("sys_startTimer", L => { timer.start(L.ToString(1), L.ToNumber(2), L.ToInteger(3), get_func(L, 4)); return 0; });
        seRegAPI("sys_cancelTimer", L => { timer.cancel(L.ToString(1)); return 0; });
        seRegAPI("sys_createText", L =>
        {
            int index = L.ToInteger(1);
            // An index above 99, a destroyed legion or one that does not display text is skipped
            // without a log entry.
            if (index <= 99 && get_legion(L, 2) is { isDisplayText: true, isDestroyed: false } bl) display.hud.CreateText(index, bl);
            return 0;
        });
        seRegAPI("sys_beginCache", _ => { beginCache(); return 0; });
        seRegAPI("sys_endCache", _ => { endCache(); return 0; });

        // Each point is given as three numbers whose third becomes Y, the vertical axis here, and
        // whose second becomes Z. The direction runs from the second point to the first.
        seRegAPI("math_getAxisPosToPos",
            L => retAxis(L, new Vector3(get_float(L, 1), get_float(L, 3), get_float(L, 2)) - new Vector3(get_float(L, 4), get_float(L, 6), get_float(L, 5))));
        seRegAPI("math_rand", L => ret(L, rnPool.rand));
        // The conversion of the arguments picks the overload: fixed-point numbers here, integers
        // in math_range_int.
        seRegAPI("math_range", L => ret(L, rnPool.range(L.ToNumber(1), L.ToNumber(2))));
        seRegAPI("math_range_int", L => ret(L, rnPool.range(L.ToInteger(1), L.ToInteger(2))));
        seRegAPI("math_sqrt", math_sqrt);
    }

    void regDialogs()
    {
        seRegAPI("dlg_playCG", L =>
        {
            // Plays a cutscene as a dialog with a single action. The dialog must exist before the
            // action is added, and hold the action before it starts.
            display.dialog.createDialog("CG", "", "");
            display.dialog.addDialogAction("CG", "play_CG", [L.ToString(1)]);
            display.dialog.startDialog("CG");
            return 0;
        });
        seRegAPI("dlg_create", L => { display.dialog.createDialog(L.ToString(1), L.ToString(2), L.ToString(3)); return 0; });
        seRegAPI("dlg_addAction", L => { display.dialog.addDialogAction(L.ToString(1), L.ToString(2), dialogParams(L, 3)); return 0; });
        seRegAPI("dlg_start", L => { display.dialog.startDialog(L.ToString(1)); return 0; });
        seRegAPI("dlg_exec_action", L => { display.dialog.dlg_exec_action(L.ToString(1), dialogParams(L, 2)); return 0; });
        seRegAPI("guide_start", L => { display.startGuide(L.ToInteger(1)); return 0; });
    }

    static string?[] dialogParams(IScriptState L, int first)
    {
        // With first = 3 this reads arguments 3 to 13, with first = 2 arguments 2 to 12. An entry
        // is null where ToString gives no text.
        var param = new string?[DialogParams];
        for (int i = 0; i < DialogParams; i++) param[i] = L.ToString(first + i);
        return param;
    }

    /// <summary>The Euler angles, 0 to 360, that turn the forward axis onto a direction. For effects only: this is floating-point maths.</summary>
    static int retAxis(IScriptState L, Vector3 v)
    {
        // A zero vector has no direction, and dividing by its length below would give NaN.
        if (v == Vector3.Zero) return ret(L, 0, 0, 0);
        // Negative angles are moved up by a full turn, so -90 degrees becomes 270.
        static FP.Number degrees(double radians) => FP.Number.fromFloat((float)(double.RadiansToDegrees(radians) + (radians < 0 ? 360 : 0)));
        // The results are pitch, yaw and a roll of 0. Direction (1, 0, 0) gives 0, 90, 0; straight
        // up, (0, 1, 0), gives 270, 0, 0, as a positive pitch tilts forward downwards.
        return ret(L, degrees(Math.Asin(-v.Y / v.Length())), degrees(Math.Atan2(v.X, v.Z)), 0);
    }

    /// <summary>
    /// An ArithmeticException from the square root is turned into a script error that carries its
    /// message, so it does not leave this function as a .NET exception.
    /// </summary>
    static int math_sqrt(IScriptState L)
    {
        try
        {
            return ret(L, FP.Math.sqrt(L.ToNumber(1)));
        }
        catch (ArithmeticException e)
        {
            return L.L_Error("math_sqrt: {0}", e.Message);
        }
    }
}
