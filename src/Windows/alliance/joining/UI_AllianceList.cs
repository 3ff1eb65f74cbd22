/*
 * Shows alliances in a sortable table, with the members, manifesto and joining condition of the
 * selected one. Opening blanks the table and requests the full list. Each answer, from that
 * request or from a successful search, goes through Show, which picks a selection, and OnSelected,
 * which redraws the rows and the details. Sorting redraws the rows alone. The fields shown_,
 * selectedSta and sortType_ carry the state between these steps, and the joining code reads
 * selectedSta and allianceList_.
 */
namespace Banners;

/// <summary>The list of alliances, with the details of the selected one.</summary>
public sealed partial class UI_AllianceList : UI_FullScreenWindow
{
    public enum SortType { Lv, Member, Power, Dynamic }

    const int MinRows = 7;

    public SceneObject m_Buttons = null!, m_JoinAllBtn = null!, m_NoManifestoInfo = null!;
    public UIInput m_InputFieldSearch = null!;
    public UI_AllianceList_One m_Alliance = null!;
    public UI_AllianceList_Job_MemberInfo m_JobMemberInfo = null!;
    public UIText m_ManifestoInfoText = null!, M_ConditionText = null!;
    public Color m_TooLowColor;

    /// <summary>The marks of the columns, in the order of <see cref="SortType"/>.</summary>
    public List<SceneObject> m_SortMarks = [];

    CellList<UI_AllianceList_One> rows_ = null!;
    CellList<UI_AllianceList_Job_MemberInfo> memberRows_ = null!;
    List<AllianceBrief> shown_ = [];
    AllianceBrief? selectedSta;
    SortType sortType_ = SortType.Dynamic;

    /// <summary>The last full list; a search does not replace it.</summary>
    AllianceList? allianceList_;

    static PlayerState Player => AllianceWindows.Player;

    void OnOpen()
    {
        // A player who already has an alliance may browse too; for him this call makes the window
        // close when the membership ends.
        if (Player.allianceState is not null) this.EnterAlliance();
        m_JoinAllBtn.Name = UIForceGuide.getName_AllianceList_JoinAllBtn();
        m_Buttons.IsActive = Player.allianceState is null;
        rows_ = CellList.Striped(m_Alliance, MinRows);
        memberRows_ = CellList.Striped(m_JobMemberInfo, MinRows);
        Follow(Player, p => ref p.eventAllianceInit, _ => RunToEnd(Welcome()));
        // Needs both cell lists above; it shows blank rows and no details until the answer
        // arrives.
        Show([]);
        RequestList();
    }

    void RequestList() => this.Request<AllianceList>(Player.queryAllianceList, list =>
    {
        allianceList_ = list;
        Show(list.briefs);
    });

    public void OnButtonSearch()
    {
        string text = m_InputFieldSearch.text;
        if (text == "") RequestList();
        else this.Request<AllianceList>(answer => Player.searchAllianceByName(answer, text), found =>
        {
            // Without a match, the previous rows and selection stay under the message.
            if (found.briefs.Count > 0) Show(found.briefs);
            else UIDlgMgr.showMessage("ui_failTips_searcheAlliance_noMatch");
        }, "请求查询公会异常");
    }

    public void OnButtonCancelSearch()
    {
        m_InputFieldSearch.text = "";
        RequestList();
    }

    public void OnButtonCreat() => UIWindowMgr.open("UI_AllianceCreat");

    /// <param name="type">A <see cref="SortType"/>.</param>
    public void Sort(int type)
    {
        // The selection is kept, so the selected row may move away from the top.
        sortType_ = (SortType)type;
        ShowRows();
    }

    uint SortKey(AllianceBrief alliance) => sortType_ switch
    {
        SortType.Lv => alliance.level,
        SortType.Member => alliance.memberNum,
        SortType.Power => alliance.power,
        _ => alliance.active,
    };

    /// <summary>
    /// MaxBy takes the first of equal maxima and the sort in ShowRows is stable, so the selection
    /// starts as the top row: with keys 5, 9, 9 it is the first 9. An empty list gives null, which
    /// clears the details.
    /// </summary>
    void Show(List<AllianceBrief> alliances)
    {
        shown_ = alliances;
        OnSelected(alliances.MaxBy(SortKey));
    }

    void ShowRows()
    {
        rows_.Show(shown_.OrderByDescending(SortKey), (row, alliance) => row.Init(alliance, alliance == selectedSta, OnSelected));
        foreach (var (type, mark) in m_SortMarks.Index()) mark.IsActive = type == (int)sortType_;
    }

    void OnSelected(AllianceBrief? alliance)
    {
        selectedSta = alliance;
        ShowRows();
        memberRows_.Show(alliance?.members.OrderBy(m => m.rank).ToList() ?? [], (row, member) => row.Init(member));
        m_ManifestoInfoText.PlainText = alliance?.declaration ?? "";
        // Without a selection the declaration is null, not empty, so this hint stays hidden as
        // well.
        m_NoManifestoInfo.IsActive = alliance?.declaration == "";
        M_ConditionText.PlainText = alliance is null ? "" : Condition(alliance);
        // A comparison with null is false, so no selection means white. Level 9 against a required
        // 10 takes m_TooLowColor; 10 against 10 does not.
        M_ConditionText.Color = Player.playerInfo.level < alliance?.need_player_level ? m_TooLowColor : Color.White;
    }

    /// <summary>
    /// The level is left out where it decides nothing: when nobody can join, or when the
    /// requirement is 0.
    /// </summary>
    static string Condition(AllianceBrief alliance)
    {
        string joinMode = StringUtil.ToLocal("ui_alliance_cs_to_join_" + (int)alliance.joinState);
        bool asksLevel = alliance.joinState is not cs_to_join.cannot_join && alliance.need_player_level > 0;
        return asksLevel ? joinMode + "  " + StringUtil.ToLocal("ui_alliance_request_join_condition", alliance.need_player_level) : joinMode;
    }
}
