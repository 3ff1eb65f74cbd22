namespace Banners.Engine;

/// <summary>Animates a model instance's joints with its clips, in game time. It stops when it is disabled and does not resume by itself.</summary>
public sealed partial class ClipPlayer : Component
{
    readonly Queue<(string Clip, float Fade)> queue_ = [];
    Clip? clip_;
    float time_;

    public Model? Model { get; set; }

    /// <summary>Played whenever the object is enabled.</summary>
    public string? InitialClip { get; set; }

    /// <summary>The clip that is playing, or was last.</summary>
    public string Playing => clip_?.Name ?? "";

    /// <summary>Seconds into the clip. Setting it shows the pose with the next frame, or at once with <see cref="Sample"/>.</summary>
    public float Time
    {
        get => time_;
        set
        {
            time_ = value;
            isEnded_ = false;
        }
    }

    /// <summary>0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Whether the clip loops; defaults to the clip's own setting.</summary>
    public bool IsLooped { get; set; }

    bool isEnded_ = true;

    /// <summary>Seconds; 0 for a clip that the model lacks.</summary>
    public float LengthOf(string clip) => Model?.Clips.GetValueOrDefault(clip)?.Length ?? 0;

    /// <summary>Plays a clip from its start, cross-fading from the current pose. An unknown clip is logged and changes nothing.</summary>
    public bool Play(string clip, float fade = 0, bool? isLooped = null)
    {
        queue_.Clear();
        return Begin(clip, fade, isLooped);
    }

    /// <summary>Plays a clip when the present one and those queued before have ended.</summary>
    public void Queue(string clip, float fade = 0)
    {
        if (isEnded_) Begin(clip, fade, null);
        else queue_.Enqueue((clip, fade));
    }

    public bool IsPlaying(string? clip = null) => !isEnded_ && (clip is null || clip == Playing);

    /// <summary>Stops playback in the current pose.</summary>
    public void Stop()
    {
        queue_.Clear();
        isEnded_ = true;
    }

    bool Begin(string clip, float fade, bool? isLooped)
    {
        if (Model?.Clips.TryGetValue(clip, out var found) != true)
        {
            Log.Warning($"{Object}: there is no clip '{clip}'.");
            return false;
        }
        BeginFade(fade);
        clip_ = found;
        time_ = 0;
        isEnded_ = false;
        IsLooped = isLooped ?? found!.IsLooped;
        if (fade <= 0) Sample();
        return true;
    }

    protected internal override void Enabled()
    {
        World.Stage.Add(this);
        if (InitialClip is { } first) Play(first);
    }

    protected internal override void Disabled()
    {
        World.Stage.Remove(this);
        Stop();
    }

    internal void Step(float seconds)
    {
        if (isEnded_ || clip_ is null) return;
        if (Speed != 0) Advance(clip_.Length, seconds * Speed);
        StepFade(seconds);
        Sample();
        if (isEnded_ && queue_.TryDequeue(out var next)) Begin(next.Clip, next.Fade, null);
    }

    void Advance(float length, float by)
    {
        time_ += by;
        if (IsLooped) time_ = length > 0 ? (time_ % length + length) % length : 0;
        else if (time_ >= length || time_ < 0)
        {
            time_ = Math.Clamp(time_, 0, length);
            isEnded_ = true;
        }
    }
}
