namespace Banners;

/// <summary>The alliance's round of tasks: its progress by type, the player's own task, and the chests of the rounds.</summary>
public sealed class UI_AllianceTask : UI_FullScreenWindow
{
    public UI_AllianceTask_TaskItem m_TaskItem = null!;
    public UI_AllianceTask_BoxItem m_BoxItem = null!;
    public UIText m_AcountDesc = null!, m_RemainDesc = null!;

    ChangeDetector usedTimes_;

    void OnOpen()
    {
        if (this.EnterAlliance(needsFunds: true) is not { } alliance) return;
        var boxes = AllianceWindows.Player.allianceMemberData.taskBoxes.Values;
        var taskCells = new CellList<UI_AllianceTask_TaskItem>(m_TaskItem);
        var boxCells = new CellList<UI_AllianceTask_BoxItem>(m_BoxItem);
        foreach (var box in boxes) Follow(box, b => ref b.eventUpdate, _ => Redraw());
        Follow(alliance, a => ref a.eventInfoUpdate, _ => Redraw());
        Follow(alliance, a => ref a.eventTaskBoxUpdate, Redraw);
        Follow(alliance.mine, m => ref m.eventUpdate, _ => Redraw());
        Redraw();

        void Redraw()
        {
            m_AcountDesc.format("ui_alliance_task_des", alliance.task_round, alliance.taskNeedTimes);
            taskCells.Show(alliance.tasks.Values, (cell, task) => cell.Show(alliance, task));
            boxCells.Show(boxes, (cell, box) => cell.Show(box));
        }
    }

    protected override void Update()
    {
        int used = AllianceWindows.Player.allianceMemberData.daily.task_times;
        if (usedTimes_.HasChanged(used)) m_RemainDesc.ShowTimesLeft("ui_alliance_task_count", used, E_g_global_var.alliance_task_daily_times);
    }

    public void OnClickRuleBtn() => UIWindowMgr.open("UI_Rule", new UI_Rule_Ruledata("ui_alliance_task_rulebtn", "ui_alliance_task_rule"));
}

/// <summary>The chest of one round.</summary>
public sealed class UI_AllianceTask_BoxItem : UiComponent, IPointerClick
{
    public SceneObject m_BoxIcon = null!, m_OpenBox = null!, m_UnLockImg = null!, m_LockMask = null!, m_HintIcon = null!;
    public UIText m_BoxDesc = null!;

    AllianceMemberTaskBox boxInfo_ = null!;

    public void Show(AllianceMemberTaskBox box)
    {
        var state = box.boxState;
        boxInfo_ = box;
        Object.Name = "Box" + box.round_id;
        m_BoxIcon.IsActive = state is not RewardBoxState.AlreadyRwd;
        m_OpenBox.IsActive = state is RewardBoxState.AlreadyRwd;
        m_LockMask.IsActive = state is RewardBoxState.Close;
        m_UnLockImg.IsActive = state is not RewardBoxState.Close;
        m_HintIcon.IsActive = state is RewardBoxState.Open;
        m_BoxDesc.format(state switch
        {
            RewardBoxState.Close => "ui_alliance_task_boxcannotget",
            RewardBoxState.Open => "ui_routine_get",
            _ => "ui_routine_alreadyget",
        }, box.round_id);
    }

    public void OnPointerClick(PointerEvent e)
    {
        var rewards = RwdUtil.RwdId2CSRwds(GameMgr.inst.g_alliance_task_round_k.RowOrEmpty(boxInfo_.round_id).reward_id);
        UIWindowMgr.open("UI_Reward_Box", new UI_RewardBox_OpenParam(rewards, boxInfo_.boxState, Claim, false, "", "ui_reward_box_title", false));
    }

    void Claim() => this.Request<cs_rewards>(boxInfo_.GetBoxReward, rewards => UI_Loot.Show(rewards));
}
