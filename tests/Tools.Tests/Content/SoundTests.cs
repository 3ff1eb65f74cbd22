/*
 * Checks the audio of the game without playing it. The first test scales the samples of every clip
 * by the volume of its group, then measures the loudness and, for clips under Sound/2D/, the
 * silence at the start. The second looks for a music clip in each cutscene template. Both need the
 * media set on the client before its content world is made.
 */
using Banners.Engine;

namespace Banners.Tools;

public class SoundTests
{
    /// <summary>By the start of the clip's path: the volume at which the game plays it, and how loud it may be in the game, in LUFS.</summary>
    static readonly (string Path, float Volume, double Min, double Max)[] groups_ =
    [
        ("BattleAudio/BGM/battle_", 1, -36, -27),
        ("BattleAudio/BGM/", 0.25f, -27, -22),
        ("BattleAudio/", 1, -27, -17),
        ("Music/", 0.25f, -32, -22),
        ("Sound/Ambient/", 0.5f, -32, -24),
        ("Sound/2D/", 1, -27, -17),
    ];

    [Fact]
    public void Sounds_are_as_loud_as_others_of_their_kind_and_answer_a_click_at_once()
    {
        var client = new Client();
        client.Set(ContentWorld.Media);
        using var _ = client.Enter();
        var assets = ContentWorld.Make(client).Assets;
        List<string> faults = [];
        foreach (string path in new[] { "BattleAudio", "Music", "Sound" }.SelectMany(assets.List<SoundClip>))
        {
            var clip = assets.Get<SoundClip>(path);
            // The first match wins, so a longer prefix must stand before the shorter one that
            // contains it. A clip that fits no group makes First throw, so a new folder needs a
            // row.
            var (_, volume, min, max) = groups_.First(g => path.StartsWith(g.Path, StringComparison.Ordinal));
            float[] left = Channel(clip, 0, volume), right = Channel(clip, 1, volume);
            double loudness = Loudness.Of(left, right);
            if (loudness < min || loudness > max) faults.Add($"{path} has {loudness:0.0} LUFS, not {min} to {max}.");
            float peak = left.Max(MathF.Abs);
            // The sound begins at the first sample of the left channel above a tenth of its peak.
            // At a rate of 48000, for example, sample 960 would mean 0.02 s.
            double delay = (double)Array.FindIndex(left, sample => MathF.Abs(sample) > peak / 10) / Mixer.SampleRate;
            if (path.StartsWith("Sound/2D/", StringComparison.Ordinal) && delay > 0.03) faults.Add($"{path} begins after {delay:0.00} s.");
        }
        Assert.Equal([], faults);
    }

    /// <summary>The music and the sounds of the game are muted meanwhile.</summary>
    [Fact]
    public void Every_cutscene_has_its_own_music()
    {
        var client = new Client();
        client.Set(ContentWorld.Media);
        using var _ = client.Enter();
        var templates = ContentWorld.Make(client).Templates;
        // The pattern catches both a template without a sound source and a source without a clip.
        Assert.Equal([], templates.Names.Where(name => name.StartsWith("CG_", StringComparison.Ordinal)
            && templates.Get(name).GetInChildren<SoundSource>(hidden: true) is not { Clip: not null }));
    }

    /// <summary>
    /// Samples of the channels alternate: in a stereo clip, frame 3 of channel 1 is at index 3 * 2
    /// + 1 = 7. Dividing by 32768 brings 16-bit values into the range from -1 to 1.
    /// </summary>
    static float[] Channel(SoundClip clip, int channel, float volume) =>
        [.. Enumerable.Range(0, clip.Frames).Select(i => clip.Samples[i * clip.Channels + channel] * volume / 32768)];
}
