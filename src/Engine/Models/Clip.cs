using System.Globalization;

namespace Banners.Engine;

/// <summary>A skeletal animation clip: joint rotations and offsets from the rest pose over time.</summary>
public sealed class Clip : IAsset
{
    /// <summary>One channel of one joint: its values are evenly spaced over the clip and smoothly interpolated.</summary>
    public readonly record struct Track(string Joint, Channel Channel, float[] Values);

    public enum Channel { X, Y, Z, Right, Up, Forward }

    public required string Name { get; init; }
    public required float Length { get; init; }
    public bool IsLooped { get; init; }
    public required IReadOnlyList<Track> Tracks { get; init; }

    /// <summary>
    /// Parses a clip from lines such as <c>leg.left x 30 0 -30 0</c>: a joint, what changes (x, y, z: degrees about that axis; right, up, forward: metres) and
    /// its values, spread evenly. In a looped clip the first value follows the last.
    /// </summary>
    public static Clip Parse(string name, float seconds, bool isLooped, string moves)
    {
        var tracks = new List<Track>();
        foreach (string line in moves.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            float number = 0;
            if (words.Length < 3 || !Enum.TryParse<Channel>(words[1], true, out var channel)
                || !words[2..].All(w => float.TryParse(w, CultureInfo.InvariantCulture, out number)))
                throw new FormatException($"Clip '{name}': can't read '{line}'.");
            tracks.Add(new(words[0], channel, [.. words[2..].Select(w => float.Parse(w, CultureInfo.InvariantCulture))]));
        }
        return new Clip { Name = name, Length = seconds, IsLooped = isLooped, Tracks = tracks };
    }

    /// <summary>The track's value at a time: a curve through its values.</summary>
    public float At(in Track track, float time)
    {
        var values = track.Values;
        int last = values.Length - 1;
        if (last == 0) return values[0];
        float at = Length > 0 ? time / Length * (IsLooped ? values.Length : last) : 0;
        int i = (int)MathF.Floor(at);
        float t = at - i, a = Value(i - 1), b = Value(i), c = Value(i + 1), d = Value(i + 2);
        return b + t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a))) / 2;

        float Value(int n) => IsLooped ? values[(n % values.Length + values.Length) % values.Length] : values[Math.Clamp(n, 0, last)];
    }
}
