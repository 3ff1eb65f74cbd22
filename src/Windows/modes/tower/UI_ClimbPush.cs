namespace Banners;

/// <summary>The tower's offer of war supplies. It closes itself when the offer ends.</summary>
public sealed class UI_ClimbPush : UI_HalfScreenWindow
{
    public UIText m_Time = null!, m_Desc = null!, m_Discount = null!;
    public UI_ComRes m_Price = null!, m_DiscountPrice = null!;
    public UIItem m_Item = null!;

    ClimbRecommendEquip? Equip;

    void OnOpen()
    {
        Equip = GameMgr.inst.playerState.climbRecommendEquip;
        if (Equip is null)
        {
            close();
            return;
        }

        m_Desc.format("ui_climbpush_desc", true, Equip.number);
        m_Price.InitByRes(Equip.resType, Equip.price);
        m_DiscountPrice.InitByRes(Equip.resType, Equip.discountPrice);
        m_Item.Setting.ShowBottomName = true;
        if (RwdUtil.ToListingRwd(Equip.reward, true, true) is [.., var pack]) m_Item.InitByReward(pack);

        // Chinese discounts name the tenths left to pay; English ones the percentage saved.
        double share = Equip.price == 0 ? 1 : (double)Equip.discountPrice / Equip.price;
        double shown = Localization.lang is Localization.Lang.Chinese ? share * 10 : Math.Round(100 - share * 100);
        m_Discount.format("ui_climbpush_discount", true, FormattableString.Invariant($"{shown:0.#}"));
    }

    protected override void Update()
    {
        if (Equip is null) return;
        m_Time.format("ui_climbpush_time", true, Equip.Timer.remainStr);
        if (Equip.Timer.isTimeout && !UIDlgMgr.isAwaitingAnswer) close();
    }

    public void OnButtonClick() => this.Await<cs_error, cs_rewards?>(Equip!.requestBuyEquip, (error, rewards) =>
    {
        if (error is cs_error.climb_recommend_equip_not_enough_resource) UITools.NotEnoughTipsRes(Equip!.resType);
        else if (rewards is null) Requests.ShowFailure();
        else
        {
            close();
            UI_Loot.Show(rewards);
        }
    });
}
