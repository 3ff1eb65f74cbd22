namespace Banners;

/// <summary>One type of task, with the buttons that take it, give it up and lead to it.</summary>
public sealed class UI_AllianceTask_TaskItem : UiComponent
{
    public SpriteSet m_Pictures = null!;
    public Image m_Picture = null!, m_StarItem = null!;
    public UIText m_TaskNameTxt = null!, m_ScheduleTxt = null!, m_CoinAwdresValue = null!, m_FundsAwdresValue = null!, m_AwdTimesTxt = null!;
    public Slider m_ScheduleSlider = null!;
    public SceneObject m_AwdTimes = null!, m_GetTaskBtn = null!, m_GiveUpBtn = null!, m_GoToBtn = null!;

    AllianceState alliance_ = null!;
    E_g_alliance_task_type type_;
    CellList<Image>? stars_;

    public void Show(AllianceState alliance, AllianceTask task)
    {
        var row = GameMgr.inst.g_alliance_task_type_k.RowOrEmpty((byte)task.type);
        int needed = alliance.taskNeedTimes;
        alliance_ = alliance;
        type_ = task.type;
        Object.Name = "Task_" + task.type;
        m_TaskNameTxt.TranslateText = row.name;
        m_Picture.Show(m_Pictures, "task_" + row.id);
        stars_ ??= new(m_StarItem);
        stars_.Show(Enumerable.Range(0, row.multiple), (_, _) => { });
        m_CoinAwdresValue.Number = alliance.taskCoins;
        m_FundsAwdresValue.Number = alliance.taskFunds;
        m_ScheduleSlider.Value = needed == 0 ? 1 : (float)task.times / needed;
        m_ScheduleTxt.PlainText = $"{task.times}/{needed}";
        m_AwdTimes.IsActive = task.times < needed && row.multiple is >= 2 and <= 5;
        m_AwdTimesTxt.PlainText = "×" + row.multiple;

        bool isHeld = alliance.mine.taskType == row.id;
        m_GetTaskBtn.IsActive = !isHeld;
        m_GiveUpBtn.IsActive = m_GoToBtn.IsActive = isHeld;
    }

    public void OnClickGetTaskBtn()
    {
        if (alliance_.mine.taskType != 0) UIDlgMgr.messageBox(null, "ui_alliancetask_havetask");
        else this.Await<client_error>(answer => alliance_.ReceiveTask(answer, (byte)type_), result =>
        {
            if (result is client_error.serverOK) OnClickGoToTaskBtn();
            else AllianceWindows.ShowFailure(result);
        });
    }

    public void OnClickGiveupTaskBtn() => this.Request(alliance_.GiveUpTask, alliance_.mine.DismissTaskTalkNpc);

    public void OnClickGoToTaskBtn()
    {
        if (type_ is not E_g_alliance_task_type.search_person) UIWindowMgr.open("UI_AllianceTask_HandUp");
        else if (Room.inst is not { } town) UIDlgMgr.showMessage("ui_alliance_task_in_town");
        else if (alliance_.mine.CheckAndCreateTaskNPC() is not 0 and var npc)
        {
            if (!town.isNpcExist(npc)) town.createNpc(npc);
            town.moveToNpc(npc, false);
            UIWindowMgr.closeAll();
        }
        else Log.Error("OnGetQATask npcID:0");
    }
}
