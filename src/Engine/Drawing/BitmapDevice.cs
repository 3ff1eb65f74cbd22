/*
 * Draws UI meshes with Skia onto one in-memory surface whose pixels can be read back. BeginFrame
 * clears it, each DrawUi call paints its batches over what is already there, and ReadScreen or
 * PixelAt reads the result. DrawBatch turns quads into triangles and CutOut trims a masked batch;
 * both get their images from ToImage, which caches them per texture.
 */
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Banners.Engine;

/// <summary>Renders the UI into a bitmap, without a window or GPU: for tests and widget screenshots. Grey is the only material it supports.</summary>
public sealed class BitmapDevice : IGraphicsDevice, IDisposable
{
    static readonly SKColorFilter grey_ = SKColorFilter.CreateColorMatrix(
        [0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0, 0, 0, 1, 0]);

    /// <summary>
    /// Weak keys let a texture be collected although its image is cached here.
    /// </summary>
    readonly ConditionalWeakTable<Texture, CachedImage> images_ = [];
    readonly SKSurface surface_;

    sealed record CachedImage(int Version, SKImage Image);

    public BitmapDevice(int width = 1136, int height = 640)
    {
        (Width, Height) = (width, height);
        surface_ = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
    }

    public int Width { get; }
    public int Height { get; }

    public void BeginFrame(Color background) => surface_.Canvas.Clear(new SKColorF(background.R, background.G, background.B, background.A));

    /// <summary>
    /// Copies the rows from the top down, four bytes per pixel in RGBA order with premultiplied
    /// alpha.
    /// </summary>
    public byte[] ReadScreen()
    {
        using var pixels = surface_.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }

    /// <summary>The colour at a point from the bottom left.</summary>
    public Color PixelAt(int x, int y)
    {
        using var pixels = surface_.PeekPixels();
        var c = pixels.GetPixelColor(x, Height - 1 - y);
        return new(c.Red / 255f, c.Green / 255f, c.Blue / 255f, c.Alpha / 255f);
    }

    public void DrawUi(UiMesh mesh, in Matrix4x4 toClip, bool isInWorld)
    {
        // Clip space runs from -1 to 1 with y up, the bitmap from 0 with y down: at 1136 by 640,
        // clip (0, 0) becomes (568, 320) and (-1, 1) becomes (0, 0).
        var toPixels = toClip * Matrix4x4.CreateTranslation(1, -1, 0) * Matrix4x4.CreateScale(Width / 2f, -Height / 2f, 1);
        var canvas = surface_.Canvas;
        foreach (var batch in mesh.Batches)
        {
            // The mask must cut only this batch, so the batch gets a layer of its own, which
            // Restore merges into the picture.
            if (batch.Mask is not null) canvas.SaveLayer(null);
            DrawBatch(canvas, mesh.Vertices.AsSpan(batch.FirstQuad * 4, batch.QuadCount * 4), batch, toPixels);
            if (batch.Mask is not { } mask) continue;
            CutOut(canvas, mask, toPixels);
            canvas.Restore();
        }
    }

    void DrawBatch(SKCanvas canvas, ReadOnlySpan<UiVertex> vertices, UiBatch batch, in Matrix4x4 toPixels)
    {
        var size = batch.Texture is { } t ? new Vector2(t.Width, t.Height) : Vector2.One;
        int quads = vertices.Length / 4;
        var places = new SKPoint[quads * 6];
        var uvs = new SKPoint[quads * 6];
        var colors = new SKColor[quads * 6];
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < places.Length; i++)
        {
            // Six triangle corners per quad share four vertices: i = 8 is corner 2 of quad 1, so
            // vertex 6.
            ref readonly var v = ref vertices[i / 6 * 4 + corners[i % 6]];
            var p = Vector3.Transform(v.Position, toPixels);
            places[i] = new(p.X, p.Y);
            // Skia shaders sample in image pixels, so the 0 to 1 range is scaled by the texture's
            // size.
            uvs[i] = new(v.Uv.X * size.X, v.Uv.Y * size.Y);
            colors[i] = Unmultiplied(v.Color);
        }
        using var paint = new SKPaint { Color = SKColors.White, ColorFilter = batch.Material?.Shader == Material.Grey ? grey_ : null };
        using var shader = batch.Texture is { } texture ? ToImage(texture).ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Sampling(texture)) : null;
        paint.Shader = shader;
        using var triangles = SKVertices.CreateCopy(SKVertexMode.Triangles, places, shader is null ? null : uvs, colors);
        // Vertex colours are the destination here: Dst keeps them alone when there is no texture,
        // Modulate multiplies them by it.
        canvas.DrawVertices(triangles, shader is null ? SKBlendMode.Dst : SKBlendMode.Modulate, paint);
    }

    void CutOut(SKCanvas canvas, UiMask mask, Matrix4x4 toPixels)
    {
        var image = ToImage(mask.Texture);
        // Solves uv = position * ToUv.XY + ToUv.ZW for the position, so ToUv.X and ToUv.Y must not
        // be 0.
        Vector2 Place(float u, float v) => Vector2.Transform(new Vector2((u - mask.ToUv.Z) / mask.ToUv.X, (v - mask.ToUv.W) / mask.ToUv.Y), toPixels);
        var (a, b) = (Place(0, 0), Place(1, 1));
        using var paint = new SKPaint { BlendMode = SKBlendMode.DstIn };
        canvas.DrawImage(image, new SKRect(a.X, a.Y, b.X, b.Y), Sampling(mask.Texture), paint);
    }

    static SKSamplingOptions Sampling(Texture texture) => new(texture.IsSmooth ? SKFilterMode.Linear : SKFilterMode.Nearest);

    /// <summary>
    /// SKColor is not premultiplied, so each channel is divided by alpha and rounded: 64 at alpha
    /// 128 gives (64 * 255 + 64) / 128 = 128. Alpha 0 returns early, as it would divide by zero.
    /// </summary>
    static SKColor Unmultiplied(uint c)
    {
        uint a = c >> 24;
        return a == 0 ? SKColors.Transparent : new(Share(c), Share(c >> 8), Share(c >> 16), (byte)a);

        byte Share(uint v) => (byte)Math.Min(255, ((v & 255) * 255 + a / 2) / a);
    }

    SKImage ToImage(Texture texture)
    {
        // The image is a copy of the pixels, so a change to them shows only once Version differs.
        if (images_.TryGetValue(texture, out var held) && held.Version == texture.Version) return held.Image;
        var info = new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var image = SKImage.FromPixelCopy(info, texture.Pixels, texture.Width * 4);
        images_.AddOrUpdate(texture, new(texture.Version, image));
        return image;
    }

    public void Dispose() => surface_.Dispose();
}
