using System.Globalization;

namespace Banners.Engine;

/// <summary>
/// Keyframes of one property of one part: "time value [ease]" between semicolons. The ease leads from the previous key to this one. Numbers, vectors and
/// colours are interpolated; anything else steps at its time.
/// </summary>
sealed class Track
{
    readonly (float At, string Value, Curve Ease)[] keys_;

    public Track(string part, string property, string text)
    {
        Part = part;
        Property = property;
        keys_ = [.. text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(ReadKey)];
        if (keys_.Length == 0) throw new FormatException($"{part} {property}: a track needs a key.");
    }

    /// <summary>The part's path below the animator; empty for the animator's own object.</summary>
    public string Part { get; }

    public string Property { get; }

    public float Length => keys_[^1].At;

    (float, string, Curve) ReadKey(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 2 || !float.TryParse(words[0], NumberStyles.Float, CultureInfo.InvariantCulture, out float at))
            throw new FormatException($"{Part} {Property}: '{text.Trim()}' is not a key: time value [ease].");
        var ease = words.Length > 2 ? Ease.Named(words[^1]) : null;
        return (at, string.Join(' ', words[1..(ease is null ? words.Length : ^1)]), ease ?? Ease.Default);
    }

    /// <summary>Binds the track to a property's setter.</summary>
    public IBoundTrack Bind<T>(Action<T> set, Assets assets)
    {
        var keys = Array.ConvertAll(keys_, k => new BoundTrack<T>.Key(k.At, (T)TextValues.Read(typeof(T), k.Value, assets, Log.Error)!, k.Ease));
        return new BoundTrack<T>(keys, set, Interpolators.Of<T>());
    }
}

interface IBoundTrack
{
    void Apply(float time);
}

sealed class BoundTrack<T>(BoundTrack<T>.Key[] keys, Action<T> set, Func<T, T, float, T>? mix) : IBoundTrack
{
    public readonly record struct Key(float At, T Value, Curve Ease);

    public void Apply(float time)
    {
        int next = 0;
        while (next < keys.Length && keys[next].At <= time) next++;
        if (next == 0) set(keys[0].Value);
        else if (next == keys.Length || mix is null) set(keys[next - 1].Value);
        else
        {
            var (a, b) = (keys[next - 1], keys[next]);
            set(mix(a.Value, b.Value, b.Ease.At((time - a.At) / (b.At - a.At))));
        }
    }
}

static class Interpolators
{
    /// <summary>The interpolation function for the type, or null if it has none.</summary>
    public static Func<T, T, float, T>? Of<T>() =>
        typeof(T) == typeof(float) ? (Func<T, T, float, T>)(object)(Func<float, float, float, float>)float.Lerp
        : typeof(T) == typeof(Vector2) ? (Func<T, T, float, T>)(object)(Func<Vector2, Vector2, float, Vector2>)Vector2.Lerp
        : typeof(T) == typeof(Vector3) ? (Func<T, T, float, T>)(object)(Func<Vector3, Vector3, float, Vector3>)Vector3.Lerp
        : typeof(T) == typeof(Color) ? (Func<T, T, float, T>)(object)(Func<Color, Color, float, Color>)Color.Lerp
        : null;
}
