/*
 * Turns what a player owns into recyclable lists, one page per tab, each with its own source,
 * selection, reward preview and server request. The window calls Switch when a tab comes on, asks
 * CanRecycle before PreviewRewards, and runs Recycle when the preview is confirmed. Equipment,
 * treasures and fragments share a generic base and fill in only what differs, while heroes have a
 * page on another list class. Requests go through the window's Send, which shows the rewards and
 * calls Switch again, so the selection is dropped and the list is built anew.
 */
namespace Banners;

/// <summary>A recycling page that lists equipment, treasures or fragments.</summary>
public abstract class UI_GeneralRecycle_ItemPage<T> : UI_ItemSeRSList, IGeneralRecyclePage where T : class, IComItemInfo
{
    protected override int RowNum => 4;
    protected override int ColNum => 10;

    /// <summary>
    /// In multiple selection this reads selectedDatas, otherwise the one currentSelectItem. Entries
    /// whose State is not a T are dropped, and nothing selected gives an empty list. Each read
    /// builds a new list.
    /// </summary>
    protected List<T> Selected => SeMode is SeMode.MultipleSelect ? [.. selectedDatas.Select(d => d.State).OfType<T>()]
        : currentSelectItem?.State is T only ? [only]
        : [];

    /// <summary>
    /// Found by walking up the parents at each use, so the page's object must sit below the window
    /// in the scene.
    /// </summary>
    UI_GeneralRecycle Window => Object.GetInParents<UI_GeneralRecycle>()!;

    public void Switch()
    {
        // Outside multiple selection, Selected reads this item. If it stayed set, a treasure just
        // recycled would still count as chosen when Send rebuilds the page.
        currentSelectItem = null;
        Initialize();
        RefreshList();
    }

    /// <summary>
    /// Replaces the whole selection, picks made by hand included, with the listed entries that
    /// IsAutoChosen accepts.
    /// </summary>
    public void AutoChoice()
    {
        selectedDatas.Clear();
        selectedDatas.AddRange(datas.Where(d => d.State is T item && IsAutoChosen(item)));
        if (selectedDatas.Count == 0) UIDlgMgr.showMessage("ui_generalRecycle_no_auto_pick");
        // Needed even when nothing matched, because the earlier picks were cleared above and the
        // cells have to follow.
        RefreshList();
    }

    public bool CanRecycle() => Selected.Count > 0;

    public void Recycle() => Window.Send(this, SendRequest);

    public virtual void OpenSettings() { }

    public abstract cs_rewards PreviewRewards();

    protected abstract void SendRequest(Action<cs_rewards?> answer);

    /// <summary>
    /// A page without a rule of its own accepts nothing, so AutoChoice there would end with an
    /// empty selection and the message.
    /// </summary>
    protected virtual bool IsAutoChosen(T item) => false;

    protected override int SortComparison(ItemSeRSData x, ItemSeRSData y) => ItemSeRSData.SortComparison(x, y);

    protected override void OnListRefreshed() => Window.EmptyTips.IsActive = GetItemCount == 0;
}

public sealed class UI_GeneralRecycle_EquipPage : UI_GeneralRecycle_ItemPage<HeroEquipState>
{
    const string Setting = SettingUtil.HeroEquipRecycle_AutoChoice;

    protected override IEnumerable<IComItemInfo> GetSourceStates() => HeroUi.Player.heroEquipStates.Values.Where(piece => !piece.isOnHero);

    /// <summary>
    /// The piece's rarity must be switched on, and an educated piece needs the second setting as
    /// well. With its rarity on, HasEducated true and that setting off, the result is true
    /// &amp;&amp; (false || false), so the piece is left out.
    /// </summary>
    protected override bool IsAutoChosen(HeroEquipState piece) =>
        SettingUtil.IsAutoChosen(Setting, piece.heroEquipStat.rarity) && (!piece.HasEducated || SettingUtil.Get<bool>(Setting + SettingUtil.EducatedStr));

    public override void OpenSettings() => SettingUtil.OpenAutoChoiceSettings(Setting, 2, 5, true, "ui_autoChoice_heroEquip_hasEducate", false);

    public override cs_rewards PreviewRewards() => RwdUtil.CombineCSRewards([.. Selected.Select(piece => piece.DisintegrateCSRewards())]);

    protected override void SendRequest(Action<cs_rewards?> answer) => HeroUi.Player.HeroEquipDisintegrate(Selected.ConvertAll(piece => piece.guid), answer);
}

public sealed class UI_GeneralRecycle_TreasurePage : UI_GeneralRecycle_ItemPage<HeroMagicWeaponState>
{
    /// <summary>
    /// With single selection, Selected holds at most one treasure.
    /// </summary>
    protected override SeMode SeMode => SeMode.SingleSelect;
    protected override bool DeselectCurrentSelectItemWhenNewSelect => true;

    protected override IEnumerable<IComItemInfo> GetSourceStates() => HeroUi.Player.heroMagicWeaponStates.Values.Where(treasure => !treasure.isOnHero);

    /// <summary>
    /// Indexing throws on an empty selection, so CanRecycle must have returned true first, as the
    /// window makes sure.
    /// </summary>
    public override cs_rewards PreviewRewards() => Selected[0].DisintegrateCSRewards();

