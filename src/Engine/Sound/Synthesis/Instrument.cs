/*
 * Holds what synthesized instruments have in common: a table of ready-made ones by name, and the
 * envelope and noise from which subclasses can shape tones. Named looks one up, or gives null for
 * an unknown name, and Play then adds a tone to the caller's buffer, so that overlapping tones sum
 * up. Each name leads to one shared instance, so state kept in it would carry over from one tone
 * to the next.
 */
namespace Banners.Engine;

/// <summary>A note to synthesize: pitch in hertz, duration in seconds, and volume.</summary>
public readonly record struct Tone(float Frequency, float Seconds, float Volume, bool HasTremolo);

/// <summary>A synthesized instrument. Each tone is added to a sample buffer that starts at the tone and has room for its decay.</summary>
public abstract class Instrument
{
    protected const int SampleRate = Mixer.SampleRate;

    /// <summary>
    /// Implementations must add to the buffer, not overwrite it. One that draws only on the given
    /// generator lets the caller repeat a tone exactly by using the same seed.
    /// </summary>
    public abstract void Play(Span<float> to, in Tone tone, Random random);

    /// <summary>By the names that scores use.</summary>
    public static Instrument? Named(string name) => all_.GetValueOrDefault(name);

    /// <summary>
    /// Names match by exact case. Percussion takes ratio, volume and ring for each partial. Cached
    /// clips are named after Synthesizer.Version and the score, so a change to these numbers
    /// reaches clips already made only if that version changes too.
    /// </summary>
    static readonly Dictionary<string, Instrument> all_ = new()
    {
        ["zither"] = new PluckedString(ring: 3.6f, brightness: 0.55f, position: 0.13f),
        ["lute"] = new PluckedString(ring: 1.3f, brightness: 0.8f, position: 0.08f),
        ["bass"] = new PluckedString(ring: 2.5f, brightness: 0.2f, position: 0.3f),
        ["flute"] = new WindInstrument([1, 0.42f, 0.16f, 0.05f], breath: 0.05f, attack: 0.07f, vibrato: 0.004f),
        ["pipe"] = new WindInstrument([1, 0.7f, 0.5f, 0.26f, 0.12f, 0.05f], breath: 0.03f, attack: 0.03f, vibrato: 0.005f),
        ["fiddle"] = new WindInstrument([1, 0.75f, 0.62f, 0.4f, 0.34f, 0.2f, 0.14f, 0.1f, 0.06f], breath: 0.012f, attack: 0.09f, vibrato: 0.007f),
        ["strings"] = new WindInstrument([1, 0.5f, 0.36f, 0.22f, 0.15f, 0.08f, 0.04f], breath: 0, attack: 0.45f, vibrato: 0.002f, players: 3),
        ["horn"] = new WindInstrument([1, 0.85f, 0.6f, 0.42f, 0.25f, 0.14f, 0.07f], breath: 0.01f, attack: 0.08f, vibrato: 0.002f, players: 2),
        ["bell"] = new Percussion([(1, 1, 2.6f), (2.01f, 0.5f, 1.6f), (2.43f, 0.35f, 1.1f), (3.02f, 0.22f, 0.7f), (4.47f, 0.14f, 0.4f)], click: 0.02f),
        ["chime"] = new Percussion([(1, 1, 1.2f), (2.76f, 0.4f, 0.5f), (5.4f, 0.2f, 0.2f)], click: 0.01f),
        ["wood"] = new Percussion([(1, 1, 0.07f), (1.52f, 0.5f, 0.05f), (2.9f, 0.25f, 0.03f)], click: 0.15f),
        ["drum"] = new Percussion([(1, 0.5f, 0.5f), (2, 1, 0.45f), (3.18f, 0.45f, 0.24f), (4.28f, 0.25f, 0.16f), (5.3f, 0.12f, 0.1f)],
            click: 0.35f, drop: 0.45f),
        ["rim"] = new Percussion([(1, 0.6f, 0.1f), (2.3f, 0.6f, 0.06f), (3.9f, 0.4f, 0.04f)], click: 0.8f, drop: 0.1f),
        ["gong"] = new Percussion([.. GongPartials()], click: 0.03f, swell: 0.12f),
        ["cymbal"] = new Percussion([.. GongPartials().Select(p => (p.Ratio * 5.3f, p.Volume, p.Ring * 0.25f))], click: 0.9f),
        ["wind"] = new Noise(low: 0.5f, high: 1.7f, waves: 0.35f, attack: 0.6f),
        ["roar"] = new Noise(low: 0.6f, high: 2.2f, waves: 1.7f, attack: 0.4f, voices: 5),
        ["swish"] = new Noise(low: 0.4f, high: 3, waves: 0, attack: 0.5f, isArch: true),
        ["shout"] = new Shout(),
    };

    /// <summary>Inharmonic partials of a metal plate.</summary>
    static IEnumerable<(float Ratio, float Volume, float Ring)> GongPartials()
    {
        float ratio = 1;
        // The counter rises before the ratio is multiplied, so the factors run 1.17, 1.21, 1.13
        // and repeat, giving ratios of 1, 1.17, 1.416 and 1.6. Higher partials are quieter and
        // shorter: the second has volume 0.74 and ring 3.46.
        for (int i = 0; i < 16; i++, ratio *= 1.13f + i % 3 * 0.04f) yield return (ratio, 1 / (1 + i * 0.35f), 4.5f / (1 + i * 0.3f));
    }

    /// <summary>Fades in over the attack, holds, and fades out after the tone's end.</summary>
    protected static float Envelope(float time, float attack, float seconds, float release) =>
        time < attack ? time / attack * (2 - time / attack) : time < seconds ? 1 : Math.Max(0, 1 - (time - seconds) / release);

    /// <summary>
    /// Ranges from -1 to just below 1, as NextSingle stays below 1. Each call advances the
    /// generator, so an added or dropped call changes the noise after it.
    /// </summary>
    protected static float WhiteNoise(Random random) => random.NextSingle() * 2 - 1;
}
