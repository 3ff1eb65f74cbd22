/*
 * Shows the alliance's members in a table that can be sorted and filtered, with buttons for
 * settings, applications, leaving and replacing the leader. OnOpen stores the alliance in as_ and
 * subscribes Redraw to joins, departures, a change of chief and typing in the filter; Sort calls
 * it too. Redraw rebuilds the rows and sets the buttons by the player's rank. A click on another
 * member's row opens the member menu beside it. Leaving needs no closing code here, since
 * EnterAlliance ties the window to the membership.
 */
namespace Banners;

/// <summary>All members, the player first, and the ways to manage or leave the alliance.</summary>
public sealed class UI_AllianceMembers : UI_FullScreenWindow
{
    /// <summary>
    /// The values index m_SortMarks, so their order matters. None is the initial order and comes
    /// last, after the columns.
    /// </summary>
    public enum SortType { Lv, Job, Power, Active, History, None }

    const int MinRows = 8;

    public UI_AllianceMembers_Cell m_Cell = null!;
    public SceneObject m_SettingsGo = null!, m_RequestListGo = null!, m_ReplaceLeader = null!, m_HintIcon = null!;
    public UIText m_LeaveDescText = null!;
    public UIInput m_Input = null!;

    /// <summary>The marks of the columns, in the order of <see cref="SortType"/>.</summary>
    public List<SceneObject> m_SortMarks = [];

    AllianceState as_ = null!;
    CellList<UI_AllianceMembers_Cell> rows_ = null!;
    SortType sortType_ = SortType.None;

    void OnOpen()
    {
        if (this.EnterAlliance() is not { } alliance) return;
        as_ = alliance;
        rows_ = CellList.Striped(m_Cell, MinRows);
        Follow(AllianceWindows.Hints?.infoHint, h => ref h.delegate_request_showTips, m_HintIcon.ShowIf);
        // Other changes, such as a member going offline, do not trigger a redraw here and appear
        // with the next one.
        Follow(alliance, a => ref a.eventMemberJoin, _ => Redraw());
        Follow(alliance, a => ref a.eventMemberLeave, _ => Redraw());
        Follow(alliance, a => ref a.eventChiefUpdate, _ => Redraw());
        m_Input.input.Change.Add(_ => Redraw());
        Redraw();
    }

    /// <param name="type">A <see cref="SortType"/>.</param>
    public void Sort(int type)
    {
        sortType_ = (SortType)type;
        Redraw();
    }

    void Redraw()
    {
        // The player is taken out before sorting and put in front afterwards, so no column moves
        // him. The filter runs later and can still hide his row.
        var members = Sorted(as_.members.Where(m => m != as_.mine)).Prepend(as_.mine);
        rows_.Show(members.Where(PassesFilter), (row, member) => row.UpdateInfos(member));
        foreach (var (type, mark) in m_SortMarks.Index()) mark.IsActive = type == (int)sortType_;
        m_SettingsGo.IsActive = m_RequestListGo.IsActive = as_.mine.isOfficer;
        m_ReplaceLeader.IsActive = !as_.mine.isPresident;
        m_LeaveDescText.TranslateText = as_.mine.isPresident ? "ui_alliance_buttons_set_leave_president" : "ui_alliance_buttons_set_leave";
    }

    /// <summary>One character in common is enough, which suits Chinese names.</summary>
    bool PassesFilter(AllianceMember member) => m_Input.text == "" || member.playerId.name.AsSpan().ContainsAny(m_Input.text);

    /// <summary>
    /// Initially those online come first, as long.MaxValue exceeds any real timestamp, then the
    /// most recently seen; ties go by lower rank number, then lower id. In a chosen column the
    /// larger key comes first and ties go by higher id. The id keeps the order stable between
    /// redraws.
    /// </summary>
    IEnumerable<AllianceMember> Sorted(IEnumerable<AllianceMember> members) => sortType_ is SortType.None
        ? members.OrderByDescending(m => m.isOnline ? long.MaxValue : m.cs.offline_ts).ThenBy(m => m.rank).ThenBy(m => m.playerId.id)
        : members.OrderByDescending(ColumnKey).ThenByDescending(m => m.playerId.id);

