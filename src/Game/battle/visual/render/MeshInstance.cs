namespace Banners.MassiveRender;

/// <summary>One soldier or flag: position, colour and animation. It has no scene object; the model's renderer draws all instances in a batch.</summary>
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

    /// <summary>Facing direction on the ground: x and z.</summary>
    public virtual Vector2 dir { get; set; }

    /// <summary>Index of the team colour.</summary>
    public virtual int colorId { get; set; }

    public virtual int layer { get => 0; set { } }
    public virtual float animSpeed { get; set; } = 1;
    public virtual bool animPause { get; set; }

    public string? animName { get; protected set; }
    public bool animLoop { get; protected set; }

    /// <summary>Current animation; at -1 the instance is not drawn.</summary>
    public int animId { get; private set; } = -1;

    /// <summary>Seconds into the animation.</summary>
    public virtual float animTime { get; set; }

    /// <summary>Requesting the looped animation that is already playing does not restart it.</summary>
    public virtual void playAnim(string name, bool loop, bool rand)
    {
        if (renderer_?.animNames.GetValueOrDefault(name) is not { } sequence || sequence.id == animId && loop && animLoop) return;
        animName = name;
        animId = sequence.id;
        animLoop = loop;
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
