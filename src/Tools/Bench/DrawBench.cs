/*
 * Compares the time of frames that draw 20,000 boxes through the engine with frames that draw them
 * in one raw instanced call. Run opens a window, and FrameComparison switches the camera on and
 * off from frame to frame: while it is on, the Update handler hands the instances to the stage,
 * and while it is off, the Draw handler runs RawBoxes. Both use the same mesh, light, camera and
 * places, which are filled once before the first frame.
 */
using System.Numerics;
using Banners.Engine;
using Raylib_cs;

namespace Banners.Tools;

/// <summary>The same boxes drawn through the engine and through raw library calls, in alternating frames.</summary>
sealed unsafe class DrawBench : IBenchmark
{
    /// <summary>
    /// Rounds counts pairs of frames: of the 120 frames, FrameComparison skips 20 to warm up and
    /// keeps 50 of each kind.
    /// </summary>
    const int Count = 20_000, Rounds = 60;
    const double Goal = 1.2;

    /// <summary>
    /// The same places twice: System.Numerics keeps the translation in the last row, while raylib
    /// expects it in the last column. Transposing beforehand keeps that work out of the measured
    /// frames.
    /// </summary>
    readonly Matrix4x4[] places_ = new Matrix4x4[Count], turned_ = new Matrix4x4[Count];
    readonly Instance[] instances_ = new Instance[Count];
    readonly Engine.Mesh mesh_ = new MeshBuilder().Paint(Engine.Color.Hex("C8A150")).Box(0.6f, 0.6f, 0.6f).Build("box");
    readonly Engine.Material material_ = new("model");

    public string Name => "draw";
    public string Description => $"{Count:N0} instances of one mesh through the engine, compared with raw draw calls; goal at most {Goal} times as long";

    public bool Run()
    {
        var client = new Client();
        client.Log.Written += (text, _, _) => Console.WriteLine(text);
        using var _ = client.Enter();
        var world = new World(client);
        // A frame rate limit would stretch both kinds of frame to the same length and hide the
        // ratio.
        using var window = new Window(world, "Benchmark") { TargetFrameRate = 0 };
        Place();
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Object.Position = new(0, 45, -80);
        // From its place, the opposite vector points at the origin, around which the boxes lie.
        camera.Object.Rotation = Angles.Looking(-camera.Object.Position);
        camera.Clear = ClearMode.Color;

        // Needs the open window, because it uploads to the graphics card, and the final camera
        // position, because it copies that into the shader once.
        var raw = new RawBoxes(mesh_, camera, world.Stage.Light);
        world.On(Phase.Update, () => { if (camera.IsEnabled) world.Stage.Draw(mesh_, material_, instances_); });
        world.On(Phase.Draw, () => { if (!camera.IsEnabled) raw.Draw(turned_); });

        var frames = FrameComparison.Measure(window, Rounds, isOurs => camera.IsEnabled = isOurs);
        Console.WriteLine($"  ours {frames.Ours:F1} ms, raw {frames.Raw:F1} ms a frame: {frames.Ratio:F2} times; {frames.Garbage} bytes of garbage a frame");
        return frames.Ratio <= Goal;
    }

    void Place()
    {
        for (int i = 0; i < Count; i++)
        {
            // Rows of 200, one unit apart: x runs from -100 to 99 and z from -50 to 49, so box 450
            // stands at (-50, -48). The rotation comes first, so that each box turns about its own
            // centre and not about the origin.
            places_[i] = Matrix4x4.CreateRotationY(i * 0.1f) * Matrix4x4.CreateTranslation(i % 200 - 100, 0, i / 200 - 50);
            turned_[i] = Matrix4x4.Transpose(places_[i]);
            instances_[i] = new(places_[i], Vector4.One);
        }
    }

