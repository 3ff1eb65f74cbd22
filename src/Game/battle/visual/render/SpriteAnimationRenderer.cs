namespace Banners.MassiveRender;

/// <summary>Draws the far soldiers of one model and colour as pictures that face the camera.</summary>
public sealed class SpriteAnimationRenderer
{
    readonly SpriteModelAsset settings_;
    readonly Sheet sheet_;
    readonly int sampleFreq_;
    readonly Material spriteMaterial_;
    readonly QuadMesh quads_ = new();
    Vector3 up_, right_;
    float spriteCamRad_;

    public Texture texture => spriteMaterial_.Texture!;

    public SpriteAnimationRenderer(VertexAnimationAsset vaAsset, SpriteModelAsset sma, int colorId, Texture? spriteTexture)
    {
        (settings_, sampleFreq_, sheet_) = (sma, vaAsset.sampleFreq, sheetOf(vaAsset, sma));
        spriteMaterial_ = new("cutout") { IsTwoSided = true, Texture = spriteTexture ?? SheetPainter.sprites(vaAsset, sma, colorId, sheet_) };
    }

    public static Sheet sheetOf(VertexAnimationAsset vaAsset, SpriteModelAsset sma) => new(vaAsset, 1, sma.spriteDirNum, sma.radius * 2, sma.spriteRes);

    public void prepare(Camera cam, int instMax)
    {
        (up_, right_) = (cam.Up * settings_.radius, cam.Right * settings_.radius);
        var forward = cam.Forward;
        spriteCamRad_ = MathF.Atan2(forward.X, forward.Z);
        quads_.prepare(instMax);
    }

    public void render(MeshInstance inst)
    {
        float yaw = MathF.Atan2(inst.dir.X, inst.dir.Y) - spriteCamRad_;
        if (yaw < 0) yaw += MathF.Tau;
        var center = inst.position + new Vector3(0, settings_.offset, 0);
        var uv = sheet_.uv(inst.animId, inst.animTime * sampleFreq_, yaw);
        quads_.add(center - up_ - right_, center + up_ - right_, center + up_ + right_, center - up_ + right_, uv, uv + new Vector2(sheet_.cellUv));
    }

    public void flush(int layer) => quads_.flush(spriteMaterial_, layer);
}
