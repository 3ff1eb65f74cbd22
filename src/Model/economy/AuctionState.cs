/*
 * Keeps two separate sets of auction listings, both keyed by listing guid: the page found by the
 * last search and the player's own. A search asks the server, and a successful answer replaces the
 * whole page and raises OnSellListUpdate. The player's own listings come in through the
 * constructor and then change one at a time through AddMineSell, UpdateMineSellStatus and
 * DelMineSell. Putting up a listing goes through CanSumbit first, and SubmitGoods adds nothing to
 * the own listings itself.
 */
namespace Banners;

/// <summary>The auction house: the page of listings that was searched last, and the player's own listings.</summary>
public sealed class AuctionState
{
    readonly PlayerState _ps;

    [Transient("the last search")]
    cs_auction_list _auctionList = new();

    [Transient("the last search")]
    readonly OrderedDictionary<ulong, AuctionSellState> _curPageSells = [];

    /// <summary>
    /// Raised after a new page is in place, and also by AuctionSellState.Buy after each answer,
    /// before the buyer's callback.
    /// </summary>
    public Action OnSellListUpdate = delegate { };
    public Action<AuctionSellState> OnMineSellAdd = delegate { };
    public Action<AuctionSellState> OnMineSellDel = delegate { };

    public enum E_CanSubmit
    {
        OK, CanNotSell, InvalidCount, NotEnoughItem, NotEnoughMoney, AlreadyMaxCnt, InvalidHeroGuid, HeroInBattleArray, NoNormal, UnlockAuction, HeroIsLock,
        NotHaveHero, PriceError, NotEnoughRes,
    }

    public AuctionState(PlayerState ps, List<cs_auction_sell> sells)
    {
        _ps = ps;
        // No event here, since nobody can have subscribed while the object is still being
        // constructed.
        foreach (var sell in sells) AddMineSell(sell, false);
    }

    public OrderedDictionary<ulong, AuctionSellState> CurPageSells => _curPageSells;
    public OrderedDictionary<ulong, AuctionSellState> MineSellStates { get; } = [];

    /// <summary>Pages count from 1.</summary>
    public ushort CurPageNum => _auctionList.page_num;
    public ushort CurPageCount => _auctionList.page_count;

    /// <summary>
    /// UnlockLevel takes the first row with enough cells, so its answer depends on the order of
    /// this table. With 2, 2 and 3 cells at levels 1 to 3, cell index 2 opens at level 3, the first
    /// count above 2.
    /// </summary>
    static IEnumerable<g_player_level> Levels => GameMgr.inst.g_player_level_k.Values;

    public static int CellCount(g_player_level level, cs_auction_sell_type type) =>
        type is cs_auction_sell_type.hero ? level.auction_hero_cell_count : level.auction_item_cell_count;

    /// <summary>How many listings of the kind the player may keep at once.</summary>
    public int UnlockCount(cs_auction_sell_type type) => CellCount(GameMgr.inst.g_player_level_k[_ps.playerInfo.level], type);

    /// <summary>
    /// DefaultIfEmpty makes an empty level table give 0, where Max alone would throw.
    /// </summary>
    public static int MaxSellCount(cs_auction_sell_type type) => Levels.Select(level => CellCount(level, type)).DefaultIfEmpty().Max();

    /// <summary>The player level that opens the cell with this index.</summary>
    public static byte UnlockLevel(cs_auction_sell_type type, int cell) => Levels.First(level => CellCount(level, type) > cell).level;

    // Nothing reads the next four.
    public int UnlockHeroCount => UnlockCount(cs_auction_sell_type.hero);
    public int UnlockItemCount => UnlockCount(cs_auction_sell_type.item);
    public static int MaxHeroSellCount => MaxSellCount(cs_auction_sell_type.hero);
    public static int MaxItemSellCount => MaxSellCount(cs_auction_sell_type.item);

    /// <summary>The coins that it costs to put up a listing.</summary>
    public static uint SaleMoney => (uint)TableUtil.GetGlobalVarInt(E_g_global_var.auction_submit_need_money);
    /// <summary>
    /// Used as a plain fraction of the price, despite the name. At 0.25 a price of 10 is taxed 2,
    /// as the half is cut off, and a price of 3 gives 0, which TaxOn raises to 1.
    /// </summary>
    public static float SaleFee => TableUtil.GetGlobalVarFloat(E_g_global_var.auction_tax_percent);

    /// <summary>At least 1, unless there is nothing to tax.</summary>
    public static uint TaxOn(uint price) => price == 0 ? 0 : Math.Max(1, (uint)(SaleFee * price));

    /// <summary>The prices that a seller may ask for a hero, and the step of the price control. None of them is 0.</summary>
    public static (uint Lowest, uint Highest, uint Step) PriceRange(uint recommended)
    {
        return (Share(E_g_global_var.auction_price_down_coef), Share(E_g_global_var.auction_price_up_coef),
            Share(E_g_global_var.auction_salehero_PricePerChange));

        // Cuts off the fraction and then lifts 0 to 1: a recommended price of 10 with a factor of
        // 0.25 gives 2, and a recommended price of 0 gives 1 for all three values.
        uint Share(E_g_global_var factor) => Math.Max(1, (uint)(recommended * TableUtil.GetGlobalVarFloat(factor)));
    }

