/*
 * Draws a UI mesh batch by batch, with as few state changes as neighboring batches allow. The
 * mesh's vertices are brought up to date once, then each batch draws its range of quads. In the
 * world, it keeps the target and viewport of the current view; otherwise it switches to the whole
 * window, and a view needs a new Begin afterwards.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Banners.Engine;

sealed partial class GlDevice
{
    public void DrawUi(UiMesh mesh, in Matrix4x4 toClip, bool isInWorld)
    {
        if (mesh.QuadCount == 0) return;
        if (isInWorld) Rlgl.EnableDepthTest();
        else
        {
            SetTarget(null);
            Rlgl.DisableDepthTest();
        }
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        SetBlend(BlendMode.Alpha);

        var copy = canvases_.Get(mesh);
        UiBatch last = default;
        GlShader? shader = null;
        foreach (ref readonly var batch in CollectionsMarshal.AsSpan(mesh.Batches))
        {
            // The first batch must get here even without material and mask, when it would equal
            // the default of last; hence the test for null.
            if (shader is null || batch.Material != last.Material || batch.Mask != last.Mask)
            {
                shader = Shader("ui", batch.Material?.Shader ?? "ui", batch.Mask is null ? ShaderOptions.None : ShaderOptions.Masked);
                shader.Use();
                shader.Set("toClip", toClip);
                shader.Set("time", (float)clock_.RealTime);
                // Textures of the material take the slots from 1 on, and the mask the next: with
                // two of them, it gets slot 3.
                int slot = SetUniforms(shader, batch.Material);
                if (batch.Mask is { } mask)
                {
                    shader.Set("toMask", mask.ToUv);
                    shader.Set("mask", slot);
                    textures_.Bind(slot, mask.Texture);
                }
                textures_.Bind(0, batch.Texture ?? textures_.White);
            }
            else if (batch.Texture != last.Texture) textures_.Bind(0, batch.Texture ?? textures_.White);
            copy.Draw(batch.FirstQuad, batch.QuadCount);
            last = batch;
        }
    }
}
