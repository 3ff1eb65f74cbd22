/*
 * Lists the protection offers of the table, each to be used from the bag or bought. A tap passes
 * through three steps: OnButtonBuyAndUse settles the payment, CheckAnTiTime the time limit and any
 * running protection, and RequestBuy sends the request.
 */
namespace Banners;

/// <summary>Protection against raids for some hours, from the bag or for a price.</summary>
public sealed class UI_Rob_BuyProtect : UI_HalfScreenWindow
{
    public UI_Rob_BuyProtect_OneItem m_OfferTemplate = null!;
    public SceneObject m_Offers = null!;

    void OnOpen()
    {
        foreach (var row in GameMgr.inst.g_rob_anti_k.Values) m_OfferTemplate.Copy(m_Offers, isActive: true).Init(row);
    }
}

public sealed class UI_Rob_BuyProtect_OneItem : UiComponent
{
    public UIItem m_Item = null!;
    public UIText m_Name = null!, m_Desc = null!, m_Duration = null!;
    public UI_ComRes m_Price = null!;
    public SceneObject m_PriceTag = null!;
    public SceneObject m_Buy = null!, m_Use = null!;

    g_rob_anti sta = new();

    static PlayerState Player => GameMgr.inst.playerState;
    bool isHaveItem => Player.itemStates[sta.item_id].count > 0;

    public void Init(g_rob_anti row)
    {
        // Has to be set before isHaveItem is read below, as that looks up the item of sta.
        sta = row;
        m_Item.InitByItem(Player.itemStates[row.item_id]);
        m_Name.TranslateText = GameMgr.inst.g_item_k[row.item_id].name;
        m_Desc.TranslateText = row.desc;
        m_Duration.format("ui_rob_protect_hours", true, row.time);
        m_Use.IsActive = isHaveItem;
        m_Buy.IsActive = m_PriceTag.IsActive = !isHaveItem;
        m_Price.InitByRes((E_g_res_type)row.price_type, row.price_value);
    }

    public void OnButtonBuyAndUse()
    {
        var currency = (E_g_res_type)sta.price_type;
        // An item in the bag makes the price irrelevant. When the currency falls short, the next
        // step is handed on as a callback instead of being run here.
        if (isHaveItem || Player.isEnoughResource(currency, sta.price_value, false)) CheckAnTiTime();
        else UITools.TryCostByDiamondReal(CheckAnTiTime, DlgTypeWithIgnore.buyRob_diamondReal, currency, sta.price_value);
    }

    void CheckAnTiTime()
    {
        // The limit is tested first, so that the player is not asked to confirm something that
        // would then be refused. The question comes only while protection is already running.
        if (Player.robState.canRobAnti(sta.id) is RobState.E_CanRobAnti.AboveMaxTime) UIDlgMgr.showMessage("ui_rob_antiTimeMax");
        else if (Player.robState.isProtected) UIDlgMgr.Confirm("ui_rob_onAnTi", RequestBuy);
        else RequestBuy();
    }

    void RequestBuy() => this.Request((Action<bool> answer) => Player.robState.requestBuyAndUsePropert(answer, sta.id), this.closeWindow);
}
