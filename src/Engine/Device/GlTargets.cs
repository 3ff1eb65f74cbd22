/*
 * Gives render textures their framebuffers, made on first use and kept in the texture's
 * GlTextures.Handle, which also frees them. The color attachment is the texture itself, so what is
 * drawn can be sampled or read back without a copy.
 */
using Raylib_cs;

namespace Banners.Engine;

/// <summary>Framebuffers of render textures. Rows begin at the top as in other textures, so they are rendered upside down for OpenGL.</summary>
sealed unsafe class GlTargets(GlTextures textures)
{
    public void Use(RenderTexture target)
    {
        // Makes sure that GpuResource is a Handle of this context, on which the next line relies.
        textures.Id(target);
        var copy = (GlTextures.Handle)target.GpuResource!;
        if (copy.Framebuffer == 0) copy.Framebuffer = Make(target);
        Rlgl.EnableFramebuffer(copy.Framebuffer);
    }

    uint Make(RenderTexture target)
    {
        uint id = Rlgl.LoadFramebuffer(), color = textures.Id(target);
        Rlgl.FramebufferAttach(id, color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        // Depth that nobody reads goes into a renderbuffer. If the target has a Depth texture, a
        // real texture is made, which shaders can sample.
        uint depth = Rlgl.LoadTextureDepth(target.Width, target.Height, target.Depth is null);
        Rlgl.FramebufferAttach(id, depth, FramebufferAttachType.Depth,
            target.Depth is null ? FramebufferAttachTextureType.Renderbuffer : FramebufferAttachTextureType.Texture2D, 0);
        // Only logged: the framebuffer is kept, so the message doesn't come again each frame.
        if (!Rlgl.FramebufferComplete(id)) Log.Error($"The graphics device can't draw into '{target.Name}' ({target.Width} × {target.Height}).");
        if (target.Depth is { } kept) textures.WrapDepth(depth, kept);
        return id;
    }

    public byte[] Read(RenderTexture target)
    {
        var pixels = new byte[target.Width * target.Height * 4];
        void* read = Rlgl.ReadTexturePixels(textures.Id(target), target.Width, target.Height, PixelFormat.UncompressedR8G8B8A8);
        new ReadOnlySpan<byte>(read, pixels.Length).CopyTo(pixels);
        Raylib.MemFree(read);
        return pixels;
    }
}
