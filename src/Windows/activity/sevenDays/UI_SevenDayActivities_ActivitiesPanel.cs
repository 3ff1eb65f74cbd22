/*
 * Shows one day of the seven-day event, with tabs that switch between the day's task lists and its
 * discounted offer. Init must run first: it stores the day, fills the offer, builds the four tabs
 * from one template and selects the daily one. A tab's click comes back through Select, which
 * filters the player's task states by day and label and hands them to the rows. The rows derive
 * claim state, progress and buttons from the state they were given, while the offer refreshes its
 * button on the day's own update event.
 */
namespace Banners;

/// <summary>One day of the seven: three lists of tasks and the offer, each behind a tab.</summary>
public sealed class UI_SevenDayActivities_ActivitiesPanel : UiComponent
{
    const byte Daily = (byte)E_g_sevenDay_activity_label.daily, Half = (byte)E_g_sevenDay_activity_label.half;

    public UI_SevenDayActivities_ActivitiesPanel_Label m_Label = null!;
    public TierList m_TaskArea = null!;
    public UI_SevenDayActivities_HalfPrice m_HalfPrice = null!;

    /// <summary>
    /// Keyed by label id, so the four ids of a day must differ: a repeated id would replace the
    /// earlier tab here, and Select would no longer reach it.
    /// </summary>
    readonly Dictionary<byte, UI_SevenDayActivities_ActivitiesPanel_Label> labels_ = [];
    g_sevenDay daySta = null!;

    static SevenDayActivitiesState SSta => GameMgr.inst.playerState.sevenDayActivitiesState;

    public void Init(g_sevenDay day)
    {
        daySta = day;
        m_HalfPrice.Init(SSta.sevenDayState[day.day]);
        var hints = HintMgr.Instance!.GetHintSystem<SevenDayActivitiesHint>()!;
        // Place counts from 0, so the copies are named Label1 (the daily tab) to Label4 (the
        // offer).
        foreach (var (place, id) in ((byte[])[Daily, day.label_1, day.label_2, Half]).Index())
        {
            var label = labels_[id] = m_Label.Copy(m_Label.Object.Parent, isActive: true);
            label.Object.Name = $"Label{place + 1}";
            label.Init(GameMgr.inst.g_sevenDay_activity_label_k[id], () => Select(id));
            // The offer's red dot is looked up by day alone, since a day has one offer; a task tab
            // needs day and label combined into one index.
            label.ShowRedDot(label.m_RedDot, id == Half ? hints.dic_halfPrice[day.day] : hints.dic_Labels_TaskArea[GameMgr.combineIndex(day.day, id)]);
        }
        Select(Daily);
    }

    void Select(byte labelID)
    {
        foreach (var (id, label) in labels_) label.ShowSelected(id == labelID);
        m_HalfPrice.Object.IsActive = labelID == Half;
        m_TaskArea.Object.IsActive = labelID != Half;
        // Records that the offer of this day has been looked at. Init selects the daily tab, so
        // merely opening the day does not set it.
        if (labelID == Half) SSta.dic_halfPriceIsLook[daySta.day] = true;
        else m_TaskArea.Show(GetActivities(labelID), (UI_SevenDayActivities_ActivitiesPanel_Task row, SevenDayActivityState task) => row.Init(task));
    }

    IEnumerable<SevenDayActivityState> GetActivities(byte labelID) =>
        SSta.sevenDayActivityState.Values.Where(t => t.sta.day == daySta.day && t.sta.label == labelID).OrderBy(t => t.type).ThenBy(t => t.index);
}

public sealed class UI_SevenDayActivities_ActivitiesPanel_Label : UiComponent
{
    public SpriteSet Db = null!;
    public Image m_Icon = null!;
    public UIText m_Name_ = null!;
    public SceneObject m_IsOn = null!, m_RedDot = null!;
    public UITextStyle OnStyle = null!, OffStyle = null!;

    Action select_ = null!;

    public void Init(g_sevenDay_activity_label row, Action select)
    {
        select_ = select;
        m_Icon.Show(Db, row.icon);
        m_Name_.TranslateText = row.name;
    }

