/*
 * Ties the parts of the OpenGL renderer together: textures, render targets, canvases, meshes and
 * shaders. A frame runs from BeginFrame, which frees old resources and clears the window, through
 * the drawing calls to Present. The drawing methods set the target, depth, culling and blend
 * states they depend on, since the previous call may have left others. The helpers share one
 * queue, into which finalizers put GPU resources that have lost their owner.
 */
using System.Collections.Concurrent;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>Draws with OpenGL into an open window.</summary>
sealed unsafe partial class GlDevice : IGraphicsDevice
{
    /// <summary>
    /// Filled by the finalizer thread and emptied by FreeUnused on the render thread. The queue
    /// also identifies this device: GlResource.IsIn compares it by reference.
    /// </summary>
    readonly ConcurrentQueue<GlResource> unused_ = new();
    readonly GlTextures textures_;
    readonly GlTargets targets_;
    readonly GlCanvases canvases_;
    readonly GlMeshes meshes_;
    /// <summary>
    /// Null is stored for a shader that failed to load, so that it is neither compiled nor logged
    /// again at each use.
    /// </summary>
    readonly Dictionary<(string Kind, string Name, ShaderOptions Options), GlShader?> shaders_ = [];
    readonly Clock clock_;
    bool hasNewFrame_;

    public GlDevice(Clock clock)
    {
        clock_ = clock;
        textures_ = new(unused_);
        targets_ = new(textures_);
        canvases_ = new(unused_);
        meshes_ = new(unused_);
    }

    public int Width => Size.Width;
    public int Height => Size.Height;

    /// <summary>A minimized window has no size on Windows. It keeps its last one here, so that nothing is laid out anew or divides by 0.</summary>
    (int Width, int Height) Size
    {
        get
        {
            var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
            if (width > 0 && height > 0) field = (width, height);
            return field;
        }
    } = (1, 1);

    public void BeginFrame(Color background)
    {
        hasNewFrame_ = true;
        FreeUnused();
        SetTarget(null);
        Clear(background, true);
    }

    /// <summary>Shows the frame, if one was drawn: tools skip the drawing of most, and a software renderer would copy the whole screen for each.</summary>
    public void Present()
    {
        if (hasNewFrame_) Raylib.SwapScreenBuffer();
        hasNewFrame_ = false;
    }

    void FreeUnused()
    {
        bool hasFreedTexture = false;
        // OpenGL calls need the thread that has the context, so finalizers only queue their
        // resource and the actual freeing happens here.
        while (unused_.TryDequeue(out var copy))
        {
            copy.Free();
            hasFreedTexture |= copy is GlTextures.Handle;
        }
        // Textures beyond the memory budget are released too; one that is needed again is uploaded
        // anew by GlTextures.Id.
        while (textures_.Budget.TakeExcess() is { } texture)
        {
            textures_.Release(texture);
            hasFreedTexture = true;
        }
        textures_.Budget.BeginFrame();
        if (hasFreedTexture) NativeHeap.Trim();
    }

    void SetTarget(RenderTexture? target)
    {
        if (target is { }) targets_.Use(target);
        else Rlgl.DisableFramebuffer();
        // Resets the viewport to the whole target, so a caller that wants a smaller area must set
        // it afterwards.
        Rlgl.Viewport(0, 0, target?.Width ?? Width, target?.Height ?? Height);
        Rlgl.DisableScissorTest();
    }

    static void Clear(Color color, bool isColored)
    {
        // Clearing obeys the write masks: with the depth mask still off from an earlier draw, the
        // old depth would remain. Without isColored, the color mask is closed for the moment, so
        // that only depth is cleared.
        Rlgl.EnableDepthMask();
        if (!isColored) Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearColor(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));
        Rlgl.ClearScreenBuffers();
        if (!isColored) Rlgl.ColorMask(true, true, true, true);

