namespace Banners;

/// <summary>The three trials as slanted panels. Tapping one opens it wide and drops its levels onto it.</summary>
public sealed class UI_Trial : UI_FullScreenWindow
{
    public UI_Trial_AnimatorMgr AnimatorMgr = null!;
    public List<UI_Trial_View> m_ViewL = [];

    void OnOpen(UI_Trial_trialdata? data = null)
    {
        foreach (var view in m_ViewL) view.Init(Choose);
        var wanted = data?.defaultType ?? 0;
        AnimatorMgr.init(m_ViewL, m_ViewL.Exists(view => view.type == wanted && !view.isLock) ? wanted : 0);
    }

    /// <summary>A locked panel leads back to the overview.</summary>
    void Choose(UI_Trial_View view)
    {
        var type = view.isLock ? 0 : view.type;
        if (type != AnimatorMgr.type) AnimatorMgr.Play(type);
    }

    public void Open() => UIWindowMgr.open("UI_Tralrule", new UI_TrialRule_data("ui_trial_help_title", "ui_trial_help_content"));
}
