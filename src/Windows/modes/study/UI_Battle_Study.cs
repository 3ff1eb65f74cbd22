namespace Banners;

/// <summary>Battle tutorials, each fought with borrowed heroes. The story unlocks them one by one.</summary>
public sealed class UI_Battle_Study : UI_HalfScreenWindow
{
    public UI_Battle_Study_Cell m_Cell = null!;
    public SceneObject m_Grid = null!, m_CloseBtn = null!;

    protected override void Created()
    {
        base.Created();
        m_Cell.Object.IsActive = false;
        m_CloseBtn.Name = UIForceGuide.getName_Battle_Study_Close();
    }

    void OnOpen(UI_Battle_Study_Data data)
    {
        foreach (var lesson in GameMgr.inst.g_battle_study_k.Values) m_Cell.Copy(m_Grid, isActive: true).init(lesson, data.isGuide);
    }
}

public sealed class UI_Battle_Study_Cell : UiComponent
{
    public SpriteSet m_professionDB = null!;
    public List<Image> m_professions = [];
    public UIText m_TitleText = null!, m_DescText = null!, m_UnLockText1 = null!, m_UnLockText2 = null!;
    public TextureLoader m_BattleIccon = null!;
    public SceneObject m_LockMaskObj = null!, m_StartBtn = null!;

    g_battle_study s_ = null!;
    bool isGuide_;

    public void init(g_battle_study s, bool isGuide)
    {
        s_ = s;
        isGuide_ = isGuide;
        m_TitleText.TranslateText = s.battle_name;
        m_DescText.TranslateText = s.battle_dest;
        byte[] professions = [.. new[] { s.core_profession0, s.core_profession1, s.core_profession2 }.Where(GameMgr.inst.g_profession_k.ContainsKey)];
        foreach (var (i, icon) in m_professions.Index())
        {
            icon.Object.IsActive = i < professions.Length;
            if (i < professions.Length) icon.Sprite = m_professionDB.Find(professions[i] + "_1");
        }
        m_BattleIccon.SetPath("UI/BattleStudyIcon/" + s.icon);
        initState();
    }

    /// <summary>No current task means that the whole story is finished.</summary>
    public void initState()
    {
        if (GameMgr.inst.playerState.curGuideState is not { } now) return;
        m_UnLockText1.TranslateText = "UI_Battle_Study_Cell_UnLockDesc1";
        var step = GameMgr.inst.g_guide_k[GameMgr.combineIndex(s_.unlock_stage, s_.unlock_inde)];
        m_UnLockText2.format("UI_Battle_Study_Cell_UnLockDesc2", true, StringUtil.ToLocal(StringUtil.GetGuideName(step)));
        m_LockMaskObj.IsActive = now.stage < s_.unlock_stage || now.stage == s_.unlock_stage && now.index < s_.unlock_inde;
        if (now.stage != s_.unlock_stage || now.index != s_.unlock_inde) return;
        m_StartBtn.Name = UIForceGuide.getName_Battle_Study_Open();
        isGuide_ = true;
    }

    public void start()
    {
        if (m_LockMaskObj.IsActive) return;
        GameMgr.inst.initBattle(new EmbattleInfo
        {
            type = E_g_battle_type.study, map = s_.map, battleId = s_.id, remoteTipsInfo = UITools.embattleTips(s_.remote_hero_legions_id),
        });
        if (isGuide_) UIWindowMgr.closeAll();
    }
}