    /// <summary>
    /// The rank is negated because the sort is descending: ranks 1 and 3 become -1 and -3, which
    /// puts rank 1 on top. The default case serves History.
    /// </summary>
    long ColumnKey(AllianceMember member) => sortType_ switch
    {
        SortType.Lv => member.playerId.level,
        SortType.Job => -member.rank,
        SortType.Power => member.playerId.power,
        SortType.Active => member.curDayActive,
        _ => member.active,
    };

    public void OnButtonSetting() => UIWindowMgr.open("UI_AllianceSetting");
    public void OnButtonRequestList() => UIWindowMgr.open("UI_AllianceRequestList");

    public void OnButtonLeave()
    {
        // This test must come before the chief's: a chief who is alone has nobody to hand over to,
        // and the next branch would keep him from dissolving the alliance.
        if (as_.memberNum == 1) UIDlgMgr.Confirm("ui_alliance_dissolve_tips", Leave);
        else if (as_.mine == as_.chief) UIDlgMgr.showMessage("ui_alliance_chief_Leave_make_over");
        else UIDlgMgr.Confirm("ui_alliance_leave_ask", Leave);

        void Leave() => this.Request(as_.leave);
    }

    public void OnButtonReplaceLeader() => UIDlgMgr.Confirm("ui_allainceMembers_replace_leader_desc", () =>
    {
        // Tested after the confirmation, so the state at that moment decides.
        if (as_.IsCanReplaceLeader) this.Request(as_.mine.replaceLeader, () => UIDlgMgr.showMessage("ui_allainceMembers_replace_leader_ok"));
        else UIDlgMgr.showMessage("ui_allainceMembers_replace_leader_error");
    });
}

/// <summary>
/// One row of the member table. Cells are reused, so UpdateInfos replaces the member along with the
/// texts, and a click acts on the member shown last.
/// </summary>
public sealed class UI_AllianceMembers_Cell : UiComponent, IPointerClick
{
    public UI_PlayerIconWrapper m_IconImage = null!;
    public UIText m_NameText = null!, m_LvText = null!, m_JobText = null!, m_PowerText = null!;
    public UIText m_ActiveText = null!, m_HistoryActiveText = null!, m_LoginTimerText = null!;
    public UITextStyle m_OnlineTextStyle = null!, m_OutlineTextStyle = null!;

    AllianceMember? am_;

    public void UpdateInfos(AllianceMember member)
    {
        var player = member.playerId;
        am_ = member;
        m_IconImage.ShowPlayer(player.raw);
        m_NameText.PlainText = player.name;
        m_LvText.Number = player.level;
        m_JobText.TranslateText = AllianceWindows.RankKey(member.rank);
        m_PowerText.Number = player.power;
        m_ActiveText.Number = member.curDayActive;
        m_HistoryActiveText.Number = member.active;
        // The elapsed time is worked out once per redraw and does not advance while the row
        // stands.
        if (member.isOnline) m_LoginTimerText.TranslateText = "ui_alliance_info_member_count_title_onLineNum";
        else m_LoginTimerText.format("ui_alliance_member_lastLoginTime", true, member.offlineTS.passedStr);
        m_LoginTimerText.style = member.isOnline ? m_OnlineTextStyle : m_OutlineTextStyle;
    }

    public void OnPointerClick(PointerEvent e)
    {
        // The player's own row opens no menu. The row's Rect goes along so that the menu can be
        // placed beside it.
        if (am_ is not null && am_ != am_.allianceState.mine) UIWindowMgr.open("UI_AllianceMemberMenu", new UI_AllianceMemberMenu.Data(Rect, am_));
    }
}
