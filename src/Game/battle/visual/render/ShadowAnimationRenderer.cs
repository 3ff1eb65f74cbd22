namespace Banners.MassiveRender;

/// <summary>Lays the shadows of all soldiers of a model on the ground, near and far ones alike.</summary>
public sealed class ShadowAnimationRenderer
{
    /// <summary>Above the ground, so that the two don't fight for the same points.</summary>
    const float Lift = 0.04f;

    readonly Sheet sheet_;
    readonly float sampleFreq_;
    readonly Material shadowMaterial_;
    readonly QuadMesh quads_ = new();
    readonly Vector3 shadowCenterOffset_;
    readonly Vector3[] corners_;

    public Texture texture => shadowMaterial_.Texture!;

    public ShadowAnimationRenderer(VertexAnimationAsset vaAsset, SpriteModelAsset sma, Texture? shadowTexture)
    {
        sheet_ = sheetOf(vaAsset, sma);
        sampleFreq_ = vaAsset.sampleFreq / sma.shadowSamplePerFrame;
        var light = Vector3.Normalize(sma.shadowDir);
        Vector3 side = Vector3.Normalize(Vector3.Cross(light, Vector3.UnitY)) * sma.radius, forward = Vector3.Normalize(Vector3.Cross(-side, light)) * sma.radius;
        var center = new Vector3(0, sma.offset, 0);
        corners_ = [.. new[] { forward + side, side - forward, -forward - side, forward - side }.Select(c => toGround(center + c, light) + new Vector3(0, Lift, 0))];
        shadowCenterOffset_ = toGround(Vector3.UnitY, light);
        shadowMaterial_ = new("shade") { Blend = BlendMode.Alpha, Order = -1, IsTwoSided = true, Texture = shadowTexture ?? SheetPainter.shadows(vaAsset, sma, sheet_) };
        shadowMaterial_.Set("_Intensity", sma.shadowIntensity);
        shadowMaterial_.Set("_Blur", 1f / sheet_.size);
    }

    public static Sheet sheetOf(VertexAnimationAsset vaAsset, SpriteModelAsset sma) =>
        new(vaAsset, sma.shadowSamplePerFrame, sma.shadowDirNum, sma.radius * 2, sma.shadowRes);

    static Vector3 toGround(Vector3 point, Vector3 light) => point - light * (point.Y / light.Y);

    public void prepare(int instMax) => quads_.prepare(instMax);

    public void render(MeshInstance inst)
    {
        var at = inst.position + shadowCenterOffset_ * inst.position.Y;
        at.Y = 0;
        var uv = sheet_.uv(inst.animId, inst.animTime * sampleFreq_, MathF.Atan2(inst.dir.X, inst.dir.Y));
        quads_.add(at + corners_[0], at + corners_[1], at + corners_[2], at + corners_[3], uv, uv + new Vector2(sheet_.cellUv));
    }

    public void flush(int layer) => quads_.flush(shadowMaterial_, layer);
}
