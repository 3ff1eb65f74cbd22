namespace Banners;

/// <summary>An off-screen scene rendered to a texture for a window.</summary>
public abstract class ModelRenderTexture : Component
{
    public const string layerName = "ModelRenderTexture";

    public Camera renderCamera = null!;

    public RenderTexture? rt { get; private set; }

    public void prepareRT(int width, int height) => renderCamera.Target = rt ??= new("ModelRenderTexture", width, height);

    public void releaseRT()
    {
        renderCamera.Target = null;
        rt?.Release();
        rt = null;
    }

    /// <summary>Call after adding objects to the stage, to put them on the camera's layer.</summary>
    public void resetLayer() => Object.SetLayerRecursively(World.Layers[layerName]);

    /// <summary>Returns the existing stage of this type, or creates one from its template.</summary>
    protected static T Get<T>() where T : ModelRenderTexture
    {
        if (Client.Current.Find<T>() is { } found && found != null) return found;
        var rig = World.Current.Templates.Get(typeof(T).Name).Copy(isActive: true);
        rig.Persist();
        var stage = rig.Get<T>()!;
        stage.resetLayer();
        stage.renderCamera.CullingMask = 1 << stage.World.Layers[layerName];
        stage.renderCamera.Light = new() { Direction = Vector3.Normalize(new(0.5f, -0.7f, 0.7f)) };
        Client.Current.Set(stage);
        return stage;
    }

    protected static void Destroy<T>() where T : ModelRenderTexture
    {
        if (Client.Current.Find<T>() is not { } stage || stage == null) return;
        stage.releaseRT();
        stage.Object.Destroy();
        Client.Current.Set<T>(null);
    }

    protected SceneObject? FindMountParent(SceneObject root, string path, ushort mountId)
    {
        if (root.Child(path) is { } found) return found;
        Log.Error($"找不到该坐骑（id:{mountId}）的父（name:{path}）");
        return null;
    }
}
