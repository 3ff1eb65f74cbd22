/*
 * Answers the back key's questions from live state on each call and keeps none of its own.
 * Windows, tips, chat, sharing and the cutscene are each queried through a property, and
 * backOfTopWindow acts on the first that is showing, in a fixed order.
 */
namespace Banners;

/// <summary>Tells the back key handler what is on top. Lives with the dialogs, which exist before any window.</summary>
public sealed class BackKeyWindows : Component, IBackKeyWindows
{
    /// <summary>Windows that the town's events have opened lie below those opened from them.</summary>
    static SceneObject? Top => UIWindowMgr.inst is { } mgr ? mgr.getTopWindow().Live() ?? mgr.OpenWindows.LastOrDefault() : null;

    static UI_GameCG? Cutscene => UI_GameCG.Inst is { MainContent.IsActive: true } shown ? shown : null;

    /// <summary>
    /// Chat counts only if there is no window or it is drawn above the top one: over a window of
    /// order 10, a chat needs at least 11.
    /// </summary>
    static IGroupChat? ChatOnTop =>
        Client.Current.Find<IGroupChat>() is { isShowing: true } chat && (Top is not { } top || top.Rect!.Canvas!.Order < chat.sortingOrder) ? chat : null;

    public bool isOpeningWindow => UIWindowMgr.inst is { } mgr && mgr.isOpeningWindow();
    public bool isBusy =>
        UIDlgMgr.isLoading || UIDlgMgr.isWaiting || UIDlgMgr.isAwaitingAnswer || UIWindowMgr.inst is { } mgr && mgr.isForceGuiding();
    public bool isOpenMessageBox => UIDlgMgr.isOpenMessageBox;
    public void CloseNormalMessageBox() => UIDlgMgr.CloseNormalMessageBox();
    public bool hasTopWindow => Top != null || ChatOnTop is not null || IsTipOpen || IsSharing || Cutscene != null;

    static bool IsSharing => ShareMgr.inst is { isProgress: true };

    static bool IsTipOpen => UIWindowMgr.inst is { TipsBlockPanel.IsActive: true };

    /// <summary>
    /// Tests the same five conditions as hasTopWindow, so a new case belongs in both. One call
    /// handles one layer.
    /// </summary>
    public void backOfTopWindow()
    {
        if (Cutscene is { } scene) scene.OnClickSkipTips();
        else if (IsSharing) ShareMgr.inst!.OnBackKey();
        else if (IsTipOpen) UIWindowMgr.hideTips();
        else if (ChatOnTop is { } chat) chat.Hide();
        else if (Top is not { } top) return;
        else if (top.GetAllInChildren<BackKeyEvent>().LastOrDefault() is { } handler) handler.Object.Send("OnBackKeyEvent");
        else UIWindowMgr.close(top);
    }
}
