namespace Banners.Engine;

/// <summary>
/// An audio source. It plays one main clip, which can be stopped, looped and queried for its time, plus any number of one-shots. Everything fades out when it
/// is disabled, as at the end of its scene.
/// </summary>
public sealed class SoundSource : Component
{
    const float FadeSeconds = 1;

    readonly List<Voice> oneShots_ = [];
    Voice? voice_;

    public SoundClip? Clip { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>How loud its clip is at full volume.</summary>
    public float Level { get; set; } = 1;

    /// <summary>Keeps playing, but silently.</summary>
    public bool IsMuted { get; set; }

    public bool IsLooped
    {
        get;
        set
        {
            field = value;
            voice_?.IsLooped = value;
        }
    }

    /// <summary>Plays its clip whenever it is switched on.</summary>
    public bool PlaysOnEnable { get; set; }

    /// <summary>Positional audio: full volume up to the near distance, fading linearly to silence at the far one.</summary>
    public bool IsPositional { get; set; }
    public float Near { get; set; } = 1;
    public float Far { get; set; } = 500;

    public bool IsPlaying => IsActiveAndEnabled && voice_ is { IsDone: false };

    /// <summary>Seconds into the clip.</summary>
    public float Time
    {
        get => voice_ is { } v ? (float)(v.Position / v.Clip.SampleRate) : 0;
        set
        {
            if (voice_ is { } v) v.Position = Math.Clamp(value * v.Clip.SampleRate, 0, Math.Max(0, v.Clip.Frames - 1));
        }
    }

    /// <summary>Plays its clip from the start, replacing the current playback.</summary>
    public void Play()
    {
        Stop();
        if (Clip is { } clip) voice_ = Begin(clip, IsLooped);
    }

    public void Play(SoundClip? clip, bool isLooped = false)
    {
        Clip = clip;
        IsLooped = isLooped;
        Play();
    }

    /// <summary>Plays a clip once, over whatever else plays here.</summary>
    public void PlayOnce(SoundClip? clip)
    {
        if (clip is null) return;
        oneShots_.RemoveAll(static v => v.IsDone);
        if (Begin(clip, false) is { } voice) oneShots_.Add(voice);
    }

    Voice? Begin(SoundClip clip, bool isLooped)
    {
        if (!IsActiveAndEnabled || clip.Frames == 0) return null;
        var voice = new Voice(clip, isLooped);
        Spatialize(voice);
        World.Sounds.Mixer.Add(voice);
        return voice;
    }

    public void Stop()
    {
        voice_?.Stop();
        voice_ = null;
    }

    protected internal override void Enabled()
    {
        World.Sounds.Add(this);
        StopAll();
        if (PlaysOnEnable) Play();
    }

    protected internal override void Disabled()
    {
        World.Sounds.Remove(this);
        if (IsMuted || Volume <= 0) StopAll();
        voice_?.FadeOut(FadeSeconds);
        foreach (var voice in oneShots_) voice.FadeOut(FadeSeconds);
    }

    void StopAll()
    {
        Stop();
        foreach (var voice in oneShots_) voice.Stop();
        oneShots_.Clear();
    }

    internal void UpdateVoices()
    {
        if (voice_ is { }) Spatialize(voice_);
        foreach (var voice in oneShots_) Spatialize(voice);
    }

    void Spatialize(Voice voice)
    {
        float volume = IsMuted ? 0 : Math.Clamp(Volume, 0, 1) * Level, side = 0;
        if (IsPositional && volume > 0)
        {
            if (World.Sounds.Listener is not { } listener) volume = 0;
            else
            {
                var to = Vector3.Transform(Object.Position - listener.Object.Position, Quaternion.Conjugate(listener.Object.Rotation));
                float distance = to.Length();
                volume *= Math.Clamp((Far - distance) / Math.Max(Far - Near, 0.001f), 0, 1);
                side = distance > 0.001f ? to.X / distance * 0.7f * Math.Min(1, distance / Math.Max(Near, 0.001f)) : 0;
            }
        }
        voice.Left = volume * Math.Min(1, 1 - side);
        voice.Right = volume * Math.Min(1, 1 + side);
    }
}
