namespace Banners.Engine;

/// <summary>One corner of a quad of the interface: screen pixels, origin bottom left, y up.</summary>
public struct UiVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public uint Color;
}

/// <summary>Quads that are drawn in one go: four vertices each, corners in circular order.</summary>
public readonly record struct UiBatch(Texture? Texture, string Shader, Vector4 Clip, int First, int Count);

/// <summary>
/// What draws. The interface hands its quads here whole, once a frame; without a window nothing takes them.
/// </summary>
public interface IGraphicsDevice
{
    int Width { get; }
    int Height { get; }
    void DrawUi(ReadOnlySpan<UiVertex> vertices, ReadOnlySpan<UiBatch> batches);
}

public sealed class NoGraphicsDevice(int width = 1136, int height = 640) : IGraphicsDevice
{
    public int Width => width;
    public int Height => height;
    public void DrawUi(ReadOnlySpan<UiVertex> vertices, ReadOnlySpan<UiBatch> batches) { }
}
