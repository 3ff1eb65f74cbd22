namespace Banners.MassiveRender;

/// <summary>
/// One soldier or flag in the world: where he stands, what he wears and does. He has no object of his own; the renderer of
/// his model draws all its instances together.
/// </summary>
public class MeshInstance
{
    MeshInstanceRenderer? renderer_;

    protected MeshInstance() { }

    internal MeshInstance(MeshInstanceRenderer renderer)
    {
        renderer_ = renderer;
        renderer.addInstance(this);
    }

    public virtual bool show { get; set; } = true;
    public virtual Vector3 position { get; set; }

    /// <summary>Where he looks on the ground: x and z.</summary>
    public virtual Vector2 dir { get; set; }

    /// <summary>The colour of his side.</summary>
    public virtual int colorId { get; set; }

    public virtual int layer { get => 0; set { } }
    public virtual float animSpeed { get; set; } = 1;
    public virtual bool animPause { get; set; }

    public string? animName { get; protected set; }
    public bool animLoop { get; protected set; }

    /// <summary>None at -1: such an instance is not drawn.</summary>
    public int animId { get; private set; } = -1;

    /// <summary>Seconds into the movement.</summary>
    public virtual float animTime { get; set; }

    /// <summary>A looped movement that is asked for again just goes on.</summary>
    public virtual void playAnim(string name, bool loop, bool rand)
    {
        if (renderer_?.animNames.GetValueOrDefault(name) is not { } sequence || sequence.id == animId && loop) return;
        (animName, animId, animLoop) = (name, sequence.id, loop);
        animTime = rand ? Client.Current.Random.NextSingle() * sequence.length : 0;
    }

    public virtual bool isAnimFinished => animId < 0 || !animLoop && animTime >= renderer_?.animSeqInfos[animId].length;

    public virtual float getAnimLength(string name) => renderer_?.animNames.GetValueOrDefault(name)?.length ?? 0;

    internal void advance(float deltaTime, float length)
    {
        if (!animPause) animTime += animSpeed * deltaTime;
        if (animTime > length) animTime = animLoop ? animTime - length : length;
    }

    public virtual void destroy()
    {
        renderer_?.removeInstance(this);
        renderer_ = null;
    }
}