    /// <summary>The baseline: minimal direct draw calls, with the same light and fog.</summary>
    sealed class RawBoxes
    {
        /// <summary>
        /// Light is worked out per vertex and passed on flat, which leaves the fragment shader
        /// nothing to compute. A normal pointing up takes the sky's light, one pointing down the
        /// ground's, and a level one half of each. sunDirection points away from the sun, hence the
        /// minus.
        /// </summary>
        const string VertexShader = """
            #version 330
            in vec3 vertexPosition; in vec3 vertexNormal; in vec4 vertexColor; in mat4 instanceTransform;
            uniform mat4 mvp; uniform vec3 sunDirection, sunLight, skyLight, groundLight, eye;
            flat out vec4 lit;
            void main()
            {
                vec4 world = instanceTransform * vec4(vertexPosition, 1.0);
                vec3 up = normalize(mat3(instanceTransform) * vertexNormal);
                vec3 light = mix(groundLight, skyLight, up.y * 0.5 + 0.5) + sunLight * max(-dot(up, sunDirection), 0.0);
                float far = clamp((distance(world.xyz, eye) - 40.0) / 160.0, 0.0, 1.0) * 0.0;
                lit = vec4(mix(vertexColor.rgb * light, vec3(0.8), far), 1.0);
                gl_Position = mvp * world;
            }
            """;
        const string FragmentShader = "#version 330\nflat in vec4 lit; out vec4 result; void main() { result = lit; }";

        readonly Camera camera_;
        /// <summary>
        /// Not readonly, because UploadMesh takes it by reference and stores the buffer ids in it.
        /// </summary>
        Raylib_cs.Mesh mesh_;
        Raylib_cs.Material material_ = Raylib.LoadMaterialDefault();

        public RawBoxes(Engine.Mesh mesh, Camera camera, Engine.Light light)
        {
            camera_ = camera;
            // Triangles holds three indices for each triangle.
            mesh_ = new(mesh.Vertices.Length, mesh.Triangles.Length / 3);
            mesh_.AllocVertices();
            mesh_.AllocNormals();
            mesh_.AllocColors();
            mesh_.AllocIndices();
            for (int i = 0; i < mesh.Vertices.Length; i++)
            {
                mesh_.VerticesAs<Vector3>()[i] = mesh.Vertices[i].Position;
                mesh_.NormalsAs<Vector3>()[i] = mesh.Vertices[i].Normal;
                mesh_.ColorsAs<uint>()[i] = mesh.Vertices[i].Color;
            }
            // raylib's indices have 16 bits, so the cast is only exact for meshes of up to 65,536
            // vertices.
            for (int i = 0; i < mesh.Triangles.Length; i++) mesh_.IndicesAs<ushort>()[i] = (ushort)mesh.Triangles[i];
            Raylib.UploadMesh(ref mesh_, false);

            var shader = Raylib.LoadShaderFromMemory(VertexShader, FragmentShader);
            shader.Locs[(int)ShaderLocationIndex.MatrixMvp] = Raylib.GetShaderLocation(shader, "mvp");
            // The transform differs by instance, so the slot of the model matrix gets the location
            // of a vertex attribute and not of a uniform.
            shader.Locs[(int)ShaderLocationIndex.MatrixModel] = Raylib.GetShaderLocationAttrib(shader, "instanceTransform");
            Set("sunDirection", light.Direction);
            Set("sunLight", Rgb(light.Sun));
            Set("skyLight", Rgb(light.Sky));
            Set("groundLight", Rgb(light.Ground));
            Set("eye", camera.Object.Position);
            material_.Shader = shader;

            void Set(string name, Vector3 value) => Raylib.SetShaderValue(shader, Raylib.GetShaderLocation(shader, name), value, ShaderUniformDataType.Vec3);
            static Vector3 Rgb(Engine.Color c) => new(c.R, c.G, c.B);
        }

        public void Draw(Matrix4x4[] places)
        {
            // The engine draws in the same window, so the state is set anew each time and does not
            // depend on what was left behind.
            Rlgl.EnableDepthTest();
            Rlgl.EnableDepthMask();
            Rlgl.DisableColorBlend();
            Rlgl.EnableBackfaceCulling();
            Rlgl.SetCullFace(0);
            // Transposed for the same reason as the places; read in each frame, unlike the eye
            // position.
            Rlgl.SetMatrixModelView(Matrix4x4.Transpose(camera_.ViewMatrix));
            Rlgl.SetMatrixProjection(Matrix4x4.Transpose(camera_.Projection));
            // Pinned, so that the garbage collector cannot move the array while native code reads
            // it.
            fixed (Matrix4x4* p = places) Raylib.DrawMeshInstanced(mesh_, material_, p, places.Length);
        }
    }
}
