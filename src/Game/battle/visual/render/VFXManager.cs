/*
 * Maps effect names to a particle renderer, a scene template or null, and hands out VFX handles
 * built from them. A name must go through load before create; VFX.destroy later calls back into
 * release and releaseParticle, which refill the two queues. Particles are drawn by render with the
 * current layer, while scene objects carry the layer themselves and are therefore tracked in
 * objectVFX_.
 */
namespace Banners.MassiveRender;

/// <summary>Creates battle effects by name and pools the finished ones.</summary>
public sealed class VFXManager
{
    /// <summary>
    /// A null value records that load found nothing, so the lookup is not repeated and create can
    /// tell it from a name never loaded.
    /// </summary>
    readonly Dictionary<string, object?> resources_ = [];
    readonly Queue<VFX> released_ = [];
    readonly Queue<SpriteParticle> releasedParticles_ = [];
    readonly List<VFX> objectVFX_ = [];
    readonly List<SpriteParticleRenderer> particleRenderers_ = [];

    public int layer
    {
        get;
        set
        {
            field = value;
            foreach (var vfx in objectVFX_) vfx.layer = value;
        }
    }

    /// <summary>Number of effects not yet released.</summary>
    public int activeCount { get; private set; }

    public void load(string name)
    {
        if (resources_.ContainsKey(name)) return;
        if (World.Current.Assets.Find<SpriteParticleAsset>("VFX/" + name) is { } asset)
        {
            var renderer = new SpriteParticleRenderer(asset);
            resources_[name] = renderer;
            particleRenderers_.Add(renderer);
        }
        else resources_[name] = World.Current.Templates.Find("VFX/" + name);
        BattleDebug.log($"vfx {name} loaded");
    }

    /// <summary>For a missing or unloaded effect, returns an invisible one that is safe to use.</summary>
    public VFX create(string name, Vector3 pos)
    {
        if (!resources_.TryGetValue(name, out var resource)) BattleDebug.error("Lua脚本没有预加载vfx：" + name);
        else if (resource is null) BattleDebug.error(name);
        // Allocated even when the resource is missing, so the caller still gets a handle to
        // destroy and activeCount stays balanced.
        var vfx = allocVFX();
        activeCount++;
        if (resource is SceneObject template)
        {
            vfx.reset(name, template, pos);
            // Has to follow reset, because the layer setter does nothing without a scene object.
            vfx.layer = layer;
            objectVFX_.Add(vfx);
            return vfx;
        }
        var renderer = resource as SpriteParticleRenderer;
        var particle = renderer is null ? null : allocParticle();
        if (particle is not null) renderer!.addParticle(particle);
        vfx.reset(name, renderer, particle, pos);
        return vfx;
    }

    public void release(VFX vfx, bool isObjectVFX)
    {
        activeCount--;
        released_.Enqueue(vfx);
        if (isObjectVFX) objectVFX_.Remove(vfx);
    }

    public void releaseParticle(SpriteParticle p) => releasedParticles_.Enqueue(p);

    /// <summary>
    /// Each destroy ends in release, which takes the effect out of objectVFX_, so the loop ends
    /// with an empty list. Afterwards names must be loaded again.
    /// </summary>
    public void destroy()
    {
        while (objectVFX_.Count > 0) objectVFX_[^1].destroy();
        particleRenderers_.Clear();
        resources_.Clear();
    }

    VFX allocVFX() => released_.TryDequeue(out var vfx) ? vfx : new VFX(this);
    SpriteParticle allocParticle() => releasedParticles_.TryDequeue(out var particle) ? particle : new SpriteParticle();

    public void render(float deltaTime, Camera cam)
    {
        foreach (var renderer in particleRenderers_) renderer.render(deltaTime, layer, cam);
    }
}
