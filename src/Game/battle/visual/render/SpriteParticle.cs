/*
 * Holds the state of one particle, whose clock advance moves through the start delay and then
 * along the animation by the asset's wrap mode.
 */
namespace Banners.MassiveRender;

/// <summary>One living particle.</summary>
public sealed class SpriteParticle
{
    public Vector3 pos { get; set; }
    public Vector3 dir { get; set; }
    public bool show { get; set; }

    /// <summary>Start delay in seconds.</summary>
    public float warmUp { get; set; }

    /// <summary>
    /// Set when a Once animation has run out; the particle stays in its renderer's list until
    /// removeParticle is called.
    /// </summary>
    public bool isDead { get; set; }
    public float animTime { get; set; }

    /// <summary>1 forwards, -1 backwards.</summary>
    public int animDir { get; set; }

    public float randScale { get; set; }

    public void advance(float deltaTime, SpriteParticleAsset asset)
    {
        warmUp -= deltaTime;
        // Without an animation length only the delay counts down, so such a particle does not die
        // here.
        if (warmUp > 0 || asset.animLength <= 0) return;
        animTime += animDir * deltaTime;
        if (animTime > asset.animLength)
        {
            animTime = asset.wrapMode switch
            {
                SpriteParticleAsset.WrapMode.Loop => 0,
                SpriteParticleAsset.WrapMode.KeepForEver => Math.Min(1, asset.animLength),
                _ => asset.animLength,
            };
            if (asset.wrapMode is SpriteParticleAsset.WrapMode.Once) isDead = true;
            else if (asset.wrapMode is SpriteParticleAsset.WrapMode.PingPong) animDir = -animDir;
        }
        else if (animTime < 0)
        {
            // The way back of a PingPong ends here, and the particle turns forwards again.
            animTime = 0;
            animDir = -animDir;
        }
    }
}
