/*
 * Feeds the selectable list with the player's heroes, filtered by profession and ordered by the
 * chosen attribute. The combo boxes call OnSort and OnFilter, which store the choice and refresh
 * at once. Changes to heroes and line-ups only set shouldReload, and CheckReload acts on it when
 * the list is enabled or OnForeground is called. Initialize must run first, since it subscribes to
 * the player's events.
 */
namespace Banners;

/// <summary>A list of the player's heroes that he can sort and filter by profession.</summary>
public abstract class UI_HeroSeRSList : UI_SeRSList<HeroSeRSData, HeroState>
{
    public UIComboBox? FilterComboBox, SortComboBox;
    public SpriteSet DBSoldierType = null!;

    g_profession? curFilter;
    HeroSortType curSort;
    bool shouldReload;
    PlayerState? player_;

    protected override bool FillEmpty => true;

    public override void Initialize()
    {
        base.Initialize();
        InitSortAndFilter();
        // Initialize may run again, even for another player, so the earlier subscriptions go
        // first; otherwise handlers would pile up.
        Unfollow(player_);
        player_ = GameMgr.inst.playerState;
        Follow(player_, p => ref p.eventDeleteHero, DelHero);
        Follow(player_, p => ref p.eventNewHero, NewHero);
        Follow(player_, p => ref p.eventUpdateBattleArray, (cs_ba _) => shouldReload = true);
    }

    protected override void InitializeScroller() => Scroller.Initialize(OnListItemInit, ListItem, GOCacheType.HeroListCellCard);

    void InitSortAndFilter()
    {
        // The order goes back to rarity even when the combo boxes are absent.
        curSort = HeroSortType.rarity;
        if (FilterComboBox is not { } filter || SortComboBox is not { } sort) return;
        // Both boxes are emptied before filling, or a second Initialize would double their
        // entries.
        sort.ClearItems();
        sort.Initialize(OnSort, (int)curSort);
        foreach (var key in (ReadOnlySpan<HeroSortType>)[HeroSortType.rarity, HeroSortType.level, HeroSortType.breach])
            sort.AddItem("ui_hero_attr_" + key, key);
        sort.ApplayState();
        filter.ClearItems();
        filter.Initialize(OnFilter);
        // The null value is what OnFilter stores as "no filter".
        filter.AddItem("ui_comfilter_all", null);
        // Professions without a stunt0_icon are not offered.
        foreach (var prof in GameMgr.inst.g_profession_k.Values.Where(p => p.stunt0_icon != "")) filter.AddItem(DBSoldierType.Find(prof.icon), prof);
        filter.ApplayState();
    }

    public void OnSort(object? value)
    {
        // The value must be one of the sort keys added above; null would throw here.
        curSort = (HeroSortType)value!;
        RefreshList();
    }

    public void OnFilter(object? value)
    {
        curFilter = value as g_profession;
        RefreshList();
    }

    protected override IEnumerable<HeroState> GetSourceStates() => GameMgr.inst.playerState.heroStates.Values;

    /// <summary>
    /// Filler cells and the "leave line-up" entry don't count as items.
    /// </summary>
    protected override bool IsCountValid(HeroSeRSData data) =>
        data.Type is HeroRSListCellType.Hero or HeroRSListCellType.Expedition or HeroRSListCellType.Skill;

    protected override bool CanClick(HeroSeRSData data) => data.Type is not HeroRSListCellType.Empty;

    protected override bool FilterPredicate(HeroState hero) => curFilter is null || hero.heroStat.prof == curFilter.id;

    /// <summary>
    /// Cells are grouped by type first, in the order of the enum's values. Only heroes are compared
    /// further; two other cells of one type rank equal.
    /// </summary>
    protected override int SortComparison(HeroSeRSData x, HeroSeRSData y) =>
        x.Type != y.Type ? x.Type.CompareTo(y.Type)
        : x.Type is HeroRSListCellType.Hero ? SortUtil.SortComparisonTemp(x.State, y.State, SortOrder.Descending, HeroState.GetSortParamTypes(curSort)) : 0;

    protected virtual void NewHero(HeroState hero) => shouldReload = true;

    /// <summary>Removes the cell at once; the list is rebuilt when it is next shown.</summary>
    protected virtual void DelHero(HeroState hero)
    {
        shouldReload = true;
        // Only hero cells are matched, by guid, as other cells may have no State. A hero who is
        // filtered out has no cell, and the flag alone is enough.
        if (datas.Find(d => d.Type is HeroRSListCellType.Hero && d.State?.hero_guid == hero.hero_guid) is not { } gone) return;
        selectedDatas.Remove(gone);
        datas.Remove(gone);
        Scroller.Reload(datas.Count);
    }

    protected virtual void OnForeground() => CheckReload();

    protected override void Enabled() => CheckReload();

    protected virtual void CheckReload()
    {
        if (!shouldReload) return;
        // Cleared before the refresh, so that a change reported during it is kept for the next
        // check.
        shouldReload = false;
        RefreshList();
    }
}
