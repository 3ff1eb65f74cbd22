/*
 * Browses the market through one search record, which the tabs, drop-downs, name search and page
 * arrows edit before it is sent. The answer does not come back through the request: the auction
 * state raises its list event, and OnSearchDone rebuilds the page from that state. On opening, the
 * drop-downs are filled and the event is followed before the tabs are built, because switching on
 * the first tab already searches. A toggle swaps the market for the player's own sales.
 */
namespace Banners;

/// <summary>The state of one entry of the sort drop-down.</summary>
public sealed record AuctionSortStruct(cs_auction_sort Type, bool Reverse = false);

/// <summary>The market of the auction house: one page of other players' heroes, searched by colour, filter, order and name.</summary>
public sealed class UI_Auction : UI_FullScreenWindow
{
    public UI_PlayerState ResourceState = null!;
    public UI_AuctionCell Cell = null!;
    public SceneObject SaleContent = null!, NoSale = null!, LeftArrow = null!, RightArrow = null!, ToggleSellLock = null!, SellPrompt = null!;
    public SceneObject Market = null!, MineSale = null!;
    public Toggle ColorTab = null!;
    public ToggleGroup ColorTabs = null!;
    public UIComboBox SortBox = null!, FilterBox = null!;
    public SpriteSet DBSoldierType = null!;
    public UIText PageDesc = null!;
    public UIToggle ToggleSell = null!;

    /// <summary>
    /// Each control changes only its own fields, so the choices made in the others stay in force
    /// for the next request. Pages count from 1.
    /// </summary>
    readonly cs_auction_search searchData = new() { search_page_num = 1 };

    /// <summary>
    /// UI_BuyDetails reaches the open market through this to refresh it, and must allow for null.
    /// </summary>
    public static UI_Auction? Inst => Client.Current.Find<UI_Auction>().Live();

    static PlayerState Player => GameMgr.inst.playerState;

    void OnOpen()
    {
        Client.Current.Set(this);
        ResourceState.Add(E_g_res_type.diamond, false);
        ResourceState.Add(E_g_res_type.diamond_real, true);
        ResourceState.Show();

        InitFilterAndSort();
        // Followed before the first tab is switched on, so that the answer to its search finds a
        // listener.
        Follow(Player.AuctionState, a => ref a.OnSellListUpdate, OnSearchDone);
        ShowSellType(cs_auction_sell_type.hero);

        ToggleSell.CombineEvent(OnToggleSell);
        ToggleSell.PointerClickHandle = () => FuncUtil.FunctionIsCloseTip(E_g_function.auction_sell, false);
        // The VIP state is news for the toggle, so whether selling is open is asked again at each
        // update.
        Follow(Player.playerInfo, i => ref i.eventUpdateVip, UpdateSellOpen);
        UpdateSellOpen();
        if (HintMgr.Instance?.GetHintSystem<StoreGroupHint>() is { } hints) this.ShowRedDot(SellPrompt, hints.AuctionHint);
    }

    /// <summary>Builds the tabs of one kind of goods and searches the first. The window opens on heroes; no control switches to items.</summary>
    public void ShowSellType(cs_auction_sell_type type)
    {
        searchData.search_type = type;
        FilterBox.Object.IsActive = type is cs_auction_sell_type.hero;
        ColorTabs.Object.DestroyChildren();
        // Enum.GetValues returns the colours in ascending order of value, and FindName uses the
        // value of one as a child index, so the hero tabs must keep that order. Item tabs come
        // from the distinct tags in the item table, where 0 means no tab.
        List<Toggle> tabs = type is cs_auction_sell_type.hero
            ? [.. Enum.GetValues<cs_auction_hero_color>().Select(AddColorTab)]
            : [.. GameMgr.inst.g_item_type_k.Values.Select(row => row.auction_tag).Where(tag => tag != 0).Distinct().Select(AddItemTab)];
        // Switching the tab on runs its action, which sends the search; with no tabs nothing is
        // requested.
        if (tabs is [var first, ..]) first.IsOn = true;
    }

    Toggle AddColorTab(cs_auction_hero_color color)
    {
        var tab = ColorTab.CopyTab(ColorTabs, color.ToString(), "ui_auction_toggle_hero_color_" + color, () => OnLv2Toggle(color));
        tab.Object.Child("Caption")!.Get<UIText>()!.Color = CaptionColor(color);
        // A tap on the tab that is on changes nothing by itself, but it is the way back from a search by name.
        tab.Object.GetOrAdd<PointerSignals>().Click.Add(_ =>
        {
            // The pattern fails as soon as either id is set, which means that a search by name is
            // on. With both at zero the tap sends nothing here.
            if (searchData is not { search_hero_id: 0, search_hero_skill_id: 0 }) SearchAnyName();
        });
        return tab;
    }

    Toggle AddItemTab(byte tag) => ColorTab.CopyTab(ColorTabs, "Tag" + tag, "ui_auction_toggle_item_type_" + tag, () => OnLv2Toggle(tag));

    static Color CaptionColor(cs_auction_hero_color color) => Color.Hex(color switch
    {
        cs_auction_hero_color.gold => "#B85F25",
        cs_auction_hero_color.purple => "#902793",
        cs_auction_hero_color.other => "#686868",
        _ => "#000000",
    });

    void UpdateSellOpen()
    {
        ToggleSell.ComToggle.IsInteractable = Player.FuncIsOpen(E_g_function.auction_sell);
        ToggleSellLock.IsActive = !ToggleSell.ComToggle.IsInteractable;
    }

