/*
 * Lays baked shadow pictures on the ground as one batch of quads. The constructor casts the square
 * in which they were baked along the light onto the ground, so that a soldier afterwards costs
 * only scaling and adding. A batch runs from prepare, which sets the size, through render for each
 * soldier to flush, which hands the quads over with the shadow material.
 */
namespace Banners.MassiveRender;

/// <summary>Draws the ground shadows of all soldiers of a model, near and far.</summary>
public sealed class ShadowAnimationRenderer
{
    /// <summary>Height above the ground, to avoid z-fighting.</summary>
    const float Lift = 0.04f;

    readonly float sampleFreq_;
    readonly Material shadowMaterial_;
    readonly QuadMesh quads_ = new();
    readonly Vector3 shadowCenterOffset_;
    readonly Vector3 corner_, across_, along_;
    float size_ = 1;

    public SpriteSheetLayout sheet { get; }
    public Texture texture => shadowMaterial_.Texture!;

    public ShadowAnimationRenderer(VertexAnimationAsset vaAsset, SpriteModelAsset sma, SpriteSheetLayout sheet, Texture shadowTexture)
    {
        this.sheet = sheet;
        // The sheet holds only every shadowSamplePerFrame-th frame, so time has to run slower by
        // that factor to find the right one.
        sampleFreq_ = vaAsset.sampleFreq / sma.shadowSamplePerFrame;
        // The light must slope: a vertical one leaves no right axis, and a level one does not meet
        // the ground.
        var light = Vector3.Normalize(sma.shadowDir);
        // Right and up axes of the light's view of the model.
        Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, light)), up = Vector3.Cross(light, right);
        Vector3 low = new Vector3(0, sma.offset, 0) - (right + up) * sma.radius;
        corner_ = toGround(low, light);
        across_ = toGround(low + right * (2 * sma.radius), light) - corner_;
        along_ = toGround(low + up * (2 * sma.radius), light) - corner_;
        corner_.Y = 0;
        // How far a shadow slides per unit of height: light along (-1, -1, -1) gives (-1, 0, -1).
        shadowCenterOffset_ = toGround(Vector3.UnitY, light);
        shadowMaterial_ = new("shadow-sprite") { Blend = BlendMode.Alpha, Order = -1, IsTwoSided = true, Texture = shadowTexture };
        shadowMaterial_.Set("_Intensity", sma.shadowIntensity);
    }

    public static SpriteSheetLayout sheetOf(VertexAnimationAsset vaAsset, SpriteModelAsset sma) =>
        new(vaAsset, sma.shadowSamplePerFrame, sma.shadowDirNum, sma.radius * 2, sma.shadowRes);

    static Vector3 toGround(Vector3 point, Vector3 light) => point - light * (point.Y / light.Y);

    public void prepare(int instMax, float size)
    {
        size_ = size;
        quads_.prepare(instMax);
    }

    public void render(MeshInstance inst)
    {
        var at = inst.position + shadowCenterOffset_ * inst.position.Y;
        at.Y = Lift;
        sheet.find(inst.animId, inst.animTime * sampleFreq_, MathF.Atan2(inst.dir.X, inst.dir.Y), out var uv, out var min, out var max);
        at += corner_ * size_;
        // The trimmed area is in shares of the cell, so the same min and max must cut both the
        // quad and its UVs, or the picture would stretch.
        Vector3 left = across_ * (min.X * size_), right = across_ * (max.X * size_), low = along_ * (min.Y * size_), high = along_ * (max.Y * size_);
        quads_.add(at + left + low, at + left + high, at + right + high, at + right + low, uv + min * sheet.cellUv, uv + max * sheet.cellUv);
    }

    public void flush(int layer) => quads_.flush(shadowMaterial_, layer);
}
