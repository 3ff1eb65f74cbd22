/*
 * Fills a grid with one cell per notice and lets the player turn the automatic popup off for the
 * current day. The choice is the mere presence of a dated preference key, which the login screen
 * tests before it opens the notices by itself.
 */
using System.Globalization;

namespace Banners;

/// <summary>The operator's notices, newest first.</summary>
public sealed class UI_Notice : UiComponent, IBackKeyPanel
{
    public UI_Notice_Cell m_Cell = null!;
    public SceneObject m_Grid = null!, Check = null!;

    /// <summary>
    /// Set by OnOpen; decides how OnButtonClose closes the notices.
    /// </summary>
    bool isOnOpen;

    /// <summary>Preference key that suppresses the automatic notice popup for a day.</summary>
    internal static string DayKey(World world, int days = 0) =>
        world.Clock.Now.AddDays(days).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture) + "UI_Notice";

    protected override void Started()
    {
        m_Cell.Object.IsActive = false;
        // The source list ends with the newest notice, so it is reversed to put that one on top.
        // The template stays inactive, hence the explicit activation of the copies.
        foreach (var notice in ResourceMgr.Inst.Notices.Reverse()) m_Cell.Copy(m_Grid, isActive: true).Init(notice);
        Check.IsActive = World.Storage.Preferences.Has(DayKey(World));
    }

    void OnOpen() => isOnOpen = true;

    public void TodayHint()
    {
        var preferences = World.Storage.Preferences;
        // Acts as a switch: without today's key the mark appears and the key is stored, otherwise
        // both go. The stored 1 has no meaning of its own.
        Check.IsActive = !preferences.Has(DayKey(World));
        if (Check.IsActive) preferences.Set(DayKey(World), 1);
        else preferences.Delete(DayKey(World));
    }

    public void OnButtonClose()
    {
        if (isOnOpen) this.closeWindow();
        else Object.Parent!.IsActive = false;
    }

    void IBackKeyPanel.close() => OnButtonClose();
}

/// <summary>
/// Shows one notice; its type activates the matching marker and hides the other two.
/// </summary>
public sealed class UI_Notice_Cell : UiComponent
{
    public SceneObject m_TypeMaintenance = null!, m_TypeActivity = null!, m_TypeUpdate = null!;
    public UIText m_Title = null!, m_Content = null!;

    public void Init(ResourceMgr.Notice notice)
    {
        m_TypeMaintenance.IsActive = notice.type is ResourceMgr.Notice.Type.maintain;
        m_TypeActivity.IsActive = notice.type is ResourceMgr.Notice.Type.activity;
        m_TypeUpdate.IsActive = notice.type is ResourceMgr.Notice.Type.update;
        m_Title.PlainText = notice.title;
        m_Content.PlainText = notice.content;
    }
}
