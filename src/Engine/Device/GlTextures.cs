/*
 * Turns textures into OpenGL ids. Bind and Id upload a texture first if it has no current copy in
 * this context, so callers need no separate step. A Handle leaves by one of two ways: Release
 * frees it at once, while one that is merely dropped is queued by its finalizer and freed on the
 * render thread later.
 */
using System.Collections.Concurrent;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>Uploads textures to the GPU and keeps their handles.</summary>
sealed unsafe class GlTextures(ConcurrentQueue<GlResource> unused)
{
    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;

    public Texture White { get; } = new("white", 1, 1) { Pixels = [255, 255, 255, 255] };

    /// <summary>
    /// 192 &lt;&lt; 20 is 192 MiB.
    /// </summary>
    public TextureBudget Budget { get; } = new(bytes: 192 << 20);

    public void Bind(int slot, Texture texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(Id(texture));
    }

    /// <summary>
    /// A copy of an older version, or from another window's context, doesn't count.
    /// </summary>
    public bool IsUploaded(Texture texture) => texture.GpuResource is Handle copy && copy.Version == texture.Version && copy.IsIn(unused);

    public uint Id(Texture texture)
    {
        if (!IsUploaded(texture)) texture.GpuResource = Upload(texture, texture.GpuResource as Handle);
        var copy = (Handle)texture.GpuResource!;
        if (texture.Source is not null) Budget.Use(texture);
        return copy.Id;
    }

    Handle Upload(Texture texture, Handle? old)
    {
        var (width, height) = (texture.Width, texture.Height);
        using var image = texture.OpenPixels();
        fixed (byte* pixels = image.Span)
        {
            // Overwriting keeps the id, so a framebuffer attached to it stays valid. A changed
            // size needs new storage and mipmaps would have to be made again, so both get a new
            // texture; the old handle is left to its finalizer.
            if (old?.IsIn(unused) == true && (old.Width, old.Height) == (width, height) && !texture.HasMipmaps)
            {
                Rlgl.UpdateTexture(old.Id, 0, 0, width, height, Format, pixels);
                old.Version = texture.Version;
                return old;
            }
            uint id = Rlgl.LoadTexture(pixels, width, height, Format, 1);
            int mipmaps = 1;
            // Writes the number of levels to mipmaps; if it stays 1, the filter below must not be
            // one that needs mipmaps.
            if (texture.HasMipmaps) Rlgl.GenTextureMipmaps(id, width, height, Format, &mipmaps);
            int wrap = texture.IsTiled ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
            int filter = texture.IsSmooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, wrap);
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, wrap);
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, filter);
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, mipmaps == 1 ? filter : Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST);
            return new Handle(unused, id, width, height) { Version = texture.Version };
        }
    }

    /// <summary>Wraps a render target's depth attachment as a texture; the target owns and frees it.</summary>
    public void WrapDepth(uint id, Texture texture) =>
        texture.GpuResource = new Handle(unused, id, texture.Width, texture.Height) { Version = texture.Version, IsBorrowed = true };

    public void Release(Texture texture)
    {
        if (texture.GpuResource is not Handle copy || !copy.IsIn(unused)) return;
        texture.GpuResource = null;
        // Otherwise the finalizer would queue the handle and free its id a second time, when
        // OpenGL may have given it to another texture.
        GC.SuppressFinalize(copy);
        copy.Free();
    }

    public sealed class Handle(ConcurrentQueue<GlResource> unused, uint id, int width, int height) : GlResource(unused)
    {
        public uint Id => id;
        public int Width => width;
        public int Height => height;

        public bool IsBorrowed { get; init; }

        /// <summary>The framebuffer of a render texture; its depth attachment is freed with it.</summary>
        public uint Framebuffer { get; set; }

        public override void Free()
        {
            // Unloading the framebuffer also deletes its depth attachment, so a borrowed handle
            // must not delete that texture again.
            if (Framebuffer != 0) Rlgl.UnloadFramebuffer(Framebuffer);
            if (!IsBorrowed) Rlgl.UnloadTexture(id);
        }
    }
}
