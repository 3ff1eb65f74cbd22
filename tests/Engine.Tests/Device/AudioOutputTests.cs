using System.Runtime.InteropServices;

namespace Banners.Engine.Tests;

/// <summary>
/// The device is one of ALSA's that writes into a pipe. It hangs as long as nobody reads the pipe, like that of a sound server that hangs or has ended.
/// Other tests don't run meanwhile, because their windows would open that device too.
/// </summary>
[CollectionDefinition(nameof(AudioOutputTests), DisableParallelization = true)]
[Collection(nameof(AudioOutputTests))]
public sealed class AudioOutputTests : TestWorld
{
    static readonly TimeSpan forever_ = TimeSpan.FromMinutes(1);

    readonly string folder_ = Directory.CreateTempSubdirectory("sound").FullName;

    [Theory]
    [InlineData("opening")]
    [InlineData("playing")]
    public void The_game_starts_and_ends_although_the_sound_device_hangs_while(string state)
    {
        if (!OperatingSystem.IsLinux()) return;
        string file = Path.Combine(folder_, "pipe"), config = Path.Combine(folder_, "alsa.conf");
        File.WriteAllText(config, $$"""pcm.!default { type file  slave.pcm { type null }  file "{{file}}"  format raw }""");
        Assert.Equal(0, mkfifo(file, 0b110_000_000));
        SetVariable("ALSA_CONFIG_PATH", config);
        SetVariable("PULSE_SERVER", "unix:/nowhere");
        // The device can't even be opened before the pipe has a reader.
        using var pipe = state == "playing" ? Open(FileAccess.ReadWrite) : null;
        var music = new SceneObject("music").Add<SoundSource>();
        music.Play(new SoundClip("music", 1, 1000, new short[1_000_000]));

        AudioOutput? output = null;
        AssertEnds(() =>
        {
            using var _ = World.Client.Enter();
            output = new(World.Sounds.Mixer);
        });
        if (pipe is { })
        {
            AssertEnds(() =>
            {
                while (music.Time == 0) pipe.ReadExactly(new byte[100_000]);
            });
            for (float time = 0; music.Time > time; Thread.Sleep(200)) time = music.Time;
        }
        AssertEnds(output!.Dispose);

        // The device has hung all the time: it opens only now, or plays on, and then closes.
        AssertEnds(() =>
        {
            using var reader = Open(FileAccess.Read);
            pipe?.Dispose();
            reader.CopyTo(Stream.Null);
        });

        FileStream Open(FileAccess access) => new(file, FileMode.Open, access, FileShare.ReadWrite, bufferSize: 0);
    }

    static void AssertEnds(Action action) => Assert.True(Task.Run(action).Wait(forever_));

    public override void Dispose()
    {
        SetVariable("ALSA_CONFIG_PATH", null);
        SetVariable("PULSE_SERVER", null);
        Directory.Delete(folder_, recursive: true);
        base.Dispose();
    }

    static void SetVariable(string name, string? value)
    {
        Environment.SetEnvironmentVariable(name, value);
        if (OperatingSystem.IsLinux()) NativeVariables.Set(name, value);
    }

    [DllImport("libc")]
    static extern int mkfifo(string path, int mode);
}
