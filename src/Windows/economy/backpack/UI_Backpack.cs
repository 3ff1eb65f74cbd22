/*
 * Fills a grid with the entries of the current page and keeps the details beside it in step with
 * the selection. OnOpen copies a tab for each page and follows the player's add and remove events.
 * A tab goes through OnToggle and OnButtonSortout to RefreshList, which reads the entries, sorts
 * them, picks the selection and ends in RefreshSelectedItem; a click on a cell joins at that last
 * step. The events just mark the list as stale, and LateUpdate rebuilds it. _curPage decides the
 * entries, the counter and the remembered selection, so it has to be set before a refresh.
 */
namespace Banners;

/// <summary>The window "UI_BackPack": the player's items, fragments, equipment and treasures on four pages, and the selected one beside them.</summary>
public sealed class UI_Backpack : UI_ItemSeRSList
{
    public Toggle Tab = null!;
    public ToggleGroup Tabs = null!;
    public UI_Backpack_ItemDetails ItemDetails = null!;
    public UI_HeroEquipDetails EquipDetails = null!;
    public UI_HeroTreasureDetails TreasureDetails = null!;
    public SceneObject NoSelection = null!, BtnCompoundAll = null!;
    public UIText Counter = null!;

    /// <summary>What was selected on each page; it is selected again on return, as long as the player has it.</summary>
    readonly Dictionary<E_g_backpack_page, IComItemInfo?> selected_ = [];
    E_g_backpack_page _curPage;
    /// <summary>
    /// Set by OnChanged and cleared by RefreshList, whoever calls that. A tab switch in the same
    /// frame therefore saves LateUpdate the rebuild.
    /// </summary>
    bool isStale_;

    protected override int RowNum => 5;
    protected override int ColNum => 7;
    protected override SeMode SeMode => SeMode.SingleSelect;
    protected override bool DeselectCurrentSelectItemWhenNewSelect => true;

    static PlayerState Player => GameMgr.inst.playerState;

    void OnOpen()
    {
        Initialize();
        var hints = HintMgr.Instance?.GetHintSystem<ItemsHint>()?.BackpackHint.TagHints;
        foreach (var page in Enum.GetValues<E_g_backpack_page>())
        {
            var tab = Tab.CopyTab(Tabs, page.ToString(), GameMgr.inst.g_backpack_page_k[(byte)page].tag_name, () => OnToggle(page));
            if (hints?.GetValueOrDefault((byte)page) is { } hint) this.ShowRedDot(tab.Object.Child("Dot")!, hint);
            // True for the prop page alone, which makes it the one the window starts on.
            tab.IsOn = page is E_g_backpack_page.prop;
        }
        Follow(Player, p => ref p.eventAddItem, OnChanged);
        Follow(Player, p => ref p.eventRemoveItem, OnChanged);
        Follow(Player, p => ref p.eventAddHeroEquip, OnChanged);
        Follow(Player, p => ref p.eventDeleteHeroEquip, OnChanged);
        Follow(Player, p => ref p.eventAddMagicWeapon, OnChanged);
        Follow(Player, p => ref p.eventDeleteMagicWeapon, OnChanged);
    }

    /// <summary>One request can add hundreds of items, so the page is rebuilt once, at the end of the frame.</summary>
    void OnChanged(IComItemInfo entry) => isStale_ |= PageOf(entry) == _curPage;

    /// <summary>
    /// Entries of other pages leave the flag alone. Their page is read afresh when its tab is
    /// chosen, so nothing is lost by ignoring them here.
    /// </summary>
    protected override void LateUpdate()
    {
        if (isStale_) RefreshList();
    }

    /// <summary>
    /// Equipment and treasures are told by their class, items by the page row of their stat. An
    /// item without such a row gives null, which equals no page: it is listed nowhere and its
    /// changes cause no rebuild.
    /// </summary>
    static E_g_backpack_page? PageOf(IComItemInfo entry) => entry switch
    {
        HeroEquipState => E_g_backpack_page.equip,
        HeroMagicWeaponState => E_g_backpack_page.treasure,
        _ => (E_g_backpack_page?)(entry as ItemState)?.PageStat?.id,
    };

    /// <summary>
    /// The page is stored first, because the refresh that follows reads it in GetSourceStates.
    /// </summary>
    void OnToggle(E_g_backpack_page page)
    {
        _curPage = page;
        BtnCompoundAll.IsActive = page is E_g_backpack_page.piece;
        OnButtonSortout();
    }

    /// <summary>The page is always sorted, so the button shows its beginning.</summary>
    public void OnButtonSortout()
    {
        RefreshList();
        Scroller.Location(0);
    }

