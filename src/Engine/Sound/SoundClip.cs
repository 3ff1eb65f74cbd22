namespace Banners.Engine;

/// <summary>Audio data: 16-bit PCM, mono or interleaved stereo.</summary>
public sealed class SoundClip(string name, int channels, int rate, short[] samples) : IAsset
{
    public string Name => name;
    public int Channels => channels;

    /// <summary>Frames a second; a frame has one sample for each channel.</summary>
    public int SampleRate => rate;
    public int Frames => samples.Length / channels;
    public short[] Samples => samples;

    /// <summary>Seconds.</summary>
    public float Length => (float)Frames / rate;
}
