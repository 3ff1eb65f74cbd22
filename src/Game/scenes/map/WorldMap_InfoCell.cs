namespace Banners;

/// <summary>A chapter in the list beside the map. A tap leads there and opens it.</summary>
public sealed class WorldMap_InfoCell : UiComponent, IPointerClick, IPointerDown, IPointerUp
{
    const float WaitBeforeGlide = 0.25f, GlideTime = 0.5f;

    public Rect m_Arrow = null!;
    public UIText m_Title = null!, m_Desc = null!;

    /// <summary>Lit while the chapter has a chest to open: its marker on the map may be out of view.</summary>
    public SceneObject m_RedDot = null!;

    g_world_map? info_;
    PlayerState? ps_;

    bool IsPlaceholder => info_!.id == WorldMap.inst!.lastGuidID + 1;

    protected override void Created()
    {
        m_Arrow.Object.Bob(new(-20, 0));
        Follow(HintMgr.Instance?.GetHintSystem<BattleHint>()?.StoryBattleBoxHint, s => ref s.delegate_story_stage_state_showTips, ShowDot);
    }

    void ShowDot(StoryStageState stage, bool isShown)
    {
        if (stage.stage.id == info_?.value0) m_RedDot.IsActive = isShown;
    }

    public void Initialize(g_world_map row)
    {
        info_ = row;
        ps_ = GameMgr.inst.playerState;
        long chapter = IsPlaceholder ? row.id : row.value0;
        m_Title.format("ui_guidenewstage_chapter", true, StringUtil.ParseCN_Num((uint)chapter));
        if (IsPlaceholder) m_Desc.TranslateText = "ui_worldMap_nonentityBattle";
        else if (ps_.curGuideState is { } now && chapter > now.stage) m_Desc.PlainText = "？？？";
        else m_Desc.TranslateText = GameMgr.inst.g_guide_stage_k[(byte)chapter].name;
        RefreshCurGuideStroyStage(ps_.curGuideState);
        Follow(ps_, p => ref p.eventUpdateGuide, RefreshCurGuideStroyStage);
    }

    public void RefreshCurGuideStroyStage(GuideState? guide) => m_Arrow.Object.IsActive = guide is not null && info_?.value0 == guide.stage;

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (IsPlaceholder) UIDlgMgr.showMessage("ui_worldMap_nonentityBattle_clickTips");
        else WorldMap.inst!.playerTeleportToPoint(info_!.spawn_pos_x, info_.spawn_pos_z, OpenWindows, WaitBeforeGlide, GlideTime);
    }

    /// <summary>The player may have opened something else on the way.</summary>
    public void OpenWindows()
    {
        if (UIWindowMgr.inst is not { isSceneCovered: true }) WorldMap.inst!.OpenWindows(info_!);
    }

    // Consumes the press so that it does not reach the map.
    void IPointerDown.OnPointerDown(PointerEvent e) { }
    void IPointerUp.OnPointerUp(PointerEvent e) { }
}
