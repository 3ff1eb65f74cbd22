/*
 * Each voice makes a buzzing pulse with some noise, sends it through three resonant filters and
 * adds the result to the buffer. Random pitch and delay keep the voices apart.
 */
namespace Banners.Engine;

/// <summary>A crowd's shout: voices with falling pitch through vowel formant filters.</summary>
sealed class Shout : Instrument
{
    const int VoiceCount = 6;

    public override void Play(Span<float> to, in Tone tone, Random random)
    {
        int count = Math.Min(to.Length, (int)((tone.Seconds + 0.15f) * SampleRate));
        // Two values for each of the three filters, low-pass then band-pass. They are cleared for
        // each man so that none inherits the last one's ringing.
        Span<float> mouth = stackalloc float[6];
        for (int man = 0; man < VoiceCount; man++)
        {
            mouth.Clear();
            float pitch = tone.Frequency * (0.85f + random.NextSingle() * 0.35f), late = random.NextSingle() * 0.05f, phase = 0;
            for (int i = 0; i < count; i++)
            {
                float time = (float)i / SampleRate - late;
                if (time < 0) continue;
                // Glides from 1.12 times the pitch down to 0.82 at the tone's end.
                phase += pitch * (1.12f - 0.3f * time / Math.Max(tone.Seconds, 0.1f)) / SampleRate;
                phase -= (int)phase;
                // The pulse fills 35% of a period and averages 0.35 * 2/π, about 0.22; subtracting
                // that centers it on zero.
                float throat = (phase < 0.35f ? MathF.Sin(phase / 0.35f * MathF.PI) : 0) - 0.22f + WhiteNoise(random) * 0.12f;
                float open = Envelope(time, 0.05f, tone.Seconds, 0.12f), heard = 0;
                for (int f = 0; f < 3; f++)
                {
                    // The lowest formant rises from 480 to 740 Hz as open goes from 0 to 1.
                    float formant = f == 0 ? 480 + 260 * open : f == 1 ? 1150 : 2500, step = 2 * MathF.Sin(MathF.PI * formant / SampleRate);
                    mouth[f * 2] += step * mouth[f * 2 + 1];
                    mouth[f * 2 + 1] += step * (throat - mouth[f * 2] - mouth[f * 2 + 1] * 0.14f);
                    heard += mouth[f * 2 + 1] / (1 + f);
                }
                to[i] += heard * open * tone.Volume * 0.16f;
            }
        }
    }
}
