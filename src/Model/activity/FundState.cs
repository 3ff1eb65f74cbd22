namespace Banners;

/// <summary>The growth fund: who has bought it is rewarded at many levels, and everybody when enough players have.</summary>
public sealed class FundState(PlayerState ps, cs_player_state s)
{
    readonly PlayerState ps_ = ps;

    public Action eventFundUpdate = delegate { };
    public Action eventFundBuyPlayerUpdate = delegate { };
    public Action<byte> eventFundIdAdd = delegate { };
    public Action<byte> eventFundWelfareIdAdd = delegate { };

    public bool isBuy { get; private set; } = s.is_buy_fund;
    public uint buyPlayerNum { get; private set; } = s.fund_player_num;

    /// <summary>The levels and the welfare steps whose reward has been taken.</summary>
    public List<byte> fundIds { get; } = s.funds;
    public List<byte> fundWelfareIds { get; } = s.fund_welfares;

    public void fundIdAdd(cs_uint8 level)
    {
        fundIds.Add(level.value);
        eventFundIdAdd(level.value);
    }

    public void fundWelfareAdd(cs_uint8 id)
    {
        fundWelfareIds.Add(id.value);
        eventFundWelfareIdAdd(id.value);
    }

    public void FundUpdate()
    {
        isBuy = true;
        eventFundUpdate();
    }

    public void buyPlayerNumUpdate(cs_uint32 count)
    {
        buyPlayerNum = count.value;
        eventFundBuyPlayerUpdate();
    }
}
