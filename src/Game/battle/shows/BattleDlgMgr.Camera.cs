/*
 * Passes script actions on to camera_ and adds the state they share: whether the view is darkened,
 * and which projectile the camera follows. The three following actions differ in the aim they hand
 * to follow, which runs it every frame until the projectile is gone. Moving, turning or following
 * anew first ends the follow in progress through tryStopCamLable. While CamerLable_ exists the
 * camera's focus is its child, and detachCamera has to release it.
 */
namespace Banners;

/// <summary>Cutscene camera actions. None of them blocks: the script waits for the duration itself.</summary>
public sealed partial class BattleDlgMgr
{
    /// <summary>Moves the camera rig along with a projectile.</summary>
    SceneObject? CamerLable_;

    /// <summary>
    /// It sets the camera every frame, so it has to be stopped before another move can take hold.
    /// </summary>
    Coroutine? routineCamFollowLable;
    bool isFadeIn_;

    [ShowAction(needsStage = true)]
    public void cam_setting(string? layer, string? change, string? x, string? y, string? z, float t) => camera_.cam_setting(layer, change, x, y, z, t);

    /// <summary>Darkens everything but soldiers and effects.</summary>
    [ShowAction(needsStage = true)]
    public void cam_fade_in(float alpha, float t)
    {
        camera_.fadeIn(alpha, t);
        // Fading in again while dark only passes on the new alpha, as the layers are set already.
        if (!isFadeIn_) crowds_.vfx.layer = crowds_.meshes.layer = World.Layers[BattleCamera.highlightLayerName];
        isFadeIn_ = true;
    }

    [ShowAction]
    public void cam_fade_out(float t)
    {
        // Without a fade in before it there is nothing to undo.
        if (!isFadeIn_) return;
        isFadeIn_ = false;
        camera_.fadeOut(t);
    }

    [ShowAction(needsStage = true)]
    public void cam_move_to(float x, float y, float dist, float dur) => look(new(x, y), dist, dur);

    void look(Vector2 at, float dist, float dur)
    {
        tryStopCamLable(dur);
        camera_.moveTo(at, dur, false, false);
        camera_.zoomTo(dist, dur, false, false);
    }

    [ShowAction]
    public void cam_shake(float mag, float dur) => camera_.shake(mag, dur);

    /// <summary>For code only: scripts have no action of this name.</summary>
    public void cam_set_fov(float f, float dur) => camera_.fieldOfViewTo(f, dur);

    /// <summary>
    /// Looks at the middle of the targets' bounding box, not at their average: x values of 0, 1 and
    /// 10 give 5. An empty list gives the origin, and a null one leaves the camera alone.
    /// </summary>
    [ShowAction(needsStage = true)]
    public void cam_move_to_targets_center(float dist, float dur)
    {
        if (targets_ is null) return;
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var target in targets_) (min, max) = (Vector2.Min(min, target.pos2D), Vector2.Max(max, target.pos2D));
        look(targets_.Count > 0 ? (min + max) / 2 : default, dist, dur);
    }

    /// <summary>
    /// An unknown legion changes nothing; a follow in progress goes on.
    /// </summary>
    [ShowAction(needsStage = true)]
    public void cam_move_to_legion(int bl, float dist, float dur)
    {
        if (findBattleLegion(bl) is { } legion) look(legion.pos2D, dist, dur);
    }

    /// <summary>
    /// A missing or unknown type turns the shortest way.
    /// </summary>
    [ShowAction(needsStage = true)]
    public void cam_set_axis(float x, float y, float z, float dur, string? type)
    {
        tryStopCamLable(dur);
        camera_.rotationTo(new(x, y, z), dur,
            type switch { "FullAngle" => RotateMode.Full, "AddWorld" => RotateMode.AddWorld, "AddLocal" => RotateMode.AddLocal, _ => RotateMode.Shortest },
            false);
    }

    [ShowAction]
    public void cam_shake_tween(float duration, float strength_x, float strength_y, float strength_z,
        int oscillations, float spread, bool snap, bool fadeOut) =>
        camera_.shake_tween(duration, new(strength_x, strength_y, strength_z), oscillations, spread, snap, fadeOut);

    /// <summary>Pans over the field to follow a projectile.</summary>
    [ShowAction(needsStage = true)]
    public void cam_follow_lable(string? label) => follow(label, effect => camera_.pos = effect.pos.onPlane());

    /// <summary>Attaches the camera to a projectile.</summary>
    [ShowAction(needsStage = true)]
    public void cam_follow_lable_new(string? label, float axis_yaw, float axis_pitch, float offset)
    {
        follow(label, effect =>
        {
            if (CamerLable_ == null) CamerLable_ = carry(effect.name);
            CamerLable_.Position = effect.pos;
            // A projectile without a direction leaves the carrier's heading as it was.
            if (!effect.dir.isZero()) CamerLable_.Forward = effect.dir;
            camera_.axis = new(axis_yaw, axis_pitch, 0);
            camera_.zoomTo(offset, 0, false, true);
        });

        SceneObject carry(string name)
        {
            var carrier = new SceneObject(name);
            camera_.focusT.SetParent(carrier);
            camera_.focusT.LocalRotation = camera_.cam.Object.LocalRotation = Quaternion.Identity;
            camera_.pos = default;
            return carrier;
        }
    }

    /// <summary>Turns the camera in place to track a projectile.</summary>
    [ShowAction(needsStage = true)]
    public void cam_look_at_lable(string? label) => follow(label, effect => camera_.cam.Object.LookAt(effect.pos));

    void follow(string? label, Action<MassiveRender.VFX> aim)
    {
        // This comes before the search, so even an unknown label ends the previous follow.
        tryStopCamLable(0);
        if (proj_.Find(p => p.label == label) is not { } flight) return;
        camera_.stop();
        routineCamFollowLable = Run(steps());

        IEnumerator<Wait> steps()
        {
            // updateProj clears vfx after the landing, which ends the loop.
            while (flight.vfx is { } effect)
            {
                aim(effect);
                yield return Wait.Frame;
            }
            detachCamera();
        }
    }

    /// <summary>Stops following or tracking; the camera levels out over the duration.</summary>
    void tryStopCamLable(float dur)
    {
        // A stopped routine doesn't reach its own detachCamera, so it is done here.
        detachCamera();
        Stop(routineCamFollowLable);
        if (dur > 0) default(Place).tweenTo(camera_.cam.Object, dur);
    }

    /// <summary>Detaches the rig, keeping its world position.</summary>
    void detachCamera()
    {
        if (CamerLable_ is not { IsDestroyed: false } carrier) return;
        // Freed first, so that the focus isn't under the carrier when that is destroyed.
        camera_.focusT.SetParent(null);
        carrier.Destroy();
        CamerLable_ = null;
    }
}
