namespace Banners.Engine;

public enum ClearMode
{
    Sky,
    Color,

    /// <summary>Clears only the depth buffer.</summary>
    Depth,
    Nothing,
}

/// <summary>A camera's render parameters for one frame.</summary>
public sealed class View
{
    public RenderTexture? Target { get; internal set; }

    /// <summary>The part of the target in pixels from its bottom left.</summary>
    public (int X, int Y, int Width, int Height) Area { get; internal set; }

    public ClearMode Clear { get; internal set; }
    public Color Background { get; internal set; }

    /// <summary>
    /// From the world to clip space, depth -1 to 1, for row vectors. Textures begin with their top row, so a view into one
    /// is upside down.
    /// </summary>
    public Matrix4x4 ViewProjection { get; internal set; }
    public Vector3 Eye { get; internal set; }

    /// <summary>Whether fronts run clockwise on the target; they do not in views that are mirrored or upside down.</summary>
    public bool IsFrontClockwise { get; internal set; }

    public bool HasFog { get; internal set; }
    public bool HasShadows { get; internal set; }
    public Light Light { get; internal set; } = new();
}
