namespace Banners;

/// <summary>The first page: the alliance's statistics, its notice, and the members who are online.</summary>
public sealed class UI_Alliance_Info : UI_Alliance_Page
{
    const int MinRows = 7;

    public UIText m_AllianceName = null!, m_AllianceLevel = null!, m_ChiefName = null!, m_MemberInfo = null!, m_OnLine = null!, m_MemberOnLineNum = null!;
    public UIText m_ViceMemberNum = null!, m_CostFundNum = null!, m_FundNum = null!, m_Dynamic = null!, m_AllianceNoticeContent = null!;
    public UITextStyle m_WhiteStyle = null!, m_RedStyle = null!;
    public SceneObject m_MemberBtnHintIcon = null!, m_BtnNotice = null!;
    public UI_AllianceMember m_Member = null!;

    AllianceState sta_ = null!;
    CellList<UI_AllianceMember> rows_ = null!;
    bool isPresident_;

    protected override void Fill(AllianceState alliance)
    {
        sta_ = alliance;
        rows_ = CellList.Striped(m_Member, MinRows);
        Follow(AllianceWindows.Hints?.infoHint, h => ref h.delegate_info_showTips, m_MemberBtnHintIcon.ShowIf);
        Follow(alliance, a => ref a.eventInfoUpdate, _ => Redraw());
        Follow(alliance, a => ref a.eventMemberJoin, _ => Redraw());
        Follow(alliance, a => ref a.eventMemberLeave, _ => Redraw());
        Follow(alliance, a => ref a.eventChiefUpdate, _ => Redraw());
        Follow(alliance.findBuilding(E_g_alliance_building_type.juyitang), b => ref b.eventUpdate, _ => Redraw());
        Follow(AllianceWindows.Player, p => ref p.eventAllianceDestroy, ShowLeftMessage);
        Redraw();
    }

    void Redraw()
    {
        var online = sta_.members.FindAll(m => m.isOnline);
        rows_.Show(online.OrderBy(m => m.rank), (row, member) => row.RefreshUI(member));
        isPresident_ = sta_.mine.isPresident;
        m_AllianceName.PlainText = sta_.name;
        m_AllianceLevel.Number = sta_.curLevel;
        m_ChiefName.PlainText = sta_.chief?.playerId.name ?? "";
        m_MemberOnLineNum.format("ui_alliance_memberList_memberCount", online.Count);
        m_OnLine.format("ui_alliance_memberNum_info_1", online.Count);
        m_MemberInfo.format("ui_alliance_memberNum_info", sta_.memberNum, sta_.memberMax);
        m_ViceMemberNum.Number = sta_.members.Count(m => m.rank == (byte)E_g_alliance_rank.vice_president);
        m_CostFundNum.Number = sta_.findBuilding(E_g_alliance_building_type.juyitang)?.curLvl?.change_value1 ?? 0;
        m_FundNum.Number = sta_.funds;
        m_FundNum.style = sta_.notEnoughFunds ? m_RedStyle : m_WhiteStyle;
        m_Dynamic.Number = sta_.members.Sum(m => m.curDayActive);
        m_AllianceNoticeContent.PlainText = sta_.noticeContent == "" ? StringUtil.ToLocal("ui_alliance_no_notice") : sta_.noticeContent;
        m_BtnNotice.IsActive = sta_.mine.isOfficer;
    }

    void ShowLeftMessage() => UIDlgMgr.messageBox(null,
        isPresident_ ? "ui_alliance_Leave_Tips_President" : AllianceWindows.Player.isHisLeave ? "ui_alliance_Leave_Tips" : "ui_alliance_destroy_event_tips");

    public void OnButtonEventList() => UIWindowMgr.open("UI_AllianceLog");
    public void OnButtonSetNotice() => UIWindowMgr.open("UI_AllianceSetNotice");
    public void OnButtonMembers() => UIWindowMgr.open("UI_AllianceMembers");
    public void OnButtonAllainceList() => UIWindowMgr.open("UI_AllianceList");
}

/// <summary>A member who is online.</summary>
public sealed class UI_AllianceMember : UiComponent
{
    public UIText m_PlayerName = null!, m_Level = null!, m_Power = null!, m_Job = null!;

    public void RefreshUI(AllianceMember member)
    {
        var player = member.playerId;
        m_PlayerName.PlainText = player.name;
        m_Level.Number = player.level;
        m_Power.Number = player.power;
        m_Job.TranslateText = AllianceWindows.RankKey(member.rank);
    }
}
