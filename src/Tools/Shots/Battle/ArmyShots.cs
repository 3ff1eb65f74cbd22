/*
 * Pictures the mass armies in two ways, both without a running Playtest. ArmyShot builds a scene
 * from a map and a seed, has the subclass aim the camera, and lets Step run it to a given frame
 * before disposing of it. ProfessionsShot sets up its own world, ground, camera and figures in
 * Build, and has them drawn from the world's late update.
 */
using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Armies on one of the maps, at a moment of their battle.</summary>
abstract class ArmyShot(string name, string map, int frames, int seed = 3) : IShot
{
    ArmyScene? scene_;

    public string Name => name;

    protected virtual void aim(ArmyScene scene) { }

    public void Build(SceneObject root, bool isEnglish)
    {
        // The seed is 3 unless a subclass passes its own, as MarchShot does with 8. A changed seed
        // or frame count can call for a new camera position in aim.
        scene_ = new ArmyScene(root.World, map, seed);
        aim(scene_);
    }

    public bool Step(World world, int frame)
    {
        // A shot of 150 frames goes on through frame 149 and is closed at 150, so the picture
        // shows the battle at that point.
        if (frame < frames) return true;
        scene_!.Dispose();
        return false;
    }
}

sealed class MarchShot() : ArmyShot("armies", "plain", 150, 8)
{
    protected override void aim(ArmyScene scene) => scene.look(new(0, -22), 112, 23);
}

sealed class FordShot() : ArmyShot("armies-river", "river", 270)
{
    protected override void aim(ArmyScene scene) => scene.look(new(0, 12), 96, 22);
}

sealed class SiegeShot() : ArmyShot("armies-fortress", "fortress", 330)
{
    protected override void aim(ArmyScene scene) => scene.look(new(-8, 16), 52, 17);
}

/// <summary>A man of each profession with his hero behind him: they must be told apart at a glance.</summary>
sealed class ProfessionsShot : IShot
{
    public string Name => "professions";

    public void Build(SceneObject root, bool isEnglish)
    {
        var world = root.World;
        var game = new BattleWorld(world.Client);
        BattleGround.build("plain");
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.IsMain = true;
        camera.FieldOfView = 32;
        camera.Object.Position = new(0, 17, -62);
        // The direction is worked out from the camera's position, so the position must be set
        // first.
        camera.Object.Rotation = Angles.Looking(new Vector3(0, 5.5f, 0) - camera.Object.Position);
        var meshes = new MassiveRender.MeshInstanceRendererMgr { test_spriteDist = 500 };
        foreach (var (i, profession) in game.g_profession_k.Values.Index())
        {
            // Six to a row, centred on x = 0: column 0 stands at -23.75 and column 5 at 23.75. The
            // first six are in the back row, the rest in front. A thirteenth would stand on the
            // seventh's spot.
            var at = new Vector3((i % 6 - 2.5f) * 9.5f, 0, i < 6 ? 10 : -8);
            stand(meshes.createSpriteModel(profession.soldier_model + "_Male", at + new Vector3(2.2f, 0, -3), new(0.35f, -1)), i);
            // The hero is the first normal, non-NPC one of the profession; First throws if the
            // table has none.
            stand(meshes.createModel(game.g_hero_k.Values.First(h => h.prof == profession.id && h.isNPC == 0 && h.type == (byte)E_g_hero_type.normal).model,
                at - new Vector3(1.6f, 0, 0), new(0.35f, -1)), i);
        }
        // The figures are drawn by this call alone, so it has to run every frame.
        world.On(Phase.LateUpdate, () => meshes.render(world.Clock.Delta));

        static void stand(MassiveRender.MeshInstance figure, int i)
        {
            figure.colorId = i % 2;
            figure.playAnim("idle", true, true);
        }
    }
}
