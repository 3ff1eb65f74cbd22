/*
 * Films an army scene on a named map up to a chosen frame. Build creates the scene and lets the
 * subclass place the camera through aim; Step then keeps the shot going until that frame and
 * disposes of the scene.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Armies on one of the maps, at a moment of their battle.</summary>
abstract class ArmyShot(string name, string map, int frames) : IShot
{
    ArmyScene? scene_;

    public string Name => name;

    protected virtual void aim(ArmyScene scene) { }

    public void Build(SceneObject root, bool isEnglish)
    {
        scene_ = new ArmyScene(root.World, map);
        aim(scene_);
    }

    public bool Step(World world, int frame)
    {
        // With 90 frames, calls for 0 to 89 return true; the call for 90 disposes of the scene and
        // ends the shot. Build must have run before.
        if (frame < frames) return true;
        scene_!.Dispose();
        return false;
    }
}

sealed class MarchShot() : ArmyShot("armies", "plain", 90)
{
    protected override void aim(ArmyScene scene) => scene.look(new(0, -8), 118, 22);
}

sealed class FordShot() : ArmyShot("armies-river", "river", 270)
{
    protected override void aim(ArmyScene scene) => scene.look(new(0, 12), 96, 22);
}

sealed class SiegeShot() : ArmyShot("armies-fortress", "fortress", 330)
{
    protected override void aim(ArmyScene scene) => scene.look(new(-8, 16), 52, 17);
}
