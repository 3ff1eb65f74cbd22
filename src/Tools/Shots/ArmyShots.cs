using Banners.Engine;

namespace Banners.Tools;

/// <summary>Armies at three moments of a battle.</summary>
class ArmyShot : IShot
{
    ArmyScene? scene_;

    public virtual string Name => "armies";
    protected virtual int frames => 60;
    protected virtual void aim(ArmyScene scene) { }

    public void Build(SceneObject root, bool isEnglish)
    {
        scene_ = new ArmyScene(root.World);
        aim(scene_);
    }

    public bool Step(World world, int frame)
    {
        if (frame < frames) return true;
        scene_!.Dispose();
        return false;
    }
}
