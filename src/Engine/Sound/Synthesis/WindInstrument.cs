/*
 * The constructor tabulates one period of a full and of a softened wave, which all notes then
 * share. Play steps through them with a phase for each player, blends them by loudness, and adds
 * breath noise to the buffer.
 */
namespace Banners.Engine;

/// <summary>Sustained wind and bowed instruments: additive overtones, a delayed vibrato and breath noise.</summary>
sealed class WindInstrument(float[] overtones, float breath, float attack, float vibrato, int players = 1) : Instrument
{
    const int Points = 1024;

    /// <summary>
    /// The softened wave divides the second overtone by 1.8 and the third by 2.6. Both use the same
    /// phase offsets, so blending them doesn't cancel overtones.
    /// </summary>
    readonly float[] wave_ = MakeWave(overtones), soft_ = MakeWave([.. overtones.Select((v, i) => v / (1 + i * 0.8f))]);

    static float[] MakeWave(float[] overtones)
    {
        // The extra point repeats the first, so interpolation can read point + 1 without wrapping.
        var wave = new float[Points + 1];
        for (int i = 0; i <= Points; i++)
            for (int n = 0; n < overtones.Length; n++) wave[i] += overtones[n] * MathF.Sin(MathF.Tau * (n + 1) * i / Points + n * n * 0.7f);
        float peak = wave.Max(MathF.Abs);
        // Scales the peak to 1, so the number of overtones doesn't change the volume.
        return [.. wave.Select(v => v / peak)];
    }

    public override void Play(Span<float> to, in Tone tone, Random random)
    {
        // The attack takes at most 60% of the tone, so a short note still has time to swell: 0.1
        // seconds allow 0.06.
        float release = 0.08f + attack * 0.7f, begin = Math.Min(attack, tone.Seconds * 0.6f);
        int count = Math.Min(to.Length, (int)((tone.Seconds + release) * SampleRate));
        for (int player = 0; player < players; player++)
        {
            // Neighbors are 0.35% apart around the true pitch: three players get 0.9965, 1 and
            // 1.0035.
            float off = 1 + (player - (players - 1) / 2f) * 0.0035f, phase = random.NextSingle(), sway = random.NextSingle() * 6, air = 0;
            for (int i = 0; i < count; i++)
            {
                // Vibrato sets in after 0.25 seconds and is full at 0.65.
                float time = (float)i / SampleRate, swing = MathF.Sin((time * 5.3f + sway) * MathF.Tau) * vibrato * Math.Clamp((time - 0.25f) * 2.5f, 0, 1);
                float tremble = tone.HasTremolo ? 0.7f + 0.3f * MathF.Sin(time * 14 * MathF.Tau) : 1;
                // Each note starts 2% flat and slides up within some hundredths of a second.
                float scoop = 1 - 0.02f * MathF.Exp(-time / 0.03f);
                phase += tone.Frequency * off * scoop * (1 + swing) / SampleRate;
                phase -= (int)phase;
                float loud = Envelope(time, begin, tone.Seconds, release) * tone.Volume * tremble;
                float at = phase * Points;
                int point = (int)at;
                // From a loudness of about 0.77 only the full wave is heard.
                float part = at - point, bright = Math.Min(1, loud * 1.3f);
                float full = wave_[point] + (wave_[point + 1] - wave_[point]) * part, mild = soft_[point] + (soft_[point + 1] - soft_[point]) * part;
                air += (WhiteNoise(random) - air) * 0.25f;
                // Breath starts at five times its lasting strength, which gives the note its
                // onset.
                to[i] += (mild + (full - mild) * bright + air * breath * (1 + 4 * MathF.Exp(-time * 18))) * loud * 0.35f / players;
            }
        }
    }
}
