using System.Globalization;

namespace Banners.Engine;

/// <summary>A point of a <see cref="KeyCurve"/>; slopes are value per time, before and after the point.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = float.NaN, float SlopeOut = float.NaN)
{
    public static CurveKey Parse(string text)
    {
        var parts = text.Split(',');
        if (parts.Length is < 2 or > 4) throw new FormatException($"'{text}' is not a curve key: time,value[,slope[,slope after]].");
        float slope = parts.Length > 2 ? Number(2) : float.NaN;
        return new(Number(0), Number(1), slope, parts.Length > 3 ? Number(3) : slope);

        float Number(int i) => float.Parse(parts[i], CultureInfo.InvariantCulture);
    }
}

/// <summary>A smooth curve through keys in the order of their times; before the first and after the last it stays level.</summary>
public sealed class KeyCurve : Curve
{
    readonly CurveKey[] keys_;

    public KeyCurve(params CurveKey[] keys)
    {
        if (keys.Length == 0) throw new FormatException("A curve needs at least one key.");
        keys_ = [.. keys.OrderBy(k => k.Time)];
        for (int i = 0; i < keys_.Length; i++)
        {
            if (!float.IsNaN(keys_[i].SlopeIn)) continue;
            float slope = SlopeThrough(i);
            keys_[i] = keys_[i] with { SlopeIn = slope, SlopeOut = slope };
        }
    }

    /// <summary>The tangent at a key; flat at peaks and ends, so that the curve does not overshoot its keys.</summary>
    float SlopeThrough(int i)
    {
        if (keys_.Length == 2) return Slope(0);
        if (i == 0 || i == keys_.Length - 1) return 0;
        float before = Slope(i - 1), after = Slope(i);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    float Slope(int i)
    {
        float time = keys_[i + 1].Time - keys_[i].Time;
        return time == 0 ? 0 : (keys_[i + 1].Value - keys_[i].Value) / time;
    }

    public override float At(float x)
    {
        if (!(x > keys_[0].Time)) return keys_[0].Value;
        if (x >= keys_[^1].Time) return keys_[^1].Value;
        int i = 1;
        while (keys_[i].Time <= x) i++;
        var (a, b) = (keys_[i - 1], keys_[i]);
        float span = b.Time - a.Time, t = (x - a.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.SlopeOut
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.SlopeIn;
    }
}
