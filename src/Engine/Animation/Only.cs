/*
 * Uses NaN to mark the axes that a tween leaves alone: the mark survives interpolation, since
 * arithmetic with NaN gives NaN, and Over then keeps the current value of those axes.
 */
namespace Banners.Engine;

/// <summary>A target for some axes: a tween with Only.Y(20) leaves x and z to others.</summary>
public readonly record struct Only(float XValue, float YValue, float ZValue)
{
    public static Only X(float value) => new(value, float.NaN, float.NaN);
    public static Only Y(float value) => new(float.NaN, value, float.NaN);
    public static Only Z(float value) => new(float.NaN, float.NaN, value);

    /// <summary>
    /// Drops z, so Only.Z(5) becomes a target that changes neither axis.
    /// </summary>
    public static implicit operator Vector2(Only only) => new(only.XValue, only.YValue);
    public static implicit operator Vector3(Only only) => new(only.XValue, only.YValue, only.ZValue);

    internal static Vector3 Over(Vector3 now, Vector3 value) => new(Over(now.X, value.X), Over(now.Y, value.Y), Over(now.Z, value.Z));

    internal static Vector2 Over(Vector2 now, Vector2 value) => new(Over(now.X, value.X), Over(now.Y, value.Y));

    static float Over(float now, float value) => float.IsNaN(value) ? now : value;
}
