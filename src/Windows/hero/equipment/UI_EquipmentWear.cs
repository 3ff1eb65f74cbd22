/*
 * Runs the picker for equipment and treasures, in single or multiple selection. The subclass's
 * OnOpen stores its options and calls Open, which sets up the shared controls and fills the list;
 * the subclass supplies the source pieces, the details and the trace for an empty list. Confirming
 * closes the window and gives the result to the callback in the options. Added or deleted pieces
 * mark the list for a rebuild, which waits while another window is on top.
 */
namespace Banners;

/// <summary>The controls of the window that picks equipment or treasures; both of its lists use them.</summary>
public sealed class UI_EquipmentWearInfo : UiComponent
{
    public SceneObject DetailsPne = null!;
    public Button ButtonOK = null!, EmptyTraceButton = null!;
    public UIText ButtonOKText = null!, EmptyTips = null!, SelectedNumText = null!;
    public UI_HeroEquipDetails EquipDetails = null!;
    public UI_HeroTreasureDetails TreasureDetails = null!;
}

/// <summary>Lets the player pick a piece to wear, or several to use up.</summary>
public abstract class UI_EquipmentWear : UI_ItemSeRSList
{
    /// <summary>
    /// Compared in this order and descending, after the entry type. An unworn piece has heroGuid 0
    /// and so falls behind the worn ones; rarity and then id settle ties.
    /// </summary>
    static readonly CommonInfoType[] sortTypes = [CommonInfoType.heroGuid, CommonInfoType.rarity, CommonInfoType.id];

    UI_EquipmentWear_BaseOptions esOptions = null!;
    /// <summary>
    /// Set by MarkShouldRefresh and cleared by OnForeground, so several changes under a covering
    /// window cost one rebuild.
    /// </summary>
    bool shouldRefresh;

    protected UI_EquipmentWearInfo WearInfo => Object.GetInChildren<UI_EquipmentWearInfo>()!;
    protected override int RowNum => 5;
    protected override int ColNum => 6;
    protected override SeMode SeMode => esOptions.Mode;
    protected override int MaxSeNum => esOptions.MaxSelectNum;
    protected override bool DeselectCurrentSelectItemWhenNewSelect => true;

    protected void Open(UI_EquipmentWear_BaseOptions options, string title, string emptyTips)
    {
        var info = WearInfo;
        // Assigned before Initialize and RefreshList, because the overrides SeMode, MaxSeNum and
        // CreateItemData read it.
        esOptions = options;
        SelectedNumText = info.SelectedNumText;
        SelectedPne = SelectedNumText.Object;
        Object.Get<UI_FullScreenWindow>()!.SetTitle(title, true);
        info.EmptyTips.TranslateText = emptyTips;
        info.ButtonOK.Object.Name = UIForceGuide.getName_HeroEquipWear_BtnOK();
        info.ButtonOK.Click.Add(OnButtonOK);
        info.EmptyTraceButton.Object.IsActive = options.ShowEmptyTrace;
        info.EmptyTraceButton.Click.Add(OnButtonEmptyGet);
        Initialize();
        // Earlier choices are wrapped as list entries and added before the counter and the list
        // are refreshed, so that both take them into account.
        selectedDatas.AddRange(options.SelectedStates.Select(CreateItemData));
        RefreshSelectedNum();
        RefreshList();
    }

    protected abstract void OnButtonEmptyGet();

    protected abstract void ShowDetails(IComItemInfo state);

    protected override ItemSeRSData CreateItemData(IComItemInfo state) =>
        new(state) { ShowEquiped = esOptions.ShowEquiped, SetShadow = SeMode is SeMode.MultipleSelect };

    /// <summary>Worn pieces first, then the rarest.</summary>
    protected override int SortComparison(ItemSeRSData x, ItemSeRSData y) =>
        x.Type != y.Type ? y.Type.CompareTo(x.Type) : x.Type is ItemSeRSType.Empty ? 0
            : SortUtil.SortComparison(x.State, y.State, SortOrder.Descending, sortTypes);

    protected override void OnListRefreshed()
    {
        // Also runs after a rebuild, so the empty text appears once the last fitting piece is
        // gone.
        WearInfo.EmptyTips.Object.IsActive = GetItemCount == 0;
        WearInfo.DetailsPne.IsActive = false;
        // In multiple selection nothing is chosen automatically, and the details stay hidden until
        // the player selects a piece.
        if (SeMode is SeMode.MultipleSelect) return;
        // Keeps the former choice if an equal entry is still listed; otherwise takes the first
        // entry with a valid count. If there is none, chosen is null and the details stay hidden.
        var chosen = datas.Find(d => d.Equals(currentSelectItem)) ?? datas.Find(IsCountValid);
        // The old entry is released before the new one is selected, as a rebuild may have replaced
        // it by another object.
        DeselectItemByData(currentSelectItem);
        SelectItemByData(chosen);
        if (chosen is not null) ShowChosen(chosen.State!);
    }

