/*
 * Builds a row of tabs, each with a rank source behind it, and leaves the loading and drawing of a
 * list to its area. The type of the open data picks the OnOpen overload and so the set of lists;
 * without data the common ones are shown. Each overload ends in AddTab, which creates an area only
 * when its tab is first switched on. The worship counter is started for the common lists alone.
 */
namespace Banners;

/// <summary>
/// The server's rank lists: the common ones, those of a camp war's camps, or that of the real-time duel. Each tab keeps the pages that it has loaded.
/// </summary>
public sealed class UI_Rank : UI_FullScreenWindow
{
    public Toggle m_TabTemplate = null!;
    public ToggleGroup m_Tabs = null!;
    public UI_Rank_RankArea m_AreaTemplate = null!;
    public SceneObject m_Areas = null!;
    public UIText m_WorshipLeft = null!;
    public UI_Rank_Win_ChooseBtn m_Choose = null!;

    static PlayerState Player => GameMgr.inst.playerState;

    void OnOpen() => OnOpen(new UI_Rank_OpenParam());

    void OnOpen(UI_Rank_OpenParam data)
    {
        ShowWorshipsLeft();
        var rows = GameMgr.inst.g_ranks_type_k.Values.OrderBy(r => r.order).Where(r => HasTab((E_g_ranks_type)r.id)).ToList();
        // Must come before the first AddTab, as the tabs are copies of the template that is
        // resized here.
        FitTabs(rows.Count);
        foreach (var row in rows)
        {
            var type = (E_g_ranks_type)row.id;
            AddTab(type.ToString(), row.name, isOn: type == data.firstShowType_,
                type is E_g_ranks_type.alliance ? new AllianceRanks() : new PlayerRanks(type));
        }
    }

    void OnOpen(UI_Rank_OpenParam1 data)
    {
        var war = data.jueZhanSta;
        foreach (byte camp in (byte[])[war.camp1Id, war.camp2Id])
            AddTab("Camp" + camp, GameMgr.inst.g_jueZhan_camp_k[camp].name, isOn: camp == war.camp1Id, new CampRanks(war.id, camp));
    }

    void OnOpen(UI_Rank_OpenTop data) => AddTab("Duel", StringUtil.FuncName(E_g_function.pvp), isOn: true, new DuelRanks());

    /// <summary>The table may add lists; the tabs get narrower so that all stay in the strip.</summary>
    void FitTabs(int count)
    {
        // Each tab gets an equal part of the strip less one spacing. A strip of 600 with 5 tabs
        // and a spacing of 10 leaves 110, so a template 150 wide shrinks to 110; with 3 tabs it
        // leaves 190 and the template keeps its 150.
        float room = m_Tabs.Object.Rect!.Width / count - m_Tabs.Object.Get<HorizontalLayout>()!.Spacing;
        m_TabTemplate.Rect.Size = m_TabTemplate.Rect.Size with { X = Math.Min(m_TabTemplate.Rect.Width, room) };
    }

    static bool HasTab(E_g_ranks_type type) => type switch
    {
        E_g_ranks_type.level or E_g_ranks_type.handbook or E_g_ranks_type.climb => false,
        E_g_ranks_type.arena => Player.FuncIsOpen(E_g_function.arena),
        E_g_ranks_type.alliance => Player.FuncIsOpen(E_g_function.alliance),
        _ => true,
    };

    void AddTab(string name, string caption, bool isOn, RankSource source)
    {
        var tab = m_TabTemplate.Copy(m_Tabs.Object, isActive: true);
        tab.Object.Name = name;
        tab.Group = m_Tabs;
        foreach (var label in tab.Object.GetAllInChildren<UIText>(hidden: true)) label.TranslateText = caption;

        // Captured by the handler below, so each tab has its own area. It is null until the tab is
        // first shown; from then on the area is only hidden and shown, which keeps its loaded
        // rows.
        UI_Rank_RankArea? area = null;
        tab.Change.Add(OnToggleValueChange);
        // Set only after the handler is attached, since the area of the opening tab is built there
        // and nowhere else.
        if (isOn) tab.IsOn = true;

        void OnToggleValueChange(bool isShown)
        {
            if (area != null) area.Object.IsActive = isShown;
            else if (isShown) area = m_AreaTemplate.Copy(m_Areas, isActive: true).Init(source);
        }
    }

    /// <summary>The count also changes at midnight, without an event.</summary>
    void ShowWorshipsLeft()
    {
        m_WorshipLeft.Object.IsActive = true;
        Run(KeepCurrent());

        IEnumerator<Wait> KeepCurrent()
        {
            int perDay = TableUtil.GetGlobalVarInt(E_g_global_var.rank_worship_count);
            while (true)
            {
                // Read once per pass, so that the number drawn and the number waited on are the
                // same and no change in between is missed.
                int used = Player.rankWorshipTimes;
                m_WorshipLeft.format("ui_rank_worships_left", true, $"<color={(used < perDay ? "#226601" : "#cc3335")}>{perDay - used}</color>", perDay);
                yield return Wait.For(() => Player.rankWorshipTimes != used);
            }
        }
    }
}
