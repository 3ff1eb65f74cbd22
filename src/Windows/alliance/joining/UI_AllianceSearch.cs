namespace Banners;

/// <summary>A dialog that searches alliances by name and hands the result to its opener. The alliance list has a search field of its own.</summary>
public sealed class UI_AllianceSearch : UI_HalfScreenWindow
{
    public sealed class Data(Action<AllianceList> eventCB) : OpenData
    {
        public readonly Action<AllianceList> eventCB = eventCB;
    }

    public UIInput m_InputField = null!;

    Action<AllianceList> event_RefreshAllianceList = delegate { };

    void OnOpen(Data data) => event_RefreshAllianceList = data.eventCB;

    public void OnButtonSearch()
    {
        string name = m_InputField.text;
        if (name == "") UIDlgMgr.showMessage("ui_alliance_search_tip_empty");
        else this.Request<AllianceList>(answer => AllianceWindows.Player.searchAllianceByName(answer, name), OnFound, "请求查询公会异常");
    }

    void OnFound(AllianceList found)
    {
        close();
        event_RefreshAllianceList(found);
    }
}
