/*
 * Animates the nested nodes of the camera rig: the focus moves over the ground, the axis turns,
 * the offset sets the distance, and the camera itself shakes or changes its lens. The plain
 * methods pass the underscored coroutines to Run, so both forms share one implementation. moveTo_
 * and zoomTo_ also keep their tweens, through which the player's control and the following of the
 * armies know to hold back. cam_setting bypasses the coroutines and tweens a node directly.
 */
using System.Globalization;

namespace Banners;

/// <summary>
/// Camera moves for cutscenes, tutorials and buttons. Each first completes the tween running on its node. Methods with an underscore return the coroutine to
/// wait on. Unscaled moves continue while the battle is paused.
/// </summary>
public sealed partial class BattleCamera
{
    Tween? move_, zoom_;

    /// <summary>
    /// Reports only the tween kept by moveTo_, and isZoomming only that of zoomTo_; rotations, lens
    /// changes and cam_setting moves show in neither.
    /// </summary>
    public bool isMoving => move_ is { IsDone: false };
    public bool isZoomming => zoom_ is { IsDone: false };

    public void moveTo(Vector2 pos, float dur, bool restrain, bool unscaled) => Run(moveTo_(pos, dur, restrain, unscaled));
    public void zoomTo(float dist, float dur, bool restrain, bool unscaled) => Run(zoomTo_(dist, dur, restrain, unscaled));
    public void rotationTo(Vector3 axis, float dur, RotateMode rm, bool unscaled) => Run(rotationTo_(axis, dur, rm, unscaled));
    public void fieldOfViewTo(float fov, float dur) => Run(fieldOfViewTo_(fov, dur));

    /// <summary>
    /// As an iterator, this does nothing until the returned coroutine is advanced, so calling it
    /// without running or waiting on the result moves nothing.
    /// </summary>
    public IEnumerator<Wait> moveTo_(Vector2 pos, float dur, bool restrain, bool unscaled)
    {
        focus_.FinishTweens();
        yield return Wait.For(move_ = focus_.MoveTo((restrain ? clamped(pos) : pos).onGround(), dur).RealTime(unscaled));
    }

    public IEnumerator<Wait> zoomTo_(float dist, float dur, bool restrain, bool unscaled)
    {
        offset_.FinishTweens();
        float end = restrain ? Math.Clamp(dist, DistMin, DistMax) : dist;
        // The camera sits behind the focus on the offset's local Z axis, so a distance of 200
        // becomes a Z of -200.
        yield return Wait.For(zoom_ = offset_.MoveLocalTo(Only.Z(-end), dur).RealTime(unscaled));
    }

    public IEnumerator<Wait> rotationTo_(Vector3 axis, float dur, RotateMode rm, bool unscaled)
    {
        axis_.FinishTweens();
        yield return Wait.For(axis_.RotateTo(axis, dur, rm).RealTime(unscaled));
    }

    public IEnumerator<Wait> fieldOfViewTo_(float fov, float dur)
    {
        camera_.FinishTweens();
        yield return Wait.For(widen(fov, dur).RealTime());
    }

    /// <summary>Cutscenes give their distances for the usual lens.</summary>
    public void useUsualLens(float dur) => fieldOfViewTo(sceneFieldOfView, dur);

    /// <summary>
    /// This tween is made on the camera component, not on its scene object, so camera_.FinishTweens
    /// is what completes it.
    /// </summary>
    Tween widen(float fov, double dur) => World.Tweens.Make(camera_, _ => fieldOfView, (_, v) => fieldOfView = v, fov, dur);

    /// <summary>Completes all camera moves immediately.</summary>
    public void stop()
    {
        axis_.FinishTweens();
        offset_.FinishTweens();
        focus_.FinishTweens();
        camera_.FinishTweens();
    }

    public void stopAllTweens()
    {
        stop();
        // Shakes and cam_setting moves of "Camera" are started on the scene object, for which stop
        // makes no call.
        camera_.Object.FinishTweens();
    }

    public void shake(float mag, float dur) => camera_.Object.Shake(new(mag, mag, 0), dur);

    public void shake_tween(float duration, Vector3 strength, int oscillations, float spread, bool snap, bool fadeOut) =>
        camera_.Object.Shake(strength, duration, oscillations, spread, snap, fadeOut);

    /// <summary>A move as scripts write it: a part of the rig, what changes, and three numbers, "null" for those that stay.</summary>
    public void cam_setting(string? layer, string? change, string? x, string? y, string? z, float t)
    {
        SceneObject? target = layer switch { "BattleCamera" => focus_, "Axis" => axis_, "Offset" => offset_, "Camera" => camera_.Object, _ => null };
        if (target == null)
        {
            BattleDebug.error("dlg api cam_setting, layer not find:" + layer);
            return;
        }
        // Must come before read: a coordinate that stays then keeps the end value of the previous
        // move, not one from halfway.
        target.FinishTweens();
        // Values are raw local coordinates without clamping, so a script puts "Offset" at distance
        // 200 with a z of "-200", unlike zoomTo.
        if (change == "Position") target.MoveLocalTo(read(target.LocalPosition), t);
        else if (change == "Rotation") target.RotateTo(read(target.LocalAngles), t);
        else BattleDebug.error("dlg api cam_setting, change not find:" + change);

        Vector3 read(Vector3 now) => new(one(x, now.X), one(y, now.Y), one(z, now.Z));
        // Text that is null, unreadable or not finite, such as "NaN", keeps the present value:
        // "null", "12", "null" changes only Y. The invariant culture reads "1.5" alike under any
        // system language.
        static float one(string? text, float now) => float.TryParse(text, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value) ? value : now;
    }
}
