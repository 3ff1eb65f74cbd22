namespace Banners;

/// <summary>Character preview for a window, with the mount and weapons beside it.</summary>
public sealed class PlayerShowRenderTexture : ModelRenderTexture
{
    public SceneObject playerParent = null!, weaponParent = null!;

    public static PlayerShowRenderTexture inst => Get<PlayerShowRenderTexture>();

    public static void destroy() => Destroy<PlayerShowRenderTexture>();

    /// <summary>Shows a character who is in the town; null if he is not there.</summary>
    public DUModel? show(uint duId) => Room.inst.Live()?.getDuInfo(duId) is { } info ? show(info) : null;

    public DUModel show(cs_room_du_info duInfo)
    {
        var figure = prepareModel(duInfo);
        prepareRT(1485, 1080);
        return figure;
    }

    public DUModel prepareModel(cs_room_du_info duInfo)
    {
        var holder = new SceneObject("ForRendertexture" + duInfo.du_id, playerParent) { Forward = -Vector3.UnitZ };
        var figure = holder.Add<DUModel>();
        figure.createModel(duInfo, holder, DUModel.Type.ForRendertexture);
        resetLayer();
        return figure;
    }

    public void setMountParent(SceneObject mount, ushort mountId)
    {
        string name = GameMgr.inst.g_displayunit_mount_k[mountId].parent_name_inPlayerShow;
        if (FindMountParent(Object.Children[0], name, mountId) is { } parent) mount.SetParent(parent);
    }
}