    /// <summary>
    /// Equipment and treasures are taken whole. Items share one dictionary, so they are narrowed to
    /// those the player has and that belong to this page.
    /// </summary>
    protected override IEnumerable<IComItemInfo> GetSourceStates() => _curPage switch
    {
        E_g_backpack_page.equip => Player.heroEquipStates.Values,
        E_g_backpack_page.treasure => Player.heroMagicWeaponStates.Values,
        _ => Player.itemStates.Values.Where(i => i.IsHave && PageOf(i) == _curPage),
    };

    protected override ItemSeRSData CreateItemData(IComItemInfo state) => new(state) { ShowEquiped = true };

    protected override int SortComparison(ItemSeRSData x, ItemSeRSData y) => ItemSeRSData.SortComparison(x, y);

    /// <summary>Unlike other lists, an empty page has its empty cells too, and there is always a selection.</summary>
    public override void RefreshList()
    {
        isStale_ = false;
        datas.Clear();
        datas.AddRange(GenerateDatas());
        datas.StableSort(SortComparison);
        // Comes after the sort, so that the fallback is the first entry in view, and before the
        // empty cells, so that no empty cell can be picked. If the remembered item has been sold,
        // Find gives null and the first entry takes over; on a page without entries the selection
        // is null.
        currentSelectItem = datas.Find(d => d.State == selected_.GetValueOrDefault(_curPage)) ?? datas.FirstOrDefault();
        datas.AddRange(GenerateEmptyCell());
        Scroller.Reload(datas.Count);
        RefreshSelectedItem();
        Counter.Write(_curPage switch
        {
            E_g_backpack_page.equip => Count("ui_hero_equip_totalNum", E_g_global_var.max_hero_equip_cnt),
            E_g_backpack_page.treasure => Count("ui_hero_treasure_totalNum", E_g_global_var.max_hero_magic_weapon_cnt),
            _ => null,
        });
    }

    string Count(string caption, E_g_global_var capacity) =>
        $"{StringUtil.ToLocal(caption)} {GetItemCount}{StringUtil.Slash(18)}{TableUtil.GetGlobalVarInt(capacity)}";

    /// <summary>
    /// The base call comes first, since the details are filled from currentSelectItem, which the
    /// click has to change before they are read.
    /// </summary>
    protected override void OnListItemClick(RSListItem<ItemSeRSData> item)
    {
        base.OnListItemClick(item);
        RefreshSelectedItem();
    }

    void RefreshSelectedItem()
    {
        // Stores the fallback choice as well as a clicked one, so the next refresh of this page
        // looks for what is really shown. An empty page stores null.
        var entry = selected_[_curPage] = currentSelectItem?.State;
        NoSelection.IsActive = entry is null;
        ItemDetails.Object.IsActive = entry is ItemState;
        // Switched on for treasures too, although these are filled in through TreasureDetails,
        // whose own object is not touched here.
        EquipDetails.Object.IsActive = entry is HeroEquipState or HeroMagicWeaponState;
        // Both panels drop their events whatever is selected now, so the one used for the previous
        // entry is cleared even when the new entry is of another kind.
        EquipDetails.ClearEvent();
        TreasureDetails.ClearEvent();
        if (entry is ItemState item) ItemDetails.Initialize(item);
        else if (entry is HeroEquipState equip) EquipDetails.Initialize(equip, true);
        else if (entry is HeroMagicWeaponState treasure) TreasureDetails.Initialize(treasure, true);
    }

    public void OnButtonAutoCompond()
    {
        // The check covers the pieces as a whole and does not depend on the selection. Each answer
        // other than OK ends in the same message.
        if (ItemState.canPiecesCompound is ItemState.E_CanPiecesCompound.OK) this.Request<cs_rewards>(ItemState.itemPiecesCompound, UI_Loot.ShowWithFade);
        else UIDlgMgr.showMessage("ui_backpack_nothingToCompound");
    }
}

/// <summary>A cell of the backpack, with a red dot on what can be used now.</summary>
public sealed class UI_BackpackItem : UI_ItemCell
{
    public UI_HintDot Dot = null!;

    /// <summary>
    /// Equipment, treasures and empty cells are not ItemState, so they are all named "Cell" and
    /// pass null as their hint. An item with id 12 is named "Item12".
    /// </summary>
    public override void Initialize(ItemSeRSData data)
    {
        base.Initialize(data);
        var item = data.State as ItemState;
        Object.Name = item is null ? "Cell" : $"Item{item.id}";
        Dot.ListenHint(item is null ? null : HintMgr.Instance?.GetHintSystem<ItemsHint>()?.Of(item));
    }
}