    void OnToggleSell(bool isOn)
    {
        // One of the two panes is shown at a time, so both must be set together.
        Market.IsActive = !isOn;
        MineSale.IsActive = isOn;
    }

    /// <summary>The drop-downs are built once, so that they always show what the search record holds.</summary>
    void InitFilterAndSort()
    {
        SortBox.Initialize(OnSort);
        SortBox.AddItem("ui_auction_sort_none", new AuctionSortStruct(cs_auction_sort.none));
        // Each of the three keys gets two entries, which with the unsorted one makes seven.
        // Ascending is the plain order and descending the reversed one.
        foreach (var sort in (ReadOnlySpan<cs_auction_sort>)[cs_auction_sort.single_price, cs_auction_sort.level, cs_auction_sort.breach])
        {
            SortBox.AddItem($"ui_auction_sort_{sort}_ascending", new AuctionSortStruct(sort));
            SortBox.AddItem($"ui_auction_sort_{sort}_descending", new AuctionSortStruct(sort, true));
        }
        SortBox.ApplayState();

        FilterBox.Initialize(OnFilter);
        FilterBox.AddItem("ui_comfilter_all", cs_auction_hero_filter.all);
        FilterBox.AddItem("ui_auction_filter_expcard", cs_auction_hero_filter.exp_card);
        // These entries carry a profession row instead of a filter value; OnFilter tells the two
        // apart by type.
        foreach (var profession in GameMgr.inst.g_profession_k.Values.Where(p => p.stunt0_icon != ""))
            FilterBox.AddItem(DBSoldierType.Find(profession.icon), profession);
        FilterBox.ApplayState();
    }

    void OnLv2Toggle(cs_auction_hero_color color)
    {
        searchData.search_hero_color = color;
        searchData.search_page_num = 1;
        SearchAnyName();
    }

    void OnLv2Toggle(byte itemTag)
    {
        searchData.search_item_tag = itemTag;
        searchData.search_page_num = 1;
        SearchAnyName();
    }

    /// <summary>
    /// Unlike a tab or a filter, a new order keeps the page and the name that were searched.
    /// </summary>
    void OnSort(object? state)
    {
        if (state is not AuctionSortStruct sort) return;
        searchData.search_sort = sort.Type;
        searchData.search_sort_reverse = sort.Reverse ? (byte)1 : (byte)0;
        RequestList();
    }

    void OnFilter(object? state)
    {
        // A boxed filter value, such as exp_card, is taken as it is. A profession row makes the
        // cast null, so the filter becomes soldier_type and the next line adds the id of the
        // profession.
        searchData.search_hero_filter = state as cs_auction_hero_filter? ?? cs_auction_hero_filter.soldier_type;
        if (state is g_profession profession) searchData.search_soldier_type = profession.id;
        searchData.search_page_num = 1;
        SearchAnyName();
    }

    /// <summary>
    /// Zero in both fields means that no name is searched, so tabs and filters also end a search by
    /// name.
    /// </summary>
    void SearchAnyName() => SearchName(0, 0);

    void SearchName(ushort hero, uint skill)
    {
        searchData.search_hero_id = hero;
        searchData.search_hero_skill_id = skill;
        RequestList();
    }

    /// <summary>
    /// A pick fills one of the two ids and leaves the other at zero, so a hero and a skill are not
    /// searched together.
    /// </summary>
    public void OpenSearch() => UIWindowMgr.open("UI_VagueSearch", new UI_VagueSearch_Data(hero => FindName(hero, 0), skill => FindName(0, skill)));

    /// <summary>Looks for the name among all heroes, and not only among those of the colour and kind that were shown.</summary>
    void FindName(ushort hero, uint skill)
    {
        // A notification would run the action of the tab, which clears the name and sends a search
        // of its own.
        ColorTabs.Object.Children[(int)cs_auction_hero_color.all].Get<Toggle>()!.SetWithoutNotify(true);
        searchData.search_hero_color = cs_auction_hero_color.all;
        FilterBox.Initialize(OnFilter);
        FilterBox.ApplayState();
        // Set after the box has been reset, so that this value stands whatever the reset may
        // report to OnFilter.
        searchData.search_hero_filter = cs_auction_hero_filter.all;
        searchData.search_page_num = 1;
        SearchName(hero, skill);
    }

    public void PriorPage() => TurnPage(-1);

    public void NextPage() => TurnPage(1);

    /// <summary>Counts from the page that is shown: the server answers the nearest one that exists.</summary>
    void TurnPage(int step)
    {
        // On page 1 a step of -1 gives 0, which is raised to 1; without that, a lower result would
        // wrap in the cast to ushort.
        searchData.search_page_num = (ushort)Math.Max(Player.AuctionState.CurPageNum + step, 1);
        RequestList();
    }

    /// <summary>
    /// The callback is empty because the page is drawn by OnSearchDone, when the list event is
    /// raised.
    /// </summary>
    public void RequestList() => this.Await(done => Player.AuctionState.SearchPage(done, searchData), static () => { });

    void OnSearchDone()
    {
        var auction = Player.AuctionState;
        // The player's own listings are dropped after the page has arrived, so it can show fewer
        // offers than it holds.
        var offers = auction.CurPageSells.Values.Where(s => !s.IsMineSell).ToList();
        SaleContent.DestroyChildren();
        foreach (var offer in offers) Cell.AddTo(SaleContent).ShowListing(offer);
        NoSale.IsActive = offers.Count == 0;
        PageDesc.format("ui_auction_pageDesc", true, auction.CurPageNum);
        LeftArrow.IsActive = auction.CurPageNum > 1;
        RightArrow.IsActive = auction.CurPageNum < auction.CurPageCount;
    }
}
