using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>One instance of a mesh: its transform, a tint, and four numbers for its shader, such as the blend between two poses.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly struct Instance(in Matrix4x4 place, Vector4 tint, Vector4 data = default)
{
    public readonly Vector4 X = new(place.M11, place.M21, place.M31, place.M41);
    public readonly Vector4 Y = new(place.M12, place.M22, place.M32, place.M42);
    public readonly Vector4 Z = new(place.M13, place.M23, place.M33, place.M43);
    public readonly Vector4 Tint = tint;
    public readonly Vector4 Data = data;

    public Vector3 Apply(Vector3 p)
    {
        var q = new Vector4(p, 1);
        return new(Vector4.Dot(X, q), Vector4.Dot(Y, q), Vector4.Dot(Z, q));
    }

    /// <summary>The transform's largest scale factor, approximated for bounds.</summary>
    public float Scale => MathF.Sqrt(Math.Max(Length(X.X, Y.X, Z.X), Math.Max(Length(X.Y, Y.Y, Z.Y), Length(X.Z, Y.Z, Z.Z))));

    static float Length(float a, float b, float c) => a * a + b * b + c * c;
}
