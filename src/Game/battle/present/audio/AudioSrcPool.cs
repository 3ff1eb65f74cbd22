/*
 * Moves sources between a stopped and a playing list: play takes one from the first, and update,
 * which has to run regularly, returns those that have ended.
 */
namespace Banners;

/// <summary>Fixed-size pool of audio sources. A sound is dropped when none is free.</summary>
sealed class AudioSrcPool
{
    readonly SceneObject parent_;
    readonly bool isPositional_;
    readonly List<SoundSource> playing_ = [], stopped_ = [];

    public AudioSrcPool(SceneObject parent, int count, bool isPositional)
    {
        parent_ = parent;
        isPositional_ = isPositional;
        for (int i = 0; i < count; i++) extend();
    }

    /// <summary>
    /// Full means that no source is left to play on, so it is also true of a pool made with count
    /// 0.
    /// </summary>
    public bool isFull => stopped_.Count == 0;

    public void extend()
    {
        var source = new SceneObject("AudioSource", parent_).Add<SoundSource>();
        source.IsPositional = isPositional_;
        source.Near = 50;
        source.Far = 200;
        stopped_.Add(source);
    }

    public SoundSource? play(SoundClip? clip, Vector3 pos)
    {
        if (clip is null || isFull) return null;
        // Taking from the front while update appends at the back reuses the source that was
        // returned longest ago.
        var source = stopped_[0];
        stopped_.RemoveAt(0);
        playing_.Add(source);
        source.Object.Position = pos;
        source.Play(clip);
        return source;
    }

    public void update()
    {
        for (int i = 0; i < playing_.Count; i++)
        {
            if (playing_[i].IsPlaying) continue;
            stopped_.Add(playing_[i]);
            // Stepping back after the removal keeps the next source, which has slid into this
            // index, from being skipped.
            playing_.RemoveAt(i--);
        }
    }

    public void setVolume(float volume)
    {
        // Idle sources are included, since play sets no volume and starts with whatever the source
        // has.
        foreach (var source in playing_.Concat(stopped_)) source.Volume = volume;
    }
}
