/*
 * Builds a canvas of many small cells, copies its finished mesh into plain Raylib meshes, and
 * compares the frame times of the two. Both share one window and one world: switching the canvas
 * off makes the draw handler show the copy instead, so a frame holds one or the other. A second
 * measurement changes a text and times the rebuilding of the mesh; it is printed but does not
 * affect the result.
 */
using System.Diagnostics;
using System.Numerics;
using Banners.Engine;
using Raylib_cs;

namespace Banners.Tools;

/// <summary>An unchanged window, drawn by the UI toolkit and by raw library calls, in alternating frames.</summary>
sealed class UiBench : IBenchmark
{
    const int Cells = 500, Rounds = 150;
    const double Goal = 1.3;

    public string Name => "ui";
    public string Description => $"an unchanged window of {Cells * 4:N0} parts, compared with drawing its quads raw; goal at most {Goal} times as long";

    public bool Run()
    {
        var client = new Client();
        client.Log.Written += (text, _, _) => Console.WriteLine(text);
        using var _ = client.Enter();
        var world = new World(client);
        using var window = new Window(world, "Benchmark") { TargetFrameRate = 0 };
        var canvas = new SceneObject("window").Add<Canvas>();
        for (int i = 0; i < Cells; i++) AddCell(canvas.Object, i);
        window.Step();

        // Comes after the window, since Raylib can upload only once a graphics context exists, and
        // after a first frame of the canvas. The copy is a snapshot: later changes to the canvas
        // do not reach it.
        var raw = new RawQuads(canvas.Mesh, canvas.Object.ToWorld);
        world.On(Phase.Draw, () => { if (!canvas.IsEnabled) raw.Draw(); });
        var frames = FrameComparison.Measure(window, Rounds, isOurs => canvas.IsEnabled = isOurs);
        Console.WriteLine($"  ours {frames.Ours:F2} ms, raw {frames.Raw:F2} ms a frame for {canvas.Mesh.QuadCount} quads "
            + $"in {canvas.Mesh.Batches.Count} batches: {frames.Ratio:F2} times; {frames.Garbage} bytes of garbage a frame");
        // The comparison may have ended on a raw frame, with the canvas switched off.
        canvas.IsEnabled = true;
        double rebuilt = FrameComparison.Median([.. Enumerable.Range(0, 600).Select(i => Change(canvas, i))]);
        Console.WriteLine($"  with one text changing each frame the whole window is rebuilt in {rebuilt:F2} ms");
        return frames.Ratio <= Goal;
    }

