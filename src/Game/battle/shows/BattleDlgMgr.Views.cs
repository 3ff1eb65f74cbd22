namespace Banners;

/// <summary>Saving the camera pose before a cutscene and restoring it afterwards.</summary>
public sealed partial class BattleDlgMgr
{
    /// <summary>Local position and rotation of a camera rig node.</summary>
    readonly record struct Place(Vector3 position, Vector3 angles)
    {
        public static Place of(SceneObject node) => new(node.LocalPosition, node.LocalAngles);

        /// <summary>Replaces the node's other moves, which may run on real time and so last longer. The returned tween ends with the rotation.</summary>
        public Tween tweenTo(SceneObject node, float seconds)
        {
            node.StopTweens();
            node.MoveLocalTo(position, seconds);
            return node.RotateTo(angles, seconds);
        }
    }

    const float WideTime = 0.25f, WidePitch = 45;

    (Place focus, Place axis, Place offset, float fieldOfView, bool isFollowing)? saveInfo_;
    Coroutine? waitExecAction_, recoverCam_;

    /// <summary>The player doesn't control the camera from a cutscene's first camera action on, nor while it returns to his view.</summary>
    IDisposable? control_;

    void takeCamera()
    {
        control_?.Dispose();
        control_ = Borrow(camera_.control, false);
    }

    /// <summary>If a cutscene starts before the camera has returned, the earlier saved pose is kept.</summary>
    void saveCameraInfo()
    {
        camera_.stop();
        tryStopCamLable(0);
        saveInfo_ ??= (Place.of(camera_.focusT), Place.of(camera_.axisT), Place.of(camera_.offsetT), camera_.fieldOfView, camera_.isFollowing);
        turnBack(saveInfo_.Value.focus.angles);
    }

    /// <summary>After following a projectile, the rig still points where that flew. The tween is not its own: any move of the rig would end it.</summary>
    void turnBack(Vector3 angles)
    {
        var (from, to) = (camera_.focusT.LocalRotation, Angles.ToRotation(angles));
        if (Math.Abs(Quaternion.Dot(from, to)) > 0.99999f) return;
        World.Tweens.Make(this, _ => 0f, (_, turned) => camera_.focusT.LocalRotation = Quaternion.Slerp(from, to, turned), 1f, WideTime).RealTime();
    }

    IEnumerator<Wait> waitExecAction()
    {
        yield return Wait.Game(end_wait);
        camera_.stopAllTweens();
        tryStopCamLable(0);
        recoverCam_ = Run(recoverCam(end_cam_recover_time));
    }

    /// <summary>Replaces a fade that is still running, which could end later.</summary>
    void fadePlates(float alpha, double seconds)
    {
        if (plates.Live() is not { } group) return;
        group.StopTweens();
        group.FadeTo(alpha, seconds);
    }

    /// <summary>The nameplates return with the camera: those of legions off screen would pile up at its edge.</summary>
    IEnumerator<Wait> recoverCam(float seconds)
    {
        if (saveInfo_ is not var (focus, axis, offset, fieldOfView, isFollowing)) yield break;
        // A turn of the wheel would lead the camera somewhere else.
        takeCamera();
        camera_.isFollowing = isFollowing;
        fadePlates(1, seconds);
        focus.tweenTo(camera_.focusT, seconds);
        axis.tweenTo(camera_.axisT, seconds);
        default(Place).tweenTo(camera_.cam.Object, seconds);
        camera_.fieldOfViewTo(fieldOfView, seconds);
        yield return Wait.For(offset.tweenTo(camera_.offsetT, seconds));
        saveInfo_ = null;
        targets_ = null;
        control_?.Dispose();
    }

    /// <summary>Overview of both armies, wherever they are, for skill targeting. Animates while the battle is paused.</summary>
    public void strategyView()
    {
        saveCameraInfo();
        camera_.stopAllTweens();
        // A cutscene may have ended just now, and the player looks round for his next target.
        control_?.Dispose();
        Stop(waitExecAction_);
        Stop(recoverCam_);
        camera_.moveTo(camera_.middleOfArmies(WidePitch), WideTime, false, true);
        camera_.zoomTo(camera_.overviewZoom, WideTime, false, true);
        camera_.rotationTo(new(WidePitch, 0, 0), WideTime, RotateMode.Shortest, true);
        camera_.useUsualLens(WideTime);
        default(Place).tweenTo(camera_.cam.Object, WideTime);
        fadePlates(1, WideTime);
    }

    public void normalView()
    {
        if (saveInfo_ is null) return;
        tryStopCamLable(0);
        Stop(waitExecAction_);
        Stop(recoverCam_);
        recoverCam_ = Run(recoverCam(end_cam_recover_time));
    }
}
