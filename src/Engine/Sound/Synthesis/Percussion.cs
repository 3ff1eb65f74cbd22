/*
 * Adds one decaying sine for each partial to the buffer, then a short burst of filtered noise. How
 * long it sounds depends on each partial's ring, not on the tone's seconds.
 */
namespace Banners.Engine;

/// <summary>Percussion (bells, drums, blocks): partials with their own decay, plus the click of the stick.</summary>
sealed class Percussion((float Ratio, float Volume, float Ring)[] partials, float click, float drop = 0, float swell = 0) : Instrument
{
    public override void Play(Span<float> to, in Tone tone, Random random)
    {
        float frequency = tone.Frequency;
        foreach (var (ratio, volume, ring) in partials)
        {
            // Skips partials close to half the sample rate, which would fold back as false low
            // tones.
            if (frequency * ratio > SampleRate * 0.45f) continue;
            int count = Math.Min(to.Length, (int)(ring * 1.6f * SampleRate));
            // The fade leaves e^-4.5, about 1%, after ring seconds. The loop ends at 1.6 times
            // that, near 0.07%, so the cut isn't heard.
            float phase = random.NextSingle() * (drop > 0 ? 0 : 1), fade = MathF.Exp(-4.5f / (ring * SampleRate)), loud = volume * tone.Volume * 0.45f;
            for (int i = 0; i < count; i++, loud *= fade)
            {
                float time = (float)i / SampleRate;
                // With a drop of 1 the pitch starts an octave high and settles with a time
                // constant of 35 ms.
                phase += frequency * ratio * (1 + drop * MathF.Exp(-time / 0.035f)) / SampleRate;
                phase -= (int)phase;
                float rise = swell > 0 ? 1 - MathF.Exp(-time / (swell * ratio)) : Math.Min(1, i / 40f);
                to[i] += MathF.Sin(phase * MathF.Tau) * loud * rise;
            }
        }
        Click(to, Math.Min(frequency * 6, 7000), tone.Volume * click, random);
    }

    static void Click(Span<float> to, float brightness, float volume, Random random)
    {
        float soft = 0, pass = 1 - MathF.Exp(-MathF.Tau * brightness / SampleRate);
        // After a twelfth of a second the click has decayed to about a thousandth.
        int count = Math.Min(to.Length, SampleRate / 12);
        for (int i = 0; i < count; i++)
        {
            soft += (WhiteNoise(random) - soft) * pass;
            to[i] += soft * volume * MathF.Exp(-i / (0.012f * SampleRate));
        }
    }
}
