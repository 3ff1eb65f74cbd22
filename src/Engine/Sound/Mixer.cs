namespace Banners.Engine;

/// <summary>Mixes all playing voices. The audio device pulls samples from its own thread; without one, clips still advance and end.</summary>
public sealed class Mixer
{
    public const int SampleRate = 44100;

    readonly List<Voice> voices_ = [];
    readonly Lock lock_ = new();

    /// <summary>Set while a sound card takes the samples.</summary>
    public bool HasOutput { get; set; }

    internal void Add(Voice voice)
    {
        lock (lock_) voices_.Add(voice);
    }

    /// <summary>Fills interleaved stereo samples, from -1 to 1.</summary>
    public void Fill(Span<float> mix)
    {
        mix.Clear();
        lock (lock_)
        {
            foreach (var voice in voices_) voice.Mix(mix, SampleRate);
            voices_.RemoveAll(static v => v.IsDone);
        }
        foreach (ref float sample in mix) sample = SoftClip(sample / 32768);
    }

    /// <summary>Soft clipping.</summary>
    internal static float SoftClip(float x)
    {
        float loud = MathF.Abs(x);
        return loud < 0.7f ? x : MathF.CopySign(0.7f + 0.3f * MathF.Tanh((loud - 0.7f) / 0.3f), x);
    }

    internal void Skip(double seconds)
    {
        lock (lock_)
        {
            foreach (var voice in voices_) voice.Skip(seconds);
            voices_.RemoveAll(static v => v.IsDone);
        }
    }
}
