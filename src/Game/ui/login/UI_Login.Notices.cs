namespace Banners;

/// <summary>The notice board opens by itself once a day, unless the player has declined that.</summary>
public sealed partial class UI_Login
{
    const string LastNoticeTs = "LastNoticeTs";

    public void checkIsShowNotice()
    {
        if (ResourceMgr.Inst.Notices is not [.., var newest]) return;
        var preferences = World.Storage.Preferences;
        int seen = preferences.GetInt(LastNoticeTs);
        if (seen < 0 || seen < newest.ts) preferences.Set(LastNoticeTs, (int)newest.ts);
    }

    public void showUI_btnNotice()
    {
        btnNotice.IsActive = true;
        World.Storage.Preferences.Delete(UI_Notice.DayKey(World, -1));
        if (!World.Storage.Preferences.Has(UI_Notice.DayKey(World)) && ResourceMgr.Inst.Notices.Count > 0) showUI_notice();
    }

    public void showUI_notice() => notice.Object.IsActive = true;

    public void hideUI_notice() => notice.Object.IsActive = false; // Nothing calls it.
}
