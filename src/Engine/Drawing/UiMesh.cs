using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>A corner of a quad, in the units of its canvas with y up. The colour is premultiplied, red in the lowest byte.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct UiVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public uint Color;
}

/// <summary>
/// Quads that are drawn in one go. Without a texture they are plain colour, without a material the ordinary interface
/// shader draws them: texture times colour.
/// </summary>
public readonly record struct UiBatch(Texture? Texture, Material? Material, UiMask? Mask, int FirstQuad, int QuadCount);

/// <summary>A picture whose opacity cuts out what is drawn: its texture coordinates are position.xy * ToUv.xy + ToUv.zw.</summary>
public sealed record UiMask(Texture Texture, Vector4 ToUv);

/// <summary>
/// All quads of a canvas: four vertices each, in circular order. It changes only when something on the canvas does, so a
/// device may keep what it has uploaded while its version stays the same.
/// </summary>
public sealed class UiMesh : DeviceObject
{
    public UiVertex[] Vertices { get; internal set; } = [];
    public int QuadCount { get; internal set; }
    public List<UiBatch> Batches { get; } = [];
}
