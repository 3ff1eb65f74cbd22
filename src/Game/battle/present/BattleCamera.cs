namespace Banners;

/// <summary>Looks at the field from the player's side: a point on the ground, the angle to it, and the distance.</summary>
public sealed class BattleCamera : Component
{
    public Camera cam { get; private set; } = null!;

    public void init(bool isEmBattle, bool isOff)
    {
        int side = isOff ? 1 : -1;
        Object.Position = new(0, 0, -75 * side);
        var axis = new SceneObject("Axis", Object) { LocalAngles = new(50, isOff ? 0 : 180, 0) };
        var offset = new SceneObject("Offset", axis) { LocalPosition = new(0, 0, isEmBattle ? -300 : -250) };
        cam = new SceneObject("Camera", offset).Add<Camera>();
        (cam.IsMain, cam.FieldOfView, cam.Near, cam.Far) = (true, 50, 10, 1500);
    }
}
