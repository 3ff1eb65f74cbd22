namespace Banners.Engine;

/// <summary>One playing instance of a clip.</summary>
sealed class Voice(SoundClip clip, bool isLooped)
{
    float lastLeft_ = -1, lastRight_;

    public SoundClip Clip => clip;
    public bool IsLooped { get; set; } = isLooped;

    /// <summary>In frames of the clip.</summary>
    public double Position { get; set; }
    public bool IsDone { get; set; }
    public float Left { get; set; }
    public float Right { get; set; }

    /// <summary>Advances without producing output.</summary>
    public void Skip(double seconds) => Move(seconds * clip.SampleRate);

    void Move(double frames)
    {
        Position += frames;
        if (Position < clip.Frames) return;
        if (IsLooped && clip.Frames > 0) Position %= clip.Frames;
        else IsDone = true;
    }

    /// <summary>Mixes into a stereo buffer. Volume changes are ramped to avoid clicks.</summary>
    public void Mix(Span<float> mix, int rate)
    {
        if (IsDone) return;
        if (lastLeft_ < 0)
        {
            lastLeft_ = Left;
            lastRight_ = Right;
        }
        int count = mix.Length / 2;
        float left = lastLeft_, right = lastRight_, leftStep = (Left - left) / count, rightStep = (Right - right) / count;
        lastLeft_ = Left;
        lastRight_ = Right;
        double step = (double)clip.SampleRate / rate;
        if (left + right + Left + Right == 0)
        {
            Move(step * count);
            return;
        }
        var samples = clip.Samples;
        int channels = clip.Channels, second = channels - 1;
        for (int i = 0; i < mix.Length && !IsDone; i += 2)
        {
            int at = (int)Position, next = at + 1 < clip.Frames ? at + 1 : IsLooped ? 0 : at;
            float part = (float)(Position - at);
            int a = at * channels, b = next * channels;
            mix[i] += (samples[a] + (samples[b] - samples[a]) * part) * left;
            mix[i + 1] += (samples[a + second] + (samples[b + second] - samples[a + second]) * part) * right;
            left += leftStep;
            right += rightStep;
            Move(step);
        }
    }
}
