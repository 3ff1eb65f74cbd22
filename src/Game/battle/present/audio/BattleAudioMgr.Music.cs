/*
 * Drives the battle's music source and its ambience loops, which stay null when music is off, so
 * that the methods here then leave them alone. battleStart and battleFinish set the flags between
 * which Update calls updateLoops, and that switches the loops to match the living legions. Fades
 * and the last-minute music change volumes through setVolume, which shares the list of saved
 * volumes with MuteAllGameBGM.
 */
namespace Banners;

/// <summary>Music and battlefield ambience.</summary>
public sealed partial class BattleAudioMgr
{
    /// <summary>
    /// initialize loads this same name as a literal; without that load, play2D would find no clip.
    /// </summary>
    const string LastMinuteDrum = "embattle2-part.sound-0.9s";

    /// <param name="name">Several are joined by "|", and one of them is played.</param>
    public void playMusic(string name, bool loop)
    {
        if (bgm_ == null || name == "") return;
        string[] choice = name.Split('|');
        var loading = World.Assets.LoadAsync<SoundClip>("BattleAudio/BGM/" + choice[World.Client.Random.Next(choice.Length)]);
        loading.Then(clip =>
        {
            // This runs when loading ends, so the clip may be missing and the source is checked
            // again.
            if (clip is not null && bgm_ != null) bgm_.Play(clip, loop);
        });
    }

    public void battleStart()
    {
        bgm_roar(true);
        if (bgm_ != null) play2D("battle_StartDrum");
        isStarted_ = true;
    }

    public void battleFinish()
    {
        // Stops Update from calling updateLoops, which would restart the loops stopped below while
        // legions still fight or move.
        isFinished_ = true;
        bgm_roar(false);
        bgm_melee(false);
        bgm_arrowFly(false);
        bgm_heal(false);
        bgm_move(false);
    }

    void updateLoops()
    {
        if (bgm_ == null) return;
        bool melee = false;
        bool arrow = false;
        bool heal = false;
        bool move = false;
        // Attacking comes before healing, and healing before moving, so one legion sets at most
        // one flag; an attacker that is neither melee nor archer sets none.
        foreach (var legion in bf_.legions)
            if (legion.isDead) continue;
            else if (legion.isAttacking())
            {
                if (legion.isMelee()) melee = true;
                else arrow |= (E_g_profession)legion.info.prof is E_g_profession.archer;
            }
            else if (legion.isHealing()) heal = true;
            else move |= legion.isMoving();
        bgm_melee(melee);
        bgm_arrowFly(arrow);
        bgm_heal(heal);
        bgm_move(move);
    }

    public void bgm_roar(bool needPlay) => play(roar_, needPlay);
    public void bgm_melee(bool needPlay) => play(melee_, needPlay);
    public void bgm_arrowFly(bool needPlay) => play(arrow_, needPlay);
    public void bgm_heal(bool needPlay) => play(heal_, needPlay);
    public void bgm_move(bool needPlay) => play(move_, needPlay);

    static void play(SoundSource? source, bool needPlay)
    {
        // Acting only on a change lets updateLoops call this every frame without restarting a loop
        // that already plays.
        if (source == null || source.IsPlaying == needPlay) return;
        if (needPlay) source.Play();
        else source.Stop();
    }

    public void PlayBGM_Lastminute()
    {
        if (bgm_ is not { } music || lastMinute_ is not { } last) return;
        // The old music stops only after fading for 1.15 seconds, so it overlaps the drum and the
        // new loop started below.
        fade(music, 0, 1.15f)?.OnDone(music.Stop);
        play2D(LastMinuteDrum);
        setVolume(last, MusicVolume);
        last.Play();
    }

    /// <summary>Fades the music, so that the result screen can play its own.</summary>
    public void BgmDoFad(float endValue, float duration)
    {
        foreach (var source in (ReadOnlySpan<SoundSource?>)[bgm_, lastMinute_])
            if (source is { Volume: > 0 }) fade(source, endValue, duration);
    }

    /// <summary>Nothing calls it.</summary>
    public void seVolume(float f)
    {
        if (bgm_ != null) setVolume(bgm_, Math.Clamp(f, 0, 1));
    }

    Tween? fade(SoundSource source, float volume, float seconds)
    {
        // An older fade would otherwise go on writing its own volume to the same source.
        source.StopTweens();
        return World.Tweens.Make(source, s => s.Volume, (_, v) => setVolume(source, v), volume, seconds);
    }

    /// <summary>While music is muted, a volume change is deferred until it is unmuted.</summary>
    void setVolume(SoundSource source, float volume)
    {
        // The list has entries only while music is muted; an index of -1 means that the volume can
        // be set directly.
        int muted = audioSources_.FindIndex(s => s.audio == source);
        if (muted >= 0) audioSources_[muted] = (source, volume);
        else source.Volume = volume;
    }

    public void MuteAllGameVoice(bool mute)
    {
        foreach (var pool in (ReadOnlySpan<AudioSrcPool?>)[asPool2D_, asPool3D_, asPool3D_extendable_]) pool?.setVolume(mute ? 0 : 1);
    }

    public void MuteAllGameBGM(bool mute)
    {
        // The count check keeps a second mute from saving volumes that are already 0: a source at
        // 0.25 would then come back silent.
        if (mute && audioSources_.Count == 0)
            foreach (var source in music)
            {
                if (source == null) continue;
                audioSources_.Add((source, source.Volume));
                source.Volume = 0;
            }
        else if (!mute)
        {
            foreach (var (audio, volume) in audioSources_) audio.Volume = volume;
            audioSources_.Clear();
        }
    }
}
