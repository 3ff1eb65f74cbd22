/*
 * Projects a chapter's ground point onto the screen in each LateUpdate and puts the marker there;
 * a click opens the chapter. Initialize supplies the camera and point that LateUpdate needs, and
 * fills m_Guide only for reached chapters.
 */
namespace Banners;

/// <summary>A UI marker that stays anchored to its map position.</summary>
public sealed class WorldMap_Point : UiComponent
{
    public WorldMap_Point_Guide m_Guide = null!;

    Camera cam_ = null!;
    Vector3 worldPoint_;
    g_world_map info_ = null!;

    public void Initialize(g_world_map row, Camera camera)
    {
        info_ = row;
        cam_ = camera;
        worldPoint_ = new(row.spawn_pos_x, 0, row.spawn_pos_z);
        bool isReached = GameMgr.inst.playerState.curGuideState is not { } now || row.value0 <= now.stage;
        m_Guide.Object.IsActive = isReached;
        if (!isReached) return;
        m_Guide.init(row);
        m_Guide.m_Button.PassEventTarget = WorldMap.inst!.Object;
    }

    protected override void LateUpdate()
    {
        var at = cam_.WorldToViewport(worldPoint_);
        // The viewport centre is 0.5: X 0.75 in a parent 1000 wide gives 250.
        Rect.AnchoredPosition = new Vector2(at.X - 0.5f, at.Y - 0.5f) * Rect.Parent!.Size;
    }

    public void OnClick() => WorldMap.inst!.OpenWindows(info_);
}
