/*
 * Sells gift bags from one of two offer lists, depending on whether the player has the month card.
 * The panel watches the card and rebuilds its cells when that changes. Each cell is set up once by
 * InitFix, then follows the purchases left in Update, and Get buys the bag after asking the state
 * whether that is allowed.
 */
using static Banners.MicropaymentsActivityState;

namespace Banners;

/// <summary>The gift bags. Holders of the month card see other offers.</summary>
public sealed class UI_GiftBag : ActivityPanel
{
    public UI_GiftBagCell Cell = null!;
    public SceneObject Bags = null!;

    bool isForMonthCard_;

    protected override void Update()
    {
        // Checked in each update, so a card that is gained or lost while the panel is open changes
        // the offers at once.
        if (isForMonthCard_ != ps.payCardState.isMonthCard) Fill();
    }

    protected override void Fill()
    {
        // Must be noted here, or Update would see a difference each time and rebuild the cells
        // without end.
        isForMonthCard_ = ps.payCardState.isMonthCard;
        Bags.DestroyChildren();
        var offers = isForMonthCard_ ? ps.MicropaymentsActivity.Moth_card_times_list : ps.MicropaymentsActivity.Not_moth_card_times_list;
        foreach (var offer in offers.Values) Cell.Copy(Bags, isActive: true).InitFix(offer);
    }
}

public sealed class UI_GiftBagCell : UiComponent
{
    public SpriteSet S = null!;
    public Image Icon = null!;
    public UIText Title = null!, AllNumber = null!;
    public RewardGrid Group = null!, Group1 = null!;
    public UI_ComRes Price = null!;
    public UIComButton Button = null!;
    public SceneObject Have = null!, Not = null!;

    g_micropayments_reward reward = null!;
    /// <summary>
    /// Null until the first Update, so that one draws the cell even when 0 are left.
    /// </summary>
    int? shownLeft_;

    static MicropaymentsActivityState Bags => GameMgr.inst.playerState.MicropaymentsActivity;

    public void InitFix(g_micropayments_reward offer)
    {
        reward = offer;
        Object.Name = $"Bag{offer.type}";
        Icon.Show(S, offer.icon);
        Title.TranslateText = offer.title;
        Group.Show(RwdUtil.RwdId2CSRwds(offer.reward_id));
        Group1.Show(RandomRewards(offer));
        Price.InitByRes((E_g_res_type)offer.resources_type, offer.sum);
    }

    protected override void Update()
    {
        // Purchases left: 3 allowed and 1 bought leaves 2. The count comes from the state each
        // time, so a purchase shows without an event, and it never goes below zero.
        int left = Math.Max(reward.times - Bags.reward_type_buy_times(reward.type), 0);
        // The texts and the button are touched only when the number changes.
        if (shownLeft_ == left) return;
        shownLeft_ = left;
        Button.ChangeState(left > 0);
        Have.IsActive = left > 0;
        Not.IsActive = left == 0;
        AllNumber.format("ui_giftbag_worth", true, reward.value_loc, left);
    }

    public void Get()
    {
        switch (Bags.can_buy_reward(reward.type))
        {
            case can_buy_reward_type.ok:
                this.Request<cs_rewards>(answer => Bags.Request_buy_reward(reward.type, answer), rewards => UI_Loot.Show(rewards));
                break;
            case can_buy_reward_type.Not_money:
                UITools.NotEnoughTipsRes(reward.resources_type);
                break;
            // Catches the remaining refusals: used up purchases have their own message, and
            // anything else is reported as not open.
            case var refusal:
                UIDlgMgr.showMessage(refusal is can_buy_reward_type.Not_times ? "ui_giftbag_time" : "ui_giftbag_notopen");
                break;
        }
    }
}
