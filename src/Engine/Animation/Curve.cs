namespace Banners.Engine;

/// <summary>
/// An animation curve over time or progress, mostly from 0 to 1. As text it is the name of an ease ("OutBack") or keys: "0,0 0.4,1.2 1,1", each time, value and
/// optionally the in and out tangents; without them the curve runs smoothly through the key.
/// </summary>
public abstract class Curve : IAsset
{
    public string Name { get; private init; } = "";

    public abstract float At(float x);

    public static Curve Parse(string text) =>
        Ease.Named(text.Trim()) ?? new KeyCurve([.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(CurveKey.Parse)]) { Name = text };

    /// <summary>A curve given by a formula.</summary>
    public static Curve Of(string name, Func<float, float> formula) => new FormulaCurve(formula) { Name = name };

    public override string ToString() => Name;

    sealed class FormulaCurve(Func<float, float> formula) : Curve
    {
        public override float At(float x) => formula(x);
    }
}