    protected override void SendRequest(Action<cs_rewards?> answer) =>
        HeroUi.Player.disintegrateWeawpons(Selected.ConvertAll(treasure => treasure.guid), answer);
}

/// <summary>Sells whole stacks of fragments.</summary>
public abstract class UI_GeneralRecycle_PropPage(E_g_item_type type, string setting) : UI_GeneralRecycle_ItemPage<ItemState>
{
    /// <summary>
    /// Takes the full count of each chosen item. The list is made again at each read, so the
    /// preview and the sale each read the counts anew.
    /// </summary>
    List<cs_item> Stacks => Selected.ConvertAll(item => new cs_item { id = item.id, count = item.count });

    /// <summary>One fragment that can't be sold would stop the whole sale, so it isn't listed.</summary>
    protected override IEnumerable<IComItemInfo> GetSourceStates() =>
        HeroUi.Player.itemStates.Values.Where(item => item.IsHave && item.type == type && item.item.can_sell != 0);

    protected override bool IsAutoChosen(ItemState item) => SettingUtil.IsAutoChosen(setting, item.item.rarity);

    public override void OpenSettings() => SettingUtil.OpenAutoChoiceSettings(setting, 3, 5, false, "", false);

    public override cs_rewards PreviewRewards() => HeroUi.Player.SellRewards(Stacks);

    protected override void SendRequest(Action<cs_rewards?> answer) => HeroUi.Player.SellItems(Stacks, answer);
}

public sealed class UI_GeneralRecycle_EquipPiecePage()
    : UI_GeneralRecycle_PropPage(E_g_item_type.hero_equip_piece, SettingUtil.HeroEquipPieceRecycle_AutoChoice);

public sealed class UI_GeneralRecycle_HeroPiecePage() : UI_GeneralRecycle_PropPage(E_g_item_type.hero_piece, SettingUtil.HeroPieceRecycle_AutoChocie);

public sealed class UI_GeneralRecycle_HeroPage : UI_HeroSeRSList, IGeneralRecyclePage
{
    const string Setting = SettingUtil.HeroRecycle_AutoChocie;

    protected override int RowNum => 3;
    protected override int ColNum => 10;
    protected override SeMode SeMode => SeMode.MultipleSelect;

    UI_GeneralRecycle Window => Object.GetInParents<UI_GeneralRecycle>()!;
    /// <summary>
    /// Relies on each selected entry having a hero; AutoChoice keeps to this by skipping entries
    /// whose State is null.
    /// </summary>
    List<HeroState> Selected => selectedDatas.ConvertAll(d => d.State!);

    /// <summary>
    /// The list is initialized once here, so Switch only has to clear the selection and refresh,
    /// unlike on the item pages.
    /// </summary>
    protected override void Created() => Initialize();

    /// <summary>
    /// IsSpare comes on top of the base class's own filter, so a hero who isn't spare is never
    /// listed.
    /// </summary>
    protected override bool FilterPredicate(HeroState hero) => hero.IsSpare && base.FilterPredicate(hero);

    protected override HeroSeRSData CreateItemData(HeroState hero) => new(hero, HeroRSListCellType.Hero) { hideSelectShadow = true };

    /// <summary>Heroes whom the filter hides must not stay selected unseen.</summary>
    protected override void OnListRefreshed()
    {
        selectedDatas.RemoveAll(d => !datas.Contains(d));
        Window.EmptyTips.IsActive = GetItemCount == 0;
    }

    public void Switch()
    {
        selectedDatas.Clear();
        RefreshList();
    }

    public void AutoChoice()
    {
        bool takesTrained = SettingUtil.Get<bool>(Setting + SettingUtil.EducatedStr),
            takesCards = SettingUtil.Get<bool>(SettingUtil.HeroRecycle_AutoChocie_SpecialCard);
        selectedDatas.Clear();
        // The three tests must all pass. An untrained hero with isNormal false is skipped while
        // takesCards is off, even if his rarity is switched on.
        selectedDatas.AddRange(datas.Where(d =>
            d.State is { } hero && (takesTrained || !hero.HasEducated) && (takesCards || hero.isNormal) && SettingUtil.IsAutoChosen(Setting, hero.rarity)));
        if (selectedDatas.Count == 0) UIDlgMgr.showMessage("ui_generalRecycle_no_auto_pick");
        RefreshList();
    }

    public void OpenSettings() => HeroUtil.OpenAutoChoiceOption(Setting, true);

    public bool CanRecycle() => selectedDatas.Count > 0;

    public cs_rewards PreviewRewards() => HeroUi.Player.DisintegrateRewards(Selected);

    public void Recycle()
    {
        var guids = HeroUtil.GetGuidAndWraningArgs(Selected, out bool hasGold, out bool hasPurple, out bool hasEducated);
        // Nothing is sent until DestroyWarning runs the callback, and the request then carries the
        // guids handed to that callback, not the local list.
        HeroUtil.DestroyWarning(chosen => Window.Send(this, answer => HeroUi.Player.disintegrate(chosen, answer, false)),
            DlgTypeWithIgnore.hero_explode_precious, DlgTypeWithIgnore.hero_explode_educated, hasGold, hasPurple, hasEducated, guids);
    }
}
