namespace Banners;

/// <summary>Moves the camera closer behind a house, so that it does not clip into it.</summary>
public sealed class CollisionTrigger : Component, ITriggered
{
    const float z_max_ = 3;

    bool IsHouse(Collider other) => other.Object.Layer == World.Layers["Building"];

    void ITriggered.Entered(Collider other)
    {
        if (IsHouse(other)) Room.inst.Live()?.smoothDampCamera();
    }

    void ITriggered.Stays(Collider other)
    {
        if (IsHouse(other)) Room.inst.Live()?.setMainCameraOffset_collide(Math.Clamp(other.Bounds.Max.Z - Object.Position.Z, 0, z_max_));
    }

    void ITriggered.Left(Collider other)
    {
        if (!IsHouse(other) || Room.inst is not { } room) return;
        room.clearMainCameraOffset_collide();
        room.smoothDampCamera();
    }
}
