namespace Banners;

/// <summary>Hero picker, for one hero or several. The caller supplies the filter and receives the selection.</summary>
public class UI_HeroSelect : UI_HeroSeRSList
{
    public sealed class SelectOptions(SeMode mode) : OpenData
    {
        public readonly SeMode Mode = mode;

        /// <summary>Gets the list of the heroes picked, or the one hero; null for leaving the line-up.</summary>
        public SeResultCallback? SelectedCallback;

        /// <summary>Who is listed.</summary>
        public SeRsItemCheck<HeroState>? Filter;

        /// <summary>Whether a listed hero can be selected; null stands for the "leave line-up" entry.</summary>
        public SeRsItemCheck<HeroState?>? CheckCanSelected;
        public Comparison<HeroSeRSData>? SortComparison;
        public HeroState[] AlreadySelectedHeros = [];
        public bool ShowExp, ShowOnLegion, ShowCost, ShowMortgate, IsEmbattleSelect, IsExpedition, ShowLeaveLegion, ShowSkill;

        /// <summary>Shown when nobody is listed.</summary>
        public string EmptyTips = "ui_heroselect_none";

        /// <summary>-1 for no limit.</summary>
        public int MaxSelectNum = -1;

        /// <summary>The hero to scroll to; -1 for none.</summary>
        public int LocationHeroId = -1;

        /// <summary>Run by the "get more heroes" button, which is hidden without it.</summary>
        public Action? ClickTraceAction;

        public void SetSelectedHeros(HeroState[] heros) => AlreadySelectedHeros = heros; // Nothing calls it.
    }

    public SceneObject? BtnOK, BtnGoTrace;
    public UIText EmptyTips = null!;

    SelectOptions _options = new(SeMode.SingleSelect);

    protected override int RowNum => 3;
    protected override int ColNum => 10;
    protected override SeMode SeMode => _options.Mode;
    protected override int MaxSeNum => _options.MaxSelectNum;

    public void OnOpen(SelectOptions options)
    {
        _options = options;
        Initialize();
        BtnGoTrace.ShowIf(options.ClickTraceAction is not null);
        BtnOK.ShowIf(options.Mode is SeMode.MultipleSelect);
        EmptyTips.TranslateText = options.EmptyTips;
        selectedDatas.AddRange(options.AlreadySelectedHeros.Select(CreateItemData));
        RefreshSelectedNum();
        RefreshList();
        int at = options.LocationHeroId == -1 ? -1 : datas.FindIndex(d => d.Type is HeroRSListCellType.Hero && d.State!.hero_id == options.LocationHeroId);
        if (at >= 0) Scroller.Location(at);
    }

    protected override IEnumerable<HeroSeRSData> GenerateDatas()
    {
        var heroes = base.GenerateDatas();
        return _options.ShowLeaveLegion ? heroes.Append(new(HeroRSListCellType.LeaveLegion)) : heroes;
    }

    protected override HeroSeRSData CreateItemData(HeroState hero) => new(hero, HeroRSListCellType.Hero)
    {
        isEmbattleSelect = _options.IsEmbattleSelect, isExpedition = _options.IsExpedition, showCost = _options.ShowCost, showExp = _options.ShowExp,
        showMortgate = _options.ShowMortgate, showOnLegion = _options.ShowOnLegion, showSkill = _options.ShowSkill,
        hideSelectShadow = _options.Mode is SeMode.SingleSelect,
    };

    protected override bool FilterPredicate(HeroState hero) => (_options.Filter is null || _options.Filter(hero)) && base.FilterPredicate(hero);

    protected override int SortComparison(HeroSeRSData x, HeroSeRSData y) => _options.SortComparison is { } order ? order(x, y) : base.SortComparison(x, y);

    protected override void OnListRefreshed() => EmptyTips.Object.IsActive = GetItemCount == 0;

    /// <summary>A battle above this window may have put a selected hero into the line-up.</summary>
    protected override void CheckReload()
    {
        if (_options.Filter is { } isListed && selectedDatas.RemoveAll(d => d.State is { } hero && !isListed(hero)) > 0) RefreshSelectedNum();
        base.CheckReload();
    }

    protected override bool CanSelect(HeroSeRSData data) => data.Type is not HeroRSListCellType.Empty && _options.CheckCanSelected?.Invoke(data.State) != false;

    /// <summary>The guide finds a hero by the name of his card.</summary>
    protected override void OnListItemInit(SceneObject cell, int index)
    {
        base.OnListItemInit(cell, index);
        if (datas[index] is { Type: HeroRSListCellType.Hero, State: { } hero } && cell.Get<UI_HerolistCellCard>() is { HeroCard: { } card })
            card.Object.Name = UIForceGuide.getName_HeroSelect_Hero(hero.hero_id);
    }

    protected override void OnListItemClick(RSListItem<HeroSeRSData> item)
    {
        if (_options.Mode is SeMode.MultipleSelect)
        {
            base.OnListItemClick(item);
            return;
        }
        if (item.Data is not { } data || !CanSelect(data)) return;
        this.closeWindow();
        _options.SelectedCallback?.Invoke(data.State!);
    }

    public void OnButtonOk()
    {
        object? result = GenerateSelectedResult();
        this.closeWindow();
        _options.SelectedCallback?.Invoke(result!);
    }

    public void OnButtonGoTrace() => _options.ClickTraceAction?.Invoke();
}

/// <summary>Hero picker for the PvP ban and pick phase; marks banned and picked heroes.</summary>
public sealed class UI_HeroSelectPVP : UI_HeroSelect
{
    public sealed class PVPSelectOptions(List<ushort>? banned = null, List<ushort>? selected = null) : OpenData
    {
        public readonly List<ushort> PVPBannedHerosId = banned ?? [], PVPSelectedHerosId = selected ?? [];
        public SelectOptions BaseOptions = new(SeMode.SingleSelect);
    }

    PVPSelectOptions? _opts;

    public void OnOpen(PVPSelectOptions options)
    {
        _opts = options;
        OnOpen(options.BaseOptions);
    }

    protected override HeroSeRSData CreateItemData(HeroState hero)
    {
        var data = base.CreateItemData(hero);
        // The window also serves the everyday line-up. In a duel, its mark would seem to stand for the duel's own.
        data.hideOnLegion = _opts is not null;
        return data;
    }

    protected override void OnListItemInit(SceneObject cell, int index)
    {
        base.OnListItemInit(cell, index);
        if (_opts is not { } options || datas[index] is not { Type: HeroRSListCellType.Hero, State: { } hero }
            || cell.Get<UI_HerolistCellCard>() is not { } card) return;
        card.SetPVPBanned(options.PVPBannedHerosId.Contains(hero.hero_id));
        card.SetPVPSelected(options.PVPSelectedHerosId.Contains(hero.hero_id));
    }
}
