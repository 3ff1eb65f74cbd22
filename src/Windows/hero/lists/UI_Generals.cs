/*
 * Holds two tabs, the hero cards and the hero fragments, each with its own scrolling list. The
 * toggles only activate or deactivate the list objects, and a list refreshes itself when it is
 * enabled. When the window returns to the foreground it refreshes the visible list only, because
 * the hidden one catches up when its tab is chosen.
 */
namespace Banners;

/// <summary>All the player's heroes, and the fragments from which he can make more.</summary>
public sealed class UI_Generals : UiComponent
{
    public UI_Generals_Heros HeroList = null!;
    public UI_Generals_HeroPieces PieceList = null!;
    public UIToggle ToggleHeroList = null!, TogglePiece = null!;
    public UI_HintDot PieceHintIcon = null!;

    void OnOpen(UI_Generals_Data? data = null)
    {
        TogglePiece.Object.Name = UIForceGuide.getName_CardBag_TogglePiece();
        // Both handlers are attached before a toggle is set on below, so that the opening choice
        // reaches the lists.
        ToggleHeroList.CombineEvent(isOn => HeroList.Object.IsActive = isOn);
        TogglePiece.CombineEvent(isOn => PieceList.Object.IsActive = isOn);
        (data?.Tab is Generals_Tab.HeroPieces ? TogglePiece : ToggleHeroList).SetOn(true);
        // If the hint system or an entry for fragments is missing, the chain gives null and the
        // dot has nothing to listen to.
        PieceHintIcon.ListenHint(HintMgr.Instance?.GetHintSystem<ItemsHint>()?.TypeHints.GetValueOrDefault((byte)E_g_item_type.hero_piece));
    }

    /// <summary>Levels, line-ups and stocks may all have changed meanwhile.</summary>
    void OnForeground()
    {
        if (HeroList.Object.IsActive) HeroList.RefreshList();
        if (PieceList.Object.IsActive) PieceList.RefreshList();
    }

    public void OnButtonManual() => FuncUtil.OpenWindowByFunctionType(E_g_function.hero_manual);
}

/// <summary>
/// The grid of hero cards. Once decomposing is open to the player, one extra cell that leads there
/// follows the heroes.
/// </summary>
public sealed class UI_Generals_Heros : UI_HeroSeRSList
{
    public UIText CardNum = null!;

    protected override int RowNum => 3;
    protected override int ColNum => 10;
    protected override SeMode SeMode => SeMode.SingleSelect;

    protected override void Created() => Initialize();

    protected override void Enabled() => RefreshList();

    protected override IEnumerable<HeroSeRSData> GenerateDatas() =>
        HeroUi.Player.FuncIsOpen(E_g_function.hero_decompose) ? base.GenerateDatas().Append(new(HeroRSListCellType.ExplodeHero)) : base.GenerateDatas();

    protected override HeroSeRSData CreateItemData(HeroState hero) =>
        new(hero, HeroRSListCellType.Hero) { showOnLegion = true, showCost = true, hideSelectShadow = true };

    /// <summary>
    /// Counts the player's heroes and not the cells, so the extra cell for decomposing isn't
    /// included.
    /// </summary>
    protected override void OnListRefreshed() =>
        CardNum.PlainText = $"{HeroUi.Player.heroStates.Count}{StringUtil.Slash(18)}{TableUtil.GetGlobalVarInt(E_g_global_var.max_card_num)}";

    protected override void OnListItemClick(RSListItem<HeroSeRSData> item)
    {
        // The order of the tests matters: the extra cell first, then normal heroes, who have a
        // details window, then any other card, which only gets a tip. A cell without data or hero
        // does nothing.
        if (item.Data is { Type: HeroRSListCellType.ExplodeHero }) FuncUtil.MoveToNpcIfFuncBelongNpc(E_g_function.recycle);
        else if (item.Data?.State is { isNormal: true } hero)
            UIWindowMgr.open("UI_HeroDetails", new UI_HeroDetails_Data(hero, UI_HeroDetails_Data.HeroDetailsTab.Stat, true));
        else if (item.Data?.State is { } card)
            UIWindowMgr.showTips("UITips_Item", item.Object.Position, new UITips_Item_Data(E_g_reward_type.hero, card.hero_id));
    }
}

public sealed class UI_Generals_HeroPieces : UI_ItemSeRSList
{
    public SceneObject EmptyTips = null!;

    protected override int RowNum => 3;
    protected override int ColNum => 8;

    protected override void Created() => Initialize();

    protected override void Enabled() => RefreshList();

    /// <summary>
    /// Entries can stay in heroPiece without being owned, so IsHave decides which are listed.
    /// </summary>
    protected override IEnumerable<IComItemInfo> GetSourceStates() => HeroUi.Player.heroPiece.Values.Where(piece => piece.IsHave);

    protected override int SortComparison(ItemSeRSData x, ItemSeRSData y) => ItemSeRSData.SortComparison(x, y);

    protected override void OnListRefreshed() => EmptyTips.IsActive = GetItemCount == 0;

    protected override void OnListItemClick(RSListItem<ItemSeRSData> item)
    {
        // Filler cells hold no ItemState, so the type test ignores them.
        if (item.Data?.State is ItemState piece) UIWindowMgr.open("UI_PrestigeRecovery", new UI_PrestigeRecovery_Data(piece));
    }
}
