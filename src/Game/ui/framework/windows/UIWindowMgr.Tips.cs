/*
 * Loads small prefabs by name and shows them outside the window stacks and the open queue. A
 * tooltip is held in _curTips, fades in and out, and keeps TipsBlockPanel on while it is up; a
 * request counter discards loads that were overtaken. Custom tips are only copied and given
 * OnOpen: they aren't tracked, and hideTips doesn't touch them.
 */
namespace Banners;

/// <summary>Tooltips, one at a time, and popups that close themselves.</summary>
public sealed partial class UIWindowMgr
{
    const double TipFadeTime = 0.15;

    SceneObject? _curTips;
    int tipRequests_;

    /// <param name="pos">A world position, which for UI objects is in screen pixels.</param>
    public static void showTips(string name, Vector3 pos, OpenData? openData = null)
    {
        if (inst is { } mgr) mgr.Run(mgr._showTips(name, pos, openData));
    }

    public static void hideTips()
    {
        if (inst is { } mgr) mgr.HideTips();
    }

    IEnumerator<Wait> _showTips(string name, Vector3 pos, OpenData? openData)
    {
        HideTips();
        // Starting from 0, HideTips makes the counter 1 and this makes it 2. A second request
        // during the load makes it 3 and then 4, so the first one finds 2 against 4 and stops.
        int request = ++tipRequests_;
        UIDlgMgr.ShowLoadWaiting(true, 0.2f);
        var found = new FoundWindow();
        for (var steps = Load(name, found); steps.MoveNext();) yield return steps.Current;
        UIDlgMgr.HideLoadWaiting();
        // Only the latest request is shown.
        if (found.Window is not { } template || request != tipRequests_) yield break;
        _curTips = template.Copy(UITips, isActive: true);
        _curTips.Position = pos;
        TipsBlockPanel.IsActive = true;
        var group = _curTips.GetOrAdd<OpacityGroup>();
        group.Alpha = 0;
        group.FadeTo(1, TipFadeTime).RealTime();
        CallOnOpen(_curTips, openData);
    }

    static IEnumerator<Wait> Load(string name, FoundWindow found)
    {
        bool isThere = false;
        AssetsDLMgr.Inst.AsyncGet("UI/Prefabs/UITips/" + name, template => (found.Window, isThere) = (template, true));
        while (!isThere) yield return Wait.Frame;
        if (found.Window == null) Log.Error($"Can't find {name} under Resources/UI/Prefabs/UITips/");
    }

    public void HideTips()
    {
        // Counted even with no tip on screen, so that hiding also cancels one that is still
        // loading.
        tipRequests_++;
        if (_curTips is not { } tips || tips == null) return;
        TipsBlockPanel.IsActive = false;
        // Forgotten before the fade ends, so a new tip can take its place while the old one fades.
        _curTips = null;
        var group = tips.GetOrAdd<OpacityGroup>();
        group.BlocksTouches = false;
        group.StopTweens();
        group.FadeTo(0, TipFadeTime).RealTime().OnDone(tips.Destroy);
    }

    /// <summary>The panel destroys itself.</summary>
    public static void ShowCustomHideTips(string tipsName, OpenData? openData = null)
    {
        if (inst is { } mgr) mgr.Run(mgr.showCustomHideTips(tipsName, openData));
    }

    IEnumerator<Wait> showCustomHideTips(string name, OpenData? openData)
    {
        var found = new FoundWindow();
        for (var steps = Load(name, found); steps.MoveNext();) yield return steps.Current;
        if (found.Window is { } template) CallOnOpen(template.Copy(CustomHideTips, isActive: true), openData);
    }
}
