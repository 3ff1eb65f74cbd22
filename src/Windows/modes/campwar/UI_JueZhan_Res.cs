namespace Banners;

/// <summary>The player's diamonds and camp war energy, each with a button to buy more.</summary>
public sealed class UI_JueZhan_Res : UiComponent
{
    public UI_ComRes m_Diamond = null!, m_Energy = null!;

    protected override void Enabled()
    {
        m_Diamond.InitByMySelf(E_g_res_type.diamond, isRolling: false);
        m_Energy.InitByMySelf(E_g_energy_type.jueZhan, showMax: false);
    }

    public void OnButton_BuyDimond() => OpenUnlessClosed("UI_Pay", null);

    public void OnButton_BuyJueZhan() => OfferEnergy();

    public static void OfferEnergy() => OpenUnlessClosed("UI_EnergyBuy", new UI_EnergyBuy_EnergyData(E_g_energy_type.jueZhan));

    static void OpenUnlessClosed(string window, OpenData? data)
    {
        if (GameMgr.inst.playerState.jueZhanMgrState.state is cs_jueZhan_state.close) UIDlgMgr.showMessage("ui_juezhan_meesage_close");
        else UIWindowMgr.open(window, data);
    }
}

/// <summary>The camp war energy on a rolling counter, with a button to buy more.</summary>
public sealed class UI_JueZhan_Times : UiComponent
{
    public UIRollNum m_Count = null!;

    protected override void Created() => m_Count.InitSettings(3, [10, 10, 10], false, true, false, 10);

    protected override void Update() => m_Count.SetNum(GameMgr.inst.playerState.jueZhanMgrState.realRemainTimes, isTween: true);

    public void OnButton_BuyJueZhan() => UI_JueZhan_Res.OfferEnergy();
}
