/*
 * Takes a press on either draw button through three steps: a warning about the temporary store,
 * the set's own check, and the request. AfterBackpackCheck may put a question in between and
 * continues with TryDraw, which draws, refuses or passes on to OfferPayment. Draw sends the
 * request and opens the loot window with the cards.
 */
namespace Banners;

/// <summary>The draw itself, and what is offered when it cannot be paid.</summary>
public sealed partial class UI_CardBag_Cell
{
    public void OnButton_Once() => AfterBackpackCheck(() => TryDraw(isMore: false));

    public void OnButton_Times() => AfterBackpackCheck(() => TryDraw(isMore: true));

    /// <summary>
    /// Here "yes" leaves for the temporary store and "no" goes on with the draw. A full store does
    /// not stop the draw at this point: CanDraw is asked afterwards and has the last word.
    /// </summary>
    static void AfterBackpackCheck(Action onContinue)
    {
        var temp = Player.tempState;
        if (!temp.IsNearlyFull)
        {
            onContinue();
            return;
        }
        UIDlgMgr.messageBoxYN(isYes =>
        {
            if (!isYes)
            {
                onContinue();
                return;
            }
            UIWindowMgr.closeAll();
            UIWindowMgr.open("UI_Backpack_Temporary");
        }, temp.IsFull ? "ui_failTips_drawcard_heroisFull" : "ui_failTips_drawcard_herowillFull");
    }

    void TryDraw(bool isMore)
    {
        switch (bagSta.CanDraw(isMore))
        {
            case CardSet.E_CanDraw.OK:
                Draw(isMore);
                break;
            case CardSet.E_CanDraw.FullHero:
                UIDlgMgr.showMessage("ui_failTips_drawcard_allfull");
                break;
            case CardSet.E_CanDraw.NotEnoughRes:
                OfferPayment(isMore);
                break;
        }
    }

    void OfferPayment(bool isMore)
    {
        // What is offered depends on the set. The permanent set gives a message, and the activity
        // names the resource that is short. The remaining set offers diamonds for a single draw,
        // and for several a purchase of draw coins.
        if (bagSta.Type is E_g_card_set.permanent) UIDlgMgr.showMessage("ui_drawCard_not_enough_res");
        else if (bagSta.Type is E_g_card_set.activity) UITools.NotEnoughTipsRes(isMore ? bagSta.NeedResType_Zehnmal : bagSta.NeedResType_Once);
        else if (!isMore) AskToPayDiamondReal();
        else if (bagSta.DrawCoinGood is { } coins) UIWindowMgr.open("UI_ShopItemSale", new UI_BuyMoreItem_OpenParam3(coins, buyUse: true));
    }

    void AskToPayDiamondReal()
    {
        string icon = HyperTextUtil.GenerateQuad(GameMgr.inst.g_res_type_k[(byte)E_g_res_type.diamond_real].icon);
        UIDlgMgr.messageBoxYN(isYes =>
        {
            if (!isYes) return;
            // Whether the diamonds suffice is checked after the player agrees, so the price is
            // shown even to someone who cannot pay it.
            if (bagSta.CanPayByDiamondReal(false)) Draw(isMore: false);
            else UITools.NotEnoughTipsRes(E_g_res_type.diamond_real);
        }, "ui_resources_diamondReal_draw_change_res", true, bagSta.drawCoinOneNeedDiamondReal, icon);
    }

    void Draw(bool isMore) => this.Request<cs_rewards>(done => bagSta.Draw(done, isMore), cards =>
    {
        // An answer without rewards is logged and opens no window.
        if (RwdUtil.IsEmpty(cards))
        {
            Log.Message("奖励道具为空");
            return;
        }
        var loots = new Loots();
        loots.InitBy_DrawCard(cards);
        UIWindowMgr.openWithoutFade("UI_Loot", loots);
    });
}
