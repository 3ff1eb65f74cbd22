namespace Banners;

/// <summary>The town's own sounds: the sources on this object and below it.</summary>
public sealed class CityAmbSoundPlay : Component, ITownSounds
{
    List<SoundSource> _audioSources = [];

    /// <summary>Who has muted them: only he can unmute them, and only somebody of a higher priority can take over.</summary>
    MuteType curMuteType;

    protected override void Created()
    {
        Client.Current.Set(this);
        _audioSources = Object.GetAllInChildren<SoundSource>();
        if (SettingUtil.Get<bool>(SettingUtil.System_Sound)) MuteAll(true, MuteType.Application);
    }

    public static void PlayAll() => Client.Current.Find<CityAmbSoundPlay>().Live()?._playAll();

    void _playAll()
    {
        foreach (var source in _audioSources) source.Play();
    }

    public void MuteAll(bool mute, MuteType type)
    {
        if (mute ? type < curMuteType : type != curMuteType) return;
        curMuteType = mute ? type : MuteType.None;
        foreach (var source in _audioSources) source.IsMuted = mute;
    }
}
