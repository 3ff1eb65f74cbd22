namespace Banners.Engine;

/// <summary>The rendering backend. A frame begins with the cameras; the UI's overlay canvases come last, in their order.</summary>
public interface IGraphicsDevice
{
    /// <summary>The size of the screen in pixels.</summary>
    int Width { get; }
    int Height { get; }

    /// <summary>Clears the screen for a new frame.</summary>
    void BeginFrame(Color background) { }

    /// <summary>Reads back the frame so far as RGBA, top row first.</summary>
    byte[] ReadScreen() => new byte[Width * Height * 4];

    /// <summary>Saves a screenshot of the frame so far as a PNG file.</summary>
    void SaveScreen(string path) => File.WriteAllBytes(path, ImageEncoder.Png(Width, Height, ReadScreen()));

    /// <summary>Binds a camera's render target and clears it as the view says.</summary>
    void Begin(View view) { }

    /// <summary>Draws what the camera of the last view sees.</summary>
    void Draw(DrawList list) { }

    /// <summary>Applies a post-processing shader to a frame and writes the result to a target.</summary>
    void Apply(Material effect, RenderTexture picture, RenderTexture? target) { }

    /// <summary>Reads back a render texture as RGBA, top row first.</summary>
    byte[] Read(RenderTexture texture) => new byte[texture.Width * texture.Height * 4];

    /// <summary>Keeps the texture as if it had just been drawn. False if it needs preparation first, such as decoding its image.</summary>
    bool TryKeep(Texture texture) => true;

    /// <summary>Does now what drawing the texture for the first time would do.</summary>
    void Prepare(Texture texture) { }

    void Release(Texture texture) { }

    /// <summary>
    /// Draws one canvas with premultiplied alpha. The matrix maps canvas units to clip space (row vectors). World canvases are depth-tested but don't write
    /// depth.
    /// </summary>
    void DrawUi(UiMesh mesh, in Matrix4x4 toClip, bool isInWorld = false);
}

/// <summary>Headless device for tests, the server and checks.</summary>
public sealed class NoGraphicsDevice(int width = 1136, int height = 640) : IGraphicsDevice
{
    public int Width => width;
    public int Height => height;
    public void DrawUi(UiMesh mesh, in Matrix4x4 toClip, bool isInWorld) { }
}
