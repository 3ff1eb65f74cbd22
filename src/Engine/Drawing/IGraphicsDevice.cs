namespace Banners.Engine;

/// <summary>
/// What draws. A frame begins with the cameras; the interface's overlay canvases come last, in their order.
/// </summary>
public interface IGraphicsDevice
{
    /// <summary>The size of the screen in pixels.</summary>
    int Width { get; }
    int Height { get; }

    /// <summary>Clears the screen for a new frame.</summary>
    void BeginFrame(Color background) { }

    /// <summary>What has been drawn so far this frame: red, green, blue and opacity, top row first.</summary>
    byte[] ReadScreen() => new byte[Width * Height * 4];

    /// <summary>Writes what has been drawn so far this frame as a PNG file.</summary>
    void SaveScreen(string path) => File.WriteAllBytes(path, Png.Encode(Width, Height, ReadScreen()));

    /// <summary>Turns to a camera's target and clears it as the view says.</summary>
    void Begin(View view) { }

    /// <summary>Draws what the camera of the last view sees.</summary>
    void Draw(DrawList list) { }

    /// <summary>Fills a target with what a shader makes of a finished picture.</summary>
    void Apply(Material effect, RenderTexture picture, RenderTexture? target) { }

    /// <summary>What has been drawn into a texture: red, green, blue and opacity, top row first.</summary>
    byte[] Read(RenderTexture texture) => new byte[texture.Width * texture.Height * 4];

    void Release(Texture texture) { }

    /// <summary>
    /// Draws one canvas, premultiplied over what is there. The matrix leads from canvas units to clip space (row vectors).
    /// In the world it is hidden by what stands before it, but hides nothing itself.
    /// </summary>
    void DrawUi(UiMesh mesh, in Matrix4x4 toClip, bool isInWorld = false);
}

/// <summary>Stands in where there is no window: tests, the server, checks.</summary>
public sealed class NoGraphicsDevice(int width = 1136, int height = 640) : IGraphicsDevice
{
    public int Width => width;
    public int Height => height;
    public void DrawUi(UiMesh mesh, in Matrix4x4 toClip, bool isInWorld) { }
}
