namespace Banners;

/// <summary>The lots of the alliance's or the world's boss loot auction, as they were fetched last.</summary>
public sealed class UI_AllianceAuction : UI_FullScreenWindow
{
    public UI_PlayerState ResourcesState = null!;
    public UI_AllianceAuction_Cell m_Cell = null!;
    public SceneObject m_Empty = null!;

    cs_alliance_boss_auction_type type_;
    CellList<UI_AllianceAuction_Cell> cells_ = null!;
    List<AllianceBossAuctionGoods> shown_ = [];

    static AllianceBossAuctionState Auction => AllianceWindows.Player.allianceBossAuctionState;

    /// <summary>The world auction needs no alliance, and negative funds don't block it.</summary>
    void OnOpen(UI_AllianceAuction_Data data)
    {
        bool isOwn = data.t is cs_alliance_boss_auction_type.alliance;
        if (isOwn && this.EnterAlliance(needsFunds: true) is null) return;
        type_ = data.t;
        cells_ = new(m_Cell);
        SetTitle(isOwn ? E_g_function.alliance_auction : E_g_function.world_auction);
        SpoilsPurchase.ShowCurrencies(ResourcesState);
        Follow(AllianceWindows.Player.mails, m => ref m.eventNewMail, OnMail);
        Show(isFresh: true);
    }

    /// <summary>
    /// Until the player refreshes the list, each lot keeps its row, so that no click meant for one buys the next: a closed lot stays, greyed out, and new ones
    /// are added at the end.
    /// </summary>
    void Show(bool isFresh)
    {
        var open = Auction.goodsL.ToDictionary(lot => lot.id);
        var kept = isFresh ? [] : shown_.ConvertAll(lot => open.GetValueOrDefault(lot.id, lot));
        shown_ = [.. kept, .. Auction.goodsL.ExceptBy(kept.Select(lot => lot.id), lot => lot.id)];
        cells_.Show(shown_, (cell, lot) => cell.Init(lot, !open.ContainsKey(lot.id), FetchChanges));
        m_Empty.IsActive = shown_.Count == 0;
    }

    /// <summary>The player has been outbid, or has won a lot. He goes on clicking meanwhile.</summary>
    void OnMail(Mail mail)
    {
        if (mail.type == (byte)E_g_mail_type.alliance_boss_auction) Auction.get(type_, isFetched =>
        {
            if (isFetched && !IsDestroyed) Show(isFresh: false);
        });
    }

    public void OnButtonRefresh() => Fetch(isFresh: true);

    void FetchChanges() => Fetch(isFresh: false);

    /// <summary>The world's auction may have closed since it was opened, and the alliance may have run out of funds.</summary>
    void Fetch(bool isFresh)
    {
        if (Auction.canGet(type_) is AllianceBossAuctionState.E_CanGet.NotOpenWorld) UIDlgMgr.showMessage("ui_alliance_auction_closed");
        else if (type_ is cs_alliance_boss_auction_type.world || this.EnterAlliance(needsFunds: true) is not null)
            this.Request((Action<bool> answer) => Auction.get(type_, answer), () => Show(isFresh));
    }
}

public sealed class UI_AllianceAuction_Cell : UiComponent
{
    public UIItem m_Item = null!;
    public UIText m_ItemNameText = null!, m_timerText = null!, m_BidText = null!, m_BuyText = null!;
    public UI_ComRes currentRes = null!, priceRes = null!;
    public Slider m_TimerBar = null!;
    public Button m_BidButton = null!;
    public SceneObject m_CurrentBid = null!, m_NotBid = null!, m_Offer = null!, m_Closed = null!;

    /// <summary>Seconds in which the player notices that a price has changed.</summary>
    const double NoticeTime = 1;

    AllianceBossAuctionGoods? g;
    Action refreshAction_ = null!;
    ChangeDetector secondsLeft_;
    double outbidAt_ = double.NegativeInfinity;

