/*
 * Runs the window of the seven-day event, its day tabs, the preview of the final heroes and the
 * button that counts down to the end. OnOpen creates the labels in order of day and selects one; a
 * tap on an unlocked label calls back into Select, which creates or reuses that day's panel. Which
 * days are unlocked, and whether the event is still open, is read from SevenDayActivitiesState
 * each frame, so tabs unlock and the window closes while it is on screen.
 */
namespace Banners;

/// <summary>The event of the first days: a tab for each day, and the selected day's panel, which is made when first selected.</summary>
public sealed class UI_SevenDayActivities : UI_FullScreenWindow
{
    public UI_PlayerState m_Resources = null!;
    public Countdown m_RemainTime = null!;
    public UI_SevenDayActivities_Label m_Label = null!;
    public UI_SevenDayActivities_ActivitiesPanel m_Panel = null!;

    readonly Dictionary<g_sevenDay, UI_SevenDayActivities_ActivitiesPanel> dic_ActivityPanels = [];
    readonly List<UI_SevenDayActivities_Label> labels_ = [];
    /// <summary>
    /// Update runs each frame, so this keeps the end message and close from being repeated until
    /// the window is gone.
    /// </summary>
    bool isClosing_;

    static SevenDayActivitiesState SSta => GameMgr.inst.playerState.sevenDayActivitiesState;

    void OnOpen()
    {
        ActivityResources.Show(m_Resources, Object);
        m_RemainTime.Show(() => SSta.endTimer);
        foreach (var day in SSta.sevenDayState.Values.OrderBy(d => d.day))
        {
            labels_.Add(m_Label.Copy(m_Label.Object.Parent, isActive: true));
            labels_[^1].Init(day.sta, Select);
        }
        // The labels are in order of day, so this is the latest unlocked one: day 3 if curDay is
        // 3, the last day if curDay is beyond it. If none is unlocked, no panel is made.
        if (labels_.FindLast(label => label.IsUnlocked) is { } today) Select(today.sta);
    }

    void Select(g_sevenDay day)
    {
        foreach (var label in labels_) label.ShowSelected(label.sta == day);
        // A day's panel is built once and only hidden afterwards, so returning to a tab shows the
        // same panel again.
        if (!dic_ActivityPanels.ContainsKey(day))
        {
            dic_ActivityPanels[day] = m_Panel.Copy(m_Panel.Object.Parent, isActive: true);
            dic_ActivityPanels[day].Init(day);
        }
        foreach (var (other, panel) in dic_ActivityPanels) panel.Object.IsActive = other == day;
    }

    protected override void Update()
    {
        if (SSta.IsOpen || isClosing_) return;
        isClosing_ = true;
        UIDlgMgr.showMessage("ui_sevenDay_isEnd");
        close();
    }

    public void OnButtonShowFinalReward() => UIWindowMgr.open("UI_SevenDayActivities_ShowFinal");
}

/// <summary>The tab of a day. It is grey until the day has come.</summary>
public sealed class UI_SevenDayActivities_Label : UiComponent
{
    public SceneObject m_IsOn = null!, m_RedDot = null!, m_Lock = null!;
    public UIText m_Title = null!, m_Num = null!;
    public UITextStyle style_Gray = null!, style_Normal = null!, style_Light = null!;

    Action<g_sevenDay> select_ = null!;

    /// <summary>
    /// Null until Init, which has to follow the copy directly, as Update reads it through
    /// IsUnlocked.
    /// </summary>
    public g_sevenDay sta { get; private set; } = null!;

    public bool IsUnlocked => sta.day <= GameMgr.inst.playerState.sevenDayActivitiesState.curDay;

    public void Init(g_sevenDay daySta, Action<g_sevenDay> select)
    {
        sta = daySta;
        select_ = select;
        Object.Name = $"Day{sta.day}";
        m_Title.TranslateText = sta.name;
        m_Num.PlainText = StringUtil.ToLocal("ui_sevenDayActivities_day", sta.day);
        this.ShowRedDot(m_RedDot, HintMgr.Instance!.GetHintSystem<SevenDayActivitiesHint>()!.dic_Labels_Day[sta.day]);
        ShowSelected(false);
    }

    public void ShowSelected(bool isSelected)
    {
        m_IsOn.IsActive = isSelected;
        m_Lock.IsActive = !IsUnlocked;
        // Selection takes precedence over the lock when the style is chosen.
        m_Title.style = m_Num.style = isSelected ? style_Light : IsUnlocked ? style_Normal : style_Gray;
    }

    protected override void Update()
    {
        // The lock should be visible exactly when the day is not unlocked, so equal values mean
        // that curDay has moved since the last drawing. The redraw passes on the current
        // selection.
        if (m_Lock.IsActive == IsUnlocked) ShowSelected(m_IsOn.IsActive);
    }

    public void OnClick()
    {
        if (IsUnlocked) select_(sta);
        else UIDlgMgr.showMessage("ui_sevenDayActivities_later");
    }
}

/// <summary>The heroes among whom the last day's reward lets the player choose.</summary>
public sealed class UI_SevenDayActivities_ShowFinal : UI_HalfScreenWindow
{
    public UI_HeroCard m_Card = null!;
    public SceneObject m_Grid = null!, m_SelectBorder = null!;

    void OnOpen()
    {
        var mgr = GameMgr.inst;
        int day = TableUtil.GetGlobalVarInt(E_g_global_var.sevenDayactivity_heroshow_day);
        // The table leads to the heroes in steps: the login task of the configured day, the first
        // item of its reward, and that item's box, whose value0 is the id of a reward listing
        // them. Without such a task or item the grid stays empty.
        var login = mgr.g_sevenDay_activities_k.Values.FirstOrDefault(t => t.day == day && t.type == (byte)E_g_sevenDay_activity_type.daily_login);
        if (login is null || RwdUtil.RwdId2CSRwds(login.reward_id).items is not [var box, ..]) return;
        foreach (var hero in RwdUtil.RwdId2CSRwds(mgr.g_itembox_k[box.id].value0).heros) Add(new(mgr.g_hero_k[hero.id], mgr.playerState));
    }

    void Add(HeroState hero)
    {
        var card = m_Card.Copy(m_Grid, isActive: true);
        card.Object.Name = $"Hero{hero.hero_id}";
        card.Initialize(hero, true, true);
        card.AddClick(() =>
        {
            // One border serves all cards and moves to the tapped one; with keepWorld false it
            // keeps its position relative to the parent, so it lies on each card alike.
            m_SelectBorder.SetParent(card.Object, keepWorld: false);
            m_SelectBorder.IsActive = true;
            UIWindowMgr.open("UI_DrawCardHeroInfo", new UI_DrawCardHeroInfo_OpenParam(hero, false));
        });
    }
}

public sealed class UI_TopButton_SevenDayActivities : UI_TopButton_Timed
{
    /// <summary>
    /// The same timer that feeds the window's countdown, so button and window run out together.
    /// </summary>
    protected override ServerTimer Timer => ps.sevenDayActivitiesState.endTimer;

    protected override void FollowOffers() { }

    protected override string TimeLeft(ServerTimer timer) => timer.remainDayStr;
}
