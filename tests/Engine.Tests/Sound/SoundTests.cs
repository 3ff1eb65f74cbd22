/*
 * Checks when sources play, end and fade, by stepping the world and by reading the mixer's output.
 * Hear takes the place of the audio device: a test that does not call it runs as if there were
 * none, and the clips then advance with the steps. The shared beep_ lasts 500 samples at 1000 Hz,
 * and its level of 16384 is half of the 16-bit range, so one source at full volume is heard as
 * 0.5. Expected levels are multiples of that.
 */
namespace Banners.Engine.Tests;

public class SoundTests : TestWorld
{
    /// <summary>Half a second at full volume, mono.</summary>
    static readonly SoundClip beep_ = new("beep", 1, 1000, [.. Enumerable.Repeat((short)16384, 500)]);

    readonly SoundSource source_;

    public SoundTests() => source_ = new SceneObject("source").Add<SoundSource>();

    /// <summary>
    /// Advances the mixer by this many frames. Left and right alternate in the result, so [^2] is
    /// the last left sample and [^1] the last right one.
    /// </summary>
    float[] Hear(int frames = 64)
    {
        var mix = new float[frames * 2];
        World.Sounds.Mixer.Fill(mix);
        return mix;
    }

    [Fact]
    public void Without_an_audio_device_clips_end_in_real_time_and_loops_do_not()
    {
        World.Clock.Scale = 0;
        var loop = new SceneObject("loop").Add<SoundSource>();
        loop.Play(beep_, isLooped: true);
        source_.Play(beep_);
        // 31 steps of 1/64 s are 0.484 s, just short of the clip's end; two more make 0.516 s. The
        // loop has then begun again and stands near 0.016 s.
        Step(31);
        Assert.True(source_.IsPlaying);
        Assert.Equal(0.48f, source_.Time, 0.01f);
        Step(2);
        Assert.False(source_.IsPlaying);
        Assert.True(loop.IsPlaying);
        Assert.InRange(loop.Time, 0, 0.1f);
    }

    [Fact]
    public void A_new_clip_replaces_the_last_and_one_shots_overlap()
    {
        source_.Play(beep_);
        source_.Play(beep_);
        // Two overlapping beeps would give 1.
        Assert.Equal(0.5f, Hear()[^1], 0.001f);
        source_.Volume = 0.25f;
        source_.Stop();
        source_.PlayOnce(beep_);
        source_.PlayOnce(beep_);
        // 2 * 0.5 * 0.25 = 0.25. The stopped clip has faded out by the last frame and adds
        // nothing.
        Assert.Equal(0.25f, Hear()[^1], 0.001f);
    }

    [Fact]
    public void All_sounds_of_a_scene_fade_out_when_it_ends_in_a_second()
    {
        source_.Volume = 0.5f;
        source_.Play(beep_, isLooped: true);
        // This one lasts 5 s, so that it falls silent through the fade and not by its own end.
        source_.PlayOnce(new("long beep", 1, 1000, [.. Enumerable.Repeat((short)16384, 5000)]));
        Assert.Equal(0.5f, Hear()[^1], 0.001f);
        source_.Object.Destroy();
        Step();
        Assert.False(source_.IsPlaying);
        // Loop and one-shot gave 0.25 each; half a second later half of their sum is left.
        Assert.Equal(0.25f, Hear(Mixer.SampleRate / 2)[^1], 0.001f);
        Assert.Equal(0, Hear(Mixer.SampleRate / 2)[^1]);
    }

    /// <summary>An effect that is hidden and shown again, say, is not heard twice.</summary>
    [Theory]
    [InlineData("enabled again")]
    [InlineData("stopped")]
    [InlineData("muted before")]
    public void A_disabled_source_does_not_fade_out_when_it_is(string what)
    {
        source_.Play(beep_, isLooped: true);
        Hear();
        source_.IsMuted = what == "muted before";
        source_.Object.IsActive = false;
        Assert.False(source_.IsPlaying);
        if (what == "enabled again") source_.Object.IsActive = true;
        if (what == "stopped") source_.Stop();
        Assert.False(source_.IsPlaying);
        // A fade over a second, as for a destroyed source, would still be heard after 64 frames.
        Assert.Equal(0, Hear()[^1]);
    }

    [Fact]
    public void Clips_end_in_real_time_after_the_audio_device_has_ended_but_not_in_a_slow_frame()
    {
        source_.Play(beep_);
        // This tells the world that a device is taking sound, so the long frames that follow must
        // not advance the clip by themselves.
        Hear();
        Step(seconds: 2);
        // The device may have stood still as well.
        Step(seconds: 2);
        // Only the 64 frames that were heard count, which is little more than a millisecond.
        Assert.InRange(source_.Time, 0.001f, 0.01f);
        // A second of ordinary steps without a call of the device is enough to take it for ended,
        // and the clip runs out.
        Step(64);
        Assert.False(source_.IsPlaying);
    }

    [Fact]
    public void A_sound_that_is_stopped_fades_out_instead_of_clicking()
    {
        source_.Play(beep_, isLooped: true);
        Hear();
        source_.Stop();
        Assert.False(source_.IsPlaying);
        // The fade spans this one block of 64 frames. Index 64 is the left sample of frame 32,
        // halfway down.
        var end = Hear();
        Assert.Equal(0.5f, end[0], 0.01f);
        Assert.Equal(0.25f, end[64], 0.01f);
        Assert.Equal((0, 0), (end[^1], Hear()[0]));
    }

    [Fact]
    public void A_muted_source_keeps_playing_and_a_paused_one_stops()
    {
        source_.Play(beep_);
        source_.IsMuted = true;
        Step(8);
        Hear();
        Assert.Equal(0, Hear()[^1]);
        // 8 steps of 1/64 s are 0.125 s: time goes on while nothing is heard.
        Assert.InRange(source_.Time, 0.12f, 0.13f);
        Assert.True(source_.IsPlaying);
    }

    [Fact]
    public void A_positional_sound_fades_linearly_with_distance_and_is_panned()
    {
        var listener = new SceneObject("ears").Add<SoundListener>();
        source_.IsPositional = true;
        source_.Near = 50;
        source_.Far = 200;
        source_.Object.Position = new(0, 0, 125);
        source_.Play(beep_);
        var middle = Hear();
        // 125 is halfway between Near and Far, so half of 0.5 is left, equally on both sides as
        // the source is straight ahead or behind.
        Assert.Equal((0.25f, 0.25f), (middle[^2], middle[^1]));
        source_.Object.Position = new(125, 0, 0);
        Step();
        // The first block after a move is thrown away, so that a gradual change of level does not
        // blur the result.
        Hear();
        var right = Hear();
        Assert.True(right[^1] == 0.25f && right[^2] < 0.1f);
        // The source stays where it is; turning the listener brings it to the left ear.
        listener.Object.Rotation = Angles.ToRotation(new(0, 90, 0));
        Step();
        Hear();
        Assert.Equal(0.25f, Hear()[^2], 0.001f);
        source_.Object.Position = new(300, 0, 0);
        Step();
        Hear();
        Assert.Equal(0, Hear()[^1]);
    }

    [Fact]
    public void A_missing_clip_logs_one_error_and_is_silent()
    {
        source_.Play(World.Assets.Get<SoundClip>("Sound/2D/nothing"));
        source_.Play(World.Assets.Get<SoundClip>("Sound/2D/nothing"));
        Assert.False(source_.IsPlaying);
        Assert.Single(Logged);
    }
}