    public void ShowSelected(bool isSelected)
    {
        m_IsOn.IsActive = isSelected;
        m_Name_.style = isSelected ? OnStyle : OffStyle;
    }

    public void OnClick() => select_();
}

public sealed class UI_SevenDayActivities_ActivitiesPanel_Task : TierRow
{
    SevenDayActivityState taskSta = null!;

    static SevenDayActivitiesState SSta => ps.sevenDayActivitiesState;

    /// <summary>
    /// A login task has no count to show and nowhere to go, so Current is null and CanGo is false
    /// for it.
    /// </summary>
    bool IsLogin => taskSta.type is E_g_sevenDay_activity_type.daily_login;

    public override TierState State => StateOf(taskSta.CanClaim, taskSta.isGet);
    protected override uint? Current => IsLogin ? null : SSta.GetCurTaskValue(taskSta.type, taskSta.index);
    protected override bool CanGo => !IsLogin;
    protected override string GetKey => "ui_sevenDayActivities_get";
    protected override string GotKey => "ui_sevenDayActivities_isGet";
    protected override string GoKey => "ui_sevenDayActivities_go";

    cs_rewards Reward => RwdUtil.RwdId2CSRwds(taskSta.sta.reward_id);

    public void Init(SevenDayActivityState task)
    {
        // Set before Show, because the overrides the base row can call, such as State, Current and
        // CanGo, dereference it.
        taskSta = task;
        var kind = GameMgr.inst.g_sevenDay_activity_type_k[task.sta.type];
        Show(StringUtil.ToLocal(kind.detailed_desc, task.sta.need_value_0, task.sta.need_value_1), Reward, task.needValue, StringUtil.ToLocal(kind.desc));
    }

    /// <summary>
    /// Whether progress suffices depends on the task type, so the comparison is delegated with the
    /// type instead of being made on the two numbers alone.
    /// </summary>
    protected override bool Meets(uint current, uint need) => SevenDayActivitiesState.Meets(taskSta.type, current, need);

    public override void GetReward() => Claim(taskSta.GetReward, Reward);

    public override void Go()
    {
        if (SSta.CheckFunctionIsOpen(taskSta.type, true)) TaskLinks.Go(taskSta.sta);
    }
}

/// <summary>The day's offer.</summary>
public sealed class UI_SevenDayActivities_HalfPrice : UiComponent
{
    public UIText m_ItemName = null!, m_ButtonText = null!;
    public RewardGrid m_Grid_Item = null!;
    public UI_ComRes m_CurPrice = null!, m_HisPrice = null!;
    public UIComButton m_Button = null!;

    SevenDayState DaySta = null!;

    public void Init(SevenDayState day)
    {
        DaySta = day;
        var row = day.sta;
        m_ItemName.TranslateText = RwdUtil.GetName(row.reward_type, (ushort)row.reward_id) ?? "";
        m_Grid_Item.Show(day.Goods);
        m_HisPrice.InitByRes((E_g_res_type)row.need_res_type, row.original_price);
        m_CurPrice.InitByRes((E_g_res_type)row.need_res_type, row.discount_price);
        Follow(day, d => ref d.eventUpdate, RefreshButton);
        // Gives the button its first state without waiting for the next update event.
        RefreshButton(day);
    }

    void RefreshButton(SevenDayState day)
    {
        m_ButtonText.TranslateText = day.CanBuyDiscount() ? "ui_sevenDayActivities_halfPrice_get" : "ui_sevenDayActivities_halfPrice_allReadyGet";
        m_Button.ChangeState(day.CanBuyDiscount());
    }

    public void OnButtonBuy()
    {
        // There are three cases: he can buy now, so the request is sent and the goods are shown
        // afterwards; the offer is still open but he cannot buy now, so he is told which resource
        // he lacks; or the offer is no longer open and the click does nothing.
        if (DaySta.CanBuyNow) this.Request(DaySta.BuyDiscount, () => UI_Loot.Show(DaySta.Goods));
        else if (DaySta.CanBuyDiscount()) UITools.NotEnoughTipsRes(DaySta.sta.need_res_type);
    }
}
