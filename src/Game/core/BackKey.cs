namespace Banners;

/// <summary>The window state that the back key needs. Implemented by the window manager.</summary>
public interface IBackKeyWindows
{
    /// <summary>A window is being opened.</summary>
    bool isOpeningWindow { get; }

    /// <summary>Input is blocked by a forced tutorial step, the loading screen or a waiting overlay.</summary>
    bool isBusy { get; }

    bool isOpenMessageBox { get; }

    /// <summary>Dismisses a normal message box; important ones stay open.</summary>
    void CloseNormalMessageBox();

    bool hasTopWindow { get; }

    /// <summary>Lets the top window handle the key, or closes it.</summary>
    void backOfTopWindow();
}

/// <summary>The battle scene: a formation screen or a battle with its menu and its result.</summary>
public interface IBackKeyBattle
{
    /// <summary>A battle tutorial is running.</summary>
    bool isGuiding { get; }

    void back();
}

/// <summary>What lies over a scene without being a window: the world map, and the panels of the title screen.</summary>
public interface IBackKeyPanel
{
    void close();
}

/// <summary>The phone's back key, Escape on desktop: closes whatever is on top, and finally asks whether to quit.</summary>
public static class BackKey
{
    extension(GameMgr mgr)
    {
        public void OnBackKey()
        {
            var scenes = World.Current.Scenes;
            var windows = scenes.Find<IBackKeyWindows>();
            var battle = scenes.Find<IBackKeyBattle>();
            if (windows is { isOpeningWindow: true } or { isBusy: true } || battle is { isGuiding: true }) return;
            if (windows is { isOpenMessageBox: true }) windows.CloseNormalMessageBox();
            else if (windows is { hasTopWindow: true }) windows.backOfTopWindow();
            else if (battle is { }) battle.back();
            else if (scenes.Find<IBackKeyPanel>() is { } panel) panel.close();
            else if (ForSDK.channel is not (cs_channel_type.none or cs_channel_type.partner)) ForSDK.gameExit();
            else mgr.ui.messageBoxYN(isYes => { if (isYes) mgr.scenes.quit(); }, "ui_tips_isQuitGame");
        }
    }
}
