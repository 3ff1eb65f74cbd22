/*
 * Checks the path of a sound from text to samples: Score.Parse reads notes, Synthesizer.Make
 * renders them, and Qoa packs the clip for the cache from which the asset store reads it again.
 * Song is the shared input, whose times and pitches the tests work out by hand. The last tests
 * feed the Qoa and Wave readers with whole, cut and foreign data.
 */
namespace Banners.Engine.Tests;

public class ScoreTests : TestWorld
{
    /// <summary>
    /// At tempo 60 a beat lasts a second, so the flute's half beats are 0.5 s apart. Its six steps
    /// take 3 s and x2 plays them twice, so the bell after the === line starts at 6 and ends at 7.
    /// </summary>
    const string Song = """
        = Sound/song
        tempo 60, key A4, loop
        flute 0.5 left 1/2: 1 - 3 0 | 1'+5, 6~ x2
        drum 1 2: 1,
        ===
        bell: 1
        """;

    /// <summary>
    /// Fails unless the text holds exactly one score.
    /// </summary>
    static Score Read(string text) => Assert.Single(Score.Parse(text, "song.txt"));

    [Fact]
    public void A_score_becomes_notes_with_the_right_time_and_pitch()
    {
        var parts = Read(Song).Parts.ToList();
        // The dash makes the first note last 1 s, and 0 is a rest at 1.5. The two notes joined by
        // + both start at 2, and the second round adds 3 to each time.
        Assert.Equal([0, 1, 2, 2, 2.5f, 3, 4, 5, 5, 5.5f], parts[0].Notes.Select(n => n.Start));
        // Counted from A4 = 440 Hz, 3 is a major third up, 1' an octave up and 5, the fifth below.
        Assert.Equal([440, 554, 880, 330, 740], parts[0].Notes.Take(5).Select(n => MathF.Round(n.Tone.Frequency)));
        Assert.Equal((1, 0.5f, true), (parts[0].Notes[0].Tone.Seconds, parts[0].Notes[1].Tone.Seconds, parts[0].Notes[4].Tone.HasTremolo));
        Assert.Equal(6, parts[2].Notes[0].Start);
        Assert.Equal(7, Read(Song).Length);
    }

    [Theory]
    [InlineData("kazoo: 1 2", "there is no instrument 'kazoo'")]
    [InlineData("flute: 1 8", "'8' is not a note")]
    [InlineData("speed 3", "there is no setting 'speed'")]
    [InlineData("flute loud: 1", "'loud' is not a number")]
    public void A_bad_score_line_is_reported_and_the_rest_is_played(string line, string error)
    {
        // The bad line is the second of the text, which is the number the error must name. The
        // bell after it must still have notes.
        Assert.Contains(Read($"= x\n{line}\nbell: 1").Parts, p => p.Notes.Count > 0 && p.Instrument == Instrument.Named("bell"));
        Assert.Equal([$"Error: song.txt:2: {error}"], Logged);
    }

    [Fact]
    public void A_score_always_makes_the_same_clip_which_is_cached_and_survives_a_round_trip()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        Directory.CreateDirectory(Path.Combine(folder, "sounds"));
        File.WriteAllText(Path.Combine(folder, "sounds", "song.txt"), Song);
        World.Assets.Files.Add(folder);
        // The name comes from the score's heading, not from the path sounds/song.txt.
        var clip = World.Assets.Get<SoundClip>("Sound/song");
        Assert.Equal(7, clip.Length, 0.001f);
        Assert.Contains(clip.Samples, s => s > 5000);
        World.Assets.Unload<SoundClip>("Sound/song");
        var again = World.Assets.Get<SoundClip>("Sound/song");
        Assert.Equal(clip.Samples, again.Samples);
        // Packing loses detail, so the samples are equal only if the first Get, too, returned the
        // clip as unpacked and not as synthesized.
        Assert.Equal(clip.Samples, Qoa.Read("x", Qoa.Write(Synthesizer.Make(Read(Song)))).Samples);
        Assert.Equal(["Sound/song"], World.Assets.All<SoundClip>("Sound").Select(c => c.Name));
        string cached = Assert.Single(Directory.GetFiles(World.Storage.Cache));

        // Where the content build has left the clip, nothing is synthesized.
        File.Move(cached, Path.Combine(folder, SoundKind.Folder, Path.GetFileName(cached)));
        World.Assets.Unload<SoundClip>("Sound/song");
        Assert.Equal(clip.Samples, World.Assets.Get<SoundClip>("Sound/song").Samples);
        // The clip came from the moved file: had it been synthesized again, the cache would hold a
        // new one.
        Assert.Empty(Directory.GetFiles(World.Storage.Cache));
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// QOA packs 20 samples into 8 bytes and up to 5120 samples per channel into a frame. The 33
    /// left over fill one slice and 13 samples of another.
    /// </summary>
    [Theory]
    [InlineData(1, 5120)]
    [InlineData(2, 5120 * 2 + 33)] // two frames and a third that ends within a slice
    public void A_packed_clip_takes_a_fifth_and_sounds_the_same(int channels, int frames)
    {
        // The samples of the channels alternate, and each channel has its own pitch, so mixed-up
        // channels would show as noise.
        var tone = Enumerable.Range(0, frames * channels).Select(i => (short)(12000 * Math.Sin(i / channels * (0.05 + i % channels * 0.03)))).ToArray();
        byte[] file = Qoa.Write(new("x", channels, 44100, tone));
        // 40 bytes become 8, a fifth; the limit of 4.8 leaves room for the headers.
        Assert.InRange(file.Length, 0, tone.Length * 2 / 4.8);

        var clip = Qoa.Read("x", file);
        Assert.Equal((channels, 44100, frames), (clip.Channels, clip.SampleRate, clip.Frames));
        double noise = clip.Samples.Zip(tone, (a, b) => Math.Pow(a - b, 2)).Average();
        // The mean squared error may be a ten-thousandth of the signal's power, which is 40 dB
        // below it.
        Assert.InRange(noise, 0, tone.Average(s => (double)s * s) / 10_000);

        Assert.Throws<InvalidDataException>(() => Qoa.Read("x", file.AsSpan(0, file.Length - 1)));
        Assert.Throws<InvalidDataException>(() => Qoa.Read("x", "qoaf, but no sound"u8));
    }

    [Fact]
    public void An_invalid_sound_file_is_rejected()
    {
        var file = Wave.Write(new("x", 2, 8000, [1, 2, 3, 4]));
        Assert.Equal([1, 2, 3, 4], Wave.Read("x", file).Samples);
        // Byte 20 of the header holds the sample format, where 3 means floating point instead of
        // 16-bit integers.
        file[20] = 3;
        Assert.Throws<InvalidDataException>(() => Wave.Read("x", file));
        Assert.Throws<InvalidDataException>(() => Wave.Read("x", file.AsSpan(0, 30)));
        Assert.Throws<InvalidDataException>(() => Wave.Read("x", "no sound"u8));
    }
}
