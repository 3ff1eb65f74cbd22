/*
 * Builds the easing curves from a few formulas that start slowly. In uses a formula as it is, Out
 * turns it round in time and value, and InOut joins a half-size copy of each. Named looks among
 * the public static properties, so a curve added as such a property can also be named in text.
 */
using System.Reflection;

namespace Banners.Engine;

/// <summary>The standard easing curves from 0 to 1. "In" starts slowly, "Out" ends slowly.</summary>
public static class Ease
{
    /// <summary>The default ease of tweens.</summary>
    public static Curve Default => OutQuad;

    public static Curve Linear { get; } = Curve.Of(nameof(Linear), x => x);
    public static Curve InQuad { get; } = In(nameof(InQuad), Quad);
    public static Curve OutQuad { get; } = Out(nameof(OutQuad), Quad);
    public static Curve InCubic { get; } = In(nameof(InCubic), Cubic);
    public static Curve OutCubic { get; } = Out(nameof(OutCubic), Cubic);
    public static Curve InQuart { get; } = In(nameof(InQuart), Quart);
    public static Curve InQuint { get; } = In(nameof(InQuint), Quint);
    public static Curve InSine { get; } = In(nameof(InSine), Sine);
    public static Curve OutSine { get; } = Out(nameof(OutSine), Sine);
    public static Curve InOutSine { get; } = InOut(nameof(InOutSine), Sine);
    public static Curve OutCirc { get; } = Out(nameof(OutCirc), Circ);
    public static Curve OutExpo { get; } = Out(nameof(OutExpo), Expo);
    public static Curve InBack { get; } = In(nameof(InBack), Back);
    public static Curve OutBack { get; } = Out(nameof(OutBack), Back);
    public static Curve InOutBack { get; } = InOut(nameof(InOutBack), x => Back(x, 1.70158f * 1.525f));

    static float Quad(float x) => x * x;
    static float Cubic(float x) => x * x * x;
    static float Quart(float x) => x * x * x * x;
    static float Quint(float x) => x * x * x * x * x;
    static float Sine(float x) => 1 - MathF.Cos(x * MathF.PI / 2);
    static float Circ(float x) => 1 - MathF.Sqrt(1 - x * x);
    /// <summary>
    /// The power alone would still give 1/1024 at 0, so the start is set apart to be exactly 0.
    /// </summary>
    static float Expo(float x) => x <= 0 ? 0 : MathF.Pow(2, 10 * (x - 1));
    static float Back(float x) => Back(x, 1.70158f);
    /// <summary>
    /// Negative while x is below far / (far + 1), about 0.63 for 1.70158, so the curve first backs
    /// away; at 1 it gives 1 for any far.
    /// </summary>
    static float Back(float x, float far) => x * x * ((far + 1) * x - far);

    static Curve In(string name, Func<float, float> f) => Curve.Of(name, f);
    /// <summary>
    /// OutQuad at 0.25 gives 1 - 0.75 * 0.75 = 0.4375.
    /// </summary>
    static Curve Out(string name, Func<float, float> f) => Curve.Of(name, x => 1 - f(1 - x));
    /// <summary>
    /// The halves meet at 0.5: InOutSine gives about 0.146 at 0.25 and 0.854 at 0.75.
    /// </summary>
    static Curve InOut(string name, Func<float, float> f) => Curve.Of(name, x => x < 0.5f ? f(2 * x) / 2 : 1 - f(2 - 2 * x) / 2);

    /// <summary>The ease of that name, or null.</summary>
    public static Curve? Named(string name) =>
        typeof(Ease).GetProperty(name, BindingFlags.Public | BindingFlags.Static | BindingFlags.IgnoreCase)?.GetValue(null) as Curve;
}
