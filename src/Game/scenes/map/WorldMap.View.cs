/*
 * Covers the map with a textured cloud sheet and moves the camera to chapters. InitCloudMask sets
 * up the sheet, then either applies a single mask or starts a loop that compares the player's
 * guide state with the last one seen and swaps the mask on a change. playerTeleportToPoint waits,
 * hands the travel to worldCamera and reports the arrival; moveToCamera jumps at once.
 */
namespace Banners;

/// <summary>Cloud cover (fog of war) and automatic camera moves.</summary>
public sealed partial class WorldMap
{
    const string MaskPath = "UI/WorldMap/WorldMap_MapMask_";

    /// <summary>The map's side length in world units.</summary>
    public const float LandSize = 24;

    Coroutine? glide_;
    GuideState? curGuideState_;
    string maskName_ = "";

    void InitCloudMask()
    {
        m_Mr.Mesh = WorldMap_Ground.Sheet(LandSize);
        m_Mr.Material = new("clouds") { Blend = BlendMode.Alpha, Texture = World.Assets.Get<Texture>("UI/WorldMap/clouds") };
        // Without a current guide state there is nothing to poll, so the mask of the highest stage
        // is set once.
        if (ps_.curGuideState is null) SetMask(GameMgr.inst.g_guide_stage_k.Values.MaxBy(s => s.stage)?.current_mask_name ?? "");
        else Run(Follow());

        IEnumerator<Wait> Follow()
        {
            while (true)
            {
                if (curGuideState_ != ps_.curGuideState)
                {
                    curGuideState_ = ps_.curGuideState;
                    ChangeCloudMask();
                }
                yield return Wait.Game(1);
            }
        }
    }

    void ChangeCloudMask()
    {
        if (ps_.curGuideState is { } now) SetMask(now.stageStat.current_mask_name);
    }

    void SetMask(string name)
    {
        if (name == "" || name == maskName_) return;
        maskName_ = name;
        m_Mr.Material!.Textures["_Mask"] = World.Assets.Get<Texture>(MaskPath + name);
    }

    /// <summary>Moves to a new destination; earlier moves are cancelled without their callbacks.</summary>
    public void playerTeleportToPoint(float x, float z, Action? arrived, float waitDur, float dur)
    {
        Stop(glide_);
        // The camera runs its own coroutine and tween; stopping only glide_ would let an earlier
        // move run on through waitDur.
        worldCamera.StopGlide();
        glide_ = Run(Glide());

        IEnumerator<Wait> Glide()
        {
            if (waitDur > 0) yield return Wait.Game(waitDur);
            yield return worldCamera.moveTo(new(x, z), dur, true);
            arrived?.Invoke();
        }
    }

    void moveToCamera(g_world_map row) => worldCamera.moveTo(new(row.spawn_pos_x, row.spawn_pos_z), 0, true);
}
