/*
 * Shows the player's id, switches music and sound, and hands logout and account binding to ForSDK.
 * Each switch stores its value, applies it to the game and then calls ShowSwitches, which reads
 * the buttons' look back from the stored settings.
 */
namespace Banners;

/// <summary>The player's id, music and sound, and his account. Of each pair of buttons only the one that changes something can be pressed.</summary>
public sealed class UI_SystemSettings : UI_HalfScreenWindow
{
    public UIText PlayerId = null!;
    public Button ButtonMusicClose = null!, ButtonMusicOpen = null!, ButtonSoundClose = null!, ButtonSoundOpen = null!;

    void OnOpen()
    {
        PlayerId.Number = GameMgr.inst.playerState.playerId;
        ShowSwitches();
    }

    void ShowSwitches()
    {
        // The stored value is true when muted, not when playing. Muted music therefore marks
        // ButtonMusicClose as chosen and leaves only ButtonMusicOpen pressable.
        Show(ButtonMusicClose, ButtonMusicOpen, SettingUtil.Get<bool>(SettingUtil.System_Music));
        Show(ButtonSoundClose, ButtonSoundOpen, SettingUtil.Get<bool>(SettingUtil.System_Sound));

        static void Show(Button off, Button on, bool isMuted)
        {
            SetChosen(off, isMuted);
            SetChosen(on, !isMuted);
        }

        static void SetChosen(Button button, bool isChosen)
        {
            button.IsInteractable = !isChosen;
            button.Object.Child("Chosen")!.IsActive = isChosen;
        }
    }

    public void OnMusicButtonClose() => MuteMusic(true);

    public void OnMusicButtonOpen() => MuteMusic(false);

    public void OnSoundButtonClose() => MuteSound(true);

    public void OnSoundButtonOpen() => MuteSound(false);

    void MuteMusic(bool mute)
    {
        // Stored before ShowSwitches, which would otherwise draw the old choice.
        SettingUtil.Set(SettingUtil.System_Music, mute);
        // Muted under MuteType.Application, a different kind from the MuteType.GameSystem that
        // voice messages use.
        GameMgr.inst.MuteAllGameMusic(mute, MuteType.Application);
        ShowSwitches();
    }

    void MuteSound(bool mute)
    {
        SettingUtil.Set(SettingUtil.System_Sound, mute);
        GameMgr.inst.MuteAllGameSoundEffects(mute, MuteType.Application);
        ShowSwitches();
    }

    /// <summary>The platform's answer takes the overlay away and leads to the login.</summary>
    public void OnButtonReturnLogin()
    {
        UIDlgMgr.showWaiting(true, 1);
        ForSDK.logout();
    }

    public void OnButtonBindAccount() => ForSDK.bindUser();
}