    public void Init(AllianceBossAuctionGoods lot, bool isClosed, Action refreshAction)
    {
        bool takesBids = lot.canBid && AllianceBossAuctionGoods.stepUp(lot.bidPrice) < lot.fixPrice || lot.isMineBidMax;
        if (lot.id == g?.id && lot.fixCost > g.fixCost) outbidAt_ = World.Pointers.Now;
        g = lot;
        refreshAction_ = refreshAction;
        Object.Name = "Lot" + lot.id;
        m_Item.InitByReward(lot.rewardType, (ushort)lot.rewardId, lot.rewardNum);
        m_ItemNameText.TranslateText = RwdUtil.GetName((byte)lot.rewardType, (ushort)lot.rewardId) ?? "";
        m_NotBid.IsActive = !takesBids;
        m_BidButton.Object.IsActive = m_CurrentBid.IsActive = takesBids;
        m_BidButton.IsInteractable = !lot.isMineBidMax;
        m_BidText.TranslateText = lot.isMineBidMax ? "UI_AllianceAuction_BidButton_ok" : "UI_AllianceAuction_BidButton";
        currentRes.InitByRes(SpoilsPurchase.Currency, lot.bidPrice);
        m_BuyText.TranslateText = lot.isMineBidMax ? "UI_AllianceAuction_FixButton_rest" : "UI_AllianceAuction_FixButton";
        priceRes.InitByRes(SpoilsPurchase.Currency, lot.fixCost);
        ShowClosed(isClosed || lot.timer.isTimeout);
    }

    void ShowClosed(bool isClosed)
    {
        m_Offer.IsActive = !isClosed;
        m_Closed.IsActive = isClosed;
    }

    protected override void Update()
    {
        if (g is null || !secondsLeft_.HasChanged(g.timer.remain)) return;
        m_timerText.PlainText = StringUtil.TimeDurHourStr((uint)g.timer.remain);
        m_TimerBar.Value = 1 - g.timer.scale;
        if (g.timer.isTimeout) ShowClosed(true);
    }

    public void OnClosedLot() => UIDlgMgr.showMessage("ui_failTips_alliance_boss_auction_goods_not_exist");

    public void OnButttonAuction() => UIWindowMgr.open("UI_AllianceAuction_Bid", new UI_AllianceAuction_Bid.Data(g!, refreshAction_));

    /// <summary>Who means to pay the rest of the price doesn't pay the whole one because he has been outbid at that moment.</summary>
    public void OnButtonPrice()
    {
        if (World.Pointers.Now - outbidAt_ < NoticeTime) UIDlgMgr.showMessage("ui_alliance_auction_outbid");
        else if (SpoilsPurchase.CanAfford(g!.fixCost)) this.Buy(g, cs_alliance_boss_auction_buy_type.fix, g.fixCost, refreshAction_);
    }
}

/// <summary>What the list and the bid dialog share.</summary>
static class SpoilsPurchase
{
    public const E_g_res_type Currency = E_g_res_type.diamond_real;

    public static void ShowCurrencies(UI_PlayerState bar)
    {
        bar.Add(E_g_res_type.money, false);
        bar.Add(E_g_res_type.diamond, false);
        bar.Add(Currency, true);
        bar.Show();
    }

    /// <summary>Offers the top-up window if the player can't afford the price.</summary>
    public static bool CanAfford(uint price)
    {
        bool can = AllianceWindows.Player.isEnoughResource(Currency, price);
        if (!can) UIDlgMgr.Confirm("ui_zajinzhu_diamondNotEnough_tips", () => UIWindowMgr.open("UI_Pay"));
        return can;
    }

    /// <param name="answered">Also called after a refusal, which mostly means that somebody else was quicker and the list is out of date.</param>
    public static void Buy(this Component owner, AllianceBossAuctionGoods lot, cs_alliance_boss_auction_buy_type type, uint price, Action answered) =>
        owner.Await<cs_error, cs_alliance_boss_auction_buy_resp?>(answer => lot.buy(type, price, answer), (_, reply) =>
        {
            if (reply is null) ShowRefusal(lot, type, price);
            else if (!RwdUtil.IsEmpty(reply.rewards)) UI_Loot.Show(reply.rewards);
            answered();
        });

    static void ShowRefusal(AllianceBossAuctionGoods lot, cs_alliance_boss_auction_buy_type type, uint price)
    {
        string? key = lot.canBuy(type, price) switch
        {
            AllianceBossAuctionGoods.E_CanBuy.AlreadyTimeout => "ui_failTips_alliance_boss_auction_goods_not_exist",
            AllianceBossAuctionGoods.E_CanBuy.NotOpenWorld => "ui_alliance_auction_closed",
            AllianceBossAuctionGoods.E_CanBuy.NotEnoughFunds => "ui_alliance_tips_notEnoughFunds",
            // Only a bid that others have reached passes the client's check and not the server's.
            AllianceBossAuctionGoods.E_CanBuy.OK when GameMgr.inst.replyError is cs_error.invalid_xxx => "ui_alliance_auction_outbid",
            _ => null,
        };
        if (key is null) Requests.ShowFailure();
        else UIDlgMgr.showMessage(key);
    }
}
