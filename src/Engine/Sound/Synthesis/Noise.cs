/*
 * Adds white noise, run through a resonant filter, on top of what the buffer already holds, once
 * for each voice. One slow wave value steers both the filter's center and the loudness, so
 * brighter also means louder.
 */
namespace Banners.Engine;

/// <summary>Band-pass noise around the tone's pitch, swelling in waves.</summary>
sealed class Noise(float low, float high, float waves, float attack, int voices = 1, bool isArch = false) : Instrument
{
    public override void Play(Span<float> to, in Tone tone, Random random)
    {
        // An arch's wave is back at zero when the tone ends, so it needs only a short tail.
        float release = isArch ? 0.05f : attack;
        int count = Math.Min(to.Length, (int)((tone.Seconds + release) * SampleRate));
        for (int voice = 0; voice < voices; voice++)
        {
            float band = 0, slow = 0, sway = random.NextSingle() * 10, pitch = tone.Frequency * (1 + voice * 0.37f);
            for (int i = 0; i < count; i++)
            {
                float time = (float)i / SampleRate, along = time / Math.Max(tone.Seconds, 0.01f);
                float wave = isArch ? MathF.Sin(Math.Min(1, along) * MathF.PI)
                    : 0.5f + 0.3f * MathF.Sin((time * waves + sway) * MathF.Tau) + 0.2f * MathF.Sin((time * waves * 2.7f + sway) * MathF.Tau);
                // The cap keeps step at or below 2 sin(π/7), about 0.87, because this two-state
                // filter blows up when its step gets too large.
                float center = Math.Min(pitch * float.Lerp(low, high, wave), SampleRate / 7f), step = 2 * MathF.Sin(MathF.PI * center / SampleRate);
                slow += step * band;
                band += step * (WhiteNoise(random) - slow - band * 0.9f);
                float loud = isArch ? wave * wave : Envelope(time, attack, tone.Seconds, release) * (0.35f + wave * 0.65f);
                to[i] += band * loud * tone.Volume * 0.7f / MathF.Sqrt(voices);
            }
        }
    }
}
