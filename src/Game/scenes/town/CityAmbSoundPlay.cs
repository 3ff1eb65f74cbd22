namespace Banners;

/// <summary>The town's own sounds: the sources on this object and below it.</summary>
public sealed class CityAmbSoundPlay : Component, ITownSounds
{
    List<SoundSource> _audioSources = [];

    /// <summary>Who muted or unmuted last: nobody of a lower priority can mute after him, and only he can unmute.</summary>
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
        curMuteType = type;
        foreach (var source in _audioSources) source.IsMuted = mute;
    }
}
