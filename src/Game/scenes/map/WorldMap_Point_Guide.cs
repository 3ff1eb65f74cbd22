/*
 * Shows one chapter's state and keeps it current through three subscriptions. Created follows the
 * chest hint; init binds the row and its stage state, draws arrow and stars once, and lets the
 * guide and star events redraw them. sta links the two: it picks out the hints meant for this
 * marker and supplies the star counts.
 */
namespace Banners;

/// <summary>A chapter's map marker: portrait, stars earned and unclaimed chest.</summary>
public sealed class WorldMap_Point_Guide : UiComponent
{
    public UIButton m_Button = null!;
    public TextureLoader m_HeroIcon = null!;
    public UIText m_Stage = null!, m_StageName = null!, m_CurStars = null!, m_MaxStars = null!;
    public UITextStyle? m_Style_Max;
    public Rect m_Arrow = null!;
    public SceneObject m_RedDot = null!;

    readonly StoryBattleBoxHint? storyBattleBoxHint_ = HintMgr.Instance?.GetHintSystem<BattleHint>()?.StoryBattleBoxHint;
    StoryStageState? sta;
    g_world_map? info;
    PlayerState? ps_;

    protected override void Created()
    {
        m_Arrow.Object.Bob(new(0, -20));
        Follow(storyBattleBoxHint_, s => ref s.delegate_story_stage_state_showTips, showTips);
    }

    public void init(g_world_map row)
    {
        m_RedDot.IsActive = false;
        info = row;
        ps_ = GameMgr.inst.playerState;
        byte chapter = (byte)row.value0;
        var stage = GameMgr.inst.g_guide_stage_k[chapter];
        m_Stage.PlainText = chapter.ToString();
        m_StageName.TranslateText = stage.name;
        m_HeroIcon.SetPath("UI/HeroPortrait_337424/" + stage.world_map_icon);
        RefreshCurGuideStroyStage(ps_.curGuideState);
        Follow(ps_, p => ref p.eventUpdateGuide, RefreshCurGuideStroyStage);
        // Must be set before RefreshStageByStars, which reads it without a null check.
        sta = ps_.storyStageStates[chapter]!;
        Follow(sta, s => ref s.eventStarUpdate, RefreshStageByStars);
        RefreshStageByStars();
    }

    /// <summary>
    /// A null guide hides the arrow; otherwise it shows only if the row's value0 equals the guide's
    /// stage.
    /// </summary>
    public void RefreshCurGuideStroyStage(GuideState? guide) => m_Arrow.Object.IsActive = guide is not null && info?.value0 == guide.stage;

    public void RefreshStageByStars()
    {
        m_CurStars.PlainText = sta!.curNormalStar.ToString();
        m_MaxStars.PlainText = sta.totalNormalStar.ToString();
        if (sta.passedNormal) m_CurStars.style = m_Style_Max!;
    }

    public void showTips(StoryStageState stage, bool isShown)
    {
        // Reports for another stage state are ignored, as are those that come before init sets
        // sta.
        if (stage == sta) m_RedDot.IsActive = isShown;
    }
}
