/*
 * Runs the lobby of the real-time duel. Rank, score and rewards are drawn on opening and again at
 * each update event of the PVP state, while the reward button is checked every frame. Starting a
 * search shows the matching panel, which stays until the search calls back; a match then leads
 * into the duel. Cancelling only asks the state to stop and leaves the panel to that same
 * callback.
 */
namespace Banners;

/// <summary>The lobby of the real-time duel: the player's military rank, its daily reward, and the search for a rival.</summary>
public sealed class UI_RealTimeFight : BackKeyEvent
{
    public SceneObject m_Matching = null!, m_Rewards = null!;
    public UIText m_OpenTime = null!, m_GradeName = null!, m_Name = null!, m_Score = null!, m_GetText = null!;
    public Image m_GradeIcon = null!;
    public SpriteSet m_Titles = null!;
    public UI_PlayerIcon m_Icon = null!;
    public Slider m_ScoreBar = null!;
    public UIItem m_ItemTemplate = null!;
    public UIComButton m_Get = null!;

    static PVPStateNew state => GameMgr.inst.playerState.pvpStateNew;

    void OnOpen()
    {
        m_Icon.initializeSelf();
        m_Name.PlainText = GameMgr.inst.playerState.playerInfo.name;
        m_OpenTime.format("ui_reltimefight_opentime", true, TableUtil.GetGlobalVarString(E_g_global_var.pvp_open_time).Replace("|", "[S]"));
        UpdataData();
        Follow(state, s => ref s.eventUpdate, UpdataData);
    }

    void UpdataData()
    {
        uint needed = PVPStateNew.NeededScore(state.level);
        m_Score.PlainText = $"{state.score}/{needed}";
        // The cast keeps this from being a whole-number division: 30 of 120 gives 0.25 instead of
        // 0.
        m_ScoreBar.Value = (float)state.score / needed;
        // A level without a table row still shows its score, but the rank's name, icon and rewards
        // stay as they were.
        if (!GameMgr.inst.g_pvp_level_k.TryGetValue(state.level, out var grade)) return;
        m_GradeName.TranslateText = grade.level_name;
        m_GradeIcon.Show(m_Titles, UI_MilitaryRankCell.TitleIcon(grade));
        m_Rewards.ShowRewards(m_ItemTemplate, grade.daily_rewards_id);
    }

    /// <summary>A new day frees the reward without an event.</summary>
    protected override void Update()
    {
        // Any count other than 0 means that today's reward has been taken, which changes the
        // caption and the button's state.
        bool isGet = state.dailyRewardsTimes != 0;
        m_GetText.text = isGet ? "ui_friendinvite_achieve" : "ui_reltimefight_getaward";
        m_Get.ChangeState(!isGet);
    }

    /// <summary>During matchmaking, only the cancel button leaves the window.</summary>
    public override void OnBackKeyEvent()
    {
        if (!m_Matching.IsActive) this.closeWindow();
    }

    public void OnClickCb()
    {
        // Shown before the search starts, so the back key is already blocked while it runs.
        m_Matching.IsActive = true;
        state.match(isMatched =>
        {
            // The answer can arrive after the window is gone, so the panel is touched only if it
            // still exists. A match enters the duel in either case.
            if (!IsDestroyed) m_Matching.IsActive = false;
            if (!isMatched) return;
            GameMgr.inst.EnterDuel(new EmbattleInfo
            {
                type = E_g_battle_type.pvp, isOffensive = state.isOff, map = RivalWindows.MapOf(E_g_global_var.pvp_battle_id),
            });
        });
    }

    /// <summary>A successful cancel ends the search, which hides the panel.</summary>
    public void OnClickExit() => state.match_cancel(null);

    public void OnClickGet()
    {
        // Checked again on the tap, so a reward already taken gives a message instead of a
        // request.
        if (state.dailyRewardsTimes != 0) UIDlgMgr.showMessage("ui_pvp_alreadyget");
        else this.Request<cs_rewards>(state.request_daily_rewards, rewards => UI_Loot.Show(rewards));
    }

    public void OnClickRank() => UIWindowMgr.open("UI_Rank", new UI_Rank_OpenTop());

    public void OnClickMilitraryRanks() => UIWindowMgr.open("UI_MilitaryRanks");
}
