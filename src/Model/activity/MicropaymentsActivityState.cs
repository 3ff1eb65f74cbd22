namespace Banners;

/// <summary>Small gift bags, each sold a few times.</summary>
public sealed class MicropaymentsActivityState(PlayerState ps, cs_micropayments_list s)
{
    readonly PlayerState ps_ = ps;
    readonly cs_micropayments_list s_ = s;
}
