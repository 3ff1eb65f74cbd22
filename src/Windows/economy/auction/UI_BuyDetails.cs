/*
 * Shows a listing with either its hero or its item, and buys it. The listing is asked first
 * whether it can be bought, and only then is a request sent. Both the server's answer and a
 * listing found to be gone end in OnAnswer, which reports the result and has the market search
 * again.
 */
namespace Banners;

/// <summary>Another player's listing, and the button that buys it.</summary>
public sealed class UI_BuyDetails : UI_HalfScreenWindow
{
    public AuctionHeroPanel BuyHeroPne = null!;
    public SceneObject BuyItemPne = null!, BtnBuy = null!, Bought = null!;
    public UIItem ItemDetails = null!;
    public UI_ComRes SaleSinglePrice = null!, TotalPrice = null!;
    public UIText Seller = null!;

    AuctionSellState _state = null!;

    void OnOpen(UI_BuyDetails_Data data)
    {
        _state = data.State;
        Seller.PlainText = StringUtil.ToLocal("ui_auction_seller", _state.SellerName);
        TotalPrice.InitByRes(E_g_res_type.diamond_real, _state.TotalPrice);
        BuyItemPne.IsActive = _state.SellType is cs_auction_sell_type.item;
        BuyHeroPne.Object.IsActive = !BuyItemPne.IsActive;
        if (!BuyItemPne.IsActive)
        {
            BuyHeroPne.Show(_state.SellHero);
            return;
        }
        // Set before the item is drawn, since the count is part of what is sold.
        ItemDetails.Setting.HideCount = false;
        ItemDetails.InitByItem(_state.SellItemId, _state.SellCount);
        SaleSinglePrice.InitByRes(E_g_res_type.diamond_real, _state.SinglePrice);
    }

    public void OnButtonBuy()
    {
        switch (_state.CanBuy())
        {
            case AuctionSellState.E_CanBuy.none:
                this.Await<cs_error, cs_rewards?>(_state.Buy, OnAnswer);
                break;
            case AuctionSellState.E_CanBuy.notEnoughDiamond:
                UITools.NotEnoughTipsRes(E_g_res_type.diamond_real);
                break;
            case AuctionSellState.E_CanBuy.notSellGoods:
                // No request is sent; the case is handled as if the server had refused, so the
                // message and the refresh are the same.
                OnAnswer(cs_error.auction_invalid, null);
                break;
        }
    }

    void OnAnswer(cs_error error, cs_rewards? goods)
    {
        if (goods is not null)
        {
            // The button gives way to the sold mark, so the same listing cannot be bought twice
            // from here.
            BtnBuy.IsActive = false;
            Bought.IsActive = true;
            UI_Loot.Show(goods);
        }
        else if (error is cs_error.auction_invalid) UIDlgMgr.showMessage("ui_failTips_not_have_auction_sell");
        else Requests.ShowFailure();
        // Runs after a failure too, because the page may still show a listing that is gone.
        // Without an open market there is nothing to refresh.
        if (UI_Auction.Inst is { } market) market.RequestList();
    }
}
