namespace Banners.Engine;

/// <summary>Synthesizes a score into a clip: renders each instrument, then adds reverb to the mix.</summary>
public static class Synthesizer
{
    const int SampleRate = Mixer.SampleRate;

    /// <summary>Raise it when the instruments change, to invalidate cached clips.</summary>
    public const int Version = 3;

    /// <summary>The highest peak; the rest is room for the errors of the stored clip.</summary>
    const float Ceiling = 0.92f;

    public static SoundClip Make(Score score)
    {
        int length = Math.Max(1, (int)(score.Length * SampleRate)), whole = length + (int)((score.IsLooped ? 5 : 3.2f) * SampleRate);
        float[] left = new float[whole], right = new float[whole], part = new float[whole];
        var random = new Random(SeedOf(score.Name));
        foreach (var player in score.Parts)
        {
            Array.Clear(part);
            foreach (var (start, tone) in player.Notes) player.Instrument.Play(part.AsSpan(Math.Min((int)(start * SampleRate), whole)), tone, random);
            float toLeft = MathF.Sqrt(0.5f - player.Pan / 2), toRight = MathF.Sqrt(0.5f + player.Pan / 2);
            for (int i = 0; i < whole; i++)
            {
                left[i] += part[i] * toLeft;
                right[i] += part[i] * toRight;
            }
        }
        Reverb.Add(left, right, score.Reverb);
        int end = score.IsLooped ? length : FindEnd(left, right, length);
        if (score.IsLooped)
            for (int i = length; i < whole; i++)
            {
                left[i % length] += left[i];
                right[i % length] += right[i];
            }
        return new(score.Name, 2, SampleRate, Write(left, right, end, score.Level));
    }

    /// <summary>A random seed from a name, stable across machines and runs.</summary>
    static int SeedOf(string name) => name.Aggregate(17, (seed, c) => seed * 31 + c);

    /// <summary>The index after the last audible sample.</summary>
    static int FindEnd(float[] left, float[] right, int min)
    {
        int end = left.Length;
        float peak = left.Concat(right).Max(MathF.Abs);
        while (end > min / 4 && Math.Abs(left[end - 1]) + Math.Abs(right[end - 1]) < peak * 0.004f) end--;
        return end;
    }

    /// <summary>Brings the clip to its level. Only what is loud, such as music, has its peaks pressed.</summary>
    static short[] Write(float[] left, float[] right, int frames, float level)
    {
        const double LoudnessOfLevel1 = -12, MaxPress = 2.2;
        float peak = 1e-9f;
        for (int i = 0; i < frames; i++) peak = Math.Max(peak, Math.Max(MathF.Abs(left[i]), MathF.Abs(right[i])));
        double louder = LoudnessOfLevel1 - Loudness.Of(left.AsSpan(0, frames), right.AsSpan(0, frames));
        float gain = (float)Math.Min(Math.Pow(10, louder / 20) * level, MaxPress / peak);
        var samples = new short[frames * 2];
        for (int i = 0; i < samples.Length; i++) samples[i] = (short)(Mixer.SoftClip((i % 2 == 0 ? left : right)[i / 2] * gain) * Ceiling * short.MaxValue);
        return samples;
    }
}
