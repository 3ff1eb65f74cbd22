namespace Banners;

/// <summary>The player's progress towards the next VIP level.</summary>
public sealed class UI_Pay_VipInfo : UiComponent
{
    public Slider m_VipExpBar = null!;
    public UIText m_NeedExpText = null!, m_VipExpText = null!;

    static PlayerState Player => GameMgr.inst.playerState;

    protected override void Started()
    {
        Follow(Player, p => ref p.eventVipExpUpdate, _ => updateSta());
        updateSta();
    }

    void updateSta()
    {
        var levels = GameMgr.inst.g_vip_k;
        var next = levels.GetValueOrDefault((byte)(Player.playerInfo.vip + 1));
        uint target = (next ?? levels[Player.playerInfo.vip]).exp;
        m_VipExpText.PlainText = $"{Player.vip_exp}/{target}";
        m_VipExpBar.Value = target == 0 ? 1 : Math.Min(1, (float)Player.vip_exp / target);
        if (next is null) m_NeedExpText.TranslateText = "ui_pay_vipTop";
        else m_NeedExpText.format("ui_pay_vipNeed", true, Math.Max((long)target - Player.vip_exp, 0), next.level);
    }
}