    public override void SelectItem(SeRSListItem<ItemSeRSData> item)
    {
        base.SelectItem(item);
        // Deselecting an item, or tapping one without a state, leaves the details as they are.
        if (item is { Selected: true, Data.State: { } state }) ShowChosen(state);
    }

    /// <summary>
    /// A heroGuid of 0 means that no hero wears the piece.
    /// </summary>
    protected static bool IsWorn(IComItemInfo state) => state.GetCommonInfo(CommonInfoType.heroGuid) is not 0UL;

    void ShowChosen(IComItemInfo state)
    {
        WearInfo.DetailsPne.IsActive = true;
        // A piece worn by a hero is labelled as a snatch, to warn that he would lose it.
        WearInfo.ButtonOKText.TranslateText = IsWorn(state) ? "ui_button_snatchtoWear" : "ui_com_btn_yes";
        ShowDetails(state);
    }

    void OnButtonOK()
    {
        // The result is collected while the window is still open and delivered after it closes, so
        // a callback may open another window. A null result calls nothing.
        object? result = GenerateSelectedResult();
        this.closeWindow();
        if (result is not null) esOptions.SelectedCallback?.Invoke(result);
    }

    /// <summary>A covered list is rebuilt when it comes to the front again.</summary>
    protected void MarkShouldRefresh(IComItemInfo changed)
    {
        shouldRefresh = true;
        // If this window is on top, the rebuild happens at once; otherwise the flag waits for
        // OnForeground.
        if (UIWindowMgr.inst is { } windows && windows.getTopWindow() == Object) OnForeground();
    }

    protected void OnForeground()
    {
        if (!shouldRefresh) return;
        shouldRefresh = false;
        RefreshList();
    }
}

/// <summary>The equipment that fits one slot of a hero, also what other heroes wear.</summary>
public sealed class UI_HeroEquipWear : UI_EquipmentWear
{
    UI_HeroEquipWear_Options _options = null!;

    void OnOpen(UI_HeroEquipWear_Options options)
    {
        // Must precede Open, because GetSourceStates reads it when the list is filled.
        _options = options;
        Open(options, "ui_com_equipment", "ui_hero_equip_wear_emptyTips");
        Follow(HeroUi.Player, p => ref p.eventAddHeroEquip, MarkShouldRefresh);
        Follow(HeroUi.Player, p => ref p.eventDeleteHeroEquip, MarkShouldRefresh);
    }

    /// <summary>
    /// Options must carry a hero here, since he decides what fits the slot.
    /// </summary>
    protected override IEnumerable<IComItemInfo> GetSourceStates() =>
        HeroUi.Player.heroEquipStates.Values.Where(piece => _options.Hero!.CanEquipThis(piece, _options.EquipType));

    protected override void ShowDetails(IComItemInfo state) => WearInfo.EquipDetails.Initialize((HeroEquipState)state, IsWorn(state));

    protected override void OnButtonEmptyGet() => HeroUi.OpenTrace(E_g_trace_type.hero_equip_canEquip_green, _options.Hero!.hero_id, _options.EquipType);
}

/// <summary>The treasures that fit one slot of a hero, or those that can be fed to another.</summary>
public sealed class UI_HeroTreasureWear : UI_EquipmentWear
{
    UI_HeroTreasureWear_Options _options = null!;

    void OnOpen(UI_HeroTreasureWear_Options options)
    {
        _options = options;
        Open(options, "ui_com_treasures", "ui_hero_treasure_wear_emptyTips");
        Follow(HeroUi.Player, p => ref p.eventAddMagicWeapon, MarkShouldRefresh);
        Follow(HeroUi.Player, p => ref p.eventDeleteMagicWeapon, MarkShouldRefresh);
    }

    /// <summary>
    /// Multiple selection ignores Hero and TreasureSlot. A null Filter yields null, which is not
    /// false, so it lets all treasures through.
    /// </summary>
    protected override IEnumerable<IComItemInfo> GetSourceStates() => HeroUi.Player.heroMagicWeaponStates.Values.Where(treasure =>
        SeMode is SeMode.MultipleSelect ? _options.Filter?.Invoke(treasure) != false : _options.Hero!.CanEquipThisTreasure(treasure, _options.TreasureSlot));

    protected override void ShowDetails(IComItemInfo state) => WearInfo.TreasureDetails.Initialize((HeroMagicWeaponState)state, IsWorn(state));

    /// <summary>
    /// Unlike the equipment list, this trace isn't narrowed to a hero or a slot.
    /// </summary>
    protected override void OnButtonEmptyGet() => HeroUi.OpenTrace(E_g_trace_type.hero_treasure);
}
