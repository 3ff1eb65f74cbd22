namespace Banners.Engine;

/// <summary>
/// Mixes all playing voices. The audio device pulls samples from its own thread; while none does, because there is no device or the sound server has ended,
/// clips still advance and end.
/// </summary>
public sealed class Mixer
{
    public const int SampleRate = 44100;

    /// <summary>Seconds without a request for samples after which the device counts as gone.</summary>
    const double MaxPause = 0.5;

    readonly List<Voice> voices_ = [];
    readonly Lock lock_ = new();
    double pause_ = double.PositiveInfinity;
    bool isAsked_;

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
            isAsked_ = true;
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

    /// <summary>A frame has passed. Advances the clips unless the device does.</summary>
    internal void Pass(double seconds)
    {
        lock (lock_)
        {
            // After one long frame, the whole process may have stood still, and the device goes on.
            pause_ = isAsked_ ? 0 : pause_ + Math.Min(seconds, MaxPause / 2);
            isAsked_ = false;
            if (pause_ < MaxPause) return;
            foreach (var voice in voices_) voice.Skip(seconds);
            voices_.RemoveAll(static v => v.IsDone);
        }
    }
}
