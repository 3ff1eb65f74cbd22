/*
 * Draws a single particle that follows its object. Started hands the particle to a renderer once,
 * and Update moves that same instance before it renders.
 */
using Banners.Engine;
using Banners.MassiveRender;

namespace Banners.Tools;

/// <summary>Shows one particle of an effect at its object.</summary>
public sealed class SpriteParticleEditor : Component
{
    public SpriteParticleAsset? asset;

    readonly SpriteParticle p_ = new();
    SpriteParticleRenderer? renderer_;

    protected override void Started()
    {
        // The asset is read only here, so one assigned later shows nothing.
        if (asset is null) return;
        renderer_ = new(asset);
        renderer_.addParticle(p_);
    }

    protected override void Update()
    {
        if (renderer_ is null || World.Stage.MainCamera is not { } camera) return;
        p_.pos = Object.Position;
        p_.dir = Object.Forward;
        renderer_.render(World.Clock.Delta, Layers.Default, camera);
    }
}
