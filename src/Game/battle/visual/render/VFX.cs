/*
 * Gives particles and scene objects one interface for position, direction and visibility.
 * VFXManager takes an instance from its pool, calls one of the two reset overloads, and gets it
 * back when destroy runs. The overloads don't clear what the other kind left behind, so they rely
 * on destroy having emptied both particle_ and sceneObject_. With neither set, the setters of pos
 * and dir do nothing and the getters return the default.
 */
namespace Banners.MassiveRender;

/// <summary>One pooled visual effect: a particle or a scene object. The owner must release it with <see cref="destroy"/>.</summary>
public sealed class VFX(VFXManager mgr)
{
    SpriteParticleRenderer? parRenderer_;
    SpriteParticle? particle_;
    SceneObject? sceneObject_;
    List<Renderer> renderers_ = [];
    /// <summary>
    /// isObject_ keeps the kind after destroy has cleared sceneObject_, when release still needs
    /// it.
    /// </summary>
    bool show_, isObject_;

    public string name { get; private set; } = "";

    /// <summary>Without a renderer the effect is invisible.</summary>
    internal void reset(string name, SpriteParticleRenderer? pr, SpriteParticle? p, Vector3 pos)
    {
        this.name = name;
        parRenderer_ = pr;
        particle_ = p;
        show_ = true;
        isObject_ = false;
        if (p is not null) p.pos = pos;
    }

    internal void reset(string name, SceneObject template, Vector3 pos)
    {
        this.name = name;
        show_ = true;
        isObject_ = true;
        sceneObject_ = template.Copy();
        sceneObject_.IsActive = true;
        sceneObject_.Position = pos;
        renderers_ = sceneObject_.GetAllInChildren<Renderer>();
    }

    public Vector3 pos
    {
        get => particle_?.pos ?? (sceneObject_ != null ? sceneObject_.Position : default);
        set
        {
            if (particle_ is not null) particle_.pos = value;
            else if (sceneObject_ != null) sceneObject_.Position = value;
        }
    }

    public Vector3 dir
    {
        get => particle_?.dir ?? (sceneObject_ != null ? Vector3.Transform(Vector3.UnitZ, sceneObject_.Rotation) : default);
        set
        {
            if (particle_ is not null) particle_.dir = value;
            else if (sceneObject_ != null) sceneObject_.Rotation = Angles.Looking(value);
        }
    }

    /// <summary>
    /// renderers_ is collected once in reset, so renderers added to the object later are not
    /// switched here.
    /// </summary>
    public bool show
    {
        get => particle_?.show ?? show_;
        set
        {
            if (particle_ is not null) particle_.show = value;
            else if (show_ != value)
            {
                show_ = value;
                foreach (var renderer in renderers_) renderer.IsEnabled = value;
            }
        }
    }

    /// <summary>Particles are drawn on the pool's layer.</summary>
    public int layer
    {
        get => sceneObject_ != null ? sceneObject_.Layer : 0;
        set
        {
            if (sceneObject_ != null) sceneObject_.SetLayerRecursively(value);
        }
    }

    /// <summary>
    /// Call it once per effect, since each call lowers activeCount and queues this instance again.
    /// The fields are cleared before release, because from then on the manager may hand the
    /// instance out anew.
    /// </summary>
    public void destroy()
    {
        if (particle_ is not null)
        {
            parRenderer_!.removeParticle(particle_);
            mgr.releaseParticle(particle_);
        }
        if (sceneObject_ != null) sceneObject_.Destroy();
        parRenderer_ = null;
        particle_ = null;
        sceneObject_ = null;
        renderers_ = [];
        mgr.release(this, isObject_);
    }
}
