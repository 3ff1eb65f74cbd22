using System.Collections.Concurrent;
using Raylib_cs;

namespace Banners.Engine;

/// <summary>Draws with OpenGL into an open window.</summary>
sealed unsafe class GlDevice : IGraphicsDevice
{
    readonly ConcurrentQueue<GlCopy> unused_ = new();
    readonly GlTextures textures_;
    readonly GlCanvases canvases_;
    readonly Dictionary<(string Kind, string Name, string Option), GlShader?> shaders_ = [];
    readonly Clock clock_;

    public GlDevice(Clock clock)
    {
        clock_ = clock;
        textures_ = new(unused_);
        canvases_ = new(unused_);
    }

    public int Width => Raylib.GetRenderWidth();
    public int Height => Raylib.GetRenderHeight();

    public void BeginFrame(Color background)
    {
        while (unused_.TryDequeue(out var copy)) copy.Free();
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Width, Height);
        Rlgl.EnableDepthMask();
        Rlgl.ClearColor(Byte(background.R), Byte(background.G), Byte(background.B), 255);
        Rlgl.ClearScreenBuffers();

        static byte Byte(float f) => (byte)(Math.Clamp(f, 0, 1) * 255 + 0.5f);
    }

    public void DrawUi(UiMesh mesh, in Matrix4x4 toClip, bool isInWorld)
    {
        if (mesh.QuadCount == 0) return;
        if (isInWorld) Rlgl.EnableDepthTest();
        else Rlgl.DisableDepthTest();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactors(Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(Raylib_cs.BlendMode.Custom);

        var copy = canvases_.Get(mesh);
        UiBatch last = default;
        GlShader? shader = null;
        foreach (ref readonly var batch in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(mesh.Batches))
        {
            if (shader is null || batch.Material != last.Material || batch.Mask != last.Mask)
            {
                shader = Shader("ui", batch.Material?.Shader ?? "ui", batch.Mask is null ? "" : "MASKED");
                shader.Use();
                shader.Set("toClip", toClip);
                shader.Set("time", (float)clock_.RealTime);
                int slot = SetValues(shader, batch.Material);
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

    /// <summary>The shader of that name; the plain one of its kind where it is missing or broken.</summary>
    GlShader Shader(string kind, string name, string option)
    {
        if (!shaders_.TryGetValue((kind, name, option), out var shader))
            shaders_[(kind, name, option)] = shader = GlShader.Load(kind, name, option);
        if (shader is { }) return shader;
        return name != kind ? Shader(kind, kind, option) : throw new InvalidOperationException($"The graphics driver refuses the plain shader '{kind}'.");
    }

    /// <summary>Hands a material's own values over; returns the first free texture slot.</summary>
    int SetValues(GlShader shader, Material? material)
    {
        int slot = 1;
        if (material is null) return slot;
        foreach (var (name, value) in material.Vectors) shader.Set(name, value);
        foreach (var (name, texture) in material.Textures)
        {
            shader.Set(name, slot);
            textures_.Bind(slot++, texture);
        }
        return slot;
    }

    public byte[] ReadScreen()
    {
        var pixels = new byte[Width * Height * 4];
        byte* read = Rlgl.ReadScreenPixels(Width, Height);
        new ReadOnlySpan<byte>(read, pixels.Length).CopyTo(pixels);
        Raylib.MemFree(read);
        return pixels;
    }
}
