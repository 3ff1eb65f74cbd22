/*
 * Shows one hero behind tab toggles and keeps the tab contents made so far in tabs_. Opening wires
 * the toggles, sets the hero and then switches one toggle on, whose event makes OnToggle copy,
 * initialise and activate that tab. When the player switches heroes, Initialize runs again and
 * Appear passes the new hero to the card and the existing tabs.
 */
using HeroDetailsTab = Banners.UI_HeroDetails_Data.HeroDetailsTab;

namespace Banners;

/// <summary>One hero in five tabs. A tab's content is made when it is first shown.</summary>
public sealed class UI_HeroDetails : UI_HeroDetails_Base
{
    [Template]
    public sealed class TabStat
    {
        public HeroDetailsTab TabType;
        public UIToggle Toggle = null!;
        public UI_HeroDetails_BaseWithoutEvent Content = null!;
    }

    public UI_HeroCard HeroCard = null!;
    public UI_HeroSwitchArrow SwitchArrow = null!;
    public SceneObject TabsContainer = null!;
    public List<TabStat> TabStats = [];
    public Toggle ToggleLock = null!;
    public UI_PlayerState m_Resources = null!;

    readonly Dictionary<HeroDetailsTab, UI_HeroDetails_BaseWithoutEvent> tabs_ = [];
    bool _showGetAway;

    void OnOpen(UI_HeroDetails_Data data)
    {
        foreach (var stat in TabStats)
        {
            stat.Toggle.Object.Name = UIForceGuide.getName_HeroSkill_Tab(stat.TabType);
            stat.Toggle.CombineEvent(OnToggle, stat);
        }
        m_Resources.ShowTrainingFunds();
        // The flag and the hero must be set before the tab is switched, because OnToggle reads
        // both when it makes a tab.
        _showGetAway = data.ShowGetAway;
        Initialize(data.HeroState);
        SwitchCustomTab(data.Tab);
    }

    public void SwitchCustomTab(HeroDetailsTab tab) => ToggleOf(tab).SetOn(true);

    UIToggle ToggleOf(HeroDetailsTab tab) => TabStats.Find(s => s.TabType == tab)!.Toggle;

    protected override void Appear()
    {
        base.Appear();
        Follow(HeroUi.Player, p => ref p.OnChangeHero, Initialize);
        // Tabs not made yet are missing here; they get the hero in OnToggle.
        foreach (var tab in tabs_.Values) tab.Initialize(heroState);
        HeroCard.Initialize(heroState, true, true);
        ToggleLock.Object.IsActive = heroState.haveOwned;
        // Hidden only for an owned hero while the feature is closed.
        ToggleOf(HeroDetailsTab.Relation).Object.IsActive = !heroState.haveOwned || HeroUi.Player.FuncIsOpen(E_g_function.hero_relation_tag);
        HeroUtil.HeroSound(heroState, false);
    }

    protected override void OnUpdate()
    {
        SwitchArrow.Initialize(heroState);
        // Set silently, so that a redraw doesn't run OnToggleLock and send a request.
        ToggleLock.SetWithoutNotify(heroState.isProtect);
    }

    void OnToggle(bool isOn, TabStat stat)
    {
        if (!tabs_.TryGetValue(stat.TabType, out var tab))
        {
            // The copy starts inactive, so the page has its setting and hero before it can be
            // seen.
            tab = tabs_[stat.TabType] = stat.Content.Copy(TabsContainer, isActive: false);
            if (tab is UI_HeroDetails_Stat page) page.SetGetway(_showGetAway);
            tab.Initialize(heroState);
        }
        tab.Object.IsActive = isOn;
    }

    /// <summary>The toggle shows the server's state, so a refusal reverts it.</summary>
    public void OnToggleLock(bool isOn)
    {
        if (isOn == heroState.isProtect) return;
        this.Await<bool>(heroState.setProtect, isOk =>
        {
            if (!isOk) Requests.ShowFailure();
            OnUpdate();
        });
    }
}
