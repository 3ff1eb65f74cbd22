/*
 * Play strikes the string once, or again and again for a tremolo, and Pluck adds each stroke to
 * the buffer. Pluck allocates a delay line, has Excite fill its newest end with noise, then reads
 * one period back and writes the damped result in again.
 */
namespace Banners.Engine;

/// <summary>A plucked string (Karplus-Strong): noise circulating in a low-pass filtered delay line.</summary>
sealed class PluckedString(float ring, float brightness, float position) : Instrument
{
    public override void Play(Span<float> to, in Tone tone, Random random)
    {
        if (!tone.HasTremolo)
        {
            Pluck(to, tone.Frequency, tone.Volume, random);
            return;
        }
        // Strokes come every 75 ms and overlap, as each one rings for its full time. They are
        // softer than a single pluck because they add up.
        for (float at = 0; at < tone.Seconds; at += 0.075f)
            if ((int)(at * SampleRate) is var start && start < to.Length)
                Pluck(to[start..], tone.Frequency, tone.Volume * (0.45f + 0.1f * random.NextSingle()), random);
    }

    void Pluck(Span<float> to, float frequency, float volume, Random random)
    {
        // Higher strings ring shorter: at 220 Hz the time equals ring, at 440 Hz about 0.73 of it.
        float period = SampleRate / frequency, time = ring * MathF.Pow(220 / frequency, 0.45f);
        // The loss for one period is chosen so that all periods within time multiply to 0.001,
        // which is -60 dB. A louder pluck lowers dull and so sounds brighter.
        float loss = MathF.Pow(0.001f, period / SampleRate / time), dull = 0.5f - 0.42f * brightness * MathF.Min(1, volume + 0.3f);
        int length = (int)period + 4, count = Math.Min(to.Length, (int)(time * 1.1f * SampleRate));
        var cord = new float[length];
        Excite(cord, (int)period, random);
        float last = 0;
        for (int i = 0; i < count; i++)
        {
            // A plucked string is a little sharp at first.
            float back = (period - dull) * (1 - 0.0035f * volume * MathF.Exp(-i / (0.05f * SampleRate)));
            // The low-pass itself delays by about dull samples, hence the shorter way back;
            // without that the string would be flat.
            float at = i + length - back;
            int whole = (int)at;
            float part = at - whole, heard = cord[whole % length] * (1 - part) + cord[(whole + 1) % length] * part;
            cord[i % length] = loss * (heard + (last - heard) * dull);
            last = heard;
            to[i] += heard * volume * 0.85f * Math.Min(1, (i + 1) / 24f) * Math.Min(1, (count - i) / 2000f);
        }
    }

    /// <summary>The pluck position suppresses some overtones.</summary>
    void Excite(float[] cord, int period, Random random)
    {
        // Subtracting a shifted copy cancels overtones: a position of 0.25 removes about every
        // fourth. The shift wraps around, so the values sum to zero and no constant offset
        // circulates.
        var noise = new float[period + 1];
        float soft = 0;
        for (int i = 0; i < noise.Length; i++) noise[i] = soft += (WhiteNoise(random) - soft) * (0.25f + 0.7f * brightness);
        int shift = Math.Max(1, (int)(period * position));
        for (int i = 0; i <= period; i++) cord[cord.Length - 1 - i] = noise[i] - noise[(i + shift) % noise.Length];
    }
}
