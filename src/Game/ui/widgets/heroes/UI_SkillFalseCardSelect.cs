namespace Banners;

/// <summary>
/// Picks the teacher who is consumed for a skill, among cards that list their skills. If the player owns no hero with the wanted skill, it shows the heroes who
/// have it by default and their sources; such a hero whom the player doesn't own is a "false card".
/// </summary>
public sealed class UI_SkillFalseCardSelect : UI_HeroSeRSList
{
    /// <param name="skillId">The skill to be levelled up; 0 when a new one is to be learned.</param>
    public sealed class SelectFalseCard(Action<HeroState> selected, SeRsItemCheck<HeroState> filter, uint skillId = 0) : OpenData
    {
        public readonly Action<HeroState> SelectedCallback = selected;
        public readonly SeRsItemCheck<HeroState> Filter = filter;
        public readonly uint SkillId = skillId;
    }

    /// <summary>The controls that only the window's other list uses.</summary>
    public List<SceneObject> Unused = [];

    public SceneObject EmptyTips = null!;
    public Vector2 CardSize;

    SelectFalseCard _FalseCard = null!;

    protected override int RowNum => 3;
    protected override int ColNum => 4;
    protected override SeMode SeMode => SeMode.SingleSelect;

    public void OnOpen(SelectFalseCard data)
    {
        _FalseCard = data;
        foreach (var control in Unused) control.IsActive = false;
        Scroller.CellSize = CardSize;
        Scroller.ConstraintCount = ColNum;
        Initialize();
        RefreshList();
    }

    protected override bool FilterPredicate(HeroState hero) => _FalseCard.Filter(hero);

    protected override HeroSeRSData CreateItemData(HeroState hero) => new(hero, hero.haveOwned ? HeroRSListCellType.Skill : HeroRSListCellType.SkillFalse);

    protected override bool IsCountValid(HeroSeRSData data) => data.Type is HeroRSListCellType.Skill or HeroRSListCellType.SkillFalse;

    protected override IEnumerable<HeroSeRSData> GenerateDatas()
    {
        var owned = base.GenerateDatas().ToList();
        return owned.Count > 0 || _FalseCard.SkillId == 0 ? owned
            : HeroUtil.HeroesWithInnateSkill(_FalseCard.SkillId).Select(row => CreateItemData(new(row, GameMgr.inst.playerState)));
    }

    protected override int SortComparison(HeroSeRSData x, HeroSeRSData y) => Key(x).CompareTo(Key(y));

    static (HeroRSListCellType, uint, int, long, ulong) Key(HeroSeRSData data) => data.State is { PassiveSkills: [var first, ..] } hero
        ? (data.Type, first.skill_id, -first.skill_level, -hero.power, hero.hero_guid)
        : (data.Type, 0, 0, 0, 0);

    protected override void OnListRefreshed() => EmptyTips.IsActive = GetItemCount == 0;

    protected override void OnListItemClick(RSListItem<HeroSeRSData> item)
    {
        if (item.Data?.State is not { haveOwned: true } hero) return;
        this.closeWindow();
        _FalseCard.SelectedCallback(hero);
    }
}

/// <summary>A hero with the passive skills that he could pass on.</summary>
public sealed class HeroSmritiCard : UiComponent
{
    public UI_HeroSmallCard Card = null!;
    public List<HeroSmritiCardInfo> CardInfo = [];
    public SceneObject GoGet = null!;

    HeroState _h = null!;
    Action<HeroState>? _cb;

    public void Initialized(HeroState h, Action<HeroState> cb, HeroRSListCellType type)
    {
        _h = h;
        _cb = type is HeroRSListCellType.Skill ? cb : null;
        GoGet.IsActive = _cb is null;
        Card.Initialize(h, _cb, HeroCardOptions.HideCost);
        var slots = h.PassiveSlots.Where(slot => h.getHeroPassivelySkill(slot) is { skill_id: not 0 }).ToList();
        foreach (var (i, row) in CardInfo.Index())
        {
            row.Object.IsActive = i < slots.Count;
            if (i < slots.Count) row.Init(h.getHeroPassivelySkill(slots[i])!, h.isUnlockPassivelySlot(slots[i]));
        }
    }

    public void OnClick() => _cb?.Invoke(_h);

    public void OnButtonGoGet() => UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.hero_special, _h.hero_id));
}

/// <summary>One skill on such a card: a gem in the colour of its rarity, or a lock.</summary>
public sealed class HeroSmritiCardInfo : UiComponent
{
    public SpriteSet DB = null!;
    public UIText SkillName = null!;
    public Image icon = null!;
    public SceneObject Lock = null!;

    public void Init(cs_hero_passively_skill skill, bool unlocked)
    {
        var row = HeroState.heroSkillStat(skill.skill_id);
        SkillName.PlainText = $"{StringUtil.ToLocal(row.name)} {UITools.SkillLevel(skill.skill_level)}";
        Lock.IsActive = !unlocked;
        icon.ShowIf(unlocked, DB, "diamond_" + row.rarity);
    }
}
