namespace Banners;

/// <summary>Where the camera was before shows took it, and its way back there.</summary>
public sealed partial class BattleDlgMgr
{
    /// <summary>A node of the camera's rig in its parent.</summary>
    readonly record struct Place(Vector3 position, Vector3 angles)
    {
        public static Place of(SceneObject node) => new(node.LocalPosition, node.LocalAngles);

        /// <summary>Ends when the turn does.</summary>
        public Tween bring(SceneObject node, float seconds)
        {
            node.MoveLocalTo(position, seconds);
            return node.RotateTo(angles, seconds);
        }
    }

    const float WideTime = 0.25f;

    (Place focus, Place axis, Place offset)? saveInfo_;
    Routine? waitExecAction_, recoverCam_;

    bool isPlayerLed { set => camera_.canDoubleClickOrder = camera_.playerCtrl = value; }

    /// <summary>A show that begins before the camera is back keeps the older place.</summary>
    void saveCameraInfo()
    {
        camera_.stop();
        tryStopCamLable(0);
        saveInfo_ ??= (Place.of(camera_.focusT), Place.of(camera_.axisT), Place.of(camera_.offsetT));
    }

    IEnumerator<Wait> waitExecAction()
    {
        yield return Wait.Game(end_wait);
        camera_.stopAllTweens();
        tryStopCamLable(0);
        recoverCam_ = Run(recoverCam(end_cam_recover_time));
    }

    IEnumerator<Wait> recoverCam(float seconds)
    {
        if (saveInfo_ is not var (focus, axis, offset)) yield break;
        focus.bring(camera_.focusT, seconds);
        axis.bring(camera_.axisT, seconds);
        default(Place).bring(camera_.cam.Object, seconds);
        yield return Wait.For(offset.bring(camera_.offsetT, seconds));
        (saveInfo_, targets_) = (null, null);
        isPlayerLed = true;
    }

    /// <summary>The whole field, while the player chooses whom a skill shall meet. It goes on in a battle that stands still.</summary>
    public void strategyView()
    {
        saveCameraInfo();
        camera_.stopAllTweens();
        Stop(waitExecAction_);
        Stop(recoverCam_);
        camera_.moveTo(default, WideTime, false, true);
        camera_.zoomTo(1.5f * camera_.DistMax, WideTime, false, true);
        camera_.rotationTo(new(45, 0, 0), WideTime, Spin.Shortest, true);
        default(Place).bring(camera_.cam.Object, WideTime);
    }

    public void normalView()
    {
        if (saveInfo_ is null) return;
        tryStopCamLable(0);
        isPlayerLed = true;
        recoverCam_ = Run(recoverCam(end_cam_recover_time));
    }
}
