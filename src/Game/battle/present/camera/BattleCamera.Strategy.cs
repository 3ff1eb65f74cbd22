/*
 * Flies the camera to a fixed wide view and back. strategyView keeps the place it leaves in
 * before_, and normalView uses that up, so a return with nothing saved changes nothing. Both go
 * through lookAt.
 */
namespace Banners;

/// <summary>The wide view in which the player chooses, and the way back to where he was.</summary>
public sealed partial class BattleCamera
{
    readonly record struct Place(Vector2 pos, float dist, Vector3 axis);

    const float WideTime = 0.25f;

    Place? before_;

    public void strategyView()
    {
        stopAllTweens();
        // Set only when empty, so a repeated call can't overwrite the saved place with the wide
        // view.
        before_ ??= new(pos, dist, axis);
        canDoubleClickOrder = false;
        lookAt(new(default, 1.5f * DistMax, new(45, 0, 0)));
    }

    public void normalView()
    {
        if (before_ is not { } place) return;
        before_ = null;
        canDoubleClickOrder = playerCtrl = true;
        lookAt(place);
    }

    void lookAt(Place place)
    {
        moveTo(place.pos, WideTime, false, true);
        zoomTo(place.dist, WideTime, false, true);
        rotationTo(place.axis, WideTime, Spin.Shortest, true);
        camera_.Object.MoveLocalTo(default, WideTime).RealTime();
        camera_.Object.RotateTo(default, WideTime).RealTime();
    }
}
