/*
 * Draws the 3D part of a frame: Begin selects a view, and Draw then draws lists of instanced mesh
 * runs into it. Begin must come first, since Draw reads the view's shadows, light and winding from
 * view_. Begin raises viewNumber_, and a shader whose own number differs gets the view's uniforms
 * on its next use, so they are set once per view and not for each material. Planar shadows are
 * drawn between the opaque and the blended runs.
 */
using Raylib_cs;

namespace Banners.Engine;

sealed partial class GlDevice
{
    View view_ = new();
    int viewNumber_;

    public void Begin(View view)
    {
        view_ = view;
        viewNumber_++;
        SetTarget(view.Target);
        var (x, y, width, height) = view.Area;
        // Areas count y from the bottom, but render textures are drawn upside down: in a target
        // 100 high, y 10 and height 30 become y 60.
        if (view.Target is { } target) y = target.Height - y - height;
        Rlgl.Viewport(x, y, width, height);
        if (view.Clear is ClearMode.Nothing) return;
        // Clearing ignores the viewport; only the scissor keeps it within the area.
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, y, width, height);
        Clear(view.Background, view.Clear is not ClearMode.Depth);
        Rlgl.DisableScissorTest();
    }

    public void Draw(DrawList list)
    {
        if (list.Runs.IsEmpty) return;
        // The instances of the whole list are uploaded once; the runs pick theirs by First and
        // Count.
        meshes_.SetInstances(list.Instances);
        Rlgl.EnableDepthTest();
        Rlgl.EnableBackfaceCulling();
        bool needsShadows = view_.HasShadows;
        Material? material = null;
        bool isFlat = false;
        foreach (ref readonly var run in list.Runs)
        {
            // Shadows go in before the first blended run, so that they darken the opaque ground
            // but not the transparent things drawn over it. This relies on the list having its
            // opaque runs first.
            if (needsShadows && run.Material.Blend is not BlendMode.None)
            {
                DrawShadows(list);
                needsShadows = false;
                // DrawShadows leaves another shader, blend mode and depth state behind; null makes
                // the next run set its own again.
                material = null;
            }
            if (run.Material != material || run.Mesh.IsFlat != isFlat) Use(material = run.Material, isFlat = run.Mesh.IsFlat);
            meshes_.Draw(run.Mesh, run.First, run.Count);
        }
        if (needsShadows) DrawShadows(list);
    }

    /// <summary>
    /// Planar shadows: projects every shadow caster onto the ground. The framebuffer's alpha says how dark a shadow makes a pixel, and a shadow sets it to 1,
    /// so that no pixel is darkened twice.
    /// </summary>
    void DrawShadows(DrawList list)
    {
        Rlgl.EnableColorBlend();
        // The color becomes color * alpha, and the alpha becomes the shadow's. A pixel with alpha
        // 0.6 drops to 60 % and then has alpha 1, so a second shadow multiplies it by 1. The
        // factors must be set before the mode, which applies them.
        Rlgl.SetBlendFactorsSeparate(Rlgl.ZERO, Rlgl.DST_ALPHA, Rlgl.ONE, Rlgl.ZERO, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(Raylib_cs.BlendMode.CustomSeparate);
        Rlgl.DisableDepthMask();
        // Flattened onto the ground, triangles can face either way.
        Rlgl.DisableBackfaceCulling();
        GlShader? shader = null;
        foreach (ref readonly var run in list.Runs)
        {
            if (!run.Material.CastsShadow) continue;
            // The shadow variant gets only the view's uniforms here, not the vectors, matrices or
            // textures of the material.
            var own = Shader("model", run.Material.Shader, ShaderOptions.Shadow);
            if (own != shader)
            {
                (shader = own).Use();
                SetView(shader);
            }
            meshes_.Draw(run.Mesh, run.First, run.Count);
        }
    }

    void Use(Material material, bool isFlat)
    {
        var options = (isFlat ? ShaderOptions.Flat : 0) | (material.Texture is null ? 0 : ShaderOptions.Textured);
        var shader = Shader("model", material.Shader, options);
        SetBlend(material.Blend);
        shader.Use();
        // A new shader has number 0 and the first view 1, so a shader's first use in a view sets
        // them.
        if (shader.ViewNumber != viewNumber_) SetView(shader);
        SetUniforms(shader, material);
        if (material.Texture is { } texture) textures_.Bind(0, texture);
        if (material.WritesDepth) Rlgl.EnableDepthMask();
        else Rlgl.DisableDepthMask();
        if (material.IsTwoSided) Rlgl.DisableBackfaceCulling();
        else
        {
            Rlgl.EnableBackfaceCulling();
            Rlgl.SetCullFace(view_.IsFrontClockwise ? CullFront : CullBack);
        }
    }

    /// <summary>OpenGL treats anticlockwise winding as the front face; ours is clockwise.</summary>
    const int CullFront = 0, CullBack = 1;

    void SetView(GlShader shader)
    {
        shader.ViewNumber = viewNumber_;
        var light = view_.Light;
        float strength = view_.HasFog ? light.FogStrength : 0;
        shader.Set("toClip", view_.ViewProjection);
        shader.Set("eye", view_.Eye);
        var (x, y, width, height) = view_.Area;
        // With either form, (pixel - xy) / zw runs from 0 at the top of the area to 1 at its
        // bottom. For y 10 and height 30, the window gives (40, -30), as its rows count upwards.
        shader.Set("area", view_.Target is { } target ? new Vector4(x, target.Height - y - height, width, height) : new(x, y + height, width, -height));
        shader.Set("time", (float)clock_.Time);
        shader.Set("sunDirection", light.Direction);
        shader.Set("sunLight", Rgb(light.Sun));
        shader.Set("skyLight", Rgb(light.Sky));
        shader.Set("groundLight", Rgb(light.Ground));
        shader.Set("unshaded", view_.HasShadows ? 1 - light.Shadow : 1);
        shader.Set("shadowHeight", light.ShadowHeight);
        shader.Set("fog", new Vector4(Rgb(light.Fog), strength));
        // The second part is a factor, which spares the shader a division: a fog from 20 to 70
        // gives (20, 0.02). The minimum of 0.001 prevents a division by 0 when start and end are
        // equal.
        shader.Set("fogRange", new Vector2(light.FogStart, 1 / Math.Max(light.FogEnd - light.FogStart, 0.001f)));

        static Vector3 Rgb(Color c) => new(c.R, c.G, c.B);
    }
}
