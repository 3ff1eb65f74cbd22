/*
 * Plays a clip at its own position, resampled to the output rate. The caller sets Left and Right,
 * then calls Mix for each buffer, or Skip to let time pass unheard. Stop and FadeOut only set
 * state; the next Mix or Skip acts on it and sets IsDone when the voice has ended.
 */
namespace Banners.Engine;

/// <summary>One playing instance of a clip.</summary>
sealed class Voice(SoundClip clip, bool isLooped)
{
    /// <summary>
    /// A negative lastLeft_ means nothing was mixed yet, so real volumes must not be negative.
    /// </summary>
    float lastLeft_ = -1, lastRight_, fade_ = 1, fadePerSecond_;
    bool isStopped_;

    public SoundClip Clip => clip;
    public bool IsLooped { get; set; } = isLooped;

    /// <summary>In frames of the clip.</summary>
    public double Position { get; set; }
    public bool IsDone { get; set; }
    public float Left { get; set; }
    public float Right { get; set; }

    /// <summary>Fades out within the next buffer, because a sudden end clicks.</summary>
    public void Stop()
    {
        Left = 0;
        Right = 0;
        isStopped_ = true;
    }

    public void FadeOut(float seconds) => fadePerSecond_ = 1 / seconds;

    /// <summary>Advances without producing output.</summary>
    public void Skip(double seconds)
    {
        Move(seconds * clip.SampleRate);
        Fade(seconds);
        // Nothing is heard here, so a stopped voice can end at once without a ramp.
        IsDone |= isStopped_ || fade_ == 0;
    }

    void Fade(double seconds) => fade_ = Math.Max(0, fade_ - fadePerSecond_ * (float)seconds);

    void Move(double frames)
    {
        Position += frames;
        if (Position < clip.Frames) return;
        // The remainder keeps the overshoot, so a loop stays in time. An empty clip ends instead
        // of dividing by zero.
        if (IsLooped && clip.Frames > 0) Position %= clip.Frames;
        else IsDone = true;
    }

    /// <summary>Mixes into a stereo buffer. Volume changes are ramped to avoid clicks.</summary>
    public void Mix(Span<float> mix, int rate)
    {
        if (IsDone) return;
        // Read before the ramp is set up: a voice counts as ended only if it was already stopped
        // when this buffer began.
        bool isEnd = isStopped_;
        // The first buffer starts at its target volume, which leaves the clip's own attack intact.
        if (lastLeft_ < 0)
        {
            lastLeft_ = Left;
            lastRight_ = Right;
        }
        Fade(mix.Length / 2.0 / rate);
        float fromLeft = lastLeft_, fromRight = lastRight_, toLeft = Left * fade_, toRight = Right * fade_;
        lastLeft_ = toLeft;
        lastRight_ = toRight;
        double step = (double)clip.SampleRate / rate;
        // A silent voice still moves on, so it is at the right place when it becomes audible.
        if (fromLeft + fromRight + toLeft + toRight == 0) Move(step * (mix.Length / 2));
        else Mix(mix, step, new(fromLeft, fromRight), new(toLeft, toRight));
        IsDone |= isEnd || fade_ == 0;
    }

    void Mix(Span<float> mix, double step, Vector2 from, Vector2 to)
    {
        var samples = clip.Samples;
        // For mono, second is 0 and both sides read the same sample.
        int channels = clip.Channels, second = channels - 1;
        for (int i = 0; i < mix.Length && !IsDone; i += 2)
        {
            // Past the last frame a loop blends into its first one; otherwise the last frame is
            // held.
            int at = (int)Position, next = at + 1 < clip.Frames ? at + 1 : IsLooped ? 0 : at;
            float part = (float)(Position - at);
            int a = at * channels, b = next * channels;
            // The last frame lands exactly on the target, where the next buffer's ramp begins.
            var volume = Vector2.Lerp(from, to, i / (mix.Length - 2f));
            mix[i] += (samples[a] + (samples[b] - samples[a]) * part) * volume.X;
            mix[i + 1] += (samples[a + second] + (samples[b + second] - samples[a + second]) * part) * volume.Y;
            // May set IsDone, which leaves the rest of the buffer as it was.
            Move(step);
        }
    }
}
