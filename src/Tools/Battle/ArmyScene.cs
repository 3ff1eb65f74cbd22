using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>A battle of fifteen legions against fifteen on a field, without the HUD.</summary>
sealed class ArmyScene : IDisposable
{
    readonly BattleWorld game_;

    public CrowdDisplay display { get; } = new();
    public BattleField battle { get; }
    public Camera camera { get; }

    public ArmyScene(World world, string map = "plain", int seed = 3)
    {
        game_ = new BattleWorld(world.Client);
        world.Assets.Register(new MassiveRender.EffectKind(world.Assets));
        camera = new SceneObject("Camera").Add<Camera>();
        camera.IsMain = true;
        look(new(0, -10), 140, 25.2f);
        BattleGround.build(map);
        var random = new Random(seed);
        battle = new BattleField(game_, game_.Script, display);
        battle.Initialize(game_.Battle(game_.Army(BattleSetup.Boxes, 30, random), game_.Army(BattleSetup.Boxes, 30, random), random).bf_info);
        world.On(Phase.LateUpdate, battle.update);
    }

    /// <summary>Aims the camera at a point of the field, from a distance and with a pitch in degrees.</summary>
    public void look(Vector2 at, float distance, float down)
    {
        camera.FieldOfView = 50;
        camera.Object.Rotation = Angles.ToRotation(new(down, 0, 0));
        camera.Object.Position = new Vector3(at.X, 0, at.Y) - camera.Forward * distance;
    }

    public void Dispose()
    {
        battle.destroy();
        game_.Dispose();
    }
}