        // Rounds to the nearest: 0.5 gives 127.5 + 0.5 = 128, and 1 gives 255.5, cut to 255.
        static byte Byte(float f) => (byte)(Math.Clamp(f, 0, 1) * 255 + 0.5f);
    }

    /// <summary>Call before binding a shader: the library unbinds the current one when the blend mode changes.</summary>
    static void SetBlend(BlendMode mode)
    {
        if (mode is BlendMode.None)
        {
            Rlgl.DisableColorBlend();
            return;
        }
        Rlgl.EnableColorBlend();
        // Alpha expects colors already multiplied by their alpha: white at half opacity is 0.5,
        // and over 0.2 it gives 0.5 + 0.2 * 0.5 = 0.6. Multiply gives source * behind where the
        // source's alpha is 1.
        var (source, behind) = mode switch
        {
            BlendMode.Add => (Rlgl.ONE, Rlgl.ONE),
            BlendMode.Multiply => (Rlgl.DST_COLOR, Rlgl.ONE_MINUS_SRC_ALPHA),
            _ => (Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA),
        };
        Rlgl.SetBlendFactors(source, behind, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(Raylib_cs.BlendMode.Custom);
    }

    /// <summary>The shader of that name; falls back to the default of its kind if it is missing or broken.</summary>
    GlShader Shader(string kind, string name, ShaderOptions options)
    {
        if (!shaders_.TryGetValue((kind, name, options), out var shader))
            shaders_[(kind, name, options)] = shader = GlShader.Load(kind, name, options);
        if (shader is { }) return shader;
        // A missing "model" shader of another name ends up as ("model", "model") with the same
        // options. If that one fails as well, there is nothing left to fall back to.
        return name != kind ? Shader(kind, kind, options) : throw new InvalidOperationException($"The default shader '{kind}' does not compile.");
    }

    /// <summary>Sets a material's uniforms; returns the first free texture slot.</summary>
    int SetUniforms(GlShader shader, Material? material)
    {
        // Slot 0 is for the main texture, which the callers bind themselves. Two textures in the
        // material take 1 and 2, and the result is 3. The shader must be in use, as uniforms go to
        // the current one.
        int slot = 1;
        if (material is null) return slot;
        foreach (var (name, value) in material.Vectors) shader.Set(name, value);
        foreach (var (name, value) in material.Matrices) shader.Set(name, value);
        foreach (var (name, texture) in material.Textures)
        {
            shader.Set(name, slot);
            textures_.Bind(slot++, texture);
        }
        return slot;
    }

    /// <summary>
    /// Draws the picture through an effect shader over the whole target, or the window if it is
    /// null. Picture and target must differ: OpenGL leaves undefined what a shader reads from the
    /// texture it draws into.
    /// </summary>
    public void Apply(Material effect, RenderTexture picture, RenderTexture? target)
    {
        SetTarget(target);
        Rlgl.DisableDepthTest();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        SetBlend(effect.Blend);
        var shader = Shader("effect", effect.Shader, ShaderOptions.None);
        shader.Use();
        shader.Set("time", (float)clock_.RealTime);
        // Render textures have their top row first, the window its bottom row, so only drawing to
        // the window needs the picture turned.
        shader.Set("turned", target is null ? 1 : 0);
        SetUniforms(shader, effect);
        textures_.Bind(0, picture);
        canvases_.DrawUnitQuad();
    }

    public byte[] ReadScreen()
    {
        SetTarget(null);
        var pixels = new byte[Width * Height * 4];
        byte* read = Rlgl.ReadScreenPixels(Width, Height);
        // The library allocates the pixels it returns; they are copied to managed memory, then
        // freed with its own function.
        new ReadOnlySpan<byte>(read, pixels.Length).CopyTo(pixels);
        Raylib.MemFree(read);
        return pixels;
    }

    public byte[] Read(RenderTexture texture) => targets_.Read(texture);

    public bool TryKeep(Texture texture)
    {
        if (!textures_.IsUploaded(texture)) return false;
        // Uploads nothing at this point, but reports the texture to the budget as used.
        textures_.Id(texture);
        return true;
    }

    public void Prepare(Texture texture) => textures_.Id(texture);

    public void Release(Texture texture) => textures_.Release(texture);
}
