/*
 * Turns each distant soldier into one quad that faces the camera and shows the baked picture
 * nearest to his pose and to the side seen. prepare comes first in a batch, because it takes the
 * axes and heading of the camera that render uses for each soldier. flush then draws the collected
 * quads with the cutout material.
 */
namespace Banners.MassiveRender;

/// <summary>Draws the distant soldiers of one model and colour as billboards.</summary>
public sealed class SpriteAnimationRenderer
{
    readonly SpriteModelAsset settings_;
    readonly int sampleFreq_;
    readonly Material spriteMaterial_;
    readonly QuadMesh quads_ = new();
    Vector3 up_, right_, middle_;
    float spriteCamRad_;

    public SpriteSheetLayout sheet { get; }
    public Texture texture => spriteMaterial_.Texture!;

    public SpriteAnimationRenderer(VertexAnimationAsset vaAsset, SpriteModelAsset sma, SpriteSheetLayout sheet, Texture spriteTexture)
    {
        settings_ = sma;
        sampleFreq_ = vaAsset.sampleFreq;
        this.sheet = sheet;
        spriteMaterial_ = new("cutout") { IsTwoSided = true, Texture = spriteTexture };
    }

    public static SpriteSheetLayout sheetOf(VertexAnimationAsset vaAsset, SpriteModelAsset sma) =>
        new(vaAsset, 1, sma.spriteDirNum, sma.radius * 2, sma.spriteRes);

    public void prepare(Camera cam, int instMax, float size)
    {
        // Both axes reach from the middle to an edge of the sprite, which is why render doubles
        // them to span the whole cell.
        up_ = cam.Up * (settings_.radius * size);
        right_ = cam.Right * (settings_.radius * size);
        middle_ = new(0, settings_.offset * size, 0);
        var forward = cam.Forward;
        spriteCamRad_ = MathF.Atan2(forward.X, forward.Z);
        quads_.prepare(instMax);
    }

    public void render(MeshInstance inst)
    {
        // Only the heading relative to the camera picks the picture: with 6 directions, a soldier
        // turned -60 degrees from it becomes 300 and gets direction 5.
        sheet.find(inst.animId, inst.animTime * sampleFreq_, MathF.Atan2(inst.dir.X, inst.dir.Y) - spriteCamRad_, out var uv, out var min, out var max);
        var corner = inst.position + middle_ - up_ - right_;
        Vector3 left = right_ * (2 * min.X), right = right_ * (2 * max.X), low = up_ * (2 * min.Y), high = up_ * (2 * max.Y);
        quads_.add(corner + left + low, corner + left + high, corner + right + high, corner + right + low, uv + min * sheet.cellUv, uv + max * sheet.cellUv);
    }

    public void flush(int layer) => quads_.flush(spriteMaterial_, layer);
}
