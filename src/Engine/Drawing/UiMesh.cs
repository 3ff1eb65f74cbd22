using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>A UI vertex in canvas units, y up. The colour is premultiplied, red in the lowest byte.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct UiVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public uint Color;
}

/// <summary>Quads of one draw call. Without a texture they are plain colour; without a material the default UI shader is used.</summary>
public readonly record struct UiBatch(Texture? Texture, Material? Material, UiMask? Mask, int FirstQuad, int QuadCount);

/// <summary>An alpha mask: its texture coordinates are position.xy * ToUv.xy + ToUv.zw.</summary>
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
