/*
 * Plays interface sounds by name or clip and keeps the mute state of each playback type. The
 * static methods reach one instance per client through inst, which creates it on first use. Play
 * resolves a name with GetClip, then takes the type's source from GetAudioSource, which makes
 * missing ones with the right volume and mute state. Mute state is stored apart from the sources,
 * so it survives when a source is replaced.
 */
namespace Banners;

/// <summary>
/// UI audio, with one source per playback type. Sounds fade out with their scene, and are muted by the player's settings or temporarily by the game.
/// </summary>
public sealed class UISoundMgr
{
    const float MusicVolume = 0.25f;

    /// <summary>
    /// Holds effects only; music is looked up anew each time. A null value records a name that
    /// wasn't found.
    /// </summary>
    readonly Dictionary<string, SoundClip?> clips = [];
    readonly Dictionary<UISoundPlayType, SoundSource> sources = [];

    /// <summary>Who has muted a playback type.</summary>
    readonly Dictionary<UISoundPlayType, MuteType> sourcesMuteType = [];

    UISoundMgr()
    {
        // Fills in each type, so that Mute and GetAudioSource can index without a check. The
        // settings are read only here; later changes must come through Mute.
        foreach (var type in Enum.GetValues<UISoundPlayType>()) sourcesMuteType[type] = IsSwitchedOff(type) ? MuteType.Application : MuteType.None;
    }

    static UISoundMgr inst
    {
        get
        {
            if (Client.Current.Find<UISoundMgr>() is { } found) return found;
            var made = new UISoundMgr();
            Client.Current.Set(made);
            return made;
        }
    }

    public static void Play(UISoundPlayType type, string name, bool loop = false) => Play(type, inst.GetClip(type, name), loop);

    public static void Play(UISoundPlayType type, SoundClip? clip, bool loop = false)
    {
        var source = inst.GetAudioSource(type);
        // One-shot sounds go through PlayOnce and ignore loop; for other types the clip is given
        // to the source's Play.
        if (type is UISoundPlayType.OneShotSound) source.PlayOnce(clip);
        else source.Play(clip, loop);
    }

    public static void Stop(UISoundPlayType type)
    {
        var source = inst.GetAudioSource(type);
        source.Stop();
        source.Clip = null;
    }

    /// <summary>The game can't unmute what the settings have muted; the settings can mute over the game.</summary>
    public static void Mute(UISoundPlayType type, MuteType muteType, bool mute)
    {
        var current = inst.sourcesMuteType[type];
        // Muting needs a rank at least as high as the current holder's, by the order of MuteType,
        // and unmuting must come from that same holder. Only one holder is stored, so a successful
        // unmute leaves None.
        if (mute ? muteType < current : muteType != current) return;
        inst.sourcesMuteType[type] = mute ? muteType : MuteType.None;
        inst.GetAudioSource(type).IsMuted = mute;
    }

    SoundClip? GetClip(UISoundPlayType type, string name)
    {
        var assets = World.Current.Assets;
        if (type is UISoundPlayType.Music)
        {
            var music = assets.Find<SoundClip>("Music/" + name);
            if (music is null) Log.Error("no such music:" + name);
            return music;
        }
        if (clips.TryGetValue(name, out var clip)) return clip;
        clip = assets.Find<SoundClip>("Sound/2D/" + name);
        if (clip is null) Log.Error("no such sound:" + name);
        // A missing sound is stored as null too, so its error is logged once and not at each play.
        return clips[name] = clip;
    }

    SoundSource GetAudioSource(UISoundPlayType type)
    {
        // An entry that compares equal to null is replaced by a new source, which takes its mute
        // state from sourcesMuteType.
        if (sources.TryGetValue(type, out var source) && source != null) return source;
        return sources[type] = new SceneObject($"UISound_{type}").Add<SoundSource>(s =>
        {
            s.Volume = type is UISoundPlayType.Music ? MusicVolume : 1;
            s.IsMuted = sourcesMuteType[type] is not MuteType.None;
        });
    }

    /// <summary>
    /// A stored true means silenced. Music has its own setting; the other types share the sound
    /// setting.
    /// </summary>
    static bool IsSwitchedOff(UISoundPlayType type) =>
        SettingUtil.Get<bool>(type is UISoundPlayType.Music ? SettingUtil.System_Music : SettingUtil.System_Sound);
}

/// <summary>Plays the drum sound from an animation event.</summary>
public sealed class DuangSoundPlayer : Component
{
    public void PlayDuangSound() => UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_battle_score_thump");
}
