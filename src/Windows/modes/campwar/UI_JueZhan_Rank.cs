/*
 * Requests one battlefield's daily rankings and shows them with one tab per day. On opening, all
 * tabs are first laid out locked; the answer, sorted by day, then unlocks those with a record and
 * turns on the latest. Turning a tab on calls ShowDay, which fills the update time and both camps'
 * lists. The areas look up their own camp in the day's record and rebuild their rows each time.
 */
namespace Banners;

/// <summary>The best of both camps on one battlefield, day by day.</summary>
public sealed class UI_JueZhan_Rank : UI_HalfScreenWindow
{
    public List<UI_JueZhan_Rank_Toggle> toggleList = [];
    public UI_JueZhan_Rank_RankArea m_Camp1 = null!, m_Camp2 = null!;
    public UIText m_UpdateTime = null!;

    /// <summary>
    /// Kept from opening because ShowDay runs later, from a tab, and needs the two camp ids.
    /// </summary>
    JueZhanState JZSta = null!;

    void OnOpen(BattlefieldParam openParam)
    {
        JZSta = openParam.jueZhanSta;
        // An empty list locks every tab while the request is under way.
        InstRanks([]);
        var own = GameMgr.inst.playerState.jueZhanPlayer;
        this.Request<cs_jueZhan_battlefield_rank>((Action<bool, cs_jueZhan_battlefield_rank?> answer) =>
            own.GetBattlefieldRank(answer, JZSta.id, openParam.battleFieldSta.id),
            answer => InstRanks([.. answer.ranks.OrderBy(r => r.day)]), "获取战役排行榜失败");
    }

    /// <summary>Begins with the latest day.</summary>
    void InstRanks(List<cs_jueZhan_daily_rank> days)
    {
        // Tabs are matched to records by position; one past the end of the list gets null and its
        // own number as the day. This runs before a tab is turned on, so the listener is already
        // in place.
        foreach (var (i, toggle) in toggleList.Index()) toggle.Init(days.ElementAtOrDefault(i), (byte)(i + 1), ShowDay);
        // With two records the second tab is chosen; with none, no tab is touched.
        if (toggleList.Take(days.Count).LastOrDefault() is { } latest) latest.m_Toggle.IsOn = true;
    }

    void ShowDay(cs_jueZhan_daily_rank day)
    {
        m_UpdateTime.format("ui_juezhan_rank_updated", true, new ServerTimeStamp(GameMgr.inst.playerState, day.last_ref_ts).tsTimeStr);
        m_Camp1.Init(JZSta.camp1Id, day);
        m_Camp2.Init(JZSta.camp2Id, day);
    }
}

/// <summary>The tab of one day; locked while the day has no record.</summary>
public sealed class UI_JueZhan_Rank_Toggle : UiComponent
{
    public Toggle m_Toggle = null!;
    public SceneObject m_Lock = null!;

    public void Init(cs_jueZhan_daily_rank? rankSta, byte day, Action<cs_jueZhan_daily_rank> show)
    {
        // Hidden labels are included, so the day's name is also right on parts of the tab that are
        // inactive now.
        foreach (var label in m_Toggle.Object.GetAllInChildren<UIText>(hidden: true)) label.PlainText = CampWarWindows.DayName(rankSta?.day ?? day);
        m_Toggle.IsInteractable = rankSta is not null;
        m_Lock.IsActive = rankSta is null;
        // A tab also reports being turned off, and only turning on may show its day. A locked tab
        // gets no listener.
        if (rankSta is not null) m_Toggle.Change.Add(isOn => { if (isOn) show(rankSta); });
    }
}

/// <summary>One camp's list of a day, under the name of the line that the camp then held.</summary>
public sealed class UI_JueZhan_Rank_RankArea : UiComponent
{
    const int Lines = 3;

    public TextureLoader m_Flag = null!;
    public UIText m_Name = null!;
    public UI_JueZhan_Rank_Player m_RowTemplate = null!;
    public SceneObject m_Rows = null!;

    public void Init(byte campId, cs_jueZhan_daily_rank day)
    {
        // A camp missing from the day's record gets a blank one, so its flag and name still
        // appear.
        var camp = day.camps_rank.Find(c => c.camp_id == campId) ?? new();
        m_Flag.SetPath(CampWarWindows.FlagPath(campId));
        m_Name.PlainText = CampWarWindows.CampName(campId) + GetLegionName(camp.fail_times);
        // Init runs again for each chosen day, so the former day's rows must go first.
        m_Rows.DestroyChildren();
        foreach (var row in camp.ranks.OrderBy(r => r.rank)) m_RowTemplate.Copy(m_Rows, isActive: true).Init(row);
    }

    /// <summary>
    /// Losses count from 0 and the text keys from 1: no loss gives line_1, two give line_3, and
    /// three or more add nothing to the camp's name.
    /// </summary>
    static string GetLegionName(byte loseTime) => loseTime < Lines ? Localization.findLocText($"ui_juezhan_line_{loseTime + 1}") : "";
}

public sealed class UI_JueZhan_Rank_Player : UiComponent
{
    public UI_RankPlace m_Place = null!;
    public UIText m_Name = null!, m_Score = null!;

    public void Init(cs_jueZhan_player_rank sta)
    {
        m_Place.Init(sta.rank);
        m_Name.PlainText = sta.player_id.name;
        m_Score.Number = sta.score;
    }
}