    /// <summary>The callback runs first, whatever the answer; the page is replaced only on success.</summary>
    public void SearchPage(Action callback, cs_auction_search data) =>
        GameMgr.inst.netRequest<cs_auction_list>(cs_request_type.auction_type_of_list, data, list =>
        {
            callback();
            // Without a list the old page, its page number and its listings stay as they were, and
            // no update event is raised.
            if (list is not null) UpdateAuctionList(list);
        });

    /// <param name="pageNum">0 asks for the current page again.</param>
    public void SearchPage(Action callback, cs_auction_sell_type type, cs_auction_sort sort, bool isSortReverse, cs_auction_hero_color heroColor, byte itemType,
        cs_auction_hero_filter filter, byte soldierType, ushort pageNum) => SearchPage(callback, new cs_auction_search
        {
            search_type = type, search_sort = sort, search_sort_reverse = isSortReverse ? (byte)1 : (byte)0, search_hero_color = heroColor,
            search_item_tag = itemType, search_hero_filter = filter, search_soldier_type = soldierType, search_page_num = pageNum == 0 ? CurPageNum : pageNum,
        });

    /// <summary>
    /// The event comes last, so subscribers see the page number and listings of the same answer.
    /// The listings are new objects, even for a guid that was on the old page, so references and
    /// subscriptions to the old ones go stale.
    /// </summary>
    void UpdateAuctionList(cs_auction_list s)
    {
        _auctionList = s;
        _curPageSells.Clear();
        foreach (var sell in s.auction_sells) _curPageSells[sell.guid] = new(_ps, sell);
        OnSellListUpdate();
    }

    public void RecommendPirce(ulong heroGuid, Action<cs_ulong?> cb) =>
        GameMgr.inst.netRequest(cs_request_type.auction_recommend_price, new cs_ulong { ul = heroGuid }, cb);

    /// <summary>
    /// The first failed test decides the reason, so the order sets what the player is told:
    /// function locked, then too few coins for the fee, then problems with the goods. A kind that
    /// is neither item nor hero needs to pass only the first two.
    /// </summary>
    public E_CanSubmit CanSumbit(cs_auction_submit data) =>
        !_ps.FuncIsOpen(E_g_function.auction) ? E_CanSubmit.UnlockAuction
        : !_ps.isEnoughResource(E_g_res_type.money, SaleMoney) ? E_CanSubmit.NotEnoughMoney
        : data.sell_type is cs_auction_sell_type.item ? CanSubmitItem(data)
        : data.sell_type is cs_auction_sell_type.hero ? CanSubmitHero(data)
        : E_CanSubmit.OK;

    /// <summary>
    /// An item that the player has no state for counts as 0 held.
    /// </summary>
    E_CanSubmit CanSubmitItem(cs_auction_submit data) =>
        (_ps.itemStates.GetValueOrDefault(data.sell_item_id)?.count ?? 0) < data.sell_cnt ? E_CanSubmit.NotEnoughItem : E_CanSubmit.OK;

    /// <summary>
    /// The price of a locked hero must be above the extra, not equal to it: with an extra of 100,
    /// 100 is refused and 101 passes. AuctionSellState.Surcharge withholds that extra from the
    /// seller.
    /// </summary>
    E_CanSubmit CanSubmitHero(cs_auction_submit data) =>
        _ps.heroStates.GetValueOrDefault(data.sell_hero) is not { } hero ? E_CanSubmit.InvalidHeroGuid
        : !hero.isNormal ? E_CanSubmit.NoNormal
        : !hero.CanDelete ? E_CanSubmit.CanNotSell
        : hero.isLock && data.single_price <= hero.heroStat.auction_lockHero_extra ? E_CanSubmit.PriceError
        : E_CanSubmit.OK;

    public void SubmitGoods(Action<bool> callback, cs_auction_submit data) =>
        GameMgr.inst.netRequestIf(CanSumbit(data) is E_CanSubmit.OK, cs_request_type.auction_sell_submit, data, callback);

    public void SubmitGoods(Action<bool> callback, ulong heroGuid, uint singlePrice) =>
        SubmitGoods(callback, new cs_auction_submit { sell_type = cs_auction_sell_type.hero, sell_hero = heroGuid, single_price = singlePrice });

    public void SubmitGoods(Action<bool> callback, ushort itemId, uint itemCount, uint singlePrice) =>
        SubmitGoods(callback, new cs_auction_submit
        {
            sell_type = cs_auction_sell_type.item, sell_item_id = itemId, sell_cnt = itemCount, single_price = singlePrice,
        });

    /// <summary>
    /// The listing is stored before the event, so subscribers find it in MineSellStates. A known
    /// guid gets a new object, and subscriptions to the old one's OnStatusUpdate are lost.
    /// </summary>
    public void AddMineSell(cs_auction_sell s, bool triggerEvent)
    {
        var sell = MineSellStates[s.guid] = new AuctionSellState(_ps, s);
        if (triggerEvent) OnMineSellAdd(sell);
    }

    /// <summary>
    /// Subscribers get the state object that was just removed; an unknown guid is ignored without
    /// an event.
    /// </summary>
    public void DelMineSell(cs_auction_sell s)
    {
        if (MineSellStates.Remove(s.guid, out var sell)) OnMineSellDel(sell);
    }

    /// <summary>
    /// Changes the existing object in place, so references and subscriptions to it stay valid. An
    /// unknown guid is ignored.
    /// </summary>
    public void UpdateMineSellStatus(cs_auction_sell s) => MineSellStates.GetValueOrDefault(s.guid)?.updateGoods(s, true);
}
