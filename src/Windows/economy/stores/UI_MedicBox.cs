/*
 * Opening looks up the medicbox offer, and closes with a message if there is none; otherwise it
 * fills in contents, prices and discount. LateUpdate writes the remaining time and closes the
 * window when it runs out. The stored offer doubles as the sign that the window is live: once it
 * is null, neither the countdown nor the buy button does anything.
 */
namespace Banners;

/// <summary>The limited-time offer that follows a step of the main quest.</summary>
public sealed class UI_MedicBox : UI_HalfScreenWindow
{
    public UIText RemainTime = null!, DiscountText = null!, Desc = null!;
    public UI_ComRes OriginCost = null!, NowCost = null!;
    public UI_RwdItems Contents = null!;

    LimitTimeBox? limitTimeBox;

    void OnOpen(OpenData? _ = null)
    {
        if (GameMgr.inst.playerState.limitTimeBox.GetValueOrDefault(E_g_limit_time_box.medicbox) is not { } box)
        {
            UIDlgMgr.showMessage("ui_failTips_" + cs_error.limit_time_box_not_find);
            close();
            return;
        }
        limitTimeBox = box;
        Desc.TranslateText = box.Desc;
        Contents.Initialize(box.Contents);
        OriginCost.InitByRes(box.ResType, box.Price);
        NowCost.InitByRes(box.ResType, box.DiscountPrice);
        // A price of 0 counts as no discount, which avoids a division by zero. A price of 1000
        // lowered to 300 gives 0.3.
        DiscountText.PlainText = Discounts.Text(box.Price == 0 ? 1 : (float)box.DiscountPrice / box.Price);
    }

    protected override void LateUpdate()
    {
        if (limitTimeBox is not { } box) return;
        RemainTime.PlainText = box.Timer.remainStr;
        // A timeout during an unanswered request waits, so the window does not close before the
        // answer is handled.
        if (!box.Timer.isTimeout || UIDlgMgr.isAwaitingAnswer) return;
        // Cleared first, so that a later frame cannot show the message again.
        limitTimeBox = null;
        UIDlgMgr.showMessage("ui_failTips_" + cs_error.limit_time_box_already_end);
        close();
    }

    public void OnButtonBuy()
    {
        if (limitTimeBox is not { } box) return;
        this.Await<cs_error, cs_rewards?>(box.requestBuyBox, (error, rewards) =>
        {
            // A shortage names the missing currency, and any other answer without rewards shows
            // the general failure. Both leave the window open with its offer.
            if (error is cs_error.limit_time_box_not_enough_resource) UITools.NotEnoughTipsRes(box.ResType);
            else if (rewards is null) Requests.ShowFailure();
            else
            {
                limitTimeBox = null;
                close();
                UI_Loot.ShowWithFade(rewards);
            }
        });
    }
}
