namespace Banners;

/// <summary>Stops the map from being dragged while the player touches UI over it, such as the chapter list.</summary>
public sealed class WorldMap_CamerPlayerCtrl : Component, IPointerDown
{
    public List<SceneObject> m_Rects = [];

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        if (!m_Rects.Exists(r => r.IsActiveInHierarchy && r.Rect!.Contains(e.Position))) return;
        StopAllCoroutines();
        Run(WaitForRelease(WorldMap.inst!.worldCamera));
    }

    IEnumerator<Wait> WaitForRelease(WorldMap_Camera camera)
    {
        using var touch = camera.control.Borrow(false);
        while (World.Input.IsHeld()) yield return Wait.Frame;
    }
}
