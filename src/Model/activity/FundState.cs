namespace Banners;

/// <summary>The growth fund.</summary>
public sealed class FundState(PlayerState ps, cs_player_state s)
{
    readonly PlayerState ps_ = ps;
    readonly List<byte> funds_ = s.funds, welfares_ = s.fund_welfares;

    public bool isBuyFund { get; private set; } = s.is_buy_fund;
    public uint playerNum { get; private set; } = s.fund_player_num;
}
