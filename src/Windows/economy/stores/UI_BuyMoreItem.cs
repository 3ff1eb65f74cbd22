/*
 * Fills the purchase dialog for a store good or a mall good and sends the purchase. Each OnOpen
 * shows the reward and price, calls ShowCount where a number can be chosen, and leaves the
 * purchase itself in buy_ for the button. A Buy method first asks the good whether it can be
 * bought, then either sends the request or shows the reason. After a success the dialog closes and
 * the loot window opens.
 */
namespace Banners;

/// <summary>The dialog "UI_ShopItemSale": confirms the purchase of one good of a store or the mall, with a count where several can be bought.</summary>
public sealed class UI_BuyMoreItem : UI_HalfScreenWindow
{
    public UIItem itemDetails = null!;
    public UI_ComRes price = null!, totalprice = null!, Diamondprice = null!;

    /// <summary>One of the two is shown: with a count and a total, or with the price alone.</summary>
    public SceneObject PricePne = null!, MSticPne = null!;
    public UIComNumChg CountNumChg = null!;
    public SceneObject BuyBtn = null!;
    public UIText BuyBtnName = null!, PiecesNum = null!;

    /// <summary>
    /// Both do nothing until an OnOpen sets them, and limitCount_ stays that way for a good without
    /// a count.
    /// </summary>
    Action buy_ = static () => { }, limitCount_ = static () => { };

    /// <summary>
    /// The visible panel decides: without the count panel one purchase is meant, whatever the
    /// number field holds.
    /// </summary>
    uint curNum => PricePne.IsActive ? CountNumChg.CurNum : 1;

    static PlayerState Player => GameMgr.inst.playerState;

    void OnOpen(StoreGood good)
    {
        // Returns before anything is filled in, so buy_ still does nothing.
        if (good.Store is E_g_function.store_alliance && this.EnterAlliance() is null) return;
        Show(good.RewardType, good.RewardId, good.RewardNum, good.Currency, good.Price);
        // The tower's request carries the count in one byte.
        if (good.Climb is { surplusTimes: var left }) ShowCount(good.Currency, good.Price, left == -1 ? byte.MaxValue : (uint)left);
        BuyBtnName.TranslateText = good.Store switch
        {
            E_g_function.store_recruit => "ui_recruit_btn",
            E_g_function.store_mystic => "ui_mystic_btn",
            _ => "ui_com_btn_buy",
        };
        // Owned pieces are shown only for an item that has a compound count, and are kept current
        // while the dialog is open.
        if (good is { Store: E_g_function.store_recruit, RewardType: E_g_reward_type.item }
            && Player.itemStates[good.RewardId] is { compoundNeedCnt: > 0 } piece)
        {
            Follow(piece, p => ref p.eventUpdate, ShowPieces);
            ShowPieces(piece);
        }
        buy_ = () => Buy(good);

        // A restock takes the good off the shelf.
        if (RotatingStore.Of(good.Store) is { } store)
            store.FollowGoods(this, () =>
            {
                // The same record means that the good is still on offer; a restock brings other
                // records even for an equal reward.
                if (!store.Goods.Any(offered => offered.Item == good.Item)) close();
            });
    }

    void ShowPieces(ItemState piece) => PiecesNum.Write(StringUtil.ToLocal("ui_store_piecesOwned", piece.count, piece.compoundNeedCnt));

    void OnOpen(UI_BuyMoreItem_OpenParam3 data)
    {
        var good = data.mallSta;
        Show((E_g_reward_type)good.rewardType, (ushort)good.rewardId, good.rewardNum, (E_g_res_type)good.needResType, good.needResValue);
        // uint.MaxValue stands for no limit; then only the player's currency caps the count.
        ShowCount((E_g_res_type)good.needResType, good.needResValue, good.isLimitTimes ? good.remainTimes : uint.MaxValue);
        BuyBtnName.TranslateText = "ui_com_btn_buy";
        buy_ = () => Buy(good, data.BuyUse);
    }

