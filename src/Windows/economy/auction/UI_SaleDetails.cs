/*
 * Lets the player set the price of the hero in a draft order and submits it. The order is shared
 * with the caller's data and is changed in place: each change of price is written into it and the
 * fee is worked out again. On submission the auction state checks the order first, and the window
 * closes once the request succeeds.
 */
namespace Banners;

/// <summary>Sets the price of a hero and puts him up for sale.</summary>
public sealed class UI_SaleDetails : UI_HalfScreenWindow
{
    public AuctionHeroPanel Hero = null!;
    public UIComNumChg PriceInput = null!;
    public UI_ComRes SaleMoney = null!, SaleFee = null!, Surcharge = null!;
    public SceneObject SurchargePne = null!;

    cs_auction_submit order_ = null!;
    HeroState _h = null!;

    static AuctionState Auction => GameMgr.inst.playerState.AuctionState;

    /// <summary>
    /// The surcharge for a locked hero, and zero for any other, so the fee and the questions can
    /// use it without a check.
    /// </summary>
    uint Extra => _h.isLock ? _h.heroStat.auction_lockHero_extra : 0;

    void OnOpen(UI_SaleDetails_Data data)
    {
        order_ = data.SubmitData;
        _h = GameMgr.inst.playerState.heroStates[order_.sell_hero]!;
        Hero.Show(_h);
        SaleMoney.InitByRes(E_g_res_type.money, AuctionState.SaleMoney);
        SurchargePne.IsActive = _h.isLock;
        Surcharge.InitByRes(E_g_res_type.diamond_real, Extra);
        // Taken from the recommended price, before OnPriceEndEdit begins to overwrite it in the
        // order.
        var range = AuctionState.PriceRange(order_.single_price);
        PriceInput.Initialize(order_.single_price, range.Lowest, range.Highest, range.Step);
        PriceInput.OnNumChange = OnPriceEndEdit;
        OnPriceEndEdit();
    }

    void OnPriceEndEdit()
    {
        uint price = order_.single_price = PriceInput.CurNum;
        // The fee is charged on the price less the surcharge. The subtraction is capped because
        // uint would wrap: with a surcharge of 50, a price of 80 is taxed on 30 and a price of 30
        // on 0.
        SaleFee.InitByRes(E_g_res_type.diamond_real, AuctionState.TaxOn(price - Math.Min(Extra, price)));
    }

    public void OnButtonPutAway()
    {
        switch (Auction.CanSumbit(order_))
        {
            case AuctionState.E_CanSubmit.OK when _h.equipStates.Values.Any(e => e is not null) || _h.weaponStates.Values.Any(w => w is not null):
                // The second question is asked only after a yes to the first, and the order is
                // sent only after the last yes.
                Confirm("ui_tips_auction_submithero_unequipEquipment", _h.isLock ? () => Confirm("ui_auction_submithero_islock", Send) : Send);
                break;
            case AuctionState.E_CanSubmit.OK:
                Send();
                break;
            case AuctionState.E_CanSubmit.NotEnoughMoney:
                UITools.NotEnoughTipsRes(E_g_res_type.money);
                break;
            case AuctionState.E_CanSubmit.PriceError:
                UIDlgMgr.showMessage("ui_failTips_auction_pieceError");
                break;
        }
    }

    void Confirm(string question, Action yes) => UIDlgMgr.Confirm(question, yes, Extra);

    void Send() => this.Request((Action<bool> done) => Auction.SubmitGoods(done, order_), close);
}
