namespace Banners;

/// <summary>A story chapter: its normal or elite battles as a row of nodes along a road, and its star chests.</summary>
public sealed partial class UI_Story_Stage : UI_FullScreenWindow
{
    public enum EnumType { None = 0, Normal = 1, Elite = 2 }

    public UI_PlayerState m_PlayerState = null!;
    public TextureLoader m_Painting = null!;
    public UI_FuncButton m_LineUp = null!;
    public Toggle m_NormalToggle = null!, m_EliteToggle = null!;
    public SceneObject m_NormalReddot = null!, m_EliteReddot = null!, m_EliteLock = null!;

    PlayerState ps_ = null!;
    StoryStageState stageState_ = null!;
    byte stage_id_, stage_index_;
    EnumType type_;
    bool isDisable_;

    bool isElite => type_ is EnumType.Elite;
    List<StoryBattleState> Battles => isElite ? stageState_.eliteBattles : stageState_.normalBattles;
    List<StoryStageBonus> Boxes => isElite ? stageState_.eliteBoxes : stageState_.normalBoxes;

    protected override void Created()
    {
        base.Created();
        ps_ = GameMgr.inst.playerState;
        m_CellTemplate.Object.IsActive = m_LineTemplate.IsActive = m_BoxTemplate.Object.IsActive = false;
        width = m_StarBar.Width;
        m_LineUp.Initialize(E_g_function.battle_array);
        m_LineUp.Object.IsActive = ps_.FuncState.GetFuncUnlocked(E_g_function.battle_array);
        var bar = m_PlayerState.Copy(Object);
        bar.Add(E_g_energy_type.pve, true);
        bar.Add(E_g_res_type.money, true);
        bar.Add(E_g_res_type.diamond, false);
        bar.Add(E_g_res_type.diamond_real, true);
        bar.Show();
    }

    void OnOpen(UI_Story_Stage_OpenParam data)
    {
        stage_id_ = data.stage_id;
        stage_index_ = data.stage_index;
        if (!ShowStage(stage_id_))
        {
            DebugMgr.Log("PlayerState.storyStageStates not find key :" + stage_id_, "");
            close();
            return;
        }
        bool toElite = data.isElite && EliteNeedBattle(data.stage_id, data.stage_index) is { star: > 0 };
        Choose(toElite ? m_EliteToggle : m_NormalToggle);
        m_EliteToggle.Object.Name = UIForceGuide.getName_Elite_Battle_Btn();
    }

    bool ShowStage(byte id)
    {
        if (ps_.storyStageStates.GetValueOrDefault(id) is not { } stage) return false;
        stage_id_ = id;
        stageState_ = stage;
        m_Painting.SetPath("UI/Story/way_" + id);
        SetTitle(stage.stage.name, true);
        return true;
    }

    /// <summary>Selects the toggle as a tap would, even if it is already on.</summary>
    static void Choose(Toggle toggle)
    {
        if (toggle.IsOn) toggle.Change.Raise(true);
        else toggle.IsOn = true;
    }

    public void NormalToggleOnClick(bool isOn)
    {
        if (isOn) Show(EnumType.Normal);
    }

    public void EliteToggleOnClick(bool isOn)
    {
        if (isOn) Show(EnumType.Elite);
    }

    void Show(EnumType type)
    {
        type_ = type;
        Init();
    }

    /// <summary>Builds everything again.</summary>
    public void Init()
    {
        InitToggle();
        InitPage();
        InitBattles();
        InitBoxPanel();
        UpdateBoxSlider();
        InitReddot();
        if (stage_index_ != 0) HighlightGuideBattle(stage_index_);
        stage_index_ = 0;
    }

    /// <summary>The guide leads to this battle, once.</summary>
    void HighlightGuideBattle(byte index)
    {
        battleCells_.Find(c => c.state.index == index).Live()?.Object.Name = UIForceGuide.getName_Story_Battle();
        if (ps_.curGuideState is not null && ps_.curGuideIsFirstbattle) UIWindowMgr.forceGuide("Story_Battle");
    }

    /// <summary>The battle that opens a stage's elite battles; index 0 stands for the first of these.</summary>
    public StoryBattleState? EliteNeedBattle(byte stage_id, byte stage_index)
    {
        if (stage_index == 0) stage_index = ps_.getStageFirstEliteBattleIndex(stage_id);
        if (GameMgr.inst.g_story_battle_k.GetValueOrDefault(GameMgr.combineIndex(stage_id, stage_index)) is not { } row) return null;
        return ps_.storyBattleStates.GetValueOrDefault(GameMgr.combineIndex(row.elite_need_stage_id, row.elite_need_stage_index));
    }

    public void InitToggle() => m_EliteLock.IsActive = EliteNeedBattle(stage_id_, 0) is not { star: > 0 };

    public void EliteLockOnClick()
    {
        if (EliteNeedBattle(stage_id_, 0) is { } need) UIDlgMgr.showMessage("ui_elite_battle_unlock", true, StringUtil.ParseCN_Num(need.stage_id));
        else DebugMgr.Log($"Stage {stage_id_} has no battle that opens its elite battles.", "");
    }

    void InitReddot()
    {
        m_NormalReddot.IsActive = isElite && IsShowReddot(false);
        m_EliteReddot.IsActive = !isElite && IsShowReddot(true);
    }

    public bool IsShowReddot(bool isElite) => stageState_.CanRewardBox(isElite);

    /// <summary>Refreshes after a claim or sweep made in a window above this one.</summary>
    void OnForeground()
    {
        InitToggle();
        InitPage();
        InitReddot();
    }

    protected override void Enabled()
    {
        if (!isDisable_) return;
        isDisable_ = false;
        Init();
    }

    protected override void Disabled() => isDisable_ = true;
}
