namespace Banners.MassiveRender;

/// <summary>Loads and caches the battle's models by name, creates their instances and draws them.</summary>
public sealed class MeshInstanceRendererMgr
{
    readonly Dictionary<string, Model> templates_ = [];
    readonly Dictionary<string, MeshInstanceRenderer> meshRenderers_ = [];
    readonly List<MeshInstanceRenderer> meshInstanceRenderers_ = [];
    readonly List<ModelInstance> modelInstances_ = [];
    Camera? camera_;

    /// <summary>The camera for choosing between mesh and sprite (LOD); the main camera by default.</summary>
    public Camera? camera
    {
        get => camera_ is { IsDestroyed: false } ? camera_ : World.Current.Stage.MainCamera;
        set => camera_ = value;
    }

    public int layer
    {
        get;
        set
        {
            field = value;
            foreach (var instance in modelInstances_) instance.layer = value;
        }
    }

    /// <summary>Global model scale. Raised on the formation screen, where the camera is high.</summary>
    public float size
    {
        get;
        set
        {
            field = value;
            foreach (var instance in modelInstances_) instance.size = value;
        }
    } = 1;

    /// <summary>Heroes hold their pose, as the soldiers do while <see cref="render"/> gets no time.</summary>
    public bool isHeld
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var instance in modelInstances_) instance.isHeld = value;
        }
    }

    /// <summary>Debug override of the models' sprite distance; 0 disables it.</summary>
    public float test_spriteDist { get; set; }

    public int instCnt => modelInstances_.Count + meshInstanceRenderers_.Sum(r => r.instCnt);

    /// <summary>Names that resolve to the same model share it.</summary>
    public void loadSpriteModel(string modelName)
    {
        if (meshRenderers_.ContainsKey(modelName)) return;
        string figure = BattleFigures.figureOf(modelName);
        if (!meshRenderers_.TryGetValue(figure, out var renderer))
        {
            renderer = SoldierSheets.load(figure);
            meshInstanceRenderers_.Add(renderer);
        }
        meshRenderers_[figure] = meshRenderers_[modelName] = renderer;
    }

    /// <summary>Loads a model under its own name, with another's mesh and animations.</summary>
    public void loadSpriteModel(string name, string modelName, string texName)
    {
        if (meshRenderers_.ContainsKey(name)) return;
        loadSpriteModel(modelName);
        meshInstanceRenderers_.Add(meshRenderers_[name] = new(meshRenderers_[modelName], World.Current.Assets.Find<Texture>("SpriteModel/" + texName)));
    }

    public void loadModel(string modelName)
    {
        if (!templates_.ContainsKey(modelName)) templates_[modelName] = BattleFigures.hero(modelName);
    }

    public MeshInstance createSpriteModel(string name, Vector3 pos, Vector2 dir)
    {
        if (!meshRenderers_.ContainsKey(name)) loadSpriteModel(name);
        return new MeshInstance(meshRenderers_[name]) { position = pos, dir = dir };
    }

    public MeshInstance createModel(string name, Vector3 pos, Vector2 dir)
    {
        loadModel(name);
        var instance = new ModelInstance(templates_[name], BattleFigures.sides, modelInstances_) { position = pos, dir = dir };
        if (instance.layer != layer) instance.layer = layer;
        instance.size = size;
        return instance;
    }

    /// <summary>Heroes are scene objects and are destroyed explicitly; other instances go with this manager.</summary>
    public void destroy()
    {
        while (modelInstances_.Count > 0) modelInstances_[^1].destroy();
        meshRenderers_.Clear();
        meshInstanceRenderers_.Clear();
    }

    public void render(float deltaTime)
    {
        if (camera is not { } cam) return;
        foreach (var renderer in meshInstanceRenderers_) renderer.render(deltaTime, layer, cam, size, test_spriteDist);
    }
}
