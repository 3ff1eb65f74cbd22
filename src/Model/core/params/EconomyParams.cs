namespace Banners;

public sealed class UI_Mall_MallData : OpenData
{
    public E_g_mall_type firstToShow = E_g_mall_type.diamond_real;
}

public sealed class UI_Store_OpenParam(E_g_function type) : OpenData
{
    public readonly E_g_function type_ = type;

    public UI_Store_OpenParam() : this(E_g_function.store_equip) { }
}

/// <summary>Opens the top-up page or the VIP page.</summary>
public sealed class UI_Pay_Data : OpenData
{
    public bool isShowPay = true;
}

public sealed class UI_EnergyBuy_EnergyData(E_g_energy_type type) : OpenData
{
    public readonly E_g_energy_type Type = type;
}

/// <summary>Opens the list of an item's sources.</summary>
public sealed class UI_SourceTrace_Data(E_g_trace_type traceType, params object[] arguments) : OpenData
{
    public readonly E_g_trace_type TraceType = traceType;
    public readonly object[] Arguments = arguments;
}

/// <summary>Parameters of an item tooltip.</summary>
public sealed class UITips_Item_Data(E_g_reward_type type, ushort id, bool showTrace = false, byte needVip = 0) : OpenData
{
    public readonly E_g_reward_type Type = type;
    public readonly ushort Value = id;

    /// <summary>Show a link to the item's sources.</summary>
    public readonly bool ShowTrace = showTrace;
    public readonly byte NeedVip = needVip;
}

public sealed class UI_DrawCard_OpenParam(bool isDiamondReal) : OpenData
{
    public readonly bool isDiamondReal = isDiamondReal;
}

/// <summary>A good of the mall for "UI_ShopItemSale". With <paramref name="buyUse"/> it is the draw coin, bought from the draw window.</summary>
public sealed class UI_BuyMoreItem_OpenParam3(MallItem mallSta, bool buyUse = false) : OpenData
{
    public readonly MallItem mallSta = mallSta;
    public readonly bool BuyUse = buyUse;
}

/// <summary>A chest or VIP item for which "UI_BackBoxObtp" asks how many to use.</summary>
public sealed class UI_Obtp_Obtpdata(ushort id, string butonText) : OpenData
{
    public readonly ushort id = id;
    public readonly string ButonText = butonText;
}

public sealed class UI_CardBag_ShowCards_OpenParam(List<HeroState> heroList, bool isDiamondReal, E_g_card_set type = E_g_card_set.diamond_real) : OpenData
{
    public readonly List<HeroState> heroList = heroList;
    public readonly bool isDiamondReal = isDiamondReal;
    public readonly E_g_card_set type = type;
}

public sealed class UI_SaleDetails_Data(cs_auction_submit submitData) : OpenData
{
    public readonly cs_auction_submit SubmitData = submitData;
}

public sealed class UI_BuyDetails_Data(AuctionSellState state) : OpenData
{
    public readonly AuctionSellState State = state;
}

public sealed class UI_VagueSearch_Data(Action<ushort>? searchHeroCallback, Action<uint>? searchSkillCallback) : OpenData
{
    public readonly Action<ushort>? SearchHeroCallback = searchHeroCallback;
    public readonly Action<uint>? SearchSkillCallback = searchSkillCallback;
}
