/*
 * Draws one slot and answers a tap according to what fills it. AddTo copies the template, and one
 * of ShowEmpty, ShowLock or ShowListing then fills the copy; each turns on its own pane and none
 * turns off another, so a cell is filled only once. A listing is redrawn by OnUpdate when its
 * status changes. A tap on it opens the purchase of another player's offer, or collects, revokes
 * or takes back an own one.
 */
namespace Banners;

/// <summary>One slot of the auction house: another player's offer, an own listing in any of its states, a free slot or a locked one.</summary>
public sealed class UI_AuctionCell : UiComponent
{
    public SceneObject CommonPne = null!, EmptyPne = null!, LockPne = null!, MineSalingPne = null!;
    public UIText NormalClock = null!, ItemName = null!, Detail = null!, UnlockLevel = null!, SurchargeText = null!, StateText = null!, FeeText = null!;
    public UIItem Item = null!;
    public UI_ComRes Price = null!;
    public Image Deco = null!;
    public List<Sprite> Patterns = [];

    /// <summary>
    /// Stays null in free and locked slots, which is how Update and OnButtonClick tell them from
    /// listings.
    /// </summary>
    AuctionSellState? state;
    /// <summary>
    /// The status last drawn, against which Update compares the current one.
    /// </summary>
    cs_auction_sell_goods_status shownStatus_;
    Action? onListItem_;

    /// <summary>Appends a copy of this template to the parent, with the decoration for that position.</summary>
    public UI_AuctionCell AddTo(SceneObject parent)
    {
        var cell = this.Copy(parent, isActive: true);
        // The patterns repeat along the row: with three of them, the cell at index 4 gets pattern
        // 1. The list must not be empty, or the remainder divides by zero.
        cell.Deco.Sprite = Patterns[cell.Object.SiblingIndex % Patterns.Count];
        return cell;
    }

    public void ShowEmpty(Action onListItem)
    {
        EmptyPne.IsActive = true;
        onListItem_ = onListItem;
    }

    /// <summary>
    /// A locked slot gets neither a listing nor an action, so a tap on it does nothing.
    /// </summary>
    public void ShowLock(byte level)
    {
        LockPne.IsActive = true;
        UnlockLevel.format("ui_auction_cellOpensAt", true, level);
    }

    public void ShowListing(AuctionSellState listing)
    {
        state = listing;
        CommonPne.IsActive = true;
        Object.Name = $"Listing{listing.SellGuid}";
        // A tap on the item has to act as a tap on the cell, which the click event added below
        // passes on.
        Item.Setting.ShowTips = false;
        if (listing.SellType is cs_auction_sell_type.hero)
        {
            Item.InitByHero(listing.SellHero);
            ItemName.PlainText = StringUtil.GetHeroFullName(listing.SellHero.hero_id);
        }
        else
        {
            Item.InitByItem(listing.SellItemId, listing.SellCount);
            ItemName.TranslateText = RwdUtil.GetName((byte)E_g_reward_type.item, listing.SellItemId) ?? "";
        }
        Item.Events.AddEvent(PointerKind.Click, OnButtonClick);
        Detail.PlainText = listing.IsMineSell ? "" : listing.SellerName;
        SurchargeText.Write(listing.NeedExtra ? StringUtil.ToLocal("ui_auction_surchargeOf", listing.Surcharge) : null);
        Follow(listing, l => ref l.OnStatusUpdate, OnUpdate);
        OnUpdate();
    }

    void OnUpdate()
    {
        var listing = state!;
        shownStatus_ = listing.Status;
        bool isOnSale = shownStatus_ is cs_auction_sell_goods_status.sell;
        NormalClock.Object.IsActive = isOnSale;
        Price.InitByRes(E_g_res_type.diamond_real,
            listing.IsMineSell && shownStatus_ is cs_auction_sell_goods_status.bought ? listing.Proceeds : listing.TotalPrice);
        StateText.Write(listing.IsMineSell && !isOnSale ? StringUtil.ToLocal("ui_auction_state_" + shownStatus_) : null);
        MineSalingPne.IsActive = listing.IsMineSell && isOnSale;
        uint fee = listing.Tax;
        // The sum is done in long because uint would wrap below zero. A price of 100 with a
        // surcharge of 90 and a fee of 20 gives -10, shown as 0.
        FeeText.format("ui_auction_feeAndNet", true, fee, Math.Max((long)listing.TotalPrice - listing.Surcharge - fee, 0));
    }

    protected override void Update()
    {
        if (state is null) return;
        // Checked every frame, so a status that changes without raising its event is still
        // redrawn.
        if (state.Status != shownStatus_) OnUpdate();
        NormalClock.PlainText = state.timer.remainStr;
    }

    public void OnButtonClick()
    {
        if (state is not { } listing) onListItem_?.Invoke();
        else if (!listing.IsMineSell) UIWindowMgr.open("UI_BuyDetails", new UI_BuyDetails_Data(listing));
        else if (listing.Status is cs_auction_sell_goods_status.bought)
            UIDlgMgr.Confirm("ui_auction_getDiamond", () => this.Request<cs_rewards>(listing.GetReward, ShowTaken));
        else if (listing.Status is cs_auction_sell_goods_status.sell) UIDlgMgr.Confirm("ui_auction_revoke", () => Revoke(listing));
        else UIDlgMgr.Confirm("ui_auction_gettimerout", () => TakeBack(listing));
    }

    /// <summary>The listing may have been sold, or may have expired, while the question was open.</summary>
    void Revoke(AuctionSellState listing) => this.Await<cs_error, cs_rewards?>(listing.Revoke, (error, goods) =>
    {
        // Goods in the answer mean success. Otherwise the status is read again now, and not as it
        // was at the tap, to tell a listing that is gone from any other failure.
        if (goods is not null) ShowTaken(goods);
        else if (error is cs_error.auction_invalid || listing.Status is not cs_auction_sell_goods_status.sell)
            UIDlgMgr.showMessage("ui_failTips_not_have_auction_sell");
        else Requests.ShowFailure();
    });

    void TakeBack(AuctionSellState listing) => this.Request<cs_rewards>(listing.ReveiveTimeOutGoods, ShowTaken);

    /// <summary>A hero who is only taken back is listed without the card animation.</summary>
    static void ShowTaken(cs_rewards rewards)
    {
        // Without any rewards no loot window opens.
        if (RwdUtil.IsEmpty(rewards)) return;
        var loots = new Loots();
        loots.InitBy_Rewards(rewards, true, true);
        UIWindowMgr.openWithoutFade("UI_Loot", loots);
    }
}
