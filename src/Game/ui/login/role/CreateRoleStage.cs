namespace Banners;

/// <summary>A terrace above the hills, on which the player's figure stands.</summary>
public sealed class CreateRoleStage : Component
{
    protected override void Created()
    {
        Hours.Set(World, isNight: false);
        var stone = new MeshBuilder();
        stone.Paint("#B59C78").Frustum(5.2f, 5.2f, 5.4f, 5.4f, 0.16f);
        var floor = new SceneObject("Terrace", Object) { LocalPosition = new(0, -0.08f, 0) }.Add<MeshRenderer>();
        (floor.Mesh, floor.Material) = (stone.Build("terrace"), new("model"));
    }
}
