/*
 * Turns contact with Building-layer colliders into a camera offset on Room: entering starts
 * smoothing, staying updates the offset, and leaving clears it and smooths the way back.
 */
namespace Banners;

/// <summary>Moves the camera closer behind a house, so that it does not clip into it.</summary>
public sealed class CollisionTrigger : Component, ITriggerHandler
{
    const float z_max_ = 3;

    bool IsHouse(Collider other) => other.Object.Layer == World.Layers["Building"];

    void ITriggerHandler.OnTriggerEnter(Collider other)
    {
        if (IsHouse(other)) Room.inst.Live()?.smoothDampCamera();
    }

    void ITriggerHandler.OnTriggerStay(Collider other)
    {
        // Distance to the house's far z side: 12 against 10 gives 2, while 12 against 7 is cut to
        // 3.
        if (IsHouse(other)) Room.inst.Live()?.setMainCameraOffset_collide(Math.Clamp(other.Bounds.Max.Z - Object.Position.Z, 0, z_max_));
    }

    void ITriggerHandler.OnTriggerExit(Collider other)
    {
        if (!IsHouse(other) || Room.inst is not { } room) return;
        room.clearMainCameraOffset_collide();
        room.smoothDampCamera();
    }
}