    static double Change(Canvas canvas, int i)
    {
        // Set before the clock starts, so only the rebuilding that reading Mesh brings about is
        // timed. The number rises with each call, so the text differs from the one before.
        canvas.Object.Children[0].GetInChildren<Text>()!.Value = i.ToString(System.Globalization.CultureInfo.InvariantCulture);
        long start = Stopwatch.GetTimestamp();
        _ = canvas.Mesh;
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static void AddCell(SceneObject root, int i)
    {
        var cell = new SceneObject($"cell {i}", root).Add<Engine.Image>();
        cell.Color = new(0.3f, 0.2f, 0.15f);
        // Rows of 25 cells, with a gap of 2 between neighbours: cell 499 is in column 24 and row
        // 19, at 1080, 608.
        cell.Rect.Place(Align.BottomLeft, i % 25 * 45, i / 25 * 32, 43, 30);
        cell.Object.Add<Button>();
        var icon = new SceneObject("icon", cell.Object).Add<Engine.Image>();
        icon.Rect.Place(Align.Left, 2, 0, 12, 12);
        var name = new SceneObject("name", cell.Object).Add<Text>();
        name.Value = $"第{i}";
        name.FontSize = 11;
        name.Rect.Place(Align.BottomLeft, 14, 2, 28, 14);
        var count = new SceneObject("count", cell.Object).Add<Text>();
        count.Value = i.ToString(System.Globalization.CultureInfo.InvariantCulture);
        count.FontSize = 10;
        count.Rect.Place(Align.TopLeft, 14, -1, 28, 12);
    }

    /// <summary>One mesh a batch, drawn as the library draws meshes.</summary>
    sealed unsafe class RawQuads
    {
        readonly List<(Raylib_cs.Mesh Mesh, Raylib_cs.Material Material)> batches_ = [];

        public RawQuads(UiMesh quads, Matrix4x4 toPixels)
        {
            foreach (var batch in quads.Batches)
            {
                var mesh = new Raylib_cs.Mesh(batch.QuadCount * 4, batch.QuadCount * 2);
                mesh.AllocVertices();
                mesh.AllocTexCoords();
                mesh.AllocColors();
                mesh.AllocIndices();
                ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
                for (int i = 0; i < batch.QuadCount * 4; i++)
                {
                    // A batch's vertices lie together in the shared array, four to a quad, so one
                    // that starts at quad 10 begins at vertex 40. In the new mesh they count from
                    // 0 again.
                    var v = quads.Vertices[batch.FirstQuad * 4 + i];
                    // The canvas transform is applied once here, which lets Draw use identity
                    // matrices for model and view.
                    mesh.VerticesAs<Vector3>()[i] = Vector3.Transform(v.Position, toPixels);
                    mesh.TexCoordsAs<Vector2>()[i] = v.Uv;
                    mesh.ColorsAs<uint>()[i] = v.Color;
                }
                // Two triangles a quad: quad 1 gets 4, 5, 6 and 4, 6, 7. An index has 16 bits, so
                // a batch can hold at most 16,384 quads.
                for (int i = 0; i < batch.QuadCount * 6; i++) mesh.IndicesAs<ushort>()[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
                Raylib.UploadMesh(ref mesh, false);
                var material = Raylib.LoadMaterialDefault();
                // A batch without a texture keeps the default material's plain white one, so its
                // vertex colours show unchanged.
                if (batch.Texture is { } texture) Raylib.SetMaterialTexture(ref material, MaterialMapIndex.Albedo, Load(texture));
                batches_.Add((mesh, material));
            }
        }

        static Texture2D Load(Engine.Texture texture)
        {
            // The image only borrows the pixels, which must stay pinned until the upload has
            // copied them. It must not be unloaded, as Raylib does not own that memory.
            fixed (byte* pixels = texture.Pixels)
            {
                var image = new Raylib_cs.Image
                {
                    Data = pixels, Width = texture.Width, Height = texture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
                };
                var loaded = Raylib.LoadTextureFromImage(image);
                Raylib.SetTextureFilter(loaded, TextureFilter.Bilinear);
                return loaded;
            }
        }

        public void Draw()
        {
            // Without a depth test, the order of the batches decides what covers what, so they are
            // drawn in the order of the canvas mesh.
            Rlgl.DisableDepthTest();
            Rlgl.DisableBackfaceCulling();
            Rlgl.EnableColorBlend();
            Rlgl.SetBlendMode(Raylib_cs.BlendMode.AlphaPremultiply);
            // Maps pixels to the range from -1 to 1 with the origin at the bottom left: at a width
            // of 1280, x = 640 becomes 640 * 2 / 1280 - 1 = 0. System.Numerics keeps the
            // translation in the last row and Raylib in the last column, hence the transposing.
            Rlgl.SetMatrixProjection(Matrix4x4
                .Transpose(Matrix4x4.CreateScale(2f / Raylib.GetRenderWidth(), 2f / Raylib.GetRenderHeight(), 0) * Matrix4x4.CreateTranslation(-1, -1, 0)));
            Rlgl.SetMatrixModelView(Matrix4x4.Identity);
            foreach (var (mesh, material) in batches_) Raylib.DrawMesh(mesh, material, Matrix4x4.Identity);
        }
    }
}
