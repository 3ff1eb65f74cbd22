namespace Banners;

/// <summary>Buying paid diamonds and cards for real money, or the page of the VIP levels that this brings.</summary>
public sealed class UI_Pay : UI_FullScreenWindow
{
    public UI_PlayerState m_ResourcesState = null!;
    public SceneObject m_PayRT = null!, m_VipPage = null!, m_Grid = null!;
    public UI_Pay_List_One m_Offer = null!;

    void OnOpen(UI_Pay_Data data)
    {
        SetTitle(data.isShowPay ? E_g_function.pay : E_g_function.VIP);
        m_PayRT.IsActive = data.isShowPay;
        m_VipPage.IsActive = !data.isShowPay;
        if (data.isShowPay) ListOffers();
        m_ResourcesState.Add(E_g_res_type.diamond, false);
        m_ResourcesState.Add(E_g_res_type.diamond_real, false);
        m_ResourcesState.Show();
    }

    void ListOffers()
    {
        foreach (var card in GameMgr.inst.g_pay_card_k.Values.Where(c => c.pay_channel == UI_Login.PayChannel))
            m_Offer.Copy(m_Grid, isActive: true).InitByMonthCard(card);
        foreach (var pack in GameMgr.inst.g_pay_diamond_real_k.Values.Where(p => p.pay_channel == UI_Login.PayChannel))
            m_Offer.Copy(m_Grid, isActive: true).InitByDiamond(pack);
    }

    public void OnButtonTopUp() => FuncUtil.OpenWindowByFunctionType(E_g_function.pay);
}
