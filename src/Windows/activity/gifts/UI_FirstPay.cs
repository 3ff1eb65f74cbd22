/*
 * Shows the reward of the first or the second payment, with a button that claims it or leads to
 * the payment window. Both OnOpen overloads end in Show, which stores type and rewardId; CanGet
 * and handle work from these fields, so they mean nothing before Show has run.
 */
namespace Banners;

/// <summary>The reward for the first payment, with its hero, or for the second.</summary>
public sealed class UI_FirstPay : UI_HalfScreenWindow
{
    public UI_HeroCard m_Hero = null!;
    public SceneObject PayImage = null!;
    public UIText Headline = null!, m_HeroName = null!, BtnDesc = null!;
    public RewardGrid m_Grid_Item = null!;

    cs_pay_rwd_type type;
    uint rewardId;

    static PlayerState ps => GameMgr.inst.playerState;

    bool CanGet => ps.PayRwdGetCan(type) is PlayerState.E_PayRwdGetCan.OK;

    void OnOpen(UI_FirstPay_firstOpenData data) => Show(cs_pay_rwd_type.first, E_g_global_var.payRwd_first_rewards_id);

    void OnOpen(UI_FirstPay_secondOpenData data) => Show(cs_pay_rwd_type.second, E_g_global_var.payRwd_second_rewards_id);

    void Show(cs_pay_rwd_type which, E_g_global_var setting)
    {
        // Stored first, because CanGet below asks about this type.
        type = which;
        rewardId = (uint)TableUtil.GetGlobalVarInt(setting);
        var rewards = RwdUtil.RwdId2CSRwds(rewardId);
        Headline.TranslateText = $"ui_firstPay_headline_{which}";
        BtnDesc.TranslateText = CanGet ? "ui_firstPay_btn_get" : "ui_firstPay_btn_go";
        m_Grid_Item.Show(rewards);
        // The hero with the highest init_rarity, the first one among equals. It is null for the
        // second payment and for a reward without heroes, and then PayImage takes the card's
        // place.
        var best = which is cs_pay_rwd_type.first ? rewards.heros.Select(h => GameMgr.inst.g_hero_k[h.id]).MaxBy(h => h.init_rarity) : null;
        m_Hero.Object.IsActive = m_HeroName.Object.IsActive = best is not null;
        PayImage.IsActive = best is null;
        if (best is null) return;
        m_Hero.Initialize(new HeroState(best, ps), true, true);
        m_HeroName.PlainText = StringUtil.ToColor(StringUtil.ToLocal("ui_first_pay_heroDesc") + StringUtil.GetHeroFullName(best.id),
            ColorUtil.GetColorCode(best.init_rarity));
    }

    public void handle()
    {
        if (CanGet)
            this.Request(answer => ps.PayRwdGet(type, answer), () =>
            {
                // The answer carries no rewards, so the loot is read from the same rewardId that
                // filled the grid.
                close();
                UI_Loot.Show(RwdUtil.RwdId2CSRwds(rewardId));
            });
        else
        {
            close();
            UIWindowMgr.open("UI_Pay");
        }
    }
}
