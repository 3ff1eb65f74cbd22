namespace Banners;

/// <summary>The chapter's star bar and chests, and navigation to the neighbouring chapters.</summary>
public sealed partial class UI_Story_Stage
{
    const float BarEnd = 4;

    public UIText m_CurStars = null!, m_TotalStars = null!;

    /// <summary>As wide as it is with all stars.</summary>
    public Rect m_StarBar = null!;

    public UI_Story_Battle_Box m_BoxTemplate = null!;
    public SceneObject m_BoxParent = null!;
    public List<SceneObject> m_BoxPlaces = [];
    public SceneObject m_LastPage = null!, m_NextPage = null!, m_LastReddot = null!, m_NextReddot = null!;

    float width;

    public void UpdateBoxSlider()
    {
        var (won, all) = isElite ? (stageState_.curEliteStar, stageState_.totalEliteStar) : (stageState_.curNormalStar, stageState_.totalNormalStar);
        m_CurStars.PlainText = won.ToString();
        m_TotalStars.PlainText = all.ToString();
        m_StarBar.Width = (all == 0 ? 0 : (float)won / all * width) + BarEnd;
    }

    void InitBoxPanel()
    {
        m_BoxParent.DestroyChildren();
        foreach (var (i, bonus) in Boxes.Index())
        {
            var box = m_BoxTemplate.Copy(m_BoxParent, isActive: true);
            box.Object.Position = m_BoxPlaces[i].Position;
            box.Init(bonus);
        }
    }

    bool IsOpen(int stage) => ps_.storyStageStates.ContainsKey((byte)stage) && ps_.guide_is_passed((byte)stage);

    void InitPage()
    {
        ShowPage(m_LastPage, m_LastReddot, stage_id_ - 1, stage_id_ > 1);
        ShowPage(m_NextPage, m_NextReddot, stage_id_ + 1, IsOpen(stage_id_ + 1));
    }

    void ShowPage(SceneObject button, SceneObject reddot, int stage, bool isShown)
    {
        button.IsActive = isShown;
        reddot.IsActive = isShown && ps_.storyStageStates.GetValueOrDefault((byte)stage)?.CanRewardBox(isElite) is true;
    }

    public void OnClickLastPage()
    {
        if (m_LastPage.IsActive) TurnPage((byte)(stage_id_ - 1));
    }

    public void OnClickNextPage()
    {
        if (!m_NextPage.IsActive) return;
        byte next = (byte)(stage_id_ + 1);
        if (!IsOpen(next)) UIDlgMgr.showMessage("ui_battleInfo_stage_isLock");
        else if (isElite && ps_.storyStageStates[next]!.normalBattles.Exists(b => b.star == 0))
            UIDlgMgr.showMessage("ui_normal_battle_not_finished", true, StringUtil.ParseCN_Num(next));
        else if (!isElite || EliteNeedBattle(next, 0) is { star: > 0 }) TurnPage(next);
        else if (EliteNeedBattle(next, 0) is { } need) UIDlgMgr.showMessage("ui_elite_battle_unlock", true, StringUtil.ParseCN_Num(need.stage_id));
    }

    void TurnPage(byte stage)
    {
        if (ShowStage(stage)) Init();
    }
}
