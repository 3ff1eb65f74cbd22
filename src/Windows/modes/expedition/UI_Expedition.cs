/*
 * Draws the expedition as a chain of levels joined by lines, and handles the final chest and the
 * start of a new run. Build recreates the map for the current difficulty, on opening and at each
 * reset event; RefreshCurLvInfo only updates the existing levels and runs at the end of Build and
 * at each info event. The final chest and the reset button are checked every frame. Both reset
 * buttons go through ResetRun, which checks the conditions before it asks the server.
 */
using static Banners.E_g_expedition_battle_type;

namespace Banners;

/// <summary>The map of the expedition, with its final chest and the buttons that begin a new run.</summary>
public sealed class UI_Expedition : UI_FullScreenWindow
{
    public UI_PlayerState m_Resources = null!;
    public UIText m_Progress = null!, m_ResetTime = null!, m_Difficulty = null!, m_SwitchText = null!;
    public ScrollView m_Scroll = null!;
    public UI_Expedition_Level m_BigLevel = null!, m_SmallLevel = null!;
    public UI_Expedition_Line m_Line = null!;
    public UI_Expedition_LevelRedDot m_RedDots = null!;
    public SceneObject m_Levels = null!, m_Lines = null!, m_EasyLook = null!, m_HardLook = null!;
    public UI_BoxCell m_FinalBox = null!;
    public UIComButton m_Reset = null!;
    public UI_HintButton m_Hint = null!;

    /// <summary>
    /// The levels in table order. The red dots hold this same list, so Build clears and refills it
    /// instead of replacing it.
    /// </summary>
    readonly List<UI_Expedition_Level> list_levels = [];

    static ExpeditionState ESta => GameMgr.inst.playerState.expeditionState;

    /// <summary>
    /// The argument true selects the final chest; the levels claim their own chests with false.
    /// </summary>
    static bool IsFinalBoxWaiting => ESta.canGetRwd(true) is ExpeditionState.E_CanGetRwd.OK;

    void OnOpen()
    {
        m_Resources.Add(E_g_res_type.money, true);
        m_Resources.Add(E_g_res_type.diamond, false);
        m_Resources.Add(E_g_res_type.diamond_real, true);
        m_Resources.Show();
        m_ResetTime.format("ui_expedition_reset_time", true, TableUtil.GetGlobalVarInt(E_g_global_var.expedition_reset_time));
        m_Hint.Initialize(E_g_function.expedition);
        m_FinalBox.init(UI_BoxCell.state.unopened, OnButtonGetFinalRewardBox);
        Build();
        Follow(ESta, s => ref s.eventReset, Build);
        Follow(ESta, s => ref s.eventUpdateInfo, RefreshCurLvInfo);
    }

    void Build()
    {
        // Any type but hard gets the easy look, while the rows below are chosen by the exact type.
        bool isEasy = ESta.type is not hard;
        m_EasyLook.IsActive = isEasy;
        m_HardLook.IsActive = !isEasy;
        m_Difficulty.TranslateText = isEasy ? "ui_expedition_easy" : "ui_expedition_hard";
        m_SwitchText.TranslateText = isEasy ? "ui_expedition_to_hard" : "ui_expedition_to_easy";

        m_Levels.DestroyChildren();
        m_Lines.DestroyChildren();
        list_levels.Clear();
        foreach (var row in GameMgr.inst.g_expedition_battle_k.Values.Where(row => row.type == (byte)ESta.type))
        {
            var level = (row.is_big == 1 ? m_BigLevel : m_SmallLevel).Copy(m_Levels, isActive: true);
            // The line starts at the level added last, so this must come before the new level
            // joins the list. The first level finds the list empty and gets no line.
            var line = list_levels is [.., var previous] ? m_Line.Copy(m_Lines, isActive: true).Init(previous.info, row) : null;
            level.Init(row, line);
            list_levels.Add(level);
        }

        m_RedDots.Refresh(list_levels);
        // Back to the start first, because the refresh below moves the map only for later levels.
        m_Scroll.PositionX = 0;
        RefreshCurLvInfo();
    }

    void RefreshCurLvInfo()
    {
        foreach (var level in list_levels) level.Refresh();
        // A finished run shows the full count, for instance 15/15 with 15 levels, whatever the
        // index says.
        m_Progress.PlainText = $"{(ESta.isFinish ? list_levels.Count : ESta.index)}/{list_levels.Count}";

        // The map is shown in three parts.
        int current = list_levels.FindIndex(l => l.levelType is UI_Expedition_Level.LevelType.RwdBox or UI_Expedition_Level.LevelType.Fighting);
        // The position counts from 0: 12 and above scroll to the end, 6 to 11 to 0.65. Below 6, or
        // at -1 when no level is active, the map stays where it is, so an update does not pull the
        // player back to the start.
        if (current >= 12) m_Scroll.PositionX = 1;
        else if (current >= 6) m_Scroll.PositionX = 0.65f;
    }

    protected override void Update()
    {
        // A chest that can be claimed comes first, then one already claimed; otherwise it is
        // closed.
        m_FinalBox.setState(IsFinalBoxWaiting ? UI_BoxCell.state.openable : ESta.isGetFinal ? UI_BoxCell.state.opened : UI_BoxCell.state.unopened);
        m_Reset.ChangeState(ESta.resetTimer.isTimeout);
    }

    void OnButtonGetFinalRewardBox()
    {
        // The same tap claims the chest when it is ready and otherwise previews its contents.
        if (IsFinalBoxWaiting) this.Request<cs_rewards>((Action<cs_rewards?> answer) => ESta.getRwd(true, answer), rewards => UI_Loot.Show(rewards));
        else UIWindowMgr.open("UI_Expedition_FinalBox");
    }

    public void OnButtonReset() => ResetRun(ESta.type);

    public void OnButtonChoose() => ResetRun(ESta.type is easy ? hard : easy);

    /// <summary>The new run arrives as pushes.</summary>
    void ResetRun(E_g_expedition_battle_type type)
    {
        // An unclaimed final chest blocks a new run, whether of the same or the other difficulty.
        if (IsFinalBoxWaiting)
        {
            UIDlgMgr.showMessage("ui_expedition_endrewards");
            return;
        }

        // Asks about the difficulty to be started, which differs from the current one when the
        // player switches.
        switch (ESta.canReset(type))
        {
            case ExpeditionState.E_CanReset.NotPassedEasy:
                UIDlgMgr.showMessage("ui_expedition_reset_notpassedEasy");
                break;
            case ExpeditionState.E_CanReset.FunctionNotOpen:
                FuncUtil.FunctionIsCloseTip(E_g_function.expedition, true);
                break;
            case ExpeditionState.E_CanReset.NotEnoughTimes:
                UIDlgMgr.showMessage("ui_expedition_reset_normalDesc");
                break;
            default:
                // Only a run under way needs the player's consent before it is given up.
                if (ESta.isUnderWay) UIDlgMgr.Confirm("ui_expedition_diffDownTip", Begin);
                else Begin();
                break;
        }

        void Begin() => this.Request((Action<bool> answer) => ESta.reset(type, answer), failureLog: "重置难度异常");
    }
}

/// <summary>What the final chest holds.</summary>
public sealed class UI_Expedition_FinalBox : UI_HalfScreenWindow
{
    public UI_RwdItems m_Rewards = null!;

    void OnOpen() => m_Rewards.Initialize(GameMgr.inst.playerState.expeditionState.finalCSRewards);
}
