/*
 * Shows one mount at a time on an off-screen stage. showMount looks up the row, hides the other
 * cached mounts, loads the wanted one if it is new and plays its idle clip, then makes sure the
 * camera has a texture.
 */
namespace Banners;

/// <summary>Mount preview for a window; caches the last few models for fast browsing.</summary>
public sealed class MountModelRenderTexture : ModelRenderTexture
{
    const int CacheCountMax_ = 8;

    /// <summary>By the names of their models, oldest first.</summary>
    readonly OrderedDictionary<string, SceneObject> mounts_ = [];

    public SceneObject? currentMountTransform { get; private set; }

    public static MountModelRenderTexture inst => Get<MountModelRenderTexture>();

    public static void destroy() => Destroy<MountModelRenderTexture>();

    public void showMount(ushort mountId)
    {
        prepareMountModel(mountId);
        prepareRT(1080, 1080);
    }

    void prepareMountModel(ushort mountId)
    {
        if (GameMgr.inst.g_displayunit_mount_k.GetValueOrDefault(mountId) is not { } row)
        {
            Log.Error($"There is no mount {mountId}.");
            return;
        }
        foreach (var (name, mount) in mounts_) mount.IsActive = name == row.prefab_name;
        if (!mounts_.TryGetValue(row.prefab_name, out var shown))
        {
            if (DUModel.Load(World, row.prefab_name) is not { } model) return;
            // If the row's parent is not found, the mount goes directly under the stage.
            shown = mounts_[row.prefab_name] = model.Create(FindMountParent(Object, row.parent_name_inMountShow, mountId).Live() ?? Object);
            // The stage set its layer before this mount existed, and the camera draws that layer
            // only.
            shown.SetLayerRecursively(World.Layers[layerName]);
        }
        shown.LocalRotation = Quaternion.Identity;
        shown.Get<ClipPlayer>()!.Play("idle", isLooped: true);
        currentMountTransform = shown;
        // Only a newly added mount can exceed the limit, and it stands last, so the one removed is
        // never the one on show. Showing a cached mount again does not move it back.
        if (mounts_.Count <= CacheCountMax_) return;
        mounts_.GetAt(0).Value.Destroy();
        mounts_.RemoveAt(0);
    }
}