    void Show(E_g_reward_type type, ushort id, uint num, E_g_res_type currency, uint unitPrice)
    {
        BuyBtn.Name = UIForceGuide.getName_UI_ShopItemSale_Buy();
        itemDetails.Setting.HideCount = num == 1;
        itemDetails.InitByReward(type, id, num);
        // Both views get the price, since ShowCount chooses between them only later.
        price.InitByRes(currency, unitPrice);
        Diamondprice.InitByRes(currency, unitPrice);
    }

    void ShowCount(E_g_res_type currency, uint unitPrice, uint limit)
    {
        // Comes first because curNum reads this state and would otherwise return 1.
        PricePne.IsActive = true;
        MSticPne.IsActive = false;
        CountNumChg.OnNumChange = () => totalprice.InitByRes(currency, curNum * unitPrice);
        limitCount_ = () =>
        {
            // With 1,000 owned, a price of 300 and a limit of 2, this gives 3 and the maximum is
            // 2. With 100 owned it gives 0 and the maximum is raised to 1, so a shortage is left
            // to the check in Buy. A price of 0 can't be divided by and counts as 255 affordable.
            uint affordable = unitPrice == 0 ? byte.MaxValue : Player.getResourceValue(currency) / unitPrice;
            CountNumChg.Initialize(Math.Max(1, curNum), 1, Math.Max(1, Math.Min(affordable, limit)), 1);
            // Called directly so that the total is written even if the number itself didn't
            // change.
            CountNumChg.OnNumChange();
        };
        limitCount_();
    }

    /// <summary>The player may have bought the currency meanwhile.</summary>
    void OnForeground() => limitCount_();

    public void OnButtonBuy() => buy_();

    void Buy(StoreGood good)
    {
        // Read once, so that the check, the request and the loot shown agree even if the field
        // changes meanwhile.
        uint count = curNum;
        var answer = good.CanBuy(count);
        if (answer is ShopItemCanBuy.Ok) this.Request(done => good.Buy(count, done), () => Bought(new(good.RewardType, good.RewardId, count, good.RewardNum)));
        else if (answer is ShopItemCanBuy.NotEnoughTimes) UIDlgMgr.showMessage("ui_failTips_common_moreThanPurchaseNumber");
        else UI_Store_Item.ConvertShopItemCanBuy(answer, good.Currency);
    }

    void Buy(MallItem good, bool isDrawCoin)
    {
        uint count = curNum;
        switch (good.canBuyMallGoods(count))
        {
            // Has to precede the plain OK case, which would take draw coins too.
            case MallItem.E_CanBuyMallGoods.OK when isDrawCoin:
                BuyDrawCoins(count);
                break;
            case MallItem.E_CanBuyMallGoods.OK:
                this.Request((Action<cs_error> done) => good.buyMallGoods(done, count),
                    () => Bought(new((E_g_reward_type)good.rewardType, (ushort)good.rewardId, count, good.rewardNum)));
                break;
            case MallItem.E_CanBuyMallGoods.NotEnoughRes:
                UITools.NotEnoughTipsRes(good.needResType);
                break;
            case MallItem.E_CanBuyMallGoods.NotEnoughVipLevel:
                UIDlgMgr.showMessage("ui_resources_diamondReal_draw_noEnough_vipLevel");
                break;
            case MallItem.E_CanBuyMallGoods.NotEnoughPlayerLevel:
                UIDlgMgr.showMessage("ui_resources_diamondReal_draw_noEnough_level");
                break;
            case MallItem.E_CanBuyMallGoods.AlreadyMaxTimes or MallItem.E_CanBuyMallGoods.NumError:
                UIDlgMgr.showMessage("ui_failTips_common_moreThanPurchaseNumber");
                break;
        }
    }

    void BuyDrawCoins(uint count) =>
        this.Await<cs_rewards?>(done => Player.cardSetState.cardSetDict[E_g_card_set.diamond_real].BuyDrawCoin(count, done), coins =>
    {
        // Closes on a failure as well; a null result then leads to the failure message.
        close();
        if (coins is not null) UI_Loot.Show(coins);
        else Requests.ShowFailure();
    });

    void Bought(Loots loots)
    {
        close();
        UIWindowMgr.openWithoutFade("UI_Loot", loots);
    }
}
