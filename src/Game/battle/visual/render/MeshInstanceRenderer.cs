namespace Banners.MassiveRender;

/// <summary>All soldiers of one model: solid ones near the camera, pictures far away, shadows for all.</summary>
public sealed class MeshInstanceRenderer
{
    /// <summary>One movement that the model knows.</summary>
    public sealed record AnimSeqInfo(int id, string name, float length);

    readonly List<MeshInstance> instances_ = [];
    readonly SpriteModelAsset sma_;
    readonly VertexAnimationAsset asset_;
    readonly VertexAnimationRenderer vertexRenderer_;
    readonly SpriteAnimationRenderer[] spriteRenderers_;
    readonly ShadowAnimationRenderer shadowRenderer_;

    public IReadOnlyList<AnimSeqInfo> animSeqInfos { get; }
    public IReadOnlyDictionary<string, AnimSeqInfo> animNames { get; }
    public int instCnt => instances_.Count;

    /// <summary>Sheets that are not given are drawn now.</summary>
    public MeshInstanceRenderer(Model template, SpriteModelAsset sma, IReadOnlyList<Texture?> sprites, Texture? shadow)
        : this(new VertexAnimationAsset(template, sma.animSampleFreq), sma, sprites, shadow) { }

    /// <summary>The same figure with a texture of its own, which is only seen from near.</summary>
    public MeshInstanceRenderer(MeshInstanceRenderer other, Texture? texture)
        : this(new VertexAnimationAsset(other.asset_, texture), other.sma_, [.. other.spriteRenderers_.Select(s => s.texture)], other.shadowRenderer_.texture) { }

    MeshInstanceRenderer(VertexAnimationAsset asset, SpriteModelAsset sma, IReadOnlyList<Texture?> sprites, Texture? shadow)
    {
        (asset_, sma_) = (asset, sma);
        animSeqInfos = [.. asset.sequences.Select(s => new AnimSeqInfo(s.id, s.name, s.length))];
        animNames = animSeqInfos.ToDictionary(s => s.name);
        vertexRenderer_ = new(asset, sma);
        spriteRenderers_ = [.. sma.colors.Select((_, i) => new SpriteAnimationRenderer(asset, sma, i, sprites.ElementAtOrDefault(i)))];
        shadowRenderer_ = new(asset, sma, shadow);
    }

    public void addInstance(MeshInstance i) => instances_.Add(i);
    public void removeInstance(MeshInstance i) => instances_.Remove(i);

    public void render(float deltaTime, int layer, Camera cam)
    {
        foreach (var sprites in spriteRenderers_) sprites.prepare(cam, instances_.Count);
        shadowRenderer_.prepare(instances_.Count);
        float near = sma_.spriteDistHigh * sma_.spriteDistHigh;
        var reference = cam.Object.Position + cam.Forward * sma_.spriteDistHigh;
        foreach (var inst in instances_)
        {
            if (inst.animId < 0) continue;
            inst.advance(deltaTime, animSeqInfos[inst.animId].length);
            if (inst.show)
            {
                if (Vector3.DistanceSquared(inst.position, reference) > near) spriteRenderers_[inst.colorId].render(inst);
                else vertexRenderer_.render(inst);
            }
            shadowRenderer_.render(inst);
        }
        vertexRenderer_.flush(layer);
        foreach (var sprites in spriteRenderers_) sprites.flush(layer);
        shadowRenderer_.flush(layer);
    }
}
