/*
 * Draws all instances of one model in batches. The first constructor prepares sheets and one
 * sprite renderer for each colour; the second reuses them for a variant with another close-up
 * texture. Instances register themselves when created and leave on destroy. Each frame render
 * prepares the batches, advances and sorts every instance into mesh or sprite, then flushes.
 */
namespace Banners.MassiveRender;

/// <summary>Renders all soldiers of one model: meshes near the camera, sprites at a distance, and shadows for both.</summary>
public sealed class MeshInstanceRenderer
{
    /// <summary>One animation of the model.</summary>
    public sealed record AnimSeqInfo(int id, string name, float length);

    /// <summary>
    /// render enumerates this list, so adding or removing an instance during that loop would throw.
    /// </summary>
    readonly List<MeshInstance> instances_ = [];
    readonly SpriteModelAsset sma_;
    readonly VertexAnimationAsset asset_;
    readonly VertexAnimationRenderer vertexRenderer_;
    readonly SpriteAnimationRenderer[] spriteRenderers_;
    readonly ShadowAnimationRenderer shadowRenderer_;

    /// <summary>
    /// Indexed by animation id in render and in MeshInstance, so each sequence's id must equal its
    /// position here.
    /// </summary>
    public IReadOnlyList<AnimSeqInfo> animSeqInfos { get; }
    public IReadOnlyDictionary<string, AnimSeqInfo> animNames { get; }
    /// <summary>The sheet of each colour, then that of the shadows.</summary>
    public IEnumerable<Texture> sheets => [.. spriteRenderers_.Select(s => s.texture), shadowRenderer_.texture];

    public int instCnt => instances_.Count;

    /// <summary>Bakes any sheets that are not supplied.</summary>
    public MeshInstanceRenderer(VertexAnimationAsset asset, SpriteModelAsset sma, Texture[]? pictures = null, Texture? shadow = null)
    {
        asset_ = asset;
        sma_ = sma;
        animSeqInfos = [.. asset_.sequences.Select(s => new AnimSeqInfo(s.id, s.name, s.length))];
        // Two sequences with the same name would throw here.
        animNames = animSeqInfos.ToDictionary(s => s.name);
        vertexRenderer_ = new(asset_, sma);
        SpriteSheetLayout sheet = SpriteAnimationRenderer.sheetOf(asset_, sma), shadowSheet = ShadowAnimationRenderer.sheetOf(asset_, sma);
        pictures ??= SpriteSheetBaker.sprites(asset, sma, sheet);
        // One layout serves all colours but is trimmed by the first picture only, so the pictures
        // must share the same arrangement. An empty array fails here.
        sheet.trim(pictures[0]);
        Log.Message($"Sprite texture created: name = {asset.name} frames={sheet.cells.Count} size={sheet.size}x{sheet.size} usage={sheet.usage}");
        spriteRenderers_ = [.. pictures.Select(p => new SpriteAnimationRenderer(asset_, sma, sheet, p))];
        shadow ??= SpriteSheetBaker.shadows(asset_, sma, shadowSheet);
        shadowSheet.trim(shadow);
        Log.Message($"Shadow texture created: name = {asset.name} size={shadowSheet.size}x{shadowSheet.size} "
            + $"frames={shadowSheet.cells.Count} usage={shadowSheet.usage}");
        shadowRenderer_ = new(asset_, sma, shadowSheet, shadow);
    }

    /// <summary>The same model with its own texture, which is only used at close range.</summary>
    public MeshInstanceRenderer(MeshInstanceRenderer other, Texture? texture)
    {
        // Only the asset is new. Layouts and sheets come from the other renderer, so nothing is
        // baked, and the instance list starts empty.
        asset_ = new(other.asset_, texture);
        sma_ = other.sma_;
        animSeqInfos = other.animSeqInfos;
        animNames = other.animNames;
        vertexRenderer_ = new(asset_, sma_);
        spriteRenderers_ = [.. other.spriteRenderers_.Select(s => new SpriteAnimationRenderer(asset_, sma_, s.sheet, s.texture))];
        shadowRenderer_ = new(asset_, sma_, other.shadowRenderer_.sheet, other.shadowRenderer_.texture);
    }

    public void addInstance(MeshInstance i) => instances_.Add(i);
    public void removeInstance(MeshInstance i) => instances_.Remove(i);

    public void render(float deltaTime, int layer, Camera cam, float size = 1, float test_spriteDist = 0)
    {
        // Each colour gets room for all instances, since they could all have the same one.
        foreach (var sprites in spriteRenderers_) sprites.prepare(cam, instances_.Count, size);
        shadowRenderer_.prepare(instances_.Count, size);
        float near = test_spriteDist != 0 ? test_spriteDist : sma_.spriteDistHigh;
        // Meshes are used inside a sphere of radius near around this point, which touches the
        // camera. With near = 50, a soldier straight ahead is a mesh up to distance 100, while one
        // 10 to the side of the camera is already a sprite.
        var reference = cam.Object.Position + cam.Forward * near;
        var frustum = new ViewFrustum(cam);
        // Bounding radius of a model and its shadow.
        float reach = sma_.radius * 3;
        foreach (var inst in instances_)
        {
            if (inst.animId < 0) continue;
            // Comes before the visibility test, so animations keep running off screen. The check
            // above it keeps -1 from being used as an index.
            inst.advance(deltaTime, animSeqInfos[inst.animId].length);
            if (!frustum.intersects(inst.position, reach)) continue;
            if (inst.show)
            {
                // Close meshes are also scaled down: at half of largestDist they have half the
                // size, and from largestDist on the full size.
                if (Vector3.DistanceSquared(inst.position, reference) > near * near) spriteRenderers_[inst.colorId].render(inst);
                else vertexRenderer_.render(inst, size * Math.Min(Vector3.Distance(inst.position, cam.Object.Position) / sma_.largestDist, 1));
            }
            shadowRenderer_.render(inst);
        }
        // Flushing must wait until the loop has filled the batches.
        vertexRenderer_.flush(layer);
        foreach (var sprites in spriteRenderers_) sprites.flush(layer);
        shadowRenderer_.flush(layer);
    }
}
